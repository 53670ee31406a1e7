namespace Gloabal;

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

/// <summary>The work of a member of staff.</summary>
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

/// <summary>What opens a map of levels.</summary>
public enum MapOpenCondition
{
    None = 0,
    Shop2 = 1,
    Close = 100,
}

/// <summary>The quality of materials, and with NormalHigh that of tickets which bring both.</summary>
public enum QualityType
{
    None = 0,
    Normal = 1,
    High = 2,
    NormalHigh = 3,
}
