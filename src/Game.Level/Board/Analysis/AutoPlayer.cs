namespace MatchBoard;

/// <summary>Plays as a fair player does: follows the lessons, looks one move ahead, and overlooks a thing now and then.</summary>
/// <param name="carelessness">How much it overlooks: nothing at 0, and from about a hundred on its moves are random.</param>
public sealed class AutoPlayer(Board board, int seed, double carelessness = AutoPlayer.Whim)
{
    private const double Whim = 4, ObstacleWorth = 3, CoverWorth = 2.5, WantedWorth = 1.5, PlainWorth = .4;

    private readonly BoardGrid grid = board.Grid;
    private readonly Random random = new(seed);

    /// <summary>The move to make on a board at rest; null when there is none.</summary>
    public Move? Choose()
    {
        if (board.Lesson.Expected is { } expected)
            return expected;

        var best = (Move?)null;
        double most = double.MinValue;
        foreach (var move in board.Moves.Possible())
        {
            double worth = Worth(move) + (random.NextDouble() * carelessness);
            if (worth > most)
            {
                best = move;
                most = worth;
            }
        }

        return best;
    }

    /// <summary>Makes a move if the board waits for one.</summary>
    public void TryMove()
    {
        if (!board.IsAtRest || !board.TakesMoves)
            return;

        board.Lesson.Dismiss();
        if (Choose() is not { } move || !board.Moves.Make(move))
            throw new InvalidOperationException("The board rests without a move.");
    }

    /// <summary>Plays a started board to its end, without a view and without buying steps.</summary>
    public BoardResult PlayOut()
    {
        while (board.Result == null)
        {
            board.Tick();
            if (board.Step < 1 && board.TouchOff && board.IsAtRest)
                board.AddStep(0);

            TryMove();
        }

        return board.Result.Value;
    }

    private double Worth(Move move)
    {
        var (from, to) = move;
        int dragged = grid[from].type;
        int pushed = grid[to].type;
        if (move.IsTap)
            return Blast(from, dragged, Codes.Empty) - Whim;
        if (Codes.IsSpecial(dragged) && Codes.IsSpecial(pushed))
            return Blast(to, dragged, Codes.Empty) + Blast(to, pushed, Codes.Empty) + 6;

        grid.Exchange(from, to);
        double worth = Codes.IsSpecial(dragged) ? Blast(to, dragged, pushed) - Whim
            : Codes.IsSpecial(pushed) ? Blast(from, pushed, dragged) - Whim
            : 0;
        worth += Match(from) + Match(to);
        grid.Exchange(from, to);
        return worth;
    }

    private double Match(Cell at)
    {
        if (board.Matcher.FindMatch(at, scanRun: true) is not { } match)
            return 0;

        double makes = match.Count switch { 3 => 0, 4 => 4, _ => 9 };
        int colour = grid[at].type;
        return makes + board.Matcher.AddSpread(match).Sum(cell => Gain(cell, colour));
    }

    private double Blast(Cell at, int special, int partner) => .7 * special switch
    {
        Codes.ColourBomb when partner == Codes.Empty => 14,
        Codes.ColourBomb => Cell.All.Where(cell => grid[cell].type == partner).Sum(cell => Gain(cell, partner)),
        _ => Specials.Reach(at, special).Sum(cell => Gain(cell, Codes.Empty)) + (special == Codes.Flyer ? ObstacleWorth * 2 : 0),
    };

    private double Gain(Cell at, int colour)
    {
        var cell = grid[at];
        if (cell.honey > 0)
            return CoverWorth;

        double under = (cell.ice > 0 ? CoverWorth : 0) + (IsUnderDrop(at) ? CoverWorth : 0);
        if (cell.Piece is not { } piece || piece.type is Codes.Drop or Codes.Blank or Codes.Blocker)
            return 0;
        if (piece.type == Codes.RabbitCandy && board.Goals.Left(Codes.Hat) > 0)
            return under + ObstacleWorth;
        if (piece.typeid >= 0)
            return under + (board.Goals.need[piece.typeid] > 0 ? WantedWorth : PlainWorth);

        return piece.isEffect ? under
            : Damage.Yields(grid.AnchorOf(piece), colour) ? ObstacleWorth
            : 0;
    }

    private bool IsUnderDrop(Cell at)
    {
        for (int y = at.Y + 1; y < Cell.Side; y++)
            if (grid[at.X, y].type == Codes.Drop)
                return true;

        return false;
    }
}
