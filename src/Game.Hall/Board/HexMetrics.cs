using System.Numerics;

/// <summary>The measures of the flat-topped hexagons, in world units.</summary>
public static class HexMetrics
{
    public const float outerRadius = 0.7f;
    public const float innerRadius = 0.6062177f;

    /// <summary>The factor by which the places stand further apart than their size needs, which leaves a gap.</summary>
    public const float GAP = 1.026f;

    public const float distance = 2 * innerRadius;

    internal const float ColumnStep = 1.5f * outerRadius * GAP, RowStep = distance * GAP;

    /// <summary>The corners of a hexagon in order. The first is repeated at the end.</summary>
    public static readonly Vector3[] corners =
    [
        new(outerRadius, 0, 0),
        new(outerRadius / 2, -innerRadius, 0),
        new(-outerRadius / 2, -innerRadius, 0),
        new(-outerRadius, 0, 0),
        new(-outerRadius / 2, innerRadius, 0),
        new(outerRadius / 2, innerRadius, 0),
        new(outerRadius, 0, 0),
    ];

    /// <summary>Even columns stand half a row higher than odd ones.</summary>
    internal static float Raise(int column) => column % 2 == 0 ? 0.5f : 0;
}

/// <summary>The column and row of a place.</summary>
public readonly record struct HexCoordinates(int x, int y)
{
    public static HexCoordinates FromOffsetCoordinates(int x, int y) => new(x, y);

    /// <summary>The place at a position on the board, which may lie beyond its edges.</summary>
    public static HexCoordinates FromPosition(Vector3 position)
    {
        int x = GetX(position);
        return new(x, (int)MathF.Round((position.Y / HexMetrics.RowStep) - HexMetrics.Raise(x)));
    }

    /// <summary>
    /// The column of a position. The position is rounded on the three axes of the hexagons, and the axis with the largest rounding error is
    /// corrected to fit the others.
    /// </summary>
    public static int GetX(Vector3 position)
    {
        float a = position.Y / HexMetrics.RowStep, b = position.X / (2 * HexMetrics.ColumnStep);
        float q1 = a - b, q2 = -a - b, q0 = -q1 - q2;
        float r0 = MathF.Round(q0), r1 = MathF.Round(q1), r2 = MathF.Round(q2);
        float off = MathF.Abs(q0 - r0);
        bool givesWay = r0 + r1 + r2 != 0 && off > MathF.Abs(q2 - r2) && off >= MathF.Abs(q1 - r1);
        return (int)(givesWay ? -(r1 + r2) : r0);
    }

    internal Vector3 ToPosition(float depth) => new(x * HexMetrics.ColumnStep, (y + HexMetrics.Raise(x)) * HexMetrics.RowStep, depth);
}
