using static GameScene.MapNegativeEffectEnum;

namespace GameScene;

/// <summary>
/// What the order still needs: the types of its three materials, with 0 for those that are there, and their lowest allowed level.
/// </summary>
public sealed record OrderNeeds(int[] Types, int Level)
{
    /// <summary>The places whose materials serve the rest of the order already.</summary>
    public int[] Served { get; init; } = [];
}

// Finds helpful places for new materials: where they are composed, where they enlarge a group, or where they at least aren't in the way.
public static partial class HexGridCommonMethod
{
    private const int RoomToSpare = 3, LeastNeededLevel = 3;

    /// <summary>Chooses a place for each new material, and removes it from the free places.</summary>
    /// <param name="addMaterialIndexs">The free places.</param>
    /// <param name="newCellsInfo">The materials. They are sorted into the order in which they are placed.</param>
    public static List<NewCell> GetNewCells(IReadOnlyList<HexCell> currentCells, List<int> addMaterialIndexs,
        List<EffectCellInfo> newCellsInfo, OrderNeeds? order = null)
    {
        Log.Info("执行下料优化");
        var needs = NeedCells(currentCells, [], -1, order);
        var emptyCellsIndex = addMaterialIndexs.Or(GetUnAddMaterialIndexs(currentCells, 1));
        bool isCrowded = emptyCellsIndex.Count < newCellsInfo.Count + RoomToSpare;
        var snapshot = GetAllComposeCells(currentCells);
        var placed = new List<NewCell>();
        int count = Math.Min(addMaterialIndexs.Count, newCellsInfo.Count);
        for (int next = 0; next < count; next++)
        {
            int place = ChoosePlace(next);
            emptyCellsIndex.Remove(place);
            addMaterialIndexs.Remove(place);
            placed.Add(new NewCell { index = place, eCellInfo = newCellsInfo[next] });
            AddComposeInfo(snapshot, placed[^1]);
        }

        return placed;

        int ChoosePlace(int next)
        {
            var chains = GetEmptyComboPosition(snapshot, emptyCellsIndex, ForPlacing);
            var waiting = WaitingAt(currentCells, snapshot, emptyCellsIndex, chains);
            int place = PlaceForNeed(currentCells, waiting, needs, addMaterialIndexs, newCellsInfo, next);
            if (place >= 0)
                return place;

            foreach (var need in needs)
                if (BringForward(newCellsInfo, next, material => material.effetType == 0 && material.cellInfo.type == need.type))
                    break;

            // On a crowded board it helps most to compose something at once. Else groups may grow first.
            SortByNum(waiting, sortByMin: false);
            place = isCrowded ? PlaceThatComposes(waiting, addMaterialIndexs, newCellsInfo, next)
                : PlaceThatEnlarges(currentCells, snapshot, waiting, emptyCellsIndex, addMaterialIndexs, newCellsInfo[next].cellInfo);
            return place >= 0 ? place : PlaceApart(currentCells, snapshot, addMaterialIndexs, newCellsInfo[next]);
        }
    }

    /// <summary>All compositions that wait on some places for one more material, chains included.</summary>
    private static List<ComposeCell> WaitingAt(IReadOnlyList<HexCell> cells, List<ComposeInfo> snapshot, List<int> places,
        List<ComboComposeInfo> chains) =>
        [.. GetAllComposeCellPrioritys(cells, places, ref snapshot).SelectMany(info => info.compose).OfType<ComposeCell>(), .. chains];

    /// <summary>Where a material completes what the order needs. The material is brought forward, so that it comes next.</summary>
    /// <param name="next">How many of the materials are placed already.</param>
    private static int PlaceForNeed(IReadOnlyList<HexCell> cells, List<ComposeCell> waiting, List<CellInfo> needs, List<int> free,
        List<EffectCellInfo> materials, int next)
    {
        if (needs.Count == 0)
            return -1;

        foreach (var compose in waiting)
        {
            if (compose.indexs.Count < 2 || !free.Contains(compose.index) || !IsMapCanMatched(cells[compose.index])
                || !IsMapCanPutIntoTheCup(cells[compose.index]))
                continue;

            var need = needs.Find(need => need.level >= LeastNeededLevel && need.Equals(compose.composeCell.type, compose.num));
            if (need == null)
                continue;
            if (!BringForward(materials, next, material => !IsCover(material.effetType) && Fits(material, compose)))
                continue;

            needs.Remove(need);
            return compose.index;
        }

        return -1;
    }

    /// <summary>Moves the first material that fits, among those still to be placed, to the front. False when none fits.</summary>
    private static bool BringForward(List<EffectCellInfo> materials, int next, Predicate<EffectCellInfo> fits)
    {
        int found = materials.FindIndex(next, fits);
        if (found < 0)
            return false;

        (materials[next], materials[found]) = (materials[found], materials[next]);
        return true;
    }

    private static bool Fits(EffectCellInfo material, ComposeCell compose) =>
        material.cellInfo.Equals(compose.composeCell.type, compose.composeCell.level);

    /// <summary>Where any of the materials is composed at once. It is brought forward.</summary>
    /// <param name="sorted">The compositions that wait, the best first.</param>
    private static int PlaceThatComposes(List<ComposeCell> sorted, List<int> free, List<EffectCellInfo> materials, int next)
    {
        foreach (var compose in sorted)
        {
            if (compose.num != -1 && free.Contains(compose.index)
                && BringForward(materials, next, material => material.effetType == 0 && Fits(material, compose)))
                return compose.index;
        }

        return -1;
    }

    /// <summary>Where a material enlarges the best group of its kind, without composing it yet.</summary>
    private static int PlaceThatEnlarges(IReadOnlyList<HexCell> cells, List<ComposeInfo> snapshot, List<ComposeCell> sorted,
        List<int> empty, List<int> free, CellInfo material)
    {
        ulong used = 0;
        foreach (var compose in sorted)
        {
            if (!compose.composeCell.Equals(material.type, material.level) || (compose.indexs.Mask() & used) != 0)
                continue;

            // A whole chain is ready. What its first composition uses is left alone.
            if (compose is ComboComposeInfo { canCombo: true } chain)
            {
                used |= chain.combo1.indexs.Mask();
                continue;
            }

            var places = compose is ComboComposeInfo last ? GetUpgradeComboPosition(empty, free, last)
                : GetUpgradeCompositionIndexs(empty, free, compose.indexs, -1);
            foreach (int place in CellCloseToEgg(cells, ListRandom(places)))
                if (GetSameCellAroundIndex(snapshot, place, material, universal: true).Count < 3)
                    return place;
        }

        return -1;
    }

    /// <summary>Where a material touches none like it.</summary>
    private static int PlaceApart(IReadOnlyList<HexCell> cells, List<ComposeInfo> snapshot, List<int> free, EffectCellInfo material)
    {
        var apart = CellCloseToEgg(cells, ListRandom(GetSameNotAroundPosition(cells, snapshot, free, material)));
        if (apart.Count > 0)
            return apart[0];

        // There is no such place. It is drawn among all free ones but the last, as in ListRandom.
        return free[RandomMethod.getRandomNum(0, free.Count - 1)];
    }

    /// <summary>The materials that the order needs and that aren't on the board.</summary>
    /// <param name="existCells">Filled with the places of the needed materials that are on the board.</param>
    /// <param name="needLevel">The least level, or -1 for that of the order.</param>
    public static List<CellInfo> NeedCells(IReadOnlyList<HexCell> currentCells, List<int> existCells, int needLevel, OrderNeeds? order)
    {
        var missing = new List<CellInfo>();
        if (order == null)
            return missing;

        if (needLevel == -1)
            needLevel = order.Level;

        foreach (int type in order.Types)
        {
            if (type == 0)
                continue;

            int found = FindLowest(type);
            if (found >= 0)
                existCells.Add(found);
            else
                missing.Add(new CellInfo { type = type, level = needLevel });
        }

        return missing;

        // The material of the lowest level that will do, or -1.
        int FindLowest(int type)
        {
            int lowest = -1;
            for (int index = 0; index < currentCells.Count; index++)
            {
                var cell = currentCells[index];
                bool willDo = cell.GetCellType(0) == type && !IsCover(cell.GetCellEffectType()) && cell.GetCellLevel(0) >= needLevel
                    && IsMapCanPutIntoTheCup(cell) && !existCells.Contains(index) && !order.Served.Contains(index);
                if (willDo && (lowest < 0 || cell.GetCellLevel(0) < currentCells[lowest].GetCellLevel(0)))
                    lowest = index;
            }

            return lowest;
        }
    }

    /// <summary>
    /// With <paramref name="aim"/> 1, the empty places where nothing new can be laid, though materials can be composed there.
    /// </summary>
    public static List<int> GetUnAddMaterialIndexs(IReadOnlyList<HexCell> currentCells, int aim) => aim != 1 ? []
        : IndexesOf(currentCells, cell => cell.GetCellType(0) < 1
            && MapEffectOf(cell) is UnAddMaterial or (>= TransportFan1 and <= TransportFan6) or HPUnAddMaterial or UpgrateFountain);

    /// <summary>
    /// Shuffles a list in place. The last entry is never drawn as the other one of an exchange, so a list of two is always reversed. It
    /// stays so, as it decides where new materials come.
    /// </summary>
    public static List<int> ListRandom(List<int> myList)
    {
        for (int i = 0; i < myList.Count; i++)
        {
            int other = RandomMethod.getRandomNum(0, myList.Count - 1);
            (myList[i], myList[other]) = (myList[other], myList[i]);
        }

        return myList;
    }

    /// <summary>Moves the places into a new list, sorted by the number of eggshells around them, most first.</summary>
    public static List<int> CellCloseToEgg(IReadOnlyList<HexCell> currentCells, List<int> indexs)
    {
        List<int> sorted = [.. indexs.OrderByDescending(index =>
            around[index].Count(near => currentCells[near].GetCellEffectType() == (int)NegativeEffectEnum.EggSkin))];
        indexs.Clear();
        return sorted;
    }

    /// <summary>The free places that touch no material of the same kind.</summary>
    public static List<int> GetSameNotAroundPosition(IReadOnlyList<HexCell> currentCells, List<ComposeInfo> allComposeInfo,
        List<int> addMaterialIndexs, EffectCellInfo cell) => IsCover(cell.effetType) ? [.. addMaterialIndexs]
        : addMaterialIndexs.FindAll(index => !Array.Exists(around[index], near => allComposeInfo[near].IsUncovered
            && allComposeInfo[near].cell.eCellInfo.cellInfo.Equals(cell.cellInfo.type, cell.cellInfo.level)
            && IsMapCanMatched(currentCells[near])));

    /// <summary>Adds a placed material to the snapshot, for the choice of the next place.</summary>
    public static void AddComposeInfo(List<ComposeInfo> allComposeInfo, NewCell addCell)
    {
        int index = addCell.index;
        var material = addCell.eCellInfo.cellInfo;
        int effect = addCell.eCellInfo.effetType;
        int effectLevel = addCell.eCellInfo.effetLevel;
        allComposeInfo[index].cell = NewCell.Of(index, material.type, material.level, effect, effectLevel);
        var group = GetSameCellAroundIndex(allComposeInfo, index, null, universal: true);
        if (IsUniversal(material.type))
        {
            // A universal counts as each of its neighbours in turn.
            foreach (int near in GetCellsAroundIndex(group))
            {
                if (allComposeInfo[near] is not { HoldsMaterial: true } info)
                    continue;

                AddComposeInfo(allComposeInfo, NewCell.Of(index, info.Type, info.Level, effect, effectLevel));
            }

            return;
        }

        if (IsCover(effect))
            return;

        foreach (int place in GetCellsAroundIndex(group))
        {
            bool isKnown = false;
            foreach (var slot in allComposeInfo[place].compose)
            {
                if (slot?.IsOf(material.type, material.level) != true)
                    continue;

                slot.num += slot.indexs.Merge([index]);
                isKnown = true;
            }

            if (isKnown)
                continue;

            var joining = GroupsOfUniversals(allComposeInfo, place, material);
            var found = NewCompose(place, material.type, material.level, group);
            found.num += joining.Count;
            found.indexs = [.. joining.Or([]), .. group];
            allComposeInfo[place].Add(found);
        }
    }

    /// <summary>The free places where no material could be composed.</summary>
    public static List<int> GetNotSyntheticPosition(IReadOnlyList<HexCell> currentCells, List<int> addMaterialIndexs)
    {
        ulong taken = 0;
        foreach (var group in GetAllAboveTwoCells(currentCells, [.. Enumerable.Range(0, currentCells.Count)]))
            taken |= GetCellsAroundIndex(group.paths).Mask();

        for (int distance = 0; distance <= 1; distance++)
        {
            foreach (var pair in GetAllTwoCells(currentCells, [.. currentCells], distance, Universal: true))
                taken |= GetTwoCellAroundIndex(pair.cellA.index, pair.cellB.index).Mask();
        }

        return addMaterialIndexs.FindAll(index => !taken.Has(index));
    }
}
