/*
 * Finds the board and the visitors of a level by its kind and number, and returns them as raw text
 * or, for visitors, as a sorted schedule. The text methods go through ReadLevel and the schedules
 * through _LoadFixVisitor, but both get their path from SourceOf, so they read the same source for
 * the same number. FindMissingLevelFile uses these paths too, to tell whether a level can be
 * played before it is started.
 */
using System.Globalization;
using ClientDefine.Editor;
using Engine;

namespace KVX;

// The boards and visitors of the levels: a file for each, read when it is asked for and not kept.
public partial class ResourceManager
{
    /// <summary>
    /// Null until the LoadFixVisitor without a parameter has run. The methods for a single day
    /// neither use nor fill it.
    /// </summary>
    public EditorData<FixVisitorScheduleProperty>? FixVisitorData { get; private set; }

    public static string LoadLevelMapText(int level) => ReadLevel(FileConstant.FixLevelMap, level);

    public static string LoadLevelVisitorMap(int level) => ReadLevel(FileConstant.FixVisitor, level);

    public static string LoadZodiziMap(int level) => ReadLevel(FileConstant.ZodiziLevelMap, level);

    public static string LoadZodiziVisitorMap(int level) => ReadLevel(FileConstant.ZodiziLevelVisitor, level);

    public static string LoadMasterMap(int level) => ReadLevel(FileConstant.MasterLevelMap, level);

    public static string LoadMasterVisitorMap(int level) => ReadLevel(FileConstant.MasterLevelVisitor, level);

    public static string LoadGameAdvancedMap(int level) => ReadLevel(FileConstant.GameAdvancedLevelMap, level);

    public static string LoadGameAdvancedVisitorMap(int level) => ReadLevel(FileConstant.GameAdvancedLevelVisitor, level);

    public static string LoadGameMatchMap(int level) => ReadLevel(FileConstant.GameMatchLevelMap, level);

    public static string LoadGameMatchVisitorMap(int level) => ReadLevel(FileConstant.GameMatchLevelVisitor, level);

    /// <summary>
    /// The day is the number in the file's name: day 3 is read from the same source as
    /// LoadLevelVisitorMap(3).
    /// </summary>
    public FixVisitorScheduleProperty LoadFixVisitor(int pScheduleDay) => _LoadFixVisitor(FileConstant.FixVisitor, pScheduleDay);

    public FixVisitorScheduleProperty LoadFixVisitor_Zodizi(int pScheduleDay) =>
        _LoadFixVisitor(FileConstant.ZodiziLevelVisitor, pScheduleDay);

    public FixVisitorScheduleProperty LoadFixVisitor_Master(int pScheduleDay) =>
        _LoadFixVisitor(FileConstant.MasterLevelVisitor, pScheduleDay);

    public FixVisitorScheduleProperty LoadFixVisitor_Advanced(int pScheduleDay) =>
        _LoadFixVisitor(FileConstant.GameAdvancedLevelVisitor, pScheduleDay);

    public FixVisitorScheduleProperty LoadFixVisitor_GameMatch(int pScheduleDay) =>
        _LoadFixVisitor(FileConstant.GameMatchLevelVisitor, pScheduleDay);

    /// <summary>Where the board or the visitors of a level are missing; null when it can be played.</summary>
    public static string? FindMissingLevelFile(GameTypeEnum type, int level)
    {
        // Types without a line of their own use the normal levels' folders. The board stands
        // first, so it is the one reported when both are missing.
        TableFolder[] needed = type switch
        {
            GameTypeEnum.UnlockZodiziLevel => [FileConstant.ZodiziLevelMap, FileConstant.ZodiziLevelVisitor],
            GameTypeEnum.ChallengeLevel => [FileConstant.MasterLevelMap, FileConstant.MasterLevelVisitor],
            GameTypeEnum.GameAdvancedLevel => [FileConstant.GameAdvancedLevelMap, FileConstant.GameAdvancedLevelVisitor],
            GameTypeEnum.GameMatchLevel => [FileConstant.GameMatchLevelMap, FileConstant.GameMatchLevelVisitor],
            GameTypeEnum.CookingLevel => [], // it has no board
            _ => [FileConstant.FixLevelMap, FileConstant.FixVisitor],
        };
        // The path may name a file on the disk or a text of the game's content, so it is missing
        // only when neither has it. An empty list gives null, which makes a cooking level always
        // playable.
        return needed.Select(folder => SourceOf(folder, level))
            .FirstOrDefault(path => !File.Exists(path) && World.Current.Content.Find(path, ContentKind.Text) == null);
    }

    private static string ReadLevel(TableFolder folder, int level) => ReadEditorFile(SourceOf(folder, level));

    /// <summary>
    /// Level 7 gives the folder's name, "7." and the file type for the first path, and the game's
    /// folder name with "7" and no type for the second. Nothing is put between folder and number.
    /// </summary>
    private static string SourceOf(TableFolder folder, int level) =>
        SourceOf($"{folder.FOLDER_NAME}{level}.{folder.FILE_TYPE}", folder.GAME_FOLDER_NAME + level);

    /// <summary>
    /// Visitors with the same visitOrder keep their order in the file, as OrderBy is stable. Id and
    /// day hold the same number, once as text.
    /// </summary>
    private static FixVisitorScheduleProperty VisitorsOf(int day, List<FixVisitorProperty> visitors) =>
        new() { id = day.ToString(CultureInfo.InvariantCulture), day = day, roles = [.. visitors.OrderBy(visitor => visitor.visitOrder)] };

    /// <summary>
    /// Needs no autosort, since VisitorsOf puts the visitors in order itself.
    /// </summary>
    private FixVisitorScheduleProperty _LoadFixVisitor(TableFolder folder, int day) =>
        VisitorsOf(day, LoadEditorData<FixVisitorProperty>(SourceOf(folder, day), autosort: false).datas);
}
