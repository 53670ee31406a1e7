/*
 * Describes the duel to the game machine by its id, scene, archive and entry type. StartGame hands
 * the shell its three commands and a factory for the two proxies, and itself adds only the shared
 * command for dummy data.
 */
using Gloabal;
using MiniGames;

namespace PinBallScene;

/// <summary>How the pinball duel joins the game machine, and what it is made of.</summary>
public sealed class PinBallGame : MiniGame
{
    public override string Id => "6";

    public override string SceneName => "PinBallScene";

    public override Type Entry => typeof(StartGame);

    public override IGameArchive Archive => Proxy<PinBallArchiveProxy>();
}

public sealed class StartGame() : GameShell<StartGameCommand, EndGameCommand, PinBallFinishCommand>(
    ProConst.Notify.COMMAND_ShowFinishUI, () => [new PinBallArchiveProxy(), new PinBallDataProxy()])
{
    protected override void RegisterCommand()
    {
        base.RegisterCommand();
        SharedCommand<CreateDummyCommand>(Gloabal.ProConst.Notify.COMMAND_CreateDummyData);
    }
}
