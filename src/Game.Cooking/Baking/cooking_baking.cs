using System.Collections;
using System.Numerics;
using CookingScene;
using Engine;

/// <summary>
/// The cupcake kitchen. Below the touches, the methods stand in the order of the work. What can be taken depends on how far the cake is:
/// <code>
/// NoCup       a cup from the shelf
/// EmptyCup    the batter, or another cup in place of a wrong one
/// Filled      the cake, from now on: into the oven, and later to the plate
/// Baked       the cream
/// Creamed     the press, sprinkles, fruit, or another cream
/// Sprinkled   sprinkles, fruit
/// Fruited     fruit
/// </code>
/// </summary>
public sealed class cooking_baking : DessertKitchen
{
    /// <summary>How far the cake has come, until it is served at 8. A new cup in the hand counts as none yet. 6 is free.</summary>
    public const int NoCup = 0, EmptyCup = 1, Filled = 2, Baked = 3, Creamed = 4, Sprinkled = 5, Fruited = 7;

    // The things in the scene that answer a touch.
    private const string ShelfCupName = "纸杯", SpotName = "托盘", CakeName = "纸杯蛋糕", BatterName = "面糊", OvenName = "烤箱",
        CreamName = "裱花袋", PressName = "筛盅", NutsName = "杏仁", SugarName = "彩糖", FruitName = "水果";

    private const string CupStep = "选纸杯", BatterStep = "面糊", BakeStep = "烤制", CreamStep = "奶油", PressStep = "压平",
        NutsStep = "坚果", SugarStep = "彩糖";

    /// <summary>The areas of the close-up: where fruit lands, and where sprinkles do.</summary>
    private const string LandingName = "落点", SprinklingName = "拉花范围";

    private const float HighestCake = 3.5f;
    private const float MiddleOfCake = -2.22f;

    /// <summary>The ingredient that stands for cream pressed flat.</summary>
    private const int Flattened = 35;

    private static readonly Vector3 workplace = new(-0.52f, -2.39f, 0);
    private static readonly Vector3 insideOven = new(-2.66f, 2.5f, 0);
    private static readonly Vector3 onPlate = new(3.98f, -2.45f, -4.01f);
    private static readonly Vector3 outOfSight = new(-100, 0, 0);
    private static readonly Sprinkles nuts = new(30, NutsStep, "Cooking/Dessert/Toppings/nuts");
    private static readonly Sprinkles sugar = new(31, SugarStep, "Cooking/Dessert/Toppings/sprinkles");

    /// <summary>The number that the recipes and the pictures have for the chosen cup.</summary>
    private int cup;

    private CreamSwirl Cream => field ??= new(this);

    private Sprinkler Sprinkler => field ??= new(this, name => name == SprinklingName, Sprinkled);

    public Oven oven { get; set; } = null!;

    /// <summary>The mark on the board on which the empty cup is set.</summary>
    public SceneObject Trayobj { get; set; } = null!;

    public SceneObject CupCakeObj => Dish;

    /// <summary>What is lifted, with all that has been put on it.</summary>
    public SceneObject Body => CupCakeObj.Need("主体");

    public override KitchenSetup Setup { get; } =
        new(new BakingJudge(), save => ref save.bakingCount, new Vector2(-0.51f, -2))
        {
            IdleStep = EmptyCup, OffersGuildShare = true,
            Order = [(Creamed, [CreamStep, PressStep]), (Sprinkled, [NutsStep, SugarStep])],
        };

    public override bool IsBusy => TouchOff || Cream.LzUping;

    // The oven's clock begins with the second in which the batter is poured, and the judge's limits include it.
    private bool IsRaw => oven.Seconds < BakingJudge.Done;

    public override bool IsBurnt => oven.Seconds > BakingJudge.Burnt;

    protected internal override Timeline? Heat => oven.Cake;

    protected internal override void Press(SceneObject? hit)
    {
        if (!CloseUp.iszoom)
            PressInKitchen(hit);
        else if (Cream.IsHeld && hit?.Name == CakeName)
            Cream.Begin();
        else if (Fruit.IsHeld)
            DropFruit(hit?.Name);
    }

    private void PressInKitchen(SceneObject? hit)
    {
        if (Hand.ToolID != 0)
            return;

        switch (hit?.Name)
        {
            case ShelfCupName when CookingStep == NoCup:
                ChooseCup(hit.Get<FaceData>()!.id);
                break;
            case BatterName when CookingStep == EmptyCup:
                Take(hit, "Zodizi_PickUp");
                break;
            case CakeName when CookingStep > EmptyCup:
                LiftCake();
                break;
            case OvenName:
                oven.StopBaking();
                break;
            case ServingTable.PlateName:
                Table.Take(hit);
                break;
            case not null when !OffTool:
                TakeTopping(hit);
                break;
        }
    }

    private void TakeTopping(SceneObject tool)
    {
        switch (tool.Name)
        {
            case CreamName when CookingStep is Baked or Creamed:
                Cream.Take(tool);
                break;
            case PressName when CookingStep == Creamed:
                Take(tool, "Plate_Up");
                break;
            case NutsName when CookingStep is Creamed or Sprinkled:
                Sprinkler.Take(tool, nuts, Body);
                break;
            case SugarName when CookingStep is Creamed or Sprinkled:
                Sprinkler.Take(tool, sugar, Body);
                break;
            case FruitName when CookingStep > Baked:
                Fruit.Take(tool);
                break;
        }
    }

    protected internal override void Drag()
    {
        // The bowl stays on its shelf.
        if (Fruit.IsHeld)
            return;

        Hand.Follow(Hand.Kind == ToolKind.Cupcake ? TouchPoint with { Y = Math.Min(TouchPoint.Y, HighestCake) } : TouchPoint);

        string? below = HitAt(TouchPoint)?.Name;
        bool isOverCake = below is SpotName or CakeName;
        switch (Hand.Kind)
        {
            case ToolKind.Cupcake when CookingStep > EmptyCup && below == OvenName:
                oven.Open();
                break;
            case ToolKind.BatterJug when isOverCake:
                Run(AddPaste());
                break;
            case ToolKind.Press when isOverCake:
                Run(CupDown());
                break;
            case var _ when Sprinkler.IsHeld:
                Sprinkler.Shake();
                break;
            case var _ when Cream.IsHeld:
                Cream.Step();
                break;
        }
    }

    protected internal override void Release()
    {
        switch (Hand.Kind)
        {
            case ToolKind.Cupcake when CookingStep == NoCup:
                DropCup(HitAt(TouchPoint)?.Name);
                break;
            case ToolKind.Cupcake:
                DropCake();
                break;
            // A press that a flick has just brought onto the cake is at work.
            case ToolKind.BatterJug or ToolKind.Press when !TouchOff:
                PlayAudio("Zodizi_ToolDown2", 0.2f);
                Hand.PutBack();
                break;
            case var _ when Sprinkler.IsHeld:
                Sprinkler.Stop();
                break;
            case ToolKind.Plate:
                Table.DropPlate();
                break;
            case var _ when Cream.IsHeld:
                Cream.End();
                break;
        }
    }

    /// <summary>Lifts a cup from the shelf.</summary>
    private void ChooseCup(int id)
    {
        cup = id % 100;
        Body.Need<Sprite>("杯").Source = $"Kitchen/Baking/cup{cup}";
        Body.Need<Sprite>("杯里").Source = $"Kitchen/Baking/inside{cup}";
        LiftDish();
    }

    private void LiftDish()
    {
        Dish.Position = new Vector3(TouchPoint, 0);
        Take(Dish, "Cup_Up");
        oven.ovenCollider.IsOn = true;
    }

    /// <summary>A cup has to be set on its mark. Anywhere else it is gone, and the player chooses again.</summary>
    private void DropCup(string? on)
    {
        if (on != SpotName)
        {
            Hand.SetDown(outOfSight, 0);
            return;
        }

        Hand.SetDown(workplace, 0.2f);
        PlayAudio("Cup_Down");
        CookingStep = EmptyCup;
        volume[cup] = 1;
        Compare(cup);
        Steps.EditStep(CupStep);
    }

    /// <summary>Pours the batter: the first second of the cake's timeline.</summary>
    private IEnumerator AddPaste()
    {
        var jug = Hand.Toolobj!;
        var stream = jug.Need<Particles>("lz");
        var cupFront = Body.Need<Sprite>("杯");

        // The jug is in front of the cup, but its stream ends inside.
        cupFront.Order = 1;
        Hand.LetGo(canBeTakenAgain: false);
        TouchOff = true;
        CookingStep = Filled;
        Trayobj.ActiveSelf = false;
        StartLoop("Batter");
        jug.MoveTo(new Vector3(-0.6f, -2.5f, -20), 0.2f).Ease(Ease.OutSine);
        yield return Wait.Seconds(0.15f);
        stream.Play();
        jug.MoveTo(new Vector3(-0.4f, -1.7f, -20), 2).Ease(Ease.OutSine).After(0.05f);
        yield return Wait.Seconds(0.5f);
        oven.Cake.Play();
        yield return Wait.Until(() => oven.Seconds > 0.7f);
        stream.Stop();
        yield return Wait.Until(() => oven.Seconds > 1);
        StopLoop();
        oven.Cake.Pause();
        cupFront.Order = 0;
        jug.MoveTo(new Vector3(-12, -3.5f, -20), 1).Ease(Ease.InCubic);
        jug.TurnTo(new Vector3(0, 0, 120), 1).Ease(Ease.InCubic);
        TouchOff = false;
        Steps.EditStep(BatterStep);
    }

    protected internal override Vector2 DishGoal =>
        CookingStep is Filled or Baked && IsRaw ? oven.Object.Position.AsVector2() : base.DishGoal;

    private void DropCake()
    {
        if (IsPutInto(OvenName) && MayBake)
        {
            CookingStep = Baked;
            OffTool = true; // no toppings until it is lifted out
            Hand.SetDown(insideOven, 0.2f);
            Run(oven.bake(this));
        }
        else if (Table.TakesDish)
        {
            PlayAudio("Cup_Down", 0.2f);
            oven.Close();
            Table.Serve("纸杯蛋糕第二阶段", onPlate);
        }
        else
        {
            Hand.SetDown(workplace, 0.3f);
            oven.Close();
        }
    }

    /// <summary>A led player bakes only once.</summary>
    private bool MayBake => CookingStep == Filled || CookingStep == Baked && !Help.CompelHelp;

    /// <summary>Lifts the cake from the board, or out of the oven.</summary>
    private void LiftCake()
    {
        LiftDish();
        OffTool = false;
        if (CookingStep == Baked)
            Steps.EditStep(BakeStep);
    }

    /// <summary>Presses the cream flat.</summary>
    private IEnumerator CupDown()
    {
        var press = Hand.Tool!;
        TouchOff = true;
        PlayAudio("Push_Down");
        press.Object.MoveTo(new Vector3(-0.52f, -2.18f, ToolScript.HeldZ), 0.1f).Ease(Ease.OutSine);
        press.toolobj.GlideY(0, 0.2f).After(0.1f);
        press.toolobj.GlideY(1.5f, 0.1f).After(0.5f);
        yield return Wait.Seconds(0.3f);
        Cream.Flatten();
        Landing.LocalPosition = Sprinkling.LocalPosition = new Vector3(0, -0.1f, 0);
        yield return Wait.Seconds(0.6f);
        volume[Flattened] = 1;
        Steps.EditStep(PressStep);
        Hand.PutBack();
        TouchOff = false;
    }

    private void DropFruit(string? on)
    {
        if (on is not (null or LandingName))
            return;

        // The tip sticks out above the area where fruit lands.
        if (Cream.IsAtTip(TouchPoint) && Fruit.IsFree(Cream.Tip!.Value))
            SetFruit(Cream.Tip!.Value);
        else if (on == LandingName)
            SetFruit(TouchPoint);
        else
            Fruit.Miss(Body, TouchPoint, isBehind: TouchPoint.Y > MiddleOfCake);
    }

    private void SetFruit(Vector2 at)
    {
        CookingStep = Fruited;
        Fruit.Set(Body, at, Cream.Colour);
    }

    protected internal override void OnCloseUp(bool amplify)
    {
        if (amplify)
            Cream.FitAreas(Landing, Sprinkling);

        Landing.ActiveSelf = amplify && Fruit.IsHeld;
        Sprinkling.ActiveSelf = amplify && Sprinkler.IsHeld;
        Dish.Need(CreamSwirl.Guide).ActiveSelf = amplify && Cream.IsHeld && !Cream.HasBegun;
        Dish.Get<Collider2D>()!.IsOn = !Landing.ActiveSelf && !Sprinkling.ActiveSelf;
    }

    private SceneObject Landing => Dish.Need(LandingName);

    private SceneObject Sprinkling => Dish.Need(SprinklingName);

    protected internal override string? WhyRefused(SceneObject thing) => thing.Name switch
    {
        _ when OffTool && CookingStep >= Baked => "先把蛋糕从烤箱里拿出来",
        ShelfCupName => Steps.WithNextStep("纸杯已经选好啦"),
        CreamName when CookingStep == Creamed => Steps.WithNextStep("奶油只能选一种颜色哦"),
        CreamName when CookingStep > Creamed => Steps.WithNextStep("已经加了配料，挤不了奶油啦"),
        PressName when CookingStep > Creamed => Steps.WithNextStep("已经加了配料，压不平啦"),
        NutsName or SugarName when CookingStep == Fruited => Steps.WithNextStep("已经放了水果，撒不了配料啦"),
        _ => null,
    };

    protected override StepHelp MakeHelp() => new BakingHelp(this);

    protected internal override void Measure()
    {
        volume[0] = oven.Seconds;
        Cream.Measure();
        Sprinkler.Measure();
    }
}
