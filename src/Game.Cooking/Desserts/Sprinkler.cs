using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>A kind of sprinkles.</summary>
/// <param name="Ingredient">Its id in the recipes.</param>
/// <param name="Step">The step of the recipe that it ticks.</param>
/// <param name="Template">The path of its <see cref="Topping"/>.</param>
/// <param name="IsShaded">It gets darker towards the rim of the dish.</param>
public sealed record Sprinkles(int Ingredient, string Step, string Template, bool IsShaded = true)
{
    /// <summary>What a shaker of the ice cream and popsicle kitchens holds, by its name.</summary>
    public static Sprinkles ForIces(string name) => name switch
    {
        "坚果" => new(308, name, "Cooking/Dessert/Toppings/nuts"),
        "彩糖" => new(309, name, "Cooking/Dessert/Toppings/sprinkles"),
        _ => new(310, name, "Cooking/Dessert/Toppings/coconut", IsShaded: false),
    };
}

/// <summary>Strews sprinkles from a shaker over the dish, in the close-up. The shaker stays in the hand until the close-up ends.</summary>
/// <param name="isSpreadArea">Whether sprinkles stay on a collider of this name.</param>
/// <param name="shakingStep">The value of <c>CookingStep</c> once something has been strewn.</param>
public sealed class Sprinkler(DessertKitchen kitchen, Func<string, bool> isSpreadArea, int shakingStep)
{
    private const float PerUnit = 5, Dimmest = 0.8f;

    private readonly ToppingLayers layers = new();
    private Sprinkles kind = null!;
    private Topping grains = null!;
    private int wanted;
    private SceneObject? shaker;
    private bool isStrewing;

    public bool IsHeld => shaker != null && kitchen.Hand.Toolobj == shaker;

    /// <param name="dishNode">What the sprinkles move with.</param>
    public void Take(SceneObject shaker, Sprinkles sprinkles, SceneObject dishNode, string cooking = "")
    {
        kitchen.Take(this.shaker = shaker, "Zodizi_Spoon", cooking);
        kitchen.CloseUp.Zoom_Scene(true);
        kind = sprinkles;
        isStrewing = false;
        wanted = kitchen.Steps.GetParticles(sprinkles.Ingredient);
        grains = layers.Add(kind.Ingredient, kind.Template, dishNode);
    }

    public void Shake()
    {
        if (kitchen.CloseUp.zooming || !isStrewing)
            Begin();
        else
            Strew();
    }

    public void Stop()
    {
        isStrewing = false;
        grains.Stop();
        kitchen.StopLoop();

        // The grains of a quick tap, or the last of a stroke, fall after the last move.
        CountGrains();
    }

    public void Measure() => layers.Measure(kitchen.volume);

    private bool IsOverDish => kitchen.HitAt(grains.Nozzle.AsVector2()) is { } hit && isSpreadArea(hit.Name);

    private void Begin()
    {
        grains.JumpTo(new Vector3(kitchen.offset, 0));
        if (kitchen.CloseUp.zooming)
            return;

        isStrewing = true;
        kitchen.StartLoop("Spreading");
        if (IsOverDish)
            grains.Run(grains.LzPlayOne());
    }

    private void Strew()
    {
        grains.Trail(kitchen.offset);
        bool isOverDish = IsOverDish;
        grains.LzPlay(isOverDish ? PerUnit : 0);
        if (!isOverDish)
            return;

        CountGrains();
        if (!kind.IsShaded)
            return;

        float distance = Topping.DistanceOnDome(grains.Nozzle.AsVector2(), kitchen.Dish.Position.AsVector2() + new Vector2(0, 0.5f));
        grains.Light = Math.Max(Dimmest, (0.65f - distance) / 2 + 0.9f);
    }

    /// <summary>Only grains that lie on the dish end the steps before. A shaker that was merely held changes nothing.</summary>
    private void CountGrains()
    {
        if (grains.Count == 0)
            return;

        kitchen.CookingStep = shakingStep;
        kitchen.RecordTopping(kind.Step, kind.Ingredient, layers.CountOf(kind.Ingredient), wanted);
    }
}

/// <summary>The toppings of a dish: a new one, in front of the others, each time that a tool is taken.</summary>
public sealed class ToppingLayers
{
    private readonly List<(int Ingredient, Topping Topping)> all = [];

    public Topping Add(int ingredient, string template, SceneObject dishNode)
    {
        var topping = dishNode.World.Templates.Make(template, dishNode).Get<Topping>()!;
        all.Add((ingredient, topping));
        return topping;
    }

    /// <summary>What a tool has put on the dish, in however many goes.</summary>
    public int CountOf(int ingredient) => all.Where(layer => layer.Ingredient == ingredient).Sum(layer => layer.Topping.Count);

    public void Measure(float[] volume)
    {
        foreach (int ingredient in all.Select(layer => layer.Ingredient).Distinct())
            volume[ingredient] = CountOf(ingredient);
    }
}
