using ClientDefine;
using ClientDefine.Editor;
using KVX;
using QVFW;

namespace GameRuleSpace;

// Older versions of the plan for a day, before CalculateVisitInfo6. Calculate reads from one schedule who comes with a story, and
// Calculate4 from a schedule for each line of stories. In both, passers-by fill the rest of the day. For CalculateVisitInfo5 a table names
// all visitors, and the schedules only give them their stories.
public static partial class GameRule_VisitCustomer
{
    private const int PassersbyOfDay = 3;
    private const char MaleVariant = 'B';

    // Only the older plans use the schedules, so they are loaded on first use.
    private static List<ScheduleProperty> Schedule =>
        (Records.ScheduleEditData ?? Loaded(Records.LoadSchedule, () => Records.ScheduleEditData)).datas;

    private static Dictionary<string, ScheduleDataProperty> ScheduleBlocks =>
        Records.ScheduleBlockData ?? Loaded(Records.LoadSchedule2, () => Records.ScheduleBlockData);

    private static Dictionary<string, ScheduleDataProperty5> ScheduleBlocks5 =>
        Records.ScheduleBlockData5 ?? Loaded(Records.LoadSchedule5, () => Records.ScheduleBlockData5);

    private static bool IsKeeperMale => Records.UserData?.sex == 1;

    /// <summary>
    /// Chooses the customers of the next day: those with a story, then passers-by. Customers who share a story come first, all others in
    /// random order.
    /// </summary>
    /// <param name="pMustComeRoleIds">Is not used.</param>
    /// <returns>The number of places that are left beside the stories.</returns>
    [PublicAPI]
    public static int Calculate(int pAllCustomerNum, out List<VisitCustomerInfo> pCustomerList, List<string>? pMustComeRoleIds)
    {
        int tellers = _SelectStoryCustomers3(out var selected, out var specials);
        _FilterPasserbyRole3(out var passersby, out var expected);
        pCustomerList = Gather(selected, specials, passersby, expected, pAllCustomerNum - tellers - specials.Count);
        return pAllCustomerNum - tellers;
    }

    [PublicAPI]
    public static int _SelectStoryCustomers3(out List<VisitCustomerInfo> pSelectedCustomerList,
        out List<VisitCustomerInfo> pSpecialPassbyList)
    {
        pSelectedCustomerList = [];
        pSpecialPassbyList = [];
        var today = Util.GetListDataById(GameRule.Common.Day.GetNextDay(), Schedule);
        foreach (var (role, story) in (today?.stories ?? []).SelectMany(VisitsOf))
            _SelectStoryVisitor3(role, story, pSelectedCustomerList, pSpecialPassbyList);

        return pSelectedCustomerList.Count;
    }

    /// <summary>Finds the passers-by. Roles whose story was told some days ago belong to them too, as the schedule says.</summary>
    [PublicAPI]
    public static void _FilterPasserbyRole3(out List<RoleEditorProperty> pPasserbyCustomerList, out List<string> pMustPasserbyCustomerList)
    {
        int today = Util.GetListIndexById(GameRule.Common.Day.GetNextDay(), Schedule);
        var changes = Schedule.Take(today).SelectMany(row => row.stories.SelectMany(story => ChangesOf(story, row.day)));
        pPasserbyCustomerList = Passersby(changes);
        pMustPasserbyCustomerList = [];
    }

    /// <param name="calculateNextDay">Whether to plan a new day; otherwise the stories of the last day come again.</param>
    [PublicAPI]
    public static VisitInfo CalculateVisitInfo4(bool calculateNextDay, List<string>? pMustComeRoleIds)
    {
        var info = new VisitInfo();
        int day = GameRule.Common.Day.GetNextDay();
        int tellers = Calculate4(calculateNextDay, PassersbyOfDay, pMustComeRoleIds, out info.customers);
        info.zodiziLvs = ServerRule.CalculateZodiziLevel4(day, tellers + PassersbyOfDay, Records.ChapterData!.win);
        info.zodiziKinds = GetZodiziKind2(info.customers, day, ref info.zodiziLvs);
        info.waitingTimes = _CalculateWaitingTime(info.zodiziLvs, info.customers);
        info.barCats = CatsAtBar;
        return info;
    }

    /// <summary>
    /// Chooses the customers of the next day by the lines of the stories. Each line moves on by one entry, a class day, whenever a new day
    /// is planned.
    /// </summary>
    /// <param name="pMustComeRoleIds">Is not used.</param>
    /// <returns>The number of visitors with a story.</returns>
    [PublicAPI]
    public static int Calculate4(bool calculateNextDay, int pPasserbyNum,
        List<string>? pMustComeRoleIds, out List<VisitCustomerInfo> pCustomerList)
    {
        int tellers = _SelectStoryCustomers4(calculateNextDay, out var selected, out var specials);
        _FilterPasserbyRole4(out var passersby, out var expected);
        pCustomerList = Gather(selected, specials, passersby, expected, pPasserbyNum);
        return tellers;
    }

    [PublicAPI]
    public static int _SelectStoryCustomers4(
        bool calculateNextDay, out List<VisitCustomerInfo> pSelectedCustomerList, out List<VisitCustomerInfo> pSpecialPassbyList)
    {
        var chapter = Records.ChapterData!;
        int day = GameRule.Common.Day.GetNextDay();
        List<(string RoleId, string StoryId)> visits = [];
        foreach (var (line, block) in ScheduleBlocks)
        {
            if (Records.PlayerData!.shopLevel < block.lockProperty)
                continue;

            var (classDay, reachedOn) = chapter.GetScheduleDay(line);

            // When a day is planned again, its stories come again, also the last one of a line.
            bool isAgain = !calculateNextDay && reachedOn == day;
            if (classDay == block.datas.Count && !isAgain)
                continue;

            if (calculateNextDay)
                chapter.AddScheduleDay(line, ++classDay, day);
            if (Util.GetListDataById(classDay, block.datas) is { } row)
                visits.AddRange(VisitsOf(row.story));
        }

        if (calculateNextDay)
            ClientDefineFunction.Save(chapter);

        List<VisitCustomerInfo> selected = [], specials = [];
        foreach (var (role, story) in visits)
            _SelectStoryVisitor3(role, story, selected, specials);

        foreach (var special in specials)
        {
            if (selected.Find(visitor => visitor.role!.id == special.role!.id) is { } twice)
                selected.Remove(twice);
        }

        pSelectedCustomerList = selected;
        pSpecialPassbyList = specials;
        return selected.Count + specials.Count;
    }

    /// <summary>Finds the passers-by. Roles whose line of stories has ended belong to them too.</summary>
    [PublicAPI]
    public static void _FilterPasserbyRole4(out List<RoleEditorProperty> pPasserbyCustomerList, out List<string> pMustPasserbyCustomerList)
    {
        var changes = LineProgress().Where(line => line.ClassDay > 0 && line.ClassDay == line.Days.Count)
            .SelectMany(line => ChangesOf(line.Days[^1].story, line.GameDay));
        pPasserbyCustomerList = Passersby(changes);
        pMustPasserbyCustomerList = [];
    }

    /// <summary>The lines that have begun, the class day that each has reached, and the game day on which that was.</summary>
    [PublicAPI]
    private static IEnumerable<(List<ScheduleProperty2> Days, int ClassDay, int GameDay)> LineProgress()
    {
        foreach (string progress in Records.ChapterData!.scheduleProgress)
        {
            if (progress.Trim().Split(':') is not [var line, var classDay, var gameDay])
                continue;

            if (ScheduleBlocks.TryGetValue(line.Trim(), out var block))
                yield return (block.datas, Cell.Number(classDay), Cell.Number(gameDay));
        }
    }

    /// <summary>How many steps each visitor waits, by the level of their cup and their own patience.</summary>
    [PublicAPI]
    public static string _CalculateWaitingTime(string pLvs, List<VisitCustomerInfo> pCustomerList)
    {
        var waiting = pLvs.Split(' ').Zip(pCustomerList, (level, visitor) => (RoleType)visitor.role!.role_type switch
        {
            RoleType.Passerby => ServerRule.CalculateWaitingRound(level, 1),
            RoleType.Story => ServerRule.CalculateWaitingRound(level, visitor.role.waiting_time),
            _ => (int?)null,
        });
        return string.Join(' ', waiting.OfType<int>());
    }

    /// <summary>Adds a role with a story to the visitors, and all others who take part in that story.</summary>
    [PublicAPI]
    public static void _SelectStoryVisitor3(
        string pRoleId, string pStoryId, List<VisitCustomerInfo> pResults, List<VisitCustomerInfo> pSpecialPassbyList)
    {
        if (RoleOf(pRoleId) is not { } role || _SelectStoryVisitor_IsExistRole(pRoleId, pResults))
            return;

        var story = CounterStory(pStoryId);
        pResults.Add(NewVisitor(role, story));
        if (story != null)
            _CheckCustomerStoryCondition3(pRoleId, story, pResults, pSpecialPassbyList);
    }

    [PublicAPI]
    public static bool _SelectStoryVisitor_IsExistRole(string pRoleId, List<VisitCustomerInfo> pResults) =>
        pResults.Exists(visitor => visitor.role!.id == pRoleId);

    [PublicAPI]
    public static void _CheckCustomerStoryCondition3(
        string pRoleId, StoryEditorProperty pStory, List<VisitCustomerInfo> pResults, List<VisitCustomerInfo> pSpecialPassbyList) =>
        CallOthers(pRoleId, pStory, pSpecialPassbyList, id => _SelectStoryVisitor3(id, pStory.id, pResults, pSpecialPassbyList));

    /// <summary>Adds all others who take part in a story. Special passers-by come only for a story, and each only once.</summary>
    [PublicAPI]
    private static void CallOthers(string roleId, StoryEditorProperty story, List<VisitCustomerInfo> specials, Action<string> callStoryRole)
    {
        string[] parts = ThisFunction.SplitComma(story.GetAllJoinedRoles());
        if (parts.Length < 2)
            return;

        foreach (var role in parts.Where(id => id != roleId).Select(RoleOf).OfType<RoleEditorProperty>())
        {
            if (role.role_type == (int)RoleType.Story)
                callStoryRole(role.id);
            else if (role.IsSpecial() && !_SelectStoryVisitor_IsExistRole(role.id, specials))
                specials.Add(NewVisitor(role, story));
        }
    }

    /// <summary>
    /// The usual passers-by, and the roles that have become some by now. When a role has changed several times, the last change counts.
    /// </summary>
    [PublicAPI]
    private static List<RoleEditorProperty> Passersby(IEnumerable<(string Role, int Day)> changes)
    {
        int today = GameRule.Common.Day.GetNextDay();
        var latest = changes.GroupBy(change => change.Role).Where(role => today >= role.Last().Day);
        return [.. _FilterOriginalPasserby(), .. latest.Select(role => RoleOf(role.Key)).OfType<RoleEditorProperty>()];
    }

    [PublicAPI]
    public static List<RoleEditorProperty> _FilterOriginalPasserby() =>
        Records.RoleEditData!.datas.FindAll(role => role.role_type == (int)RoleType.Passerby && !role.IsSpecial());

    /// <summary>The day from which on a story turns roles into passers-by: "A05:3" means three days later.</summary>
    [PublicAPI]
    private static IEnumerable<(string Role, int Day)> ChangesOf(ScheduleStoryProperty story, int day) => story.roleChange
        .Select(change => change.Trim().Split(':')).Where(parts => parts.Length == 2)
        .Select(parts => (parts[0], day + Cell.Number(parts[1]) + 1));

    [PublicAPI]
    private static List<VisitCustomerInfo> Gather(List<VisitCustomerInfo> tellers, List<VisitCustomerInfo> specials,
        List<RoleEditorProperty> passersby, List<string> expected, int passersbyNumber)
    {
        List<VisitCustomerInfo> group = [.. tellers, .. specials], customers = [];
        _CheckMultipleRoleStory(group, customers);
        _SelectPasserbyCustomers(passersby, expected, passersbyNumber, customers);
        Function.RandomList(customers);
        return [.. group, .. customers];
    }

    /// <summary>Leaves the visitors who share a story in the first list, and moves all others to the results.</summary>
    [PublicAPI]
    public static void _CheckMultipleRoleStory(List<VisitCustomerInfo> pSelectedCustomerList, List<VisitCustomerInfo> pResults)
    {
        var shared = pSelectedCustomerList.SelectMany(visitor => visitor.stories!.Select(story => story.id).Distinct())
            .CountBy(id => id).Where(story => story.Value > 1).Select(story => story.Key).ToHashSet();
        pResults.AddRange(pSelectedCustomerList.Where(IsAlone));
        pSelectedCustomerList.RemoveAll(IsAlone);

        bool IsAlone(VisitCustomerInfo visitor) => !visitor.stories!.Exists(story => shared.Contains(story.id));
    }

    /// <summary>Chooses passers-by at random, after those who have to come. There may be fewer than asked for.</summary>
    [PublicAPI]
    public static void _SelectPasserbyCustomers(List<RoleEditorProperty> pPasserbyCustomerList,
        List<string> pMustComePasserbyCustomerList, int pPasserbyNum, List<VisitCustomerInfo> pCustomerList)
    {
        foreach (string id in pMustComePasserbyCustomerList)
        {
            if (Util.GetListDataById(id, pPasserbyCustomerList) is not { } role)
                continue;

            pCustomerList.Add(NewVisitor(role, null));
            pPasserbyCustomerList.Remove(role);
            pPasserbyNum--;
        }

        pCustomerList.AddRange(
            DrawPlaces(pPasserbyNum, pPasserbyCustomerList.Count).Select(place => NewVisitor(pPasserbyCustomerList[place], null)));
    }

    /// <summary>Draws different places of a list; all of them when the list has no more.</summary>
    [PublicAPI]
    private static int[] DrawPlaces(int number, int among) =>
        number < 1 || among < 1 ? [] : Function.GetRandomNum(Math.Min(number, among), 0, among - 1);

    /// <summary>The visitors that the table prescribes for the next day, with the stories that the schedule has for them.</summary>
    [PublicAPI]
    public static VisitInfo CalculateVisitInfo5()
    {
        var visitors = Records.LoadFixVisitor(GameRule.Common.Day.GetNextDay()).roles;
        var info = new VisitInfo
        {
            customers = CalculateCustomers5([.. visitors.Select(visitor => visitor.roleId)],
                [.. visitors.Select(visitor => visitor.visitOrder)]),
            barCats = CatsAtBar,
        };
        AddDetails(info, visitors);
        return info;
    }

    [PublicAPI]
    public static List<VisitCustomerInfo> CalculateCustomers5(List<string> pCustomerIds, List<int> pCustomerOrders)
    {
        if (pCustomerIds.Count != pCustomerOrders.Count)
        {
            Engine.Log.Error("Visitor customer number error!");
            return [];
        }

        var stories = _SelectCalculateCustomers5();
        return [.. pCustomerIds.Zip(pCustomerOrders,
            (id, order) => NewVisitor(RoleOf(id), CounterStory(_GetCustomerStory(id, stories)), order))];
    }

    /// <summary>The roles with a story on the next day, and their stories.</summary>
    [PublicAPI]
    public static List<(string RoleId, string StoryId)> _SelectCalculateCustomers5()
    {
        int day = GameRule.Common.Day.GetNextDay();
        return [.. ScheduleBlocks5.Values.SelectMany(line => Util.GetListDataById(day, line.datas)?.stories ?? []).SelectMany(VisitsOf)
            .Where(visit => visit.StoryId.Length > 0)];
    }

    [PublicAPI]
    public static string _GetCustomerStory(string pRoleId, List<(string RoleId, string StoryId)> pScheduleList) =>
        pScheduleList.Find(visit => visit.RoleId == pRoleId).StoryId ?? "";

    [PublicAPI]
    private static IEnumerable<(string RoleId, string StoryId)> VisitsOf(ScheduleStoryProperty story) =>
        story.roleIds.Select(role => (role, story.storyId));

    /// <summary>
    /// A story, if it is one that is told at the counter, else null. The schedules name the version for a female keeper; for a male one his
    /// version is returned.
    /// </summary>
    [PublicAPI]
    private static StoryEditorProperty? CounterStory(string storyId)
    {
        var ofKeeper = IsKeeperMale ? ResourceManager.EditorCommon.GetStoryEditorDataByNo(storyId + MaleVariant) : null;
        var story = ofKeeper ?? ResourceManager.EditorCommon.GetStoryEditorDataByNo(storyId);
        return story is { show_position: (int)StoryShowPosition.Normal } ? story : null;
    }

    private static T Loaded<T>(Action load, Func<T?> table) where T : class
    {
        load();
        return table()!;
    }
}
