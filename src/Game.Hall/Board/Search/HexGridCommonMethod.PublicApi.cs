/*
 * Answers questions about places on the board: which ones carry a map effect, whether a material
 * may leave, enter or cross one, and how places are connected. Most answers come from one test or
 * from a search in the rest of the class; only the search for a way runs its own loop, ring by
 * ring. A place is a number, x plus y times the width, and a group of places becomes bits of a
 * ulong where membership is tested.
 */
using static GameScene.MapNegativeEffectEnum;

namespace GameScene;

public static partial class HexGridCommonMethod
{
    /// <summary>A random free place, or -1.</summary>
    [PublicAPI]
    public static int GetEmptyRandomIndex(IReadOnlyList<HexCell> cells) => SkillMethod.Draw(GetRandomGridListIndex(
        cells, isBlock: true, isIncludeNegativeEffect: false, isIncludeMapNegativeEffect: false, isIncludeNoClick: true));

    [PublicAPI]
    public static List<int> GetResidentIndexs(IReadOnlyList<HexCell> cells) => IndexesOf(cells, cell => MapEffectOf(cell) == Resident);

    [PublicAPI]
    public static bool IsMapCanMoveOut(HexCell cell) => IsMapCanMove(cell);

    /// <summary>
    /// Wider than the rule for leaving: these four effects let a material in even where
    /// IsMapCanMove refuses.
    /// </summary>
    [PublicAPI]
    public static bool IsMapCanMoveIn(HexCell cell) =>
        IsMapCanMove(cell) || MapEffectOf(cell) is Resident or MapNegativeEffectEnum.StorageBox or SplitMaterial or RoundSplitMaterial;

    [PublicAPI]
    public static bool IsMapCanPass(HexCell cell) => IsMapCanMove(cell) || MapEffectOf(cell) == BridgeShow;

    [PublicAPI]
    public static bool IsCellCanPutIntoTheCup(HexCell cell) =>
        cell.GetCellEffectType() == 0 && HexCellCommonMethod.IsBasic(cell);

    [PublicAPI]
    public static List<int> GetLeakageIndexs(IReadOnlyList<HexCell> cells) => IndexesOf(cells, cell => MapEffectOf(cell) == Leakage);

    /// <summary>Finds other ways to the same composition, in which one of its materials is moved onto the place.</summary>
    [PublicAPI]
    public static List<ComposeCell> GetChildrenOfComposeCells(IReadOnlyList<HexCell> currentCells, List<int> emptyCellsIndex,
        ComposeCell compose) =>
        GetChildrenOfComposeCells(currentCells, emptyCellsIndex, compose,
            (place, lifted) => FindComposeInfoWithIndex(currentCells, place, lifted, 1));

    /// <summary>The universals of a snapshot that suit a material.</summary>
    [PublicAPI]
    public static List<int> GetAllUniversalCells(List<ComposeInfo> allComposeInfo, CellInfo cell, List<int>? indexs = null)
    {
        // Without a list every place is open; an empty list opens none. The position in the
        // snapshot serves as the number of the place.
        ulong open = indexs?.Mask() ?? ~0UL;
        var found = new List<int>();
        for (int index = 0; index < allComposeInfo.Count; index++)
            if (open.Has(index) && allComposeInfo[index].IsUniversalFor(cell.type))
                found.Add(index);

        return found;
    }

    /// <summary>The shortest way between two places.</summary>
    [PublicAPI]
    public static List<int> GetPathIndex(int startIndex, int endIndex, List<int> emptyCellsIndex)
    {
        List<int> ring = [startIndex];
        List<Paths> ways = [new Paths { paths = ring }];
        // Found places leave the pool, so the search can't circle forever and ends with an empty
        // ring when the end is out of reach.
        for (var pool = emptyCellsIndex; ring.Count > 0; pool = pool.Without(ring))
        {
            ring = GetCellsAroundIndex(ring, out ways, pool, ways);
            // Ring and ways run in parallel, so the position of the end in the ring also picks its
            // way. The first ring that holds it has the fewest steps.
            if (ring.IndexOf(endIndex) is >= 0 and var hit)
                return ways[hit].paths;
        }

        return [];
    }

    /// <summary>
    /// Returns a new list, so callers can change it without spoiling the shared table.
    /// </summary>
    [PublicAPI]
    public static List<int> GetCellAroundThreeIndex(int index) => [.. aroundThree[index]];

    /// <summary>
    /// The place itself need not belong to the group. Two materials on opposite sides of an empty
    /// place pass when asked from that place, but fail when asked from either material, as the
    /// other stays unreached.
    /// </summary>
    [PublicAPI]
    public static bool IsIndexsCanCompose(int index, List<int> indexs) =>
        (indexs.Mask() & ~GetConIndexsAroundIndex(indexs, index).Mask()) == 0;

    /// <summary>The pairs among some places that lie one, two or three steps apart.</summary>
    /// <param name="around">One less than the steps between them.</param>
    [PublicAPI]
    public static List<TwoCells> GetTwoCells(List<int> indexs, int around) =>
        [.. PairsOf(indexs, around).Select(pair => new TwoCells { cellA = NewCell.Of(pair.A, 0, 0), cellB = NewCell.Of(pair.B, 0, 0) })];
}
