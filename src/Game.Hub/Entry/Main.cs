using Engine;
using Gloabal;
using QVFW;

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

/// <summary>Does nothing: the hub ends with its scene, and whoever leaves it says where to.</summary>
[PublicAPI]
public sealed class EndGameCommand : BaseCommand;
