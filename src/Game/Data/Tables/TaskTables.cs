using KVX.Define;

namespace Gloabal;

/// <summary>A shop, daily or seven-day task. Rewards are kind,id[,count], joined by "#"; so in all tables.</summary>
[Serializable]
public class TaskProperty : BaseProperty
{
    public int unlockShopLevel = 1;
    public string Sprite = "";
    public string content = ""; // X and Y stand for the parameters
    public string alias = "";
    public string description = "";
    public int type = 1; // a TaskType
    public string param1 = ""; // the last entry counts
    public string param2 = ""; // the last entry counts
    public string redirectType = ""; // a RedirectionType, with places as in "6#3,4"
    public string hideCondition = ""; // the shop level from which it is gone
    public string reward = "";
    public int extraType;
    public string days = ""; // of the day's tasks: the weekdays that bring it, Monday being 1; empty for all
}

[Serializable]
public class TaskSourceData
{
    public List<TaskProperty> shop = [];
    public List<TaskProperty> daily = [];
    public List<TaskProperty> gift = [];
}

/// <summary>The id is a TaskType.</summary>
[Serializable]
public class TaskTypeSourceData : BaseProperty
{
    public TaskResetType resetType;
}

[Serializable]
public class DailyTaskBoxRewardSourceData : BaseProperty
{
    public int Requireds; // points that open the box
    public string reward = "";
}

[Serializable]
public class Open7DayTaskSourceData
{
    public List<TaskProperty> open7Day = [];
    public List<Open7DayBigData> bigRewards = [];
}

[Serializable]
public class Open7DayBigData : Property<string>
{
    public int unlockDay = 1;
    public string reward = "";
}

[Serializable]
public class TotalConsumeSourceData : BaseProperty
{
    public int count;
    public string rewards = "";
}

[Serializable]
public class TotalConsumeSourceData2 : BaseProperty
{
    public int money;
    public string rewards = "";
}

[Serializable]
public class SignInSourceInfo : Property<string>
{
    public int type;
    public string reward = ""; // id,count
    public int specialtype; // 0 for none
    public string specialReward = "";
}

[Serializable]
public class LoveActivityGiftData : BaseProperty
{
    public string reward = "";
    public int rewardHeart;
    public int time; // seconds until the next
    public string Consumable = ""; // money,amount
    public int quantity;
}

[Serializable]
public class TakeoutActivityGiftSourceData : Property<string>
{
    public int needCount;
    public string reward = "";
    public int limitCount = 1;
}

[Serializable]
public class ActivitystoreSourceInfo : Property<string>
{
    public string reward = "";
    public int time;
    public string Consumable = ""; // money,amount
    public int quantity;
}
