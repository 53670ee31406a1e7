using KVX;

public sealed partial class OrderManager
{
    [PublicAPI]
    public NetRequest Request_VerifyChannelOrder(string strData) => Start("zodizi/Orders/verifyIAPOrder.html", strData);

    [PublicAPI]
    public NetRequest Request_VerifyIAPOrder(string strData) => Start("zodizi/Applepay/iapVerify.html", strData);
}
