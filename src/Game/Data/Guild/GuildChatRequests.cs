namespace Dialog3D;

[Serializable]
public class ChatRecordRequest
{
    public string uid = "";
    public string gid = "";
}

/// <summary>Asks for messages that were missed.</summary>
[Serializable]
public class MissChatRequest
{
    public string uid = "";
    public string gid = "";
    public string xxid = ""; // their numbers, each followed by a comma
}

[Serializable]
public class ChatRecordResponse
{
    public List<GuildChatMsg>? STE;
}

/// <summary>A message to be stored, which gets its number by that.</summary>
[Serializable]
public class ChatMsgRequest
{
    public string uid = "";
    public string gid = "";
    public string headid = "";
    public string names = "";
    public string contents = "";
    public string tipsid = "";

    /// <summary>See <see cref="GuildMessageKind"/>. The other fields are those of <see cref="GuildChatSimpleMsg"/>.</summary>
    public string tipstype = "";
    public string types = "";
    public string vip = "0";
    public string viptype = "";
}

[Serializable]
public class ChatMsgResponse
{
    public ChatMsgResData? STE;
}

[Serializable]
public class ChatMsgResData
{
    public string tipsid = "";
    public string tipstype = "";
    public string types = "";
    public int helpint; // how many have helped by now
    public string prize = ""; // what a red packet may hold, see GuildMessageKind.RedPacket
    public int xxid;
}

/// <summary>Collects the power that members have given.</summary>
[Serializable]
public class HelpFinishRequest
{
    public string uid = "";
    public string gid = "";

    /// <summary>The id of the message in the chat: a request for power, or a red packet.</summary>
    public string tipsid = "";
}

[Serializable]
public class GuildVipRedPackRequest : HelpFinishRequest;
