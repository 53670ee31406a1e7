using System.Numerics;
using GameScene;
using static GameScene.HexMask;

namespace Levels;

/// <summary>
/// Plays with care and follows the day's idea: composes where that opens the way to what is shut in or frozen, and keeps together what a
/// later visitor wants.
/// </summary>
internal sealed class FollowingPlayer(HexGrid grid, PlainLevel level, IReadOnlyList<Wish> wishes) : ThoughtfulPlayer(grid, level)
{
    // What a move is worth besides what it does for the drink, in steps.
    private const double OpenOne = 2;
    private const double LayPairBeside = .4;
    private const double ComposeEnoughForLater = 1.5;
    private const double ComposeTooLittle = -4;

    private readonly HashSet<int> wanted = [.. wishes.SelectMany(wish => wish.Drink).Select(kind => kind - '0')];

    private Wish current = wishes[0];
    private int obstaclesNow;

    protected override int MovesAtOnce => 40;

    protected override (int From, int To)? ChooseMove(Wish wish, List<HexCell> made, List<int> missing)
    {
        current = wish;
        obstaclesNow = CountObstacles(0);
        return base.ChooseMove(wish, made, missing);
    }

    protected override double StepsSavedLater(SketchMove move)
    {
        ulong like = MaskOf(cell => JoinsIn(cell, move)) & ~(1UL << move.From);
        ulong group = (1UL << move.To) | Spread(move.To, like);
        int count = BitOperations.PopCount(group);
        int opened = obstaclesNow == 0 ? 0 : obstaclesNow - CountObstacles(Beside(group));
        return count < Least ? opened * LayPairBeside : (opened * OpenOne) + WorthForLater(move.Type, move.Height + count - Least + 1);
    }

    private static bool JoinsIn(HexCell cell, SketchMove move) => cell.GetCellEffectType() == 0
        && ((cell.GetCellType(0) == move.Type && cell.GetCellLevel(0) == move.Height)
            || HexCellCommonMethod.IsUniversal((MaterialEnum)cell.GetCellType(0)));

    /// <summary>Three alike that are composed too soon are lost for who wants what four of them make.</summary>
    private double WorthForLater(int type, int made)
    {
        if (IsIn(current) && made <= current.Level)
            return 0;

        int later = wishes.Where(IsIn).Select(wish => wish.Level).DefaultIfEmpty().Max();
        if (later == 0 || made > later)
            return 0;

        return made == later ? ComposeEnoughForLater : ComposeTooLittle;

        bool IsIn(Wish wish) => wish.Drink.Contains((char)('0' + type));
    }

    /// <summary>How many cookies and covers lie on the shortest ways to all that somebody wants, together.</summary>
    /// <param name="reached">The places beside a composition, which takes a cookie or a layer from each.</param>
    private int CountObstacles(ulong reached)
    {
        int[] own = [.. Grid.cells.Select((cell, place) => Math.Max(0, ObstaclesOn(cell) - (int)((reached >> place) & 1)))];
        int[] ways = [.. own.Select(_ => int.MaxValue)];
        var open = new PriorityQueue<int, int>();
        for (ulong rest = LargestRoom(); rest != 0; rest &= rest - 1)
            Reach(BitOperations.TrailingZeroCount(rest), 0);

        while (open.TryDequeue(out int place, out int way))
        {
            foreach (int near in HexGridCommonMethod.GetCellAroundIndex(place))
            {
                if (HexCellCommonMethod.IsCellActive(Grid.cells[near]) && way + own[near] < ways[near])
                    Reach(near, way + own[near]);
            }
        }

        return ways.Where((way, place) => way < int.MaxValue && wanted.Contains(Grid.cells[place].GetCellType(0))).Sum();

        void Reach(int place, int way)
        {
            ways[place] = way;
            open.Enqueue(place, way);
        }
    }

    private static int ObstaclesOn(HexCell cell)
    {
        if (cell.GetCellEffectType() > 0)
            return 1 + cell.GetCellEffectfLevel();

        return cell.GetCellType(0) == (int)MaterialEnum.Cookie ? 1 : 0;
    }

    /// <summary>The most empty places that hang together.</summary>
    private ulong LargestRoom()
    {
        ulong free = Ways();
        ulong largest = 0;
        for (ulong rest = free; rest != 0;)
        {
            int start = BitOperations.TrailingZeroCount(rest);
            ulong room = Spread(start, free) | (1UL << start);
            if (BitOperations.PopCount(room) > BitOperations.PopCount(largest))
                largest = room;

            rest &= ~room;
        }

        return largest;
    }
}
