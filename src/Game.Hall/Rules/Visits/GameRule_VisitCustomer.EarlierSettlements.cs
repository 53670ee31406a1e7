using ClientDefine;
using ClientDefine.Editor;
using KVX;
using QVFW;
using static ClientDefine.Store;
using static Definition.Store;
using static KVX.ResourceManager;

namespace GameRuleSpace;

// Older versions of Settle6, which records the told stories after a day. They also sent the messages and hid the finds that follow from
// these stories.
public static partial class GameRule_VisitCustomer
{
    /// <summary>Records the stories told in the level, and then triggers what follows from them.</summary>
    public static void Settle()
    {
        SettleLevelStories();
        _CheckVisitorMessageAndDiscoveryStory();
        _CheckStoryOtherCondition();
    }

    /// <summary>Records the stories told in the level, and triggers the messages that the schedule has for the day.</summary>
    [PublicAPI]
    public static void Settle3()
    {
        SettleLevelStories();
        _CheckVisitorMessageAndDiscoveryStory3();
        _CheckStoryOtherCondition();
    }

    /// <summary>Records the stories of the visitors, and triggers the messages of the lines that have reached a class day today.</summary>
    [PublicAPI]
    public static void Settle4()
    {
        SettleVisitorStories();
        _CheckVisitorMessageAndDiscoveryStory4();
    }

    /// <summary>Records the stories of the visitors, and triggers the messages that any line has for the day.</summary>
    [PublicAPI]
    public static void Settle5()
    {
        SettleVisitorStories();
        _CheckVisitorMessageAndDiscoveryStory5();
    }

    /// <summary>Records a story as told, makes its role a friend, and changes the states of roles as the story says.</summary>
    public static void _AddTriggerDetail(string pRoleId, string pStoryId)
    {
        if (EditorCommon.GetStoryEditorDataByNo(pStoryId) is not { } story)
            return;

        string owner = OwnerOf(story, pRoleId);
        ClientDefineFunction.AddTriggerStory(Records.ChapterData!, owner, story);

        // The login doesn't read the list of friends.
        Records.LoadCommunicationData();
        ClientDefineFunction.AddCustomerFriend(new Communication { friendRoles = Records.CommunicationData }, owner);
        _CheckRoleChangeStatus(story);
    }

    /// <summary>Sets the new states of roles that a story lists: "A01:2,A02:3".</summary>
    public static void _CheckRoleChangeStatus(StoryEditorProperty pStory)
    {
        foreach (string item in ThisFunction.SplitComma(pStory.custom_status.Trim()))
        {
            if (item.Split(':') is [var role, var status])
                _CheckRoleChangeStatus_SaveTriggerRole(role, Cell.Number(status));
        }
    }

    public static void _CheckRoleChangeStatus_SaveTriggerRole(string pRoleId, int pRoleChangeStatus)
    {
        var chapter = Records.ChapterData!;
        if (chapter.triggeredRoles.Find(role => role.id == pRoleId) is { } known)
            known.roleChangeStatus = pRoleChangeStatus;
        else
            chapter.triggeredRoles.Add(new TriggeredRole { id = pRoleId, roleChangeStatus = pRoleChangeStatus });

        ClientDefineFunction.Save(chapter);
    }

    /// <summary>Records which branch of a story the player has chosen.</summary>
    public static void _CheckTriggerBranchStory(TriggerStoryCache cacheTmp)
    {
        foreach (var choice in cacheTmp.branchPairs)
        {
            if (cacheTmp.caches.ElementAtOrDefault(Cell.Number(choice.key)) is not { } told)
                continue;

            var stories = ClientDefineFunction.ReadTriggerdStories(Records.ChapterData!, told.trigerCustomer);
            if (stories.Find(story => story.id == told.storyId) is not { } noted)
                continue;

            noted.hasBranchStory = true;
            noted.branchStoryId = choice.value;
            ClientDefineFunction.SaveTriggerdStory(Records.ChapterData!, told.trigerCustomer, noted);
        }
    }

    /// <summary>Triggers the messages and finds that follow from the last story of each visitor.</summary>
    public static void _CheckVisitorMessageAndDiscoveryStory()
    {
        var chapter = Records.ChapterData!;

        // Collected before anything is triggered, as a message that is sent to a role becomes that role's last story.
        var last = Visitors.Select(visitor => visitor.role?.id).Distinct()
            .Select(id => chapter.triggeredRoles.Find(role => role.id == id)).OfType<TriggeredRole>()
            .Select(role => (role.id, Story: role.triggeredStories.LastOrDefault()?.id ?? "")).ToList();
        foreach (var (role, story) in last)
            _CheckNextMessageAndDiscoveryStory(role, story);
    }

    /// <summary>Triggers the messages that the schedule has for the day.</summary>
    [PublicAPI]
    public static void _CheckVisitorMessageAndDiscoveryStory3()
    {
        var today = Util.GetListDataById(GameRule.Common.Day.GetCurrentDay(), Schedule);
        today?.otherStories.ForEach(Trigger);
    }

    /// <summary>Triggers the messages of the lines that have reached a class day today.</summary>
    [PublicAPI]
    public static void _CheckVisitorMessageAndDiscoveryStory4()
    {
        foreach (var (days, classDay, gameDay) in LineProgress())
        {
            if (gameDay == GameRule.Common.Day.GetCurrentDay() && Util.GetListDataById(classDay, days) is { } row)
                Trigger(row.otherStory);
        }
    }

    /// <summary>Triggers the messages that any line has for the day.</summary>
    [PublicAPI]
    public static void _CheckVisitorMessageAndDiscoveryStory5()
    {
        int day = GameRule.Common.Day.GetCurrentDay();
        foreach (var block in ScheduleBlocks5.Values)
        {
            var row = Util.GetListDataById(day, block.datas);
            string? missing = row switch
            {
                null => "sProperty is null",
                { id: "" } => "sProperty is invalid",
                { otherStory: null } => "otherStory is null",
                { otherStory.roleIds: null } => "roleIds is null",
                _ => null,
            };
            if (missing == null)
                Trigger(row!.otherStory!);
            else
                Engine.Log.Warn($"CheckVisitorMessageAndDiscoveryStory5:day {day},{missing}");
        }
    }

    public static void _CheckNextMessageAndDiscoveryStory(string pRoleId, string pStoryId)
    {
        foreach (var story in _FindNextMessageOrDiscoveryStory(pRoleId, pStoryId).Where(_IsMatchStoryTriggerCondition_likable))
            _TriggerMessageAndDiscoveryStory(pRoleId, story);
    }

    /// <summary>The messages and finds of a role that follow from a story, and those that need no earlier one.</summary>
    public static List<StoryEditorProperty> _FindNextMessageOrDiscoveryStory(string pRoleId, string pPreStoryId) =>
        Records.StoryEditData!.datas.FindAll(story => story.show_position != (int)StoryShowPosition.Normal
            && (!story.HasPreStory() || story.pre_story == pPreStoryId)
            && ThisFunction.IsExistInArrayString(pRoleId, story.GetJoinedStoryRoles()));

    /// <summary>Records a message or find as triggered. A message is also recorded for the role to whom it is addressed.</summary>
    public static void _TriggerMessageAndDiscoveryStory(string pRoleId, StoryEditorProperty pStory)
    {
        _AddTriggerDetail(pRoleId, pStory.id);
        string addressee = pStory.GetAllJoinedRoles();
        if (pStory.show_position != (int)StoryShowPosition.Message || addressee.Length == 0 || addressee == pRoleId)
            return;

        ClientDefineFunction.AddTriggerStory(Records.ChapterData!, addressee, pStory);
    }

    [PublicAPI]
    public static void _TriggerMessageAndDiscoveryStory3(string pRoleId, string pStoryId)
    {
        if (pRoleId.Length == 0 || pStoryId.Length == 0)
            return;

        if (EditorCommon.GetStoryEditorDataByNo(pStoryId) is { } story)
            _TriggerMessageAndDiscoveryStory(pRoleId, story);
    }

    /// <summary>Continues the stories whose waiting time is over.</summary>
    public static void _CheckStoryOtherCondition()
    {
        foreach (var role in Records.ChapterData!.triggeredRoles)
        {
            for (int i = 0; i < role.triggeredStories.Count; i++)
            {
                var story = role.triggeredStories[i];
                _CheckStoryOtherCondition_NextTime(ref story);
            }
        }

        ClientDefineFunction.Save(Records.ChapterData!);
    }

    public static void _CheckStoryOtherCondition_NextTime(ref TriggeredStory pTriggeredStory)
    {
        string time = pTriggeredStory.otherCondition.nextTriggerTime.Trim();
        if (time.Split(':').Length == 2 && GameRule.Common.IsReachNextVisitTime(time))
            pTriggeredStory.otherCondition.nextTriggerTime = "";
    }

    private static void SettleLevelStories()
    {
        if (Records.GameCache?.TriggerStory is not { } told)
            return;

        foreach (var story in told.caches)
            _AddTriggerDetail(story.trigerCustomer, story.storyId);

        _CheckTriggerBranchStory(told);
    }

    [PublicAPI]
    private static void SettleVisitorStories()
    {
        foreach (var visitor in Visitors)
        {
            if (visitor is { role: { } role, stories: [var story, ..] })
                _AddTriggerDetail(role.id, story.id);
        }
    }

    [PublicAPI]
    private static void Trigger(ScheduleStoryProperty entry)
    {
        foreach (string role in entry.roleIds)
            _TriggerMessageAndDiscoveryStory3(role, entry.storyId);
    }
}
