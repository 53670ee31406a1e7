namespace MatchBoard;

/// <summary>Tells which matches make harder what the player still has to do, so that no hint leads there.</summary>
internal sealed class Setbacks(Board board, WishFinder wishes)
{
    /// <summary>A match isn't worth it that spoils a special piece for so many obstacles.</summary>
    private const double ManyLost = 1.99;

    private readonly BoardGrid grid = board.Grid;

    /// <summary>What special pieces lose by sinking. Many matches lower the same piece, and each answer takes a while.</summary>
    private readonly Dictionary<(Cell At, Cell Landing), double> losses = [];

    /// <param name="hint">The piece to move, the cell it moves to, then the pieces it will match. Others set nothing back.</param>
    public bool ComeWith(Cell[] hint) => hint.Length > 2 && (DetainsDrop(hint[0], hint[1]) || WastesSpecial(hint[0], hint[1]));

    private static IEnumerable<Cell> Below(Cell at) => Enumerable.Range(1, at.Y).Select(depth => at.Plus(0, -depth));

    /// <summary>Whether a drop is pushed aside to where more lies in its way.</summary>
    private bool DetainsDrop(Cell from, Cell to) =>
        grid[to].type == Codes.Drop && board.Goals.Left(Codes.Drop) > 0 && ObstaclesBelow(from) > ObstaclesBelow(to);

    /// <summary>A drop leaves the board above the first blank cell.</summary>
    private int ObstaclesBelow(Cell at) => Below(at).TakeWhile(below => grid[below].type != Codes.Blank).Count(IsInTheWay);

    /// <summary>
    /// Whether a special piece sinks to where it hits much less, as a knife does that comes to lie between walls and can't be pushed aside.
    /// </summary>
    private bool WastesSpecial(Cell from, Cell to)
    {
        var emptied = EmptiedBy(from, to);
        return Cell.All.Any(at =>
            at != from && at != to && Codes.IsSpecial(grid[at].type) && LossOf(at, LandingOf(at, emptied)) >= ManyLost);
    }

    /// <summary>The cells of both matches that a swap can make, but not those in which a special piece appears.</summary>
    private HashSet<Cell> EmptiedBy(Cell from, Cell to)
    {
        grid.Exchange(from, to);
        var matches = new[] { from, to }.Select(at => board.Matcher.FindMatch(at, scanRun: true) ?? []).ToList();
        grid.Exchange(from, to);
        return [.. matches.SelectMany(match => match.Skip(match.Count > 3 ? 1 : 0))];
    }

    /// <summary>Where a piece comes to rest once some cells are empty.</summary>
    private Cell LandingOf(Cell at, HashSet<Cell> emptied)
    {
        List<Cell> way = [at, .. Below(at).TakeWhile(below => !IsInTheWay(below)).Where(below => grid[below].type != Codes.Blocker)];
        return way[way.Count(emptied.Contains)];
    }

    private double LossOf(Cell at, Cell landing)
    {
        if (landing == at)
            return 0;
        if (losses.TryGetValue((at, landing), out double loss))
            return loss;

        double before = PromiseOf(at);
        grid.Exchange(at, landing);
        double after = PromiseOf(landing);
        grid.Exchange(at, landing);
        return losses[(at, landing)] = before - after;
    }

    /// <summary>How many obstacles a special piece hits at best, fired where it lies or swapped with a neighbour.</summary>
    private double PromiseOf(Cell at) => board.Moves.PossibleFrom(at).Select(wishes.ObstaclesHitBy).DefaultIfEmpty().Max();

    /// <summary>Pieces pass through blockers.</summary>
    private bool IsInTheWay(Cell at) => grid[at].type != Codes.Blocker && board.Moves.IsStuck(at);
}
