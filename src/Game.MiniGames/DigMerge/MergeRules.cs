namespace MiniGames.Merge;

/// <summary>The numbers of one run, and the rules that both digit merges share: merging, scoring and falling.</summary>
public abstract class MergeRules
{
    public const float baseScore = 10, baseFactor = 1.45f;

    private const int FirstBound = 4;

    /// <summary>
    /// The number that lies in each cell, from 1 up. Others are <see cref="HexGrid.Empty"/> or hold a <see cref="HexGrid.Bomb"/>, and where
    /// the grid has no cell it is <see cref="HexGrid.NoCell"/>.
    /// </summary>
    public readonly int[] knumber = new int[HexGrid.Count];

    /// <summary>The cell of the last tap until its group has merged, otherwise -1.</summary>
    public int Click_Id = -1;

    protected MergeRules(Random random, int maxNumber)
    {
        Random = random;
        MaxNumber = maxNumber;
        Array.Fill(knumber, HexGrid.NoCell);
        foreach (int cell in HexGrid.Cells)
            knumber[cell] = random.Next(1, FirstBound);
    }

    /// <summary>New numbers stay below it.</summary>
    public int MaxNumber { get; protected set; }

    /// <summary>The points of this run.</summary>
    public ulong Exp { get; private set; }

    public abstract bool IsOver { get; }

    protected Random Random { get; }

    /// <summary>The points of one merged block.</summary>
    public static ulong Points(int number) => (ulong)MathF.Round(baseScore * MathF.Pow(baseFactor, number - 1));

    /// <summary>The group that merges next; empty without one.</summary>
    public abstract List<int> GetConnect();

    /// <param name="kid">The cell.</param>
    /// <param name="lv">Its new number.</param>
    public virtual void SetLv(int kid, int lv) => knumber[kid] = lv;

    /// <summary>Merges a group into the tapped cell, or without a tap into the lowest cell of its leftmost column.</summary>
    public virtual (int Landing, ulong Points) Merge(List<int> group)
    {
        int number = knumber[group[0]];
        int landing = Click_Id >= 0 ? Click_Id : group.MinBy(cell => (cell % HexGrid.Side, -cell));
        ulong points = (ulong)group.Count * Points(number);
        group.ForEach(cell => knumber[cell] = HexGrid.Empty);
        SetLv(landing, number + 1);
        Exp += points;
        Click_Id = -1;
        return (landing, points);
    }

    /// <summary>Lets the numbers fall into the empty cells below them.</summary>
    public List<(int From, int To)> Fall()
    {
        List<(int, int)> moves = [];
        for (int from = HexGrid.Count - 1; from >= 0; from--)
        {
            if (knumber[from] <= HexGrid.Empty)
                continue;

            int to = from;
            while (knumber[to + HexGrid.Side] == HexGrid.Empty)
                to += HexGrid.Side;
            if (to == from)
                continue;

            knumber[to] = knumber[from];
            knumber[from] = HexGrid.Empty;
            moves.Add((from, to));
        }

        return moves;
    }

    /// <summary>Fills the empty cells with new numbers and returns them.</summary>
    public List<int> Addk() => Fill(_ => NewNumber());

    protected abstract int NewNumber();

    protected List<int> Fill(Func<int, int> numberOf)
    {
        var empty = Enumerable.Range(0, HexGrid.Count).Where(cell => knumber[cell] == HexGrid.Empty).ToList();
        empty.ForEach(cell => SetLv(cell, numberOf(cell)));
        return empty;
    }
}
