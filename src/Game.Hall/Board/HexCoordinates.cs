using System.Numerics;

/// <summary>The column and row of a place.</summary>
public readonly partial record struct HexCoordinates(int x, int y)
{
    public static HexCoordinates FromOffsetCoordinates(int x, int y) => new(x, y);

    internal Vector3 ToPosition(float depth) => new(x * HexMetrics.ColumnStep, (y + HexMetrics.Raise(x)) * HexMetrics.RowStep, depth);
}
