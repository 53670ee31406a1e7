using Dialog3D;
using QVFW;

namespace Davo3VScene;

/// <summary>Takes the harvest in the body.</summary>
public class GetFishAndPlantRewardCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var harvest = (GetFishAndPlantInputData)notification.Body!;
        SendInstanceCommand<CloseDialogCommand>(Define.UI.GetFishAndPlantUIForm);
        if (HarvestKind.Of(harvest.type).Tool is { } tool)
            Take(tool, harvest.rewardList);
    }

    protected virtual void Take(YardHarvestTool tool, List<string> items) => tool.GetReward(items, isDouble: false);
}
