using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>Takes away the cat that a dialog shows.</summary>
public sealed class Delete3DCatCommand : BaseCommand
{
    public override void Execute(INotification notification) => World.Current.Find("3dCatRoot")?.DestroyNow();
}
