using System.Numerics;
using Engine;

namespace CookingScene.Coffee;

/// <summary>The ids of the things on the bench that can be picked up.</summary>
public enum BenchTool
{
    None = 0,
    Cup = 200,
    IceScoop = 201,
    Kettle = 202,
    MilkJug = 203,
    Chocolate = 204,
    Caramel = 205,
    Cream = 206,
    Spoon = 207,
    Straw = 208,
}

/// <summary>
/// The counter of the coffee kitchen. A press picks up the cup or a tool, a drag carries it, and a release puts it down. A tool pours as
/// soon as it is over the cup; only spoon and straw wait for the release. <see cref="CupCarrier"/> knows where the cup may stand,
/// and <see cref="CupContents"/> what still fits into it.
/// </summary>
public sealed class CoffeeBench(cooking_zodizi game)
{
    private const string CupName = "cup";
    private const float HighestCup = 3.5f;

    /// <summary>How far above the cup a tool may be held to count as over it: its spout hangs there already.</summary>
    private const float HighestPour = 0.6f;

    /// <summary>The tilt at which milk pours, in degrees.</summary>
    private const float PouringTilt = 45;

    /// <summary>Times on the timeline of the jug's milk: it can't be seen at both ends, and is seen whole in the middle.</summary>
    private const float MilkHidden = 0, MilkSeen = 0.5f, MilkHiddenAgain = 1;

    private readonly Ingredients ingredients = new(game);
    private PressedThing pressed;
    private Vector2 pointer;

    internal CupCarrier Cup => field ??= new(game, ingredients);

    /// <summary>What the pointer holds: a tool, or the cup, which is carried like one.</summary>
    public ToolScript? Toolobj { get; private set; }

    public BenchTool ToolID => ToolOf(Toolobj);

    private string? Below => ThingAt(pointer)?.Name;

    private bool IsOverCup => Below == CupName || ThingAt(pointer - new Vector2(0, HighestPour))?.Name == CupName;

    private SceneObject? ThingAt(Vector2 point) => game.World.Physics.FirstAt(point)?.Object;

    private static BenchTool ToolOf(ToolScript? thing) => (BenchTool)(thing?.toolid ?? 0);

    /// <summary>An order to go leaves no choice of cups.</summary>
    internal void Start()
    {
        game.MilkAc.Time = MilkHidden;
        bool toGo = game.cookingType == CookingType.Delivery;
        game.AllTool.Need("杯子").ActiveSelf = !toGo;
        game.AllTool.Need("外卖杯子").ActiveSelf = toGo;
    }

    internal void TouchDown(Vector2 at)
    {
        pointer = at;
        pressed = new(ThingAt(at), at);
        if (pressed.Thing is not { } touched)
            return;

        // The cups on the shelf are no tools, but have a number.
        var tool = touched.Get<ToolScript>();
        if (game.CookingStep != CoffeeStage.NoCup && touched.Name == CupName)
            LiftCup();
        else if (touched.Get<FaceData>() is { } shelf)
            TakeCup(shelf.id);
        else if (game.CookingStep == CoffeeStage.NoCup && tool != null)
            game.Say("先拿个杯子放到托盘上吧");
        else if (touched != game.CupTouchObj && tool != null)
            PickUp(tool);
    }

    private void LiftCup()
    {
        Cup.Lift();
        PickUp(game.CupTouchObj.Get<ToolScript>()!);
    }

    private void TakeCup(int kind)
    {
        if (game.CookingStep != CoffeeStage.NoCup)
        {
            game.Say(Cup.IsWrong ? StepWords.WrongCup
                : game.LostStep is { } lost ? StepWords.TooLate(lost)
                : game.Steps.WithNextStep("杯子已经选好啦"));
            return;
        }

        Cup.Choose(kind, pointer);
        PickUp(game.CupTouchObj.Get<ToolScript>()!);
    }

    /// <summary>The collider is off while the thing is held, so that the pointer finds what lies below.</summary>
    private void PickUp(ToolScript tool)
    {
        game.Play("Zodizi_PickUp");
        tool.toolobj.ActiveSelf = tool.shadow.ActiveSelf = true;
        tool.Get<PolygonCollider2D>()!.IsOn = false;
        Toolobj = tool;
        tool.Click_Tool(up: 1);
    }

    internal void TouchMove(Vector2 at)
    {
        if (Toolobj == null)
            return;

        pointer = at;
        if (ToolID == BenchTool.Cup)
        {
            Cup.Watch(at, Below);
            at.Y = MathF.Min(at.Y, HighestCup);
        }

        Toolobj.Object.Position = new Vector3(at, ToolScript.HeldZ);
        if (game.CookingStep == CoffeeStage.OnCounter && game.Contents.Takes(ToolID) && IsOverCup)
            ingredients.Add(Toolobj);
    }

    /// <summary>Shows more of the milk in the jug the further the jug is tilted.</summary>
    internal void FollowJug()
    {
        if (ToolID == BenchTool.MilkJug)
            game.MilkAc.Time = MathF.Max(0, Toolobj!.toolobj.LocalAngles.Z) / PouringTilt * MilkSeen;
    }

    /// <summary>Called once an ingredient is in the cup and its tool back home: lets go of the tool, and frees the pointer.</summary>
    internal void EndPour()
    {
        if (SoundOfPuttingDown is { } sound)
            game.Play(sound);

        PutBack();
        game.TouchOff = false;
    }

    internal void TouchUp()
    {
        if (pressed.IsTap(pointer))
            game.After(KitchenMoves.TimeToPutBack, HopTapped);

        if (ToolID == BenchTool.Cup)
        {
            Toolobj = null;
            Cup.Drop(Below);
        }
        else if (Toolobj != null)
        {
            DropTool();
        }
    }

    private void DropTool()
    {
        if (game.CookingStep == CoffeeStage.UnderMachine && ToolID is not (BenchTool.Spoon or BenchTool.Straw))
            Refuse(ToolID);
        else if (IsOverCup && game.Contents.Takes(ToolID))
            Garnish();
        else if (IsOverCup && !pressed.IsTap(pointer))
            Refuse(ToolID);

        if (SoundOfPuttingDown is { } sound)
            game.Run(game.PlayAudio(sound, 0.2f));

        PutBack();
    }

    private void Garnish()
    {
        // Whoever develops a drink may try a straw with any. In all other runs only a recipe with a straw gets one.
        bool takesStraw = game.cookingType == CookingType.FoodDevelop || game.Help.UnwantedStepOf(BenchTool.Straw) == null;
        if (ToolID == BenchTool.Spoon)
            PutIn("勺", "汤匙", "Zodizi_Spoon");
        else if (takesStraw)
            PutIn("吸管", "吸管", "Zodizi_Straw");
        else
            Refuse(BenchTool.Straw);
    }

    private void PutIn(string part, string step, string sound)
    {
        game.CupObj.Part(part).ActiveSelf = true;
        game.Steps.EditStep(step);
        game.Play(sound);
    }

    /// <summary>
    /// Says why a tool is of no use now: the recipe lacks it, the cup stands elsewhere, something else comes first, or the cup is full.
    /// </summary>
    private void Refuse(BenchTool tool)
    {
        if (game.Help.UnwantedStepOf(tool) is { } unwanted)
            game.Say(StepWords.NotInRecipe(unwanted));
        else if (game.CookingStep == CoffeeStage.UnderMachine)
            game.Say("先把杯子端回吧台中间吧");
        else if (game.Steps.ShowOpenSteps() is { } step)
            game.SayFirst(step);
        else
            game.Say(game.Steps.WithNextStep("杯子里放不下它啦"));
    }

    private string? SoundOfPuttingDown => ToolID switch
    {
        BenchTool.IceScoop => "Zodizi_ToolDown3",
        BenchTool.Kettle or BenchTool.Cream => "Zodizi_ToolDown2",
        BenchTool.MilkJug => "Zodizi_Cup",
        BenchTool.Chocolate or BenchTool.Caramel => "Zodizi_ToolDown1",
        _ => null,
    };

    private void PutBack()
    {
        if (ToolID == BenchTool.MilkJug)
            game.MilkAc.Time = MilkHiddenAgain;

        Toolobj!.Click_Tool(up: 0);
        Toolobj.Get<PolygonCollider2D>()!.IsOn = true;
        Toolobj = null;
    }

    /// <summary>Shows a player who has tapped a thing that it wants to be dragged, and where to.</summary>
    private void HopTapped()
    {
        if (Toolobj != null || game.TouchOff || pressed.InPlace is not { } thing)
            return;

        if (game.CookingStep == CoffeeStage.NoCup && thing.Get<FaceData>() != null)
            ShowWayToCounter(thing.HopTowards);
        if (game.CookingStep != CoffeeStage.OnCounter || thing.Get<ToolScript>() is not { } tool)
            return;

        if (thing == game.CupTouchObj)
            Cup.ShowWay();
        else if (!game.Contents.Takes(ToolOf(tool)) || game.Help.UnwantedStepOf(ToolOf(tool)) != null)
            Refuse(ToolOf(tool));
        else
            ShowWayToCounter(tool.HopTowards);
    }

    private void ShowWayToCounter(Action<Vector2> hop)
    {
        var middle = CupCarrier.Workplace.AsVector2();
        hop(middle);
        if (game.Lesson.CompelHelp)
            return;

        game.Say(TapAnswers.HowToDrag);
        game.Help.ShowDrag(pressed.At, middle);
    }

    /// <summary>Whether a learner in the lesson presses what the hand shows.</summary>
    internal bool IsSameThing(Vector2 one, Vector2 other) => ThingAt(one) is { } thing && thing == ThingAt(other);

    /// <summary>Answers a learner in the lesson who presses something else than the hand shows.</summary>
    internal void PointToHand(Vector2 at)
    {
        var touched = ThingAt(at);
        if (touched?.Get<FaceData>() == null && touched?.Get<ToolScript>() == null)
            return;

        touched.NudgePosition(new Vector3(0.15f, 0, 0), 0.07f, 0.07f);
        game.Say(TapAnswers.FollowHand(game));
    }
}
