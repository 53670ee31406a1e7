using KVX;
using KVX.Define;

namespace Dialog3D;

/// <summary>What the player has done, and the tasks that count it.</summary>
[Serializable]
public class Task
{
    public List<TaskCount> countList = [];
    public List<TaskOwnedInfo> ownedShops = [];
    public List<TaskOwnedInfo> ownedDailys = [];
    public string dailyTimestamp = "0";
    public List<int> ownedDailyBoxReward = []; // points of the boxes opened today
    public List<string> dailyBoxRewards = []; // what today's boxes hold
    public List<BigRewardOutput> lateRewards = []; // what was paid although the player never took it, until they are told
}

/// <summary>How often a thing was done; the id is its TaskType.</summary>
[Serializable]
public class TaskCount : BaseProperty
{
    public long count;
    public string history = "";

    public void AddHistory(string key, long amount) => history = HistoryText.Add(history, key, amount);

    /// <summary>The amount of a key; of all keys together for an empty one.</summary>
    public long GetHistoryCount(string key) =>
        HistoryText.Parse(history).Where(entry => key.Length == 0 || entry.Key == key).Sum(entry => entry.Amount);

    /// <summary>The amounts of those keys that are there.</summary>
    public List<long> GetHistoryCount(IReadOnlyCollection<string> keys) =>
        [.. HistoryText.Parse(history).Where(entry => keys.Contains(entry.Key)).Select(entry => entry.Amount)];

    /// <summary>The keys with an amount.</summary>
    public List<string> GetHistoryCount() =>
        [.. HistoryText.Parse(history).GroupBy(entry => entry.Key).Where(key => key.Sum(entry => entry.Amount) > 0).Select(key => key.Key)];
}

/// <summary>What the diamonds spent have earned.</summary>
[Serializable]
public class TotalConsumeData
{
    public string timestamp = "";
    public List<TaskOwnedInfo> taskList = [];
    public TaskCount? baseTaskCount;
}
