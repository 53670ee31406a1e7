namespace GameScene;

/// <summary>
/// Finds the way of a moving material. It isn't always the shortest: columns and rows are counted separately, and among equal ways the
/// order of the steps and of the heap decides. Players know these ways, so both orders have to stay, and a <c>PriorityQueue</c> can't take
/// the place of the heap.
/// </summary>
internal ref struct PathSearch
{
    /// <summary>The size of the searched area. It has one more column and row than the board, which are always closed.</summary>
    private const int Width = HexGrid.width + 1, Height = HexGrid.height + 1;

    public const int Size = Width * Height;

    private const int StepCost = 2;

    private static readonly (int X, int Y)[] evenSteps = [(0, -1), (1, 0), (0, 1), (-1, 0), (-1, 1), (1, 1)];
    private static readonly (int X, int Y)[] oddSteps = [(0, -1), (1, 0), (0, 1), (-1, 0), (1, -1), (-1, -1)];

    private readonly Span<int> estimates;
    private readonly List<int> heap = new(Size);

    private PathSearch(Span<int> estimates) => this.estimates = estimates;

    public static int At(int index) => (index % HexGrid.width) + (index / HexGrid.width * Width);

    /// <summary>The places of the way, from the start to the end.</summary>
    /// <param name="open">By <see cref="At"/>, where the way may lead.</param>
    public static List<int> Find(ReadOnlySpan<bool> open, int start, int end)
    {
        Span<int> costs = stackalloc int[Size], parents = stackalloc int[Size];
        Span<bool> closed = stackalloc bool[Size];
        costs.Fill(int.MaxValue);

        var search = new PathSearch(stackalloc int[Size]);
        int first = At(start), last = At(end), endX = last % Width, endY = last / Width;
        costs[first] = 0;
        parents[first] = first;
        search.estimates[first] = StepCost;
        search.Push(first);

        while (search.heap.Count > 0)
        {
            int at = search.Pop();
            if (closed[at])
                continue;
            if (at == last)
                return Trace(parents, last);

            int x = at % Width, y = at / Width;
            foreach (var (stepX, stepY) in x % 2 == 0 ? evenSteps : oddSteps)
            {
                int nextX = x + stepX, nextY = y + stepY;
                if (nextX is < 0 or >= Width || nextY is < 0 or >= Height)
                    continue;

                int next = nextX + (nextY * Width), cost = costs[at] + StepCost;
                if (!open[next] || costs[next] <= cost)
                    continue;

                costs[next] = cost;
                parents[next] = at;
                search.estimates[next] = cost + (StepCost * (Math.Abs(nextX - endX) + Math.Abs(nextY - endY)));
                closed[next] = false;
                search.Push(next);
            }

            closed[at] = true;
        }

        return [];
    }

    private static List<int> Trace(ReadOnlySpan<int> parents, int last)
    {
        var way = new List<int>();
        for (int at = last; ; at = parents[at])
        {
            way.Add((at % Width) + (at / Width * HexGrid.width));
            if (parents[at] == at)
                break;
        }

        way.Reverse();
        return way;
    }

    private void Push(int place)
    {
        heap.Add(place);
        for (int at = heap.Count - 1; at > 0 && estimates[heap[at]] < estimates[heap[(at - 1) / 2]]; at = (at - 1) / 2)
            (heap[at], heap[(at - 1) / 2]) = (heap[(at - 1) / 2], heap[at]);
    }

    private int Pop()
    {
        int top = heap[0];
        heap[0] = heap[^1];
        heap.RemoveAt(heap.Count - 1);

        for (int at = 0; ;)
        {
            int least = at, left = (2 * at) + 1, right = left + 1;
            if (left < heap.Count && estimates[heap[least]] > estimates[heap[left]])
                least = left;
            if (right < heap.Count && estimates[heap[least]] > estimates[heap[right]])
                least = right;
            if (least == at)
                return top;

            (heap[at], heap[least]) = (heap[least], heap[at]);
            at = least;
        }
    }
}
