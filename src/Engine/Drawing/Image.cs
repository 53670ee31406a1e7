using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A picture that fills the rectangle of an interface object; without one, the tint fills it.</summary>
public sealed class Image : PictureVisual, INeedsRect
{
    public Image() => CatchesPointer = true;

    /// <summary>Keeps the picture's own proportions inside the rectangle.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>Rounds the corners of a plain colour.</summary>
    public float Radius { get; set; }

    /// <summary>
    /// How far the picture reaches beyond the rectangle: left, top, right, bottom. Edges and shadows lie there and catch nothing, except
    /// for those of a button, which is pressed by its edge, too.
    /// </summary>
    public Vector4 Overhang { get; set; }

    /// <summary>How much is shown, for bars and clocks.</summary>
    public float FillAmount { get; set; } = 1;

    public ImageFill Fill { get; set; }

    public override SKRect Bounds
    {
        get
        {
            var inner = base.Bounds;
            return new SKRect(inner.Left - Overhang.X, inner.Top - Overhang.Y, inner.Right + Overhang.Z, inner.Bottom + Overhang.W);
        }
    }

    internal override int? Look => Picture is { Texture: not null } or { IsDestroyed: true }
        ? null
        : HashCode.Combine(Picture, Bounds, Tint, KeepAspect, Radius, Crisp, HashCode.Combine(Fill, FillAmount));

    public override bool Hits(Vector2 point) =>
        base.Bounds.Contains(point.X, point.Y) || (Bounds.Contains(point.X, point.Y) && Get<TapControl>() != null);

    public override void Draw(Painter painter)
    {
        var bounds = Bounds;
        var canvas = painter.Canvas;
        if (Fill != ImageFill.None && FillAmount < 1)
        {
            if (FillAmount <= 0)
                return;

            canvas.Save();

            if (Fill == ImageFill.Bar)
                bounds = ClipBar(canvas, bounds);
            else
                ClipFill(canvas, bounds);

            DrawWhole(painter, bounds);
            canvas.Restore();
        }
        else
        {
            DrawWhole(painter, bounds);
        }
    }

    internal static void Rehearse(Painter painter)
    {
        var canvas = painter.Canvas;
        var bounds = SKRect.Create(150, 90);
        using var image = Picture.StandIn("").Rasterize(50, 50);
        foreach (var tint in (SKColor[])[SKColors.White, SKColors.Coral])
        {
            canvas.DrawImage(image, bounds, new SKSamplingOptions(SKFilterMode.Linear), painter.Tinted(tint));
            canvas.DrawImageNinePatch(image, new SKRectI(20, 20, 30, 30), bounds, SKFilterMode.Linear, painter.Tinted(tint));
        }

        canvas.DrawRect(bounds, painter.Fill(SKColors.Coral));
    }

    /// <summary>Only the most usual way, for clips of which there are many kinds.</summary>
    internal static void RehearsePlain(Painter painter)
    {
        using var image = Picture.StandIn("").Rasterize(50, 50);
        painter.Canvas.DrawImage(image, SKRect.Create(150, 90), new SKSamplingOptions(SKFilterMode.Linear), painter.Tinted(SKColors.White));
    }

    private void DrawWhole(Painter painter, SKRect bounds)
    {
        if (Picture is not { } shown)
        {
            if (Radius > 0)
                painter.Canvas.DrawRoundRect(bounds, Radius, Radius, painter.Fill(Tint));
            else
                painter.Canvas.DrawRect(bounds, painter.Fill(Tint));

            return;
        }

        if (KeepAspect)
            bounds = bounds.AspectFit(shown.Size);

        DrawPicture(painter, shown, bounds);
    }

    /// <summary>Pushes the picture out to the left, inside its own round outline: both ends stay round at any length.</summary>
    private SKRect ClipBar(SKCanvas canvas, SKRect b)
    {
        using var outline = new SKRoundRect(b, b.Height / 2);
        canvas.ClipRoundRect(outline, antialias: true);
        b.Offset(-b.Width * (1 - FillAmount), 0);
        return b;
    }

    private void ClipFill(SKCanvas canvas, SKRect b)
    {
        var (width, height) = (b.Width * FillAmount, b.Height * FillAmount);
        switch (Fill)
        {
            case ImageFill.Right:
                canvas.ClipRect(b with { Right = b.Left + width });
                break;
            case ImageFill.Left:
                canvas.ClipRect(b with { Left = b.Right - width });
                break;
            case ImageFill.Up:
                canvas.ClipRect(b with { Top = b.Bottom - height });
                break;
            case ImageFill.Down:
                canvas.ClipRect(b with { Bottom = b.Top + height });
                break;
            case ImageFill.Clock:
                using (var pie = new SKPathBuilder())
                {
                    float radius = b.Width + b.Height;
                    pie.MoveTo(b.MidX, b.MidY);
                    pie.ArcTo(SKRect.Create(b.MidX - radius, b.MidY - radius, 2 * radius, 2 * radius), -90, 360 * FillAmount, false);
                    pie.Close();
                    using var path = pie.Detach();
                    canvas.ClipPath(path, antialias: true);
                }
                break;
        }
    }
}

/// <summary>The way in which an image fills up.</summary>
public enum ImageFill { None, Right, Left, Up, Down, Clock, Bar }
