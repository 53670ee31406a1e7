/*
 * Lets pieces sink into empty cells and clears the lines that arise. Row 0 is the bottom, so a
 * cell draws from the row above it, y + 1, and new pieces come in at the top or at entrances. Fall
 * repeats its passes until nothing moves; ClearLines then picks the strongest of overlapping
 * matches and hands them to ClearMatch. Settle alternates the two.
 */
namespace Levels;

internal sealed partial class Board
{
    private void Fall()
    {
        for (var moved = true; moved;)
        {
            moved = DropsLeave();
            FindClosed();
            // Going upwards lets a hole rise through the whole column in one pass. The |= calls
            // Fill for each cell, where || would skip the rest after the first move.
            for (var x = 0; x < Size; x++)
                for (var y = 0; y < Size; y++) moved |= Fill(x, y);
        }
    }

    private bool Fill(int x, int y)
    {
        var cell = At(x, y);
        if (types[cell] != Pieces.Empty) return false;
        if (y == Size - 1 || entrance[cell])
        {
            types[cell] = Refill(x);
            return true;
        }
        if (closed[cell]) return false;
        // Under an open cell the piece must come from straight above, even if that means waiting a
        // pass; the diagonals serve only cells with a blocked one above, left before right.
        if (!IsBlocked(x, y + 1)) return Move(x, y + 1, cell);
        return Move(x - 1, y + 1, cell) || Move(x + 1, y + 1, cell);
    }

    private bool Move(int x, int y, int to)
    {
        if (!Inside(x, y) || types[At(x, y)] == Pieces.Empty || IsBlocked(x, y)) return false;
        types[to] = types[At(x, y)];
        types[At(x, y)] = Pieces.Empty;
        return true;
    }

    /// <summary>Marks the empty cells that nothing can fall into.</summary>
    private void FindClosed()
    {
        // Goes down each column because a closed cell blocks the one below it. The top row is
        // never marked, as it refills itself.
        for (var x = 0; x < Size; x++)
            for (var y = Size - 2; y >= 0; y--)
                closed[At(x, y)] = types[At(x, y)] == Pieces.Empty && !entrance[At(x, y)] && IsBlocked(x, y + 1)
                    && IsBlocked(x - 1, y + 1) && IsBlocked(x + 1, y + 1);
    }

    /// <summary>
    /// Outside the board counts as blocked, which also keeps At within range.
    /// </summary>
    private bool IsBlocked(int x, int y) => !Inside(x, y) || closed[At(x, y)] || Pieces.IsFixed(types[At(x, y)]);

    private bool DropsLeave()
    {
        var left = false;
        for (var cell = 0; cell < Count; cell++)
        {
            // A drop leaves from the bottom row or from just above a blank cell.
            if (types[cell] != Pieces.Drop || (cell >= Size && types[cell - Size] != Pieces.Blank)) continue;
            types[cell] = Pieces.Empty;
            Collect(Pieces.Drop);
            left = true;
        }
        return left;
    }

    private bool ClearLines()
    {
        var found = Enumerable.Range(0, Count).Select(Match).Where(match => match.Count > 2).ToList();
        // where two overlap the stronger shape stays, and of equal ones the later
        for (var first = 0; first < found.Count; first++)
            for (var second = 0; second < found.Count; second++)
                if (first != second && found[first].Count > 0 && found[second].Count > 0 && found[first].Any(found[second].Contains))
                    found[Strength(found[second], found[first]) < 0 ? second : first] = [];
        var cleared = false;
        foreach (var match in found.Where(match => match.Count > 0))
        {
            // Matched afresh, because clearing an earlier match may have taken some of these
            // cells.
            var now = Match(match[0]);
            if (now.Count < 3) continue;
            ClearMatch(now);
            cleared = true;
        }
        return cleared;
    }

    private static int Strength(List<int> one, List<int> other) =>
        Rank(one) != Rank(other) ? Rank(one) - Rank(other) : one.Count - other.Count;

    private static int Rank(List<int> match)
    {
        // Ranks follow the order in which ClearMatch chooses: line of five 4, crossing arms 3,
        // line of four 2, square 1, plain three 0.
        if (match.Count == 3) return 0;
        var (wide, high) = Extent(match);
        return wide > 3 || high > 3 ? 4 : wide > 1 && high > 1 ? 3 : wide > 2 || high > 2 ? 2 : 1;
    }

    private static (int Wide, int High) Extent(List<int> match) =>
        (match.Max(cell => cell % Size) - match.Min(cell => cell % Size), match.Max(cell => cell / Size) - match.Min(cell => cell / Size));
}
