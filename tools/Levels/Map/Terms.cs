using MatchBoard;

namespace Levels;

/// <summary>What a level asks on its board: the guest's wishes in pieces of the six colours, and the steps.</summary>
/// <param name="PieceSteps">The steps in which every second game has cleared the pieces.</param>
internal sealed record Terms(int[] Wishes, int Steps, int PieceSteps)
{
    public const int MostSteps = 36;

    private const int FewestSteps = 18, StepsWithoutPieces = 22, FewestWished = 4, MostWished = 150;

    /// <summary>Whoever is still learning the moves gets small wishes, which grow from level to level.</summary>
    private const int FirstWished = 12;

    /// <summary>The first wish is large, the others as parts of it.</summary>
    private static readonly double[] sizes = [1, .5, .4, .35, .3];

    /// <summary>
    /// Where pieces decide, weak dishes and cats shall hinder, but not forbid: the guest wishes for less than there is time for.
    /// </summary>
    private const double Modesty = .7;

    /// <summary>Among the shares of games to win, the one from which on a level is a treat, which nobody should lose.</summary>
    public const double Treat = .95;

    private const double ModestyOfTreat = .6;

    /// <summary>
    /// Settles how much the guest wishes for, so that the level is won as often as wanted, and that lost games lack what is to decide.
    /// </summary>
    /// <param name="colours">Which colours the guest wishes for.</param>
    /// <param name="turn">Which of the wishes is the large one.</param>
    public static Terms Find(LevelPlan plan, int[] colours, double share, Decides decides, int turn, int games)
    {
        var courses = Enumerable.Range(0, games).Select(game => new Course(plan, colours, (plan.Level * 1000) + game)).ToList();

        // The rest of the lost games lacks a wish.
        double lackPieces = decides switch { Decides.Pieces => .9, Decides.Both => .5, _ => .3 };
        int steps = plan.Goals.Length == 0 ? StepsWithoutPieces : StepsForPieces(courses, 1 - ((1 - share) * lackPieces));
        steps = Math.Max(steps, FewestSteps);

        int[] wishes = Spread(colours, turn, FewestWished);
        int mostWished = plan.Level <= Difficulty.FirstLevels ? FirstWished + plan.Level : MostWished;
        for (int largest = FewestWished + 1; largest <= mostWished; largest++)
        {
            int[] more = Spread(colours, turn, largest);
            if (courses.Count(course => course.IsWon(more, steps)) < share * games)
                break;

            wishes = more;
        }

        double modesty = share >= Treat ? ModestyOfTreat : decides == Decides.Pieces && plan.Goals.Length > 0 ? Modesty : 1;
        wishes = [.. wishes.Select(wish => (int)Math.Ceiling(wish * modesty))];

        return new Terms(wishes, steps, StepsForPieces(courses, .5));
    }

    private static int StepsForPieces(List<Course> courses, double share) =>
        Math.Min(MostSteps, courses.Select(course => course.PieceSteps).Order().ElementAt((int)Math.Ceiling(share * courses.Count) - 1));

    private static int[] Spread(int[] colours, int turn, int largest)
    {
        int[] wishes = new int[Codes.typelist.Length];
        foreach (var (place, colour) in colours.Index())
            wishes[colour] = Math.Max(FewestWished - 1, (int)(largest * sizes[(place + turn) % colours.Length]));

        return wishes;
    }
}
