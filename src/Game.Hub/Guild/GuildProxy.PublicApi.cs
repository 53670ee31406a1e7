namespace Dialog3D;

public partial class GuildProxy
{
    [PublicAPI]
    public void RemoveMsgFromList(GuildChatSimpleMsg message) => messages.RemoveAll(known => known == message);

    [PublicAPI]
    public GuildChatSimpleMsg CloneChatSimpleMsg(GuildChatSimpleMsg message)
    {
        var copy = message.Clone();
        copy.viptype = message.viptype;
        copy.isDelete = "0";
        return copy;
    }

    /// <summary>The line that shows when a message was sent.</summary>
    [PublicAPI]
    public GuildChatSimpleMsg SimpleTime(GuildChatSimpleMsg message) => GuildMessageList.TimeOf(message);

    /// <summary>The player's own id if they are the president, else "". It doesn't tell who else is.</summary>
    [PublicAPI]
    public string HuizhangUserId() => IsHuizhang(User.userId) ? User.userId : "";
}
