using System.Collections;
using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene;

/// <summary>
/// What one tool has put on a dish: grains, pieces, or the dabs that make up a line of sauce or cream. A nozzle that moves in the world
/// lets them out; they land on the dish and stay for good, and their number is the amount that the judge sees. Lengths are world units.
/// </summary>
public sealed class Topping : PictureVisual
{
    private const float FallSeconds = 0.35f;

    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly List<Mark> marks = [];
    private SKRect[] frames = [];
    private SKRotationScaleMatrix[] places = [];
    private SKColor[] tints = [];
    private Vector3 lastNozzle;
    private float owed;

    /// <summary>Drawn from for each particle.</summary>
    public SKColor[] Colors { get; set; } = [SKColors.White];

    /// <summary>The colour that shade leads to, and that of the rim.</summary>
    public SKColor Dark { get; set; } = new(0xff7a4526);

    /// <summary>The width of a line around all particles together; 0 for none.</summary>
    public float Rim { get; set; }

    /// <summary>The share of a particle's width that shines.</summary>
    public float Gloss { get; set; }

    /// <summary>Loose particles fall from above, bounce, and differ in turn and size.</summary>
    public bool IsLoose { get; set; }

    /// <summary>Draws only every n-th particle, where they are large and lie much closer than they are wide.</summary>
    public int Stride { get; set; } = 1;

    public int Max { get; set; } = 3000;

    public float StartSize { get; set; } = 0.1f;

    /// <summary>1 leaves new particles their colour, 0 makes them <see cref="Dark"/>.</summary>
    public float Light { get; set; } = 1;

    public float RateOverTime { get; set; }

    public float RateOverDistance { get; set; }

    /// <summary>Particles land within this distance of the nozzle.</summary>
    public float Radius { get; set; }

    /// <summary>Where particles land. Moving it leaves a trail of them; <see cref="JumpTo"/> doesn't.</summary>
    [NotASetting]
    public Vector3 Nozzle { get; set; }

    /// <summary>Where loose particles start, seen from where they land.</summary>
    public Vector2 FallFrom { get; set; } = new(0, 0.25f);

    public int Count => marks.Count;

    public override SKRect Bounds => marks.Count > 0 ? new SKRect(-1e4f, -1e4f, 1e4f, 1e4f) : default;

    public override bool Hits(Vector2 point) => false;

    /// <summary>The distance from the middle of a dish's top, which is seen at a slant.</summary>
    public static float DistanceOnDome(Vector2 point, Vector2 centre) =>
        new Vector2(point.X - centre.X, (point.Y - centre.Y) * 1.3f - 0.1f).Length();

    public void JumpTo(Vector3 place) => Nozzle = lastNozzle = place;

    /// <summary>Lets the nozzle close a fifth of the gap to the pointer, which smooths a shaky stroke.</summary>
    public void Trail(Vector2 pointer) => Nozzle = Vector3.Lerp(Nozzle, new Vector3(pointer, Nozzle.Z), 0.2f);

    /// <summary>Lets one particle out in the next tick, so that a mere tap leaves something.</summary>
    public IEnumerator LzPlayOne()
    {
        yield return null;
        Emit(Nozzle);
    }

    public void Stop() => RateOverTime = RateOverDistance = 0;

    public void Emit(Vector3 place)
    {
        if (marks.Count >= Max) return;
        var dice = World.Random;
        var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
        place += new Vector3(cos, sin * 0.8f, 0) * (Radius * MathF.Sqrt(dice.NextSingle()));
        var at = Object.ToLocal(place) * World.PixelsPerUnit;
        float size = StartSize * PixelsPerWorldUnit * (IsLoose ? 0.85f + 0.3f * dice.NextSingle() : 1);
        marks.Add(new Mark(new Vector2(at.X, -at.Y), FallFrom * new Vector2(PixelsPerWorldUnit, -PixelsPerWorldUnit), size,
            IsLoose ? dice.NextSingle() * MathF.Tau : 0, Mix(Dark, Colors[dice.Next(Colors.Length)], Light), World.Time.Now));
    }

    public override void Draw(Painter painter)
    {
        if (Picture is not { } picture) return;
        var image = painter.Rasters.Get(picture, (int)picture.Width, (int)picture.Height);
        if (Rim > 0) DrawLayer(painter, image, Layer.Rim);
        DrawLayer(painter, image, Layer.Body);
        if (Gloss > 0) DrawLayer(painter, image, Layer.Gloss);
    }

    protected override void LateTick()
    {
        float due = RateOverTime * World.Time.Delta + RateOverDistance * Vector3.Distance(lastNozzle, Nozzle);
        float next = 1 - owed;
        for (owed += due; owed >= 1; owed--, next++) Emit(Vector3.Lerp(lastNozzle, Nozzle, next / due));
        lastNozzle = Nozzle;
    }

    private float PixelsPerWorldUnit => World.PixelsPerUnit / Object.Scale.X;

    private static SKColor Mix(SKColor from, SKColor to, float share)
    {
        byte Part(byte a, byte b) => (byte)float.Lerp(a, b, Math.Clamp(share, 0, 1));
        return new SKColor(Part(from.Red, to.Red), Part(from.Green, to.Green), Part(from.Blue, to.Blue), to.Alpha);
    }

    private void DrawLayer(Painter painter, SKImage image, Layer layer)
    {
        int shown = (marks.Count + Stride - 1) / Stride;
        if (shown > places.Length)
        {
            // The arrays are drawn whole; what is left over at their end has no size.
            int length = (int)BitOperations.RoundUpToPowerOf2((uint)shown);
            (frames, places, tints) = (new SKRect[length], new SKRotationScaleMatrix[length], new SKColor[length]);
        }
        Array.Fill(frames, SKRect.Create(image.Width, image.Height));
        float rim = 2 * Rim * PixelsPerWorldUnit;
        for (int i = 0; i < shown; i++)
        {
            var mark = marks[i * Stride];
            var (at, size, tint) = layer switch
            {
                Layer.Rim => (mark.At, mark.Size + rim, Dark),
                Layer.Gloss => (mark.At - new Vector2(0.1f, 0.18f) * mark.Size, mark.Size * Gloss, Mix(mark.Color, SKColors.White, 0.45f)),
                _ => (mark.At, mark.Size, mark.Color),
            };
            float air = IsLoose ? 1 - Ease.OutBounce.At(Math.Min(1, (float)(World.Time.Now - mark.Born) / FallSeconds)) : 0;
            at += mark.From * air;
            places[i] = SKRotationScaleMatrix.Create(size / image.Width, mark.Turn + 2 * air, at.X, at.Y, image.Width / 2f, image.Height / 2f);
            tints[i] = tint;
        }
        painter.Canvas.DrawAtlas(image, frames, places, tints, SKBlendMode.Modulate, smooth, painter.Tinted(Tint));
    }

    private enum Layer { Rim, Body, Gloss }

    /// <summary>A particle, in drawing coordinates.</summary>
    private readonly record struct Mark(Vector2 At, Vector2 From, float Size, float Turn, SKColor Color, double Born);
}
