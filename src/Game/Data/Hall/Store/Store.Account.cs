namespace ClientDefine;

/// <summary>The player's account.</summary>
public static partial class Store
{
    [Serializable]
    public class User
    {
        public string userId = "";

        /// <summary>The latest time that the device's clock has shown at a start of the game.</summary>
        public string phoneTimestamp = "";
        public string registryTimestamp = "";
        public bool showKcAnimator = true;

        /// <summary>
        /// The day from which those are counted that may be played without the server. The next field has the same for the yard.
        /// </summary>
        public int offlineCount_ToGame;
        public int offlineCount_ToYard;
        public int credit;
        public int accountStatus;
        public string lastOfflineTimestamp = "";
        public UserType userType;

        /// <summary>When the month card was bought.</summary>
        public string vipBeginTimestamp = "";

        /// <summary>Whether a month card was ever bought. The card for life then costs only the difference.</summary>
        public bool isBuyMonth;
        public int day_progress = 1;
        public int actionTimerCount;
        public string nickname = "";
        public int sex = -1; // -1 not chosen, 1 male
        public string headUrl = "";
        public int login_type; // 0 not logged in
        public string login_openid = "";
        public int record_number;
        public string citys = "";

        /// <summary>0 until the player has answered whether to rate the game.</summary>
        public int rateAppState;
        public string dataStructureVersion = "0.0";

        /// <summary>
        /// The full name, and below it the number of the identity card, as the player has given them to prove the identity.
        /// </summary>
        public string name = "";
        public string cardId = "";
        public int age;
        public int channelPlayTimeLength;

        /// <summary>The day for which a minor's time of play is counted.</summary>
        public string certificationTimestamp = "";

        /// <summary>Attempts to prove the identity. After some, a minute has to pass between two.</summary>
        public int certificationWaitCount;
        public string certificationWaitTimestamp = "";

        /// <summary>False while the reward for proving the identity is still owed.</summary>
        public bool hasReceiveReward = true;
    }

    /// <summary>The times of the device and the server when they were last compared.</summary>
    [Serializable]
    public class Phone
    {
        public string timestamp = "";
        public string serverTimestamp = "";

        /// <summary>How far the device's time is from the server's.</summary>
        public string differenceTimestamp = "0";

        /// <summary>How long the device had been running then, in seconds.</summary>
        public string gameStartTime = "0";
    }

    /// <summary>How long the player has played.</summary>
    [Serializable]
    public class Time
    {
        public List<OnlineTimeCount> onlineCountList = [];
        public string holidayTimestamp = "0";
        public bool isHoliday;
    }

    /// <summary>Seconds of play. The key is a day, or the purpose that they are counted for.</summary>
    [Serializable]
    public class OnlineTimeCount
    {
        public string timestamp = "";
        public float count;

        public OnlineTimeCount(string timestamp) => this.timestamp = timestamp;

        private OnlineTimeCount()
        {
        }
    }

    [Serializable]
    public class FocusTime
    {
        public string offlineTimestamp = "";
    }
}
