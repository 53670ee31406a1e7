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

/// <summary>Drives the timed tasks while its scene is played, and raises an event every second.</summary>
public sealed class TimerManager : SingletonMonoScene<TimerManager>
{
    private const float TickTime = 0.05f;

    private static readonly PerWorld<OnOneSecondTimerEvent?> oneSecond = new(() => null);

    private uint secondTimer;
    private float waited = TickTime;

    public delegate void OnOneSecondTimerEvent();

    public static event OnOneSecondTimerEvent OnOneSecondTimerEventHandler
    {
        add => oneSecond.Value += value;
        remove => oneSecond.Value -= value;
    }

    public static uint AddTimer(uint start, int interval, Action action) => TimeTaskManager.AddTimer(start, interval, action);

    public static void DeleteTimer(uint timerId) => TimeTaskManager.DeleteTimer(timerId);

    protected override void Started() => secondTimer = AddTimer(0, 1000, () => oneSecond.Value?.Invoke());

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
