/*
 * Takes a popsicle from empty mould to served dish, with CookingStep deciding what is allowed at
 * each moment. Press lets a tool into the hand only at a fitting step, Drag starts the action once
 * that tool is over its goal, and Release puts away whatever is still held. Pouring and freezing
 * run over many frames and hold off other input through TouchOff or OffTool until they end. Mould
 * keeps the layers, and its fill moves the step on to Full.
 */
using System.Collections;
using System.Numerics;
using CookingScene;
using Engine;

/// <summary>The popsicle kitchen: six layers of cream, the stick, the freezer, then sprinkles, plate and paper.</summary>
public sealed class cooking_Popsicle : DessertKitchen
{
    /// <summary>
    /// The order matters, because steps are compared with &lt; and &gt;= as well as for equality. A
    /// new step needs a value at its place in the sequence.
    /// </summary>
    public const int Empty = 0, Begun = 1, Full = 2, StickIn = 3, Frozen = 4, Sprinkled = 5;

    /// <summary>
    /// The tool id of the bag with colour 0. Bag 303 gives colour 2, which indexes Mould.Creams.
    /// </summary>
    private const int FirstBag = 301;
    private const float HighestMould = 3.5f;

    private static readonly Vector3 workplace = new(-0.2f, -2.39f, 0);
    private static readonly Vector2 overMould = new(-0.2f, -1.55f);

    /// <summary>The pointer has stayed down since the pour began.</summary>
    private bool isHeldDown;

    private Sprinkler Sprinkler => field ??= new(this, name => name == "拉花范围", Sprinkled);

    public SceneObject PopsicleObj => Dish;

    public PopsicleMould Mould { get; set; } = null!;

    public Freezer IceBox { get; set; } = null!;

    /// <summary>The mould is in the freezer, or the popsicle on its way back.</summary>
    public bool IceBoxIsPlay { get; private set; }

    public override KitchenSetup Setup { get; } =
        new(new PopsicleJudge(), save => ref save.PopsicleCount, new Vector2(-0.21f, -2.45f)) { TestRunOnlySaves = true };

    private bool IsOverMould => HitAt(TouchPoint) == PopsicleObj;

    /// <summary>
    /// With the stick in, the dish is bound for the freezer. IceBoxPlay sets Frozen at its start,
    /// and from then on the base goal holds again.
    /// </summary>
    protected internal override Vector2 DishGoal => CookingStep == StickIn ? Freezer.Above : base.DishGoal;

    protected override void Started()
    {
        base.Started();
        // Dividing by ten gives a layer's number: 65 gives 6 and passes, while 70 gives 7 and is
        // left out, since ShowPlan looks up a child by that number.
        if (IsGraded)
            Mould.ShowPlan(Wanted.Keys.Where(id => id / 10 <= PopsicleMould.Layers));
    }

    protected override void Tick()
    {
        // Only clears the flag. Pressing again during a pour doesn't set it, so the pour still
        // ends with the layer that is rising.
        if (World.Input.IsReleased)
            isHeldDown = false;

        base.Tick();
    }

    protected internal override void Press(SceneObject? hit)
    {
        if (CloseUp.iszoom || Hand.ToolID != 0 || hit?.Get<ToolScript>() is not { } tool)
            return;

        // Plate and paper are looked at before OffTool, so they can be taken while it blocks the
        // other tools.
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
            // The mould can be lifted before the stick is in, but Drag sends it to the freezer
            // only at StickIn. Let go earlier, it returns to the workplace.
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
        // Only the mould is capped: a touch at height 4.2 holds it at 3.5. The hit tests below
        // still use the real touch point.
        Hand.Follow(Hand.Kind == ToolKind.Mould ? TouchPoint with { Y = Math.Min(TouchPoint.Y, HighestMould) } : TouchPoint);
        switch (Hand.Kind)
        {
            case ToolKind.IceBag when IsOverMould:
                Run(AddCream());
                break;
            // The step is checked again because PushStickIn leaves the tool in the hand. Without
            // the check, each further drag would insert the stick anew.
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

    /// <summary>Pours layer after layer while the pointer stays down. A layer that has begun is always completed.</summary>
    private IEnumerator AddCream()
    {
        // Kept in a local, because the hand lets go of the bag before it is moved, poured from and
        // sent back.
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

        // The test comes last, so even a short tap pours one whole layer. Held down with four
        // layers in, it pours the fifth and sixth and stops at IsFull.
        do
        {
            yield return Mould.Rise(colour);

            // The ingredient id of a layer is ten times its number plus its colour.
            int layer = 10 * Mould.CreamLayer + colour;
            // Rise has already counted the layer, so the third one in colour 2 is stored under 32.
            volume[layer] = 1;
            Compare(layer);
            PlayAudio("Layer_Full");
        }
        while (isHeldDown && !Mould.IsFull);

        StopLoop();
        Mould.StopStream();
        bag.Click_Tool(0);

        if (Mould.IsFull)
        {
            CookingStep = Full;
            Mould.Plan.ActiveSelf = false;
            Steps.EditStep("奶油");
        }

        yield return Wait.Seconds(0.5f);
        TouchOff = false;
    }

    private void PushStickIn()
    {
        var held = Hand.Tool!.toolobj;
        Mould.Insert(held.Position.AsVector2());
        held.ActiveSelf = false;
        CookingStep = StickIn;
        PlayAudio("Scoop_Down", 0.4f);
        Steps.EditStep("雪糕棒");
    }

    private IEnumerator IceBoxPlay()
    {
        // Set before the first wait, so that the next drag no longer matches StickIn and can't
        // start the freezer twice.
        CookingStep = Frozen;
        OffTool = true;
        IceBoxIsPlay = true;
        // Takes 0.3 seconds, as long as Freeze waits before it moves the dish down, so the two
        // movements follow one another.
        Hand.SetDown(new Vector3(Freezer.Above, 0), 0.3f);
        yield return IceBox.Freeze(Dish, Mould.TurnOut);
        Dish.MoveTo(workplace, 0.8f).Ease(Ease.OutSine);
        Mould.Somersault();
        PlayAudio("Doughnut_Down", 0.9f);
        Steps.EditStep("冷冻");
        // This wait and the next add up to 1.1 seconds, just when the last bounce of Somersault
        // ends (0.8 delay plus 0.3). Tools come back only then.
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
        // Before Frozen the dish can't be served, even over the table's place for it, and glides
        // back to the workplace.
        bool isServed = CookingStep >= Frozen && Table.TakesDish;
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
        // The dish's own collider gives way to the area opened above, whose name the sprinkler
        // looks for.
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
