using static GameScene.MapNegativeEffectEnum;

namespace GameScene;

// Searches for places of the board: neighbours, lines, and free places.
public static partial class HexGridCommonMethod
{
    /// <summary>The neighbours of a place. Holes are left out.</summary>
    /// <param name="isBlock">Whether to return the empty neighbours; otherwise those that aren't empty.</param>
    /// <param name="isAll">Whether to return them all, whatever <paramref name="isBlock"/> asks for.</param>
    public static List<HexCell> GetAroundCells(IReadOnlyList<HexCell> cells, int x, int y, bool isAll, bool isBlock)
    {
        var found = new List<HexCell>(Directions);
        foreach (int near in around[GetIndex(x, y)])
            if (cells[near] is { IsOnMap: true } cell && (isAll || cell.GetCellType(0) == 0 == isBlock))
                found.Add(cell);

        return found;
    }

    /// <summary>The neighbour in a direction from 1 to 6, or null.</summary>
    /// <param name="isIncludeInactiveCell">Whether holes count.</param>
    public static HexCell? GetNearbyDirectionCell(IReadOnlyList<HexCell> cells, HexCell cell, int direction, bool isIncludeInactiveCell) =>
        direction is >= 1 and <= Directions && steps[cell.Index][direction - 1] is >= 0 and var near
            && (isIncludeInactiveCell || cells[near].IsOnMap) ? cells[near] : null;

    /// <summary>The places on the straight line that begins at a place and leads in a direction.</summary>
    public static List<HexCell> GetDirctionCells(IReadOnlyList<HexCell> cells, HexCell cell, int direction, bool isIncludeInactiveCell)
    {
        var line = new List<HexCell>();
        while (GetNearbyDirectionCell(cells, cell, direction, isIncludeInactiveCell) is { } next)
        {
            line.Add(next);
            cell = next;
        }

        return line;
    }

    /// <summary>The direction from one place to another, or 0 when they don't lie on a straight line.</summary>
    public static int GetDirction(IReadOnlyList<HexCell> cells, HexCell cell1, HexCell cell2) =>
        Enumerable.Range(1, Directions).FirstOrDefault(
            direction => GetDirctionCells(cells, cell1, direction, isIncludeInactiveCell: true).Contains(cell2));

    public static bool IsEmpty(IReadOnlyList<HexCell> cells, int x, int y) =>
        x is >= 0 and < HexGrid.width && y is >= 0 and < HexGrid.height
        && cells[GetIndex(x, y)] is { IsOnMap: true } cell && cell.GetCellType(0) == 0;

    /// <summary>
    /// The places where something new can be laid, or with <paramref name="isBlock"/> false, the places that aren't free.
    /// </summary>
    /// <param name="isIncludeNegativeEffect">Whether places with a cover count.</param>
    /// <param name="isIncludeMapNegativeEffect">Whether places with an effect of their own count, where it lets new materials in.</param>
    /// <param name="isIncludeNoClick">Whether leaking places count too.</param>
    public static List<int> GetRandomGridListIndex(IReadOnlyList<HexCell>? cells, bool isBlock, bool isIncludeNegativeEffect,
        bool isIncludeMapNegativeEffect, bool isIncludeNoClick)
    {
        var found = new List<int>();
        for (int index = 0; index < cells?.Count; index++)
        {
            var cell = cells[index];
            if (!cell.IsOnMap || !(isIncludeNegativeEffect || cell.GetCellEffectType() == 0))
                continue;

            bool isFree = cell.GetCellType(0) == 0 && !cell.IsHoldOn4Move();
            if (isFree == isBlock && IsOpen((MapNegativeEffectEnum)cell.GetCellMapEffect()))
                found.Add(index);
        }

        return found;

        bool IsOpen(MapNegativeEffectEnum effect) => effect == None || (isIncludeMapNegativeEffect
            && (effect != Leakage || isIncludeNoClick)
            && effect is not (UnAddMaterial or Resident or Fountain or (>= TransportFan1 and <= StorageBoxB)));
    }

    /// <summary>All places where the next materials can be laid.</summary>
    public static List<int> FreePlaces(IReadOnlyList<HexCell>? cells) => GetRandomGridListIndex(
        cells, isBlock: true, isIncludeNegativeEffect: true, isIncludeMapNegativeEffect: true, isIncludeNoClick: true);

    /// <summary>All materials with the same type and level as the one on a place.</summary>
    public static List<HexCell> GetAllSameLevelCells(IReadOnlyList<HexCell> cells, HexCell cell) =>
        [.. cells.Where(other =>
            other.IsOnMap && other.GetCellType(0) == cell.GetCellType(0) && other.GetCellLevel(0) == cell.GetCellLevel(0))];

    /// <param name="sortByMin">Whether the lowest come first. Otherwise the whole order is reversed, also among equals.</param>
    public static List<HexCell> SortByLevel(List<HexCell> cells, bool sortByMin) => Sort(cells, cell => cell.GetCellLevel(0), sortByMin);

    /// <inheritdoc cref="SortByLevel(List{HexCell}, bool)"/>
    public static List<CellInfo> SortByLevel(List<CellInfo> cells, bool sortByMin) => Sort(cells, cell => cell.level, sortByMin);

    /// <summary>The places that are in none of the other lists.</summary>
    public static List<HexCell> AddCellsNoRepeat(List<HexCell> cells, List<HexCell> totalCells, List<HexCell>? exceptCells) =>
        cells.FindAll(cell => !totalCells.Contains(cell) && exceptCells?.Contains(cell) != true);

    /// <summary>Whether a place allows its material to be put into the cup.</summary>
    public static bool IsMapCanPutIntoTheCup(HexCell cell) => IsMapCanMove(cell);

    public static bool IsMapCanMove(HexCell cell) =>
        IsFan(cell) || MapEffectOf(cell) is None or Steaming or UnAddMaterial or HPUnAddMaterial or RoundFountain;

    /// <summary>
    /// Whether a hint may ask for a move of this material. Whether the board is stuck is decided by
    /// <see cref="HexCellCommonMethod.IsCellCanMove"/>.
    /// </summary>
    public static bool IsCellCanMove(HexCell cell) => cell.GetCellEffectType() == 0 && HexCellCommonMethod.TypeOf(cell) is
        (>= MaterialEnum.Zodizi and <= MaterialEnum.Milk) or MaterialEnum.WhiteEgg or MaterialEnum.Cookie or MaterialEnum.Cheese
        or MaterialEnum.SwapBall or MaterialEnum.Universal or (>= MaterialEnum.ZodiziUniversal and <= MaterialEnum.MilkUniversal);

    /// <summary>Empty places over which a material can move, but on which it can't stay.</summary>
    public static List<int> GetBridgeIndexs(IReadOnlyList<HexCell> currentCells) =>
        IndexesOf(currentCells, cell => cell.GetCellType(0) < 1 && (IsFan(cell) || MapEffectOf(cell) is UnAddMaterial or Resident
            or HPUnAddMaterial or RoundFountain or BridgeShow or MapNegativeEffectEnum.StorageBox or StorageBoxB));

    /// <summary>The steaming places that take their material away after some steps.</summary>
    /// <param name="steaming">The number of these steps.</param>
    public static List<int> GetSteamingIndexs(IReadOnlyList<HexCell> cells, int steaming) =>
        IndexesOf(cells, cell => MapEffectOf(cell) == Steaming && cell.GetCellMapEffectLevel() == steaming);

    /// <param name="aim">9 for the last fan of each line, any other value for all fans.</param>
    public static List<int> GetFanIndexs(IReadOnlyList<HexCell> cells, int aim)
    {
        int[] tracklist = new int[60];
        foreach (int index in IndexesOf(cells, IsFan))
            tracklist[index] = cells[index].GetCellMapEffect();

        return [.. Enumerable.Range(0, HexGrid.Count).Where(index =>
            tracklist[index] != 0 && (aim != 9 || FindNextHex(tracklist, index, tracklist[index]) < 0))];
    }

    /// <summary>
    /// The next fan in the direction in which a fan blows, or -1. Fans number their directions clockwise, beginning with up.
    /// </summary>
    /// <param name="tracklist">The fan of each place, or 0.</param>
    public static int FindNextHex(int[] tracklist, int kid, int fx)
    {
        int x = kid % HexGrid.width;
        bool isEven = x % 2 == 0;

        // On the lowest row, fans don't blow diagonally downwards, though places of even columns have a neighbour there.
        int next = fx switch
        {
            1 when kid <= 48 => kid + 7,
            2 when x < 6 && kid is not (49 or 51 or 53) => kid + (isEven ? 8 : 1),
            3 when x < 6 && kid > 6 => kid + (isEven ? 1 : -6),
            4 when kid > 6 => kid - 7,
            5 when x > 0 && kid > 6 => kid - (isEven ? 1 : 8),
            6 when x > 0 && kid is not (51 or 53 or 55) => kid + (isEven ? 6 : -1),
            _ => -1,
        };
        return next >= 0 && tracklist[next] != 0 ? next : -1;
    }

    /// <summary>Whether the effect of a place covers its material. The searches for compositions leave out what is covered.</summary>
    internal static bool IsCover(int effect) => effect >= (int)NegativeEffectEnum.IceCreamAround;

    private static bool IsFan(HexCell cell) => MapEffectCommonMethod.IsFan(cell.GetCellMapEffect());

    private static MapNegativeEffectEnum MapEffectOf(HexCell cell) => (MapNegativeEffectEnum)cell.GetCellMapEffect();

    private static List<int> IndexesOf(IReadOnlyList<HexCell> cells, Func<HexCell, bool> isMeant)
    {
        var found = new List<int>();
        for (int index = 0; index < cells.Count; index++)
            if (isMeant(cells[index]))
                found.Add(index);

        return found;
    }

    private static List<T> Sort<T>(List<T> list, Func<T, int> value, bool isRising)
    {
        List<T> sorted = [.. list.OrderBy(value)];
        if (!isRising)
            sorted.Reverse();
        for (int i = 0; i < sorted.Count; i++)
            list[i] = sorted[i];

        return list;
    }
}
