using static GameScene.MapNegativeEffectEnum;
using static GameScene.MaterialEnum;

namespace GameScene;

// Groups of like materials: which of them can be composed, and how they lie together.
public static partial class HexGridCommonMethod
{
    /// <summary>A list of places that belong together.</summary>
    public sealed class Paths
    {
        public List<int> paths = [];
    }

    /// <summary>Like <see cref="IsCellCanMatched2"/>, but true for universals too.</summary>
    public static bool IsCellCanMatched(HexCell cell) => IsCellCanMatched2(cell) || (HexCellCommonMethod.IsUniversal(cell) && IsFree(cell));

    /// <summary>Whether the material on a place can be composed. Universals don't count here.</summary>
    public static bool IsCellCanMatched2(HexCell cell) =>
        HexCellCommonMethod.TypeOf(cell) is MaterialEnum.Zodizi or Water or Milk or WhiteEgg && IsFree(cell);

    /// <summary>Whether the effect of a place lets its material compose.</summary>
    public static bool IsMapCanMatched(HexCell cell) => IsMapCanMove(cell) || MapEffectOf(cell) is Leakage or Resident;

    /// <summary>The places of a snapshot with like materials that are connected with one place. That place comes first.</summary>
    /// <param name="cell">The material to search for; null for the one on the place.</param>
    /// <param name="universal">Whether universals count as like materials.</param>
    /// <param name="emptyIndexs">Places to leave out.</param>
    public static List<int> GetSameCellAroundIndex(List<ComposeInfo> allComposeInfo, int index, CellInfo? cell, bool universal,
        List<int>? emptyIndexs = null)
    {
        cell ??= allComposeInfo[index].cell.eCellInfo.cellInfo;
        int type = cell.type;
        int level = cell.level;
        ulong open = ~(1UL << index) & ~(emptyIndexs?.Mask() ?? 0);
        List<int> found = [index];
        for (int at = 0; at < found.Count; at++)
        {
            foreach (int near in around[found[at]])
            {
                if (!open.Has(near))
                    continue;

                var info = allComposeInfo[near];
                bool isLike = info.Type > 0 && info.Type == type && info.Level == level && info.IsUncovered;
                if (!isLike && !(universal && info.IsUniversalFor(type)))
                    continue;

                open &= ~(1UL << near);
                found.Add(near);
            }
        }

        return found;
    }

    /// <summary>
    /// The places of the board with like materials that are connected with one place. Only the plain universal counts as like them.
    /// </summary>
    public static List<int> GetSameCellAroundIndex(IReadOnlyList<HexCell> currentCells, int index, CellInfo? cell, bool universal)
    {
        int type = cell?.type ?? currentCells[index].GetCellType(1);
        int level = cell?.level ?? currentCells[index].GetCellLevel(1);
        ulong open = ~(1UL << index);
        List<int> found = [index];
        for (int at = 0; at < found.Count; at++)
        {
            foreach (int near in around[found[at]])
            {
                if (!open.Has(near))
                    continue;

                var other = currentCells[near];
                int otherType = other.GetCellType(1);
                bool isLike = otherType > 0 && otherType == type && other.GetCellLevel(1) == level;
                if (!(isLike || (universal && otherType == (int)Universal)) || !CanCompose(other))
                    continue;

                open &= ~(1UL << near);
                found.Add(near);
            }
        }

        return found;
    }

    /// <summary>The groups of three and more like materials on the board.</summary>
    public static List<Paths> GetAllAboveTwoCells(IReadOnlyList<HexCell> currentCells, List<int> indexs)
    {
        ulong open = indexs.Mask();
        var found = new List<Paths>();
        for (int index = 0; index < currentCells.Count; index++)
        {
            if (!open.Has(index) || !IsCellCanMatched2(currentCells[index]) || !IsMapCanMatched(currentCells[index]))
                continue;

            var group = GetSameCellAroundIndex(currentCells, index, null, universal: false);
            if (group.Count <= 2)
                continue;

            open &= ~group.Mask();
            found.Add(new Paths { paths = group });
        }

        return found;
    }

    /// <summary>The pairs of like materials that lie one, two or three steps apart.</summary>
    /// <param name="indexCells">The places to search.</param>
    /// <param name="around">One less than the steps between them.</param>
    /// <param name="Universal">Whether a universal and a material that suits it also count as a pair.</param>
    public static List<TwoCells> GetAllTwoCells(IReadOnlyList<HexCell> currentCells, List<HexCell> indexCells, int around, bool Universal)
    {
        ulong allowed = indexCells.Where(CanCompose).Select(cell => cell.Index).Mask();
        int[][]? rings = RingsOf(around);
        var found = new List<TwoCells>();
        var known = new HashSet<(int, int)>();
        for (int a = 0; rings != null && a < currentCells.Count; a++)
        {
            if (!allowed.Has(a))
                continue;

            int type = currentCells[a].GetCellType(1);
            int level = currentCells[a].GetCellLevel(1);
            foreach (int b in rings[a])
            {
                if (!allowed.Has(b) || known.Contains((b, a)))
                    continue;

                int otherType = currentCells[b].GetCellType(1);
                int otherLevel = currentCells[b].GetCellLevel(1);
                bool isLike = !IsUniversal(type) && type == otherType && level == otherLevel;
                if (!isLike && !(Universal && IsUniversalPair(type, otherType)))
                    continue;

                known.Add((a, b));
                found.Add(new TwoCells { cellA = NewCell.Of(a, type, level), cellB = NewCell.Of(b, otherType, otherLevel) });
            }
        }

        return found;
    }

    public static List<int> GetAllUniversalCells(IReadOnlyList<HexCell> currentCells, List<int>? indexs = null) =>
        Composable(currentCells, indexs, type => type == Universal);

    public static List<int> GetAllColorUniversalCells(IReadOnlyList<HexCell> currentCells, List<int>? indexs = null) =>
        Composable(currentCells, indexs, type => type is ZodiziUniversal or WaterUniversal or MilkUniversal);

    /// <summary>Always empty: level universals can't be composed.</summary>
    public static List<int> GetAllLevelUniversalCells(IReadOnlyList<HexCell> currentCells, List<int>? indexs = null) =>
        Composable(currentCells, indexs, type => type == LevelUniversal);

    /// <summary>Divides the universals into connected groups.</summary>
    public static List<Paths> GetUniGroup(IReadOnlyList<HexCell> currentCells, List<int> uni, List<int> colorUni, List<int> levelUni)
    {
        ulong grouped = 0;
        var found = new List<Paths>();
        foreach (int universal in (List<int>)[.. uni, .. colorUni])
        {
            if (grouped.Has(universal))
                continue;

            found.Add(new Paths { paths = GetSameCellAroundIndex(currentCells, universal, null, universal: true) });
            grouped |= found[^1].paths.Mask();
        }

        return found;
    }

    /// <summary>The places of the balls with which a material can change places.</summary>
    public static List<int> GetAllSwapBall(IReadOnlyList<HexCell> currentCells) =>
        IndexesOf(currentCells, cell => HexCellCommonMethod.TypeOf(cell) == SwapBall && cell.GetCellEffectType() == 0);

    private static int[][]? RingsOf(int distance) => distance switch { 0 => around, 1 => aroundTwo, 2 => aroundThree, _ => null };

    private static bool IsFree(HexCell cell) => cell.GetCellEffectType() == 0 && cell.GetCellLevel(0) < CellContent.HighestLevel;

    private static bool CanCompose(HexCell cell) => IsCellCanMatched(cell) && IsMapCanMatched(cell);

    private static bool IsComposing(int type) =>
        IsUniversal(type) || (MaterialEnum)type is MaterialEnum.Zodizi or Water or Milk or WhiteEgg;

    private static bool IsUniversal(int type) => HexCellCommonMethod.IsUniversal((MaterialEnum)type);

    private static bool IsUniversalPair(int a, int b) => a != b && (StandsFor(a, b) || StandsFor(b, a));

    private static bool StandsFor(int universal, int type) =>
        HexCellCommonMethod.StandsFor((MaterialEnum)universal, (MaterialEnum)type);

    private static List<int> Composable(IReadOnlyList<HexCell> cells, List<int>? indexs, Func<MaterialEnum, bool> isMeant)
    {
        ulong open = indexs?.Mask() ?? ~0UL;
        return IndexesOf(cells, cell => open.Has(cell.Index) && isMeant(HexCellCommonMethod.TypeOf(cell)) && CanCompose(cell));
    }
}
