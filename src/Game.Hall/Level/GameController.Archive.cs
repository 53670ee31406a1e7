using Engine;
using GameScene;
using KVX;
using QVFW;
using static PlayGameResourceAsset;

// A level can be left and taken up again: each kind has an archive in each chapter.
public sealed partial class GameController
{
    public GameArchiving? g_archiving { get; private set; }

    /// <summary>Whether the level goes on from where it was left.</summary>
    public bool IsPlayByArchiving { get; private set; }

    private string ArchivePath => ArchivePathOf(gameType);

    private bool CanBeTakenUp =>
        gameType is not (GameTypeEnum.HelpLevel or GameTypeEnum.CookingLevel or GameTypeEnum.GameAdvancedLevel or GameTypeEnum.GameMatchLevel)
        && !IsTutorial;

    // Besides the first days, a lost level is taught until the player has taken its help once.
    private bool IsTutorial => level is 1 or 2
        || (ReadOrDelete<List<Level4TipHelp>>(GameData_Path + GameData_HelpReducePower_File) is { } lost
            && lost.Exists(entry => entry.level == level) && !lost.Exists(entry => entry.isTiped == 1));

    public string GetArchivingFile() => ArchiveFileOf(gameType);

    /// <summary>The day of the level of a kind that was left unfinished, or 0.</summary>
    public static int GetArchivingLevel(GameTypeEnum type) => ReadOrDelete<GameArchiving>(ArchivePathOf(type))?.day ?? 0;

    /// <summary>Forgets the levels of this chapter that were left. That of the match stays.</summary>
    public static void DeleteAllGameArchiving()
    {
        for (var type = GameTypeEnum.NormalLevel; type <= GameTypeEnum.GameAdvancedLevel; type++)
        {
            ZRK_Files.DeleteFile(ArchivePathOf(type));
        }
    }

    private static string ArchivePathOf(GameTypeEnum type) =>
        $"{GameData_Path}{ResourceManager.Instance.PlayerData!.curChapterNo}/{ArchiveFileOf(type)}";

    private static string ArchiveFileOf(GameTypeEnum type) => type switch
    {
        GameTypeEnum.UnlockZodiziLevel => GameData_UnlockArchiving_File,
        GameTypeEnum.ChallengeLevel => GameData_ChallengeArchiving_File,
        GameTypeEnum.HelpLevel => GameData_HelpArchiving_File,
        GameTypeEnum.CookingLevel => GameData_CookingArchiving_File,
        GameTypeEnum.GameAdvancedLevel => GameData_AdvancedArchiving_File,
        GameTypeEnum.GameMatchLevel => GameData_GameMatchArchiving_File,
        _ => GameData_Archiving_File,
    };

    /// <summary>Takes the level up where it was left, or begins a new archive.</summary>
    public void LoadArchiving()
    {
        bool isStored = ZRK_Files.IsFileExists(ArchivePath);
        bool canBeTakenUp = CanBeTakenUp;
        if (canBeTakenUp && ReadOrDelete<GameArchiving>(ArchivePath) is { map.gridMaps.Count: > 0 } stored && stored.day == level)
        {
            (g_archiving, IsPlayByArchiving) = (stored, true);
            return;
        }
        if (isStored || !canBeTakenUp) DeleteArchiving();
        (g_archiving, IsPlayByArchiving) = (new GameArchiving { day = level }, false);
    }

    public void DeleteArchiving()
    {
        ZRK_Files.DeleteFile(ArchivePath);
        if (gameType == GameTypeEnum.NormalLevel) ResourceManager.Instance.GameCache!.ClearTriggerStoryCache();
        (g_archiving, IsPlayByArchiving) = (null, false);
    }

    // Unlike the player's saves, these files aren't fetched from a backup: its board would be that of some other day.
    private static T? ReadOrDelete<T>(string path) where T : class
    {
        try
        {
            return ZRK_Files.Read(path) is { Length: > 0 } text ? ObjectJson.Read<T>(text) : null;
        }
        catch (Exception damage) when (SaveReader.IsDamage(damage))
        {
            Engine.Log.Error($"The level file {path} is damaged and goes", damage);
            ZRK_Files.DeleteFile(path);
            return null;
        }
    }
}
