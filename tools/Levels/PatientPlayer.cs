using GameScene;

namespace Levels;

/// <summary>
/// Knows that four alike bring two levels and five bring three, and that nothing new comes after a move that composes. So this player
/// leaves three of the lowest alone while there is room, and waits for more.
/// </summary>
internal sealed class PatientPlayer(HexGrid grid, PlainLevel level) : HexPlayer(grid, level)
{
    private const int Crowded = 14;
    private const int LeaveAlone = 50;
    private const int Gather = 100;
    private const int ComposeThree = 500;
    private const int ComposeMore = 1000;
    private const int FinishMaterial = 10_000;

    protected override int WorthOf(Step step, int drinkLevel)
    {
        int wanted = step.IsMissing ? 2 : 1;
        if (step.After < Least)
            return Gather + ((step.After - step.Before) * wanted * Least) + step.Height;

        int made = step.Height + step.After - Least + 1;
        if (step.IsMissing && made >= drinkLevel)
            return step.Height < drinkLevel ? FinishMaterial - made : LeaveAlone;
        if (step.After > Least || step.Room < Crowded)
            return (ComposeMore * wanted) + (100 * step.After) + (10 * step.Height);

        return step.IsMissing && step.Height > 1 ? ComposeThree + (10 * step.Height) : LeaveAlone;
    }
}
