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
        // Made here, it tells everybody of the back key from the start.
        _ = KVX.VantorFunction.Instance;
        World.Current.Pointer.PlayTap = sound => AudioComponent.PlayClipAtPoint(sound);
        hasInit.Value = true;
    }
}
