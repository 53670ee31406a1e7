using System.Numerics;
using Engine;

/// <summary>A cell of <see cref="MapGrids"/>; its position is its middle.</summary>
public sealed class Grid(Vector2 worldPos)
{
    public Vector2 WorldPos { get; } = worldPos;

    public bool Wall { get; set; }
}

/// <summary>A square area cut into cells, of which some are walls, for <see cref="AStarWayFinding"/>.</summary>
public sealed partial class MapGrids()
{
    private float mapSize;
    private Vector2 startPos;
    private Vector2 gridSize;

    /// <summary>Cells that overlap a flat collider of those layers are walls.</summary>
    public MapGrids(float mapSize, Vector2 startPos, Vector2 gridSize, uint layerMask) : this() =>
        Build(mapSize, startPos, gridSize, middle => World.Current.Physics.Shared.AllInBox(middle, gridSize, 0, [], layerMask) > 0);

    /// <summary>Cells on each side.</summary>
    public int xySize => Grids.Count;

    /// <summary>By column, then by row.</summary>
    public List<List<Grid>> Grids { get; private set; } = [];

    /// <summary>The cell with these indices; null outside the area.</summary>
    public Grid? At((int X, int Y) cell) => Grids.ElementAtOrDefault(cell.X)?.ElementAtOrDefault(cell.Y);

    private void Build(float size, Vector2 start, Vector2 cell, Func<Vector2, bool> isWall)
    {
        mapSize = size;
        startPos = start;
        gridSize = cell;
        var side = Enumerable.Range(0, (int)(size / cell.X)).ToList();
        Grids = side.ConvertAll(x => side.ConvertAll(y => new Grid(start + (new Vector2(x + 0.5f, y + 0.5f) * cell))));
        foreach (var grid in Grids.SelectMany(column => column))
            grid.Wall = isWall(grid.WorldPos);
    }
}
