using SkiaSharp;

namespace Engine;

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
        if (solid == SKColors.White)
            return result;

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
