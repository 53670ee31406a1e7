/*
 * Checks the parts that the kitchens have in common: the scoring of steps, the step list with its
 * pictures, the developers' menu and the handling of tools. Scoring is tried on its own with
 * marked steps, while the list and the menu are tried in loaded scenes. The tool test builds bare
 * tools with placeholder parts and runs them through one pick-up and return.
 */
using System.Numerics;
using CookingScene;
using Engine;
using Gallery;
using Game.Tests.Desserts;

namespace Game.Tests.Cooking;

/// <summary>What all kitchens share.</summary>
public sealed class KitchenPartsTests
{
    /// <summary>
    /// The next step is the first unmarked one in the recipe's order, whatever was done before. Of
    /// five steps, one done scores 0 of the whole, three score 5 and five score 100, while the
    /// score so far is 100 in all three cases. A repeated step costs nothing, but a step foreign to
    /// the recipe brings both scores to 0.
    /// </summary>
    [Theory]
    [InlineData("牛奶", "选杯子", 0, 100)]
    [InlineData("牛奶,选杯子,浓缩咖啡", "拉花", 5, 100)]
    [InlineData("选杯子,选杯子,浓缩咖啡,牛奶,拉花,完成", null, 100, 100)]
    [InlineData("选杯子,冰块,浓缩咖啡,牛奶,拉花,完成", null, 0, 0)]
    public void Steps_count_in_any_order_but_a_strange_one_spoils_the_dish(string done, string? next, int whole, int soFar)
    {
        var progress = new RecipeProgress(["选杯子", "浓缩咖啡", "牛奶", "拉花", "完成"]);
        Array.ForEach(done.Split(','), progress.Mark);
        Assert.Equal(next, progress.Next);
        Assert.Equal(whole, progress.Score(all: true));
        Assert.Equal(soFar, progress.Score(all: false));
    }

    [Fact]
    public void The_step_list_lays_out_a_recipe_and_reads_its_lists()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("11"));
        var steps = run.Kitchen.Steps;
        Assert.Equal([0, 132, 282, 450, 600], steps.Content.Children.Select(label => label.LocalPosition.X));
        // Tool 14 is in this recipe with the amount 1, and a tool that isn't there reads as 0.
        Assert.Equal(1, steps.GetParticles(14));
        Assert.Equal(0, steps.GetParticles(1));
        Assert.Equal(",", steps.GetFaceId(11));
        Assert.Equal(306, Recipes.All.Count);
    }

    [Theory]
    [InlineData("cooking_zodizi")]
    [InlineData("cooking_Fried")]
    [InlineData("cooking_baking")]
    [InlineData("cooking_Popsicle")]
    [InlineData("cooking_Icecream")]
    public void Each_step_shows_what_it_is_done_with(string kitchen)
    {
        using var stage = new FormStage(GameContent.Index);
        Samples.MakePlayer();
        Samples.Open(stage.World, kitchen, "");
        stage.World.Scenes.LoadNow(kitchen);
        var list = stage.World.FindAny<StepList>()!;
        // Gathers the distinct steps of the recipes made in this kitchen, so a new recipe with a
        // step that has no picture fails here.
        var steps = Recipes.All.Where(recipe => KitchenOf(recipe) == kitchen).SelectMany(recipe => recipe.steps.Split(',')).Distinct();
        Assert.DoesNotContain(steps, step => list.PictureOf(step) == null);
    }

    [Theory]
    [InlineData("coffee", "cooking_zodizi")]
    [InlineData("doughnut", "cooking_Fried")]
    [InlineData("cupcake", "cooking_baking")]
    [InlineData("popsicle", "cooking_Popsicle")]
    [InlineData("icecream", "cooking_Icecream")]
    public void The_menu_of_the_developers_leads_into_each_kitchen(string button, string kitchen)
    {
        using var stage = new FormStage(GameContent.Index);
        Samples.MakePlayer();
        stage.World.Scenes.LoadNow("cookingmenu");
        stage.World.Tick();
        stage.World.Tap(button, 1);
        Assert.Equal(kitchen, stage.World.Scenes.Active.Name);
    }

    /// <summary>
    /// A recipe without a dessert scene has an empty name there and is counted to the coffee
    /// kitchen.
    /// </summary>
    private static string KitchenOf(Recipe recipe) => DessertStage.SceneOf(recipe.id) is { Length: > 0 } scene ? scene : "cooking_zodizi";

    [Fact]
    public void Every_family_of_tools_comes_back_to_where_it_was_picked_up()
    {
        using var world = new World(GameContent.Index) { Strict = true };
        // The ids are spread over the hundreds because tools may move differently by id, and the
        // return has to be exact for these.
        foreach (int id in (int[])[1, 2, 10, 100, 101, 107, 120, 135, 200, 202, 204, 205, 206, 207, 300, 301, 308, 400])
        {
            var tool = new SceneObject("tool") { LocalPosition = new Vector3(2, 3, 4) }.Add<ToolScript>();

            SceneObject Part() => new SceneObject("part", tool.Object).Add<Sprite>().Object;

            tool.toolid = id;
            tool.toolobj = Part();
            tool.toolobj2 = Part();
            tool.shadow = Part();
            tool.objz = [Part(), Part(), Part()];
            // The parts are in place before the first tick, so the tool starts out complete and at
            // the position to which it must return.
            world.Tick();
            tool.Click_Tool(1);
            world.Advance(1);
            Assert.Equal(ToolScript.HeldZ, tool.Object.Position.Z);
            tool.Click_Tool(0);
            world.Advance(0.6);
            // The id stands on both sides only so that a failure tells which tool it was.
            // Anonymous objects compare by their values, so position and scale must match exactly.
            Assert.Equal(
                new { id, LocalPosition = new Vector3(2, 3, 4), LocalScale = Vector3.One },
                new { id, tool.Object.LocalPosition, tool.Object.LocalScale });
            Assert.Equal(
                new { id, LocalPosition = Vector3.Zero, Order = 0 },
                new { id, tool.toolobj.LocalPosition, tool.toolobj.Get<Sprite>()!.Order });
            Assert.Equal(0, tool.toolobj.LocalAngles.Z, 0.01);
        }
    }
}
