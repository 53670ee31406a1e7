using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene;

/// <summary>
/// Draws a topping. Hundreds of overlapping dabs are too much for a software renderer in every frame, so particles that have come to
/// rest are stamped into one picture, once. The body of a stroke is stamped some particles behind its rim, and the gloss behind that:
/// so a stroke has an outline wherever it crosses itself, but none between neighbours.
/// </summary>
internal sealed class ToppingPainter : IDisposable
{
    private const float FallSeconds = 0.35f;
    private const int Side = 1024, Batch = 8;

    /// <summary>World units from a dish's origin to the edges of the stamped picture.</summary>
    private const float Reach = 1.25f;

    /// <summary>How far below a stroke its shadow falls, in world units.</summary>
    private const float ShadowDrop = 0.1f;

    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    private readonly Topping topping;
    private readonly List<Mark> marks;
    private readonly SKImage particle;
    private readonly SKRect area;
    private readonly SKBitmap pixels = new(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul);
    private readonly SKCanvas sheet;
    private readonly SKRect[] frames = new SKRect[Batch];
    private readonly SKRotationScaleMatrix[] places = new SKRotationScaleMatrix[Batch];
    private readonly SKColor[] tints = new SKColor[Batch];

    /// <summary>For each <see cref="Layer"/>, how many of the marks are stamped for good.</summary>
    private readonly int[] stamped = new int[3];

    /// <summary>The stamped picture, as it was copied last.</summary>
    private SKImage? settled;

    /// <summary>The part of the sheet that has something on it, in its pixels.</summary>
    private SKRectI covered;

    public ToppingPainter(Topping topping, List<Mark> marks, Picture picture)
    {
        this.topping = topping;
        this.marks = marks;
        area = AreaOf(topping);

        int side = Math.Max(12, (int)(topping.StartSize * topping.PixelsPerWorldUnit * Side / area.Width * 1.5f));
        particle = picture.Rasterize(side, side);
        Array.Fill(frames, SKRect.Create(side, side));
        sheet = new SKCanvas(pixels);
        sheet.Clear();
        sheet.Scale(Side / area.Width);
        sheet.Translate(-area.Left, -area.Top);
    }

    private enum Layer { Rim, Body, Gloss }

    public static SKRect AreaOf(Topping topping)
    {
        float half = Reach * topping.PixelsPerWorldUnit;
        return new SKRect(-half, -half, half, half);
    }

    public void Draw(Painter painter)
    {
        Settle();
        var paint = painter.Tinted(topping.Tint);
        if (settled != null)
        {
            float unit = area.Width / Side;
            var place = SKMatrix.CreateScaleTranslation(unit, unit, area.Left, area.Top).MapRect(covered);
            painter.Canvas.DrawImage(settled, place, smooth, paint);
        }

        // The fresh end of a thick stroke looks the same with a few of its dabs, but not without a base and the first dab on it.
        int stride = Math.Max(1, topping.Overlap / 16);
        for (int mark = stamped[(int)Layer.Body]; mark < marks.Count; mark++)
        {
            if (marks[mark].IsBase || (mark > 0 && marks[mark - 1].IsBase))
                Stamp(painter.Canvas, Layer.Body, mark, mark + 1, 1, paint);
        }

        Stamp(painter.Canvas, Layer.Body, stamped[(int)Layer.Body], marks.Count, stride, paint);
        Stamp(painter.Canvas, Layer.Gloss, stamped[(int)Layer.Gloss], marks.Count, stride, paint);
    }

    public void Dispose()
    {
        foreach (var part in (ReadOnlySpan<IDisposable?>)[settled, sheet, pixels, particle])
            part?.Dispose();
    }

    /// <summary>Stamps what has come to rest since the last frame, and copies the sheet if that changed it.</summary>
    private void Settle()
    {
        int stampedBefore = stamped.Sum();
        int resting = stamped[(int)Layer.Rim];
        while (resting < marks.Count && Air(marks[resting]) == 0)
        {
            Cover(marks[resting]);
            resting++;
        }

        // In small steps, with the body close behind the rim. In one go all rims would lie under all bodies, and a stroke that crosses
        // itself would have no outline there.
        while (stamped[(int)Layer.Rim] < resting)
            StampUpTo(Math.Min(resting, stamped[(int)Layer.Rim] + Batch), topping.Overlap);

        // A stroke that has ended gets its whole body.
        if (topping.RateOverDistance == 0)
            StampUpTo(resting, lag: 0);

        if (stamped.Sum() == stampedBefore || covered.Width == 0 || covered.Height == 0)
            return;

        using var all = pixels.PeekPixels();
        using var used = all.ExtractSubset(covered);
        settled?.Dispose();
        settled = SKImage.FromPixelCopy(used);
    }

    /// <param name="count">How many marks have a rim then.</param>
    /// <param name="lag">By how many marks the body stays behind the rim, and the gloss behind the body.</param>
    private void StampUpTo(int count, int lag)
    {
        for (int mark = stamped[(int)Layer.Rim]; mark < count; mark++)
        {
            if (marks[mark].IsShading)
                Shade(marks[mark]);
        }

        for (int layer = 0; layer < stamped.Length; layer++)
        {
            int end = Math.Max(stamped[layer], count - layer * lag);
            Stamp(sheet, (Layer)layer, stamped[layer], end, 1, null);
            stamped[layer] = end;
        }
    }

    /// <summary>Draws a part of a stroke's shadow. It's narrower than the stroke, as there may be only air at its sides.</summary>
    private void Shade(Mark mark)
    {
        const byte opacity = 38;
        using var soft = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, mark.Size * 0.1f);
        using var paint = new SKPaint { Color = topping.Dark.WithAlpha(opacity), MaskFilter = soft };
        sheet.DrawCircle(mark.At.X, mark.At.Y + ShadowDrop * topping.PixelsPerWorldUnit, mark.Size * 0.3f, paint);
    }

    /// <summary>Widens the covered part of the sheet by a mark and its shadow.</summary>
    private void Cover(Mark mark)
    {
        // Loose particles are turned, so their corners reach farther.
        float half = mark.Size * (topping.IsLoose ? 0.75f : 0.55f);
        if (mark.IsShading)
            half += ShadowDrop * topping.PixelsPerWorldUnit;

        var around = SKRect.Create(mark.At.X - half, mark.At.Y - half, 2 * half, 2 * half);
        var box = SKRectI.Round(sheet.TotalMatrix.MapRect(around));
        box.Inflate(4, 4);
        covered = SKRectI.Intersect(covered.IsEmpty ? box : SKRectI.Union(covered, box), new SKRectI(0, 0, Side, Side));
    }

    /// <summary>The share of its fall that a particle has before it.</summary>
    private float Air(Mark mark)
    {
        double fallen = (topping.World.Time.Now - mark.Born) / FallSeconds;
        if (!topping.IsLoose || fallen >= 1)
            return 0;

        // Never 0 before the end: a bounce touches the dish in between.
        return Math.Max(1 - Ease.OutBounce.At((float)fallen), 0.001f);
    }

    /// <summary>Draws one layer of every so many marks of a range, in batches.</summary>
    private void Stamp(SKCanvas canvas, Layer layer, int from, int to, int stride, SKPaint? paint)
    {
        bool isLeftOut = (layer == Layer.Rim && topping.Rim == 0) || (layer == Layer.Gloss && topping.Gloss == 0);
        if (isLeftOut || from >= to)
            return;

        // Counted from the end, so that the newest particle is always among them.
        int next = from + (to - 1 - from) % stride;
        while (next < to)
        {
            // Places that stay empty in the last batch draw nothing.
            Array.Clear(places);
            for (int i = 0; i < Batch && next < to; i++)
            {
                (places[i], tints[i]) = Pose(marks[next], layer);
                next += stride;
            }

            canvas.DrawAtlas(particle, frames, places, tints, SKBlendMode.Modulate, smooth, paint);
        }
    }

    private (SKRotationScaleMatrix, SKColor) Pose(Mark mark, Layer layer)
    {
        var (at, size, tint) = layer switch
        {
            Layer.Rim => (mark.At, mark.Size + 2 * topping.Rim * area.Width / (2 * Reach), topping.Dark),
            Layer.Gloss => (mark.At - new Vector2(0.1f, 0.18f) * mark.Size, mark.Size * topping.Gloss,
                Mark.Mix(mark.Color, SKColors.White, 0.4f)),
            _ => (mark.At, mark.Size, mark.Color),
        };
        float air = Air(mark), middle = particle.Width / 2f;
        at += mark.From * air;
        return (SKRotationScaleMatrix.Create(size / particle.Width, mark.Turn + 2 * air, at.X, at.Y, middle, middle), tint);
    }
}
