using MatchBoard;

namespace Levels;

/// <summary>
/// Plays as somebody does who looks at the board before each move: tries every move in mind, sees what falls, thinks of the move after it,
/// and takes what brings the level nearest to its end. What comes in from above it can't know, so it imagines more than one future.
/// </summary>
internal sealed class CarefulPlayer
{
    private const int Endless = 10_000, LongestFall = 60 * 60, Futures = 2;

    /// <summary>Of so many moves the next one is thought of, too.</summary>
    private const int Promising = 5;

    /// <summary>What else counts beside the part of a wish that a move brings.</summary>
    private const double PiecesWorth = 1.5, SpecialWorth = .05, NextWorth = .8;

    private readonly Board board;
    private readonly Board[] minds;

    public CarefulPlayer(Board board, int seed)
    {
        this.board = board;
        minds = [.. Enumerable.Range(1, Futures).Select(future => Imagine(seed + (future * Endless)))];
    }

    /// <summary>Makes a move if the board waits for one.</summary>
    public void TryMove()
    {
        if (!board.IsAtRest || !board.TakesMoves)
            return;

        board.Lesson.Dismiss();
        board.Moves.Make(board.Lesson.Expected ?? Choose());
    }

    internal static void Settle(Board mind)
    {
        int waited = 0;
        do
            mind.Tick();
        while (!mind.IsAtRest && waited++ < LongestFall);
    }

    private Board Imagine(int seed)
    {
        long[] amounts = [.. board.Goals.need.Select(left => left > 0 ? (long)Endless : 0)];
        var mind = new Board(board.Plan, new BoardSetup { Steps = Endless, Stars = [0, 0, 0], Amounts = amounts });
        mind.Start([.. amounts.Select(_ => 1L)], seed);
        Settle(mind);
        EndLesson(mind);
        return mind;
    }

    /// <summary>While a board explains something, it takes no other moves than those that it asks for.</summary>
    private static void EndLesson(Board mind)
    {
        while (mind.Lesson.Expected is { } move && mind.Moves.Make(move))
            Settle(mind);

        mind.Lesson.Dismiss();
    }

    private Move Choose()
    {
        var now = Match3SaveData.Of(board);
        int[] left = board.Goals.need2count;
        return board.Moves.Possible()
            .Select(move => (Move: move, Worth: minds.Average(mind => Try(mind, now, left, move))))
            .OrderByDescending(tried => tried.Worth)
            .Take(Promising)
            .MaxBy(tried => tried.Worth + (NextWorth * minds.Average(mind => WorthOfNext(mind, now, tried.Move))))
            .Move;
    }

    private double WorthOfNext(Board mind, Match3SaveData now, Move move)
    {
        Try(mind, now, board.Goals.need2count, move);
        var then = Match3SaveData.Of(mind);
        int[] left = [.. mind.Goals.need2count];
        return mind.Moves.Possible().ToList().Select(next => Try(mind, then, left, next)).DefaultIfEmpty().Max();
    }

    /// <summary>Makes a move in mind.</summary>
    /// <param name="left">The pieces that are left to clear before it.</param>
    /// <returns>How much nearer it brings the end, as a sum of parts.</returns>
    private double Try(Board mind, Match3SaveData from, int[] left, Move move)
    {
        if (!from.PutOn(mind))
            return 0;

        Settle(mind);
        left.CopyTo(mind.Goals.need2count, 0);
        long[] wished = [.. mind.Goals.need];
        if (!mind.Moves.Make(move))
            return 0;

        Settle(mind);
        double worth = SpecialWorth * mind.Grid.Pieces.Count(piece => Codes.IsSpecial(piece.type));
        foreach (var (colour, wish) in board.Goals.need.Index().Where(wish => wish.Item > 0))
            worth += Math.Min(1, (wished[colour] - mind.Goals.need[colour]) / (double)wish);
        foreach (var (goal, count) in left.Index().Where(goal => goal.Item > 0))
            worth += PiecesWorth * (count - Math.Max(0, mind.Goals.need2count[goal])) / board.Goals.need2count[goal];

        return worth;
    }
}
