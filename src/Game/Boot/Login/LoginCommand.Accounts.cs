using ChannelIF;
using Engine;
using Gloabal;
using KVX;
using QVFW;
using static KVX.JsonText;

namespace LoginScene;

/// <summary>Reads the answers of WeChat, QQ and the shops, and finds the game's account for them.</summary>
public sealed partial class LoginCommand
{
    private const string ServerFault = """{"ERR":"500" , "MSG":""}""";

    /// <summary>
    /// The server tells of a save by a "record" of four parts with bars between them. One that is shorter, such as "0|0", says that there
    /// is none.
    /// </summary>
    private const int ShortestRecord = 6;

    private static HttpManager Server => HttpManager.Instance;

    /// <summary>WeChat has answered. The server knows which account of the game belongs to the player's there.</summary>
    private void WeiXinLoginRespond(string answer)
    {
        var (code, secret) = Split(answer);
        if (code == "-2")
        {
            LoginCancel();
            return;
        }

        if (code != "0")
        {
            Engine.Log.Info("WeiXinLoginRespond " + (code == "-4" ? "登录拒绝" : "default"));
            LoginFailed();
            return;
        }

        string known = User.userId;
        string ask = $$"""{"uid" : {{Quote(known)}} , "code" :  {{Quote(secret)}}}""";
        Server.Request_WxloginUinfo(ask, text => TakeWeiXinAccount(known, JsonText.ReadTree(text)), _ => LoginFailed());
    }

    /// <param name="known">The account of this device, or "".</param>
    private static void TakeWeiXinAccount(string known, JsonTree? reply)
    {
        string uid = TextOf(reply, "uid");
        if (TextOf(reply, "openid").Length == 0 || !uid.All(char.IsAsciiDigit))
        {
            LoginFailed();
        }
        else if (uid != known && reply!["uid"]?.AsLong() > 0)
        {
            LoginSuccess4OldUser(LoginType.WEIXIN, reply, uid);
        }
        else
        {
            LoginSuccess(LoginType.WEIXIN, reply!);
            GoOn(LoginType.WEIXIN);
        }
    }

    /// <summary>A device belongs to the first QQ account that signed in on it.</summary>
    private void QQLoginRespond(string answer)
    {
        if (answer.Contains("ERR", StringComparison.Ordinal) || JsonText.ReadTree(answer) is not { } reply)
        {
            Fail("授权失败: " + answer);
            return;
        }

        string openId = TextOf(reply, "openid");
        if (User.login_openid.Length == 0)
        {
            User.login_openid = openId;
            User.login_type = (int)LoginType.QQ;
            Users.Save();
        }

        if (openId != User.login_openid)
        {
            LoginFailed();
            return;
        }

        GoOn(LoginType.QQ);
    }

    /// <summary>
    /// A shop or a publisher has answered. The server is told the player's account there, and finds or makes one of the game.
    /// </summary>
    private void CorvaneLoginRespond(LoginType loginType, string answer)
    {
        var (code, text) = Split(answer);
        if (code.Length == 0)
        {
            LoginFailed();
            return;
        }

        if (code != "0" || JsonText.ReadTree(text) is not { Kind: JsonKind.Object } info)
        {
            ShowLoginFailed(ServerFault);
            return;
        }

        if (!SysConfig.NetOn)
        {
            GoOn(loginType);
            return;
        }

        string nickname = Function.Emoji.ReplaceEmojiText(TextOf(info, "nickname"));
        info["nickname"] = Common.Radozu64Encode(nickname);
        Users.Load();

        string device = User.userId.Length > 0 ? User.userId : "0";
        Server.Request_ChannelloginUinfo(
            Describe(device, loginType, info),
            reply => TakeAccount(loginType, info, nickname, device, JsonText.ReadTree(reply)),
            ShowLoginFailed);
    }

    private static string Describe(string device, LoginType loginType, JsonTree info)
    {
        string account = Quote(Common.Radozu64Encode(ObjectJson.Write(info)));
        string machine = $"\"p_model\" :  {Quote(AppInfo.GetPhoneModel())}, \"phone\" :  {Quote(AppInfo.GetPhoneID())}";
        return $"{{\"uid\" : {Quote(device)} , \"loginType\" :  {Quote(loginType.ToString())} , \"info\" :  {account}, "
            + $"{machine}, \"p_ver\" :  {Quote(AppInfo.GetAppVersionName())}}}";
    }

    private void TakeAccount(LoginType loginType, JsonTree info, string nickname, string device, JsonTree? reply)
    {
        string uid = TextOf(reply, "UID");
        if (uid is "" or "0")
        {
            ShowLoginFailed(ServerFault);
            return;
        }

        bool hasSaveElsewhere = uid != device && TextOf(reply, "record").Length >= ShortestRecord;
        if (hasSaveElsewhere)
        {
            User.login_openid = TextOf(info, "open_id");
            User.userId = uid;

            if (ChannelCommon.GuardsSaves(SysConfig.SysChannel))
                SyncDataWithWechat(loginType, reply!);
            else
                LoginSuccess4OldUser(loginType, reply!, uid);

            return;
        }

        KVX.Rule.Logon.SetChannelLogonData(new ChannelLogonInfo
        {
            isFirstLogin = device == "0",
            loginType = loginType,
            userId = uid,
            logonTime = TextOf(reply, "TIME"),
            logonTypeName = TextOf(info, "login_type"),
            openId = TextOf(info, "open_id"),
            isIDValidated = info["has_identify_validated"]?.AsBool() ?? false,
            isAdult = info["is_adult"]?.AsBool() ?? false,
            nickname = nickname,
        });
        VelmoraCommand.ReportLogin(TextOf(info, "login_type"));
        GoOn(loginType);
    }
}
