using QVFW;

namespace ShopCompetitionScene;

/// <summary>Picks a few opponents to choose from: a sure win is a small step up, and a greater one a greater risk.</summary>
internal static class Challenges
{
    /// <summary>How many steps a win may lead up at most, for five paws, four, three and two. Nobody wants to see one.</summary>
    private static readonly double[] reach = [2, 2.8, 5.5, 10];

    /// <summary>The longest list that anybody is shown.</summary>
    public static int Most => reach.Length;

    /// <summary>How many steps each card leads further up than the one before.</summary>
    private const double LeastMore = .25;

    /// <param name="offered">Everybody who may be challenged, the lowest first.</param>
    /// <param name="own">What the player's best line-up scores.</param>
    /// <returns>At most one for each number of paws, the surest first.</returns>
    public static List<OppoPlayer> WorthChoosing(List<OppoPlayer> offered, int grade, int place, long own)
    {
        List<OppoPlayer> chosen = [];
        foreach (var (i, most) in reach.Index())
        {
            var rival = offered.Where(rival => PawsOf(rival) == Odds.Levels - i && (LeadsUp(rival) || StepsTo(rival) <= most))
                .MaxBy(rival => StepsTo(rival) * Odds.Against(rival, own));
            if (rival != null && (chosen.Count == 0 || StepsTo(rival) >= StepsTo(chosen[^1]) + LeastMore))
                chosen.Add(rival);
        }

        // Somebody whom nearly all would beat.
        if (chosen.Count == 0)
            chosen.AddRange(offered.Take(1));

        return chosen;

        int PawsOf(OppoPlayer rival) => Odds.LevelOf(Odds.Against(rival, own));

        bool LeadsUp(OppoPlayer rival) => CompetResultCommand.LeadsUp(grade, Cell.Number(rival.ranknum));

        // The next grade counts for more than all steps of this one.
        double StepsTo(OppoPlayer rival) =>
            LeadsUp(rival) ? double.MaxValue : Math.Max(0, SeasonWay.StepsOf(place) - SeasonWay.StepsOf(Cell.Number(rival.ranknum)));
    }
}
