using QVFW;

namespace Dialog3D;

/// <summary>Opens the card of the player in the body, who was tapped in a ranking.</summary>
public sealed class OpenRankPlayerCmd : BaseCommand
{
    public override void Execute(INotification notification) =>
        SendInstanceCommand<ShowDialogCommand>(Define.UIName.RankPlayerDialog, notification.Body);
}
