using MiniGames;

namespace BounceBallScene;

/// <summary>Sets up the game of the bouncing balls, and takes it down.</summary>
public sealed class StartGame() : GameShell<StartGameCommand, EndGameCommand, OpenResultCommand>(
    ProConst.Notify.COMMAND_ShowFinish, () => [new BounceBallDataProxy(), new BounceBallArchiveProxy()]);

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.MainUIForm)
{
    protected override void Stop() => BounceBallAudioMgr.Instance.StopBgMusic();
}
