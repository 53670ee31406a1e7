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
internal sealed record DayRules(
    Hand Player, double AimlessLimit, bool IsEasy, bool KeepsDrinks, bool KeepsBoard, bool AnswersToHaste, int MostCostly);

/// <summary>
/// Settles a day, or another level with drinks: which level each drink wants, how long each visitor waits, and how much every step brings.
/// Who plays with care gets through; moves at random don't.
/// </summary>
internal sealed partial class DaySettler(LevelMapData drawn, int number, DayRules rules)
{
    private const int Games = 100;
    private const int AimlessGames = 400; // these are won so seldom that few games say nothing
    private const int FirstGames = 16; // enough to see that a plan is hopeless
    private const int FewestSteps = 8;
    private const int Spare = 4;
    private const int UsualDrink = 2;
    private const int DifficultDrink = 3;
    private const int HighestDrink = 4;
    private const double CarefulShare = .97;
    private const int PartOfCostly = 4;

    // Haste gets through so many days. Patience has no costly steps in so many games.
    private const double HastyShare = .9;
    private const double UnhurriedShare = .95;
    private const int MostRounds = 20;
    private const double NegligibleShare = .03;
    private const double HopelessShare = .1;

    // Other new materials are only tried for boards that are less fair than this.
    private const double FairEnough = .05;

    // So many orders of a challenge's materials are drawn at most.
    private const int WrittenOrders = 64;

    // A game that care can't win weighs more than one that random moves win.
    private const double WeightOfCare = 4;

    // Other games than those by which the day was settled, so that the figures are honest.
    private const int FirstGameOfProof = 1000;
    private const int GamesOfProof = 100;

    private static readonly int[] newMaterials = [3, 4, 5];

    // What a step brings is of the first level, or now and then of the second.
    private static readonly string[] newLevels = ["1111122", "1111111"];

    /// <summary>Plays one way after the other to lay the day out, until one is fair. If none is, the fairest stays.</summary>
    public DayPlan Settle(Wish[] wishes)
    {
        DayPlan? best = null;
        double least = double.MaxValue;
        foreach (var board in Boards())
        {
            foreach (var drinks in WaysToWish(wishes))
            {
                var laid = board(drinks[0]);

                // Drinks that are more difficult still would only make it worse.
                if (best != null && IsHopeless(laid, drinks))
                    break;

                var plan = PlanFor(laid, drinks, out double lost);
                double given = Math.Max(0,
                    plan.ShareWon(new HexTrial(plan.Board, number).Play(drinks, AimlessGames, Hand.Aimless)) - rules.AimlessLimit);
                double unfairness = (WeightOfCare * lost) + given;
                if (unfairness < least)
                {
                    best = plan;
                    least = unfairness;
                }

                if (given <= NegligibleShare && lost <= NegligibleShare)
                    return plan;
                if (lost > HopelessShare)
                    break;
            }

            if (least <= FairEnough)
                break;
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

        int drawnNumber = int.Parse(drawn.nextStepAddCellCount!, CultureInfo.InvariantCulture);
        foreach (string extras in new[] { drawn.EffectAddCellCount!, Rarer(drawn.EffectAddCellCount!) }.Distinct())
        {
            foreach (string levels in newLevels)
            {
                foreach (int added in newMaterials.OrderBy(added => Math.Abs(added - drawnNumber)))
                {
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

    /// <summary>The easiest first.</summary>
    private IEnumerable<Wish[]> WaysToWish(Wish[] wishes) => rules.KeepsDrinks
        ? [wishes]
        : Enumerable.Range(0, wishes.Length + 2).Select(difficult =>
            wishes.Select((wish, visitor) => wish with { Level = LevelFor(visitor, difficult, wishes.Length) }).ToArray());

    /// <summary>
    /// The first visitors want the difficult drinks, as the board still has room for them. If
    /// all drinks are difficult and that isn't enough, the first one is the most difficult.
    /// </summary>
    private static int LevelFor(int visitor, int difficult, int visitors)
    {
        if (visitor == 0 && difficult > visitors)
            return HighestDrink;

        return visitor < difficult ? DifficultDrink : UsualDrink;
    }

    /// <param name="lost">How much the games won with care fall short.</param>
    private DayPlan PlanFor(LevelMapData board, Wish[] wishes, out double lost)
    {
        if (rules.AnswersToHaste)
            return PlanForHaste(board, wishes, out lost);

        var games = new HexTrial(board, number).Play(wishes, Games, rules.Player);
        for (double share = CarefulShare; ; share += 1.0 / Games)
        {
            int[] waiting = [.. wishes.Select((_, visitor) => StepsFor(games, visitor, Math.Min(share, 1)))];
            var plan = new DayPlan(board, wishes, waiting, [.. waiting.Select(steps => Math.Min(steps / PartOfCostly, rules.MostCostly))]);
            lost = Math.Max(0, CarefulShare - plan.ShareWon(games));
            if (share >= 1 || lost == 0)
                return plan;
        }
    }

    /// <summary>
    /// Lets each visitor wait until who plays in haste gets through most days. The steps that patient play leaves over are costly.
    /// </summary>
    private DayPlan PlanForHaste(LevelMapData board, Wish[] wishes, out double lost)
    {
        var trial = new HexTrial(board, number);
        var first = trial.Play(wishes, Games, Hand.Quick);
        int[] waiting = [.. wishes.Select((_, visitor) => Math.Max(FewestSteps, Needed(first, visitor, HastyShare)))];

        // What a board brings depends on how long its visitor waits, so each change is played anew.
        double missed = 1;
        for (int round = 0; round < MostRounds; round++)
        {
            var left = trial.Play(wishes, Games, Hand.Quick, waiting: waiting).FindAll(game => game.Count < wishes.Length);
            missed = Math.Max(0, ((double)left.Count / Games) - (1 - HastyShare));
            if (missed == 0)
                break;

            int hardest = left.CountBy(game => game.Count).MaxBy(visitor => visitor.Value).Key;
            waiting[hardest]++;
        }

        var patient = trial.Play(wishes, Games, Hand.Patient, waiting: waiting);
        int[] costly = [.. waiting.Select((steps, visitor) =>
            Math.Clamp(steps - Needed(patient, visitor, UnhurriedShare), 1, Math.Min(rules.MostCostly, steps / 2)))];
        var plan = new DayPlan(board, wishes, waiting, costly);
        lost = Math.Max(missed, CarefulShare - plan.ShareWon(patient));
        return plan;
    }

    private bool IsHopeless(LevelMapData board, Wish[] wishes) =>
        new HexTrial(board, number).Play(wishes, FirstGames, rules.Player).Count(game => game.Count < wishes.Length) > FirstGames / 4;

    private int StepsFor(List<List<int>> games, int visitor, double share)
    {
        int needed = Needed(games, visitor, share);
        return Math.Max(FewestSteps, needed + (rules.IsEasy ? needed / 2 : Spare));
    }

    private static int Needed(List<List<int>> games, int visitor, double share)
    {
        int[] steps = [.. games.Where(game => game.Count > visitor).Select(game => game[visitor]).Order()];
        return steps.Length == 0 ? HexTrial.Patience : steps[(int)(share * (steps.Length - 1))];
    }

    /// <summary>The board without what the first drink needs and would lie there ready.</summary>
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

            types[place] = "0";
            levels[place] = "0";
        }

        var board = ObjectJson.Read<LevelMapData>(ObjectJson.Write(drawn))!;
        board.tiles = string.Join(',', types);
        board.tileLevels = string.Join(',', levels);
        return board;
    }
}
