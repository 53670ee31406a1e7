namespace Dialog3D;

/// <summary>The answer to most requests about guilds: a code that each request reads in its own way.</summary>
[Serializable]
public class GuildResponse
{
    /// <summary>
    /// The answer where a request without codes of its own is refused. Any other one means that it was done. An answer without a code
    /// counts as refused too, and not as 0, which often means success.
    /// </summary>
    public const int Refused = -1;

    /// <summary>The answer to somebody who wants to join a guild that chooses its members.</summary>
    public const int Applied = 2;

    public int STE = Refused;
}

[Serializable]
public class SelectGuildRequest
{
    public string uid = "";
}

[Serializable]
public class GuildListRequest
{
    public string uid = "";
    public string pver = "";
    public string channel = "";
}

[Serializable]
public class GuildSerchRequest
{
    /// <summary>What the player looks for.</summary>
    public string names = "";
    public string uid = "";
}

[Serializable]
public class GuildListResponse
{
    public List<GuildListData>? STE;
}

/// <summary>A guild in the list.</summary>
[Serializable]
public class GuildListData
{
    public string id = "";
    public string headid = ""; // the emblem
    public string names = "";
    public string lvg = ""; // the lowest shop level that may join
    public string nump = ""; // the most members
    public string numpstr = ""; // the members
    public int applytype; // not 0 once the player has applied
}

[Serializable]
public class GuildDetailRequest
{
    public string id = "";
}

[Serializable]
public class GuildDetailResponse
{
    public GuildDetailData? STE;
}

/// <summary>A guild with its members. The short names mean the same as in <see cref="GuildListData"/>.</summary>
[Serializable]
public class GuildDetailData
{
    public string id = "";
    public string headid = "";
    public string names = "";
    public string lvg = "";
    public string nump = "";
    public string numpstr = "";
    public string types = ""; // see GuildDoor
    public string contents = ""; // the description
    public List<GuildDetailPeoples> peoples = [];
}

/// <summary>A member of a guild.</summary>
[Serializable]
public class GuildDetailPeoples
{
    public string uid = "";
    public string l_time = ""; // the last login, as a date and time
    public string zhiwei = ""; // see GuildRank
    public string gid = "";
    public string storeing = ""; // the shop's score
    public string names = ""; // mostly in Base64
    public string headid = "";
    public string halltime = ""; // the shop's level
    public string bfen4 = ""; // "1" for a VIP
}

/// <summary>What joining a guild depends on.</summary>
public class Guildinfo
{
    public string gid = "";
    public string curNum = "";
    public string maxNum = "";
    public string linmitLv = "";
}

[Serializable]
public class GuildCreatRequest
{
    public string names = "";
    public string uid = "";
    public string headid = "";

    /// <summary>See <see cref="GuildDoor"/>.</summary>
    public string types = "";

    /// <summary>The description.</summary>
    public string contents = "";

    /// <summary>The lowest shop level that may join.</summary>
    public string ulv = "";
}

[Serializable]
public class GuildCreatResponse
{
    public GuildCreatData? STE;
}

[Serializable]
public class GuildCreatData
{
    public string gid = ""; // below 1 when refused
    public string tips = ""; // and why
}

[Serializable]
public class JoinGuildRequest
{
    public string uid = "";
    public string gid = "";
    public string names = "";
    public string headid = "";
    public string vip = "";
}

/// <summary>Accepts an application.</summary>
[Serializable]
public class AgreeJoinGuildRequest : JoinGuildRequest
{
    public string tipsid = ""; // the application's message in the chat
}

[Serializable]
public class DisAgreeJoinGuildRequset : JoinGuildRequest
{
    public string tipsid = "";
}

[Serializable]
public class SetGuildIdfyRequest
{
    public string uid = "";
    public string gid = "";
    public string types = ""; // the new rank
}

/// <summary>Leaves a guild, or removes a member from it.</summary>
[Serializable]
public class LeaveGuildRequest
{
    public string uid = ""; // who leaves
    public string gid = "";
    public string types = ""; // "1" when the president leaves
    public string outs = ""; // "1" by themselves, "2" removed
    public string adminid = ""; // who removes them
    public string version = "";
}

[Serializable]
public class GuildUpdateRequest
{
    public string gid = "";
    public string headid = "";

    /// <summary>See <see cref="GuildDoor"/>.</summary>
    public string types = "";

    /// <summary>The description.</summary>
    public string contents = "";

    /// <summary>The lowest shop level that may join.</summary>
    public string lvg = "";
}
