using ClientDefine.Editor;
using GameScene;
using Order = CustomerManager.OrderOfZodizi;

/// <summary>
/// What a visitor at the counter has ordered, as those need it who help to make it: the ticket, the recipe, the lessons, and the cups while
/// they are filled.
/// </summary>
/// <param name="order">Null for a visitor who orders nothing.</param>
internal sealed class VisitorOrder(CookVisitorInfo visit, Order? order)
{
    private const float FifthsOfCup = 5;

    private IEnumerable<CustomerManager.ZodiziCup> Cups => order == null ? [] : VisitorsController.CupsOf(order);

    /// <summary>What the ticket at the register says.</summary>
    public CookingTipInfo Ticket
    {
        get
        {
            var tip = new CookingTipInfo { foodName = visit.visitorInfo.foodName };
            if (order == null)
                return tip;

            tip.cup1 = TipOf(order.zodiziCup1);
            tip.cup2 = TipOf(order.zodiziCup2);
            tip.cup3 = TipOf(order.zodiziCup3);
            tip.cup1?.require = order.zodiziCup1.zodiziDemand;
            return tip;
        }
    }

    private static CookingTipCupInfo? TipOf(CustomerManager.ZodiziCup cup) => cup is not { zodiziName.Length: > 0 } ? null : new()
    {
        isPackage = cup.packaged,
        type = KindOf(cup),
        cupName = Rule.CupSize2NameEnum((int)cup.cupSize),
    };

    private static CookingToolEnum KindOf(CustomerManager.ZodiziCup cup) => Rule.CupSize2CookingToolEnum((int)cup.cupSize, cup.packaged);

    /// <summary>The row of the first cup's drink.</summary>
    public ZodiziMenu? FirstDrink => order?.zodiziCup1.zodiziName is { Length: > 0 } drink ? OrderCodes.RowOf(drink) : null;

    /// <summary>The recipe of that drink, or null when there is none.</summary>
    public CookingFormulaInfo? Recipe
    {
        get
        {
            if (FirstDrink is not { sequence.Length: > 0 } drink)
                return null;

            // A recipe has a letter for each thing that is used. What the visitor drinks with comes last.
            var things = drink.sequence.Select(letter => CookingGuideHelper.TransCookingTool($"{letter}"))
                .Append(DrinksWith(order!.zodiziCup1));
            return new()
            {
                zodiziName = visit.visitorInfo.foodName,
                formula = drink.formula,
                toolList = [.. things.Where(tool => tool != CookingToolEnum.None)],
            };
        }
    }

    private static CookingToolEnum DrinksWith(CustomerManager.ZodiziCup cup) => cup switch
    {
        { stickNum: > 0 } => CookingToolEnum.SteelSpoon,
        { spoonNum: > 0 } => CookingToolEnum.PlasticSpoon,
        { strawNum: > 0 } => CookingToolEnum.Straw,
        _ => CookingToolEnum.None,
    };

    /// <summary>The steps of a lesson that teaches to make the order.</summary>
    public List<CookingGuideStep> Lesson => [.. Cups.Select(cup => new CookingGuideStep
    {
        cupType = KindOf(cup),
        guideInfo = OrderCodes.RowOf(cup.zodiziName!)?.sequence + new string('z', cup.stickNum)
            + new string('y', cup.spoonNum) + new string('x', cup.strawNum),
    })];

    /// <summary>The drinks that a level teaches, for showing how they should look.</summary>
    public UnLockZodiziInfo NewDrinks
    {
        get
        {
            var info = new UnLockZodiziInfo { zodiziName = visit.visitorInfo.foodName };
            foreach (var cup in new[] { order?.zodiziCup1, order?.zodiziCup2 })
                if (cup is { zodiziName: { Length: > 0 } drink })
                    info.zodizis.Add(new() { zodiziId = drink, cupTool = (int)KindOf(cup), drinkTool = (int)DrinksWith(cup) });

            return info;
        }
    }

    /// <summary>
    /// How much of an ingredient was ordered for a cup, with the visitor's wishes, measured like <see cref="CustomerManager.aCupOfTime"/>.
    /// </summary>
    /// <param name="kind">The cup that is filled. One that nobody ordered counts as the next of the order.</param>
    public float WantedOf(CookingToolEnum tool, CookingToolEnum kind)
    {
        if (OrderedAs(kind) is not { } ordered)
            return 0;

        float fifths = tool == CookingToolEnum.Zodizi ? FifthsOfCup : OrderCodes.PortionsOf(tool, ordered);
        return fifths / FifthsOfCup * CustomerManager.Instance.aCupOfTime;
    }

    /// <summary>
    /// How many portions the recipe has of an ingredient of which the visitor wants more or less than that. Null where they want the usual.
    /// </summary>
    /// <inheritdoc cref="WantedOf" path="/param"/>
    public int? UsualBeforeWish(CookingToolEnum tool, CookingToolEnum kind)
    {
        if (OrderedAs(kind) is not { } ordered || OrderCodes.RowOf(ordered.zodiziName!) is not { } recipe)
            return null;

        int usual = OrderCodes.PortionsOf(tool, recipe.formula);
        return usual == OrderCodes.PortionsOf(tool, ordered) ? null : usual;
    }

    private CustomerManager.ZodiziCup? OrderedAs(CookingToolEnum kind)
    {
        var cups = order?.zodiziCup;
        return cups?.Find(cup => KindOf(cup) == kind) ?? cups?.ElementAtOrDefault(visit.receiveFoodInfo?.cupInfos?.Count ?? 0);
    }

    /// <summary>What it costs to pack the cups that the visitor takes away.</summary>
    public float PackagingCost => visit.receiveFoodInfo?.cupInfos is not { } received ? 0
        : Cups.Zip(received).Where(cup => cup.First.packaged).Sum(cup => Rule.CupPrice((CookingToolEnum)cup.Second.cupType));
}
