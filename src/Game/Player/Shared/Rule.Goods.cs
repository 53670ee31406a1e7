namespace Gloabal;

/// <summary>What goods of any kind are called, look like and hold.</summary>
public static partial class Rule
{
    private static SnacksSourceDataProxy SnackTable => ProxyCollection.snacksSourceDataProxy;
    private static ShoppingCardSourceDataProxy CardTable => ProxyCollection.shoppingCardSourceProxy;
    private static CatSourceDataProxy CatTable => ProxyCollection.catSourceProxy;
    private static FoodSourceDataProxy FoodTable => ProxyCollection.foodSourceProxy;
    private static WaiterSourceDataProxy WaiterTable => ProxyCollection.waiterSourceProxy;
    private static CustomerSourceDataProxy CustomerTable => ProxyCollection.customerSourceProxy;
    private static FurnitureSourceProxy FurnitureTable => ProxyCollection.furnitureSourceProxy;

    /// <summary>Whether the tables know these goods and there is at least one of them. For what a server offers.</summary>
    public static bool CanBeGiven(Dialog3D.BigRewardOutput goods) => goods.num > 0 && Describe(goods.type, goods.id) != null;

    /// <summary>Reads the row of an item. The tables name the same things in their own ways.</summary>
    private static GoodsDetailInfo? Describe(GoodsBigType type, string? id) => type switch
    {
        GoodsBigType.FoodMaterial => Of(
            ProxyCollection.foodMaterialSourceProxy.GetData(id),
            row => New(row.name, row.description, row.Sprite, row.quality, row.redirectType)),
        GoodsBigType.UpgradeMaterial => Of(
            ProxyCollection.updateMaterialSourceProxy.GetData(id),
            row => New(row.name, row.description, row.Sprite, row.quality, row.redirectType)),
        GoodsBigType.Snacks => Of(
            SnackTable.GetData(id),
            row => New(row.name, row.description, row.Sprite, redirectType: row.redirectType)),
        GoodsBigType.ShoppingCard => Of(
            CardTable.GetData(id),
            row => New(row.cardTitle, row.cardDescription, row.Sprite, row.outputQuality, row.redirectType)),
        GoodsBigType.Money => Of(ProxyCollection.moneySourceProxy.GetData(id), row => New(row.name, row.text, row.Sprite)),
        GoodsBigType.Cat => Of(CatTable.GetData(id), row => New(row.name, row.description, row.Sprite, row.rarityLevel)),
        GoodsBigType.CatCloth => Of(
            ProxyCollection.catClothSourceProxy.data.datas.Find(row => row.id == id),
            row => New(row.name, row.description, row.Sprite, row.rarityLevel)),
        GoodsBigType.FoodMenu => Of(FoodTable.GetData(id), row => New(row.name, row.description, row.id, row.rarityLevel)),
        GoodsBigType.Waiter => Of(WaiterTable.GetData(id), row => New(row.name, row.description, row.Sprite, row.rarityLevel)),
        GoodsBigType.Customer => Of(CustomerTable.GetData(id), row => New(row.name, row.description, row.Sprite, row.rarityLevel)),
        _ => DescribeThing(type, id),
    };

    private static GoodsDetailInfo? DescribeThing(GoodsBigType type, string? id) => type switch
    {
        GoodsBigType.Furniture => Of(FurnitureTable.GetData(id), row => New(row.name, row.description, row.Sprite)),
        GoodsBigType.Goods => Of(ProxyCollection.goodsSourceProxy.GetData(id), row => New(row.name, row.description, row.Sprite)),
        GoodsBigType.CatToy => Of(ProxyCollection.catToySourceProxy.GetData(id), row => New(row.name, row.description, row.Sprite)),
        GoodsBigType.FoodRule => Of(
            ProxyCollection.foodRuleSourceProxy.data.datas.Find(row => row.id == id),
            row => New(row.name, row.description, "")),
        GoodsBigType.GiftBox => Of(ProxyCollection.giftBoxSourceProxy.GetData(id), row => New(row.name, row.description, row.id)),
        GoodsBigType.AdornRule => Of(ProxyCollection.adornRuleSourceProxy.GetData(id), row => New(row.name, "", row.Sprite)),
        GoodsBigType.CookingMaterial => Of(
            ProxyCollection.cookingMaterialSourceProxy.GetData(id),
            row => New(row.name, row.description, row.sprite)),
        GoodsBigType.Adorn => Of(ProxyCollection.adornSourceProxy.GetData(id), row => New(row.name, "", row.id)),
        GoodsBigType.CatBasin => Of(ProxyCollection.catBasinSourceProxy.GetData(id), row => New(row.name, row.description, row.Sprite)),
        GoodsBigType.CatFood => Of(
            ProxyCollection.catFoodSourceProxy.GetData(id),
            row => New(row.name, row.description, row.Sprite, redirectType: row.redirectType)),
        GoodsBigType.Collections => Of(
            ProxyCollection.collectionsSourceProxy.data.datas.Find(row => row.id == id),
            row => New(row.name, row.description, row.Sprite)),
        _ => null,
    };

    private static GoodsDetailInfo? Of<T>(T? row, Func<T, GoodsDetailInfo> describe) where T : class => row == null ? null : describe(row);

    private static GoodsDetailInfo New(string name, string description, string sprite, int quality = 0, string redirectType = "") =>
        new() { name = name, description = description, spriteName = sprite, quality = quality, redirectType = redirectType };
}
