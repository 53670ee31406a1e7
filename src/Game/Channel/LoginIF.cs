using Dialog3D;
using Engine;
using QVFW;

namespace ChannelIF;

/// <summary>Asks the channel about the player's account, and passes its answers on to whatever command is in charge of logins.</summary>
public sealed partial class LoginIF : Component
{
    private const string LoginRespond = "LoginRespond";

    public delegate void RequestCallback(string code);

    /// <summary>Waits for the player's record at QQ, and cb_callFunc for the answer to the last CallFunctionRequest.</summary>
    [NotASetting]
    public RequestCallback? cb_Func { get; set; }

    [NotASetting]
    public RequestCallback? cb_callFunc { get; set; }

    private static IChannel Channel => SysConfig.Jc_Help;

    public void LoginRequest(LoginType loginType)
    {
        TakeOver();
        _ = loginType switch
        {
            LoginType.WEIXIN => Channel.SendWXLoginReq(),
            LoginType.QQ => Channel.SendQQLoginReq(),
            _ => Channel.SendLoginRequest(),
        };
    }

    public bool GetQQLoginInfo(RequestCallback callback)
    {
        TakeOver();
        cb_Func = callback;
        return Channel.GetQQUserInfo();
    }

    public bool SendCertificationRequest()
    {
        TakeOver();
        return Channel.SendCertificationRequest();
    }

    public bool QueryAccountInfo() => Channel.LGQueryAccountInfo();

    public bool SetAppLogHeader(string? strJson) => Channel.SetAppLogHeader(strJson ?? "");

    public bool SendVelmoraLogEvent(string eventName, string jsonData) =>
        !ChannelCommon.IsPublisher(SysConfig.SysChannel) || Channel.SendAppLogEvent(eventName, jsonData);

    public void SendCallShareImage(int iType, string? img) => Channel.CallShareImage(iType, img);

    public void OnWXLoginResp(string code) => Login(nameof(OnWXLoginResp), code, LoginRespond);

    public void OnWechatAuthResp(string code) => Login(nameof(OnWechatAuthResp), code, "WechatLoginRespond");

    public void GetQQOpenID(string code) => Login(nameof(GetQQOpenID), code, LoginRespond);

    public void OnLoginResp(string code) => Login(nameof(OnLoginResp), code, LoginRespond);

    public void OnSendCertificationResp(string code) => Login("OnCertificationResp", code, "CertificationRespond");

    /// <summary>Answers in the channel's place, for trying the login without one.</summary>
    public void FakeLoginRespond() => Login(nameof(FakeLoginRespond), MadeUpAccounts.Guest, LoginRespond);

    public void GetQQUserInfo(string code)
    {
        Note(nameof(GetQQUserInfo));
        cb_Func?.Invoke(code);
    }

    public void OnCheckDeviceRealNameResp(string code) => Note(nameof(OnCheckDeviceRealNameResp));

    /// <summary>A result and, when there is one, a record of the player at the channel.</summary>
    public void OnQueryAccountInfoResp(string code)
    {
        Note(nameof(OnQueryAccountInfoResp));

        // Only the first line separates: there may be others in what the player is called.
        if (code.Split('|', 2) is [_, var text] && KVX.JsonText.Read<PersonalSetting>(text) is { } record)
            Facade.GetInstance().SendNotification(Define.Notify.Personal_Init, record, "TypeUI");
    }

    public void OnShareImageResp(string code)
    {
        Note(nameof(OnShareImageResp));
        KVX.MessageCenter.SendMessage("shareCooking", 0, code);
    }

    /// <summary>The hall hears the answer as well, and would take it for one to its own last request.</summary>
    private static void TakeOver()
    {
        RequestManager.IsHallAsking = false;
        RequestManager.Find<LogonIF>()?.cb_Func = null;
    }

    private static void Login(string operation, string code, string type)
    {
        Note(operation);
        if (!RequestManager.IsHallAsking)
            Facade.GetInstance().SendCommand("Login", code, type);
    }

    // The answers carry tokens of the player's accounts, which have no place in a log.
    private static void Note(string operation) => Engine.Log.Info(operation);
}
