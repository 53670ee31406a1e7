using MiniGames;

namespace CatGameScene;

/// <summary>Ends a level of the cat game, and goes on to the next one or plays it again.</summary>
public sealed class OpenResultCommand : LevelResultCommand
{
    private static Main Root => Main.Instance;

    protected override string Mishap => "猫咪掉到鱼缸外面了";

    protected override int Level => Root.currentLevelIdx;

    protected override RunResult Finish()
    {
        var attempt = CatGameDataProxy.Current;
        CatGameAudioMgr.Instance.PlayMusic(attempt.isSucess ? MusicType.Sucess : MusicType.Fail);
        return new RunResult(attempt.isSucess, attempt.playTime);
    }

    protected override void NextLevel()
    {
        Root.nextStart();
        CatGameAudioMgr.Instance.PlayMusic(MusicType.Bg);
    }

    protected override void RestartGame() => Root.ReStart();
}
