using Dialog3D;
using Gloabal;
using KVX.Rule;
using Tasks = KVX.Rule.Task;

namespace Game.Testing;

/// <summary>Plays the shop's main tasks in their order and raises the shop between them.</summary>
public sealed class Journey(JourneyPlayer player, IReadOnlyList<TaskStep> steps)
{
    private const int MostRoundsForATask = 300;

    private int doneInARow;

    /// <summary>Reports each task when it is done.</summary>
    public Action<string> Report { get; init; } = _ => { };

    public int Paid { get; private set; }

    /// <summary>How many of the paid tasks were done already when they came.</summary>
    public int DoneBefore { get; private set; }

    /// <summary>The most of these one after another.</summary>
    public int MostInARow { get; private set; }

    /// <summary>When the player began with the last task. Some take more than one evening.</summary>
    public DateTimeOffset Began { get; private set; }

    private static bool CanUpgrade => CheckDot.IsShopCanUpgrade() == 1;

    /// <summary>Lets one step work on the first main task until it is done.</summary>
    public static void Finish(JourneyPlayer player, TaskStep step)
    {
        player.Settle();
        for (int round = 0; Tasks.GetFirstMainTask() is { state: not TaskState.Completed } task; round++)
        {
            if (round == MostRoundsForATask)
                throw player.Stuck($"{step.GetType().Name} does not finish the task");

            step.Work(player, task);
            player.Settle();
            player.RestWhenTired();
        }
    }

    public void PlayTo(int level)
    {
        player.Settle();
        while (ShopUnlock.Level < level)
        {
            player.RestWhenTired();
            var task = Tasks.GetFirstMainTask();
            if (ProxyCollection.taskSourceProxy.GetShopTask(task.id)?.unlockShopLevel <= ShopUnlock.Level)
                player.During($"{(TaskType)task.taskType}", () => Do(task));
            else
                player.During("waiting for gold", Upgrade);

            player.Settle();
        }
    }

    /// <summary>Goes on after the last level: does what is still asked for, and keeps the cafe between that.</summary>
    public void PlayUntil(DateTimeOffset end)
    {
        player.Settle();
        while (player.World.Time.Date < end)
        {
            player.RestWhenTired();
            if (Tasks.GetFirstMainTask() is { id.Length: > 0, state: not TaskState.Received } task)
                player.During($"{(TaskType)task.taskType}", () => Do(task));
            else
                Shopkeeping.Work(player);

            player.Settle();
        }
    }

    private void Do(TaskOutput task)
    {
        Began = player.World.Time.Date;
        bool wasDone = task.state == TaskState.Completed;
        if (wasDone)
        {
            DoneBefore++;
            doneInARow++;
            MostInARow = Math.Max(doneInARow, MostInARow);
        }
        else
        {
            doneInARow = 0;
            Finish(player, steps.FirstOrDefault(step => step.Does(task)) ?? throw player.Stuck($"no step does {(TaskType)task.taskType}"));
        }

        player.Tap("btn_task", 1);
        if (!player.TryTap("get", 1.5))
        {
            // What the game has kept for the player may have come up first.
            player.Settle();
            player.Tap("btn_task", 1);
            player.Tap("get", 1.5);
        }

        if (Tasks.GetFirstMainTask().id == task.id)
            throw player.Stuck("the reward was not given");

        Paid++;
        string before = task.currentNum > 0 ? $", {task.currentNum} of {task.needNum} before it came" : "";
        Report($"task {task.id} {(TaskType)task.taskType}{before}");
    }

    private void Upgrade()
    {
        int level = ShopUnlock.Level;
        if (!CanUpgrade)
            player.SaveUp(() => CanUpgrade);

        player.Tap("btn_shop", 1);
        player.Tap("btn_upgrade", 2);
        if (ShopUnlock.Level == level)
            throw player.Stuck("the shop did not rise");
    }
}
