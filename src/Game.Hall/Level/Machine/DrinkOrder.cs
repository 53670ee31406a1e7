using static GameScene.HexCellCommonMethod;

namespace GameScene;

/// <summary>
/// What a visitor wants from the machine: which materials of the board it takes for that, and what the board can still bring for it.
/// </summary>
/// <param name="kinds">The kind of material for each place of the order. One may come twice.</param>
/// <param name="level">The least level of each material.</param>
/// <param name="wantedLater">What the visitors after this one want. The machine leaves it to them.</param>
public sealed class DrinkOrder(IReadOnlyList<int> kinds, int level, IReadOnlyList<(int Kind, int Level)> wantedLater)
{
    private const int TakesMaterial = DoubleTap; // which covered and frozen materials refuse

    private (int Board, bool IsPossible)? lastForecast;

    public IReadOnlyList<int> Kinds => kinds;

    public int Level => level;

    /// <summary>Finds a material for each place of the order, in that order. Places for which there is none are left out.</summary>
    public List<HexCell> FindIn(List<HexCell> cells)
    {
        List<HexCell> found = [];
        foreach (int kind in kinds)
        {
            var fitting = cells.Where(cell => cell.Type == kind && cell.Level >= level && !found.Contains(cell)
                && IsCanClicked(cell, TakesMaterial)).OrderBy(cell => cell.Level).ToList();
            if (fitting.Count > 0)
                found.Add(Choose(kind, fitting));
        }

        return found;
    }

    /// <summary>
    /// The best material that no later visitor needs. Later visitors who want no more than the lowest one don't count, as the lowest one
    /// will do for them. While somebody who wants more still lacks a material of this kind, the machine takes the lowest one, as the better
    /// ones may still be composed into what is lacking.
    /// </summary>
    /// <param name="fitting">The materials that will do, the lowest first.</param>
    private HexCell Choose(int kind, List<HexCell> fitting)
    {
        var lowest = fitting[0];
        var spare = fitting.ToList();
        foreach (var (_, wanted) in wantedLater.Where(later => later.Kind == kind && later.Level > lowest.Level)
            .OrderByDescending(later => later.Level))
        {
            if (spare.Find(cell => cell.Level >= wanted) is not { } kept)
                return lowest;

            spare.Remove(kept);
        }

        return spare.LastOrDefault() ?? lowest;
    }

    /// <summary>The best material that is left to later visitors, while a lower one of its kind is taken, or null.</summary>
    /// <param name="taken">What <see cref="FindIn"/> has found.</param>
    public static HexCell? KeptForLater(List<HexCell> cells, List<HexCell> taken) => cells
        .Where(cell => taken.Exists(other => other.Type == cell.Type && other.Level < cell.Level)
            && !taken.Contains(cell) && IsCanClicked(cell, TakesMaterial))
        .MaxBy(cell => cell.Level);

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
