using GameScene;
using KVX.Define;

namespace GameScene
{
    [Serializable]
    public class SoldDrinkData
    {
        public string drink = "";
        public int price;
    }

    /// <summary>A story that happened during a level.</summary>
    [Serializable]
    public class Story
    {
        /// <summary>1 for a story that was told before.</summary>
        public int isHappenedStory;
        public string storyId = "";
        public string trigerCustomer = "";
        public List<ContainCustomer> containCustomers = [];
    }

    /// <summary>Somebody who takes part in a story, and their place in it.</summary>
    [Serializable]
    public class ContainCustomer
    {
        public int index;
        public string customerId = "";
    }
}

namespace Definition
{
    /// <summary>The records of the hall's cache files: results of a day, its stories, timers.</summary>
    public static partial class Store
    {
        /// <summary>A friend who helped with a level, and when.</summary>
        [Serializable]
        public class FriendHelpThank
        {
            public ClientDefine.Store.FriendMessage thankMsg = new();
            public ClientDefine.Store.UserFriend friend = new();
        }

        /// <summary>The result of a level, until it has been shown and paid.</summary>
        [Serializable]
        public class DayCache
        {
            /// <summary>
            /// The day that the player is on now: the next one after a win, the same one after a failure. -1 without a result.
            /// </summary>
            public int day = -1;
            public int dayIncome;

            /// <summary>Seconds.</summary>
            public int usedTime;
            public int mood;
            public int experience;
            public int specialLevel;
            public int day_Display = 1;

            /// <summary>1 and 2 are won, -1 lost, -2 a challenge below its score, 0 not decided.</summary>
            public int gameover_state;
            public int gameType;
            public int passDay;
            public List<SoldDrinkData> drinkList = [];
            public WinResultData winResults = new();
            public List<UnlockWinResultData>? UnlockWinResults;
            public MasterWinResultData masterWinResults = new();
            public TakeoutWinResultData takeoutWinResultData = new();
            public GameMatchWinResultData? gameMatchWinResultData;
            public int star;
        }

        [Serializable]
        public class WinResultData
        {
            public string income = "0";
            public string cost = "0";
            public string totalIncome = "0";
            public List<WinCustomerData> customerList = [];
        }

        [Serializable]
        public class WinCustomerData
        {
            public string roleId = "";
            public string zodiziId = "";

            /// <summary>The mood in which the customer left.</summary>
            public int orignalLikable;

            /// <summary>How much the liking has changed by this visit.</summary>
            public int likable;
            public int coin;
            public int tip;

            /// <summary>The part of the tip that materials above the ordered level have brought.</summary>
            public int qualityTip;

            /// <summary>How many moves of the patience were left. Isn't filled in, nor is the next one.</summary>
            public int leftStep;

            /// <summary>How many had to be left for the service to count as fast.</summary>
            public int tipStep;
            public string cost = "0";

            /// <summary>How much the customer likes the player now.</summary>
            public int totalLikable;
            public int maxLikable;
        }

        [Serializable]
        public class UnlockWinResultData
        {
            public string cupId = "";
            public string zodiziId = "";
            public string zodiziName = "";

            /// <summary>The stick, spoon or straw in the cup, as a number of <c>CookingToolEnum</c>.</summary>
            public string drinkToolId = "";
            public int leftStep;
        }

        [Serializable]
        public class MasterWinResultData
        {
            public string passScore = "0";
            public string finalScore = "0";
            public List<MasterCustomerData> customerList = [];
        }

        [Serializable]
        public class MasterCustomerData
        {
            public string customerId = "";
            public string word = "";
            public string score = "";
            public int leftStep;
        }

        [Serializable]
        public class TakeoutWinResultData
        {
            public int income;
            public int cost;
            public int heat;
            public List<TakeoutCustomerData> customerList = [];
        }

        [Serializable]
        public class TakeoutCustomerData
        {
            public string customerId = "";
            public string customerName = "";
            public string foodName = "";
            public string word = "";
            public int star;

            /// <summary>How much the shop's popularity changes.</summary>
            public int heat;
            public int cupPrice;
            public int cost;

            /// <summary>1 when the customer gave one star, and gets the money back.</summary>
            public int chargeback;
        }

        [Serializable]
        public class GameMatchWinResultData
        {
            public int score;
            public bool isHandedIn; // the match's record has the score, if it counts
            public bool isLate; // won after the round's final ranking, so that it doesn't count
            public List<GameMatchCustomerData> customerList = [];
        }

        [Serializable]
        public class GameMatchCustomerData
        {
            public string orderId = "";
            public int leftStep;
        }

        /// <summary>The stories of a level, and by their places the branches that the player chose.</summary>
        [Serializable]
        public class TriggerStoryCache
        {
            public List<Story> caches = [];
            public List<KeyPair> branchPairs = [];
        }

        [Serializable]
        public class YardTimerCache
        {
            public string timestamp = "";
            public uint time;
        }

        [Serializable]
        public class TimerCache
        {
            public string zodiziHouseTimestamp = "";
            public int zodiziHouseTime;
            public string offlineYardTimestamp = "";
        }

        [Serializable]
        public class CheatCache
        {
            /// <summary>For developers: levels no longer change the count of failures.</summary>
            public bool fixedFailureTimes;
        }
    }
}
