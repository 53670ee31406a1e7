/*
 * Plays through odd orders and hasty gestures in the ice cream and popsicle kitchens. A test opens
 * a dish, uses a cook for gestures that wait for the kitchen or the private Tap for ones that
 * don't, and then reads CookingStep, the hand or Made. Cook with a made-up Recipe is a short way
 * to a given state, from where the real trial starts. Each test gets its own stage, which is
 * disposed after it.
 */
using System.Numerics;
using CookingScene;

namespace Game.Tests.Desserts;

public sealed class IceRunTests : IDisposable
{
    /// <summary>
    /// Places in world units, as the cook's gestures take them; the private Tap turns such places
    /// into screen points itself.
    /// </summary>
    private static readonly Vector2 cloth = new(4, -2.8f), nozzle = new(-4, 3.7f), mould = new(0, -1.5f), freezer = new(-2.5f, 3);

    private readonly DessertStage stage = new();

    private DessertKitchen Kitchen => stage.Kitchen;

    private Vector2 Dish => Kitchen.Dish.Position.AsVector2();

    /// <summary>
    /// The amounts so far as pairs of id and amount, each led by a comma: ",411,3" is three balls
    /// from the first tub.
    /// </summary>
    private string Made => DishJudge.WriteAmounts(Kitchen.volume);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_cup_must_be_set_on_the_tray_and_filled_before_it_is_served_and_only_an_empty_wafer_takes_soft_serve()
    {
        var cook = DessertCook.For(stage.Open(45).Player);
        // The first drag goes to the nozzle instead of the tray, so no cup may come of it.
        cook.Drag(new Vector2(-0.18f, -7), nozzle);
        Assert.Equal(cooking_Icecream.NoCup, Kitchen.CookingStep);
        Assert.Null(stage.World.FindAny<IcecreamCup>());

        cook.Drag(new Vector2(3.94f, -7), new Vector2(-0.5f, -2.5f));
        cook.Drag(Dish, cloth);
        Assert.Equal(cooking_Icecream.EmptyCup, Kitchen.CookingStep);
        Assert.False(ServingTable.Holds(Dish));

        // After the soft serve is in, neither another nozzle nor a ball from tub 411 may change
        // what was made.
        cook.Drag(Dish, nozzle);
        stage.Player.Wait(5);
        cook.Drag(Dish, new Vector2(-2.7f, 3.7f));
        cook.Cook(new Recipe { steps = "奶油", tools = ",411,1" });
        Assert.Equal(",417,1", Made);
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(3, 4)]
    [InlineData(4, 5)]
    [InlineData(5, 3)]
    public void Taps_on_one_spot_add_balls_only_while_there_is_room(int cup, int balls)
    {
        var cook = DessertCook.For(stage.Open(56, CookingType.Challenge).Player);
        cook.Cook(new Recipe { steps = "选餐具", tools = $",{cup},1" });
        cook.Tap(new Vector2(2.15f, 2.12f));
        // Seven taps are more than any of these cups holds, so the count stops at the room and not
        // at the taps.
        for (int taps = 0; taps < 7; taps++)
            cook.Tap(Dish);

        Assert.Equal($",411,{balls}", Made);
    }

    [Fact]
    public void Each_tap_drops_a_ball_once_the_scoop_is_there_though_one_came_too_early()
    {
        var cook = DessertCook.For(stage.Open(57, CookingType.Challenge).Player);
        cook.Cook(new Recipe { steps = "选餐具", tools = ",4,1" });
        // The short wait leaves the kitchen with its touch still off, so the next tap comes too
        // early and must not count. Of four taps on the dish three give a ball; this cup has room
        // for five, so it isn't the room that stops the fourth.
        Tap(new Vector2(2.15f, 2.12f), 1.3);
        Assert.True(Kitchen.TouchOff);
        Tap(Dish, 0.3);
        Assert.False(Kitchen.TouchOff);
        for (int taps = 0; taps < 3; taps++)
            Tap(Dish, 0.15);

        Assert.Equal(",411,3", Made);
    }

    [Fact]
    public void Balls_that_are_dropped_on_a_plate_in_haste_all_land_and_none_on_another()
    {
        var cook = DessertCook.For(stage.Open(46, CookingType.Challenge).Player);
        cook.Cook(new Recipe { steps = "选餐具", tools = ",2,1" });
        Tap(new Vector2(2.15f, 2.12f), 3);
        // The taps follow each other after 0.15 seconds. The last, at 0.45, falls almost on the
        // ball at 0.4 and adds nothing, which leaves three.
        foreach (float x in (float[])[-0.4f, 0, 0.4f, 0.45f])
            Tap(Dish + new Vector2(x, 0), 0.15);

        Assert.Equal(",411,3", Made);
    }

    [Fact]
    public void Following_the_hand_fills_a_plate_with_all_seven_balls()
    {
        // One win keeps the hand helping, and each tap goes just where it points after a pause of
        // two seconds.
        var cook = DessertCook.For(stage.Open(46, wins: 1).Player);
        cook.Cook(new Recipe { steps = "选餐具", tools = ",2,1" });

        // Ten taps have to cover the seven balls, four of 414 and three of 415, as well as the
        // change of tub between them.
        for (int taps = 0; taps < 10; taps++)
        {
            stage.Player.Wait(2);
            cook.Tap(Kitchen.Help.Helppos1);
        }

        Assert.Equal(",414,4,415,3", Made);
        Assert.Equal("装饰", Kitchen.Steps.GetStep());
    }

    [Fact]
    public void A_piping_bag_only_follows_the_pointer_and_goes_back()
    {
        // The bag is put into the ice cream kitchen by hand, with a tool id that the popsicle cook
        // uses for its first colour.
        var bag = stage.Open(45).World.Templates.Make("Cooking/Dessert/Tools/bag1", Kitchen.AllTool);
        bag.Name = "裱花袋";
        bag.Get<ToolScript>()!.toolid = 301;
        DessertCook.For(stage.Player).Stroke(Way());

        Assert.Equal(0, Kitchen.Hand.ToolID);
        Assert.Equal("", Made);
        Assert.Equal(Vector2.Zero, bag.Position.AsVector2());

        IEnumerable<Vector2> Way()
        {
            yield return new Vector2(0.45f, 0);
            yield return mould;
            // This runs when the stroke asks for the point after the mould, thus while the bag is
            // still held. It must lie at the pointer itself, though it was gripped 0.45 beside its
            // middle.
            Assert.InRange(Vector2.Distance(mould, bag.Position.AsVector2()), 0, 0.01f);
        }
    }

    [Fact]
    public void A_test_run_writes_the_row_of_its_dish_and_goes_on()
    {
        DessertCook.For(stage.Open(45, CookingType.Test).Player).Cook();

        Assert.Contains("@,6,1,417,1  === ", CookingRun.Record.tips);
        Assert.False(Kitchen.TouchOff);
        Assert.Contains("保存成功", stage.Player.Words);
    }

    [Fact]
    public void Fruit_counts_only_on_an_uncovered_ball_and_ends_scooping_and_sprinkling()
    {
        var cook = DessertCook.For(stage.Open(50).Player);
        cook.Cook(new Recipe { steps = "选餐具,奶油", tools = ",6,1,414,2" });

        cook.Tap(new Vector2(-1.9f, 1));
        // Two balls lie in the cup and four taps are made, of which only two may count as fruit.
        foreach (float height in (float[])[0.1f, 0.8f, 0.8f, 1.6f])
            cook.Tap(Dish + new Vector2(0, height));

        cook.Tap(Kitchen.gobackCollider);
        // After leaving the close-up these two taps would pick up a tool, if scooping and
        // sprinkling were still open.
        cook.Tap(new Vector2(2.15f, 2.12f));
        cook.Tap(new Vector2(-3.21f, -0.63f));

        Assert.Equal(",26,2,414,2", Made);
        Assert.Equal(0, Kitchen.Hand.ToolID);
        Assert.False(Kitchen.Steps.CookingErr);
    }

    [Fact]
    public void A_short_pour_fills_one_layer_and_only_a_full_mould_with_its_stick_is_frozen()
    {
        var cook = DessertCook.For(stage.Open(58, CookingType.Challenge).Player);
        cook.Drag(new Vector2(1, 0.55f), mould);
        // The stick comes too early here: the step stays at Begun and only the one layer is
        // counted.
        cook.Drag(new Vector2(-4, -2.25f), mould);
        Assert.Equal(",10,1", Made);
        Assert.Equal(cooking_Popsicle.Begun, Kitchen.CookingStep);

        // Layer 0 is already poured, so the cook goes on with the five others, from id 25 up to
        // 65.
        cook.Cook(new Recipe { steps = "奶油", tools = ",25,1,35,1,41,1,55,1,65,1" });
        // A full mould takes no more cream, and without a stick the freezer leaves it at Full.
        cook.Drag(new Vector2(1, 0.55f), mould);
        cook.Drag(Dish, freezer);
        Assert.Equal(",10,1,25,1,35,1,41,1,55,1,65,1", Made);
        Assert.Equal(cooking_Popsicle.Full, Kitchen.CookingStep);

        cook.Cook(new Recipe { steps = "雪糕棒,冷冻" });
        cook.Drag(Dish, cloth);
        Assert.Equal(cooking_Popsicle.Frozen, Kitchen.CookingStep);
        Assert.False(ServingTable.Holds(Dish));
    }

    [Fact]
    public void A_popsicle_whose_recipe_names_no_plate_may_lie_on_any()
    {
        var recipe = Recipes.Find(4001)!;
        // Plate 71 is added to the tools so that the cook has one to choose; the kitchen still
        // judges by recipe 4001.
        DessertCook.For(stage.Open(4001, CookingType.Exhibition).Player)
            .Cook(new Recipe { steps = recipe.steps, tools = recipe.tools + ",71,1", faces = recipe.faces });

        Assert.True(Kitchen.win);
        Assert.Equal(100, CookingRun.Record.score);
    }

    /// <summary>Doesn't wait for the kitchen as a cook does.</summary>
    private void Tap(Vector2 at, double wait) =>
        stage.Player.Tap(Kitchen.camera_main.WorldToScreen(new Vector3(at, 0)).AsVector2(), wait);
}
