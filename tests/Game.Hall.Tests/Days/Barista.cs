using GameScene;
using static CustomerManager;
using static GameScene.CookingToolEnum;

namespace Game.Tests.Hall;

/// <summary>Makes cups as they were ordered.</summary>
internal static class Barista
{
    private const float Pattern = 0.6f; // less of it can't be seen on a cup

    /// <summary>What goes into a cup, in a good order: what dissolves, ice, the drink itself, and what lies on top.</summary>
    public static List<(CookingToolEnum Tool, float Amount)> Steps(ZodiziCup cup)
    {
        List<(CookingToolEnum Tool, float Amount)> steps =
        [
            (WhiteSugar, Seconds(cup.sugarNum)), (Tea, Seconds(cup.teaNum)), (IceCube, Seconds(cup.iceNum)),
            (CookingToolEnum.Zodizi, CustomerManager.Instance.aCupOfTime),
            (Icecream, OnTop(cup.iceCreamNum)), (Chocolate, OnTop(cup.chocolateNum)), (Caramel, OnTop(cup.caramelNum)),
            (SteelSpoon, cup.stickNum), (PlasticSpoon, cup.spoonNum), (Straw, cup.strawNum),
        ];
        steps.RemoveAll(step => step.Amount == 0);
        return steps;

        static float Seconds(float fifths) => fifths / 5 * CustomerManager.Instance.aCupOfTime;

        static float OnTop(float fifths) => fifths > 0 ? Math.Max(Seconds(fifths), Pattern) : 0;
    }

    /// <summary>
    /// What goes into a cup when somebody follows the recipe card from top to bottom, after what the customer wants besides. Each step ends
    /// as soon or as late as the counter calls it right: at a green number, at the cup's mark or just before it runs over.
    /// </summary>
    public static List<(CookingToolEnum Tool, float Amount)> StepsByCard(ZodiziCup cup, bool isHasty)
    {
        const float BrimFull = 2.2f;
        var card = OrderCodes.RowOf(cup.zodiziName!)!.sequence.Select(letter => CookingGuideHelper.TransCookingTool($"{letter}")).ToList();
        var steps = Steps(cup);
        return [.. steps.OrderBy(step => step.Tool is Straw or PlasticSpoon or SteelSpoon ? card.Count : card.IndexOf(step.Tool))
            .Select(step => (step.Tool, AmountOf(step.Tool, step.Amount)))];

        float AmountOf(CookingToolEnum tool, float ordered)
        {
            if (tool is Straw or PlasticSpoon or SteelSpoon)
                return ordered;
            if (tool == CookingToolEnum.Zodizi)
                return isHasty ? CustomerManager.Instance.aCupOfTime : BrimFull;

            var green = Enumerable.Range(1, 12).Where(portions => CupLook.IsRight(portions, OrderCodes.PortionsOf(tool, cup)));
            return (isHasty ? green.First() : green.Last()) * Pouring.Portion;
        }
    }

    public static ReceiveFoodInfo Serve(OrderOfZodizi order) => Serve(order, Steps);

    public static ReceiveFoodInfo Serve(OrderOfZodizi order, Func<ZodiziCup, List<(CookingToolEnum Tool, float Amount)>> steps) =>
        new() { cupInfos = order.zodiziCup.ConvertAll(cup => Cup(cup, steps(cup))) };

    public static CookingCupInfo Cup(ZodiziCup cup) => Cup(cup, Steps(cup));

    private static CookingCupInfo Cup(ZodiziCup cup, List<(CookingToolEnum Tool, float Amount)> steps) => new()
    {
        cupType = (int)Rule.CupSize2CookingToolEnum((int)cup.cupSize, cup.packaged),
        cupInfo = steps.Aggregate("", (contents, step) => CupContents.Add(contents, step.Tool, step.Amount)),
    };
}
