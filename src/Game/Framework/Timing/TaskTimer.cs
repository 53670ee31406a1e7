using Engine;
using KVX;

/// <summary>Something that is due at a moment of the queue's own clock, and perhaps again after each interval.</summary>
public abstract class AbstractTimeTask
{
    public uint TimeId { get; set; }

    /// <summary>Milliseconds; 0 is for once.</summary>
    public int Interval { get; set; }

    /// <summary>When the task is due, in milliseconds.</summary>
    public long NextTick { get; set; }

    public abstract Action Action { get; set; }

    public abstract void DoAction();
}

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
    private static readonly PerWorld<Queue> Current = new(() => new Queue());

    private static long Now => (long)(World.Current.Time.Real * 1000);

    /// <summary>Callable from any thread. An interval of 0 is for once.</summary>
    public static uint AddTimer(uint start, int interval, Action action)
    {
        var queue = Current.Value;
        lock (queue.Tasks)
        {
            var task = new TimeTask { TimeId = ++queue.LastId, Interval = interval, NextTick = Now + start, Action = action };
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
            task.DoAction();
        }
    }

    /// <summary>The task that has been due for longest. One that repeats is set to its next time.</summary>
    private static AbstractTimeTask? TakeDue()
    {
        var tasks = Current.Value.Tasks;
        lock (tasks)
        {
            AbstractTimeTask? due = null;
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
        public List<AbstractTimeTask> Tasks { get; } = [];

        public uint LastId { get; set; }
    }
}

/// <summary>Drives the timed tasks while its scene is played, and raises an event every second.</summary>
public sealed class TimerManager : SingletonMonoScene<TimerManager>
{
    private const float TickTime = 0.05f;

    private static readonly PerWorld<OnOneSecondTimerEvent?> OneSecond = new(() => null);

    private uint secondTimer;
    private float waited = TickTime;

    public delegate void OnOneSecondTimerEvent();

    public static event OnOneSecondTimerEvent OnOneSecondTimerEventHandler
    {
        add => OneSecond.Value += value;
        remove => OneSecond.Value -= value;
    }

    public static uint AddTimer(uint start, int interval, Action action) => TimeTaskManager.AddTimer(start, interval, action);

    public static void DeleteTimer(uint timerId) => TimeTaskManager.DeleteTimer(timerId);

    protected override void Started() => secondTimer = AddTimer(0, 1000, () => OneSecond.Value?.Invoke());

    protected override void Tick()
    {
        waited += World.Time.Delta;
        if (waited >= TickTime)
        {
            waited = 0;
            TimeTaskManager.Tick();
        }
    }

    // Else the event would come twice a second once the next scene has its own manager.
    protected override void Destroyed() => DeleteTimer(secondTimer);
}
