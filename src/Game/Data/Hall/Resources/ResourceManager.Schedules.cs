/*
 * Turns semicolon-separated text into visiting schedules, and reads the cat positions and the word
 * list as plain strings. Each schedule loader takes its rows from ReadLines, has the story fields
 * parsed and sorts the rows by day. LoadSchedule2 and LoadSchedule5 also group the rows by role
 * and keep an unlock level with each group. That level is worked out from RoleEditData and
 * ZodiziEditData while the schedule loads, so the roles and the drinks have to be loaded before
 * it.
 */
using ClientDefine.Editor;
using QVFW;

namespace KVX;

// Tables of a line for each row: who visits when, where the cats sit, and the words that nobody may use.
public partial class ResourceManager
{
    public EditorData<ScheduleProperty>? ScheduleEditData { get; private set; }

    /// <summary>
    /// The key is the role id. Its lockProperty is the level of the first drink whose material
    /// equals the role's like_addition_drink, or 0 when the role or the drink is not found. It is a
    /// copy, so loading the drinks again does not change it until the schedule is loaded again too.
    /// </summary>
    public Dictionary<string, ScheduleDataProperty>? ScheduleBlockData { get; private set; }

    public Dictionary<string, ScheduleDataProperty5>? ScheduleBlockData5 { get; private set; }

    public string[]? CatPositionDefaultData { get; private set; }

    public string[]? CatPositionData { get; private set; }

    public List<string>? DirtyData { get; private set; }

    /// <summary>A line is day;story;story;other story;other story.</summary>
    public void LoadSchedule()
    {
        var rows = ReadLines(FileConstant.ScheduleEditor, 5).Select(_LoadSchedule_Parse);
        // ReadLines is lazy, so the file is read and its short lines are logged while this list is
        // built. The sort is stable: rows of the same day keep their order in the file.
        ScheduleEditData = new EditorData<ScheduleProperty> { datas = [.. rows.OrderBy(row => row.day)] };
    }

    private static ScheduleProperty _LoadSchedule_Parse(string[] fields)
    {
        return new ScheduleProperty
        {
            id = fields[0],
            day = Cell.Number(fields[0]),
            stories = [.. fields[1..3].Select(field => _LoadSchedule_ParseStory(field, hasRoleChange: true)).Where(IsFilled)],
            otherStories = [.. fields[3..5].Select(field => _LoadSchedule_ParseStory(field, hasRoleChange: false)).Where(IsFilled)],
        };

        // An id without roles, or roles without an id, is enough to keep a story. Blank fields are
        // dropped, so each list of a day holds from zero to two stories.
        static bool IsFilled(ScheduleStoryProperty story) => story.roleIds.Count > 0 || story.storyId.Length > 0;
    }

    /// <summary>A line is role;day;story;other story.</summary>
    public void LoadSchedule2() => ScheduleBlockData = ReadLines(FileConstant.ScheduleEditor2, 4).GroupBy(fields => fields[0]).ToDictionary(
        role => role.Key,
        role => new ScheduleDataProperty
        {
            lockProperty = UnlockLevelOf(role.Key),
            datas = [.. role.Select(_LoadSchedule_Parse2).OrderBy(visit => visit.day)],
        });

    private static ScheduleProperty2 _LoadSchedule_Parse2(string[] fields) => new()
    {
        id = fields[1],
        sRoleNo = fields[0],
        day = Cell.Number(fields[1]),
        story = _LoadSchedule_ParseStory2(fields[2], hasRoleChange: true),
        otherStory = _LoadSchedule_ParseStory2(fields[3], hasRoleChange: false),
    };

    /// <summary>A line is role;day;story;story;other story.</summary>
    public void LoadSchedule5() =>
        ScheduleBlockData5 = ReadLines(FileConstant.ScheduleEditor5, 5).GroupBy(fields => fields[0]).ToDictionary(
        role => role.Key,
        role => new ScheduleDataProperty5
        {
            lockProperty = UnlockLevelOf(role.Key),
            datas = [.. role.Select(_LoadSchedule_Parse5).OrderBy(visit => visit.day)],
        });

    /// <summary>
    /// Blank stories are kept here, unlike in _LoadSchedule_Parse. The list has two entries for
    /// each row, so an index still tells the first story field from the second.
    /// </summary>
    private static ScheduleProperty5 _LoadSchedule_Parse5(string[] fields) => new()
    {
        id = fields[1],
        sRoleNo = fields[0],
        day = Cell.Number(fields[1]),
        stories = [.. fields[2..4].Select(field => _LoadSchedule_ParseStory2(field, hasRoleChange: true))],
        otherStory = _LoadSchedule_ParseStory2(fields[4], hasRoleChange: false),
    };

    /// <summary>
    /// Only the ends of the whole text are trimmed. A blank line in the middle stays in the array
    /// and keeps the later lines at their index, and an empty text gives one empty string.
    /// </summary>
    public void LoadCatPositionD() => CatPositionDefaultData = ReadText(FileConstant.YardCatPositionD).Split('\n');

    public void LoadCatPosition() => CatPositionData = ReadText(FileConstant.YardCatPosition).Split('\n');

    public void LoadDirtyData() => DirtyData = [.. ThisFunction.SplitComma(ReadEditorFile(FileConstant.DirtyWordEditor.GAME_FILE_NAME))];

    private string ReadText(TableFile file) => ReadEditorTextFile(file.FILE_NAME, file.GAME_FILE_NAME).Trim();

    /// <summary>The fields of each line. A line with too few fields is logged and skipped.</summary>
    private IEnumerable<string[]> ReadLines(TableFile file, int count)
    {
        foreach (string line in ReadText(file).Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            string[] fields = line.Split(';', StringSplitOptions.TrimEntries);
            // Fields beyond the count are let through and ignored by the parsers, which index up
            // to the count without a check of their own.
            if (fields.Length < count)
            {
                Log.Error("Schedule line parse error:" + line);
                continue;
            }

            yield return fields;
        }
    }

    /// <summary>A story is roles,id[,changes of roles]; the roles are joined by "-".</summary>
    private static ScheduleStoryProperty _LoadSchedule_ParseStory(string field, bool hasRoleChange)
    {
        // For example, "a-b,12,c" gives the roles a and b, the story id 12 and, if hasRoleChange
        // is set, the role change c. An empty field still gives one empty part, so parts[0]
        // exists.
        string[] parts = field.Split(',', StringSplitOptions.TrimEntries);
        return new ScheduleStoryProperty
        {
            roleIds = parts[0].Length == 0 ? [] : [.. parts[0].Split('-')],
            storyId = parts.ElementAtOrDefault(1) ?? "",
            roleChange = hasRoleChange && parts.Length > 2 ? [.. parts[2].Split('-', StringSplitOptions.RemoveEmptyEntries)] : [],
        };
    }

    /// <summary>As a story, but an empty list of roles becomes one empty role id.</summary>
    private static ScheduleStoryProperty _LoadSchedule_ParseStory2(string field, bool hasRoleChange)
    {
        var story = _LoadSchedule_ParseStory(field, hasRoleChange);
        // Callers get at least one role id, so the first can be read without a check. The empty id
        // stands for no role.
        if (story.roleIds.Count == 0)
            story.roleIds.Add("");

        return story;
    }

    /// <summary>The level of the drink that a role likes.</summary>
    private int UnlockLevelOf(string roleId) => Util.GetListDataById(roleId, RoleEditData?.datas) is { } role
        ? ZodiziEditData?.datas.Find(drink => drink.material == role.like_addition_drink)?.level ?? 0
        : 0;
}
