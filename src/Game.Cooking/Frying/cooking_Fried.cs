using System.Numerics;
using CookingScene;
using Engine;

/// <summary>
/// The doughnut kitchen: fry, dip into sauce, add toppings, serve on a plate. What all dessert kitchens share comes from the base, such as
/// the amounts of all ingredients in <c>volume</c>, and the <c>Steps</c> of the recipe.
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

    private static readonly Vector3 inOil = new(-4, 3.25f, -1);
    private static readonly Vector3 onPlate = new(3.98f, -2.65f, -4.01f);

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
        Order = [(Dipped, [FryStep, DipStep])],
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
        if (CookingStep != Dipped)
            PlayAudio("Doughnut_Up");
        if (CookingStep == Fried)
        {
            Fryer.TakeOut();
            Steps.EditStep(FryStep);
        }

        if (IsInBowl)
            Steps.EditStep(DipStep);

        OffTool = false;
        Hand.Take(Dish);
        Hand.Tool!.ShowShadow(true);
    }

    private void Drop(SceneObject? on)
    {
        var bowl = on?.Name == SauceName ? on : null;
        if (IsPutInto(FryerName) && MayFry)
        {
            Sink(Fried, inOil);
            Fryer.Fry(stopsInTime: Help.CompelHelp);
        }
        else if (bowl != null && MayDipInto(bowl))
        {
            Dip(bowl);
        }
        else if (Table.TakesDish)
        {
            PlayAudio("Doughnut_Down", 0.2f);
            Table.Serve("甜甜圈第二阶段", onPlate);
        }
        else
        {
            // The recipe may still ask for the sauce, so a silent refusal would look like a fault.
            if (bowl != null && CookingStep == Topped)
                Say(LostStep is { } lost ? StepWords.TooLate(lost) : Steps.WithNextStep("已经加了配料，蘸不了酱啦"));

            PlayAudio("Doughnut_Down", 0.2f);
            Hand.PutBack();
        }
    }

    /// <summary>A led player fries only once.</summary>
    private bool MayFry => CookingStep == Raw || CookingStep == Fried && !Help.CompelHelp;

    /// <summary>Leaves the doughnut in the oil or in a bowl. Nothing can be put on it until it is lifted again.</summary>
    private void Sink(int step, Vector3 place)
    {
        CookingStep = step;
        OffTool = true;
        Hand.Tool!.ShowShadow(false);
        Hand.SetDown(place, 0.1f);
    }

    /// <summary>A led player can dip only where the hand has pointed.</summary>
    private bool MayDipInto(SceneObject bowl) =>
        CookingStep == Fried && (!Help.CompelHelp || Vector2.Distance(bowl.Position.AsVector2(), Help.Helppos2) < 1);

    private void Dip(SceneObject bowl)
    {
        int sauce = bowl.Get<FaceData>()!.id;
        Compare(SauceOffset + sauce);
        PlayAudio("Sauce");
        Sink(Dipped, bowl.Position with { Z = -1 });
        volume[SauceOffset + sauce] = 1;
        ZhanLiao.Source = $"Kitchen/Frying/glaze{sauce}";
        Dish.Need<Timeline>("animation3").Play();
        bowl.Get<Collider2D>()!.IsOn = false;
        bowl.GetBelow<Particles>()!.Play();
    }

    protected internal override Vector2 DishGoal => IsRaw && CookingStep <= Fried ? Fryer.Object.Position.AsVector2() : base.DishGoal;

    protected internal override string? WhyRefused(SceneObject thing) =>
        IsInBowl ? "先把甜甜圈从碗里拿出来"
        : thing.Name == SauceName && CookingStep == Fried ? "把甜甜圈拖进碗里蘸一蘸"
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

    /// <summary>The paper travels with the doughnut, and casts the shadow for both.</summary>
    protected internal override void OnPacked()
    {
        if (Table.Paper is not { } paper)
            return;

        doughnut.Need<Sprite>("影子").IsOn = false;
        paper.Need("糖罐影子").ActiveSelf = true;
    }
}
