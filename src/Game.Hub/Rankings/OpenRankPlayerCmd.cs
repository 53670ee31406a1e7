using QVFW;

namespace Dialog3D;

public sealed class OpenRankPlayerCmd : BaseCommand
{
    public override void Execute(INotification notification) =>
        SendInstanceCommand<ShowDialogCommand>(Define.UIName.RankPlayerDialog, notification.Body);
}
