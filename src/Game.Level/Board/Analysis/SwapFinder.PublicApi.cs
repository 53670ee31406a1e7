namespace MatchBoard;

public sealed partial class SwapFinder
{
    /// <summary>The colours that would complete a match in a cell, once for each line or square.</summary>
    [PublicAPI]
    public List<int> TriggerSynthesisType(Cell at) =>
        [.. Patterns.Select(pattern => SharedCode(at, pattern)).Where(DiskCodes.IsBasicCell)];

    /// <summary>The piece can be swapped into a line of three.</summary>
    [PublicAPI]
    public bool IsExchangeToEliminationOfCell2(Cell at) => HasSwap(at, countsSquares: false);

    /// <summary>A quick and partial test for a swap near a piece: it compares codes only and follows the first lead.</summary>
    [PublicAPI]
    public bool IsExchangeToEliminationOfCell(Cell at)
    {
        int code = typeOnDisk.At(at);
        if (!DiskCodes.IsCanEliminateCell(code))
            return false;

        bool Is(Cell cell) => typeOnDisk.At(cell) == code;

        foreach (var d in Cell.Sides)
            if (Is(at + d))
                return Is(at + (2 * d) - Across(d)) || Is(at + (2 * d) + Across(d)) || Is(at + (3 * d));

        if (Is(at.Plus(-1, -1)))
            return Is(at.Plus(-2, 0)) || Is(at.Plus(0, -2));

        return Is(at.Plus(1, 1)) && (Is(at.Plus(2, 0)) || Is(at.Plus(0, 2)));
    }
}
