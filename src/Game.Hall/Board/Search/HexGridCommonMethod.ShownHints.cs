namespace GameScene;

// The moves that the cat shows to a player who is stuck.
public static partial class HexGridCommonMethod
{
    private const int ManyWaiting = 4;

    // Thinking further ahead makes worse hints, as nobody knows what the steps will bring.
    private const int MovesThoughtThrough = 20, Foresight = 2;

    private const double StepsLostLater = 3, StepsLostInIce = 15;

    /// <summary>
    /// What to show to a player who is stuck, the best first. Where no move leads towards the order, any other one is better than none.
    /// Empty when the order lies ready, as it only has to be served then.
    /// </summary>
    /// <param name="free">The free places.</param>
    /// <param name="wantedLater">What later guests want. What waits for them is left alone, if another move is nearly as good.</param>
    /// <param name="isToWait">Whether the idea of the day asks to bring materials together before they are composed.</param>
    internal static List<List<int>> GetStepsOutOfTrouble(IReadOnlyList<HexCell> cells, List<int> free, OrderNeeds? order,
        IReadOnlyList<(int Kind, int Level)> wantedLater, bool isToWait)
    {
        if (order is not { Types.Length: > 0 })
            return [];

        ulong waiting = WaitingForLater(cells, order.Level, wantedLater).Mask();

        // What comes to lie beside an ice cube freezes at once.
        ulong frozen = HexMask.Beside(IndexesOf(cells, cell => HexCellCommonMethod.TypeOf(cell) == MaterialEnum.IceCube).Mask());

        List<List<int>> steps =
        [
            .. new BoardSketch(cells, order).ThinkThrough(MovesThoughtThrough, Foresight, StepsSavedLater, mayCompose: !isToWait)
                .Select(move => new List<int> { move.From, move.To }),
        ];
        if (steps.Count > 0)
            return steps;

        steps = [GetNextStep(cells, order.Level, free, order), GetAnyStep(cells, free, order, frozen)];
        return steps.FindAll(step => step.Count > 0);

        double StepsSavedLater(SketchMove move)
        {
            if (frozen.Has(move.To))
                return -StepsLostInIce;

            return (move.Taken & waiting) != 0 ? -StepsLostLater : 0;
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
