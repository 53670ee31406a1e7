using QVFW;

namespace Dialog3D;

/// <summary>Shows the goods in the body anew.</summary>
public sealed class GuildShopUpdateCmd : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (notification.Body != null)
            SendNotification(Define.Command.GuildShopUpdate, notification.Body, notification.Type);
    }
}
