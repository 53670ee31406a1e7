using QVFW;

namespace Dialog3D;

/// <summary>Opens the guild whose number is the message's type.</summary>
public sealed class OpenGuildDetailCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog($"gid:{notification.Body}{notification.Type}", DebugLevel.Info, GetType());
        SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildDetail, notification.Type);
    }
}
