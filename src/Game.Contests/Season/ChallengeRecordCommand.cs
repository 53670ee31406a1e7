using QVFW;

namespace ShopCompetitionScene;

public sealed class ChallengeRecordCommand : FormCommand
{
    protected override void Run(INotification notification)
    {
        Forms.ShowUIForms(ProConst.UIForm.ChallengRecordUIForm);
        SeasonProxies.Season.GetMatchRecord();
    }
}
