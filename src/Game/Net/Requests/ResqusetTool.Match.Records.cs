/// <summary>What is sent for the hall's matches, and what comes back.</summary>
public sealed partial class ResqusetTool
{
    public struct _MatchResponseBean
    {
        public _MatchResponseData STE;
    }

    /// <summary>The round that runs, with its times in seconds.</summary>
    public struct _MatchResponseData
    {
        public string? id;
        public string? stime;
        public string? etime;
    }

    public struct _MatchIssueInfoRequestBean
    {
        public int uid;

        /// <summary>The round, and the player's grade.</summary>
        public int num;
        public int duanwei;
    }

    public struct _MatchIssueInfoResponseBean
    {
        public _MatchIssueInfoResponseData STE;
    }

    public struct _MatchIssueInfoResponseData
    {
        /// <summary>The numbers of the five levels' boards, comma-separated.</summary>
        public string? gk;

        public string? roomid;
    }

    public struct _MatchRobotDetailRequestBean
    {
        /// <summary>Numbers of robots, joined by vertical bars.</summary>
        public string? nameid;
    }

    public struct _MatchRobotDetailResponseBean
    {
        public List<_MatchRobotDetailResponseData>? STE;
    }

    public struct _MatchRobotDetailResponseData
    {
        public string? id;
        public string? names;
    }

    public struct _MatchIssueRankRequestBean
    {
        public int uid;

        /// <summary>The round.</summary>
        public int num;

        public int roomid;
    }

    public struct _MatchIssueRankResponseBean
    {
        public List<_MatchIssueRankResponseData>? STE;
    }

    /// <summary>What a player has reached in the five levels: for each the score, and the cats that helped, comma-separated.</summary>
    public struct _MatchIssueRankResponseData
    {
        public string? uid;

        /// <summary>When the last score came, in seconds.</summary>
        public string? times;

        public string? gk1score;
        public string? gk1cat;
        public string? gk2score;
        public string? gk2cat;
        public string? gk3score;
        public string? gk3cat;
        public string? gk4score;
        public string? gk4cat;
        public string? gk5score;
        public string? gk5cat;
        public string? allscore;
    }

    /// <summary>A score in one level.</summary>
    public struct MatchUploadRequestBean
    {
        public int uid;

        /// <summary>The round.</summary>
        public int num;

        public int roomid;

        /// <summary>The level, 1 to 5.</summary>
        public int gk;

        public int scores;

        /// <summary>The cats that helped, comma-separated.</summary>
        public string? cats;
    }

    public class _MatchUploadResponseBean : UserResponseBean;

    public struct _MatchRankRewardRequestBean
    {
        public int duanwei;
    }

    public struct _MatchRankRewardResponseBean
    {
        public List<_MatchRankRewardResponseData>? STE;
    }

    /// <summary>What the places from pmin to pmax of a grade earn.</summary>
    public struct _MatchRankRewardResponseData
    {
        public string? duanwei;
        public string? pmin;
        public string? pmax;

        /// <summary>As MatchRankReward has it.</summary>
        public string? prizes;

        /// <summary>Which box holds them.</summary>
        public string? imgid;
    }

    public struct _MatchRankUpDownRuleRequestBean
    {
        public int duanwei;
    }

    public struct _MatchRankUpDownRuleResponseBean
    {
        public List<_MatchRankUpDownRuleResponseData>? STE;
    }

    public struct _MatchRankUpDownRuleResponseData
    {
        public string? id;
        public string? duanwei;

        /// <summary>
        /// The last place that climbs to the next grade, and the first that falls to the one before; 0 where nobody does.
        /// </summary>
        public string? up;
        public string? down;
    }

    public struct _StarBuyRequestBean
    {
        public int uid;
        public string? channel;
        public string? version;

        /// <summary>What was bought.</summary>
        public int propid;

        /// <summary>The player's day in the hall.</summary>
        public int gk;

        /// <summary>Stars.</summary>
        public int price;

        /// <summary>The number of a BuyByStarGoodsType.</summary>
        public int type;
    }
}
