/*
 * Opens the main form, starts the music, then sets CurLevel before StartGameLevel; progress 12
 * with a top level of 10 plays 10.
 */
using MiniGames;

namespace BounceBallScene;

public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.MainUIForm)
{
    private static Main Root => Main.Instance;

    protected override void Begin()
    {
        SendNotification(ProConst.Notify.COMMAND_ShowMain);
        BounceBallAudioMgr.Instance.PlayMusic(MusicType.Bg);
        Root.CurLevel = Math.Min(Host.Game!.Progress.Level, Host.Game.TopLevel);
        Root.StartGameLevel();
        AfterFirstHelp();
    }
}
