using Engine;
using GameScene;

namespace Levels;

/// <summary>
/// Settles the last visitor of a day. Who plays with care uses the steps that earlier visitors leave for that drink, so it is measured by
/// such games: it must leave something to do, and not much more time than that takes.
/// </summary>
/// <param name="carefulShare">The share of games that who prepares the drink has to win.</param>
/// <param name="unpreparedShare">The share that who comes without having prepared anything wins at least.</param>
internal sealed class DayEnd(int day, double carefulShare, double unpreparedShare)
{
    private const int Games = 120;
    private const int GamesAtFirstSight = 30;
    private const int PromisingDrinks = 2;

    // More steps drag on, but a drink that takes some more may be worth them.
    private const int UsualWait = 20, LongestWait = 28;

    // The last steps are costly from where an ordinary game ends, but never more than half of them.
    private const double OrdinaryShare = .6;
    private const int FewestCostly = 3;

    private const double WeightOfLoss = 25, WeightOfQuickEnd = 2, WeightOfStep = .06, WeightOfCounter = .5;
    private const double FewFlaws = 1.2;

    private readonly Dictionary<(Wish Drink, int Games), (DayPlan Plan, double Flaws)> known = [];

    /// <summary>The plan with the same drinks, and as many steps for the last one as it takes.</summary>
    public DayPlan Settle(DayPlan plan) => With(plan, plan.Wishes[^1], Games).Plan;

    /// <summary>The plan with the drink for its last visitor that makes the best end.</summary>
    /// <param name="kinds">The materials of drinks, each with its share of the counter's orders. These are worth more.</param>
    public DayPlan Settle(DayPlan plan, Dictionary<string, double> kinds)
    {
        var others = kinds.Keys.Except(plan.Wishes[..^1].Select(wish => wish.Drink)).ToList();
        var best = BestOf(others.Select(kind => new Wish(kind, DaySettler.HighestDrink)).Append(plan.Wishes[^1]));

        // Where covers keep falling, the highest drinks take too long.
        if (FlawsOf(best, Games) > FewFlaws)
            best = BestOf(others.Select(kind => new Wish(kind, DaySettler.HighestDrink - 1)).Append(best));

        return With(plan, best, Games).Plan;

        Wish BestOf(IEnumerable<Wish> drinks) => drinks.Distinct().OrderBy(drink => FlawsOf(drink, GamesAtFirstSight))
            .Take(PromisingDrinks).ToList().MinBy(drink => FlawsOf(drink, Games))!;

        double FlawsOf(Wish drink, int count) =>
            With(plan, drink, count).Flaws - (WeightOfCounter * kinds.GetValueOrDefault(drink.Drink));
    }

    private (DayPlan Plan, double Flaws) With(DayPlan plan, Wish drink, int count) =>
        known.TryGetValue((drink, count), out var found) ? found : known[(drink, count)] = Play(plan, drink, count);

    private (DayPlan Plan, double Flaws) Play(DayPlan plan, Wish drink, int count)
    {
        int last = plan.Wishes.Length - 1;
        Wish[] wishes = [.. plan.Wishes[..last], drink];
        int[] waiting = [.. plan.Waiting[..last], LongestWait];
        var board = WithMaterialsFor(wishes, plan.Board);
        var trial = new HexTrial(board, day);
        var prepared = trial.Play(wishes, count, Hand.Farsighted, waiting: waiting);
        var unprepared = trial.Play(wishes, count, Hand.Thoughtful, waiting: waiting);
        int[] taken = HexTrial.StepsTaken(prepared, last);
        if (taken.Length == 0)
            return (plan, double.MaxValue);

        var settled = plan with { Board = board, Wishes = wishes, Waiting = waiting };
        for (waiting[last] = DaySettler.FewestSteps; waiting[last] < LongestWait; waiting[last]++)
        {
            if (settled.ShareWon(prepared) >= carefulShare && settled.ShareWon(unprepared) >= unpreparedShare)
                break;
        }

        int steps = waiting[last];
        int ordinary = taken[(int)(OrdinaryShare * (taken.Length - 1))];
        int costly = Math.Clamp(steps - ordinary, FewestCostly, Math.Min(Days.MostCostlySteps, steps / 2));
        double chance = 1.0 / count; // one game more or less
        double flaws = (WeightOfLoss * Math.Max(0, carefulShare - settled.ShareWon(prepared) - chance))
            + (WeightOfLoss * Math.Max(0, unpreparedShare - settled.ShareWon(unprepared) - chance))
            + (WeightOfQuickEnd * taken.Count(needed => needed <= DaySettler.QuickEnd) / taken.Length)
            + 1 - ((double)taken[taken.Length / 2] / steps) + (WeightOfStep * Math.Max(0, steps - UsualWait));
        return (settled with { Costly = [.. plan.Costly[..last], costly] }, flaws);
    }

    /// <summary>The board with steps that bring most of what the day's drinks need, if they do so at all.</summary>
    private static LevelMapData WithMaterialsFor(Wish[] wishes, LevelMapData drawn)
    {
        string weights = DayBoard.WeightsFor(wishes.Select(wish => wish.Drink));
        if (drawn.tilesWeight!.Length != weights.Length)
            return drawn;

        var board = ObjectJson.Read<LevelMapData>(ObjectJson.Write(drawn))!;
        board.tilesWeight = weights;
        return board;
    }
}
