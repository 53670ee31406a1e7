namespace MatchBoard;

/// <summary>Tells how much of what the level still asks for a move would bring, so that hints help where the player needs it.</summary>
internal sealed class WishFinder(Board board)
{
    private readonly BoardGrid grid = board.Grid;
    private readonly Goals goals = board.Goals;

    /// <param name="hint">The piece to move and the cell it moves to come first.</param>
    public int Count(Cell[] hint)
    {
        var (from, to) = (hint[0], hint[1]);
        grid.Exchange(from, to);
        int count = CountMatch(from) + CountMatch(to);
        grid.Exchange(from, to);
        return count;
    }

    private int CountMatch(Cell at)
    {
        if (board.Matcher.FindMatch(at, scanRun: true) is not { } match)
            return 0;

        int colour = grid[at].type;
        return board.Matcher.AddSpread(match).Count(cell => IsWished(cell, colour));
    }

    private bool IsWished(Cell at, int colour)
    {
        var cell = grid[at];
        if (cell.honey > 0)
            return goals.Left(Codes.Honey) > 0;
        if (cell.ice > 0 && goals.Left(Codes.Ice) > 0)
            return true;
        if (cell.Piece is not { } piece)
            return false;
        if (piece.typeid >= 0)
            return goals.need[piece.typeid] > 0 || board.Gifts.IsWantedRabbit(at);

        var obstacle = grid.AnchorOf(piece);
        return goals.AskFor(obstacle.Kind) && Damage.Yields(obstacle, colour);
    }
}
