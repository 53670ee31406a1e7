using System.Numerics;
using CookingScene;
using Engine;

/// <summary>
/// The ice cream kitchen: a cup, scoops or soft-serve, then sprinkles and fruit in this order. Below the touches, the methods stand in this
/// order, too.
/// </summary>
public sealed class cooking_Icecream : DessertKitchen
{
    /// <summary>How far the ice cream has come. A new cup in the hand counts as none yet.</summary>
    public const int NoCup = 0, EmptyCup = 1, Filled = 2, Sprinkled = 3, Fruited = 4;

    // The things in the scene that answer a touch. Tubs are named like their step.
    private const string ShelfCupName = "容器", SpotName = "托盘", DishName = "冰淇淋", PlateName = "盘子", TubName = CreamStep,
        NozzleName = "冰淇淋机嘴", BagName = "裱花袋", FruitName = "水果";

    private const string CupStep = "选餐具", CreamStep = "奶油", NutsStep = "坚果", SugarStep = "彩糖", CoconutStep = "椰蓉";

    private const float CupScale = 0.8f, TakeoutShare = 0.9f;

    private const float HighestCup = 3.5f;
    private const float HighestDrop = 0.8f;
    private const float DropStep = 0.1f;

    /// <summary>How far from a plate's edge a ball lands at least.</summary>
    private const float Rim = 0.3f;

    private static readonly Vector3 outOfSight = new(100, 0, 0);

    private SoftServe Machine => field ??= new(this);

    private Sprinkler Sprinkler => field ??= new(this, name => name.Contains(IcecreamCup.BallName), Sprinkled);

    public static Vector3 Workplace => new(-0.3f, -2.8f, 0);

    /// <summary>The holder of the cup.</summary>
    public SceneObject IcecreamObj => Dish;

    public Scoop scoop { get; set; } = null!;

    /// <summary>The mark on the board on which the empty cup is set.</summary>
    public SceneObject Trayobj { get; set; } = null!;

    /// <summary>The cup that was chosen last.</summary>
    [NotASetting]
    public IcecreamCup CupObj { get; private set; } = null!;

    public override KitchenSetup Setup { get; } = new(new IcecreamJudge(), save => ref save.IcecreamCount, new Vector2(-0.3f, -2.2f))
    {
        CloseUpShare = 0.2f, IdleStep = EmptyCup, HasPlates = false, TestRunOnlySaves = true,
        Order = [(Filled, [CreamStep]), (Sprinkled, [NutsStep, SugarStep, CoconutStep])],
    };

    protected internal override void Press(SceneObject? hit)
    {
        if (!CloseUp.iszoom)
            PressInKitchen(hit);
        else if (scoop.IsHeld && IsCup(hit))
            Run(scoop.AddCream(TouchPoint));
        else if (scoop.IsHeld)
            scoop.Grasp(TouchPoint);
        else if (Fruit.IsHeld)
            DropFruit(hit);
    }

    private static bool IsCup(SceneObject? hit) => hit?.Name is PlateName or DishName;

    private void PressInKitchen(SceneObject? hit)
    {
        if (Hand.ToolID != 0)
            return;

        switch (hit?.Name)
        {
            case ShelfCupName when CookingStep == NoCup:
                ChooseCup(hit.Get<FaceData>()!.id);
                break;
            case DishName when CookingStep >= EmptyCup:
                Lift("Cup_Up");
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
            case TubName when CookingStep is EmptyCup or Filled:
                Run(scoop.PlayScoop(tool.Get<FaceData>()!.id));
                break;
            // A piping bag does nothing in this kitchen, so the scene offers none.
            case BagName when CookingStep <= EmptyCup && scoop.CreamId == 0:
                Take(tool, "Zodizi_PickUp");
                break;
            case NutsStep or SugarStep or CoconutStep when CookingStep is Filled or Sprinkled:
                Sprinkler.Take(tool, Sprinkles.ForIces(tool.Name) with { IsShaded = false }, CupObj.Toppings, "Icecream");
                break;
            case FruitName when CookingStep >= Filled:
                Fruit.Take(tool, "Icecream");
                break;
        }
    }

    protected internal override void Drag()
    {
        if (Hand.Kind == ToolKind.IcecreamCup)
            Hand.Follow(TouchPoint with { Y = Math.Min(TouchPoint.Y, HighestCup) });
        else if (HoldsBag || Sprinkler.IsHeld)
            Hand.Follow(TouchPoint);
        else if (scoop.IsHeld)
            scoop.Carry(TouchPoint);

        if (Sprinkler.IsHeld)
            Sprinkler.Shake();
    }

    private bool HoldsBag => Hand.Kind == ToolKind.IceBag;

    protected internal override void Release()
    {
        if (Hand.Kind == ToolKind.IcecreamCup)
            Drop(HitAt(TouchPoint));
        else if (Sprinkler.IsHeld)
            Sprinkler.Stop();
        else if (HoldsBag)
            Hand.PutBack();
        else if (scoop.IsHeld)
            scoop.LetGo(CupBelow(TouchPoint));
    }

    /// <summary>Lifts a cup from the shelf.</summary>
    private void ChooseCup(int id)
    {
        float share = cookingType == CookingType.Delivery ? TakeoutShare : 1;
        var cup = World.Templates.Make($"Cooking/Icecream/Cups/cup{id}", IcecreamObj);
        cup.LocalScale = new Vector3(CupScale * share);
        CupObj = cup.Get<IcecreamCup>()!;

        // The decoration area shrinks along, so that the places of the recipe fit the smaller cup.
        Dish.Need("拼搭范围").LocalScale = new Vector3(share);
        var holder = Dish.Get<ToolScript>()!;
        holder.toolobj = cup.Need("杯子");
        holder.shadow = cup.Need("影子");
        Lift("Zodizi_PickUp");
    }

    private void Lift(string sound)
    {
        Dish.Position = new Vector3(TouchPoint, 0);
        Take(Dish, sound);
    }

    private void Drop(SceneObject? on)
    {
        bool isNew = CookingStep == NoCup;
        bool isUnderNozzle = on?.Name == NozzleName;
        if (isUnderNozzle && !CupObj.TakesSoftServe)
            Say(isNew ? "它装的是冰淇淋球，先放到案板上吧" : HowToFill()!);

        if (isNew && on?.Name == SpotName)
        {
            AcceptCup(EmptyCup);
            SetDown(0.2f);
        }
        else if (isUnderNozzle && CupObj.TakesSoftServe)
        {
            AcceptCup(Filled);
            Run(Machine.AddCream2(on!));
        }
        else if (CookingStep >= Filled && Table.TakesDish)
        {
            Serve();
        }
        else if (isNew)
        {
            Hand.SetDown(outOfSight, 0);
            CupObj.Object.Destroy();
        }
        else
        {
            SetDown(0.3f);
        }
    }

    private void AcceptCup(int step)
    {
        CookingStep = step;
        Trayobj.ActiveSelf = false;
        Compare(CupObj.cupid);
        Steps.EditStep(CupStep);
    }

    private void SetDown(float seconds)
    {
        PlayAudio("Zodizi_Cup");
        Hand.SetDown(Workplace, seconds);
    }

    /// <summary>How the cup is filled, for who tries it with the machine. Null when there is to be a cup first.</summary>
    private string? HowToFill()
    {
        const string FromMachine = "把蛋筒拖到出口下面，就能打冰淇淋", FromTubs = "这份装的是冰淇淋球，去右边挖吧";
        bool isForMachine = IsGraded ? Wanted.Keys.Any(SoftServe.Makes) : CookingStep == NoCup || CupObj.TakesSoftServe;
        return CookingStep switch
        {
            >= Filled => Steps.WithNextStep("已经装了冰淇淋，机器打不进去啦"),
            NoCup => isForMachine ? FromMachine : null,
            _ when !isForMachine => FromTubs,
            _ => CupObj.TakesSoftServe ? FromMachine : "只有蛋筒接得住哦",
        };
    }

    /// <summary>Where a ball lands that is let go at a point, over the cup or a little above it; null beside the cup.</summary>
    private Vector2? CupBelow(Vector2 point)
    {
        if (IsCup(HitAt(point)))
            return point;

        for (float depth = DropStep; depth < HighestDrop; depth += DropStep)
        {
            if (IsCup(HitAt(point - new Vector2(0, depth))))
                return point - new Vector2(0, depth + Rim);
        }

        return null;
    }

    /// <summary>Counts a ball or a pour, and ticks the step once the cup holds as many as the recipe has, of whatever flavour.</summary>
    internal void CountCream(int ingredient)
    {
        volume[ingredient]++;
        Compare(ingredient);
        if (CupObj.CreamCount >= Wanted.Where(one => IcecreamJudge.PartOf(one.Key) == DishPart.Cream).Sum(one => one.Value))
            Steps.EditStep(CreamStep);
    }

    private void DropFruit(SceneObject? on)
    {
        if (on == null)
        {
            Fruit.Miss(Dish, TouchPoint, isBehind: false);
        }
        else if (on.Name.Contains(IcecreamCup.BallName))
        {
            CookingStep = Fruited;
            Fruit.Set(CupObj.Toppings, IcecreamCup.NextFruitPlace(on, Fruit.IsFree), IcecreamCup.ColourOf(on));
        }
    }

    protected internal override void OnCloseUp(bool amplify)
    {
        bool isTopping = amplify && !scoop.IsHeld;
        bool isOverPlate = amplify && scoop.IsHeld && CupObj.IsPlate;
        CupObj.OfferBalls(isTopping, onlyUncovered: Fruit.IsHeld);
        CupObj.Landing?.ActiveSelf = isOverPlate;
        Dish.Get<Collider2D>()!.IsOn = !isTopping && !isOverPlate;
    }

    private void Serve()
    {
        PlayAudio("Zodizi_Cup");
        Table.Serve("第二阶段", new Vector3(4.07f, -2.45f, -6.01f), CupObj.ClothHeight);
        if (CupObj.IsPlate)
            return;

        Capture.Object.LocalPosition = new Vector3(0, 0.35f, -999);
        Capture.Pcamera.Size = CupObj.PhotoSize;
    }

    protected internal override void OnServed()
    {
        Decoration.food = Dish.Need($"拼搭范围/{CupObj.cupid}");
        Decoration.food.ActiveSelf = true;
        Dish.Get<Collider2D>()!.IsOn = false;
    }

    protected internal override string? WhyRefused(SceneObject thing) => thing.Name switch
    {
        ShelfCupName => Steps.WithNextStep("餐具已经选好啦"),
        TubName when CookingStep > Filled => Steps.WithNextStep("已经加了配料，放不了冰淇淋啦"),
        NutsStep or SugarStep or CoconutStep when CookingStep == Fruited => Steps.WithNextStep("已经放了水果，撒不了配料啦"),
        NozzleName => HowToFill(),
        _ => null,
    };

    protected override StepHelp MakeHelp() => new IcecreamHelp(this);

    protected internal override void Measure()
    {
        volume[CupObj.cupid] = 1;
        Sprinkler.Measure();
    }
}
