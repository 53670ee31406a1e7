namespace Dialog3D;

/// <summary>A message as the chat lists it, and as members send it to each other.</summary>
[Serializable]
public class GuildChatSimpleMsg : GuildChatMsg
{
    public string types = ""; // "1" for a new message, "2" for a change of one
    public string isDelete = "0"; // "1" withdraws the message with the same tipsid

    /// <summary>A copy to be sent as a message of its own.</summary>
    public GuildChatSimpleMsg Clone()
    {
        var copy = (GuildChatSimpleMsg)MemberwiseClone();
        copy.xxid = -1;
        copy.viptype = "";
        return copy;
    }
}
