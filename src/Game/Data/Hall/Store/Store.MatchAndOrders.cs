using KVX;
using KVX.Define;

namespace ClientDefine;

public static partial class Store
{
    /// <summary>Where the player stands in the ranked match.</summary>
    [Serializable]
    public class ZodiziMatch
    {
        /// <summary>The values of <see cref="matchRewardState"/>: the last two have a result to show.</summary>
        public const int NothingDue = 0, VerdictPending = 1, RewardDue = 2, RewardDueAndFalling = 3;

        public MasterChallengeGrade grade = MasterChallengeGrade.BlackIron;
        public MatchStatus matchStatus;
        public List<MatchLevelInfo> levelScores = [new(), new(), new(), new(), new()];
        public string dayTimestamp = "0";
        public int freeTicketCount = 4;
        public string matchLastEndTimestamp = "0";
        public string matchBeginTimestamp = "0";
        public string matchEndTimestamp = "0";
        public string lastIssueId = "0";
        public string rankIssueId = "0";
        public string issueId = "0";
        public List<string> levelIds = [];
        public string roomId = "0";
        public string lastRoomId = "0";
        public List<UserMatchLevelInfo> userRankList = [];
        public List<MatchScoreHistory_Upload> scoreHistorys = [];
        public int matchRewardState;

        public bool IsNeedShowReward() => matchRewardState is RewardDue or RewardDueAndFalling;
    }

    [Serializable]
    public class MatchLevelInfo
    {
        public int id;
        public int highestScore = -1;
        public int rankPosition = -1;
    }

    [Serializable]
    public class UserMatchLevelInfo : BaseProperty
    {
        public string rankTimestamp = "";
        public List<UserMatchLevelInfo_Game> gameInfoList = [];
        public int allScore;
        public string issueId = "0";
    }

    [Serializable]
    public class UserMatchLevelInfo_Game
    {
        public int score;
        public string cat = "";
        public string updateTimestamp = "0";
    }

    [Serializable]
    public class MatchScoreHistory_Upload
    {
        public int num;
        public int roomid;
        public int gk;
        public int scores;
        public string cats = "";
    }

    /// <summary>What the places of one grade earn, as the server sends it.</summary>
    [Serializable]
    public class MatchRankReward
    {
        public int duanwei;
        public int pmin;
        public int pmax;
        public string prizes = "";
        public int imgid;
    }

    [Serializable]
    public class MatchRankUpDownRule
    {
        public int duanwei;
        public int up;
        public int down;
    }

    [Serializable]
    public class OrderData : BaseProperty
    {
        public List<OrderInfo> orderList = []; // not finished yet
        public List<OrderInfo> deliveredOrders = []; // the last ones
        public List<YearOrderStatisticsInfo> orderStatisticsList = [];
    }

    [Serializable]
    public class OrderInfo : BaseProperty
    {
        public const int Opened = 0, Paid = 1, Delivered = 2;

        public string beanJson = "";
        public string shopGiftDataJson = "";
        public string timestamp = TimeUtil.GetTimeStamp();
        public string receipt = "";
        public int status;
        public bool isUnsent; // the goods are here, but in no save that the server has
        public bool isCounted; // towards the limit of its offer
    }

    [Serializable]
    public class YearOrderStatisticsInfo
    {
        public int year;
        public List<MonthOrderStatisticsInfo> monthList = [];
    }

    [Serializable]
    public class MonthOrderStatisticsInfo
    {
        public int month;
        public int monthMoneyCount;
    }

    [Serializable]
    public class LimitGoodsData : BaseProperty
    {
        public List<LimitGoodsInfo> limitGoodsList = [];
    }

    [Serializable]
    public class LimitGoodsInfo : BaseProperty
    {
        public int count;
        public string timestamp = TimeUtil.GetTimeStamp();
        public ShopTimeType timeType;
        public RMBShopType type;
    }
}
