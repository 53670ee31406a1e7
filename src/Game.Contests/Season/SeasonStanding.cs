using Dialog3D;

namespace ShopCompetitionScene;

/// <summary>What the hub's leaderboard shows of the season.</summary>
public static class SeasonStanding
{
    public static void Register()
    {
        ContestStanding.Current.GetGrade = () =>
        {
            var saved = Facade.GetInstance().InstanceProxy<ShopCompetitionArchiveProxy>().ShopCompetition_Archive!;
            return (saved.duanwei, saved.rangNum);
        };
        ContestStanding.Current.GetSyncRank =
            deliver => Facade.GetInstance().InstanceProxy<ShopCompetitionDataProxy>().GetSyncRank(deliver);
    }
}
