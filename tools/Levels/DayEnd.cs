using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Settles how long the visitors of a day wait, and what the last two want. Who plays with care uses all steps to spare for the drink that
/// comes next, so these two are measured by such games: both must leave most of their steps to play for.
/// </summary>
/// <param name="plannedShare">The share of games that who prepares the drinks has to win, however long the last one takes.</param>
/// <param name="unpreparedShare">The same of who comes without having prepared anything.</param>
/// <param name="hastyShare">The same of who looks one move ahead.</param>
internal sealed class DayEnd(int day, double plannedShare, double unpreparedShare, double hastyShare = 0)
{
    // The first visitor can't be prepared for, so hardly anybody loses there.
    private const double AtFirst = .96;

    private const int Games = 160, GamesOfBest = 100;
    private const int GamesAtFirstSight = 16, GamesOfPromising = 40;
    private const int FirstDrinks = 3, UsualDrinks = 3, PromisingEnds = 8, BestEnds = 3;

    // What the first visitor wants. One of its materials may lie on the board when the day begins.
    private const int LowestDrink = 2, FewestMissing = 2;

    private const int FewestAtFirst = 5, FewestSteps = 6, LongestWait = 28;
    private const int MostRounds = 5;
    private const double MostLostBefore = .02; // of the games of who prepares the drinks

    // Who has prepared the last drink finds steps to spare dull, so it gets fewer than would win as many days as the others' steps.
    private const double LostAtLast = .08;

    // Where the board fills up, many more steps would only save so few games.
    private const double HardlyAny = .02;

    private const int LastDayWithoutHighest = 10;

    // Who has just learnt to plan would take fewer for a mistake.
    private const int LastDayOfLearners = 20, FewestOfLearners = 8;

    // The best of many ends was also lucky in its games, so its steps are counted in others.
    private const int OtherGames = 5000;

    // So much of a step to spare helps the next drink.
    private const double WorthOfPreparing = .8;

    // The last steps are costly from where half of the prepared games end, but never more than half of them.
    private const double MostlyDone = .5;
    private const int FewestCostly = 2;

    // What it is worth that who has prepared the last two drinks has few steps left over with each, and that they don't drag on.
    private const double WeightAtFirst = .5, WeightBefore = 1.8, WeightAtLast = 2.5, WeightOfStep = .05;
    private const double WeightOfLuck = 4, MostByLuck = .08;
    private const double WeightOfLoss = 8, WeightOfCounter = .8;
    private const int UsualWait = 16;

    // The levels of the drinks. Where there is hardly any room, the last one can't always want the highest.
    private static readonly int[][] usualHeights = [[2, 3, 4]], heightsOfCrowded = [[2, 3, 4], [2, 3, 3], [2, 2, 3]],
        heightsAtFirst = [[2, 3, 3], [2, 2, 3]];

    // How much each step brings, and of which levels. Less of it leaves more to the player, and more of it fills the board.
    private static readonly (string Count, string Levels)[] supplies = [("4", "1111122"), ("3", "1111122"), ("4", "1111112")];

    private static readonly string[] allDrinks = ["111", "112", "113", "122", "123", "133", "222", "223", "233", "333"];

    /// <summary>The plan with the same drinks, and as many steps for each as it takes.</summary>
    public DayPlan Settle(DayPlan plan) =>
        Play(plan, new Way(plan.Wishes, plan.Board.tilesWeight!, plan.Board.nextStepAddCellCount!, plan.Board.levelsWeight!),
            Games, OtherGames).Plan;

    /// <summary>
    /// The plan with the drinks that make the best day. Their levels rise: whatever somebody prepares for the next visitor takes longer
    /// than what the visitor before leaves time for.
    /// </summary>
    /// <param name="kinds">The materials of drinks, each with its share of the counter's orders. These are worth more.</param>
    public DayPlan Settle(DayPlan plan, Dictionary<string, double> kinds)
    {
        // Three of one material take so long that the board seems to starve.
        string[] mixed = [.. allDrinks.Where(kind => kind.Distinct().Count() > 1)];
        string[] usual = [.. allDrinks.OrderByDescending(kind => kinds.GetValueOrDefault(kind)).Take(UsualDrinks)];
        var starts = allDrinks.OrderBy(kind => LiesReady(plan.Board, kind)).ThenByDescending(kind => kinds.GetValueOrDefault(kind))
            .Take(FirstDrinks);

        // One of all materials depends least on luck.
        string[] lasts = [.. usual.Intersect(mixed).Union(mixed.Where(HasAll))];
        bool hasRoom = plan.Wishes[^1].Level == DaySettler.HighestDrink;
        var days = from first in starts
                   from before in mixed
                   from last in lasts
                   from heights in day <= LastDayWithoutHighest ? heightsAtFirst : hasRoom ? usualHeights : heightsOfCrowded
                   where first != before && before != last && first != last
                   select (Wish[])[new(first, heights[0]), new(before, heights[1]), new(last, heights[2])];
        var ways = days.Select(wishes => new Way(wishes, SuppliesFor(plan, wishes)[0], supplies[0].Count, supplies[0].Levels));
        var promising = from way in Best(ways, GamesAtFirstSight, PromisingEnds)
                        from supply in SuppliesFor(plan, way.Wishes)
                        from step in supplies
                        select way with { Supply = supply, Count = step.Count, Levels = step.Levels };
        var best = Best(promising, GamesOfPromising, BestEnds)
            .MinBy(way => Play(plan, way, GamesOfBest) is var (settled, flaws) ? flaws - WorthOf(way) + LuckOf(settled) : 0);
        return WithTimeForHaste(Play(plan, best, Games, OtherGames).Plan);

        static bool HasAll(string drink) => drink.Distinct().Count() == drink.Length;

        List<Way> Best(IEnumerable<Way> ways, int games, int count) =>
            [.. ways.OrderBy(way => Play(plan, way, games).Flaws - WorthOf(way)).Take(count)];

        double WorthOf(Way way) => WeightOfCounter * way.Wishes.Sum(wish => kinds.GetValueOrDefault(wish.Drink));
    }

    /// <summary>Who has just begun looks one move ahead, so on the first days visitors wait until some of these games are won, too.</summary>
    private DayPlan WithTimeForHaste(DayPlan plan)
    {
        int[] waiting = [.. plan.Waiting];
        while (true)
        {
            var games = new HexTrial(plan.Board, day).Play(plan.Wishes, GamesOfBest, Hand.Quick, OtherGames, waiting);
            var lost = games.FindAll(game => game.Count < waiting.Length);
            if (lost.Count <= (1 - hastyShare) * games.Count || DaySettler.HardestOf(lost) is var hardest && waiting[hardest] == LongestWait)
                return plan with { Waiting = waiting };

            waiting[hardest]++;
        }
    }

    /// <summary>How far moves at random win more of these days than they may.</summary>
    private double LuckOf(DayPlan plan) => WeightOfLuck * Math.Max(0, -MostByLuck
        + plan.ShareWon(new HexTrial(plan.Board, day).Play(plan.Wishes, GamesOfBest, Hand.Aimless, waiting: plan.Waiting)));

    /// <summary>Whether so much of the first drink lies on the board that hardly anything is left to do.</summary>
    private static bool LiesReady(LevelMapData board, string drink)
    {
        string[] levels = board.tileLevels!.Split(','), covers = board.effects!.Split(',');
        List<char> missing = [.. drink];
        foreach (var (place, type) in board.tiles!.Split(',').Index())
        {
            if (type.Length == 1 && covers[place] == "0" && levels[place][0] - '0' >= LowestDrink)
                missing.Remove(type[0]);
        }

        return missing.Count < FewestMissing;
    }

    /// <summary>
    /// What the steps may bring: most of what the earlier visitors want, so that the last drink has to be worked for, and with it none or
    /// some of what that one needs. A board that brings as much of everything stays so.
    /// </summary>
    private static string[] SuppliesFor(DayPlan plan, Wish[] wishes)
    {
        if (!plan.Board.tilesWeight!.StartsWith(DayBoard.WeightsFor([]), StringComparison.Ordinal))
            return [plan.Board.tilesWeight];

        var earlier = wishes[..^1].Select(wish => wish.Drink).ToList();
        string some = string.Concat(wishes[^1].Drink.Distinct());
        return [DayBoard.WeightsFor([.. earlier, some]), DayBoard.WeightsFor(earlier)];
    }

    /// <param name="prepared">The steps that the visitors took of who prepares their drinks.</param>
    /// <param name="planned">The share of these games that were won.</param>
    /// <param name="fair">The share that was won without preparing anything, before the last visitor's steps were cut.</param>
    private double FlawsOf(List<List<int>> prepared, int[] waiting, double planned, double fair)
    {
        int last = waiting.Length - 1;
        return (WeightOfLoss * (Math.Max(0, plannedShare - LostAtLast - planned) + Math.Max(0, unpreparedShare - fair)))
            + (WeightAtFirst * LeftOf(0)) + (WeightBefore * LeftOf(last - 1)) + (WeightAtLast * LeftOf(last))
            + (WeightOfStep * (Math.Max(0, waiting[last - 1] - UsualWait) + Math.Max(0, waiting[last] - UsualWait)));

        // Two who take half of their steps are better than one who takes all, and one who is served at once.
        double LeftOf(int visitor) => Math.Pow(1 - ((double)DaySettler.Needed(prepared, visitor, .5) / waiting[visitor]), 2);
    }

    private (DayPlan Plan, double Flaws) Play(DayPlan plan, Way way, int count, int firstGame = 0)
    {
        var wishes = way.Wishes;
        var board = Bringing(plan.Board, way);
        var trial = new HexTrial(board, day);
        var unprepared = trial.Play(wishes, count, Hand.Thoughtful, firstGame);
        int[] waiting = Waiting(unprepared, wishes.Length, out double fair);
        int last = wishes.Length - 1;
        waiting[last] = LongestWait;
        if (day <= LastDayOfLearners)
            waiting[last - 1] = Math.Max(waiting[last - 1], FewestOfLearners);

        var settled = new DayPlan(board, wishes, waiting, []);
        var prepared = trial.Play(wishes, count, Hand.Farsighted, firstGame, waiting);
        for (int round = 0; round < MostRounds && settled.ShareWon(prepared) < plannedShare; round++)
        {
            var lost = prepared.FindAll(game => game.Count < last);
            if (lost.Count <= MostLostBefore * count)
                break;

            waiting[DaySettler.HardestOf(lost)]++;
            prepared = trial.Play(wishes, count, Hand.Farsighted, firstGame, waiting);
        }

        waiting[last] = FewestAtLast(settled, prepared, unprepared);
        double planned = settled.ShareWon(prepared);
        int[] costly = [.. waiting.Select((steps, visitor) => Math.Clamp(steps - DaySettler.Needed(prepared, visitor, MostlyDone),
            FewestCostly, Math.Min(Days.MostCostlySteps, steps / 2)))];
        return (settled with { Costly = costly }, FlawsOf(prepared, waiting, planned, fair));
    }

    /// <summary>With how few steps for the last visitor enough of these games are won.</summary>
    private int FewestAtLast(DayPlan plan, List<List<int>> prepared, List<List<int>> unprepared)
    {
        int[] waiting = [.. plan.Waiting];
        double planned = Enough(prepared, plannedShare), fair = Enough(unprepared, unpreparedShare);
        waiting[^1] = FewestSteps;
        while (waiting[^1] < LongestWait && (DayPlan.ShareWon(prepared, waiting) < planned || DayPlan.ShareWon(unprepared, waiting) < fair))
            waiting[^1]++;

        return waiting[^1];

        double Enough(List<List<int>> games, double share) => Math.Min(share - LostAtLast, DayPlan.ShareWon(games, waiting) - HardlyAny);
    }

    /// <summary>The fewest steps with which these games are won as often as they should be. Only the first visitor gets more.</summary>
    private int[] Waiting(List<List<int>> games, int visitors, out double won)
    {
        for (double share = unpreparedShare; ; share += .02)
        {
            int[] waiting = [.. Enumerable.Range(0, visitors).Select(visitor => Math.Clamp(
                DaySettler.Needed(games, visitor, visitor == 0 ? AtFirst : Math.Min(1, share)), visitor == 0 ? FewestAtFirst : FewestSteps, LongestWait))];
            won = DayPlan.ShareWon(games, waiting);
            if (won >= unpreparedShare || share >= 1)
                return waiting;
        }
    }

    private static LevelMapData Bringing(LevelMapData drawn, Way way)
    {
        var board = ObjectJson.Read<LevelMapData>(ObjectJson.Write(drawn))!;
        board.tilesWeight = way.Supply;
        board.nextStepAddCellCount = way.Count;
        board.levelsWeight = way.Levels;
        return board;
    }

    /// <param name="Supply">The weights of the materials that the steps bring.</param>
    /// <param name="Count">How many of them each step brings.</param>
    /// <param name="Levels">The weights of their levels.</param>
    private readonly record struct Way(Wish[] Wishes, string Supply, string Count, string Levels);
}
