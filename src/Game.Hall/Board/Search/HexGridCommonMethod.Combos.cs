using System.Numerics;

namespace GameScene;

// Chains of compositions, in which the result of one completes the next. Say that around a free place lie two coffees of level 1 and two of
// level 2. One more coffee of level 1 on that place makes a coffee of level 2 there, which then composes with the other two.
public static partial class HexGridCommonMethod
{
    /// <summary>The purposes for which chains are searched.</summary>
    private const int ForPlacing = 1, ForHint = 0, ForOnePlace = -1;

    /// <summary>How many compositions may follow the first two.</summary>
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

    /// <summary>
    /// Goes through all pairs of compositions that wait on the same place, and lists those that make a chain.
    /// </summary>
    private static List<ComboComposeInfo> FindChains(List<ComposeInfo> snapshot, int purpose, ulong places)
    {
        ulong residents = snapshot.Where(info => info.isResident).Select(info => info.cell.index).Mask();
        var found = new List<ComboComposeInfo>();
        for (int place = 0; place < snapshot.Count; place++)
        {
            if (!places.Has(place))
                continue;

            var waiting = snapshot[place].compose;
            for (int i = 0; i < waiting.Length; i++)
            {
                if (waiting[i] is not { } first)
                    continue;

                // The first composition opens eggshells, and what was below them can take part in the second one.
                List<NewCell> freed = [];
                if (purpose == ForPlacing && first.indexs.Count >= 2)
                    GetComposeInfoAfterFirstSynthesis(snapshot, first, out freed);

                for (int j = 0; j < waiting.Length; j++)
                    if (j != i && waiting[j] is { } second)
                        AddChain(waiting, first, second, purpose, residents, found);

                foreach (var cell in freed)
                    ReducedComposeInfo(snapshot, cell);
            }
        }

        return found;
    }

    /// <param name="waiting">All compositions that wait on the place.</param>
    /// <param name="residents">Places whose materials stay when they are composed, so that they can take part twice.</param>
    private static void AddChain(ComposeCell?[] waiting, ComposeCell first, ComposeCell second, int purpose, ulong residents,
        List<ComboComposeInfo> found)
    {
        bool canFollow = second.composeCell.type == first.composeCell.type && second.composeCell.level > first.composeCell.level;
        if (!canFollow || first.indexs.Count == 0 || second.indexs.Count == 0)
            return;

        ulong shared = first.indexs.Mask() & second.indexs.Mask() & ~residents;
        bool bothCompose = first.indexs.Count >= 2 && second.indexs.Count >= 2;
        bool fitsExactly = first.num == second.composeCell.level;

        if (purpose == ForHint)
        {
            if (!bothCompose)
                return;

            var rest = WithoutShared(second, shared);
            var hinted = NewChain(first.composeCell, first, rest);
            hinted.canCombo = fitsExactly;
            found.Add(hinted);
            return;
        }

        if (shared != 0)
            return;

        // The same chain seen from its beginning and from its end: by the material that starts it, and by the one that its last composition
        // waits for.
        var chain = NewChain(first.composeCell, first, second);
        var last = NewChain(second.composeCell, first, second);
        if (bothCompose && fitsExactly)
        {
            chain.canCombo = true;
            chain.num = second.num + 1; // a composition that another one starts gives a level more
            Extend(waiting, chain, last, residents);
        }

        if (purpose == ForOnePlace)
        {
            if (chain.canCombo && WithoutShared(second, shared: 0).indexs.Count >= 2)
                found.Add(chain);
        }
        else if (purpose == ForPlacing)
        {
            // Chains that still miss something are listed too. One more material like the first helps where that composition alone would
            // end a level too low, or where the second has all that it needs. One like the second helps where only that is missing, or to
            // enlarge it.
            if (second.composeCell.level == first.num + 1 || second.indexs.Count >= 2)
                found.Add(chain);
            if (fitsExactly || second.indexs.Count == 1)
                found.Add(last);
        }
    }

    private static ComboComposeInfo NewChain(CellInfo material, ComposeCell first, ComposeCell second) => new()
    {
        composeCell = material,
        indexs = first.indexs.Or(second.indexs),
        index = first.index,
        num = -1,
        isCombo = true,
        combo1 = first,
        combo2 = second,
    };

    /// <summary>
    /// A composition without the materials that the one before it uses up, and without those that only touch it through them.
    /// </summary>
    private static ComposeCell WithoutShared(ComposeCell compose, ulong shared) => new()
    {
        composeCell = compose.composeCell,
        index = compose.index,
        isCombo = compose.isCombo,
        indexs = GetConIndexsAroundIndex(compose.indexs.Without(shared), compose.index).Without(1UL << compose.index),
        num = compose.num - BitOperations.PopCount(shared),
    };

    /// <summary>Adds the compositions that follow the second one, up to five in all.</summary>
    private static void Extend(ComposeCell?[] waiting, ComboComposeInfo chain, ComboComposeInfo last, ulong residents)
    {
        for (int round = 0; round < Extensions; round++)
        {
            int added = 0;
            foreach (var next in waiting)
            {
                if (next == null || next == chain.combo1 || next == chain.combo2 || !Follows(next))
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

            // The search ends unless each round finds one composition more than the last. It is meant so: the length of chains decides
            // where new materials come.
            if (added != round + 1)
                return;
        }

        bool Follows(ComposeCell next) => next.composeCell.type == chain.composeCell.type
            && next.composeCell.level > chain.composeCell.level && next.composeCell.level == chain.num && next.indexs.Count >= 2
            && (next.indexs.Mask() & chain.indexs.Mask() & ~residents) == 0;
    }

    /// <summary>Adds to the snapshot the materials whose eggshells the first composition would open.</summary>
    /// <param name="addCells">The added materials. The caller <see cref="ReducedComposeInfo">removes</see> them again.</param>
    public static List<ComposeInfo> GetComposeInfoAfterFirstSynthesis(List<ComposeInfo> allComposeInfo, ComposeCell composeCell,
        out List<NewCell> addCells)
    {
        addCells = [];
        foreach (int place in GetCellsAroundIndex(composeCell.indexs))
        {
            var info = allComposeInfo[place];
            bool isOpened = info.cell.eCellInfo is { effetType: (int)NegativeEffectEnum.EggSkin, effetLevel: 0 };
            if (!isOpened || info.covered == null)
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
            // A universal has counted as each of its neighbours.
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

    /// <summary>Corrects the compositions in which a material took part.</summary>
    /// <param name="group">The like materials that are connected with it, and itself.</param>
    private static void TakeOff(List<ComposeInfo> snapshot, int index, CellInfo material, List<int> group)
    {
        var rest = group.Without(1UL << index);
        foreach (int place in (List<int>)[.. GetCellsAroundIndex(group), .. rest])
        {
            var waiting = snapshot[place].compose;
            for (int i = 0; i < waiting.Length; i++)
            {
                if (waiting[i] is not { } compose || !compose.IsOf(material.type, material.level) || !compose.indexs.Contains(index))
                    continue;

                int before = compose.indexs.Count;
                compose.indexs = GetSameCellAroundIndex(snapshot, place, material, universal: true, [index]).Without(1UL << place);
                compose.num += compose.indexs.Count - before;
                if (compose.indexs.Count == 0)
                    waiting[i] = null;
            }
        }

        if (rest.Count == 0)
            return;

        // The place is free now, and one more material there would compose what is left of the group.
        var own = snapshot[index];
        var left = NewCompose(index, material.type, material.level, rest);
        int known = Array.FindIndex(own.compose, compose => compose?.IsOf(material.type, material.level) == true);
        if (known >= 0)
            own.compose[known] = left;
        else
            own.Add(left);
    }

    /// <summary>
    /// Other ways to compose a group on the same place: in a chain, or by moving one of its own materials there in place of another one.
    /// </summary>
    /// <param name="compositionsWithout">What would be composed on a place if another place were empty.</param>
    private static List<ComposeCell> GetChildrenOfComposeCells(IReadOnlyList<HexCell> cells, List<int> emptyCellsIndex, ComposeCell compose,
        Func<int, int, List<ComposeCell>> compositionsWithout)
    {
        List<ComposeCell> children = [.. compositionsWithout(compose.index, compose.index).Where(found => found is ComboComposeInfo)];
        if (compose.indexs.Count < 3)
            return children;

        foreach (int member in compose.indexs)
        {
            bool canMove = IsMapCanMove(cells[member]) && IsCellCanMove(cells[member]) && IsIndexsCanPass(cells, emptyCellsIndex, member);
            if (!canMove)
                continue;

            ulong others = compose.indexs.Mask() & ~(1UL << member);
            children.AddRange(compositionsWithout(compose.index, member).Where(found => (found.indexs.Mask() & ~others) == 0));
        }

        return children;
    }
}
