using KVX;
using Failure = KVX.HttpUtil.CallNetError;
using Success = KVX.HttpUtil.CallNetScucess;

/// <summary>The requests to the order service.</summary>
public sealed partial class OrderManager : SingletonMono<OrderManager>
{
    /// <summary>The address at which a channel reports a payment to the game's server.</summary>
    public const string PaymentNotice = "zodizi/Orders/notify.html";

    /// <summary>For a channel that lives on this machine and has no server of its own to send the notice.</summary>
    public static void ReportPayment(string order, Action done) => Post(PaymentNotice, order, _ => done(), _ => done());

    public void Request_CreateOrder(object pData, Success? success, Failure? error) =>
        Post("zodizi/Orders/createTTOrderV1.html", Engine.ObjectJson.Write(pData), success, error);

    public void Request_CreateHallOrder(string strData, Success? success, Failure? error) =>
        Post("zodizi/Orders/createOrder.html", strData, success, error);

    public void Request_GetOrder(string strData, Success? success, Failure? error) =>
        Post("zodizi/Orders/getOrder.html", strData, success, error);

    public void Request_OrderCompleted(string strData, Success? success, Failure? error) =>
        Post("zodizi/Orders/orderCompleted.html", strData, success, error);

    public void Request_WXUnifiedOrder(string strData, Success? success, Failure? error) =>
        Post("zodizi/Wxpay/unifiedOrder.html", strData, success, error);

    public void Request_AliUnifiedOrder(string strData, Success? success, Failure? error) =>
        Post("zodizi/Alipay/unifiedOrder.html", strData, success, error);

    public NetRequest Request_VerifyOrder(string strData) => Start("zodizi/Orders/verifyOrder.html", strData);

    /// <summary>Hands an order that the server has prepared to WeChat.</summary>
    public void Send_WeixinReq(string strData)
    {
        if (HttpManager.TryRead<HttpEntity.UnifiedOrderReturn>(strData, out var order))
            QVFW.SysConfig.Jc_Help.SendWXPayReq(order.prepayid ?? "", order.noncestr ?? "", order.timestamp ?? "", order.sign ?? "");
    }

    public void Send_AliPayReq(string info) => QVFW.SysConfig.Jc_Help.SendPay(info);

    private static void Post(string path, string text, Success? success, Failure? error) =>
        HttpManager.SendForPlayer(HttpManager.URL_ZODIZI_SERVER + path, text, success, error);

    private static NetRequest Start(string path, string text) => HttpUtil.ZodiziSyncPost(HttpManager.URL_ZODIZI_SERVER + path, text);
}
