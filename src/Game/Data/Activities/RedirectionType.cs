namespace Dialog3D;

/// <summary>Where a row leads when it is tapped. Names in Yard_ and House_ mostly move the camera, and the others open a page.</summary>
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
    Purchase = 8, // lorries that fetch goods
    CatDesign = 9,
    FoodDevelop = 10,
    FoodDesign = 11,
    WaiterDesign = 12,
    GradeGame = 13, // the shops' season
    SmallGame = 14, // the game machine
    Customer = 15, // the regulars
    Delivery = 16, // takeout
    DiamondShop = 17, // the goods shop
    Yard_OpenTV = 18,
    Yard_OpenCatBasin = 19,
    Yar_OpenPan = 20,
    Yard_FishPool = 21,
    Yard_FlowerBox = 22,
    DailyTask = 23,
    RmbShop = 24,
    Hangup = 25,
    LukyWheel = 26, // the cats' treasure
    Yard_FishPool_LevelUp = 27,
    Yard_FlowerBox_LevelUp = 28,
    Yard_Pan_LevelUp = 29,
    Match_SweetDesign = 30,
    ZodiziHouse_bar = 31,
    ZodiziHouse_desk = 32, // the tables, where tips lie
    Yard_CatBasin = 33,
    Yard_LittleGame = 34,
    Yard_Pan = 35,
    Yard_FoodDetail = 36, // a dish that can be upgraded
    RmbShop_1 = 37, // diamonds
    RmbShop_2 = 38, // gift packs
    RmbShop_3 = 39, // cards
    DestinyBox = 40, // the wheel
    StallMatch = 41,
    Purchase1 = 42, // the newest shop's bar
    Unknown1 = 43, // a place in the yard
    ColdHouse_bar = 44,
    Level_B = 45, // the second map
    Union = 46, // the guild
    ClawMachine = 47,
}
