using static GameScene.HexCellCommonMethod;

namespace GameScene;

/// <summary>
/// What a visitor wants from the machine: which materials of the board it takes for that, and what the board can still bring for it.
/// </summary>
/// <param name="kinds">The kind of material for each place of the order. One may come twice.</param>
/// <param name="level">The least level of each material.</param>
public sealed class DrinkOrder(IReadOnlyList<int> kinds, int level)
{
    private const int TakesMaterial = DoubleTap; // which covered and frozen materials refuse

    private (int Board, bool IsPossible)? lastForecast;

    public IReadOnlyList<int> Kinds => kinds;

    public int Level => level;

    /// <summary>
    /// Finds the lowest material that will do for each place of the order, in that order. Places for which there is none are left out.
    /// </summary>
    public List<HexCell> FindIn(List<HexCell> cells)
    {
        List<HexCell> found = [];
        foreach (int kind in kinds)
        {
            var lowest = cells.Where(cell => cell.Type == kind && cell.Level >= level && !found.Contains(cell)
                && IsCanClicked(cell, TakesMaterial)).MinBy(cell => cell.Level);
            if (lowest != null)
                found.Add(lowest);
        }

        return found;
    }

    /// <summary>
    /// Whether some steps could make a better material than those that lie ready. It is asked at each picture, so it counts anew only when
    /// the board or the steps have changed.
    /// </summary>
    /// <param name="ready">What <see cref="FindIn"/> has found.</param>
    public bool CanBeBetter(HexGrid board, List<HexCell> ready, int steps)
    {
        var state = default(HashCode);
        state.Add(steps);
        foreach (var cell in board.cells)
            state.Add((cell.Type, cell.Level, IsCellEffectCanMatched(cell)));

        int now = state.ToHashCode();
        if (lastForecast?.Board != now)
            lastForecast = (now, ready.GroupBy(cell => cell.Type).Any(CanRise));

        return lastForecast.Value.IsPossible;

        bool CanRise(IGrouping<int, HexCell> ofKind)
        {
            int[] wanted = [.. ofKind.Select(_ => level)];
            int levelsTogether = ofKind.Sum(cell => cell.Level) + 1;
            return new MaterialStock(wanted, levelsTogether, isScattered: true)
                .Suffices(board, board.cells.FindAll(IsCellEffectCanMatched), ofKind.Key, steps);
        }
    }

    /// <summary>
    /// The material of which so little is left that some more steps can't complete the order. Null also when that isn't certain.
    /// </summary>
    /// <param name="sugars">How many sugars come besides. They stand for any material.</param>
    public string? TooLittleFor(HexGrid board, int steps, int sugars)
    {
        foreach (var (kind, count) in kinds.Where(kind => IsBasic((MaterialEnum)kind)).CountBy(kind => kind))
        {
            int[] wanted = [.. Enumerable.Repeat(level, count)];
            if (MaterialStock.IsCertain(board, kind)
                && !new MaterialStock(wanted, wanted.Sum(), isScattered: false).Suffices(board, board.cells, kind, steps, sugars))
                return Rule.MaterialEnumName(kind);
        }

        return null;
    }
}
