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
