/*
 * Settles a match that is already won, then empties the board and stops the music.
 */
using MiniGames;

namespace RedidAdidovOzara;

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.MatchMasterUIForm)
{
    private static GameMgr Game => GameMgr.Instance;

    protected override void Stop()
    {
        // Must precede Reset, which empties the board and hand it checks.
        Game.WinAtOnce();
        Game.Reset();
        MasterAudioMgr.Instance.StopBgMusic();
    }
}
