using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Something flat that is drawn: a picture, a text, a line. It draws in design pixels, x right, y down, around its pivot.
/// </summary>
public abstract class Visual : Component
{
    /// <summary>Higher orders are drawn over lower ones, whatever their place in the tree.</summary>
    public int Order { get; set; }

    /// <summary>Multiplied with the colours; its alpha makes the visual see-through.</summary>
    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>Whether it shows only inside or outside of the sprite masks.</summary>
    public Masking Masking { get; set; }

    /// <summary>Catches the pointer where it is drawn.</summary>
    public bool CatchesPointer { get; set; }

    /// <summary>The part that it can cover, in its own drawing coordinates.</summary>
    public virtual SKRect Bounds => Object.Rect is { } rect ? SKRect.Create(rect.Min.X, -rect.Max.Y, rect.Width, rect.Height) : default;

    /// <summary>From the drawing coordinates to the world.</summary>
    internal Matrix4x4 DrawingToWorld
    {
        get
        {
            var unit = Unit;
            return Matrix4x4.CreateScale(unit, -unit, 1) * Object.Matrix;
        }
    }

    /// <summary>A design pixel in the units of the object.</summary>
    private protected virtual float Unit => Object.Rect != null ? 1 : 1 / World.PixelsPerUnit;

    public abstract void Draw(Painter painter);

    /// <summary>Whether a point of the drawing coordinates belongs to the visual.</summary>
    public virtual bool Hits(Vector2 point) => Bounds.Contains(point.X, point.Y);
}

/// <summary>What visuals draw with.</summary>
public sealed class Painter(PictureRasters rasters)
{
    private readonly SKPaint paint = new() { IsAntialias = true };
    private (SKColor Color, SKColorFilter? Filter) lastTint = (SKColors.White, null);

    public SKCanvas Canvas { get; internal set; } = null!;

    public PictureRasters Rasters => rasters;

    /// <summary>The opacity that the groups above leave to the visual, from 0 to 1.</summary>
    public float Alpha { get; internal set; }

    /// <summary>A paint to fill with, reset at each call.</summary>
    public SKPaint Fill(SKColor color)
    {
        paint.Reset();
        paint.IsAntialias = true;
        paint.Color = Fade(color);
        return paint;
    }

    public SKPaint Stroke(SKColor color, float width)
    {
        var stroke = Fill(color);
        stroke.Style = SKPaintStyle.Stroke;
        stroke.StrokeWidth = width;
        stroke.StrokeJoin = SKStrokeJoin.Round;
        stroke.StrokeCap = SKStrokeCap.Round;
        return stroke;
    }

    /// <summary>A paint for pictures: tinted and faded.</summary>
    public SKPaint Tinted(SKColor tint)
    {
        var result = Fill(new SKColor(255, 255, 255, tint.Alpha));
        var solid = tint.WithAlpha(255);
        if (solid == SKColors.White) return result;
        if (lastTint.Color != solid)
        {
            lastTint.Filter?.Dispose();
            lastTint = (solid, SKColorFilter.CreateBlendMode(solid, SKBlendMode.Modulate));
        }
        result.ColorFilter = lastTint.Filter;
        return result;
    }

    private SKColor Fade(SKColor color) => Alpha >= 1 ? color : color.WithAlpha((byte)MathF.Round(color.Alpha * Alpha));
}
