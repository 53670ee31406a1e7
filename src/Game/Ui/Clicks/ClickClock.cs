using Engine;

/// <summary>Keeps hasty second taps from doing things twice. All buttons share one clock.</summary>
internal sealed class ClickClock
{
    private const double Pause = 0.3;

    private double last;
    private double lastHeard;

    public ClickClock() => Restart();

    /// <summary>Begins a pause, as a new screen is there. Whoever taps at once meant the one before.</summary>
    public void Restart()
    {
        last = World.Current.Time.Real;
        lastHeard = World.Current.Time.Watched;
    }

    /// <summary>
    /// Records a click and returns whether it came too soon: within a moment of another one, which may itself have been dropped, or before
    /// the player could see what the last one did that was heard.
    /// </summary>
    public bool IsTooSoon()
    {
        var time = World.Current.Time;
        bool isTooSoon = time.Real - last < Pause || time.Watched - lastHeard < Pause;
        last = time.Real;

        // Where all pictures are slow, little time counts as watched, and whoever keeps tapping would never be heard again.
        if (!isTooSoon)
            lastHeard = time.Watched;

        return isTooSoon;
    }
}
