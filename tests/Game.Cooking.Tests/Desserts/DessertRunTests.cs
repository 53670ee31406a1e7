/*
 * Plays dessert kitchens by pointer and checks the judging, packing, hints, camera, tools and
 * replay. A test opens a dish on its stage, lets a cook carry out a recipe or part of one, and
 * then reads the kitchen, the board or CookingRun. Gestures made through a cook take world
 * positions, while those made through stage.Player take screen positions, which PlaceOf works out
 * from the camera as it stands. Bake brings a cupcake to a given step, and Tool finds a tool by
 * its number.
 */
using System.Numerics;
using CookingScene;
using Engine;

namespace Game.Tests.Desserts;

public sealed class DessertRunTests : IDisposable
{
    private readonly DessertStage stage = new();

    /// <summary>
    /// Asks the stage each time, so after another Open or a reload it gives the kitchen of that
    /// moment. Whatever is needed from an earlier kitchen has to be kept before that.
    /// </summary>
    private DessertKitchen Kitchen => stage.Kitchen;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(11)]
    [InlineData(20)]
    [InlineData(22)]
    [InlineData(23)]
    [InlineData(45)]
    [InlineData(46)]
    [InlineData(50)]
    [InlineData(58)]
    [InlineData(59)]
    public void A_first_run_is_led_by_the_hand_and_ends_in_the_hub(int dish)
    {
        var cook = DessertCook.For(stage.Open(dish, wins: 0).Player);
        // This drag comes before any step is done. Plate must still be null afterwards, which
        // shows that a led run takes no plate out of turn.
        cook.Drag(new Vector2(-3.2f, -5.7f), new Vector2(4, -2.8f));
        Assert.Null(Kitchen.Table.Plate);

        cook.Cook();
        stage.Player.WaitUntil(() => stage.Player.Dialogs.Contains("NewFoodMenuUnlockDialog"), "the new dish");
        stage.Player.Wait(2);
        stage.Player.Tap("UI/btn");
        stage.Player.WaitUntil(() => stage.Player.IsInHub, "the hub");

        var won = CookingRun.Progress;
        Assert.Equal(100, CookingRun.Record.score);
        // The sum lets one line serve desserts of different kinds: whichever counter the dish
        // belongs to, exactly one win must have been added in all.
        Assert.Equal(1, won.FriedCount + won.bakingCount + won.IcecreamCount + won.PopsicleCount);
    }

    [Fact]
    public void What_hangs_on_the_kitchen_follows_a_drag()
    {
        var cook = DessertCook.For(stage.Open(23).Player);
        cook.Drag(new Vector2(-2, -3), new Vector2(1, 2));
        Assert.InRange(Vector3.Distance(new Vector3(1, 2, -1), Kitchen.Object.Position), 0, 0.05f);
    }

    [Fact]
    public void Tools_that_are_locked_while_the_camera_comes_back_stay_locked()
    {
        stage.Open(23);
        Kitchen.CloseUp.Zoom_Scene(false);
        // One tick sets the camera moving before the tools are locked. The second that follows
        // lets it arrive, and its arrival must not reset OffTool.
        stage.World.Tick();
        Kitchen.OffTool = true;
        stage.World.Advance(1);
        Assert.False(Kitchen.CloseUp.zooming);
        Assert.True(Kitchen.OffTool);
    }

    [Theory]
    [InlineData(23, "选纸杯,面糊,选盘子", -2.36f, 2.2f)]
    [InlineData(11, "选盘子", -4, 3)]
    public void A_dish_that_goes_from_the_heat_to_its_plate_leaves_no_tool_locked(int dish, string steps, float x, float y)
    {
        var cook = DessertCook.For(stage.Open(dish, CookingType.Challenge).Player);
        // The step list stops once the plate is chosen, so the plate already stands there when the
        // dish goes to the heat. The tools are still those of the full recipe.
        cook.Cook(new Recipe { steps = steps, tools = Recipes.Find(dish)!.tools });
        var heat = new Vector2(x, y);
        cook.Drag(Kitchen.Dish.Position.AsVector2(), heat);
        Assert.True(Kitchen.OffTool);
        // Going to the heat locks the tools, as asserted above. The dish has to stay there past 3
        // before it is carried off, and serving it must release the lock.
        stage.Player.WaitUntil(() => Kitchen.Heat!.Time > 3, "the dish to brown");

        // The oven is opened first.
        if (Kitchen is cooking_baking)
            cook.Tap(heat);

        cook.Drag(Kitchen.Dish.Position.AsVector2(), ServingTable.Middle);
        stage.Player.WaitUntil(() => Kitchen.IsServed && !Kitchen.IsBusy, "the decoration view");
        Assert.False(Kitchen.OffTool);
    }

    [Fact]
    public void Carrying_an_unfinished_cake_to_the_cloth_says_what_it_lacks()
    {
        var cook = DessertCook.For(stage.Open(23).Player);
        var recipe = Recipes.Find(23)!;
        string[] steps = recipe.steps.Split(',');
        // TakeWhile drops 奶油 and whatever follows it, so the cream is the first thing missing and
        // the one the message has to name.
        cook.Cook(new Recipe { steps = string.Join(',', steps.TakeWhile(step => step != "奶油")), tools = recipe.tools });
        cook.Drag(Kitchen.Dish.Position.AsVector2(), new Vector2(4, -2.8f));

        Assert.Equal("还差「奶油」，端走就补不上啦", Kitchen.Ui(DessertUi.MessageBox).GetBelow<Text>()!.Text);
    }

    /// <summary>Cream that was piped by mistake stays on the cake, and none can follow a piece of fruit.</summary>
    [Theory]
    [InlineData("选纸杯,面糊,烤制", 106, 0.45)]
    [InlineData("选纸杯,面糊,烤制,奶油", 123, 0.3)]
    public void A_tool_that_is_tapped_twice_in_haste_leaves_the_cake_as_it_is(string before, int tool, double gap)
    {
        Bake(before);
        int step = Kitchen.CookingStep;
        // The screen position is worked out once, before the camera moves. The second tap
        // therefore lands on the same spot of the glass, whatever the close-up has brought under
        // it by then.
        var finger = PlaceOf(Tool(tool));
        stage.Player.Hold(finger, 0.1);
        stage.Player.Wait(gap);
        stage.Player.Tap(finger, 1);

        Assert.True(Kitchen.CloseUp.iszoom);
        Assert.Equal(step, Kitchen.CookingStep);
    }

    [Fact]
    public void A_swirl_that_begins_in_the_middle_of_the_cake_closes_at_once_and_fixes_no_colour()
    {
        Bake("选纸杯,面糊,烤制");
        stage.Player.Tap(PlaceOf(Tool(106)), 1);
        // Taken only after the tool was tapped, because the close-up changes where the cake is on
        // the screen. The point lies 0.2 above the position of the dish.
        var middle = Kitchen.camera_main.WorldToScreen(Kitchen.Dish.Position + new Vector3(0, 0.2f, 0));
        stage.World.Input.Press(middle.X, middle.Y);
        // The swirl must count as the cream step on the first tick of the press, and the kitchen
        // must be busy after the second, although the finger is still down.
        stage.World.Tick();
        Assert.Equal(cooking_baking.Creamed, Kitchen.CookingStep);
        stage.World.Tick();
        Assert.True(Kitchen.IsBusy);

        stage.World.Input.Release(middle.X, middle.Y);
        stage.Player.Wait(1);
        // The close-up has to be left before another tool can be reached. Tool 105 then coming to
        // hand shows that the tiny swirl made with 106 did not bind the cake to that tool.
        stage.Player.Tap(PlaceOf(Kitchen.gobackCollider), 1.5);
        stage.Player.Tap(PlaceOf(Tool(105)), 1);
        Assert.Equal(105, Kitchen.Hand.ToolID);
    }

    [Fact]
    public void Pieces_of_fruit_that_are_set_in_haste_all_count()
    {
        const int Mango = 123;
        Bake("选纸杯,面糊,烤制,奶油");
        stage.Player.Tap(PlaceOf(Tool(Mango)), 0.35);
        var finger = PlaceOf(Kitchen.Dish.Need("落点"));
        for (int taps = 0; taps < 3; taps++)
            stage.Player.Tap(finger, 0.1);

        // volume is indexed by content and not by tool number, hence ContentOf. Three quick taps
        // must give 3, so none may be lost while an earlier piece is still settling.
        Assert.Equal(3, Kitchen.volume[ToolKinds.ContentOf(Mango)]);
    }

    [Theory]
    [InlineData(2010)]
    [InlineData(3002)]
    [InlineData(4018)]
    [InlineData(5003)]
    public void Takeout_needs_no_plate_and_is_packed_with_its_photo(int dish)
    {
        DessertCook.For(stage.Open(dish, CookingType.Delivery).Player).Cook();
        Assert.True(Kitchen.win);
        Assert.Contains("骑手看了一眼，说今天骑慢点", stage.Player.Words);

        // The win is known before the packing ends. The record and the photo are read only after
        // the state has turned to Over_Normal.
        stage.Player.WaitUntil(() => CookingRun.Record.gameState == GameState.Over_Normal, "the packing", 4);

        Assert.True(CookingRun.Record.win);
        Assert.True(stage.World.Platform.Files.Exists($"CookingImg/{dish}.png"));
        stage.Player.WaitUntil(() => stage.Player.IsInHub, "the hub");
    }

    [Fact]
    public void A_packed_doughnut_leaves_its_shadow_to_its_paper()
    {
        DessertCook.For(stage.Open(2010, CookingType.Delivery).Player).Cook();
        // Found before the packing, so that the wait can watch this very object turn active. From
        // then on the dish's own shadow must be off, or two shadows would show.
        var shadow = Kitchen.Table.Paper!.Find("糖罐影子")!;

        stage.Player.WaitUntil(() => shadow.Active, "the paper's shadow", 2);

        Assert.False(Kitchen.Dish.Find("影子")!.Get<Sprite>()!.IsOn);
    }

    [Fact]
    public void The_antlers_of_a_packed_popsicle_do_not_stick_out_of_the_closed_box()
    {
        DessertCook.For(stage.Open(4060, CookingType.Delivery).Player).Cook();
        var box = Kitchen.Dish.Need("packing/box");
        stage.Player.WaitUntil(() => box.Active, "the box", 2);
        stage.Player.Wait(1.2);

        // Only visible sprites are looked at, and each must be a direct child of the box. An
        // antler that is still shown elsewhere under the dish has another parent and fails here.
        Assert.All(Kitchen.Dish.GetAllBelow<Sprite>(hidden: false), sprite => Assert.Equal(box, sprite.Object.Parent));
    }

    [Fact]
    public void The_hand_shows_a_cabinet_dish_the_plate_that_its_steps_lack_and_the_result_can_be_shared()
    {
        var cook = DessertCook.For(stage.Open(2031, CookingType.Exhibition, wins: 1).Player, did: step =>
        {
            // The callback runs for the steps that the cook reports, but only 蜂蜜 matters: after
            // it, the hint must start from the plate, which the step list does not mention.
            if (step != "蜂蜜")
                return;

            stage.Player.Wait(1.5);
            Assert.Equal("盘子", Kitchen.HitAt(Kitchen.Help.Helppos1)?.Name);
        });
        cook.Cook();
        stage.Player.Wait(4);
        stage.Player.Tap("Frame_Top/share");
        stage.Player.Tap("btn_close");

        Assert.True(Kitchen.win);
        Assert.False(Kitchen.Steps.CookingErr);
        Assert.True(Kitchen.TouchOff);
        // The run leaves two pictures: one kept under the number of the dish, and one made for
        // sharing.
        Assert.All(["ExhibitionImg/2031.png", "ShareImg/share.png"], path => Assert.True(stage.World.Platform.Files.Exists(path)));
        stage.Player.Tap("backButton", 0);
        Assert.True(CookingRun.Record.win);
        Assert.Equal(GameState.Over_Normal, CookingRun.Record.gameState);
    }

    [Theory]
    [InlineData(13)]
    [InlineData(25)]
    [InlineData(47)]
    [InlineData(60)]
    public void A_contest_takes_any_dish_but_notes_a_hurried_one(int like)
    {
        DessertCook.For(stage.Open(like, CookingType.Challenge).Player).Cook(Recipes.Find(like));

        Assert.True(Kitchen.win);
        // A contest run is won all the same; the haste shows only in this mark, which is 1 here.
        Assert.Equal(1, CookingRun.Record.isShit);
        Assert.Equal("制作完成", stage.Board);
        Assert.True(stage.World.Platform.Files.Exists("ChallengeImg/img.jpg"));
    }

    /// <summary>Who can't read sees what the dish lacks, or else how it should look.</summary>
    [Theory]
    [InlineData(50, "选餐具,奶油,樱桃,完成", ",6,1,20,1,414,1,412,1", "彩糖")]
    [InlineData(45, "选餐具,奶油,完成", ",5,1,417,1", null)]
    [InlineData(45, "选餐具,奶油,椰蓉,完成", ",6,1,310,9,417,1", null)]
    public void A_spoilt_dish_dreams_of_what_would_mend_it(int dish, string steps, string tools, string? missing)
    {
        DessertCook.For(stage.Open(dish).Player).Cook(new Recipe { steps = steps, tools = tools });
        stage.Player.Wait(4);

        var dream = stage.World.Find("wish")!;
        Assert.True(dream.Active);
        Assert.Equal(missing == null ? Kitchen.Steps.img.Picture : Kitchen.Steps.PictureOf(missing), dream.Need<Image>("picture").Picture);
    }

    [Fact]
    public void A_burnt_dish_does_not_dream_of_more_baking()
    {
        var player = stage.Open(22).Player;
        // The cook is built directly so that the baking time can be set. Six seconds burns this
        // dish, so the dream must show the whole cake and not the oven step.
        new CupcakeCook(player) { Seconds = 6 }.Cook(new Recipe { steps = "选纸杯,面糊,烤制,选盘子,完成", tools = ",15,1,70,1" });
        player.Wait(4);

        Assert.Equal(Kitchen.Steps.img.Picture, stage.World.Find("wish")!.Need<Image>("picture").Picture);
    }

    /// <summary>
    /// Tools are written as pairs of number and amount after a leading comma: ",2,100,10,1,14,1" is
    /// 100 of tool 2 and one each of 10 and 14. Rows for the same dish differ in little, so that
    /// one fault stands out. For dish 22, cup 15 baked for 2 seconds is 半生不熟 and for 6 is 烤糊啦,
    /// while cup 12 at 3.8 is 纸杯不符.
    /// </summary>
    [Theory]
    [InlineData(11, "油炸,选盘子,选垫纸,完成", ",10,1,14,1", 3.4f, "缺少 糖")]
    [InlineData(11, "油炸,糖粉,选盘子,选垫纸,完成", ",2,100,10,1,14,1", 3.4f, "糖太少")]
    [InlineData(11, "油炸,糖粉,选盘子,选垫纸,完成", ",2,449,10,1,14,1", 6.5f, "炸糊啦")]
    [InlineData(11, "油炸,蘸酱料,糖粉,选盘子,选垫纸,完成", ",2,449,10,1,14,1,81,1", 3.4f, "酱料错误")]
    [InlineData(22, "选纸杯,面糊,烤制,选盘子,完成", ",12,1,70,1", 3.8f, "纸杯不符")]
    [InlineData(22, "选纸杯,面糊,烤制,选盘子,完成", ",15,1,70,1", 2, "半生不熟")]
    [InlineData(22, "选纸杯,面糊,烤制,选盘子,完成", ",15,1,70,1", 6, "烤糊啦")]
    [InlineData(44, "选纸杯,面糊,烤制,奶油,压平,坚果,选盘子,完成", ",6,1,15,1,30,15,70,1", 3.8f, "压平了")]
    [InlineData(45, "选餐具,奶油,完成", ",5,1,417,1", 0, "餐具不符")]
    [InlineData(45, "选餐具,奶油,完成", ",6,1,418,1", 0, "奶油放错了")]
    [InlineData(45, "选餐具,奶油,椰蓉,完成", ",6,1,310,9,417,1", 0, "多了 椰蓉")]
    [InlineData(50, "选餐具,奶油,樱桃,完成", ",6,1,20,1,414,1,412,1", 0, "缺少 彩糖")]
    [InlineData(50, "选餐具,奶油,彩糖,樱桃,完成", ",6,1,20,4,309,16,414,1,412,1", 0, "成本超出")]
    [InlineData(58, "奶油,雪糕棒,冷冻,坚果,选垫纸,完成", ",15,1,25,1,31,1,45,1,55,1,65,1,72,1,308,35,315,1", 0, "奶油放错了")]
    [InlineData(58, "奶油,雪糕棒,冷冻,坚果,选垫纸,完成", ",15,1,25,1,35,1,45,1,55,1,65,1,72,1,308,5,315,1", 0, "坚果太少")]
    [InlineData(58, "奶油,雪糕棒,冷冻,坚果,选垫纸,完成", ",15,1,25,1,35,1,45,1,55,1,65,1,70,1,308,35,315,1", 0, "盘子不符")]
    [InlineData(58, "奶油,雪糕棒,冷冻,坚果,选垫纸,完成", ",15,1,25,1,35,1,45,1,55,1,65,1,72,1,308,35,311,1", 0, "垫纸不符")]
    public void Wrong_cooking_is_named_on_the_board_and_can_be_tried_again(
        int dish, string steps, string tools, float seconds, string fault)
    {
        var player = stage.Open(dish).Player;
        // Only doughnuts and cupcakes have a time at the heat to set. For the other kitchens the
        // seconds of the row are not used, which is why those rows give 0.
        var cook = Kitchen switch
        {
            cooking_Fried => new DoughnutCook(player) { Seconds = seconds },
            cooking_baking => new CupcakeCook(player) { Seconds = seconds },
            _ => DessertCook.For(player),
        };

        cook.Cook(new Recipe { steps = steps, tools = tools });
        player.Wait(4);
        Assert.False(Kitchen.win);
        Assert.Equal("研发失败 " + fault, stage.Board);

        player.Tap("reloadButton2", 1);
        Assert.Equal(0, Kitchen.CookingStep);
        Assert.Equal(dish, Kitchen.CookingId);
        // Trying again starts from step 0 with the same dish, and the failed run must leave the
        // count of wins at 6.
        Assert.Equal(6, Kitchen.Setup.Wins(CookingRun.Progress));
    }

    [Fact]
    public void A_poor_decoration_is_refused_until_it_is_mended()
    {
        var recipe = Recipes.Find(20)!;
        var cook = DessertCook.For(stage.Open(20).Player);
        // The steps and tools are right and only the faces are replaced, by a single star, so the
        // refusal can come from nothing but the decoration.
        cook.Cook(new Recipe { steps = recipe.steps, tools = recipe.tools, faces = ",5011,0,0,1" });
        Assert.Contains("装饰不太像呀，修改一下吧", stage.Player.Words);
        Assert.False(Kitchen.IsJudged);
        // The spread makes a copy. The comparison at the end is thus with the amounts of this
        // moment and not with an array that may have changed meanwhile.
        float[] amounts = [.. Kitchen.volume];

        var star = Kitchen.Decoration.Placed.Single().Object.Position.AsVector2();
        // Pulls the star straight down in 30 points, 0.08 apart, which ends 29 × 0.08 = 2.32 below
        // where it stood. That takes it off the dish before the proper faces are put on.
        cook.Stroke(Enumerable.Range(0, 30).Select(tick => star - new Vector2(0, tick * 0.08f)));
        FaceLayout.Read(recipe.faces).ForEach(cook.Decorate);
        cook.Tap(Kitchen.Decoration.Object.FindDeep("完成")!);

        Assert.True(Kitchen.win);
        Assert.Equal(100, CookingRun.Record.score);
        Assert.Equal(amounts, Kitchen.volume);
    }

    [Fact]
    public void A_plain_dish_is_won_after_a_decoration_was_taken_off_it()
    {
        var cook = DessertCook.For(stage.Open(45).Player);
        // The steps end with 装饰 instead of 完成, so the run stops in the decoration view with the
        // star on the cake, and the test taps 完成 itself once the star is gone.
        cook.Cook(new Recipe { steps = "选餐具,奶油,装饰", tools = Recipes.Find(45)!.tools, faces = ",5011,0,0,1" });
        var star = Kitchen.Decoration.Placed.Single().Object.Position.AsVector2();
        cook.Stroke(Enumerable.Range(0, 30).Select(tick => star - new Vector2(0, tick * 0.08f)));

        Assert.Empty(Kitchen.Decoration.Placed);
        cook.Tap(Kitchen.Decoration.Object.FindDeep("完成")!);
        Assert.True(Kitchen.win);
    }

    [Theory]
    [InlineData(2025)]
    [InlineData(3029)]
    [InlineData(50)]
    [InlineData(59)]
    public void Aimless_fumbling_leaves_nothing_stuck_to_the_pointer(int dish)
    {
        // Seeded with the dish, so a failing row can be repeated with the same throws. The
        // generator is shared by the four runs, which makes their gestures differ.
        var dice = new Random(dish);
        var input = stage.World.Input;
        for (int run = 0; run < 4; run++)
        {
            stage.Open(dish);
            for (int gesture = 0; gesture < 250; gesture++)
            {
                // Listed anew for each gesture, since things move and switch on or off. OfType
                // drops those without a place on the screen, and 完成 is left out. The two fixed
                // points, one of them beyond the left edge, keep the array from ever being empty.
                var things = stage.World.FindAll<Collider2D>().Where(thing => thing.IsRunning && thing.Name != "完成")
                    .Select(thing => stage.World.DrawOrder.CenterOnScreen(thing.Object)).OfType<Vector2>()
                    .Where(at => at.Y < 1640).Concat([new(940, 680), new(-50, 900)]).ToArray();
                var onDish = stage.World.DrawOrder.CenterOnScreen(Kitchen.Dish) ?? default;
                // Gestures 0, 3, 6 and so on begin on the dish and the others on any listed thing,
                // so that the dish is dragged about often.
                var from = gesture % 3 == 0 ? onDish : things[dice.Next(things.Length)];
                var to = things[dice.Next(things.Length)];
                input.Press(from.X, from.Y);
                stage.World.Advance(dice.Next(3) * 0.05);
                input.Move(to.X, to.Y);
                stage.World.Advance(dice.Next(3) * 0.05);
                input.Release(to.X, to.Y);
                // The pause after letting go is 0.02, 0.17, 0.32 or 0.47 seconds, so the next
                // press often comes while something is still moving.
                stage.World.Advance(0.02 + dice.Next(4) * 0.15);
                if (Kitchen.IsServed)
                    break;
            }

            stage.Player.WaitUntil(() => !Kitchen.IsBusy && !Kitchen.isMouseDown && !Kitchen.CloseUp.zooming, "the kitchen to rest", 6);
            // Once all is at rest, a tool may stay in hand only if the way back is there to put it
            // down.
            Assert.True(Kitchen.Hand.ToolID == 0 || Kitchen.gobackCollider.Active);
        }
    }

    [Fact]
    public void A_logged_run_is_replayed_and_a_damaged_log_does_no_harm()
    {
        DessertCook.For(stage.Open(18).Player).Cook();
        // Read before the second Open, because Kitchen and its recorder are replaced by it.
        string log = Kitchen.Recorder.TouchLog;
        Assert.StartsWith("#0|#-0.180,-2.350|-4.000,3.000|#", log);

        var again = (cooking_Fried)stage.Open(18).Kitchen;
        // Two broken entries are put before the good log: one is not a number, the other has its
        // parts wrongly formed. The replay must pass over them and still cook a winning dish.
        again.Run(new TouchReplay(again).PlayBack("#x|#1,2|3|" + log));
        stage.Player.WaitUntil(() => !again.isReplay, "the replay", 60);
        again.complete();

        Assert.True(again.IsServed);
        Assert.True(again.win);
    }

    [Fact]
    public void Following_the_hand_puts_each_decoration_of_the_recipe_on_the_dish_once()
    {
        var player = stage.Open(13, wins: 1).Player;
        var cook = DessertCook.For(player);
        var recipe = Recipes.Find(13)!;
        // Without 完成 and with no faces, the cook stops before anything is placed, and the
        // decorating is left to the hints.
        cook.Cook(new Recipe { steps = recipe.steps.Replace(",完成", ""), tools = recipe.tools, faces = "" });

        // There are six rounds for three decorations, so a hint that offered one again would leave
        // a double. A round is skipped while the hint gives no place to drag from.
        for (int gesture = 0; gesture < 6; gesture++)
        {
            player.Wait(2);
            if (Kitchen.Help.Helppos1 != DessertKitchen.LivePointer)
                cook.Drag(Kitchen.Help.Helppos1, Kitchen.Dish.Position.AsVector2());
        }

        // Sorted by name, so the order of placing does not matter, but a missing or doubled
        // decoration does.
        Assert.Equal(["1026", "1063", "40014"], Kitchen.Looks.Faces.Select(face => face.Name).Order());
    }

    [Fact]
    public void A_tap_takes_the_baked_cake_out_and_only_a_cake_that_was_out_bakes_on()
    {
        var cook = DessertCook.For(stage.Open(22).Player);
        cook.Cook(new Recipe { steps = "选纸杯,面糊,烤制", tools = ",15,1" });
        var oven = ((cooking_baking)Kitchen).oven;
        var (inside, outside) = (new Vector2(-2.66f, 2.5f), new Vector2(-0.5f, -2.4f));
        float baked = oven.Seconds;
        cook.Drag(outside, inside);
        stage.Player.WaitUntil(() => oven.Seconds > baked + 0.5f, "the second bake");
        // The oven is opened by this tap and its time is read again. It must not grow afterwards,
        // although the cake is still inside until the next tap.
        cook.Tap(oven.ovenCollider.Object);
        baked = oven.Seconds;

        cook.Tap(inside);
        stage.Player.Wait(2);

        Assert.Equal(baked, oven.Seconds);
        Assert.InRange(Vector2.Distance(Kitchen.Dish.Position.AsVector2(), outside), 0, 0.1f);
    }

    [Fact]
    public void A_press_flicked_onto_the_cake_stays_until_the_cream_is_flat()
    {
        var cook = DessertCook.For(stage.Open(44, CookingType.Challenge).Player);
        cook.Cook(new Recipe { steps = "选纸杯,面糊,烤制,奶油", tools = ",6,1,15,1" });
        var press = stage.World.FindAll<ToolScript>().Single(tool => tool.Kind == ToolKind.Press);
        cook.Flick(press.Object, Kitchen.Dish.Position.AsVector2());

        // The wait also ends when the press leaves the hand, so a flick that did not work fails at
        // the amount below instead of running out of time.
        stage.Player.WaitUntil(() => Kitchen.volume[35] > 0 || Kitchen.Hand.Tool != press, "the flat cream");

        Assert.Equal(1, Kitchen.volume[35]);
        stage.Player.WaitUntil(() => Kitchen.Hand.ToolID == 0, "the press to go back");
    }

    [Fact]
    public void A_doughnut_calls_when_it_is_ready_and_when_it_has_burnt()
    {
        var cook = new DoughnutCook(stage.Open(20, wins: 1).Player);
        cook.Drag(Kitchen.Dish.Position.AsVector2(), new Vector2(-4, 3.25f));
        stage.Player.Wait(3.4);
        Assert.Contains("火候正好，快拿出来！", stage.Player.Words);
        // Adds up to 5.3 seconds in the oil. The first call is due by 3.4, and the second by now.
        stage.Player.Wait(1.9);
        Assert.Contains("糊啦！点左上角的绿箭头，重做一份吧", stage.Player.Words);
    }

    [Fact]
    public void A_tap_takes_the_doughnut_out_of_the_oil()
    {
        var cook = new DoughnutCook(stage.Open(11).Player);
        var fryer = ((cooking_Fried)Kitchen).Fryer;
        var (inside, outside) = (new Vector2(-4, 3.25f), Kitchen.Dish.Position.AsVector2());
        cook.Drag(outside, inside);
        stage.Player.Wait(2);
        cook.Tap(inside);
        float fried = fryer.Seconds;

        stage.Player.Wait(2);

        // The range leaves room around the 2 seconds waited for the time that the gestures take.
        // The exact equality after it shows that the clock stopped with the tap.
        Assert.InRange(fried, 1.5f, 3);
        Assert.Equal(fried, fryer.Seconds);
        Assert.InRange(Vector2.Distance(Kitchen.Dish.Position.AsVector2(), outside), 0, 0.1f);
    }

    [Fact]
    public void Papers_glow_while_a_dish_is_carried_to_a_bare_plate()
    {
        var cook = new DoughnutCook(stage.Open(11).Player);
        cook.Cook(new Recipe { steps = "油炸,糖粉,选盘子", tools = ",2,449,10,1" });
        Assert.Null(Kitchen.AllTool.FindDeep("Halo(Clone)"));

        cook.Drag(Kitchen.Dish.Position.AsVector2(), ServingTable.Middle);

        // Without a halo the chain gives null and the comparison fails. The halo must hang on the
        // papers, which are what the bare plate still lacks.
        Assert.Equal("papers1", Kitchen.AllTool.FindDeep("Halo(Clone)")?.Parent!.Name);
    }

    [Fact]
    public void A_tool_that_is_tapped_too_early_points_to_the_open_steps()
    {
        var cook = new CupcakeCook(stage.Open(22).Player);
        // The text is only the label; the tint that changes belongs to the nearest image above it.
        // The usual tint is kept, to see it change at the tap and return within a second.
        var step = Kitchen.StepListObj.GetAllBelow<Text>().First(text => text.Text == "面糊").Object.GetAbove<Image>()!;
        var usual = step.Tint;

        cook.Tap(Kitchen.AllTool.GetAllBelow<ToolScript>().First(tool => tool.Name == "裱花袋").Object);

        Assert.Equal(0, Kitchen.Hand.ToolID);
        Assert.NotEqual(usual, step.Tint);
        stage.Player.Wait(1);
        Assert.Equal(usual, step.Tint);
    }

    [Fact]
    public void A_cherry_that_is_let_go_over_the_tip_of_the_swirl_lands_on_it()
    {
        var cook = DessertCook.For(stage.Open(23, CookingType.Challenge).Player);
        cook.Cook(new Recipe { steps = "选纸杯,面糊,烤制,奶油", tools = ",1,1,15,1" });
        cook.Tap(new Vector2(4.2f, 6.56f));
        // Both taps are 1.25 above the dish's position, over the swirl and not on it, and exactly
        // one cherry must be counted.
        var above = Kitchen.Dish.Position.AsVector2() + new Vector2(0.1f, 1.25f);
        cook.Tap(above);
        cook.Tap(above);

        Kitchen.Measure();
        Assert.Equal(1, Kitchen.volume[20]);
    }

    [Theory]
    [InlineData("above a single ring", 70, false, 0.1, 0.8, false)]
    [InlineData("on the side of a tall swirl", 300, false, 0.36, 0.6, true)]
    [InlineData("above a flat cap", 300, true, 0.1, 0.7, false)]
    [InlineData("on the front of a flat cap", 300, true, 0.1, -0.15, true)]
    public void Fruit_holds_where_there_is_cream(string place, int ticks, bool isPressed, float x, float y, bool holds)
    {
        Bake("选纸杯,面糊,烤制");
        var cook = DessertCook.For(stage.Player);
        var dish = Kitchen.Dish.Position.AsVector2();
        cook.Tap(Tool(102));
        // Draws a circle of radius 0.45 around a point 0.25 above the dish, with 60 ticks to a
        // turn: 70 ticks are a little over one ring and 300 are five. Tick 0 is at (0.45, 0.25)
        // from the dish and tick 15 at (0, 0.70).
        cook.Stroke(Enumerable.Range(0, ticks).Select(tick => dish + new Vector2(0, 0.25f) + 0.45f * Vector2.Transform(
            Vector2.UnitX, Matrix3x2.CreateRotation(tick * MathF.Tau / 60))));
        cook.Tap(Kitchen.gobackCollider);
        if (isPressed)
            cook.Drag(new Vector2(-1.1f, -0.44f), dish);

        cook.Tap(Tool(120));

        // The first piece may sink into the tip.
        cook.Tap(dish + new Vector2(x, y));
        float before = Kitchen.volume[20];
        cook.Tap(dish + new Vector2(x, y));

        // The comparison with before binds tighter than ==, so this reads: holds equals whether
        // the second piece raised the amount.
        Assert.True(holds == Kitchen.volume[20] > before, place);
    }

    [Fact]
    public void A_dish_without_a_recipe_leads_back_to_the_hub()
    {
        // The scene is named outright here, as there is no recipe for 5999. The player must be
        // told so and taken back.
        stage.Open(5999, wins: 0, scene: "cooking_Fried");

        Assert.Contains("没有找到", stage.Player.Words);
        stage.Player.WaitUntil(() => stage.Player.IsInHub, "the hub");
    }

    /// <summary>Does some steps of a cupcake.</summary>
    private void Bake(string steps)
    {
        // Opens a new kitchen, so whatever was read from an earlier one is out of date. The tools
        // are those of the whole recipe, even when only its first steps are done.
        DessertCook.For(stage.Open(26, CookingType.Challenge).Player).Cook(new Recipe { steps = steps, tools = Recipes.Find(26)!.tools });
        stage.Player.Wait(1);
    }

    /// <summary>
    /// Single throws if no tool, or more than one, has this number.
    /// </summary>
    private SceneObject Tool(int id) => Kitchen.AllTool.GetAllBelow<ToolScript>().Single(tool => tool.toolid == id).Object;

    /// <summary>
    /// Aims at the middle of the collider, which may lie off the origin of the object, so the thing
    /// must have one. The result holds only while the camera stays where it is.
    /// </summary>
    private Vector2 PlaceOf(SceneObject thing) =>
        Kitchen.camera_main.WorldToScreen(thing.ToWorld(new Vector3(thing.Get<Collider2D>()!.Centre, 0))).AsVector2();
}
