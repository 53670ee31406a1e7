/*
 * Scans all cells for matches, strikes out the weaker of two that overlap, and passes each
 * survivor to Clearing; RunKMatch tells the board whether there were any.
 */
namespace MatchBoard;

/// <summary>Clears the matches that falling pieces have made.</summary>
internal sealed class Cascade(Board board)
{
    private readonly List<MatchData> matches = [];

    /// <summary>Of two matches that overlap only the stronger counts, and of equal ones the later.</summary>
    public void KMatch2()
    {
        matches.Clear();
        foreach (var at in Cell.All)
            if (board.Matcher.FindMatch(at, scanRun: false) is { } list)
                matches.Add(new MatchData(list));

        board.RunKMatch = matches.Count > 0;

        foreach (var one in matches)
            foreach (var other in matches)
                if (one != other && !one.IsDropped && !other.IsDropped && Matcher.CompareList(one.list, other.list))
                    (other.Strength < one.Strength ? other : one).IsDropped = true;

        // ClearMatch ignores null, so a match that this second search no longer finds is passed
        // over.
        foreach (var match in matches)
            if (!match.IsDropped)
                board.Clearing.ClearMatch(board.Matcher.FindMatch(match.list[0], scanRun: true));
    }

    private sealed class MatchData(List<Cell> cells)
    {
        public List<Cell> list { get; } = cells;

        /// <summary>
        /// With 81 cells the count stays below 100, so the level decides first: level 2 with 5
        /// cells gives 205, level 1 with 7 gives 107.
        /// </summary>
        public int Strength { get; } = (Matcher.GetEffectLevel(cells) * 100) + cells.Count;

        public bool IsDropped { get; set; }
    }
}
