namespace MatchBoard;

/// <summary>Finds the honey that keeps a swap from matching, so that the player can be shown why it goes back.</summary>
public static class StickyCells
{
    /// <summary>The honeyed cells with which a piece would match in its neighbour's place if they were free.</summary>
    public static List<Cell> Spoiling(BoardGrid grid, KAni piece, Cell to)
    {
        int TypeAfter(Cell at) =>
            !at.IsOnBoard ? Codes.Empty
            : at == piece.At ? grid[to].type
            : grid[at].type;

        if (!Codes.IsColour(piece.type))
            return [];

        return [.. SwapFinder.Patterns
            .Select(pattern => pattern.Select(step => to + step).ToList())
            .Where(others => others.TrueForAll(at => TypeAfter(at) == piece.type))
            .SelectMany(others => others)
            .Where(at => grid[at].honey > 0)
            .Distinct()];
    }
}
