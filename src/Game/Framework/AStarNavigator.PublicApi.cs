/// <summary>A point of a grid.</summary>
public struct route_pt(int px, int py)
{
    public int X = px;
    public int Y = py;
}

/// <summary>
/// Finds a path between two cells of a grid, in eight directions and also between two blocked cells that touch
/// at a corner. The distance to the goal is estimated without diagonals, so a path is quickly found but not always the shortest.
/// </summary>
public class AStarNavigator(int[,] map, int width, int height, route_pt start, route_pt end)
{
    public const int NOT_EXIST = 0;
    public const int EXIST = 1;

    // What is kept of a cell in openList, by its place there.
    /// <summary>Whether the cell is open: <see cref="EXIST"/> or <see cref="NOT_EXIST"/>.</summary>
    public const int ISEXIST = 0;
    /// <summary>The cost of the way from the start.</summary>
    public const int EXPENSE = 1;
    /// <summary>The estimated cost of the way to the goal.</summary>
    public const int DISTANCE = 2;
    /// <summary>Both together.</summary>
    public const int COST = 3;
    /// <summary>The direction in which the cell lies from which this one was reached.</summary>
    public const int FATHER_DIR = 4;

    // Up is towards row 0.
    public const int DIR_NULL = 0;
    public const int DIR_DOWN = 1;
    public const int DIR_UP = 2;
    public const int DIR_LEFT = 3;
    public const int DIR_RIGHT = 4;
    public const int DIR_UP_LEFT = 5;
    public const int DIR_UP_RIGHT = 6;
    public const int DIR_DOWN_LEFT = 7;
    public const int DIR_DOWN_RIGHT = 8;

    private const int MostExpansions = 5000;
    private const int StraightCost = 10;
    private const int DiagonalCost = 14;

    /// <summary>A step in each direction.</summary>
    private static readonly (int X, int Y)[] steps = [(0, 0), (0, 1), (0, -1), (-1, 0), (1, 0), (-1, -1), (1, -1), (-1, 1), (1, 1)];

    private readonly bool[,] closeList = new bool[width, height];
    private readonly int[,,] openList = new int[width, height, FATHER_DIR + 1];

    public bool isFound { get; private set; }

    [PublicAPI]
    public void searchPath()
    {
        Array.Clear(closeList);
        Array.Clear(openList);
        isFound = false;
        Open(start, DIR_NULL, 0);

        for (int expansions = 0; expansions < MostExpansions && CheapestOpen() is { } cell; expansions++)
        {
            if (cell.X == end.X && cell.Y == end.Y)
            {
                isFound = true;
                return;
            }

            Expand(cell);
        }
    }

    /// <summary>The path from the goal back to the cell next to the start, or null where there is none.</summary>
    [PublicAPI]
    public route_pt[]? getResult()
    {
        searchPath();
        if (!isFound)
            return null;

        var path = new List<route_pt>();
        for (var cell = end; cell.X != start.X || cell.Y != start.Y; cell = Neighbour(cell, openList[cell.X, cell.Y, FATHER_DIR]))
            path.Add(cell);

        return [.. path];
    }

    [PublicAPI]
    private static route_pt Neighbour(route_pt cell, int direction) => new(cell.X + steps[direction].X, cell.Y + steps[direction].Y);

    /// <summary>Of cells that cost the same, the one in the first column, and there in the first row.</summary>
    [PublicAPI]
    private route_pt? CheapestOpen()
    {
        route_pt? cheapest = null;
        int cost = int.MaxValue;
        for (int x = 0; x < width; x++)
        {
            for (int y = 0; y < height; y++)
            {
                if (openList[x, y, ISEXIST] == NOT_EXIST || openList[x, y, COST] >= cost)
                    continue;

                cheapest = new route_pt(x, y);
                cost = openList[x, y, COST];
            }
        }

        return cheapest;
    }

    [PublicAPI]
    private void Expand(route_pt cell)
    {
        openList[cell.X, cell.Y, ISEXIST] = NOT_EXIST;
        closeList[cell.X, cell.Y] = true;

        for (int back = DIR_DOWN; back <= DIR_DOWN_RIGHT; back++)
        {
            var next = new route_pt(cell.X - steps[back].X, cell.Y - steps[back].Y);
            if (!IsPassable(next))
                continue;

            int expense = openList[cell.X, cell.Y, EXPENSE] + (back >= DIR_UP_LEFT ? DiagonalCost : StraightCost);
            if (openList[next.X, next.Y, ISEXIST] == NOT_EXIST || expense < openList[next.X, next.Y, EXPENSE])
                Open(next, back, expense);
        }
    }

    [PublicAPI]
    private bool IsPassable(route_pt cell) =>
        cell.X >= 0 && cell.X < width && cell.Y >= 0 && cell.Y < height && map[cell.X, cell.Y] == 0 && !closeList[cell.X, cell.Y];

    private void Open(route_pt cell, int fatherDirection, int expense)
    {
        int distance = StraightCost * (Math.Abs(cell.X - end.X) + Math.Abs(cell.Y - end.Y));
        openList[cell.X, cell.Y, ISEXIST] = EXIST;
        openList[cell.X, cell.Y, EXPENSE] = expense;
        openList[cell.X, cell.Y, DISTANCE] = distance;
        openList[cell.X, cell.Y, COST] = expense + distance;
        openList[cell.X, cell.Y, FATHER_DIR] = fatherDirection;
    }
}
