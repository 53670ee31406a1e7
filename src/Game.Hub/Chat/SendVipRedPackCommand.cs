using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

/// <summary>Celebrates a new VIP card, "1" for a month and "2" for life, with a red packet for the guild.</summary>
public sealed class SendVipRedPackCommand : GuildShareCommand
{
    private const float SecondsInRoom = 1;

    public bool HasChatDialog => UIManager.GetInstance().HasUI(Define.UIName.GuildChatRoom);

    public override void Execute(INotification notification)
    {
        string card = notification.Body?.ToString() ?? "";
        if (!ProxyCollection.userProxy.isVip)
            return;

        Guild.FindMyGuild(guild =>
        {
            if (guild > 0)
                Send(card, guild);
        }, needwait: false);
    }

    private void Send(string card, int guild)
    {
        var message = MakeMessage(guild, GuildMessageKind.RedPacket);
        message.viptype = card;
        Guild.SendMsgToHttpServer(message, reply =>
        {
            if (reply == null)
            {
                Engine.Log.Error("发送 VIP红包失败");
                return;
            }

            message.contents = reply.prize;
            message.tipsid = reply.tipsid;
            message.xxid = reply.xxid;
            SendToChatRoomRedPack(message);
        });
    }

    private void SendToChatRoomRedPack(GuildChatSimpleMsg message) =>
        SendToRoom(message, _ => VantorFunction.WaitThread(SecondsInRoom, () =>
        {
            if (!HasChatDialog)
                ChatRoomLink.LeaveGuildRoom();
        }));
}
