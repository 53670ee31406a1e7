/*
 * Sets the level that GameStart opens later, with saved progress capped at the last level.
 */
using MiniGames;

namespace CatGameScene;

public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.CatMainUIForm)
{
    protected override void Begin()
    {
        SendNotification(ProConst.Notify.COMMAND_ShowMain);
        Main.Instance.currentLevelIdx = Math.Min(Host.Game!.Progress.Level, Main.levelCount);
    }
}
