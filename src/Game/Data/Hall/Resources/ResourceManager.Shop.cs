/*
 * Holds the shop and progress tables, each in a property that its own loader fills. A loader reads
 * the whole table through LoadCommonEditorData and swaps it in, so a property is null before the
 * first load and rows held from an earlier load are not updated. LoadAchievement goes further and
 * derives two lookups from its rows.
 */
using ClientDefine.Editor;

namespace KVX;

// The drinks, levels, tasks and goods.
public partial class ResourceManager
{
    public EditorData<GoodsProperty>? GoodsEditData { get; private set; }

    public void LoadGoods() => GoodsEditData = LoadCommonEditorData<GoodsProperty>(FileConstant.GoodsEditor);

    /// <summary>
    /// UnlockLevelOf searches these drinks while the role schedules load, so LoadZodizi has to run
    /// before LoadSchedule2 and LoadSchedule5.
    /// </summary>
    public EditorData<ZodiziProperty>? ZodiziEditData { get; private set; }

    public void LoadZodizi() => ZodiziEditData = LoadCommonEditorData<ZodiziProperty>(FileConstant.ZodiziEditor);

    public EditorData<ZodiziShopProperty>? ZodiziShopEditData { get; private set; }

    /// <summary>
    /// The rows are put in order of their level, so code that walks the list meets the levels in
    /// turn.
    /// </summary>
    public void LoadZodiziShop() =>
        ZodiziShopEditData = OrderByNumber(LoadCommonEditorData<ZodiziShopProperty>(FileConstant.ZodiziShopEditor), row => row.level);

    public EditorData<ZodiziShopDayBoxProperty>? ZodiziShopDayBoxEditData { get; private set; }

    public void LoadZodiziShopDayBox() =>
        ZodiziShopDayBoxEditData = LoadCommonEditorData<ZodiziShopDayBoxProperty>(FileConstant.ZodiziShopDayBoxEditor);

    public EditorData<ZodiziAdvanceProperty>? ZodiziAdvanceEditData { get; private set; }

    public void LoadZodiziAdvance() =>
        ZodiziAdvanceEditData = LoadCommonEditorData<ZodiziAdvanceProperty>(FileConstant.ZodiziAdvanceEditor);

    public EditorData<ZodiziMenu>? ZodiziMenuEditData { get; private set; }

    public void LoadZodiziMenu() => ZodiziMenuEditData = LoadCommonEditorData<ZodiziMenu>(FileConstant.ZodiziMenuEditor);

    public EditorData<LevelProperty>? LevelData { get; private set; }

    public void LoadLevel() => LevelData = LoadCommonEditorData<LevelProperty>(FileConstant.LevelEditor);

    public EditorData<AchievementProperty>? AchievementData { get; private set; }

    /// <summary>
    /// The key is the achievement type as a number. A type without rows has no key, so look it up
    /// with TryGetValue. It starts empty rather than null and can be read before LoadAchievement.
    /// </summary>
    public Dictionary<int, List<AchievementProperty>> AchievementDicData { get; private set; } = [];

    /// <summary>The types with a row that is not shown.</summary>
    public List<string> AchievementNoStatisticsDicData { get; private set; } = [];

    /// <summary>
    /// The table and both lookups change together here. Code that replaces AchievementData in
    /// another way must call _CheckAchievement as well, or the lookups keep describing the old
    /// rows.
    /// </summary>
    public void LoadAchievement()
    {
        AchievementData = LoadCommonEditorData<AchievementProperty>(FileConstant.AchievementEditor);
        _CheckAchievement(AchievementData.datas);
    }

    /// <summary>Sorts the achievements by their type.</summary>
    private void _CheckAchievement(List<AchievementProperty> rows)
    {
        // Rows of one type keep the order of the table, and rows that are not shown are included.
        AchievementDicData = rows.GroupBy(row => (int)row.type).ToDictionary(type => type.Key, type => type.ToList());
        // One row with show 0 is enough to list its type, even if other rows of that type are
        // shown. Two such rows of type 3 give "3" once. The entries are text, while the keys of
        // AchievementDicData are numbers.
        AchievementNoStatisticsDicData = [.. rows.Where(row => row.show == 0).Select(row => $"{(int)row.type}").Distinct()];
    }

    /// <summary>
    /// Main, daily and level tasks share one row type but come from three files, and each list is
    /// loaded by itself.
    /// </summary>
    public EditorData<TaskProperty>? MainTaskData { get; private set; }

    public void LoadMainTask() => MainTaskData = LoadCommonEditorData<TaskProperty>(FileConstant.MainTaskEditor);

    public EditorData<TaskProperty>? DailyTaskData { get; private set; }

    public void LoadDailyTask() => DailyTaskData = LoadCommonEditorData<TaskProperty>(FileConstant.DailyTaskEditor);

    public EditorData<TaskProperty>? LevelTaskData { get; private set; }

    public void LoadLevelTask() => LevelTaskData = LoadCommonEditorData<TaskProperty>(FileConstant.LevelTaskEditor);

    public EditorData<EmailRewardProperty>? EmailRewardData { get; private set; }

    public void LoadEmailReward() => EmailRewardData = LoadCommonEditorData<EmailRewardProperty>(FileConstant.EmailRewardEditor);

    public EditorData<MatchGradeUpgradeProperty>? MatchGradeUpgradeData { get; private set; }

    public void LoadMatchGradeUpgrade() =>
        MatchGradeUpgradeData = LoadCommonEditorData<MatchGradeUpgradeProperty>(FileConstant.MatchGradeUpgradeEditor);

    public EditorData<Day>? DayEditData { get; private set; }
}
