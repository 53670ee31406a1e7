using Gloabal;

namespace Dialog3D;

/// <summary>A task of the player.</summary>
[Serializable]
public class TaskOwnedInfo : BaseOwnedProperty
{
    public TaskState state;
    public TaskCount? baseRecord; // the count when the task began
    public List<BigRewardOutput> rewards = [];
}

/// <summary>The activity of the first seven days.</summary>
[Serializable]
public class OpenActivityData
{
    /// <summary>Which of the boxes were opened.</summary>
    public List<bool> rewardStateList = [];

    /// <summary>The midnight before the activity began; "" until then.</summary>
    public string timestamp = "";
    public List<int> reddotDayList = [];
    public List<OpenActivityTaskInfo> taskList = [];
}

[Serializable]
public class OpenActivityTaskInfo : TaskOwnedInfo
{
    public int day = 1;
}

/// <summary>What the money paid has earned: the count of each task is what was paid towards it.</summary>
[Serializable]
public class TotalConsumeData2
{
    public List<TaskOwnedInfo> taskList = [];
}

/// <summary>A box of the first seven days, which opens for a number of finished tasks.</summary>
public class OpenActivityRewardOutput
{
    public string id = "";
    public int idx;
    public BigRewardOutput reward = new();

    /// <summary>How many tasks must have given their reward before it opens.</summary>
    public int flowerNum;
    public TaskState flowerState;
    public bool isCat;
    public int quality;
}
