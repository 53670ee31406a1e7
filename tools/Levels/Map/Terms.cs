using MatchBoard;

namespace Levels;

/// <summary>What a level asks on its board: the guest's wishes in pieces, and the steps.</summary>
/// <param name="PieceSteps">The steps in which every second game has cleared the pieces.</param>
internal sealed record Terms(int[] Wishes, int Steps, int PieceSteps)
{
    private const int FewestSteps = 14, MostSteps = 38, StepsWithoutPieces = 18, FewestWished = 4, MostWished = 150;

    private static readonly double[] shares = [1, .6, .45];

    /// <summary>
    /// Settles how much the guest wishes for, so that the level is won as often as wanted, and that lost games lack what its row says.
    /// </summary>
    /// <exception cref="FormatException">The board takes too long.</exception>
    public static Terms Find(SheetRow row, LevelPlan plan, int games)
    {
        double share = Difficulty.ShareToWin(row.Level, row.Hardness);
        var courses = Enumerable.Range(0, games).Select(game => new Course(plan, (plan.Level * 1000) + game)).ToList();

        // The rest of the lost games lacks a wish.
        double lackPieces = row.Decides switch { Decides.Pieces => .9, Decides.Both => .5, _ => .45 };
        int steps = plan.Goals.Length == 0 ? StepsWithoutPieces : StepsForPieces(courses, 1 - ((1 - share) * lackPieces));
        steps = Math.Clamp(steps, FewestSteps, MostSteps);

        int[] wishes = [];
        for (int largest = FewestWished; largest <= MostWished; largest++)
        {
            int[] more = Spread(row, largest);
            if (wishes.Length > 0 && courses.Count(course => course.ClearsPieces(steps) && course.Meets(more, steps)) < share * games)
                break;

            wishes = more;
        }

        return new Terms(wishes, steps, StepsForPieces(courses, .5));
    }

    private static int StepsForPieces(List<Course> courses, double share)
    {
        int steps = courses.Select(course => course.PieceSteps).Order().ElementAt((int)Math.Ceiling(share * courses.Count) - 1);
        return steps < Game.Never ? steps : throw new FormatException($"in {Trial.Patience} steps its pieces are cleared too rarely");
    }

    /// <summary>One wish is large: in turn for the drink, the food and the cat.</summary>
    private static int[] Spread(SheetRow row, int largest) =>
        [.. Enumerable.Range(0, shares.Length).Select(wish => Math.Max(FewestWished - 1, (int)(largest * shares[(wish + row.Level) % 3])))];
}
