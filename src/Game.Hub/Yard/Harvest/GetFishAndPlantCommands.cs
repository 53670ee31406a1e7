using Dialog3D;
using Gloabal;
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

/// <summary>Takes the harvest twice, after an advert.</summary>
public sealed class GetFishAndPlantADRewardCommand : GetFishAndPlantRewardCommand
{
    protected override void Take(YardHarvestTool tool, List<string> items)
    {
        tool.GetReward(items, isDouble: true);
        tool.CountDoubleAdvert();
    }
}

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

public sealed class GetFishAndPlantRewardNewCommand : OneHourRewardCommand
{
    public const int Diamonds = 36;

    protected override bool Pay(YardHarvestTool tool)
    {
        if (ProxyCollection.bagProxy.Spend(MoneyConsumeType.FishAndPlant, MoneyType.Diamond, Diamonds))
            return true;

        SendInstanceCommand<MoneyNotEnoughCommand>(MoneyNotEnoughCommand.MoneyNotEnough_InitData, MoneyType.Diamond);
        return false;
    }
}

public sealed class GetFishAndPlantADRewardNewCommand : OneHourRewardCommand
{
    protected override bool Pay(YardHarvestTool tool)
    {
        tool.CountOneHourAdvert();
        return true;
    }
}
