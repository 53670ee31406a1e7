using MatchBoard;

namespace Levels;

/// <summary>
/// A game that was played on however many steps it took. From it one can tell how it would have ended in fewer steps, and what it would
/// have lacked then.
/// </summary>
/// <param name="WishSteps">The steps in which the guest's wishes were met.</param>
/// <param name="PieceSteps">The steps in which the pieces were cleared that the board asks for.</param>
/// <param name="Score">Without what unused steps bring.</param>
internal readonly record struct Game(int WishSteps, int PieceSteps, long Score)
{
    /// <summary>Later than any step: it didn't happen.</summary>
    public const int Never = int.MaxValue;

    /// <summary>The carelessness of a player who moves anything anywhere.</summary>
    public const double RandomMoves = 1000;

    private const int LongestRest = 60 * 60;

    public int Steps => Math.Max(WishSteps, PieceSteps);

    /// <param name="carelessness">How much the player overlooks; a fair player's unless told.</param>
    /// <param name="note">Told of each moment at which the board waits for a move.</param>
    public static Game Play(Board board, int seed, double? carelessness = null, Action<Board>? note = null)
    {
        var player = carelessness is { } much ? new AutoPlayer(board, seed, much) : new AutoPlayer(board, seed);
        return Play(board, player.TryMove, note);
    }

    /// <param name="tryMove">Makes a move if the board takes one.</param>
    /// <exception cref="FormatException">The board goes on by itself and never waits for a move.</exception>
    public static Game Play(Board board, Action tryMove, Action<Board>? note = null)
    {
        int wishes = Never, pieces = Never, restless = 0;
        while (board.Result == null)
        {
            board.Tick();
            int made = board.startStep - board.Step;
            wishes = Array.TrueForAll(board.Goals.need, left => left < 1) ? Math.Min(wishes, made) : Never;
            pieces = Array.TrueForAll(board.Goals.need2count, left => left < 1) ? Math.Min(pieces, made) : Never;

            restless = board.IsAtRest || board.gameover ? 0 : restless + 1;
            if (restless > LongestRest)
                throw new FormatException("the board goes on and on by itself");
            if (!board.IsAtRest)
                continue;

            note?.Invoke(board);
            if (board.Step < 1 && board.TouchOff)
                board.AddStep(0);

            tryMove();
        }

        return new Game(wishes, pieces, board.Result.Value.Score);
    }
}
