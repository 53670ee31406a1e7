using KVX.Define;

namespace Gloabal;

/// <summary>A shop, daily or seven-day task. Rewards are kind,id[,count], joined by "#"; so in all tables.</summary>
[Serializable]
public class TaskProperty : BaseProperty
{
    public int unlockShopLevel = 1;

    /// <summary>Who gives a main task, as kind and id: "6,2" is the second cat.</summary>
    public string Sprite = "";

    public string content = ""; // X and Y stand for the parameters

    /// <summary>Takes the place of the content, where it isn't empty.</summary>
    public string alias = "";

    public string description = "";

    /// <summary>What the person who asks for a main task says once it is done.</summary>
    public string thanks = "";
    public int type = 1; // a TaskType
    public string param1 = ""; // the last entry counts
    public string param2 = ""; // the last entry counts
    public string redirectType = ""; // a RedirectionType, with places as in "6#3,4"
    public string hideCondition = ""; // the shop level from which it is gone

    /// <summary>Amounts can grow with the shop: "5,9,金-2-40-1.2" is gold, 40 times 1.2 for each shop level.</summary>
    public string reward = "";

    /// <summary>The GuideType that explains it; 0 for none.</summary>
    public int extraType;

    public int turn; // of the main tasks: where it comes among the ids; 0 for its own place
    public string replaces = ""; // of the main tasks: those in whose place updates have put it, the last one first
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
    /// <summary>How many tasks open it. Those count whose rewards were taken.</summary>
    public int unlockDay = 1;

    public string reward = "";
}

[Serializable]
public class TotalConsumeSourceData : BaseProperty
{
    /// <summary>Diamonds that have to be spent for it.</summary>
    public int count;

    public string rewards = "";
}

[Serializable]
public class TotalConsumeSourceData2 : BaseProperty
{
    /// <summary>Yuan that have to be paid for it.</summary>
    public int money;

    public string rewards = "";
}

/// <summary>The present of a day.</summary>
[Serializable]
public class SignInSourceInfo : Property<string>
{
    /// <summary>The kind of the reward, a GoodsBigType. A few days have a second present, written the same way.</summary>
    public int type;

    public string reward = ""; // id,count
    public int specialtype; // 0 for none
    public string specialReward = "";
}

[Serializable]
public class LoveActivityGiftData : BaseProperty
{
    public string reward = "";

    /// <summary>What it adds to the player's hearts in the ranking.</summary>
    public int rewardHeart;

    public int time; // seconds until the next
    public string Consumable = ""; // money,amount

    /// <summary>Adverts a day, or the diamonds that it costs.</summary>
    public int quantity;
}
