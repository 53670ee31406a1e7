using QVFW;

namespace ShopCompetitionScene;

/// <summary>Asks for the season's times and themes.</summary>
/// <param name="label">The season in which the player last dealt with awards, by its number; 0 for none.</param>
/// <param name="areas">The number of the player's server.</param>
public readonly record struct ThemeRequest(int uid, int label, int areas);

/// <summary>Asks for opponents, most of whom stand above the player.</summary>
/// <param name="duanwei">The player's grade, from 1 up.</param>
/// <param name="ranknum">The player's place within the grade, from 1001 down.</param>
public readonly record struct OppoPlayerRequest(int uid, int duanwei, int ranknum);

public readonly record struct MatchRecordRequest(int uid);

/// <param name="sid">The number of the player's server.</param>
public readonly record struct RankingListRequest(int uid, int sid);

[Serializable]
public sealed class ThemeList
{
    public ThemeResponseData? STE;
}

/// <summary>The running season. Times are Unix seconds.</summary>
[Serializable]
public sealed class ThemeResponseData
{
    /// <summary>The season's beginning and its end.</summary>
    public long gametime;
    public long gameendtime;

    /// <summary>The server's time of the answer.</summary>
    public long dtime;

    /// <summary>The end of the settlement with which the season begins. Until then no match can be played.</summary>
    public long settime;

    /// <summary>The season's number, which also stands for its theme.</summary>
    public int labelid;

    /// <summary>How many tickets a match costs.</summary>
    public int papers;

    /// <summary>One for each grade.</summary>
    public List<ThemeData>? list;
}

/// <summary>The tags that count in a grade, as comma-separated ids.</summary>
[Serializable]
public sealed class ThemeData
{
    public string? id;

    /// <summary>The season's number, and the grade that the tags are for.</summary>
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

/// <summary>An opponent to choose. All numbers are texts.</summary>
[Serializable]
public sealed class OppoPlayer
{
    public string? id;
    public string? uid;

    /// <summary>The name in Base64.</summary>
    public string? nick;

    /// <summary>What the opponent usually scores with all three together, which the player sees before the match.</summary>
    public string? ability;

    public string? headid;

    /// <summary>The grade, and the place within it.</summary>
    public string? duanwei;
    public string? ranknum;

    /// <summary>The cat, the drink and the dessert that the opponent fields, by their ids.</summary>
    public string? cattype;
    public string? zodizitype;
    public string? foodtype;

    /// <summary>What each of these is worth by the season's theme.</summary>
    public string? catscore;
    public string? zodiziscore;
    public string? foodscore;

    /// <summary>When the offer was made, in Unix seconds.</summary>
    public string? times;

    /// <summary>What all three are worth.</summary>
    public long Score => Cell.Long(catscore) + Cell.Long(zodiziscore) + Cell.Long(foodscore);
}

[Serializable]
public sealed class MatchResponseDataList
{
    public List<MatchRecordItem>? STE;
}

/// <summary>A match that is over. The fields that end with 2 describe the opponent.</summary>
[Serializable]
public sealed class MatchRecordItem
{
    public string? uid2;
    public string? nick2;
    public string? headid2;

    /// <summary>When it was played, in Unix seconds.</summary>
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

/// <summary>A row of the ranking. All numbers are texts, and the name is in Base64.</summary>
[Serializable]
public sealed class RankingInfo
{
    public string? uid;
    public string? nick;
    public string? headid;

    /// <summary>The grade, and the place within it.</summary>
    public string? duanwei;
    public string? ranknum;

    /// <summary>The level of the shop.</summary>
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
