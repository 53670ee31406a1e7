using System.Numerics;

/// <summary>The measures of the flat-topped hexagons, in world units.</summary>
public static class HexMetrics
{
    /// <summary>From the middle to a corner.</summary>
    public const float outerRadius = 0.7f;

    /// <summary>From the middle to an edge.</summary>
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
