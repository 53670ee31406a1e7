using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene.Coffee;

/// <summary>
/// The surface of a latte as pixels. Everything is painted by plain arithmetic and nothing by a renderer, so the same strokes give the
/// same bytes on every machine. Points count in pixels from the lower left corner.
/// </summary>
public sealed class LatteBoard : IDisposable
{
    /// <summary>The coffee, and room around it for the largest block of the needle.</summary>
    public const int Side = 824;

    /// <summary>Pixels in a world unit, when the cup is seen from above.</summary>
    public const float PixelsPerUnit = 100 / 1.2037f;

    /// <summary>Pixels in the side of the picture that is judged, and world units that it covers.</summary>
    public const int SampleSide = 100;
    public const float SampleUnits = 8.4f;

    private const int Radius = 366;
    private const int First = (Side / 2) - Radius - 1;
    private const int Across = (2 * Radius) + 2;

    private static readonly SKColor crema = new(0xc0, 0x7f, 0x48);
    private static readonly SKColor darkCrema = new(0x94, 0x55, 0x2a);

    /// <summary>What <see cref="Undo"/> brings back.</summary>
    private readonly SKColor[] colors = new SKColor[Across * Across];

    private readonly Smear smear = new();

    public LatteBoard()
    {
        m_texture.Fill(darkCrema.WithAlpha(0));
        Clear();
    }

    public static Vector2 Middle => new(Side / 2);

    public Texture m_texture { get; } = new(Side, Side);

    /// <summary>Freezes the strokes so far: this is the picture that <see cref="Undo"/> returns to.</summary>
    public void CaptureScreenshot()
    {
        for (int y = 0; y < Across; y++)
            Row(y).CopyTo(colors.AsSpan(y * Across));
    }

    public void Undo() => m_texture.Write(First, First, Across, Across, colors);

    /// <summary>Pours a disc with a smooth edge. What lies beside the coffee is lost.</summary>
    /// <param name="spared">A colour that stays, such as the gloss on a line of sauce.</param>
    public void Dab(Vector2 at, float radius, SKColor colour, SKColor spared = default)
    {
        int bottom = Math.Max(First, (int)(at.Y - radius) - 1);
        int top = Math.Min(First + Across - 1, (int)(at.Y + radius) + 1);
        for (int y = bottom; y <= top; y++)
        {
            float rise = y + 0.5f - at.Y;
            float reach = HalfChord(radius + 0.5f, rise);
            float solid = HalfChord(radius - 0.5f, rise) - 0.5f;
            float coffee = HalfChord(Radius - 2, y + 0.5f - Middle.Y);
            var row = m_texture.Row(y);
            int last = (int)MathF.Min(at.X + reach, Middle.X + coffee - 1);
            for (int x = (int)MathF.Max(at.X - reach, Middle.X - coffee); x <= last; x++)
            {
                if (row[x] == spared)
                    continue;

                float aside = x + 0.5f - at.X;
                row[x] = MathF.Abs(aside) <= solid ? colour
                    : Mix(row[x], colour, Math.Clamp(radius + 0.5f - new Vector2(aside, rise).Length(), 0, 1));
            }
        }

        m_texture.Changed((int)(at.X - radius) - 1, bottom, (int)(2 * radius) + 4, Math.Max(0, top - bottom + 1));
    }

    /// <summary>One step of the needle; false when it is too long or too near the border to be drawn.</summary>
    public bool draw(Vector2 position1, Vector2 position2, float brush) => smear.Step(m_texture, position1, position2, brush);

    /// <summary>The small picture that is judged. Its pixels are picked, never mixed.</summary>
    public Texture Sample()
    {
        const float Step = SampleUnits * PixelsPerUnit / SampleSide;
        var sample = new Texture(SampleSide, SampleSide);
        for (int y = 0; y < SampleSide; y++)
        {
            var from = m_texture.Row(Source(y));
            var to = sample.Row(y);
            for (int x = 0; x < SampleSide; x++)
                to[x] = from[Source(x)];
        }

        return sample;

        static int Source(int pixel) => (int)((Side / 2) + ((pixel + 0.5f - (SampleSide / 2)) * Step));
    }

    public void Dispose() => m_texture.Dispose();

    private Span<SKColor> Row(int y) => m_texture.Row(First + y).Slice(First, Across);

    /// <summary>Back to plain coffee.</summary>
    public void Clear()
    {
        for (int y = First; y < First + Across; y++)
        {
            var row = m_texture.Row(y);
            for (int x = First; x < First + Across; x++)
            {
                float distance = Vector2.Distance(new Vector2(x + 0.5f, y + 0.5f), Middle);
                float edge = Math.Clamp(((distance / Radius) - 0.7f) / 0.3f, 0, 1);
                row[x] = Mix(crema, darkCrema, edge).WithAlpha((byte)(255 * Math.Clamp(Radius - distance, 0, 1)));
            }
        }

        m_texture.Changed(First, First, Across, Across);
    }

    private static float HalfChord(float radius, float rise) => MathF.Sqrt(MathF.Max(0, (radius * radius) - (rise * rise)));

    private static SKColor Mix(SKColor from, SKColor to, float share) =>
        Smear.Colour(Vector3.Lerp(Smear.Numbers(from), Smear.Numbers(to), share));
}
