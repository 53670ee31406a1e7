using QVFW;

namespace ShopCompetitionScene;

public sealed class RankAwardCommand : FormCommand
{
    protected override void Run(INotification notification)
    {
        // Whoever is offered there belongs to the season that has ended, and a match against them would not count.
        Forms.CloseUIForms(ProConst.UIForm.OpponentSetUIForm);
        Forms.ShowUIForms(ProConst.UIForm.RankAwardUIform);
        SeasonProxies.Season.GetRankAwardList();
    }
}
