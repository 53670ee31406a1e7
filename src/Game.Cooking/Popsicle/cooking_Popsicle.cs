using System.Collections;
using System.Numerics;
using CookingScene;
using Engine;

/// <summary>The popsicle kitchen: six layers of cream, the stick, the freezer, then sprinkles, plate and paper.</summary>
public sealed class cooking_Popsicle : DessertKitchen
{
    public const int Empty = 0, Begun = 1, Full = 2, StickIn = 3, Frozen = 4, Sprinkled = 5;

    private const string CreamStep = "奶油";
    private const int FirstBag = 301;
    private const float HighestMould = 3.5f;

    private static readonly Vector3 workplace = new(-0.2f, -2.39f, 0);
    private static readonly Vector2 overMould = new(-0.2f, -1.55f);

    /// <summary>The colours of cream. The ingredient id of a layer is ten times its number plus its colour.</summary>
    private static readonly IEnumerable<int> colours = Enumerable.Range(0, 10);

    /// <summary>The pointer has stayed down since the pour began.</summary>
    private bool isHeldDown;

    /// <summary>A layer is in that the recipe doesn't ask for. No later step makes up for it.</summary>
    private bool isCreamWrong;

    private Sprinkler Sprinkler => field ??= new(this, name => name == "拉花范围", Sprinkled);

    public SceneObject PopsicleObj => Dish;

    public PopsicleMould Mould { get; set; } = null!;

    public Freezer IceBox { get; set; } = null!;

    /// <summary>The mould is in the freezer, or the popsicle on its way back.</summary>
    public bool IceBoxIsPlay { get; private set; }

    public override KitchenSetup Setup { get; } =
        new(new PopsicleJudge(), save => ref save.PopsicleCount, new Vector2(-0.21f, -2.45f)) { TestRunOnlySaves = true };

    protected internal override bool IsTooLateFor(string step) => base.IsTooLateFor(step) || step == CreamStep && isCreamWrong;

    private bool IsOverMould => HitAt(TouchPoint) == PopsicleObj;

    protected internal override Vector2 DishGoal => CookingStep == StickIn ? Freezer.Above : base.DishGoal;

    protected override void Tick()
    {
        if (World.Input.IsReleased)
            isHeldDown = false;

        base.Tick();
    }

    protected internal override void Press(SceneObject? hit)
    {
        if (CloseUp.iszoom || Hand.ToolID != 0 || hit?.Get<ToolScript>() is not { } tool)
            return;

        if (tool.Kind is ToolKind.Plate or ToolKind.Paper)
            Table.Take(hit);
        else if (!OffTool)
            TakeTool(tool);
    }

    private void TakeTool(ToolScript tool)
    {
        switch (tool.Kind)
        {
            case ToolKind.IceBag when CookingStep < Full:
                Take(tool.Object, "Zodizi_PickUp");
                break;
            case ToolKind.Stick when CookingStep == Full:
                Take(tool.Object, "Plate_Up");
                tool.toolobj.ActiveSelf = true;
                break;
            case ToolKind.Mould when CookingStep >= Full:
                Take(Dish, "Cup_Up");
                break;
            case ToolKind.IceSpoon when CookingStep is Frozen or Sprinkled:
                Sprinkler.Take(tool.Object, Sprinkles.ForIces(tool.Name), Mould.Popsicle);
                break;
        }
    }

    protected internal override void Drag()
    {
        Hand.Follow(Hand.Kind == ToolKind.Mould ? TouchPoint with { Y = Math.Min(TouchPoint.Y, HighestMould) } : TouchPoint);
        switch (Hand.Kind)
        {
            case ToolKind.IceBag when IsOverMould && AsksBeforeLayer(Hand.ToolID - FirstBag):
                Hand.PutBack();
                break;
            case ToolKind.IceBag when IsOverMould:
                Run(AddCream());
                break;
            case ToolKind.Stick when CookingStep == Full && IsOverMould:
                PushStickIn();
                break;
            case ToolKind.Mould when CookingStep == StickIn && HitAt(TouchPoint)?.Name == "冰箱":
                Run(IceBoxPlay());
                break;
            case var _ when Sprinkler.IsHeld:
                Sprinkler.Shake();
                break;
        }
    }

    /// <summary>
    /// Pours layer after layer while the pointer stays down, until the recipe wants another colour. A layer that has begun is always
    /// completed.
    /// </summary>
    private IEnumerator AddCream()
    {
        var bag = Hand.Tool!;
        int colour = bag.toolid - FirstBag;
        TouchOff = true;
        isHeldDown = World.Input.IsDown;
        CookingStep = Begun;
        Hand.LetGo();
        bag.Object.Glide(overMould, 0.2f);
        yield return Wait.Seconds(0.2f);
        StartLoop("Batter");
        yield return Mould.StartStream(colour);

        // A hovering bag would part from its stream.
        bag.toolobj.GlideY(1, 0.2f);

        do
        {
            isCreamWrong |= IsWrongLayer(colour);
            yield return Mould.Rise(colour);
            volume[10 * Mould.CreamLayer + colour] = 1;
            PlayAudio("Layer_Full");
        }
        while (isHeldDown && !Mould.IsFull && !AsksBeforeLayer(colour));

        StopLoop();
        Mould.StopStream();
        bag.Click_Tool(0);

        if (Mould.IsFull)
        {
            CookingStep = Full;
            if (isCreamWrong)
                Say(StepWords.TooLate(CreamStep));
            else
                Recipe.Record(CreamStep);
        }

        yield return Wait.Seconds(0.5f);
        TouchOff = false;
    }

    private int NextLayer => Mould.CreamLayer + 1;

    /// <summary>
    /// Asks before the first wrong layer is poured. Whoever fills the mould as the picture stands gets the popsicle upside down.
    /// </summary>
    private bool AsksBeforeLayer(int colour) => !isCreamWrong && IsWrongLayer(colour)
        && Asks($"{WhatIsWrong(colour)}。\n真要倒，就再拿一次", 10 * NextLayer + colour);

    /// <summary>Whether the recipe wants another colour for the next layer.</summary>
    private bool IsWrongLayer(int colour)
    {
        bool isLayerAsked = colours.Any(each => IsAsked(NextLayer, each));
        return isLayerAsked && !IsAsked(NextLayer, colour);
    }

    /// <summary>The layers below are as the recipe wants them, as only the first wrong one is spoken of.</summary>
    private string WhatIsWrong(int colour)
    {
        int layer = NextLayer;
        if (IsAsked(layer - 1, colour))
            return "倒多啦，这一层该换颜色了";
        if (layer == 1 && IsAsked(PopsicleMould.Layers, colour))
            return "颜色反啦？先倒的会在最上面哦";
        if (AsksForMore(layer) && IsAskedAbove(layer, colour))
            return "换早啦，上一个颜色还没倒够";

        return "图上这一层不是这个颜色哦";
    }

    /// <summary>Whether the layer is to have the colour of the one below it.</summary>
    private bool AsksForMore(int layer) => colours.Any(each => IsAsked(layer - 1, each) && IsAsked(layer, each));

    private bool IsAskedAbove(int layer, int colour) =>
        Enumerable.Range(layer + 1, PopsicleMould.Layers - layer).Any(each => IsAsked(each, colour));

    private bool IsAsked(int layer, int colour) => Steps.GetParticles(10 * layer + colour) > 0;

    private void PushStickIn()
    {
        var held = Hand.Tool!.toolobj;
        Mould.Insert(held.Position.AsVector2());
        held.ActiveSelf = false;
        CookingStep = StickIn;
        PlayAudio("Scoop_Down", 0.4f);
        Recipe.Record("雪糕棒");
    }

    private IEnumerator IceBoxPlay()
    {
        CookingStep = Frozen;
        OffTool = true;
        IceBoxIsPlay = true;
        Hand.SetDown(new Vector3(Freezer.Above, 0), 0.3f);
        yield return IceBox.Freeze(Dish, Mould.TurnOut);
        Dish.MoveTo(workplace, 0.8f).Ease(Ease.OutSine);
        Mould.Somersault();
        PlayAudio("Doughnut_Down", 0.9f);
        Recipe.Record("冷冻");
        yield return Wait.Seconds(0.6f);
        IceBox.SetLid(open: false);
        yield return Wait.Seconds(0.5f);
        OffTool = IceBoxIsPlay = false;
        Help.StartHelp(0.5f);
    }

    protected internal override void Release()
    {
        switch (Hand.Kind)
        {
            case ToolKind.Mould:
                Drop();
                break;
            case ToolKind.IceBag:
                Hand.PutBack();
                break;
            case ToolKind.Stick:
                Hand.Tool!.toolobj.ActiveSelf = false;
                Hand.PutBack();
                break;
            case ToolKind.Plate:
                Table.DropPlate();
                break;
            case ToolKind.Paper:
                Table.DropPaper();
                break;
            case var _ when Sprinkler.IsHeld:
                Sprinkler.Stop();
                break;
        }
    }

    private void Drop()
    {
        PlayAudio("Cup_Down", 0.2f);
        bool isServed = CookingStep >= Frozen && Table.TakesDish();
        if (isServed)
            Table.Serve("雪糕第二阶段", new Vector3(3.98f, -2.45f, -4.01f));
        else
            Hand.SetDown(workplace, 0.3f);
    }

    protected internal override void OnCloseUp(bool amplify)
    {
        // The scene offers no fruit, so its area stays closed.
        bool isFruit = Hand.Kind == ToolKind.FruitBowl;
        Dish.Need("落点").ActiveSelf = amplify && isFruit;
        Dish.Need("拉花范围").ActiveSelf = amplify && !isFruit;
        Dish.Get<Collider2D>()!.IsOn = !amplify;
    }

    protected internal override void OnServed()
    {
        Decoration.food!.ActiveSelf = true;
        Dish.Get<Collider2D>()!.IsOn = false;
    }

    protected internal override string? WhyRefused(SceneObject thing) => thing.Get<ToolScript>()?.Kind switch
    {
        ToolKind.IceBag when CookingStep >= Full => Steps.WithNextStep("模具已经装满啦"),
        ToolKind.Stick when CookingStep > Full => Steps.WithNextStep("棒子已经插好啦"),
        _ => null,
    };

    protected override StepHelp MakeHelp() => new PopsicleHelp(this);

    protected internal override void Measure() => Sprinkler.Measure();
}
