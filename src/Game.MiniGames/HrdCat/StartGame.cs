using MiniGames;

namespace HrdCatScene;

/// <summary>Sets up the sliding game, and takes it down.</summary>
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
        Proxy(new HrdCatDataProxy());
        Proxy(new HrdCatArchiveProxy());
    }
}

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.HrdCatGameUIForm)
{
    protected override void Stop() => HrdCatAudioMgr.Instance.StopBgMusic();
}
