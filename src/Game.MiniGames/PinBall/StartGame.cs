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

public sealed class StartGame : GameShell
{
    protected override void RegisterCommand()
    {
        SharedCommand<CreateDummyCommand>(Gloabal.ProConst.Notify.COMMAND_CreateDummyData);
        Command<StartGameCommand>(Gloabal.ProConst.Notify.COMMAND_StartGame);
        Command<EndGameCommand>(Gloabal.ProConst.Notify.COMMAND_EndGame);
        Command<PinBallFinishCommand>(ProConst.Notify.COMMAND_ShowFinishUI);
    }

    protected override void RegisterProxy()
    {
        Proxy(new PinBallArchiveProxy());
        Proxy(new PinBallDataProxy());
    }
}
