using Engine;

namespace CookingScene;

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

    /// <summary>Writes down what lies on the dish of each ingredient, in however many layers.</summary>
    public void Measure(float[] volume)
    {
        foreach (var layers in all.ToLookup(layer => layer.Ingredient, layer => layer.Topping.Count))
            volume[layers.Key] = layers.Sum();
    }
}
