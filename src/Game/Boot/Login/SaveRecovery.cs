using ChannelIF;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace LoginScene;

/// <summary>Replaces the local save by one from the server. When that fails, the local save stays.</summary>
internal static class SaveRecovery
{
    public static void Fetch(string userId, string openId, string token, Action<string> done)
    {
        RecordTool.Record_Backup();
        RecordTool.Record_RecoverNow(userId, openId, token, result => done(result ?? ""));
    }

    public static void FetchNewest(string userId, Action<string> done)
    {
        RecordTool.Record_Backup();
        RecordTool.Record_Recover(userId, "newest", result => done(result ?? ""));
    }

    /// <summary>
    /// The same for an account that the server's reply describes. One without a save takes over the save here, as that can overwrite
    /// nothing.
    /// </summary>
    public static void FetchNewest(string userId, JsonTree reply, Action<string> done)
    {
        if (ChannelCommon.HasNoSave(reply))
            done("OK");
        else
            FetchNewest(userId, done);
    }

    /// <summary>
    /// Tells the server of the number of uploads, which was raised for the fetched save, and then asks for a restart. If the server heard
    /// of it only at the next login, this copy would replace what the player has done on another machine until then.
    /// </summary>
    /// <param name="goOn">What follows if the game doesn't end at once.</param>
    public static void TellAndRestart(Action goOn)
    {
        if (RecordTool.Record_Upload(HttpEntity.Regular.Instance.NonceString, _ => Restart(), _ => Restart()))
            Restart();

        void Restart()
        {
            AskForRestart();
            goOn();
        }
    }

    /// <summary>Only a new start is sure to use nothing of the old save.</summary>
    public static void AskForRestart()
    {
        ZRK_Files.Write(PlayerSupportCommand.Marker, "POST-WEALTH");
        Facade.GetInstance().SendInstanceCommand<QuiteGameCommand>();
    }

    /// <summary>Reads the replaced files, and reports the player's goods to the support.</summary>
    public static void Reload(string serverTime)
    {
        ReadAnew(serverTime);
        LoginStep.AskSupport("ReportUWealth", "WEALTH");
    }

    public static void ReadAnew(string serverTime)
    {
        ProxyCollection.phoneProxy.SyncTime(serverTime, autosave: true);
        ReadAnew();
    }

    /// <summary>Reads all records again after their files have changed. Otherwise the old records would be written over them.</summary>
    public static void ReadAnew()
    {
        Logon.LoadPresetResource();
        Logon.LoadResource();
        StartupCommand.InitPlayerDataArchiveSetting();
        PlayerDataProxyCollection.DataSourceCRCProxy.ResetCRCLogFile();
    }
}
