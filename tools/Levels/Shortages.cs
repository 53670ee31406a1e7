using Economy;
using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Finds the days on which a composition can leave too little of a material for a later visitor. Prints in what share of the games that is
/// possible, in what share of them each player does so unwarned, and with which visitor on average.
/// </summary>
internal sealed class Shortages(Content content)
{
    private const int Games = 100, GamesWithAllMoves = 10;

    private static readonly Hand[] hands = [Hand.Quick, Hand.Patient, Hand.Thoughtful];

    public void Print(int first, int last)
    {
        Log.Level = LogLevel.Error;
        for (int day = first; day <= last; day++)
        {
            var plan = DayPlan.Read(content, day);
            int possible = Play(plan, day, Hand.Thoughtful, GamesWithAllMoves, triesAll: true).Count;
            if (possible == 0)
                continue;

            Console.WriteLine($"Day {day}: possible in {possible / (double)GamesWithAllMoves:P0}");
            foreach (var hand in hands)
            {
                var visitors = Play(plan, day, hand, Games, triesAll: false);
                if (visitors.Count > 0)
                    Console.WriteLine($"  {hand}: {visitors.Count / (double)Games:P0}, with visitor {visitors.Average():0.0}");
            }
        }
    }

    /// <summary>With which visitor too little was left, for each game in which that happened.</summary>
    /// <param name="triesAll">Whether it is enough that a move could lead there.</param>
    private static List<int> Play(DayPlan plan, int day, Hand hand, int games, bool triesAll)
    {
        using var world = new World(ContentIndex.Locate(), new ManualClock());
        List<int> visitors = [];
        for (int game = 0; game < games; game++)
        {
            world.Seed(game);
            if (VisitorWithTooLittle(plan, day, hand, triesAll) is > 0 and var visitor)
                visitors.Add(visitor);
        }

        return visitors;
    }

    /// <summary>The number of the visitor with whom too little was left, or 0.</summary>
    private static int VisitorWithTooLittle(DayPlan plan, int day, Hand hand, bool triesAll)
    {
        var level = new PlainLevel { StepsLeft = plan.Waiting[0], Number = day };
        var grid = HexGrid.MakePlain(plan.Board, level);
        var player = hand switch
        {
            Hand.Thoughtful => new ThoughtfulPlayer(grid, level),
            Hand.Patient => new PatientPlayer(grid, level),
            _ => new HexPlayer(grid, level),
        };
        foreach (var (visitor, wish) in plan.Wishes.Index())
        {
            // The last step may complete the drink. Without one more the board would take the level for lost.
            level.StepsLeft = plan.Waiting[visitor] + 1;
            if (visitor > 0)
                grid.CheckHexGridStateAsync(0);

            while (true)
            {
                if (IsShort(grid, level, plan.Wishes[visitor..], triesAll))
                    return visitor + 1;

                var (made, missing) = HexPlayer.Find(grid, wish);
                if (missing.Count == 0)
                {
                    made.ForEach(cell => cell.RemoveMaterial());
                    break;
                }

                if (level.StepsLeft <= 1 || level.FailedCause != 0 || player.NextMove(wish) is not var (from, to))
                    return 0;

                grid.Tap(from);
                grid.Tap(to);
            }
        }

        return 0;
    }

    /// <param name="orAfterMove">Whether to ask the same of each move that is possible now.</param>
    private static bool IsShort(HexGrid grid, PlainLevel level, Wish[] wishes, bool orAfterMove)
    {
        // Only for this question: the board would keep such moves back.
        level.Wanted = [.. wishes.SelectMany(wish => wish.Drink.Select(kind => (kind - '0', wish.Level)))];
        bool isShort = grid.Supply.Lacking != null || (orAfterMove && grid.cells.FindAll(HexCellCommonMethod.IsCellCanMove)
            .Exists(from => HexGridCommonMethod.WithinReach(grid.cells, from).Any(to => grid.Supply.LackingAfter(from, to) != null)));
        level.Wanted = [];
        return isShort;
    }
}
