/*
 * Chooses the hint from the name of the recipe step, and shows none for a step it doesn't handle.
 * For cream, it compares the amounts in the kitchen's volume with those in Wanted, so the hint
 * moves on as soon as a flavour is complete. The whole view leads to a tub or nozzle, the close-up
 * to a spot for the next ball.
 */
using System.Numerics;

namespace CookingScene;

/// <summary>Points out the next step of making ice cream.</summary>
internal sealed class IcecreamHelp(cooking_Icecream kitchen) : StepHelp(kitchen)
{
    /// <summary>
    /// Ids from 411 to 416 index the tubs and those from 417 the nozzles; they must agree with the
    /// ids that Scoop and SoftServe count.
    /// </summary>
    private const int FirstTub = 411, FirstNozzle = 417;

    private static readonly Vector2 tray = new(-0.3f, -3);
    private static readonly Vector2[] nozzles = [new(-4, 3.7f), new(-2.72f, 3.8f), new(-1.32f, 3.6f)];

    private static readonly Vector2[] cups =
        [new(-3.15f, -5.8f), new(-3.15f, -7.5f), new(-0.18f, -7), new(1.22f, -7), new(2.83f, -7), new(3.94f, -7)];

    private static readonly Vector2[] tubs =
        [new(2.15f, 2.12f), new(3.94f, 2.12f), new(2.15f, 0.77f), new(3.94f, 0.77f), new(2.15f, -0.56f), new(3.94f, -0.56f)];

    /// <summary>
    /// Offsets from the dish, tried in this order; the first also serves when a plate has no room
    /// left.
    /// </summary>
    private static readonly Vector2[] landings =
        [new(0, 0.2f), new(-0.48f, 0.1f), new(0.48f, 0.1f), new(0, -0.2f), new(-0.48f, -0.32f), new(0.48f, -0.32f), new(0, -0.58f)];

    private static readonly Dictionary<string, (int Tool, Vector2 Place)> toppings = new()
    {
        ["坚果"] = (308, new(-3.86f, -2.3f)), ["彩糖"] = (309, new(-3.21f, -0.63f)),
        ["芒果"] = (125, new(2.83f, 4.33f)), ["巧克力"] = (124, new(1.2f, 4.33f)), ["樱桃"] = (120, new(4.2f, 4.33f)),
    };

    protected override void Point(string step)
    {
        // Peak throws while the cup has no ball, and the lambda reads it only when called.
        if (toppings.TryGetValue(step, out var topping))
            Topping(topping.Tool, topping.Place, () => Tap(kitchen.CupObj.Peak, 0));
        else if (step == "选餐具" && !IsClose && Chosen(cups, 1) is { } cup)
            Drag(cup, tray);
        else if (step == "奶油" && !IsDishUp)
            PointAtCream();
    }

    private void PointAtCream()
    {
        if (IsClose)
        {
            if (kitchen.scoop.IsHeld && Lacks(kitchen.scoop.Ingredient))
                Tap(NextLanding(), 0);

            return;
        }

        // Gives 0 when no cream is lacking, which fails both tests below, so nothing is pointed
        // at. Id 418 leads to nozzles[1], id 413 to tubs[2].
        int id = kitchen.Wanted.Keys.FirstOrDefault(id => id >= FirstTub && Lacks(id));
        if (id >= FirstNozzle)
            Drag(Dish, nozzles[id - FirstNozzle]);
        else if (id >= FirstTub)
            Tap(tubs[id - FirstTub]);
    }

    // A second tap on the same spot of a plate would add nothing.
    private Vector2 NextLanding() => Dish + landings.FirstOrDefault(
        spot => !kitchen.CupObj.IsPlate || kitchen.CupObj.HasRoomAt(Dish + spot + Scoop.AboveTap), landings[0]);

    /// <summary>
    /// An ingredient outside the recipe counts as wanted 0 times.
    /// </summary>
    private bool Lacks(int ingredient) => kitchen.volume[ingredient] < kitchen.Wanted.GetValueOrDefault(ingredient);
}
