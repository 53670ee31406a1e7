using ClientDefine;
using ClientDefine.Editor;
using KVX;
using QVFW;

namespace GameRuleSpace;

// The steps of the first version of the plan for a day. It had no schedule: every role of the chapter could come, with the next of its own
// stories that wasn't told yet.
public static partial class GameRule_VisitCustomer
{
    private const int ChangedToPasserby = 2;
    private const int NoVisitTime = -1, BarredForGood = 0, NotYet = 1, DueToday = 2, Overdue = 3;

    /// <summary>Sorts all roles into lists. Those who have to come are moved from the first lists to the last two.</summary>
    [PublicAPI]
    public static void _FilterGameRole(List<string> pMustComeRoleIds, List<string> pMustNotComeList,
        out List<RoleEditorProperty> pStoryCustomerList, out List<RoleEditorProperty> pPasserbyCustomerList,
        out List<string> pMustComeStoryCustomerList, out List<string> pMustComePasserbyCustomerList)
    {
        pStoryCustomerList = [];
        pPasserbyCustomerList = [];
        pMustComeStoryCustomerList = [];
        pMustComePasserbyCustomerList = [];

        int chapter = Records.PlayerData!.curChapterNo;
        foreach (var role in Records.RoleEditData!.datas)
        {
            if (pMustNotComeList.Contains(role.id))
                continue;

            bool isExpected = pMustComeRoleIds.Remove(role.id);
            bool isPasserby = role.role_type == (int)RoleType.Passerby;
            bool isOfChapter = role.chapter_no_array.Length == 0
                ? role.chapter_no == chapter
                : ThisFunction.IsExistInArrayString($"{chapter}", role.chapter_no_array);
            if (isPasserby ? role.IsSpecial() : role.role_type != (int)RoleType.Story || !isOfChapter)
                continue;

            bool passesBy = isPasserby || _IsRoleChangedStatus_Passerby(role.id);
            (passesBy ? pPasserbyCustomerList : pStoryCustomerList).Add(role);
            if (isExpected)
                (passesBy ? pMustComePasserbyCustomerList : pMustComeStoryCustomerList).Add(role.id);
        }
    }

    /// <summary>Whether a story role has become a passer-by after its story.</summary>
    [PublicAPI]
    public static bool _IsRoleChangedStatus_Passerby(string pRoleId) =>
        Records.ChapterData!.triggeredRoles.Find(role => role.id == pRoleId)?.roleChangeStatus == ChangedToPasserby;

    /// <summary>
    /// Adds the roles whose time to come again has arrived, and clears that time. Also lists those who have to stay away for now.
    /// </summary>
    [PublicAPI]
    public static void _CheckMustCustomers(ref List<string>? pMustComeRoleIds, out List<string> pMustNotComeList)
    {
        pMustComeRoleIds ??= [];
        pMustNotComeList = [];
        bool isChanged = false;
        foreach (var role in Records.ChapterData!.triggeredRoles)
        {
            int code = _GetVisitTimeCode(role.nextVisitTime);
            if (code == NoVisitTime)
                continue;

            var list = code is BarredForGood or NotYet ? pMustNotComeList : pMustComeRoleIds;
            if (!list.Contains(role.id))
                list.Add(role.id);
            if (code is BarredForGood or NotYet)
                continue;

            role.nextVisitTime = "";
            isChanged = true;
        }

        if (isChanged)
            ClientDefineFunction.Save(Records.ChapterData);
    }

    /// <summary>Compares the next day with the time of a visit. "10:3" means three days after day 10.</summary>
    [PublicAPI]
    public static int _GetVisitTimeCode(string pNextVisitTime)
    {
        if (pNextVisitTime.Trim().Split(':') is not [var begin, var days])
            return NoVisitTime;

        int passed = GameRule.Common.Day.GetNextDay() - Cell.Number(begin);
        int wait = Cell.Number(days);
        return passed <= 0 ? NoVisitTime
            : wait < 0 ? BarredForGood
            : passed < wait ? NotYet
            : passed == wait ? DueToday
            : Overdue;
    }

    /// <summary>Clears the times of visits that were missed.</summary>
    [PublicAPI]
    public static void _ClearTriggerRoleVisitTime()
    {
        foreach (var role in Records.ChapterData!.triggeredRoles)
        {
            if (_GetVisitTimeCode(role.nextVisitTime) == Overdue)
                role.nextVisitTime = "";
        }

        ClientDefineFunction.Save(Records.ChapterData);
    }

    /// <summary>Removes from the passers-by all roles that come, or could come, with a story.</summary>
    [PublicAPI]
    public static void _RefilterPassbyRole(List<RoleEditorProperty> pStoryCustomerList, List<VisitCustomerInfo> pSelectedCustomerList,
        List<VisitCustomerInfo> pSpecialPassbyList, List<RoleEditorProperty> pPasserbyCustomerList)
    {
        var others = pSelectedCustomerList.Concat(pSpecialPassbyList).Select(visitor => visitor.role!);
        foreach (var role in pStoryCustomerList.Concat(others))
            _DeleteRepeatPasserbyRole(role.id, pPasserbyCustomerList);
    }

    [PublicAPI]
    public static void _DeleteRepeatPasserbyRole(string pRoleId, List<RoleEditorProperty> pPasserbyCustomerList)
    {
        if (pRoleId.Length > 0)
            _DeleteCounterRoleById(pRoleId, pPasserbyCustomerList);
    }

    [PublicAPI]
    public static void _DeleteCounterRoleById(string pRoleId, List<RoleEditorProperty> pCountList)
    {
        if (Util.GetListIndexById(pRoleId, pCountList) is >= 0 and var place)
            pCountList.RemoveAt(place);
    }

    /// <summary>
    /// Chooses two to four roles with stories, beginning with those who have to come, and all who take part in these stories.
    /// </summary>
    [PublicAPI]
    public static int _SelectStoryCustomers(List<RoleEditorProperty> pStoryCustomerList, List<string> pMustComeStoryCustomerList,
        out List<VisitCustomerInfo> pSelectedCustomerList, out List<VisitCustomerInfo> pSpecialPassbyList)
    {
        pSelectedCustomerList = [];
        pSpecialPassbyList = [];

        int number = ServerRule.CalculateStoryCustomerNumber(), open = number;
        List<RoleEditorProperty> pool = [.. pStoryCustomerList];
        while (open > 0 && pool.Count > 0)
        {
            string next = pMustComeStoryCustomerList.FirstOrDefault() ?? "";
            if (next.Length > 0)
                pMustComeStoryCustomerList.RemoveAt(0);

            _SelectStoryVisitor(next, null, pool, pSelectedCustomerList, ref open, pSpecialPassbyList);
        }

        return number - Math.Max(0, open);
    }

    /// <param name="pRoleId">Empty for anybody of the pool.</param>
    /// <param name="count">The places that are still open.</param>
    [PublicAPI]
    public static void _SelectStoryVisitor(string pRoleId, StoryEditorProperty? pRoleStory, List<RoleEditorProperty> pCountList,
        List<VisitCustomerInfo> pResults, ref int count, List<VisitCustomerInfo> pSpecialPassbyList)
    {
        if (pCountList.Count == 0)
            return;
        if ((pRoleId.Length == 0 ? Function.AnyOf(pCountList) : Util.GetListDataById(pRoleId, pCountList)) is not { } role)
            return;

        pResults.Add(NewVisitor(role, pRoleStory));
        pCountList.Remove(role);
        count--;
        _CheckCustomerStoryCondition(role.id, pCountList, pResults, ref count, pSpecialPassbyList);
    }

    [PublicAPI]
    public static void _CheckCustomerStoryCondition(string pRoleId, List<RoleEditorProperty> pCountList,
        List<VisitCustomerInfo> pResults, ref int count, List<VisitCustomerInfo> pSpecialPassbyList)
    {
        int open = count;
        TellNextStory(pRoleId, pResults, pSpecialPassbyList, story => _IsInsteadedStoryRole(pRoleId, story), (other, story) =>
        {
            if (open > 0)
                _SelectStoryVisitor(other, story, pCountList, pResults, ref open, pSpecialPassbyList);
        });
        count = open;
    }

    /// <summary>A second version: chooses only the roles who have to come, however many they are.</summary>
    [PublicAPI]
    public static int _SelectStoryCustomers2(List<RoleEditorProperty> pStoryCustomerList, List<string> pMustComeStoryCustomerList,
        out List<VisitCustomerInfo> pSelectedCustomerList, out List<VisitCustomerInfo> pSpecialPassbyList)
    {
        pSelectedCustomerList = [];
        pSpecialPassbyList = [];
        List<RoleEditorProperty> pool = [.. pStoryCustomerList];
        foreach (string id in pMustComeStoryCustomerList)
            _SelectStoryVisitor2(id, null, pool, pSelectedCustomerList, pSpecialPassbyList);

        return pSelectedCustomerList.Count;
    }

    [PublicAPI]
    public static void _SelectStoryVisitor2(string pRoleId, StoryEditorProperty? pRoleStory, List<RoleEditorProperty> pCountList,
        List<VisitCustomerInfo> pResults, List<VisitCustomerInfo> pSpecialPassbyList)
    {
        // A role that comes for somebody else's story doesn't come a second time for its own.
        if (_SelectStoryVisitor_IsExistRole(pRoleId, pResults) || _GetRoleFromVisitorContainer(pRoleId, pCountList) is not { } role)
            return;

        pResults.Add(NewVisitor(role, pRoleStory));
        if (pRoleStory == null)
            _CheckCustomerStoryCondition2(role.id, pCountList, pResults, pSpecialPassbyList);
    }

    /// <summary>Removes a role from the pool and returns it. A role that isn't in the pool is looked up in the table.</summary>
    /// <param name="pRoleId">Empty for anybody of the pool.</param>
    [PublicAPI]
    public static RoleEditorProperty? _GetRoleFromVisitorContainer(string pRoleId, List<RoleEditorProperty> pCountList)
    {
        var role = pRoleId.Length > 0 ? Util.GetListDataById(pRoleId, pCountList)
            : pCountList.Count > 0 ? Function.AnyOf(pCountList)
            : null;
        if (role == null)
            return RoleOf(pRoleId);

        pCountList.Remove(role);
        return role;
    }

    [PublicAPI]
    public static void _CheckCustomerStoryCondition2(string pRoleId, List<RoleEditorProperty> pCountList,
        List<VisitCustomerInfo> pResults, List<VisitCustomerInfo> pSpecialPassbyList) =>
        TellNextStory(pRoleId, pResults, pSpecialPassbyList, story => story.IsBystanderMode(),
            (other, story) => _SelectStoryVisitor2(other, story, pCountList, pResults, pSpecialPassbyList));

    /// <summary>Adds the role's next story to the last visitor. The number of stories with several roles is limited.</summary>
    [PublicAPI]
    private static void TellNextStory(string roleId, List<VisitCustomerInfo> visitors, List<VisitCustomerInfo> specials,
        Func<StoryEditorProperty, bool> isStandIn, Action<string, StoryEditorProperty> call)
    {
        if (_FindRoleUntriggerStory(roleId) is not { } story || !_IsMatchStoryTriggerCondition_likable(story))
            return;

        if (story.show_position != (int)StoryShowPosition.Normal)
        {
            _TriggerMessageAndDiscoveryStory(roleId, story);
            return;
        }

        bool isShared = ThisFunction.SplitComma(story.GetAllJoinedRoles()).Length > 1;
        if (isShared && multiRoleStoryCounter >= MULTI_ROLE_STORY_NUMBER)
            return;

        var visitor = visitors[^1];
        _AddStory(story, visitor.stories!);
        if (isStandIn(story) && RoleOf(ThisFunction.SplitComma(story.GetJoinedStoryRoles()).FirstOrDefault() ?? "") is { } owner)
            visitor.role = owner;
        if (!isShared)
            return;

        CallOthers(visitor.role!.id, story, specials, id => call(id, story));
        multiRoleStoryCounter++;
    }
}
