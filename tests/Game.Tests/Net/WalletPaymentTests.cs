/*
 * Follows a purchase for real money from opening the order to its result. RealPayCommand and the
 * payment channel announce the outcome as the notification "Payment_RMB_Result", which a Listener
 * collects; its body is a PaymentResult and its type holds the details as text. The tests make the
 * server, the prepared order or the confirmation go wrong and count the results, since a purchase
 * must end at most once. Time is advanced by hand, so nothing happens between the calls.
 */
using System.Reflection;
using ChannelIF;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Game.Tests.Net;

public sealed class WalletPaymentTests
{
    private static readonly OrderTradeData order = new() { id = "55", noncestr = "N" };

    /// <summary>
    /// States beginning with 1 belong to StartWeixinPay, those with 2 to StartAlipay. A missing
    /// payment id is refused even with the right signature, and an id with a forged one as well.
    /// When no data comes, the fault text of the network layer is passed on as the message.
    /// </summary>
    [Theory]
    [InlineData(false, """{"noncestr":"N"}""", "1004", "Wrong PreID")]
    [InlineData(false, """{"prepayid":"P","catsign":"forged"}""", "1005", "Wrong PreOrder")]
    [InlineData(false, """{"prepayid":""", "1006", "Unreadable reply")]
    [InlineData(false, null, "1007", """{"ERR":"500" , "MSG":"Data is empty"}""")]
    [InlineData(true, """{"catsign":"SIGN"}""", "2001", "Wrong PreID")]
    [InlineData(true, """{"prepay":"YQ==","catsign":"forged"}""", "2002", "Wrong PreID")]
    [InlineData(true, """{"prepay":"%","catsign":"SIGN"}""", "2003", "Unreadable reply")]
    [InlineData(true, null, "2007", """{"ERR":"500" , "MSG":"Data is empty"}""")]
    public void An_order_that_was_not_properly_prepared_goes_to_no_wallet(bool isAlipay, string? reply, string state, string message)
    {
        using var stage = new NetStage();
        // The signature depends on the order's id and nonce, so it is computed here and put where
        // the reply says SIGN.
        string sign = NetSettings.Current.SignPreparedOrder(order.id, order.noncestr);
        stage.Answer = _ => (200, reply == null ? "" : NetStage.Signed(reply.Replace("SIGN", sign)));
        var results = new List<INotification>();
        Facade.GetInstance().RegisterMediator(new Listener(results));

        var command = new RealPayCommand();
        (isAlipay ? (Action<OrderTradeData>)command.StartAlipay : command.StartWeixinPay)(order);
        stage.World.Advance(1);

        // Exactly one result is allowed; a second would report the same purchase twice.
        var result = Assert.Single(results);
        var told = ObjectJson.Read<JsonTree>(result.Type!)!;
        Assert.Equal(PaymentResult.Error, result.Body);
        Assert.Equal(state, told["STE"]!.AsText());
        Assert.Equal(message, told["MSG"]!.AsText());
    }

    [Theory]
    [InlineData(200, "", PaymentResult.Failure, "500")]
    [InlineData(502, "{}", PaymentResult.NetError, "Unsteady")]
    public void An_order_that_the_server_does_not_open_ends_the_purchase(int status, string reply, PaymentResult expected, string reason)
    {
        using var stage = new NetStage();
        // The 502 case has a correctly signed body, so its NetError comes from the status alone.
        stage.Answer = _ => (status, reply.Length == 0 ? "" : NetStage.Signed(reply));
        var results = new List<INotification>();
        Facade.GetInstance().RegisterMediator(new Listener(results));

        new RealPayCommand().StartPurchase(new OrderTradeData { price = 6, productID = 1 });
        stage.World.Advance(1);

        var result = Assert.Single(results);
        Assert.Equal(expected, result.Body);
        // An empty reply passes on the "500" of the fault text, while a bad status is told as the
        // number of its NetErrorCode.
        Assert.Equal(reason == "500" ? reason : $"{(int)NetErrorCode.Unsteady}", result.Type);
    }

    /// <summary>
    /// Without a second purchase the unconfirmed payment ends in one failure within ten seconds.
    /// With one, that failure must stay silent, because the listener would take it for the end of
    /// the new purchase.
    /// </summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_payment_that_nobody_confirms_ends_no_later_purchase(bool buysAgain, int failures)
    {
        using var stage = new PaymentStage(new MemoryPlayerFiles(), new MemoryPlayerFiles());
        var results = new List<INotification>();
        Facade.GetInstance().RegisterMediator(new Listener(results));
        stage.Pay();
        // The break comes after the order is open, so just the confirmation fails.
        stage.Network.IsBroken = path => path == "verifyOrder.html";
        ChannelIF.PayIF.Instance.OnWechatPayResp("0");
        if (buysAgain)
            stage.Pay();

        stage.World.Advance(10);
        Assert.Equal(failures, results.Count);
    }

    [Fact]
    public void An_order_is_on_the_disk_before_the_channel_asks_for_the_money()
    {
        using var stage = new PaymentStage(new MemoryPlayerFiles(), new MemoryPlayerFiles());
        RequestManager.Get();
        // Create returns an IChannel that is also a Till, which the cast below relies on. It has
        // to be in place before the purchase starts.
        SysConfig.Jc_Help = DispatchProxy.Create<IChannel, Till>();
        new RealPayCommand().StartPurchase(new OrderTradeData { price = 6, productID = 1 });
        stage.World.Tick();
        // StoredOrders is null if the channel was never called, and the check fails then too.
        Assert.Contains("trade_no", ((Till)SysConfig.Jc_Help).StoredOrders);
    }

    private sealed class Listener(List<INotification> heard) : Mediator("listener")
    {
        public override IList<string> ListNotificationInterests() => ["Payment_RMB_Result"];

        public override void HandleNotification(INotification notification) => heard.Add(notification);
    }

    /// <summary>A channel that notes which orders the disk holds when it is to take the money.</summary>
    public class Till : DispatchProxy
    {
        public string? StoredOrders { get; private set; }

        /// <summary>
        /// Every call on the channel lands here. The order file is read during CallFunction itself,
        /// so an order written afterwards would not be seen.
        /// </summary>
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            if (targetMethod!.Name == nameof(IChannel.CallFunction))
            {
                StoredOrders = World.Current.Platform.Files.ReadText("data/order.json");
            }

            // Gives the default of a value type, such as false or 0. A result type without a
            // parameterless constructor would throw.
            return targetMethod.ReturnType == typeof(void) ? null : Activator.CreateInstance(targetMethod.ReturnType);
        }
    }
}
