namespace Engine;

/// <summary>
/// The shortest way over the grid's squares, straight or aslant, never across the corner of a closed one.
/// Keeps its memory between searches.
/// </summary>
internal sealed class PathSearch(NavigationGrid grid)
{
    private const int Straight = 10;
    private const int Aslant = 14;
    private const int CellBits = 20;

    private readonly PriorityQueue<int, long> _open = new();
    private readonly List<int> _path = [];
    private Node[] _nodes = [];
    private int _search;

    /// <summary>The squares from start to goal, both included. Empty when there is no way.</summary>
    public List<int> Find(int start, int goal, uint areas)
    {
        if (_nodes.Length < grid.Count)
        {
            _nodes = new Node[grid.Count];
        }
        _search++;
        _open.Clear();
        _path.Clear();
        Visit(start, start, 0, goal);
        while (_open.TryDequeue(out var cell, out _))
        {
            ref var node = ref _nodes[cell];
            if (node.IsDone)
            {
                continue;
            }
            if (cell == goal)
            {
                Trace(start, goal);
                break;
            }
            node.IsDone = true;
            VisitNeighbours(cell, node.Cost, goal, areas);
        }
        return _path;
    }

    private void VisitNeighbours(int cell, int cost, int goal, uint areas)
    {
        var width = grid.Width;
        var left = grid.IsOpen(cell - 1, areas);
        var right = grid.IsOpen(cell + 1, areas);
        var near = grid.IsOpen(cell - width, areas);
        var far = grid.IsOpen(cell + width, areas);
        VisitIf(left, cell, cell - 1, cost + Straight, goal);
        VisitIf(right, cell, cell + 1, cost + Straight, goal);
        VisitIf(near, cell, cell - width, cost + Straight, goal);
        VisitIf(far, cell, cell + width, cost + Straight, goal);
        VisitIf(left && near && grid.IsOpen(cell - width - 1, areas), cell, cell - width - 1, cost + Aslant, goal);
        VisitIf(right && near && grid.IsOpen(cell - width + 1, areas), cell, cell - width + 1, cost + Aslant, goal);
        VisitIf(left && far && grid.IsOpen(cell + width - 1, areas), cell, cell + width - 1, cost + Aslant, goal);
        VisitIf(right && far && grid.IsOpen(cell + width + 1, areas), cell, cell + width + 1, cost + Aslant, goal);
        foreach (var (from, to, area) in grid.Links)
        {
            VisitIf(from == cell && (area & areas) != 0 && grid.IsOpen(to, areas), cell, to, cost + Distance(cell, to), goal);
        }
    }

    private void VisitIf(bool open, int from, int cell, int cost, int goal)
    {
        if (open)
        {
            Visit(from, cell, cost, goal);
        }
    }

    private void Visit(int from, int cell, int cost, int goal)
    {
        ref var node = ref _nodes[cell];
        if (node.Search == _search && node.Cost <= cost)
        {
            return;
        }
        node = new Node { Search = _search, Cost = cost, From = from };
        var left = Distance(cell, goal);
        _open.Enqueue(cell, ((long)(cost + left) << (2 * CellBits)) | ((long)left << CellBits));
    }

    private int Distance(int a, int b)
    {
        var (x, z) = (Math.Abs((a % grid.Width) - (b % grid.Width)), Math.Abs((a / grid.Width) - (b / grid.Width)));
        return (Straight * Math.Max(x, z)) + ((Aslant - Straight) * Math.Min(x, z));
    }

    private void Trace(int start, int goal)
    {
        for (var cell = goal; cell != start; cell = _nodes[cell].From)
        {
            _path.Add(cell);
        }
        _path.Add(start);
        _path.Reverse();
    }

    private struct Node
    {
        public int Search;
        public int Cost;
        public int From;
        public bool IsDone;
    }
}
