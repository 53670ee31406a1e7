using QVFW;

namespace Davo3VScene;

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
