using Dialog3D;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>
/// The tasks of the day. The table says from which shop level on a task comes, and on which weekdays. They begin with the first thing that
/// the player does after midnight, and count from then on. What was not taken by then lapses.
/// </summary>
public static class DailyTasks
{
    private static TaskProxy Tasks => ProxyCollection.taskProxy;
    private static List<TaskProperty> Rows => ProxyCollection.taskSourceProxy.data.daily;
    private static BagData Bag => ProxyCollection.bagProxy.data;

    /// <summary>Whether the shop is large enough for the first of them.</summary>
    public static bool AreOpen => Rows is [var first, ..] && first.unlockShopLevel <= ShopUnlock.Level;

    /// <summary>Begins a new day, unless today has begun already.</summary>
    public static void BeginDay()
    {
        if (!Time.IsNewDay(Tasks.data.dailyTimestamp))
            return;

        using var together = new ZRK_Files.WriteGroup();
        Tasks.StartNewDay();
        foreach (var row in Rows.Where(row => IsOfLevel(row) && IsOfToday(row)))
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

    /// <summary>Today's tasks as the list shows them: first what can be taken, and what was taken last.</summary>
    public static List<TaskOutput> List()
    {
        HandOutMissing();
        var tasks = new List<TaskOutput>();
        foreach (var row in Rows.Where(IsOfLevel))
        {
            if (Tasks.GetTaskData(TaskStyle.Daily, row.id) is not { } owned)
                continue;

            var task = Task.RowOf(TaskStyle.Daily, row, owned);
            bool isInReach = task.state != TaskState.None || !IsOutgrown((TaskType)row.type, task.needNum - task.currentNum);
            if (isInReach)
                tasks.Add(task);
        }

        Task.SortList(tasks);
        return tasks;
    }

    /// <summary>Hands out what a new level of the shop has added since the morning, and fixes what each task asks for and gives.</summary>
    private static void HandOutMissing()
    {
        bool isChanged = false;
        foreach (var row in Rows.Where(IsOfLevel))
        {
            var owned = Tasks.GetTaskData(TaskStyle.Daily, row.id);
            if (owned == null && IsOfToday(row))
            {
                owned = HandOut(row);
                isChanged = true;
            }

            if (owned != null)
            {
                isChanged |= Task.BeginCounting(TaskStyle.Daily, (TaskType)row.type, owned, isAnew: false);
                isChanged |= Task.SettleRewardsAndNeed(row, owned);
            }
        }

        Tasks.SaveIf(isChanged);
    }

    /// <summary>
    /// Whether a type of task can't be finished today any more: what it would raise has the shop's level, which nothing can pass, no stall
    /// above the player's is left to win, or the week's tickets for the season are used up.
    /// </summary>
    /// <param name="missing">How much the task still asks for.</param>
    private static bool IsOutgrown(TaskType type, long missing) => type switch
    {
        TaskType.Count_TrainCat => Bag.ownedCat.datas.TrueForAll(cat => cat.level >= ShopUnlock.Level),
        TaskType.Count_Food_AddExp => LevelsLeftForDishes == 0,
        TaskType.Count_LevelUp_Zodizi => LevelsLeftForDishes < missing,
        TaskType.History_Reset_LevelUp_Customer => Bag.ownedCustomer.datas.TrueForAll(guest => guest.level >= ShopUnlock.Level),
        TaskType.Count_StallMatch => StallIncome.IsOnTop,
        TaskType.Count_Reset_Join_StageMatch => !SeasonTickets.AreInReach,
        _ => false,
    };

    private static int LevelsLeftForDishes =>
        Bag.ownedFoodMenu.datas.Where(dish => dish.isDeveloped).Sum(dish => Math.Max(0, ShopUnlock.Level - dish.level));

    /// <summary>Whether a task waits to be paid.</summary>
    public static bool HaveReward() => List().Exists(task => task.state == TaskState.Completed);

    private static bool IsOfLevel(TaskProperty row)
    {
        bool isOver = int.TryParse(row.hideCondition, out int end) && end > 0 && ShopUnlock.Level >= end;
        return ShopUnlock.Level >= row.unlockShopLevel && !isOver;
    }

    /// <summary>Whether the day of the player's tasks brings a task. It goes on after midnight, until they are renewed.</summary>
    private static bool IsOfToday(TaskProperty row)
    {
        const int Sunday = 7;
        var weekday = TimeUtil.GetTime(Cell.Long(Tasks.data.dailyTimestamp)).DayOfWeek;
        return row.days.Length == 0 || row.days.Contains($"{(weekday == DayOfWeek.Sunday ? Sunday : (int)weekday)}");
    }
}
