namespace MatchBoard;

/// <summary>
/// Finds the cells that stay empty once they have been cleared, since a large obstacle, a jar or a hat keeps pieces from falling in.
/// What one or two hits break doesn't count. A bar of ice gets shorter, and nobody can match beside it where nothing falls in behind it.
/// </summary>
public static class ShutCells
{
    private const int LongestFall = 1000;

    /// <summary>The last hit takes two cells of a bar at once: that of the shaver and the one beside it.</summary>
    private const int ShortestBar = 2;

    public static List<Cell> Of(LevelPlan plan)
    {
        var board = new Board(plan, new BoardSetup());
        board.Start([1, 1, 1, 1, 1, 1], chance: 1);
        HashSet<Cell> shut = [.. EmptyAfterClearing(board)];
        int longest = board.Grid.Pieces.Where(piece => Codes.IsShaver(piece.type)).Select(bar => bar.type % 10).DefaultIfEmpty().Max();
        for (int length = longest - 1; length >= ShortestBar; length--)
        {
            ShortenBars(board, length);
            shut.UnionWith(EmptyAfterClearing(board));
        }

        return [.. shut];
    }

    private static IEnumerable<Cell> EmptyAfterClearing(Board board)
    {
        foreach (var piece in board.Grid.Pieces.Where(piece => !StandsForLong(piece)).ToList())
            board.Maker.Discard(piece);

        for (int tick = 0; tick < LongestFall; tick++)
        {
            board.Gravity.SetUndrop();
            if (board.Gravity.IsIdle)
                break;

            board.Gravity.Tick();
        }

        return Cell.All.Where(at => board.Grid[at].Piece == null);
    }

    private static void ShortenBars(Board board, int length)
    {
        foreach (var bar in board.Grid.Pieces.Where(piece => Codes.IsShaver(piece.type)).ToList())
            foreach (var part in board.Grid.Pieces.Where(part => part.parentId == bar.id && part.At.DistanceTo(bar.At) >= length).ToList())
                board.Maker.Discard(part);
    }

    private static bool StandsForLong(KAni piece) =>
        Codes.IsLarge(piece.type)
        || piece.Kind is PieceKind.Part or PieceKind.Hat or PieceKind.BeanJar or PieceKind.Blocker or PieceKind.Blank;
}
