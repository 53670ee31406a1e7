/*
 * Maps the name of a recipe step to a gesture shown to the player: a topping with a circle over
 * the dish, a drag for cream, stick and freezer. Point reads the kitchen's present state, and a
 * step that matches no case shows nothing.
 */
using System.Numerics;

namespace CookingScene;

/// <summary>Points out the next step of making a popsicle.</summary>
internal sealed class PopsicleHelp(cooking_Popsicle kitchen) : StepHelp(kitchen)
{
    private static readonly Vector2 mould = new(0, -1.5f);

    private static readonly Dictionary<string, (int Tool, Vector2 Place)> toppings = new()
    {
        ["椰蓉"] = (310, new(4.2f, 4.5f)), ["坚果"] = (308, new(2.8f, 4.5f)), ["彩糖"] = (309, new(1.5f, 4.5f)),
    };

    protected override IReadOnlyList<Vector2> Bags { get; } =
        [new(1, 0.55f), new(2.4f, 0.2f), new(3.8f, -0.15f), new(1.6f, 2.45f), new(3, 2.15f), new(4.4f, 1.85f)];

    protected override void Point(string step)
    {
        if (toppings.TryGetValue(step, out var topping))
        {
            Topping(topping.Tool, topping.Place, () => Circle(Dish - new Vector2(0, 0.2f), 100));
            return;
        }

        switch (step)
        {
            // Chosen gets ten times the number of the next layer, so 30 with two layers in. When
            // it yields null, the case doesn't match.
            case "奶油" when Chosen(Bags, 10 * (kitchen.Mould.CreamLayer + 1)) is { } bag:
                Drag(bag, mould);
                break;
            case "雪糕棒":
                Drag(new Vector2(-4, -2.25f), mould);
                break;
            case "冷冻" when !kitchen.IceBoxIsPlay:
                Drag(Dish, new Vector2(-2.5f, 3));
                break;
        }
    }
}
