using Engine;
using QVFW;
using static ClientDefine.Store;
using static Definition.Constant;

namespace KVX;

// The saves of the hall generation that need more than to be read and written.
public partial class ResourceManager
{
    private const string PlayerFile = FILE_PLAYER;
    private const int CheatedPower = 999;

    public ClientDefine.DebugConfig DebugConfigData { get; } = new();

    public MatchRankUpDownRule MatchRankUpDownRuleData { get; private set; } = new();

    public List<MatchRankReward> MatchRankRewardData { get; } = [];

    public Player? PlayerData { get; private set; }

    public Chapter? ChapterData { get; private set; }

    public List<CustomerFriendInfo>? CommunicationData { get; private set; }

    /// <summary>The cats at the places of the yard.</summary>
    public PlayerCat? PlayerCatData { get; private set; }

    /// <summary>All else of the yard, with the cats' basin, sandbox and bar.</summary>
    public PlayerCat4? PlayerCatData4 { get; private set; }

    public ClientDefine.Store.Task? Task { get; private set; }

    /// <summary>The caches of the levels.</summary>
    public GameStore? GameCache { get; private set; }

    public static void WritePersistentData(string pFilePathName, string pJsonString) => ZRK_Files.Write(pFilePathName, pJsonString);

    public static void WritePersistentFile(string pFilePathName, object? obj)
    {
        if (obj != null)
        {
            WritePersistentData(pFilePathName, RecordJson.Write(obj));
        }
    }

    /// <summary>As <see cref="WritePersistentFile"/>, for records with dictionaries and for texts without a type.</summary>
    public static void WritePersistentFileWithLit(string pFilePathName, object? obj)
    {
        if (obj != null)
        {
            WritePersistentData(pFilePathName, ObjectJson.Write(obj));
        }
    }

    public static T ReadPersistentFile<T>(string pFilePathName) where T : new() =>
        SaveReader.Read(pFilePathName, RecordJson.Read<T>, () => new T());

    public static T ReadPersistentFileWithLit<T>(string pFilePathName) where T : new() =>
        SaveReader.Read(pFilePathName, text => ObjectJson.Read<T>(text) ?? new T(), () => new T());

    public static JsonTree ReadPersistentFile(string pFilePathName) =>
        SaveReader.Read(pFilePathName, ObjectJson.ReadTree, JsonTree.NewObject);

    public void SaveMatchRankUpDownRuleData(MatchRankUpDownRule pData) => MatchRankUpDownRuleData = pData;

    public void LoadPlayerData()
    {
        PlayerData = ReadPersistentFile<Player>(PlayerFile);
        _CheckPlayerBagData();
    }

    /// <summary>
    /// To be called when other saves have taken the place of the player's files: reads anew the records that are also written outside the
    /// hall. Otherwise the end of the game, which counts the time played, would write the old records over the new ones.
    /// </summary>
    internal void FollowExchange()
    {
        if (TimeData != null)
            LoadTimeData();
        if (OrderData != null)
            LoadOrderData();
        if (PlayerData == null)
            return;

        PlayerData = ReadPersistentFile<Player>(PlayerFile);
        InitPlayerData();
    }

    /// <summary>Saves the player. Power is kept within its bounds, except for amounts that only a cheat gives.</summary>
    public void SavePlayerData()
    {
        if (PlayerData is { power: < CheatedPower } player)
        {
            player.power = Math.Clamp(player.power, 0, ClientDefine.Constant.ZODIZI_HOUSE_POWER_MAX);
        }

        SyncPlayerData();
    }

    public void SyncPlayerData() => WritePersistentFile(PlayerFile, PlayerData);

    public void LoadChapterData() => ChapterData = ReadChapter(PlayerData?.curChapterNo ?? 0);

    /// <summary>Reads the player's progress in a chapter. <see cref="LoadChapters"/> reads the chapters' texts.</summary>
    public Chapter ReadChapter(int pChapterNo)
    {
        var chapter = ReadPersistentFile<Chapter>(GetGameChapterPath(pChapterNo));
        chapter.triggeredRoles ??= [];
        chapter.triggeredUnitLines ??= [];
        return chapter;
    }

    public void SaveChapterData() => WritePersistentFile(GetGameChapterPath(PlayerData?.curChapterNo ?? 0), ChapterData);

    public string GetGameChapterPath(int pChapterNo) => GameStore.ChapterPath(FILE_CHAPTER_TITLE_PREFIX, pChapterNo);

    public string GetGameCommunicationPath() => GameStore.ChapterPath(FILE_COMMUNICATION_TITLE_PREFIX);

    public void LoadCommunicationData() =>
        CommunicationData = ReadPersistentFile<Communication>(GetGameCommunicationPath()).friendRoles ?? [];

    public void SaveCommunicationData() =>
        WritePersistentFile(GetGameCommunicationPath(), new Communication { friendRoles = CommunicationData });

    public void LoadPlayerCatData()
    {
        PlayerCatData = ReadPersistentFileWithLit<PlayerCat>(FILE_PLAYER_CAT);
        CheckPlayerCatData();
    }

    public void SavePlayerCatData() => WritePersistentFileWithLit(FILE_PLAYER_CAT, PlayerCatData);

    public void LoadPlayerCat4Data()
    {
        PlayerCatData4 = ReadPersistentFileWithLit<PlayerCat4>(FILE_PLAYER_CAT4);
        CheckPlayerCat4Data();
    }

    public void SavePlayerCat4Data() => WritePersistentFileWithLit(FILE_PLAYER_CAT4, PlayerCatData4);

    public void LoadTaskData()
    {
        Task = ReadPersistentFileWithLit<ClientDefine.Store.Task>(FILE_TASK);
        _CheckTaskData();
    }

    /// <summary>
    /// Drops the tasks in memory, which may be another player's. Until <see cref="LoadTaskData"/> nothing counts for a task.
    /// </summary>
    public void ForgetTaskData() => Task = null;

    public void SaveTaskData() => WritePersistentFileWithLit(FILE_TASK, Task);

    /// <summary>Uses up free tickets of the ranked match.</summary>
    public void ConsumeMatchTicket(int num, bool pAutoSave)
    {
        if (ZodiziMatchData is not { freeTicketCount: >= 1 } match)
        {
            return;
        }

        match.freeTicketCount -= num;

        if (pAutoSave)
        {
            SaveZodiziMatchData();
        }
    }

    /// <summary>Writes a record, which need not be the one in memory. Returns it as read back from the file, or null.</summary>
    private static T? Save<T>(string file, T record, bool needsReload) where T : class, new()
    {
        WritePersistentFile(file, record);
        return needsReload ? ReadPersistentFile<T>(file) : null;
    }
}
