using Davo3VScene;
using Gloabal;
using KVX.Rule;

namespace Economy.Sources;

/// <summary>What a player of a level can want, at the price of its dearest piece.</summary>
internal static class Spending
{
    /// <summary>Looks of furniture, by the number that orders them.</summary>
    private static readonly string[] looks = ["", "furniture, look 1", "furniture, look 2", "furniture, look 3", "furniture, look 4"];

    public static List<Sink> Of(KeptShop shop) =>
    [
        new("next level of the shop", MoneyType.Gold, KeptShop.Price),
        .. Buildings(shop.Level),
        .. Routes(shop.Level),
        .. Furniture(shop.Level),
        .. Raising(shop.Level),
        .. Wares(),
        .. Tickets(shop.Level),
    ];

    private static IEnumerable<Sink> Buildings(int shopLevel) =>
        Enumerable.Range(1, 3).Select(type => YardBuilding.Of(type).RowOf(shopLevel)).OfType<BuildingLevelSourceInfo>()
            .Select(row => new Sink("level of a yard building", MoneyType.Gold, row.money)).Take(1);

    private static IEnumerable<Sink> Routes(int shopLevel) =>
        Table<PurchaseSourceDataProxy>().PurchaseSource_Data!.datas.Where(row => int.Parse(row.unlockLevel) <= shopLevel).TakeLast(1)
            .Select(row => new Sink("restock route", MoneyType.Gold, int.Parse(row.price)));

    private static IEnumerable<Sink> Furniture(int shopLevel) =>
        from shop in (ShopType[])[ShopType.Zodizi, ShopType.Cold]
        where shop <= ShopUnlock.GetShopTypeByLevel(shopLevel)
        from place in ProxyCollection.furniturePlaceProxy[shop]
        where place.unlockShopLevel <= shopLevel
        from piece in Yard.GetFurnitures(shop, place.place)
        where piece.order < looks.Length && piece.moneyList.Count > 0
        let price = piece.moneyList[0]
        group price by (piece.order, price.type) into look
        select new Sink(looks[look.Key.order], look.Key.type, look.Max(price => price.num));

    /// <summary>
    /// The last level before the shop's own, paid with what the fish stall sells for it. Cats aren't here: they grow on snacks, which the
    /// yard gives for nothing.
    /// </summary>
    private static IEnumerable<Sink> Raising(int shopLevel)
    {
        const MoneyType Fish = MoneyType.SmallDriedFish;
        int last = shopLevel - 1;
        int likable = Table<FoodLevelSourceDataProxy>().GetLevelDataById(last).likable;
        double perLikable = ProxyCollection.foodMaterialSourceProxy.data!.datas.Select(row => PriceAt(Fish, row.sellPlace, row.price) / row.experience)
            .Concat(ProxyCollection.updateMaterialSourceProxy.data!.datas.Where(row => row.experience > 0)
                .Select(row => PriceAt(Fish, row.sellPlace, row.price) / row.experience))
            .Where(price => price > 0).Min();
        yield return new Sink("level of a dish", Fish, likable * perLikable);
        yield return new Sink("level of a guest", MoneyType.Heart, Table<CustomerLevelSourceDataProxy>().GetLevelDataById(last).heart);
        var tools = ProxyCollection.updateMaterialSourceProxy;
        double clerk = ProxyCollection.bagProxy.data!.ownedWaiter.datas.Max(waiter =>
            Table<WaiterLevelSourceDataProxy>().GetInfoByWaiterIdLevel(waiter.id, last)?.materials.Split('#')
                .Select(entry => entry.Split(',')).Sum(entry => int.Parse(entry[1])
                    * PriceAt(Fish, tools.GetData(entry[0])!.sellPlace, tools.GetData(entry[0])!.price)) ?? 0);
        yield return new Sink("level of a clerk", Fish, clerk);
    }

    private static IEnumerable<Sink> Wares()
    {
        var wares = new (string Name, GoodsBigType Kind, IEnumerable<(string Id, string Shops, string Prices)> Rows)[]
        {
            ("cat", GoodsBigType.Cat, ProxyCollection.catSourceProxy.data!.datas.Select(row => (row.id, row.sellType, row.price))),
            ("dish", GoodsBigType.FoodMenu, ProxyCollection.foodSourceProxy.data!.datas.Select(row => (row.id, row.sellType, row.price))),
            ("clerk", GoodsBigType.Waiter, ProxyCollection.waiterSourceProxy.data!.datas.Select(row => (row.id, row.sellType, row.price))),
            ("clothes", GoodsBigType.CatCloth, ProxyCollection.catClothSourceProxy.data!.datas.Select(row => (row.id, row.sellType, row.price))),
            ("toy", GoodsBigType.CatToy, ProxyCollection.catToySourceProxy.data!.datas.Select(row => (row.id, row.saleShop, row.price))),
            ("lorry ticket", GoodsBigType.ShoppingCard,
                ProxyCollection.shoppingCardSourceProxy.data!.datas.Select(row => (row.id, row.sellPlace, row.price))),
        };
        return from ware in wares
               from row in ware.Rows
               where Gift.WouldArrive(ware.Kind, row.Id)
               from shop in OpenShops()
               let price = PriceAt((MoneyType)shop, row.Shops, row.Prices)
               where price > 0
               group price by (ware.Name, shop) into offers
               select new Sink(offers.Key.Name, (MoneyType)offers.Key.shop, offers.Max());
    }

    /// <summary>The stalls, and the exchange behind the fruit machine.</summary>
    private static IEnumerable<SellPlaceType> OpenShops()
    {
        var stalls = Table<GoodsShopPropertyDataProxy>().datas.Where(row => row.unlockLevel >= 0 && row.unlockLevel <= ShopUnlock.Level)
            .Select(row => (SellPlaceType)row.shopType);
        return KeptShop.IsOpen(UnlockEntranceType.LuckyWheel) ? stalls.Append(SellPlaceType.GoldenDriedFishShop) : stalls;
    }

    private static IEnumerable<Sink> Tickets(int shopLevel)
    {
        if (KeptShop.IsOpen(UnlockEntranceType.LuckyWheel)) yield return new Sink("fruit machine", MoneyType.LotteryTicket, 1);
        if (KeptShop.IsOpen(UnlockEntranceType.CatLuck)) yield return new Sink("cat treasure", MoneyType.CatClawCoin, 1);
        var games = Table<GameSourceDataProxy>().datas.Where(row => row.unlockLevel <= shopLevel).ToList();
        if (games.Count > 0) yield return new Sink("mini-game", MoneyType.Redemptionticket, games.Max(row => row.cost));
        var boxes = Table<LuckyBoxTypeSourceDataProxy>().datas;
        if (KeptShop.IsOpen(UnlockEntranceType.Treasure)) yield return new Sink("lucky box", MoneyType.Diamond, boxes.Max(row => row.price));
    }

    /// <summary>Each stall takes the money that has its number.</summary>
    private static double PriceAt(MoneyType money, string shops, string prices) =>
        Exchange.GetMoneyTypeAndPrice((int)money, shops, prices) is var (wanted, price) && wanted == money ? price : 0;

    private static T Table<T>() where T : class, IProxy, new() => Facade.GetInstance().InstanceProxy<T>();
}
