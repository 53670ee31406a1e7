using System.Reflection;
using ChannelIF;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Game.Tests.Hub;

public sealed class PurchaseTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_card_from_the_desktops_channel_ends_as_a_verified_order(bool isCutOff)
    {
        using var log = Log.Capture();
        using var hub = new HubStage(online: true);
        ChannelIF.RequestManager.Get();
        Pay.ShowPaymentDialog(
            new RMBShopOutput { shopType = RMBShopType.Card, id = "1", price = 600, extraData = $"{VipCardType.month:D}" }, null);
        hub.World.Advance(1);
        if (isCutOff)
            SysConfig.Jc_Help = Till.That(answer: "");

        hub.TapSeen("btn_pay", 1);
        var order = Assert.Single(ProxyCollection.orderProxy.data.orders);
        if (isCutOff)
        {
            OrderManager.ReportPayment(ObjectJson.Write(order), () => { });
            hub.World.Routines.Run(new LoginScene.FollowUpRequests().OtherRequest());
        }

        hub.World.Advance(3);
        Pay.CheckAllOrderComplete();
        Assert.Equal(OrderStatus.OrderComplete, order.orderState);
        Assert.Equal(3, order.status);
        Assert.DoesNotContain(log.Errors, error => error.Contains("error order"));
    }

    [Fact]
    public void What_was_cancelled_at_first_and_then_paid_comes_once()
    {
        var files = new MemoryPlayerFiles();
        using var hub = new HubStage(online: true, files: files);
        ChannelIF.RequestManager.Get();
        long before = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
        var goods = new BigRewardOutput { type = GoodsBigType.Money, id = $"{MoneyType.Diamond:D}", num = 60 };
        Pay.ShowPaymentDialog(new RMBShopOutput { id = "101", price = 600, goods = [goods], extraData = "1" }, null);
        hub.World.Advance(1);
        var channel = SysConfig.Jc_Help;
        SysConfig.Jc_Help = Till.That(answer: "1|cancelled");
        hub.TapSeen("btn_pay", 1);
        Assert.Contains("支付没有完成", hub.Words);
        SysConfig.Jc_Help = channel;
        hub.TapSeen("btn_pay", 3);
        hub.Dispose();
        using var next = new HubStage(online: true, files: files);
        Assert.Equal(before + 60, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
    }

    [Fact]
    public void What_the_opening_cafe_hands_out_is_told_at_once_and_only_then()
    {
        var files = new MemoryPlayerFiles();
        var nap = new BigRewardOutput { type = GoodsBigType.Goods, id = $"{GoodsType.Hangup_Tickect:D}", num = 1 };
        using (var hub = new HubStage(online: true, files: files, before: () => ProxyCollection.orderProxy.AddOrder(
            new OrderTradeData { id = "1", orderState = OrderStatus.PaySuccess, payData = new PayData { id = "1", goods = [nap] } })))
        {
            Assert.Contains("补发成功", hub.Words);
            Assert.Equal([nameof(PopuMessageUIForm)], hub.Dialogs);
            hub.World.Advance(3);
        }

        using var next = new HubStage(online: true, files: files);
        Assert.DoesNotContain("补发成功", next.Words);
    }

    [Fact]
    public void A_server_that_has_lost_its_orders_sells_on()
    {
        var files = new MemoryPlayerFiles();
        BuyDiamonds(files, hour: 10);
        files.Delete("LocalServer/orders.json");
        Assert.Equal(60, BuyDiamonds(files, hour: 11));
    }

    [Fact]
    public void A_server_that_never_hears_of_a_purchase_holds_nobody_up()
    {
        using var hub = new HubStage(online: true, server: new EditedServer { Silent = { "shopbuynew2" } });
        ChannelIF.RequestManager.Get();
        var goods = new BigRewardOutput { type = GoodsBigType.Money, id = $"{MoneyType.Diamond:D}", num = 60 };
        Pay.ShowPaymentDialog(new RMBShopOutput { id = "101", price = 600, goods = [goods], extraData = "1" }, null);
        hub.World.Advance(1);
        hub.TapSeen("btn_pay", 3);
        Assert.Equal(OrderStatus.RewardOver, Assert.Single(ProxyCollection.orderProxy.data.orders).orderState);
        Assert.Equal([nameof(GetRewardUIForm)], hub.Dialogs);
    }

    [Theory]
    [InlineData(RMBShopType.Diamond, 1)]
    [InlineData(RMBShopType.Card, 1)]
    [InlineData(RMBShopType.RmbGift, 0)]
    public void The_publisher_counts_the_taps_on_diamonds_and_cards(RMBShopType shop, int taps)
    {
        using var hub = new HubStage(online: true);
        List<VelmoraCommand.VelmoraEventParam> told = [];
        Facade.GetInstance().RegisterCommand("Gloabal.VelmoraCommand", () => new Publisher(told));
        SysConfig.SysChannel = ChannelIF.Channel.CORVANE;
        Pay.ShowPaymentDialog(new RMBShopOutput { shopType = shop, id = "1", price = 600 }, null);
        hub.World.Advance(1);
        hub.TapSeen("btn_pay", 1);
        Assert.Equal(taps, told.Count(happening => happening.eventName == "velmora_game_buttonclick"));
    }

    [Fact]
    public void All_gold_ever_earned_stops_at_the_top()
    {
        using var stage = new PlayerStage();
        ProxyCollection.playerProxy.AddHistoryMoney(long.MaxValue - 5);
        ProxyCollection.playerProxy.AddHistoryMoney(100);
        Assert.Equal(long.MaxValue, Calculate.GetHistoryMoney());
    }

    /// <summary>Buys sixty diamonds, and returns how many have come.</summary>
    private static long BuyDiamonds(PlayerFiles files, int hour)
    {
        using var hub = new HubStage(hour: hour, online: true, files: files);
        ChannelIF.RequestManager.Get();
        long before = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
        var goods = new BigRewardOutput { type = GoodsBigType.Money, id = $"{MoneyType.Diamond:D}", num = 60 };
        Pay.ShowPaymentDialog(new RMBShopOutput { id = "101", price = 600, goods = [goods], extraData = "1" }, null);
        hub.World.Advance(1);
        hub.TapSeen("btn_pay", 3);
        return ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond) - before;
    }

    /// <summary>A channel that answers each payment alike, or not at all.</summary>
    private class Till : DispatchProxy
    {
        private string answer = "";

        public static IChannel That(string answer)
        {
            var till = Create<IChannel, Till>();
            ((Till)till).answer = answer;
            return till;
        }

        protected override object? Invoke(MethodInfo? method, object?[]? args)
        {
            if (method!.Name == nameof(IChannel.CallFunction) && answer.Length > 0)
                RequestManager.Tell("OnIAPayResp", answer);

            return method.ReturnType.IsValueType && method.ReturnType != typeof(void) ? Activator.CreateInstance(method.ReturnType) : null;
        }
    }

    private sealed class Publisher(List<VelmoraCommand.VelmoraEventParam> told) : BaseCommand
    {
        public override void Execute(INotification notification) => told.Add((VelmoraCommand.VelmoraEventParam)notification.Body!);
    }
}
