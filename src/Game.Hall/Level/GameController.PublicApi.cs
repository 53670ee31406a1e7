using Gloabal;
using KVX;
using Failure = KVX.HttpUtil.CallNetError;
using Success = KVX.HttpUtil.CallNetScucess;

public sealed partial class GameController
{
    [PublicAPI]
    public string GetArchivingFile() => LevelFiles.ArchiveFileOf(gameType);

    /// <summary>Sends the save with the number of the level. True when there was nothing to send; nobody is called back then.</summary>
    [PublicAPI]
    public static bool Record_Upload(string nonce, Success? done, Failure? failed) =>
        RecordTool.Record_Upload(Instance.GetLevel(), nonce, done, failed);

    /// <summary>Replaces the save with the one that a code names. Reports "OK", "NULL", "ERR" or what broke the connection.</summary>
    [PublicAPI]
    public static void Record_Recover(string userId, string code, Success done)
    {
        if (userId == RecordTool.TestPlayer)
            return;

        string nonce = HttpEntity.Regular.Instance.NonceString;
        Server.Request_RecoverGameData(
            SaveCopy.Ask(userId, code, nonce), reply => done(TakeSave(reply, nonce)), error => done(error));
    }

    /// <inheritdoc cref="RecordTool.Record_RemoveAll"/>
    [PublicAPI]
    public static bool Record_RemoveAll() => RecordTool.Record_RemoveAll();

    /// <inheritdoc cref="RecordTool.Record_Backup"/>
    [PublicAPI]
    public static bool Record_Backup() => RecordTool.Record_Backup();

    /// <inheritdoc cref="RecordTool.Record_RecoverBackup"/>
    [PublicAPI]
    public static bool Record_RecoverBackup() => RecordTool.Record_RecoverBackup();

    /// <inheritdoc cref="RecordTool.Record_Local_Backup"/>
    [PublicAPI]
    public static bool Record_Local_Backup() => RecordTool.Record_Local_Backup();

    /// <inheritdoc cref="RecordTool.Record_Local_RecoverBackup"/>
    [PublicAPI]
    public static bool Record_Local_RecoverBackup() => RecordTool.Record_Local_RecoverBackup();

    [PublicAPI]
    private static string TakeSave(string? reply, string nonce)
    {
        string state = JsonText.ReadTree(reply)?["STE"]?.AsText() ?? "";
        if (state.Contains("NULL"))
            return "NULL";
        if (state.Contains("ERR"))
            return "ERR";

        return JsonText.Read<HttpEntity.GameDataBean>(reply) is { } save && save.sign == HttpEntity.Regular.Instance.SignRecord(nonce)
            && RecordTool.Accept(save, keepsOthers: true) ? "OK" : "NULL";
    }
}
