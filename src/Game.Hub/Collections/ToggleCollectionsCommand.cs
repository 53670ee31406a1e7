using Gloabal;
using QVFW;

namespace Dialog3D;

/// <summary>An item of the collection, and whether the player has it.</summary>
public sealed record CollectionsData(string id, CollectionsSourceInfo info, bool gained);

/// <summary>Asks the dialog to show the page in the body.</summary>
public sealed class ToggleCollectionsCommand : BaseCommand
{
    public override void Execute(INotification notification) => SendNotification(Define.Notify.Collections_ChangePage, notification.Body);
}
