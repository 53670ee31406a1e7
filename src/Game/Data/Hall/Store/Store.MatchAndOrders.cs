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

        /// <summary>When the round before this one ended.</summary>
        public string matchLastEndTimestamp = "0";
        public string matchBeginTimestamp = "0";
        public string matchEndTimestamp = "0";

        /// <summary>The round before this one.</summary>
        public string lastIssueId = "0";

        /// <summary>The round whose ranking is shown.</summary>
        public string rankIssueId = "0";

        /// <summary>The present round.</summary>
        public string issueId = "0";

        /// <summary>The levels of the round.</summary>
        public List<string> levelIds = [];

        /// <summary>The group of players whom the player is ranked with.</summary>
        public string roomId = "0";
        public string lastRoomId = "0";
        public List<UserMatchLevelInfo> userRankList = [];

        /// <summary>Scores that the server doesn't have yet, the oldest first.</summary>
        public List<MatchScoreHistory_Upload> scoreHistorys = [];
        public int matchRewardState;

        public bool IsNeedShowReward() => matchRewardState is RewardDue or RewardDueAndFalling;
    }

    [Serializable]
    public class MatchLevelInfo
    {
        public int id;

        /// <summary>-1 while it wasn't played.</summary>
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

        /// <summary>The cats that were taken along, comma-separated ids.</summary>
        public string cat = "";
        public string updateTimestamp = "0";
    }

    /// <summary>A score as it is sent to the server.</summary>
    [Serializable]
    public class MatchScoreHistory_Upload
    {
        /// <summary>The round.</summary>
        public int num;
        public int roomid;

        /// <summary>The level.</summary>
        public int gk;
        public int scores;
        public string cats = "";
    }

    /// <summary>What the places of one grade earn, as the server sends it.</summary>
    [Serializable]
    public class MatchRankReward
    {
        /// <summary>The grade, a <see cref="MasterChallengeGrade"/>.</summary>
        public int duanwei;

        /// <summary>The first and the last place that win this.</summary>
        public int pmin;
        public int pmax;
        public string prizes = "";

        /// <summary>The picture of the box.</summary>
        public int imgid;
    }

    /// <summary>How many places of a grade rise, and how many fall.</summary>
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

    /// <summary>A payment. The id is that of the trade.</summary>
    [Serializable]
    public class OrderInfo : BaseProperty
    {
        public const int Opened = 0, Paid = 1, Delivered = 2;

        /// <summary>What was asked of the server, and below it the offer, as they were when the player paid.</summary>
        public string beanJson = "";
        public string shopGiftDataJson = "";
        public string timestamp = TimeUtil.GetTimeStamp();
        public string receipt = "";

        /// <summary>One of the three constants above.</summary>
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

        /// <summary>What was paid in the month.</summary>
        public int monthMoneyCount;
    }

    [Serializable]
    public class LimitGoodsData : BaseProperty
    {
        public List<LimitGoodsInfo> limitGoodsList = [];
    }

    /// <summary>How often an offer was bought in its present day, week or month.</summary>
    [Serializable]
    public class LimitGoodsInfo : BaseProperty
    {
        public int count;
        public string timestamp = TimeUtil.GetTimeStamp();
        public ShopTimeType timeType;
        public RMBShopType type;
    }
}
