using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A picture in the world: 100 of its pixels are one unit.</summary>
public sealed class Sprite : PictureVisual
{
    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    /// <summary>A size of its own in pixels; pictures with slices stretch to it.</summary>
    public Vector2? Size { get; set; }

    public override SKRect Bounds
    {
        get
        {
            if (Picture is not { } p)
                return default;

            var size = Size ?? new Vector2(p.Width, p.Height);
            var pivot = new Vector2(FlipX ? 1 - p.Pivot.X : p.Pivot.X, FlipY ? 1 - p.Pivot.Y : p.Pivot.Y);
            return SKRect.Create(-pivot.X * size.X, (pivot.Y - 1) * size.Y, size.X, size.Y);
        }
    }

    public override void Draw(Painter painter)
    {
        if (Picture is not { } shown)
            return;

        var bounds = Bounds;
        if (FlipX || FlipY)
            painter.Canvas.Scale(FlipX ? -1 : 1, FlipY ? -1 : 1, bounds.MidX, bounds.MidY);

        DrawPicture(painter, shown, bounds);
    }
}
