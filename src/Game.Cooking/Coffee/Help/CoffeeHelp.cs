using System.Collections;
using System.Numerics;
using Engine;
using Gloabal;

namespace CookingScene.Coffee;

/// <summary>The hand that shows the next step to a player who waits. With practice it comes later, and then only when asked.</summary>
public sealed class CoffeeHelp(cooking_zodizi game)
{
    internal const string CupStep = "选杯子";

    private static readonly Vector2 cup = new(0, -2.5f);
    private static readonly Vector2 tray = new(0, -3.4f);
    private static readonly Vector2 machine = new(-3.2f, 2.2f);
    private static readonly Vector2 mat = new(4, -2.7f);
    private static readonly Vector2 paperCups = new(-2, -7);
    private static readonly Vector2[] cups =
        [new(-3.1f, -6), new(-3.1f, -7.5f), new(-0.88f, -6), new(-0.88f, -7.5f), new(2, -7.6f), new(3.85f, -7.6f)];

    private static readonly Dictionary<string, (BenchTool Tool, Vector2 Place)> tools = new()
    {
        ["牛奶"] = (BenchTool.MilkJug, new(3.5f, -0.7f)),
        ["纯净水"] = (BenchTool.Kettle, new(1.6f, 0.5f)),
        ["奶油"] = (BenchTool.Cream, new(3.7f, 2)),
        ["巧克力酱"] = (BenchTool.Chocolate, new(0.6f, 2.9f)),
        ["巧克力酱#"] = (BenchTool.Chocolate, new(0.6f, 2.9f)),
        ["焦糖"] = (BenchTool.Caramel, new(2, 2.9f)),
        ["冰块"] = (BenchTool.IceScoop, new(-3.8f, -1.8f)),
        ["汤匙"] = (BenchTool.Spoon, new(-1, -0.25f)),
        ["吸管"] = (BenchTool.Straw, new(0, -0.25f)),
    };

    /// <summary>Seconds after which a practised player hears that the cup belongs on the mat now.</summary>
    private const float ShortPause = 1;

    private Routine? helpIE;

    /// <summary>The player needs no lessons. After a long pause a word tells how to call the hand.</summary>
    private bool isPractised;

    /// <summary>The least pause after which the hand comes; 0 without lessons.</summary>
    public float HelpTime { get; private set; }

    /// <summary>Where the drag that is shown begins and ends, in the world.</summary>
    public Vector2 Helppos1 { get; private set; }

    public Vector2 Helppos2 { get; private set; }

    public hand helphand => game.Slot(CoffeeSlot.Hand).Get<hand>()!;

    /// <summary>What the lesson frames on the bench; null once the player leaves the kitchen.</summary>
    private GuideFocus? Frames => game.Slot(CoffeeSlot.Bench).Get<GuideFocus>();

    /// <summary>Whether all is done that is done on the counter. The recipe's next step doesn't say where its place is.</summary>
    private bool IsReadyForMat => game.CookingStep == CoffeeStage.OnCounter
        && game.Steps.GetStep() is (RecipeProgress.LatteArt or RecipeProgress.Finish) and var step && !IsTooLateFor(step);

    internal bool IsHandPressed => helphand.Covers(game.World.Input.Position);

    internal void Start()
    {
        var progress = CookingRun.Progress;
        bool isFirst = (game.cookingType, progress)
            is (CookingType.Challenge, { Sok: false }) or (CookingType.Delivery, { Wok: false });
        if (isFirst || game.Lesson.CompelHelp)
            game.Slot(CoffeeSlot.Reload).ActiveSelf = game.Slot(CoffeeSlot.BrushHint).ActiveSelf = false;

        bool isUnwanted = game.cookingType == CookingType.Challenge || game.Lesson.CompelHelp;
        HelpTime = isUnwanted ? 0 : progress.zodiziCount switch { < 3 => 0.1f, < 6 => 3, _ => 0 };
        isPractised = HelpTime == 0 && !isUnwanted;
        helphand.worldCamera = game.camera_main;
        Restart(1);
    }

    /// <summary>Starts the wait for the hand anew. What was framed for the last drag has moved meanwhile.</summary>
    internal void Restart(float time)
    {
        helpIE?.Stop();
        Frames?.Things = [];
        if (isPractised)
            helpIE = game.Run(Remind());
        else if (HelpTime > 0)
            helpIE = game.Run(StartHelp(Math.Max(HelpTime, time)));
    }

    /// <summary>Answers a practised player who asks by a tap on the cup what comes next.</summary>
    internal void ShowNextStep()
    {
        if (!isPractised)
            return;

        Hide();
        ShowHelp();
    }

    /// <summary>Mimes the drag that a tapped thing needs. A learner gets the next step of the recipe instead.</summary>
    internal void ShowDrag(Vector2 from, Vector2 to)
    {
        if (!isPractised)
            return;

        Hide();
        DragThing(from, to);
    }

    internal void Resume()
    {
        isPractised = false;
        HelpTime = 0.5f;
        Restart(0.5f);
    }

    internal void Hide()
    {
        helphand.hide();
        helpIE?.Stop();
    }

    /// <summary>No more help until it is resumed.</summary>
    internal void Pause()
    {
        Hide();
        isPractised = false;
        HelpTime = 0;
    }

    private IEnumerator Remind()
    {
        yield return Wait.Seconds(ShortPause);
        yield return Wait.While(() => game.Views.zooming || game.TouchOff);
        if (IsReadyForMat)
        {
            game.Say("把杯子端到右边的杯垫上吧");
            yield break;
        }

        yield return Wait.Seconds(StepHelp.LongPause - ShortPause);
        yield return Wait.While(() => game.Views.zooming || game.TouchOff);
        if (game.CookingStep == CoffeeStage.NoCup)
            game.Say("先选个杯子，拖到台上");
        else if (game.CookingStep != CoffeeStage.LatteArt)
            game.Say("想不起下一步？点一下杯子就知道");
    }

    private IEnumerator StartHelp(float time)
    {
        yield return Wait.Seconds(time);
        yield return Wait.While(() => game.Views.zooming || game.TouchOff);
        yield return Wait.Seconds(0.1f);

        // Who leaves closes the forms first, and the hand with them. The kitchen goes a moment later.
        if (helphand.Alive() != null)
            ShowHelp();
    }

    private void ShowHelp()
    {
        string step = game.Steps.GetStep();
        if (game.Bench.Cup.IsWrong || IsTooLateFor(step))
        {
            TapOn(CoffeeSlot.Reload);
        }
        else if (game.CookingStep != CoffeeStage.LatteArt)
        {
            if (BenchDrag(step) is var (from, to))
                DragThing(from, to);
        }
        else if (step == RecipeProgress.LatteArt)
        {
            ShowLatteArt();
        }
    }

    /// <summary>The step for which a tool is taken; null when the recipe has one, or for the cup.</summary>
    internal string? UnwantedStepOf(BenchTool tool)
    {
        var steps = tools.Where(entry => entry.Value.Tool == tool).Select(entry => entry.Key).ToList();

        // A contest has no recipe, and takes everything but a straw.
        bool isFree = game.cookingType == CookingType.Challenge && tool != BenchTool.Straw;
        return isFree || steps.Exists(game.Steps.ListStr.Contains) ? null : steps.FirstOrDefault();
    }

    private (Vector2 From, Vector2 To)? BenchDrag(string step) => step switch
    {
        CupStep when game.cookingType == CookingType.Delivery => (paperCups, tray),
        CupStep => int.TryParse(game.Steps.GetToolstr(game.CookingId), out int kind) && kind < cups.Length ? (cups[kind], tray) : null,
        "" or "err" => null,
        _ when game.CookingStep == CoffeeStage.UnderMachine => (machine, cup),
        "浓缩咖啡" => (cup, machine),
        RecipeProgress.LatteArt or RecipeProgress.Finish => (cup, mat),
        _ => tools.TryGetValue(step, out var tool) ? (tool.Place, cup) : null,
    };

    /// <summary>
    /// Whether the cup can't be changed any more, or no longer takes what the recipe asks for next, such as milk after two espressos,
    /// chocolate below the cream, or latte art on a latte with a second espresso.
    /// </summary>
    internal bool IsTooLateFor(string step) => step == RecipeProgress.LatteArt ? !game.Contents.IsLatte
        : tools.TryGetValue(step, out var tool)
            && (!game.Contents.Takes(tool.Tool) || (step == "巧克力酱" && game.Contents.HasCream));

    private void ShowLatteArt()
    {
        if (game.Brush.Toolid == LatteTool.None)
            TapOn(CoffeeSlot.Foam);
        else if (game.Lesson.Stroke is var (from, to))
            Drag(from, to);
        else
            helphand.dragRoundSprite2(game.CupTouchObj.Position, 350);
    }

    private void TapOn(CoffeeSlot button)
    {
        // The first order can't be started over.
        if (!game.Slot(button).ActiveSelf)
            return;

        helphand.Object.Position = game.Slot(button).Position;
        helphand.click();
    }

    /// <summary>Shows how to drag a thing of the bench, and lets the lesson frame it and its goal.</summary>
    private void DragThing(Vector2 from, Vector2 to)
    {
        var thing = game.PictureAt(from);
        if (from == paperCups)
            thing = thing?.Find("img"); // the uppermost of the stack, which alone comes along
        var goal = to == mat ? game.cloth.Need("垫布img") : game.PictureAt(to) ?? game.World.Physics.FirstAt(to)?.Object;
        Drag(from, to, thing);
        Frames?.Things = [(from, thing), (to, goal)];
    }

    private void Drag(Vector2 from, Vector2 to, SceneObject? thing = null)
    {
        Helppos1 = from;
        Helppos2 = to;
        helphand.dragSprite(new Vector3(from, 0), new Vector3(to, 0), thing);
    }
}
