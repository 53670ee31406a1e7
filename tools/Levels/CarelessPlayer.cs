using GameScene;

namespace Levels;

/// <summary>
/// Moves things about at random and never composes anything. What comes together does so by itself, with the new materials.
/// </summary>
internal sealed class CarelessPlayer(HexGrid grid, PlainLevel level, Random random) : HexPlayer(grid, level)
{
    private const int MostWorth = 1000;

    protected override int WorthOf(Step step, int drinkLevel) => step.After >= Least ? 0 : random.Next(1, MostWorth);
}
