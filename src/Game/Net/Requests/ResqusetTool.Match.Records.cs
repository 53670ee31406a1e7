/// <summary>What is sent for the hall's matches, and what comes back.</summary>
public sealed partial class ResqusetTool
{
    public struct _MatchResponseBean
    {
        public _MatchResponseData STE;
    }

    public struct _MatchResponseData
    {
        public string? id;
        public string? stime;
        public string? etime;
    }

    public struct _MatchIssueInfoRequestBean
    {
        public int uid;
        public int num;
        public int duanwei;
    }

    public struct _MatchIssueInfoResponseBean
    {
        public _MatchIssueInfoResponseData STE;
    }

    public struct _MatchIssueInfoResponseData
    {
        public string? gk;
        public string? roomid;
    }

    public struct _MatchRobotDetailRequestBean
    {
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
        public int num;
        public int roomid;
    }

    public struct _MatchIssueRankResponseBean
    {
        public List<_MatchIssueRankResponseData>? STE;
    }

    public struct _MatchIssueRankResponseData
    {
        public string? uid;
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

    public struct MatchUploadRequestBean
    {
        public int uid;
        public int num;
        public int roomid;
        public int gk;
        public int scores;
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

    public struct _MatchRankRewardResponseData
    {
        public string? duanwei;
        public string? pmin;
        public string? pmax;
        public string? prizes;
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
        public string? up;
        public string? down;
    }

    public struct _StarBuyRequestBean
    {
        public int uid;
        public string? channel;
        public string? version;
        public int propid;
        public int gk;
        public int price;
        public int type;
    }
}
