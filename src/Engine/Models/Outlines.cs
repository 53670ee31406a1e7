using System.Numerics;

namespace Engine;

/// <summary>Makes round what a model's outline draws with few points.</summary>
internal static class Outlines
{
    private const int Steps = 3;

    /// <summary>The cosine of the sharpest bend that stands for a curve.</summary>
    private const float SoftBend = .6f;

    /// <summary>
    /// Draws a curve through the points of a closed outline wherever it bends softly. Sharp corners and what lies between two of them stay.
    /// </summary>
    public static Vector2[] Soften(ReadOnlySpan<Vector2> outline)
    {
        int count = outline.Length;
        var result = new List<Vector2>(count * Steps);
        for (int i = 0; i < count; i++)
        {
            Vector2 a = outline[(i + count - 1) % count], b = outline[i], c = outline[(i + 1) % count], d = outline[(i + 2) % count];
            result.Add(b);
            bool bendsBefore = IsSoft(a, b, c), bendsAfter = IsSoft(b, c, d);
            if (!bendsBefore && !bendsAfter)
                continue;

            if (!bendsBefore)
                a = 2 * b - c;
            if (!bendsAfter)
                d = 2 * c - b;
            for (int step = 1; step < Steps; step++)
                result.Add(Curve.At(a, b, c, d, step / (float)Steps));
        }

        return [.. result];
    }

    private static bool IsSoft(Vector2 before, Vector2 corner, Vector2 after) =>
        before != corner && corner != after
            && Vector2.Dot(Vector2.Normalize(corner - before), Vector2.Normalize(after - corner)) > SoftBend;
}
