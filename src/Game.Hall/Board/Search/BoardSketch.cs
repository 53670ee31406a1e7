using System.Numerics;
using static GameScene.HexMask;

namespace GameScene;

/// <summary>A move that a player thinks of, and how good it looks at first sight.</summary>
/// <param name="Taken">The places whose materials it moves and composes.</param>
internal readonly record struct SketchMove(int From, int To, int Type, int Height, int Worth, ulong Taken)
{
    public bool Composes => BitOperations.PopCount(Taken) > 1;
}

/// <summary>What a player keeps in mind of a board: where the materials of each level lie, and which places are empty.</summary>
internal sealed class BoardSketch
{
    private const int Least = 3;
    private const int Types = 4; // coffee, water and milk are 1 to 3
    private const int Levels = 12;

    // Of two ways that are as long, the one that looks better is taken.
    private const double WeightOfLooks = .001;

    private const int Crowded = 14;
    private const int Spacious = 20;

    private const int LeaveAlone = 50;
    private const int Gather = 100;
    private const int ComposeThree = 500;
    private const int ComposeMore = 1000;
    private const int Finish = 10_000;

    // So much more a material is worth than one of the level below, and so many steps a missing one takes.
    private const double Rise = 2.3;
    private const double StepsOfMaterial = 4;
    private const double StepsToJoin = 2;

    private readonly ulong[] like = new ulong[Types * Levels];
    private readonly ulong[] served = new ulong[Types * Levels];
    private readonly int[] missing = new int[Types];
    private readonly int wanted;
    private ulong ways, sugar;

    /// <param name="order">What the visitor still lacks. What serves them already stays where it is.</param>
    public BoardSketch(IReadOnlyList<HexCell> cells, OrderNeeds order)
    {
        wanted = order.Level;
        foreach (int type in order.Types)
            missing[type]++;

        foreach (var (place, cell) in cells.Index())
        {
            if (!HexCellCommonMethod.IsCellActive(cell) || cell.GetCellEffectType() != 0)
                continue;

            int type = cell.GetCellType(0);
            if (type == 0)
                ways |= 1UL << place;
            else if (type < Types)
                (order.Served.Contains(place) ? served : like)[(type * Levels) + cell.GetCellLevel(0)] |= 1UL << place;
            else if (type == (int)MaterialEnum.Universal)
                sugar |= 1UL << place;
        }
    }

    private BoardSketch(BoardSketch other)
    {
        other.like.CopyTo(like, 0);
        other.served.CopyTo(served, 0);
        other.missing.CopyTo(missing, 0);
        wanted = other.wanted;
        ways = other.ways;
        sugar = other.sugar;
    }

    private bool IsDone => Array.TrueForAll(missing, count => count == 0);

    /// <summary>About how many steps the drink still takes.</summary>
    private double Remaining
    {
        get
        {
            double steps = 0;
            for (int type = 1; type < Types; type++)
            {
                if (missing[type] == 0)
                    continue;

                double mass = 0;
                for (int height = 1; height < wanted; height++)
                    mass += BitOperations.PopCount(like[(type * Levels) + height]) * Math.Pow(Rise, height);

                double needed = missing[type] * Math.Pow(Rise, wanted);
                steps += (StepsToJoin * missing[type]) + (StepsOfMaterial * Math.Max(0, needed - mass) / Math.Pow(Rise, wanted - 1));
            }

            return steps;
        }
    }

    /// <summary>The moves that look best at first sight, and of these those first after which the drink takes the fewest steps.</summary>
    /// <param name="most">How many moves are thought through.</param>
    /// <param name="foresight">How many moves ahead.</param>
    /// <param name="mayCompose">Whether moves that compose something count.</param>
    /// <param name="stepsSavedLater">About how many steps a move saves besides what it does for the drink.</param>
    public IEnumerable<SketchMove> ThinkThrough(
        int most, int foresight, Func<SketchMove, double> stepsSavedLater, bool mayCompose = true) =>
        Moves().Where(move => mayCompose || !move.Composes).OrderByDescending(move => move.Worth).Take(most)
            .OrderBy(move => StepsAfter(move, foresight) - (WeightOfLooks * move.Worth) - stepsSavedLater(move));

    /// <summary>About how many steps the drink takes if a move comes first.</summary>
    private double StepsAfter(SketchMove first, int foresight)
    {
        var later = new BoardSketch(this);
        later.Make(first);
        int steps = 1;
        while (steps < foresight && !later.IsDone && later.Moves() is { Count: > 0 } next)
        {
            later.Make(next.MaxBy(move => move.Worth));
            steps++;
        }

        return steps + later.Remaining;
    }

    private List<SketchMove> Moves()
    {
        List<SketchMove> moves = [];
        int room = BitOperations.PopCount(ways);
        for (int type = 1; type < Types; type++)
        {
            for (int height = 1; height < Levels - 1; height++)
            {
                ulong all = like[(type * Levels) + height];
                for (ulong rest = all; rest != 0; rest &= rest - 1)
                {
                    int from = BitOperations.TrailingZeroCount(rest);
                    ulong others = (all & ~(1UL << from)) | sugar;
                    if (others == 0 || (Beside(1UL << from) & ways) == 0)
                        continue;

                    int before = 1 + BitOperations.PopCount(Spread(from, others));
                    for (ulong ends = Spread(from, ways) & Beside(others); ends != 0; ends &= ends - 1)
                    {
                        int to = BitOperations.TrailingZeroCount(ends);
                        ulong group = Spread(to, others);
                        int after = 1 + BitOperations.PopCount(group);
                        int worth = WorthOf(type, height, before, after, ResultOf(from, to, type, height), room);
                        if (worth > 0)
                            moves.Add(new SketchMove(from, to, type, height, worth, (1UL << from) | (after < Least ? 0 : group)));
                    }
                }
            }
        }

        return moves;
    }

    private void Make(SketchMove move)
    {
        int at = (move.Type * Levels) + move.Height;
        like[at] &= ~(1UL << move.From);
        ways |= 1UL << move.From;
        ways &= ~(1UL << move.To);
        int height = move.Height;
        while (true)
        {
            ulong group = Spread(move.To, like[(move.Type * Levels) + height] | sugar);
            int count = 1 + BitOperations.PopCount(group);
            if (count < Least)
                break;

            like[(move.Type * Levels) + height] &= ~group;
            sugar &= ~group;
            ways |= group;
            height = Math.Min(Levels - 1, height + count - Least + (height > move.Height ? 2 : 1));
        }

        if (height >= wanted && height > move.Height && missing[move.Type] > 0)
            missing[move.Type]--; // and stays there for the drink
        else
            like[(move.Type * Levels) + height] |= 1UL << move.To;
    }

    /// <summary>The level that a material has after a move, or 0 if it would compose what serves the order.</summary>
    private int ResultOf(int from, int to, int type, int height)
    {
        int result = height;
        while (result < Levels)
        {
            int at = (type * Levels) + result;
            ulong group = Spread(to, (like[at] & ~(1UL << from)) | served[at] | (result == height ? sugar : 0));
            int count = 1 + BitOperations.PopCount(group);
            if (count < Least)
                break;
            if ((group & served[at]) != 0)
                return 0;

            result += count - Least + (result > height ? 2 : 1);
        }

        return result;
    }

    /// <summary>Finishing the drink comes first, then what composes at once, then what brings like materials together.</summary>
    private int WorthOf(int type, int height, int before, int after, int result, int room)
    {
        if (result == 0)
            return 0;

        bool isMissing = missing[type] > 0;
        int weight = isMissing ? 2 : 1;
        if (after < Least)
            return after <= before ? 0 : Gather + ((after - before) * weight * Least) + height;
        if (isMissing && result >= wanted)
            return height < wanted ? Finish - result : LeaveAlone;
        if (!isMissing && room >= Spacious)
            return LeaveAlone;
        if (result > height + 1 || room < Crowded)
            return (ComposeMore * weight) + (100 * (result - height)) + (10 * height);

        return isMissing && height > 1 ? ComposeThree + (10 * height) : LeaveAlone;
    }
}
