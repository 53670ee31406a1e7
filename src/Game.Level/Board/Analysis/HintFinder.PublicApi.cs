/*
 * Gathers one piece's moves as bare cell arrays, best kind first, plain threes included.
 */
namespace MatchBoard;

public sealed partial class HintFinder
{
    [PublicAPI]
    public List<Cell[]> GetTipsOfCell(Cell at)
    {
        List<Hint> hints = [];
        GetTipsOfCell(at, hints);
        return [.. hints.OrderBy(hint => hint.Kind).Select(hint => hint.Cells)];
    }
}
