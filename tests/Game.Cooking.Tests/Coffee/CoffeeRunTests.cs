/*
 * Plays whole runs in the coffee kitchen with the pointer alone and checks what they leave in the
 * record, the bag, the photo files and the hub. A CoffeeRun opens the kitchen on a record written
 * by CoffeeSamples, and its Barista then cooks by the recipe, by the helping hand or by the
 * guide's lesson. Tests of the lesson pass a callback to FollowLesson, which asks it before each
 * round: false goes on, true stops with that exercise still undrawn. Proxies and records are
 * static, so each test builds its own run and disposes of it.
 */
using System.Numerics;
using CookingScene;
using CookingScene.Coffee;
using Engine;
using Gallery;
using Gloabal;
using SkiaSharp;

namespace Game.Tests.Cooking;

/// <summary>Each kind of run, from the hub and back.</summary>
public sealed class CoffeeRunTests
{
    private static PlayerFiles Files => World.Current.Platform.Files;

    private static long Diamonds => ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);

    [Fact]
    public void The_guide_teaches_the_first_cappuccino_and_the_hub_puts_it_on_the_menu()
    {
        // The dish has to be on the menu before the run, or there would be no entry to mark as
        // developed.
        using var run = new CoffeeRun(() => { ProxyCollection.bagProxy.UnlockFoodMenu("5"); CoffeeSamples.Develop("5"); }, guides: true);
        Assert.True(run.Kitchen.Lesson.CompelHelp);
        DevelopDishesStep.CookAndReturn(run.Player);
        Assert.True(ProxyCollection.bagProxy.data.ownedFoodMenu.GetData("5")!.isDeveloped);
        Assert.Equal(1, CookingRun.Progress.zodiziCount);
        Assert.Equal("", CookingRun.Record.cookTimestamp);
        // The guide counts as finished and is not offered for the next drink.
        Assert.Equal(GuideType.None, GuideCommand.CheckGuide(GuideType.cooking_zodizi));
    }

    [Fact]
    public void The_lesson_covers_neither_the_picture_of_the_drink_nor_its_steps()
    {
        string[] covers = ["GuideUIForm(Clone)/Bubble", "GuideUIForm(Clone)/btn_skip"];
        string[] subjects = ["StepList/picture", "StepList/箭头"];
        var seen = new HashSet<string>();
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        var world = run.Player.World;
        // The callback serves only to look at the screen before each round. It returns false
        // throughout, so the lesson runs until the drink is judged.
        run.Barista.FollowLesson(() =>
        {
            foreach (string cover in covers)
            {
                foreach (string subject in subjects)
                    Assert.False(AreaOf(cover).IntersectsWith(AreaOf(subject)), $"{cover} covers {subject}");
            }

            return false;
        });
        // Something hidden has an empty area and overlaps nothing, so the test would pass without
        // having compared anything. Each of the four must therefore have been on screen at least
        // once.
        Assert.Empty(covers.Concat(subjects).Except(seen));

        SKRect AreaOf(string name)
        {
            if (world.Find(name) is not { Active: true, Rect: { } rect } thing)
                return default;

            seen.Add(name);
            // Both corners go through the camera that draws the thing, so areas from different
            // canvases can be compared in screen pixels.
            var low = world.DrawOrder.OnScreen(thing, thing.ToWorld(new Vector3(rect.Min, 0)))!.Value;
            var high = world.DrawOrder.OnScreen(thing, thing.ToWorld(new Vector3(rect.Max, 0)))!.Value;
            return new SKRect(low.X, low.Y, high.X, high.Y);
        }
    }

    [Fact]
    public void The_lesson_frames_what_is_to_be_dragged_and_where_to_but_never_the_whole_bench()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        var framed = new HashSet<(Vector2, Vector2)>();
        run.Barista.FollowLesson(() =>
        {
            var shade = run.Player.World.FindAny<GuideShade>()!;
            if (!shade.IsOpen || run.Kitchen.CookingStep == CoffeeStage.LatteArt)
                return false;

            // The frames come with the hand, after what was poured last.
            run.Player.Wait(2);
            // The shade is asked again because it may have closed during the two seconds of
            // waiting.
            if (!shade.IsOpen || shade.Focus is not { Count: > 0 } focus)
                return false;

            // One frame is for the thing to drag, the other for its goal. The limit on the width
            // rules out a frame around the whole bench.
            Assert.Equal(2, focus.Count);
            Assert.All(focus, frame => Assert.InRange(frame.Width, 60, 420));
            framed.Add((run.Kitchen.Help.Helppos1, run.Kitchen.Help.Helppos2));
            return false;
        });
        // The same drag may be seen in several rounds; the set counts it once, which leaves five
        // different drags before the latte art.
        Assert.Equal(5, framed.Count);
    }

    [Fact]
    public void The_next_step_stands_whole_in_its_strip_also_beside_the_large_pattern()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        var steps = run.Kitchen.Steps;
        run.Barista.FollowLesson(() => steps.GetStep() == RecipeProgress.Finish);
        run.Player.Wait(1);

        var label = steps.Content.Children[steps.index];
        // The label's distance from the middle of the strip is its place in the content plus the
        // content's own shift.
        float middle = steps.Content.LocalPosition.X + label.LocalPosition.X;
        // The farther edge of the label must lie within half the strip. A label 100 wide whose
        // middle is 40 off reaches 90 and fits into a strip 200 wide.
        Assert.InRange(MathF.Abs(middle) + (label.Rect!.Width / 2), 0, steps.Content.Parent!.Rect!.Width / 2);
    }

    [Fact]
    public void Each_line_of_the_lesson_can_be_drawn_from_either_end()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        var world = run.Player.World;
        var drawn = new HashSet<int>();
        run.Barista.FollowLesson(() =>
        {
            var shade = world.FindAny<GuideShade>()!;
            // Exercises without a line, and moments when the guide speaks, have no ends to check.
            if (!shade.IsOpen || run.Kitchen.Lesson.Stroke is not var (from, to))
                return false;

            drawn.Add(run.Kitchen.Lesson.guideStep);
            foreach (var end in new[] { from, to })
            {
                // The ends are in world units, but the hole is measured in the shade's own space.
                // So each goes to the screen first and from there through the camera of the
                // shade's canvas, or the overlay if it has none.
                var onScreen = run.Kitchen.camera_main.WorldToScreen(new Vector3(end, 0)).AsVector2();
                var camera = shade.Object.GetAbove<Canvas>()?.Camera ?? world.DrawOrder.Overlay;
                Assert.True(shade.HoleHas(camera.PointOn(shade.Object, onScreen)), $"exercise {run.Kitchen.Lesson.guideStep}, {end}");
            }

            return false;
        });
        // Counts the exercises that showed a line; a lesson that never opened the shade would fail
        // here.
        Assert.Equal(11, drawn.Count);
    }

    /// <summary>
    /// Make knows nothing of the lesson and cooks from the recipe strip, so a win shows that the
    /// kitchen no longer holds the player to the exercises.
    /// </summary>
    [Fact]
    public void Who_skips_the_guide_cooks_alone()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        run.Player.Wait(2);
        run.Player.Tap(World.Screen / 2);
        run.Player.Tap("btn_skip");
        run.Barista.Make();
        Assert.True(run.Kitchen.win);
    }

    [Fact]
    public void The_machine_says_when_it_is_done_and_a_drink_to_go_may_be_dropped_into_its_bag()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Takeout("1", "1"));
        var player = run.Player;
        // These are the places the Barista uses for counter and machine. The test drags by itself
        // because it has to look at the words between the two drags.
        var counter = run.Barista.OnScreen(new Vector2(0, -2.7f));
        var machine = run.Barista.OnScreen(new Vector2(-3.2f, 2.2f));
        run.Barista.TakeCup("6");
        player.Drag(counter, machine);
        player.WaitUntil(() => !run.Kitchen.TouchOff, "the espresso");
        player.Wait(0.3);
        Assert.Contains("端回吧台中间", player.Words);

        player.Drag(machine, counter);
        player.Wait(0.5);
        Assert.Equal(CoffeeStage.OnCounter, run.Kitchen.CookingStep);
        // The drop lands below the mat to which the Barista carries a finished cup, and must still
        // take the drink off the counter.
        player.Drag(counter, run.Barista.OnScreen(new Vector2(2.95f, -7)));
        Assert.NotEqual(CoffeeStage.OnCounter, run.Kitchen.CookingStep);
    }

    /// <summary>
    /// Slow lines pour thicker foam: 250 ticks for a line instead of the usual 40. Both an early
    /// and a late exercise must leave enough in the cup for it to be served.
    /// </summary>
    [Theory]
    [InlineData(3, 40)]
    [InlineData(15, 250)]
    public void Who_leaves_the_lesson_after_its_praise_for_the_foam_can_serve_the_cup(int exercise, int ticksForLine)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        LeaveLesson(run, exercise, ticksForLine);
        run.Player.Tap("Tool5");
        Assert.True(run.Kitchen.win);
    }

    [Fact]
    public void Who_leaves_the_lesson_while_the_guide_speaks_sees_that_no_tool_is_chosen()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        LeaveLesson(run, exercise: 3);
        // Leaving must clear the choice on screen as well. Otherwise the button would look pressed
        // while the player has yet to choose the foam.
        Assert.Null(run.Player.Seen("Tool2/chosen"));
        run.Barista.Choose(LatteTool.Foam);
        Assert.NotNull(run.Player.Seen("Tool2/chosen"));
    }

    [Fact]
    public void Buttons_look_off_while_the_lesson_lets_the_player_only_draw()
    {
        const string Off = "Ui/Off";
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        string[] buttons = ["Tool1", "Tool3", "Tool5", "bt1", "bt2"];
        // The lesson stops before exercise 4 is drawn, while drawing is all that is allowed.
        run.Barista.FollowLesson(() => run.Kitchen.Lesson.guideStep == 4);
        Assert.All(buttons, button => Assert.Equal(Off, PictureOf(button)));

        // Goes on from exercise 4. With the skip button in sight the guide is speaking, and the
        // buttons must have their own pictures again.
        run.Barista.FollowLesson(() => run.Kitchen.Lesson.guideStep == 10 && run.Player.Seen("btn_skip") != null);
        Assert.All(buttons, button => Assert.NotEqual(Off, PictureOf(button)));

        run.Barista.FollowLesson(() => run.Kitchen.Lesson.guideStep == 11);
        Assert.Equal(Off, PictureOf("bt2"));
        // Skipping in the middle of an exercise has to give back the buttons that the exercise had
        // switched off.
        run.Player.Tap("btn_skip");
        Assert.All(buttons, button => Assert.NotEqual(Off, PictureOf(button)));

        string PictureOf(string button) => run.Player.World.Find(button)!.Get<Image>()!.Source;
    }

    [Fact]
    public void Who_leaves_the_lesson_and_undoes_its_last_stroke_can_serve_the_cup()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        LeaveLesson(run, exercise: 15, ticksForLine: 250);
        // Undo takes away only the last stroke, so the foam of the earlier exercises remains and
        // is enough to serve.
        run.Player.Tap("bt2");
        run.Player.Tap("Tool5");
        Assert.True(run.Kitchen.win);
    }

    /// <summary>
    /// At exercise 3 there is so little foam that either button removes it all. Tool5 must then
    /// leave the drink without a grade, and the player stays at the cup.
    /// </summary>
    [Theory]
    [InlineData("bt1")]
    [InlineData("bt2")]
    public void Who_leaves_the_lesson_and_erases_the_foam_cannot_serve_plain_coffee(string eraser)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("5"), guides: true);
        LeaveLesson(run, exercise: 3);
        run.Player.Tap(eraser);
        run.Player.Tap("Tool5");
        Assert.Null(run.Kitchen.Finish.Grade);
    }

    /// <summary>
    /// The recipe is that of the first number, the parent, while the photo is stored under the
    /// second: food 2 ordered as 1005 gives CookingImg/1005.png.
    /// </summary>
    [Theory]
    [InlineData("2", "1005")]
    [InlineData("1", "1112")]
    [InlineData("3", "3")]
    [InlineData("9", "9")]
    public void An_order_is_made_by_its_parents_recipe_photographed_and_sent(string food, string order)
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Takeout(food, order));
        run.Barista.Make();
        run.WaitForHub();
        // The Barista's hand does not shake here, so the traced pattern earns the full score.
        Assert.Equal(100, CookingRun.Record.score);
        Assert.True(CookingRun.Progress.Wok);
        using var photo = Texture.Decode(Files.Read($"CookingImg/{order}.png")!)!;
        Assert.Equal(1024, photo.Width);
        // The drink is cut out: opaque near the middle, transparent in the corner.
        Assert.Equal(255, photo[480, 480].Alpha);
        Assert.Equal(0, photo[5, 5].Alpha);
    }

    [Fact]
    public void A_drink_for_the_cabinet_is_photographed_and_its_first_share_of_the_day_rewarded()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Cabinet("2"));
        run.Barista.Make();
        run.Player.Wait(4);
        Assert.True(Files.Exists("ExhibitionImg/2.png"));
        // Read after the drink is made, so that only what sharing brings is counted.
        long before = Diamonds;
        run.Player.Tap("share");

        Share();
        run.Player.PressBack(); // from the reward
        Confirm();
        // The second share of the day is saved as a photo too but brings no more diamonds: two
        // photos, 20 diamonds.
        Share();
        Confirm();
        run.Player.PressBack();

        Assert.Equal(before + 20, Diamonds);
        Assert.Equal(2, Files.List("photos").Count);
        Assert.False(run.Kitchen.IsSharing);
        // No waiting after the tap, so the record is checked before the hub has come back.
        run.Player.Tap("backButton", 0);
        Assert.True(CookingRun.Record.win);
        Assert.Equal(GameState.Over_Normal, CookingRun.Record.gameState);
        run.WaitForHub();

        void Share() => run.Player.Tap("btn_share", 1.5);
        // More than one such label can exist at a time; the last one found is tapped.
        void Confirm() => run.Player.Tap(run.Hub.World.FindAll<Text>().Last(text => text.Text == "确定").Object);
    }

    /// <summary>
    /// The line lies between two and three strokes: two mark the drink as made without effort,
    /// three do not. Both still win.
    /// </summary>
    [Theory]
    [InlineData(2, 1)]
    [InlineData(3, 0)]
    public void A_contest_takes_any_drink_and_notes_one_made_with_hardly_any_work(int strokes, int isLazy)
    {
        using var run = new CoffeeRun(CoffeeSamples.Contest);
        Assert.Contains("春天的猫", run.Player.Words);
        // These steps follow no recipe, since a contest accepts any mixture.
        run.Barista.Mix(["焦糖", "牛奶", "浓缩咖啡"], "3");
        run.Barista.Choose(LatteTool.Foam);
        // A stroke of a single point is a press held in place, which leaves a dot. The dots lie
        // side by side at -1, 0 and 1.
        for (int i = 0; i < strokes; i++)
            run.Barista.Draw([new Vector2(i - 1, 0)]);

        run.Player.Tap("Tool5", 3.5);
        Assert.True(run.Kitchen.win);
        Assert.Equal(isLazy, CookingRun.Record.isShit);
        Assert.True(CookingRun.Progress.Sok);
        using var photo = Texture.Decode(Files.Read("ChallengeImg/img.jpg")!)!;
        Assert.Equal(1080, photo.Width);
        Assert.Equal(776, photo.Height);
    }

    [Fact]
    public void A_photo_that_cannot_be_written_does_not_stop_the_run()
    {
        var files = new MemoryPlayerFiles();
        // Refuses paths with Img/ in them, such as those of the photos, while other files can be
        // written. The test keeps the inner store to see what really arrived.
        var disk = new FaultyFiles(files, int.MaxValue, isFull: true) { Refused = "Img/" };
        using var run = new CoffeeRun(() => CoffeeSamples.Cabinet("1"), files: disk);
        run.Barista.Make();
        run.Player.Wait(3);
        run.Player.Tap("backButton");
        run.WaitForHub();
        Assert.Empty(files.List("ExhibitionImg"));
    }

    [Fact]
    public void A_missing_recipe_is_said_and_the_player_is_back_in_the_hub()
    {
        // No recipe has this number. The kitchen opens all the same, says so and goes back to the
        // hub without any input.
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("999"));
        Assert.Contains("没有找到这份餐品的配方", run.Player.Words);
        run.WaitForHub();
    }

    [Fact]
    public void A_tap_takes_the_cup_from_the_machine_and_only_one_that_was_away_gets_more()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("2"));
        var (counter, machine) = (run.Barista.OnScreen(new(0, -2.7f)), run.Barista.OnScreen(new(-3.2f, 2.2f)));
        run.Barista.TakeCup("0");
        run.Player.Drag(counter, machine);
        run.Player.Wait(4);
        // A tap is enough to bring the cup back to the counter, and the espresso poured so far
        // must be all that it holds.
        run.Player.Tap(machine);
        run.Player.Wait(2);
        Assert.Equal(CoffeeStage.OnCounter, run.Kitchen.CookingStep);
        Assert.Equal((int)Liquid.Espresso, run.Kitchen.Contents.CupAddId);

        // The cup has been away, so the machine pours again. The second espresso fills it, and the
        // milk that the recipe still wants no longer fits, which the player is told.
        run.Player.Drag(counter, machine);
        run.Player.Wait(1);
        Assert.Equal(CoffeeStage.UnderMachine, run.Kitchen.CookingStep);
        run.Player.Wait(3);
        Assert.True(run.Kitchen.Contents.IsFull);
        Assert.Contains("「牛奶」已经来不及啦", run.Player.Words);
    }

    [Fact]
    public void A_jug_pours_as_soon_as_its_spout_hangs_over_the_cup()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("2"));
        run.Barista.TakeCup("0");
        // The milk is let go at -1.5, well above the counter at -2.7, and has to pour from there.
        run.Player.Drag(run.Barista.OnScreen(new(3.5f, -0.7f)), run.Barista.OnScreen(new(0, -1.5f)));
        run.Player.Wait(4);
        Assert.Equal((int)Liquid.Milk, run.Kitchen.Contents.CupAddId);
    }

    [Fact]
    public void Leaving_in_the_middle_of_a_pour_develops_nothing()
    {
        using var run = new CoffeeRun(() => { ProxyCollection.bagProxy.UnlockFoodMenu("5"); CoffeeSamples.Develop("5"); });
        run.Barista.TakeCup("1");
        // There is no wait for the end of the pour, so the exit is tapped while the milk still
        // runs.
        run.Player.Drag(run.Barista.OnScreen(new(3.5f, -0.7f)), run.Barista.OnScreen(new(0, -2.7f)));
        run.Player.Tap("exitButton");
        run.Player.Tap("btn_left");
        run.WaitForHub();
        Assert.False(ProxyCollection.bagProxy.data.ownedFoodMenu.GetData("5")!.isDeveloped);
    }

    /// <summary>
    /// The moment is when the game closes: during a pour, right after the verdict, or back in the
    /// hub. The number is both whether the dish is developed and how many of each material are
    /// gone, so going home after the verdict must not take them twice.
    /// </summary>
    [Theory]
    [InlineData("pouring", 0)]
    [InlineData("judged", 1)]
    [InlineData("home", 1)]
    public void A_game_that_is_closed_keeps_each_judged_dish_and_takes_its_materials_once(string moment, int made)
    {
        // This store outlives the first run and is all that the second game gets to know of it.
        var files = new MemoryPlayerFiles();
        long[] before = [];

        using (var run = new CoffeeRun(Start, files: files))
        {
            if (moment == "pouring")
                run.Barista.TakeCup("4");

            if (moment == "pouring")
                run.Player.Drag(run.Barista.OnScreen(new(0, -2.7f)), run.Barista.OnScreen(new(-3.2f, 2.2f)));
            else if (moment == "judged")
                run.Barista.Make();
            else
                DevelopDishesStep.CookAndReturn(run.Player);

            // Losing the focus comes before the end, as when a player leaves the game, and gives
            // it the chance to save.
            run.Hub.World.SetFocus(false);
        }

        using var again = new HubStage(files: files);
        Assert.Equal(made == 1, ProxyCollection.bagProxy.data.ownedFoodMenu.GetData("6")!.isDeveloped);
        // The stock is read from the proxies of the second hub, so it is what was really saved.
        Assert.Equal(before.Select(count => count - made), Materials().Select(Stock));

        void Start()
        {
            ProxyCollection.bagProxy.UnlockFoodMenu("6");
            foreach (string material in Materials())
                ProxyCollection.bagProxy.AddCount(GoodsBigType.FoodMaterial, material, 3);

            // Counted inside the start action, because the bag belongs to the hub that the run has
            // just built, and before the kitchen can take anything.
            before = [.. Materials().Select(Stock)];
            Assert.NotEmpty(before);
            CoffeeSamples.Develop("6");
        }

        static string[] Materials() => ProxyCollection.foodSourceProxy.GetData("6")!.makeRule.Split(',');

        static long Stock(string material) => ProxyCollection.bagProxy.GetCount(GoodsBigType.FoodMaterial, material);
    }

    [Fact]
    public void Wild_pressing_and_dragging_leaves_nothing_in_the_hand()
    {
        using var run = new CoffeeRun(CoffeeSamples.Contest);
        // A fixed seed makes a failure repeatable.
        var random = new Random(3);
        var input = run.Hub.World.Input;
        for (int round = 0; round < 8; round++)
        {
            run.StartOver(() => CoffeeSamples.Develop("9"));
            run.Barista.TakeCup($"{round % 6}");

            for (int i = 0; i < 900 && run.Kitchen.Finish.Grade == null; i++)
            {
                // Every third event hits the same point on the screen, so that things are really
                // grabbed and dropped; the others are scattered, some of them beyond the edges.
                var (x, y) = i % 3 == 0 ? (540, 690) : (random.Next(-200, 1280), random.Next(-100, 1400));
                (random.Next(3) switch { 0 => input.Press, 1 => input.Release, _ => (Action<float, float>)input.Move })(x, y);
                // From none to three ticks pass, so several events can fall into the same tick.
                run.Player.Wait(random.Next(4) / 60.0);
            }

            // Let go off the screen, then give a running pour time to end. What is still held or
            // locked after that is stuck.
            input.Release(-50, -50);
            run.Player.Wait(5);
            Assert.Null(run.Kitchen.Bench.Toolobj);
            Assert.True(run.Kitchen.Finish.Grade != null || !run.Kitchen.TouchOff);
        }
    }

    [Fact]
    public void The_hand_alone_leads_through_the_longest_recipe()
    {
        // This recipe has no latte art, so the nine drags that the hand shows must be enough to
        // win.
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("9"));
        for (int drags = 0; drags < 9; drags++)
        {
            run.Player.Wait(4.5);
            var help = run.Kitchen.Help;
            var barista = run.Barista;
            // The hand has to lie where its drag begins, and to carry a visible copy of the thing
            // to be dragged.
            Assert.True(help.helphand.Covers(barista.OnScreen(help.Helppos1)));
            Assert.False(help.helphand.Object.GetBelow<Replica>()!.Bounds.IsEmpty, "The hand drags nothing along");
            run.Player.Drag(barista.OnScreen(help.Helppos1), barista.OnScreen(help.Helppos2));
        }

        run.Player.Wait(1);
        Assert.True(run.Kitchen.win);
    }

    [Fact]
    public void A_practised_barista_is_told_after_a_long_pause_how_to_call_the_hand()
    {
        using var run = new CoffeeRun(() =>
        {
            // Six drinks made count as practice: such a player gets words after a pause, and the
            // hand stays away until called.
            CookingRun.WriteProgress(progress => progress.zodiziCount = 6);
            CoffeeSamples.Develop("9");
        });
        var help = run.Kitchen.Help;
        run.Player.Wait(8);
        Assert.Contains("先选个杯子，拖到台上", run.Player.Words);
        // The start of the drag is still unset, so the hand has not shown itself.
        Assert.Equal(default, help.Helppos1);

        run.Barista.TakeCup(Recipes.Find(run.Kitchen.parentId)!.tools);
        run.Player.Wait(8);
        Assert.Contains("想不起下一步？点一下杯子就知道", run.Player.Words);
        Assert.Equal(default, help.Helppos1);

        // The tap on the cup calls the hand, whose drag then does the next step of the recipe.
        run.Player.Tap(run.Barista.OnScreen(run.Kitchen.CupTouchObj.Position.AsVector2()));
        run.Player.Wait(0.5);
        run.Player.Drag(run.Barista.OnScreen(help.Helppos1), run.Barista.OnScreen(help.Helppos2));
        run.Player.Wait(5);
        Assert.Equal(2, run.Kitchen.Steps.index);
    }

    [Fact]
    public void A_practised_barista_hears_at_once_that_the_cup_belongs_on_the_mat_now()
    {
        const string Hint = "把杯子端到右边的杯垫上";
        using var run = new CoffeeRun(() =>
        {
            CookingRun.WriteProgress(progress => progress.zodiziCount = 6);
            CoffeeSamples.Develop("31");
        });
        // The cup is the one the recipe names, so that nothing but the missing milk can hold back
        // the hint.
        run.Barista.TakeCup(Recipes.Find(run.Kitchen.parentId)!.tools);
        run.Barista.Do("浓缩咖啡");
        run.Player.Wait(2);
        // The milk is still to come, so sending the cup to the mat now would mislead.
        Assert.DoesNotContain(Hint, run.Player.Words);

        run.Barista.Do("牛奶");
        // Two seconds are far less than the eight after which a pause brings a hint in the test
        // above.
        run.Player.Wait(2);
        Assert.Contains(Hint, run.Player.Words);
    }

    /// <summary>
    /// Plays the lesson up to an exercise and skips the rest. The skip button must be in sight too,
    /// so the lesson is left while the guide speaks; if that never happens, FollowLesson gives up
    /// with an exception.
    /// </summary>
    private static void LeaveLesson(CoffeeRun run, int exercise, int ticksForLine = 40)
    {
        run.Barista.FollowLesson(() => run.Kitchen.Lesson.guideStep == exercise && run.Player.Seen("btn_skip") != null, ticksForLine);
        run.Player.Tap("btn_skip");
    }

    /// <summary>It comes about a second after the kitchen has opened.</summary>
    [Fact]
    public void The_hand_that_is_about_to_help_with_coffee_stumbles_over_nobody_who_leaves()
    {
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("2"));
        run.Player.PressBack();
        run.WaitForHub();
        // Enter has already waited half a second, so at sixty ticks a second these 20 to 39 ticks
        // leave the kitchen about 0.8 to 1.2 seconds after it opened, on each tick around the
        // moment when the hand appears.
        for (int ticks = 20; ticks < 40; ticks++)
        {
            run.Enter(() => CoffeeSamples.Develop("2"));
            for (int i = 0; i < ticks; i++)
                run.Hub.World.Tick();

            run.Player.PressBack();
            run.WaitForHub();
        }
    }
}
