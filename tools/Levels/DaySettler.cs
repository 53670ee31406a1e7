using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Settles a day of the hall: what its visitors want, how long they wait, and what the steps bring. Who plays with care uses all steps to
/// spare for the drink that comes next, so the day is measured by such games: each visitor must leave most of their steps to play for.
/// </summary>
/// <param name="aims">How often the day shall be won.</param>
internal sealed class DaySettler(int day, DayAims aims)
{
    // Who has prepared the last drink finds steps to spare dull, so most of the lost games are lost there.
    private const double LostAtLast = .08;

    // Haste takes about twice as many steps. Where some are added for it, care may win so many more games than it should.
    private const double MostForHaste = .07;

    // Where the board fills up, many more steps would only save so few games.
    private const double HardlyAny = .02;

    // The first visitor can't be prepared for, so hardly anybody loses there.
    private const double ShareAtFirst = .96;

    // So few games may be lost at the earlier visitors by who prepares the drinks. Else one of them waits longer, round by round.
    private const double MostLostBefore = .02;
    private const int MostRounds = 5;

    private readonly double plannedBefore = Math.Min(1, aims.Planned + LostAtLast), careBefore = Math.Min(1, aims.Care + LostAtLast);

    // Longer drinks are a burden.
    private const int FewestAtFirst = 5, FewestSteps = 6, LongestWait = 28;

    // Each of a visitor's last steps raises the cost of the day by a fifth, and eight raise it fourfold. More could take all that it earns.
    // They begin where half of the prepared games end, but are never more than half of the steps.
    private const int FewestCostly = 2, MostCostly = 8;
    private const double MostlyDone = .5;

    // The search tries many ways to lay the day out in a few games, and the better ones in more.
    private const int GamesAtFirstSight = 16, GamesOfPromising = 40, GamesOfBest = 100, Games = 160;
    private const int PromisingWays = 8, BestWays = 3;
    private const int FirstDrinks = 3, UsualDrinks = 3;

    // The best of many ways was also lucky in its games, so its steps are counted in others.
    private const int OtherGames = 5000;

    // What is wrong with a day: lost games, steps that are left over with each visitor, drinks that drag on, and games won by luck.
    private const double WeightOfLoss = 8;
    private const double WeightAtFirst = .5, WeightBefore = 1.8, WeightAtLast = 2.5;
    private const double WeightOfStep = .05;
    private const int UsualWait = 16;
    private const double WeightOfLuck = 4, MostByLuck = .08;

    // What it is worth that the counter sells the day's drinks.
    private const double WeightOfCounter = .8;

    // Of the first drink's materials at least so many have to be made.
    private const int FewestMissing = 2;

    // The levels of the drinks. They rise: whatever somebody prepares for the next visitor takes longer than what the visitor before leaves
    // time for. Where the board fills up too soon, the last one can't want the highest.
    private static readonly int[][] usualLevels = [[2, 3, 4]], levelsOfCrowded = [[2, 3, 3], [2, 2, 3]];

    // How much each step brings, and of which levels. Little and various materials seldom finish what the player builds.
    private static readonly (string Count, string Levels)[] supplies = [("3", "112"), ("4", "112"), ("3", "12")];

    private static readonly string[] allDrinks = ["111", "112", "113", "122", "123", "133", "222", "223", "233", "333"];

    /// <summary>The plan with the same drinks, and as many steps for each as it takes.</summary>
    /// <param name="games">In how many games this is counted.</param>
    public DayPlan Settle(DayPlan plan, int games = Games) =>
        Play(plan, new Way(plan.Wishes, plan.Board.tilesWeight!, plan.Board.nextStepAddCellCount!, plan.Board.levelsWeight!),
            games, OtherGames).Plan;

    /// <summary>The plan with the drinks that make the best day.</summary>
    /// <param name="kinds">The materials of drinks, each with its share of the counter's orders. These are worth more.</param>
    public DayPlan Settle(DayPlan plan, Dictionary<string, double> kinds)
    {
        var (settled, planned, _) = SettleWith(plan, kinds, usualLevels);
        return planned < aims.Planned - HardlyAny ? SettleWith(plan, kinds, levelsOfCrowded).Plan : settled;
    }

    private Outcome SettleWith(DayPlan plan, Dictionary<string, double> kinds, int[][] levels)
    {
        var ways = DrinksFor(plan.Board, kinds, levels)
            .Select(wishes => new Way(wishes, WeightsFor(plan.Board, wishes)[0], supplies[0].Count, supplies[0].Levels));
        var promising = from way in Best(ways, GamesAtFirstSight, PromisingWays)
                        from weights in WeightsFor(plan.Board, way.Wishes)
                        from supply in supplies
                        select way with { Weights = weights, Count = supply.Count, Levels = supply.Levels };
        return Play(plan, Best(promising, GamesOfPromising, BestWays).MinBy(FlawsWithLuck), Games, OtherGames);

        List<Way> Best(IEnumerable<Way> ways, int games, int count) =>
            [.. ways.OrderBy(way => Play(plan, way, games).Flaws - WorthOf(way)).Take(count)];

        double FlawsWithLuck(Way way)
        {
            var (settled, _, flaws) = Play(plan, way, GamesOfBest);
            return flaws - WorthOf(way) + LuckOf(settled);
        }

        double WorthOf(Way way) => WeightOfCounter * way.Wishes.Sum(wish => kinds.GetValueOrDefault(wish.Drink));
    }

    /// <summary>All that the three visitors may want.</summary>
    private static IEnumerable<Wish[]> DrinksFor(LevelMapData board, Dictionary<string, double> kinds, int[][] levels)
    {
        // Three of one material take so long that the board seems to starve.
        string[] mixed = [.. allDrinks.Where(drink => drink.Distinct().Count() > 1)];
        var firsts = allDrinks.OrderBy(drink => LiesReady(board, drink, levels[0][0])).ThenByDescending(ShareOf).Take(FirstDrinks);

        // One of all materials depends least on luck.
        string[] lasts = [.. allDrinks.OrderByDescending(ShareOf).Take(UsualDrinks).Intersect(mixed).Union(mixed.Where(HasAll))];
        return from first in firsts
               from before in mixed
               from last in lasts
               from level in levels
               where first != before && before != last && first != last
               select (Wish[])[new(first, level[0]), new(before, level[1]), new(last, level[2])];

        double ShareOf(string drink) => kinds.GetValueOrDefault(drink);

        static bool HasAll(string drink) => drink.Distinct().Count() == drink.Length;
    }

    /// <summary>Whether so much of a drink lies on the board that hardly anything is left to do.</summary>
    private static bool LiesReady(LevelMapData board, string drink, int level)
    {
        string[] levels = board.tileLevels!.Split(','), covers = board.effects!.Split(',');
        List<char> missing = [.. drink];
        foreach (var (place, type) in board.tiles!.Split(',').Index())
        {
            if (type.Length == 1 && covers[place] == "0" && levels[place][0] - '0' >= level)
                missing.Remove(type[0]);
        }

        return missing.Count < FewestMissing;
    }

    /// <summary>
    /// What the steps may bring: most of what the earlier visitors want, so that the last drink has to be worked for, and with it some or
    /// none of what that one needs. A board that brings as much of everything stays so.
    /// </summary>
    private static string[] WeightsFor(LevelMapData board, Wish[] wishes)
    {
        if (!board.tilesWeight!.StartsWith(DayBoard.WeightsFor([]), StringComparison.Ordinal))
            return [board.tilesWeight];

        var earlier = wishes[..^1].Select(wish => wish.Drink).ToList();
        string some = string.Concat(wishes[^1].Drink.Distinct());
        return [DayBoard.WeightsFor([.. earlier, some]), DayBoard.WeightsFor(earlier)];
    }

    /// <summary>Settles how long the visitors wait if the day is laid out in this way.</summary>
    private Outcome Play(DayPlan plan, Way way, int count, int firstGame = 0)
    {
        var wishes = way.Wishes;
        var board = Bringing(plan.Board, way);
        var trial = new HexTrial(board, day);
        var unprepared = trial.Play(wishes, count, Hand.Thoughtful, firstGame);
        int[] waiting = Waiting(unprepared, wishes.Length, out double fair);
        int last = wishes.Length - 1;
        waiting[last] = LongestWait;

        var settled = new DayPlan(board, wishes, waiting, []);
        var prepared = trial.Play(wishes, count, Hand.Farsighted, firstGame, waiting);
        for (int round = 0; round < MostRounds && settled.ShareWon(prepared) < plannedBefore; round++)
        {
            var lost = prepared.FindAll(game => game.Count < last);
            if (lost.Count <= MostLostBefore * count)
                break;

            int hardest = lost.CountBy(game => game.Count).MaxBy(visitor => visitor.Value).Key;
            waiting[hardest]++;
            prepared = trial.Play(wishes, count, Hand.Farsighted, firstGame, waiting);
        }

        waiting[last] = FewestAtLast(settled, prepared, unprepared);
        if (aims.Haste > 0)
            WaitForHaste(waiting, trial.Play(wishes, count, Hand.Quick, firstGame), unprepared);

        double planned = settled.ShareWon(prepared);
        int[] costly = [.. waiting.Select((steps, visitor) =>
            Math.Clamp(steps - HexTrial.Needed(prepared, visitor, MostlyDone), FewestCostly, Math.Min(MostCostly, steps / 2)))];
        return new Outcome(settled with { Costly = costly }, planned, FlawsOf(prepared, waiting, planned, fair));
    }

    private static LevelMapData Bringing(LevelMapData drawn, Way way)
    {
        var board = ObjectJson.Read<LevelMapData>(ObjectJson.Write(drawn))!;
        board.tilesWeight = way.Weights;
        board.nextStepAddCellCount = way.Count;
        board.levelsWeight = way.Levels;
        return board;
    }

    /// <summary>The fewest steps with which these games are won as often as they should be. Only the first visitor gets more.</summary>
    private int[] Waiting(List<List<int>> games, int visitors, out double won)
    {
        for (double share = careBefore; ; share += .02)
        {
            int[] waiting = [StepsFor(0, ShareAtFirst, FewestAtFirst),
                .. Enumerable.Range(1, visitors - 1).Select(visitor => StepsFor(visitor, Math.Min(1, share), FewestSteps))];
            won = DayPlan.ShareWon(games, waiting);
            if (won >= careBefore || share >= 1)
                return waiting;
        }

        int StepsFor(int visitor, double share, int fewest) => Math.Clamp(HexTrial.Needed(games, visitor, share), fewest, LongestWait);
    }

    /// <summary>With how few steps for the last visitor enough of these games are won.</summary>
    private int FewestAtLast(DayPlan plan, List<List<int>> prepared, List<List<int>> unprepared)
    {
        int[] waiting = [.. plan.Waiting];
        double planned = Enough(prepared, aims.Planned), fair = Enough(unprepared, aims.Care);
        waiting[^1] = FewestSteps;
        while (waiting[^1] < LongestWait && (DayPlan.ShareWon(prepared, waiting) < planned || DayPlan.ShareWon(unprepared, waiting) < fair))
            waiting[^1]++;

        return waiting[^1];

        double Enough(List<List<int>> games, double share) => Math.Min(share, DayPlan.ShareWon(games, waiting) - HardlyAny);
    }

    /// <summary>Lets those visitors wait longer at whom most of the hasty games are lost, until enough of them are won.</summary>
    private void WaitForHaste(int[] waiting, List<List<int>> hasty, List<List<int>> careful)
    {
        while (DayPlan.ShareWon(hasty, waiting) < aims.Haste && DayPlan.ShareWon(careful, waiting) < aims.Care + MostForHaste)
        {
            int hardest = hasty.Select(game => Enumerable.Range(0, waiting.Length)
                .FirstOrDefault(visitor => game.Count <= visitor || game[visitor] > waiting[visitor], -1))
                .Where(visitor => visitor >= 0 && waiting[visitor] < LongestWait).CountBy(visitor => visitor).MaxBy(lost => lost.Value).Key;
            waiting[hardest]++;
        }
    }

    /// <param name="prepared">The steps that the visitors took of who prepares their drinks.</param>
    /// <param name="planned">The share of these games that were won.</param>
    /// <param name="fair">The share that was won without preparing anything, before the last visitor's steps were cut.</param>
    private double FlawsOf(List<List<int>> prepared, int[] waiting, double planned, double fair)
    {
        int last = waiting.Length - 1;
        return (WeightOfLoss * (Math.Max(0, aims.Planned - planned) + Math.Max(0, careBefore - fair)))
            + (WeightAtFirst * LeftOf(0)) + (WeightBefore * LeftOf(last - 1)) + (WeightAtLast * LeftOf(last))
            + (WeightOfStep * (Math.Max(0, waiting[last - 1] - UsualWait) + Math.Max(0, waiting[last] - UsualWait)));

        // Two who take half of their steps are better than one who takes all, and one who is served at once.
        double LeftOf(int visitor) => Math.Pow(1 - ((double)HexTrial.Needed(prepared, visitor, .5) / waiting[visitor]), 2);
    }

    /// <summary>How far moves at random win more of these games than they may.</summary>
    private double LuckOf(DayPlan plan)
    {
        var games = new HexTrial(plan.Board, day).Play(plan.Wishes, GamesOfBest, Hand.Aimless, waiting: plan.Waiting);
        return WeightOfLuck * Math.Max(0, plan.ShareWon(games) - MostByLuck);
    }

    /// <summary>How a day may be laid out.</summary>
    /// <param name="Weights">The weights of the materials that the steps bring.</param>
    /// <param name="Count">How many of them each step brings.</param>
    /// <param name="Levels">The weights of their levels.</param>
    private readonly record struct Way(Wish[] Wishes, string Weights, string Count, string Levels);

    /// <param name="Planned">The share of games that who prepares the drinks wins.</param>
    private readonly record struct Outcome(DayPlan Plan, double Planned, double Flaws);
}
