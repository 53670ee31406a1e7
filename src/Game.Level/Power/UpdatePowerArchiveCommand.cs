using KVX.Rule;
using QVFW;
using static LevelScene.ProConst.ConstValue;
using static LevelScene.ProConst.Notify;
using static LevelScene.ProConst.NotifyType;

namespace LevelScene;

/// <summary>The only place where the stored power changes. It runs every second, which isn't logged.</summary>
public sealed class UpdatePowerArchiveCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var proxy = ProxyCollection.playerProxy;
        int power = LevelProxies.Player.power;
        if (notification.Type != COMMAND_UpdatePowerTime)
            QVFW.Log.ShowDebugLog($"COMMAND_{notification.Type}", DebugLevel.Info, GetType());

        switch (notification.Type, notification.Body)
        {
            case (COMMAND_AddPower4Time, int points) when power < MaxPower:
                // The stamp first, so that it is saved with the power and the same time is never credited twice.
                proxy.UpdatePowerTimestamp(Time.currentStamp);
                proxy.UpdatePower(Math.Min(MaxPower, power + points));
                break;
            case (COMMAND_CostPower, int cost):
                proxy.UpdatePower(Math.Max(0, power - cost));
                break;
            case (ProConst.NotifyType.COMMAND_BuyPower, int points) when LevelProxies.Player.addPowerTimes <= BuyPowerCommand.DailyLimit:
                proxy.BuyPower(points);
                break;
            case (COMMAND_UpdatePowerTime, int seconds):
                proxy.UpdatePowerTime(seconds);
                if (seconds == PowerTimer)
                    SendCommand(COMMAND_UpdatePower, 1, COMMAND_AddPower4Time);
                break;
            case (COMMAND_UpdatePowerTimestamp, string stamp):
                proxy.UpdatePowerTimestamp(stamp);
                break;
        }
    }
}
