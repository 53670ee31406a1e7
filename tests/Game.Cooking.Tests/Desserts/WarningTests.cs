/*
 * Plays dishes into a wrong, late or unready state and checks the words that the kitchen then
 * shows. A test opens a dish on the shared stage, lets a cook perform some recipe steps, and then
 * taps, drags or strews by itself. The text is read back from the message box, which keeps its
 * last words, so several tests empty it before the act that counts. The helpers at the end find
 * tools by id and move them over the dish.
 */
using System.Numerics;
using CookingScene;
using Engine;

namespace Game.Tests.Desserts;

/// <summary>What a kitchen says of a dish that can't be won any more, or that isn't ready yet.</summary>
public sealed class WarningTests : IDisposable
{
    private static readonly Vector2 cloth = new(4, -2.8f);

    private readonly DessertStage stage = new();

    private DessertKitchen Kitchen => stage.Kitchen;

    private string Message => Kitchen.Ui(DessertUi.MessageBox).GetBelow<Text>()!.Text;

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The finger stays down from the tool to the dish and goes on rubbing, yet nothing may come
    /// out. Only the second stroke, a touch of its own over the same path, may fill the volume.
    /// </summary>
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
        // Volumes are indexed by the last two digits of the tool id, so tool 131 is read at 31 and
        // tool 5 at 5.
        Assert.Equal(0, Kitchen.volume[tool % 100]);
        Assert.Equal("松开手，再按一下就能用啦", Message);

        cook.Stroke(rub);
        Kitchen.Measure();
        Assert.InRange(Kitchen.volume[tool % 100], 1, 5000);
    }

    /// <summary>Nothing can be exchanged any more, so all work after it would be lost.</summary>
    [Theory]
    [InlineData(29, "选纸杯", ",11,1")]
    [InlineData(29, "选纸杯,面糊,烤制,奶油", ",13,1,1,700")]
    [InlineData(16, "油炸,蘸酱料", ",80,1")]
    [InlineData(16, "选盘子", ",11,1")]
    [InlineData(16, "选盘子,选垫纸", ",10,1,14,1")]
    [InlineData(46, "选餐具", ",1,1")]
    [InlineData(46, "选餐具,奶油", ",2,1,411,1")]
    [InlineData(60, "奶油", ",15,1,25,1,31,1,41,1,52,1,62,1")]
    public void What_is_unlike_the_picture_is_named_at_once(int dish, string steps, string tools)
    {
        // The stage opens the real dish, but the cook follows tools that differ from its picture,
        // so the last step done has to bring the message by itself.
        DessertCook.For(stage.Open(dish).Player).Cook(new Recipe { steps = steps, tools = tools });
        Assert.Equal(StepWords.Unlike, Message);
    }

    /// <summary>
    /// One thing at a time differs from the last row, which passes: 1 second of frying instead of
    /// 3.4 gives the first fault, and 12 instead of 10 at the head of the tools gives the second.
    /// </summary>
    [Theory]
    [InlineData(1, ",10,1,14,1,2,449", "半生不熟")]
    [InlineData(3.4f, ",12,1,14,1,2,449", "盘子不符")]
    [InlineData(3.4f, ",10,1,14,1,2,449", "")]
    public void Whoever_carries_a_dish_to_the_cloth_hears_why_it_would_fail(float seconds, string tools, string fault)
    {
        var cook = new DoughnutCook(stage.Open(11).Player) { Seconds = seconds };
        cook.Cook(new Recipe { steps = "油炸,糖粉,选盘子,选垫纸", tools = tools });
        // Emptied after the cooking, so that the last row proves silence at the cloth and no
        // earlier message is mistaken for the answer.
        Kitchen.Say("");
        cook.Drag(Kitchen.Dish.Position.AsVector2(), cloth);
        Assert.Equal(fault == "" ? "" : StepWords.Unfit(fault), Message);
    }

    /// <summary>
    /// Here "open" is the step left undone, "tool" belongs to later work and makes it too late, and
    /// "tooLate" is the tool of the lost step, or 0 where only the dish is tapped. In the second
    /// row the cream is open, tool 131 is used over it, and tool 102 then comes too late.
    /// </summary>
    [Theory]
    [InlineData(29, "选纸杯,面糊,烤制,奶油", "彩糖", 122, 131)]
    [InlineData(29, "选纸杯,面糊,烤制", "奶油", 131, 102)]
    [InlineData(20, "油炸", "蘸酱料", 6, 0)]
    [InlineData(20, "", "油炸", 6, 0)]
    [InlineData(50, "选餐具,奶油", "彩糖", 120, 309)]
    public void Once_a_step_has_become_too_late_only_a_new_dish_helps(int dish, string steps, string open, int tool, int tooLate)
    {
        var recipe = Recipes.Find(dish)!;
        var cook = DessertCook.For(stage.Open(dish).Player);
        if (steps != "")
            cook.Cook(new Recipe { steps = steps, tools = recipe.tools });
        // Cream is begun but not completed here, so its step still counts as open when the next
        // tool is used.
        if (open == "奶油")
            PipeADab(cook);

        cook.Tap(Tool(tool));
        Assert.Equal(tool, Kitchen.Hand.ToolID);
        Use(cook);
        cook.Tap(Kitchen.gobackCollider);

        string lost = StepWords.TooLate(open);
        // The dish and the late tool must both give the answer, and the emptied box shows that
        // each tap brought it anew.
        foreach (var thing in (SceneObject[])[Kitchen.Dish, .. tooLate > 0 ? [Tool(tooLate)] : Array.Empty<SceneObject>()])
        {
            Kitchen.Say("");
            cook.Tap(thing);
            stage.Player.Wait(0.5);
            Assert.Equal(lost, Message);
        }

        stage.Player.Wait(4);
        // The hand's place is in the world and the button's on the screen, so it is converted
        // before the two are compared, with 20 to spare.
        var hand = Kitchen.camera_main.WorldToScreen(new Vector3(Kitchen.Help.Helppos1, 0)).AsVector2();
        Assert.InRange(Vector2.Distance(stage.Player.PlaceOf(Kitchen.Ui(DessertUi.InPlay)), hand), 0, 20);
    }

    [Theory]
    [InlineData(29, "选纸杯,面糊,烤制,奶油", 131)]
    [InlineData(50, "选餐具,奶油", 309)]
    public void Whoever_strews_too_little_is_asked_for_more_while_it_can_still_be_strewn(int dish, string steps, int shaker)
    {
        var cook = DessertCook.For(stage.Open(dish).Player);
        cook.Cook(new Recipe { steps = steps, tools = Recipes.Find(dish)!.tools });
        cook.Tap(Tool(shaker));
        // The shaker stays in the hand between the rounds, so the amounts add up: 10 ticks are too
        // few, and 120 more silence the request.
        foreach (var (ticks, answer) in ((int, string)[])[(10, StepWords.More), (120, "")])
        {
            Kitchen.Say("");
            Strew(cook, ticks);
            Assert.Equal(answer, Message);
        }
    }

    private SceneObject Tool(int id) => Kitchen.AllTool.GetAllBelow<ToolScript>().Single(one => one.toolid == id).Object;

    /// <summary>
    /// Ten ticks cover only a small arc, too little to finish the cream, and the tool is put back
    /// so that the hand is free for the next one.
    /// </summary>
    private void PipeADab(DessertCook cook)
    {
        cook.Tap(Tool(102));
        Use(cook, ticks: 10);
        cook.Tap(Kitchen.gobackCollider);
    }

    /// <summary>Circles over the dish with the tool in the hand, and drops a piece if it is fruit.</summary>
    private void Use(DessertCook cook, int ticks = 60)
    {
        Strew(cook, ticks);
        cook.Tap(Kitchen is cooking_Icecream ice ? ice.CupObj.Peak : Middle);
    }

    /// <summary>
    /// The path is an ellipse 0.4 wide and about 0.31 high to each side. The angle grows by 1/8
    /// radian a tick, so a full turn takes about 50 ticks and the usual 60 go a little beyond it.
    /// </summary>
    private void Strew(DessertCook cook, int ticks) => cook.Stroke(Enumerable.Range(0, ticks)
        .Select(tick => Middle + 0.4f * new Vector2(MathF.Cos(tick / 8f), MathF.Sin(tick / 8f) / 1.3f)));

    private Vector2 Middle => Kitchen.Dish.Position.AsVector2() + new Vector2(0, 0.25f);

    /// <summary>
    /// With no wins yet the player is led, so tool 5 is refused while frying is due: the message
    /// names the right step and the hand stays empty.
    /// </summary>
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
