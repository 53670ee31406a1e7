/*
 * Checks that a paid order is delivered and reported once, through power cuts, broken networks,
 * repeated messages and restarts. Two in-memory stores stand for the player's files and the
 * server's books, and building a new PaymentStage on the same pair acts as a restart. An order
 * passes through PaySuccess and RewardOver to OrderComplete, and the tests stop it at various
 * points and look at its state and at the diamonds. PlayUntilCut drives the power cut test by
 * letting the player's files fail after a chosen number of steps.
 */
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Game.Tests.Rules;

public sealed class PaymentTests
{
    private const string Report = "shopbuynew2.html";
    private const string Completion = "orderCompleted.html";

    private readonly MemoryPlayerFiles player = new();
    private readonly MemoryPlayerFiles server = new();

    /// <summary>
    /// Reads the latest order of the current stage, so at least one order must have been made.
    /// </summary>
    private static OrderStatus LastState => PaymentStage.Orders.data.orders[^1].orderState;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void An_order_is_delivered_once_wherever_the_power_fails(bool isInTick)
    {
        // Gathers the states in which a restart finds the order, to prove that the cuts really
        // fell at different points of the delivery.
        var states = new HashSet<OrderStatus>();
        bool isWhole = false;
        // Moves the cut one step later each round, with fresh files, until a round gets through
        // whole.
        for (int cut = 0; !isWhole; cut++)
        {
            var saves = new MemoryPlayerFiles();
            var books = new MemoryPlayerFiles();
            using (var stage = new PaymentStage(saves, books))
            {
                stage.Pay();
            }

            isWhole = PlayUntilCut(saves, books, cut, isInTick);

            using var next = new PaymentStage(saves, books);
            // Read before signing in, because signing in carries the order on to its end.
            states.Add(LastState);
            next.SignIn();
            // Anonymous objects compare by value, and having the cut in both makes a failure show
            // where the power went.
            Assert.Equal(
                new { cut, Diamonds = 120L, LastState = OrderStatus.OrderComplete },
                new { cut, PaymentStage.Diamonds, LastState });
            next.SignIn();
            Assert.Equal(120, PaymentStage.Diamonds);
            Assert.Equal(600, PaymentStage.Orders.data.yearMoney.Single().Value);
        }

        // Within a tick a paid order and its goods reach the disk as one.
        Assert.Equal(isInTick ? 4 : 5, states.Count);
    }

    [Fact]
    public void An_order_that_hangs_holds_up_no_other()
    {
        using var stage = new PaymentStage(player, server);
        var first = stage.Pay();
        var second = stage.Pay();
        Pay.TreatPaySuccess(first.payData!);
        Pay.TreatPaySuccess(second.payData!);
        bool isFirst = true;
        // Breaks just the first report: the assignment yields false, its negation true, and from
        // then on isFirst stops the condition early.
        stage.Network.IsBroken = path => path.EndsWith(Report) && isFirst && !(isFirst = false);
        // An unknown order and one queued twice must neither block the others nor cause further
        // reports.
        Pay.AddSendingOrderComplete("unknown");
        Pay.AddSendingOrderComplete(first.id);
        Pay.AddSendingOrderComplete(second.id);
        Pay.AddSendingOrderComplete(second.id);

        stage.World.Advance(5);
        Assert.Equal(OrderStatus.RewardOver, first.orderState);
        Assert.Equal(OrderStatus.OrderComplete, second.orderState);
        stage.World.Advance(10);
        Assert.Equal(OrderStatus.OrderComplete, first.orderState);
        // Three reports are the failed one, the one for the second order and the repeat for the
        // first. The completion follows once for each order.
        Assert.Equal(3, stage.Network.Asked.Count(path => path == Report));
        Assert.Equal(2, stage.Network.Asked.Count(path => path == Completion));
    }

    [Fact]
    public void Without_a_network_nothing_waits_and_the_next_start_reports()
    {
        using var stage = new PaymentStage(player, server);
        var order = stage.Pay();
        SysConfig.NetOn = false;
        Pay.TreatPaySuccess(order.payData!);
        Pay.AddSendingOrderComplete(order.id);
        stage.World.Advance(1);
        Assert.Equal(OrderStatus.RewardOver, order.orderState);

        SysConfig.NetOn = true;
        // Picks up the order from its stored state, as it was reported to nobody while the network
        // was off.
        Pay.CheckAllOrderComplete();
        stage.World.Advance(1);
        Assert.Equal(OrderStatus.OrderComplete, order.orderState);
    }

    [Fact]
    public void An_order_is_asked_after_until_the_server_answers()
    {
        using var stage = new PaymentStage(player, server);
        stage.Pay();
        stage.Network.IsBroken = _ => true;
        // Six failed starts must not make the game give up on the order.
        for (int start = 0; start < 6; start++)
        {
            stage.SignIn();
        }

        Assert.Equal(0, PaymentStage.Diamonds);
        stage.Network.IsBroken = _ => false;
        stage.SignIn();
        Assert.Equal(120, PaymentStage.Diamonds);
        Assert.Equal(OrderStatus.OrderComplete, LastState);
    }

    [Fact]
    public void What_a_wallet_has_taken_counts_once_the_server_confirms_it()
    {
        using var stage = new PaymentStage(player, server);
        var order = stage.Pay();
        stage.Network.IsBroken = _ => true;
        ChannelIF.PayIF.Instance.OnWechatPayResp("-2");
        ChannelIF.PayIF.Instance.OnWechatPayResp("0");
        stage.World.Advance(2.5);
        // The wallet's own word is not enough: the order waits for the server to answer.
        Assert.NotEqual(OrderStatus.PaySuccess, order.orderState);
        stage.Network.IsBroken = _ => false;
        stage.World.Advance(2);
        Assert.Equal(OrderStatus.PaySuccess, order.orderState);
        // Two questions failed during the first 2.5 seconds and the third was answered, so three
        // in all, less two, leaves one.
        Assert.Equal(1, stage.Network.Asked.Count(path => path == "verifyOrder.html") - 2);
    }

    [Fact]
    public void The_log_tells_how_a_payment_ended_but_keeps_the_receipt_to_itself()
    {
        // Begun before the stage, so that lines written while it starts are captured too.
        using var log = Engine.Log.Capture();
        using var stage = new PaymentStage(player, server);
        ChannelIF.PayIF.Instance.bean = stage.Pay();
        ChannelIF.PayIF.Instance.OnIAPayResp("7|no money");
        ChannelIF.PayIF.Instance.OnIAPayResp("0|receipt");
        var lines = log.Lines.Select(line => line.Message).ToList();
        Assert.Contains("OnIAPayResp===>7|no money", lines);
        Assert.DoesNotContain(lines, line => line.Contains("receipt"));
    }

    [Fact]
    public void A_payment_that_is_told_twice_or_late_pays_its_own_order_once()
    {
        using var stage = new PaymentStage(player, server);
        var first = stage.Pay();
        ChannelIF.PayIF.Instance.OnWechatPayResp("0");
        stage.World.Advance(0.6);
        // The wallet repeats itself 0.6 seconds later, and the stored orders are gone through
        // twice as well, yet the goods come once.
        ChannelIF.PayIF.Instance.OnWechatPayResp("0");
        stage.World.Advance(0.8);
        Pay.CheckAllOrderComplete();
        stage.World.Advance(2);
        Pay.CheckAllOrderComplete();
        Assert.Equal(OrderStatus.OrderComplete, first.orderState);
        Assert.Equal(120, PaymentStage.Diamonds);

        var late = stage.Pay();
        ChannelIF.PayIF.Instance.OnWechatPayResp("0");
        // A newer order is made before the server has confirmed the older one. The confirmation
        // must stay with the order that was current when the wallet spoke.
        var next = stage.Pay();
        stage.World.Advance(2);
        Assert.Equal(OrderStatus.PaySuccess, late.orderState);
        Assert.Equal(OrderStatus.None, next.orderState);
    }

    [Fact]
    public void However_often_the_owner_of_an_older_save_buys_it_never_passes_the_newer_one()
    {
        using var stage = new PaymentStage(player, server);
        var user = ProxyCollection.userProxy.data;
        user.record_number = 2;
        Buy();
        Assert.Equal(3, user.record_number);
        // Plays the owner of an older save, while the server has already seen 3. If refused
        // uploads still counted, three of them would go from 1 to 4 and pass the newer save.
        user.record_number = 1;
        Buy();
        Buy();
        Buy();
        Assert.Equal(1, user.record_number);
        SysConfig.NetOn = false;
        Buy();
        Assert.Equal(1, user.record_number);

        void Buy()
        {
            Pay.UploadRecord();
            stage.World.Advance(1);
        }
    }

    [Theory]
    [InlineData(RMBShopType.Diamond, "0", 120)]
    [InlineData(RMBShopType.Diamond, "1", 60)]
    [InlineData(RMBShopType.Gift2, "5", 65)]
    [InlineData(RMBShopType.Gift2, "-5", 60)]
    [InlineData(RMBShopType.Lottery, "", 60)]
    [InlineData(RMBShopType.Activity, "5", 60)]
    public void Offers_give_what_they_promise(RMBShopType type, string extra, long diamonds)
    {
        using var stage = new PaymentStage(player, server);
        var bought = PaymentStage.SixtyDiamonds;
        bought.shopType = type;
        bought.extraData = extra;
        Pay.TreatPaySuccess(bought);
        Assert.Equal(diamonds, PaymentStage.Diamonds);
        // The extra diamonds go to the player without changing the amount in the bought goods, so
        // handling the same goods again would not start from a raised number.
        Assert.Equal(60, bought.goods[0].num);
    }

    [Fact]
    public void Gifts_count_against_their_limits_and_cards_are_opened()
    {
        using var stage = new PaymentStage(player, server);
        var gifts = ProxyCollection.rmbGiftProxy;
        Assert.False(gifts.IsReachBuyLimit(RMBShopType.RmbGift, "", "3"));
        var gift = PaymentStage.SixtyDiamonds;
        gift.shopType = RMBShopType.RmbGift;
        // Ties the purchase to gift 3, the id under which the limit is looked up.
        gift.extraData2 = "3";
        Pay.TreatPaySuccess(gift);
        Pay.TreatPaySuccess(gift);
        Assert.True(gifts.IsReachBuyLimit(RMBShopType.RmbGift, "", "3"));
        // The same purchase is handled twice, and the count kept for gift 3 still reads 1.
        Assert.Equal(1, gifts.GetLocalData(RMBShopType.RmbGift, gift.id, "3", false).buyLimit.count);

        var card = PaymentStage.SixtyDiamonds;
        card.shopType = RMBShopType.Card;
        card.extraData = "1";
        Assert.False(ProxyCollection.userProxy.isVip);
        Pay.TreatPaySuccess(card);
        Assert.True(ProxyCollection.userProxy.isVip);
        card.shopType = RMBShopType.SpecialCard;
        card.extraData = "1";
        Pay.TreatPaySuccess(card);
        Assert.True(ProxyCollection.userProxy.HasSpecialCard(SpecialCardType.Play));
    }

    /// <summary>True when the game got through before the cut.</summary>
    private static bool PlayUntilCut(MemoryPlayerFiles saves, MemoryPlayerFiles books, int cut, bool isInTick)
    {
        var files = new CutFiles(saves);
        var stage = new PaymentStage(files, books);
        // Set after the stage is built, so that what it writes while starting does not use up the
        // steps before the cut.
        files.Left = cut;

        try
        {
            var order = PaymentStage.Orders.data.orders[^1];
            if (isInTick)
            {
                // Posted to the main thread, the delivery runs inside a tick of the world; called
                // directly, it runs outside one. This is the difference that the number of states
                // found on disk depends on.
                stage.World.Platform.Workers.MainThread.Post(() => PaymentStage.Deliver(order));
            }
            else
            {
                PaymentStage.Deliver(order);
            }

            stage.World.Advance(1);
        }
        catch (PowerCutException)
        {
            // A machine without power sends nothing, so the network is closed before the stage is
            // disposed of and the server's books stay as they were at the cut.
            stage.Network.IsBroken = _ => true;
        }

        stage.Dispose();
        return !files.IsCut;
    }
}
