using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>Starts the hub. It stands last in the scene, as all other objects have to be there.</summary>
public sealed class Main : Component
{
    protected override void Created()
    {
        var facade = Facade.GetInstance();
        facade.SendDisposableCommand<StartupCommand>();
        facade.SendDisposableCommand<StartGameCommand>();
    }
}
