using MatchBoard;

namespace Levels;

/// <summary>What a level asks on its board: the guest's wishes in pieces of the six colours.</summary>
/// <param name="PieceSteps">The steps in which every second game has cleared the pieces.</param>
internal sealed record Terms(int[] Wishes, int PieceSteps)
{
    public const int MostSteps = 36;

    /// <summary>Nobody likes it over before it began, and only a board that takes longer may take more than enough.</summary>
    public const int FewestSteps = 12;

    private const int EnoughSteps = 28;

    private const int FewestWished = 4;

    /// <summary>Of one colour. Whoever wants more waits for what falls in, and the board's picture is gone long before.</summary>
    private const double MostWishedPerStep = 1.4, MostWhereWishesDecide = 1.75;

    /// <summary>Of all colours. A match brings three, so more would be a bill and no wish.</summary>
    private const double MostOfAllPerStep = 4.6;

    /// <summary>Whoever is still learning the moves gets small wishes, which grow from level to level.</summary>
    private const int FirstSteps = 22, FirstWished = 12;

    private const double ModestyAtFirst = .6;

    /// <summary>
    /// Where pieces decide, weak dishes and cats shall hinder, but not forbid: the guest wishes for less than there is time for.
    /// </summary>
    private const double Modesty = .85;

    /// <summary>How many games more random moves may win for a level that is a step shorter.</summary>
    private const double WorthOfStep = .012;

    /// <summary>The same for a level of whose lost games none too many lack the wrong thing.</summary>
    private const double WorthOfDecision = .3;

    /// <summary>
    /// The first wish is larger than the others, which are parts of it. One that is much larger lets a game end in waiting for one colour.
    /// </summary>
    private static readonly double[] sizes = [1, .9, .8, .65, .5];

    /// <summary>
    /// Settles how much the guest wishes for. Among all that a fair player wins as often as wanted it takes what random moves win least, as
    /// long as lost games lack what is to decide.
    /// </summary>
    /// <param name="colours">Which colours the guest wishes for.</param>
    /// <param name="turn">Which of the wishes is the large one.</param>
    public static Terms Find(LevelPlan plan, int[] colours, double share, Decides decides, int turn, int games)
    {
        var fair = Play(plan, colours, games);
        int pieceSteps = PieceStepsOf(fair);
        if (plan.Level <= Difficulty.FirstLevels)
        {
            int[] small = LargestWishes(fair, colours, turn, FirstSteps, share, FirstWished + plan.Level);
            return new Terms(Part(small, ModestyAtFirst), pieceSteps);
        }

        var blind = Play(plan, colours, games, Game.RandomMoves);
        int[] best = Spread(colours, turn, FewestWished);
        double least = double.MaxValue;
        double perStep = Math.Min(
            decides == Decides.Pieces ? MostWishedPerStep : MostWhereWishesDecide, MostOfAllPerStep / sizes.Take(colours.Length).Sum());
        for (int limit = FewestSteps; limit <= MostSteps; limit++)
        {
            if (fair.Count(course => course.PieceSteps <= limit) < share * games)
                continue;
            if (limit > EnoughSteps && least < double.MaxValue)
                break;

            int steps = limit;
            int[] wishes = LargestWishes(fair, colours, turn, steps, share, (int)(steps * perStep));
            if (decides == Decides.Pieces && plan.Goals.Length > 0)
            {
                wishes = Part(wishes, Modesty);
                steps = StepsFor(fair, share, course => StepsOf(course, wishes, limit));
                if (steps < FewestSteps)
                    continue;

                wishes = [.. wishes.Select(wish => Math.Min(wish, (int)(steps * perStep)))];
            }

            double price = (blind.Count(course => course.IsWon(wishes, steps)) / (double)games) + (steps * WorthOfStep)
                + (Misfit(fair, wishes, steps, decides) * WorthOfDecision);
            if (price < least)
            {
                least = price;
                best = wishes;
            }
        }

        return new Terms(best, pieceSteps);
    }

    /// <summary>The steps in which every second game has cleared the pieces, for who needs to know no more of a board.</summary>
    public static int PieceStepsOf(LevelPlan plan, int[] colours, int games) => PieceStepsOf(Play(plan, colours, games));

    private static int PieceStepsOf(List<Course> fair) => StepsFor(fair, .5, course => course.PieceSteps);

    private static List<Course> Play(LevelPlan plan, int[] colours, int games, double? carelessness = null) =>
        [.. Enumerable.Range(0, games).Select(game => new Course(plan, colours, (plan.Level * 1000) + game, carelessness))];

    private static int[] LargestWishes(List<Course> fair, int[] colours, int turn, int steps, double share, int mostWished)
    {
        int[] wishes = Spread(colours, turn, FewestWished);
        for (int largest = FewestWished + 1; largest <= mostWished; largest++)
        {
            int[] more = Spread(colours, turn, largest);
            if (fair.Count(course => course.IsWon(more, steps)) < share * fair.Count)
                break;

            wishes = more;
        }

        return wishes;
    }

    /// <summary>By how much the share of the lost games that lack a wish is off what it may be.</summary>
    private static double Misfit(List<Course> fair, int[] wishes, int steps, Decides decides)
    {
        var lost = fair.Where(course => !course.IsWon(wishes, steps)).ToList();
        if (lost.Count == 0)
            return 0;

        double lackWish = (double)lost.Count(course => course.LacksWish(wishes, steps)) / lost.Count;
        var (fewest, most) = decides switch { Decides.Pieces => (0d, .5), Decides.Wish => (.5, 1d), _ => (.3, .8) };
        return Math.Abs(lackWish - Math.Clamp(lackWish, fewest, most));
    }

    private static int StepsOf(Course course, int[] wishes, int most)
    {
        for (int steps = course.PieceSteps; steps <= most; steps++)
            if (!course.LacksWish(wishes, steps))
                return steps;

        return MostSteps;
    }

    private static int StepsFor(List<Course> courses, double share, Func<Course, int> stepsOf) =>
        Math.Min(MostSteps, courses.Select(stepsOf).Order().ElementAt((int)Math.Ceiling(share * courses.Count) - 1));

    private static int[] Part(int[] wishes, double part) => [.. wishes.Select(wish => (int)Math.Ceiling(wish * part))];

    private static int[] Spread(int[] colours, int turn, int largest)
    {
        int[] wishes = new int[Codes.typelist.Length];
        foreach (var (place, colour) in colours.Index())
            wishes[colour] = Math.Max(FewestWished - 1, (int)(largest * sizes[(place + turn) % colours.Length]));

        return wishes;
    }
}
