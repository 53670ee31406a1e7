using System.Numerics;
using static GameScene.MapNegativeEffectEnum;

namespace GameScene;

// Finds the way of a material, and whether any material can still move.
public static partial class HexGridCommonMethod
{
    /// <summary>
    /// The way of a material over empty places, as positions in the world from its start to its end. Empty when there is none.
    /// </summary>
    /// <param name="isCanCover">Whether the way may end on a place that isn't empty.</param>
    public static List<Vector3> GetPath(IReadOnlyList<HexCell> cells, int startX, int startY, int endX, int endY, bool isCanCover)
    {
        Span<bool> open = stackalloc bool[PathSearch.Size];
        for (int index = 0; index < cells.Count; index++)
            open[PathSearch.At(index)] = IsWay(cells[index]);

        int end = GetIndex(endX, endY);
        if (isCanCover && CanBeCovered(cells[end]))
            open[PathSearch.At(end)] = true;

        return [.. PathSearch.Find(open, GetIndex(startX, startY), end).Select(index => cells[index].Place)];
    }

    /// <summary>
    /// What keeps a material from an empty place: all that lies between them, or around the place where that is more than one row.
    /// </summary>
    internal static IEnumerable<HexCell> Blocking(IReadOnlyList<HexCell> cells, HexCell from, HexCell to)
    {
        var ways = WaysOf(cells);
        ulong aroundEnd = Rim(to) & ~(1UL << from.Index);
        ulong between = aroundEnd & Rim(from);
        ulong blocking = between != 0 ? between : aroundEnd;
        return cells.Where(cell => cell.IsOnMap && blocking.Has(cell.Index));

        // What lies around all that can be reached from a place.
        ulong Rim(HexCell start) =>
            GetConIndexsAroundIndex(ways, start.Index).SelectMany(place => around[place]).Mask() & ~ways.Mask();
    }

    /// <summary>The empty places to which a way leads from a place, the nearest first.</summary>
    internal static IEnumerable<HexCell> WithinReach(IReadOnlyList<HexCell> cells, HexCell from) =>
        GetConIndexsAroundIndex(WaysOf(cells), from.Index).Skip(1).Select(place => cells[place]);

    private static List<int> WaysOf(IReadOnlyList<HexCell> cells) => [.. cells.Where(IsWay).Select(cell => cell.Index)];

    /// <param name="isIncludeSkill">Whether to ignore pause organs. Otherwise one that can be used counts as room.</param>
    public static bool IsHexGridFull(IReadOnlyList<HexCell> cells, bool isIncludeSkill)
    {
        foreach (var cell in cells)
        {
            if (!cell.IsOnMap)
                continue;

            var type = HexCellCommonMethod.TypeOf(cell);
            if (type is MaterialEnum.None or MaterialEnum.SwapBall
                && MapEffectOf(cell) is not (Resident or BridgeShow or BridgeHide))
                return false;

            if (!isIncludeSkill && CanMakeRoom(cell))
                return false;
        }

        return true;
    }

    /// <summary>Whether no material on the board can move.</summary>
    /// <inheritdoc cref="IsHexGridFull"/>
    public static bool IsAllCellsNoMoving(IReadOnlyList<HexCell> cells, bool isIncludeSkill)
    {
        ulong targets = 0;
        for (int index = 0; index < cells.Count; index++)
            if (IsWay(cells[index]) || IsCoverTarget(cells[index]))
                targets |= 1UL << index;

        for (int index = 0; index < cells.Count; index++)
        {
            var cell = cells[index];
            if (!cell.IsOnMap)
                continue;

            // A material that can move at all can move to a neighbouring place.
            if ((aroundMask[index] & targets) != 0 && HexCellCommonMethod.IsCellCanMove(cell))
                return false;
            if (!isIncludeSkill && CanMakeRoom(cell))
                return false;
        }

        return true;
    }

    /// <summary>Whether a pause organ lies here that can be tapped. A frozen one can't.</summary>
    internal static bool CanMakeRoom(HexCell cell) =>
        HexCellCommonMethod.TypeOf(cell) == MaterialEnum.PauseOrgan && cell.GetCellEffectType() == 0;

    private static bool IsWay(HexCell cell) => cell.IsOnMap && cell.GetCellType(0) == 0 && HexCellCommonMethod.IsCellEffectCanMatched(cell)
        && MapEffectOf(cell) is not (BridgeHide or MapNegativeEffectEnum.StorageBox or SplitMaterial or RoundSplitMaterial);

    private static bool CanBeCovered(HexCell cell) => cell.IsOnMap && cell.GetCellEffectType() == 0;

    private static bool IsCoverTarget(HexCell cell) => CanBeCovered(cell) && (HexCellCommonMethod.TypeOf(cell) == MaterialEnum.SwapBall
        || (cell.GetCellType(0) == 0 && MapEffectOf(cell) is MapNegativeEffectEnum.StorageBox or SplitMaterial or RoundSplitMaterial));
}
