public sealed partial class VisitorsController
{
    [PublicAPI]
    public void StopCountStep() => gameVisitor?.StepCountStep();

    /// <summary>
    /// Gives 0 also while there is no visitor at the board, so 0 alone doesn't show that somebody
    /// is there.
    /// </summary>
    [PublicAPI]
    public int GetGameVisitorGetFoodLevel() => gameVisitor?.GetGetFoodTotalLevel() ?? 0;

    [PublicAPI]
    public float GetCookVisitorTip() => cookVisitor?.GetTip() ?? 0;

    [PublicAPI]
    public string GetCookVisitorFood(out int Level)
    {
        // The parameter hides the Level that the class's other methods call.
        Level = cookVisitor?.GetLevel() ?? 0;
        return cookVisitor?.GetFood() ?? "";
    }

    [PublicAPI]
    public string GetCookingVisitorFormula() => cookVisitor?.GetCookingVisitorFormula() ?? "";

    [PublicAPI]
    public int GetCookingVisitorOrder() => cookVisitor?.GetCookingVisitorOrder() ?? 0;
}
