using MiniGames;

namespace BounceBallScene;

/// <summary>Sets up the game of the bouncing balls, and takes it down.</summary>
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

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.MainUIForm)
{
    protected override void Stop() => BounceBallAudioMgr.Instance.StopBgMusic();
}
