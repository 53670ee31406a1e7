using System.Collections;
using ChannelIF;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace LoginScene;

/// <summary>
/// Handles the server's reply to a login: sets the clock, loads the saves, and sends the player's save. If the server has a newer one, it
/// offers that. Then it goes on to the cafe.
/// </summary>
public sealed partial class SyncLoginCommand
{
    /// <summary>
    /// Saves are numbered, and the server keeps the one with the higher number. With this lead, a save that was fetched from it counts as
    /// the newer one, whatever another device has sent meanwhile.
    /// </summary>
    private const int LeadOfFetchedSave = 5;

    /// <summary>
    /// Asked where the server is on this machine. Whoever refuses the newer save there has put this one back, and can't play it otherwise.
    /// </summary>
    internal const string KeepOlder = "要接着玩现在这份较旧的存档吗？\n较新的那份会被它替换，无法找回。";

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
        Logon.LoadSaves();

        // All in one tick would hold up the cat that goes to open the door.
        yield return null;
        Logon.FollowTables();
        Logon.OnLogonOnce();
        yield return null;

        // The support has asked to hear what this player owns, at each login.
        if (ZRK_Files.IsFileExists(PlayerSupportCommand.Marker))
            AskSupport("ReportUWealth", "WEALTH");

        Pay.NoteUnfinished();

        // A routine of its own: whatever goes wrong there keeps nobody out of the cafe.
        yield return VantorFunction.Instance.Run(new FollowUpRequests().OtherRequest());

        if (User.userId == RecordTool.TestPlayer)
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
            CompareSaves(strUID, time);
        }
    }

    /// <summary>
    /// Runs what the server asks of this player's game, in the form id@[TYPE#arguments]. That ends the login, too. Any other text is
    /// passed over.
    /// </summary>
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

    /// <summary>Sends the save to the server, which says whether it has a newer one.</summary>
    private void CompareSaves(string strUID, string time)
    {
        string nonce = HttpEntity.Regular.Instance.NonceString;
        bool isNothingSent = RecordTool.UploadNext(
            nonce,
            reply => TakeVerdict(JsonText.ReadTree(reply), nonce, strUID, time),

            // The server is out of reach, so the save is sent next time, and the player isn't held up by the certification.
            _ => EnterHub());

        // So it is with the network switched off, or a save that can't be read. Nobody calls back then.
        if (isNothingSent)
            EnterCertified();
    }

    private void TakeVerdict(JsonTree? reply, string nonce, string strUID, string time)
    {
        string state = TextOf(reply, "SIGN") == HttpEntity.Regular.Instance.SignRecord(nonce) ? TextOf(reply, "STE") : "";
        if (state == "OK")
            EnterCertified();
        else if (state == "SYNC")
            OfferServerSave(reply!, strUID, time);
        else
            SyncArchiveFailed();
    }

    /// <summary>Goes on to the cafe, by way of the certification where that is due.</summary>
    private void EnterCertified()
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

        if (RefuseIfTooSoon(reply))
            return;

        CloseLoading();

        if (ChannelCommon.GuardsSaves(SysConfig.SysChannel))
        {
            AskForWechat("即将为您同步最新的游戏存档，为了进一步加强游戏数据的安全性，防止存档丢失，需要绑定微信帐号后才可同步游戏存档。注：若已绑定则需登陆微信帐号进行验证。（完成后需手动重启游戏）");
            return;
        }

        if (SaveRepair.MayBeOnServer)
        {
            Ask(
                $"有存档损坏了，又没有备份。服务器上还有{ChannelCommon.DescribeSaveTime(saveTime)}的完整存档，要换成它吗？（需重启游戏）\n"
                + "取消的话，丢失的内容只能从头开始。",
                () => Restore(strUID, time),
                () => GoOnAnew(reply));
            return;
        }

        Ask(
            $"即将加载{ChannelCommon.DescribeSaveTime(saveTime)}的游戏存档，如果与您最后游玩时间相差太多，请使用原有设备上传存档，避免回档！(需重启游戏)",
            () => Restore(strUID, time),
            SysConfig.Jc_Help.IsLocal ? () => Ask(KeepOlder, () => GoOnAnew(reply), isGrave: true) : null,
            isGrave: true);
    }

    /// <summary>
    /// The player keeps the damaged or older save here. It takes the server's number, so that the next one sent counts as newer.
    /// </summary>
    private void GoOnAnew(JsonTree reply)
    {
        SaveRepair.MayBeOnServer = false;
        User.record_number = Math.Max(User.record_number, reply["number"]?.AsInt() ?? 0);
        Users.Save();
        EnterCertified();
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
            User.record_number += LeadOfFetchedSave;
            Users.Save();
            SaveRecovery.Reload(time);
            Pay.TakeOver();
            SaveRecovery.TellAndRestart(EnterHub);
        });
    }
}
