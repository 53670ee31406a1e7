using Dialog3D;

namespace ShopCompetitionScene;

/// <summary>What the hub's leaderboard shows of the season.</summary>
public static class SeasonStanding
{
    public static void Register()
    {
        ContestStanding.Current.GetGrade = () =>
        {
            var archive = Facade.GetInstance().InstanceProxy<ShopCompetitionArchiveProxy>();
            // The save keeps the grade of a season that is over until its awards have been dealt with. The new one begins at the bottom.
            var standing = archive.HasRedPoint() ? new ShopCompetitionArchive() : archive.ShopCompetition_Archive!;
            return (standing.duanwei, standing.rangNum);
        };
        ContestStanding.Current.GetSyncRank =
            deliver => Facade.GetInstance().InstanceProxy<ShopCompetitionDataProxy>().GetSyncRank(deliver);
    }
}
