using System.Numerics;
using CookingScene;
using Engine;

/// <summary>The ice cream kitchen: a cup, scoops or soft-serve, then sprinkles and fruit in this order.</summary>
public sealed class cooking_Icecream : DessertKitchen
{
    public const int NoCup = 0, EmptyCup = 1, Filled = 2, Sprinkled = 3, Fruited = 4;

    private const float CupScale = 0.8f, TakeoutShare = 0.9f;

    private const float HighestDrop = 0.8f;
    private const float DropStep = 0.1f;

    /// <summary>How far from a plate's edge a ball lands at least.</summary>
    private const float Rim = 0.3f;

    private static readonly Vector3 outOfSight = new(100, 0, 0);

    private readonly Sprinkler sprinkler;
    private readonly SoftServe machine;

    public cooking_Icecream()
    {
        sprinkler = new Sprinkler(this, name => name.Contains(IcecreamCup.BallName), Sprinkled);
        machine = new SoftServe(this);
    }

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
        Order = [(Filled, ["奶油"]), (Sprinkled, ["坚果", "彩糖", "椰蓉"]), (Fruited, [.. FruitBowl.Names])],
    };

    private bool HoldsBag => Hand.Kind == ToolKind.IceBag;

    protected override void Press(SceneObject? hit)
    {
        if (!CloseUp.iszoom)
            PressInKitchen(hit);
        else if (scoop.IsHeld && IsCup(hit))
            Run(scoop.AddCream(offset));
        else if (scoop.IsHeld)
            scoop.Grasp(offset);
        else if (Fruit.IsHeld)
            DropFruit(hit);
    }

    private static bool IsCup(SceneObject? hit) => hit?.Name is "盘子" or "冰淇淋";

    private void PressInKitchen(SceneObject? hit)
    {
        if (Hand.ToolID != 0)
            return;

        switch (hit?.Name)
        {
            case "容器" when CookingStep == NoCup:
                ChooseCup(hit.Get<FaceData>()!.id);
                break;
            case "冰淇淋" when CookingStep >= EmptyCup:
                Lift("Cup_Up");
                break;
            case not null when !OffTool:
                TakeTopping(hit);
                break;
        }
    }

    private void ChooseCup(int id)
    {
        float share = cookingType == CookingType.Delivery ? TakeoutShare : 1;
        var cup = World.Templates.Make($"Cooking/Icecream/Cups/cup{id}", IcecreamObj);

        // The decoration area shrinks along, so that the places of the recipe fit the smaller cup.
        cup.LocalScale = new Vector3(CupScale * share);
        Dish.Need("拼搭范围").LocalScale = new Vector3(share);
        CupObj = cup.Get<IcecreamCup>()!;

        var holder = Dish.Get<ToolScript>()!;
        holder.toolobj = cup.Need("杯子");
        holder.shadow = cup.Need("影子");
        Lift("Zodizi_PickUp");
    }

    private void Lift(string sound)
    {
        Dish.Position = new Vector3(offset, 0);
        Take(Dish, sound);
    }

    private void TakeTopping(SceneObject tool)
    {
        switch (tool.Name)
        {
            case "奶油" when CookingStep is EmptyCup or Filled:
                Run(scoop.PlayScoop(tool.Get<FaceData>()!.id));
                break;
            // A piping bag does nothing in this kitchen, so the scene offers none.
            case "裱花袋" when CookingStep <= EmptyCup && scoop.CreamId == 0:
                Take(tool, "Zodizi_PickUp");
                break;
            case "水果" when CookingStep >= Filled:
                Fruit.Take(tool, "Icecream");
                break;
            case "坚果" or "彩糖" or "椰蓉" when CookingStep is Filled or Sprinkled:
                sprinkler.Take(tool, Sprinkles.ForIces(tool.Name) with { IsShaded = false }, CupObj.Toppings, "Icecream");
                break;
        }
    }

    private void DropFruit(SceneObject? on)
    {
        if (on == null)
        {
            Fruit.Miss(Dish, offset, isBehind: false);
        }
        else if (on.Name.Contains(IcecreamCup.BallName))
        {
            CookingStep = Fruited;
            Fruit.Set(CupObj.Toppings, CupObj.NextFruitPlace(on), IcecreamCup.ColourOf(on));
        }
    }

    protected override void Drag()
    {
        if (Hand.Kind == ToolKind.IcecreamCup)
            Hand.Follow(offset with { Y = Math.Min(offset.Y, 3.5f) });
        else if (HoldsBag || sprinkler.IsHeld)
            Hand.Follow(offset);
        else if (scoop.IsHeld)
            scoop.Carry(offset);

        if (sprinkler.IsHeld)
            sprinkler.Shake();
    }

    protected override void Release()
    {
        if (Hand.Kind == ToolKind.IcecreamCup)
            Drop(HitAt(offset));
        else if (sprinkler.IsHeld)
            sprinkler.Stop();
        else if (HoldsBag)
            Hand.PutBack();
        else if (scoop.IsHeld)
            scoop.LetGo(CupBelow(offset));
    }

    private void Drop(SceneObject? on)
    {
        if (CookingStep == NoCup && on?.Name == "托盘")
        {
            AcceptCup(EmptyCup);
            SetDown(0.2f);
        }
        else if (on?.Name == "冰淇淋机嘴" && CupObj.TakesSoftServe)
        {
            AcceptCup(Filled);
            Run(machine.AddCream2(on));
        }
        else if (CookingStep >= Filled && Table.TakesDish())
        {
            Serve();
        }
        else if (CookingStep == NoCup)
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
        Record("选餐具");
        if (IsMistake(CupObj.cupid))
            Say("图上不是这个餐具哦，点绿箭头换吧");
    }

    private void SetDown(float seconds)
    {
        PlayAudio("Zodizi_Cup");
        Hand.SetDown(Workplace, seconds);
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

    /// <summary>
    /// Counts a ball or a pour, and ticks the step once the cup holds as many as the recipe has. One that the recipe doesn't have stays in
    /// the cup, so the player is told at once, while a new cup costs little.
    /// </summary>
    internal void CountCream(int ingredient)
    {
        volume[ingredient]++;
        int wanted = Wanted.GetValueOrDefault(ingredient);
        if (cookingType != CookingType.Challenge && volume[ingredient] > wanted)
            Say(wanted == 0 ? "图上没有这个口味哦，点左上角绿箭头重来吧" : "这个口味放多啦，看看图吧");

        int wantedInAll = Wanted.Where(entry => IcecreamJudge.PartOf(entry.Key) == DishPart.Cream).Sum(entry => entry.Value);
        if (CupObj.CreamCount >= wantedInAll)
            Record("奶油");
    }

    protected internal override void OnCloseUp(bool amplify)
    {
        bool isTopping = amplify && !scoop.IsHeld;
        bool isOverPlate = amplify && scoop.IsHeld && CupObj.IsPlate;
        CupObj.OfferBalls(isTopping, onlyUncovered: Fruit.IsHeld);
        CupObj.Landing?.ActiveSelf = isOverPlate;
        Dish.Get<Collider2D>()!.IsOn = !isTopping && !isOverPlate;
    }

    protected internal override void OnServed()
    {
        Decoration.food = Dish.Need($"拼搭范围/{CupObj.cupid}");
        Decoration.food.ActiveSelf = true;
        Dish.Get<Collider2D>()!.IsOn = false;
    }

    protected internal override string? WhyRefused(SceneObject thing) => thing.Name switch
    {
        "容器" => "餐具已经选好啦",
        "奶油" when CookingStep > Filled => "已经加了配料，放不了冰淇淋啦",
        "坚果" or "彩糖" or "椰蓉" when CookingStep == Fruited => "已经放了水果，撒不了配料啦",
        "冰淇淋机嘴" when CookingStep < Sprinkled => "把蛋筒拖到出口下面，就能打冰淇淋",
        _ => null,
    };

    protected override StepHelp MakeHelp() => new IcecreamHelp(this);

    protected internal override void Measure()
    {
        volume[CupObj.cupid] = 1;
        sprinkler.Measure();
    }
}
