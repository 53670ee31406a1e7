using Gloabal;

namespace Davo3VScene;

/// <summary>Gives an hour's output for diamonds.</summary>
public sealed class GetFishAndPlantRewardNewCommand : OneHourRewardCommand
{
    public const int Diamonds = 36;

    protected override bool Pay(YardHarvestTool tool)
    {
        if (ProxyCollection.bagProxy.Spend(MoneyConsumeType.FishAndPlant, MoneyType.Diamond, Diamonds))
            return true;

        MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Diamond, Diamonds);
        return false;
    }
}
