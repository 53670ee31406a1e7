using QVFW;

namespace ShopCompetitionScene;

/// <summary>Picks those opponents who are worth a thought: whoever is harder to beat than another also brings more.</summary>
internal static class Challenges
{
    /// <param name="offered">Everybody who may be challenged, the lowest first.</param>
    /// <param name="own">What the player's best line-up scores.</param>
    /// <returns>At most one for each number of paws, the surest first.</returns>
    public static List<OppoPlayer> WorthChoosing(List<OppoPlayer> offered, int grade, int place, long own)
    {
        var leaps = offered.FindAll(LeadsUp);
        var leap = leaps.Find(rival => PawsOf(rival) < Odds.Levels) ?? leaps.LastOrDefault();
        List<OppoPlayer> chosen = [];
        int mostPaws = 0;

        // From the greatest gain down, only a better chance is a reason to choose a smaller one.
        foreach (var rival in offered.Where(rival => !LeadsUp(rival) || rival == leap).OrderBy(PlaceAfterWin).ThenByDescending(PawsOf))
        {
            if (PawsOf(rival) <= mostPaws)
                continue;

            mostPaws = PawsOf(rival);
            chosen.Insert(0, rival);
        }

        return chosen;

        int PawsOf(OppoPlayer rival) => Odds.LevelOf(Odds.Against(rival, own));

        bool LeadsUp(OppoPlayer rival) =>
            grade < CompetResultCommand.HighestGrade && Cell.Number(rival.ranknum) <= CompetResultCommand.LastPromoted;

        int PlaceAfterWin(OppoPlayer rival) => LeadsUp(rival) ? 0 : Math.Min(place, Cell.Number(rival.ranknum));
    }
}
