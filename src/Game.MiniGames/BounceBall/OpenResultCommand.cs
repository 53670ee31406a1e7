using MiniGames;

namespace BounceBallScene;

/// <summary>Ends a level of the bouncing balls, and goes on to the next one or plays it again.</summary>
public sealed class OpenResultCommand : LevelResultCommand
{
    private static Main Root => Main.Instance;
    private static BounceBallAudioMgr Audio => BounceBallAudioMgr.Instance;

    protected override string Mishap => MapMgr.Instance.IsLostByBiscuit ? "饼干碰到底线啦" : "有道具碰到底线啦";

    protected override int Level => Root.CurLevel;

    protected override RunResult Finish()
    {
        var run = BounceBallDataProxy.Current;
        Audio.PlayMusic(run.isSucess ? MusicType.Sucess : MusicType.Fail);
        return new RunResult(run.isSucess, run.playTime);
    }

    protected override void NextLevel()
    {
        Root.NextLevel();
        Audio.PlayMusic(MusicType.Bg);
    }

    protected override void RestartGame() => Root.StartGameLevel();
}
