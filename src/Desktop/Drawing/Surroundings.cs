using Engine;
using SkiaSharp;

namespace Desktop;

/// <summary>
/// What a window shows beside the upright picture of the game: the wallpaper of the cafe, with the picture's shadow on it.
/// </summary>
public sealed class Surroundings(PictureLibrary pictures) : IDisposable
{
    private const float ShadowWidth = 48;

    private readonly SKPaint shadow = MakeShadow();
    private SKPaint? wallpaper;
    private float scale;

    /// <param name="area">Where the game's picture lies.</param>
    public void Draw(SKCanvas canvas, SKSizeI size, SKRectI area)
    {
        if (area.Width >= size.Width && area.Height >= size.Height)
            return;

        var paper = Wallpaper(area.Width / World.Screen.X);
        ReadOnlySpan<SKRectI> strips =
        [
            new(0, 0, area.Left, size.Height), new(area.Right, 0, size.Width, size.Height),
            new(area.Left, 0, area.Right, area.Top), new(area.Left, area.Bottom, area.Right, size.Height),
        ];
        foreach (var strip in strips)
        {
            if (strip.Width > 0 && strip.Height > 0)
                canvas.DrawRect(strip, paper);
        }

        if (area.Left > 0)
            Shade(canvas, new(area.Left, 0), -1, size.Height);
        if (area.Right < size.Width)
            Shade(canvas, new(area.Right, 0), 1, size.Height);
    }

    public void Dispose()
    {
        wallpaper?.Dispose();
        shadow.Dispose();
    }

    private SKPaint Wallpaper(float wanted)
    {
        if (wallpaper != null && wanted == scale)
            return wallpaper;

        wallpaper?.Dispose();
        scale = wanted;
        var picture = pictures.Load("Window/pattern");
        using var tile = picture.Rasterize(Math.Max(1, (int)(picture.Width * scale)), Math.Max(1, (int)(picture.Height * scale)));
        using var shader = tile.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat);
        return wallpaper = new SKPaint { Shader = shader };
    }

    private void Shade(SKCanvas canvas, SKPoint edge, int direction, int height)
    {
        canvas.Save();
        canvas.Translate(edge);
        canvas.Scale(ShadowWidth * scale * direction, height);
        canvas.DrawRect(0, 0, 1, 1, shadow);
        canvas.Restore();
    }

    // One unit wide, so that the same serves both sides at any size.
    private static SKPaint MakeShadow()
    {
        using var shader = SKShader.CreateLinearGradient(
            default, new SKPoint(1, 0), [new SKColor(0x5a3a2418), new SKColor(0x003a2418)], SKShaderTileMode.Clamp);
        return new SKPaint { Shader = shader };
    }
}
