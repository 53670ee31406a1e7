namespace MatchBoard;

/// <summary>Chooses a new piece's colour by the pieces around it. Colours are places among those in play.</summary>
internal sealed class RefillBias(Board board)
{
    private readonly List<int> near = [];
    private readonly List<int> candidates = [];

    /// <summary>The colour to take instead of the column's next one, if any.</summary>
    public int? Choose(Cell at, bool repeats, bool avoids)
    {
        near.Clear();
        int? repeated = repeats ? Repeat(at) : null;
        return (avoids ? Avoid(at) : null) ?? repeated;
    }

    private int? Repeat(Cell at)
    {
        int roll = board.Random.Next(1, 7), crowd = 0;
        if (at.Y >= 2 && Note(CodeAt(at.X, at.Y - 1)))
            crowd = CrowdBelow(at);

        Note(CodeBeside(at, -1, at.Y));
        Note(CodeBeside(at, 1, at.Y));
        if (roll > 2 || near.Count == 0)
            return null;

        int kinds = near.Distinct().Count();
        if (kinds < near.Count)
            roll = board.Random.Next(near.Count - kinds == 2 ? 7 : 6);

        return crowd <= 7 && roll <= 4 ? near[board.Random.Next(near.Count)] : null;
    }

    /// <summary>How much of the colour below a cell lies there already.</summary>
    private int CrowdBelow(Cell at)
    {
        int code = CodeAt(at.X, at.Y - 1);

        int Beside(int y) => (CodeBeside(at, -1, y) == code ? 1 : 0) + (CodeBeside(at, 1, y) == code ? 1 : 0);

        int crowd = Beside(at.Y - 1);
        for (int depth = 2; at.Y > 2 && depth <= 7 && CodeAt(at.X, at.Y - depth) != Codes.Empty; depth++)
        {
            if (depth == 2)
                crowd += Beside(at.Y - 2);
            if (CodeAt(at.X, at.Y - depth) == code)
                crowd = depth > 4 ? 10 : crowd + 1;
        }

        return crowd;
    }

    private int? Avoid(Cell at)
    {
        var (height, below) = Stack(at);
        if (!(Note(below) | Note(LevelWith(at, -1, height)) | Note(LevelWith(at, 1, height))))
            return null;

        Gather(exceptOnly: null);
        if (candidates.Count == 0)
            Gather(Codes.IsColour(below) ? board.Refills.PlaceOf(below) : -1);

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
            if (code == Codes.Blank)
                reached = y + 1;
            else if (code != Codes.Empty && ++reached > height)
                return code;
        }

        return Codes.Empty;
    }

    private void Gather(int? exceptOnly)
    {
        candidates.Clear();
        foreach (int value in board.Plan.Pool)
        {
            // -1 stands for every colour; obstacles are no choice here.
            int last = Math.Min(value < 0 ? board.Refills.typecount - 1 : value, Codes.LastColourPlace);
            for (int place = Math.Max(0, value); place <= last; place++)
                if (exceptOnly is { } one ? place != one : !near.Contains(place))
                    candidates.Add(place);
        }
    }

    private bool Note(int code)
    {
        if (Codes.IsColour(code))
            near.Add(board.Refills.PlaceOf(code));

        return Codes.IsColour(code);
    }

    /// <summary>The leftmost column is never looked at from beside.</summary>
    private int CodeBeside(Cell at, int side, int y) => at.X + side < 1 ? Codes.Empty : CodeAt(at.X + side, y);

    private int CodeAt(int x, int y) => new Cell(x, y).IsOnBoard ? board.Grid[x, y].type : Codes.Empty;
}
