using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// What the hub needs as soon as it opens. It is prepared while the loading screen waits, as all at once would let that screen stand still.
/// </summary>
internal static class FirstNeeds
{
    private static readonly string[] always =
    [
        "Davo3V/Prefabs/Davo3VUI", "Davo3V/Prefabs/ChatUIForm", "Davo3V/Prefabs/UICamera", "Davo3V/Prefabs/StreetPanel",
        "Davo3V/Prefabs/ClerkRate", "Davo3V/Prefabs/Harvest", "Davo3V/Prefabs/ToyPutting", "Davo3V/Prefabs/FurniturePutting",
        "Davo3V/Prefabs/FurniturePlaceItem", "Prefabs/Davo3V/Plant/1", "Prefabs/Davo3V/Plant/2", "Prefabs/Davo3V/Plant/3",
        "Prefabs/Davo3V/Plant/4", "3d/Prefab/Tableware/Plate", "3d/Prefab/Tableware/CoinPile", "3d/Prefab/Char/Girl/block",
        "3d/Prefab/Tableware/addmoney", "animation/店员加速/促销员加速", "animation/店员加速/制作加速",
        "animation/店员加速/促销员完成", "animation/店员加速/制作完成", "DU/yard/talk", "DU/yard/talkHeart",
        "Dialog/Prefabs/RewardItem", "Davo3V/Prefabs/3dCatRoot",
        GoldenFishRoot.Template + 1, GoldenFishRoot.Template + 2, GoldenFishRoot.Template + 3,
    ];

    private static BagProxy Bag => ProxyCollection.bagProxy;

    public static IEnumerable<Action> Steps(ShopType shop) =>
    [
        .. TemplatesOf(shop).Distinct().Select(path => (Action)(() => Read(path))),
        () => World.Current.Models.Get(ZodiziHouseZhantai.ModelIn(shop)),
        ReadTablesOfGoodsShop,
        DrawGoods,
        .. CatData.Owned().Where(cat => Cell.Number(cat.clothId) != 0).Select(cat => (Action)(() => Dress(Cell.Number(cat.id)))),
    ];

    public static IEnumerable<string> TemplatesOf(ShopType shop) =>
    [
        .. always,
        .. PeopleOf(shop),
        .. CatData.Owned().Select(cat => CatCyc3D.Template + cat.id),
        .. Bag.data.ownedCatBasin.datas.Where(basin => basin.isUsed).Select(basin => YardFoodTool.Basins + basin.id),
        .. Bag.data.ownedFurniture.datas.Where(piece => piece.isUsed).Select(piece => FurnitureTool.ModelOf(piece.id)),
        .. Bag.data.ownedCatToy.datas.Where(toy => YardToyTool.IsKnown(toy.id) && toy.eachList.Exists(piece => piece.isUsed))
            .Select(toy => YardToyTool.Templates + toy.id),
        .. Bag.data.ownedFoodMenu.datas.Where(dish => dish.isDeveloped).Select(dish => Dishes.Template(1, Cell.Number(dish.id))),
    ];

    /// <summary>The templates of a shop's staff and regulars.</summary>
    public static IEnumerable<string> PeopleOf(ShopType shop) =>
    [
        .. CafeStaff.Of(shop).Select(clerk => $"{Person.Looks}clerk{clerk.id}"),
        .. Bag.data.ownedCustomer.datas.Where(guest => ProxyCollection.customerSourceProxy.GetData(guest.id)?.shopType == shop)
            .Select(guest => $"{Person.Looks}cust{guest.id}"),
    ];

    public static void Read(string path)
    {
        var templates = World.Current.Templates;
        if (templates.Get(path) is { } template)
            templates.ReadMotions(template);
    }

    /// <summary>That shop draws its goods once a day, which takes long enough with all tables at hand.</summary>
    private static void ReadTablesOfGoodsShop()
    {
        var game = Facade.GetInstance();
        game.InstanceProxy<GoodsShopPropertyDataProxy>();
        game.InstanceProxy<GoodsShopSourceDataProxy>();
        game.InstanceProxy<FurnitureUnlockRuleProxy>();
    }

    private static void DrawGoods()
    {
        foreach (var shop in Facade.GetInstance().InstanceProxy<GoodsShopPropertyDataProxy>().datas)
        {
            if (GoodsShop.IsOpen(shop.shopType))
                GoodsShop.CheckGoodsShopData(shop.shopType);
        }
    }

    /// <summary>Clothes are cut to the cat, and the cat's own model to its clothes. So both are known only once it wears them.</summary>
    private static void Dress(int cat)
    {
        var aside = new SceneObject("aside");
        YardCat3D.Make(cat, aside, default);
        aside.DestroyNow();
    }
}
