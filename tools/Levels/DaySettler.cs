using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using GameScene;

namespace Levels;

/// <summary>How many games of a day were won by each player.</summary>
/// <param name="Needed">The steps that each visitor takes in an ordinary game played with care.</param>
/// <param name="Ahead">The same of who prepares the next drink with the steps to spare.</param>
internal readonly record struct DayFigures(
    double Farsighted, double Thoughtful, double Patient, double Quick, double Aimless, int[] Needed, int[] Ahead);

/// <param name="Player">By whose games the visitors' patience is settled.</param>
/// <param name="AimlessLimit">The share of games that random moves may win.</param>
/// <param name="IsEasy">Whether haste nearly always gets through, as on the first days, but without steps to spare.</param>
/// <param name="KeepsDrinks">Whether the levels of the drinks stay, as a lesson's words name them.</param>
/// <param name="KeepsBoard">Whether the board is laid for a lesson's moves, and stays.</param>
/// <param name="Left">
/// The share of a visitor's steps that are left over in an ordinary game played with care, or null where patience follows from somebody's
/// games alone. More of them would take the tension out of the day.
/// </param>
/// <param name="MostCostly">How many steps of a visitor raise the cost at most.</param>
/// <param name="HastyShare">The share of games that haste may win.</param>
/// <param name="CarefulShare">The share of games that careful play has to win.</param>
/// <param name="PatientShare">The share that who knows the tips wins, but doesn't think ahead, as far as the visitors' time allows.</param>
/// <param name="LongestWait">A single drink that takes longer is a burden.</param>
internal sealed record DayRules(Hand Player, double AimlessLimit, bool IsEasy, bool KeepsDrinks, bool KeepsBoard, double? Left,
    int MostCostly, double HastyShare, double CarefulShare, double PatientShare, int LongestWait);

/// <summary>
/// Settles a day, or another level with drinks: which level each drink wants, how long each visitor waits, and how much every step brings.
/// Who plays with care gets through; moves at random don't.
/// </summary>
internal sealed partial class DaySettler(LevelMapData drawn, int number, DayRules rules)
{
    /// <summary>Every visitor waits at least so long.</summary>
    public const int FewestSteps = 7;

    /// <summary>The highest level that a drink may want.</summary>
    public const int HighestDrink = 4;

    /// <summary>So few steps are no end of a day.</summary>
    public const int QuickEnd = 4;

    private const int Games = 80;
    private const int SketchGames = 40; // enough to choose a plan
    private const int AimlessGames = 80;
    private const int GamesWithCare = 2; // for each hasty one, as few of them may be lost
    private const int GamesAtFirstSight = 20; // enough to choose the plans that are worth a sketch
    private const int PromisingWays = 2;
    private const int FirstGames = 12; // enough to see that a plan is hopeless
    private const int Spare = 4;
    private const int MostSpare = 12; // where haste has a share of its own
    private const int UsualDrink = 2;
    private const int DifficultDrink = 3;
    private const int PartOfCostly = 4;

    // Care has no costly steps in so many games.
    private const double UnhurriedShare = .9;
    private const int FewestCostly = 3;

    // Half of the games take fewer steps.
    private const double Ordinary = .5;

    // Where games differ much, more is left over in the ordinary one, or the others would be lost.
    private const double FairSlack = .1;

    // Nobody may be served by what is left of the visitor before. So few steps are none, and happen now and then.
    private const int NoPlay = 2;
    private const double SeldomServed = .35;

    // A day leads up to its last visitor. That drink has to be made on purpose, also by who has used all steps to spare for it before.
    private const double SeldomOver = .15;

    private const double WeightOfStep = .06;
    private const int MostRounds = 12;

    // Where so many games are lost, visitors wait some steps longer at once.
    private const double MuchTooMany = .15;
    private const int MuchLonger = 3;
    private const double HopelessShare = .1;

    // How fair a plan has to be. The longer the search, the less it asks for.
    private const double FairEnough = .05;
    private const double Yielding = .03;

    // More is asked of a day, so few are as fair. But care has to win nearly as often as it should.
    private const double FairEnoughForDay = .2;
    private const double MostLost = .02;
    private const int MostPlans = 6;

    // So many orders of a challenge's materials are drawn at most.
    private const int WrittenOrders = 16;

    // A game that care can't win weighs more than one that random moves win.
    private const double WeightOfCare = 4;
    private const double WeightOfHaste = 2;
    private const double WeightOfLuck = 2;
    private const double WeightOfEnd = 2;

    // Other games than those by which the day was settled, so that the figures are honest.
    private const int FirstGameOfProof = 1000;
    private const int GamesOfProof = 40;

    private static readonly int[] newMaterials = [4, 5, 3];

    // Narrow boards fill up too soon for who waits for the fourth of a kind.
    private const string FewerMaterials = "4", FewestMaterials = "3";

    // As much of each material. Drawn boards bring more of what the day's drinks need.
    private const string EvenWeights = "112233";
    private const string EvenDrink = "123";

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

            double unfairness = (WeightOfCare * lost) + given + (rules.Left != null && lost > MostLost ? 1 : 0);
            if (unfairness < least)
            {
                best = plan;
                least = unfairness;
            }

            tried++;
            bool isFair = least <= (rules.Left == null ? FairEnough : FairEnoughForDay) + (tried * Yielding);
            if (isFair || (rules.Left != null && tried == MostPlans))
                break;
        }

        return best!;
    }

    /// <summary>The plans to try, board by board. For a day only those that look best.</summary>
    private IEnumerable<(LevelMapData Board, Wish[] Wishes)> Ways(Wish[] wishes)
    {
        if (rules.Left == null || rules.KeepsDrinks)
            return Boards().SelectMany(board => WaysWith(board, wishes));

        // A drink of all materials takes about as long in each game, which helps where the others take too long.
        Wish[][] menus = [wishes, [.. wishes[..^1], wishes[^1] with { Drink = EvenDrink }]];
        return Boards().SelectMany(board => menus.SelectMany(menu =>
            WaysWith(board, menu).OrderBy(way => FlawsAtFirstSight(way.Board, way.Wishes)).Take(PromisingWays)));

        IEnumerable<(LevelMapData Board, Wish[] Wishes)> WaysWith(Func<Wish, LevelMapData> board, Wish[] menu) =>
            WaysToWish(menu).Select(drinks => (board(drinks[0]), drinks));
    }

    /// <summary>A few games are enough to see which plans are worth a closer look.</summary>
    private double FlawsAtFirstSight(LevelMapData board, Wish[] wishes)
    {
        var trial = new HexTrial(board, number);
        var games = trial.Play(wishes, GamesAtFirstSight, Hand.Thoughtful);
        double lost = (double)games.Count(game => game.Count < wishes.Length) / games.Count;
        if (lost > HopelessShare)
            return WeightOfCare * (1 + lost);

        int[] waiting = [.. wishes.Select((_, visitor) => Math.Max(FewestSteps, Needed(games, visitor, UnhurriedShare) + 1))];
        var ahead = trial.Play(wishes, GamesAtFirstSight, Hand.Farsighted, waiting: waiting);
        return (WeightOfCare * lost) + Tedium(waiting) + (WeightOfEnd * ShareWithin(ahead, wishes.Length - 1, QuickEnd));
    }

    public DayFigures Prove(DayPlan plan)
    {
        var careful = GamesOf(Hand.Thoughtful);
        var ahead = GamesOf(Hand.Farsighted);
        return new DayFigures(plan.ShareWon(ahead), plan.ShareWon(careful), ShareOf(Hand.Patient), ShareOf(Hand.Quick),
            ShareOf(Hand.Aimless), plan.Needed(careful), plan.Needed(ahead));

        double ShareOf(Hand hand) => plan.ShareWon(GamesOf(hand));

        List<List<int>> GamesOf(Hand hand) =>
            new HexTrial(plan.Board, number).Play(plan.Wishes, GamesOfProof, hand, FirstGameOfProof, plan.Waiting);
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

        if (rules.Left != null)
        {
            yield return With(board => board.nextStepAddCellCount = FewerMaterials);
            yield return With(board => board.nextStepAddCellCount = FewestMaterials);
            yield return With(board => board.tilesWeight = EvenWeights);
            if (drawn.EffectAddCellCount!.Length == 0)
                yield break;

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

    /// <summary>The same ice cubes and covers, each alone and as seldom as it can be.</summary>
    private static string Rarer(string extras) => SomeRate().Replace(extras, "-0.1-1");

    [GeneratedRegex(@"-0\.\d+-\d+")]
    private static partial Regex SomeRate();

    /// <summary>All drinks are difficult at first, then all but the first one, and so on.</summary>
    private IEnumerable<Wish[]> WaysToWish(Wish[] wishes)
    {
        if (rules.KeepsDrinks)
            return [wishes];

        if (rules.Left == null)
        {
            return Enumerable.Range(0, wishes.Length).Select(easy => Rising(wishes, easy))
                .Append([wishes[0] with { Level = HighestDrink }, .. Rising(wishes, 0)[1..]]);
        }

        // The highest level hardly comes about by itself, so neither random moves nor what is left over serve the last visitor.
        var orders = Orders(wishes).ToList();
        return orders.Select(Ending).Concat(orders.Select(drinks => Rising(drinks, 0)));
    }

    /// <summary>All orders in which the visitors may come.</summary>
    private static IEnumerable<Wish[]> Orders(Wish[] wishes) => wishes.Length < 2 ? [wishes] : wishes.SelectMany((wish, place) =>
        Orders([.. wishes[..place], .. wishes[(place + 1)..]]).Select(others => (Wish[])[wish, .. others]));

    private static Wish[] Ending(Wish[] drinks) => [.. Rising(drinks, 0)[..^1], drinks[^1] with { Level = HighestDrink }];

    /// <summary>The last visitors want the difficult drinks. Otherwise what is left over would do for them.</summary>
    private static Wish[] Rising(Wish[] wishes, int easy) =>
        [.. wishes.Select((wish, visitor) => wish with { Level = visitor < easy ? UsualDrink : DifficultDrink })];

    /// <param name="lost">How much the games won with care fall short.</param>
    /// <param name="given">How far the day is from work for everybody: visitors who serve themselves, and hasty games too many.</param>
    private DayPlan PlanFor(LevelMapData board, Wish[] wishes, int count, out double lost, out double given)
    {
        if (rules.Left is { } left)
            return PlanForCare(board, wishes, count, left, out lost, out given);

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

    private double Tedium(int[] waiting) => WeightOfStep * waiting.Sum(steps => Math.Max(0, steps - rules.LongestWait));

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
        : Math.Max(0, Enumerable.Range(0, visitors).Max(visitor => ShareWithin(games, visitor, NoPlay)) - SeldomServed);

    /// <summary>The share of games in which a visitor was served in so few steps.</summary>
    private static double ShareWithin(List<List<int>> games, int visitor, int steps) =>
        (double)games.Count(game => game.Count > visitor && game[visitor] <= steps) / games.Count;

    /// <summary>
    /// Lets each visitor wait as long as careful play takes, with a fair margin. The last steps are costly, so haste pays for itself.
    /// </summary>
    private DayPlan PlanForCare(LevelMapData board, Wish[] wishes, int count, double left, out double lost, out double given)
    {
        var trial = new HexTrial(board, number);
        var first = trial.Play(wishes, count, Hand.Thoughtful);
        int[] waiting = WithLeft(left);

        // Who got more time than that would make the last drink before its visitor comes.
        int[] most = WithLeft(left + FairSlack);
        Lengthen(Hand.Patient, rules.PatientShare, most);

        // Who runs out of room isn't helped by more steps.
        Array.Fill(most, rules.LongestWait + Spare);
        var games = Lengthen(Hand.Thoughtful, rules.CarefulShare, most);
        int[] costly = [.. waiting.Select((steps, visitor) =>
            Math.Clamp(steps - Needed(games, visitor, UnhurriedShare), Math.Min(FewestCostly, steps / PartOfCostly), rules.MostCostly))];
        var plan = new DayPlan(board, wishes, waiting, costly);
        var ahead = trial.Play(wishes, count, Hand.Farsighted, waiting: waiting);
        lost = Math.Max(0, rules.CarefulShare - plan.ShareWon(games));
        given = Idleness(games, wishes.Length) + Tedium(waiting) + Slack(games, waiting, left)
            + (WeightOfEnd * Math.Max(0, ShareWithin(ahead, wishes.Length - 1, QuickEnd) - SeldomOver));
        return plan;

        int[] WithLeft(double share) => [.. wishes.Select((_, visitor) =>
            Math.Clamp((int)Math.Ceiling(Needed(first, visitor, Ordinary) / (1 - share)), FewestSteps, rules.LongestWait))];

        // What a board brings depends on how long its visitor waits, so each change is played anew.
        List<List<int>> Lengthen(Hand hand, double share, int[] most)
        {
            for (int round = 0; ; round++)
            {
                var played = trial.Play(wishes, GamesWithCare * count, hand, waiting: waiting);
                var unserved = played.FindAll(game => game.Count < wishes.Length);
                if (unserved.Count <= (1 - share) * played.Count || round == MostRounds)
                    return played;

                int hardest = HardestOf(unserved);
                if (waiting[hardest] >= most[hardest])
                    return played;

                waiting[hardest] += unserved.Count > MuchTooMany * played.Count ? MuchLonger : 1;
            }
        }
    }

    /// <summary>How much more than meant is left over in an ordinary game, for the visitor of whom that is most.</summary>
    private static double Slack(List<List<int>> games, int[] waiting, double left) =>
        Math.Max(0, waiting.Select((steps, visitor) => 1 - ((double)Needed(games, visitor, Ordinary) / steps)).Max() - left - FairSlack);

    /// <summary>The visitor at whom most of these games were lost.</summary>
    public static int HardestOf(List<List<int>> lost) => lost.CountBy(game => game.Count).MaxBy(visitor => visitor.Value).Key;

    private bool IsHopeless(LevelMapData board, Wish[] wishes) =>
        new HexTrial(board, number).Play(wishes, FirstGames, rules.Player).Count(game => game.Count < wishes.Length) > FirstGames / 4;

    private int StepsFor(List<List<int>> games, int visitor, double share, int spare)
    {
        int needed = Needed(games, visitor, share);
        return Math.Max(FewestSteps, needed + (rules.IsEasy ? 0 : spare));
    }

    /// <summary>The steps in which a visitor's drink was made in such a share of the games that made it.</summary>
    public static int Needed(List<List<int>> games, int visitor, double share)
    {
        int[] steps = HexTrial.StepsTaken(games, visitor);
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
