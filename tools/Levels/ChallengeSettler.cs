using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using GameScene;

namespace Levels;

/// <param name="Player">By whose games the visitors' patience is settled.</param>
/// <param name="AimlessLimit">The share of games that random moves may win.</param>
/// <param name="KeepsDrinks">Whether the levels of the drinks stay, as a lesson's words name them.</param>
/// <param name="KeepsBoard">Whether the board stays, and what its steps bring.</param>
/// <param name="HastyShare">The share of games that haste may win.</param>
/// <param name="CarefulShare">The share of games that the player has to win.</param>
internal sealed record ChallengeRules(
    Hand Player, double AimlessLimit, bool KeepsDrinks, bool KeepsBoard, double HastyShare, double CarefulShare);

/// <summary>
/// Settles a master's challenge or a drink's lesson: which level each drink wants, how long each visitor waits, and how much every step
/// brings. Who knows the tips gets through; moves at random don't.
/// </summary>
internal sealed partial class ChallengeSettler(LevelMapData drawn, int number, ChallengeRules rules)
{
    // Every visitor waits at least so long. A drink that takes longer than the longest wait is a burden.
    private const int FewestSteps = 7;
    private const int LongestWait = 32;

    private const int Games = 80;
    private const int SketchGames = 40; // enough to choose a plan
    private const int AimlessGames = 80;
    private const int FirstGames = 12; // enough to see that a plan is hopeless
    private const int Spare = 4;
    private const int MostSpare = 12; // where haste has a share of its own
    private const int UsualDrink = 2;
    private const int DifficultDrink = 3;
    private const int HighestDrink = 4;
    private const int PartOfCostly = 4;

    // Nobody may be served by what is left of the visitor before. So few steps are none, and happen now and then.
    private const int NoPlay = 2;
    private const double SeldomServed = .35;

    private const double WeightOfStep = .06;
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

    private static readonly int[] newMaterials = [4, 5, 3];

    // What a step brings is of the first level, or now and then of the second.
    private static readonly string[] newLevels = ["1111122", "1111111"];

    /// <summary>Plays one way after the other to lay the level out, until one is fair. If none is, the fairest stays.</summary>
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
        foreach (var (laid, drinks) in Ways(wishes))
        {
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
                break;
        }

        return best!;
    }

    /// <summary>The plans to try, board by board.</summary>
    private IEnumerable<(LevelMapData Board, Wish[] Wishes)> Ways(Wish[] wishes) =>
        Boards().SelectMany(board => WaysToWish(wishes).Select(drinks => (board(drinks[0]), drinks)));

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

    /// <summary>The same ice cubes and covers, each alone and as seldom as it can be.</summary>
    private static string Rarer(string extras) => SomeRate().Replace(extras, "-0.1-1");

    [GeneratedRegex(@"-0\.\d+-\d+")]
    private static partial Regex SomeRate();

    /// <summary>All drinks are difficult at first, then all but the first one, and so on.</summary>
    private IEnumerable<Wish[]> WaysToWish(Wish[] wishes)
    {
        if (rules.KeepsDrinks)
            return [wishes];

        return Enumerable.Range(0, wishes.Length).Select(easy => Rising(wishes, easy))
            .Append([wishes[0] with { Level = HighestDrink }, .. Rising(wishes, 0)[1..]]);
    }

    /// <summary>The last visitors want the difficult drinks. Otherwise what is left over would do for them.</summary>
    private static Wish[] Rising(Wish[] wishes, int easy) =>
        [.. wishes.Select((wish, visitor) => wish with { Level = visitor < easy ? UsualDrink : DifficultDrink })];

    /// <param name="lost">How much the games won with care fall short.</param>
    /// <param name="given">How far the level is from work for everybody: visitors who serve themselves, and hasty games too many.</param>
    private DayPlan PlanFor(LevelMapData board, Wish[] wishes, int count, out double lost, out double given)
    {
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
            var plan = new DayPlan(board, wishes, waiting, [.. waiting.Select(steps => steps / PartOfCostly)]);
            if (share >= 1 || plan.ShareWon(games) >= rules.CarefulShare)
                return plan;
        }
    }

    /// <summary>How much more often than seldom the least demanding visitor is served by what is left over.</summary>
    private double Idleness(List<List<int>> games, int visitors)
    {
        return rules.KeepsDrinks ? 0 : Math.Max(0, Enumerable.Range(0, visitors).Max(ShareServed) - SeldomServed);

        double ShareServed(int visitor) => (double)games.Count(game => game.Count > visitor && game[visitor] <= NoPlay) / games.Count;
    }

    private bool IsHopeless(LevelMapData board, Wish[] wishes) =>
        new HexTrial(board, number).Play(wishes, FirstGames, rules.Player).Count(game => game.Count < wishes.Length) > FirstGames / 4;

    private static int StepsFor(List<List<int>> games, int visitor, double share, int spare) =>
        Math.Max(FewestSteps, HexTrial.Needed(games, visitor, share) + spare);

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
