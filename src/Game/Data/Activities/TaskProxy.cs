using System.Globalization;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>The player's tasks: how far each has come, and which are paid.</summary>
public class TaskProxy() : FileDataProxy<Task>(FILE_PATH)
{
    public const string FILE_PATH = "data/task_3d.json";

    /// <summary>The points at which a box of the day opens.</summary>
    public static readonly IReadOnlyList<int> DailyBoxRewardStep = [3, 6, 10, 15];

    /// <summary>The counter of a type of task, which is added when it is missing. The tasks about furniture share one.</summary>
    public TaskCount GetStatisticsData(TaskType type)
    {
        if (type is TaskType.History_Reset_PutFurniturePlace_DeskAndChair or TaskType.History_Reset_PutFurniturePlace_WithoutDeskAndChair)
            type = TaskType.History_PutFurnitureNewPlace;

        string id = type.ToString("D");
        var count = data.countList.Find(known => known.id == id);
        if (count == null)
            data.countList.Add(count = new TaskCount { id = id });

        return count;
    }

    public TaskOwnedInfo? GetTaskData(TaskStyle style, string id) => TasksOf(style)?.Find(task => task.id == id);

    /// <summary>Marks the reward of a task as taken.</summary>
    public void CompleteTask(TaskStyle style, string id)
    {
        if (GetTaskData(style, id) is { } task)
        {
            task.state = TaskState.Received;
            Save();
            SendNotification("Update_Task", style, id);
        }
    }

    /// <summary>The boxes of the day that open at so many points or fewer, and that nobody has opened yet.</summary>
    public List<int> ListReadyBoxes(int points) =>
        [.. DailyBoxRewardStep.Where(step => step <= points && !data.ownedDailyBoxReward.Contains(step))];

    /// <summary>What the box for some points holds today.</summary>
    public BigRewardOutput GetDailyBoxReward(int point)
    {
        int box = DailyBoxRewardStep.ToList().IndexOf(point);
        string stored = data.dailyBoxRewards.ElementAtOrDefault(box) ?? "";
        return BigRewardOutput.Parse(stored.Length > 0 ? stored : FirstRewardOf(point));
    }

    /// <summary>Forgets the last day's tasks and boxes. The caller adds the new day's tasks, and then saves.</summary>
    public void StartNewDay()
    {
        data.ownedDailys.Clear();
        data.ownedDailyBoxReward.Clear();
        data.dailyTimestamp = Time.current.ToString(CultureInfo.InvariantCulture);
        data.dailyBoxRewards = [.. DailyBoxRewardStep.Select(FirstRewardOf)];
    }

    private static string FirstRewardOf(int point) => ProxyCollection.dailyTaskBoxRewardSourceProxy.GetRewardSource(point);

    private List<TaskOwnedInfo>? TasksOf(TaskStyle style) => style switch
    {
        TaskStyle.Shop => data.ownedShops,
        TaskStyle.Daily => data.ownedDailys,
        _ => null,
    };
}
