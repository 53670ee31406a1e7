using System.Numerics;
using Engine;

namespace CookingScene.Coffee;

/// <summary>
/// The counter of the coffee kitchen. A press picks up the cup or a tool, a drag carries it and pours over the cup, and a release puts it
/// down: the cup on the counter, under the machine or on the mat from which it is served.
/// </summary>
public sealed class CoffeeBench(cooking_zodizi game)
{
    private const string CupName = "cup";
    private const string SpoutName = "咖啡机嘴";
    private const string Espresso = "浓缩咖啡";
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

    /// <summary>What the pointer holds.</summary>
    public ToolScript? Toolobj { get; private set; }

    public BenchTool ToolID => (BenchTool)(Toolobj?.toolid ?? 0);

    /// <summary>The judge refuses a drink in a cup that isn't the recipe's, however good it is.</summary>
    internal bool IsCupWrong => game.CookingStep != CoffeeStage.NoCup && IsWrong(game.CupObj);

    private bool IsWrong(CoffeeCup cup) => game.Steps.GetScore($"{cup.cupid}", all: false) == RecipeProgress.WrongCup;

    private SceneObject Carrier => game.CupTouchObj;

    private string? Under => NameAt(pointer);

    private bool IsOverCup => Under == CupName || NameAt(pointer - new Vector2(0, HighestPour)) == CupName;

    private string? NameAt(Vector2 point) => game.World.Physics.FirstAt(point)?.Name;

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
        pressed = new(game.World.Physics.FirstAt(at)?.Object, at);
        if (pressed.Thing is not { } touched)
            return;

        if (game.CookingStep == CoffeeStage.NoCup)
        {
            ChooseCup(touched);
        }
        else if (touched.Name == CupName)
        {
            LiftCup();
        }
        else if (touched.Get<FaceData>() is { } shelf)
        {
            ChooseOtherCup(shelf.id);
        }
        else if (touched != Carrier && touched.Get<ToolScript>() is { } tool)
        {
            TakeTool(tool);
        }
    }

    /// <summary>A tool pours as soon as it is over the cup, and nothing takes that back.</summary>
    private void TakeTool(ToolScript tool)
    {
        if (game.Help.AsksBefore((BenchTool)tool.toolid))
        {
            pressed = default;
            return;
        }

        tool.toolobj.ActiveSelf = tool.shadow.ActiveSelf = true;
        PickUp(tool.Object);
    }

    /// <summary>A wrong cup makes room for another as long as it is empty.</summary>
    private void ChooseOtherCup(int kind)
    {
        if (game.CookingStep == CoffeeStage.OnCounter && IsCupWrong && !game.HasUnfinishedDish)
        {
            cupBefore = game.CupObj;
            cupBefore.Object.Parent = game.AllTool;
            game.CookingStep = CoffeeStage.NoCup;
            game.Tray.ActiveSelf = true;
            TakeCup(kind);
        }
        else
        {
            game.Say(game.LostStep is { } lost ? StepList.TooLate(lost) : game.Steps.WithNextStep("杯子已经选好啦"));
        }
    }

    internal bool IsSameThing(Vector2 one, Vector2 other) =>
        game.World.Physics.FirstAt(one) is { } thing && thing == game.World.Physics.FirstAt(other);

    /// <summary>Answers a learner in the lesson who presses something else than the hand shows.</summary>
    internal void PointToHand(Vector2 at)
    {
        var touched = game.World.Physics.FirstAt(at)?.Object;
        if (touched?.Get<FaceData>() == null && touched?.Get<ToolScript>() == null)
            return;

        touched.NudgePosition(new Vector3(0.15f, 0, 0), 0.07f, 0.07f);
        game.Say(TapAnswers.FollowHand(game));
    }

    /// <summary>The cups on the shelf are known by their number.</summary>
    private void ChooseCup(SceneObject touched)
    {
        if (touched.Get<FaceData>() is { } shelf)
            TakeCup(shelf.id);
        else if (touched.Get<ToolScript>() != null)
            game.Say("先拿个杯子放到托盘上吧");
    }

    private void TakeCup(int kind)
    {
        Hold(game.CupPfb[kind].Make(Carrier).Get<CoffeeCup>()!);
        Carrier.Position = new Vector3(pointer, 0);
        PickUp(Carrier);
    }

    private void Hold(CoffeeCup cup)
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
            game.Steps.EditStep(Espresso);

        PickUp(Carrier);
    }

    private void PickUp(SceneObject thing)
    {
        game.Play("Zodizi_PickUp");
        thing.Get<PolygonCollider2D>()!.IsOn = false;
        Toolobj = thing.Get<ToolScript>()!;
        Toolobj.Click_Tool(1);
    }

    internal void TouchMove(Vector2 at)
    {
        if (Toolobj == null)
            return;

        pointer = at;
        if (Under != SpoutName)
            isStillUnderMachine = false;

        WatchMat();
        float height = ToolID == BenchTool.Cup ? MathF.Min(at.Y, HighestCup) : at.Y;
        Toolobj.Object.Position = new Vector3(at.X, height, ToolScript.HeldZ);
        if (game.CookingStep == CoffeeStage.OnCounter && game.Contents.Takes(ToolID) && IsOverCup)
            ingredients.Add(Toolobj);
    }

    /// <summary>Tells the player what the drink still lacks when it is carried over the mat, from which it doesn't come back.</summary>
    private void WatchMat()
    {
        bool isOverMat = ToolID == BenchTool.Cup && IsForServing(pointer);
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
        if (ToolID == BenchTool.MilkJug)
            game.MilkAc.Time = MathF.Max(0, Toolobj!.toolobj.LocalAngles.Z) / 45 * 0.5f;
    }

    internal void TouchUp()
    {
        if (pressed.IsTap(pointer))
            game.After(KitchenMoves.TimeToPutBack, HopTapped);

        if (ToolID == BenchTool.Cup)
        {
            DropCup();
        }
        else if (Toolobj != null)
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
    }

    /// <summary>Puts the cup down where it is let go. A new cup disappears if it isn't put anywhere.</summary>
    private void DropCup()
    {
        bool isNew = game.CookingStep == CoffeeStage.NoCup;

        // In the lesson the cup goes under the machine and to the mat only when it is to.
        bool mayBrew = !game.Lesson.CompelHelp || game.Contents.IsEmpty;
        bool mayServe = !game.Lesson.CompelHelp || game.Steps.GetStep() == RecipeProgress.LatteArt;

        if (isNew && Under is "托盘" or SpoutName && AsksAboutCup())
        {
            Discard();
        }
        else if (Under == "托盘" && isNew)
        {
            SetDown(onCounter, CoffeeStage.OnCounter);
            RecordCup();
        }
        else if (Under == SpoutName && !isStillUnderMachine && mayBrew && !AsksBeforeEspresso())
        {
            SetDown(underMachine, CoffeeStage.UnderMachine);
            game.Run(ingredients.Add200());
        }
        else if (IsForServing(Carrier.Position.AsVector2()) && mayServe && !AsksForOpenStep())
        {
            Serve();
        }
        else if (isNew)
        {
            Discard();
        }
        else
        {
            SetDown(onCounter, CoffeeStage.OnCounter, seconds: 0.3f);
        }
    }

    /// <summary>Takes a new cup away, and gives back the one that stood there before.</summary>
    private void Discard()
    {
        game.CupObj.Object.Destroy();
        if (cupBefore == null)
        {
            Toolobj!.isClick = false;
            Carrier.Position = outOfSight;
            Toolobj = null;
            return;
        }

        Hold(cupBefore);
        Carrier.Position = onCounter;
        SetDown(onCounter, CoffeeStage.OnCounter);
    }

    private bool AsksAboutCup() => IsWrong(game.CupObj) && game.Asks(StepList.Unlike("种杯子"), game.CupObj.cupid);

    /// <summary>Every drink has one espresso, and a second one can't be taken out again.</summary>
    private bool AsksBeforeEspresso()
    {
        if (game.cookingType == CookingType.Challenge)
            return false;
        if (game.Contents.IsFull || game.Contents.Only == Liquid.Espresso)
            return game.Asks("再加浓缩咖啡就走味啦。\n真要加，就再端一次");

        return IsCupWrong && !game.HasUnfinishedDish && game.Asks(StepList.Ends(CoffeeHelp.CupStep, Espresso));
    }

    /// <summary>Asks once before a drink is served that is spoilt, or still lacks a step of the recipe.</summary>
    private bool AsksForOpenStep()
    {
        if (game.Steps.CookingErr)
            return game.Asks(game.Steps.Spoilt);

        return game.Steps.ShowOpenSteps() is { } missing
            && game.Asks(game.Help.IsTooLateFor(missing) ? StepList.TooLate(missing) : StepList.BeforeServing(missing));
    }

    private void SetDown(Vector3 place, CoffeeStage stage, float seconds = 0.2f)
    {
        game.Play("Zodizi_Cup");
        game.Tray.ActiveSelf = false;
        if (cupBefore != game.CupObj)
            cupBefore?.Object.Destroy();

        cupBefore = null;
        game.CookingStep = stage;
        Toolobj!.isClick = false;
        Toolobj.toolobj.GlideY(0, seconds);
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
            game.Say(StepList.Replaceable);
    }

    /// <summary>A cup on the mat can't be lifted again.</summary>
    private void Serve()
    {
        Toolobj!.ShadowDown();
        Carrier.Parent = game.cloth;
        SetDown(onMat, CoffeeStage.OnMat);
        Carrier.Name = "第二阶段";
        Carrier.Get<PolygonCollider2D>()!.IsOn = false;
        Carrier.Get<CircleCollider2D>()!.IsOn = true;
        game.Run(game.Views.Zoom_Scene2());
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
        game.LostStep is { } lost ? StepList.TooLate(lost) : $"先做「{RecipeProgress.Name(step)}」吧";

    private void Garnish()
    {
        if (ToolID == BenchTool.Spoon)
            PutIn("勺", "汤匙", "Zodizi_Spoon");
        // A drink to go gets no straw.
        else if (ToolID == BenchTool.Straw && game.cookingType != CookingType.Delivery)
            PutIn("吸管", "吸管", "Zodizi_Straw");
    }

    private void PutIn(string part, string step, string sound)
    {
        game.CupObj.Part(part).ActiveSelf = true;
        game.Steps.EditStep(step);
        game.Play(sound);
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
            game.MilkAc.Time = 1;

        Toolobj!.Click_Tool(0);
        LetGo();
    }

    private void LetGo()
    {
        Toolobj!.Get<PolygonCollider2D>()!.IsOn = true;
        Toolobj = null;
    }

    /// <summary>Ends a pour: the tool goes back to its place, and the pointer is free.</summary>
    internal void EndPour()
    {
        if (SoundOfPuttingDown is { } sound)
            game.Play(sound);

        PutBack();
        game.TouchOff = false;
    }

    /// <summary>Shows a player who has tapped a thing that it wants to be dragged, and where to.</summary>
    private void HopTapped()
    {
        if (Toolobj != null || game.TouchOff || pressed.InPlace is not { } thing)
            return;

        var cup = onCounter.AsVector2();
        switch (game.CookingStep)
        {
            case CoffeeStage.NoCup when thing.Get<FaceData>() != null:
                thing.HopTowards(cup);
                ShowDrag(cup);
                break;
            case CoffeeStage.OnCounter when thing == Carrier:
                ShowWayOfCup();
                break;
            case CoffeeStage.OnCounter when thing.Get<ToolScript>() is { } tool && game.Contents.Takes((BenchTool)tool.toolid)
                && game.Help.UnwantedStepOf((BenchTool)tool.toolid) == null:
                tool.HopTowards(cup);
                ShowDrag(cup);
                break;
            case CoffeeStage.OnCounter when thing.Get<ToolScript>() is { } tool && !game.Contents.Takes((BenchTool)tool.toolid):
                Refuse((BenchTool)tool.toolid);
                break;
        }
    }

    private void ShowDrag(Vector2 goal)
    {
        if (game.Lesson.CompelHelp)
            return;

        game.Say(TapAnswers.HowToDrag);
        game.Help.ShowDrag(pressed.At, goal);
    }

    /// <summary>The cup itself is moved only for an espresso, and to the mat when nothing else is to do.</summary>
    private void ShowWayOfCup()
    {
        string? step = game.Steps.ShowOpenSteps();
        if (step is null or Espresso)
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
}
