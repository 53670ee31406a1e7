using Dialog3D;
using QVFW;

namespace Davo3VScene;

/// <summary>Offers an hour's output of the store in the body in place of waiting for it.</summary>
public abstract class OneHourRewardCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        int type = (int)notification.Body!;
        SendInstanceCommand<CloseDialogCommand>(Define.UI.GetFishAndPlantUIFormNew);
        if (HarvestKind.Of(type).Tool is not { } tool || !Pay(tool))
            return;

        SendInstanceCommand<ShowDialogCommand>(Define.UI.GetFishAndPlantUIForm,
            new GetFishAndPlantInputData { type = type, rewardList = tool.DrawOneHour(), rewardType = 1 });
    }

    protected abstract bool Pay(YardHarvestTool tool);
}
