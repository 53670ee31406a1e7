using Engine;
using KVX;

/// <summary>A task that is due at a moment of the queue's own clock.</summary>
internal sealed record TimeTask(uint TimeId, int Interval, Action Action)
{
    public long NextTick { get; set; }
}

/// <summary>
/// Runs actions after some milliseconds of real time. What was due while the game slept is caught up with, once for each interval missed.
/// </summary>
public static class TimeTaskManager
{
    private static readonly PerWorld<Queue> Current = new(() => new Queue());

    private static long Now => (long)(World.Current.Time.Real * 1000);

    /// <summary>Callable from any thread. An interval of 0 is for once.</summary>
    public static uint AddTimer(uint start, int interval, Action action)
    {
        var queue = Current.Value;
        lock (queue.Tasks)
        {
            var task = new TimeTask(++queue.LastId, interval, action) { NextTick = Now + start };
            queue.Tasks.Add(task);
            return task.TimeId;
        }
    }

    public static void DeleteTimer(uint timerId)
    {
        var tasks = Current.Value.Tasks;
        lock (tasks)
        {
            tasks.RemoveAll(task => task.TimeId == timerId);
        }
    }

    public static void Tick()
    {
        while (TakeDue() is { } task)
        {
            task.Action();
        }
    }

    /// <summary>The task that has been due for longest. One that repeats is set to its next time.</summary>
    private static TimeTask? TakeDue()
    {
        var tasks = Current.Value.Tasks;
        lock (tasks)
        {
            TimeTask? due = null;
            foreach (var task in tasks)
            {
                if (due == null || task.NextTick < due.NextTick)
                {
                    due = task;
                }
            }
            if (due == null || due.NextTick > Now)
            {
                return null;
            }
            if (due.Interval > 0)
            {
                due.NextTick += due.Interval;
            }
            else
            {
                tasks.Remove(due);
            }
            return due;
        }
    }

    private sealed class Queue
    {
        public List<TimeTask> Tasks { get; } = [];

        public uint LastId { get; set; }
    }
}

/// <summary>Drives the timed tasks while its scene is played, and tells every second.</summary>
public sealed class TimerManager : SingletonMonoScene<TimerManager>
{
    private const float TickTime = 0.05f;

    private static readonly PerWorld<Signal> OneSecond = new(() => new Signal());

    private uint secondTimer;
    private float waited = TickTime;

    public static event Action OnOneSecondTimerEventHandler
    {
        add => OneSecond.Value.Add(value);
        remove => OneSecond.Value.Remove(value);
    }

    public static uint AddTimer(uint start, int interval, Action action) => TimeTaskManager.AddTimer(start, interval, action);

    public static void DeleteTimer(uint timerId) => TimeTaskManager.DeleteTimer(timerId);

    protected override void Started() => secondTimer = AddTimer(0, 1000, OneSecond.Value.Call);

    protected override void Tick()
    {
        waited += World.Time.Delta;
        if (waited >= TickTime)
        {
            waited = 0;
            TimeTaskManager.Tick();
        }
    }

    // Else the next scene's manager would tell each second twice.
    protected override void Destroyed() => DeleteTimer(secondTimer);
}
