using System.Collections;
using ChannelIF;
using Engine;
using KVX;
using QVFW;

namespace LoginScene;

/// <summary>Registers new players who have signed in with WeChat or QQ, and logs them in.</summary>
public sealed partial class SyncLoginCommand
{
    private void wxLogin() => Begin(SendWXLoginRequest());

    private IEnumerator SendWXLoginRequest()
    {
        yield return null;
        var device = HttpEntity.GameUserBean.OfThisDevice();
        device.openid = User.login_openid;
        var request = HttpUtil.ZodiziSyncPost(HttpManager.ZodiziServer + "zodizi/Guser/wxGameuser.html", ObjectJson.Write(device));
        while (!request.IsOver)
            yield return Wait.Seconds(0.1f);

        if (request.Response is not { StatusCode: 200 } answer)
        {
            Fail(request.State == NetRequestState.Finished ? "注册失败(网络不可用)" : "注册失败: 未连接到服务器");
            yield break;
        }

        var reply = JsonText.ReadTree(HttpUtil.DecodeResponse(answer.Text));
        string uid = TextOf(reply, "UID");
        if (reply == null || TextOf(reply, "STE") == "ERR")
        {
            Fail("注册失败(数据异常)");
        }
        else if (uid is "" or "0")
        {
            Fail("注册失败(ID不可用)");
        }
        else
        {
            KeepAccount(uid, TextOf(reply, "TIME"), LoginType.WEIXIN);
            Begin(SendPlayerLoginRequest());
        }
    }

    private void qqLogin() => RequestManager.Find<LoginIF>()?.GetQQLoginInfo(answer =>
    {
        if (answer.Contains("ERR", StringComparison.Ordinal) || JsonText.ReadTree(answer) is not { Kind: JsonKind.Object } profile)
        {
            Fail("授权失败: " + answer);
            return;
        }

        Server.Request_QQGetUserID(
            profile, "0", reply => TakeQQ(profile, JsonText.ReadTree(reply)), _ => RegisterFailed());
    });

    private static void RegisterFailed() => Fail("注册用户失败");

    private static void SyncArchiveFailed() => Fail("同步存档失败，请重新登录");

    /// <summary>The server has an account for the QQ profile: a new one, or one that has a save already.</summary>
    private void TakeQQ(JsonTree profile, JsonTree? reply)
    {
        string uid = TextOf(reply, "UID"), state = TextOf(reply, "STE");
        if (state == "OK")
        {
            Users.Load();
            User.nickname = Function.Emoji.ReplaceEmojiText(TextOf(profile, "nickname"));
            KeepAccount(uid, TextOf(reply, "TIME"), LoginType.QQ);
            Begin(SendPlayerLoginRequest());
        }
        else if (state == "COVER")
        {
            Ask(ChannelCommon.GetSwitchUserText(LoginType.QQ, reply!), () => LoadBoundAccount(uid, profile, reply!), () =>
            {
                SysConfig.Jc_Help.SendQQLogoutReq();
                CloseLoading();
            }, isGrave: true);
        }
        else
        {
            RegisterFailed();
        }
    }

    /// <summary>Takes over the account of the QQ profile, with its save.</summary>
    private void LoadBoundAccount(string uid, JsonTree profile, JsonTree reply) => SaveRecovery.FetchNewest(uid, reply, result =>
    {
        if (result != "OK")
        {
            SyncArchiveFailed();
            return;
        }

        Users.Load();
        User.userId = uid;
        User.login_openid = TextOf(profile, "openid");
        User.login_type = (int)LoginType.QQ;
        User.nickname = Function.Emoji.ReplaceEmojiText(TextOf(profile, "nickname"));

        User.record_number += LeadOfFetchedSave;
        Users.Save();
        SaveRecovery.Reload(TextOf(reply, "TIME"));
        Begin(SendPlayerLoginRequest());
    });
}
