public sealed partial class CustomerCyc3D
{
    [PublicAPI]
    public void GetCat_OverGuide(string rewardData) => End(["clerk1", "clerk2", NameOfCat(Inspector)], rewardData, hold: 1);

    [PublicAPI]
    public void CatFood_OverGuide() => End([NameOfCat(RiceCake)], closesDialogs: true);

    [PublicAPI]
    public void CatDesign_OverGuide() => End(["clerk2", "cust_14", NameOfCat(MilkFoam)]);

    [PublicAPI]
    public void Level_OverGuide() => End(["clerk2"], closesDialogs: true);

    [PublicAPI]
    public void Cooking_OverGuide() => End(["clerk2", NameOfCat(RiceCake)], closesDialogs: true);

    [PublicAPI]
    public void Purchase_OverGuide() => End(["clerk2"]);

    [PublicAPI]
    public void CatToy_OverGuide() => End(["clerk2", NameOfCat(Snowball)]);

    [PublicAPI]
    public void Buy_OverGuide() => End(["clerk2", "cust_5"], closesDialogs: true);

    [PublicAPI]
    public void Daily_OverGuide(string rewardData) => End(["clerk2", "boss", NameOfCat(Inspector)], rewardData, closesDialogs: true);

    [PublicAPI]
    public void CatCloths_OverGuide() => End(["clerk2", "cust_9", NameOfCat(MilkFoam)], closesDialogs: true);

    [PublicAPI]
    public void PurchaseCard_OverGuide(string rewardData) => End(["clerk2", "cust_24"], rewardData, closesDialogs: true);

    [PublicAPI]
    public void NoVIP_OverGuide(string rewardData) => End(["clerk2", "boss"], rewardData, closesDialogs: true);

    [PublicAPI]
    public void VIP_OverGuide(string rewardData) => NoVIP_OverGuide(rewardData);

    [PublicAPI]
    public void Wheel_OverGuide() => End(["clerk2", "boss", NameOfCat(Snowball)], closesDialogs: true);

    /// <inheritdoc cref="LittleGame_OverGuide"/>
    [PublicAPI]
    public void Match_OverGuide()
    {
        scenes++;
        Dismiss("dessert", "clerk2");
        OverGuide(isDragCamera: true);
    }
}
