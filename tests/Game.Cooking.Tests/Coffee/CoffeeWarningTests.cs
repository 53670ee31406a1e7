using System.Numerics;
using CookingScene;
using CookingScene.Coffee;
using Engine;
using Gallery;

namespace Game.Tests.Cooking;

/// <summary>What the coffee kitchen says before a drink is lost.</summary>
public sealed class CoffeeWarningTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_cup_without_art_is_handed_in_by_the_second_tap(bool isContest)
    {
        using var run = new CoffeeRun(isContest ? CoffeeSamples.Contest : () => CoffeeSamples.Cabinet("2"));
        run.Barista.Mix(["浓缩咖啡", "牛奶"], "0");

        // A double tap is one that has slipped.
        run.Player.Tap("Tool5", 0.05);
        run.Player.Tap("Tool5", 0.5);
        Assert.Null(run.Kitchen.Finish.Grade);
        Assert.Contains("还没有拉花呢", run.Player.Words);

        run.Player.Tap("Tool5");
        Assert.NotNull(run.Kitchen.Finish.Grade);
    }

    [Fact]
    public void A_thing_that_the_recipe_lacks_is_named_before_it_pours_and_ice_makes_a_drink_to_lose()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("2"));
        run.Barista.TakeCup("0");
        Assert.False(run.Kitchen.HasUnfinishedDish);
        run.Barista.Do("冰块");
        Assert.Contains("这份餐品不用「冰块」哦", run.Player.Words);
        Assert.True(run.Kitchen.HasUnfinishedDish);
    }

    /// <summary>The words for a spoilt drink point at the arrow, which the first order begins without.</summary>
    [Fact]
    public void The_first_takeout_shows_the_way_to_a_new_cup_once_it_is_needed()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Takeout("2", "1005"));
        var arrow = run.Kitchen.Slot(CoffeeSlot.Reload);
        run.Barista.TakeCup("0");
        Assert.False(arrow.ActiveSelf);

        run.Barista.Do("冰块");
        run.Barista.Do("冰块");
        run.Player.Wait(1);
        Assert.True(run.Kitchen.Steps.CookingErr);
        Assert.True(arrow.ActiveSelf);
    }

    /// <summary>Tries every cup and every tool that the recipe lacks, before each step on the counter.</summary>
    [Theory]
    [InlineData("1")]
    [InlineData("2")]
    [InlineData("9")]
    public void Nothing_that_would_fail_the_drink_is_taken_at_once(string drink)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop(drink));
        var recipe = Recipes.Find(int.Parse(drink))!;
        string[] steps = [.. recipe.steps.Split(',').TakeWhile(step => step is not (RecipeProgress.LatteArt or RecipeProgress.Finish))];
        for (int done = 0; done < steps.Length; done++)
        {
            run.StartOver(() => CoffeeSamples.Develop(drink));
            if (done > 0)
                run.Barista.TakeCup(recipe.tools);

            Array.ForEach(steps[..done], run.Barista.Do);
            Assert.Equal(0, run.Barista.Questions);
            string next = run.Kitchen.Steps.GetStep();
            var wrong = done == 0
                ? run.Kitchen.AllTool.GetAllBelow<FaceData>(hidden: false)
                    .Where(cup => $"{cup.id}" != recipe.tools).Select(cup => cup.Object)
                : run.Kitchen.AllTool.GetAllBelow<ToolScript>()
                    .Where(tool => run.Kitchen.Help.UnwantedStepOf((BenchTool)tool.toolid) != null).Select(tool => tool.Object);
            foreach (var thing in wrong.ToList())
            {
                int made = run.Kitchen.Contents.CupAddId;
                run.Kitchen.Say("");
                var place = run.Player.PlaceOf(thing) + new Vector2(10, 0);
                run.Player.World.Drag(place, run.Barista.OnScreen(new Vector2(0, -2.7f)) - place, ticks: 10);
                run.Player.Wait(0.5);
                string where = $"{thing.Name} before {steps[done]}";
                Assert.True(run.Player.Words.Contains("真要用，就再拿一次"), where);
                Assert.True(made == run.Kitchen.Contents.CupAddId && !run.Kitchen.Steps.CookingErr, where);
                Assert.Equal(next, run.Kitchen.Steps.GetStep());
            }
        }
    }

    [Fact]
    public void The_right_cup_takes_the_place_of_a_wrong_one_and_one_that_is_let_go_elsewhere_does_not()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("1"));
        run.Barista.TakeCup("1");
        var wrong = run.Kitchen.CupObj;
        var shelf = run.Kitchen.AllTool.GetAllBelow<FaceData>(hidden: false).Single(cup => cup.id == 4).Object;
        run.Player.Tap(run.Player.PlaceOf(shelf), 1);
        Assert.Equal(wrong, run.Kitchen.CupObj);
        Assert.Equal(CoffeeStage.OnCounter, run.Kitchen.CookingStep);

        run.Barista.Make();
        Assert.True(run.Kitchen.win);
        Assert.Equal(1, run.Barista.Questions);
    }

    [Fact]
    public void An_empty_cup_comes_back_from_the_mat_once()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("2"));
        var cup = run.Player.PlaceOf(run.Kitchen.AllTool.GetAllBelow<FaceData>(hidden: false).Single(one => one.id == 0).Object);
        var way = run.Barista.OnScreen(new Vector2(4, -2.7f)) - cup;
        run.Player.World.Drag(cup, way, ticks: 10);
        run.Player.Wait(0.5);
        Assert.Contains(StepWords.BeforeServing("选杯子"), run.Player.Words);
        Assert.Equal(CoffeeStage.NoCup, run.Kitchen.CookingStep);

        run.Player.World.Drag(cup, way, ticks: 10);
        Assert.NotEqual(CoffeeStage.NoCup, run.Kitchen.CookingStep);
    }

    [Fact]
    public void Who_draws_without_a_tool_is_told_to_choose_one()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("2"));
        run.Barista.Mix(["浓缩咖啡", "牛奶"], "0");
        run.Player.Tap(PlaceOfCup(run), 0.5);
        Assert.Contains("先在下面选一样工具吧", run.Player.Words);
    }

    [Fact]
    public void Cream_is_questioned_while_the_sauce_below_it_is_missing()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("9"));
        run.Barista.TakeCup("2");
        run.Barista.Do("纯净水");
        run.Barista.Do("浓缩咖啡");
        Assert.Equal(0, run.Barista.Questions);

        run.Player.Tap(PlaceOf(run, BenchTool.Cream), 1);
        Assert.Contains(StepWords.Ends("巧克力酱", "奶油"), run.Player.Words);
    }

    /// <summary>Two liquids fill a cup.</summary>
    [Theory]
    [InlineData("浓缩咖啡", "先做「牛奶」吧", BenchTool.Cream)]
    [InlineData("浓缩咖啡,纯净水", "「牛奶」已经来不及啦", BenchTool.MilkJug)]
    public void A_thing_that_the_cup_does_not_take_says_why_to_a_tap_and_to_a_drag(string made, string why, BenchTool tool)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("6"));
        run.Barista.TakeCup("4");
        foreach (string step in made.Split(','))
            run.Barista.Do(step);

        run.Player.Wait(1);
        var place = PlaceOf(run, tool);
        run.Player.Tap(place, 1);
        Assert.Contains(why, run.Player.Words);

        run.Kitchen.Say("");
        run.Player.World.Drag(place, PlaceOfCup(run) - place, ticks: 10);
        Assert.Contains(why, run.Player.Words);

        run.Player.Wait(1);
        var machine = run.Barista.OnScreen(new Vector2(-3.2f, 2.2f));
        for (int asked = 0; asked < 2; asked++)
        {
            run.Player.World.Drag(PlaceOfCup(run), machine - PlaceOfCup(run), ticks: 10);
            run.Player.Wait(5);
        }

        Assert.Equal(CoffeeStage.UnderMachine, run.Kitchen.CookingStep);
        run.Player.Tap(place, 0.5);
        Assert.Contains("先把杯子端回吧台中间吧", run.Player.Words);
    }

    private static Vector2 PlaceOf(CoffeeRun run, BenchTool tool)
    {
        var thing = run.Kitchen.AllTool.GetAllBelow<ToolScript>().Single(one => one.toolid == (int)tool).Object;
        return run.Player.PlaceOf(thing) + new Vector2(10, 0);
    }

    private static Vector2 PlaceOfCup(CoffeeRun run) => run.Barista.OnScreen(run.Kitchen.CupTouchObj.Position.AsVector2());

    [Fact]
    public void Who_takes_another_cup_in_the_lesson_is_pointed_to_the_hand()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        run.Player.Wait(2);
        run.Player.Tap(World.Screen / 2);
        run.Player.Wait(2);
        var cup = run.Kitchen.AllTool.GetAllBelow<FaceData>(hidden: false).First(one => $"{one.id}" != run.Kitchen.Steps.GetToolstr(5));
        run.Player.Tap(run.Player.PlaceOf(cup.Object), 0.3);
        Assert.Contains("跟着小手来吧，\n下一步是「选杯子」", run.Player.Words);
        Assert.Equal(CoffeeStage.NoCup, run.Kitchen.CookingStep);
    }
}
