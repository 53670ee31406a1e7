using KVX.Define;

namespace ClientDefine;

public static partial class Store
{
    /// <summary>The shelter of the cats without a home.</summary>
    [Serializable]
    public class Shelter
    {
        public string lastRefreshTimestamp = "";
        public List<ShelterContribute> needContributeList = [];
        public string lockedCat = "";
        public string lockedCatTimstatmp = "";
        public string appearCats = "";
        public List<ShelterCat> appearCatsHistoryList = [];
        public List<string> newUnlockCats = [];
        public string manualDayRefreshTimstatmp = "";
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
        public string newFriendTimestamp = "";
        public string newMessageTimestamp = "";
        public string newRobotFriendTimestamp = "";
        public string newRobotMessageTimestamp = "";
        public bool hasNewFriend;
        public bool hasNewMessage;
        public List<UserFriend> randomRobots = [];
        public List<FriendMessage> helpFriendHistory = [];
        public List<int> askHelpLevelHistory = [];
        public List<UserFriend> robots = [];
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
        public int isGiven;
        public int isAskedHelp;
        public int givenCount;
        public int isRobot;
        public int robotType;
        public int robotisGiven;
        public int robotisAskedHelp;
        public int robotIsUpdate;
        public string robotServerId = "";
        public bool isNew = true;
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
        public int type;
        public string timestamp = "";
        public string friendId = "";
        public int level;
    }

    [Serializable]
    public class RobotMessage : BaseProperty
    {
        public int messageType;
        public string timestamp = ""; // when it is due
        public string robotId = "";
        public int level;
    }

    [Serializable]
    public class SystemMessage
    {
        public List<EmailMessage> emails = [];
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
        public string deleteTimestamp = "";
        public int beginDay;
        public List<string> rewardIds = [];
        public List<int> rewardNums = [];
        public string noticeContent = "";
        public string externalLinks = "";
        public string ver = "";
        public bool isUsed;

        public bool IsNewEmail() => !isUsed;
    }
}
