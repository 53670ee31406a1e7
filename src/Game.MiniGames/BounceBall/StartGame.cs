using MiniGames;

namespace BounceBallScene;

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
        Proxy(new BounceBallDataProxy());
        Proxy(new BounceBallArchiveProxy());
    }
}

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

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.MainUIForm)
{
    protected override void Stop() => BounceBallAudioMgr.Instance.StopBgMusic();
}

/// <summary>Ends a level of the bouncing balls, and goes on to the next one or plays it again.</summary>
public sealed class OpenResultCommand : LevelResultCommand
{
    private static Main Root => Main.Instance;
    private static BounceBallAudioMgr Audio => BounceBallAudioMgr.Instance;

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
