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

    private float untilNext;
    private bool isPouring;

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
        AudioManager.Instance.PlaySoundAsync(tool switch
        {
            CookingToolEnum.IceCube => SoundAudioEnum.Cooking_ShovelIcecubeSound,
            _ => $"Cooking_PickUp{tool}",
        });
    }

    public void PutDown(CookingToolEnum tool)
    {
        Vessel.PunchScale(new Vector3(0.1f, -0.12f, 0), 0.35f, vibrato: 4);
        AudioManager.Instance.PlaySoundAsync(tool == CookingToolEnum.IceCube
            ? SoundAudioEnum.Cooking_PutDownShovelIcecubeSound
            : $"Cooking_PutDown{tool}");
    }

    /// <summary>Pours for one tick.</summary>
    public void PourInto(CookingCup cup, CookingToolEnum tool)
    {
        if (!isPouring) Begin();
        bool isLiquid = tool == CookingToolEnum.Zodizi;
        if (cup.AmountOf(tool) >= (isLiquid ? MostLiquid : MostIngredient))
        {
            Dry();
            return;
        }
        if (isLiquid) Stream!.Tint = CupLook.DrinkColor;
        Stream?.RunInto(cup.Look);
        untilNext -= World.Time.Delta;
        if (isLiquid) cup.Fill(tool, LiquidASecond * World.Time.Delta);
        if (untilNext > 0) return;
        untilNext = isLiquid ? 0.9f : SecondsAPortion;
        if (!isLiquid) cup.Fill(tool, Portion);
        if (Vessel.Active && !isLiquid) Vessel.PunchScale(new Vector3(0.08f, -0.08f, 0), 0.3f);
        AudioManager.Instance.PlaySoundAsync(SoundOf(tool, cup));
    }

    public void End()
    {
        if (!isPouring) return;
        isPouring = false;
        Dry();
        Vessel.TurnTo(Vector3.Zero, TiltSeconds).Ease(Ease.OutBack);
    }

    private void Begin()
    {
        isPouring = true;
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

/// <summary>A liquid on its way from the vessel's mouth to the rim of a cup. Inside the cup, the cup draws it.</summary>
public sealed class PourStream : Visual
{
    private const float Speed = 2600;

    private Vector3 end;
    private CupLook? cup;
    private float head;
    private float tail;
    private float time;

    public float Width { get; set; } = 16;

    public override SKRect Bounds => new(-400, -100, 400, 900);

    public void RunInto(CupLook into)
    {
        var rim = into.Mouth;
        end = rim with { X = Math.Clamp(Object.Position.X, rim.X - 0.5f, rim.X + 0.5f) };
        if (cup == null)
        {
            head = 0;
            tail = 0;
        }
        cup = into;
    }

    /// <summary>Ends the stream. The liquid that has left the mouth still falls.</summary>
    public void Dry() => cup = null;

    public override void Draw(Painter painter)
    {
        if (head <= tail) return;
        var way = (end - Object.Position) * World.PixelsPerUnit;
        float length = MathF.Max(-way.Y, 1);
        const int steps = 10;
        using var builder = new SKPathBuilder();
        for (int i = 0; i <= steps; i++) Point(i, 1);
        for (int i = steps; i >= 0; i--) Point(i, -1);
        builder.Close();
        using var path = builder.Detach();
        painter.Canvas.DrawPath(path, painter.Fill(Tint));
        painter.Canvas.DrawLine(X(0.1f) - (Width * 0.16f), Y(0.1f), X(0.9f) - (Width * 0.1f),
            Y(0.9f), painter.Stroke(SKColors.White.WithAlpha(90), Width * 0.16f));

        void Point(int i, int side)
        {
            float share = (float)i / steps;
            float half = Width / 2 * (1 - (0.3f * share)) * (1 + (0.14f * MathF.Sin((share * 9) - (time * 22))));
            if (i == 0 && side == 1) builder.MoveTo(X(share) + half, Y(share));
            else builder.LineTo(X(share) + (side * half), Y(share));
        }

        float Y(float share) => tail + ((head - tail) * share);
        float X(float share) => way.X * MathF.Sqrt(MathF.Min(Y(share) / length, 1));
    }

    protected override void Tick()
    {
        float delta = World.Time.Delta;
        time += delta;
        if (cup.Alive() == null && head <= tail) return;
        float length = MathF.Max((Object.Position.Y - end.Y) * World.PixelsPerUnit, 1);
        head = MathF.Min(head + (Speed * delta), length);
        if (cup.Alive() == null) tail = MathF.Min(tail + (Speed * delta), length);
        if (head >= length && head > tail && cup.Alive() is { } filled)
            filled.Filling.RunIn(Tint, (end.X - filled.Mouth.X) * World.PixelsPerUnit, Width * 0.7f);
    }
}
