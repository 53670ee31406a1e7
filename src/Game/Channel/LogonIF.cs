using Engine;
using QVFW;

namespace ChannelIF;

/// <summary>Asks the channel about the player's account for the screens of the hall, like LoginIF. Each request has a callback.</summary>
public sealed partial class LogonIF : KVX.SingletonMonoScene<LogonIF>
{
    /// <summary>Whether the channel can sign players in at QQ and WeChat.</summary>
    public static bool HasOtherAccounts => QVFW.SysConfig.Jc_Help is not DesktopChannel;

    public delegate void RequestCallback(string code);

    /// <summary>Waits for the answer to the last request, and cb_callFunc for that to the last CallFunctionRequest.</summary>
    [NotASetting]
    public RequestCallback? cb_Func { get; set; }

    [NotASetting]
    public RequestCallback? cb_callFunc { get; set; }

    private static IChannel Channel => SysConfig.Jc_Help;

    public bool SendWXLoginRequest(RequestCallback callback) => Ask(callback, Channel.SendWXLoginReq);

    public bool SendQQLoginRequest(RequestCallback callback) => Ask(callback, Channel.SendQQLoginReq);

    public bool GetQQLoginInfo(RequestCallback callback) => Ask(callback, Channel.GetQQUserInfo);

    public bool SendLoginRequest(RequestCallback callback) => Ask(callback, Channel.SendLoginRequest);

    public bool SendCertificationRequest(RequestCallback callback) => Ask(callback, Channel.SendCertificationRequest);

    public void OnWXLoginResp(string code) => Take(code);

    public void GetQQOpenID(string code) => Take(code);

    public void GetQQUserInfo(string code) => Take(code);

    public void OnLoginResp(string code) => Take(code);

    public void OnSendCertificationResp(string code) => Take(code);

    private void Take(string code)
    {
        RequestManager.IsHallAsking = false;
        cb_Func?.Invoke(code);
    }

    private bool Ask(RequestCallback callback, Func<bool> request)
    {
        cb_Func = callback;
        RequestManager.IsHallAsking = true;
        RequestManager.Find<LoginIF>()?.cb_Func = null;
        return request();
    }
}
