using System.Numerics;
using CookingScene;
using CookingScene.Coffee;
using Gallery;
using Xunit.Abstractions;

namespace Game.Tests.Cooking;

/// <summary>How drinks are judged, all made with the pointer.</summary>
public sealed class DrinkTests(ITestOutputHelper output)
{
    private static readonly string[] latte = ["浓缩咖啡", "牛奶"];

    [Theory]
    [InlineData(0)]
    [InlineData(10)]
    public void Every_drink_gets_the_best_grade_from_its_recipe(float shake)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("1"), shake);
        var drinks = Recipes.All.Where(recipe => recipe.steps.StartsWith("选杯子", StringComparison.Ordinal)).ToArray();
        Assert.Equal(20, drinks.Length);
        foreach (var drink in drinks.Where(drink => shake == 0 || drink.steps.Contains("拉花")))
        {
            run.StartOver(() => CoffeeSamples.Develop($"{drink.id}"));
            run.Barista.Make();
            float likeness = run.Kitchen.Brush.Board == null ? 1 : run.Kitchen.Finish.SavePng();
            output.WriteLine($"{drink.id}: {likeness}");
            Assert.Equal(
                new { drink.id, win = true, score = 100 },
                new { drink.id, run.Kitchen.win, CookingRun.Record.score });
            Assert.True(likeness > 0.8f, $"Drink {drink.id} leaves too little room for error: {likeness}");
        }
    }

    [Theory]
    [InlineData("2", "1", "浓缩咖啡,牛奶", "杯子错误")]
    [InlineData("6", "4", "浓缩咖啡,牛奶,奶油", "调配错误")]
    [InlineData("1", "4", "冰块,纯净水,浓缩咖啡", "调配错误")]
    [InlineData("2", "0", "浓缩咖啡,牛奶,焦糖", "没有拉花")]
    [InlineData("2", "0", "", "调配错误")]
    public void A_wrong_drink_fails_with_its_reason_and_can_be_made_again(string food, string cup, string steps, string reason)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop(food));
        run.Barista.Mix(steps.Split(','), cup);
        run.Player.Wait(3);
        Assert.Equal(reason, run.Kitchen.CupTouchObj.Need<Engine.WorldText>("牌子/研制失败/t2").Text);
        Assert.False(run.Kitchen.win);
        Assert.Equal(50, CookingRun.Record.score);
        Assert.Equal("这杯咖啡的味道怪怪的", CookingRun.Record.comment);
        run.Player.Tap("reloadButton2");
        Assert.Equal(CoffeeStage.NoCup, run.Kitchen.CookingStep);
        Assert.Equal("选杯子", run.Kitchen.Steps.GetStep());
    }

    [Fact]
    public void A_scribble_is_refused_for_the_menu_and_fails_for_the_cabinet()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("2"));
        Scribble(run);
        Assert.Contains("拉花不太像呀，再修改一下吧", run.Player.Words);
        run.Player.Tap("bt1");
        run.Barista.Trace(2);
        run.Player.Tap("Tool5");
        Assert.True(run.Kitchen.win);

        run.StartOver(() => CoffeeSamples.Cabinet("2"));
        Scribble(run);
        Assert.False(run.Kitchen.win);
        Assert.Equal(new CoffeeGrade("拉花不符", 60), run.Kitchen.Finish.Grade);
    }

    [Theory]
    [InlineData(100, 0.7f, "", 100, "这是我这辈子喝到的最美味的咖啡，没有之一")]
    [InlineData(100, 0.6f, "拉花不符", 81, "一般吧，希望下次能做的更好")]
    [InlineData(100, 0.2f, "拉花不符", 60, "打开包装我仿佛看到了车祸现场")]
    [InlineData(0, 0.2f, "拉花不符", 10, "这杯咖啡的味道怪怪的")]
    public void Unlike_art_costs_up_to_forty_points(int steps, float similarity, string fault, int score, string comment)
    {
        var grade = CoffeeGrade.Of(steps, similarity);
        Assert.Equal(fault, grade.errtext);
        Assert.Equal(score, grade.score);
        Assert.Equal(comment, grade.Comment);
    }

    private static void Scribble(CoffeeRun run)
    {
        run.Barista.Mix(latte, "0");
        run.Barista.Choose(LatteTool.Chocolate);
        run.Barista.Draw([.. Enumerable.Range(0, 90).Select(i => new Vector2(MathF.Sin(i / 5f), MathF.Cos(i / 13f)) * 3)]);
        run.Player.Tap("Tool5");
    }
}
