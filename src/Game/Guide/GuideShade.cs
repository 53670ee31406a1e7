using System.Numerics;
using Engine;
using SkiaSharp;

namespace Gloabal;

/// <summary>Darkens its rectangle but for a hole with a bright rim, and for what else is to be seen.</summary>
public sealed class GuideShade : Visual
{
    private const float Corner = 30;
    private const float RimWidth = 8;

    private static readonly SKColor rim = new(0xff, 0xf6, 0xe6);

    /// <summary>In the coordinates of the object, y up; empty for none.</summary>
    [NotASetting]
    public SKRect Hole { get; set; }

    /// <summary>What is framed and light in place of the hole, in the coordinates of the object, y up; null for the hole itself.</summary>
    [NotASetting]
    public IReadOnlyList<SKRect>? Focus { get; set; }

    /// <summary>
    /// Areas that stay light but can't be touched, in the coordinates of the object, y up. Each has the corners of the card that it is:
    /// a light corner beside a round one would look like a sheet that lies behind the card.
    /// </summary>
    [NotASetting]
    public IReadOnlyList<(SKRect Area, float Corner)> Lit { get; set; } = [];

    /// <summary>
    /// Lets touches in the hole through to what lies behind. Without a hole all pass, so that the player can look for the thing.
    /// </summary>
    [NotASetting]
    public bool IsOpen { get; set; }

    /// <summary>An area that always lets touches through, in the coordinates of the object, y up; empty for none.</summary>
    [NotASetting]
    public SKRect WayOut { get; set; }

    public bool HoleHas(Vector2 point) => Hole.Contains(point.X, point.Y);

    // Drawing runs y down.
    public override bool Hits(Vector2 point) =>
        !WayOut.Contains(point.X, -point.Y) && !(IsOpen && (Hole.IsEmpty || HoleHas(point with { Y = -point.Y })));

    public override void Draw(Painter painter)
    {
        if (Tint.Alpha == 0)
            return;

        var canvas = painter.Canvas;
        int state = canvas.Save();
        foreach (var (area, corner) in Lit)
            Spare(canvas, area, corner);
        var framed = Focus ?? (Hole.IsEmpty ? [] : [Hole]);
        foreach (var area in framed)
            Spare(canvas, area, Corner);

        canvas.DrawRect(Bounds, painter.Fill(Tint));
        canvas.RestoreToCount(state);

        foreach (var area in framed)
        {
            using var frame = Rounded(area, Corner);
            canvas.DrawRoundRect(frame, painter.Stroke(rim, RimWidth));
        }
    }

    private static void Spare(SKCanvas canvas, SKRect area, float corner)
    {
        using var rounded = Rounded(area, corner);
        canvas.ClipRoundRect(rounded, SKClipOperation.Difference, antialias: true);
    }

    private static SKRoundRect Rounded(SKRect area, float corner) =>
        new(new SKRect(area.Left, -area.Bottom, area.Right, -area.Top), corner);
}
