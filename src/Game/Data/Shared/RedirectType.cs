namespace Davo3VScene;

/// <summary>The dialog that the hub opens after a return from another scene.</summary>
public enum RedirectType
{
    None = 0,
    ShopUpgrade = 1,
    CatDesign = 2,
    MenuDesign = 3,
    GoodsShop = 4,
    MenuDevelop = 5,
    ZodiziDetail = 6,
    CatDetail = 7,
    FruitMachine = 8,
    Exchange = 9,
    RmbGift = 10,
}
