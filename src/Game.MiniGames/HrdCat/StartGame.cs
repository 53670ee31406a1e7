using MiniGames;

namespace HrdCatScene;

/// <summary>Sets up the sliding game, and takes it down.</summary>
public sealed class StartGame() : GameShell<StartGameCommand, EndGameCommand, OpenResultCommand>(
    ProConst.Notify.COMMAND_ShowFinish, () => [new HrdCatDataProxy(), new HrdCatArchiveProxy()]);

public sealed class EndGameCommand() : GameEndCommand(ProConst.UIForm.HrdCatGameUIForm)
{
    protected override void Stop() => HrdCatAudioMgr.Instance.StopBgMusic();
}
