using LevelScene;
using static LevelScene.ProConst.Notify;

namespace StallMatchScene;

/// <summary>Starts the prepared duel when the player has the power for it. Nothing is charged here.</summary>
public sealed class CheckPlayCommand : LevelCommand
{
    protected override void Run(INotification notification)
    {
        if (IsCanStartGame())
            SendCommand(COMMAND_PlayLevel);
    }

    /// <summary>Offers power when the player has too little.</summary>
    private static bool IsCanStartGame()
    {
        if (LevelProxies.Player.power >= StallProxies.Prepared.power)
            return true;

        BuyPowerCommand.Open();
        ShowTip("体力不足");
        return false;
    }
}
