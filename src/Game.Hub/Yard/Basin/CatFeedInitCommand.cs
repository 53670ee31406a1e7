using QVFW;

namespace Davo3VScene;

/// <summary>Sends the state of the basin to its dialog, and then the food in the bag.</summary>
public sealed class CatFeedInitCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var basin = CatBasinOutput.OfUsedBasin();
        QVFW.Log.ShowDebugLog(
            $"--CatFeedInitCommand-- remainTime:{basin.timeLength} feedProxy foodNum:{basin.basinFoodNum}", DebugLevel.Info, GetType());
        SendNotification(Define.Notify.CatFeed_Basin, basin);
        SendCommand(Define.Command.CatFeed_OutputCatFood);
    }
}
