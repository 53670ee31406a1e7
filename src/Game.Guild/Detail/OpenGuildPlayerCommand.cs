using QVFW;

namespace Dialog3D;

/// <summary>Opens the card of the member in the body.</summary>
public sealed class OpenGuildPlayerCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog($"gid:{notification.Body}{notification.Type}", DebugLevel.Info, GetType());
        SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildSetting, notification.Body);
    }
}
