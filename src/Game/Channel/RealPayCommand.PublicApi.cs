using System.Text;
using ChannelIF;
using Dialog3D;
using Engine;
using KVX;

namespace Gloabal;

public sealed partial class RealPayCommand
{
    private const string Unreadable = "Unreadable reply";

    [PublicAPI]
    public void StartWeixinPay(OrderTradeData order) => OrderManager.Instance.Request_WXUnifiedOrder(
        ObjectJson.Write(order), reply => TakeWeixinOrder(order, reply), error => PayIF.Fail("1007", error));

    [PublicAPI]
    public void StartAlipay(OrderTradeData order) => OrderManager.Instance.Request_AliUnifiedOrder(
        ObjectJson.Write(order), reply => TakeAliOrder(order, reply), error => PayIF.Fail("2007", error));

    [PublicAPI]
    private static void TakeWeixinOrder(OrderTradeData order, string? reply)
    {
        if (reply?.Contains("prepayid", StringComparison.Ordinal) != true)
            PayIF.Fail("1004", "Wrong PreID");
        else if (!HttpManager.TryRead<HttpEntity.UnifiedOrderReturn>(reply, out var prepared))
            PayIF.Fail("1006", Unreadable);
        else if (!IsGenuine(prepared.catsign, order))
            PayIF.Fail("1005", "Wrong PreOrder");
        else
            OrderManager.Instance.Send_WeixinReq(reply);
    }

    [PublicAPI]
    private static void TakeAliOrder(OrderTradeData order, string? reply)
    {
        if (reply?.Contains("prepay", StringComparison.Ordinal) != true)
            PayIF.Fail("2001", "Wrong PreID");
        else if (JsonText.ReadTree(reply) is not { } prepared || !Common.IsBase64(prepared["prepay"]?.AsText(), out byte[]? info))
            PayIF.Fail("2003", Unreadable);
        else if (!IsGenuine(prepared["catsign"]?.AsText(), order))
            PayIF.Fail("2002", "Wrong PreID");
        else
            OrderManager.Instance.Send_AliPayReq(Encoding.UTF8.GetString(info!));
    }

    [PublicAPI]
    private static bool IsGenuine(string? sign, OrderTradeData order) =>
        sign == NetSettings.Current.SignPreparedOrder(order.id, order.noncestr);

    [PublicAPI]
    public void ShowPopuMessage(string strMsg, string btnTxt) =>
        PopuInitDataCommand.Show(new PopuMessageViewData { msg = strMsg, centerTxt = btnTxt });
}
