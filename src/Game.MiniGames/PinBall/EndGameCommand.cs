/*
 * Ends the duel when the player leaves: it settles a decided match, stops the duel, stores the map
 * index and silences the music.
 */
using MiniGames;

namespace PinBallScene;

/// <summary>Leaves the pinball duel, which settles a match that is decided.</summary>
public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.PinBallForm)
{
    private static Main Root => Main.Instance;
    private PinBallArchiveProxy PinBall => Facade.InstanceProxy<PinBallArchiveProxy>();
    private static GameMgr Game => GameMgr.Instance;
    private static AudioMgr Audio => AudioMgr.Instance;

    protected override void Stop()
    {
        // Must come before ExitGame, which sets IsDecided back to false.
        if (Root.IsDecided)
            PinBallFinishCommand.SettleMatch();

        Root.ExitGame();
        PinBall.SaveMapIdx(Game.nMapIndex);
        Audio.StopBgMusic();
    }
}
