namespace Gloabal;

/// <summary>What a restock card yields.</summary>
public enum GoodsSmallType
{
    None = 0,

    /// <summary>Materials for dishes: main ones such as coffee beans, additions such as sugar, toppings, and the rest.</summary>
    PrimaryMaterial = 1,
    SecondaryMaterial = 2,
    CollocationMaterial = 3,
    Other = 4,

    /// <summary>Materials that improve staff and dishes, and those meant for buildings, which take only gold.</summary>
    EmployeeUpgradeMaterials = 5,
    FoodUpgradeMaterials = 6,
    BuildingMaterials = 7,

    /// <summary>Any materials for dishes, or any materials at all that have one quality.</summary>
    All = 101,
    AllHighQuality = 102,
    AllNormalQuality = 103,
}

/// <summary>
/// The shops. Zodizi is the coffee shop, here and wherever the word stands for a kind of food, and Cold sells ice. The others have not
/// opened yet.
/// </summary>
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

    /// <summary>Coffee.</summary>
    Zodizi = 1,

    Donut = 2,
    CupCake = 3,
    IceCream = 4,
    Snow = 5,
}

/// <summary>What a cat speaks of.</summary>
public enum CatInteractType
{
    Hello = 1,

    /// <summary>It wishes for any snack.</summary>
    Snacks = 2,

    ShitBox_Full = 3,
    ToyBroken = 4,
    SpeakFreely = 5,

    /// <summary>It wishes for one snack, which its record names.</summary>
    Snacks_Specified = 6,

    Basin_Empty = 7,
    AskQuestion = 8,
}

/// <summary>The work of a member of staff.</summary>
public enum WaiterType
{
    /// <summary>Makes the drinks.</summary>
    Deploy = 1,

    /// <summary>Makes the sweets.</summary>
    Sweet = 2,

    Sale = 3,

    /// <summary>Makes the ice.</summary>
    Cold = 4,
}

/// <summary>What a shop level opens.</summary>
public enum UnlockShopType
{
    /// <summary>Goods of any kind, given at once.</summary>
    BigType = 1,

    /// <summary>A recipe. The dish has to be cooked once before it can go on the menu.</summary>
    FoodUnlock = 3,

    Furniture = 5,

    /// <summary>
    /// A further place for something: on the menu, in the display cabinet, for cats, staff or orders. So it is with all names in Cell_.
    /// </summary>
    Cell_Zodizi = 10,

    Cell_Sweet = 11,

    /// <summary>A feature: the number of an UnlockEntranceType.</summary>
    Entrance = 15,

    Cell_Level = 26,

    /// <summary>The level from which a dish can be developed that is marked for it in its row.</summary>
    FoodMenu = 35,

    Cell_Cat = 36,
    Cell_Purchase = 44,
    Cell_Exhibit = 45,
    Cell_Delivery = 51,
    OpenDesignShop = 54,

    /// <summary>A way that tasks can lead: the number of a RedirectionType.</summary>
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
