using MiniGames;

namespace CatGameScene;

public sealed class StartGame : GameShell
{
    protected override void RegisterCommand()
    {
        Command<StartGameCommand>(Gloabal.ProConst.Notify.COMMAND_StartGame);
        Command<EndGameCommand>(Gloabal.ProConst.Notify.COMMAND_EndGame);
        Command<OpenResultCommand>(ProConst.Notify.COMMAND_ShowFinish);
    }

    protected override void RegisterProxy()
    {
        Proxy(new CatGameDataProxy());
        Proxy(new CatGameArchiveProxy());
    }
}

public sealed class StartGameCommand() : GameStartCommand(ProConst.UIForm.CatMainUIForm)
{
    protected override void Begin()
    {
        SendNotification(ProConst.Notify.COMMAND_ShowMain);
        Main.Instance.currentLevelIdx = Math.Min(Host.Game!.Progress.Level, Main.levelCount);
    }
}

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.CatMainUIForm)
{
    protected override void Stop()
    {
        Main.Instance.GameEnd();
        CatGameAudioMgr.Instance.StopBgMusic();
    }
}

/// <summary>Ends a level of the cat game, and goes on to the next one or plays it again.</summary>
public sealed class OpenResultCommand : LevelResultCommand
{
    private static Main Root => Main.Instance;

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
