namespace GameScene;

// What a sugar is worth depends on when it is taken, as it goes with everything. Materials may wait together for a later guest. Hints save
// both.
public static partial class HexGridCommonMethod
{
    private const int ManyWaiting = 4;

    /// <summary>
    /// What to show to a player who is stuck, the best first. There is always something: where nothing can or should be composed for the
    /// order, materials can be brought together, or composed to a lower level.
    /// </summary>
    /// <param name="mayCompose">Whether the idea of the day lets the player compose now. Else that comes last.</param>
    /// <inheritdoc cref="GetSparingStep" path="/param"/>
    internal static List<List<int>> GetStepsOutOfTrouble(IReadOnlyList<HexCell> copy, List<int> free, OrderNeeds? order, bool mayCompose,
        bool mayTakeSaved, IReadOnlyList<(int Kind, int Level)> wantedLater)
    {
        if (order == null)
            return [];

        List<List<int>> steps =
        [
            mayCompose ? GetSparingStep(copy, free, order, mayTakeSaved, wantedLater) : [],
            GetGatheringStep(copy, free, order),
            GetNextStep(copy, order.Level, free, order),
        ];
        for (int level = order.Level - 1; level > 1; level--)
        {
            // A single place would be a material that is ready, and it isn't at this level.
            if (GetNextStep(copy, level, free, order with { Level = level }) is [_, _] step)
                steps.Add(step);
        }

        return steps.FindAll(step => step.Count > 0);
    }

    /// <summary>
    /// A <see cref="GetNextStep">next step</see> that composes no more than the order needs. It leaves alone what waits for later guests,
    /// takes no sugar where it goes without, and never more than one.
    /// </summary>
    /// <param name="copy">A copy of the board. While the search runs, what is saved looks like something else there.</param>
    /// <param name="free">The free places.</param>
    /// <param name="mayTakeSaved">Whether a step that takes something saved is better than none.</param>
    /// <param name="wantedLater">What later guests want.</param>
    internal static List<int> GetSparingStep(IReadOnlyList<HexCell> copy, List<int> free, OrderNeeds? order, bool mayTakeSaved,
        IReadOnlyList<(int Kind, int Level)>? wantedLater = null)
    {
        List<HexCell> sugars = [.. copy.Where(HexCellCommonMethod.IsUniversal)];
        List<HexCell> waiting = [.. WaitingForLater(copy, order?.Level ?? 0, wantedLater ?? []).Select(index => copy[index])];
        var step = StepWithout([.. sugars, .. waiting]);
        if (step.Count > 0 || !mayTakeSaved)
            return step;

        if (waiting.Count > 0 && StepWithout(sugars) is { Count: > 0 } bolder)
            return bolder;

        foreach (var taken in sugars)
        {
            step = StepWithout(sugars.FindAll(sugar => sugar != taken));
            if (step.Count > 0)
                return step;
        }

        return [];

        List<int> StepWithout(List<HexCell> spared)
        {
            int[] types = [.. spared.Select(cell => cell.GetCellType(0))];
            spared.ForEach(cell => cell.SetCellType((int)MaterialEnum.Cheese));

            // Whatever is composed beside a sugar takes it along, and so it is with materials that are alike.
            var places = free.Without(GetCellsAroundIndex([.. spared.Select(cell => cell.Index)]));
            var found = GetNextStep(copy, order?.Level ?? 0, places, order, isSparing: true);
            foreach (var (cell, type) in spared.Zip(types))
                cell.SetCellType(type);

            return found;
        }
    }

    /// <summary>
    /// The materials around a place where one more of them makes what a later guest wants, if the present one wants less. A few small ones
    /// come together all the time and don't count.
    /// </summary>
    internal static List<int> WaitingForLater(IReadOnlyList<HexCell> cells, int level, IReadOnlyList<(int Kind, int Level)> wantedLater) =>
    [
        .. GetAllComposeCells(cells).SelectMany(place => place.compose).OfType<ComposeCell>()
            .Where(made => made.indexs.Count >= ManyWaiting || made.composeCell.level >= level)
            .Where(made => wantedLater.Any(wish => wish.Level > level && wish.Kind == made.composeCell.type && wish.Level <= made.num))
            .SelectMany(made => made.indexs)
            .Where(index => HexCellCommonMethod.IsBasic((MaterialEnum)cells[index].GetCellType(0)))
            .Distinct()
    ];
}
