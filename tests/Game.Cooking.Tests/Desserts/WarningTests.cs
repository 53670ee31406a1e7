using System.Numerics;
using CookingScene;
using Engine;

namespace Game.Tests.Desserts;

/// <summary>No dish fails without a word: what can't be taken back is named while it can still be helped.</summary>
public sealed class WarningTests : IDisposable
{
    private static readonly Vector2 cloth = new(4, -2.8f);

    private readonly DessertStage stage = new();

    private DessertKitchen Kitchen => stage.Kitchen;

    private string Message => Kitchen.Ui(DessertUi.MessageBox).GetBelow<Text>()!.Text;

    public void Dispose() => stage.Dispose();

    /// <summary>Which thing it is instead is the player's to see from the picture.</summary>
    [Theory]
    [InlineData(46, "选餐具", ",1,1", StepWords.Replaceable)]
    [InlineData(26, "选纸杯", ",11,1", StepWords.Replaceable)]
    [InlineData(16, "油炸,蘸酱料", ",80,1", StepWords.Replaceable)]
    [InlineData(16, "油炸,蘸酱料,选盘子", ",84,1,12,1", StepWords.Replaceable)]
    [InlineData(16, "油炸,蘸酱料,选盘子,选垫纸", ",84,1,10,1,14,1", StepWords.Replaceable)]
    [InlineData(16, "油炸,蘸酱料,蜂蜜", ",84,1,5,9", "这份餐品不用「蜂蜜」哦。\n真要用，就再拿一次")]
    [InlineData(16, "油炸,蘸酱料,选盘子,选垫纸", ",84,1,10,1,19,1", null)]
    public void A_choice_that_fails_the_dish_is_named_at_once(int dish, string steps, string tools, string? words)
    {
        List<string> heard = [];
        stage.Open(dish);
        string before = Message;
        DessertCook.For(stage.Player, did: _ => heard.Add(Message)).Cook(new Recipe { steps = steps, tools = tools });

        if (words == null)
            Assert.All(heard, word => Assert.Equal(before, word));
        else
            Assert.Contains(words, heard);
    }

    [Fact]
    public void A_question_about_one_step_holds_up_no_other()
    {
        stage.Open(23);

        Assert.True(Kitchen.Recipe.AsksBefore("蘸酱料"));
        Assert.False(Kitchen.Recipe.AsksBefore("选纸杯"));
    }

    [Theory]
    [InlineData(82, "油炸,蘸酱料", 5)]
    [InlineData(82, "油炸,蘸酱料", 2)]
    [InlineData(24, "选纸杯,面糊,烤制,奶油", 131)]
    public void A_tool_that_was_dragged_to_the_dish_waits_for_a_new_touch(int dish, string steps, int tool)
    {
        var cook = DessertCook.For(stage.Open(dish, CookingType.Challenge).Player);
        cook.Cook(new Recipe { steps = steps, tools = Recipes.Find(dish)!.tools });
        var thing = Kitchen.AllTool.GetAllBelow<ToolScript>().Single(one => one.toolid == tool).Object;
        var middle = Kitchen.Dish.Position.AsVector2() + new Vector2(0, 0.3f);
        var rub = Enumerable.Range(0, 120).Select(tick => middle + new Vector2(0.45f * MathF.Sin(tick / 9f), 0.1f * MathF.Cos(tick / 9f)));

        cook.Stroke([.. Enumerable.Range(0, 9).Select(i => Vector2.Lerp(thing.Position.AsVector2(), middle, i / 8f)), .. rub]);
        Kitchen.Measure();
        Assert.Equal(0, Kitchen.volume[tool % 100]);
        Assert.Equal("松开手，再按一下就能用啦", Message);

        cook.Stroke(rub);
        Kitchen.Measure();
        Assert.InRange(Kitchen.volume[tool % 100], 1, 5000);
    }

    [Fact]
    public void A_doughnut_that_was_dipped_raw_and_again_counts_by_the_sauce_that_it_shows()
    {
        var recipe = Recipes.Find(16)!;
        var player = stage.Open(16).Player;
        new DoughnutCook(player) { Seconds = 1 }.Cook(new Recipe { steps = "油炸,蘸酱料", tools = ",80,1" });
        new DoughnutCook(player).Cook(recipe);

        Assert.True(Kitchen.win, stage.Board);
        Assert.Equal(100, CookingRun.Record.score);
    }

    [Fact]
    public void A_dish_that_lacks_a_step_comes_back_from_the_cloth_once()
    {
        var cook = DessertCook.For(stage.Open(20).Player);
        cook.Cook(new Recipe { steps = "油炸,蘸酱料,选盘子", tools = Recipes.Find(20)!.tools });

        cook.Drag(Kitchen.Dish.Position.AsVector2(), cloth);
        Assert.False(Kitchen.IsServed);
        Assert.Equal(StepWords.BeforeServing("彩糖"), Message);

        stage.Player.Wait(1);
        cook.Drag(Kitchen.Dish.Position.AsVector2(), cloth);
        Assert.True(Kitchen.IsServed);
    }

    [Theory]
    [InlineData(29, "选纸杯,面糊,烤制,奶油", "彩糖", 122, "树莓", 131)]
    [InlineData(29, "选纸杯,面糊,烤制", "奶油", 131, "彩糖", 102)]
    [InlineData(20, "油炸", "蘸酱料", 6, "彩糖", 0)]
    [InlineData(50, "选餐具,奶油", "彩糖", 120, "樱桃", 309)]
    public void What_ends_an_open_step_is_taken_by_the_second_tap_and_then_only_a_new_dish_helps(
        int dish, string steps, string open, int tool, string taken, int tooLate)
    {
        var recipe = Recipes.Find(dish)!;
        var cook = DessertCook.For(stage.Open(dish).Player);
        cook.Cook(new Recipe { steps = steps, tools = recipe.tools });
        if (open == "奶油")
            PipeADab(cook);

        cook.Tap(Tool(tool));
        Assert.Equal(0, Kitchen.Hand.ToolID);
        Assert.Equal(StepWords.Ends(open, taken), Message);

        stage.Player.Wait(0.5);
        cook.Tap(Tool(tool));
        Assert.Equal(tool, Kitchen.Hand.ToolID);
        Use(cook);
        cook.Tap(Kitchen.gobackCollider);

        string lost = StepWords.TooLate(open);
        foreach (var thing in (SceneObject[])[Kitchen.Dish, .. tooLate > 0 ? [Tool(tooLate)] : Array.Empty<SceneObject>()])
        {
            Kitchen.Say("");
            cook.Tap(thing);
            stage.Player.Wait(0.5);
            Assert.Equal(lost, Message);
        }

        stage.Player.Wait(4);
        var hand = Kitchen.camera_main.WorldToScreen(new Vector3(Kitchen.Help.Helppos1, 0)).AsVector2();
        Assert.InRange(Vector2.Distance(stage.Player.PlaceOf(Kitchen.Ui(DessertUi.InPlay)), hand), 0, 20);
    }

    private SceneObject Tool(int id) => Kitchen.AllTool.GetAllBelow<ToolScript>().Single(one => one.toolid == id).Object;

    private void PipeADab(DessertCook cook)
    {
        cook.Tap(Tool(102));
        Use(cook, ticks: 10);
        cook.Tap(Kitchen.gobackCollider);
    }

    /// <summary>Circles over the dish with the tool in the hand, and drops a piece if it is fruit.</summary>
    private void Use(DessertCook cook, int ticks = 60)
    {
        var middle = Kitchen.Dish.Position.AsVector2() + new Vector2(0, 0.25f);
        cook.Stroke(Enumerable.Range(0, ticks)
            .Select(tick => middle + 0.4f * new Vector2(MathF.Cos(tick / 8f), MathF.Sin(tick / 8f) / 1.3f)));
        cook.Tap(Kitchen is cooking_Icecream ice ? ice.CupObj.Peak : middle);
    }

    [Fact]
    public void Each_wrong_plate_comes_back_once()
    {
        var cook = DessertCook.For(stage.Open(16).Player);
        cook.Cook(new Recipe { steps = "油炸,蘸酱料", tools = Recipes.Find(16)!.tools });

        Assert.False(Lays(11));
        Assert.False(Lays(12));
        Assert.True(Lays(11));

        bool Lays(int plate)
        {
            var pile = Kitchen.AllTool.GetAllBelow<ToolScript>().Single(tool => tool.toolid == plate).Object;
            cook.Drag(pile.ToWorld(new Vector3(pile.Get<Collider2D>()!.Centre, 0)).AsVector2(), cloth);
            return Kitchen.Table.Plate != null;
        }
    }

    [Theory]
    [InlineData(3022, CookingType.Delivery)]
    [InlineData(2025, CookingType.Exhibition)]
    [InlineData(13, CookingType.Challenge)]
    public void A_dish_without_its_decoration_is_handed_in_by_the_second_tap(int dish, CookingType type)
    {
        var recipe = Recipes.Find(dish)!;
        var cook = DessertCook.For(stage.Open(dish, type).Player);
        string before = string.Join(',', recipe.steps.Split(',').TakeWhile(step => step != "装饰"));
        cook.Cook(new Recipe { steps = before, tools = recipe.tools });
        cook.Drag(Kitchen.Dish.Position.AsVector2(), cloth);
        stage.Player.Wait(1.5);
        var done = Kitchen.Decoration.Object.FindDeep("完成")!;

        cook.Tap(done);
        Assert.False(Kitchen.IsJudged);
        Assert.Equal("还没放装饰呢，真要交就再点一次", Message);

        cook.Tap(done);
        Assert.True(Kitchen.IsJudged);
        if (type != CookingType.Challenge)
            Assert.True(Kitchen.Steps.IsOpen("装饰"));
        if (type != CookingType.Exhibition)
            return;

        // Only a new dish is developed.
        stage.Player.Wait(4);
        Assert.StartsWith("制作", stage.Board);
    }

    [Theory]
    [InlineData(3022, CookingType.Delivery)]
    [InlineData(2025, CookingType.Exhibition)]
    [InlineData(13, CookingType.Challenge)]
    public void Who_cooks_well_is_asked_nothing(int dish, CookingType type)
    {
        var cook = DessertCook.For(stage.Open(dish, type).Player);
        cook.Cook();

        Assert.Equal(0, cook.Questions);
        Assert.True(Kitchen.win);
    }

    /// <summary>Such a dish is won, but not with full marks.</summary>
    [Theory]
    [InlineData(11, 2.3f, "刚刚熟，再炸一会儿更香哦")]
    [InlineData(11, 4.5f, "炸得有点焦啦，下次早点捞出来")]
    [InlineData(22, 2.7f, "刚刚熟，再烤一会儿更香哦")]
    [InlineData(22, 5, "烤得有点焦啦，下次早点拿出来")]
    public void A_dish_that_came_out_early_or_late_is_told_so_at_once(int dish, float seconds, string words)
    {
        List<string> heard = [];
        var player = stage.Open(dish).Player;
        DessertCook cook = Kitchen is cooking_Fried
            ? new DoughnutCook(player) { Seconds = seconds, Did = _ => heard.Add(Message) }
            : new CupcakeCook(player) { Seconds = seconds, Did = _ => heard.Add(Message) };
        cook.Cook();

        Assert.Contains(words, heard);
        Assert.True(Kitchen.win);
        Assert.InRange(CookingRun.Record.score, 50, 99);
    }

    [Theory]
    [InlineData(15, "cooking_Fried")]
    [InlineData(23, "cooking_baking")]
    public void The_first_dish_of_a_kitchen_waits_in_the_heat(int dish, string scene)
    {
        var cook = DessertCook.For(stage.Open(dish, CookingType.Delivery, wins: 0, scene).Player);
        if (Kitchen is cooking_baking)
            cook.Cook(new Recipe { steps = "选纸杯,面糊", tools = Recipes.Find(dish)!.tools });

        cook.Drag(Kitchen.Dish.Position.AsVector2(), Kitchen is cooking_baking ? new Vector2(-2.36f, 2.2f) : new Vector2(-4, 3));
        stage.Player.Wait(15);
        Assert.False(Kitchen.IsBurnt);
    }

    /// <summary>The ears of the recipe lie above the eyes, and distances alone would let them cover these.</summary>
    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(0.2f, 0.1f, true)]
    [InlineData(0, -0.85f, false)]
    public void A_face_is_good_only_while_all_of_it_can_be_seen(float aside, float up, bool isGood)
    {
        var recipe = Recipes.Find(85)!;
        var cook = DessertCook.For(stage.Open(85).Player);
        var faces = FaceLayout.Read(recipe.faces);
        var ears = faces[0];
        faces[0] = ears with { At = ears.At + new Vector2(aside, up) };
        cook.Cook(new Recipe
        {
            steps = string.Join(',', recipe.steps.Split(',').SkipLast(1)), tools = recipe.tools, faces = FaceLayout.Write(faces),
        });

        Assert.True(Kitchen.Looks.Compare().Score >= FaceLayout.GoodEnough);
        Assert.Equal(isGood, Kitchen.Looks.AreGood);
        Assert.Equal(isGood, Kitchen.Looks.FindFlaw() == null);
    }

    [Theory]
    [InlineData(",5011,-0.5,0,0.5,5024,0.5,0,0.5", null)]
    [InlineData(",5011,-0.5,0,1.6,5024,0.5,0,0.5", FlawKind.TooLarge)]
    [InlineData(",5011,0.3,0,0.5,5024,0.5,0,0.5", FlawKind.Misplaced)]
    public void The_advice_names_the_piece_that_hides_another(string placed, FlawKind? flaw)
    {
        AdornShape ShapeOf(Face face) => new(stage.World.Pictures.Load($"Cooking/Faceimg/{face.Name}"), World.PixelsPerUnit);

        var pieces = FaceLayout.Read(placed).ConvertAll(face => new Piece(face, ShapeOf(face), new Vector2(2)));
        var found = new FriedJudge().Faces.FindOverlaps(pieces, FaceLayout.Read(",5011,-0.5,0,0.5,5024,0.5,0,0.5"));

        Assert.Equal(flaw, found.SingleOrDefault()?.Kind);
        Assert.All(found, one => Assert.Equal("5011", one.Placed?.Name));
    }

    [Fact]
    public void A_bar_of_chocolate_across_the_doughnut_does_not_pass_for_the_lines_of_the_picture()
    {
        var recipe = Recipes.Find(37)!;
        var cook = DessertCook.For(stage.Open(37).Player);
        cook.Cook(new Recipe { steps = "油炸,蘸酱料", tools = recipe.tools });
        cook.Tap(Kitchen.AllTool.GetAllBelow<ToolScript>().Single(one => one.toolid == 4).Object);
        var middle = Kitchen.Dish.Position.AsVector2() + new Vector2(0, 0.08f);
        cook.Stroke(Enumerable.Range(0, 600).Select(tick => middle + new Vector2(0.6f * MathF.Sin(tick / 20f), 0)));

        Kitchen.Measure();
        Assert.InRange(Kitchen.volume[4], 170, 5000);
        Assert.True(Kitchen.Steps.IsOpen("黑巧克力"));
        Assert.Equal("别挤在一处，像图上那样绕着画一圈", Message);
        Assert.InRange(Kitchen.BestLooks, 75, 84);

        cook.Stroke(Enumerable.Range(0, 130)
            .Select(tick => middle + 0.46f * new Vector2(MathF.Cos(tick / 20f), MathF.Sin(tick / 20f) / 1.3f)));
        Assert.False(Kitchen.Steps.IsOpen("黑巧克力"));
        Assert.Equal(int.MaxValue, Kitchen.BestLooks);
    }

    [Fact]
    public void A_led_player_who_takes_another_thing_is_pointed_to_the_hand()
    {
        stage.Open(11, wins: 0);
        stage.Player.Wait(1.5);
        DessertCook.For(stage.Player).Tap(Kitchen.AllTool.GetAllBelow<ToolScript>().Single(one => one.toolid == 5).Object);
        Assert.Equal("跟着小手来吧，\n下一步是「油炸」", Message);
        Assert.Equal(0, Kitchen.Hand.ToolID);
    }
}
