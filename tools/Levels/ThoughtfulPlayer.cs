using GameScene;

namespace Levels;

/// <summary>
/// Plays as somebody does who has got used to the board: thinks a few moves ahead before each one, and sees that what was composed may
/// compose again at once. What the steps will bring is as unknown to this player as to everybody.
/// </summary>
internal sealed class ThoughtfulPlayer(HexGrid grid, PlainLevel level) : HexPlayer(grid, level)
{
    private const int Ideas = 10;
    private const int Foresight = 5;

    // Of two ways that are as long, the one that looks better is taken.
    private const double WeightOfLooks = .001;

    // Carrying an ice cube away is worth a step if it then touches so many places less.
    private const int WorthCarrying = 3;

    // So is carrying a bomb that is about to go off, if it then does so much more: levels that the drink needs, and covers.
    private const int WorthOfBang = 3;

    protected override (int From, int To)? ChooseMove(Wish wish, List<HexCell> made, List<int> missing)
    {
        if (CarryAway() is { } away)
            return away;
        if (CarryBomb(wish, missing) is { } bang)
            return bang;

        var sketch = new BoardSketch(Grid, wish.Level, made, missing);
        var ideas = sketch.Ideas(Ideas);
        if (ideas.Count == 0)
            return base.ChooseMove(wish, made, missing);

        var best = ideas.MinBy(idea => StepsAfter(sketch, idea) - (WeightOfLooks * idea.Worth));
        return (best.From, best.To);
    }

    /// <summary>Ice cubes freeze all that lies around them, so they go to a corner.</summary>
    private (int From, int To)? CarryAway()
    {
        foreach (int from in Movable(0).Where(place => Grid.cells[place].GetCellType(0) == (int)MaterialEnum.IceCube))
        {
            var ways = WaysFrom(from);
            if (ways.Count > 0 && ways.MinBy(Touched) is var to && Touched(from) - Touched(to) >= WorthCarrying)
                return (from, to);
        }

        return null;

        int Touched(int place) =>
            HexGridCommonMethod.GetCellAroundIndex(place).Count(near => HexCellCommonMethod.IsCellActive(Grid.cells[near]));
    }

    /// <summary>Bombs raise and free all that lies around them, so one that is about to go off is carried to where it helps most.</summary>
    private (int From, int To)? CarryBomb(Wish wish, List<int> missing)
    {
        foreach (int from in Movable(0).Where(place => Grid.cells[place].GetCellType(0) == (int)MaterialEnum.Bomb))
        {
            if (Grid.cells[from].GetCellLevel(0) > 0)
                continue;

            var ways = WaysFrom(from);
            if (ways.Count > 0 && ways.MaxBy(place => Gain(place, from)) is var to && Gain(to, from) - Gain(from, from) >= WorthOfBang)
                return (from, to);
        }

        return null;

        int Gain(int place, int bomb) =>
            HexGridCommonMethod.GetCellAroundIndex(place).Where(near => near != bomb).Sum(near => GainOf(Grid.cells[near]));

        int GainOf(HexCell cell)
        {
            int type = cell.GetCellType(0);
            int height = cell.GetCellLevel(0);
            if (!HexCellCommonMethod.IsCellActive(cell) || type == 0)
                return 0;

            int freed = cell.GetCellEffectType() > 0 ? 1 : 0;
            return missing.Contains(type) && height < wish.Level ? height + freed : freed;
        }
    }

    /// <summary>About how many steps the drink takes if a move comes first.</summary>
    private static double StepsAfter(BoardSketch sketch, Idea first)
    {
        var later = new BoardSketch(sketch);
        later.Move(first);
        int steps = 1;
        while (steps < Foresight && !later.IsDone && later.Ideas(1) is [var next])
        {
            later.Move(next);
            steps++;
        }

        return steps + later.Remaining;
    }
}
