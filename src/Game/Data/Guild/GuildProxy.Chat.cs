using QVFW;

namespace Dialog3D;

/// <summary>The messages of the guild's chat.</summary>
public partial class GuildProxy
{
    /// <summary>The number of a notice that only tells of a new member.</summary>
    public const int JoinedNotice = -11;

    public void AddMsgToList(GuildChatSimpleMsg message) => Guild_Data.listMsg.Add(message);

    public void RemoveMsgByTipsid(GuildChatSimpleMsg message, bool isNeedSendToUdp)
    {
        if (Guild_Data.listMsg.RemoveAll(known => known.tipsid == message.tipsid) > 0) SendNotification(Define.Notify.Guild_ChatAdd, Guild_Data);
    }

    public void GetChatRecordList(Action<List<GuildChatSimpleMsg>?>? callback) => callback?.Invoke(Guild_Data.listMsg);

    public void SendToUdpServer(GuildChatSimpleMsg message)
    {
    }
}
