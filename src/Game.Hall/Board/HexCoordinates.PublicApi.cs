using System.Numerics;

public readonly partial record struct HexCoordinates
{
    /// <summary>The place at a position on the board, which may lie beyond its edges.</summary>
    [PublicAPI]
    public static HexCoordinates FromPosition(Vector3 position)
    {
        int x = GetX(position);
        return new(x, (int)MathF.Round((position.Y / HexMetrics.RowStep) - HexMetrics.Raise(x)));
    }

    /// <summary>
    /// The column of a position. The position is rounded on the three axes of the hexagons, and the axis with the largest rounding error is
    /// corrected to fit the others.
    /// </summary>
    [PublicAPI]
    public static int GetX(Vector3 position)
    {
        float a = position.Y / HexMetrics.RowStep, b = position.X / (2 * HexMetrics.ColumnStep);
        float q1 = a - b, q2 = -a - b, q0 = -q1 - q2;
        float r0 = MathF.Round(q0), r1 = MathF.Round(q1), r2 = MathF.Round(q2);
        float off = MathF.Abs(q0 - r0);
        bool givesWay = r0 + r1 + r2 != 0 && off > MathF.Abs(q2 - r2) && off >= MathF.Abs(q1 - r1);
        return (int)(givesWay ? -(r1 + r2) : r0);
    }
}
