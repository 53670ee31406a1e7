using ClientDefine.Editor;
using KVX;
using static ClientDefine.Store;

namespace GameRuleSpace;

/// <summary>Plans the visitors of a day or level. Nothing is saved here: the caller does that.</summary>
public static partial class GameRule_VisitCustomer
{
    /// <summary>The most stories with several roles that the first plans give out.</summary>
    public const int MULTI_ROLE_STORY_NUMBER = 1;

    private static readonly KVX.Rule.PerPlayer<int> sharedStories = new(() => 0);

    /// <summary>How many stories with several roles the first plans have given this player since the start of the game.</summary>
    public static int multiRoleStoryCounter
    {
        get => sharedStories.Value;
        set => sharedStories.Value = value;
    }

    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>The cats that the player has chosen for the bar.</summary>
    private static string CatsAtBar => Records.PlayerCatData4?.zodiziBarCats ?? "";

    /// <summary>Plans the visitors of a normal day, of a friend's day to help with, or of takeout orders, which have no day.</summary>
    /// <param name="pGameType">A <see cref="GameTypeEnum"/>.</param>
    public static VisitInfo CalculateVisitInfo6(int pGameType, int pDay)
    {
        var info = new VisitInfo();
        DayRoleInfo roles;
        if (pGameType == (int)GameTypeEnum.CookingLevel)
        {
            CalculateRandomVisitInfo(pDay, pGameType, ref info, out roles);
            info.customers = CalculateVisitCustomer(roles.roles!, info.orders.Count);
            return info;
        }

        info.gameDay = pDay;
        AddDetails(info, Records.LoadFixVisitor(pDay).roles
            .Where(visitor => visitor is not { zodiziLevel: 0, zodiziKind: 0, waitingTime: 0, tipStep: 0 }));
        CalculateRandomVisitInfo(pDay, pGameType, ref info, out roles);

        // A visitor who only tells a story has no cup level, so an empty entry is added.
        for (int missing = info.orders.Count - info.zodiziLvs.Split(' ').Length; missing > 0; missing--)
            _AddVisitDetailInfomation(new FixVisitorProperty(), ref info);

        info.customers = CalculateVisitCustomer(roles.roles!, info.orders.Count);
        info.barCats = CatsAtBar;
        return info;
    }

    /// <summary>
    /// Plans the visitors of a lesson, a challenge or a match. Matches and advanced lessons have no customers at the counter.
    /// </summary>
    /// <param name="visitType">A <see cref="GameTypeEnum"/>.</param>
    public static VisitInfo CalculateVisitInfomation(int pDay, FixVisitorScheduleProperty pScheduleVisitor, int visitType)
    {
        var info = new VisitInfo { gameDay = pDay };
        AddDetails(info, pScheduleVisitor.roles);

        if (visitType is not ((int)GameTypeEnum.GameAdvancedLevel or (int)GameTypeEnum.GameMatchLevel))
        {
            CalculateRandomZodiziVisitInfo(pDay, visitType, ref info, out string roles);
            info.customers = CalculateZodiziVisitCustomer(roles);
        }

        return info;
    }

    /// <summary>Draws the customers of the counter and their orders.</summary>
    public static void CalculateRandomVisitInfo(int day, int pGameType, ref VisitInfo pVisitInfo, out DayRoleInfo pDayRoleInfo)
    {
        var tellers = pGameType == (int)GameTypeEnum.CookingLevel ? [] : _GetNextUntriggeredStoryRole();
        Engine.Log.Debug($"{tellers.Count} roles have a story: {string.Join(' ', tellers)}");
        string roles = Plan(day, pGameType, tellers, pVisitInfo);
        string orders = string.Concat(pVisitInfo.orders.Select(order => order == null ? "null" : order.AllString + " ")).TrimEnd();
        pDayRoleInfo = new DayRoleInfo { id = $"{day}", day = day, roles = roles, orders = orders };
    }

    public static void CalculateRandomZodiziVisitInfo(int day, int visitType, ref VisitInfo pVisitInfo, out string pRoles) =>
        pRoles = Plan(day, visitType, _GetNextUntriggeredStoryRole(), pVisitInfo);

    /// <summary>Makes the visitors' records, with the stories that they come with.</summary>
    public static List<VisitCustomerInfo> CalculateVisitCustomer(string pCustomerIds, int count) =>
        [.. pCustomerIds.Split(' ').Take(count).Select((id, i) => NewVisitor(RoleOf(id), _GetCustomerStory6(id), i))];

    public static List<VisitCustomerInfo> CalculateZodiziVisitCustomer(string pCustomerIds) =>
        [.. pCustomerIds.Split(' ').Select((id, i) => NewVisitor(RoleOf(id), null, i))];

    public static void _AddVisitDetailInfomation(FixVisitorProperty roleItem, ref VisitInfo info)
    {
        info.zodiziLvs += $" {roleItem.zodiziLevel}";
        info.zodiziKinds += $" {roleItem.zodiziKind}";
        info.waitingTimes += $" {roleItem.waitingTime}";
        info.tipSteps += $" {roleItem.tipStep}";
    }

    private static void AddDetails(VisitInfo info, IEnumerable<FixVisitorProperty> visitors)
    {
        foreach (var visitor in visitors)
            _AddVisitDetailInfomation(visitor, ref info);

        info.zodiziLvs = info.zodiziLvs.TrimStart();
        info.zodiziKinds = info.zodiziKinds.TrimStart();
        info.waitingTimes = info.waitingTimes.TrimStart();
        info.tipSteps = info.tipSteps.TrimStart();
    }

    private static string Plan(int day, int gameType, List<string> tellers, VisitInfo info)
    {
        var counter = Customers;
        var type = (GameTypeEnum)gameType;
        int shopLevel = Records.PlayerData!.shopLevel;
        counter.CupToCustomers(ref info.zodiziLvs, ref info.zodiziKinds, shopLevel, day, tellers, out string roles, out string cups, type);
        counter.GetOrder(info.zodiziLvs, info.zodiziKinds, roles, cups, shopLevel, day, out info.firstWords, out info.orders, type);
        return roles;
    }

    private static RoleEditorProperty? RoleOf(string roleId) => ResourceManager.EditorCommon.GetRoleEditorDataByNo(roleId);

    private static VisitCustomerInfo NewVisitor(RoleEditorProperty? role, StoryEditorProperty? story, int order = 0) => new()
    {
        role = role,
        visitOrder = order,
        stories = story == null ? [] : [story],
    };
}
