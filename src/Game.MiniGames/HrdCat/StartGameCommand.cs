/*
 * Picks the starting level from the archive, holds the countdown until the first help is over, and
 * asks for the board.
 */
using MiniGames;

namespace HrdCatScene;

/// <summary>Begins the sliding game at the level that the player has reached.</summary>
public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.HrdCatGameUIForm)
{
    protected override void Begin()
    {
        var play = HrdCatDataProxy.Current;
        play.currentLevelIdx = Math.Min(Facade.InstanceProxy<HrdCatArchiveProxy>().Level, Gloabal.ProConst.SmallGameTopLevel.HrdCat);
        // Set before AfterFirstHelp, so that a callback run at once is not overwritten.
        Host.isRealBegin = false;
        play.bPause = true;
        AfterFirstHelp(() =>
        {
            Host.isRealBegin = true;
            play.bPause = false;
        });
        SendNotification(ProConst.Notify.COMMAND_ShowMain, play.currentLevelIdx);
    }
}
