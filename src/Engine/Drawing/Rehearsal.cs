using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws pictures, particles and a shine that nobody sees. A GPU's driver compiles a program for each new kind of drawing, and these
/// would hold up the first dialog that scrolls a list or throws confetti. In steps, so that no picture of the game waits for all.
/// </summary>
internal sealed class Rehearsal
{
    private static readonly Action<Painter>[] steps =
    [
        Particles.Rehearse,
        Shine.Rehearse,
        DrawFlat,
        DrawInRoundBar,
        DrawCrisp,
        DrawMasked,
        painter => DrawClipped(painter, SKRect.Create(10, 10, 60, 60), DrawFlat),
        // Heads in a list: one that is seen whole, and those that its end cuts through the middle or through the rounding.
        painter => DrawHead(painter, -20, 120),
        painter => DrawHead(painter, -20, 50),
        painter => DrawHead(painter, 50, 120),
        painter => DrawHead(painter, -20, 90),
        painter => DrawHead(painter, 10, 120),
        painter =>
        {
            // They lie pixel on pixel.
            painter.Canvas.ResetMatrix();
            RestingFlats.Rehearse(painter);
        },
    ];

    private int next;

    /// <summary>Draws the next kind; false when there is none left.</summary>
    public bool Step(Painter painter)
    {
        if (next == steps.Length)
            return false;

        var canvas = painter.Canvas;
        canvas.Save();

        // Pictures that lie pixel on pixel have programs of their own, but dialogs grow as they open.
        canvas.Translate(99.3f, 99.6f);
        canvas.Scale(.57f);
        steps[next++](painter);
        canvas.Restore();
        return true;
    }

    private static void DrawFlat(Painter painter)
    {
        using var texture = new Texture(8, 8);
        Image.Rehearse(painter);
        texture.Draw(painter.Canvas, SKRect.Create(90, 60), painter.Tinted(SKColors.White), smooth: true);
    }

    // The pieces of a board. They fade as they come and go, and lie pixel on pixel while they rest.
    private static void DrawCrisp(Painter painter)
    {
        using var image = Picture.StandIn("").Rasterize(50, 50);
        foreach (var sampling in (SKSamplingOptions[])[new(SKFilterMode.Linear), SKSamplingOptions.Default])
        {
            foreach (var tint in (SKColor[])[SKColors.White, SKColors.White.WithAlpha(99), SKColors.Coral])
            {
                var paint = painter.Tinted(tint);
                paint.IsAntialias = false;
                painter.Canvas.DrawImage(image, SKRect.Create(150, 90), sampling, paint);
            }
        }
    }

    private static void DrawMasked(Painter painter)
    {
        int before = painter.Canvas.Save();
        Renderer.BeginMasked(painter.Canvas, SKRect.Create(100, 60));
        Image.RehearsePlain(painter);
        Renderer.BeginMask(painter.Canvas, Masking.Inside);
        Image.RehearsePlain(painter);
        painter.Canvas.RestoreToCount(before);
    }

    // A bar that fills up pushes its picture out of a round outline.
    private static void DrawInRoundBar(Painter painter)
    {
        using var outline = new SKRoundRect(SKRect.Create(20, 20, 200, 40), 20);
        painter.Canvas.ClipRoundRect(outline, antialias: true);
        DrawFlat(painter);
    }

    private static void DrawHead(Painter painter, float top, float bottom)
    {
        using var frame = new SKRoundRect(SKRect.Create(0, 0, 100, 100), 24);
        painter.Canvas.ClipRoundRect(frame, antialias: true);
        DrawClipped(painter, new SKRect(-20, top, 120, bottom), Image.RehearsePlain);
    }

    private static void DrawClipped(Painter painter, SKRect clip, Action<Painter> draw)
    {
        painter.Canvas.ClipRect(clip, antialias: true);
        draw(painter);
    }
}
