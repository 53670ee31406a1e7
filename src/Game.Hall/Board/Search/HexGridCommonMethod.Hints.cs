namespace GameScene;

// Finds the hint for a player who hasn't moved for some time.
public static partial class HexGridCommonMethod
{
    /// <summary>
    /// A material that the order needs; or else a material to move, and the place where it completes one that the order needs. Empty when
    /// there is neither. To search in the background, pass a <see cref="HexGrid.CopyCells">copy</see> of the board.
    /// </summary>
    /// <param name="needLevel">The level that the visitor wants.</param>
    /// <param name="addMaterialIndexs">The free places, if known.</param>
    /// <param name="isSparing">Whether the smallest composition that will do is the best one, and not the largest.</param>
    public static List<int> GetNextStep(IReadOnlyList<HexCell> cells, int needLevel, List<int>? addMaterialIndexs = null,
        OrderNeeds? order = null, bool isSparing = false)
    {
        Log.Info("GetHelp");
        var existCells = new List<int>();
        var needs = NeedCells(cells, existCells, needLevel, order);
        var result = existCells.Count > 0 ? [existCells.MinBy(index => cells[index].GetCellLevel(0))] : needs.Count == 0 ? []
            : new HintSearch(cells, addMaterialIndexs ?? FreePlaces(cells)).Find(needs, order!.Served, isSparing);
        LogPlaces("nextStep=", result);
        bool isMove = result.Count == 2;
        Log.Info($"{(isMove ? result[0] : -1)}");
        Log.Info($"{(isMove ? result[1] : -1)}");
        return result;
    }

    /// <summary>The places whose materials will be gone after the next step.</summary>
    public static List<int> GetNextDeleted(IReadOnlyList<HexCell> cells) => GetSteamingIndexs(cells, 1).Or(GetFanIndexs(cells, 9));

    // These texts are long, so they are only written for developers.
    private static void LogPlaces(string title, IEnumerable<int> places)
    {
        if (Log.Level == Engine.LogLevel.Debug)
            Log.Debug(title + string.Concat(places.Select(place => $"{place},")));
    }

    private static void LogCompositions(string title, IEnumerable<ComposeCell> compositions)
    {
        if (Log.Level == Engine.LogLevel.Debug)
            Log.Debug(title + string.Concat(compositions.Select(Describe)));

        static string Describe(ComposeCell found) =>
            $"{found.index}<{(MaterialEnum)found.composeCell.type} {found.composeCell.level} {found.num}>{Joining(found)}";
    }

    private static void LogSnapshot(List<ComposeInfo> snapshot)
    {
        if (Log.Level == Engine.LogLevel.Debug)
            Log.Debug("allComposeInfo=" + string.Concat(snapshot.Select(Describe)));

        static string Describe(ComposeInfo info) => $"{info.cell.index} {(MaterialEnum)info.Type} {info.Level} {info.priority}"
            + string.Concat(info.compose.Take(3).OfType<ComposeCell>().Select(slot =>
                $"<{(MaterialEnum)slot.composeCell.type}{slot.composeCell.level} {slot.num}>{Joining(slot)}")) + "; ";
    }

    private static string Joining(ComposeCell found) => string.Concat(found.indexs.Select(index => $"{index} ,"));

    /// <summary>A search for a move. It often asks what would happen if a place were empty, so it keeps the answers.</summary>
    private sealed class HintSearch
    {
        private readonly IReadOnlyList<HexCell> cells;
        private readonly List<int> emptyBase, passable, swapBalls, emptyCellsIndex, deleted;
        private readonly List<ComposeInfo>?[] without = new List<ComposeInfo>?[HexGrid.Count];
        private readonly List<ComposeInfo> snapshot;
        private readonly List<ComboComposeInfo> chains;
        private readonly List<ComposeCell> composeCells;

        public HintSearch(IReadOnlyList<HexCell> cells, List<int> free)
        {
            this.cells = cells;
            emptyBase = free.Or(GetUnAddMaterialIndexs(cells, 1));
            passable = emptyBase.Or(GetBridgeIndexs(cells));
            swapBalls = GetAllSwapBall(cells);
            emptyCellsIndex = emptyBase.Or(swapBalls);
            deleted = GetNextDeleted(cells);
            snapshot = GetAllComposeCells(cells);
            chains = GetEmptyComboPosition(snapshot, emptyCellsIndex, ForHint);
            composeCells = WaitingAt(cells, snapshot, emptyCellsIndex, chains);
            LogSnapshot(snapshot);
        }

        /// <param name="served">The places whose materials the order keeps. They aren't composed.</param>
        /// <param name="isSparing">Begins with the smallest composition.</param>
        public List<int> Find(List<CellInfo> needs, int[] served, bool isSparing)
        {
            var candidates = CandidatesFor(needs);
            candidates.RemoveAll(candidate => candidate.indexs.Exists(served.Contains));
            LogCompositions("NextStepComposeCells=", candidates);
            SortByNum(candidates, sortByMin: isSparing);
            LogCompositions("newComposeCells=", candidates);

            foreach (var candidate in candidates)
                if (WayFor(candidate) is [var point, .., var source])
                    return [source, point];

            return [];
        }

        private List<ComposeCell> CandidatesFor(List<CellInfo> needs)
        {
            var found = new List<ComposeCell>();
            foreach (var compose in composeCells)
            {
                foreach (var need in needs.DistinctBy(need => (need.type, need.level)))
                {
                    if ((compose.num < need.level && compose.num != -1) || compose.composeCell.type != need.type
                        || compose.indexs.Count < 2)
                        continue;

                    if (compose.num >= need.level)
                        found.Add(compose);

                    found.AddRange(GetChildrenOfComposeCells(cells, emptyBase, compose, CompositionsWithout)
                        .Where(child => child.num >= need.level && child.composeCell.type == need.type && child.indexs.Count >= 2));
                }
            }

            return found;
        }

        private List<ComposeCell> CompositionsWithout(int place, int lifted)
        {
            if (without[lifted] == null)
            {
                Pretend(cells[lifted], 1, 0);
                without[lifted] = GetAllComposeCells(cells);
                Pretend(cells[lifted], 1, -1);
            }

            return CompositionsAt(without[lifted]!, place);
        }

        // A universal turns into the material that reaches the highest level; among equals, into the first type.
        private static bool IsStronger(ComposeCell other, ComposeCell wanted) => other.num > wanted.num
            || (other.num == wanted.num && other.composeCell.type < wanted.composeCell.type);

        // The way from the composition's point to the material that has to move there.
        private List<int> WayFor(ComposeCell candidate)
        {
            List<NewCell> materials = [.. candidate.indexs.Select(index => snapshot[index].cell)];
            var points = GetComposePointOfAr(GetComposePoint(materials), materials, cells);
            var near = GetComposePointOfArs(points, materials, cells);
            var composeIndexs = points.Without(deleted).And(emptyCellsIndex);
            LogPlaces("composeIndexs=", composeIndexs);
            Log.Debug($"{candidate.num}");
            LogPlaces("composeCells=", composeCells.Select(compose => compose.index));
            ulong own = candidate.indexs.Mask(), possible = composeIndexs.Mask();
            List<int> better = [.. composeCells.Where(compose => possible.Has(compose.index) && IsStronger(compose, candidate)
                && HexCellCommonMethod.IsBasic((MaterialEnum)compose.composeCell.type))
                .Select(compose => compose.index).Distinct()];
            var same = near.Count > 0 ? near : SameElsewhere(candidate.composeCell, own);
            var able = near.Count > 0 ? near : same.Or(UniversalsFor(candidate.composeCell.type, own));
            LogPlaces("sameCellIndexs=", same);
            LogPlaces("newComposeCells[i].indexs=", candidate.indexs);
            LogCompositions("comboComposeInfo=", chains);
            var open = composeIndexs.FindAll(index => IsMapCanMove(cells[index]));
            var best = open.Without(better);
            LogPlaces("newComposeIndexs=", open);
            LogPlaces("composeNotMaxIndexs=", better);
            LogPlaces("newComposeIndexs2=", best);
            LogPlaces("canComposeIndexs=", able);
            var paths = GetPathIndex(cells, passable.Or(swapBalls.And(best)), best, able);
            var paths1 = GetPathIndex(cells, passable.Or(swapBalls.And(open)), open, same);
            LogPlaces("paths=", paths);
            LogPlaces("paths1=", paths1);
            return paths.Count > 0 && (paths1.Count == 0 || paths1.Count >= paths.Count) ? paths : paths1;
        }

        private List<int> SameElsewhere(CellInfo material, ulong own) => IndexesOf(cells, cell => material.type > 0
            && material.Equals(cell.GetCellType(0), cell.GetCellLevel(0)) && IsCellCanMatched(cell) && CanGo(cell, own));

        private List<int> UniversalsFor(int type, ulong own) => GetAllUniversalCells(cells)
            .Or(GetAllColorUniversalCells(cells).FindAll(index => StandsFor(cells[index].GetCellType(0), type)))
            .FindAll(index => CanGo(cells[index], own));

        private static bool CanGo(HexCell cell, ulong own) =>
            IsMapCanMatched(cell) && IsCellCanMove(cell) && IsMapCanMove(cell) && !own.Has(cell.Index);
    }
}
