using KVX.Define;

namespace ClientDefine;

public static partial class Store
{
    /// <summary>The shelter of the cats without a home. Only <see cref="newUnlockCats"/> is used.</summary>
    [Serializable]
    public class Shelter
    {
        public string lastRefreshTimestamp = "";

        /// <summary>What the shelter asks for.</summary>
        public List<ShelterContribute> needContributeList = [];

        /// <summary>The cat that is kept for the player.</summary>
        public string lockedCat = "";
        public string lockedCatTimstatmp = "";

        /// <summary>The cats that are there now.</summary>
        public string appearCats = "";
        public List<ShelterCat> appearCatsHistoryList = [];

        /// <summary>Cats that the days' gifts have brought.</summary>
        public List<string> newUnlockCats = [];
        public string manualDayRefreshTimstatmp = "";

        /// <summary>How often the player may still ask for other cats today.</summary>
        public int manualDayRefreshCount = 1;

        /// <summary>Resets all but the newly unlocked cats.</summary>
        public void Clear()
        {
            lastRefreshTimestamp = lockedCat = lockedCatTimstatmp = appearCats = manualDayRefreshTimstatmp = "";
            needContributeList = [];
            appearCatsHistoryList = [];
            manualDayRefreshCount = 1;
        }
    }

    /// <summary>A gift that the shelter asks for.</summary>
    [Serializable]
    public class ShelterContribute
    {
        public ShelterContributeType type;
        public string id = "";
        public int num;
        public int rewardStar;
        public int contributeState;
        public int price;
    }

    [Serializable]
    public class ShelterCat
    {
        public string id = "";
        public int touchTotalCount;
        public int touchCount;
    }

    [Serializable]
    public class UserFriends
    {
        public List<UserFriend> friends = [];
        public int newMsgCount;

        /// <summary>The newest friend and the newest message that the player was told of. A later one is news.</summary>
        public string newFriendTimestamp = "";
        public string newMessageTimestamp = "";

        /// <summary>The same of the robots.</summary>
        public string newRobotFriendTimestamp = "";
        public string newRobotMessageTimestamp = "";
        public bool hasNewFriend;
        public bool hasNewMessage;

        /// <summary>Robots that are offered as friends.</summary>
        public List<UserFriend> randomRobots = [];

        /// <summary>Friends whom the player has helped through a level, until the server knows.</summary>
        public List<FriendMessage> helpFriendHistory = [];

        /// <summary>Levels for which friends were asked for help.</summary>
        public List<int> askHelpLevelHistory = [];
        public List<UserFriend> robots = [];

        /// <summary>What the robots will do, each with the time when it is due.</summary>
        public List<RobotMessage> robotMessage = [];
        public List<string> askedGifts = []; // of power, for which the server hasn't answered yet
        public Definition.Store.FriendHelpThank? askedThanks; // for a friend's help, as long as the server hasn't answered
    }

    /// <summary>A friend, or a robot that plays one.</summary>
    [Serializable]
    public class UserFriend : BaseProperty
    {
        public int type = 1;
        public int shopLevel;
        public string nickname = "";
        public int sex;
        public string headUrl = "";
        public int day;

        /// <summary>1 when the player has sent power today.</summary>
        public int isGiven;

        /// <summary>1 when the player has asked for help today.</summary>
        public int isAskedHelp;

        /// <summary>How often the player has sent power.</summary>
        public int givenCount;
        public int isRobot;

        /// <summary>How fast a robot passes levels: 1 far ahead of the player, 2 close, 3 behind, 4 slow and in need of help.</summary>
        public int robotType;
        public int robotisGiven;
        public int robotisAskedHelp;

        /// <summary>1 when the robot has planned its day.</summary>
        public int robotIsUpdate;
        public string robotServerId = "";
        public bool isNew = true;

        /// <summary>1 for somebody who is no longer a friend, but whose record is kept.</summary>
        public int isDeleted;

        public void CopyServerData(UserFriend server)
        {
            shopLevel = server.shopLevel;
            nickname = server.nickname;
            sex = server.sex;
            headUrl = server.headUrl;
            day = server.day;
        }
    }

    [Serializable]
    public class FriendMessages
    {
        public List<FriendMessage> help = [];
        public List<FriendMessage> friendApply = [];
        public List<FriendMessage> getPower = [];

        public void Clear()
        {
            help.Clear();
            friendApply.Clear();
            getPower.Clear();
        }
    }

    [Serializable]
    public class FriendMessage : BaseProperty
    {
        /// <summary>A <see cref="FriendMessageType"/>.</summary>
        public int type;
        public string timestamp = "";
        public string friendId = "";
        public int level;
    }

    [Serializable]
    public class RobotMessage : BaseProperty
    {
        /// <summary>1 accepts a request, 2 sends power, 3 answers a call for help, 4 asks for help, 5 rises a level.</summary>
        public int messageType;
        public string timestamp = ""; // when it is due
        public string robotId = "";
        public int level;
    }

    [Serializable]
    public class SystemMessage
    {
        public List<EmailMessage> emails = [];

        /// <summary>Ids of the mails that have a red dot.</summary>
        public List<string> emailReddot = [];
    }

    [Serializable]
    public class EmailMessage : BaseProperty
    {
        public EmailType type = EmailType.Reward;
        public string title = "";
        public string iconId = "";
        public string description = "";
        public string timestamp = "";

        /// <summary>When the mail disappears.</summary>
        public string deleteTimestamp = "";
        public int beginDay;

        /// <summary>Rows of the mail rewards. The numbers below belong to them in the same order.</summary>
        public List<string> rewardIds = [];
        public List<int> rewardNums = [];
        public string noticeContent = "";
        public string externalLinks = "";
        public string ver = "";
        public bool isUsed;

        public bool IsNewEmail() => !isUsed;
    }
}
