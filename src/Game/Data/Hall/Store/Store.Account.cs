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

        /// <summary>Not used, like the next one.</summary>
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

        /// <summary>The stars that the player gave the game in the hall. Isn't read.</summary>
        public int rateAppState;
        public string dataStructureVersion = "0.0";

        /// <summary>Not used, like the next four.</summary>
        public string name = "";
        public string cardId = "";
        public int age;
        public int channelPlayTimeLength;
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

        /// <summary>Not used.</summary>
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
