using System.Numerics;
using Engine;

namespace CookingScene.Coffee;

/// <summary>How far a drink has come.</summary>
public enum CoffeeStage
{
    NoCup = 0,
    OnCounter = 1,
    UnderMachine = 2,
    Inspection = 5,
    OnMat = 8,
    LatteArt = 9,
}

/// <summary>
/// Carries whatever cup was chosen: from the shelf to the counter, from there under the machine and back, and at last to the mat, from
/// which the drink is served.
/// </summary>
internal sealed class CupCarrier(cooking_zodizi game, Ingredients ingredients)
{
    private const string TrayName = "托盘", SpoutName = "咖啡机嘴", EspressoStep = "浓缩咖啡";

    /// <summary>How far from the middle of the bag a cup may be let go to go into it.</summary>
    private const float BagReach = 1.7f;

    private static readonly Vector3 underMachine = new(-3.25f, 2.1f, 0);
    private static readonly Vector3 onMat = new(4.07f, -2.77f, -4.01f);
    private static readonly Vector2 bag = new(2.95f, -7);
    private static readonly Vector3 outOfSight = new(100, 0, 0);

    /// <summary>The cup in the hand was lifted under the machine, and has not left it since.</summary>
    private bool isStillUnderMachine;
    private bool wasOverMat;

    public static Vector3 Workplace { get; } = new(0, -2.8f, 0);

    /// <summary>The judge refuses a drink in a cup that isn't the recipe's, however good it is.</summary>
    public bool IsWrong => game.CookingStep != CoffeeStage.NoCup
        && game.Steps.GetScore($"{game.CupObj.cupid}", all: false) == RecipeProgress.WrongCup;

    private SceneObject Carrier => game.CupTouchObj;

    private ToolScript Tool => Carrier.Get<ToolScript>()!;

    /// <summary>Brings a cup from the shelf to the pointer.</summary>
    public void Choose(int kind, Vector2 pointer)
    {
        var cup = game.CupPfb[kind].Make(Carrier).Get<CoffeeCup>()!;
        game.CupObj = cup;
        cup.Object.LocalPosition = Vector3.Zero;
        cup.Object.LocalScale = new Vector3(cup.benchScale, cup.benchScale, 1);
        Carrier.Need<Cooking_capture>("Camera截图").target = cup.Object;
        Tool.toolobj = cup.Object.Need("cup");
        Tool.shadow = cup.Object.Need("影子");
        Carrier.Position = new Vector3(pointer, 0);
    }

    /// <summary>The player takes the cup from where it stands.</summary>
    public void Lift()
    {
        isStillUnderMachine = game.CookingStep == CoffeeStage.UnderMachine;
        if (isStillUnderMachine)
            game.Steps.EditStep(EspressoStep);
    }

    /// <summary>Tells the player what the drink still lacks when it is carried over the mat, from which it doesn't come back.</summary>
    /// <param name="below">The name of what is below the pointer.</param>
    public void Watch(Vector2 pointer, string? below)
    {
        if (below != SpoutName)
            isStillUnderMachine = false;

        bool isOverMat = IsForServing(pointer);
        bool hasArrived = isOverMat && !wasOverMat && !game.Steps.CookingErr;
        if (hasArrived && IsWrong)
            game.Say(StepWords.WrongCup);
        else if (hasArrived && game.Steps.ShowOpenSteps() is { } missing && !game.Help.IsTooLateFor(missing))
            game.Say(game.CookingStep == CoffeeStage.NoCup ? "杯子先放到托盘上吧" : StepWords.Missing(missing));

        wasOverMat = isOverMat;
    }

    /// <summary>The mat takes any cup, and the bag a drink to go.</summary>
    private bool IsForServing(Vector2 at) =>
        ServingTable.Holds(at)
        || game.cookingType == CookingType.Delivery && !game.Contents.IsEmpty
            && MathF.Abs(at.X - bag.X) < BagReach && MathF.Abs(at.Y - bag.Y) < BagReach;

    /// <summary>
    /// Sets the cup down where it is let go. If it can't stand there, a new cup is gone, and any other goes back to the counter.
    /// </summary>
    /// <param name="below">The name of what is below the pointer.</param>
    public void Drop(string? below)
    {
        bool isNew = game.CookingStep == CoffeeStage.NoCup;
        wasOverMat = false;
        switch (FindGoal(below, isNew))
        {
            case CoffeeStage.NoCup:
                Discard();
                break;
            case CoffeeStage.OnCounter:
                SetDown(Workplace, CoffeeStage.OnCounter, isNew ? 0.2f : 0.3f);
                if (isNew)
                    Record();

                break;
            case CoffeeStage.UnderMachine:
                // The espresso pours at once. It also records a new cup.
                SetDown(underMachine, CoffeeStage.UnderMachine);
                game.Run(ingredients.Add200());
                break;
            case CoffeeStage.OnMat:
                Serve();
                break;
        }
    }

    private CoffeeStage FindGoal(string? below, bool isNew)
    {
        // In the lesson the cup goes under the machine and to the mat only when it is to.
        bool isLed = game.Lesson.CompelHelp;
        if (below == TrayName && isNew)
            return CoffeeStage.OnCounter;
        if (below == SpoutName && !isStillUnderMachine && (!isLed || game.Contents.IsEmpty))
            return CoffeeStage.UnderMachine;
        if (IsForServing(Carrier.Position.AsVector2()) && (!isLed || game.Steps.GetStep() == RecipeProgress.LatteArt))
            return CoffeeStage.OnMat;

        return isNew ? CoffeeStage.NoCup : CoffeeStage.OnCounter;
    }

    private void Discard()
    {
        game.CupObj.Object.Destroy();
        Tool.isClick = false;
        Carrier.Position = outOfSight;
    }

    private void SetDown(Vector3 place, CoffeeStage stage, float seconds = 0.2f)
    {
        game.Play("Zodizi_Cup");
        game.Tray.ActiveSelf = false;
        game.CookingStep = stage;
        Tool.isClick = false;
        Tool.toolobj.GlideY(0, seconds);
        Carrier.MoveTo(place, seconds).Ease(Ease.OutSine);
        if (stage != CoffeeStage.UnderMachine)
            Carrier.Grow(1, seconds);

        Carrier.Get<PolygonCollider2D>()!.IsOn = true;
    }

    private void Record()
    {
        game.Steps.EditStep(CoffeeHelp.CupStep);
        if (IsWrong)
            game.Say(StepWords.WrongCup);
    }

    /// <summary>A cup on the mat can't be lifted again.</summary>
    private void Serve()
    {
        Tool.ShadowDown();
        Carrier.Parent = game.cloth;
        SetDown(onMat, CoffeeStage.OnMat);
        Carrier.Name = "第二阶段";
        Carrier.Get<PolygonCollider2D>()!.IsOn = false;
        Carrier.Get<CircleCollider2D>()!.IsOn = true;
        game.Run(game.Views.Zoom_Scene2());
    }

    /// <summary>Answers a tap on the cup. It is moved only for an espresso, and to the mat when nothing else is to do.</summary>
    public void ShowWay()
    {
        string? step = game.Steps.ShowOpenSteps();
        if (step is null or EspressoStep)
        {
            Carrier.HopTowards(step == null ? onMat.AsVector2() : underMachine.AsVector2());
            game.Say(TapAnswers.HowToDrag);
        }
        else
        {
            game.SayFirst(step);
        }

        game.Help.ShowNextStep();
    }
}
