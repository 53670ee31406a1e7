using Engine;
using QVFW;
using static PlayGameResourceAsset;

/// <summary>
/// The files that levels keep. The store writes them in the order of their changes, each with the text that it had when it was
/// handed over. A damaged one is no loss but of itself: its level or list begins anew.
/// </summary>
internal static class LevelFiles
{
    public const string FailedLevels = GameData_Path + GameData_HelpReducePower_File;
    public const string AdvancedLevels = GameData_Path + GameData_AdvancedLevelWin_File;
    public const string Customers = GameData_Path + GameData_Customer_File;

    /// <summary>Where a kind of level keeps what was left unfinished. Each chapter has its own.</summary>
    public static string ArchiveOf(GameTypeEnum type) =>
        $"{GameData_Path}{KVX.ResourceManager.Instance.PlayerData!.curChapterNo}/{ArchiveFileOf(type)}";

    public static string ArchiveFileOf(GameTypeEnum type) => type switch
    {
        GameTypeEnum.UnlockZodiziLevel => GameData_UnlockArchiving_File,
        GameTypeEnum.ChallengeLevel => GameData_ChallengeArchiving_File,
        GameTypeEnum.HelpLevel => GameData_HelpArchiving_File,
        GameTypeEnum.CookingLevel => GameData_CookingArchiving_File,
        GameTypeEnum.GameAdvancedLevel => GameData_AdvancedArchiving_File,
        GameTypeEnum.GameMatchLevel => GameData_GameMatchArchiving_File,
        _ => GameData_Archiving_File,
    };

    public static void Write(string path, object record) => ZRK_Files.Write(path, ObjectJson.Write(record));

    // Unlike the player's saves, these files aren't fetched from a backup: its board would be that of some other day.
    public static T? ReadOrDelete<T>(string path) where T : class
    {
        try
        {
            return ZRK_Files.Read(path) is { Length: > 0 } text ? ObjectJson.Read<T>(text) : null;
        }
        catch (Exception damage) when (SaveReader.IsDamage(damage))
        {
            Log.Error($"The level file {path} is damaged and goes", damage);
            ZRK_Files.DeleteFile(path);
            return null;
        }
    }
}
