using Engine;

namespace CatchDollScene;

/// <summary>A text that counts down to a second of the game clock. It is rewritten only when the second changes.</summary>
internal sealed class Countdown(Text label)
{
    private long end, shown;

    public bool IsRunning { get; private set; }

    public void Start(long endTime)
    {
        end = endTime;
        shown = -1;
        IsRunning = true;
    }

    public void Stop() => IsRunning = false;

    /// <returns>True once, when the time is up.</returns>
    public bool Tick()
    {
        if (!IsRunning)
            return false;

        long left = Math.Max(0, end - KVX.Rule.Time.current);
        if (left != shown)
            label.Text = CatchDollUIForm.timeFormat(shown = left);

        IsRunning = left > 0;
        return !IsRunning;
    }
}
