using System.Numerics;
using CookingScene;
using Engine;

/// <summary>The doughnut kitchen: fry, dip into sauce, add toppings, serve on a plate.</summary>
public sealed partial class cooking_Fried : DessertKitchen
{
    public const int Raw = 0, Fried = 1, Dipped = 2, Topped = 3, Served = 4;

    private const string FryerName = "炸锅";
    private const string SauceName = "蘸料";
    private const string FryStep = "油炸", DipStep = "蘸酱料";

    private const float HighestDoughnut = 3.5f;
    private const float LowestDoughnut = -4;
    private const float HighestPlate = 2;

    /// <summary>What the number of a bowl of sauce lacks to be its ingredient id.</summary>
    internal const int SauceOffset = 79;

    private const int Sauces = 6;
    private const int PoorLooks = 80;

    private static readonly Vector3 inOil = new(-4, 3.25f, -1);
    private static readonly Vector3 onPlate = new(3.98f, -2.65f, -4.01f);

    private readonly DoughnutToppings toppings;

    /// <summary>The ingredient id of the coat; 0 before the first.</summary>
    private int sauce;

    public cooking_Fried() => toppings = new DoughnutToppings(this);

    public SceneObject doughnut => Dish;

    public Fryer Fryer { get; set; } = null!;

    /// <summary>The coat of sauce.</summary>
    public Sprite ZhanLiao { get; set; } = null!;

    /// <summary>Stands for the pointer in a replay.</summary>
    public SceneObject PlayBackObj { get; set; } = null!;

    /// <summary>Where <see cref="testscore"/> writes, if anywhere.</summary>
    public Text? TestBt { get; set; }

    public override bool IsBurnt => Fryer.Seconds > FriedJudge.Burnt;

    private bool IsRaw => Fryer.Seconds < FriedJudge.Done;

    /// <summary>Raw dough may go into the oil whatever lies on it. A led player fries only once.</summary>
    private bool MayFry => IsRaw || CookingStep == Fried && !Help.CompelHelp;

    public override KitchenSetup Setup { get; } = new(new FriedJudge(), save => ref save.FriedCount, new Vector2(-0.18f, -2.25f))
    {
        ZoomLocksTools = false, ServedStep = Served, ClothHeight = 0, PlateIdOffset = 0, HasResultSound = false, OffersGuildShare = true,
        Order = [(Dipped, [DipStep]), (Topped, ["糖粉", "白巧克力", "黑巧克力", "蜂蜜", "彩糖", "椰蓉", "坚果", "MM豆"])],
    };

    protected internal override Timeline? Heat => Fryer.Browning;

    protected internal override Vector2 DishGoal => IsRaw ? Fryer.Object.Position.AsVector2() : base.DishGoal;

    /// <summary>Raw dough goes back into the oil, and from there into the sauce, whatever lies on it.</summary>
    protected override bool IsTooLateFor(string step) => (IsServed || !IsRaw) && base.IsTooLateFor(step);

    protected override string? Groundwork => IsRaw ? FryStep : null;

    protected override void Started()
    {
        base.Started();

        // The doughnut drops onto the board first.
        TouchOff = true;
        After(0.5f, openTouch);
        PlayAudio("Doughnut_Down", 0.3f);
    }

    private void openTouch() => TouchOff = false;

    protected override void Press(SceneObject? hit)
    {
        toppings.Press();
        switch (hit?.Name)
        {
            case "甜甜圈" when Hand.ToolID == 0:
                Lift();
                break;
            case "盘子" or "油纸":
                Table.Take(hit);
                break;
            case not null when !OffTool && hit.Get<ToolScript>() is { Kind: ToolKind.Jar }:
                toppings.Take(hit);
                break;
        }
    }

    private void Lift()
    {
        if (CookingStep != Dipped)
            PlayAudio("Doughnut_Up");

        if (CookingStep == Fried)
        {
            Fryer.TakeOut();
            if (IsRaw)
                Say("还没熟呢，放回去再炸一会吧");
            else if (!IsBurnt)
                Accept();
        }

        if (IsInBowl)
            RecordChoice(DipStep, sauce);

        Hand.Take(Dish);
        Hand.Tool!.ShowShadow(true);
    }

    /// <summary>Ticks the frying, and tells what would be better still. One that came out early can go back into the oil.</summary>
    private void Accept()
    {
        Record(FryStep);
        if (!IsGraded)
            return;

        if (Fryer.Seconds < FriedJudge.BestFrom)
            Say("刚刚熟，再炸一会儿更香哦");
        else if (Fryer.Seconds > FriedJudge.BestTo)
            Say("炸得有点焦啦，下次早点捞出来");
    }

    /// <summary>The coat is to be another one, and nothing lies on it yet.</summary>
    private bool IsSauceWrong => CookingStep == Dipped && IsMistake(sauce);

    private bool IsInBowl => CookingStep == Dipped && Dish.Position.Y > -1;

    protected override void Drag()
    {
        switch (Hand.Kind)
        {
            case ToolKind.Doughnut:
                Hand.Follow(offset with { Y = Math.Clamp(offset.Y, LowestDoughnut, HighestDoughnut) });
                break;
            case ToolKind.Plate or ToolKind.Paper:
                Hand.Follow(offset with { Y = Math.Min(offset.Y, HighestPlate) });
                break;
            case ToolKind.Jar:
                toppings.Stroke();
                Hand.Follow(offset);
                break;
        }
    }

    protected override void Release()
    {
        switch (Hand.Kind)
        {
            case ToolKind.Doughnut:
                Drop(HitAt(offset));
                break;
            case ToolKind.Paper:
                Table.DropPaper();
                break;
            case ToolKind.Plate:
                Table.DropPlate();
                break;
            case ToolKind.Jar:
                toppings.Release();
                break;
        }
    }

    private void Drop(SceneObject? on)
    {
        if (IsPutInto(FryerName) && MayFry)
        {
            Sink(Fried, inOil);
            Fryer.Fry(stopsInTime: IsFirstDish);
        }
        else if (on?.Name == SauceName && (CookingStep == Fried || IsSauceWrong) && MayDipInto(on) && !AsksBeforeDipping(on))
        {
            Dip(on);
        }
        else if (Table.TakesDish())
        {
            PlayAudio("Doughnut_Down", 0.2f);
            Table.Serve("甜甜圈第二阶段", onPlate);
        }
        else
        {
            // The recipe may still ask for the sauce, so a silent refusal would look like a fault.
            if (on?.Name == SauceName && CookingStep == Topped && !IsRaw)
                Say(LostStep is { } lost ? StepList.TooLate(lost) : Steps.WithNextStep("已经加了配料，蘸不了酱啦"));

            OffTool = false;
            PlayAudio("Doughnut_Down", 0.2f);
            Hand.PutBack();
        }
    }

    /// <summary>A led player can dip only where the hand has pointed.</summary>
    private bool MayDipInto(SceneObject bowl) => !Help.CompelHelp || Vector2.Distance(bowl.Position.AsVector2(), Help.Helppos2) < 1;

    private static int SauceIn(SceneObject bowl) => SauceOffset + bowl.Get<FaceData>()!.id;

    private bool AsksBeforeDipping(SceneObject bowl) =>
        Steps.ListStr.Contains(DipStep) ? AsksAboutChoice("种酱料", SauceIn(bowl)) : AsksBefore(DipStep, SauceIn(bowl));

    private void Dip(SceneObject bowl)
    {
        sauce = SauceIn(bowl);
        PlayAudio("Sauce");
        Sink(Dipped, bowl.Position with { Z = -1 });

        // A new coat hides the old one, which counts no more.
        Array.Clear(volume, SauceOffset + 1, Sauces);
        volume[sauce] = 1;
        ZhanLiao.Source = $"Kitchen/Frying/glaze{sauce - SauceOffset}";
        Dish.Need<Timeline>("animation3").Play();
        bowl.Get<Collider2D>()!.IsOn = false;
        bowl.GetBelow<Particles>()!.Play();
    }

    /// <summary>Leaves the doughnut in the oil or in a bowl; nothing can be put on it until it is back on the board.</summary>
    private void Sink(int step, Vector3 place)
    {
        CookingStep = step;
        OffTool = true;
        Hand.Tool!.ShowShadow(false);
        Hand.SetDown(place, 0.1f);
    }

    protected internal override void OnCloseUp(bool amplify)
    {
        Dish.Get<Collider2D>()!.IsOn = !amplify;
        Dish.Need("拉花范围").ActiveSelf = amplify;
    }

    /// <summary>The paper travels with the doughnut, and casts the shadow for both.</summary>
    protected internal override void OnPacked()
    {
        if (Table.Paper is not { } paper)
            return;

        doughnut.Need<Sprite>("影子").IsOn = false;
        paper.Need("糖罐影子").ActiveSelf = true;
    }

    protected internal override string? WhyRefused(SceneObject thing) =>
        IsInBowl ? "先把甜甜圈从碗里拿出来"
        : thing.Name == SauceName && (CookingStep == Fried || IsSauceWrong) ? "把甜甜圈拖进碗里蘸一蘸"
        : null;

    /// <summary>Lines on one side only cost points, and don't fail the dish. A led player isn't judged by them.</summary>
    protected internal override int BestLooks => Help.CompelHelp || toppings.AreLinesDrawnAround(Wanted) ? base.BestLooks : PoorLooks;

    protected override IEnumerable<(int Ingredient, string? Step)> RemoveToppings(Predicate<int> isPicked) => toppings.Remove(isPicked);

    protected override StepHelp MakeHelp() => new FriedHelp(this);

    protected internal override void Measure()
    {
        volume[0] = Fryer.Seconds;
        toppings.Measure();
    }
}
