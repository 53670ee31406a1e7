namespace GameScene;

// Chains of compositions, in which the result of one completes the next.
public static partial class HexGridCommonMethod
{
    /// <summary>The purposes for which chains are searched.</summary>
    private const int ForPlacing = 1, ForHint = 0, ForOnePlace = -1;

    private const int Extensions = 3;

    /// <summary>The chains that would begin on some places.</summary>
    /// <param name="level">What the search is for, as in <see cref="GetAllComboPosition"/>.</param>
    public static List<ComboComposeInfo> GetEmptyComboPosition(List<ComposeInfo> allComposeInfo, List<int> emptyCellsIndex, int level)
    {
        ulong empty = emptyCellsIndex.Mask();

        // While materials are placed, the search changes the snapshot, so it has to see all places.
        return level == ForPlacing ? GetAllComboPosition(allComposeInfo, level).FindAll(chain => empty.Has(chain.index))
            : FindChains(allComposeInfo, level, empty);
    }

    /// <param name="level">1 for the placing of new materials, 0 for a hint, -1 for the compositions of one place.</param>
    public static List<ComboComposeInfo> GetAllComboPosition(List<ComposeInfo> allComposeInfo, int level) =>
        FindChains(allComposeInfo, level, ~0UL);

    /// <summary>Adds to the snapshot the materials whose eggshells the first composition would open.</summary>
    /// <param name="addCells">The added materials. The caller <see cref="ReducedComposeInfo">removes</see> them again.</param>
    public static List<ComposeInfo> GetComposeInfoAfterFirstSynthesis(List<ComposeInfo> allComposeInfo, ComposeCell composeCell,
        out List<NewCell> addCells)
    {
        addCells = [];
        foreach (int place in GetCellsAroundIndex(composeCell.indexs))
        {
            var info = allComposeInfo[place];
            if (info.cell.eCellInfo is not { effetType: (int)NegativeEffectEnum.EggSkin, effetLevel: 0 } || info.covered == null)
                continue;

            addCells.Add(NewCell.Of(place, info.covered.type, info.covered.level));
            AddComposeInfo(allComposeInfo, addCells[^1]);
        }

        return [.. allComposeInfo];
    }

    /// <summary>Removes a material from the snapshot.</summary>
    public static void ReducedComposeInfo(List<ComposeInfo> allComposeInfo, NewCell reducedCell)
    {
        int index = reducedCell.index;
        var material = reducedCell.eCellInfo.cellInfo;
        int effect = reducedCell.eCellInfo.effetType;
        var group = GetSameCellAroundIndex(allComposeInfo, index, null, universal: true);
        if (IsUniversal(material.type))
        {
            foreach (int near in GetCellsAroundIndex(group))
            {
                if (allComposeInfo[near] is not { HoldsMaterial: true } info)
                    continue;

                ReducedComposeInfo(allComposeInfo, NewCell.Of(index, info.Type, info.Level, effect, reducedCell.eCellInfo.effetLevel));
            }
        }
        else if (!IsCover(effect))
            TakeOff(allComposeInfo, index, material, group);

        allComposeInfo[index].cell.eCellInfo = new EffectCellInfo();
    }

    private static List<ComposeCell> GetChildrenOfComposeCells(IReadOnlyList<HexCell> cells, List<int> emptyCellsIndex, ComposeCell compose,
        Func<int, int, List<ComposeCell>> compositionsWithout)
    {
        List<ComposeCell> children = [.. compositionsWithout(compose.index, compose.index).Where(found => found is ComboComposeInfo)];
        foreach (int member in compose.indexs)
        {
            if (compose.indexs.Count < 3 || !IsMapCanMove(cells[member]) || !IsCellCanMove(cells[member])
                || !IsIndexsCanPass(cells, emptyCellsIndex, member))
                continue;

            ulong others = compose.indexs.Mask() & ~(1UL << member);
            children.AddRange(compositionsWithout(compose.index, member).Where(found => (found.indexs.Mask() & ~others) == 0));
        }

        return children;
    }

    private static void TakeOff(List<ComposeInfo> snapshot, int index, CellInfo material, List<int> group)
    {
        var rest = group.Without(1UL << index);
        foreach (int place in (List<int>)[.. GetCellsAroundIndex(group), .. rest])
        {
            var slots = snapshot[place].compose;
            for (int i = 0; i < slots.Length; i++)
            {
                if (slots[i] is not { } slot || !slot.IsOf(material.type, material.level) || !slot.indexs.Contains(index))
                    continue;

                int before = slot.indexs.Count;
                slot.indexs = GetSameCellAroundIndex(snapshot, place, material, universal: true, [index]).Without(1UL << place);
                slot.num += slot.indexs.Count - before;
                if (slot.indexs.Count == 0)
                    slots[i] = null;
            }
        }

        if (rest.Count == 0)
            return;

        var own = snapshot[index];
        var left = NewCompose(index, material.type, material.level, rest);
        int known = Array.FindIndex(own.compose, slot => slot?.IsOf(material.type, material.level) == true);
        if (known >= 0)
            own.compose[known] = left;
        else
            own.Add(left);
    }

    private static List<ComboComposeInfo> FindChains(List<ComposeInfo> snapshot, int purpose, ulong places)
    {
        ulong residents = 0;
        foreach (var info in snapshot)
            if (info.isResident)
                residents |= 1UL << info.cell.index;

        var found = new List<ComboComposeInfo>();
        for (int place = 0; place < snapshot.Count; place++)
        {
            if (!places.Has(place))
                continue;

            for (int i = 0; i < snapshot[place].compose.Length; i++)
            {
                if (snapshot[place].compose[i] is not { } first)
                    continue;

                List<NewCell> freed = [];
                if (purpose == ForPlacing && first.indexs.Count >= 2)
                    GetComposeInfoAfterFirstSynthesis(snapshot, first, out freed);

                var slots = snapshot[place].compose;
                for (int j = 0; j < slots.Length; j++)
                    if (j != i && slots[j] is { } second)
                        AddChain(slots, first, second, purpose, residents, found);

                foreach (var cell in freed)
                    ReducedComposeInfo(snapshot, cell);
            }
        }

        return found;
    }

    private static void AddChain(ComposeCell?[] slots, ComposeCell first, ComposeCell second, int purpose, ulong residents,
        List<ComboComposeInfo> found)
    {
        if (first.indexs.Count == 0 || second.indexs.Count == 0 || second.composeCell.type != first.composeCell.type
            || second.composeCell.level <= first.composeCell.level)
            return;

        ulong shared = first.indexs.Mask() & second.indexs.Mask() & ~residents;
        bool bothCompose = first.indexs.Count >= 2 && second.indexs.Count >= 2, follows = first.num == second.composeCell.level;
        if (purpose == ForHint)
        {
            if (!bothCompose)
                return;

            var rest = WithoutShared(second, shared);
            var hinted = NewChain(first.composeCell, first, rest, first.indexs.Or(rest.indexs));
            hinted.canCombo = follows;
            found.Add(hinted);
            return;
        }

        if (shared != 0)
            return;

        var chain = NewChain(first.composeCell, first, second, first.indexs.Or(second.indexs));
        var last = NewChain(second.composeCell, first, second, first.indexs.Or(second.indexs));
        if (bothCompose && follows)
        {
            chain.canCombo = true;
            chain.num = second.num + 1;
            Extend(slots, chain, last, residents);
        }

        if (purpose == ForOnePlace && chain.canCombo && WithoutShared(second, shared).indexs.Count >= 2)
            found.Add(chain);
        if (purpose != ForPlacing)
            return;

        if (second.composeCell.level == first.num + 1 || second.indexs.Count >= 2)
            found.Add(chain);
        if (follows || second.indexs.Count == 1)
            found.Add(last);
    }

    private static void Extend(ComposeCell?[] slots, ComboComposeInfo chain, ComboComposeInfo last, ulong residents)
    {
        for (int round = 0; round < Extensions; round++)
        {
            int added = 0;
            foreach (var next in slots)
            {
                if (next == null || next == chain.combo1 || next == chain.combo2 || next.composeCell.type != chain.composeCell.type
                    || next.composeCell.level <= chain.composeCell.level || next.indexs.Count < 2 || next.composeCell.level != chain.num
                    || (next.indexs.Mask() & chain.indexs.Mask() & ~residents) != 0)
                    continue;

                chain.indexs.Merge(next.indexs);
                last.indexs.Merge(next.indexs);
                chain.num = next.num + 1;
                last.composeCell = next.composeCell;
                if (round == 0)
                    last.combo3 = next;
                else if (round == 1)
                    last.combo4 = next;
                else
                    last.combo5 = next;

                added++;
            }

            // The search ends unless each round finds one composition more than the last.
            if (added != round + 1)
                return;
        }
    }

    private static ComboComposeInfo NewChain(CellInfo material, ComposeCell first, ComposeCell second, List<int> joining) => new()
    {
        composeCell = material,
        indexs = joining,
        index = first.index,
        num = -1,
        isCombo = true,
        combo1 = first,
        combo2 = second,
    };

    private static ComposeCell WithoutShared(ComposeCell compose, ulong shared) => new()
    {
        composeCell = compose.composeCell,
        index = compose.index,
        isCombo = compose.isCombo,
        indexs = GetConIndexsAroundIndex(compose.indexs.Without(shared), compose.index).Without(1UL << compose.index),
        num = compose.num - System.Numerics.BitOperations.PopCount(shared),
    };
}
