using System.Numerics;
using Engine;
using SkiaSharp;

namespace Gloabal;

/// <summary>Darkens its rectangle but for a hole with a bright rim.</summary>
public sealed class GuideShade : Visual
{
    private const float Corner = 30;
    private const float RimWidth = 8;

    private static readonly SKColor rim = new(0xff, 0xf6, 0xe6);

    /// <summary>In the coordinates of the object, y up; empty for none.</summary>
    [NotASetting]
    public SKRect Hole { get; set; }

    /// <summary>Lets touches in the hole through to what lies behind.</summary>
    [NotASetting]
    public bool IsOpen { get; set; }

    public bool HoleHas(Vector2 point) => Hole.Contains(point.X, point.Y);

    // Drawing runs y down.
    public override bool Hits(Vector2 point) => !(IsOpen && HoleHas(point with { Y = -point.Y }));

    public override void Draw(Painter painter)
    {
        if (Tint.Alpha == 0) return;
        var canvas = painter.Canvas;
        if (Hole.IsEmpty)
        {
            canvas.DrawRect(Bounds, painter.Fill(Tint));
            return;
        }
        using var hole = new SKRoundRect(new SKRect(Hole.Left, -Hole.Bottom, Hole.Right, -Hole.Top), Corner);
        int state = canvas.Save();
        canvas.ClipRoundRect(hole, SKClipOperation.Difference, antialias: true);
        canvas.DrawRect(Bounds, painter.Fill(Tint));
        canvas.RestoreToCount(state);
        canvas.DrawRoundRect(hole, painter.Stroke(rim, RimWidth));
    }
}
