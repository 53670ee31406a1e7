using QVFW;
using static ShopCompetitionScene.ProConst.Notify;

namespace ShopCompetitionScene;

public sealed class OpenAwdCommand : FormCommand
{
    protected override void Run(INotification notification)
    {
        Forms.ShowUIForms(ProConst.UIForm.AwardUIform);
        SendNotification(COMMAND_ShowAward);
    }
}
