using Gloabal;

namespace KVX.Rule;

/// <summary>
/// Prepares the lists of goods that a shop may offer, one for each kind. Draws do this by
/// themselves. A list that is still valid is not made anew.
/// </summary>
public static partial class GoodsShop
{
    [PublicAPI]
    public static void GetMaterialListByShopType(int shopType) => Shelves.Value[GoodsBigType.FoodMaterial].Prepare(shopType);

    [PublicAPI]
    public static void GetUpgradeMaterialListByShopType(int shopType) => Shelves.Value[GoodsBigType.UpgradeMaterial].Prepare(shopType);

    [PublicAPI]
    public static void GetGoodsListByShopType(int shopType) => Shelves.Value[GoodsBigType.Goods].Prepare(shopType);

    [PublicAPI]
    public static void GetSnacksListByShopType(int shopType) => Shelves.Value[GoodsBigType.Snacks].Prepare(shopType);

    [PublicAPI]
    public static void GetShoppingCardListByShopType(int shopType) => Shelves.Value[GoodsBigType.ShoppingCard].Prepare(shopType);

    [PublicAPI]
    public static void GetCatListByShopType(int shopType) => Shelves.Value[GoodsBigType.Cat].Prepare(shopType);

    [PublicAPI]
    public static void GetCatClothListByShopType(int shopType) => Shelves.Value[GoodsBigType.CatCloth].Prepare(shopType);

    [PublicAPI]
    public static void GetFoodListByShopType(int shopType) => Shelves.Value[GoodsBigType.FoodMenu].Prepare(shopType);

    [PublicAPI]
    public static void GetWaiterListByShopType(int shopType) => Shelves.Value[GoodsBigType.Waiter].Prepare(shopType);

    [PublicAPI]
    public static void GetFurnitureListByShopType(int shopType) => Shelves.Value[GoodsBigType.Furniture].Prepare(shopType);

    [PublicAPI]
    public static void GetCatToyListByShopType(int shopType) => Shelves.Value[GoodsBigType.CatToy].Prepare(shopType);

    [PublicAPI]
    public static void GetAdornRuleListByShopType(int shopType) => Shelves.Value[GoodsBigType.AdornRule].Prepare(shopType);

    [PublicAPI]
    public static void GetCatFoodListByShopType(int shopType) => Shelves.Value[GoodsBigType.CatFood].Prepare(shopType);

    [PublicAPI]
    public static void GetGiftBoxListByShopType(int shopType) => Shelves.Value[GoodsBigType.GiftBox].Prepare(shopType);

    /// <summary>Decorations are the same in all shops.</summary>
    [PublicAPI]
    public static void GetAdornListByShopType() => Shelves.Value[GoodsBigType.Adorn].Prepare(0);
}
