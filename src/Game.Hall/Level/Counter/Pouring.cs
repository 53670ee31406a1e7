using System.Numerics;
using Engine;
using GameScene;
using SkiaSharp;

/// <summary>Pours an ingredient: its vessel tilts, and the content runs, trickles or falls into the cup below.</summary>
public sealed class Pouring : Component
{
    /// <summary>The amount of one portion, the unit in which recipes count. Five portions fill a cup.</summary>
    public const float Portion = 0.3f;

    public const float MostLiquid = 2.7f, MostIngredient = 3.6f;

    public static readonly SKColor ChocolateColor = new(0xff5a3322), CaramelColor = new(0xffe09a2e);

    private const float LiquidASecond = 0.6f, SecondsAPortion = 0.36f, TiltSeconds = 0.22f;

    // Recipes want exact counts. So a short touch gives one portion, and only who goes on holding gets more.
    private const float SecondsAfterFirstPortion = 0.7f;

    /// <summary>A drink runs all the time, but is heard now and then.</summary>
    private const float SecondsBetweenSplashes = 0.9f;

    // A full cup is what everybody orders. The stream rests there, so that the player can let go without haste.
    private const float SecondsAtMark = 0.9f, Hairbreadth = 0.002f;

    private float untilNext;
    private float untilOverfull;
    private bool isFirst;
    private bool isPouring;

    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>The angle at which the vessel pours.</summary>
    public float Tilt { get; set; } = 40;

    /// <summary>The object that tilts.</summary>
    public SceneObject Vessel { get; set; } = null!;

    /// <summary>The stream from the vessel's mouth. Ingredients in pieces have none.</summary>
    public PourStream? Stream { get; set; }

    public Particles? Dust { get; set; }

    public void PickUp(CookingToolEnum tool)
    {
        Vessel.PunchScale(new Vector3(0.12f, 0.12f, 0), 0.4f, vibrato: 4);
        Audio.PlaySoundAsync(tool switch
        {
            CookingToolEnum.IceCube => SoundAudioEnum.Cooking_ShovelIcecubeSound,
            _ => $"Cooking_PickUp{tool}",
        });
    }

    public void PutDown(CookingToolEnum tool)
    {
        Vessel.PunchScale(new Vector3(0.1f, -0.12f, 0), 0.35f, vibrato: 4);
        Audio.PlaySoundAsync(tool == CookingToolEnum.IceCube
            ? SoundAudioEnum.Cooking_PutDownShovelIcecubeSound
            : $"Cooking_PutDown{tool}");
    }

    /// <summary>Pours for one tick.</summary>
    public void PourInto(CookingCup cup, CookingToolEnum tool)
    {
        if (!isPouring)
            Begin();

        bool isLiquid = tool == CookingToolEnum.Zodizi;
        if (cup.AmountOf(tool) >= (isLiquid ? MostLiquid : MostIngredient))
        {
            Dry();
            return;
        }

        if (untilOverfull > 0)
        {
            untilOverfull -= World.Time.Delta;
            Dry();
            return;
        }

        if (isLiquid)
            Stream!.Tint = CupLook.DrinkColor;

        Stream?.RunInto(cup.Look);
        untilNext -= World.Time.Delta;
        if (isLiquid)
            cup.Fill(tool, DropOf(cup));
        if (untilNext > 0)
            return;

        float secondsOfSolid = isFirst ? SecondsAfterFirstPortion : SecondsAPortion;
        untilNext = isLiquid ? SecondsBetweenSplashes : secondsOfSolid;
        isFirst = false;
        if (!isLiquid)
            cup.Fill(tool, Portion);
        if (Vessel.Active && !isLiquid)
            Vessel.PunchScale(new Vector3(0.08f, -0.08f, 0), 0.3f);

        Audio.PlaySoundAsync(SoundOf(tool, cup));
    }

    /// <summary>How much of the drink runs in this tick. It ends at the mark, and the stream rests there.</summary>
    private float DropOf(CookingCup cup)
    {
        float drop = LiquidASecond * World.Time.Delta;
        float missing = CustomerManager.Instance.aCupOfTime - cup.AmountOf(CookingToolEnum.Zodizi);
        if (missing <= 0 || drop < missing)
            return drop;

        untilOverfull = SecondsAtMark;
        return missing + Hairbreadth;
    }

    public void End()
    {
        if (!isPouring)
            return;

        isPouring = false;
        Dry();
        Vessel.TurnTo(Vector3.Zero, TiltSeconds).Ease(Ease.OutBack);
    }

    private void Begin()
    {
        isPouring = true;
        isFirst = true;
        untilOverfull = 0;
        untilNext = TiltSeconds * 0.7f;
        Vessel.TurnTo(new Vector3(0, 0, Tilt), TiltSeconds).Ease(Ease.OutQuad);
        Dust?.Play();
    }

    private void Dry()
    {
        Stream?.Dry();
        Dust?.Stop();
    }

    private static string SoundOf(CookingToolEnum tool, CookingCup cup) => tool switch
    {
        CookingToolEnum.Zodizi when cup.AmountOf(CookingToolEnum.IceCube) > 0 => SoundAudioEnum.Cooking_IcecubeInCupAddZodiziSound,
        CookingToolEnum.Zodizi => SoundAudioEnum.Cooking_CupAddZodiziSound,
        CookingToolEnum.IceCube when cup.AmountOf(CookingToolEnum.Zodizi) > 0 => SoundAudioEnum.Cooking_CupAddIceCubeSound,
        CookingToolEnum.IceCube when cup.GetToolType() >= CookingToolEnum.PaperCup1 => SoundAudioEnum.Cooking_EmptyPaperCupAddIceCubeSound,
        CookingToolEnum.IceCube => SoundAudioEnum.Cooking_EmptyCupAddIceCubeSound,
        CookingToolEnum.Icecream => SoundAudioEnum.Cooking_CupAddIcecreamSound,
        CookingToolEnum.Chocolate or CookingToolEnum.Caramel => SoundAudioEnum.Cooking_CupAddChocolateSound,
        _ => SoundAudioEnum.Cooking_CupAddWhiteSugarSound,
    };
}
