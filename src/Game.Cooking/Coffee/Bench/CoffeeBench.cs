using System.Numerics;
using Engine;

namespace CookingScene.Coffee;

/// <summary>
/// The counter of the coffee kitchen. A press picks up the cup or a tool, a drag carries it and pours over the cup, and a release puts it
/// down. A cup is set on the counter, under the machine, or on the mat from which it is served.
/// </summary>
public sealed class CoffeeBench(cooking_zodizi game)
{
    // The things in the scene that a cup can be let go on, and the step of the machine.
    private const string CupName = "cup", TrayName = "托盘", SpoutName = "咖啡机嘴";
    private const string EspressoStep = "浓缩咖啡";

    private const float HighestCup = 3.5f;

    /// <summary>How far above the cup a tool may be held to count as over it: its spout hangs there already.</summary>
    private const float HighestPour = 0.6f;

    /// <summary>How far from the middle of the bag a cup may be let go to go into it.</summary>
    private const float BagReach = 1.7f;

    private static readonly Vector3 onCounter = new(0, -2.8f, 0);
    private static readonly Vector3 underMachine = new(-3.25f, 2.1f, 0);
    private static readonly Vector3 onMat = new(4.07f, -2.77f, -4.01f);
    private static readonly Vector2 bag = new(2.95f, -7);
    private static readonly Vector3 outOfSight = new(100, 0, 0);

    private readonly Ingredients ingredients = new(game);
    private PressedThing pressed;
    private Vector2 pointer;
    private bool wasOverMat;

    /// <summary>The cup in the hand was lifted under the machine, and has not left it since.</summary>
    private bool isStillUnderMachine;

    /// <summary>The wrong cup that waits on the counter while another is carried there.</summary>
    private CoffeeCup? cupBefore;

    /// <summary>What the pointer holds: a tool, or the <see cref="Carrier"/> with the cup.</summary>
    public ToolScript? Held { get; private set; }

    private BenchTool HeldTool => ToolOf(Held);

    /// <summary>Carries whatever cup was chosen last.</summary>
    private SceneObject Carrier => game.CupTouchObj;

    private string? Under => NameAt(pointer);

    private bool IsOverCup => Under == CupName || NameAt(pointer - new Vector2(0, HighestPour)) == CupName;

    private static BenchTool ToolOf(ToolScript? thing) => (BenchTool)(thing?.toolid ?? 0);

    private string? NameAt(Vector2 point) => ThingAt(point)?.Name;

    private SceneObject? ThingAt(Vector2 point) => game.World.Physics.FirstAt(point)?.Object;

    /// <summary>An order to go leaves no choice of cups.</summary>
    internal void Start()
    {
        game.MilkAc.Time = 0;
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

        // The cups on the shelf are known by their number.
        var shelf = touched.Get<FaceData>();
        var tool = touched.Get<ToolScript>();
        if (game.CookingStep == CoffeeStage.NoCup)
        {
            if (shelf != null)
                TakeCup(shelf.id);
            else if (tool != null)
                game.Say("先拿个杯子放到托盘上吧");
        }
        else if (touched.Name == CupName)
        {
            LiftCup();
        }
        else if (shelf != null)
        {
            ChooseOtherCup(shelf.id);
        }
        else if (touched != Carrier && tool != null)
        {
            TakeTool(tool);
        }
    }

    /// <summary>A wrong cup makes room for another as long as it is empty.</summary>
    private void ChooseOtherCup(int kind)
    {
        if (game.CookingStep != CoffeeStage.OnCounter || !IsCupWrong || game.HasUnfinishedDish)
        {
            game.Say(game.LostStep is { } lost ? StepWords.TooLate(lost) : game.Steps.WithNextStep("杯子已经选好啦"));
            return;
        }

        cupBefore = game.CupObj;
        cupBefore.Object.Parent = game.AllTool;
        game.CookingStep = CoffeeStage.NoCup;
        game.Tray.ActiveSelf = true;
        TakeCup(kind);
    }

    private void TakeCup(int kind)
    {
        PutOnCarrier(game.CupPfb[kind].Make(Carrier).Get<CoffeeCup>()!);
        Carrier.Position = new Vector3(pointer, 0);
        PickUp(Carrier);
    }

    private void PutOnCarrier(CoffeeCup cup)
    {
        game.CupObj = cup;
        cup.Object.SetParent(Carrier, keepPlace: false);
        cup.Object.LocalPosition = Vector3.Zero;
        cup.Object.LocalScale = new Vector3(cup.benchScale, cup.benchScale, 1);
        Carrier.Need<Cooking_capture>("Camera截图").target = cup.Object;

        var tool = Carrier.Get<ToolScript>()!;
        tool.toolobj = cup.Object.Need(CupName);
        tool.shadow = cup.Object.Need("影子");
    }

    private void LiftCup()
    {
        isStillUnderMachine = game.CookingStep == CoffeeStage.UnderMachine;
        if (isStillUnderMachine)
            game.Steps.EditStep(EspressoStep);

        PickUp(Carrier);
    }

    /// <summary>A tool pours as soon as it is over the cup, and nothing takes that back.</summary>
    private void TakeTool(ToolScript tool)
    {
        if (game.Help.AsksBefore(ToolOf(tool)))
        {
            pressed = default;
            return;
        }

        tool.toolobj.ActiveSelf = tool.shadow.ActiveSelf = true;
        PickUp(tool.Object);
    }

    /// <summary>The collider is off while the thing is held, so that the pointer finds what lies below.</summary>
    private void PickUp(SceneObject thing)
    {
        game.Play("Zodizi_PickUp");
        thing.Get<PolygonCollider2D>()!.IsOn = false;
        Held = thing.Get<ToolScript>()!;
        Held.Click_Tool(up: 1);
    }

    internal void TouchMove(Vector2 at)
    {
        if (Held == null)
            return;

        pointer = at;
        if (Under != SpoutName)
            isStillUnderMachine = false;

        WatchMat();
        float height = HeldTool == BenchTool.Cup ? MathF.Min(at.Y, HighestCup) : at.Y;
        Held.Object.Position = new Vector3(at.X, height, ToolScript.HeldZ);
        if (game.CookingStep == CoffeeStage.OnCounter && game.Contents.Takes(HeldTool) && IsOverCup)
            ingredients.Add(Held);
    }

    /// <summary>Tells the player what the drink still lacks when it is carried over the mat, from which it doesn't come back.</summary>
    private void WatchMat()
    {
        bool isOverMat = HeldTool == BenchTool.Cup && IsForServing(pointer);
        bool hasArrived = isOverMat && !wasOverMat && !game.Steps.CookingErr;
        if (hasArrived && game.Steps.ShowOpenSteps() is { } missing && !game.Help.IsTooLateFor(missing))
            game.Say($"还差「{RecipeProgress.Name(missing)}」，端走就补不上啦");

        wasOverMat = isOverMat;
    }

    /// <summary>The mat takes any cup, and the bag a drink to go.</summary>
    private bool IsForServing(Vector2 at) =>
        ServingTable.Holds(at)
        || game.cookingType == CookingType.Delivery && !game.Contents.IsEmpty
            && MathF.Abs(at.X - bag.X) < BagReach && MathF.Abs(at.Y - bag.Y) < BagReach;

    /// <summary>Lets the milk in the jug follow as the jug is tilted.</summary>
    internal void FollowJug()
    {
        if (HeldTool == BenchTool.MilkJug)
            game.MilkAc.Time = MathF.Max(0, Held!.toolobj.LocalAngles.Z) / 45 * 0.5f;
    }

    internal void TouchUp()
    {
        if (pressed.IsTap(pointer))
            game.After(KitchenMoves.TimeToPutBack, HopTapped);

        if (HeldTool == BenchTool.Cup)
            DropCup();
        else if (Held != null)
            DropTool();
    }

    /// <summary>Sets the cup down where it is let go, unless a question holds it back.</summary>
    private void DropCup()
    {
        bool isNew = game.CookingStep == CoffeeStage.NoCup;
        var back = isNew ? CoffeeStage.NoCup : CoffeeStage.OnCounter;
        var goal = GoalOfCup(isNew) ?? back;
        if (AsksBefore(goal, isNew))
            goal = back;

        switch (goal)
        {
            case CoffeeStage.NoCup:
                Discard();
                break;
            case CoffeeStage.OnCounter:
                SetDown(onCounter, goal, isNew ? 0.2f : 0.3f);
                if (isNew)
                    RecordCup();

                break;
            case CoffeeStage.UnderMachine:
                // The espresso pours at once. It also records a new cup.
                SetDown(underMachine, goal);
                game.Run(ingredients.Add200());
                break;
            case CoffeeStage.OnMat:
                Serve();
                break;
        }
    }

    /// <summary>Where the cup would stand if it is let go now; null for nowhere.</summary>
    private CoffeeStage? GoalOfCup(bool isNew)
    {
        // In the lesson the cup goes under the machine and to the mat only when it is to.
        bool isLed = game.Lesson.CompelHelp;
        if (Under == TrayName && isNew)
            return CoffeeStage.OnCounter;
        if (Under == SpoutName && !isStillUnderMachine && (!isLed || game.Contents.IsEmpty))
            return CoffeeStage.UnderMachine;
        if (IsForServing(Carrier.Position.AsVector2()) && (!isLed || game.Steps.GetStep() == RecipeProgress.LatteArt))
            return CoffeeStage.OnMat;

        return null;
    }

    private bool AsksBefore(CoffeeStage goal, bool isNew) => goal switch
    {
        CoffeeStage.OnCounter or CoffeeStage.UnderMachine when isNew => AsksAboutCup(),
        CoffeeStage.UnderMachine => AsksBeforeEspresso(),
        CoffeeStage.OnMat => AsksForOpenStep(),
        _ => false,
    };

    private bool AsksAboutCup() => IsWrong(game.CupObj) && game.Asks(StepWords.Unlike("种杯子"), game.CupObj.cupid);

    /// <summary>Every drink has one espresso, and a second one can't be taken out again.</summary>
    private bool AsksBeforeEspresso()
    {
        if (game.cookingType == CookingType.Challenge)
            return false;
        if (game.Contents.IsFull || game.Contents.Only == Liquid.Espresso)
            return game.Asks("再加浓缩咖啡就走味啦。\n真要加，就再端一次");

        return IsCupWrong && !game.HasUnfinishedDish && game.Asks(StepWords.Ends(CoffeeHelp.CupStep, EspressoStep));
    }

    /// <summary>Asks once before a drink is served that is spoilt, or still lacks a step of the recipe.</summary>
    private bool AsksForOpenStep()
    {
        if (game.Steps.CookingErr)
            return game.Asks(StepWords.Spoilt(game.Steps.Advice));

        return game.Steps.ShowOpenSteps() is { } missing
            && game.Asks(game.Help.IsTooLateFor(missing) ? StepWords.TooLate(missing) : StepWords.BeforeServing(missing));
    }

    /// <summary>Takes a new cup away, and gives back the one that stood there before.</summary>
    private void Discard()
    {
        game.CupObj.Object.Destroy();
        if (cupBefore == null)
        {
            // The empty carrier can't be taken. The next cup brings it back.
            Held!.isClick = false;
            Held = null;
            Carrier.Position = outOfSight;
            return;
        }

        PutOnCarrier(cupBefore);
        Carrier.Position = onCounter;
        SetDown(onCounter, CoffeeStage.OnCounter);
    }

    private void SetDown(Vector3 place, CoffeeStage stage, float seconds = 0.2f)
    {
        game.Play("Zodizi_Cup");
        game.Tray.ActiveSelf = false;
        if (cupBefore != game.CupObj)
            cupBefore?.Object.Destroy();

        cupBefore = null;
        game.CookingStep = stage;
        Held!.isClick = false;
        Held.toolobj.GlideY(0, seconds);
        Carrier.MoveTo(place, seconds).Ease(Ease.OutSine);
        if (stage != CoffeeStage.UnderMachine)
            Carrier.Grow(1, seconds);

        LetGo();
    }

    /// <summary>Ticks the choice of the cup. With a wrong one the step stays open, so that the player is led to the right one.</summary>
    internal void RecordCup()
    {
        if (!IsCupWrong)
            game.Steps.EditStep(CoffeeHelp.CupStep);
        else if (!game.HasUnfinishedDish)
            game.Say(StepWords.Replaceable);
    }

    /// <summary>The judge refuses a drink in a cup that isn't the recipe's, however good it is.</summary>
    internal bool IsCupWrong => game.CookingStep != CoffeeStage.NoCup && IsWrong(game.CupObj);

    private bool IsWrong(CoffeeCup cup) => game.Steps.GetScore($"{cup.cupid}", all: false) == RecipeProgress.WrongCup;

    /// <summary>A cup on the mat can't be lifted again.</summary>
    private void Serve()
    {
        Held!.ShadowDown();
        Carrier.Parent = game.cloth;
        SetDown(onMat, CoffeeStage.OnMat);
        Carrier.Name = "第二阶段";
        Carrier.Get<PolygonCollider2D>()!.IsOn = false;
        Carrier.Get<CircleCollider2D>()!.IsOn = true;
        game.Run(game.Views.Zoom_Scene2());
    }

    private void DropTool()
    {
        if (game.CookingStep == CoffeeStage.UnderMachine && HeldTool is not (BenchTool.Spoon or BenchTool.Straw))
            Refuse(HeldTool);
        else if (IsOverCup && game.Contents.Takes(HeldTool))
            Garnish();
        else if (IsOverCup && !pressed.IsTap(pointer))
            Refuse(HeldTool);

        if (SoundOfPuttingDown is { } sound)
            game.Run(game.PlayAudio(sound, 0.2f));

        PutBack();
    }

    /// <summary>Says why the cup takes nothing from the tool.</summary>
    private void Refuse(BenchTool tool)
    {
        // A thing that the recipe lacks was named when it was taken.
        if (game.Help.UnwantedStepOf(tool) != null)
            return;

        game.Say(game.CookingStep == CoffeeStage.UnderMachine ? "先把杯子端回吧台中间吧"
            : game.Steps.ShowOpenSteps() is { } step ? WordOn(step)
            : game.Steps.WithNextStep("杯子里放不下它啦"));
    }

    private string WordOn(string step) =>
        game.LostStep is { } lost ? StepWords.TooLate(lost) : $"先做「{RecipeProgress.Name(step)}」吧";

    /// <summary>Spoon and straw stay in the cup. All else has poured as soon as it was over it.</summary>
    private void Garnish()
    {
        if (HeldTool == BenchTool.Spoon)
            PutIn("勺", "汤匙", "Zodizi_Spoon");
        // A drink to go gets no straw.
        else if (HeldTool == BenchTool.Straw && game.cookingType != CookingType.Delivery)
            PutIn("吸管", "吸管", "Zodizi_Straw");
    }

    private void PutIn(string part, string step, string sound)
    {
        game.CupObj.Part(part).ActiveSelf = true;
        game.Steps.EditStep(step);
        game.Play(sound);
    }

    /// <summary>Ends a pour: the tool goes back to its place, and the pointer is free.</summary>
    internal void EndPour()
    {
        if (SoundOfPuttingDown is { } sound)
            game.Play(sound);

        PutBack();
        game.TouchOff = false;
    }

    private string? SoundOfPuttingDown => HeldTool switch
    {
        BenchTool.IceScoop => "Zodizi_ToolDown3",
        BenchTool.Kettle or BenchTool.Cream => "Zodizi_ToolDown2",
        BenchTool.MilkJug => "Zodizi_Cup",
        BenchTool.Chocolate or BenchTool.Caramel => "Zodizi_ToolDown1",
        _ => null,
    };

    private void PutBack()
    {
        if (HeldTool == BenchTool.MilkJug)
            game.MilkAc.Time = 1;

        Held!.Click_Tool(up: 0);
        LetGo();
    }

    private void LetGo()
    {
        Held!.Get<PolygonCollider2D>()!.IsOn = true;
        Held = null;
    }

    /// <summary>Shows a player who has tapped a thing that it wants to be dragged, and where to.</summary>
    private void HopTapped()
    {
        if (Held != null || game.TouchOff || pressed.InPlace is not { } thing)
            return;

        var tool = thing.Get<ToolScript>();
        if (game.CookingStep == CoffeeStage.NoCup && thing.Get<FaceData>() != null)
            ShowWayToCounter(thing);
        else if (game.CookingStep != CoffeeStage.OnCounter || tool == null)
            return;
        else if (thing == Carrier)
            ShowWayOfCup();
        else if (!game.Contents.Takes(ToolOf(tool)))
            Refuse(ToolOf(tool));
        else if (game.Help.UnwantedStepOf(ToolOf(tool)) == null)
            ShowWayToCounter(thing);
    }

    private void ShowWayToCounter(SceneObject thing)
    {
        var middle = onCounter.AsVector2();
        if (thing.Get<ToolScript>() is { } tool)
            tool.HopTowards(middle);
        else
            thing.HopTowards(middle);

        if (game.Lesson.CompelHelp)
            return;

        game.Say(TapAnswers.HowToDrag);
        game.Help.ShowDrag(pressed.At, middle);
    }

    /// <summary>The cup itself is moved only for an espresso, and to the mat when nothing else is to do.</summary>
    private void ShowWayOfCup()
    {
        string? step = game.Steps.ShowOpenSteps();
        if (step is null or EspressoStep)
        {
            Carrier.HopTowards(step == null ? onMat.AsVector2() : underMachine.AsVector2());
            game.Say(TapAnswers.HowToDrag);
        }
        else
        {
            game.Say(WordOn(step));
        }

        game.Help.ShowNextStep();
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
