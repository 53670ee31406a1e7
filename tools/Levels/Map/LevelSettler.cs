using Economy;
using Economy.Sources;
using MatchBoard;

namespace Levels;

/// <summary>
/// How a level came out: its steps, the shares of all games that were won and that earned three stars, and how many of the lost ones lack
/// a wish.
/// </summary>
internal readonly record struct Figures(int Steps, double Won, double ThreeStars, double LostWishes);

/// <summary>Settles what a level asks: how much the guest wishes for, the steps, and the scores of the stars.</summary>
internal static class LevelSettler
{
    /// <summary>Nobody wants to play one board for longer.</summary>
    private const int MostSteps = 40;

    private const int Courses = 50, Games = 200, HardGames = 400;

    /// <summary>Below this share of wins a few games more or less say too much.</summary>
    private const double HardShare = .65;

    /// <summary>Beginners look around first, and nobody likes it over before it began.</summary>
    private const int StepsToLookAround = 1, FewestFirstSteps = 14;

    /// <summary>The shares of the wins that stay below a star, with dishes and cats as players have them then.</summary>
    private const double SecondStar = .2, ThirdStar = .6, FirstLevelsThirdStar = .4;

    /// <summary>Whoever follows a lesson to its end has done all that it asks, and gets all stars.</summary>
    private const double LessonsThirdStar = 0;

    /// <summary>
    /// After the moves that the hand shows, a lesson leaves the player so many to make alone. Few games may be over earlier.
    /// </summary>
    private const int OwnMoves = 3;

    private const double ShareOfShortLessons = .1;

    /// <summary>How much more a piece is worth with a beginner's items than levels count on, which forgive neglected ones.</summary>
    private const double BeginnersStrength = 1.6;

    /// <summary>How many pieces more than the largest wish takes still count as easy where the player chooses a dish.</summary>
    private const double EasyShare = .95;

    /// <param name="row">The level's row in its table, with its wishes for traits in it.</param>
    /// <param name="worth">What a piece of each colour is worth with the player's items.</param>
    public static Figures Settle(Row row, LevelPlan plan, int[] colours, long[] worth, double share, Decides decides, bool isFirst)
    {
        var terms = Terms.Find(plan, colours, share, decides, plan.Level, Courses);
        int[] wishes = terms.Wishes;
        var trial = new Trial(plan, new Demand(wishes, worth), share < HardShare ? HardGames : Games);
        if (Difficulty.IsLesson(plan.Level))
        {
            while (IsOverTooEarly(plan, new Demand(wishes, worth)))
                wishes = [.. wishes.Select(wish => wish > 0 ? wish + 1 : 0)];

            trial = new Trial(plan, new Demand(wishes, worth), Games);
        }

        int steps = trial.StepsFor(share) is { } found and <= MostSteps
            ? found
            : throw new FormatException(
                $"level {plan.Level} isn't won by {share:P0} of the games in {MostSteps} steps: there is too much on it");
        steps = isFirst ? Math.Max(steps + StepsToLookAround, FewestFirstSteps) : Math.Max(steps, Terms.FewestSteps);

        double thirdStar = Difficulty.IsLesson(plan.Level) ? LessonsThirdStar
            : isFirst ? FirstLevelsThirdStar
            : ThirdStar;
        long[] stars = trial.Stars(steps, SecondStar, thirdStar);
        for (int slot = 0; slot < 3; slot++)
            row.Members[$"label{slot + 1}Score"] = string.Join(',', colours.Where(colour => colour / 2 == slot)
                .Select(colour => wishes[colour] * worth[colour]));

        if (row.Members.ContainsKey("score1"))
            row.Members["score1"] = (int)(wishes.Max() * EasyShare);

        row.Members["step"] = steps;
        row.Members["starScore"] = string.Join(',', stars);
        return new Figures(steps, trial.ShareWon(steps), trial.ShareOfThreeStars(steps, stars), trial.LostWishes(steps));
    }

    /// <summary>Whether the hand of a lesson brings nearly all that the guest wants.</summary>
    private static bool IsOverTooEarly(LevelPlan plan, Demand demand)
    {
        int tooEarly = Lesson.Scripts[plan.Level - 1].Length + OwnMoves - 1;
        return new Trial(plan, demand, Courses, BeginnersStrength).ShareWon(tooEarly) > ShareOfShortLessons;
    }

    /// <summary>What a piece of each colour is worth with the items that a player has at a shop level for these wishes.</summary>
    public static long[] WorthOf(string[] wishes, int shopLevel)
    {
        long[] worth = [1, 1, 1, 1, 1, 1];
        foreach (var (slot, wish) in wishes.Index())
            OwnedItems.WorthOf(wish, shopLevel).CopyTo(worth, slot * 2);

        return worth;
    }
}
