using Engine;
using Gloabal;

namespace ServerTestScene;

/// <summary>Starts the load test of the server. No screen of the game leads here.</summary>
public sealed partial class Main : Component
{
    public void Construct()
    {
        var facade = Facade.GetInstance(() => new Facade());
        facade.SendDisposableCommand<StartupCommand>();
        facade.SendDisposableCommand<StartGameCommand>();
    }

    protected override void Created() => Construct();
}
