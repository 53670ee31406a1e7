namespace Engine;

/// <summary>
/// The shortest way over the grid's squares, straight or aslant, never across the corner of a closed one. It keeps a little
/// away from furniture where there is room.
/// Keeps its memory between searches.
/// </summary>
internal sealed class PathSearch(NavigationGrid grid)
{
    private const int Straight = 10;
    private const int Aslant = 14;
    private const int Tight = 10;
    private const int CellBits = 22;

    private readonly List<int> path = [];
    private readonly PriorityQueue<int, long> open = new();
    private Node[] nodes = [];
    private int search;
    private (int Column, int Row) target;

    /// <summary>The squares from start to goal, both included. Empty when there is no way.</summary>
    public List<int> Find(int start, int goal, uint areas)
    {
        if (nodes.Length < grid.Count)
            nodes = new Node[grid.Count];

        search++;
        open.Clear();
        path.Clear();
        target = (goal % grid.Width, goal / grid.Width);
        Visit(start, start, start % grid.Width, start / grid.Width, 0);

        while (open.TryDequeue(out int cell, out _))
        {
            ref var node = ref nodes[cell];
            if (node.IsDone)
                continue;

            if (cell == goal)
            {
                Trace(start, goal);
                break;
            }

            node.IsDone = true;
            VisitNeighbours(cell, node.Cost, areas);
        }

        return path;
    }

    private void VisitNeighbours(int cell, int cost, uint areas)
    {
        int width = grid.Width;
        var (x, z) = (cell % width, cell / width);
        bool left = grid.IsOpen(cell - 1, areas);
        bool right = grid.IsOpen(cell + 1, areas);
        if (left)
            Visit(cell, cell - 1, x - 1, z, cost + Straight);
        if (right)
            Visit(cell, cell + 1, x + 1, z, cost + Straight);

        VisitRow(-1);
        VisitRow(1);

        foreach (var (from, to, area) in grid.Links)
        {
            if (from == cell && (area & areas) != 0 && grid.IsOpen(to, areas))
            {
                var (column, row) = (to % width, to / width);
                Visit(cell, to, column, row, cost + Distance(x - column, z - row));
            }
        }

        void VisitRow(int step)
        {
            int next = cell + (step * width);
            if (!grid.IsOpen(next, areas))
                return;

            Visit(cell, next, x, z + step, cost + Straight);
            if (left && grid.IsOpen(next - 1, areas))
                Visit(cell, next - 1, x - 1, z + step, cost + Aslant);
            if (right && grid.IsOpen(next + 1, areas))
                Visit(cell, next + 1, x + 1, z + step, cost + Aslant);
        }
    }

    private void Visit(int from, int cell, int column, int row, int cost)
    {
        ref var node = ref nodes[cell];
        cost += grid.IsTight(cell) ? Tight : 0;
        if (node.Search == search && node.Cost <= cost)
            return;

        node = new Node { Search = search, Cost = cost, From = from };
        int left = Distance(column - target.Column, row - target.Row);

        // Among equally good squares the one nearest to the goal comes first, which spares looking at the others. Of those that are as
        // near, it's the one with the lower number, so that a way is always the same.
        open.Enqueue(cell, ((long)(cost + left) << (2 * CellBits - 2)) | ((long)left << CellBits) | (uint)cell);
    }

    private static int Distance(int columns, int rows)
    {
        var (x, z) = (Math.Abs(columns), Math.Abs(rows));
        return (Straight * Math.Max(x, z)) + ((Aslant - Straight) * Math.Min(x, z));
    }

    private void Trace(int start, int goal)
    {
        for (int cell = goal; cell != start; cell = nodes[cell].From)
        {
            path.Add(cell);
        }

        path.Add(start);
        path.Reverse();
    }

    private struct Node
    {
        public int Search;
        public int Cost;
        public int From;
        public bool IsDone;
    }
}
