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
