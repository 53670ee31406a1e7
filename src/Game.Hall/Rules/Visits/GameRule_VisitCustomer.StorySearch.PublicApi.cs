using System.Globalization;
using ClientDefine;
using ClientDefine.Editor;
using KVX;
using QVFW;
using static ClientDefine.Store;

namespace GameRuleSpace;

// How the first version of the plan found the next story. Besides each role's own line there were two lines of units: all stories of a unit
// are told before its line goes on with the next free unit.
public static partial class GameRule_VisitCustomer
{
    private static List<StoryEditorProperty> AllStories => Records.StoryEditData!.datas;

    /// <summary>A copy of the role's next story, or null when it has none.</summary>
    [PublicAPI]
    public static StoryEditorProperty? _FindRoleUntriggerStory(string pRoleId) =>
        ResourceManager.EditorCommon.GetStoryEditorDataByNo(_FindNextStory(pRoleId).FirstOrDefault() ?? "") is { id.Length: > 0 } story
            && IsOwnStory(story, pRoleId) ? Function.DeepCopy(story) : null;

    /// <summary>The stories that follow the role's last one, or else the first stories of lines that it hasn't begun.</summary>
    [PublicAPI]
    public static List<string> _FindNextStory(string pRoleId)
    {
        string last = _GetTheLastTriggeredStory(pRoleId);
        var next = last.Length == 0 ? [] : AllStories.FindAll(story => story.pre_story == last && IsOwnStory(story, pRoleId));
        return next.Count > 0 ? [.. next.Select(story => story.id)] : _FindFirstStory(pRoleId);
    }

    [PublicAPI]
    public static List<string> _FindFirstStory(string pRoleId) =>
        [.. AllStories.Where(story => IsBeginning(story) && ThisFunction.SplitComma(story.story_line_is).Any(role => role.Trim() == pRoleId)
            && !_IsStoryTriggered([story.id], pRoleId)).Select(story => story.id)];

    /// <summary>
    /// Whether all these stories are recorded for a role, read or not. Without a role, whether they are recorded for anybody.
    /// </summary>
    [PublicAPI]
    public static bool _IsStoryTriggered(string[] pStoryIdArray, string pRoleId)
    {
        var noted = Records.ChapterData!.triggeredRoles.Where(role => pRoleId.Length == 0 || role.id == pRoleId)
            .SelectMany(role => role.triggeredStories).Select(story => story.id).ToHashSet();
        return Array.TrueForAll(pStoryIdArray, noted.Contains);
    }

    [PublicAPI]
    public static void _AddStory(StoryEditorProperty pItem, List<StoryEditorProperty> pStoryList)
    {
        if (!pStoryList.Exists(story => story.id == pItem.id))
            pStoryList.Add(pItem);
    }

    /// <summary>Whether a role takes part in a story of somebody else's line.</summary>
    [PublicAPI]
    public static bool _IsInsteadedStoryRole(string pRoleId, StoryEditorProperty pStory) =>
        ThisFunction.IsExistInArrayString(pRoleId, pStory.GetJoinedStoryRoles())
            && !ThisFunction.IsExistInArrayString(pRoleId, pStory.story_line_is);

    /// <summary>
    /// Lets the roles of the present units come, and keeps those of later units away unless they take part in a present story.
    /// </summary>
    [PublicAPI]
    public static void _CheckStoryUnitLine(List<RoleEditorProperty> pStoryCustomerList, List<RoleEditorProperty> pPasserbyCustomerList,
        List<string> pMustComeStoryCustomerList, List<string> pMustComePasserbyCustomerList)
    {
        _CheckStoryUnitLine_GetRoles(out int maxUnit, out var expected, out var joined);
        SortByUnit(maxUnit, expected, joined, pStoryCustomerList, pPasserbyCustomerList, pMustComeStoryCustomerList);
    }

    /// <summary>Lets all roles come who take part in a story of the present units, and keeps those of later units away.</summary>
    [PublicAPI]
    public static void _CheckStoryUnitLine2(List<RoleEditorProperty> pStoryCustomerList, List<RoleEditorProperty> pPasserbyCustomerList,
        List<string> pMustComeStoryCustomerList, List<string> pMustComePasserbyCustomerList)
    {
        _CheckStoryUnitLine_GetRoles2(out int maxUnit, out var expected);
        SortByUnit(maxUnit, expected, [], pStoryCustomerList, pPasserbyCustomerList, pMustComeStoryCustomerList);
    }

    [PublicAPI]
    public static void _CheckStoryUnitLine_GetRoles(out int pMaxUnit, out List<string> pMustOccuredRoles, out List<string> pJoinedRoles)
    {
        pMustOccuredRoles = [];
        pJoinedRoles = [];
        foreach (var story in PresentStories(out pMaxUnit))
        {
            _CheckStoryUnitLine_ParseBelongedRoles(story, pMustOccuredRoles);
            AddOnce(ThisFunction.SplitComma(story.GetJoinedStoryRoles()), pJoinedRoles);
            if (story.Is3NonDiscovery(out string owner))
                AddOnce([owner], pMustOccuredRoles);
        }
    }

    [PublicAPI]
    public static void _CheckStoryUnitLine_GetRoles2(out int pMaxUnit, out List<string> pMustOccuredRoles)
    {
        _CheckStoryUnitLine_GetRoles(out pMaxUnit, out pMustOccuredRoles, out var joined);
        AddOnce(joined, pMustOccuredRoles);
    }

    /// <summary>Begins the two lines of units.</summary>
    [PublicAPI]
    public static void _CheckStoryUnitLine_Init(List<TriggeredUnitLine> pTriggeredUnitLines)
    {
        if (pTriggeredUnitLines.Count > 0)
            return;

        pTriggeredUnitLines.AddRange(new[] { 1, 2 }.Select(line =>
            new TriggeredUnitLine { id = $"{line}", units = [new TriggeredUnit { id = $"{-line}" }] }));
    }

    /// <summary>The next story of each line's unit, by the unit's number; "" when the unit has no more.</summary>
    [PublicAPI]
    public static Dictionary<int, string> _CheckStoryUnitLine_GetOccuredUnitInfo(List<TriggeredUnitLine> pTriggeredUnitLines)
    {
        Dictionary<int, string> stories = [];
        foreach (var unit in pTriggeredUnitLines.Select(line => line.units.LastOrDefault()).OfType<TriggeredUnit>())
        {
            int number = Cell.Number(unit.id);

            // A unit without told stories was opened on a day that was lost, so it begins with its first story.
            stories[number] = unit.stories is not [.., var last] ? FirstOfUnit(number)?.id ?? ""
                : !_CheckStoryUnitLine_IsTriggered(last) ? last
                : AllStories.Find(story => story.story_unit == number && story.pre_story == last)?.id ?? "";
        }

        return stories;
    }

    /// <summary>Whether no story of a line was told yet.</summary>
    [PublicAPI]
    public static bool _CheckStoryUnitLine_IsInitializeState(TriggeredUnitLine pUnitLine) =>
        pUnitLine.units.Count < 2 && pUnitLine.units.LastOrDefault() is not { stories.Count: > 0 };

    /// <summary>Whether a story was triggered. False only for one that is recorded but wasn't read.</summary>
    [PublicAPI]
    public static bool _CheckStoryUnitLine_IsTriggered(string pStoryId) => Records.ChapterData!.triggeredRoles
        .SelectMany(role => role.triggeredStories).Where(story => story.id == pStoryId).All(story => story.IsTriggered());

    /// <summary>The next unit that has stories, or -1.</summary>
    [PublicAPI]
    public static int _CheckStoryUnitLine_FindNextUnitNo(int pUnitNo) =>
        AllStories.Select(story => story.story_unit).Where(unit => unit >= 1 && unit > pUnitNo).DefaultIfEmpty(-1).Min();

    [PublicAPI]
    public static List<int> _CheckStoryUnitLine_GetCurrentUnitNo() =>
        [.. Records.ChapterData!.triggeredUnitLines.Where(line => line.units.Count > 0).Select(line => Cell.Number(line.units[^1].id))];

    [PublicAPI]
    public static void _CheckStoryUnitLine_ParseBelongedRoles(StoryEditorProperty pStory, List<string> pRoles) =>
        AddOnce(ThisFunction.SplitComma(pStory.story_line_is), pRoles);

    /// <summary>The next story of each of the two story lines. A line that has finished its unit goes on with the next unit.</summary>
    [PublicAPI]
    private static List<StoryEditorProperty> PresentStories(out int maxUnit)
    {
        var lines = Records.ChapterData!.triggeredUnitLines;
        _CheckStoryUnitLine_Init(lines);
        var next = _CheckStoryUnitLine_GetOccuredUnitInfo(lines);
        maxUnit = next.Keys.DefaultIfEmpty(-1).Max();

        List<StoryEditorProperty> stories = [];
        foreach (var line in lines)
        {
            StoryEditorProperty? story = null;
            if (line.units is [.., var unit])
            {
                if (Cell.Number(unit.id) < 1)
                    line.units.Remove(unit);
                else
                    story = ResourceManager.EditorCommon.GetStoryEditorDataByNo(next[Cell.Number(unit.id)]);
            }

            // After the last unit a line has no more stories.
            if (story == null && _CheckStoryUnitLine_FindNextUnitNo(maxUnit) is >= 1 and var opened)
            {
                maxUnit = opened;
                line.units.Add(new TriggeredUnit { id = opened.ToString(CultureInfo.InvariantCulture) });
                story = FirstOfUnit(opened);
            }

            if (story != null)
                stories.Add(story);
        }

        ClientDefineFunction.Save(Records.ChapterData);
        return stories;
    }

    [PublicAPI]
    private static void SortByUnit(int maxUnit, List<string> expected, List<string> joined,
        List<RoleEditorProperty> storyPool, List<RoleEditorProperty> passersby, List<string> expectedRoles)
    {
        foreach (string role in expected)
            _DeleteCounterRoleById(role, storyPool);

        AddOnce(expected, expectedRoles);
        var present = _CheckStoryUnitLine_GetCurrentUnitNo();
        var later = RolesOf(story => story.story_unit > maxUnit);
        var current = RolesOf(story => present.Contains(story.story_unit));
        storyPool.RemoveAll(role => later.Contains(role.id) && !joined.Contains(role.id));

        foreach (var role in Records.ChapterData!.triggeredRoles.Select(role => RoleOf(role.id)).OfType<RoleEditorProperty>())
        {
            if (role.role_type != (int)RoleType.Story || role.IsSpecial() || current.Contains(role.id) || later.Contains(role.id))
                continue;

            if (!passersby.Contains(role))
                passersby.Add(role);
        }

        static HashSet<string> RolesOf(Predicate<StoryEditorProperty> isMeant) =>
            [.. AllStories.FindAll(isMeant).SelectMany(story => ThisFunction.SplitComma(story.story_line_is))];
    }

    [PublicAPI]
    private static StoryEditorProperty? FirstOfUnit(int unit) => AllStories.Find(story => story.story_unit == unit && IsBeginning(story));

    /// <summary>
    /// Whether a line begins with this story. Most stories have a version for each keeper, and only the one for the player's keeper counts.
    /// </summary>
    [PublicAPI]
    private static bool IsBeginning(StoryEditorProperty story) => !story.HasPreStory() && story.id.EndsWith(MaleVariant) == IsKeeperMale;

    [PublicAPI]
    private static bool IsOwnStory(StoryEditorProperty story, string roleId) =>
        ThisFunction.IsExistInArrayString(roleId, story.story_line_is) || (story.Is3NonDiscovery(out string owner) && owner == roleId);

    [PublicAPI]
    private static void AddOnce(IEnumerable<string> ids, List<string> list) =>
        list.AddRange([.. ids.Distinct().Where(id => !list.Contains(id))]);
}
