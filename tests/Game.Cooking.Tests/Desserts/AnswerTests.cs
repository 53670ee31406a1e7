/*
 * Checks the words in the message box and the places the help hand points to when a cook waits,
 * taps or drags to no effect, and some gestures whose timing matters. Most tests bring a dish to a
 * given step with CookUntil, make one gesture through the DessertCook or the raw input, and
 * compare Message or the two ends of the hand, Helppos1 and Helppos2. The kitchen is looked up
 * through the stage at each use, so a dish has to be opened before anything else is read.
 */
using System.Numerics;
using CookingScene;
using Engine;

namespace Game.Tests.Desserts;

/// <summary>What a kitchen says and shows to a practised cook who hesitates, or whose gesture does nothing.</summary>
public sealed class AnswerTests : IDisposable
{
    private static readonly Vector2 board = new(-0.5f, -2.5f);
    private static readonly Vector2 tray = new(4, -2.8f);

    private readonly DessertStage stage = new();

    private DessertKitchen Kitchen => stage.Kitchen;

    /// <summary>
    /// Shows the last words said, which may stem from an earlier gesture. Tests that expect the
    /// same answer twice therefore empty the box in between.
    /// </summary>
    private string Message => Kitchen.Ui(DessertUi.MessageBox).GetBelow<Text>()!.Text;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_practised_cook_who_hesitates_is_told_how_to_go_on_and_a_tap_calls_the_hand()
    {
        var cook = CookUntil("装饰", dish: 3029, CookingType.Delivery);
        stage.Player.Wait(8);
        Assert.Equal("想不起下一步？点一下正在做的餐品", Message);
        // As long as Helppos1 holds LivePointer the hint is made of words alone. The tap below
        // gives the hand real places, on the dish and on the tray.
        Assert.Equal(DessertKitchen.LivePointer, Kitchen.Help.Helppos1);

        cook.Tap(Kitchen.Dish);
        stage.Player.Wait(0.5);
        Assert.InRange(Vector2.Distance(Kitchen.Dish.Position.AsVector2(), Kitchen.Help.Helppos1), 0, 1);
        Assert.InRange(Vector2.Distance(tray, Kitchen.Help.Helppos2), 0, 0.5f);

        // Following the hand from end to end must do what it promises: the dish is served, so the
        // next hint is about decorations.
        cook.Drag(Kitchen.Help.Helppos1, Kitchen.Help.Helppos2);
        stage.Player.Wait(8);
        Assert.Equal("从下面挑装饰，拖到餐品上", Message);
    }

    /// <summary>There is no dish yet to be tapped.</summary>
    [Fact]
    public void A_practised_cook_who_hesitates_before_an_empty_board_is_told_the_first_step()
    {
        stage.Open(3029, CookingType.Delivery).Player.Wait(8);
        Assert.Equal("先做「选纸杯」吧", Message);
    }

    [Fact]
    public void A_tap_on_a_paper_cup_is_answered_by_a_word_and_by_the_hand()
    {
        var cook = DessertCook.For(stage.Open(3029, CookingType.Delivery).Player);
        // The id of a paper cup on the shelf is 100 more than its id among the wanted amounts, so
        // cup 112 stands for ingredient 12. Single also checks that just one cup fits.
        var cup = Kitchen.AllTool.GetAllBelow<FaceData>()
            .Single(thing => thing.Name == "纸杯" && Kitchen.Wanted.ContainsKey(thing.id - 100)).Object;
        cook.Tap(cup);
        stage.Player.Wait(0.5);

        Assert.Equal("按住它，拖过去", Message);
        Assert.InRange(Vector2.Distance(cup.Position.AsVector2(), Kitchen.Help.Helppos1), 0, 0.1f);
        cook.Drag(Kitchen.Help.Helppos1, Kitchen.Help.Helppos2);
        Assert.Equal(cooking_baking.EmptyCup, Kitchen.CookingStep);
    }

    /// <summary>
    /// In the first two rows the tool is tried before its turn, and the answer names the step that
    /// is due. In the last two it is too late for the tool, and the answer gives the reason and
    /// then the next step.
    /// </summary>
    [Theory]
    [InlineData("烤制", 130, "先做「烤制」吧")]
    [InlineData("奶油", 130, "先做「奶油」吧")]
    [InlineData("选盘子", 130, "已经放了水果，撒不了配料啦，\n下一步是「选盘子」")]
    [InlineData("选盘子", 135, "已经加了配料，压不平啦，\n下一步是「选盘子」")]
    public void A_tool_that_has_no_use_now_says_why_to_a_tap_and_to_a_drag(string next, int tool, string why)
    {
        var cook = CookUntil(next, dish: 29);
        var place = Kitchen.AllTool.GetAllBelow<ToolScript>().Single(one => one.toolid == tool).Object.Position.AsVector2();
        cook.Tap(place);
        Assert.Equal(why, Message);

        // Without this the words left by the tap would satisfy the check after the drag.
        Kitchen.Say("");
        cook.Drag(place, board);
        Assert.Equal(why, Message);
    }

    /// <summary>Dish 56 has balls in a glass, and 45 soft-serve in a wafer.</summary>
    [Theory]
    [InlineData(56, "选餐具", "先做「选餐具」吧")]
    [InlineData(56, "奶油", "这份装的是冰淇淋球，去右边挖吧")]
    [InlineData(45, "选餐具", "把蛋筒拖到出口下面，就能打冰淇淋")]
    [InlineData(45, "完成", "已经装了冰淇淋，机器打不进去啦，\n下一步是「完成」")]
    public void The_soft_serve_machine_says_what_fills_this_cup(int dish, string next, string why)
    {
        // Choosing the cup is the first step, so nothing may be cooked before it, and there is no
        // filled cup to drag to the machine afterwards.
        bool isCupMissing = next == "选餐具";
        var cook = isCupMissing ? DessertCook.For(stage.Open(dish).Player) : CookUntil(next, dish);
        var bay = Kitchen.AllTool.GetAllBelow<FaceData>().First(one => one.Name == "冰淇淋机嘴").Object;
        // The collider may lie away from the object's own position, so its centre is turned into a
        // place in the world.
        var place = bay.ToWorld(new Vector3(bay.Get<Collider2D>()!.Centre, 0)).AsVector2();
        cook.Tap(place);
        Assert.Equal(why, Message);
        if (isCupMissing)
            return;

        Kitchen.Say("");
        cook.Drag(Kitchen.Dish.Position.AsVector2(), place);
        Assert.Equal(why, Message);
    }

    [Fact]
    public void A_scoop_is_emptied_by_a_drag_as_well_as_by_a_tap_on_cup_or_scoop()
    {
        var cook = CookUntil("奶油", dish: 57, CookingType.Challenge);
        var cup = ((cooking_Icecream)Kitchen).CupObj;
        cook.Tap(Kitchen.AllTool.GetAllBelow<FaceData>().Single(tub => tub.Name == "奶油" && tub.id == 5).Object);
        stage.Player.Wait(2);
        var scoop = ((cooking_Icecream)Kitchen).scoop;
        var ball = scoop.Ball.Object.Position.AsVector2();

        // A ball that is let go a little above the cup falls into it.
        cook.Drag(ball, Kitchen.Dish.Position.AsVector2() + new Vector2(0, 1.7f));
        Assert.Equal(1, cup.CreamCount);
        stage.Player.Wait(1);
        // The next ball hangs where the first one did, so the place kept in ball can be tapped
        // again below.
        Assert.Equal(ball, scoop.Ball.Object.Position.AsVector2());

        cook.Tap(Kitchen.Dish.Position.AsVector2());
        Assert.Equal(2, cup.CreamCount);

        // One drag and one tap have made 2, and four more taps lead to 5 and not to 6: the last of
        // them adds nothing.
        for (int taps = 0; taps < 4; taps++)
            cook.Tap(ball);

        Assert.Equal(5, cup.CreamCount);
    }

    [Fact]
    public void A_tap_on_a_decoration_tells_how_it_gets_onto_the_dish()
    {
        var cook = CookUntil("装饰", dish: 3022, CookingType.Delivery);
        cook.Drag(Kitchen.Dish.Position.AsVector2(), tray);
        stage.Player.Wait(1);
        // The pattern skips empty slots as well as pieces for sale, since a tap on one of those
        // opens the offer to buy it.
        var slot = Kitchen.Decoration.Object.GetAllBelow<AdornSlot>().First(one => one.Entry is { type: not AdornOffer.ForSale });
        cook.Tap(slot.Object);
        Assert.Equal("按住它，拖过去", Message);
        Assert.InRange(Vector2.Distance(slot.Object.Position.AsVector2(), Kitchen.Help.Helppos1), 0, 1);
    }

    [Fact]
    public void A_decoration_is_ticked_once_a_piece_has_landed_and_a_misplaced_one_is_named()
    {
        var cook = CookUntil("装饰", dish: 3022, CookingType.Delivery);
        cook.Drag(Kitchen.Dish.Position.AsVector2(), tray);
        stage.Player.Wait(1);
        Assert.True(Kitchen.Steps.IsOpen("装饰"));
        FaceLayout.Read(Recipes.Find(3022)!.faces).ForEach(cook.Decorate);
        Assert.False(Kitchen.Steps.IsOpen("装饰"));

        var candle = Kitchen.Decoration.Placed.First().Object.Position.AsVector2();
        // Presses on the placed piece and moves it 29 times by 0.015, which is 0.435 units to the
        // right. That is enough to be named as misplaced, but the step stays ticked.
        cook.Stroke(Enumerable.Range(0, 30).Select(tick => candle + new Vector2(tick * 0.015f, 0)));
        Assert.Equal("有个装饰放偏了，对照图片挪一挪", Message);
        Assert.False(Kitchen.Steps.IsOpen("装饰"));
    }

    /// <summary>A slow picture brings the press and half of the way in one tick.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Decorations_can_follow_each_other_at_once(bool isSlow)
    {
        var cook = CookUntil("装饰", dish: 3022, CookingType.Delivery);
        cook.Drag(Kitchen.Dish.Position.AsVector2(), tray);
        stage.Player.Wait(1);
        var slot = Kitchen.Decoration.Object.GetAllBelow<AdornSlot>()[0].Object.Position.AsVector2();
        // The input is driven directly, because a cook's stroke waits for the kitchen to rest and
        // pauses after the release, which would hide a piece that follows too soon.
        var input = stage.World.Input;
        for (int pieces = 1; pieces <= 4; pieces++)
        {
            foreach (float way in (float[])[0, 0.3f, 0.6f, 1])
            {
                var at = Kitchen.camera_main.WorldToScreen(new Vector3(Vector2.Lerp(slot, Kitchen.Dish.Position.AsVector2(), way), 0));
                if (way == 0)
                    input.Press(at.X, at.Y);
                else
                    input.Move(at.X, at.Y);

                // The quick picture ticks at each of the four points. The slow one ticks only at
                // 0.6, so the press at 0 and the move to 0.6 arrive together, and the rest of the
                // way comes with the release.
                if (!isSlow || way == 0.6f)
                    stage.World.Tick();
            }

            input.Release(input.Position.X, input.Position.Y);
            stage.World.Tick();
            Assert.Equal(pieces, Kitchen.Decoration.Placed.Count());
        }
    }

    [Theory]
    [InlineData(2)]
    [InlineData(6)]
    public void The_hand_shows_the_button_that_begins_anew_once_a_doughnut_is_burnt(int wins)
    {
        var cook = DessertCook.For(stage.Open(12, wins: wins).Player);
        cook.Drag(Kitchen.Dish.Position.AsVector2(), new Vector2(-4, 3));
        // Twelve seconds in the oil are enough to burn the doughnut. It must be taken out before
        // the hand points to the button.
        stage.Player.Wait(12);
        cook.Drag(Kitchen.Dish.Position.AsVector2(), board);
        stage.Player.Wait(4);

        var button = stage.Player.PlaceOf(Kitchen.Ui(DessertUi.InPlay));
        // The hand is placed in the world and the button on the screen, so the hand is converted
        // and the two may lie 20 pixels apart.
        var hand = Kitchen.camera_main.WorldToScreen(new Vector3(Kitchen.Help.Helppos1, 0)).AsVector2();
        Assert.InRange(Vector2.Distance(button, hand), 0, 20);
    }

    [Fact]
    public void A_doughnut_waits_in_the_oil_while_the_cook_is_at_another_window()
    {
        var player = stage.Open(12, wins: 6).Player;
        DessertCook.For(player).Drag(Kitchen.Dish.Position.AsVector2(), new Vector2(-4, 3));
        player.World.Input.IsAttended = false;
        // Thirty seconds would burn it more than twice over if the fryer ran on. The 12 seconds
        // after the return show that it goes on from there.
        player.Wait(30);
        Assert.False(Kitchen.IsBurnt);
        player.World.Input.IsAttended = true;
        player.Wait(12);
        Assert.True(Kitchen.IsBurnt);
    }

    /// <summary>
    /// Cooks the steps of the recipe that come before the given one, with the recipe's own amounts:
    /// "a,b,c" until "c" cooks "a,b". The step must not be the first, because splitting an empty
    /// list still yields one step with an empty name.
    /// </summary>
    private DessertCook CookUntil(string step, int dish, CookingType type = CookingType.FoodDevelop)
    {
        var recipe = Recipes.Find(dish)!;
        var cook = DessertCook.For(stage.Open(dish, type).Player);
        cook.Cook(new Recipe { steps = string.Join(',', recipe.steps.Split(',').TakeWhile(one => one != step)), tools = recipe.tools });
        return cook;
    }
}
