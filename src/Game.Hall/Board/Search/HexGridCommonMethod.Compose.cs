using static GameScene.MaterialEnum;

namespace GameScene;

// Finds what one more material would compose, for every place of the board. The result is a snapshot: a list with a ComposeInfo for each
// place. Groups of three and more come first, then pairs, then single materials, and in the end the universals join them all.
public static partial class HexGridCommonMethod
{
    /// <summary>Finds the possible compositions of all places, including those that aren't free.</summary>
    public static List<ComposeInfo> GetAllComposeCells(IReadOnlyList<HexCell> currentCells)
    {
        var snapshot = new List<ComposeInfo>(currentCells.Count);
        for (int index = 0; index < currentCells.Count; index++)
            snapshot.Add(Record(currentCells[index], index));

        ulong single = AddGroups(currentCells, snapshot);
        single = AddPairs(currentCells, snapshot, single);
        AddSingles(snapshot, single);
        AddUniversals(currentCells, snapshot);
        return snapshot;
    }

    /// <summary>The parts of the snapshot that belong to some places.</summary>
    /// <param name="currentCells">Is not used.</param>
    public static List<ComposeInfo> GetAllComposeCellPrioritys(IReadOnlyList<HexCell> currentCells, List<int> emptyCellsIndex,
        ref List<ComposeInfo> allComposeInfo)
    {
        ulong empty = emptyCellsIndex.Mask();
        return allComposeInfo.FindAll(info => empty.Has(info.cell.index));
    }

    /// <summary>Finds what a material would compose on one place if another place were empty.</summary>
    /// <param name="inquire">1 hides the second place from this search only, 0 from everybody.</param>
    public static List<ComposeCell> FindComposeInfoWithIndex(IReadOnlyList<HexCell> cells, int index1, int index2, int inquire)
    {
        Pretend(cells[index2], inquire, 0);
        var snapshot = GetAllComposeCells(cells);
        Pretend(cells[index2], inquire, -1);
        return CompositionsAt(snapshot, index1);
    }

    /// <summary>
    /// Sorts compositions by the level that they reach, then by the number of their places. Among equals, coffee comes after milk.
    /// </summary>
    /// <param name="sortByMin">With false the whole order is reversed, also among equals.</param>
    public static List<ComposeCell> SortByNum(List<ComposeCell> composeCells, bool sortByMin)
    {
        List<ComposeCell> sorted =
            [.. composeCells.OrderBy(found => found.num).ThenBy(found => found.indexs.Count)
                .ThenByDescending(found => found.composeCell.type)];
        if (!sortByMin)
            sorted.Reverse();
        for (int i = 0; i < sorted.Count; i++)
            composeCells[i] = sorted[i];

        return composeCells;
    }

    /// <summary>Records for all places around a group that one more material there would compose it.</summary>
    public static void AddComposeInformations(List<ComposeInfo> allComposeInfo, List<int> materialIndexs, int cellType, int cellLevel)
    {
        foreach (int place in GetCellsAroundIndex(materialIndexs))
        {
            bool isKnown = false;
            foreach (var slot in allComposeInfo[place].compose)
            {
                if (slot?.IsOf(cellType, cellLevel) != true)
                    continue;

                slot.num += slot.indexs.Merge(materialIndexs);
                isKnown = true;
            }

            if (isKnown)
                continue;

            var found = NewCompose(place, cellType, cellLevel, materialIndexs.Or([]));
            found.num += found.indexs.Merge(GroupsOfUniversals(allComposeInfo, place, found.composeCell));
            allComposeInfo[place].Add(found);
        }
    }

    private static List<ComposeCell> CompositionsAt(List<ComposeInfo> snapshot, int index) =>
        [.. snapshot[index].compose.OfType<ComposeCell>(), .. GetEmptyComboPosition(snapshot, [index], -1)];

    private static void Pretend(HexCell cell, int inquire, int value)
    {
        if (inquire == 1)
        {
            cell.lieTypeOfInquire = value;
            cell.lieLevelOfInquire = value;
        }

        if (inquire == 0)
        {
            cell.lieType = value;
            cell.lieLevel = value;
        }
    }

    private static ComposeInfo Record(HexCell cell, int index)
    {
        int type = cell.GetCellType(1);
        int level = IsUniversal(type) ? 0 : cell.GetCellLevel(1);
        bool waitsUnderSkin = cell.GetCellEffectType() == (int)NegativeEffectEnum.EggSkin
            && level < CellContent.HighestLevel && IsComposing(type);
        return new ComposeInfo
        {
            cell = NewCell.Of(index, CanCompose(cell) ? type : 0, level, cell.GetCellEffectType(), cell.GetCellEffectfLevel()),
            covered = waitsUnderSkin ? new CellInfo { type = type, level = level } : null,
            isResident = MapEffectOf(cell) == MapNegativeEffectEnum.Resident,
        };
    }

    private static ComposeCell NewCompose(int place, int type, int level, List<int> joining) => new()
    {
        composeCell = new CellInfo { type = type, level = level },
        index = place,
        indexs = joining,
        num = level + joining.Count - 1,
    };

    /// <summary>The materials connected with the universals beside a place. A material may be listed more than once.</summary>
    private static List<int> GroupsOfUniversals(List<ComposeInfo> snapshot, int place, CellInfo material)
    {
        var found = new List<int>();
        foreach (int universal in around[place].Order())
        {
            if (!snapshot[universal].IsUniversalFor(material.type))
                continue;

            found.AddRange(GetSameCellAroundIndex(snapshot, universal, material, universal: true));
        }

        return found;
    }

    /// <summary>Records the groups of three and more. Returns the places that belong to none.</summary>
    private static ulong AddGroups(IReadOnlyList<HexCell> cells, List<ComposeInfo> snapshot)
    {
        ulong left = ~0UL;
        foreach (var group in GetAllAboveTwoCells(cells, [.. Enumerable.Range(0, cells.Count)]))
        {
            int member = group.paths.Find(index => cells[index].GetCellType(1) != (int)Universal);
            if ((MaterialEnum)cells[member].GetCellType(1) is >= ZodiziUniversal and <= LevelUniversal)
                continue;

            AddComposeInformations(snapshot, group.paths, cells[member].GetCellType(1), cells[member].GetCellLevel(1));
            left &= ~group.paths.Mask();
        }

        return left;
    }

    /// <summary>Records the pairs of neighbours. Returns the places that are still left.</summary>
    private static ulong AddPairs(IReadOnlyList<HexCell> cells, List<ComposeInfo> snapshot, ulong left)
    {
        ulong open = left;
        foreach (var pair in GetAllTwoCells(cells, [.. cells.Where(cell => open.Has(cell.Index))], 0, Universal: false))
        {
            int a = pair.cellA.index;
            int b = pair.cellB.index;
            var material = pair.cellA.eCellInfo.cellInfo;
            foreach (int place in GetTwoCellAroundIndex(a, b))
                Join(snapshot[place], material.type, material.level, [a, b]);

            left &= ~(1UL << a | 1UL << b);
        }

        return left;
    }

    private static void AddSingles(List<ComposeInfo> snapshot, ulong left)
    {
        for (int place = 0; place < snapshot.Count; place++)
        {
            foreach (int near in around[place])
                if (left.Has(near) && snapshot[near] is { HoldsMaterial: true } info)
                    Join(snapshot[place], info.Type, info.Level, [near]);
        }
    }

    /// <summary>Lets materials join what one more of their kind would compose on a place.</summary>
    private static void Join(ComposeInfo place, int type, int level, ReadOnlySpan<int> joining)
    {
        bool isKnown = false;
        foreach (var slot in place.compose)
        {
            if (slot?.IsOf(type, level) != true)
                continue;

            slot.indexs.AddRange(joining);
            slot.num += joining.Length;
            isKnown = true;
        }

        if (!isKnown)
            place.Add(NewCompose(place.cell.index, type, level, [.. joining]));
    }

    private static void AddUniversals(IReadOnlyList<HexCell> cells, List<ComposeInfo> snapshot)
    {
        var plain = GetAllUniversalCells(cells);
        var colour = GetAllColorUniversalCells(cells);
        var levelled = GetAllLevelUniversalCells(cells);
        var all = plain.Or(colour).Or(levelled);
        if (all.Count == 0)
            return;

        // A universal connects the like materials around it to one group.
        foreach (var part in GetAllConCells(all))
        {
            foreach (int place in GetCellsAroundIndex(part.paths))
            {
                if (snapshot[place] is not { HoldsMaterial: true } info || !CanCompose(cells[place]))
                    continue;

                AddComposeInformations(snapshot, GetSameCellAroundIndex(snapshot, place, null, universal: true), info.Type, info.Level);
            }
        }

        // Universals themselves join whatever waits beside them, if they can stand for it.
        foreach (var group in GetUniGroup(cells, plain, colour, levelled))
        {
            int type = ColourOf(cells, group.paths);
            foreach (int place in GetCellsAroundIndex(group.paths))
            {
                foreach (var slot in snapshot[place].compose)
                    if (slot != null && (type == 0 || slot.composeCell.type == type))
                        slot.num += slot.indexs.Merge(group.paths);
            }
        }
    }

    /// <summary>The only material for which a group of universals stands; 0 when it stands for all.</summary>
    private static int ColourOf(IReadOnlyList<HexCell> cells, List<int> universals)
    {
        int type = 0;
        foreach (int index in universals)
            if (HexCellCommonMethod.ColourOf((MaterialEnum)cells[index].GetCellType(1)) is not None and var basic)
                type = (int)basic;

        return type;
    }
}
