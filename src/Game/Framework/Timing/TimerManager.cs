using Engine;

namespace QVFW;

/// <summary>Something that its owner advances frame by frame.</summary>
public interface IAnimatable
{
    void AdvanceTime();
}

/// <summary>
/// Calls handlers after some milliseconds of game time or after some frames, with the arguments that were given for them.
/// Its owner drives it by calling <see cref="AdvanceTime"/> once a frame.
/// </summary>
public sealed partial class TimerManager : Singleton<TimerManager>, IAnimatable
{
    private static readonly PerWorld<List<IAnimatable>> made = new(() => []);

    private readonly List<TimerHandler> handlers = [];
    private int frame;

    public TimerManager() => timerList.Add(this);

    /// <summary>Every timer that was made, for those who drive them all.</summary>
    public static List<IAnimatable> timerList => made.Value;

    /// <summary>Game time in milliseconds.</summary>
    public long currentTime => (long)(World.Current.Time.Now * 1000);

    public void AdvanceTime()
    {
        frame++;
        foreach (var handler in handlers.ToArray())
        {
            // An earlier one of this step may have cleared it.
            while (handlers.Contains(handler) && Now(handler.InFrames) >= handler.Due)
            {
                if (handler.Repeats)
                    handler.Due += handler.Delay;
                else
                    handlers.Remove(handler);

                handler.Call();
            }
        }
    }

    private static Handler With<T>(Handler<T> method, object?[] args) => () => method((T)args[0]!);

    private static Handler With<T1, T2>(Handler<T1, T2> method, object?[] args) => () => method((T1)args[0]!, (T2)args[1]!);

    private static Handler With<T1, T2, T3>(Handler<T1, T2, T3> method, object?[] args) =>
        () => method((T1)args[0]!, (T2)args[1]!, (T3)args[2]!);

    private void Clear(Delegate method)
    {
        if (handlers.Find(handler => handler.Method.Equals(method)) is { } found)
            handlers.Remove(found);
    }

    private void Add(int delay, Delegate method, Handler call, bool repeats, bool inFrames)
    {
        if (delay < 1)
        {
            call();
            return;
        }

        handlers.Add(new TimerHandler(delay, method, call, repeats, inFrames) { Due = Now(inFrames) + delay });
    }

    private long Now(bool inFrames) => inFrames ? frame : currentTime;

    private sealed record TimerHandler(int Delay, Delegate Method, Handler Call, bool Repeats, bool InFrames)
    {
        public long Due { get; set; }
    }
}
