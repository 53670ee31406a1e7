namespace Gloabal;

/// <summary>The kinds of things that the bag holds and rewards name. Tables and saves keep the numbers.</summary>
public enum GoodsBigType
{
    None = 0,
    FoodMaterial = 1,
    UpgradeMaterial = 2,
    Snacks = 3,

    /// <summary>Restock tickets.</summary>
    ShoppingCard = 4,

    Money = 5,
    Cat = 6,

    /// <summary>Clothes for cats.</summary>
    CatCloth = 7,

    /// <summary>Dishes.</summary>
    FoodMenu = 8,

    /// <summary>Staff.</summary>
    Waiter = 9,

    /// <summary>Regulars.</summary>
    Customer = 10,

    Furniture = 11,

    /// <summary>Single things of no other kind: a GoodsType says which, such as power bottles and cards.</summary>
    Goods = 12,

    CatToy = 13,

    /// <summary>Combinations of dishes that go well together.</summary>
    FoodRule = 14,

    GiftBox = 15,

    /// <summary>Books about decorations.</summary>
    AdornRule = 16,

    /// <summary>What snacks are cooked of: crops and fish.</summary>
    CookingMaterial = 17,

    /// <summary>Decorations for dishes.</summary>
    Adorn = 18,

    CatBasin = 19,
    CatFood = 20,

    /// <summary>Dolls of the claw machine.</summary>
    Collections = 21,

    SmallGame = 22,
}
