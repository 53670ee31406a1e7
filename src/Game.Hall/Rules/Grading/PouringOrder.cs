/*
 * Add replays a cup one content at a time, tracking the top layer and the toppings still
 * uncovered, and charges mistimed contents at once. Finish then judges what only the whole
 * sequence shows: the toppings, and whether sugar and tea met liquid. CupRules uses a new instance
 * for each cup, marks the final content with isLast, and reads Points after Finish. The fault list
 * outlives the instance, as CupJudge passes the same one for each cup of an order.
 */
using System.Text;
using GameScene;

/// <summary>Goes through a cup's contents in the order in which they were put in, and records what came at the wrong time.</summary>
internal sealed class PouringOrder(int[] evalution, StringBuilder pointTips)
{
    private const float Splashing = 0.8f; // with more coffee than this, ice splashes
    private const float Spoonful = 0.5f; // smaller amounts are ignored
    private const float Enough = 0.6f; // the amount that a pattern or a top of ice cream needs

    private Layer top;
    private float liquid, chocolate, caramel, iceCream, sugar, tea, sugarInLiquid, teaInLiquid;
    /// <summary>
    /// The "has" flags stay set when a topping's amount goes back to 0, so Finish can tell a
    /// covered topping from one never added.
    /// </summary>
    private bool meetsLiquid, hasChocolate, hasCaramel, hasIceCream, hasSugar, hasTea;

    /// <summary>
    /// The order matters: comparisons with Liquid treat all later values as toppings.
    /// </summary>
    private enum Layer { None, Ice, Liquid, IceCream, Pattern }

    /// <summary>The points: 10, less one for each fault, or 0 for a spoilt cup.</summary>
    public int Points { get; private set; } = 10;

    public void Add(CookingToolEnum tool, float amount, bool isLast)
    {
        switch (tool)
        {
            case CookingToolEnum.IceCube:
                AddIce();
                break;
            case CookingToolEnum.WhiteSugar:
                OnTop(Found.SugarOnTop, "糖");
                sugar += amount;
                // Tested per portion, so two portions of 0.4 leave the flag unset.
                hasSugar |= amount > Spoonful;
                break;
            case CookingToolEnum.Tea:
                OnTop(Found.TeaOnTop, "茶");
                tea += amount;
                hasTea |= amount > Spoonful;
                break;
            case CookingToolEnum.Zodizi:
                liquid += amount;
                // Must run before top changes, or the topping underneath would go unnoticed.
                OnTop(Found.LiquidOnTop, "原液");
                top = Layer.Liquid;
                meetsLiquid = true;
                chocolate = 0;
                caramel = 0;
                iceCream = 0;
                break;
        }

        // Stands between the switches so that sugar, tea or liquid added last is counted before
        // settling.
        if (tool == CookingToolEnum.Icecream || isLast)
            Settle();

        switch (tool)
        {
            case CookingToolEnum.Icecream when amount > Spoonful:
                top = Layer.IceCream;
                iceCream += amount;
                hasIceCream = true;
                chocolate = 0;
                caramel = 0;
                break;
            case CookingToolEnum.Chocolate:
                top = Layer.Pattern;
                chocolate += amount;
                hasChocolate = true;
                break;
            case CookingToolEnum.Caramel:
                top = Layer.Pattern;
                caramel += amount;
                hasCaramel = true;
                break;
        }
    }

    public void Finish()
    {
        if (hasChocolate)
            Judge(chocolate, Found.ChocolateArt, "巧克力咖啡", "拉花");
        if (hasCaramel)
            Judge(caramel, Found.CaramelArt, "焦糖咖啡", "拉花");
        if (hasIceCream)
            Judge(iceCream, Found.IceCreamTop, "雪顶咖啡", "雪顶");
        if (hasSugar && sugarInLiquid == 0)
            Spoil(Found.SugarBesideLiquid, "原液中没有糖0分");
        if (hasTea && teaInLiquid == 0)
            Spoil(Found.TeaBesideLiquid, "原液中没有茶0分");
    }

    private void AddIce()
    {
        // One portion of ice costs at most one point, even when both faults apply.
        if (top > Layer.Liquid && evalution[Found.IceOnTop] == 0)
            Fault(Found.IceOnTop, 1, "在有冰淇淋或拉花上加冰-10分");
        else if (liquid > Splashing && evalution[Found.IceSplashes] == 0)
            Fault(Found.IceSplashes, 1, "在原液量大于0.8f的后加冰（水花四溅）-10分");

        top = Layer.Ice;
    }

    private void OnTop(int place, string what)
    {
        if (top > Layer.Liquid && evalution[place] == 0)
            Fault(place, 1, $"在冰淇淋或拉花上加{what}-10分");
    }

    // Ice cream covers the cup. Sugar and tea below it have dissolved, if they have met any liquid.
    private void Settle()
    {
        if (meetsLiquid)
        {
            sugarInLiquid += sugar;
            teaInLiquid += tea;
        }

        // Liquid must be met anew after ice cream: sugar added later without more liquid doesn't
        // count as dissolved.
        meetsLiquid = false;
        sugar = 0;
        tea = 0;
    }

    private void Judge(float amount, int place, string drink, string what)
    {
        if (evalution[place] != 0)
            return;

        // Chocolate of 0.7 followed by liquid is back at 0 and spoils the cup; 0.5 left uncovered
        // costs one point, 0.6 nothing.
        if (amount == 0)
            Spoil(place, $"{drink}没有{what}0分");
        else if (amount < Enough)
            Fault(place, 2, $"{drink}{what}少-10分");
    }

    private void Fault(int place, int what, string tip)
    {
        evalution[place] = what;
        Points--;
        pointTips.Append(tip);
    }

    private void Spoil(int place, string tip)
    {
        evalution[place] = 1;
        // Finish continues after this, so a later Fault can take Points below 0; CupRules raises
        // the result to 0.
        Points = 0;
        pointTips.Append(tip);
    }
}
