using ChannelIF;
using QVFW;

/// <summary>The hall's connection to WeChat and QQ accounts. A second request of the same kind replaces the first.</summary>
public sealed partial class TxAliManager : KVX.SingletonMonoScene<TxAliManager>
{
    private RequestCallback? cb_wxlogin;
    private RequestCallback? cb_qqGetID;
    private RequestCallback? cb_qqGetInfo;

    public delegate void RequestCallback(string code);

    private static IChannel Channel => SysConfig.Jc_Help;

    // The answers contain tokens of the player's accounts, so they aren't logged.
    public void OnWXLoginResp(string code) => cb_wxlogin?.Invoke(code);

    public void GetQQOpenID(string code) => cb_qqGetID?.Invoke(code);

    public void GetQQUserInfo(string code) => cb_qqGetInfo?.Invoke(code);
}
