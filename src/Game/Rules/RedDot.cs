namespace KVX.Rule;

/// <summary>Which places of the hub have something waiting. Nothing of it is stored.</summary>
public static partial class RedDot
{
    /// <summary>The broadcast that makes the hub check a place's dot again.</summary>
    public const int Refresh = 9;

    private static readonly PerPlayer<Dictionary<DesktopPlace, bool>> Dots =
        new(() => Enum.GetValues<DesktopPlace>().ToDictionary(place => place, _ => false));

    public enum DesktopPlace
    {
        ShopInfo = 0,
        Purchase = 1,
        StallMatch = 2,
        SweetMatch = 3,
        Competition = 4,
        Challenge = 5,
        Union = 6,
        Treasure = 7,
        RMBGift = 8,
        RMBShop = 9,
        VIPCard = 10,
        CoinFund = 11,
        LevelBox = 12,
        CatDesign = 13,
        FoodDesign = 14,
        CatToy = 15,
        Furniture = 16,
        Activity = 17,
        LuckyWheel = 18,
        Pan = 19,
        Fishing = 20,
        PlantBox = 21,
        LittleGame = 22,
        Takeout = 23,
        TV = 24,
        Box = 25,
        Email = 26,
        EmployeeDesign = 27,
        Setting = 28,
        UnionMatch = 29,
        SignIn = 30,
        CatLuck = 31,
        Consumption = 32,
        Open7Day = 33,
        DailyTask = 34,
        Questionnaire = 35,
        PublicWelfare = 36,
        RewardFlyWheel = 37,
        NewServerMatch = 38,
        TakeoutActivity = 39,
        Diamond = 40,
        Card_Vip = 41,
        Card_Special = 42,
        FoodDevelop = 43,
        SaleShop = 44,
    }

    public static Dictionary<DesktopPlace, bool> reddotDic => Dots.Value;

    public static void HighLight(DesktopPlace place) => reddotDic[place] = true;

    public static void Read(DesktopPlace place) => reddotDic[place] = false;
}
