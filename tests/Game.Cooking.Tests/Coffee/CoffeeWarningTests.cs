/*
 * Plays the coffee kitchen with a simulated pointer and checks the words it shows when something
 * is out of order. A test opens its own CoffeeRun on an order from CoffeeSamples, acts through the
 * run's Barista and Player, then reads the Kitchen's steps, cup and grade. A cup has to be taken
 * before ingredients go in, and waits let the scene catch up before a check. PlaceOf and
 * PlaceOfCup turn things in the scene into the screen points that taps and drags need.
 */
using System.Numerics;
using CookingScene;
using CookingScene.Coffee;
using Engine;
using Gallery;

namespace Game.Tests.Cooking;

/// <summary>The coffee kitchen takes whatever is done, and says what was wrong about it.</summary>
public sealed class CoffeeWarningTests
{
    [Fact]
    public void What_the_recipe_lacks_is_named_by_a_tap_and_spoils_the_drink_once_it_is_in_the_cup()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("2"));
        run.Barista.TakeCup("0");
        run.Player.Tap(PlaceOf(run, BenchTool.IceScoop), 1);
        Assert.Contains("这份餐品不用「冰块」哦", run.Player.Words);
        // A tap only names the ice as unwanted. Nothing has gone into the cup yet, so the drink is
        // not marked as wrong.
        Assert.False(run.Kitchen.Steps.CookingErr);

        run.Barista.Do("冰块");
        Assert.Contains("不用「冰块」哦", run.Player.Words);
        Assert.True(run.Kitchen.HasUnfinishedDish);

        // The ice alone leaves the dish unfinished, so the barista can still go on; the step reads
        // "err" once the coffee has followed.
        run.Barista.Do("浓缩咖啡");
        Assert.Equal("err", run.Kitchen.Steps.GetStep());
    }

    [Theory]
    [InlineData(CookingType.FoodDevelop, true)]
    [InlineData(CookingType.Exhibition, false)]
    [InlineData(CookingType.Challenge, false)]
    public void Only_who_develops_a_drink_can_add_a_straw_that_its_recipe_lacks(CookingType type, bool isAdded)
    {
        // The last arm serves Challenge, whose sample takes no drink id, so it can be passed as a
        // method without a lambda.
        using var run = new CoffeeRun(type switch
        {
            CookingType.FoodDevelop => () => CoffeeSamples.Develop("2"),
            CookingType.Exhibition => () => CoffeeSamples.Cabinet("2"),
            _ => CoffeeSamples.Contest,
        });
        run.Barista.TakeCup("0");
        foreach (string step in (string[])["浓缩咖啡", "牛奶", "吸管"])
            run.Barista.Do(step);

        // The straw's visibility and the error flag go together: where the straw is refused the
        // drink stays unspoilt, though the same words appear in all three modes.
        Assert.Equal(isAdded, run.Kitchen.CupObj.Part("吸管").ActiveSelf);
        Assert.Equal(isAdded, run.Kitchen.Steps.CookingErr);
        Assert.Contains("不用「吸管」哦", run.Player.Words);
    }

    /// <summary>The words for a spoilt drink point at the arrow, which the first order begins without.</summary>
    [Fact]
    public void The_first_takeout_shows_the_way_to_a_new_cup_once_it_is_needed()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Takeout("2", "1005"));
        var arrow = run.Kitchen.Slot(CoffeeSlot.Reload);
        run.Barista.TakeCup("0");
        Assert.False(arrow.ActiveSelf);

        // Recipe 2 has no ice, so this spoils the drink and gives the arrow its reason to appear.
        run.Barista.Do("冰块");
        run.Player.Wait(1);
        Assert.True(arrow.ActiveSelf);
    }

    [Fact]
    public void The_first_cup_on_the_tray_counts_and_who_took_a_wrong_one_is_told_how_to_change_it()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("1"));
        run.Barista.TakeCup("1");
        Assert.Contains(StepWords.WrongCup, run.Player.Words);
        // The step for choosing a cup is closed even though the cup was wrong, which is why only
        // starting over helps.
        Assert.False(run.Kitchen.Steps.IsOpen("选杯子"));

        // The hand doesn't lead on into a drink that can only fail.
        run.Player.Wait(4.5);
        var startOver = run.Kitchen.Slot(CoffeeSlot.Reload).Position;
        Assert.InRange(Vector3.Distance(startOver, run.Kitchen.Help.helphand.Object.Position), 0, 0.01f);

        // The words are emptied so that the next check has to be met by the second cup, not by
        // what the first one left behind.
        run.Kitchen.Say("");
        run.Barista.TakeCup("4");
        Assert.Contains(StepWords.WrongCup, run.Player.Words);
        // Tapping cup 4, the right one for this drink, changes nothing: cup 1 stays in use until
        // the reload below.
        Assert.Equal(1, run.Kitchen.CupObj.cupid);

        run.Player.Tap("reload", 1);
        run.Barista.Make();
        Assert.True(run.Kitchen.win);
    }

    [Fact]
    public void An_empty_cup_on_the_mat_is_judged_like_any_drink()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("2"));
        // Hidden cups are left out, and Single fails the test unless exactly one visible cup has
        // id 0.
        var cup = run.Player.PlaceOf(run.Kitchen.AllTool.GetAllBelow<FaceData>(hidden: false).Single(one => one.id == 0).Object);
        // Drag takes an offset from its starting point, hence the target minus the place of the
        // cup.
        run.Player.World.Drag(cup, run.Barista.OnScreen(new Vector2(4, -2.7f)) - cup, ticks: 10);
        run.Player.Wait(0.1);
        Assert.Contains("杯子先放到托盘上吧", run.Player.Words);
        run.Player.WaitUntil(() => run.Kitchen.Finish.Grade != null, "the verdict");
        Assert.Equal("调配错误", run.Kitchen.Finish.Grade!.errtext);
    }

    [Fact]
    public void Who_draws_without_a_tool_is_told_to_choose_one()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("2"));
        // Both liquids are in, so the cup is ready for latte art, but no tool has been chosen
        // before the tap.
        run.Barista.Mix(["浓缩咖啡", "牛奶"], "0");
        run.Player.Tap(PlaceOfCup(run), 0.5);
        Assert.Contains("先在下面选一样工具吧", run.Player.Words);
    }

    /// <summary>Two liquids fill a cup.</summary>
    [Theory]
    [InlineData("浓缩咖啡", "先做「牛奶」吧", BenchTool.Cream)]
    [InlineData("浓缩咖啡,纯净水", "「牛奶」已经来不及啦", BenchTool.MilkJug)]
    public void A_thing_that_the_cup_does_not_take_says_why_to_a_tap_and_to_a_drag(string made, string why, BenchTool tool)
    {
        // For drink 6 the milk follows the coffee. After coffee alone, cream is told to wait for
        // the milk; after coffee and water the cup is full, so the milk itself comes too late.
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
        // The offset is worked out before the cup moves. The wait then lets it reach the machine,
        // where the same tool is refused for another reason: the cup must come back first.
        run.Player.World.Drag(PlaceOfCup(run), machine - PlaceOfCup(run), ticks: 10);
        run.Player.Wait(5);
        Assert.Equal(CoffeeStage.UnderMachine, run.Kitchen.CookingStep);
        run.Player.Tap(place, 0.5);
        Assert.Contains("先把杯子端回吧台中间吧", run.Player.Words);
    }

    /// <summary>
    /// Finds the screen point of a tool by its toolid, a little to the right of its position.
    /// Single makes a missing or doubled tool fail here and not in a later check.
    /// </summary>
    private static Vector2 PlaceOf(CoffeeRun run, BenchTool tool)
    {
        var thing = run.Kitchen.AllTool.GetAllBelow<ToolScript>().Single(one => one.toolid == (int)tool).Object;
        return run.Player.PlaceOf(thing) + new Vector2(10, 0);
    }

    /// <summary>
    /// Worked out anew at each call, so it follows the cup when it has been moved.
    /// </summary>
    private static Vector2 PlaceOfCup(CoffeeRun run) => run.Barista.OnScreen(run.Kitchen.CupTouchObj.Position.AsVector2());

    [Fact]
    public void Who_takes_another_cup_in_the_lesson_is_pointed_to_the_hand()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        run.Player.Wait(2);
        run.Player.Tap(World.Screen / 2);
        run.Player.Wait(2);
        // Picks the first visible cup that the recipe doesn't ask for. GetToolstr gives text, so
        // the id is turned into text to compare them.
        var cup = run.Kitchen.AllTool.GetAllBelow<FaceData>(hidden: false).First(one => $"{one.id}" != run.Kitchen.Steps.GetToolstr(5));
        run.Player.Tap(run.Player.PlaceOf(cup.Object), 0.3);
        Assert.Contains("跟着小手来吧，\n下一步是「选杯子」", run.Player.Words);
        // The cup is refused, not taken and judged wrong as it is without guides.
        Assert.Equal(CoffeeStage.NoCup, run.Kitchen.CookingStep);
    }
}
