using System.Globalization;
using Engine;
using GameScene;

namespace Levels;

/// <summary>How many games of a day were won by somebody who looks one move ahead, and by somebody who moves anything anywhere.</summary>
internal readonly record struct DayFigures(double Careful, double Aimless);

/// <param name="AimlessLimit">The share of games that random moves may win.</param>
/// <param name="IsEasy">Whether the visitors wait half as long again. Who still learns must not lose a day to bad luck.</param>
/// <param name="KeepsDrinks">Whether the levels of the drinks stay, as a lesson's words name them.</param>
/// <param name="KeepsBoard">Whether the board is laid for a lesson's moves, and stays.</param>
internal sealed record DayRules(double AimlessLimit, bool IsEasy, bool KeepsDrinks, bool KeepsBoard);

/// <summary>
/// Settles a day, or another level with drinks: which level each drink wants, how long each visitor waits, and how much every step brings.
/// Who plays with care gets through; moves at random don't.
/// </summary>
internal sealed class DaySettler(LevelMapData drawn, int number, DayRules rules)
{
    private const int Games = 40;
    private const int FewestSteps = 8;
    private const int Spare = 4;
    private const int UsualDrink = 2;
    private const int DifficultDrink = 3;
    private const int HighestDrink = 4;
    private const double CarefulShare = .95;
    private const double NegligibleShare = .03;
    private const double HopelessShare = .1;

    // Other numbers of new materials are only tried for boards that are less fair than this.
    private const double FairEnough = .3;

    // A game that care can't win weighs more than one that random moves win.
    private const double WeightOfCare = 4;

    // Other games than those by which the day was settled, so that the figures are honest.
    private const int FirstGameOfProof = 1000;
    private const int GamesOfProof = 50;

    private static readonly int[] newMaterials = [3, 4, 5];

    /// <summary>Plays one way after the other to lay the day out, until one is fair. If none is, the fairest stays.</summary>
    public DayPlan Settle(Wish[] wishes)
    {
        DayPlan? best = null;
        double least = double.MaxValue;
        foreach (int added in NewMaterials())
        {
            foreach (var drinks in WaysToWish(wishes))
            {
                var plan = PlanFor(drinks, added, out double lost);
                double given = Math.Max(0, plan.ShareWon(Play(plan.Board, drinks, isAimless: true)) - rules.AimlessLimit);
                double unfairness = (WeightOfCare * lost) + given;
                if (unfairness < least) (best, least) = (plan, unfairness);
                if (given == 0 && lost <= NegligibleShare) return plan;
                // Drinks that are more difficult still would only make it worse.
                if (lost > HopelessShare) break;
            }
            if (least <= FairEnough) break;
        }
        return best!;
    }

    public DayFigures Prove(DayPlan plan)
    {
        var trial = new HexTrial(plan.Board, number);
        return new DayFigures(
            plan.ShareWon(trial.Play(plan.Wishes, GamesOfProof, isAimless: false, FirstGameOfProof)),
            plan.ShareWon(trial.Play(plan.Wishes, GamesOfProof, isAimless: true, FirstGameOfProof)));
    }

    /// <summary>How many materials a step may bring; first as many as the board was drawn with.</summary>
    private IEnumerable<int> NewMaterials()
    {
        int drawnNumber = int.Parse(drawn.nextStepAddCellCount!, CultureInfo.InvariantCulture);
        bool isWrittenDown = drawn.tilesWeight!.StartsWith("NB$", StringComparison.Ordinal);
        return rules.KeepsDrinks || isWrittenDown ? [drawnNumber] : newMaterials.OrderBy(added => Math.Abs(added - drawnNumber));
    }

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
        if (visitor == 0 && difficult > visitors) return HighestDrink;
        return visitor < difficult ? DifficultDrink : UsualDrink;
    }

    /// <param name="lost">How much the games won with care fall short.</param>
    private DayPlan PlanFor(Wish[] wishes, int added, out double lost)
    {
        var board = rules.KeepsBoard ? drawn : WithoutReady(wishes[0]);
        board.nextStepAddCellCount = added.ToString(CultureInfo.InvariantCulture);
        var games = Play(board, wishes, isAimless: false);
        for (double share = CarefulShare; ; share += 1.0 / Games)
        {
            int[] waiting = [.. wishes.Select((_, visitor) => StepsFor(games, visitor, Math.Min(share, 1)))];
            var plan = new DayPlan(board, wishes, waiting);
            lost = Math.Max(0, CarefulShare - plan.ShareWon(games));
            if (share >= 1 || lost == 0) return plan;
        }
    }

    private List<List<int>> Play(LevelMapData board, Wish[] wishes, bool isAimless) =>
        new HexTrial(board, number).Play(wishes, Games, isAimless);

    private int StepsFor(List<List<int>> games, int visitor, double share)
    {
        int[] steps = [.. games.Where(game => game.Count > visitor).Select(game => game[visitor]).Order()];
        if (steps.Length == 0) return HexTrial.Patience;
        int needed = steps[(int)(share * (steps.Length - 1))];
        return Math.Max(FewestSteps, needed + (rules.IsEasy ? needed / 2 : Spare));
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
            if (!isReady || covers[place] != "0") continue;
            types[place] = "0";
            levels[place] = "0";
        }
        var board = ObjectJson.Read<LevelMapData>(ObjectJson.Write(drawn))!;
        board.tiles = string.Join(',', types);
        board.tileLevels = string.Join(',', levels);
        return board;
    }
}
