using Gloabal;
using QVFW;

namespace Dialog3D;

public sealed record CollectionsData(string id, CollectionsSourceInfo info, bool gained);

public sealed class ToggleCollectionsCommand : BaseCommand
{
    public override void Execute(INotification notification) => SendNotification(Define.Notify.Collections_ChangePage, notification.Body);
}
