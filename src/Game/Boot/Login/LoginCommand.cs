using ChannelIF;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using static KVX.JsonText;
using Type = LoginScene.ProConst.NotifyType;

namespace LoginScene;

/// <summary>Starts logins of all kinds, and turns what the channel answers into an account of the game.</summary>
public sealed partial class LoginCommand : LoginStep
{
    private static readonly PerWorld<(LoginType Type, bool IsLogging)> state = new(() => default);

    /// <summary>Of the login that was asked for last.</summary>
    public static LoginType mLoginType => state.Value.Type;

    /// <summary>Whether an answer is awaited; others are not acted upon.</summary>
    public static bool IsLogging => state.Value.IsLogging;

    /// <summary>Whether the player is logged in. Guests never count as such.</summary>
    public static bool AlreadyLogin() => User is { login_type: > 0, userId.Length: > 0 };

    public static void LoginFailed() => Fail("登录失败(授权失败),请重新登录");

    public static void LoginCancel() => Fail("取消登录");

    public static void SyncArchiveFailed() => Fail("同步存档失败");

    /// <param name="errMsg">The error text of the HTTP client.</param>
    public static void ShowLoginFailed(string errMsg)
    {
        CloseLoading();
        switch (JsonText.ReadTree(errMsg)?["ERR"]?.AsInt())
        {
            case null:
                Tell(Unsteady, "知道了");
                break;
            case 500:
                PopupTip("登录失败,请重新登录");
                break;
            default:
                ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
                break;
        }
    }

    protected override void Run(INotification notification)
    {
        if (RequestManager.Find<LoginIF>() is not { } channel)
            return;

        switch (notification)
        {
            case { Type: Type.COMMAND_LoginRequest, Body: LoginType type }:
                state.Value = (type, true);
                ShowLoading();
                channel.LoginRequest(type);
                break;
            case { Type: Type.COMMAND_CheckLoginRequest }:
                SendCommand(ProConst.Notify.COMMAND_Login, AlreadyLogin(), Type.COMMAND_CheckLoginRespond);
                break;
            case { Type: Type.COMMAND_CheckLoginRespond }:
                SendNotification(ProConst.Notify.COMMAND_Login, notification.Body, Type.COMMAND_CheckLoginRespond);
                break;
            case { Type: Type.COMMAND_CertificationRequest, Body: LoginType type }:
                state.Value = state.Value with { Type = type };
                channel.SendCertificationRequest();
                break;
            case { Type: Type.COMMAND_CertificationRespond, Body: string answer }:
                CertificationRespond(answer);
                break;
            case { Type: Type.COMMAND_LoginRespond, Body: string answer }:
                TakeAnswer(answer);
                break;
            case { Type: Type.COMMAND_WechatLoginRespond, Body: string answer }:
                GoSyncPlayerData(answer);
                break;
            case { Type: Type.COMMAND_ShowGongGao }:
                LoginNews.ShowGongGao(notification.Body as string ?? "");
                break;
            case { Type: Type.COMMAND_ShowSplashUI }:
                VantorFunction.Instance.Run(LoginNews.ShowQDSplash());
                break;
        }
    }

    public static void LoginSuccess(LoginType loginType, JsonTree data)
    {
        User.login_openid = TextOf(data, "openid");
        if (loginType == LoginType.WEIXIN)
            User.nickname = Function.Emoji.ReplaceEmojiText(TextOf(data, "nickname"));

        User.login_type = (int)loginType;
        Users.Save();
    }

    private static void GoOn(LoginType loginType) => Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_SyncLogin, loginType);

    /// <summary>
    /// Reads code|payload, as channels answer. "0" is a success, "-2" a login that the player has cancelled, and "-4" a refusal.
    /// </summary>
    private static (string Code, string Payload) Split(string answer)
    {
        int bar = answer.IndexOf('|', StringComparison.Ordinal);
        return bar < 0 ? ("", "") : (answer[..bar], answer[(bar + 1)..]);
    }

    private void TakeAnswer(string answer)
    {
        if (IsLogging)
        {
            state.Value = (mLoginType, false);
            LoginRespond(answer);
        }

        if (ChannelCommon.IsPublisher(SysConfig.SysChannel))
        {
            string header = $$"""{"uid":{{Quote(User.userId)}}, "openid":{{Quote(User.login_openid)}}}""";
            SendInstanceCommand<VelmoraCommand>(VelmoraCommand.Login, header);
        }

        Users.Load();
        SendNotification(ProConst.Notify.COMMAND_Login, true, Type.COMMAND_LoginRespond);
    }

    private void LoginRespond(string answer)
    {
        switch (mLoginType)
        {
            case LoginType.GUEST:
                GoOn(LoginType.GUEST);
                break;
            case LoginType.WEIXIN:
                WeiXinLoginRespond(answer);
                break;
            case LoginType.QQ:
                QQLoginRespond(answer);
                break;
            default:
                CorvaneLoginRespond(mLoginType, answer);
                break;
        }
    }

    /// <summary>The channel has looked at the player's papers; "1" before the bar stands for an adult.</summary>
    private static void CertificationRespond(string answer)
    {
        var (code, _) = Split(answer);
        if (code is "0" or "1")
        {
            User.isIDValidated = true;
            User.isAdult = code == "1";
            Users.Save();
            EnterHub();
            return;
        }

        Fail("实名认证未完成，请重新登录");
    }
}
