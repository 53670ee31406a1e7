namespace Dialog3D;

/// <summary>A message of the guild chat as the server keeps it.</summary>
[Serializable]
public class GuildChatMsg : IComparable<GuildChatMsg>
{
    public string tipsid = "0"; // of messages that others act on later
    public string uid = "";
    public string gid = "";
    public string names = "";
    public string headid = "";
    public string tipstype = ""; // see GuildMessageKind
    public string helpint = "0"; // how many have helped
    public string helppeople = ""; // their names, each followed by a comma
    public string helpuid = ""; // and their ids
    public string contents = "";
    public long times;
    public string vip = "0";
    public int xxid = -1; // the server's number of the message; below 1 without one
    public string viptype = ""; // of a red packet: "2" for the lifetime card

    public int CompareTo(GuildChatMsg? other) => times.CompareTo(other?.times ?? 0);
}
