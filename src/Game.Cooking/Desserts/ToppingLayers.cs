using System.Numerics;
using Engine;

namespace CookingScene;

/// <summary>The toppings of a dish: a new one, in front of the others, each time that a tool is taken.</summary>
public sealed class ToppingLayers
{
    private readonly List<(int Ingredient, string Step, Topping Topping)> all = [];

    public Topping Add(int ingredient, string step, string template, SceneObject dishNode)
    {
        var topping = dishNode.World.Templates.Make(template, dishNode).Get<Topping>()!;
        all.Add((ingredient, step, topping));
        return topping;
    }

    /// <summary>What a tool has put on the dish, in however many goes.</summary>
    public int CountOf(int ingredient) => all.Where(layer => layer.Ingredient == ingredient).Sum(layer => layer.Topping.Count);

    /// <summary>Where the particles of an ingredient lie in the world.</summary>
    public IEnumerable<Vector2> PlacesOf(int ingredient) => all.Where(layer => layer.Ingredient == ingredient)
        .SelectMany(layer => layer.Topping.Places.Select(place => layer.Topping.Object.ToWorld(new Vector3(place, 0)).AsVector2()));

    public void Measure(float[] volume)
    {
        foreach (int ingredient in all.Select(layer => layer.Ingredient).Distinct())
            volume[ingredient] = CountOf(ingredient);
    }
}
