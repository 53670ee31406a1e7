using Engine;
using Gloabal;
using QVFW;

namespace BootScene;

/// <summary>The first scene: brings the game up and hands over to the next one.</summary>
public sealed class StartGame : Component
{
    private const string StartupGame = "StartupGame";
    private const string SwitchScene = "SwitchScene";
    private const string StartGameName = "StartGame";
    private const string EndGame = "EndGame";

    protected override void Created()
    {
        var facade = Facade.GetInstance();
        facade.RegisterCommand<StartupCommand>(StartupGame);
        facade.RegisterCommand<SwitchSceneCommand>(SwitchScene);
        facade.RegisterCommand<StartGameCommand>(StartGameName);
        facade.RegisterCommand<EndGameCommand>(EndGame);
    }

    protected override void Started()
    {
        Facade.GetInstance().SendCommand(StartupGame);
        Facade.GetInstance().SendCommand(StartGameName);
    }

    protected override void Destroyed()
    {
        foreach (string name in (string[])[SwitchScene, StartupGame, StartGameName, EndGame])
            Facade.GetInstance().RemoveCommand(name);
    }
}

public sealed class StartGameCommand : LoggedCommand
{
    protected override void Run(INotification notification) => SendCommand("EndGame");
}

public sealed class EndGameCommand : LoggedCommand
{
    protected override void Run(INotification notification) => SendCommand(
        "SwitchScene", new SwitchSceneData { nextSceneName = "LoginScene", minShowLoadingTime = 0 }, SwitchSceneCommand.SwitchToScene);
}
