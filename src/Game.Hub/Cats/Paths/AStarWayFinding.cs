using System.Numerics;

/// <summary>Finds ways over a <see cref="MapGrids"/>. Cells near the edge are not walked through.</summary>
[PublicAPI]
public static class AStarWayFinding
{
    /// <summary>The middles of the cells from the second step to the last one before the end; null where there is no way.</summary>
    public static List<Vector2>? WayFinding(Vector2 startPos, Vector2 endPos, MapGrids mapGrids)
    {
        var inside = endPos - mapGrids.getStartPos();
        if (Math.Min(inside.X, inside.Y) < 1 || Math.Max(inside.X, inside.Y) > mapGrids.getMapSize() - 1)
            return null;

        var start = mapGrids.CellOf(startPos);
        var end = mapGrids.CellOf(endPos);
        if (mapGrids.At(start) is not { } startGrid || mapGrids.At(end) is not { } endGrid)
            return null;
        if (Math.Abs(start.X - end.X) <= 1 && Math.Abs(start.Y - end.Y) <= 1)
            return endGrid.Wall ? null : [];

        var openList = new HeapSort(mapGrids.xySize * mapGrids.xySize);

        // Cells that were reached before, whether their neighbours have been searched or not. Each keeps the parent from which it was first
        // reached.
        HashSet<Grid> reached = [startGrid];
        openList.insertSort(new OpenlistNode(startGrid, 0, getDistance(start, end), null) { CurrentX = start.X, CurrentY = start.Y });

        while (openList.getSize() > 0)
        {
            var current = openList.getMin();
            foreach (var cell in aroundGrid(current, mapGrids.xySize))
            {
                if (cell == end)
                    return getWay(current);
                if (mapGrids.At(cell) is not { Wall: false } grid || !reached.Add(grid))
                    continue;

                int cost = current.G1 + getDistance((current.CurrentX, current.CurrentY), cell);
                openList.insertSort(new OpenlistNode(grid, cost, getDistance(cell, end), current) { CurrentX = cell.X, CurrentY = cell.Y });
            }
        }

        return null;
    }

    /// <summary>
    /// The cost between two cells. A step along y costs more than one along x, and a diagonal one as much as both. Other costs would find
    /// other ways.
    /// </summary>
    private static int getDistance((int X, int Y) a, (int X, int Y) b) => (10 * Math.Abs(a.X - b.X)) + (14 * Math.Abs(a.Y - b.Y));

    private static IEnumerable<(int X, int Y)> aroundGrid(OpenlistNode node, int side)
    {
        var (x, y) = (node.CurrentX, node.CurrentY);
        return Math.Min(x, y) < 2 || Math.Max(x, y) > side - 2
            ? []
            : [(x - 1, y - 1), (x - 1, y), (x - 1, y + 1), (x, y - 1), (x, y + 1), (x + 1, y - 1), (x + 1, y), (x + 1, y + 1)];
    }

    private static List<Vector2> getWay(OpenlistNode last)
    {
        var way = new List<Vector2>();
        for (var node = last; node.Parent?.Parent != null; node = node.Parent)
            way.Add(node.Grid.WorldPos);

        way.Reverse();
        return way;
    }
}
