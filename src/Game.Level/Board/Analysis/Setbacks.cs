namespace MatchBoard;

/// <summary>Tells which matches make harder what the player still has to do, so that no hint leads there.</summary>
internal sealed class Setbacks(Board board, WishFinder wishes)
{
    /// <summary>A match isn't worth it that spoils a special piece for so many obstacles.</summary>
    private const double ManyLost = 1.99;

    private readonly BoardGrid grid = board.Grid;

    /// <param name="hint">The piece to move, the cell it moves to, then the pieces it will match. Others set nothing back.</param>
    public bool ComeWith(Cell[] hint) => hint.Length > 2 && (DetainsDrop(hint[0], hint[1]) || WastesSpecial(hint));

    /// <summary>Whether a drop is pushed aside to where more lies in its way.</summary>
    private bool DetainsDrop(Cell from, Cell to) => grid[to].type == Codes.Drop && ObstaclesBelow(from) > ObstaclesBelow(to);

    private int ObstaclesBelow(Cell at) =>
        Enumerable.Range(0, at.Y).Count(y => grid[at.X, y].type != Codes.Blank && board.Moves.IsStuck(new Cell(at.X, y)));

    /// <summary>
    /// Whether a special piece sinks to where it hits much less, as a knife does that comes to lie between walls and can't be pushed aside.
    /// </summary>
    private bool WastesSpecial(Cell[] hint)
    {
        var cleared = hint.Skip(1).ToHashSet();
        foreach (var at in Cell.All)
        {
            if (!Codes.IsSpecial(grid[at].type) || hint.Contains(at))
                continue;

            var landing = LandingOf(at, cleared);
            if (landing == at)
                continue;

            double before = PromiseOf(at);
            grid.Exchange(at, landing);
            double after = PromiseOf(landing);
            grid.Exchange(at, landing);
            if (before - after >= ManyLost)
                return true;
        }

        return false;
    }

    /// <summary>Where a piece comes to rest once some cells are cleared.</summary>
    private Cell LandingOf(Cell at, HashSet<Cell> cleared)
    {
        int depth = 0;
        for (var below = at.Plus(0, -1); below.IsOnBoard && !board.Moves.IsStuck(below); below = below.Plus(0, -1))
            depth += cleared.Contains(below) ? 1 : 0;

        return at.Plus(0, -depth);
    }

    /// <summary>How many obstacles a special piece hits at best, fired where it lies or swapped with a neighbour.</summary>
    private double PromiseOf(Cell at) => Cell.Sides.Select(side => new Move(at, at + side)).Append(new Move(at, at))
        .Where(board.Moves.WouldCount).Select(wishes.ObstaclesHitBy).DefaultIfEmpty().Max();
}
