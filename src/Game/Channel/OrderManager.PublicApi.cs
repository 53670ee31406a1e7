using KVX;
using Failure = KVX.HttpUtil.CallNetError;
using Success = KVX.HttpUtil.CallNetScucess;

public sealed partial class OrderManager
{
    [PublicAPI]
    public NetRequest Request_VerifyChannelOrder(string strData) => Start("zodizi/Orders/verifyIAPOrder.html", strData);

    [PublicAPI]
    public NetRequest Request_VerifyIAPOrder(string strData) => Start("zodizi/Applepay/iapVerify.html", strData);
}
