using System.Numerics;
using static GameScene.MapNegativeEffectEnum;
using static GameScene.MaterialEnum;

namespace GameScene;

/// <summary>Chooses the places on which the skills and organs of cats act. Indexes are -1 where there is none.</summary>
public static partial class SkillMethod
{
    /// <summary>
    /// The results of <see cref="GetRemoveNegativeEffectIndex"/>: to remove a material, to weaken its cover, or to remove the place's
    /// effect.
    /// </summary>
    public const int TakesMaterial = 1, WeakensCover = 2, TakesPlaceEffect = 3;

    private static readonly MaterialEnum[] suckable = [MaterialEnum.Zodizi, Water, Milk, WhiteEgg];

    // What hinders the player, the worst first.
    private static readonly (Predicate<HexCell> IsMeant, int Kind)[] nuisances =
    [
        (cell => HexCellCommonMethod.TypeOf(cell) == Cheese, TakesMaterial),
        (cell => cell.GetCellMapEffect() == (int)Residue, TakesPlaceEffect),
        (cell => cell.GetCellEffectType() == (int)NegativeEffectEnum.EggSkin, WeakensCover),
        (cell => cell.GetCellEffectType() == (int)NegativeEffectEnum.IceCreamAround, WeakensCover),
        (cell => HexCellCommonMethod.TypeOf(cell) == Cookie, TakesMaterial),
    ];

    /// <summary>Whether ice, foam, chocolate, tea or cheese covers a material.</summary>
    public static bool IsCovered(HexCell cell) =>
        (NegativeEffectEnum)cell.GetCellEffectType() is >= NegativeEffectEnum.IceCubeAround and <= NegativeEffectEnum.CheeseAround;

    /// <summary>A free place, if possible one where no composition is being prepared.</summary>
    public static int GetAddUniversalIndex(IReadOnlyList<HexCell> cells)
    {
        var free = HexGridCommonMethod.FreePlaces(cells);
        var apart = HexGridCommonMethod.GetNotSyntheticPosition(cells, free);
        int index = Draw(apart.Count > 0 ? apart : free);
        if (index >= 0)
            Log.Info($"{(apart.Count > 0 ? "GetNotSyntheticPosition" : "RandomNum")}--index 0 = {index}");

        return index;
    }

    public static int GetEmptyRandomIndex(IReadOnlyList<HexCell> cells) => Draw(HexGridCommonMethod.GetRandomGridListIndex(
        cells, isBlock: true, isIncludeNegativeEffect: false, isIncludeMapNegativeEffect: true, isIncludeNoClick: false));

    public static int GetAddRotatingOrganIndex(IReadOnlyList<HexCell> cells) => GetEmptyRandomIndex(cells);

    public static int GetAddSuckOrganIndex(IReadOnlyList<HexCell> cells) => GetEmptyRandomIndex(cells);

    public static int GetAddColorBallIndex(IReadOnlyList<HexCell> cells) => GetEmptyRandomIndex(cells);

    public static int GetPauseOrganIndex(IReadOnlyList<HexCell> cells) => GetEmptyRandomIndex(cells);

    public static int GetSpringBombOrganIndex(IReadOnlyList<HexCell> cells) => GetEmptyRandomIndex(cells);

    public static int GetStorageBoxIndex(IReadOnlyList<HexCell> cells) => Draw(HexGridCommonMethod.GetRandomGridListIndex(
        cells, isBlock: true, isIncludeNegativeEffect: false, isIncludeMapNegativeEffect: false, isIncludeNoClick: false));

    /// <param name="effectType">How to remove the obstacle, or -1.</param>
    public static int GetRemoveNegativeEffectIndex(IReadOnlyList<HexCell> cells, out int effectType)
    {
        foreach (var (isMeant, kind) in nuisances)
        {
            int index = Draw([.. cells.Where(cell => cell.IsOnMap && isMeant(cell)).Select(cell => cell.Index)]);
            if (index < 0)
                continue;

            effectType = kind;
            return index;
        }

        return effectType = -1;
    }

    /// <param name="level">Is not used: materials of every level count.</param>
    public static List<HexCell> GetAllCellsWithSameType(IReadOnlyList<HexCell> cells, int type, int level) =>
        [.. cells.Where(cell => cell.GetCellType(0) == type)];

    public static List<HexCell> GetAllCellsWithTypeLevel(IReadOnlyList<HexCell> cells, int type, int level) =>
        [.. cells.Where(cell => cell.GetCellType(0) == type && cell.GetCellLevel(0) == level)];

    public static bool IsCanStorageBox(HexCell? cell) => cell != null && cell.GetCellEffectType() == 0
        && HexCellCommonMethod.TypeOf(cell) is MaterialEnum.Zodizi or Water or Milk or WhiteEgg or Universal or Cookie or Cheese
        && MapEffectCommonMethod.IsCanUpdateCell4Clear(cell) && cell.GetCellMapEffect() != (int)RoundFountain;

    /// <summary>The most common kind among the materials of the lowest level.</summary>
    public static List<HexCell> GetLowestLevelMostCells4StartSuckOrgan(IReadOnlyList<HexCell> cells)
    {
        for (int level = 1; level <= CellContent.HighestLevel; level++)
        {
            var most = suckable.Select(type => GetAllCellsWithTypeLevel(cells, (int)type, level)).MaxBy(found => found.Count)!;
            if (most.Count > 0)
                return most;
        }

        return [];
    }

    /// <summary>The last place to which a material can be pushed in a direction, and the way there.</summary>
    public static HexCell? GetPathCell4StartSpringBomb(IReadOnlyList<HexCell> cells, HexCell cell, int direction, out List<Vector3> path)
    {
        path = [];
        HexCell? farthest = null;
        foreach (var next in HexGridCommonMethod.GetDirctionCells(cells, cell, direction, isIncludeInactiveCell: false))
        {
            var way = HexGridCommonMethod.GetPath(cells, cell.coordinates.x,
                cell.coordinates.y, next.coordinates.x, next.coordinates.y, isCanCover: false);
            if (way.Count == 0)
                break;

            farthest = next;
            path = way;
        }

        return farthest;
    }

    internal static int Draw(List<int> places) => RandomMethod.getRandomNum(1, [.. places]) is [var place] ? place : -1;
}
