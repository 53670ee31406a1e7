using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using GameScene;

namespace Levels;

/// <summary>How many games of a day were won by each player.</summary>
internal readonly record struct DayFigures(double Patient, double Quick, double Aimless);

/// <param name="Player">By whose games the visitors' patience is settled.</param>
/// <param name="AimlessLimit">The share of games that random moves may win.</param>
/// <param name="IsEasy">Whether the visitors wait half as long again. Who still learns must not lose a day to bad luck.</param>
/// <param name="KeepsDrinks">Whether the levels of the drinks stay, as a lesson's words name them.</param>
/// <param name="KeepsBoard">Whether the board is laid for a lesson's moves, and stays.</param>
/// <param name="AnswersToHaste">
/// Whether who only looks one move ahead gets through most days, but pays for it. The costly steps then begin where patient play ends.
/// </param>
/// <param name="MostCostly">How many steps of a visitor raise the cost at most.</param>
/// <param name="HastyShare">
/// The share of games that haste wins: nearly all of them where the day answers to haste, and no more than that elsewhere.
/// </param>
/// <param name="CarefulShare">The share of games that careful play has to win.</param>
internal sealed record DayRules(Hand Player, double AimlessLimit, bool IsEasy, bool KeepsDrinks, bool KeepsBoard, bool AnswersToHaste,
    int MostCostly, double HastyShare, double CarefulShare);

/// <summary>
/// Settles a day, or another level with drinks: which level each drink wants, how long each visitor waits, and how much every step brings.
/// Who plays with care gets through; moves at random don't.
/// </summary>
internal sealed partial class DaySettler(LevelMapData drawn, int number, DayRules rules)
{
    private const int Games = 80;
    private const int SketchGames = 40; // enough to choose a plan
    private const int AimlessGames = 80;
    private const int GamesWithCare = 2; // for each hasty one, as few of them may be lost
    private const int FirstGames = 12; // enough to see that a plan is hopeless
    private const int FewestSteps = 8;
    private const int Spare = 4;
    private const int MostSpare = 12; // where haste has a share of its own
    private const int UsualDrink = 2;
    private const int DifficultDrink = 3;
    private const int HighestDrink = 4;
    private const int PartOfCostly = 4;

    // Patience has no costly steps in so many games.
    private const double UnhurriedShare = .95;

    // Nobody may be served by what is left of the visitor before. So few steps are none, and happen now and then.
    private const int NoPlay = 2;
    private const double SeldomServed = .35;

    // A single drink that takes longer is a burden.
    private const int LongestWait = 32;
    private const double WeightOfStep = .03;
    private const int MostRounds = 12;
    private const double FarOff = .06;
    private const double HopelessShare = .1;

    // How fair a plan has to be. The longer the search, the less it asks for.
    private const double FairEnough = .05;
    private const double Yielding = .03;

    // So many orders of a challenge's materials are drawn at most.
    private const int WrittenOrders = 16;

    // A game that care can't win weighs more than one that random moves win.
    private const double WeightOfCare = 4;
    private const double WeightOfHaste = 2;
    private const double WeightOfLuck = 2;

    // Other games than those by which the day was settled, so that the figures are honest.
    private const int FirstGameOfProof = 1000;
    private const int GamesOfProof = 40;

    private static readonly int[] newMaterials = [4, 5, 3];

    // Narrow boards fill up too soon for who waits for the fourth of a kind.
    private const string FewerMaterials = "4";

    // As much of each material. Drawn boards bring more of what the day's drinks need.
    private const string EvenWeights = "112233";

    // What a step brings is of the first level, or now and then of the second.
    private static readonly string[] newLevels = ["1111122", "1111111"];

    /// <summary>Plays one way after the other to lay the day out, until one is fair. If none is, the fairest stays.</summary>
    public DayPlan Settle(Wish[] wishes)
    {
        var best = Sketch(wishes);
        return PlanFor(best.Board, best.Wishes, Games, out _, out _);
    }

    private DayPlan Sketch(Wish[] wishes)
    {
        DayPlan? best = null;
        double least = double.MaxValue;
        int tried = 0;
        foreach (var board in Boards())
        {
            foreach (var drinks in WaysToWish(wishes))
            {
                var laid = board(drinks[0]);
                if (best != null && IsHopeless(laid, drinks))
                    continue;

                var plan = PlanFor(laid, drinks, SketchGames, out double lost, out double given);
                if (lost <= HopelessShare)
                {
                    given += WeightOfLuck * Math.Max(0,
                        plan.ShareWon(new HexTrial(plan.Board, number).Play(drinks, AimlessGames, Hand.Aimless)) - rules.AimlessLimit);
                }

                double unfairness = (WeightOfCare * lost) + given;
                if (unfairness < least)
                {
                    best = plan;
                    least = unfairness;
                }

                tried++;
                if (least <= FairEnough + (tried * Yielding))
                    return best!;
            }
        }

        return best!;
    }

    public DayFigures Prove(DayPlan plan)
    {
        return new DayFigures(ShareOf(Hand.Patient), ShareOf(Hand.Quick), ShareOf(Hand.Aimless));

        double ShareOf(Hand hand) =>
            plan.ShareWon(new HexTrial(plan.Board, number).Play(plan.Wishes, GamesOfProof, hand, FirstGameOfProof, plan.Waiting));
    }

    /// <summary>The board with what its steps may bring; first as it was drawn.</summary>
    private IEnumerable<Func<Wish, LevelMapData>> Boards()
    {
        yield return With(_ => { });
        if (rules.KeepsBoard)
            yield break;

        if (drawn.tilesWeight!.StartsWith("NB$", StringComparison.Ordinal))
        {
            for (int order = 1; order <= WrittenOrders; order++)
            {
                string groups = new HexBoard(number, new Random((number * WrittenOrders) + order)).Groups();
                yield return With(board => board.tilesWeight = "NB$" + groups);
            }

            yield break;
        }

        if (rules.AnswersToHaste)
        {
            yield return With(board => board.nextStepAddCellCount = FewerMaterials);
            yield return With(board => board.tilesWeight = EvenWeights);
            yield return With(board =>
            {
                board.tilesWeight = EvenWeights;
                board.EffectAddCellCount = Rarer(drawn.EffectAddCellCount!);
            });
            yield break;
        }

        foreach (string extras in new[] { drawn.EffectAddCellCount!, Rarer(drawn.EffectAddCellCount!) }.Distinct())
        {
            foreach (string levels in newLevels)
            {
                foreach (int added in newMaterials)
                {
                    bool isDrawn = extras == drawn.EffectAddCellCount && levels == drawn.levelsWeight
                        && $"{added}" == drawn.nextStepAddCellCount;
                    if (isDrawn)
                        continue;

                    yield return With(board =>
                    {
                        board.EffectAddCellCount = extras;
                        board.levelsWeight = levels;
                        board.nextStepAddCellCount = added.ToString(CultureInfo.InvariantCulture);
                    });
                }
            }
        }

        Func<Wish, LevelMapData> With(Action<LevelMapData> change) => first =>
        {
            var board = rules.KeepsBoard ? drawn : WithoutReady(first);
            change(board);
            return board;
        };
    }

    /// <summary>The same ice cubes and covers, each as seldom as it can be.</summary>
    private static string Rarer(string extras) => SomeRate().Replace(extras, "-0.1-");

    [GeneratedRegex(@"-0\.\d+-")]
    private static partial Regex SomeRate();

    /// <summary>All drinks are difficult at first, then all but the first one, and so on.</summary>
    private IEnumerable<Wish[]> WaysToWish(Wish[] wishes)
    {
        if (rules.KeepsDrinks)
            return [wishes];

        var orders = rules.AnswersToHaste ? new[] { wishes, [.. wishes.Reverse()] } : [wishes];
        var ways = orders.SelectMany(drinks => Enumerable.Range(0, wishes.Length).Select(easy => Rising(drinks, easy)));

        // The highest level hardly comes about by itself, so random moves don't win the day. Where it takes too long, nobody wants it.
        if (rules.AnswersToHaste)
            return ways.Select(drinks => (Wish[])[.. drinks[..^1], drinks[^1] with { Level = HighestDrink }]).Append(Rising(wishes, 0));

        return ways.Append([wishes[0] with { Level = HighestDrink }, .. Rising(wishes, 0)[1..]]);
    }

    /// <summary>The last visitors want the difficult drinks. Otherwise what is left over would do for them.</summary>
    private static Wish[] Rising(Wish[] wishes, int easy) =>
        [.. wishes.Select((wish, visitor) => wish with { Level = visitor < easy ? UsualDrink : DifficultDrink })];

    /// <param name="lost">How much the games won with care fall short.</param>
    /// <param name="given">How far the day is from work for everybody: visitors who serve themselves, and hasty games too many.</param>
    private DayPlan PlanFor(LevelMapData board, Wish[] wishes, int count, out double lost, out double given)
    {
        if (rules.AnswersToHaste)
            return PlanForHaste(board, wishes, count, out lost, out given);

        var trial = new HexTrial(board, number);
        var games = trial.Play(wishes, count, rules.Player);
        var hasty = rules.HastyShare < 1 ? trial.Play(wishes, count, Hand.Quick) : [];
        given = Idleness(games, wishes.Length);
        DayPlan? plan = null;
        for (int spare = hasty.Count > 0 ? MostSpare : Spare; ; spare--)
        {
            var shorter = PlanWith(board, wishes, games, spare);
            double missing = Math.Max(0, rules.CarefulShare - shorter.ShareWon(games));

            // Less patience would cost the careful, too.
            if (plan != null && missing > 0)
                break;

            plan = shorter;
            if (hasty.Count == 0 || spare == 0 || plan.ShareWon(hasty) <= rules.HastyShare)
                break;
        }

        lost = Math.Max(0, rules.CarefulShare - plan.ShareWon(games));
        if (hasty.Count > 0)
            given += (WeightOfHaste * Math.Max(0, plan.ShareWon(hasty) - rules.HastyShare)) + Tedium(plan.Waiting);

        return plan;
    }

    private static double Tedium(int[] waiting) => WeightOfStep * waiting.Sum(steps => Math.Max(0, steps - LongestWait));

    private DayPlan PlanWith(LevelMapData board, Wish[] wishes, List<List<int>> games, int spare)
    {
        for (double share = rules.CarefulShare; ; share += 1.0 / games.Count)
        {
            int[] waiting = [.. wishes.Select((_, visitor) => StepsFor(games, visitor, Math.Min(share, 1), spare))];
            var plan = new DayPlan(board, wishes, waiting, [.. waiting.Select(steps => Math.Min(steps / PartOfCostly, rules.MostCostly))]);
            if (share >= 1 || plan.ShareWon(games) >= rules.CarefulShare)
                return plan;
        }
    }

    /// <summary>How much more often than seldom the least demanding visitor is served by what is left over.</summary>
    private double Idleness(List<List<int>> games, int visitors) => rules.KeepsDrinks ? 0
        : Math.Max(0, Enumerable.Range(0, visitors).Max(visitor =>
            (double)games.Count(game => game.Count > visitor && game[visitor] <= NoPlay) / games.Count) - SeldomServed);

    /// <summary>
    /// Lets each visitor wait until who plays in haste gets through most days. The steps that patient play leaves over are costly.
    /// </summary>
    private DayPlan PlanForHaste(LevelMapData board, Wish[] wishes, int count, out double lost, out double given)
    {
        var trial = new HexTrial(board, number);
        var first = trial.Play(wishes, count, Hand.Quick);
        int[] waiting = [.. wishes.Select((_, visitor) => Math.Max(FewestSteps, Needed(first, visitor, rules.HastyShare)))];

        // What a board brings depends on how long its visitor waits, so each change is played anew.
        double missed = 1;
        for (int round = 0; round < MostRounds; round++)
        {
            var left = trial.Play(wishes, count, Hand.Quick, waiting: waiting).FindAll(game => game.Count < wishes.Length);
            missed = Math.Max(0, ((double)left.Count / count) - (1 - rules.HastyShare));
            if (missed == 0)
                break;

            waiting[HardestOf(left)] += missed > FarOff ? 2 : 1;
        }

        // Care never needs luck, even where haste loses more.
        var patient = trial.Play(wishes, GamesWithCare * count, Hand.Patient, waiting: waiting);
        for (int round = 0; round < MostRounds; round++)
        {
            var left = patient.FindAll(game => game.Count < wishes.Length);
            if (left.Count <= (1 - rules.CarefulShare) * patient.Count)
                break;

            waiting[HardestOf(left)]++;
            patient = trial.Play(wishes, GamesWithCare * count, Hand.Patient, waiting: waiting);
        }

        int[] costly = [.. waiting.Select((steps, visitor) =>
            Math.Clamp(steps - Needed(patient, visitor, UnhurriedShare), 1, Math.Min(rules.MostCostly, steps / 2)))];
        var plan = new DayPlan(board, wishes, waiting, costly);
        lost = Math.Max(missed, rules.CarefulShare - plan.ShareWon(patient));
        given = Idleness(patient, wishes.Length) + Tedium(waiting);
        return plan;
    }

    /// <summary>The visitor at whom most of these games were lost.</summary>
    private static int HardestOf(List<List<int>> lost) => lost.CountBy(game => game.Count).MaxBy(visitor => visitor.Value).Key;

    private bool IsHopeless(LevelMapData board, Wish[] wishes) =>
        new HexTrial(board, number).Play(wishes, FirstGames, rules.Player).Count(game => game.Count < wishes.Length) > FirstGames / 4;

    private int StepsFor(List<List<int>> games, int visitor, double share, int spare)
    {
        int needed = Needed(games, visitor, share);
        return Math.Max(FewestSteps, needed + (rules.IsEasy ? needed / 2 : spare));
    }

    private static int Needed(List<List<int>> games, int visitor, double share)
    {
        int[] steps = [.. games.Where(game => game.Count > visitor).Select(game => game[visitor]).Order()];
        return steps.Length == 0 ? HexTrial.Patience : steps[(int)(share * (steps.Length - 1))];
    }

    /// <summary>The board without what the first drink needs and would lie there ready. That lies a level lower.</summary>
    private LevelMapData WithoutReady(Wish first)
    {
        string[] types = drawn.tiles!.Split(',');
        string[] levels = drawn.tileLevels!.Split(',');
        string[] covers = drawn.effects!.Split(',');
        for (int place = 0; place < types.Length; place++)
        {
            bool isReady = first.Drink.Contains(types[place]) && int.Parse(levels[place], CultureInfo.InvariantCulture) >= first.Level;
            if (!isReady || covers[place] != "0")
                continue;

            levels[place] = (first.Level - 1).ToString(CultureInfo.InvariantCulture);
            bool isAlone = !HexGridCommonMethod.GetCellAroundIndex(place).Exists(near =>
                types[near] == types[place] && levels[near] == levels[place]);
            if (isAlone && first.Level > 1)
                continue;

            types[place] = "0";
            levels[place] = "0";
        }

        var board = ObjectJson.Read<LevelMapData>(ObjectJson.Write(drawn))!;
        board.tiles = string.Join(',', types);
        board.tileLevels = string.Join(',', levels);
        return board;
    }
}
