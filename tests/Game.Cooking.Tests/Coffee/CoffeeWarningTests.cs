using CookingScene;
using CookingScene.Coffee;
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

    [Fact]
    public void Who_takes_another_cup_in_the_lesson_is_pointed_to_the_hand()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        run.Player.Wait(2);
        run.Player.Tap(Engine.World.Screen / 2);
        run.Player.Wait(2);
        var cup = run.Kitchen.AllTool.GetAllBelow<FaceData>(hidden: false).First(one => $"{one.id}" != run.Kitchen.Steps.GetToolstr(5));
        run.Player.Tap(run.Player.PlaceOf(cup.Object), 0.3);
        Assert.Contains(TapAnswers.FollowHand, run.Player.Words);
        Assert.Equal(CoffeeStage.NoCup, run.Kitchen.CookingStep);
    }
}
