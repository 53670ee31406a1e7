namespace Davo3VScene;

/// <summary>Gives an hour's output for an advert.</summary>
public sealed class GetFishAndPlantADRewardNewCommand : OneHourRewardCommand
{
    protected override bool Pay(YardHarvestTool tool)
    {
        tool.CountOneHourAdvert();
        return true;
    }
}
