namespace MatchBoard;

/// <summary>
/// Chooses a new piece's colour by the pieces around it: now and then it repeats one of them, or it avoids them all, as the board asks.
/// Colours are places among those in play, and codes are what stands on the board.
/// </summary>
internal sealed class RefillBias(Board board)
{
    /// <summary>How far below a new piece the deep part of its column begins and ends.</summary>
    private const int DeepFrom = 5, DeepTo = 7;

    /// <summary>The colours that were found beside and below, as often as they were found.</summary>
    private readonly List<int> near = [];
    private readonly List<int> candidates = [];

    /// <summary>The colour to take instead of the column's next one, if any.</summary>
    public int? Choose(Cell at, bool repeats, bool avoids)
    {
        near.Clear();

        // Both draw when both are asked for, and what the first found near is avoided as well.
        int? repeated = repeats ? Repeat(at) : null;
        return (avoids ? Avoid(at) : null) ?? repeated;
    }

    private int? Repeat(Cell at)
    {
        bool isLucky = board.Random.Next(1, 7) <= 2;
        if (at.Y >= 2)
            Note(CodeAt(at.X, at.Y - 1));

        Note(CodeBeside(at, -1, at.Y));
        Note(CodeBeside(at, 1, at.Y));
        if (!isLucky || near.Count == 0)
            return null;

        // Where neighbours are alike already, some of the luck is taken back: one time in six, and two in seven when all three are.
        int alike = near.Count - near.Distinct().Count();
        if (alike > 0 && board.Random.Next(alike == 2 ? 7 : 6) > 4)
            return null;

        return LiesDeepBelow(at) ? null : near[board.Random.Next(near.Count)];
    }

    /// <summary>Whether the colour right below a cell lies deep in the column as well, with no gap above it.</summary>
    private bool LiesDeepBelow(Cell at)
    {
        int code = CodeAt(at.X, at.Y - 1);
        if (!Codes.IsColour(code))
            return false;

        for (int depth = 2; depth <= DeepTo && CodeAt(at.X, at.Y - depth) != Codes.Empty; depth++)
        {
            if (depth >= DeepFrom && CodeAt(at.X, at.Y - depth) == code)
                return true;
        }

        return false;
    }

    private int? Avoid(Cell at)
    {
        var (height, below) = Stack(at);
        int found = near.Count;
        Note(below);
        Note(LevelWith(at, -1, height));
        Note(LevelWith(at, 1, height));
        if (near.Count == found)
            return null;

        // Where the neighbours have all colours, it is enough to differ from the one below.
        Gather(near);
        if (candidates.Count == 0)
            Gather(Codes.IsColour(below) ? [board.Refills.PlaceOf(below)] : []);

        return candidates.Count > 0 ? candidates[board.Random.Next(candidates.Count)] : null;
    }

    /// <summary>The row in which a new piece will land, and the topmost colour under it.</summary>
    private (int Height, int Code) Stack(Cell at)
    {
        int height = 0;
        int top = Codes.Empty;
        bool isPastBlank = false;
        for (int y = at.Y - 1; y >= 0; y--)
        {
            int code = CodeAt(at.X, y);
            isPastBlank |= code == Codes.Blank;
            if (code != Codes.Empty || isPastBlank)
                height++;
            if (top == Codes.Empty && !isPastBlank && Codes.IsColour(code))
                top = code;
        }

        return (height, top);
    }

    /// <summary>The piece of a neighbouring column that will lie at a height once all has fallen.</summary>
    private int LevelWith(Cell at, int side, int height)
    {
        for (int y = 0, reached = 0; y < at.Y; y++)
        {
            int code = CodeBeside(at, side, y);
            if (code == Codes.Empty)
                continue;

            if (code == Codes.Blank)
            {
                reached = y + 1;
                continue;
            }

            reached++;
            if (reached > height)
                return code;
        }

        return Codes.Empty;
    }

    /// <summary>Lists what a refill may be, except some colours. What the level refills more often stands there more often.</summary>
    private void Gather(List<int> avoided)
    {
        candidates.Clear();
        foreach (int value in board.Plan.Pool)
        {
            // -1 stands for every colour; obstacles are no choice here.
            int last = Math.Min(value < 0 ? board.Refills.typecount - 1 : value, Codes.LastColourPlace);
            for (int place = Math.Max(0, value); place <= last; place++)
            {
                if (!avoided.Contains(place))
                    candidates.Add(place);
            }
        }
    }

    private void Note(int code)
    {
        if (Codes.IsColour(code))
            near.Add(board.Refills.PlaceOf(code));
    }

    /// <summary>The leftmost column is never looked at from beside.</summary>
    private int CodeBeside(Cell at, int side, int y) => at.X + side < 1 ? Codes.Empty : CodeAt(at.X + side, y);

    private int CodeAt(int x, int y) => new Cell(x, y).IsOnBoard ? board.Grid[x, y].type : Codes.Empty;
}
