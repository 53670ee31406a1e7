/*
 * Ends the running level, if any, before stopping the background music.
 */
using MiniGames;

namespace CatGameScene;

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.CatMainUIForm)
{
    protected override void Stop()
    {
        Main.Instance.GameEnd();
        CatGameAudioMgr.Instance.StopBgMusic();
    }
}
