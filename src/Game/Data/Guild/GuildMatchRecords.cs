using QVFW;

namespace Dialog3D;

/// <summary>The server's last good answer to each request of the guild match.</summary>
[Serializable]
public class GuildMatchData : BaseData
{
    public GuildActiveResponse? activesRes;
    public GuildActivesJoinNumResponse? activeJoinNum;
    public GuildActivesUpLoadResponse? upLoadResponse;
    public GuildActiveRankResponse? rankResponse;
    public GuildActiveRankPlayerResponse? rankPlayerResponse;
    public GuildShopTimeResponse? shopTimeResponse;
}

[Serializable]
public class GuildActivesRequest
{
    public string uid = "";
    public string channel = "";
    public string version = "";

    /// <summary>The game server that the player belongs to.</summary>
    public string sid = "";
}

[Serializable]
public class GuildActiveResponse
{
    public GuildActivesResData? STE;
}

[Serializable]
public class GuildActivesResData
{
    public long stimes; // Unix seconds, like the end; 1 when no match is announced
    public long etimes;
    public int gametheme; // 1 to 5
    public string levelstr = ""; // the boards of each day's plays, days between vertical bars
    public string rewards = ""; // of each rank, between "#"
    public int late; // 1 for who joined the guild after the end, and has no part in its prize

    /// <summary>The number of the match. A later match has a higher one.</summary>
    public int id;
}

[Serializable]
public class GuildActivesJoinNumRequest
{
    public string uid = "";
    public string channel = "";
    public string version = "";
    public string sid = "";
    public string gid = "";

    /// <summary>The theme of the match that the player knows of. The server refuses requests for another one.</summary>
    public int gametheme;
}

[Serializable]
public class GuildActivesJoinNumResponse
{
    /// <summary>How many members of the guild take part.</summary>
    public int STE;
}

[Serializable]
public class GuildActivesUploadRequest
{
    public string uid = "";
    public string channel = "";
    public string version = "";
    public string gid = "";

    /// <summary>What a play has gathered; 0 only asks for the team.</summary>
    public int counts;
    public int gametheme;

    /// <summary>The guild's emblem, and below it its name.</summary>
    public string gheadid = "";
    public string gnames = "";

    /// <summary>The team that the server has named before; 0 with a question for it.</summary>
    public int team;
    public long play; // the same for each try to hand in one result
}

[Serializable]
public class GuildActivesUpLoadResponse
{
    public int STE; // the player's team; below 1 when the upload was refused
}

[Serializable]
public class GuildActiveRankRequest
{
    public string uid = "";
    public string channel = "";
    public string version = "";
    public string gid = "";
    public int team;
    public int gametheme;
}

[Serializable]
public class GuildActiveRankResponse
{
    public List<GuildActiveRankResData>? STE;
}

/// <summary>A guild in the ranking.</summary>
[Serializable]
public class GuildActiveRankResData
{
    public string id = "";
    public string gid = "";
    public string gheadid = "";

    /// <summary>What the guild has gathered.</summary>
    public string counts = "";

    /// <summary>Isn't filled in.</summary>
    public string times = "";
    public string types = ""; // the theme
    public string gnames = "";
    public string team = "";
}

[Serializable]
public class GuildActiveRankPlayersRequest
{
    public string uid = "";
    public string channel = "";
    public string version = "";
    public string gid = "";
    public string team = "";
    public int gametheme;
}

[Serializable]
public class GuildActiveRankPlayerResponse
{
    public List<GuildActiveRankPlyerData>? STE;
}

/// <summary>What a member has gathered for the guild.</summary>
[Serializable]
public class GuildActiveRankPlyerData
{
    public string uid = "";
    public string gid = "";
    public string counts = "";

    /// <summary>Isn't filled in.</summary>
    public string times = "";

    /// <summary>The theme of the match.</summary>
    public string types = "";
    public string team = "";
    public string names = ""; // coded
    public string headid = "";
    public string vip = "";
}

[Serializable]
public class GuildShopTimeRequest
{
    public string uid = "";
    public string channel = "";
    public string version = "";
}

[Serializable]
public class GuildShopTimeResponse
{
    public GuildShopTime? STE;
}

[Serializable]
public class GuildShopTime
{
    public long stimes; // Unix seconds, like the end
    public long etimes;
}
