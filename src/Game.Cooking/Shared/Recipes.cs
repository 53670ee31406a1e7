using Engine;

namespace CookingScene;

/// <summary>How one product is made. The lists are joined by commas.</summary>
public sealed class Recipe
{
    public int id;

    /// <summary>The names of the steps in their order. A trailing "#" marks the second use of a step.</summary>
    public string steps = "";

    /// <summary>For a drink the kind of cup; else an empty field, then pairs of tool id and amount.</summary>
    public string tools = "";

    /// <summary>An empty field, then id, x, y and scale of each decoration. Drinks have none.</summary>
    public string? faces;
}

/// <summary>The recipes of all kitchens, from the tables in <c>Cooking/Recipes</c>.</summary>
public static class Recipes
{
    private static readonly string[] kitchens = ["Coffee", "Doughnuts", "Cupcakes", "IceCreams", "Popsicles"];
    private static readonly PerWorld<Dictionary<int, Recipe>> byId = new(() => kitchens.SelectMany(Read).ToDictionary(recipe => recipe.id));

    public static IReadOnlyCollection<Recipe> All => byId.Value.Values;

    public static Recipe? Find(int id) => byId.Value.GetValueOrDefault(id);

    private static List<Recipe> Read(string kitchen) => QVFW.TableReader.Read<Table>("Cooking/Recipes/" + kitchen)?.datas ?? [];

    private sealed class Table
    {
        public List<Recipe> datas = [];
    }
}
