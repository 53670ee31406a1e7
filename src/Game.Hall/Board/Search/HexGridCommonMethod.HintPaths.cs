namespace GameScene;

// Finds where a composition can be completed, and how a material gets there. The point of a composition is a place that touches all parts
// of it, so that one more material there composes them all.
public static partial class HexGridCommonMethod
{
    private const int Levels = 10;

    /// <summary>The places on which one material would compose all of the given ones, if necessary in a chain of several levels.</summary>
    public static List<int> GetComposePoint(List<NewCell> composeMaterial)
    {
        List<int> all = [.. composeMaterial.Select(cell => cell.index)];
        var points = TouchingAll(GetCellsAroundIndex(all), all);

        int firstLevel = LevelOf(composeMaterial[0]);
        bool isOneLevel = composeMaterial.TrueForAll(cell => LevelOf(cell) == firstLevel || LevelOf(cell) == 0);
        if (isOneLevel)
            return points;

        // In a chain, the materials of each level are composed by themselves, so a point has to touch all parts of every level. Universals
        // belong to the first level to which they connect.
        var universals = GetUniversalCells(composeMaterial);
        var levels = GetAllSameLevelCells(composeMaterial);
        int ofUniversals = levels.FindIndex(group => universals.Contains(group.paths[0]));
        if (ofUniversals >= 0)
            levels.RemoveAt(ofUniversals);

        var open = points;
        for (int i = 0; i < levels.Count; i++)
        {
            var level = levels[i].paths;
            bool isFirst = i == 0;
            int needed = isFirst ? CountNeeded(composeMaterial, level[0]) : 0;
            points = points.And(PointsOfLevel(level, universals, open, needed, isFirst));
        }

        return TouchingAll(points, universals);
    }

    /// <summary>Those of the points that touch every connected part of some places.</summary>
    private static List<int> TouchingAll(List<int> points, List<int> places)
    {
        foreach (var part in GetAllConCells(places))
            points = points.And(GetCellsAroundIndex(part.paths));

        return points;
    }

    /// <summary>How many materials of the lowest level it takes to reach the next one.</summary>
    private static int CountNeeded(List<NewCell> materials, int lowest)
    {
        int low = LevelOf(materials.Find(cell => cell.index == lowest)!);
        int next = materials.FindLast(cell => cell.index != lowest) is { } last ? LevelOf(last) : low + 1;
        return next - low + 1;
    }

    /// <summary>
    /// The places that touch every connected part of one level. The universals in these parts are used up: they leave the list.
    /// </summary>
    /// <param name="open">The places that are points of the whole composition.</param>
    /// <param name="needed">How many materials the level needs. A part that consists of universals alone may fill the gap.</param>
    private static List<int> PointsOfLevel(List<int> level, List<int> universals, List<int> open, int needed, bool isFirst)
    {
        var all = level.Or(universals);
        var parts = GetAllConCells(all).ConvertAll(part => part.paths);
        var used = parts.FindAll(part => part.Without(universals).Count > 0);
        int missing = needed - used.Sum(part => part.Count);
        if (missing > 0)
        {
            var filling = parts.Find(part => part.Without(universals).Count == 0 && part.Count == missing
                && GetCellsAroundIndex(part).And(open).Count > 0);
            if (filling != null)
                used.Add(filling);
        }

        var points = GetCellsAroundIndex(all);
        var usedUniversals = new List<int>();
        foreach (var part in used)
        {
            usedUniversals.AddRange(part.And(universals));
            points = points.And(GetCellsAroundIndex(part));
        }

        universals.RemoveAll(usedUniversals.Contains);
        return isFirst ? points : points.Without(GetCellsAroundIndex(usedUniversals));
    }

    /// <summary>Leaves out the places where the composition would include like materials that don't belong to it.</summary>
    public static List<int> GetComposePointOfAr(List<int> composePoint, List<NewCell> composeMaterial, IReadOnlyList<HexCell> currentCells)
    {
        var lowest = GetMinCell(composeMaterial).eCellInfo.cellInfo;
        ulong own = composeMaterial.Where(cell => cell.eCellInfo.cellInfo.Equals(lowest.type, lowest.level))
            .Select(cell => cell.index).Mask();
        return composePoint.FindAll(IsClean);

        bool IsClean(int point)
        {
            int[] extra = Array.FindAll(around[point], near => !own.Has(near)
                && currentCells[near].GetCellType(0) == lowest.type && currentCells[near].GetCellLevel(0) == lowest.level);
            if (extra.Length == 0)
                return true;
            if (extra.Length > 1)
                return false;

            // A single one may be the material that moves to the point.
            var cell = currentCells[extra[0]];
            return (IsCellCanMove(cell) && IsMapCanMove(cell)) || IsCellCanMatched(cell) || IsMapCanMatched(cell);
        }
    }

    /// <summary>The like materials beside a composition that could be moved to one of its points.</summary>
    public static List<int> GetComposePointOfArs(List<int> composePoint, List<NewCell> composeMaterial, IReadOnlyList<HexCell> currentCells)
    {
        ulong beside = GetCellsAroundIndex([.. composeMaterial.Select(cell => cell.index)]).Mask();
        var lowest = GetMinCell(composeMaterial).eCellInfo.cellInfo;
        var found = new List<int>();
        foreach (int point in composePoint)
        {
            found.Merge(GetSameCellAroundIndex(currentCells, point, lowest, universal: true).And(beside)
                .FindAll(index => IsMapCanMove(currentCells[index]) && IsCellCanMove(currentCells[index])
                    && IsCellCanMatched(currentCells[index])));
            found.Remove(point);
        }

        return found;
    }

    /// <summary>The material with the lowest level. Universals don't count, as they have no level.</summary>
    public static NewCell GetMinCell(List<NewCell> composeMaterial)
    {
        var lowest = composeMaterial[0];
        foreach (var cell in composeMaterial)
            if (LevelOf(lowest) == 0 || (LevelOf(cell) != 0 && LevelOf(cell) < LevelOf(lowest)))
                lowest = cell;

        return lowest;
    }

    /// <summary>Divides places into connected groups.</summary>
    public static List<Paths> GetAllConCells(List<int> indexs)
    {
        var parts = new List<Paths>();
        for (var left = indexs; left.Count > 0; left = left.Without(parts[^1].paths))
            parts.Add(new Paths { paths = GetConIndexsAroundIndex(left, left[0]) });

        return parts;
    }

    /// <summary>Groups the places of materials by level, from 1 to 8. The last group has all others.</summary>
    public static List<Paths> GetAllSameLevelCells(List<NewCell> cells) => [.. cells
        .GroupBy(cell => LevelOf(cell) is >= 1 and <= 8 and var level ? level : Levels).OrderBy(group => group.Key)
        .Select(group => new Paths { paths = [.. group.Select(cell => cell.index)] })];

    public static List<int> GetUniversalCells(List<NewCell> materialCells) =>
        [.. materialCells.Where(cell => IsUniversal(cell.eCellInfo.cellInfo.type) && !IsCover(cell.eCellInfo.effetType))
            .Select(cell => cell.index)];

    /// <summary>The shortest way from a point of a composition to a material, followed by all materials beside its end.</summary>
    public static List<int> GetPathIndex(IReadOnlyList<HexCell> currentCells, List<int> emptyCellsIndex, List<int> composeIndexs,
        List<int> sameCellIndexs)
    {
        var starts = composeIndexs.And(emptyCellsIndex);
        ulong nearSource = GetCellsAroundIndex(sameCellIndexs, emptyCellsIndex).Mask();
        int hit = starts.FindIndex(start => nearSource.Has(start));
        if (hit >= 0)
            return WithSources([starts[hit]]);

        // The search spreads from all points at once, a step further with each ring.
        var open = emptyCellsIndex;
        var ring = GetCellsAroundIndex(starts, out var ways, open, [.. starts.Select(start => new Paths { paths = [start] })]);
        while (ring.Count > 0)
        {
            hit = ring.FindIndex(place => nearSource.Has(place));
            if (hit >= 0)
                return WithSources(ways[hit].paths);

            open = open.Without(ring);
            ring = GetCellsAroundIndex(ring, out ways, open, ways);
        }

        return [];

        List<int> WithSources(List<int> way) => [.. way, .. sameCellIndexs.Where(source => aroundMask[way[^1]].Has(source))];
    }

    /// <summary>The places one step further than the last ring of a search.</summary>
    /// <param name="nestStep">The ways to the places of the new ring.</param>
    /// <param name="lastStep">The ways to the places of the ring before.</param>
    public static List<int> GetCellsAroundIndex(List<int> indexs, out List<Paths> nestStep, List<int> emptyCellsIndex, List<Paths> lastStep)
    {
        ulong open = emptyCellsIndex.Mask();
        nestStep = [];
        var ring = new List<int>();
        for (int i = 0; i < indexs.Count; i++)
        {
            foreach (int near in around[indexs[i]])
            {
                if (!open.Has(near))
                    continue;

                open &= ~(1UL << near);
                ring.Add(near);
                nestStep.Add(new Paths { paths = [.. lastStep[i].paths, near] });
            }
        }

        return ring;
    }

    private static int LevelOf(NewCell cell) => cell.eCellInfo.cellInfo.level;
}
