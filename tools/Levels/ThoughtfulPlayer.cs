using GameScene;

namespace Levels;

/// <summary>
/// Plays as somebody does who has got used to the board: thinks a few moves ahead before each one, and sees that what was composed may
/// compose again at once. What the steps will bring is as unknown to this player as to everybody.
/// </summary>
internal class ThoughtfulPlayer(HexGrid grid, PlainLevel level) : HexPlayer(grid, level)
{
    private const int ThoughtThrough = 10;
    private const int Foresight = 5;

    // Carrying an ice cube away is worth a step if it then touches so many places less. So is carrying a bomb that is about to go off,
    // if it then does so much more: levels that the drink needs, and covers.
    private const int WorthCarrying = 3;

    private static readonly MaterialEnum[] corks = [MaterialEnum.MilkFoam, MaterialEnum.Cheese];

    // Where corks of full bottles were laid, so that none is carried about for ever.
    private readonly HashSet<int> drawn = [];

    protected override (int From, int To)? ChooseMove(Wish wish, List<HexCell> made, List<int> missing)
    {
        if ((CarryIceCube() ?? CarryBomb(wish, missing) ?? DrawCork(missing)) is { } carried)
            return carried;

        var order = new OrderNeeds([.. missing], wish.Level) { Served = [.. made.Select(cell => cell.Index)] };
        foreach (var best in new BoardSketch(Grid.cells, order).ThinkThrough(MovesAtOnce, Foresight, StepsSavedLater))
            return (best.From, best.To);

        return base.ChooseMove(wish, made, missing);
    }

    /// <summary>How many moves are thought through.</summary>
    protected virtual int MovesAtOnce => ThoughtThrough;

    /// <summary>About how many steps a move saves besides what it does for the drink.</summary>
    protected virtual double StepsSavedLater(SketchMove move) => 0;

    /// <summary>Ice cubes freeze all that lies around them, so they go to a corner.</summary>
    private (int From, int To)? CarryIceCube() =>
        Carry(cell => cell.GetCellType(0) == (int)MaterialEnum.IceCube, near => HexCellCommonMethod.IsCellActive(near) ? -1 : 0);

    /// <summary>Bombs raise and free all that lies around them, so one that is about to go off is carried to where it helps most.</summary>
    private (int From, int To)? CarryBomb(Wish wish, List<int> missing)
    {
        return Carry(cell => cell.GetCellType(0) == (int)MaterialEnum.Bomb && cell.GetCellLevel(0) <= 0, GainOf);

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

    /// <summary>A marshmallow or cheese that shuts in what the drink needs is laid where it is in nobody's way.</summary>
    private (int From, int To)? DrawCork(List<int> missing)
    {
        foreach (int from in Movable(0).Where(place => corks.Contains((MaterialEnum)Grid.cells[place].GetCellType(0))))
        {
            var near = HexGridCommonMethod.GetCellAroundIndex(from);
            var around = near.FindAll(IsFree);
            if (around.Count == 0)
                continue;

            var outside = around.Select(Region).MaxBy(region => region.Count)!;

            // Not beside what is missing, or the cork of one bottle would shut the next one.
            int aside = outside.OrderBy(place => HexGridCommonMethod.GetCellAroundIndex(place).Exists(IsMissing))
                .ThenBy(place => HexGridCommonMethod.GetCellAroundIndex(place).Count(IsFree)).First();
            bool isInFront = near.Exists(place => IsMissing(place) && !HexGridCommonMethod.GetCellAroundIndex(place).Exists(IsFree));
            if (isInFront && !drawn.Contains(from))
            {
                drawn.Add(aside);
                return (from, aside);
            }

            var behind = around.Where(place => !outside.Contains(place)).SelectMany(Region).ToList();
            if (behind.Exists(inside => HexGridCommonMethod.GetCellAroundIndex(inside).Exists(IsMissing)))
                return (from, aside);
        }

        return null;

        bool IsFree(int place) => HexCellCommonMethod.IsCellActive(Grid.cells[place]) && Grid.cells[place].GetCellType(0) == 0
            && Grid.cells[place].GetCellEffectType() == 0;

        bool IsMissing(int place) => missing.Contains(Grid.cells[place].GetCellType(0));

        HashSet<int> Region(int start)
        {
            HashSet<int> region = [start];
            for (var edge = new Queue<int>(region); edge.TryDequeue(out int place);)
            {
                foreach (int near in HexGridCommonMethod.GetCellAroundIndex(place).Where(near => IsFree(near) && region.Add(near)))
                    edge.Enqueue(near);
            }

            return region;
        }
    }

    /// <summary>Carries a piece to the place where it does most good, if that is worth a step.</summary>
    /// <param name="gainOf">What the piece is worth to a place beside it.</param>
    private (int From, int To)? Carry(Func<HexCell, bool> isSuch, Func<HexCell, int> gainOf)
    {
        foreach (int from in Movable(0).Where(place => isSuch(Grid.cells[place])))
        {
            var ways = WaysFrom(from);
            if (ways.Count > 0 && ways.MaxBy(Gain) is var to && Gain(to) - Gain(from) >= WorthCarrying)
                return (from, to);
        }

        return null;

        int Gain(int place) => HexGridCommonMethod.GetCellAroundIndex(place).Sum(near => gainOf(Grid.cells[near]));
    }
}
