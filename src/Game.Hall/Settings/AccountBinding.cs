/*
 * Carries a guest through signing in with QQ or WeChat and ends in one of two ways. If the server
 * lets the current account be bound, Finish writes the provider's details into the user record. If
 * the provider's login belongs to another account, OfferSwitch asks first, fetches that account's
 * save, and Switch reloads the records before it comes to Finish as well. The steps are chained
 * through callbacks, and the success messages close the game when they are confirmed.
 */
using ChannelIF;
using Engine;
using Gloabal;
using KVX;
using LoginScene;
using Review;
using MessageType = DialogManager.PopupMessageType;

/// <summary>
/// Binds a guest's account to QQ or WeChat, or switches to the account that is bound there already. In both cases the game closes, and the
/// next start logs in with the new account.
/// </summary>
/// <param name="bound">Runs when the account's record has changed.</param>
internal sealed class AccountBinding(Action bound)
{
    private const string Failed = "绑定失败，请重新登陆";

    /// <summary>
    /// The second value is the name of the field in the provider's profile that holds the address
    /// of the head picture.
    /// </summary>
    private static readonly Provider wechat = new(LoginType.WEIXIN, "headimgurl"), qq = new(LoginType.QQ, "figureurl_qq");

    private static ResourceManager Records => ResourceManager.Instance;
    private static DialogManager Popups => DialogManager.Instance;
    private static HttpManager Server => HttpManager.Instance;

    /// <summary>
    /// Read from the records at each use and not kept, so that after Switch has reloaded them,
    /// Finish writes to the new record and not to the old one.
    /// </summary>
    private static ClientDefine.Store.User User => Records.UserData!;

    private static LogonIF Bridge => RequestManager.Get().Get<LogonIF>()!;

    public static void Quit() => Facade.GetInstance().SendDisposableCommand<QuiteGameCommand>();

    /// <summary>A device belongs to the first QQ account that signed in on it.</summary>
    public void BindQQ() => Bridge.SendQQLoginRequest(answer =>
    {
        if (ReadQQ(answer) is not { } login)
            return;

        if (User.login_openid.Length == 0)
        {
            // Stored before the comparison below, so the first sign-in passes it. A later sign-in
            // with a different openid is turned away.
            User.login_openid = TextOf(login, "openid");
            Records.SaveUserData();
        }

        if (User.login_openid == TextOf(login, "openid"))
            qqLogin();
        else
            Tell("错误：请重新登录");
    });

    public void BindWechat() => Bridge.SendWXLoginRequest(answer =>
    {
        // Splits at the first bar only, so a code that contains bars stays whole: "0|a|b" gives
        // "0" and "a|b". An answer without a bar is a single part and counts as a refused
        // authorisation. Any other number before the bar ends in a message that quits the game.
        switch (answer.Split('|', 2))
        {
            case [_]:
                Tell("微信授权失败");
                break;
            case ["0", var code]:
                AskForWechatAccount(code);
                break;
            case ["-2", _]:
                Tell("取消绑定");
                break;
            default:
                TellAndQuit(Failed);
                break;
        }
    });

    private static string TextOf(JsonTree? record, string name) => record?[name]?.AsText() ?? "";

    /// <summary>
    /// Accepts ASCII digits only and refuses an empty text, so a missing field, which TextOf turns
    /// into "", never passes as an account.
    /// </summary>
    private static bool IsAccount(string id) => id.Length > 0 && id.All(char.IsAsciiDigit);

    private static void Tell(string text) => Popups.PopupMessageDialog(text, MessageType.Ok);

    /// <summary>
    /// The game quits when the message is confirmed, not when it appears. The message is returned
    /// so that Finish can still change its looks.
    /// </summary>
    private static MessagePopupDialog TellAndQuit(string text)
    {
        var message = Popups.PopupMessageDialog(text, MessageType.Ok);
        message.OnConfirmButtonClick(Quit);
        return message;
    }

    /// <summary>
    /// Returns null only after the player has been told, so callers simply stop. The answer has to
    /// be a JSON object without "ERR" anywhere in it.
    /// </summary>
    private static JsonTree? ReadQQ(string answer)
    {
        if (!answer.Contains("ERR", StringComparison.Ordinal) && JsonText.ReadTree(answer) is { Kind: JsonKind.Object } record)
            return record;

        Tell("授权失败: " + answer);
        return null;
    }

    private void qqLogin() => Bridge.GetQQLoginInfo(answer =>
    {
        if (ReadQQ(answer) is not { } profile)
            return;

        // Sends the current user id along with the profile, and the reply decides in TakeQQ
        // between binding and switching.
        Server.Request_QQGetUserID(profile, User.userId,
            reply => TakeQQ(profile, JsonText.ReadTree(reply)), _ => TellAndQuit(Failed));
    });

    private void TakeQQ(JsonTree profile, JsonTree? reply)
    {
        string account = TextOf(reply, "UID");
        string time = TextOf(reply, "TIME");
        // Both good cases also need a valid account number. "OK" with an empty UID therefore falls
        // through to the failure message, and nothing in the records is changed.
        switch (TextOf(reply, "STE"))
        {
            case "COVER" when IsAccount(account):
                OfferSwitch(qq, profile, account, reply!);
                break;
            case "OK" when IsAccount(account):
                User.accountStatus = 0;
                // A time that isn't a valid stamp is stored as empty.
                User.registryTimestamp = TimeUtil.IsStamp(time) ? time : "";
                SharedAccount.Adopt(account);
                ClientDefineFunction.SyncTime(Records.PhoneData!, "", autosave: false);
                Finish(qq, profile, "绑定成功，请重新登陆");
                break;
            default:
                TellAndQuit(Failed);
                break;
        }
    }

    private void AskForWechatAccount(string code)
    {
        var ask = JsonTree.NewObject();
        ask["uid"] = User.userId;
        ask["code"] = code;
        Server.Request_WxloginUinfo(ObjectJson.Write(ask), reply => TakeWechat(JsonText.ReadTree(reply)), error =>
        {
            Log.Error("Setting WX user info fail: " + error);
            // A failed request takes the same path as an unreadable reply, so the player gets the
            // same message.
            TakeWechat(null);
        });
    }

    private void TakeWechat(JsonTree? profile)
    {
        string owner = TextOf(profile, "uid");
        // An empty or "0" uid means that nobody owns this login. For user "57", the owners "", "0"
        // and "57" lead to binding, "81" leads to the offer to switch, and "x1" is refused.
        bool isFree = owner is "" or "0";
        if (profile == null || TextOf(profile, "openid").Length == 0 || !(isFree || IsAccount(owner)))
            Tell("微信登录失败(授权失败)");
        else if (isFree || owner == User.userId)
            Finish(wechat, profile, "绑定成功，请重新登陆");
        else
            OfferSwitch(wechat, profile, owner, profile);
    }

    private void OfferSwitch(Provider provider, JsonTree profile, string account, JsonTree reply)
    {
        string question = ChannelCommon.GetSwitchUserText(provider.Type, TextOf(reply, "day"));
        var popup = Popups.PopupMessageDialog(question, MessageType.Cancel_Ok);
        popup.WarnOfLoss();
        // With Cancel_Ok the right button is the one that agrees. Unless it is pressed, no save is
        // fetched and the account stays.
        popup.OnRightButtonClick(() =>
        {
            popup.Dismiss();
            var waiting = Popups.ShowWaitingDialog2();
            SaveRecovery.FetchNewest(account, reply, result =>
            {
                waiting.Dismiss();

                // The account only changes once its own save has replaced the local one. Otherwise the local save would overwrite it on the
                // server.
                if (result == "OK")
                    Switch(provider, profile, account, TextOf(reply, "TIME"));
                else
                    Tell("同步存档失败，请重新登录");
            });
        });
    }

    private void Switch(Provider provider, JsonTree profile, string account, string serverTime)
    {
        // All records are read anew, or those of the old save would be written again.
        SaveRecovery.ReadAnew(serverTime);
        Records.ReLoadUserData();
        new LoginTool().LoadResource();
        SharedAccount.Adopt(account);
        ClientDefineFunction.SyncTime(Records.PhoneData!, serverTime, autosave: true);
        Finish(provider, profile, "账号切换完成，请重新登陆");
    }

    /// <summary>
    /// The common end of binding and switching. The record is saved before the bound callback runs,
    /// and the callback comes before the message that leads to quitting.
    /// </summary>
    private void Finish(Provider provider, JsonTree profile, string news)
    {
        User.login_type = (int)provider.Type;
        User.login_openid = TextOf(profile, "openid");

        // Not every server knows the profile. What is missing in it keeps its value.
        if (TextOf(profile, "nickname") is { Length: > 0 } name)
            User.nickname = Function.Emoji.ReplaceEmojiText(name);
        if (TextOf(profile, provider.HeadKey) is { Length: > 0 } head)
            User.headUrl = head;

        Records.SaveUserData();
        bound();
        TellAndQuit(news).Smile(true);
    }

    private sealed record Provider(LoginType Type, string HeadKey);
}
