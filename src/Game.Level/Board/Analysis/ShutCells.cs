namespace MatchBoard;

/// <summary>
/// Finds the cells that stay empty once they have been cleared, since a large obstacle, a jar or a hat keeps pieces from falling in.
/// What one or two hits break doesn't count.
/// </summary>
public static class ShutCells
{
    private const int LongestFall = 1000;

    public static List<Cell> Of(LevelPlan plan)
    {
        var board = new Board(plan, new BoardSetup());
        board.Start([1, 1, 1, 1, 1, 1], chance: 1);
        foreach (var piece in board.Grid.Pieces.Where(piece => !StandsForLong(piece)).ToList())
            board.Maker.Discard(piece);

        for (int tick = 0; tick < LongestFall; tick++)
        {
            board.Gravity.SetUndrop();
            if (board.Gravity.IsIdle)
                break;

            board.Gravity.Tick();
        }

        return [.. Cell.All.Where(at => board.Grid[at].Piece == null)];
    }

    private static bool StandsForLong(KAni piece) =>
        Codes.IsLarge(piece.type)
        || piece.Kind is PieceKind.Part or PieceKind.Hat or PieceKind.BeanJar or PieceKind.Blocker or PieceKind.Blank;
}
