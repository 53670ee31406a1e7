using System.Numerics;

namespace CookingScene;

/// <summary>Points out the next step of baking a cupcake.</summary>
internal sealed class BakingHelp(cooking_baking kitchen) : StepHelp(kitchen)
{
    private static readonly Vector2 tray = new(-0.5f, -2.5f);
    private static readonly Vector2 oven = new(-2.36f, 2.2f);

    private static readonly Dictionary<string, (int Tool, Vector2 Place)> toppings = new()
    {
        ["坚果"] = (130, new(-3.86f, -2.3f)), ["彩糖"] = (131, new(-3.21f, -0.63f)),
        ["樱桃"] = (120, new(4.2f, 6.56f)), ["蓝莓"] = (121, new(2.83f, 6.56f)), ["树莓"] = (122, new(1.45f, 6.56f)),
        ["芒果"] = (125, new(4.2f, 4.33f)), ["巧克力"] = (124, new(2.83f, 4.33f)), ["草莓"] = (123, new(1.45f, 4.33f)),
    };

    private Vector2 Top => Dish + new Vector2(0, 0.2f);

    protected override bool IsCooking(string step) => step == "烤制" && IsDishUp && !kitchen.oven.OvenIsOpen && kitchen.oven.Seconds <= 3.2f;

    protected override void Point(string step)
    {
        if (toppings.TryGetValue(step, out var topping))
        {
            Topping(topping.Tool, topping.Place, ToolKinds.Of(topping.Tool) == ToolKind.CakeSpoon ? () => Circle(Top) : () => Tap(Top, 0));
        }
        else if (!IsClose)
        {
            PointInKitchen(step);
        }
        else if (step == "奶油" && kitchen.Hand.Kind == ToolKind.CakeBag)
        {
            Circle(Top);
        }
    }

    private void PointInKitchen(string step)
    {
        switch (step)
        {
            case "选纸杯" when Chosen(Shelf, 11) is { } cup:
                Drag(cup, tray);
                break;
            case "面糊":
                Drag(new Vector2(1.6f, -2.6f), Dish);
                break;
            case "烤制" when !IsDishUp:
                Drag(tray, oven);
                break;
            case "烤制" or "奶油" when IsDishUp && kitchen.oven.OvenIsOpen:
                Drag(oven, tray);
                break;
            case "烤制" or "奶油" when IsDishUp:
                Tap(oven);
                break;
            case "奶油" when Chosen(Bags, 1) is { } bag:
                Tap(bag);
                break;
            case "压平":
                Drag(new Vector2(-1.1f, -0.44f), Dish);
                break;
        }
    }
}
