using Gloabal;
using MiniGames;
using QVFW;
using Shared = Gloabal.ProConst.Notify;

namespace CatchDollScene;

/// <summary>The claw machine is free to play. It stands in the cafe by itself, and has no row in the game machine's list.</summary>
public sealed class CatchDollGame : MiniGame
{
    public override string Id => "";

    public override string SceneName => ClawMachine.SceneName;

    public override Type Entry => typeof(StartGame);

    public override long NewsTime => new CatchDollArchiveProxy().CatchDoll_Archive.NextRipeTime;
}

public sealed class StartGame() : GameShell<StartGameCommand, EndGameCommand, CatchDollFinishCommand>(
    ProConst.Notify.COMMAND_ShowFinishUI, () => [new CatchDollArchiveProxy(), new CatchDollDataProxy(), new CatchDollEggsDataProxy()])
{
    protected override void RegisterCommand()
    {
        base.RegisterCommand();
        SharedCommand<CreateDummyCommand>(Shared.COMMAND_CreateDummyData);
        Command<CatchDollCommand>(ProConst.Notify.COMMAND_CatchDoll);
        SharedCommand<ShowTipCommand>(Shared.COMMAND_ShowTip);
    }
}

/// <summary>The machine has no result to show.</summary>
public sealed class CatchDollFinishCommand : BaseCommand;
