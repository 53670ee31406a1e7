using GameScene;

namespace Levels;

/// <summary>Moves anything anywhere. Who plays so must not get through a day that is meant to be work.</summary>
internal sealed class AimlessPlayer(HexGrid grid, PlainLevel level, Random random) : HexPlayer(grid, level)
{
    protected override (int From, int To)? ChooseMove(Wish wish, List<HexCell> made, List<int> missing)
    {
        int[] starts = Movable(0).ToArray();
        random.Shuffle(starts);

        foreach (int start in starts)
        {
            if (WaysFrom(start) is { Count: > 0 } ends)
                return (start, ends[random.Next(ends.Count)]);
        }

        return null;
    }
}
