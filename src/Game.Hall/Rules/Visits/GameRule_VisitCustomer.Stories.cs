using ClientDefine;
using ClientDefine.Editor;
using QVFW;
using static KVX.ResourceManager;

namespace GameRuleSpace;

// Finds the next story of each line, and the roles who have to come for it.
public static partial class GameRule_VisitCustomer
{
    private const int TriggerByChance = 1; // told if its role happens to come

    private static CustomerManager Customers => CustomerManager.Instance;

    private static IEnumerable<VisitCustomerInfo> Visitors => Records.GameCache?.DayVisit?.customers ?? [];

    /// <summary>Marks the stories of the day's visitors as told, so that their lines go on.</summary>
    public static void Settle6()
    {
        var chapter = Records.ChapterData!;
        string last = "";
        foreach (var visitor in Visitors)
        {
            if (visitor is not { role: { } role, stories: [var told, ..] } || EditorCommon.GetStoryEditorDataByNo(told.id) is not { } story)
                continue;

            last = story.id;
            if (story.IsBystanderMode() && ThisFunction.SplitComma(story.story_line_is).Length != 1)
                Engine.Log.Error("story line role number is 0!!");

            ClientDefineFunction.AddTriggerStory(chapter, OwnerOf(story, role.id), story);
        }

        chapter.currentDayStoryData = Customers.ChangeOfCustomers(chapter.currentDayStoryData, last);
        ClientDefineFunction.Save(chapter);
    }

    /// <summary>The roles who come to tell a story: one for each line whose next story can be told now.</summary>
    public static List<string> _GetNextUntriggeredStoryRole() =>
        [.. _GetNextLinesStories().Where(story => story.trigger_type != TriggerByChance && _ValidStoryCondition(story))
            .Select(story => ThisFunction.SplitComma(story.GetAllJoinedRoles()).FirstOrDefault()).OfType<string>()];

    public static List<StoryEditorProperty> _GetNextLinesStories() =>
        [.. Records.StoryLines.Keys.Select(_GetNextLineStory).OfType<StoryEditorProperty>()];

    /// <summary>
    /// The id of a line's last story. If that is a message that wasn't read yet, the result is "", and the line begins anew.
    /// </summary>
    public static string _GetTheLastTriggeredStory(string pLineRoleId) =>
        ClientDefineFunction.ReadTriggerdStories(Records.ChapterData!, pLineRoleId) is [.., var last] && last.IsTriggered() ? last.id : "";

    public static StoryEditorProperty? _GetNextTriggerStory(string pTheLastTriggeredStoryId, List<StoryEditorProperty> pRoleStoryList) =>
        pTheLastTriggeredStoryId.Length == 0
            ? pRoleStoryList.FirstOrDefault()
            : pRoleStoryList.Find(story => story.pre_story == pTheLastTriggeredStoryId);

    /// <summary>The next story of a line, or null. A line is named by the role to whom it belongs.</summary>
    public static StoryEditorProperty? _GetNextLineStory(string pLineRoleId) => Records.StoryLines.TryGetValue(pLineRoleId, out var stories)
        ? _GetNextTriggerStory(_GetTheLastTriggeredStory(pLineRoleId), stories)
        : null;

    /// <summary>The story that a visitor comes with.</summary>
    public static StoryEditorProperty? _GetCustomerStory6(string pRoleId) =>
        Records.StoryRoleMapping.TryGetValue(pRoleId, out string? line) && _GetNextLineStory(line) is { } story
            && _ValidStoryCondition(story) && ThisFunction.IsExistInArrayString(pRoleId, story.GetAllJoinedRoles()) ? story : null;

    public static bool _ValidStoryCondition(StoryEditorProperty? pStory) =>
        pStory is { show_position: (int)StoryShowPosition.Normal } && _IsMatchStoryTriggerCondition_likable(pStory);

    /// <summary>Whether the roles like the shop as much as a story asks for: "A01:20,A02:5".</summary>
    public static bool _IsMatchStoryTriggerCondition_likable(StoryEditorProperty pStory) =>
        ThisFunction.SplitComma(pStory.likability).Select(item => item.Split(':'))
            .All(parts => parts.Length < 2 || GameStore.GetRoleLikableValue(parts[0]) >= Cell.Number(parts[1]));

    /// <summary>The role to whose line a story belongs. A bystander tells a story of somebody else's line.</summary>
    private static string OwnerOf(StoryEditorProperty story, string tellerId) =>
        story.IsBystanderMode() && ThisFunction.SplitComma(story.story_line_is) is [var line] ? line : tellerId;
}
