public partial class AStarNavigator
{
    private const int MostExpansions = 5000;

    /// <summary>In the order in which neighbours are tried.</summary>
    private static readonly (int X, int Y, int Cost)[] steps =
        [(0, 1, 10), (0, -1, 10), (-1, 0, 10), (1, 0, 10), (1, 1, 14), (-1, 1, 14), (1, -1, 14), (-1, -1, 14)];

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
}
