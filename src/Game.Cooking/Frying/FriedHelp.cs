using System.Numerics;

namespace CookingScene;

/// <summary>Points out the next step of frying a doughnut.</summary>
internal sealed class FriedHelp(cooking_Fried kitchen) : StepHelp(kitchen)
{
    private const string Fry = "油炸", Dip = "蘸酱料";
    private const int FirstSauceId = 80;

    /// <summary>The upper half of the doughnut in the oil: lower down, the hand would hide the dial.</summary>
    private static readonly Vector2 fryer = new(-4, 3.7f);

    private static readonly Vector2 board = new(0, -2.4f);

    private static readonly Vector2[] sauces =
        [new(-0.65f, 0), new(-0.54f, 1.67f), new(1.51f, 1.67f), new(3.53f, 1.67f), new(1.44f, 0), new(3.55f, 0)];

    private static readonly Dictionary<string, (int Tool, Vector2 Place)> toppings = new()
    {
        ["糖粉"] = (2, new(-4.6f, -1.7f)), ["椰蓉"] = (7, new(-3.45f, -2.55f)),
        ["彩糖"] = (6, new(0.9f, 6.66f)), ["坚果"] = (8, new(2.25f, 6.66f)), ["MM豆"] = (9, new(3.66f, 6.66f)),
        ["蜂蜜"] = (5, new(0.9f, 4.4f)), ["黑巧克力"] = (4, new(2.25f, 4.4f)), ["白巧克力"] = (3, new(3.66f, 4.4f)),
    };

    // Numbers of the bottles, which are led to and fro over the doughnut. All others sprinkle in a circle.
    private const int WhiteChocolate = 3, Honey = 5;

    protected override IReadOnlyList<Vector2> Plates { get; } =
        [new(-3.2f, -5.7f), new(-3.2f, -7.5f), new(-0.7f, -5.7f), new(-0.7f, -7.5f)];

    protected override int FirstPaperId => 14;

    /// <summary>A raw doughnut may also lie in a bowl of sauce.</summary>
    private bool IsInOil => IsDishUp && kitchen.CookingStep == cooking_Fried.Fried;

    protected override bool IsCooking(string step) => step == Fry && IsInOil && kitchen.Fryer.Seconds <= 3;

    protected override void Point(string step)
    {
        if (toppings.TryGetValue(step, out var topping))
        {
            bool isBottle = topping.Tool is >= WhiteChocolate and <= Honey;
            Topping(topping.Tool, topping.Place, isBottle ? () => Zigzag(Dish) : () => Circle(Dish));
            return;
        }

        if (IsClose || step is not (Fry or Dip))
            return;

        // A doughnut that is in the oil or in a sauce comes back to the board first.
        if (IsDishUp)
            Drag(IsInOil ? fryer : Dish, board);
        else if (step == Fry)
            Drag(Dish, fryer);
        else
            Drag(Dish, Chosen(sauces, FirstSauceId) ?? board);
    }
}
