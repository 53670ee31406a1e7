using Engine;
using KVX;
using QVFW;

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
        var isTooSoon = time.Real - last < Pause || time.Watched - lastHeard < Pause;
        last = time.Real;
        // Where all pictures are slow, little time counts as watched, and who keeps tapping would never be heard again.
        if (!isTooSoon) lastHeard = time.Watched;
        return isTooSoon;
    }
}

public static class UIButtonExtension
{
    private static readonly PerWorld<ClickClock> Clicks = new(() => new ClickClock());

    /// <summary>
    /// To be called when a loading screen gives way. Many tap on it while they wait, and the last tap would hit a button that they haven't
    /// seen yet.
    /// </summary>
    public static void DropTapsOnLoadingScreen() => Clicks.Value.Restart();

    /// <summary>
    /// Adds what a click does. A click soon after another one of any button is dropped; the others play a sound and are broadcast.
    /// </summary>
    /// <param name="system">Plays the system's click sound in place of <paramref name="sound"/>.</param>
    public static void AddClickMethod(this Button? button, Action action, bool system = true, string sound = "")
    {
        if (button == null) return;
        var clicks = Clicks.Value;
        button.Clicked.Add(() =>
        {
            if (clicks.IsTooSoon()) return;
            AudioComponent.PlayClipAtPoint(system ? SoundAudioEnum.System_ClickSound : sound);
            Broadcast.Send(Broadcast.Action.Event_Click, button.Name);
            action();
        });
    }

    /// <summary>Adds what a click on a button does that is tapped quickly, as one that counts up. No click is dropped.</summary>
    public static void AddCountMethod(this Button? button, Action action, string sound = "") => button?.Clicked.Add(() =>
    {
        AudioComponent.PlayClipAtPoint(sound);
        action();
    });

    /// <summary>Runs an action after so many clicks in quick succession.</summary>
    public static void AddContinueClick(this Button? button, int continueCount, Action action)
    {
        if (button == null) return;
        var clicks = Clicks.Value;
        var count = 0;
        button.Clicked.Add(() =>
        {
            if (!clicks.IsTooSoon())
            {
                count = 1;
                return;
            }
            if (++count < continueCount) return;
            count = 0;
            action();
        });
    }
}
