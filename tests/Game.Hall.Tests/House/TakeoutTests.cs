/*
 * Checks the takeout page of the house and the bill at the end of a takeout day. A test opens the
 * page from samples, sets the player's records where needed, taps objects by name and then reads
 * the words on screen, the dialogs that are open or Told. Told holds the orders that were started,
 * as a number and a flag. The order of payment runs through the tests: free tickets, then the
 * advert of the day, then bought tickets, then the shop. Records must be changed before the tap on
 * start, because that tap decides which way is taken.
 */
using ClientDefine;
using Engine;
using Gallery;
using Review;

namespace Game.Tests.Hall;

public sealed class TakeoutTests : HouseStage
{
    /// <summary>
    /// With 2 free tickets no advert is offered. With 5 bought ones the advert still comes first,
    /// and they are used at once only if it has been seen today. With neither ticket nor advert the
    /// shop opens.
    /// </summary>
    [Theory]
    [InlineData(2, 0, false, "28 True")]
    [InlineData(0, 5, true, "28 True")]
    [InlineData(0, 0, true, nameof(PropShopDialog1))]
    [InlineData(0, 5, false, nameof(AdMessagePopupDialog))]
    public void Free_tickets_go_first_then_the_days_advert_then_bought_ones(int free, int owned, bool hasSeenAdvert, string outcome)
    {
        var page = HouseSamples.Takeout(0, free, owned);
        // A time stamp of now counts as today's advert, so the page no longer offers it.
        if (hasSeenAdvert)
            Records.PlayerCatData4!.adTakeoutLastShowTimestamp = GameRule.Time.currentStamp;

        Tap(page, "start");
        // Started orders and open dialogs are joined into one list, which must have exactly one
        // entry. So an order that starts with a popup over it fails too. The page is left out
        // because it is a dialog itself.
        Assert.Equal([outcome], Told.Concat(World.FindAll<Zodizi.BaseDialog>().Except([page]).Select(popup => popup.DialogClassName)));
    }

    [Theory]
    [InlineData(UserType.normal, 0)]
    [InlineData(UserType.month, 4)]
    public void An_advert_or_a_skip_makes_one_order_a_day_free(UserType card, int skipsLeft)
    {
        var page = HouseSamples.Takeout(0, 0, 1);
        Hold(card);
        Tap(page, "start");
        Assert.Contains("观看", Words(Shown<AdMessagePopupDialog>().Object));
        Tap(Shown<AdMessagePopupDialog>(), "btn_left");

        // With the month card the tap on btn_left is enough and a skip is used instead of the
        // film.
        if (card == UserType.normal)
            WatchAdvert();

        Tap(page, "start");
        // The order won by the advert is told with False. The next one finds no advert left, takes
        // the bought ticket and is told with True.
        Assert.Equal(["28 False", "28 True"], Told);
        Assert.Equal(skipsLeft, Records.PlayerCatData4!.adSkipLeftTimes);
    }

    [Fact]
    public void An_advert_that_was_broken_off_is_the_advert_of_the_day()
    {
        var page = HouseSamples.Takeout(0, 0, 1);
        Tap(page, "start");
        Tap(Shown<AdMessagePopupDialog>(), "btn_left");
        WatchAdvert(toItsEnd: false);
        Tap(Shown<PromptDialog>(), "btn_close");
        Tap(Shown<AdMessagePopupDialog>(), "btn_close");
        // A film that is broken off starts no order, yet the next tap on start goes straight to
        // the bought ticket instead of offering the advert again.
        Assert.Empty(Told);
        Tap(page, "start");
        Assert.Equal(["28 True"], Told);
    }

    [Fact]
    public void Who_declines_the_advert_without_a_ticket_can_buy_one()
    {
        var page = HouseSamples.Takeout(0, 0, 0);
        Tap(page, "start");
        Assert.Equal("免费次数和喵券都用完啦 ?", Words(page, "Label"));
        Tap(Shown<AdMessagePopupDialog>(), "btn_right");
        var shop = Open(Shown<PropShopDialog1>());
        TapOn(shop.Object.GetBelow<RowsView>()!.RowAt(0)!.Object.GetBelow<Button>()!.Object);
        Assert.True(Player.bag.ownedTakeoutTicket > 0);
        // The page has stayed open beneath the shop, so its tickets, stars and label must have
        // followed the purchase without being opened anew.
        Assert.Equal($"{Player.bag.ownedTakeoutTicket} +", Words(page, "btn_ticket"));
        Assert.Equal($"{Player.allStar} +", Words(page, "btn_star"));
        Assert.Equal("今日免费接单次数 0 ?", Words(page, "Label"));
    }

    [Fact]
    public void Who_has_neither_ticket_nor_star_hears_how_many_are_missing_once_the_pack_is_gone()
    {
        var page = HouseSamples.Takeout(0, 0, 0);
        Records.PlayerCatData4!.adTakeoutLastShowTimestamp = GameRule.Time.currentStamp;
        // One star in hand and 3 still to be saved, as the last message says, make a price of 4.
        Player.allStar = 1;
        Tap(page, "start");
        Assert.Contains("店长礼包里就有", Words(Shown<PropShopDialog1>().Object));
        Shown<PropShopDialog1>().Dismiss();
        // Noting pack 104 as bought this month takes away the advice to buy it, so the shop has to
        // count the stars instead.
        Records.LimitGoodsData!.limitGoodsList =
            [new() { id = "104", count = 1, timeType = ShopTimeType.Month, timestamp = GameRule.Time.currentStamp }];
        Tap(page, "start");
        Assert.Contains("再攒 3 颗星星就能换", Words(Shown<PropShopDialog1>().Object));
    }

    [Fact]
    public void Tickets_in_a_pack_of_the_star_shop_allow_an_order_at_once()
    {
        var page = HouseSamples.Takeout(0, 0, 0);
        Tap(page, "btn_star");
        GameRule.Order.PaySuccess(HallShopSamples.Offer("104"));
        Shown<GameShopDialog2>().Dismiss();
        // With a ticket in the bag the label tells the free orders left. Without one it would say
        // that both are used up.
        Assert.Equal("今日免费接单次数 0 ?", Words(page, "Label"));
    }

    [Theory]
    [InlineData(799, "799/800", false)]
    [InlineData(800, "Max", true)]
    public void The_page_lies_below_at_once_and_tells_the_popularity(int popularity, string words, bool isDouble)
    {
        var page = HouseSamples.Takeout(popularity, 3, 0);
        // A single tick must be enough for the final layer, size and scale, so the page can't be
        // still on its way in.
        World.Tick();
        Assert.Equal(KVX.DialogVantor.Layer.L_1_Low, page.DialogLayer);
        Assert.Equal(1080, page.Object.Rect!.Width);
        Assert.Equal(1920, page.Object.Rect.Height);
        Assert.Equal(1, page.Object.LocalScale.X);
        Assert.Equal(words, Words(page, "num"));
        Assert.Equal(isDouble, page.Object.Need("Popular/Extra").Active);
        Tap(page, "help");
        Tap(Shown<TakeoutHelpDialog>(), "btn_confirm");
        Tap(page, "btn_back");
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
    }

    [Theory]
    [InlineData(false, "非常满意 +40 +15", "合计 +57 +300", 0)]
    [InlineData(true, "非常满意 +40 +7 x2", "合计 +57 新纪录 +1340", 1340)]
    public void The_bill_tells_each_order_and_keeps_the_best_day(bool isDouble, string first, string total, int savedRecord)
    {
        var bill = Open(ResultSamples.Takeout(isDouble));
        // Row 0 is an order that was served, row 1 one that was sent back. The second has an
        // additional line for the return and is therefore taller.
        var served = Row(bill, 0);
        var returned = Row(bill, 1);
        Assert.Equal(first, Words(served.Need("Panel/bottemPanel")));
        Assert.Equal("差评 -3 +0", Words(returned.Need("Panel/bottemPanel")));
        Assert.DoesNotContain("退单", Words(served));
        Assert.Contains("退单", Words(returned));
        Assert.True(served.Rect!.Height < returned.Rect!.Height);
        // The records are loaded again before the best day is compared, so a record that is only
        // held in memory would not pass. A total of 300 without the mark for a new record leaves
        // it at 0.
        Records.LoadPlayerData();
        Assert.Equal(total, Words(bill, "Viewport/billPanel/orderPanel/resultPanel"));
        Assert.Equal(savedRecord, Player.maxCoinRecord);
    }
}
