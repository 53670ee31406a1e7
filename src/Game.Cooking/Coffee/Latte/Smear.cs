/*
 * Pulls a square of pixels along with one needle step and blurs it slightly. Step copies the
 * square around the start into one buffer, Warp builds the shifted picture in the other, and
 * WriteSoftened averages that back onto the board. They share the buffers and the current width,
 * so they must run in that order. The colour conversions also serve LatteBoard's mixing and
 * pHash's greys.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace CookingScene.Coffee;

/// <summary>Drags the colours around the needle along with it, and softens them. The outline of the coffee stays as it is.</summary>
internal sealed class Smear
{
    private const float LongestStep = 45;

    /// <summary>
    /// Rows lie end to end, width cells each. The buffers only grow, so a narrower brush leaves old
    /// cells behind its own.
    /// </summary>
    private Vector3[] colours = [];
    private Vector3[] warped = [];
    private int width;

    public static Vector3 Numbers(SKColor colour) => new(colour.Red, colour.Green, colour.Blue);

    /// <summary>
    /// Adding 0.5 rounds instead of cutting off: 127.6 gives 128. The result is opaque, so callers
    /// restore any other alpha.
    /// </summary>
    public static SKColor Colour(Vector3 numbers) => new((byte)(numbers.X + 0.5f), (byte)(numbers.Y + 0.5f), (byte)(numbers.Z + 0.5f));

    public bool Step(Texture board, Vector2 from, Vector2 to, float brush)
    {
        // Brush 2 gives a square of 75 pixels.
        width = (int)((brush * 15) + 45);
        int half = width / 2;
        int left = (int)from.X - half;
        int bottom = (int)from.Y - half;
        bool isInside = left >= 0 && bottom >= 0 && left + width <= board.Width && bottom + width <= board.Height;
        if (!isInside || Vector2.Distance(from, to) > LongestStep)
            return false;

        if (colours.Length < width * width)
        {
            colours = new Vector3[width * width];
            warped = new Vector3[width * width];
        }

        Read(board, left, bottom);
        Warp((to - from) * ((0.2f * brush) + 0.4f), half);
        WriteSoftened(board, left, bottom);
        return true;
    }

    private void Read(Texture board, int left, int bottom)
    {
        for (int y = 0; y < width; y++)
        {
            var row = board.Row(bottom + y).Slice(left, width);
            for (int x = 0; x < width; x++)
                colours[x + (y * width)] = Numbers(row[x]);
        }
    }

    /// <summary>The middle takes its colour from a whole push behind it, the rim of the circle from its own place.</summary>
    private void Warp(Vector2 push, int half)
    {
        float radius = half - 10;
        for (int y = 0; y < width; y++)
        {
            for (int x = 0; x < width; x++)
            {
                // Falls from 1 in the middle to 0 at the radius; farther out, pixels are copied
                // unshifted.
                float pull = 1 - (new Vector2(x - half, y - half).Length() / radius);
                warped[x + (y * width)] = pull > 0 ? Between(new Vector2(x, y) - (push * pull)) : colours[x + (y * width)];
            }
        }
    }

    private Vector3 Between(Vector2 at)
    {
        // Leaves room for the right and upper neighbours: at width 75, 73.999 reads cells 73 and
        // 74.
        at = Vector2.Clamp(at, Vector2.Zero, new Vector2(width - 1.001f));
        var (x, y) = ((int)at.X, (int)at.Y);
        int cell = x + (y * width);
        var lower = Vector3.Lerp(colours[cell], colours[cell + 1], at.X - x);
        var upper = Vector3.Lerp(colours[cell + width], colours[cell + width + 1], at.X - x);
        return Vector3.Lerp(lower, upper, at.Y - y);
    }

    private void WriteSoftened(Texture board, int left, int bottom)
    {
        // The outermost ring lacks neighbours to average, so it is left alone.
        for (int y = 1; y < width - 1; y++)
        {
            var row = board.Row(bottom + y).Slice(left, width);
            for (int x = 1, cell = 1 + (y * width); x < width - 1; x++, cell++)
            {
                var sum = warped[cell] + warped[cell - 1] + warped[cell + 1] + warped[cell - width] + warped[cell + width];
                row[x] = Colour(sum * 0.2f).WithAlpha(row[x].Alpha);
            }
        }

        board.Changed(left, bottom, width, width);
    }
}
