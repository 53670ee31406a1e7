using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Settles the last visitor of a day. Who plays with care uses all steps that the visitor before leaves for that drink, so it is measured
/// by such games: it must leave something to do, and not much more time than that takes.
/// </summary>
/// <param name="carefulShare">The share of games that who prepares the drink has to win.</param>
/// <param name="unpreparedShare">The share that who comes without having prepared anything wins at least.</param>
internal sealed class DayEnd(int day, double carefulShare, double unpreparedShare)
{
    // Nearly everybody who prepared the drink before the last has made it by then, and most of those who didn't.
    private const double PreparedShare = .97, UnpreparedAtFirst = .9;

    private const int Games = 120;
    private const int GamesAtFirstSight = 40;
    private const int PromisingEnds = 5;

    // More steps drag on, but a drink that takes some more may be worth them.
    private const int UsualWait = 20, LongestWait = 28;

    // The best of many ends was also lucky in its games.
    private const int StepsForLuck = 2;

    // The last steps are costly from where an ordinary game ends, but never more than half of them.
    private const double OrdinaryShare = .6;
    private const int FewestCostly = 3;

    private const double WeightOfLoss = 20, WeightOfQuickEnd = 4, WeightOfStep = .06, WeightOfCounter = .5;
    private const double FewFlaws = 2.5;

    private readonly Dictionary<(End End, int Games), (DayPlan Plan, double Flaws)> known = [];

    /// <summary>The plan with the same drinks, and as many steps for the last one as it takes.</summary>
    public DayPlan Settle(DayPlan plan) => Play(WithoutIdleSteps(plan), new End(plan.Wishes[^1], plan.Board.tilesWeight!), Games).Plan;

    /// <summary>The plan with the drink for its last visitor that makes the best end.</summary>
    /// <param name="kinds">The materials of drinks, each with its share of the counter's orders. These are worth more.</param>
    public DayPlan Settle(DayPlan plan, Dictionary<string, double> kinds)
    {
        plan = WithoutIdleSteps(plan);
        var others = kinds.Keys.Except(plan.Wishes[..^1].Select(wish => wish.Drink)).ToList();
        var best = BestOf(others.Select(kind => new Wish(kind, DaySettler.HighestDrink)).Append(plan.Wishes[^1]).SelectMany(Ends));

        // Where covers keep falling, the highest drinks take too long.
        if (FlawsOf(best, Games) > FewFlaws)
            best = BestOf(others.Select(kind => new Wish(kind, DaySettler.HighestDrink - 1)).SelectMany(Ends).Append(best));

        return With(plan, best, Games).Plan;

        IEnumerable<End> Ends(Wish drink) => SuppliesFor(plan, drink).Select(supply => new End(drink, supply));

        End BestOf(IEnumerable<End> ends) => ends.Distinct().OrderBy(end => FlawsOf(end, GamesAtFirstSight))
            .Take(PromisingEnds).ToList().MinBy(end => FlawsOf(end, Games));

        double FlawsOf(End end, int count) =>
            With(plan, end, count).Flaws - (WeightOfCounter * kinds.GetValueOrDefault(end.Drink.Drink));
    }

    /// <summary>
    /// What the steps may bring: most of what the earlier visitors want, so that the last drink has to be worked for, and with it none,
    /// some or most of what that one needs. A board that brings as much of everything stays so.
    /// </summary>
    private static string[] SuppliesFor(DayPlan plan, Wish last)
    {
        if (!plan.Board.tilesWeight!.StartsWith(DayBoard.WeightsFor([]), StringComparison.Ordinal))
            return [plan.Board.tilesWeight];

        var earlier = plan.Wishes[..^1].Select(wish => wish.Drink).ToList();
        string some = string.Concat(last.Drink.Distinct());
        return [DayBoard.WeightsFor(earlier), DayBoard.WeightsFor([.. earlier, some]), DayBoard.WeightsFor([.. earlier, last.Drink])];
    }

    /// <summary>
    /// The plan without the steps of the visitor before the last that hardly anybody needs. They would make the last drink before its
    /// visitor comes.
    /// </summary>
    private DayPlan WithoutIdleSteps(DayPlan plan)
    {
        int before = plan.Wishes.Length - 2;
        var trial = new HexTrial(plan.Board, day);
        int needed = Math.Max(Needed(Hand.Farsighted, PreparedShare), Needed(Hand.Thoughtful, UnpreparedAtFirst));
        int steps = Math.Clamp(needed, Math.Min(DaySettler.FewestSteps, plan.Waiting[before]), plan.Waiting[before]);
        return plan with
        {
            Waiting = [.. plan.Waiting[..before], steps, plan.Waiting[^1]],
            Costly = [.. plan.Costly[..before], Math.Min(plan.Costly[before], steps / 2), plan.Costly[^1]],
        };

        int Needed(Hand hand, double share) =>
            DaySettler.Needed(trial.Play(plan.Wishes[..^1], Games, hand, waiting: plan.Waiting), before, share);
    }

    private (DayPlan Plan, double Flaws) With(DayPlan plan, End end, int count) =>
        known.TryGetValue((end, count), out var found) ? found : known[(end, count)] = Play(plan, end, count);

    private (DayPlan Plan, double Flaws) Play(DayPlan plan, End end, int count)
    {
        int last = plan.Wishes.Length - 1;
        Wish[] wishes = [.. plan.Wishes[..last], end.Drink];
        int[] waiting = [.. plan.Waiting[..last], LongestWait];
        var board = ObjectJson.Read<LevelMapData>(ObjectJson.Write(plan.Board))!;
        board.tilesWeight = end.Supply;
        var trial = new HexTrial(board, day);
        var prepared = trial.Play(wishes, count, Hand.Farsighted, waiting: waiting);
        var unprepared = trial.Play(wishes, count, Hand.Thoughtful, waiting: waiting);
        int[] taken = HexTrial.StepsTaken(prepared, last);
        if (taken.Length == 0)
            return (plan, double.MaxValue);

        var settled = plan with { Board = board, Wishes = wishes, Waiting = waiting };
        double chance = 1.0 / count; // one game more or less

        // Where the board fills up, more steps hardly help.
        double careful = Math.Min(carefulShare, settled.ShareWon(prepared) - chance);
        double fair = Math.Min(unpreparedShare, settled.ShareWon(unprepared) - chance);
        for (waiting[last] = DaySettler.FewestSteps; waiting[last] < LongestWait; waiting[last]++)
        {
            if (settled.ShareWon(prepared) >= careful && settled.ShareWon(unprepared) >= fair)
                break;
        }

        waiting[last] = Math.Min(waiting[last] + StepsForLuck, LongestWait);
        int steps = waiting[last];
        int ordinary = DaySettler.Needed(prepared, last, OrdinaryShare);
        int costly = Math.Clamp(steps - ordinary, FewestCostly, Math.Min(Days.MostCostlySteps, steps / 2));
        double flaws = (WeightOfLoss * Math.Max(0, carefulShare - settled.ShareWon(prepared) - chance))
            + (WeightOfLoss * Math.Max(0, unpreparedShare - settled.ShareWon(unprepared) - chance))
            + (WeightOfQuickEnd * taken.Count(needed => needed <= DaySettler.QuickEnd) / taken.Length)
            + 1 - ((double)taken[taken.Length / 2] / steps) + (WeightOfStep * Math.Max(0, steps - UsualWait));
        return (settled with { Costly = [.. plan.Costly[..last], costly] }, flaws);
    }

    /// <param name="Supply">The weights of the materials that the steps bring.</param>
    private readonly record struct End(Wish Drink, string Supply);
}
