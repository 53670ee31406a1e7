using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>Leaves the guild's room a while after its chat was closed, unless it is opened again.</summary>
public sealed class LogoutChatRoomCommand : BaseCommand
{
    private const float Seconds = 15;

    private static readonly SoleWait wait = new();

    public bool HasChatDialog => UIManager.GetInstance().HasUI(Define.UIName.GuildChatRoom);

    public override void Execute(INotification notification) => wait.Begin(Seconds, () =>
    {
        if (HasChatDialog)
            return;

        Engine.Log.Info("关闭聊天室15秒钟后自动断开连接");
        ChatRoomLink.LeaveGuildRoom();
    });
}
