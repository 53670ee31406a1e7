using MiniGames;

namespace RollDownScene;

/// <summary>Sets up the tower of rolling balls, and shows how a run ended.</summary>
public sealed class StartGame() : GameShell<StartGameCommand, EndGameCommand, RollDownFinishCommand>(
    ProConst.Notify.COMMAND_ShowFinishUI, () => [new RollDownDataProxy(), new RollDownArchiveProxy()])
{
    protected override void RegisterCommand()
    {
        base.RegisterCommand();
        SharedCommand<Gloabal.CreateDummyCommand>(Gloabal.ProConst.Notify.COMMAND_CreateDummyData);
    }
}

public sealed class RollDownFinishCommand : LevelResultCommand
{
    private static Main Root => Main.Instance;

    protected override string Mishap => "毛线球碰到仙人掌了";

    protected override int Level => RollDownMgr.Instance.levelIndex + 1;

    protected override RunResult Finish()
    {
        RollDownDataProxy.Current.UpDataFinish();
        return new RunResult(RollDownDataProxy.Current.RollDown_Data.isWinner, RollDownMgr.Instance.playTime);
    }

    protected override void NextLevel() => Root.NextLevel();

    protected override void RestartGame() => Root.RestartCurrentLevel();
}
