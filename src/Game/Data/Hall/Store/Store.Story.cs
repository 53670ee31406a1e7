using KVX.Define;

namespace ClientDefine;

public static partial class Store
{
    /// <summary>How far the story of one chapter has come.</summary>
    [Serializable]
    public partial class Chapter
    {
        public int chapterNo = 1;
        public int lockState;

        /// <summary>Not used.</summary>
        public List<string> curStoryRoles = [];
        public List<TriggeredRole> triggeredRoles = [];

        /// <summary>The stories that were told, by the units of the chapter.</summary>
        public List<TriggeredUnitLine> triggeredUnitLines = [];
        public List<string> scheduleProgress = []; // role id ":" class day ":" game day

        /// <summary>How many messages the player has seen. More of them bring a red dot.</summary>
        public int communicationMessageRedDotNum;

        /// <summary>Failures in a row before each win. The last entry is the present level's.</summary>
        public List<int> failureCountAll = [0];
        public int failureCount; // failures in a row below 0, wins above

        /// <summary>Wins in a row, by which the earlier plans set the difficulty; below 0 failures.</summary>
        public int win;
        public List<DayRoleInfo> dayRoles = [];

        /// <summary>Roles that don't order at the counter, and for how many days: "A01#100". 100 means for good.</summary>
        public string currentDayStoryData = "A01#100,A02#100,A03#100,A04#100,A07#100,A08#100,A09#100,B01#100,B02#100,B06#100,B07#100";
    }

    /// <summary>The roles that were planned for a day, and their orders.</summary>
    [Serializable]
    public class DayRoleInfo : BaseProperty
    {
        public int day;
        public string? roles;
        public string? orders;
    }

    /// <summary>A role whose stories have begun.</summary>
    [Serializable]
    public class TriggeredRole : BaseProperty
    {
        public List<TriggeredStory> triggeredStories = [];

        /// <summary>A <see cref="RoleChangeStatus"/>.</summary>
        public int roleChangeStatus = 1;

        /// <summary>"10:3" lets the role come three days after day 10, and "10:-1" never again.</summary>
        public string nextVisitTime = "";
        public bool isNew = true;
    }

    [Serializable]
    public partial class TriggeredStory : BaseProperty
    {
        public string preStoryId = "";
        public bool hasBranchStory;

        /// <summary>The story that the player's choice has led to.</summary>
        public string branchStoryId = "";

        /// <summary>A <see cref="StoryShowPosition"/>.</summary>
        public int showPositionType;
        public bool isNew = true;
        public string readTimestamp = "";
        public bool discoveryLikeToggle;
        public StoryOtherTriggerCondition otherCondition = new();

        public bool IsTriggered() => showPositionType == (int)StoryShowPosition.Normal || !isNew;
    }

    /// <summary>What else a story waits for.</summary>
    [Serializable]
    public class StoryOtherTriggerCondition
    {
        /// <summary>"10:3" means three days after day 10; "" at any time.</summary>
        public string nextTriggerTime = "";
    }

    [Serializable]
    public class TriggeredUnitLine : BaseProperty
    {
        public List<TriggeredUnit> units = [];
    }

    [Serializable]
    public class TriggeredUnit : BaseProperty
    {
        public List<string> stories = [];
    }

    /// <summary>A customer of the story as a friend.</summary>
    [Serializable]
    public class CustomerFriendInfo : BaseProperty
    {
        public string? userHead;
        public string? name;
        public string? description;
        public int likability;
        public string? personalData;
        public string[]? likeFoods;
        public string[]? storys;
        public int storyCount;
        public bool isNew;
    }

    [Serializable]
    public struct Communication
    {
        public List<CustomerFriendInfo>? friendRoles;
    }
}
