using System.Collections;
using ChannelIF;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace LoginScene;

/// <summary>Handles the server's reply to a login: sets the clock, loads the saves, and finds out which save is newer.</summary>
public sealed partial class SyncLoginCommand
{
    private const string TestPlayer = "1";

    private IEnumerator OnUserLoginSuccess(string? text, string strUID, string cnonce)
    {
        yield return Wait.EndOfFrame;
        var reply = JsonText.ReadTree(text);
        if (TextOf(reply, "STE") != "OK" || TextOf(reply, "SIN") != HttpEntity.Regular.Instance.SignLogin(strUID, cnonce))
        {
            Fail($"登录失败(CODE: {TextOf(reply, "STE")})");
            yield break;
        }

        string time = TextOf(reply, "TIME");
        if (time.Length > 0 && !TimeUtil.IsStamp(time))
        {
            Fail("登录失败(CODE: TIME)");
            yield break;
        }

        Phone.SyncTime(time, autosave: true);
        Logon.LoadResource();
        Logon.OnLogonOnce();

        if (ZRK_Files.IsFileExists(PlayerSupportCommand.Marker))
            AskSupport("ReportUWealth", "WEALTH");

        Pay.NoteUnfinished();
        yield return new FollowUpRequests().OtherRequest();

        if (User.userId == TestPlayer)
        {
            EnterHub();
        }
        else if (TextOf(reply, "CODE") is { Length: > 0 } command)
        {
            ExecServerCommand(command);
        }
        else if (User.accountStatus != 0)
        {
            Fail($"账号已被锁定(CODE: {User.accountStatus})");
        }
        else
        {
            User.server_id = TextOf(reply, "ROOM");
            Upload(strUID, time);
        }
    }

    /// <summary>A command has the form id@[TYPE#arguments]. Its own command ends the login.</summary>
    private static void ExecServerCommand(string command)
    {
        if (command.Contains('@', StringComparison.Ordinal) && command.Contains(']', StringComparison.Ordinal))
        {
            AskSupport("ServerCommand", command);
            return;
        }

        Logon.LoadResource();
        EnterHub();
    }

    private void Upload(string strUID, string time)
    {
        string nonce = HttpEntity.Regular.Instance.NonceString;

        // A save that can't be sent now is sent next time. The player isn't held up by questions either, as the server is out of reach.
        if (RecordTool.UploadNext(nonce, text => TakeVerdict(JsonText.ReadTree(text), nonce, strUID, time), _ => EnterHub()))
            HandOver();
    }

    private void TakeVerdict(JsonTree? reply, string nonce, string strUID, string time)
    {
        string state = TextOf(reply, "SIGN") == HttpEntity.Regular.Instance.SignRecord(nonce) ? TextOf(reply, "STE") : "";
        if (state == "OK")
            HandOver();
        else if (state == "SYNC")
            OfferServerSave(reply!, strUID, time);
        else
            SyncArchiveFailed();
    }

    /// <summary>Goes on to the certification where it is due, else to the cafe.</summary>
    private void HandOver()
    {
        if (!SysConfig.AntiAddictionOn || User is { login_type: > 0, isIDValidated: true })
        {
            EnterHub();
            return;
        }

        SendCommand(ProConst.Notify.COMMAND_MainCertification, User.login_type, ProConst.NotifyType.COMMAND_CertificationMainRequest);
    }

    private void OfferServerSave(JsonTree reply, string strUID, string time)
    {
        if (ChannelCommon.FindSaveTime(reply) is not { } saveTime)
        {
            SyncArchiveFailed();
            return;
        }

        if (IsTooSoon(reply))
            return;

        CloseLoading();

        if (ChannelCommon.GuardsSaves(SysConfig.SysChannel))
        {
            AskForWechat("即将为您同步最新的游戏存档，为了进一步加强游戏数据的安全性，防止存档丢失，需要绑定微信帐号后才可同步游戏存档。注：若已绑定则需登陆微信帐号进行验证。（完成后需手动重启游戏）");
            return;
        }

        Ask(
            $"即将加载{ChannelCommon.DescribeSaveTime(saveTime)}的游戏存档，如果与您最后游玩时间相差太多，请使用原有设备上传存档，避免回档！(需重启游戏)",
            () => Restore(strUID, time));
    }

    private void Restore(string strUID, string time)
    {
        ShowLoading();
        SaveRecovery.Fetch(strUID, User.login_openid, "0", result =>
        {
            if (result != "OK")
            {
                EnterHub();
                return;
            }

            Users.Load();
            User.record_number += 5;
            Users.Save();
            SaveRecovery.Reload(time);
            Pay.TakeOver();
            SaveRecovery.TellAndRestart(EnterHub);
        });
    }
}
