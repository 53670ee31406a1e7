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
    public static List<int> GetNextStep(IReadOnlyList<HexCell> cells, int needLevel, List<int>? addMaterialIndexs = null,
        OrderNeeds? order = null)
    {
        Log.Info("GetHelp");
        var ready = new List<int>();
        var needs = NeedCells(cells, ready, needLevel, order);
        List<int> result = [];
        if (ready.Count > 0)
            result = [ready.MinBy(index => cells[index].GetCellLevel(0))];
        else if (needs.Count > 0)
            result = new HintSearch(cells, addMaterialIndexs ?? FreePlaces(cells)).Find(needs, order!.Served);

        LogPlaces("nextStep=", result);
        bool isMove = result.Count == 2;
        Log.Info($"{(isMove ? result[0] : -1)}");
        Log.Info($"{(isMove ? result[1] : -1)}");
        return result;
    }

    /// <summary>
    /// Any material, and a place where it composes nothing, as others come with each move. Empty when nothing can move.
    /// </summary>
    /// <param name="free">The free places.</param>
    /// <param name="frozen">The places on which a material would freeze. Others come first.</param>
    internal static List<int> GetAnyStep(IReadOnlyList<HexCell> cells, List<int> free, OrderNeeds order, ulong frozen) =>
        new HintSearch(cells, free).FindAny(order.Served.Mask(), frozen);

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

    /// <summary>
    /// A search for a move that completes a composition. A composition waits on an empty place, its point, for one more material. The
    /// search chooses the best one that the order needs, and then finds a material with a way to that point.
    /// </summary>
    private sealed class HintSearch
    {
        private readonly IReadOnlyList<HexCell> cells;

        /// <summary>The empty places on which a material can stay.</summary>
        private readonly List<int> empty;

        /// <summary>The empty places over which a material can move.</summary>
        private readonly List<int> passable;

        private readonly List<int> swapBalls;

        /// <summary>All places to which a material can move: the empty ones, and balls with which it changes places.</summary>
        private readonly List<int> targets;

        /// <summary>The places whose materials will be gone after the next step.</summary>
        private readonly List<int> deleted;

        private readonly List<ComposeInfo> snapshot;
        private readonly List<ComboComposeInfo> chains;

        /// <summary>All compositions that wait on the <see cref="targets"/>, with the chains.</summary>
        private readonly List<ComposeCell> waiting;

        /// <summary>Snapshots of the board as it would be if one place were empty. They are often asked for, so they are kept.</summary>
        private readonly List<ComposeInfo>?[] without = new List<ComposeInfo>?[HexGrid.Count];

        public HintSearch(IReadOnlyList<HexCell> cells, List<int> free)
        {
            this.cells = cells;
            empty = free.Or(GetUnAddMaterialIndexs(cells, 1));
            passable = empty.Or(GetBridgeIndexs(cells));
            swapBalls = GetAllSwapBall(cells);
            targets = empty.Or(swapBalls);
            deleted = GetNextDeleted(cells);
            snapshot = GetAllComposeCells(cells);
            chains = GetEmptyComboPosition(snapshot, targets, ForHint);
            waiting = WaitingAt(cells, snapshot, targets, chains);
            LogSnapshot(snapshot);
        }

        /// <param name="served">The places whose materials the order keeps. They aren't composed.</param>
        public List<int> Find(List<CellInfo> needs, int[] served)
        {
            var candidates = CandidatesFor(needs);
            candidates.RemoveAll(candidate => candidate.indexs.Exists(served.Contains));
            LogCompositions("NextStepComposeCells=", candidates);
            SortByNum(candidates, sortByMin: false);
            LogCompositions("newComposeCells=", candidates);

            foreach (var candidate in candidates)
                if (FindWay(candidate) is [var point, .., var source])
                    return [source, point];

            return [];
        }

        /// <param name="served">The places whose materials the order keeps. They stay there.</param>
        /// <param name="frozen">The places on which a material would freeze.</param>
        public List<int> FindAny(ulong served, ulong frozen)
        {
            ulong composing = waiting.Where(found => found.indexs.Count > 1).Select(found => found.index).Mask();
            var calm = empty.Without(deleted).FindAll(index => !composing.Has(index) && IsMapCanMove(cells[index]));
            var movable = IndexesOf(cells, cell => HexCellCommonMethod.IsBasic(cell) && CanGo(cell, served));
            if (movable.Count == 0)
                movable = IndexesOf(cells, cell => HexCellCommonMethod.IsCellCanMove(cell) && IsMapCanMove(cell)).Without(served);
            else
                calm = [.. calm.OrderBy(index => frozen.Has(index))];

            return GetPathIndex(cells, passable, calm, movable) is [var place, .., var any] ? [any, place] : [];
        }

        private List<ComposeCell> CandidatesFor(List<CellInfo> needs)
        {
            var found = new List<ComposeCell>();
            foreach (var compose in waiting)
            {
                foreach (var need in needs.DistinctBy(need => (need.type, need.level)))
                {
                    // Chains whose end isn't calculated have -1 here. Their parts may reach the level.
                    bool mayReach = compose.num >= need.level || compose.num == -1;
                    if (!mayReach || compose.composeCell.type != need.type || compose.indexs.Count < 2)
                        continue;

                    if (compose.num >= need.level)
                        found.Add(compose);

                    found.AddRange(GetChildrenOfComposeCells(cells, empty, compose, CompositionsWithout)
                        .Where(child => child.num >= need.level && child.composeCell.type == need.type && child.indexs.Count >= 2));
                }
            }

            return found;
        }

        /// <summary>What would be composed on a place if the material of another one were lifted.</summary>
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

        /// <summary>The way from the composition's point to the material that has to move there. Empty when there is none.</summary>
        private List<int> FindWay(ComposeCell candidate)
        {
            List<NewCell> materials = [.. candidate.indexs.Select(index => snapshot[index].cell)];
            ulong own = candidate.indexs.Mask();

            var points = GetComposePointOfAr(GetComposePoint(materials), materials, cells);
            var reachablePoints = points.Without(deleted).And(targets);
            var open = reachablePoints.FindAll(index => IsMapCanMove(cells[index]));

            // On some points a universal would turn into another material than the wanted one.
            var spoilt = PointsOfStronger(candidate, reachablePoints.Mask());
            var best = open.Without(spoilt);

            // Like materials beside the composition come first, then those elsewhere, and then universals.
            var beside = GetComposePointOfArs(points, materials, cells);
            var alike = beside.Count > 0 ? beside : SameElsewhere(candidate.composeCell, own);
            var sources = beside.Count > 0 ? beside : alike.Or(UniversalsFor(candidate.composeCell.type, own));

            LogPlaces("composeIndexs=", reachablePoints);
            Log.Debug($"{candidate.num}");
            LogPlaces("composeCells=", waiting.Select(compose => compose.index));
            LogPlaces("sameCellIndexs=", alike);
            LogPlaces("newComposeCells[i].indexs=", candidate.indexs);
            LogCompositions("comboComposeInfo=", chains);
            LogPlaces("newComposeIndexs=", open);
            LogPlaces("composeNotMaxIndexs=", spoilt);
            LogPlaces("newComposeIndexs2=", best);
            LogPlaces("canComposeIndexs=", sources);

            var wayOfAny = GetPathIndex(cells, passable.Or(swapBalls.And(best)), best, sources);
            var wayOfAlike = GetPathIndex(cells, passable.Or(swapBalls.And(open)), open, alike);
            LogPlaces("paths=", wayOfAny);
            LogPlaces("paths1=", wayOfAlike);
            bool isShorter = wayOfAny.Count > 0 && (wayOfAlike.Count == 0 || wayOfAlike.Count >= wayOfAny.Count);
            return isShorter ? wayOfAny : wayOfAlike;
        }

        /// <summary>
        /// The points where a stronger composition of another material waits. A universal turns into the material that reaches the highest
        /// level; among equals, into the first type.
        /// </summary>
        private List<int> PointsOfStronger(ComposeCell wanted, ulong points) => [.. waiting
            .Where(other => points.Has(other.index) && HexCellCommonMethod.IsBasic((MaterialEnum)other.composeCell.type)
                && (other.num > wanted.num || (other.num == wanted.num && other.composeCell.type < wanted.composeCell.type)))
            .Select(other => other.index).Distinct()];

        private List<int> SameElsewhere(CellInfo material, ulong own) => IndexesOf(cells, cell => material.type > 0
            && material.Equals(cell.GetCellType(0), cell.GetCellLevel(0)) && IsCellCanMatched(cell) && CanGo(cell, own));

        private List<int> UniversalsFor(int type, ulong own) => GetAllUniversalCells(cells)
            .Or(GetAllColorUniversalCells(cells).FindAll(index => StandsFor(cells[index].GetCellType(0), type)))
            .FindAll(index => CanGo(cells[index], own));

        private static bool CanGo(HexCell cell, ulong own) =>
            IsMapCanMatched(cell) && IsCellCanMove(cell) && IsMapCanMove(cell) && !own.Has(cell.Index);
    }
}
