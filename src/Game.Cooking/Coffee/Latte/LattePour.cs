using System.Numerics;
using SkiaSharp;

namespace CookingScene.Coffee;

/// <summary>A stroke of foam or sauce. It trails the pointer a little, and the faster it goes the thinner it gets.</summary>
public sealed class LattePour(LatteBoard board)
{
    /// <summary>Ticks in which a stroke pours without moving, and so grows to a dot.</summary>
    private const int WellingUp = 26;
    private const float StartSpeed = 0.3f;
    private const float GlossWidth = 0.45f;

    /// <summary>How far dabs of foam stray from the line, as a part of its width. Foam has no edge as sharp as that of a sauce.</summary>
    private const float Scatter = 0.02f;

    /// <summary>Turns by this angle, in radians, never meet again.</summary>
    private const float GoldenAngle = 2.39996f;

    private readonly RecentWay recent = new();
    private LatteTool tool;
    private float brush;
    private Vector2 place;
    private float sinceDab;
    private int ticks;
    private int dabs;

    /// <summary>The colours of a tool's line and of the gloss along its middle. Both are judged as this tool.</summary>
    public static (SKColor Body, SKColor? Gloss) ColoursOf(LatteTool tool) => tool switch
    {
        LatteTool.Chocolate => (new SKColor(62, 24, 8), new SKColor(84, 36, 13)),
        LatteTool.Caramel => (new SKColor(247, 104, 8), new SKColor(255, 120, 18)),
        _ => (new SKColor(234, 223, 206), null),
    };

    /// <summary>The width of the line in world units.</summary>
    /// <param name="moved">World units that the stroke has gone in the last 20 ticks.</param>
    public static float WidthOf(LatteTool tool, float brush, float moved)
    {
        if (tool != LatteTool.Foam)
            return MathF.Max(0.2f, ((2 * brush * brush) - moved) * 0.1f);

        float width = FoamOf(brush, moved);
        return width < 0.3f ? 0.31f : width;
    }

    /// <summary>The width of a line of foam before the thinnest ones are widened. For a quick stroke it's below 0.</summary>
    private static float FoamOf(float brush, float moved) => ((3 * brush * brush) - moved) * 0.15f;

    /// <summary>Starts a stroke at a point of the board.</summary>
    public void LzPlayOne(LatteTool poured, float brushValue, Vector2 at)
    {
        tool = poured;
        brush = brushValue;
        place = at;
        ticks = 0;
        dabs = 0;
        sinceDab = 0;
        recent.Begin(StartSpeed);
    }

    /// <summary>One tick on the way to a point of the board. Returns the world units gone.</summary>
    public float Towards(Vector2 goal)
    {
        var from = place;
        var to = Vector2.Lerp(from, goal, 0.2f);
        float moved = Vector2.Distance(from, to) / LatteBoard.PixelsPerUnit;
        recent.Add(moved);
        place = to;

        float width = WidthOf(tool, brush, recent.Length);
        if (ticks++ < WellingUp)
            Dab(to, width);

        float gap = 1 / (40 - ((tool == LatteTool.Foam ? 8 : 10) * width));
        for (sinceDab += moved; sinceDab >= gap; sinceDab -= gap)
            Dab(Vector2.Lerp(to, from, MathF.Min(1, (sinceDab - gap) / moved)), width);

        return moved;
    }

    private void Dab(Vector2 at, float width)
    {
        if (tool == LatteTool.Foam)
            at += Stray();

        var (body, gloss) = ColoursOf(tool);
        float radius = width / 2 * LatteBoard.PixelsPerUnit;
        board.Dab(at, radius, body, gloss ?? default);
        if (gloss is { } shine)
            board.Dab(at, radius * GlossWidth, shine);
    }

    /// <summary>How far the next dab of foam lies from the line. No dice, so that the same stroke always gives the same picture.</summary>
    private Vector2 Stray()
    {
        dabs++;
        float farthest = MathF.Max(0, FoamOf(brush, recent.Length)) * Scatter * LatteBoard.PixelsPerUnit;
        var (sin, cos) = MathF.SinCos(dabs * GoldenAngle);
        return farthest * MathF.Sqrt(dabs * 0.618f % 1) * new Vector2(cos, sin);
    }
}
