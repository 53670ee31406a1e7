using Engine;
using QVFW;

namespace Gloabal;

/// <summary>Prepares what lives as long as the game. Every scene asks for it, only the first time counts.</summary>
public sealed class StartupCommand : BaseCommand
{
    private static readonly PerWorld<bool> hasInit = new(() => false);

    public override void Execute(INotification notification)
    {
        if (hasInit.Value)
        {
            return;
        }
        SysConfig.InitGameConfig();
        SceneManager.CreateInstance();
        hasInit.Value = true;
    }
}
