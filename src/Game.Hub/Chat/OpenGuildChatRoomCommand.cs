using QVFW;

namespace Dialog3D;

/// <summary>Opens the guild's chat unless it is open.</summary>
public sealed class OpenGuildChatRoomCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (!UIManager.GetInstance().HasUI(Define.UIName.GuildChatRoom))
            SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildChatRoom);
    }
}
