using Dialog3D;

namespace ShopCompetitionScene;

/// <summary>What the hub's leaderboard shows of the season.</summary>
public static class SeasonStanding
{
    /// <summary>The seconds for which a season's ranking is shown: a week, and the half hour in which the next season settles it.</summary>
    private const int TimeOfRanking = (7 * KVX.Rule.Time.TIME_ONE_DAY_HOURS) + 1800;

    public static void Register()
    {
        ContestStanding.Current.GetGrade = () =>
        {
            var saved = Facade.GetInstance().InstanceProxy<ShopCompetitionArchiveProxy>().ShopCompetition_Archive!;

            // The save keeps the grade of a season that is over until its awards have been dealt with. The new one begins at the bottom.
            bool isOutdated = saved.gametime > 0 && KVX.Rule.Time.current > saved.gametime + TimeOfRanking;
            var standing = isOutdated ? new ShopCompetitionArchive() : saved;
            return (standing.duanwei, standing.rangNum);
        };
        ContestStanding.Current.GetSyncRank =
            deliver => Facade.GetInstance().InstanceProxy<ShopCompetitionDataProxy>().GetSyncRank(deliver);
    }
}
