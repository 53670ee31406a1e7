using static GameScene.MapNegativeEffectEnum;
using static GameScene.MaterialEnum;

namespace GameScene;

/// <summary>Chooses where the talents of cats act on the board, and with which material. Indexes are -1 where there is no place.</summary>
public static partial class TalentMethod
{
    /// <summary>A place whose material hinders the player.</summary>
    public static HexCell? Get1BadMaterialCell(IReadOnlyList<HexCell> cells)
    {
        int index = SkillMethod.Draw([.. cells.Where(IsBad).Select(cell => cell.Index)]);
        return index < 0 ? null : cells[index];

        static bool IsBad(HexCell cell) =>
            cell.IsOnMap && (MapNegativeEffectEnum)cell.GetCellMapEffect() is not (Fountain or UpgrateFountain)
                && (HexCellCommonMethod.TypeOf(cell) is Cookie or Cheese or CaramelCookies
                    || cell.GetCellEffectType() == (int)NegativeEffectEnum.EggSkin || SkillMethod.IsCovered(cell));
    }

    /// <summary>One of the coming materials that helps the player.</summary>
    /// <param name="includeEffect">Whether the material keeps its cover.</param>
    public static EffectCellInfo? Get1CurrentAddMaterial(IEnumerable<EffectCellInfo>? list, bool includeEffect)
    {
        var useful = (list ?? []).Where(coming => (MaterialEnum)coming.cellInfo.type is not (Cheese or Cookie or IceCube)).ToList();
        if (useful.Count == 0)
            return null;

        var drawn = useful[RandomMethod.getRandomNum(0, useful.Count)];
        return new EffectCellInfo
        {
            cellInfo = new CellInfo { type = drawn.cellInfo.type, level = drawn.cellInfo.level },
            effetType = includeEffect ? drawn.effetType : 0,
            effetLevel = includeEffect ? drawn.effetLevel : 0,
        };
    }

    public static int GetEmptyRandomIndex(IReadOnlyList<HexCell> cells) => SkillMethod.GetEmptyRandomIndex(cells);

    public static int Get1CurrentAddMaterialIndex(IReadOnlyList<HexCell> cells) => GetEmptyRandomIndex(cells);

    public static int GetAdd1GoodMaterialIndex(IReadOnlyList<HexCell> cells) => GetEmptyRandomIndex(cells);

    /// <summary>The first materials that are found along some rings, looking at each place and its neighbours.</summary>
    public static List<HexCell> GetClear1CellArroundCells(IReadOnlyList<HexCell> cells, IEnumerable<int[]> roundList, int clearCount) =>
        [.. roundList.SelectMany(ring => ring).SelectMany(index => Near(cells, cells[index])).Where(cell => cell.GetCellType(0) != 0)
            .Distinct().Take(clearCount)];

    /// <summary>A random place that has no effect.</summary>
    public static int GetGridIndex4Add1Power4Clear(IReadOnlyList<HexCell> cells) =>
        SkillMethod.Draw([.. WithoutEffect(cells, isBlock: false), .. WithoutEffect(cells, isBlock: true)]);

    private static List<int> WithoutEffect(IReadOnlyList<HexCell> cells, bool isBlock) => HexGridCommonMethod.GetRandomGridListIndex(
        cells, isBlock, isIncludeNegativeEffect: true, isIncludeMapNegativeEffect: false, isIncludeNoClick: true);

    private static IEnumerable<HexCell> Near(IReadOnlyList<HexCell> cells, HexCell cell)
    {
        var around = HexGridCommonMethod.GetAroundCells(cells, cell.coordinates.x, cell.coordinates.y, isAll: true, isBlock: false);
        return cell.IsOnMap ? around.Prepend(cell) : around;
    }
}
