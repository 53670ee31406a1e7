using ChannelIF;
using Engine;
using KVX.Rule;

namespace LoginScene;

/// <summary>The account already has a save elsewhere: the player keeps the one here, or takes the other in its place.</summary>
public sealed partial class LoginCommand
{
    /// <summary>Asks the player whether to switch.</summary>
    public static void LoginSuccess4OldUser(LoginType loginType, JsonTree data, string iUID)
    {
        if (MustWait(data) || AdoptsAccount(loginType, data))
            return;

        CloseLoading();
        string question = ChannelCommon.GetSwitchUserText(loginType, data);
        if (ChannelCommon.FindSaveTime(data) != null)
            question += "(需重启游戏)";

        // The server hands a save only to those who name its owner. That of a shop's account was noted with the shop's answer.
        string owner = loginType == LoginType.WEIXIN ? TextOf(data, "openid") : User.login_openid;
        Ask(question, () => Recover(loginType, iUID, owner, TextOf(data, "TIME")), KeepOwnAccount, isGrave: true);
    }

    /// <summary>Switches only after the player has signed in at WeChat.</summary>
    public static void SyncDataWithWechat(LoginType loginType, JsonTree data)
    {
        if (MustWait(data) || AdoptsAccount(loginType, data))
            return;

        CloseLoading();

        if (ChannelCommon.FindSaveTime(data) != null)
        {
            AskForWechat("为了进一步加强游戏数据的安全性，防止存档丢失，需要绑定微信帐号后才可同步游戏存档。注：若已绑定则需登陆微信帐号进行验证。（完成后需手动重启游戏）");
        }
        else
        {
            KeepOwnAccount();
            Tell("同步存档失败", "关闭");
        }
    }

    /// <summary>Handles WeChat's answer: fetches the other save when the account is the right one.</summary>
    public static void GoSyncPlayerData(string code)
    {
        if (Split(code).Code != "0")
        {
            KeepOwnAccount();
            LoginCancel();
            return;
        }

        ShowLoading();
        SaveRecovery.Fetch(Claimed.UserId, Claimed.OpenId, code, result =>
        {
            CloseLoading();
            if (result == "OK")
            {
                SaveRecovery.AskForRestart();

                // The game may need a while to end, and saves until then.
                SaveRecovery.ReadAnew();
                Pay.TakeOver();
                return;
            }

            KeepOwnAccount();
            var (text, button) = result == "OPENID" ? ("验证失败！登陆帐号与绑定的微信帐号不符", "知道了") : ("同步存档失败", "关闭");
            Tell(text, button);
        });
    }

    /// <summary>
    /// Forgets the other account, which stands only in memory until the switch is made. If it were saved, the next login would put the save
    /// here in the place of that account's.
    /// </summary>
    private static void KeepOwnAccount() => Users.Load();

    private static bool MustWait(JsonTree data)
    {
        if (!RefuseIfTooSoon(data))
            return false;

        KeepOwnAccount();
        return true;
    }

    /// <summary>
    /// An account without a save of its own simply becomes the account of this device. Its "record" is one of two: with the first, the
    /// server sends the number and the open id of the account, and with the second the number alone.
    /// </summary>
    private static bool AdoptsAccount(LoginType loginType, JsonTree data)
    {
        switch (TextOf(data, "record"))
        {
            case "0|0":
                User.userId = TextOf(data, "uid");
                User.login_openid = TextOf(data, "openid");
                User.login_type = (int)loginType;
                break;
            case "0|1":
                Users.Load();
                User.userId = TextOf(data, "UID");
                User.login_type = (int)LoginType.STORE14;
                break;
            default:
                return false;
        }

        Users.Save();
        GoOn(loginType);
        return true;
    }

    private static void Recover(LoginType loginType, string uid, string owner, string time)
    {
        ShowLoading();
        SaveRecovery.Fetch(uid, owner, "0", result =>
        {
            if (result != "OK")
            {
                KeepOwnAccount();
                SyncArchiveFailed();
                return;
            }

            Users.Load();
            User.userId = uid;
            // From now on, the save here counts as newer than the server's, which has the lower number.
            User.record_number += 2;
            Users.Save();
            SaveRecovery.Reload(time);
            SaveRecovery.TellAndRestart(() => GoOn(loginType));
        });
    }
}
