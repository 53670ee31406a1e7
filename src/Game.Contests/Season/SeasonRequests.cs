namespace ShopCompetitionScene;

public readonly record struct ThemeRequest(int uid, int label, int areas);

public readonly record struct OppoPlayerRequest(int uid, int duanwei, int ranknum);

public readonly record struct MatchRecordRequest(int uid);

public readonly record struct RankingListRequest(int uid, int sid);

[Serializable]
public sealed class ThemeList
{
    public ThemeResponseData? STE;
}

[Serializable]
public sealed class ThemeResponseData
{
    public long gametime;
    public long gameendtime;
    public long dtime;
    public long settime;
    public int labelid;
    public int papers;
    public List<ThemeData>? list;
}

/// <summary>The tags that count in a grade, as comma-separated ids.</summary>
[Serializable]
public sealed class ThemeData
{
    public string? id;
    public string? cycle;
    public string? level;
    public string? catLabel;
    public string? zodiziLabel;
    public string? foodLabel;
}

[Serializable]
public sealed class OppoList
{
    public List<OppoPlayer>? STE;
}

[Serializable]
public sealed class OppoPlayer
{
    public string? id;
    public string? uid;
    public string? nick;
    public string? ability;
    public string? headid;
    public string? duanwei;
    public string? ranknum;
    public string? cattype;
    public string? zodizitype;
    public string? foodtype;
    public string? catscore;
    public string? zodiziscore;
    public string? foodscore;
    public string? times;
}

[Serializable]
public sealed class MatchResponseDataList
{
    public List<MatchRecordItem>? STE;
}

[Serializable]
public sealed class MatchRecordItem
{
    public string? uid2;
    public string? nick2;
    public string? headid2;
    public long times;
    public string? types; // "1" won
    public string? types1; // "1" the player challenged, "2" was challenged
    public string? nums; // places gained or lost
}

[Serializable]
public sealed class RankingResponse
{
    public List<RankingInfo>? STE;
}

[Serializable]
public sealed class RankingInfo
{
    public string? uid;
    public string? nick;
    public string? headid;
    public string? duanwei;
    public string? ranknum;
    public string? levels;
    public string? prizes;
}

[Serializable]
public sealed class RankAwdResponse
{
    public List<RankingInfo>? STE;
    public MyRank? me;
}

[Serializable]
public sealed class MyRank
{
    public int duanwei;
    public int ranknum; // among all
    public int ranknum1; // within the grade
    public int prizes;
}
