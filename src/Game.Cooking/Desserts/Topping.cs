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
    /// <summary>Shadows are so soft that a few of them make an even one.</summary>
    private const int ParticlesPerShadow = 10;

    private readonly List<Mark> marks = [];
    private int bases;
    private ToppingPainter? look;
    private Vector3 lastNozzle;
    private float owed;

    /// <summary>Drawn from for each particle.</summary>
    public SKColor[] Colors { get; set; } = [SKColors.White];

    /// <summary>The colour that shade leads to, and that of the rim.</summary>
    public SKColor Dark { get; set; } = new(0xff7a4526);

    /// <summary>The width of the outline of a stroke; 0 for none.</summary>
    public float Rim { get; set; }

    /// <summary>The share of a particle's width that shines.</summary>
    public float Gloss { get; set; }

    /// <summary>Loose particles fall from above, bounce, and differ in turn and size.</summary>
    public bool IsLoose { get; set; }

    /// <summary>How many particles in a row of a stroke overlap; no outline is drawn between them.</summary>
    public int Overlap { get; set; }

    /// <summary>Whether new particles of a stroke throw a soft shadow on the dish and on what the stroke crosses.</summary>
    [NotASetting]
    public bool IsShading { get; set; }

    /// <summary>The most particles that it can have.</summary>
    public int Max { get; set; } = 3000;

    public float StartSize { get; set; } = 0.1f;

    /// <summary>1 leaves new particles their colour, 0 makes them <see cref="Dark"/>.</summary>
    public float Light { get; set; } = 1;

    /// <summary>How many particles come in a second.</summary>
    public float RateOverTime { get; set; }

    /// <summary>How many particles come for each unit that the nozzle moves.</summary>
    public float RateOverDistance { get; set; }

    /// <summary>Particles land within this distance of the nozzle.</summary>
    public float Radius { get; set; }

    /// <summary>Where particles land. Moving it leaves a trail of them; <see cref="JumpTo"/> doesn't.</summary>
    [NotASetting]
    public Vector3 Nozzle { get; set; }

    /// <summary>Where loose particles start, seen from where they land.</summary>
    public Vector2 FallFrom { get; set; } = new(0, 0.25f);

    public int Count => marks.Count - bases;

    internal float PixelsPerWorldUnit => World.PixelsPerUnit / Object.Scale.X;

    public override SKRect Bounds => marks.Count > 0 ? ToppingPainter.AreaOf(this) : default;

    public override bool Hits(Vector2 point) => false;

    /// <summary>The distance from the middle of a dish's top, which is seen at a slant.</summary>
    public static float DistanceOnDome(Vector2 point, Vector2 centre) =>
        new Vector2(point.X - centre.X, (point.Y - centre.Y) * 1.3f - 0.1f).Length();

    /// <summary>The farthest point in a direction that its particles cover, in the object's own units.</summary>
    public Vector2 EdgeTowards(Vector2 way)
    {
        const float radius = 0.4f;
        return marks.Select(mark => (mark.At * new Vector2(1, -1) + radius * mark.Size * way) / World.PixelsPerUnit)
            .MaxBy(point => Vector2.Dot(point, way));
    }

    public void JumpTo(Vector3 place) => Nozzle = lastNozzle = place;

    /// <summary>Lets the nozzle close a fifth of the gap to the pointer, which smooths a shaky stroke.</summary>
    public void Trail(Vector2 pointer) => Nozzle = Vector3.Lerp(Nozzle, new Vector3(pointer, Nozzle.Z), 0.2f);

    /// <summary>Lets one particle out in the next tick, so that a mere tap leaves something.</summary>
    public IEnumerator LzPlayOne()
    {
        yield return null;
        Emit(Nozzle);
    }

    /// <summary>Lays a base under the particles that come next. It counts for nothing.</summary>
    /// <param name="size">Its width in particles.</param>
    public void LayBase(Vector3 place, float size)
    {
        float width = size * StartSize * PixelsPerWorldUnit;
        marks.Add(new Mark(ToDrawing(place), default, width, 0, Colors[0], World.Time.Now) { IsBase = true });
        bases++;
    }

    /// <summary>Lets out so many particles for each unit that the nozzle moves; a size of -1 keeps theirs.</summary>
    public void LzPlay(float Count, float startsize = -1)
    {
        RateOverDistance = Count;
        StartSize = startsize < 0 ? StartSize : startsize;
    }

    public void Stop() => RateOverTime = RateOverDistance = 0;

    public void Emit(Vector3 place)
    {
        if (Count >= Max)
            return;

        var dice = World.Random;
        var (sin, cos) = MathF.SinCos(dice.NextSingle() * MathF.Tau);
        place += new Vector3(cos, sin * 0.8f, 0) * (Radius * MathF.Sqrt(dice.NextSingle()));
        float size = StartSize * PixelsPerWorldUnit * (IsLoose ? 0.85f + 0.3f * dice.NextSingle() : 1);
        marks.Add(new Mark(ToDrawing(place), FallFrom * new Vector2(PixelsPerWorldUnit, -PixelsPerWorldUnit), size,
            IsLoose ? dice.NextSingle() * MathF.Tau : 0, Mark.Mix(Dark, Colors[dice.Next(Colors.Length)], Light), World.Time.Now)
        {
            IsShading = IsShading && marks.Count % ParticlesPerShadow == 0,
        });
    }

    private Vector2 ToDrawing(Vector3 place) => Object.ToLocal(place).AsVector2() * new Vector2(World.PixelsPerUnit, -World.PixelsPerUnit);

    public override void Draw(Painter painter)
    {
        if (marks.Count > 0 && Picture is { } picture)
            (look ??= new ToppingPainter(this, marks, picture)).Draw(painter);
    }

    protected override void Destroyed() => look?.Dispose();

    protected override void LateTick()
    {
        float due = RateOverTime * World.Time.Delta + RateOverDistance * Vector3.Distance(lastNozzle, Nozzle);
        float next = 1 - owed;
        for (owed += due; owed >= 1; owed--, next++)
            Emit(Vector3.Lerp(lastNozzle, Nozzle, next / due));

        lastNozzle = Nozzle;
    }
}
