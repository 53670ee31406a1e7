using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Settles how long the visitors of a day wait, and what the last two want. Who plays with care uses all steps to spare for the drink that
/// comes next, so these two are measured by such games: both must leave most of their steps to play for.
/// </summary>
/// <param name="plannedShare">The share of games that who prepares the drinks has to win, however long the last one takes.</param>
/// <param name="unpreparedShare">The same of who comes without having prepared anything.</param>
internal sealed class DayEnd(int day, double plannedShare, double unpreparedShare)
{
    // The first visitor can't be prepared for, so hardly anybody loses there.
    private const double AtFirst = .96;

    private const int Games = 160, GamesOfBest = 100;
    private const int GamesAtFirstSight = 24, GamesOfPromising = 40;
    private const int UsualDrinks = 3, PromisingEnds = 6, BestEnds = 2;

    private const int FewestSteps = 6, LongestWait = 28;
    private const int MostRounds = 5;
    private const double MostLostBefore = .02; // of the games of who prepares the drinks

    // Who has prepared the last drink finds steps to spare dull, so it gets only as many as win these shares of the days.
    private const double PlannedAtLast = .92, UnpreparedAtLast = .65;

    // Where the board fills up, many more steps would only save so few games.
    private const double HardlyAny = .02;

    // Who has just learnt to plan would take fewer for a mistake.
    private const int LastDayOfLearners = 20, FewestOfLearners = 8;

    // The best of many ends was also lucky in its games, so its steps are counted in others.
    private const int OtherGames = 5000;

    // So much of a step to spare helps the next drink.
    private const double WorthOfPreparing = .8;

    // The last steps are costly from where most prepared games end, but never more than half of them.
    private const double MostlyDone = .7;
    private const int FewestCostly = 2;

    // What it is worth that who has prepared the last two drinks has few steps left over with each, and that they don't drag on.
    private const double WeightBefore = 1.8, WeightAtLast = 1.7, WeightOfStep = .05;
    private const double WeightOfLoss = 8, WeightOfCounter = .3;
    private const int UsualWait = 16;

    private static readonly string[] allDrinks = ["111", "112", "113", "122", "123", "133", "222", "223", "233", "333"];

    /// <summary>The plan with the same drinks, and as many steps for each as it takes.</summary>
    public DayPlan Settle(DayPlan plan) =>
        Play(plan, new End(plan.Wishes[^2], plan.Wishes[^1], plan.Board.tilesWeight!), Games, OtherGames).Plan;

    /// <summary>The plan with the drinks for its last two visitors that make the best end.</summary>
    /// <param name="kinds">The materials of drinks, each with its share of the counter's orders. These are worth more.</param>
    public DayPlan Settle(DayPlan plan, Dictionary<string, double> kinds)
    {
        // A drink of level 3 is soon made, so the visitor before the last may want any. One of all materials depends least on luck.
        var others = allDrinks.Except(plan.Wishes[..^2].Select(wish => wish.Drink)).ToList();
        var usual = others.OrderByDescending(kind => kinds.GetValueOrDefault(kind)).Take(UsualDrinks).Union(others.Where(HasAll)).ToList();

        // The steps of who prepares nothing already tell about how the others would fare, and these games are soon played.
        var ends = others.SelectMany(kind => usual.Where(last => last != kind)
            .Select(last => EndOf(new Wish(kind, DaySettler.HighestDrink - 1), new Wish(last, DaySettler.HighestDrink))));
        var promising = ends.OrderBy(end => FlawsAtFirstSight(plan, end) - WorthOf(end)).Take(PromisingEnds)
            .SelectMany(end => SuppliesFor(plan, end.Drink, end.Last).Select(supply => end with { Supply = supply }));
        return Play(plan, Best(Best(promising, GamesOfPromising, BestEnds), GamesOfBest, 1)[0], Games, OtherGames).Plan;

        static bool HasAll(string drink) => drink.Distinct().Count() == drink.Length;

        End EndOf(Wish drink, Wish last) => new(drink, last, SuppliesFor(plan, drink, last)[0]);

        List<End> Best(IEnumerable<End> ends, int games, int count) =>
            [.. ends.Distinct().OrderBy(end => Play(plan, end, games).Flaws - WorthOf(end)).Take(count)];

        double WorthOf(End end) => WeightOfCounter * (kinds.GetValueOrDefault(end.Drink.Drink) + kinds.GetValueOrDefault(end.Last.Drink));
    }

    /// <summary>
    /// What the steps may bring: most of what the earlier visitors want, so that the last drink has to be worked for, and with it none or
    /// some of what that one needs. A board that brings as much of everything stays so.
    /// </summary>
    private static string[] SuppliesFor(DayPlan plan, Wish drink, Wish last)
    {
        if (!plan.Board.tilesWeight!.StartsWith(DayBoard.WeightsFor([]), StringComparison.Ordinal))
            return [plan.Board.tilesWeight];

        List<string> earlier = [.. plan.Wishes[..^2].Select(wish => wish.Drink), drink.Drink];
        string some = string.Concat(last.Drink.Distinct());
        return [DayBoard.WeightsFor([.. earlier, some]), DayBoard.WeightsFor(earlier)];
    }

    /// <summary>About what <see cref="Play"/> finds, from games in which nothing was prepared.</summary>
    private double FlawsAtFirstSight(DayPlan plan, End end)
    {
        Wish[] wishes = [.. plan.Wishes[..^2], end.Drink, end.Last];
        var games = new HexTrial(Bringing(plan.Board, end.Supply), day).Play(wishes, GamesAtFirstSight, Hand.Thoughtful);
        int[] waiting = Waiting(games, wishes.Length, out double fair);
        var prepared = games.ConvertAll(game =>
        {
            double spare = 0;
            return game.Select((steps, visitor) =>
            {
                int needed = (int)Math.Max(0, steps - (WorthOfPreparing * spare));
                spare = Math.Max(0, waiting[visitor] - needed);
                return needed;
            }).ToList();
        });
        waiting[^1] = Math.Max(waiting[^1], DaySettler.Needed(prepared, wishes.Length - 1, plannedShare));
        return FlawsOf(prepared, waiting, DayPlan.ShareWon(prepared, waiting), fair);
    }

    /// <param name="prepared">The steps that the visitors took of who prepares their drinks.</param>
    /// <param name="planned">The share of these games that were won.</param>
    /// <param name="fair">The share that was won without preparing anything, before the last visitor's steps were cut.</param>
    private double FlawsOf(List<List<int>> prepared, int[] waiting, double planned, double fair)
    {
        int last = waiting.Length - 1;
        return (WeightOfLoss * (Math.Max(0, PlannedAtLast - planned) + Math.Max(0, unpreparedShare - fair)))
            + (WeightBefore * LeftOf(last - 1)) + (WeightAtLast * LeftOf(last))
            + (WeightOfStep * (Math.Max(0, waiting[last - 1] - UsualWait) + Math.Max(0, waiting[last] - UsualWait)));

        // Two who take half of their steps are better than one who takes all, and one who is served at once.
        double LeftOf(int visitor) => Math.Pow(1 - ((double)DaySettler.Needed(prepared, visitor, .5) / waiting[visitor]), 2);
    }

    private (DayPlan Plan, double Flaws) Play(DayPlan plan, End end, int count, int firstGame = 0)
    {
        Wish[] wishes = [.. plan.Wishes[..^2], end.Drink, end.Last];
        var board = Bringing(plan.Board, end.Supply);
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
    private static int FewestAtLast(DayPlan plan, List<List<int>> prepared, List<List<int>> unprepared)
    {
        int[] waiting = [.. plan.Waiting];
        double planned = Enough(prepared, PlannedAtLast), fair = Enough(unprepared, UnpreparedAtLast);
        waiting[^1] = FewestSteps;
        while (waiting[^1] < LongestWait && (DayPlan.ShareWon(prepared, waiting) < planned || DayPlan.ShareWon(unprepared, waiting) < fair))
            waiting[^1]++;

        return waiting[^1];

        double Enough(List<List<int>> games, double share) => Math.Min(share, DayPlan.ShareWon(games, waiting) - HardlyAny);
    }

    /// <summary>The fewest steps with which these games are won as often as they should be. Only the first visitor gets more.</summary>
    private int[] Waiting(List<List<int>> games, int visitors, out double won)
    {
        for (double share = unpreparedShare; ; share += .02)
        {
            int[] waiting = [.. Enumerable.Range(0, visitors).Select(visitor => Math.Clamp(
                DaySettler.Needed(games, visitor, visitor == 0 ? AtFirst : Math.Min(1, share)), FewestSteps, LongestWait))];
            won = DayPlan.ShareWon(games, waiting);
            if (won >= unpreparedShare || share >= 1)
                return waiting;
        }
    }

    private static LevelMapData Bringing(LevelMapData drawn, string supply)
    {
        var board = ObjectJson.Read<LevelMapData>(ObjectJson.Write(drawn))!;
        board.tilesWeight = supply;
        return board;
    }

    /// <param name="Drink">What the visitor before the last wants.</param>
    /// <param name="Supply">The weights of the materials that the steps bring.</param>
    private readonly record struct End(Wish Drink, Wish Last, string Supply);
}
