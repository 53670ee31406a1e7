/// <summary>Clears the scene that introduces a feature, at the end of its guide.</summary>
public sealed partial class CustomerCyc3D
{
    public void Welcome_OverGuide() => End([]);

    public void DeskChair_OverGuide()
    {
        RemoveBadges();
        End(["clerk2", "cust_10", "cust_14"], hold: 1);
    }

    /// <summary>Ends the guide; the player stays in the yard.</summary>
    public void CatWord_OverGuide() => End(["clerk2", NameOfCat(MilkFoam), NameOfCat(Snowball)], movesCamera: false);

    public void FoodMenu_OverGuide() => End(["clerk2", "cust_3"]);

    public void Takeout_OverGuide() => End(["clerk2", "cust_9"], closesDialogs: true);

    public void Sweet_OverGuide() => End(["dessert", "clerk2", "cust_3"]);

    /// <summary>Ends the guide; another scene follows at once.</summary>
    public void LittleGame_OverGuide()
    {
        scenes++;
        Dismiss("clerk1", "clerk2");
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
