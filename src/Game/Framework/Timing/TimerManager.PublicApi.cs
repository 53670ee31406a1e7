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
public sealed class TimerManager : Singleton<TimerManager>, IAnimatable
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

    [PublicAPI]
    public static void RemoveTimerMgr(TimerManager timerMgr) => timerList.Remove(timerMgr);

    /// <summary>The Unix time in seconds, or else in milliseconds.</summary>
    [PublicAPI]
    public static string GetTimeStamp(bool bflag) => bflag ? KVX.TimeUtil.GetTimeStamp() : KVX.TimeUtil.GetMilliTimeStamp();

    /// <summary>Calls the handler once after some milliseconds.</summary>
    [PublicAPI]
    public void doOnce(int delay, Handler method) => Add(delay, method, method, repeats: false, inFrames: false);

    /// <inheritdoc cref="doOnce(int, Handler)"/>
    [PublicAPI]
    public void doOnce<T>(int delay, Handler<T> method, params object?[] args) =>
        Add(delay, method, With(method, args), repeats: false, inFrames: false);

    /// <inheritdoc cref="doOnce(int, Handler)"/>
    [PublicAPI]
    public void doOnce<T1, T2>(int delay, Handler<T1, T2> method, params object?[] args) =>
        Add(delay, method, With(method, args), repeats: false, inFrames: false);

    /// <inheritdoc cref="doOnce(int, Handler)"/>
    [PublicAPI]
    public void doOnce<T1, T2, T3>(int delay, Handler<T1, T2, T3> method, params object?[] args) =>
        Add(delay, method, With(method, args), repeats: false, inFrames: false);

    /// <summary>Calls the handler again and again, each time after some milliseconds.</summary>
    [PublicAPI]
    public void doLoop(int delay, Handler method) => Add(delay, method, method, repeats: true, inFrames: false);

    /// <inheritdoc cref="doLoop(int, Handler)"/>
    [PublicAPI]
    public void doLoop<T>(int delay, Handler<T> method, params object?[] args) =>
        Add(delay, method, With(method, args), repeats: true, inFrames: false);

    /// <inheritdoc cref="doLoop(int, Handler)"/>
    [PublicAPI]
    public void doLoop<T1, T2>(int delay, Handler<T1, T2> method, params object?[] args) =>
        Add(delay, method, With(method, args), repeats: true, inFrames: false);

    /// <inheritdoc cref="doLoop(int, Handler)"/>
    [PublicAPI]
    public void doLoop<T1, T2, T3>(int delay, Handler<T1, T2, T3> method, params object?[] args) =>
        Add(delay, method, With(method, args), repeats: true, inFrames: false);

    /// <summary>Calls the handler once after some frames.</summary>
    [PublicAPI]
    public void doFrameOnce(int delay, Handler method) => Add(delay, method, method, repeats: false, inFrames: true);

    /// <inheritdoc cref="doFrameOnce(int, Handler)"/>
    [PublicAPI]
    public void doFrameOnce<T>(int delay, Handler<T> method, params object?[] args) =>
        Add(delay, method, With(method, args), repeats: false, inFrames: true);

    /// <inheritdoc cref="doFrameOnce(int, Handler)"/>
    [PublicAPI]
    public void doFrameOnce<T1, T2>(int delay, Handler<T1, T2> method, params object?[] args) =>
        Add(delay, method, With(method, args), repeats: false, inFrames: true);

    /// <inheritdoc cref="doFrameOnce(int, Handler)"/>
    [PublicAPI]
    public void doFrameOnce<T1, T2, T3>(int delay, Handler<T1, T2, T3> method, params object?[] args) =>
        Add(delay, method, With(method, args), repeats: false, inFrames: true);

    /// <summary>Calls the handler again and again, each time after some frames.</summary>
    [PublicAPI]
    public void doFrameLoop(int delay, Handler method) => Add(delay, method, method, repeats: true, inFrames: true);

    /// <inheritdoc cref="doFrameLoop(int, Handler)"/>
    [PublicAPI]
    public void doFrameLoop<T>(int delay, Handler<T> method, params object?[] args) =>
        Add(delay, method, With(method, args), repeats: true, inFrames: true);

    /// <inheritdoc cref="doFrameLoop(int, Handler)"/>
    [PublicAPI]
    public void doFrameLoop<T1, T2>(int delay, Handler<T1, T2> method, params object?[] args) =>
        Add(delay, method, With(method, args), repeats: true, inFrames: true);

    /// <inheritdoc cref="doFrameLoop(int, Handler)"/>
    [PublicAPI]
    public void doFrameLoop<T1, T2, T3>(int delay, Handler<T1, T2, T3> method, params object?[] args) =>
        Add(delay, method, With(method, args), repeats: true, inFrames: true);

    /// <summary>Forgets the first handler that waits with this method.</summary>
    [PublicAPI]
    public void clearTimer(Handler method) => Clear(method);

    /// <inheritdoc cref="clearTimer(Handler)"/>
    [PublicAPI]
    public void clearTimer<T>(Handler<T> method) => Clear(method);

    /// <inheritdoc cref="clearTimer(Handler)"/>
    [PublicAPI]
    public void clearTimer<T1, T2>(Handler<T1, T2> method) => Clear(method);

    /// <inheritdoc cref="clearTimer(Handler)"/>
    [PublicAPI]
    public void clearTimer<T1, T2, T3>(Handler<T1, T2, T3> method) => Clear(method);

    [PublicAPI]
    public void clearAllTimer() => handlers.Clear();

    private static Handler With<T>(Handler<T> method, object?[] args) => () => method((T)args[0]!);

    private static Handler With<T1, T2>(Handler<T1, T2> method, object?[] args) => () => method((T1)args[0]!, (T2)args[1]!);

    private static Handler With<T1, T2, T3>(Handler<T1, T2, T3> method, object?[] args) =>
        () => method((T1)args[0]!, (T2)args[1]!, (T3)args[2]!);

    private void Clear(Delegate method)
    {
        if (handlers.Find(handler => handler.Method.Equals(method)) is { } found)
            handlers.Remove(found);
    }

    private void Add(int delay, Delegate? method, Handler call, bool repeats, bool inFrames)
    {
        if (method == null)
            return;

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
