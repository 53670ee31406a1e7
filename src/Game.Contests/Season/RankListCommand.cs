using QVFW;

namespace ShopCompetitionScene;

/// <summary>The season's own ranking. The main screen leads to the hub's leaderboard instead.</summary>
public sealed class RankListCommand : FormCommand
{
    protected override void Run(INotification notification)
    {
        Forms.ShowUIForms(ProConst.UIForm.RankListUIForm);
        SeasonProxies.Season.GetRankingList();
    }
}
