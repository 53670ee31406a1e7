using Engine;
using SkiaSharp;

namespace MatchBoard;

/// <summary>The ring that two colour bombs send over the board. As a picture it would cost the whole screen, hole and all.</summary>
public sealed class RainbowWave : Visual
{
    private const float Radius = 200, Band = 5;

    private static readonly SKColor[] colours = [0xffff7f8f, 0xffffb454, 0xffffe066, 0xff8fdc72, 0xff63c8f0, 0xffa98cf0];

    public override SKRect Bounds => new(-Radius, -Radius, Radius, Radius);

    public override void Draw(Painter painter)
    {
        for (int i = 0; i < colours.Length; i++)
            painter.Canvas.DrawCircle(0, 0, Radius - ((i + .5f) * Band), painter.Stroke(colours[i].WithAlpha(Tint.Alpha), Band));
    }
}
