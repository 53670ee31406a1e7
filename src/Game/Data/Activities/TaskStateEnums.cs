namespace Dialog3D;

/// <summary>The list that a task belongs to.</summary>
public enum TaskStyle
{
    Shop = 0,
    Daily = 1,
    Open7Day = 2,
    TotalConsume = 3,
}

public enum TaskState
{
    None = 0,
    Completed = 1,
    Received = 2,
}

/// <summary>What a task gives beside goods.</summary>
public enum TaskExtraRewardType
{
    Power = 0,
    GoldCoin = 1,
    Heart = 2,
    ShopProfit = 3,
    Random = 4,
}

/// <summary>Where a row leads when it is tapped.</summary>
public enum RedirectionType
{
    Yard_Takeout = -3,
    ShopInfo = -2,
    Yard_TV = -1,
    None = 0,
    ZodiziHouse = 1,
    ColdHouse = 2,
    HouseYard = 3,
    ColdYard = 4,
    Level = 5,
    Furniture = 6,
    Share = 7,
    Purchase = 8,
    CatDesign = 9,
    FoodDevelop = 10,
    FoodDesign = 11,
    WaiterDesign = 12,
    GradeGame = 13,
    SmallGame = 14,
    Customer = 15,
    Delivery = 16,
    DiamondShop = 17,
    Yard_OpenTV = 18,
    Yard_OpenCatBasin = 19,
    Yar_OpenPan = 20,
    Yard_FishPool = 21,
    Yard_FlowerBox = 22,
    DailyTask = 23,
    RmbShop = 24,
    Hangup = 25,
    LukyWheel = 26,
    Yard_FishPool_LevelUp = 27,
    Yard_FlowerBox_LevelUp = 28,
    Yard_Pan_LevelUp = 29,
    Match_SweetDesign = 30,
    ZodiziHouse_bar = 31,
    ZodiziHouse_desk = 32,
    Yard_CatBasin = 33,
    Yard_LittleGame = 34,
    Yard_Pan = 35,
    Yard_FoodDetail = 36,
    RmbShop_1 = 37,
    RmbShop_2 = 38,
    RmbShop_3 = 39,
    DestinyBox = 40,
    StallMatch = 41,
    Purchase1 = 42,
    Unknown1 = 43,
    ColdHouse_bar = 44,
    Level_B = 45,
    Union = 46,
    ClawMachine = 47,
}
