using Dialog3D;
using Gloabal;
using QVFW;

namespace KVX.Rule;

/// <summary>
/// Lets the tasks that the player has follow tables which an update has changed. Whatever they had done or had before their eyes is paid,
/// and the hub tells them of it.
/// </summary>
public static partial class Task
{
    /// <summary>Pays tasks that the player can't reach any more. The hub tells of it when it opens.</summary>
    private static void PayLate(List<BigRewardOutput> rewards)
    {
        if (rewards.Count == 0)
            return;

        using var together = new ZRK_Files.WriteGroup();
        BigRewardCommand.GetReward(rewards);
        Proxy.data.lateRewards.AddRange(rewards);
        Proxy.Save();
    }

    /// <summary>What was given although the player never took it. It is told once.</summary>
    public static List<BigRewardOutput> TakeLateRewards()
    {
        var rewards = Proxy.data.lateRewards;
        Proxy.data.lateRewards = [];
        Proxy.SaveIf(rewards.Count > 0);
        return rewards;
    }

    /// <summary>Lets the player's main tasks follow the table. Asked at each login, before anything shows them.</summary>
    public static void FollowShopTable()
    {
        PayReplacedTasks();
        int gone = ForgetGoneTasks();
        int passed = CountPassedTasksAsDone();
        SortShopTasks();
        Proxy.SaveIf(gone + passed > 0);

        PayTasksOfLeftLevels();
        BringFoodForBowl();
    }

    /// <summary>
    /// Main tasks may replace others. They take over from those that the player had: where the old one was done, so is the new one. Open
    /// ones are paid, as nothing tells any more whether their reward was ready.
    /// </summary>
    private static void PayReplacedTasks()
    {
        using var together = new ZRK_Files.WriteGroup();
        var open = new HashSet<string>();
        bool isChanged = false;
        foreach (var row in ShopRows.Where(row => row.replaces.Length > 0))
        {
            // Of all that have stood in this place, the player has the one of the version that they played last.
            var former = ThisFunction.SplitTrim(row.replaces, '#').Select(id => Proxy.GetTaskData(TaskStyle.Shop, id));
            if (former.FirstOrDefault(task => task != null) is not { } owned)
                continue;

            owned.id = row.id;
            isChanged = true;
            if (owned.state != TaskState.Received)
                open.Add(row.id);
        }

        Proxy.SaveIf(isChanged);
        if (open.Count > 0)
            PayOpenTasks(task => open.Contains(task.id));
    }

    /// <summary>Open tasks that have moved to a later level go, too. That level brings them again.</summary>
    private static int ForgetGoneTasks() => Proxy.data.ownedShops.RemoveAll(task =>
        !ShopRows.Exists(row => row.id == task.id && (row.unlockShopLevel <= ShopUnlock.Level || task.state == TaskState.Received)));

    /// <summary>
    /// New tasks of lower levels would stand before those of the present one. So would new ones of the present level, for who has finished
    /// that and saves for the next.
    /// </summary>
    private static int CountPassedTasksAsDone()
    {
        var ofLevel = GetShopTask(ShopUnlock.Level);
        bool isFinished = ofLevel.Count > 0 && ofLevel.TrueForAll(task => task.state == TaskState.Received);
        int lastFinished = isFinished ? ShopUnlock.Level : ShopUnlock.Level - 1;

        var tasks = Proxy.data.ownedShops;
        var passed = ShopRows.FindAll(row => row.unlockShopLevel <= lastFinished && !tasks.Exists(task => task.id == row.id));
        tasks.AddRange(passed.Select(row => new TaskOwnedInfo { id = row.id, state = TaskState.Received }));
        return passed.Count;
    }

    /// <summary>
    /// Pays the main tasks of lower levels that are still open. No screen shows them any more, but those of the present level would have to
    /// wait for them.
    /// </summary>
    private static void PayTasksOfLeftLevels() => PayOpenTasks(task => task.unlockShopLevel < ShopUnlock.Level);

    private static void PayOpenTasks(Predicate<TaskOutput> mustPay)
    {
        var tasks = GetShopTask(exceptReceived: true).FindAll(mustPay);
        if (tasks.Count == 0)
            return;

        using var together = new ZRK_Files.WriteGroup();
        foreach (var task in tasks)
        {
            Proxy.CompleteTask(TaskStyle.Shop, task.id);
            PayLate(task.rewards);
        }
    }

    /// <summary>Brings the tasks that the player has into the order of the table. Those without a row there are forgotten.</summary>
    public static void SortShopTasks() =>
        Proxy.data.ownedShops = [.. ShopRows.Join(Proxy.data.ownedShops, row => row.id, task => task.id, (_, task) => task)];

    /// <summary>
    /// Whoever is to fill the cats' bowl has the food from the task before, as the stall sells too little a day. A save in which that task
    /// was drawn or paid before it brought any gets the food added.
    /// </summary>
    private static void BringFoodForBowl()
    {
        using var together = new ZRK_Files.WriteGroup();
        var rows = ShopRows.OrderBy(row => row.unlockShopLevel).ToList();
        foreach (var (before, row) in rows.Zip(rows.Skip(1)).Where(pair => pair.Second.type == (int)TaskType.Count_Full_CatFood))
        {
            if (Proxy.GetTaskData(TaskStyle.Shop, row.id) is not { state: not TaskState.Received }
                || Proxy.GetTaskData(TaskStyle.Shop, before.id) is not { } bringing)
                continue;

            bool isPaid = bringing.state == TaskState.Received;
            bool isDrawn = bringing.rewards.Count > 0 || isPaid;
            if (!isDrawn || bringing.rewards.Exists(IsFood))
                continue;

            var food = ParseRewards(before.reward).FindAll(IsFood);
            bringing.rewards.AddRange(food);
            Proxy.Save();
            if (isPaid)
                PayLate(food);
        }

        static bool IsFood(BigRewardOutput reward) => reward.type == GoodsBigType.CatFood;
    }

    /// <summary>
    /// Finds the rows of today's tasks again when an update has numbered them anew. What a task counts says which one it is. Open tasks
    /// that the update has removed are paid.
    /// </summary>
    public static void FollowDailyTable()
    {
        var rows = TaskTable.data.daily;
        var known = Proxy.data.ownedDailys;
        if (known.TrueForAll(owned => rows.Exists(row => row.id == owned.id && CountsSame(row, owned))))
            return;

        using var together = new ZRK_Files.WriteGroup();
        var free = rows.OrderByDescending(DailyTasks.IsOfLevel).ToList();
        var unpaid = new List<BigRewardOutput>();
        known.RemoveAll(owned =>
        {
            if (free.Find(row => CountsSame(row, owned)) is not { } row)
            {
                unpaid.AddRange(owned.state == TaskState.Received ? [] : owned.rewards);
                return true;
            }

            free.Remove(row);
            owned.id = row.id;
            return false;
        });
        Proxy.Save();
        PayLate(unpaid);

        static bool CountsSame(TaskProperty row, TaskOwnedInfo owned) => owned.baseRecord?.id == $"{row.type}";
    }
}
