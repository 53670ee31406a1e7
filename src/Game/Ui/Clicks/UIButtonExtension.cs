using Engine;
using KVX;
using QVFW;

/// <summary>What buttons do when they are clicked. Taps that come too soon after another are dropped.</summary>
public static class UIButtonExtension
{
    private static readonly PerWorld<ClickClock> clickClock = new(() => new ClickClock());

    /// <summary>
    /// To be called when a loading screen gives way. Many tap on it while they wait, and the last tap would hit a button that they haven't
    /// seen yet.
    /// </summary>
    public static void DropTapsOnLoadingScreen() => clickClock.Value.Restart();

    /// <summary>
    /// Adds what a click does. A click soon after another one of any button is dropped; the others play a sound and are broadcast.
    /// </summary>
    /// <param name="system">Plays the system's click sound in place of <paramref name="sound"/>.</param>
    public static void AddClickMethod(this Button? button, Action action, bool system = true, string sound = "")
    {
        if (button == null)
            return;

        var clicks = clickClock.Value;
        button.Clicked.Add(() =>
        {
            if (clicks.IsTooSoon())
                return;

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
        if (button == null)
            return;

        var clicks = clickClock.Value;
        int count = 0;
        button.Clicked.Add(() =>
        {
            if (!clicks.IsTooSoon())
            {
                count = 1;
                return;
            }

            if (++count < continueCount)
                return;

            count = 0;
            action();
        });
    }
}
