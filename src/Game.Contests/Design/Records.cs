namespace RareviZudiriMatchScene;

/// <summary>A contest that is being cooked for, waits for its upload, or for its result.</summary>
[Serializable]
public class DesignMatch
{
    public string? matchId;
    public string? mathcName;
    public string? matchTip;

    /// <summary>The picture that a new design takes the place of; empty for a first one.</summary>
    public string? imgPath;
    public string? nTicket;
    public string? maketype;
    public string? joinedPrize;

    /// <summary>When the time for designs is over and the votes begin.</summary>
    public long vtEndTime;

    /// <summary>When the server took the design.</summary>
    public long designTime;

    /// <summary>Designs for the theme come too late. Unknown for some that older versions have saved.</summary>
    internal bool HasEnded => vtEndTime > 0 && KVX.Rule.Time.current >= vtEndTime;
}

/// <summary>What the judges of one room gave the player.</summary>
[Serializable]
public class Score
{
    public string? roomid;
    public double score;

    public override bool Equals(object? obj) => obj is Score other && other.roomid == roomid;

    public override int GetHashCode() => roomid?.GetHashCode(StringComparison.Ordinal) ?? 0;
}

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

public class DesignThemeResponse
{
    public List<DesignThemeData>? STE;
}

/// <summary>A theme that takes designs.</summary>
public class DesignThemeData
{
    public string? id;
    public string? labelname;

    /// <summary>The shop level that it asks for.</summary>
    public string? grades;
    public string? prizes3;
    public string? prizes4;
    public string? prizes5;

    /// <summary>The prize for taking part.</summary>
    public string? ppa;
    public string? contents;
    public string? ticket;

    /// <summary>The server's time of the answer, and the end of the phase.</summary>
    public long date1;
    public long date2;

    /// <summary>The kitchen, "1" to "5".</summary>
    public string? maketype;

    /// <summary>When the answer came, as seconds since the start. Its card may be filled much later.</summary>
    internal double Told { get; } = TimeHelper.realtimeSinceStartup;
}

public class JoinedPartsResponse
{
    public List<JoinedPartsData>? STE;
}

/// <summary>A design of the player.</summary>
public class JoinedPartsData
{
    public string? uid;
    public string? labels;
    public string? imgs;
    public long times;
    public string? roomid;
    public string? success;
    public string? fails;

    /// <summary>"1" once the result's prize was taken.</summary>
    public string? reward;
    public string? labelid;
    public string? prizes3;
    public string? prizes4;
    public string? prizes5;
    public string? ppa;
    public string? ticket;
    public long date1;
    public long date2;

    /// <summary>1 while it can be changed, 2 while it is voted on, below 1 when the result is out.</summary>
    public int types;
    public string? maketype;
    public string? contents;
    public string? id;
    public string? sutype;

    /// <inheritdoc cref="DesignThemeData.Told"/>
    internal double Told { get; } = TimeHelper.realtimeSinceStartup;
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
