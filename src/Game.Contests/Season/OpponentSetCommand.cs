using QVFW;
using static ShopCompetitionScene.ProConst.Notify;
using static ShopCompetitionScene.ProConst.NotifyType;

namespace ShopCompetitionScene;

/// <summary>Opens the choice of opponents when their list has come, or shows another list there.</summary>
public sealed class OpponentSetCommand : FormCommand
{
    protected override void Run(INotification notification)
    {
        if (notification.Type == COMMAND_ShowOppoPlayer)
            Forms.ShowUIForms(ProConst.UIForm.OpponentSetUIForm);

        if (notification.Type is COMMAND_ShowOppoPlayer or COMMAND_UpdateOppoPlayer)
            SendNotification(COMMAND_ShowOpponentSetUI, notification.Body, notification.Type);
    }
}
