using Engine;
using Gloabal;
using QVFW;

namespace CookingScene;

/// <summary>Starts a kitchen. It stands last in the scene, as the form looks for the object "Script".</summary>
public sealed class Main : Component
{
    protected override void Created() => Construct();

    private static void Construct()
    {
        var facade = Facade.GetInstance();
        facade.SendDisposableCommand<StartupCommand>();
        facade.SendDisposableCommand<StartGameCommand>();
    }
}

/// <summary>Closes the kitchen's form, before the scene is loaded again.</summary>
public sealed class EndGameCommand : BaseCommand
{
    public override void Execute(INotification notification) => UIManager.GetInstance().CloseUI(Define.UI.Of(CookingRun.Record.sceneName));
}

public sealed class InitUICommand : LoggedCommand
{
    protected override void Run(INotification notification) { }
}
