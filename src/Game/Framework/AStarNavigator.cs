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
public partial class AStarNavigator(int[,] map, int width, int height, route_pt start, route_pt end)
{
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

    private void Open(route_pt cell, int expense, route_pt father)
    {
        cells[cell.X, cell.Y] = new Cell(State.Open, expense, father);
        int distance = 10 * (Math.Abs(cell.X - end.X) + Math.Abs(cell.Y - end.Y));
        open.Enqueue(cell, (expense + distance, cell.X, cell.Y));
    }

    private record struct Cell(State State, int Expense, route_pt Father);
}
