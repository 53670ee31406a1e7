/*
 * Claims a win that only waits for the confetti, then stops the music.
 */
using MiniGames;

namespace RollDownScene;

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.RollDownForm)
{
    protected override void Stop()
    {
        Main.Instance.floor.Object.GetBelow<Ground>()?.WinAtOnce();
        RollDownAudio.Instance.StopBgMusic();
    }
}
