namespace CookingScene;

/// <summary>The one place that knows which numbers the tools of a kind have. Scenes and recipes use the numbers.</summary>
public static class ToolKinds
{
    private static readonly (int First, int Last, ToolKind Kind)[] numbers =
    [
        (1, 1, ToolKind.Doughnut),
        (2, 9, ToolKind.Jar),
        (10, 13, ToolKind.Plate),
        (14, 19, ToolKind.Paper),
        (100, 100, ToolKind.Cupcake),
        (101, 106, ToolKind.CakeBag),
        (107, 107, ToolKind.BatterJug),
        (120, 126, ToolKind.FruitBowl),
        (130, 131, ToolKind.CakeSpoon),
        (135, 135, ToolKind.Press),
        (200, 200, ToolKind.CoffeeCup),
        (201, 201, ToolKind.IceShovel),
        (202, 202, ToolKind.Kettle),
        (203, 203, ToolKind.MilkJug),
        (204, 204, ToolKind.ChocolateBottle),
        (205, 205, ToolKind.CaramelBottle),
        (206, 206, ToolKind.CreamBottle),
        (207, 208, ToolKind.Cutlery),
        (300, 300, ToolKind.Mould),
        (301, 306, ToolKind.IceBag),
        (307, 307, ToolKind.Stick),
        (308, 310, ToolKind.IceSpoon),
        (311, 316, ToolKind.Paper),
        (400, 400, ToolKind.IcecreamCup),
        (401, 406, ToolKind.Scoop),
    ];

    /// <summary>The number in the recipes of what a piping bag or a bowl of fruit gives out.</summary>
    public static int ContentOf(int toolId) => toolId - 100;

    public static ToolKind Of(int toolId)
    {
        foreach (var (first, last, kind) in numbers)
        {
            if (toolId >= first && toolId <= last)
                return kind;
        }

        return ToolKind.None;
    }
}
