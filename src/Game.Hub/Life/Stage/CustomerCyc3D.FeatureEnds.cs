/// <summary>Clears the scene that introduces a feature, at the end of its guide.</summary>
public sealed partial class CustomerCyc3D
{
    public void Welcome_OverGuide() => End([]);

    public void DeskChair_OverGuide()
    {
        RemoveBadges();
        End(["clerk2", "cust_10", "cust_14"], hold: 1);
    }

    [PublicAPI]
    public void GetCat_OverGuide(string rewardData) => End(["clerk1", "clerk2", NameOfCat(Inspector)], rewardData, hold: 1);

    [PublicAPI]
    public void CatFood_OverGuide() => End([NameOfCat(RiceCake)], closesDialogs: true);

    [PublicAPI]
    public void CatDesign_OverGuide() => End(["clerk2", "cust_14", NameOfCat(MilkFoam)]);

    /// <summary>Ends the guide; the player stays in the yard.</summary>
    public void CatWord_OverGuide() => End(["clerk2", NameOfCat(MilkFoam), NameOfCat(Snowball)], movesCamera: false);

    [PublicAPI]
    public void Level_OverGuide() => End(["clerk2"], closesDialogs: true);

    [PublicAPI]
    public void Cooking_OverGuide() => End(["clerk2", NameOfCat(RiceCake)], closesDialogs: true);

    [PublicAPI]
    public void Purchase_OverGuide() => End(["clerk2"]);

    public void FoodMenu_OverGuide() => End(["clerk2", "cust_3"]);

    [PublicAPI]
    public void CatToy_OverGuide() => End(["clerk2", NameOfCat(Snowball)]);

    public void Takeout_OverGuide() => End(["clerk2", "cust_9"], closesDialogs: true);

    [PublicAPI]
    public void Buy_OverGuide() => End(["clerk2", "cust_5"], closesDialogs: true);

    [PublicAPI]
    public void Daily_OverGuide(string rewardData) => End(["clerk2", "boss", NameOfCat(Inspector)], rewardData, closesDialogs: true);

    [PublicAPI]
    public void CatCloths_OverGuide() => End(["clerk2", "cust_9", NameOfCat(MilkFoam)], closesDialogs: true);

    public void Sweet_OverGuide() => End(["dessert", "clerk2", "cust_3"]);

    [PublicAPI]
    public void PurchaseCard_OverGuide(string rewardData) => End(["clerk2", "cust_24"], rewardData, closesDialogs: true);

    [PublicAPI]
    public void NoVIP_OverGuide(string rewardData) => End(["clerk2", "boss"], rewardData, closesDialogs: true);

    [PublicAPI]
    public void VIP_OverGuide(string rewardData) => NoVIP_OverGuide(rewardData);

    [PublicAPI]
    public void Wheel_OverGuide() => End(["clerk2", "boss", NameOfCat(Snowball)], closesDialogs: true);

    /// <summary>Ends the guide; another scene follows at once.</summary>
    public void LittleGame_OverGuide()
    {
        scenes++;
        Dismiss("clerk1", "clerk2");
        OverGuide(isDragCamera: true);
    }

    /// <inheritdoc cref="LittleGame_OverGuide"/>
    [PublicAPI]
    public void Match_OverGuide()
    {
        scenes++;
        Dismiss("dessert", "clerk2");
        OverGuide(isDragCamera: true);
    }

    private void End(string[] actors, string rewardData = "", bool closesDialogs = false, bool movesCamera = true, float hold = 0.8f)
    {
        scenes++;
        ShowDark(hold);
        After(1, () =>
        {
            var cats = actors.Select(Actor<YardCat3D>).OfType<YardCat3D>().Select(cat => (cat.catID, cat.Object.Position)).ToList();
            Dismiss(actors);

            if (closesDialogs)
                BackToHouse();

            OverGuide(movesCamera);
            cats.ForEach(cat => cyc3D?.GoOnFrom(cat.catID, cat.Position));
            Reward(rewardData);
        });
    }
}
