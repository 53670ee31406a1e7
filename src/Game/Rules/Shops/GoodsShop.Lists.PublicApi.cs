using Gloabal;

namespace KVX.Rule;

/// <summary>
/// Prepares the lists of goods that a shop may offer, one for each kind. Draws do this by
/// themselves. A list that is still valid is not made anew.
/// </summary>
public static partial class GoodsShop
{
    [PublicAPI]
    public static void GetMaterialListByShopType(int shopType) => shelves.Value[GoodsBigType.FoodMaterial].Prepare(shopType);

    [PublicAPI]
    public static void GetUpgradeMaterialListByShopType(int shopType) => shelves.Value[GoodsBigType.UpgradeMaterial].Prepare(shopType);

    [PublicAPI]
    public static void GetGoodsListByShopType(int shopType) => shelves.Value[GoodsBigType.Goods].Prepare(shopType);

    [PublicAPI]
    public static void GetSnacksListByShopType(int shopType) => shelves.Value[GoodsBigType.Snacks].Prepare(shopType);

    [PublicAPI]
    public static void GetShoppingCardListByShopType(int shopType) => shelves.Value[GoodsBigType.ShoppingCard].Prepare(shopType);

    [PublicAPI]
    public static void GetCatListByShopType(int shopType) => shelves.Value[GoodsBigType.Cat].Prepare(shopType);

    [PublicAPI]
    public static void GetCatClothListByShopType(int shopType) => shelves.Value[GoodsBigType.CatCloth].Prepare(shopType);

    [PublicAPI]
    public static void GetFoodListByShopType(int shopType) => shelves.Value[GoodsBigType.FoodMenu].Prepare(shopType);

    [PublicAPI]
    public static void GetWaiterListByShopType(int shopType) => shelves.Value[GoodsBigType.Waiter].Prepare(shopType);

    [PublicAPI]
    public static void GetFurnitureListByShopType(int shopType) => shelves.Value[GoodsBigType.Furniture].Prepare(shopType);

    [PublicAPI]
    public static void GetCatToyListByShopType(int shopType) => shelves.Value[GoodsBigType.CatToy].Prepare(shopType);

    [PublicAPI]
    public static void GetAdornRuleListByShopType(int shopType) => shelves.Value[GoodsBigType.AdornRule].Prepare(shopType);

    [PublicAPI]
    public static void GetCatFoodListByShopType(int shopType) => shelves.Value[GoodsBigType.CatFood].Prepare(shopType);

    [PublicAPI]
    public static void GetGiftBoxListByShopType(int shopType) => shelves.Value[GoodsBigType.GiftBox].Prepare(shopType);

    /// <summary>Decorations are the same in all shops.</summary>
    [PublicAPI]
    public static void GetAdornListByShopType() => shelves.Value[GoodsBigType.Adorn].Prepare(0);
}
