using SkiaSharp;

namespace Engine;

/// <summary>A band of light that runs over the image of its object again and again.</summary>
public sealed class Shine : Visual
{
    private const byte Strength = 200;
    private static readonly SKColor bright = SKColors.White.WithAlpha(Strength), clear = SKColors.White.WithAlpha(0);

    private SKShader? band;
    private double start;

    /// <summary>The band's width as a part of the way that it goes.</summary>
    public float Width { get; set; } = .15f;

    /// <summary>Its direction in degrees.</summary>
    public float Direction { get; set; } = 45;

    /// <summary>Seconds that it runs.</summary>
    public float Duration { get; set; } = 1;

    /// <summary>Seconds between two runs.</summary>
    public float Pause { get; set; } = 1;

    public override void Draw(Painter painter)
    {
        float way = (float)((World.Time.Now - start) % (Duration + Pause)) / Duration;
        if (way >= 1 || Object.Get<Image>() is not { Picture: { } picture } image)
            return;

        Draw(painter, picture, image.Bounds, way, band ??= MakeBand(), Width, Direction);
    }

    internal static void Rehearse(Painter painter)
    {
        using var band = MakeBand();
        Draw(painter, Picture.StandIn(""), SKRect.Create(-75, -45, 150, 90), 0, band, .15f, 45);
    }

    // The light is cut out of the image's shape by its own colours; a layer for that would cost many times as much.
    private static void Draw(Painter painter, Picture picture, SKRect bounds, float way, SKShader band, float width, float direction)
    {
        float reach = (bounds.Width + bounds.Height) / 2;
        var toBand = SKMatrix.CreateTranslation(bounds.MidX, bounds.MidY)
            .PreConcat(SKMatrix.CreateRotationDegrees(direction))
            .PreConcat(SKMatrix.CreateScale(reach * width * 2, reach * 2))
            .PreConcat(SKMatrix.CreateTranslation((way * 2 - 1) / (width * 2) * (1 + width), 0));
        var image = painter.Rasters.Get(picture, (int)bounds.Width, (int)bounds.Height);
        var toImage = SKMatrix.CreateTranslation(bounds.Left, bounds.Top)
            .PreConcat(SKMatrix.CreateScale(bounds.Width / image.Width, bounds.Height / image.Height));
        using var shape = image.ToShader(SKShaderTileMode.Decal, SKShaderTileMode.Decal,
            new SKSamplingOptions(SKFilterMode.Linear), toImage);
        using var light = band.WithLocalMatrix(toBand);
        using var cut = SKShader.CreateCompose(shape, light, SKBlendMode.SrcIn);
        var paint = painter.Fill(SKColors.White);
        paint.Shader = cut;
        painter.Canvas.DrawRect(bounds, paint);
    }

    protected override void Enabled() => start = World.Time.Now;

    protected override void Destroyed() => band?.Dispose();

    private static SKShader MakeBand() =>
        SKShader.CreateLinearGradient(new SKPoint(-.5f, 0), new SKPoint(.5f, 0), [clear, bright, clear], null, SKShaderTileMode.Clamp);
}
