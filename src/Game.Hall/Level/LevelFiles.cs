using Engine;
using QVFW;
using static PlayGameResourceAsset;

/// <summary>
/// The files in which levels keep their state. Changes are written in their order, each with the text that was handed over. A damaged file
/// only costs its own content: its level or list begins anew.
/// </summary>
internal static class LevelFiles
{
    public const string FailedLevels = GameData_Path + GameData_HelpReducePower_File;
    public const string AdvancedLevels = GameData_Path + GameData_AdvancedLevelWin_File;
    public const string Customers = GameData_Path + GameData_Customer_File;

    /// <summary>The archive of the unfinished level of a kind. Each chapter has its own.</summary>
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

    // Unlike the player's saves, these files aren't restored from a backup: its board would belong to another day.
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
