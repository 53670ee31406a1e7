/*
 * Checks the takeout board, its orders, boxes, cards and adverts, and the activity that pays
 * tokens for finished orders. Open builds a stage with optional preparations and taps the delivery
 * button; tests that need another hour or elapsed time build their own. Preparations usually call
 * CheckTakeOutData(true) first, so that there are orders to edit through Board. Time passes in two
 * steps: the clock jumps, then World.Advance lets the screen react.
 */
using System.Numerics;
using Davo3VScene;
using Gallery;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class TakeoutBoardTests
{
    /// <summary>
    /// Fetched from the proxy at each use, so it reads the state of the stage that is running.
    /// </summary>
    private static OwnedTakeoutData Board => Facade.GetInstance().InstanceProxy<OwnedTakeoutDataProxy>().data;

    [Fact]
    public void A_card_makes_an_order_once_and_its_pay_is_taken_once()
    {
        // Two cards are given so that a second one could be lost: the two quick taps below may use
        // only one.
        using var hub = Open(() => ProxyCollection.bagProxy.UpdateMoney(MoneyType.AutoTakeoutCard, 2));
        var order = Board.goodsList[0];
        hub.TapSeen("order1/state/btn_auto", 0.35);
        hub.TapSeen("order1/state/btn_auto");
        Assert.Equal(1, Money(MoneyType.AutoTakeoutCard));
        Assert.Equal(TakeoutStatus.OnItsWay, order.status);
        Assert.Equal(100, order.score);

        ((Engine.ManualClock)hub.World.Time.Host).Pass(order.sendTime);
        hub.World.Advance(2);
        // Read before the first claim. The order is then confirmed twice, through btn_finish and
        // btn_detail, but orderMoney2 may arrive once and the count may rise by one.
        long diamonds = Money(MoneyType.Diamond);
        hub.TapSeen("btn_finish");
        Assert.Contains("最美味的咖啡", hub.Words);
        hub.TapSeen("btn_ok");
        hub.TapSeen("btn_detail");
        hub.TapSeen("btn_ok");
        Assert.Equal(diamonds + order.orderMoney2, Money(MoneyType.Diamond));
        Assert.Equal(1, Board.makeCount);
    }

    [Fact]
    public void The_pay_flies_to_the_purse_also_from_orders_of_the_day_before()
    {
        using var hub = new HubStage(before: () =>
        {
            // Two orders are delivered but unpaid when the stage begins.
            foreach (var order in KVX.Rule.Takeout.CheckTakeOutData(true).Take(2))
            {
                order.status = TakeoutStatus.Delivered;
                order.score = 100;
            }
        });
        // Twelve hours make three refresh periods of four hours, so the whole board is overdue
        // when it is opened.
        hub.Clock.Pass(12 * 3600);
        hub.Tap("btn_delivery", 1);

        foreach (string card in (string[])["order1", "order2"])
        {
            hub.TapSeen(card + "/state/btn_finish");
            // The short wait catches the money still in flight; the three seconds below let it
            // land before the next order is claimed.
            hub.TapSeen("btn_ok", 0.1);
            Assert.NotNull(hub.Seen(card).GetBelow<flymoney>());
            hub.World.Advance(3);
        }

        // The finished orders were kept until paid; after that the board holds open ones only.
        Assert.All(Board.goodsList, order => Assert.Equal(TakeoutStatus.Open, order.status));
    }

    [Fact]
    public void Who_comes_home_finds_the_orders_of_the_present_four_hours()
    {
        const int Period = 4 * 3600;
        using var hub = new HubStage(before: () =>
        {
            KVX.Rule.Takeout.CheckTakeOutData(true);
            // The last refresh lies seven periods back less 97 seconds. Adding a single period
            // would give a time long past; adding seven gives 97 seconds from now, less what the
            // tap takes, hence the range from 1 to 97.
            Board.refreshTime = $"{KVX.Rule.Time.current - (7 * Period) + 97}";
        });
        hub.Tap("btn_delivery", 1);
        Assert.InRange(KVX.Rule.Takeout.GetRefreshTime() - KVX.Rule.Time.current, 1, 97);
        Assert.All(Board.goodsList, order => Assert.Equal(TakeoutStatus.Open, order.status));
    }

    [Fact]
    public void A_missed_order_has_earned_nothing()
    {
        // Index 1 in the data is the row named order2 on the board.
        using var hub = new HubStage(before: () => KVX.Rule.Takeout.CheckTakeOutData(true)[1].status = TakeoutStatus.Expired);
        hub.Tap("btn_delivery", 1);
        Assert.Contains("已过期", hub.Words);
        Assert.Equal("获得报酬", hub.Find("order2/pay/lbl1").Get<Engine.Text>()!.Text);
        Assert.Equal("0", hub.Find("order2/pay/money1").Get<Engine.Text>()!.Text);
    }

    [Fact]
    public void No_purse_covers_the_help_button()
    {
        using var hub = Open();
        var help = hub.Seen("title/Help");
        // The right edge of the help button in world coordinates; the left edge of each purse has
        // to lie beyond it.
        float end = help.ToWorld(new Vector3(help.Rect!.Max, 0)).X;
        Assert.All(new[] { hub.Seen("autoCards"), hub.Seen("purse") }, purse =>
            Assert.True(purse.ToWorld(new Vector3(purse.Rect!.Min, 0)).X > end, purse.Name));
    }

    [Fact]
    public void The_refreshes_of_a_new_day_are_there_without_leaving_the_board()
    {
        using var hub = new HubStage(hour: 23, before: () =>
        {
            KVX.Rule.Takeout.CheckTakeOutData(true);
            Board.refreshCount = 0;
        });
        // From 23:00 this leads to 20 seconds before midnight. The tap takes one of them, so the
        // 25 seconds below cross into the new day with the board open.
        hub.Clock.Pass(3580);
        hub.Tap("btn_delivery", 1);
        Assert.Contains("0/5", hub.Words);
        hub.World.Advance(25);
        Assert.Contains("5/5", hub.Words);
    }

    [Fact]
    public void A_dish_that_arrives_lights_the_way_to_the_board()
    {
        using var hub = new HubStage(before: () =>
        {
            string order = KVX.Rule.Takeout.CheckTakeOutData(true)[0].childFoodId;
            Facade.GetInstance().InstanceProxy<OwnedTakeoutDataProxy>()
                .UpdateStatus(order, TakeoutStatus.OnItsWay, score: 100, finishTimestamp: KVX.Rule.Time.currentStamp);
            // A board marked as new would light the dot too, so the mark is cleared to leave the
            // arrival as the cause.
            Board.isNew = false;
        });
        var dot = hub.Find("btn_delivery").Need("reddot");
        Assert.False(dot.ActiveSelf);
        // The dish was sent at the current stamp, so it is due once its sendTime has passed.
        hub.Clock.Pass(Board.goodsList[0].sendTime);
        hub.World.Advance(2);
        Assert.True(dot.ActiveSelf);
    }

    [Fact]
    public void Without_a_card_nothing_is_made()
    {
        using var hub = Open();
        hub.TapSeen("btn_auto");
        // The second dialog has opened over the board, and no order has been touched.
        Assert.Equal(2, hub.Dialogs.Length);
        Assert.All(Board.goodsList, order => Assert.Equal(TakeoutStatus.Open, order.status));
    }

    /// <summary>
    /// In the box states 0 is not yet filled, 1 ready and 2 taken. The fifth order readies the
    /// first box and the tenth the third; a sixth leaves a taken box alone. A score of 80 pays two
    /// tokens, 79 only one, and even 0 pays one.
    /// </summary>
    [Theory]
    [InlineData(4, "0,0,0", 79, "1,0,0", 1)]
    [InlineData(5, "2,0,0", 80, "2,0,0", 2)]
    [InlineData(9, "1,2,0", 0, "1,2,1", 1)]
    public void Finished_orders_fill_the_boxes_and_pay_the_activity(int made, string before, int score, string after, int caps)
    {
        using var hub = Open(TakeoutBoardSamples.StartActivity);
        Board.makeCount = made;
        Board.rewardStatusArray = before;
        Board.goodsList[0].status = TakeoutStatus.Delivered;
        Board.goodsList[0].score = score;
        long owned = Money(MoneyType.ActivityMoney);
        // The dialog is opened by the dish id of the first order, the one prepared above.
        hub.Open(Define.UI.TakeoutDetailDialog, "1005");
        hub.TapSeen("btn_ok");
        Assert.Equal(after, Board.rewardStatusArray);
        Assert.Equal(owned + caps, Money(MoneyType.ActivityMoney));
    }

    /// <summary>
    /// Taking the third box when the others are taken clears all three and the count. With the
    /// first box still waiting, the count stays at 12 so that it isn't lost. A third box that isn't
    /// ready ignores the tap.
    /// </summary>
    [Theory]
    [InlineData(12, "2,2,1", "0,0,0", 0)]
    [InlineData(12, "1,2,1", "1,2,2", 12)]
    [InlineData(12, "2,2,0", "2,2,0", 12)]
    public void The_last_box_begins_the_count_anew(int made, string before, string after, int count)
    {
        using var hub = Open(() =>
        {
            KVX.Rule.Takeout.CheckTakeOutData(true);
            Board.makeCount = made;
            Board.rewardStatusArray = before;
        });
        // The display stops at 10 although 12 orders are made.
        Assert.Contains("完成订单：10/10", hub.Words);
        hub.TapSeen("box3");
        Assert.Equal(after, Board.rewardStatusArray);
        Assert.Equal(count, Board.makeCount);
        // The reward form has to appear exactly when the tap changed a box.
        Assert.Equal(before != after, hub.Dialogs.Contains("GetRewardUIForm"));
    }

    [Fact]
    public void Adverts_replace_the_open_orders_and_deliver_the_others()
    {
        // One card sends the first order off, which leaves the board with one order on its way and
        // the others open.
        using var hub = Open(() => ProxyCollection.bagProxy.UpdateMoney(MoneyType.AutoTakeoutCard, 1));
        hub.TapSeen("order1/state/btn_auto", 1);
        string replaced = Board.goodsList[1].orderId;

        // The refresh comes first and must spare the order that is on its way, so that btn_send
        // still has something to deliver.
        foreach (string button in (string[])["btn_refresh", "btn_send"])
        {
            hub.TapSeen(button);
            hub.TapSeen("btn_play");
            hub.WatchAdvert(6);
        }

        // One of the five refreshes is used; delivering by advert takes none.
        Assert.Equal(4, Board.refreshCount);
        Assert.Equal("1005", Board.goodsList[0].childFoodId);
        Assert.Equal(TakeoutStatus.Delivered, Board.goodsList[0].status);
        Assert.NotEqual(replaced, Board.goodsList[1].orderId);
        Assert.False(Board.isNew); // so that no red dot tells of orders that the player has seen come

        // The command delivers a single order by its dish id, without an advert.
        Board.goodsList[1].status = TakeoutStatus.OnItsWay;
        Facade.GetInstance().SendCommand(Define.Notify.Takeout_SendOver, Board.goodsList[1].childFoodId);
        Assert.Equal(TakeoutStatus.Delivered, Board.goodsList[1].status);
    }

    [Fact]
    public void No_card_is_used_up_for_a_dish_that_has_arrived_since_the_offer()
    {
        using var hub = Open(() =>
        {
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.AutoTakeoutCard, 1);
            // The format D turns the enum into its number, which Buy takes as the id in text form.
            ProxyCollection.bagProxy.Buy(GoodsBigType.Goods, $"{GoodsType.AD_Tickect:D}", 1, false);
        });
        int cards = Dialog3D.AdFreeCards.Left;
        hub.TapSeen("order1/state/btn_auto", 1);
        hub.TapSeen("btn_send");
        // The offer stays open while the dish arrives by itself. Tapping its card button
        // afterwards must keep the card and close the offer.
        hub.Clock.Pass(Board.goodsList[0].sendTime);
        hub.World.Advance(2);
        hub.TapSeen("btn_card");
        Assert.Equal(cards, Dialog3D.AdFreeCards.Left);
        Assert.Equal([Define.UI.TakeoutDialog], hub.Dialogs);
    }

    [Fact]
    public void No_card_is_used_up_for_new_orders_that_have_come_by_themselves_since_the_offer()
    {
        using var hub = Open(() =>
        {
            ProxyCollection.bagProxy.Buy(GoodsBigType.Goods, $"{GoodsType.AD_Tickect:D}", 1, false);
            KVX.Rule.Takeout.CheckTakeOutData(true);

            // They are due in ten minutes. At a full hour the board would look for them anyway.
            Board.refreshTime = $"{KVX.Rule.Time.current - (4 * 3600) + 600}";
        });
        int cards = Dialog3D.AdFreeCards.Left;
        hub.TapSeen("btn_refresh");
        string overdue = Board.goodsList[0].orderId;
        // Jumps one second past the refresh while the offer is still open.
        hub.Clock.Pass(KVX.Rule.Takeout.GetRefreshTime() - KVX.Rule.Time.current + 1);
        hub.World.Advance(2);
        string come = Board.goodsList[0].orderId;
        Assert.NotEqual(overdue, come);
        hub.TapSeen("btn_card");
        // The orders that came by themselves stay, and neither a card nor one of the five
        // refreshes is used.
        Assert.Equal(come, Board.goodsList[0].orderId);
        Assert.Equal((cards, 5), (Dialog3D.AdFreeCards.Left, Board.refreshCount));
    }

    [Fact]
    public void No_tokens_are_sold_any_more_once_the_activity_is_over()
    {
        using var hub = new HubStage(before: TakeoutBoardSamples.StartActivity);
        hub.Open(Define.UI.TakeoutActivityDialog);
        hub.TapSeen("btn_exchange");
        Assert.Equal([Define.UI.TakeoutActivityDialog, Dialog3D.Define.UIName.BuyActivityMoney], hub.Dialogs);
        // Jumps to the very end of the activity; the shop for tokens and the dialog below it then
        // have to close by themselves.
        hub.Clock.Pass(ProxyCollection.takeoutActivityProxy.data.endTime - KVX.Rule.Time.current);
        hub.World.Advance(3);
        Assert.Empty(hub.Dialogs);
    }

    [Fact]
    public void The_activity_exchanges_singly_or_in_a_batch_and_leads_who_is_short_to_the_board()
    {
        using var hub = new HubStage(before: TakeoutBoardSamples.StartActivity);
        var gifts = ProxyCollection.takeoutActivityProxy.data.giftList;
        // The number owned beforehand, so that the check below doesn't depend on what the stage
        // starts with.
        long cards = ProxyCollection.bagProxy.GetCount(GoodsBigType.ShoppingCard, "401");
        hub.Open(Define.UI.TakeoutActivityDialog);
        TapGift(1);
        TapGift(2);
        // Settles what the two exchanges have brought up before the dialog is opened again.
        new JourneyPlayer(hub.World).Settle();
        hub.Open(Define.UI.TakeoutActivityDialog);
        TapGift(0);
        hub.TapSeen("btn_ok");
        Assert.Equal([1, 1, 1, 0, 0, 0], gifts.Select(gift => gift.exchangeCount));
        // Three exchanges have used up the tokens exactly, which is what makes the fourth gift
        // lead to the board below.
        Assert.Equal(0, Money(MoneyType.ActivityMoney));
        Assert.Equal(cards + 1, ProxyCollection.bagProxy.GetCount(GoodsBigType.ShoppingCard, "401"));

        new JourneyPlayer(hub.World).Settle();
        hub.Open(Define.UI.TakeoutActivityDialog);
        TapGift(3);
        Assert.Equal([Define.UI.TakeoutDialog], hub.Dialogs);

        // The row has to exist in the grid at that moment, so the activity dialog must be open
        // before this is called.
        void TapGift(int index) => hub.TapAt(hub.Find("giftGrid").Get<Engine.RowsView>()!.RowAt(index)!.Object.Need("touchArea"));
    }

    [Fact]
    public void The_activity_takes_no_tokens_for_a_dish_that_the_player_has()
    {
        using var hub = new HubStage(before: TakeoutBoardSamples.StartActivity);
        // The last gift is the dish, and the tokens added below are enough to pay for it.
        var dish = ProxyCollection.takeoutActivityProxy.data.giftList[^1];
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.ActivityMoney, dish.needCount);
        long tokens = Money(MoneyType.ActivityMoney);
        hub.Open(Define.UI.TakeoutActivityDialog);
        // The dish is unlocked only after the dialog has opened, so what the dialog worked out on
        // opening can't be relied on.
        ProxyCollection.bagProxy.UnlockFoodMenu("36");
        // Sending the command directly goes past the buttons, so the refusal has to come from its
        // handler.
        Facade.GetInstance().SendCommand(
            Define.Notify.TakeoutActivity_GetReward, new TakeoutActivityGiftViewData { id = dish.id, addCount = 1 });
        hub.World.Advance(1);
        Assert.Equal(tokens, Money(MoneyType.ActivityMoney));
        Assert.Equal(0, dish.exchangeCount);
    }

    private static long Money(MoneyType type) => ProxyCollection.bagProxy.GetMoney(type);

    /// <summary>
    /// Preparations run before the board is opened. Without them the stage has no cards, which
    /// Without_a_card_nothing_is_made relies on.
    /// </summary>
    private static HubStage Open(Action? before = null)
    {
        var hub = new HubStage(before: before);
        hub.Tap("btn_delivery", 1);
        return hub;
    }
}
