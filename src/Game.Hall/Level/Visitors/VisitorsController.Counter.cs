using ClientDefine.Editor;
using GameScene;
using KVX;
using QVFW;
using static GameTypeEnum;
using Order = CustomerManager.OrderOfZodizi;

// Reads from the hall's plan who comes to the counter today.
public sealed partial class VisitorsController
{
    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>How much a visitor liked the shop at the end of their last visit; 0 for a new visitor.</summary>
    public static int GetCustomerDataLikeValueById(string customerId) => ResourceManager.GameStore.GetRoleLikableValue(customerId);

    private void LoadCookVisitors()
    {
        cookCustomerList.Clear();
        orders.Clear();
        DismissAll();
        var kind = Level.GetGameType();

        // Lessons and matches have no visitors at the counter.
        if (kind is GameAdvancedLevel or GameMatchLevel || Records.GameCache!.VisitOf(kind) is not { } plan)
            return;

        if (kind == HelpLevel)
            Level.SetHelpInfo(plan.helpInfo);

        var planned = plan.customers.Where(visit => visit.role != null).ToList();
        foreach (var (i, visit) in plan.customers.Index())
        {
            if (visit.role is not { } role)
                continue;

            var order = plan.orders.ElementAtOrDefault(i);
            if (order != null)
                orders.Add(order);

            var visitor = ReadVisitor(plan, i, role, order, GetCustomerDataLikeValueById(role.id));
            if (visitor.visitorInfo is { customerType: 0 } info && !TakeStory(info, visit, planned) && info.food.Length == 0)
                continue;

            visitor = LeftVisitor(visitor);
            if (visitor.gameState is VisitorStateEnum.Ordering or VisitorStateEnum.MakingZodizi or VisitorStateEnum.WillStory)
                Invite(role.id);

            cookCustomerList.Add(visitor);
        }

        ShowList(TotalCookingVistorListText, "当天调配顾客列表: " + string.Concat(planned.Select(visit => visit.role!.id + ",")));
    }

    private static CookVisitorInfo ReadVisitor(VisitInfo plan, int i, RoleEditorProperty role, Order? order, int likeValue)
    {
        string food = plan.zodiziKinds.Split(' ').ElementAtOrDefault(i) ?? "";
        if (food is "" or "0")
        {
            Engine.Log.Info("没有食物" + role.id);
            food = "";
        }

        var info = new CustomerInfo
        {
            customerId = role.id,
            customerType = role.role_type,
            customerId1 = order?.dinersID ?? "",
            custormerName = order?.customerName ?? "",
            foodLevel = Cell.Number(plan.zodiziLvs.Split(' ').ElementAtOrDefault(i)),
            foodCount = order?.zodiziCupNum ?? 0,
            likeMaxValue = role.goodwillLimit,
            likeValue = likeValue,
            visitOrder = Cell.Number(order?.orderID ?? $"{i + 1}"),
            food = food,
            price = order == null ? 0 : PriceOf(order),
        };
        TakeWords(info, plan.firstWords, i);
        return new CookVisitorInfo { visitorInfo = info, gameState = VisitorStateEnum.Ordering, like = likeValue };
    }

    // Each cup's price is raised to the next whole coin, also where it is whole already: 2.5 becomes 3, and 3 becomes 4.
    private static int PriceOf(Order order) => CupsOf(order).Sum(cup =>
    {
        float package = cup.packaged ? Rule.CupPrice(Rule.CupSize2CookingToolEnum((int)cup.cupSize, isPackage: true)) : 0;
        return (int)(package + ((OrderCodes.RowOf(cup.zodiziName!)?.price ?? 0) * Rule.CupCapacity((int)cup.cupSize)) + 1);
    });

    internal static IEnumerable<CustomerManager.ZodiziCup> CupsOf(Order order) =>
        new[] { order.zodiziCup1, order.zodiziCup2, order.zodiziCup3 }.Where(cup => !string.IsNullOrEmpty(cup?.zodiziName));

    /// <param name="words">Two texts for each visitor: "words@face@drink" for the order, "words@face" for how it should be made.</param>
    /// <param name="i">The visitor's place in the plan.</param>
    private static void TakeWords(CustomerInfo info, List<string> words, int i)
    {
        string[] order = (words.ElementAtOrDefault(2 * i) ?? "").Split('@');
        string[] cooking = (words.ElementAtOrDefault((2 * i) + 1) ?? "").Split('@');
        if (order.Length >= 2)
        {
            info.orderLines = order[0];
            info.animateOrder = order[1];
        }

        if (order.Length >= 3)
            info.foodName = order[2];

        if (cooking.Length == 2)
        {
            info.cookingZodiziLines = cooking[0];
            info.animateCookingZodizi = cooking[1];
        }
    }

    /// <summary>Takes over the visitor's story from the plan. False when the visitor has none.</summary>
    private static bool TakeStory(CustomerInfo info, VisitCustomerInfo visit, List<VisitCustomerInfo> planned)
    {
        if (visit.stories is not [{ } row, ..])
            return false;

        string[] participants = [.. ThisFunction.SplitComma(row.GetAllJoinedRoles())];
        info.story = new Story
        {
            storyId = row.id,
            isHappenedStory = Records.GameCache!.TriggerStory?.caches.Exists(told => told.storyId == row.id) == true
                ? 1
                : 0,
            containCustomers = [.. participants.Select(id => new ContainCustomer { customerId = id })],
        };
        info.isOnlyStory = row.trigger_type != 1 || info.foodCount == 0 ? 1 : 0;
        info.isMultiStory = participants.Length > 1 && participants.All(id => planned.Exists(other => other.role!.id == id)) ? 1 : 0;
        return true;
    }

    private static CookVisitorInfo LeftVisitor(CookVisitorInfo planned)
    {
        if (!Level.IsPlayByArchiving)
            return planned;

        string id = planned.visitorInfo.customerId;
        int place = planned.visitorInfo.visitOrder;
        var known = Level.g_archiving?.cookVisitors.Find(left => (left.visitorInfo.customerId, left.visitorInfo.visitOrder) == (id, place));
        if (known == null)
            return planned;

        // The player may have changed the keeper in the house, and the story is told with the keeper of the plan.
        known.visitorInfo.story = planned.visitorInfo.story ?? known.visitorInfo.story;
        return known;
    }
}
