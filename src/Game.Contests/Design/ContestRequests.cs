namespace RareviZudiriMatchScene;

public class CanJoinRequest
{
    public string? uid;

    /// <summary>The number of the player's server, the channel through which the game was got, and its version.</summary>
    public string? sid;
    public string? channels;
    public string? vers;
}

public struct DesignThemeRequest
{
    public int uid;

    /// <summary>The number of the player's server. It is the same in the other requests.</summary>
    public int sid;

    /// <summary>
    /// Holds the version, too, and not the channel as in <see cref="CanJoinRequest"/>. Servers know the request in this form.
    /// </summary>
    public string? channels;

    public string? vers;
    public int shoplevel;
}

public struct JoinedPartsRequest
{
    public int uid;
    public int sid;
}

public struct MatchResultRequest
{
    public int uid;
    public int sid;
    public int roomid;

    /// <summary>Whose design it is, by the account's id.</summary>
    public string? id;

    /// <summary>"1" for a design that was made with hardly any work.</summary>
    public string? sutype;

    /// <summary>The theme's number.</summary>
    public string? labelid;
}

public struct UpdateVoteReqest
{
    public int uid;
    public int sid;
    public int roomid;

    /// <summary>The designers of the better and of the worse picture, by their accounts' ids.</summary>
    public int succesid;
    public int failid;
}

public struct VoteInfoReqest
{
    public int uid;
    public int sid;

    /// <summary>How many batches the player has had. It selects the next one.</summary>
    public long voteIdx;
}

public struct RewardRequest
{
    public int uid;
    public int sid;
    public string? roomid;

    /// <summary>The player's new score as a designer, from 0 to 5.</summary>
    public double score;

    public string? id;
}

[PublicAPI]
public struct RankListRequest
{
    public int uid;
    public int sid;
}

public class CanJoinResponse
{
    /// <summary>1 when the contest is open.</summary>
    public int STE;
}

/// <summary>The result of a design's theme. Prizes are written as kind, id and count, such as "5,9,800#12,3,15".</summary>
public class MatchResultResponse
{
    public string? labelid;

    /// <summary>The prizes for all others, for places 4 to 10, and for the first three.</summary>
    public string? prizes3;
    public string? prizes4;
    public string? prizes5;

    /// <summary>The prize for taking part, which came with the design.</summary>
    public string? ppa;

    /// <summary>"1" once the prize was taken.</summary>
    public string? reward;

    /// <summary>The best by their places, and last the player's own row once more.</summary>
    public List<MatchResultData>? STE;
}

/// <summary>A design in the result. All numbers are texts.</summary>
public class MatchResultData
{
    public string? uid;

    /// <summary>The theme's title.</summary>
    public string? labels;

    /// <summary>The photo's path below the folder of uploads.</summary>
    public string? imgs;

    /// <summary>The votes that it has won, and those that it has lost.</summary>
    public string? success;
    public string? fails;

    public string? headid;

    /// <summary>The designer's name in Base64.</summary>
    public string? names;

    /// <summary>The place in the list, which the game fills in.</summary>
    public int rankindex;
}

public class VoteInfoResponse
{
    public VoteInfo? STE;
}

/// <summary>Designs to vote on.</summary>
public class VoteInfo
{
    public string? roomid;

    /// <summary>The pairs, such as "1003:1017,1021:1002".</summary>
    public string? team;

    /// <summary>The theme's title and its text.</summary>
    public string? labels;
    public string? labelcontent;

    /// <summary>The tickets that a design for this theme costs.</summary>
    public string? ticket;

    /// <summary>The kitchen, "1" to "5".</summary>
    public string? maketype;

    /// <summary>The server's time of the answer, and the end of the votes.</summary>
    public long date1;
    public long date2;

    /// <summary>The designs of all pairs, by their designers' ids.</summary>
    public Dictionary<string, VoteData>? list;
}

/// <summary>A design to vote on. Its fields are those of <see cref="MatchResultData"/>.</summary>
public class VoteData
{
    public string? uid;
    public string? headid;
    public string? names;
    public string? imgs;

    /// <summary>When it was sent, in Unix seconds.</summary>
    public string? times;

    public string? success;
    public string? fails;
}

public struct UpdateVoteResponse
{
    public int STE;
}

public class RanlistResponse
{
    public List<RankListData>? STE;
}

public class RankListData
{
    public string? uid;
    public string? names;
    public string? headid;
    public string? success;
}
