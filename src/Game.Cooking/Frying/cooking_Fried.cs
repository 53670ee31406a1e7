using System.Numerics;
using CookingScene;
using Engine;

/// <summary>
/// The doughnut kitchen: fry, dip into sauce, add toppings, serve on a plate. What all dessert kitchens share comes from the base, such as
/// the amounts of all ingredients in <c>volume</c>, the <c>Steps</c> of the recipe, and <c>Recipe</c>, which ticks them and asks before a
/// mistake.
/// </summary>
public sealed partial class cooking_Fried : DessertKitchen
{
    /// <summary>
    /// How far the doughnut has come, in <c>CookingStep</c>. It counts as fried or dipped as soon as it goes into the oil or a bowl. While
    /// it lies in there, <c>OffTool</c> is set. Whether it is done, only the <see cref="Fryer"/> knows.
    /// </summary>
    public const int Raw = 0, Fried = 1, Dipped = 2, Topped = 3, Served = 4;

    private const string DoughnutName = "甜甜圈", FryerName = "炸锅", SauceName = "蘸料";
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

    /// <summary>The ingredient id of the coat; 0 before the first.</summary>
    private int sauce;

    private DoughnutToppings Toppings => field ??= new(this);

    public SceneObject doughnut => Dish;

    public Fryer Fryer { get; set; } = null!;

    /// <summary>The coat of sauce.</summary>
    public Sprite ZhanLiao { get; set; } = null!;

    /// <summary>Stands for the pointer in a replay.</summary>
    public SceneObject PlayBackObj { get; set; } = null!;

    /// <summary>Where <see cref="testscore"/> writes, if anywhere.</summary>
    public Text? TestBt { get; set; }

    public override KitchenSetup Setup { get; } = new(new FriedJudge(), save => ref save.FriedCount, new Vector2(-0.18f, -2.25f))
    {
        ServedStep = Served,
        ClothHeight = 0,
        PlateIdOffset = 0,
        ZoomLocksTools = false,
        HasResultSound = false,
        OffersGuildShare = true,
        Order = [(Dipped, [DipStep]), (Topped, ["糖粉", "白巧克力", "黑巧克力", "蜂蜜", "彩糖", "椰蓉", "坚果", "MM豆"])],
    };

    protected internal override Timeline? Heat => Fryer.Browning;

    public override bool IsBurnt => Fryer.Seconds > FriedJudge.Burnt;

    private bool IsRaw => Fryer.Seconds < FriedJudge.Done;

    private bool IsInBowl => OffTool && CookingStep == Dipped;

    protected override void Started()
    {
        base.Started();

        // The doughnut drops onto the board first.
        TouchOff = true;
        After(0.5f, openTouch);
        PlayAudio("Doughnut_Down", 0.3f);
    }

    private void openTouch() => TouchOff = false;

    protected internal override void Press(SceneObject? hit)
    {
        Toppings.Press();
        switch (hit?.Name)
        {
            case DoughnutName when Hand.ToolID == 0:
                Lift();
                break;
            case ServingTable.PlateName or ServingTable.PaperName:
                Table.Take(hit);
                break;
            case not null when !OffTool && hit.Get<ToolScript>() is { Kind: ToolKind.Jar }:
                Toppings.Take(hit);
                break;
        }
    }

    protected internal override void Drag()
    {
        switch (Hand.Kind)
        {
            case ToolKind.Doughnut:
                Hand.Follow(TouchPoint with { Y = Math.Clamp(TouchPoint.Y, LowestDoughnut, HighestDoughnut) });
                break;
            case ToolKind.Plate or ToolKind.Paper:
                Hand.Follow(TouchPoint with { Y = Math.Min(TouchPoint.Y, HighestPlate) });
                break;
            case ToolKind.Jar:
                Toppings.Stroke();
                Hand.Follow(TouchPoint);
                break;
        }
    }

    protected internal override void Release()
    {
        switch (Hand.Kind)
        {
            case ToolKind.Doughnut:
                Drop(HitAt(TouchPoint));
                break;
            case ToolKind.Paper:
                Table.DropPaper();
                break;
            case ToolKind.Plate:
                Table.DropPlate();
                break;
            case ToolKind.Jar:
                Toppings.Release();
                break;
        }
    }

    /// <summary>Lifts the doughnut from the board, out of the oil or out of a bowl.</summary>
    private void Lift()
    {
        bool wasInBowl = IsInBowl;
        OffTool = false;
        if (CookingStep != Dipped)
            PlayAudio("Doughnut_Up");
        if (CookingStep == Fried)
            TakeOutOfOil();
        if (wasInBowl)
            Recipe.RecordChoice(DipStep, sauce);

        Hand.Take(Dish);
        Hand.Tool!.ShowShadow(true);
    }

    private void TakeOutOfOil()
    {
        Fryer.TakeOut();
        if (IsRaw)
            Say("还没熟呢，放回去再炸一会吧");
        else if (!IsBurnt)
            Accept();
    }

    /// <summary>Ticks the frying, and tells what would be better still. One that came out early can go back into the oil.</summary>
    private void Accept()
    {
        Recipe.Record(FryStep);
        if (!IsGraded)
            return;

        if (Fryer.Seconds < FriedJudge.BestFrom)
            Say("刚刚熟，再炸一会儿更香哦");
        else if (Fryer.Seconds > FriedJudge.BestTo)
            Say("炸得有点焦啦，下次早点捞出来");
    }

    private void Drop(SceneObject? on)
    {
        var bowl = on?.Name == SauceName ? on : null;
        if (IsPutInto(FryerName) && MayFry)
        {
            Sink(Fried, inOil);
            Fryer.Fry(stopsInTime: IsFirstDish);
        }
        else if (bowl != null && MayDipInto(bowl) && !AsksBeforeDipping(bowl))
        {
            Dip(bowl);
        }
        else if (Table.TakesDish())
        {
            PlayAudio("Doughnut_Down", 0.2f);
            Table.Serve("甜甜圈第二阶段", onPlate);
        }
        else
        {
            // The recipe may still ask for the sauce, so a silent refusal would look like a fault.
            if (bowl != null && CookingStep == Topped && !IsRaw)
                Say(LostStep is { } lost ? StepWords.TooLate(lost) : Steps.WithNextStep("已经加了配料，蘸不了酱啦"));

            PlayAudio("Doughnut_Down", 0.2f);
            Hand.PutBack();
        }
    }

    /// <summary>
    /// Raw dough may go into the oil whatever lies on it. Its toppings stay, but it counts as just fried. A led player fries only once.
    /// </summary>
    private bool MayFry => IsRaw || CookingStep == Fried && !Help.CompelHelp;

    /// <summary>Leaves the doughnut in the oil or in a bowl. Nothing can be put on it until it is lifted again.</summary>
    private void Sink(int step, Vector3 place)
    {
        CookingStep = step;
        OffTool = true;
        Hand.Tool!.ShowShadow(false);
        Hand.SetDown(place, 0.1f);
    }

    private bool TakesSauce => CookingStep == Fried || IsSauceWrong;

    /// <summary>The coat is to be another one, and nothing lies on it yet.</summary>
    private bool IsSauceWrong => CookingStep == Dipped && Recipe.IsMistake(sauce);

    /// <summary>A led player can dip only where the hand has pointed.</summary>
    private bool MayDipInto(SceneObject bowl) =>
        TakesSauce && (!Help.CompelHelp || Vector2.Distance(bowl.Position.AsVector2(), Help.Helppos2) < 1);

    private bool AsksBeforeDipping(SceneObject bowl) => Steps.ListStr.Contains(DipStep)
        ? Recipe.AsksAboutChoice("种酱料", SauceIn(bowl))
        : Recipe.AsksBefore(DipStep, SauceIn(bowl));

    private static int SauceIn(SceneObject bowl) => SauceOffset + bowl.Get<FaceData>()!.id;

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

    protected internal override Vector2 DishGoal => IsRaw ? Fryer.Object.Position.AsVector2() : base.DishGoal;

    protected internal override string? Groundwork => IsRaw ? FryStep : null;

    /// <summary>Raw dough goes back into the oil, and from there into the sauce, whatever lies on it.</summary>
    protected internal override bool IsTooLateFor(string step) => (IsServed || !IsRaw) && base.IsTooLateFor(step);

    protected internal override string? WhyRefused(SceneObject thing) =>
        IsInBowl ? "先把甜甜圈从碗里拿出来"
        : thing.Name == SauceName && TakesSauce ? "把甜甜圈拖进碗里蘸一蘸"
        : null;

    protected internal override void OnCloseUp(bool amplify)
    {
        Dish.Get<Collider2D>()!.IsOn = !amplify;
        Dish.Need("拉花范围").ActiveSelf = amplify;
    }

    protected override StepHelp MakeHelp() => new FriedHelp(this);

    protected internal override void Measure()
    {
        volume[0] = Fryer.Seconds;
        Toppings.Measure();
    }

    /// <summary>Lines on one side only cost points, and don't fail the dish. A led player isn't judged by them.</summary>
    protected internal override int BestLooks => Help.CompelHelp || Toppings.AreLinesDrawnAround(Wanted) ? base.BestLooks : PoorLooks;

    /// <summary>The paper travels with the doughnut, and casts the shadow for both.</summary>
    protected internal override void OnPacked()
    {
        if (Table.Paper is not { } paper)
            return;

        doughnut.Need<Sprite>("影子").IsOn = false;
        paper.Need("糖罐影子").ActiveSelf = true;
    }
}
