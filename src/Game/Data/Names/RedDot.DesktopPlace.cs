namespace KVX.Rule;

public static partial class RedDot
{
    /// <summary>The places that can carry a red dot. Saves keep the numbers.</summary>
    public enum DesktopPlace
    {
        ShopInfo = 0,
        Purchase = 1, // lorries that fetch goods
        StallMatch = 2,
        SweetMatch = 3, // the design contest
        Competition = 4,
        Challenge = 5,
        Union = 6, // the guild
        Treasure = 7, // chests that the shop's score opens
        RMBGift = 8,
        RMBShop = 9,
        VIPCard = 10,
        CoinFund = 11,
        LevelBox = 12, // the chests of the level maps
        CatDesign = 13,
        FoodDesign = 14,
        CatToy = 15,
        Furniture = 16,
        Activity = 17,
        LuckyWheel = 18, // lucky boxes
        Pan = 19,
        Fishing = 20,
        PlantBox = 21,
        LittleGame = 22, // the game machine
        Takeout = 23,
        TV = 24, // the cats' television
        Box = 25, // the group of the next three
        Email = 26,
        EmployeeDesign = 27,
        Setting = 28,
        UnionMatch = 29,
        SignIn = 30,
        CatLuck = 31, // the cats' treasure
        Consumption = 32, // rewards for what was paid
        Open7Day = 33,
        DailyTask = 34,
        Questionnaire = 35,
        PublicWelfare = 36, // donations
        RewardFlyWheel = 37, // a lottery of an activity
        NewServerMatch = 38,
        TakeoutActivity = 39,
        Diamond = 40, // the free diamonds of the paid shop
        Card_Vip = 41,
        Card_Special = 42,
        FoodDevelop = 43,
        SaleShop = 44,
    }
}
