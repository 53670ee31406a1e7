using System.Numerics;

public sealed partial class MapGrids
{
    private readonly List<RegionInfo> views = [];

    /// <summary>Builds the grid anew. Cells whose middle lies in one of the regions are walls.</summary>
    [PublicAPI]
    public void MapGrids2(Vector2 size, Vector2 start, Vector2 cell, IEnumerable<RegionInfo> walls)
    {
        foreach (var wall in walls)
            AddWallToMap(wall);

        Build(size.X, start, cell, PosIsInWall);
    }

    /// <summary>The corner with the smallest x and y.</summary>
    [PublicAPI]
    public Vector2 getStartPos() => startPos;

    [PublicAPI]
    public Vector2 getGridSize() => gridSize;

    [PublicAPI]
    public float getMapSize() => mapSize;

    [PublicAPI]
    public void AddWallToMap(RegionInfo view) => views.Add(view);

    [PublicAPI]
    public bool PosIsInWall(Vector2 worldPos) => views.Exists(view => view.Contains(worldPos));

    [PublicAPI]
    public (int X, int Y) CellOf(Vector2 position)
    {
        var cell = (position - startPos) / gridSize;
        return ((int)MathF.Floor(cell.X), (int)MathF.Floor(cell.Y));
    }
}
