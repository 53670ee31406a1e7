using SkiaSharp;

namespace Engine;

public enum ParticleShape { Dot, Soft, Star, Heart, Steam, Sparkle, Ring, Paper, Leaf, Coin }

/// <summary>
/// The pictures of the shapes: white, to be tinted, each in a row of frames that turn it over. Made once and shared by all worlds.
/// </summary>
internal static class ParticleShapes
{
    public const int Frames = 8;
    public const int Side = 64;

    private static readonly SKImage?[] made = new SKImage?[Enum.GetValues<ParticleShape>().Length];

    public static SKImage Get(ParticleShape shape)
    {
        lock (made)
            return made[(int)shape] ??= Make(shape);
    }

    private static SKImage Make(ParticleShape shape)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Side * Frames, Side, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Clear();

        for (int frame = 0; frame < Frames; frame++)
        {
            canvas.Save();
            canvas.ClipRect(SKRect.Create(frame * Side, 0, Side, Side));
            canvas.Translate((frame + 0.5f) * Side, Side / 2f);

            // Half a turn over all frames; seen from behind a shape looks the same.
            canvas.Scale(Side / 2f * MathF.Max(MathF.Abs(MathF.Cos(frame * MathF.PI / Frames)), 0.08f), Side / 2f);
            Draw(canvas, shape);
            canvas.Restore();
        }

        return surface.Snapshot();
    }

    /// <summary>Draws into the square from -1 to 1, y down.</summary>
    private static void Draw(SKCanvas canvas, ParticleShape shape)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        switch (shape)
        {
            case ParticleShape.Dot:
                canvas.DrawCircle(0, 0, 0.9f, paint);
                break;
            case ParticleShape.Soft:
                DrawSoft(canvas, paint, 0, 0, 1, 255);
                break;
            case ParticleShape.Steam:
                DrawSoft(canvas, paint, -0.28f, 0.2f, 0.66f, 150);
                DrawSoft(canvas, paint, 0.3f, 0.24f, 0.6f, 130);
                DrawSoft(canvas, paint, 0.02f, -0.26f, 0.7f, 170);
                break;
            case ParticleShape.Ring:
                paint.Style = SKPaintStyle.Stroke;
                paint.StrokeWidth = 0.16f;
                canvas.DrawCircle(0, 0, 0.86f, paint);
                break;
            case ParticleShape.Paper:
                canvas.DrawRoundRect(SKRect.Create(-0.55f, -0.85f, 1.1f, 1.7f), 0.12f, 0.12f, paint);
                break;
            case ParticleShape.Coin:
                DrawCoin(canvas, paint);
                break;
            default:
                using (var path = SKPath.ParseSvgPathData(Outline(shape)))
                    canvas.DrawPath(path, paint);
                break;
        }
    }

    private static string Outline(ParticleShape shape) => shape switch
    {
        ParticleShape.Star =>
            "M0-.95 Q.08-.95.14-.82L.3-.42.74-.36Q1-.3.84-.1L.52.2.62.66Q.64.92.4.82L0 "
                + ".6-.4.82Q-.64.92-.62.66L-.52.2-.84-.1Q-1-.3-.74-.36L-.3-.42-.14-.82Q-.08-.95 0-.95Z",
        ParticleShape.Heart =>
            "M0 .86C-.5.5-.95.12-.95-.32-.95-.7-.68-.86-.46-.86-.24-.86-.08-.74 "
                + "0-.56.08-.74.24-.86.46-.86.68-.86.95-.7.95-.32.95.12.5.5 0 .86Z",
        ParticleShape.Leaf => "M0-.95C.5-.6.62-.1.42.34.32.56.18.7.05.76L.05.95-.05.95-.05.76C-.18.7-.32.56-.42.34-.62-.1-.5-.6 0-.95Z",
        _ => "M0-1Q.08-.16.16-.16 .16-.08 1 0 .16.08.16.16 .08.16 0 1-.08.16-.16.16-.16.08-1 0-.16-.08-.16-.16-.08-.16 0-1Z",
    };

    private static void DrawSoft(SKCanvas canvas, SKPaint paint, float x, float y, float radius, byte alpha)
    {
        using var shader = SKShader.CreateRadialGradient(new SKPoint(x, y), radius,
            [SKColors.White.WithAlpha(alpha), SKColors.White.WithAlpha((byte)(alpha * 0.45f)), SKColors.White.WithAlpha(0)],
            [0, 0.5f, 1], SKShaderTileMode.Clamp);
        paint.Shader = shader;
        canvas.DrawCircle(x, y, radius, paint);
        paint.Shader = null;
    }

    private static void DrawCoin(SKCanvas canvas, SKPaint paint)
    {
        paint.Color = new SKColor(0xffb8b8b8);
        canvas.DrawCircle(0, 0, 0.94f, paint);
        paint.Color = SKColors.White;
        canvas.DrawCircle(0, 0, 0.74f, paint);
        paint.Color = new SKColor(0xffcfcfcf);
        canvas.DrawRoundRect(SKRect.Create(-0.14f, -0.42f, 0.28f, 0.84f), 0.1f, 0.1f, paint);
    }
}
