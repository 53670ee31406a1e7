namespace RareviZudiriMatchScene;

public class CanJoinRequest
{
    public string? uid;
    public string? sid;
    public string? channels;
    public string? vers;
}

public struct DesignThemeRequest
{
    public int uid;
    public int sid;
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
    public string? id;
    public string? sutype;
    public string? labelid;
}

public struct UpdateVoteReqest
{
    public int uid;
    public int sid;
    public int roomid;
    public int succesid;
    public int failid;
}

public struct VoteInfoReqest
{
    public int uid;
    public int sid;
    public long voteIdx;
}

public struct RewardRequest
{
    public int uid;
    public int sid;
    public string? roomid;
    public double score;
    public string? id;
}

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

public class MatchResultResponse
{
    public string? labelid;
    public string? prizes3;
    public string? prizes4;
    public string? prizes5;
    public string? ppa;
    public string? reward;

    /// <summary>The best by their places, and last the player's own row once more.</summary>
    public List<MatchResultData>? STE;
}

public class MatchResultData
{
    public string? uid;
    public string? labels;
    public string? imgs;
    public string? success;
    public string? fails;
    public string? headid;
    public string? names;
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
    public string? labels;
    public string? labelcontent;
    public string? ticket;
    public string? maketype;
    public long date1;
    public long date2;
    public Dictionary<string, VoteData>? list;
}

public class VoteData
{
    public string? uid;
    public string? headid;
    public string? names;
    public string? imgs;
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
