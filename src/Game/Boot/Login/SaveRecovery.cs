using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace LoginScene;

/// <summary>Puts a save from the server over the one here. The old one comes back when that fails.</summary>
internal static class SaveRecovery
{
    /// <summary>While this file lies there, each login reports the player's wealth.</summary>
    public const string Marker = "/PSTCOF";

    public static void Fetch(string userId, string openId, string token, Action<string> done) =>
        Exchange(end => RecordTool.Record_RecoverNow(userId, openId, token, end), done);

    public static void FetchNewest(string userId, Action<string> done) =>
        Exchange(end => RecordTool.Record_Recover(userId, "newest", end), done);

    /// <summary>Only a new start is sure to use nothing of the old save.</summary>
    public static void AskForRestart()
    {
        ZRK_Files.Write(Marker, "POST-WEALTH");
        Facade.GetInstance().SendInstanceCommand<QuiteGameCommand>();
    }

    /// <summary>Reads everything anew after the files were replaced.</summary>
    public static void Reload(string serverTime)
    {
        ProxyCollection.phoneProxy.SyncTime(serverTime, true);
        StartupCommand.ApplyAudioSettings();
        Logon.LoadPresetResource();
        Logon.LoadResource();
        PlayerDataProxyCollection.DataSourceCRCProxy.ResetCRCLogFile();
        LoginStep.AskSupport("ReportUWealth", "WEALTH");
    }

    private static void Exchange(Action<HttpUtil.CallNetScucess> fetch, Action<string> done)
    {
        RecordTool.Record_Backup();
        RecordTool.Record_RemoveAll();
        fetch(result =>
        {
            if (result != "OK")
            {
                RecordTool.Record_RecoverBackup();
            }
            done(result ?? "");
        });
    }
}
