namespace MatchBoard;

/// <summary>A place on the board: column from the left, row from the bottom.</summary>
public readonly record struct Cell(int X, int Y)
{
    public const int Side = 9;

    /// <summary>The distance between two cell centres in the board's units.</summary>
    public const float Spacing = 1.1175f;

    public static readonly Cell None = new(-1, -1);

    /// <summary>All cells in scan order: column by column, each from the bottom up.</summary>
    public static readonly Cell[] All = [.. Enumerable.Range(0, Side * Side).Select(index => new Cell(index / Side, index % Side))];

    /// <summary>The steps to the four neighbours: left, right, down, up.</summary>
    public static readonly Cell[] Sides = [new(-1, 0), new(1, 0), new(0, -1), new(0, 1)];

    public bool IsOnBoard => (uint)X < Side && (uint)Y < Side;

    public static Cell operator +(Cell a, Cell b) => new(a.X + b.X, a.Y + b.Y);

    public static Cell operator -(Cell a, Cell b) => new(a.X - b.X, a.Y - b.Y);

    public static Cell operator *(int times, Cell step) => new(times * step.X, times * step.Y);

    public Cell Plus(int dx, int dy) => new(X + dx, Y + dy);

    /// <summary>In cells, as the crow flies.</summary>
    public float DistanceTo(Cell other) => MathF.Sqrt(((X - other.X) * (X - other.X)) + ((Y - other.Y) * (Y - other.Y)));

    /// <summary>The cells of the board that lie at most so many columns and rows away.</summary>
    public IEnumerable<Cell> Around(int columns, int rows)
    {
        for (int x = Math.Max(0, X - columns); x <= Math.Min(Side - 1, X + columns); x++)
            for (int y = Math.Max(0, Y - rows); y <= Math.Min(Side - 1, Y + rows); y++)
                yield return new Cell(x, y);
    }

    public override string ToString() => $"({X}, {Y})";
}

/// <summary>A swap of two neighbours, or a double tap where both cells are the same.</summary>
public readonly record struct Move(Cell From, Cell To)
{
    public bool IsTap => From == To;
}
