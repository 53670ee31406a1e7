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

    public static ReceiveFoodInfo Serve(OrderOfZodizi order) => new() { cupInfos = order.zodiziCup.ConvertAll(cup => Cup(cup)) };

    public static CookingCupInfo Cup(ZodiziCup cup) => new()
    {
        cupType = (int)Rule.CupSize2CookingToolEnum((int)cup.cupSize, cup.packaged),
        cupInfo = Steps(cup).Aggregate("", (contents, step) => CupContents.Add(contents, step.Tool, step.Amount)),
    };
}
