namespace Davo3VScene;

public sealed class GetFishAndPlantADRewardNewCommand : OneHourRewardCommand
{
    protected override bool Pay(YardHarvestTool tool)
    {
        tool.CountOneHourAdvert();
        return true;
    }
}
