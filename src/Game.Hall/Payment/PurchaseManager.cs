using System.Collections;
using System.Text;
using ChannelIF;
using Engine;
using KVX;
using QVFW;
using Failure = KVX.HttpUtil.CallNetError;
using OrderBean = HttpEntity.OrderBean;
using Success = KVX.HttpUtil.CallNetScucess;

/// <summary>
/// Handles the hall's purchases with the order service and the channel, one at a time. Exactly one of the two callbacks runs for a payment,
/// and the one for success only when the server has confirmed the payment.
/// </summary>
public sealed class PurchaseManager : SingletonMonoScene<PurchaseManager>, IPaymentListener
{
    private const int MostAttempts = 10;
    private const float BetweenAttempts = 2;
    /// <summary>The short answer by which the order service denies a payment. It isn't signed.</summary>
    private const string Denial = "0";
    /// <summary>
    /// The reason of a failure when the server says that nothing was paid. With any other reason, the payment may still have been made.
    /// </summary>
    internal const string Unverified = "订单验证失败";

    private Payment? awaited;

    public enum PayChannel
    {
        ApplePay = 1,
        Wxpay = 2,
        Alipay = 3,
        IAPay = 4,
    }

    private static OrderManager Service => OrderManager.Instance;

    /// <summary>Asks the server once whether an order is paid.</summary>
    public static IEnumerator VerifyOrder(OrderBean bean, Success mPaySuccessCallback, Failure mPayFailedCallback)
    {
        bean.noncestr = HttpEntity.Regular.Instance.NonceString;
        var request = Service.Request_VerifyOrder(ObjectJson.Write(bean));
        while (!request.IsOver)
            yield return Wait.Seconds(0.1f);

        string proof = NetSettings.Current.SignOrder($"{bean.id}", bean.noncestr);
        string? answer = request.Response is { IsSuccess: true } response ? response.Text : null;
        if (HttpUtil.DecodeResponse(answer) == proof)
            mPaySuccessCallback("SUCCESS");
        else
        {
            bool isDenied = answer == Denial || JsonText.Read<PostResponse>(answer) is { Sign: not null };
            mPayFailedCallback(isDenied ? Unverified : "未连接到服务器");
        }
    }

    /// <summary>Creates an order. The callback gets the order as the server has stored it, with its price and its trade number.</summary>
    public void StartPurchase(OrderBean order, Success successCallback, Failure errorCallback)
    {
        order.noncestr = HttpEntity.Regular.Instance.NonceString;
        Service.Request_CreateHallOrder(ObjectJson.Write(order), successCallback, errorCallback);
    }

    public void StartWeixinPay(OrderBean bean, Success successCallback, Failure errorCallback) => StartWallet(
        new(bean, successCallback, errorCallback), Service.Request_WXUnifiedOrder, "prepayid", (reply, _) => Service.Send_WeixinReq(reply));

    public void StartAlipay(OrderBean bean, Success successCallback, Failure errorCallback) => StartWallet(
        new(bean, successCallback, errorCallback), Service.Request_AliUnifiedOrder, "prepay",
        (_, prepay) => Service.Send_AliPayReq(Encoding.UTF8.GetString(Convert.FromBase64String(prepay))));

    /// <summary>Lets the channel through which the game is sold handle the payment.</summary>
    public void StartChannelPay(OrderBean bean, Success successCallback, Failure errorCallback) =>
        HandOver(new(bean, successCallback, errorCallback), () => SysConfig.Jc_Help.CallFunction("Purchase", ObjectJson.Write(bean)));

    /// <summary>Payments of that shop go through the channel too.</summary>
    public void StartApplePay(OrderBean bean, Success successCallback, Failure errorCallback) =>
        StartChannelPay(bean, successCallback, errorCallback);

    public void OnWechatPayResp(string? code) => Take(code, paid: "0", failed: "-1", cancelled: "-2");

    public void OnAliPayResp(string? code) => Take(code, paid: "9000", failed: "4000", cancelled: "6001");

    public void OnIAPayResp(string args) => Take(args.Split('|')[0], paid: "0", failed: "-1", cancelled: "1");

    /// <summary>Reports to the server that an order was delivered.</summary>
    public void OrderCompleted(string strData, Success successCallback, Failure errorCallback) =>
        Service.Request_OrderCompleted(strData, successCallback, errorCallback);

    private static IEnumerator VerifyOrder(Payment payment)
    {
        bool isPaid = false;
        for (int attempt = 0; attempt < MostAttempts && !isPaid; attempt++)
        {
            yield return Wait.Seconds(BetweenAttempts);
            yield return VerifyOrder(payment.Order, _ => isPaid = true, Log.Info);
        }

        if (isPaid)
            payment.Succeed("SUCCESS");
        else
            payment.Fail(Unverified);
    }

    /// <param name="key">The member of the server's answer that the wallet needs.</param>
    /// <param name="send">Gets the answer and that member.</param>
    private void StartWallet(Payment payment, Action<string, Success?, Failure?> prepare, string key, Action<string, string> send)
    {
        var (order, succeed, fail) = payment;
        prepare(ObjectJson.Write(order), reply =>
        {
            var prepared = JsonText.ReadTree(reply);
            if (prepared?[key]?.AsText() is not { } prepay)
                fail("PAY ERROR");
            else if (prepared["catsign"]?.AsText() != NetSettings.Current.SignPreparedOrder($"{order.id}", order.noncestr!))
                fail("SIGN ERROR");
            else if (SysConfig.Jc_Help.IsLocal)
                StartChannelPay(order, succeed, fail); // no wallet here: the player is told that it is free
            else
                HandOver(payment, () => send(reply!, prepay));
        }, fail);
    }

    private void HandOver(Payment payment, Action send)
    {
        awaited = payment;
        RequestManager.Get().Get<PayIF>()!.Listener = this;

        try
        {
            send();
        }
        catch (Exception fault) when (awaited == payment)
        {
            awaited = null;
            payment.Fail(fault.Message);
        }
    }

    private void Take(string? code, string paid, string failed, string cancelled)
    {
        if (IsDestroyed || awaited is not { } payment)
            return;

        awaited = null;

        if (code == paid)
            Run(VerifyOrder(payment));
        else
            payment.Fail(code == failed ? "用户支付失败" : code == cancelled ? "用户取消支付" : "用户充值失败");
    }

    private sealed record Payment(OrderBean Order, Success Succeed, Failure Fail);
}
