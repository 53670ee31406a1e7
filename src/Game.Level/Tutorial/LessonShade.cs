/*
 * Fills a large rectangle with Tint and leaves holes in it. CutOut gathers the holes into one
 * path, and Draw clips that path out before it fills; until the first CutOut the whole area is
 * filled. The path is kept from frame to frame and belongs to this object, so CutOut disposes of
 * the old one and Destroyed of the last.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace LevelScene;

/// <summary>Darkens the whole stage but for some patches, which join where they touch.</summary>
public sealed class LessonShade : Visual
{
    private const float Reach = 3000;
    private const float Rounding = 22;
    private const float Overlap = 6;

    private SKPath? shape;

    public override SKRect Bounds => new(-Reach, -Reach, Reach, Reach);

    /// <summary>Middles and size are in local units.</summary>
    public void CutOut(IEnumerable<Vector2> middles, Vector2 size)
    {
        // Each patch grows by Overlap on every side, so patches one cell apart and one cell wide
        // overlap by 12 and leave no dark seam.
        var half = (size * World.PixelsPerUnit / 2) + new Vector2(Overlap);
        using var patches = new SKPathBuilder();
        foreach (var middle in middles.Select(middle => middle * World.PixelsPerUnit))
        {
            // Y is negated because the canvas counts downwards and the middles upwards.
            patches.AddRoundRect(
                new SKRect(middle.X - half.X, -middle.Y - half.Y, middle.X + half.X, -middle.Y + half.Y), Rounding, Rounding);
        }

        shape?.Dispose();
        shape = patches.Detach();
    }

    public override void Draw(Painter painter)
    {
        painter.Canvas.Save();
        if (shape != null)
            painter.Canvas.ClipPath(shape, SKClipOperation.Difference, antialias: true);

        painter.Canvas.DrawRect(Bounds, painter.Fill(Tint));
        painter.Canvas.Restore();
    }

    protected override void Destroyed() => shape?.Dispose();
}
