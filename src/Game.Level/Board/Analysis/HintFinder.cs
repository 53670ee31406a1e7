namespace MatchBoard;

/// <summary>From the best to the plainest.</summary>
public enum HintKind { Five = 1, TwoSpecials, Cross, Four, Square, Three }

/// <param name="Cells">The piece to move, the cell it moves to, then the pieces it will match.</param>
public readonly record struct Hint(HintKind Kind, Cell[] Cells);

/// <summary>Finds the moves of a piece on a disk and sorts them by the shape that they make.</summary>
public sealed partial class HintFinder(int[,] typeOnDisk)
{
    /// <summary>Adds the hints that move the piece of a cell, for each direction only those of its best kind.</summary>
    public bool GetTipsOfCell(Cell at, List<Hint> hints)
    {
        int code = typeOnDisk.At(at), before = hints.Count;
        if (!DiskCodes.IsCanEliminateCell(code))
            return false;

        foreach (var step in SwapFinder.Steps)
        {
            int other = typeOnDisk.At(at + step);
            if (!DiskCodes.IsCanExchangeCell(other))
                continue;

            if (!DiskCodes.IsPropCell(code))
                Judge(at, step, code, hints);
            else if (DiskCodes.IsPropCell(other))
                hints.Add(new Hint(HintKind.TwoSpecials, [at + step, at]));
        }

        return hints.Count > before;
    }

    private void Judge(Cell from, Cell d, int code, List<Hint> hints)
    {
        var n = from + d;
        var e = SwapFinder.Across(d);

        int Run(Cell step) =>
            typeOnDisk.At(n + step) != code ? 0
            : typeOnDisk.At(n + (2 * step)) != code ? 1
            : 2;

        int before = Run(-1 * e), after = Run(e), beyond = Run(d);
        if (before + after + beyond < 2)
            return;

        Cell[] across = before + after < 2
            ? []
            : [.. Enumerable.Range(-before, before + after + 1).Where(i => i != 0).Select(i => n + (i * e))];
        var line = beyond == 2 ? [.. across, n + d, n + (2 * d)] : across;
        var kind = across.Length switch
        {
            4 => HintKind.Five,
            > 0 when beyond == 2 => HintKind.Cross,
            3 => HintKind.Four,
            _ => HintKind.Three,
        };
        int count = hints.Count;

        foreach (var side in (ReadOnlySpan<Cell>)[n - e, n + e])
        {
            if (kind != HintKind.Three || beyond == 0 || typeOnDisk.At(side) != code || typeOnDisk.At(side + d) != code)
                continue;

            hints.Add(new Hint(HintKind.Square, [from, n, .. new[] { side, side + d, n + d }.Union(line)]));
        }

        if (hints.Count == count && line.Length > 0)
            hints.Add(new Hint(kind, [from, n, .. line]));
    }
}
