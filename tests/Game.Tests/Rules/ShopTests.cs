/*
 * Tries the stock of the goods shops and the offers of the exchange: what is drawn, what it costs,
 * what stays bought and when a new day replaces it. Start puts every stage at 23:59:30 with a
 * fixed seed, so midnight is 30 seconds away and the draws can be repeated. The player's files
 * belong to the test and not to the stage, so disposing a stage and calling Start again is a
 * restart with the same save. OwnAll gives the player the cats and dishes, for the cases in which
 * little or nothing is left to sell.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Rules;

public sealed class ShopTests : IDisposable
{
    private const int Fish = (int)SellPlaceType.SmallDriedFishShop;
    private const int Diamonds = (int)SellPlaceType.DiamondShop;

    /// <summary>
    /// Thirty seconds before midnight. Adding 30 seconds gives the stroke of midnight, and 31 the
    /// first second at which a stock is out of date.
    /// </summary>
    private static readonly DateTimeOffset lateEvening = new(2026, 3, 1, 23, 59, 30, TimeSpan.FromHours(8));

    private readonly MemoryPlayerFiles files = new();
    private PlayerStage stage;

    public ShopTests() => stage = Start();

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(1)]
    [InlineData(30)]
    [InlineData(50)]
    public void Every_shop_fills_its_places_with_goods_that_have_a_price(int level)
    {
        PlayerStage.Archive.shopLevel = level;
        foreach (var tab in Facade.GetInstance().InstanceProxy<GoodsShopPropertyDataProxy>().datas.Where(tab => tab.unlockLevel <= level))
        {
            var rows = GoodsShop.GetGoodsListByType(tab.shopType);
            // The clock doesn't move in this loop. Each pass is another random draw from the same
            // rows, since a single one could miss a bad combination.
            for (int day = 0; day < 30; day++)
            {
                var stock = GoodsShop.MakeGoodsList(rows);
                // There is one item for each row, in the order of the rows. An item that couldn't
                // be drawn would show here as a missing place.
                Assert.Equal(rows.Select(row => row.place), stock.Select(goods => goods.place));
                Assert.All(stock, goods =>
                {
                    Assert.True(goods is { price: > 0, count: > 0, name.Length: > 0 }, $"{tab.tagName}: {goods.goodsType} {goods.goodsId}");
                    Assert.Equal(tab.moneyType, (int)goods.moneyType);
                });
                Assert.All(stock, goods => Assert.True(TellsUse(goods), $"{goods.name} doesn't say what it does"));
                Assert.Distinct(stock.Where(goods => goods.goodsType == GoodsBigType.Adorn).Select(goods => goods.goodsId));
                int[] adverts = [.. stock.Where(goods => goods.isAd).Select(goods => goods.place)];
                // A shop with rows that allow an advert has exactly one item for an advert, and it
                // lies at one of those places. Other shops have none.
                Assert.Equal(rows.Exists(row => row.ad == 1) ? 1 : 0, adverts.Length);
                Assert.All(adverts, place => Assert.Equal(1, rows.Find(row => row.place == place)!.ad));
            }
        }

        // Cats, dishes and staff have pages of their own, and the contents of boxes are listed.
        static bool TellsUse(OwnedGoodsShopInfo goods) =>
            goods.goodsType is GoodsBigType.Cat or GoodsBigType.FoodMenu or GoodsBigType.Waiter or GoodsBigType.GiftBox
                or GoodsBigType.Money or GoodsBigType.Goods or GoodsBigType.Adorn
            || WareUses.Describe(goods.goodsType, goods.goodsId).Length > 0 || goods.description.Contains('用');
    }

    [Fact]
    public void The_first_shelf_of_the_fish_shop_has_a_garment_and_a_clerk_whom_the_player_lacks()
    {
        PlayerStage.Archive.shopLevel = 30;
        for (int day = 0; day < 20; day++)
        {
            var stock = GoodsShop.MakeGoodsList(GoodsShop.GetGoodsListByType(Fish));
            Assert.Equal([GoodsBigType.CatCloth, GoodsBigType.Waiter], stock.Take(2).Select(goods => goods.goodsType));
            // The index is certain to hold the clerk, because the line before has pinned the order
            // of the first two places.
            Assert.True(Gift.WouldArrive(GoodsBigType.Waiter, stock[1].goodsId));
        }
    }

    [Fact]
    public void What_the_last_stock_had_stays_away_also_from_the_place_that_asks_for_it()
    {
        var first = Materials();
        // If the first stock lacked this material, the empty intersection below would prove
        // nothing about the place that asks for it.
        Assert.Contains("2011", first);
        GoodsShop.RefreshGoodsShopData(Diamonds, isAuto: false);
        Assert.Empty(Materials().Intersect(first));

        static List<string> Materials() => [.. GoodsShop.CheckGoodsShopData(Diamonds).goodsList
            .Where(goods => goods.goodsType == GoodsBigType.UpgradeMaterial).Select(goods => goods.goodsId)];
    }

    [Fact]
    public void A_stock_lasts_until_just_after_midnight_over_restarts_and_clocks_turned_back()
    {
        var stock = GoodsShop.CheckGoodsShopData(Fish);
        // Place 3 is bought before the refresh and must be forgotten with the old goods. Place 99
        // doesn't exist and must be passed over. Only place 2, bought afterwards, may still be
        // marked after the restart.
        GoodsShop.BuyGoodsShopData(Fish, 3);
        GoodsShop.BuyGoodsShopData(Fish, 99);
        GoodsShop.RefreshGoodsShopData(Fish, false);
        GoodsShop.BuyGoodsShopData(Fish, 2);
        // The variable was filled before the refresh and yet shows the new count, so a refresh
        // changes the same object and doesn't put another in its place.
        Assert.Equal(1, stock.refreshCount);
        Assert.Equal(30, GoodsShop.GetRefreshTime());

        stage.Dispose();
        stage = Start();
        // The stock survives a clock that is 400 days behind, the same evening, and midnight
        // itself. It is replaced one second later.
        foreach (var time in new[] { lateEvening.AddDays(-400), lateEvening, lateEvening.AddSeconds(30) })
        {
            stage.SetCalendar(time);
            Assert.Equal([2], GoodsShop.CheckGoodsShopData(Fish).goodsList.Where(goods => goods.isBuy).Select(goods => goods.place));
        }

        stage.SetCalendar(lateEvening.AddSeconds(31));
        var next = GoodsShop.CheckGoodsShopData(Fish);
        Assert.Equal(0, next.refreshCount);
        Assert.False(next.goodsList.Exists(goods => goods.isBuy));
    }

    [Fact]
    public void A_moment_on_the_stroke_of_midnight_belongs_to_the_day_that_begins()
    {
        var midnight = lateEvening.AddSeconds(30);
        stage.SetCalendar(midnight);
        string stamp = Time.currentStamp;
        // On the stroke of midnight a whole day remains, not zero seconds. The stamp taken then is
        // still of the same day at the next midnight and of an earlier one a second after it.
        Assert.Equal(Time.TIME_ONE_DAY_HOURS, GoodsShop.GetRefreshTime());
        stage.SetCalendar(midnight.AddDays(1));
        Assert.False(GoodsShop.IsNewDay(stamp, 0));
        stage.SetCalendar(midnight.AddDays(1).AddSeconds(1));
        Assert.True(GoodsShop.IsNewDay(stamp, 0));
    }

    [Fact]
    public void Gift_boxes_are_to_be_had_again_with_new_goods_but_not_with_bought_ones()
    {
        var boxes = Facade.GetInstance().InstanceProxy<LimitGiftBoxDataProxy>();
        GoodsShop.CheckGoodsShopData(Diamonds);
        boxes.AddLimitGiftBoxData("1");
        // A refresh that isn't automatic keeps the record of bought boxes, so it can't be used to
        // buy a box twice. The automatic one empties the record.
        GoodsShop.RefreshGoodsShopData(Diamonds, isAuto: false);
        Assert.Single(boxes.data.list);
        GoodsShop.RefreshGoodsShopData(Diamonds, isAuto: true);
        Assert.Empty(boxes.data.list);
    }

    /// <summary>
    /// The position of the shop in the first list picks the pair in the second. Shop 2 stands
    /// second in "1,2" and so gets "1,5", which is 5 diamonds. A shop that isn't listed gets None
    /// and 0, and so does an empty list.
    /// </summary>
    [Theory]
    [InlineData(1, "1,2", "9,100|1,5", MoneyType.Gold, 100)]
    [InlineData(2, "1,2", "9,100|1,5", MoneyType.Diamond, 5)]
    [InlineData(4, "1,2", "9,100|1,5", MoneyType.None, 0)]
    [InlineData(1, "", "9,100", MoneyType.None, 0)]
    public void Prices_stand_in_the_order_of_the_shops(int shop, string sellList, string prices, MoneyType money, int price)
    {
        GoodsShop.GetMoneyTypeAndPrice(shop, sellList, prices, out var paid, out int amount);
        Assert.Equal(money, paid);
        Assert.Equal(price, amount);
        var (exchanged, exchangePrice) = Exchange.GetMoneyTypeAndPrice(shop, sellList, prices);
        Assert.Equal(money, exchanged);
        Assert.Equal(price, exchangePrice);
    }

    [Fact]
    public void Kinds_of_which_the_player_has_all_are_passed_over()
    {
        OwnAll();
        var type = GoodsBigType.None;
        string id = "";
        GoodsShop.GetGoodsType("6,100|8,100", ref type, ref id);
        Assert.Equal(GoodsBigType.None, type);
        // Kind 6 is passed over, so kind 1 is taken although its second number is 0.
        GoodsShop.GetGoodsType("6,100|1,0", ref type, ref id);
        Assert.Equal(GoodsBigType.FoodMaterial, type);
    }

    [Fact]
    public void The_exchange_offers_what_the_player_misses()
    {
        var offers = Exchange.CheckExchangeData().goodsList;
        Assert.Equal(Enumerable.Range(1, offers.Count), offers.Select(offer => offer.place));
        Assert.Equal(offers.Count, offers.Select(offer => (offer.goodsType, offer.goodsId)).Distinct().Count());
        Assert.All(offers, offer => Assert.True(offer is { moneyType: MoneyType.GoldenDriedFish, price: > 0 }));
        Assert.NotEmpty(offers);
        Exchange.BuyExchangeData(1);
        Assert.True(Exchange.CheckExchangeData().goodsList[0].isBuy);
        // The purchase is of the evening before, and at 00:00:01 the first place can be bought
        // again.
        stage.SetCalendar(lateEvening.AddSeconds(31));
        Assert.False(Exchange.CheckExchangeData().goodsList[0].isBuy);

        OwnAll();
        Exchange.RefreshGoodsShopData(isAuto: false);
        Assert.Empty(Exchange.CheckExchangeData().goodsList);
        Assert.False(Exchange.HasGoodsLeft());
        Assert.False(CheckDot.IsExchange());
    }

    [Fact]
    public void The_exchange_sells_no_redraw_that_would_bring_the_same_goods_again()
    {
        Assert.True(Exchange.HasGoodsLeft());
        var last = Exchange.CheckExchangeData().goodsList.Find(offer => offer.goodsType == GoodsBigType.FoodMenu)!;
        // The only dish that the player lacks is the one already on offer. A redraw could bring
        // nothing else, so HasGoodsLeft must say no, while the automatic refresh still offers that
        // dish.
        OwnAll(except: last.goodsId);
        Assert.False(Exchange.HasGoodsLeft());
        Exchange.RefreshGoodsShopData(isAuto: true);
        Assert.Equal([last.goodsId], Exchange.CheckExchangeData().goodsList.Select(offer => offer.goodsId));
        Assert.False(Exchange.HasGoodsLeft());
    }

    private static void OwnAll(string except = "")
    {
        ProxyCollection.catSourceProxy.data.datas.ForEach(cat => PlayerStage.Bag.BuyCat(cat.id));
        foreach (var dish in ProxyCollection.foodSourceProxy.data.datas.Where(dish => dish.id != except))
        {
            PlayerStage.Bag.UnlockFoodMenu(dish.id);
        }
    }

    /// <summary>
    /// Returns the stage without storing it, so a caller that restarts has to dispose the old one
    /// first and assign the new one. Seeding again gives each restart the same random numbers.
    /// </summary>
    private PlayerStage Start()
    {
        var next = new PlayerStage(files);
        next.World.Seed(7);
        next.SetCalendar(lateEvening);
        return next;
    }
}
