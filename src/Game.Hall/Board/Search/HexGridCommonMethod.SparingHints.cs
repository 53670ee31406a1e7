namespace GameScene;

// A sugar goes with everything, so what it is worth depends on when it is taken. Hints save it.
public static partial class HexGridCommonMethod
{
    /// <summary>
    /// A <see cref="GetNextStep">next step</see> that takes no sugar where it goes without, and never more than one.
    /// </summary>
    /// <param name="copy">A copy of the board. While the search runs, sugars look like something else there.</param>
    /// <param name="free">The free places.</param>
    /// <param name="mayTakeSugar">Whether a step that takes a sugar is better than none.</param>
    internal static List<int> GetSparingStep(IReadOnlyList<HexCell> copy, List<int> free, OrderNeeds? order, bool mayTakeSugar)
    {
        List<HexCell> sugars = [.. copy.Where(HexCellCommonMethod.IsUniversal)];
        var step = StepWithout(sugars);
        if (step.Count > 0 || !mayTakeSugar)
            return step;

        foreach (var taken in sugars)
        {
            step = StepWithout(sugars.FindAll(sugar => sugar != taken));
            if (step.Count > 0)
                return step;
        }

        return [];

        List<int> StepWithout(List<HexCell> spared)
        {
            int[] types = [.. spared.Select(sugar => sugar.GetCellType(0))];
            spared.ForEach(sugar => sugar.SetCellType((int)MaterialEnum.Cheese));

            // Whatever is composed beside a sugar takes it along.
            var places = free.Without(GetCellsAroundIndex([.. spared.Select(sugar => sugar.Index)]));
            var found = GetNextStep(copy, order?.Level ?? 0, places, order);
            foreach (var (sugar, type) in spared.Zip(types))
                sugar.SetCellType(type);

            return found;
        }
    }
}
