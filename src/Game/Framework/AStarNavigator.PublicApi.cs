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
    private const int MostExpansions = 5000;

    /// <summary>In the order in which neighbours are tried.</summary>
    private static readonly (int X, int Y, int Cost)[] steps =
        [(0, 1, 10), (0, -1, 10), (-1, 0, 10), (1, 0, 10), (1, 1, 14), (-1, 1, 14), (1, -1, 14), (-1, -1, 14)];

    private readonly Cell[,] cells = new Cell[width, height];

    /// <summary>Open cells by estimated cost, then by column and row. A cell that got cheaper stands in it twice.</summary>
    private readonly PriorityQueue<route_pt, (int Cost, int X, int Y)> open = new();

    private enum State : byte
    {
        New,
        Open,
        Closed,
    }

    public bool isFound { get; private set; }

    [PublicAPI]
    public void searchPath()
    {
        Array.Clear(cells);
        open.Clear();
        isFound = false;
        Open(start, 0, start);

        for (int expansions = 0; expansions < MostExpansions && NextOpen() is { } cell; expansions++)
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
        for (var cell = end; cell.X != start.X || cell.Y != start.Y; cell = cells[cell.X, cell.Y].Father)
            path.Add(cell);

        return [.. path];
    }

    [PublicAPI]
    private route_pt? NextOpen()
    {
        while (open.TryDequeue(out var cell, out _))
        {
            if (cells[cell.X, cell.Y].State == State.Open)
                return cell;
        }

        return null;
    }

    [PublicAPI]
    private void Expand(route_pt cell)
    {
        ref var from = ref cells[cell.X, cell.Y];
        from.State = State.Closed;
        foreach (var step in steps)
        {
            var next = new route_pt(cell.X + step.X, cell.Y + step.Y);
            if (next.X < 0 || next.X >= width || next.Y < 0 || next.Y >= height || map[next.X, next.Y] != 0)
                continue;

            int expense = from.Expense + step.Cost;
            var to = cells[next.X, next.Y];
            if (to.State == State.New || (to.State == State.Open && expense < to.Expense))
                Open(next, expense, cell);
        }
    }

    private void Open(route_pt cell, int expense, route_pt father)
    {
        cells[cell.X, cell.Y] = new Cell(State.Open, expense, father);
        int distance = 10 * (Math.Abs(cell.X - end.X) + Math.Abs(cell.Y - end.Y));
        open.Enqueue(cell, (expense + distance, cell.X, cell.Y));
    }

    private record struct Cell(State State, int Expense, route_pt Father);
}
