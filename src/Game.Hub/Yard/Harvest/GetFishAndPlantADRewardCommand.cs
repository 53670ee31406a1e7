namespace Davo3VScene;

/// <summary>Takes the harvest twice, after an advert.</summary>
public sealed class GetFishAndPlantADRewardCommand : GetFishAndPlantRewardCommand
{
    protected override void Take(YardHarvestTool tool, List<string> items)
    {
        tool.GetReward(items, isDouble: true);
        tool.CountDoubleAdvert();
    }
}
