using System.Collections;
using Gloabal;
using KVX;
using Failure = KVX.HttpUtil.CallNetError;
using Success = KVX.HttpUtil.CallNetScucess;

public sealed partial class GameController
{
    [PublicAPI]
    public string GetArchivingFile() => LevelFiles.ArchiveFileOf(gameType);

    [PublicAPI]
    public int LoadArchiving() => archive.Load();

    [PublicAPI]
    public void InitArchiving() => archive.Begin();

    [PublicAPI]
    public void DeleteArchiving(bool sync) => archive.Delete();

    [PublicAPI]
    public void DoDeleteArchiving() => archive.DeleteFile();

    [PublicAPI]
    public void SaveCustomerData(bool sync) => DoSaveCustomerData();

    [PublicAPI]
    public void DoSaveCustomerData() => LevelRecords.SaveLikes(g_archiving?.cookVisitors ?? []);

    /// <summary>Records that a drink's level was lost, or that the player has paid for help with it.</summary>
    /// <param name="reducePower">Whether the player has paid for help. That is only noted for a level that is on the list already.</param>
    [PublicAPI]
    public void SaveFailedLevel(int level, bool reducePower)
    {
        if (reducePower && LevelRecords.HadTroubleWith(level))
            LevelRecords.NotePaidHelp(level);
        else
            LevelRecords.NoteLoss(level);
    }

    /// <param name="mode">1 to ask whether the drink's level was lost, or 2 whether help with it was paid for too.</param>
    [PublicAPI]
    public bool IsFailedLevel(int level, int mode) => mode switch
    {
        1 => LevelRecords.HadTroubleWith(level),
        2 => LevelRecords.IsHelpPaid(level),
        _ => false,
    };

    [PublicAPI]
    public void saveNormalLevelDayCache(GameStateEnum state) => outcome.SaveForHouse(GameTypeEnum.NormalLevel, state);

    [PublicAPI]
    public void saveUnlockLevelDayCache(GameStateEnum state) => outcome.SaveForHouse(GameTypeEnum.UnlockZodiziLevel, state);

    [PublicAPI]
    public void saveChallengeDayCache(GameStateEnum state) => outcome.SaveForHouse(GameTypeEnum.ChallengeLevel, state);

    [PublicAPI]
    public void saveHelpLevelDayCache(GameStateEnum state) => outcome.SaveForHouse(GameTypeEnum.HelpLevel, state);

    [PublicAPI]
    public void saveCookingDayCache(GameStateEnum state) => outcome.SaveForHouse(GameTypeEnum.CookingLevel, state);

    [PublicAPI]
    public void saveAdvancedDayCache(GameStateEnum state) => outcome.SaveForHouse(GameTypeEnum.GameAdvancedLevel, state);

    [PublicAPI]
    public void saveGameMatchDayCache(GameStateEnum state) => outcome.SaveForHouse(GameTypeEnum.GameMatchLevel, state);

    [PublicAPI]
    public IEnumerator WinGameAsync() => outcome.ShowWin();

    [PublicAPI]
    public void FailedGame() => outcome.BookLoss();

    [PublicAPI]
    public IEnumerator ShowFailedGameDialog(int failedInfo, float delayTime) => outcome.ShowLoss(failedInfo, delayTime);

    [PublicAPI]
    public void OnClickFailedDialogCloseButton() => outcome.GiveUp();

    [PublicAPI]
    public void SaveGameOverData2Server(int info) => LevelReport.Send(this, info);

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
        HttpManager.Instance.Request_RecoverGameData(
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
