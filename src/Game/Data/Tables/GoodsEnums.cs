namespace Gloabal;

/// <summary>The kinds of things that the bag holds and rewards name.</summary>
public enum GoodsBigType
{
    None = 0,
    FoodMaterial = 1,
    UpgradeMaterial = 2,
    Snacks = 3,
    ShoppingCard = 4,
    Money = 5,
    Cat = 6,
    CatCloth = 7,
    FoodMenu = 8,
    Waiter = 9,
    Customer = 10,
    Furniture = 11,
    Goods = 12,
    CatToy = 13,
    FoodRule = 14,
    GiftBox = 15,
    AdornRule = 16,
    CookingMaterial = 17,
    Adorn = 18,
    CatBasin = 19,
    CatFood = 20,
    Collections = 21,
    SmallGame = 22,
}

/// <summary>What a restock card yields.</summary>
public enum GoodsSmallType
{
    None = 0,
    PrimaryMaterial = 1,
    SecondaryMaterial = 2,
    CollocationMaterial = 3,
    Other = 4,
    EmployeeUpgradeMaterials = 5,
    FoodUpgradeMaterials = 6,
    BuildingMaterials = 7,
    All = 101,
    AllHighQuality = 102,
    AllNormalQuality = 103,
}

public enum MoneyType
{
    None = 0,
    Diamond = 1,
    SmallDriedFish = 2,
    SilverDriedFish = 3,
    GoldenDriedFish = 4,
    LotteryTicket = 5,
    Redemptionticket = 6,
    CommemorativeCoin = 7,
    CatClawCoin = 8,
    Gold = 9,
    Heart = 10,
    SunFlower = 11,
    SpeedBall = 12,
    SugarBean = 13,
    Strawberry = 14,
    PassionFruit = 15,
    Watermelon = 16,
    SpunSugar = 17,
    ActivityMoney = 18,
    Crystal = 19,
    BottleCap = 20,
    Bell = 21,
    AutoTakeoutCard = 22,
}

/// <summary>Tickets, cards and other special goods.</summary>
public enum GoodsType
{
    None = 0,
    PowerBottle = 1,
    AD_Tickect = 2,
    Degin_Tickect = 3,
    Match_Tickect = 4,
    Discount_Tickect = 5,
    Poster = 6,
    Hangup_Tickect = 10,
    Power_Tickect = 11,
    Mouth_Card = 13,
    Vip_card = 14,
    FastPurchase = 15,
    SandGlass = 16,
    Treasure_card = 17,
    AD_card = 18,
    PowerOne = 19,
    SpecialCard_Play = 20,
    CoinFund_card = 21,
    Clover = 22,
}

public enum ShopType
{
    Zodizi = 1,
    Cold = 2,
    MilkTea = 3,
    Pizza = 4,
    Tea = 5,
    Sweet = 6,
}

/// <summary>The kind of a dish, which picks the game that cooks it.</summary>
public enum FoodExhibitType
{
    None = 0,
    Zodizi = 1,
    Donut = 2,
    CupCake = 3,
    IceCream = 4,
    Snow = 5,
}

public enum CatInteractType
{
    Hello = 1,
    Snacks = 2,
    ShitBox_Full = 3,
    ToyBroken = 4,
    SpeakFreely = 5,
    Snacks_Specified = 6,
    Basin_Empty = 7,
    AskQuestion = 8,
}

public enum WaiterType
{
    Deploy = 1,
    Sweet = 2,
    Sale = 3,
    Cold = 4,
}

/// <summary>What a shop level opens.</summary>
public enum UnlockShopType
{
    BigType = 1,
    FoodUnlock = 3,
    Furniture = 5,
    Cell_Zodizi = 10,
    Cell_Sweet = 11,
    Entrance = 15,
    Cell_Level = 26,
    FoodMenu = 35,
    Cell_Cat = 36,
    Cell_Purchase = 44,
    Cell_Exhibit = 45,
    Cell_Delivery = 51,
    OpenDesignShop = 54,
    Redirection = 57,
    Cell_Waiter = 58,
    NewSmallGame = 60,
}

/// <summary>What a level asks the player to serve.</summary>
public enum RequireType
{
    None = 0,
    Zodizi = 1,
    Food = 2,
    Cold = 3,
    Cat = 4,
}

public enum MapOpenCondition
{
    None = 0,
    Shop2 = 1,
    Close = 100,
}

/// <summary>The features that have an introduction.</summary>
public enum HelpPlace
{
    CatTreasure = 1,
    OpenActivity = 2,
    Treasure = 3,
    MenuDevelop = 4,
    FurniturePutting = 5,
    CatToyPutting = 6,
    TvAd = 7,
    TakeOut = 8,
    GameBox = 9,
    EmployeeDesign = 10,
    CatDesign = 11,
    Customer = 12,
    MenuDesign = 13,
    LuckBox = 14,
    Level = 15,
    StallMatch = 16,
    Purchase = 17,
    Ranking = 18,
}

public enum QualityType
{
    None = 0,
    Normal = 1,
    High = 2,
    NormalHigh = 3,
}
