using Engine;

namespace QVFW;

/// <summary>
/// Calls handlers after some milliseconds of game time or after some frames. Its owner drives it by calling
/// <see cref="AdvanceTime"/> once a frame.
/// </summary>
public sealed class TimerManager : Singleton<TimerManager>
{
    private readonly List<Waiting> handlers = [];
    private int frame;

    /// <summary>Game time in milliseconds.</summary>
    public long currentTime => (long)(World.Current.Time.Now * 1000);

    public void doOnce(int delay, Action method) => Add(delay, method, method, repeats: false, inFrames: false);

    public void doOnce<T>(int delay, Action<T> method, T arg) => Add(delay, method, () => method(arg), repeats: false, inFrames: false);

    public void doOnce<T1, T2>(int delay, Action<T1, T2> method, T1 arg1, T2 arg2) =>
        Add(delay, method, () => method(arg1, arg2), repeats: false, inFrames: false);

    public void doOnce<T1, T2, T3>(int delay, Action<T1, T2, T3> method, T1 arg1, T2 arg2, T3 arg3) =>
        Add(delay, method, () => method(arg1, arg2, arg3), repeats: false, inFrames: false);

    public void doLoop(int delay, Action method) => Add(delay, method, method, repeats: true, inFrames: false);

    public void doLoop<T>(int delay, Action<T> method, T arg) => Add(delay, method, () => method(arg), repeats: true, inFrames: false);

    public void doLoop<T1, T2>(int delay, Action<T1, T2> method, T1 arg1, T2 arg2) =>
        Add(delay, method, () => method(arg1, arg2), repeats: true, inFrames: false);

    public void doLoop<T1, T2, T3>(int delay, Action<T1, T2, T3> method, T1 arg1, T2 arg2, T3 arg3) =>
        Add(delay, method, () => method(arg1, arg2, arg3), repeats: true, inFrames: false);

    public void doFrameOnce(int delay, Action method) => Add(delay, method, method, repeats: false, inFrames: true);

    public void doFrameOnce<T>(int delay, Action<T> method, T arg) => Add(delay, method, () => method(arg), repeats: false, inFrames: true);

    public void doFrameOnce<T1, T2>(int delay, Action<T1, T2> method, T1 arg1, T2 arg2) =>
        Add(delay, method, () => method(arg1, arg2), repeats: false, inFrames: true);

    public void doFrameOnce<T1, T2, T3>(int delay, Action<T1, T2, T3> method, T1 arg1, T2 arg2, T3 arg3) =>
        Add(delay, method, () => method(arg1, arg2, arg3), repeats: false, inFrames: true);

    public void doFrameLoop(int delay, Action method) => Add(delay, method, method, repeats: true, inFrames: true);

    public void doFrameLoop<T>(int delay, Action<T> method, T arg) => Add(delay, method, () => method(arg), repeats: true, inFrames: true);

    public void doFrameLoop<T1, T2>(int delay, Action<T1, T2> method, T1 arg1, T2 arg2) =>
        Add(delay, method, () => method(arg1, arg2), repeats: true, inFrames: true);

    public void doFrameLoop<T1, T2, T3>(int delay, Action<T1, T2, T3> method, T1 arg1, T2 arg2, T3 arg3) =>
        Add(delay, method, () => method(arg1, arg2, arg3), repeats: true, inFrames: true);

    /// <summary>Forgets the first handler that waits with this method.</summary>
    public void clearTimer(Delegate method)
    {
        if (handlers.Find(handler => handler.Method.Equals(method)) is { } found)
        {
            handlers.Remove(found);
        }
    }

    public void clearAllTimer() => handlers.Clear();

    public void AdvanceTime()
    {
        frame++;
        foreach (var handler in handlers.ToArray())
        {
            // An earlier one of this step may have cleared it.
            while (handlers.Contains(handler) && Now(handler.InFrames) >= handler.Due)
            {
                if (handler.Repeats)
                {
                    handler.Due += handler.Delay;
                }
                else
                {
                    handlers.Remove(handler);
                }
                handler.Call();
            }
        }
    }

    private void Add(int delay, Delegate method, Action call, bool repeats, bool inFrames)
    {
        if (delay < 1)
        {
            call();
            return;
        }
        handlers.Add(new Waiting(delay, method, call, repeats, inFrames) { Due = Now(inFrames) + delay });
    }

    private long Now(bool inFrames) => inFrames ? frame : currentTime;

    private sealed record Waiting(int Delay, Delegate Method, Action Call, bool Repeats, bool InFrames)
    {
        public long Due { get; set; }
    }
}
