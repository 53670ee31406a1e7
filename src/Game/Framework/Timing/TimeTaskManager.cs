using Engine;

public class TimeTask : AbstractTimeTask
{
    public override Action Action { get; set; } = () => { };

    public override void DoAction() => Action();
}

/// <summary>
/// Runs actions after some milliseconds of real time. What was due while the game slept is caught up with, once for each interval missed.
/// </summary>
public static class TimeTaskManager
{
    private static readonly PerWorld<Queue> current = new(() => new Queue());

    private static long Now => (long)(World.Current.Time.Real * 1000);

    /// <summary>Callable from any thread. An interval of 0 is for once.</summary>
    /// <param name="start">Milliseconds until the first time.</param>
    public static uint AddTimer(uint start, int interval, Action action)
    {
        var queue = current.Value;
        lock (queue.Tasks)
        {
            var task = new TimeTask { TimeId = ++queue.LastId, Interval = interval, NextTick = Now + start, Action = action };
            queue.Tasks.Add(task);
            return task.TimeId;
        }
    }

    public static void DeleteTimer(uint timerId)
    {
        var tasks = current.Value.Tasks;
        lock (tasks)
        {
            tasks.RemoveAll(task => task.TimeId == timerId);
        }
    }

    public static void Tick()
    {
        while (TakeDue() is { } task)
            task.DoAction();
    }

    /// <summary>The task that has been due for longest. One that repeats is set to its next time.</summary>
    private static AbstractTimeTask? TakeDue()
    {
        var tasks = current.Value.Tasks;
        lock (tasks)
        {
            AbstractTimeTask? due = null;
            foreach (var task in tasks)
            {
                if (due == null || task.NextTick < due.NextTick)
                    due = task;
            }

            if (due == null || due.NextTick > Now)
                return null;

            if (due.Interval > 0)
                due.NextTick += due.Interval;
            else
                tasks.Remove(due);

            return due;
        }
    }

    private sealed class Queue
    {
        public List<AbstractTimeTask> Tasks { get; } = [];

        public uint LastId { get; set; }
    }
}
