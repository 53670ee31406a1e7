using ChannelIF;
using Engine;
using Gloabal;
using KVX;
using LoginScene;
using QVFW;
using MessageType = DialogManager.PopupMessageType;

// The ways to sign in: each asks WeChat, QQ or a shop who the player is, and then the server for the account that belongs to them. The
// buttons begin at OnClick_…; SQ_… signs in again a player whose account is known.
public sealed partial class BackgroundView
{
    private static HttpManager Server => HttpManager.Instance;
    private static PhoneProxy Phone => ProxyCollection.phoneProxy;

    private static LogonIF Bridge => RequestManager.Get().Get<LogonIF>()!;

    private static bool HasAccount => User is { login_type: >= 1, userId.Length: > 0 };

    private static void OnClick_WXLogin()
    {
        Log.Info("-- OnClick_WXLogin --");
        Users.Load();

        if (HasAccount)
            LoadHall();
        else
            AskWechat(isKnown: false);
    }

    /// <summary>Signs in a WeChat player whose account is known.</summary>
    private static void SQ_WXLogin()
    {
        Log.Warn("-- OnClick_WXLogin --");
        AskWechat(isKnown: true);
    }

    private static void AskWechat(bool isKnown) => Bridge.SendWXLoginRequest(answer =>
    {
        string? code = ReadOrTell(answer, LoginType.WEIXIN);
        if (code == null)
            return;

        string local = User.userId;
        var ask = JsonTree.NewObject();
        ask["uid"] = local;
        ask["code"] = code;
        Server.Request_WxloginUinfo(
            ObjectJson.Write(ask),
            text => TakeWechat(JsonText.ReadTree(text), isKnown, local),
            error => SQLoginFailed(LoginType.WEIXIN, error));
    });

    private static void TakeWechat(JsonTree? reply, bool isKnown, string local)
    {
        string owner = TextOf(reply, "uid");
        if (reply == null || TextOf(reply, "openid").Length == 0)
        {
            SQLoginFailed(LoginType.WEIXIN, "no account");
        }
        else if (isKnown || owner is "" or "0" || owner == local)
        {
            LoadHall(loading =>
            {
                SQLoginSuccess(LoginType.WEIXIN, reply);
                new LoginLoading().wxLogin(loading);
            });
        }
        else
        {
            LoginSuccess4OldUser(LoginType.WEIXIN, reply, owner);
        }
    }

    private static void OnClick_QQLogin()
    {
        Users.Load();
        if (HasAccount)
            LoadHall();
        else
            SQ_QQLogin();
    }

    /// <summary>A device belongs to the first QQ account that signed in on it.</summary>
    private static void SQ_QQLogin() => Bridge.SendQQLoginRequest(answer =>
    {
        if (answer.Contains("ERR", StringComparison.Ordinal) || TextOf(JsonText.ReadTree(answer), "openid") is not { Length: > 0 } openId)
        {
            Tell("授权失败: " + answer);
            return;
        }

        if (User.login_openid.Length == 0)
        {
            User.login_openid = openId;
            Users.Save();
        }

        if (User.login_openid == openId)
            LoadHall(loading => new LoginLoading().qqLogin(loading));
        else
            Tell("错误：请重新登录");
    });

    private static void OnClick_ChannelLogin()
    {
        Log.Info("-- OnClick_ChannelLogin --");
        Users.Load();
        AskChannel((type, info) =>
        {
            string local = User.userId;
            string nickname = TextOf(info, "nickname");
            info["nickname"] = Common.Radozu64Encode(nickname);
            AskServer(type, ObjectJson.Write(info), reply =>
            {
                info["nickname"] = nickname;
                TakeAccount(type, info, local, reply);
            });
        });
    }

    /// <summary>Signs in a player of a shop whose account is known.</summary>
    private static void SQ_ChannelLogin()
    {
        Log.Warn("-- SQ_ChannelLogin --");
        AskChannel((type, info) => AskServer(type, ObjectJson.Write(info), reply => SQLoginSuccessStartGame(type, reply)));
    }

    private static void AskChannel(Action<LoginType, JsonTree> take)
    {
        var type = ChannelCommon.GetLoginType(SysConfig.SysChannel);
        Bridge.SendLoginRequest(answer =>
        {
            string? text = ReadOrTell(answer, type);
            if (text == null)
                return;

            if (JsonText.ReadTree(text) is { Kind: JsonKind.Object } info)
                take(type, info);
            else
                SQFailed(type);
        });
    }

    private static void AskServer(LoginType type, string info, Action<JsonTree> take)
    {
        var ask = JsonTree.NewObject();
        ask["uid"] = User.userId;
        ask["loginType"] = $"{type}";
        ask["info"] = Common.Radozu64Encode(info);
        ask["p_model"] = AppInfo.GetPhoneModel();
        ask["phone"] = AppInfo.GetPhoneID();
        ask["p_ver"] = AppInfo.GetAppVersionName();
        Server.Request_ChannelloginUinfo(ObjectJson.Write(ask), text =>
        {
            if (JsonText.ReadTree(text) is { Kind: JsonKind.Object } reply)
                take(reply);
            else
                SQLoginFailed(type, "no account");
        }, error => SQLoginFailed(type, error));
    }

    private static void TakeAccount(LoginType type, JsonTree info, string local, JsonTree reply)
    {
        string owner = TextOf(reply, "UID");
        bool hasSave = ChannelCommon.FindSaveTime(reply) != null;
        if (owner is "" or "0")
        {
            SQLoginFailed(type, "no account");
        }
        else if (owner == local)
        {
            LoadHall();
        }
        else if (local == "0" || (local.Length == 0 && !hasSave))
        {
            // For a new account the server has no save, so the local one is kept.
            if (User.registryTimestamp.Length == 0)
                User.registryTimestamp = TextOf(reply, "TIME");

            User.userId = owner;
            Phone.SyncTime(TextOf(reply, "TIME"), autosave: true);
            SQLoginSuccessStartGame(type, info);
        }
        else
        {
            LoginSuccess4OldUser(type, reply, owner);
        }
    }

    /// <summary>Asks what to do when the account has a save on the server: keep the local save, or replace it.</summary>
    private static void LoginSuccess4OldUser(LoginType type, JsonTree reply, string owner)
    {
        var popup = Popups.PopupMessageDialog(ChannelCommon.GetSwitchUserText(type, reply), MessageType.Cancel_Ok);
        popup.WarnOfLoss();
        popup.OnRightButtonClick(() =>
        {
            popup.Dismiss();
            var waiting = Popups.ShowWaitingDialog2();
            SaveRecovery.FetchNewest(owner, reply, result =>
            {
                waiting.Dismiss();
                if (result == "OK")
                    SyncOldUserData(type, reply, owner, TextOf(reply, "TIME"));
                else
                    Tell(ChannelCommon.GetSyncArchiveFailedText());
            });
        });
    }

    private static void SyncOldUserData(LoginType type, JsonTree reply, string owner, string time)
    {
        SharedAccount.ReadAnew();
        SharedAccount.Adopt(owner);
        SQLoginSuccess(type, reply);
        SharedAccount.SyncTime(time);
        LoadHall(loading => new LoginLoading().Login(loading));
    }

    private static void SQLoginSuccessStartGame(LoginType type, JsonTree profile) => LoadHall(loading =>
    {
        SQLoginSuccess(type, profile);
        new LoginLoading().Login(loading);
    });

    /// <summary>Updates the player's profile. Fields that are missing in it keep their value.</summary>
    private static void SQLoginSuccess(LoginType type, JsonTree profile)
    {
        User.login_type = (int)type;
        User.login_openid = TextOf(profile, "openid");
        if (TextOf(profile, "nickname") is { Length: > 0 } name)
            User.nickname = Function.Emoji.ReplaceEmojiText(name);
        if (TextOf(profile, "headimgurl") is { Length: > 0 } head)
            User.headUrl = head;

        Users.Save();
    }

    /// <summary>The code of a successful answer such as "0|code". For any other answer a notice is shown, and the result is null.</summary>
    private static string? ReadOrTell(string answer, LoginType type)
    {
        switch (answer.Split('|', 2))
        {
            case [_]:
                SQFailed(type);
                return null;
            case ["0", var text]:
                return text;
            case ["-2", _]:
                LoginCanncel();
                return null;
            default:
                LoginFailed();
                return null;
        }
    }

    private static void SQLoginFailed(LoginType type, string reason)
    {
        Log.Error(reason);
        Tell(ChannelCommon.GetLoginOrSQFailedText(type));
    }

    private static void SQFailed(LoginType type) => Tell(ChannelCommon.GetSQFailedText(type));

    private static void LoginCanncel() => Tell(ChannelCommon.GetCannelLoginText());

    private static void LoginFailed() => Tell(ChannelCommon.GetLoginFailedText());

    private static string TextOf(JsonTree? reply, string name) => reply?[name]?.AsText() ?? "";
}
