namespace MatchBoard;

/// <summary>Tests single cells of a disk for matches and for swaps that make one.</summary>
public sealed partial class SwapFinder(int[,] typeOnDisk)
{
    /// <summary>The steps of a move in the order in which they are tried: down, up, left, right.</summary>
    internal static readonly Cell[] Steps = [new(0, -1), new(0, 1), new(-1, 0), new(1, 0)];

    /// <summary>The other cells of the six lines and four squares that a cell can be part of.</summary>
    internal static readonly Cell[][] Patterns =
    [
        [new(-2, 0), new(-1, 0)], [new(-1, 0), new(1, 0)], [new(1, 0), new(2, 0)],
        [new(0, -2), new(0, -1)], [new(0, -1), new(0, 1)], [new(0, 1), new(0, 2)],
        [new(-1, 0), new(-1, -1), new(0, -1)], [new(-1, 0), new(-1, 1), new(0, 1)],
        [new(1, 0), new(1, -1), new(0, -1)], [new(1, 0), new(1, 1), new(0, 1)],
    ];

    /// <summary>True when the code would complete no match there. The name says the opposite, but callers rely on it.</summary>
    public bool IsTriggerEliminationOfCellType(Cell at, int type) => !DiskCodes.IsBasicCell(type) || !Completes(at, type);

    /// <summary>The piece stands in a match already.</summary>
    public bool IsTriggerEliminationOfCell(Cell at) => DiskCodes.IsCanEliminateCell(typeOnDisk.At(at)) && Completes(at, typeOnDisk.At(at));

    /// <summary>The piece can be swapped into a line or a square.</summary>
    public bool HasSwap(Cell at, bool countsSquares = true)
    {
        int code = typeOnDisk.At(at);
        if (!DiskCodes.IsCanEliminateCell(code))
            return false;

        bool Is(Cell cell) => typeOnDisk.At(cell) == code;

        foreach (var d in Steps)
        {
            var n = at + d;
            var e = Across(d);
            if (!DiskCodes.IsCanExchangeCell(typeOnDisk.At(n)))
                continue;

            bool before = Is(n - e), after = Is(n + e), beyond = Is(n + d);
            if ((before && (after || Is(n - (2 * e)))) || (after && Is(n + (2 * e))) || (beyond && Is(n + (2 * d))))
                return true;
            if (countsSquares && beyond && ((before && Is(n - e + d)) || (after && Is(n + e + d))))
                return true;
        }

        return false;
    }

    /// <summary>The step at a right angle to a move, pointing right or up.</summary>
    internal static Cell Across(Cell step) => new(Math.Abs(step.Y), Math.Abs(step.X));

    private bool Completes(Cell at, int code)
    {
        foreach (var pattern in Patterns)
            if (SharedCode(at, pattern) == code)
                return true;

        return false;
    }

    /// <summary>The code that all cells of a pattern hold, or 0.</summary>
    private int SharedCode(Cell at, Cell[] pattern)
    {
        int code = typeOnDisk.At(at + pattern[0]);
        return typeOnDisk.At(at + pattern[1]) == code && typeOnDisk.At(at + pattern[^1]) == code ? code : 0;
    }
}
