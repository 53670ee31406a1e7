using Dialog3D;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>
/// The tasks of the day. The table says from which shop level on a task comes, and from which on it is gone. They begin with the first
/// thing that the player does after midnight, and count from then on. What was not taken by then lapses.
/// </summary>
public static class DailyTasks
{
    private static TaskProxy Tasks => ProxyCollection.taskProxy;
    private static List<TaskProperty> Rows => ProxyCollection.taskSourceProxy.data.daily;

    /// <summary>Whether the shop is large enough for the first of them.</summary>
    public static bool AreOpen => Rows is [var first, ..] && first.unlockShopLevel <= ShopUnlock.Level;

    /// <summary>Begins a new day, unless today has begun already.</summary>
    public static void BeginDay()
    {
        if (!Time.IsNewDay(Tasks.data.dailyTimestamp))
            return;

        using var together = new ZRK_Files.WriteGroup();
        Tasks.StartNewDay();
        foreach (var row in Rows.Where(IsOfLevel))
            HandOut(row);

        Tasks.Save();

        // An open list still shows yesterday's tasks. Taking the reward of one would mark that of today as paid.
        Task.TellTasks();
    }

    private static TaskOwnedInfo HandOut(TaskProperty row)
    {
        var owned = new TaskOwnedInfo { id = row.id };
        Tasks.data.ownedDailys.Add(owned);
        Task.BeginCounting(TaskStyle.Daily, (TaskType)row.type, owned, isAnew: true);
        return owned;
    }

    /// <summary>
    /// Today's tasks as the list shows them: first what can be taken, and what was taken last. Hands out what a new level of the shop has
    /// added since the morning, and fixes what each task asks for and gives.
    /// </summary>
    public static List<TaskOutput> List()
    {
        var tasks = new List<TaskOutput>();
        bool isChanged = false;
        foreach (var row in Rows.Where(IsOfLevel))
        {
            var owned = Tasks.GetTaskData(TaskStyle.Daily, row.id);
            if (owned == null)
            {
                owned = HandOut(row);
                isChanged = true;
            }

            isChanged |= Task.BeginCounting(TaskStyle.Daily, (TaskType)row.type, owned, isAnew: false);
            isChanged |= Task.SettleRewardsAndNeed(row, owned);
            tasks.Add(Task.RowOf(TaskStyle.Daily, row, owned));
        }

        Tasks.SaveIf(isChanged);
        Task.SortList(tasks);
        return tasks;
    }

    /// <summary>Whether a task waits to be paid.</summary>
    public static bool HaveReward() => List().Exists(task => task.state == TaskState.Completed);

    /// <summary>Whether a task is one of those that the shop's level brings.</summary>
    internal static bool IsOfLevel(TaskProperty row)
    {
        bool isOver = int.TryParse(row.hideCondition, out int end) && end > 0 && ShopUnlock.Level >= end;
        return ShopUnlock.Level >= row.unlockShopLevel && !isOver;
    }
}
