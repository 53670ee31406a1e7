/*
 * Plays the stalls that sell for fish or diamonds, the exchange and some smaller purchase dialogs
 * through a simulated hub. A typical test prepares stock and purse, opens a dialog, reaches a card
 * through Cell, taps the buy button and compares the offer's isBuy flag, the bag and the money
 * with values read beforehand. Bag, Shop and Fish read the running game, so a HubStage must exist
 * before they are used. Tests of the daily change start at hour 23, move hub.Clock and then
 * advance the world, which gives the open dialog time to react. Changes to the rates of goods
 * belong in the before callback, ahead of the first draw of stock.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;
using static Game.Testing.PlayerProgress;

namespace Game.Tests.Hub;

public sealed class GoodsShopTests
{
    private const int FishShop = (int)SellPlaceType.SmallDriedFishShop;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>
    /// Runs the rule's check at each use, so two reads can give different stock once a new day has
    /// come. Tests that compare old and new keep the first result in a local.
    /// </summary>
    private static OwnedGoodsShopData Shop => GoodsShop.CheckGoodsShopData(FishShop);

    private static long Fish => Bag.GetMoney(MoneyType.SmallDriedFish);

    [Theory]
    [InlineData(GoodsBigType.FoodMaterial, "btn_ok")]
    [InlineData(GoodsBigType.Waiter, "btn_Buy")]
    public void An_offer_is_paid_once_and_only_with_enough_money(GoodsBigType kind, string buy)
    {
        using var hub = new HubStage(shopLevel: 8);
        hub.Tap("btn_arrow", 1);
        hub.Tap("btn_goodsShop", 1.5);
        // The advert offer is left out because it costs no money. The position in goodsList is
        // also the position of the card, which is why IndexOf serves as the argument of Cell.
        var offer = Shop.goodsList.First(goods => goods.goodsType == kind && !goods.isAd);
        long owned = Bag.GetCount(kind, offer.goodsId);
        // One fish short of the price, so the refusal has to say that exactly 1 is missing.
        SetMoney(MoneyType.SmallDriedFish, offer.price - 1);
        hub.TapAt(Cell(hub, Shop.goodsList.IndexOf(offer)));
        hub.TapSeen(buy);
        Assert.Contains("MoneyNotEnoughUIForm", hub.Dialogs);
        Assert.Contains("还差 1", hub.Words);
        Assert.False(offer.isBuy);
        // Closes the notice about money but not the purchase card under it, so the buy button can
        // be tapped again without going back to the shelf.
        hub.PressBack();

        // Money for three purchases, so a second one could not fail for lack of fish. After a
        // single payment 3p - p = 2p must be left, which the last assertion checks.
        SetMoney(MoneyType.SmallDriedFish, offer.price * 3);
        hub.TapSeen(buy, 3);
        hub.PressBack();
        Assert.Equal([Define.UI.GoodsShopDialog], hub.Dialogs);
        Assert.Contains("已购买", hub.Words);
        // Tries to buy the sold offer again. The button may be hidden or may still be there; in
        // both cases bag and purse must show one purchase.
        hub.TapAt(Cell(hub, Shop.goodsList.IndexOf(offer)));
        if (hub.Find(buy).Active)
            hub.TapSeen(buy);

        Assert.True(offer.isBuy);
        Assert.Equal(owned + offer.count, Bag.GetCount(kind, offer.goodsId));
        Assert.Equal(offer.price * 2, Fish);
    }

    /// <summary>No other shop sells the tickets that the hub counts.</summary>
    [Fact]
    public void The_counter_of_tickets_leads_to_their_shop()
    {
        using var hub = new HubStage();
        hub.Tap("btn_redemptionticket", 1);
        Assert.Equal([Define.UI.GoodsShopDialog], hub.Dialogs);
    }

    [Theory]
    [InlineData("1056", false)]
    [InlineData("1079", true)]
    public void A_decoration_that_is_drawn_in_white_has_its_colour_on_the_card(string decoration, bool isAsDrawn)
    {
        using var hub = new HubStage();
        hub.Open("BuyGoodsDialog", new Dialog3D.BuyGoodsInput { goodsType = GoodsBigType.Adorn, id = decoration });
        // A white tint leaves a picture as it was drawn. Decoration 1079 must have it, while 1056,
        // which is drawn in white, needs another tint to show its colour.
        Assert.Equal(isAsDrawn, hub.Find("card/slot/icon").Get<Image>()!.Tint == SkiaSharp.SKColors.White);
        Assert.Contains("装饰", hub.Words);
    }

    /// <summary>Levels lead there from the first one on, for a cat or a recipe that was missing.</summary>
    [Fact]
    public void Whoever_is_led_to_a_shelf_whose_tab_is_still_locked_can_buy_there()
    {
        using var hub = new HubStage(shopLevel: 5);
        // The offer is rewritten before the dialog opens, so the shelf is built with it. As food
        // material it is bought with btn_ok, and the purse then holds exactly its price.
        var offer = GoodsShop.CheckGoodsShopData((int)SellPlaceType.DiamondShop).goodsList[0];
        offer.goodsType = GoodsBigType.FoodMaterial;
        offer.goodsId = "1011";
        offer.isAd = false;
        long owned = Bag.GetCount(offer.goodsType, offer.goodsId);
        SetMoney(MoneyType.Diamond, offer.price);
        // Opens the shelf by its number, the way a link does, without touching a tab, since the
        // tab is still locked at level 5.
        hub.Open(Define.UI.GoodsShopDialog, (int)SellPlaceType.DiamondShop);
        hub.TapAt(Cell(hub, 0));
        hub.TapSeen("btn_ok", 3);
        Assert.True(offer.isBuy);
        Assert.Equal(owned + offer.count, Bag.GetCount(offer.goodsType, offer.goodsId));
    }

    [Fact]
    public void Goods_that_were_bought_do_not_lead_to_the_shelf_on_which_they_stand()
    {
        using var hub = new HubStage();
        var stock = GoodsShop.CheckGoodsShopData((int)SellPlaceType.DiamondShop).goodsList;
        // The index marks the offer as sold and later finds its card. Without goods 2011 in the
        // stock it would be -1 and the next line would throw.
        int bracelet = stock.FindIndex(goods => goods.goodsId == "2011");
        stock[bracelet].isBuy = true;
        hub.Open(Define.UI.GoodsShopDialog, (int)SellPlaceType.DiamondShop);
        hub.TapAt(Cell(hub, bracelet));
        // The button merely acknowledges. The card must not offer a way to the shop, as the player
        // is already standing at that shelf.
        Assert.Equal("知道了", hub.Seen("btn_ok").Need<Text>("Text").Text);
    }

    [Fact]
    public void The_open_shop_turns_to_the_shelf_to_which_the_player_is_led()
    {
        using var hub = new HubStage();
        hub.Open(Define.UI.GoodsShopDialog, (int)SellPlaceType.DiamondShop);
        // The dialog is already open on diamonds, so this second call has to switch the shelf and
        // not just bring the dialog forward.
        hub.Open(Define.UI.GoodsShopDialog, FishShop);
        Assert.Equal(FishShop, Facade.GetInstance().InstanceProxy<GoodsShopViewDataProxy>().data.shopType);
    }

    [Fact]
    public void Who_can_use_all_decorations_is_not_told_that_higher_levels_bring_more()
    {
        // Rates and card are set before the hub starts, so the stock is drawn from decorations
        // alone and the dialog knows from the outset that the player may use them.
        using var hub = new HubStage(shopLevel: 14, () =>
        {
            SellOnlyDecorations();
            ProxyCollection.userProxy.SetSpecialCard(SpecialCardType.Play, autosave: true);
        });
        // Stall 8 is the one whose rates SellOnlyDecorations has rewritten.
        hub.Open(Define.UI.GoodsShopDialog, 8);
        Assert.Contains("带回家啦", hub.Words);
        Assert.DoesNotContain("升级", hub.Words);
    }

    [Fact]
    public void An_offer_that_an_advert_has_paid_for_is_not_free_again()
    {
        using var hub = new HubStage(shopLevel: 8);
        hub.Open(Define.UI.GoodsShopDialog, FishShop);
        var offer = Shop.goodsList.Single(goods => goods.isAd);
        // Sets the flag behind the back of the open dialog. The command for the tab that follows
        // makes the shelf draw itself again, so the card is tapped in its sold state.
        offer.isBuy = true;
        Facade.GetInstance().SendCommand(Define.Notify.GoodsShop_ClickTab, FishShop);
        hub.World.Advance(1);
        hub.TapAt(Cell(hub, Shop.goodsList.IndexOf(offer)));
        Assert.DoesNotContain("免费", hub.Words);
    }

    [Fact]
    public void The_advert_offer_is_had_for_an_advert_and_no_money()
    {
        using var hub = new HubStage(shopLevel: 8);
        hub.Open(Define.UI.GoodsShopDialog, FishShop);
        var offer = Shop.goodsList.Single(goods => goods.isAd);
        long owned = Bag.GetCount(offer.goodsType, offer.goodsId);
        // Kept to show that the advert alone pays: the goods arrive, the offer counts as sold, and
        // the fish stay the same.
        long fish = Fish;
        hub.TapAt(Cell(hub, Shop.goodsList.IndexOf(offer)));
        hub.TapSeen("btn_ok");
        hub.TapSeen("btn_play");
        hub.WatchAdvert(6);
        Assert.True(offer.isBuy);
        Assert.Equal(owned + offer.count, Bag.GetCount(offer.goodsType, offer.goodsId));
        Assert.Equal(fish, Fish);
    }

    [Theory]
    [InlineData(GoodsBigType.CatCloth)]
    [InlineData(GoodsBigType.CatToy)]
    public void The_shelf_tells_how_many_the_player_has(GoodsBigType kind)
    {
        // Gives every place of the stall a rate for one kind, in the form kind,rate. Whatever is
        // drawn first is then of the kind under test, and goodsList[0] can be used without a
        // search.
        using var hub = new HubStage(before: () =>
        {
            foreach (var place in GoodsShop.GetGoodsListByType(FishShop))
                place.goodsRate = $"{kind:D},10";
        });
        var offer = Shop.goodsList[0];
        Bag.Give(kind, offer.goodsId, 2);
        // Counted after the gift and not assumed to be 2, because the player may have owned some
        // before.
        long owned = Bag.CountPieces(kind, offer.goodsId);
        hub.Open(Define.UI.GoodsShopDialog, FishShop);
        Assert.Equal($"已有{owned}", Cell(hub, 0).Need<Text>("owned").Text);
    }

    [Fact]
    public void Redraws_cost_more_each_time_until_midnight_brings_a_free_one()
    {
        using var hub = new HubStage(shopLevel: 8, hour: 23);
        hub.Open(Define.UI.GoodsShopDialog, FishShop);
        // The first redraw of a day costs 60, as the price after midnight shows, and two redraws
        // leave 20 of 200. They cost 180 together, so the second took 120, and the third is
        // refused with 20 in hand.
        SetMoney(MoneyType.SmallDriedFish, 200);
        hub.TapSeen("refreshBtn");
        hub.TapSeen("refreshBtn");
        var goods = Shop.goodsList;
        hub.TapSeen("refreshBtn");
        Assert.Contains("MoneyNotEnoughUIForm", hub.Dialogs);
        // A refused redraw must keep the very same list and take nothing from the purse.
        Assert.Same(goods, Shop.goodsList);
        Assert.Equal(20, Fish);
        hub.PressBack();

        // Stops ten seconds before midnight and goes on in steps of 0.1, so the loop ends right
        // after the stock has changed and the countdown can still be read near its start.
        hub.Clock.PassUntil(23, 59, 50);
        while (Shop.goodsList == goods)
            hub.World.Advance(0.1);

        goods = Shop.goodsList;
        hub.World.Advance(2);
        Assert.Same(goods, Shop.goodsList); // one new stock for the new day
        Assert.Equal("60", hub.Seen("RefreshCoin").Get<Text>()!.Text);
        // The countdown starts again at almost a full day. Only its hours and minutes are
        // compared, since a few seconds have gone by.
        Assert.StartsWith("23:59:", hub.Seen("panel_time/time").Get<Text>()!.Text);
    }

    [Theory]
    [InlineData(Define.UI.GoodsShopDialog)]
    [InlineData(Define.UI.ExchangeDialog)]
    public void Nobody_pays_for_a_redraw_in_the_second_before_the_free_one(string shop)
    {
        const int Plenty = 500;
        using var hub = new HubStage(shopLevel: 8, hour: 23);
        hub.Open(shop);
        SetMoney(MoneyType.SmallDriedFish, Plenty);
        SetMoney(MoneyType.Diamond, Plenty);
        // GetRefreshTime of the exchange is a point in time, so the current time is subtracted to
        // get the span to pass. The one of GoodsShop, used in the next test, is passed on as a
        // span already.
        hub.Clock.Pass(Exchange.GetRefreshTime() - Time.current);
        // Tapped before the world advances, so the dialog has had no frame in which to notice the
        // new day. The goods shop would take fish and the exchange diamonds, hence both purses are
        // filled and both are checked.
        hub.TapSeen("refreshBtn", 3);
        Assert.Equal(Plenty, Fish);
        Assert.Equal(Plenty, Bag.GetMoney(MoneyType.Diamond));
    }

    /// <summary>The first second of a day still has the stock of the day before.</summary>
    [Fact]
    public void A_shop_that_is_opened_on_the_stroke_of_midnight_gets_the_new_goods_as_well()
    {
        using var hub = new HubStage(shopLevel: 8, hour: 23);
        // Reading the shop here draws the stock of the old day; without it there would be nothing
        // to compare with on the stroke of midnight.
        var yesterday = Shop;
        hub.Clock.Pass(GoodsShop.GetRefreshTime());
        Assert.Same(yesterday, Shop);
        hub.Open(Define.UI.GoodsShopDialog, FishShop);
        hub.World.Advance(2);
        // Exactly the price of the first redraw of a day, so it could not pay for a second one.
        SetMoney(MoneyType.SmallDriedFish, 60);
        hub.TapSeen("refreshBtn");
        Assert.Equal(1, Shop.refreshCount); // of the new day
    }

    [Fact]
    public void The_exchange_that_is_opened_on_the_stroke_of_midnight_gets_new_offers_as_well()
    {
        using var hub = new HubStage(shopLevel: 8, hour: 23);
        var yesterday = Exchange.CheckExchangeData().goodsList;
        hub.Clock.Pass(Exchange.GetRefreshTime() - Time.current);
        hub.Open(Define.UI.ExchangeDialog);
        hub.World.Advance(2);
        // Looks at the stored data and not through CheckExchangeData, which might renew the offers
        // itself and so hide whether the open dialog has done it.
        Assert.NotSame(yesterday, Facade.GetInstance().InstanceProxy<OwnedExchangeDataProxy>().data.goodsList);
    }

    [Fact]
    public void A_locked_tab_says_when_it_opens_and_a_shop_without_a_tab_shows_the_first()
    {
        using var hub = new HubStage(shopLevel: 7);
        hub.Open(Define.UI.GoodsShopDialog, (int)SellPlaceType.GoldenDriedFishShop);
        // The third tab needs level 10 and the player has 7. The tap explains this and leaves the
        // view on the fish shelf, to which the shop without a tab had fallen back.
        hub.Tap("Toggle3");
        Assert.Contains("店铺等级到达10级后方可解锁", hub.Words);
        Assert.Equal(FishShop, Facade.GetInstance().InstanceProxy<GoodsShopViewDataProxy>().data.shopType);
        hub.Tap("Toggle2");
        Assert.Equal(MoneyType.Diamond, Facade.GetInstance().InstanceProxy<GoodsShopViewDataProxy>().data.moneyType);
    }

    [Fact]
    public void The_exchange_redraws_for_twenty_diamonds_and_by_itself_after_midnight()
    {
        using var hub = new HubStage(hour: 23);
        hub.Open(Define.UI.ExchangeDialog);
        // Enough for one redraw at 20 but one diamond short of two, so the second tap is refused
        // and 19 remain.
        SetMoney(MoneyType.Diamond, 39);
        var shelves = hub.Find("goodsGridView").Get<RowsView>()!;
        // Scrolled away from the top first, so that a position of 0 after the redraw proves that
        // the shelf went back to its start.
        shelves.ScrollToEnd();
        hub.TapSeen("refreshBtn");
        Assert.Equal(0, shelves.Scrolled.Y);
        hub.TapSeen("refreshBtn");
        // The saved object stays the same through midnight while its goodsList is replaced. The
        // list is therefore kept in a local of its own for the comparison.
        var saved = Exchange.CheckExchangeData();
        var goods = saved.goodsList;
        Assert.Equal(1, saved.refreshCount);
        Assert.Equal(19, Bag.GetMoney(MoneyType.Diamond));
        hub.Clock.PassUntil(hour: 0);
        hub.World.Advance(3);
        Assert.NotSame(goods, saved.goodsList);
        // The redraw at midnight is free and leaves the count alone: still 1 from the paid redraw,
        // and still 19 diamonds.
        Assert.Equal(1, saved.refreshCount);
        Assert.Equal(19, Bag.GetMoney(MoneyType.Diamond));
    }

    [Theory]
    [InlineData(GoodsBigType.FoodMenu, Dialog3D.Define.UIName.NewFoodMenu)]
    [InlineData(GoodsBigType.Cat, Dialog3D.Define.UIName.NewCat)]
    public void An_offer_of_the_exchange_is_paid_in_golden_fish_and_presented(GoodsBigType kind, string card)
    {
        using var hub = new HubStage();
        hub.Open(Define.UI.ExchangeDialog);
        var offers = Exchange.CheckExchangeData().goodsList;
        var offer = offers.First(goods => goods.goodsType == kind);
        // Seven more than the price, so the counter must read 7 after one payment.
        SetMoney(MoneyType.GoldenDriedFish, offer.price + 7);
        hub.TapAt(Cell(hub, offers.IndexOf(offer)));
        hub.TapSeen("btn_buy", 2);
        // Dialogs are listed from the bottom up: the card that presents the new dish or cat lies
        // over the exchange.
        Assert.Equal([Define.UI.ExchangeDialog, card], hub.Dialogs);
        Assert.True(offer.isBuy);
        Assert.Equal("7", hub.Read("ownedCoin"));
        Assert.Equal(1, Bag.CountPieces(kind, offer.goodsId));
    }

    /// <summary>A player who is short of money may buy a gift pack, which may hold the very thing.</summary>
    [Theory]
    [InlineData(GoodsBigType.FoodMenu)]
    [InlineData(GoodsBigType.Cat)]
    public void An_offer_is_withdrawn_when_the_goods_come_from_elsewhere(GoodsBigType kind)
    {
        using var hub = new HubStage();
        hub.Open(Define.UI.ExchangeDialog);
        var offers = Exchange.CheckExchangeData().goodsList;
        var offer = offers.First(goods => goods.goodsType == kind);
        // The cell is kept, as the same card is examined again once its offer has been withdrawn.
        var card = Cell(hub, offers.IndexOf(offer));
        hub.TapAt(card);
        Assert.True(hub.Find("btn_buy").Active);
        // Puts the goods into the bag without buying the offer, then announces a delivery. The
        // open dialog has to react to that message by hiding the button and stamping the card as
        // owned.
        Bag.Give(kind, offer.goodsId, 1);
        KVX.Broadcast.Send(Pay.Delivered, null);
        hub.World.Advance(1);
        Assert.False(hub.Find("btn_buy").Active);
        Assert.Equal("已拥有", card.Need<Text>("sold/stamp").Text);
        Assert.True(card.Need("sold").ActiveSelf);
    }

    [Theory]
    [InlineData(Define.UI.GoodsShopDialog, 8)]
    [InlineData(Define.UI.ExchangeDialog, null)]
    public void Nobody_pays_for_a_redraw_that_can_bring_nothing_new(string dialog, int? shop)
    {
        // The one cat that the player is left without. Together with one remaining decoration it
        // leaves each dialog something to show, but nothing else that a redraw could bring.
        const string LastCat = "30";
        using var hub = new HubStage(before: () =>
        {
            foreach (var cat in ProxyCollection.catSourceProxy.data.datas.Where(cat => cat.id != LastCat))
                Bag.BuyCat(cat.id);
            foreach (var dish in ProxyCollection.foodSourceProxy.data.datas)
                Bag.UnlockFoodMenu(dish.id);

            SellOnlyDecorations();

            // Skip(1) leaves the first decoration of type 3 unowned, so that stall 8 still has one
            // thing to sell.
            foreach (var adorn in ProxyCollection.adornSourceProxy.data.datas.Where(adorn => adorn.type == 3).Skip(1))
            {
                Bag.AddCount(GoodsBigType.Adorn, adorn.id);
            }
        });
        hub.Open(dialog, shop);
        // A shelf with no card at all would hide the button for another reason, so the first card
        // is checked as well.
        Assert.True(Cell(hub, 0).Active);
        Assert.False(hub.Find("refreshBtn").ActiveSelf);
    }

    /// <summary>Fills a stall with what is had only once, so that it can run out of goods.</summary>
    private static void SellOnlyDecorations()
    {
        // Both rates of each place are overwritten, so whichever of them the draw uses, it finds
        // the same single kind. The first number is the kind and the second the rate.
        foreach (var place in KVX.Rule.GoodsShop.GetGoodsListByType(8))
            place.goodsRate = place.goodsRate1 = "18,10";
    }

    [Fact]
    public void Who_sees_no_adverts_is_sold_no_tickets_against_them()
    {
        const string Ticket = "2";
        using var hub = new HubStage();
        // The same question is asked before and after the card against adverts is granted, which
        // shows that the card alone makes the difference.
        Assert.True(Gift.WouldArrive(GoodsBigType.Goods, Ticket));
        ProxyCollection.userProxy.SetVipCardType(VipCardType.ad, true);
        Assert.False(Gift.WouldArrive(GoodsBigType.Goods, Ticket));
        // Although the ticket would no longer arrive, OrComfort must still hand back something of
        // the Goods kind.
        Assert.Equal(GoodsBigType.Goods, Gift.OrComfort(new() { type = GoodsBigType.Goods, id = Ticket, num = 1 }).type);
    }

    [Theory]
    [InlineData(190, 9)]
    [InlineData(1000, 12)]
    public void A_batch_is_bounded_by_money_and_limit(long money, int most)
    {
        // Two bounds apply, and the smaller one wins. With 190 in hand at 20 apiece the money
        // allows 9. With 1000 it would allow 50, but the limit of 15 less the 3 already exchanged
        // leaves 12.
        using var hub = new HubStage();
        var gift = new TakeoutActivityGiftViewData
        {
            giftType = GoodsBigType.Money, giftId = "1", giftCount = 5,
            montyCount = money, montyNeedCount = 20, limitCount = 15, exchangeCount = 3,
        };
        hub.Open(Define.UI.ManyExchangeDialog, gift);

        // The steps build on each other: subtracting stops at 1, adding gives 2, btn_max jumps to
        // the bound, and adding there changes nothing. The slot shows the goods, five for each
        // exchange, so a batch of 9 reads x45.
        foreach (var (button, count) in ((string, int)[])[("btn_subtract", 1), ("btn_add", 2), ("btn_max", most), ("btn_add", most)])
        {
            hub.TapSeen(button);
            Assert.Equal(count, gift.addCount);
            Assert.Equal($"x{count * 5}", hub.Seen("slot/count").Get<Text>()!.Text);
        }
    }

    [Fact]
    public void Activity_money_is_free_once_a_day_and_else_costs_diamonds()
    {
        using var hub = new HubStage(hour: 23);
        SetMoney(MoneyType.Diamond, 399);
        hub.Open(Dialog3D.Define.UIName.BuyActivityMoney);
        // The object is kept, because the same button has to disappear once it is used and to come
        // back after midnight.
        var free = hub.Seen("btn_free");
        hub.TapAt(free);
        Assert.False(free.Active);
        hub.TapSeen("btn_buy");
        hub.TapSeen("btn_buy");
        Assert.Equal(10, Bag.GetMoney(MoneyType.ActivityMoney));
        // The two taps on btn_buy take 200 diamonds together, from 399 down to 199. The 10
        // activity money is the balance after the free portion and those two taps.
        Assert.Equal(199, Bag.GetMoney(MoneyType.Diamond));
        hub.Clock.PassUntil(hour: 0);
        hub.World.Advance(2);
        Assert.True(free.Active);
    }

    [Fact]
    public void What_was_bought_in_the_paid_shop_is_seen_on_the_way_back()
    {
        using var hub = new HubStage();
        hub.Open(Define.UI.ExchangeDialog);
        hub.Open(Dialog3D.Define.UIName.RMBShop);
        var offer = Exchange.CheckExchangeData().goodsList[0];
        // Stands for a purchase in the paid shop, which lies over the exchange at this moment. No
        // delivery is announced, so the exchange has to look at the bag again when it comes back
        // into view.
        Bag.Buy(offer.goodsType, offer.goodsId, 1);
        hub.PressBack();
        Assert.Contains("已拥有", hub.Words);

        hub.Open(Dialog3D.Define.UIName.BuyActivityMoney);
        // Changes the purse while the dialog is open; its counter has to follow without being
        // opened again.
        SetMoney(MoneyType.Diamond, 777);
        hub.World.Advance(2);
        Assert.Equal("777", hub.Read("diamonds"));
    }

    /// <summary>
    /// Scrolls first, since a card far down the shelf may not be on screen yet. The position is the
    /// index in goodsList, and the content child that is returned takes the taps and holds labels
    /// such as owned and sold.
    /// </summary>
    private static SceneObject Cell(HubStage hub, int position) =>
        new JourneyPlayer(hub.World).ScrollTo("goodsGridView", position).Need("content");
}
