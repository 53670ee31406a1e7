using Engine;

namespace QVFW;

public sealed partial class TimerManager
{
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
}
