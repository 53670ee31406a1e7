/*
 * Holds the dessert recipes against their kitchens and pictures. The first three tests cook
 * recipes of a scene with a DessertCook: with an unsteady hand, by following the hand, and by
 * stopping as soon as a step is ticked. The others translate the settings of a picture back into
 * ingredient ids and face places, and compare these with the recipe. SceneOf decides which recipes
 * belong to which kitchen.
 */
using System.Globalization;
using System.Xml.Linq;
using CookingScene;
using Gloabal;

namespace Game.Tests.Desserts;

public class EveryDessertTests
{
    [Theory]
    [InlineData("cooking_Fried", 82)]
    [InlineData("cooking_baking", 95)]
    [InlineData("cooking_Icecream", 28)]
    [InlineData("cooking_Popsicle", 81)]
    public void An_unsteady_hand_cooks_every_recipe_to_full_marks(string scene, int least)
    {
        using var stage = new DessertStage();
        var recipes = RecipesOf(scene);

        foreach (var recipe in recipes)
        {
            var cook = DessertCook.For(stage.Open(recipe.id).Player, unsteadiness: 10);
            cook.Cook();

            var kitchen = stage.Kitchen;
            // Comparing whole objects shows the recipe id and all the results at once on a
            // failure. An index equal to the number of steps means that the last step was passed
            // too.
            Assert.Equal(
                new { recipe.id, win = true, score = 100, index = recipe.steps.Split(',').Length, CookingErr = false },
                new { recipe.id, kitchen.win, CookingRun.Record.score, kitchen.Steps.index, kitchen.Steps.CookingErr });
        }

        // Without a least count the loop would also pass if hardly any recipe were found for the
        // scene.
        Assert.InRange(recipes.Length, least, int.MaxValue);
        // Leaving off the first letter finds both "Cooking" and "cooking" in a comparison that
        // heeds case.
        Assert.DoesNotContain(GameContent.Index.Problems, problem => problem.File.Contains("ooking", StringComparison.Ordinal));
    }

    /// <summary>The cook follows the hand, and looks where its finger lies.</summary>
    [Theory]
    [InlineData("cooking_Fried")]
    [InlineData("cooking_baking")]
    [InlineData("cooking_Icecream")]
    [InlineData("cooking_Popsicle")]
    public void The_hand_leads_to_each_thing_of_a_kitchen_without_touching_another(string scene)
    {
        using var stage = new DessertStage();
        var shown = new HashSet<int>();

        foreach (var recipe in RecipesOf(scene))
        {
            var things = DishJudge.ReadAmounts(recipe.tools).Keys;
            // A recipe is cooked only if it brings in a thing that no earlier one used, which
            // covers all the things with fewer runs.
            if (shown.IsSupersetOf(things))
                continue;

            shown.UnionWith(things);
            // With no wins yet the hand still helps, and this cook depends on it.
            DessertCook.For(stage.Open(recipe.id, wins: 0).Player).Cook();
            Assert.True(stage.Kitchen.win, $"{recipe.id}: {stage.Board}");
        }
    }

    /// <summary>A ticked step sends the player on. Nothing is too little or raw then, or the kitchen says so.</summary>
    [Theory]
    [InlineData("cooking_Fried")]
    [InlineData("cooking_baking")]
    [InlineData("cooking_Icecream")]
    [InlineData("cooking_Popsicle")]
    public void A_dish_is_won_by_doing_each_step_just_until_it_is_ticked(string scene)
    {
        using var stage = new DessertStage();

        // Assert.All goes on after a failure and reports each recipe that failed, not just the
        // first.
        Assert.All(RecipesOf(scene), recipe =>
        {
            var cook = DessertCook.Hasty(stage.Open(recipe.id).Player);
            cook.Cook();

            Assert.True(stage.Kitchen.win, $"{recipe.id} {stage.Board}");
        });
    }

    [Theory]
    [InlineData("cooking_Fried", "doughnuts", 0.3f)]
    [InlineData("cooking_baking", "cupcakes", 1)]
    [InlineData("cooking_Icecream", "icecreams", 1)]
    [InlineData("cooking_Popsicle", "popsicles", 1)]
    public void The_picture_of_a_dish_shows_what_its_recipe_asks_for(string scene, string file, float unit)
    {
        using var stage = new DessertStage();
        // The names serve as keys, so two pictures of one name in a file make this throw.
        var pictures = XElement.Load(Path.Combine(GameContent.Index.Folder, $"Pictures/Dish/{file}.pictures.xml")).Elements()
            .ToDictionary(picture => (string)picture.Attribute("name")!);

        foreach (var recipe in RecipesOf(scene))
        {
            // A dish may be drawn under its bare id, under its cookingimg path or both; the
            // settings of both are gathered, and a missing picture adds none.
            var shown = new[] { $"{recipe.id}", $"/Cooking/cookingimg/{recipe.id}" }
                .SelectMany(name => pictures.GetValueOrDefault(name)?.Attributes() ?? []);
            // Distinct leaves one id for two balls of the same flavour, so the kinds of ingredient
            // are compared and not their amounts.
            var ids = shown.SelectMany(setting => file is "icecreams" or "popsicles" ? IceIngredientsOf(setting)
                : IngredientsOf(setting, scene == "cooking_Fried")).Distinct().Order();
            // Pictures count y downwards, hence the turned sign. With a unit of 1, a face at (0.2,
            // 0.1) becomes "translate(20 -10)"; with the 0.3 of the doughnuts it becomes
            // "translate(6 -3)".
            var faces = FaceLayout.Read(recipe.faces)
                .Select(face => $"{face.Name} translate({Hundredths(face.At.X)} {Hundredths(-face.At.Y)})");

            Assert.Equal($"{recipe.id}: {string.Join(' ', DishJudge.ReadAmounts(recipe.tools).Keys.Order())}",
                $"{recipe.id}: {string.Join(' ', ids)}");
            Assert.Equal(faces.Order(), FacesOf(pictures.GetValueOrDefault($"decor{recipe.id}")).Order());
        }

        int Hundredths(float units) => (int)MathF.Round(units * unit * 100);
    }

    [Fact]
    public void Lists_in_the_hub_show_the_dish_that_is_cooked()
    {
        using var stage = new DessertStage();
        var assets = QVFW.GameFactory.GetAssetFactory();

        // Assert.Same wants the very same sprite object from both ways of loading, not just one
        // that looks alike.
        Assert.All(Recipes.All.Where(recipe => DessertStage.SceneOf(recipe.id) != ""), recipe =>
            Assert.Same(assets.LoadSpriteResource("Dish/", $"{recipe.id}"), Rule.LoadGoodsIcon(GoodsBigType.FoodMenu, $"{recipe.id}")));
    }

    private static Recipe[] RecipesOf(string scene) => [.. Recipes.All.Where(recipe => DessertStage.SceneOf(recipe.id) == scene)];

    /// <summary>
    /// Settings come in pairs: for "xAt" the name without "At" holds the face and "xAt" its place.
    /// The place is cut after the first closing bracket, so whatever follows the translation isn't
    /// compared.
    /// </summary>
    private static IEnumerable<string> FacesOf(XElement? decor) =>
        from place in decor?.Attributes() ?? []
        where place.Name.LocalName.EndsWith("At", StringComparison.Ordinal)
        select $"{decor!.Attribute(place.Name.LocalName[..^2])!.Value} {place.Value[..(place.Value.IndexOf(')') + 1)]}";

    /// <summary>
    /// Turns one setting of an ice picture into the ingredient it stands for, or into nothing. A
    /// ball setting of 4 gives 414, and "layer3" with "#a9d2f6" gives 10 * 3 + 2 = 32. The order of
    /// the colours is thus part of the ids.
    /// </summary>
    private static int[] IceIngredientsOf(XAttribute setting)
    {
        string[] layers = ["#a8724c", "#fa9bb0", "#a9d2f6", "#ffdc78", "#8cb43c", "#fffaf0"], softs = ["#fffaf0", "#fa9bb0", "#8cb43c"];
        // A value that is no number, such as a colour, leaves 0 here; the cases for colours look
        // it up in their lists instead.
        int.TryParse(setting.Value, CultureInfo.InvariantCulture, out int number);
        return setting.Name.LocalName switch
        {
            "cup" or "fruit1" => [number],
            ['b', 'a', 'l', 'l', _] => [410 + number],
            "soft" => [417 + Array.IndexOf(softs, setting.Value)],
            ['l', 'a', 'y', 'e', 'r', var layer] => [10 * (layer - '0') + Array.IndexOf(layers, setting.Value)],
            "plate" when number > 0 => [69 + number],
            "paper" => [310 + number],
            "nuts" => [308],
            "sprinkles" => [309],
            "coconut" => [310],
            _ => [],
        };
    }

    /// <summary>
    /// Does the same for doughnuts and cupcakes, whose ids differ for equal names: plate 1 is 10 on
    /// a doughnut and 70 under a cupcake.
    /// </summary>
    private static int[] IngredientsOf(XAttribute setting, bool isDoughnut)
    {
        string[] toppings = ["sugar", "white", "dark", "honey", "sprinkles", "coconut", "nuts", "beans"];
        string[] creams = ["#fffaf0", "#fa9bb0", "#ffdc78", "#8cb43c", "#b4cdf6", "#b07a52"];
        int.TryParse(setting.Value, CultureInfo.InvariantCulture, out int number);
        return setting.Name.LocalName switch
        {
            "plate" => [number + (isDoughnut ? 9 : 69)],
            "paper" => [number + 13],
            "sauce" => [number + 79],
            var name when isDoughnut && toppings.Contains(name) => [Array.IndexOf(toppings, name) + 2],
            "cream" => [Array.IndexOf(creams, setting.Value) + 1],
            "top" when setting.Value == "flat" => [35],
            "nuts" => [30],
            "sprinkles" => [31],
            "cup" or ['f', 'r', 'u', 'i', 't', _] => [number],
            _ => [],
        };
    }
}
