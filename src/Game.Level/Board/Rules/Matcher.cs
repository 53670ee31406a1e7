namespace MatchBoard;

/// <summary>How the cells of a match lie. A corner is an L or a T.</summary>
public enum MatchShape { Three, Square, FourInRow, FourInColumn, Corner, Five }

/// <summary>Finds lines of three or more and squares of four, and what they take along.</summary>
public sealed class Matcher(BoardGrid grid)
{
    private static readonly Cell[] corners = [new(1, 1), new(1, -1), new(-1, -1), new(-1, 1)];

    public static MatchShape ShapeOf(List<Cell> match) => match.Count == 3 ? MatchShape.Three : Extent(match) switch
    {
        ( > 3, _) or (_, > 3) => MatchShape.Five,
        ( > 1, > 1) => MatchShape.Corner,
        ( > 2, _) => MatchShape.FourInRow,
        (_, > 2) => MatchShape.FourInColumn,
        _ => MatchShape.Square,
    };

    /// <summary>Ranks a match from 0 to 4 by what it makes.</summary>
    public static int GetEffectLevel(List<Cell> list) => ShapeOf(list) switch
    {
        MatchShape.Three => 0,
        MatchShape.Square => 1,
        MatchShape.FourInRow or MatchShape.FourInColumn => 2,
        MatchShape.Corner => 3,
        _ => 4,
    };

    /// <summary>Whether two matches share a cell.</summary>
    public static bool CompareList(List<Cell>? L1, List<Cell>? L2) => L1 != null && L2 != null && L1.Exists(L2.Contains);

    /// <summary>How many columns and rows the outermost cells lie apart: 2 for three in a row.</summary>
    public static (int Width, int Height) Extent(List<Cell> list) =>
        (list.Max(at => at.X) - list.Min(at => at.X), list.Max(at => at.Y) - list.Min(at => at.Y));

    /// <summary>The cells matched through a cell, itself first; null when there is no match.</summary>
    /// <param name="scanRun">A piece that still falls spoils the match.</param>
    public List<Cell>? FindMatch(Cell at, bool scanRun)
    {
        if (grid[at] is not { Piece: { isDel: false, isNoMatch: false } piece, honey: < 1 } || !WouldMatch(at, piece.type))
            return null;

        List<Cell> list = [at];
        AddRun(list, new Cell(1, 0), piece.type);
        AddRun(list, new Cell(0, 1), piece.type);
        if (list.Count <= 3)
            AddSquares(list, piece.type);

        foreach (var cell in list)
            if (grid[cell].Piece is { } other && (other.isDel || (scanRun && other.RunAC == PieceState.Falling)))
                return null;

        return list;
    }

    /// <summary>Whether a colour would complete a line or a square in a cell, whatever stands there now.</summary>
    public bool WouldMatch(Cell at, int code)
    {
        int left = Run(at, -1, 0, code);
        int right = Run(at, 1, 0, code);
        int down = Run(at, 0, -1, code);
        int up = Run(at, 0, 1, code);
        if (left + right > 1 || down + up > 1)
            return true;
        if (left + right == 0 || down + up == 0)
            return false;

        // One of the colour lies beside the cell, and one above or below. With the cell between those two they make a square.
        var corner = at.Plus(right - left, up - down);
        return Is(corner, code);
    }

    /// <summary>Adds the honey and the obstacles that feel a match beside them.</summary>
    public List<Cell> AddSpread(List<Cell> list)
    {
        for (int i = 0, count = list.Count; i < count; i++)
        {
            // Honey and obstacles that are hit don't pass the hit on.
            if (grid[list[i]] is not { Piece.isSpread: false, honey: not 1 })
                continue;

            foreach (var side in Cell.Sides)
                if (list[i] + side is { IsOnBoard: true } near && grid[near] is { Piece.isSpread: true } or { honey: 1 })
                    list.Add(near);
        }

        return ClearRepeat(list, anchor => Codes.KindOf(anchor) is PieceKind.Lolly or PieceKind.IceShaver);
    }

    /// <summary>
    /// Lets the parts of some large obstacles stand for their anchor, so that these take one hit however many are touched.
    /// </summary>
    public List<Cell> ClearRepeat(List<Cell> list, Func<int, bool> takesOneHit)
    {
        var result = new List<Cell>(list.Count);
        foreach (var at in list)
        {
            var anchor = grid[at] is { Piece: { } piece, honey: not 1 } ? grid.AnchorOf(piece) : null;
            grid.ListAdd(result, anchor != null && takesOneHit(anchor.type) ? anchor.At : at);
        }

        return result;
    }

    /// <summary>Adds the line through the first cell, if there are three in a row.</summary>
    private void AddRun(List<Cell> list, Cell step, int code)
    {
        var at = list[0];
        int before = Run(at, -step.X, -step.Y, code);
        int after = Run(at, step.X, step.Y, code);
        if (before + after < 2)
            return;

        for (int i = -before; i <= after; i++)
        {
            if (i != 0)
                list.Add(at + (i * step));
        }
    }

    /// <summary>Adds each square of four that the first cell is a corner of.</summary>
    private void AddSquares(List<Cell> list, int code)
    {
        foreach (var corner in corners)
        {
            ReadOnlySpan<Cell> others = [list[0].Plus(corner.X, 0), list[0].Plus(0, corner.Y), list[0] + corner];
            if (!Is(others[0], code) || !Is(others[1], code) || !Is(others[2], code))
                continue;

            foreach (var other in others)
                grid.ListAdd(list, other);
        }
    }

    /// <summary>How many cells of a colour lie in a row beside a cell, which isn't counted.</summary>
    private int Run(Cell from, int dx, int dy, int code)
    {
        int length = 0;
        for (var at = from.Plus(dx, dy); Is(at, code); at = at.Plus(dx, dy))
            length++;

        return length;
    }

    private bool Is(Cell at, int code) => at.IsOnBoard && grid[at] is { honey: < 1 } cell && cell.type == code;
}
