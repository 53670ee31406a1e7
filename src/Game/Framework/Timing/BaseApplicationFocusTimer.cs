namespace KVX;

/// <summary>
/// Counts whole seconds of real time, and the time that the player spends in the game and away from it. Real time goes on
/// while the machine sleeps and heeds no change of its clock.
/// </summary>
public abstract class BaseApplicationFocusTimer<T> : GSingletonMono<T> where T : BaseApplicationFocusTimer<T>, new()
{
    // Frames that lie further apart mean that the machine slept.
    private const double LongestFrame = 5;

    private double lastSeen;
    private int lastSecond = -1;
    private bool isAway;

    /// <summary>When the player last came to the game.</summary>
    public double onlineTime { get; private set; }

    /// <summary>When the player last left it; 0 before the first time.</summary>
    public double offlineTime { get; private set; }

    /// <summary>When the game began.</summary>
    public double inGameTime { get; private set; }

    /// <summary>Raised at each new whole second. The seconds missed during a pause are not made up for.</summary>
    public event Action<int>? AppUpdateEvent;

    /// <summary>Raised when the player comes back, with the seconds spent away.</summary>
    public event Action<double>? AppOfflineEvent;

    /// <summary>Raised when the player leaves, with the seconds spent in the game.</summary>
    public event Action<double>? AppOnlineEvent;

    /// <summary>Raised after either, with whether the player is here now.</summary>
    public event Action<bool>? AppFocusEvent;

    protected abstract double GetRealTime();

    protected abstract void OnUpdateVantorTime(int pVantorTime);

    protected abstract void OnShowGame(double pOfflineTimeLength);

    protected abstract void OnHideGame(double pOnlineTimeLength);

    protected override void Created()
    {
        inGameTime = onlineTime = lastSeen = GetRealTime();
        lastSecond = (int)lastSeen;
    }

    protected override void Tick()
    {
        double now = GetRealTime();
        if (now - lastSeen > LongestFrame && !isAway)
        {
            Leave(lastSeen);
            Return(now);
        }

        lastSeen = now;

        if ((int)now != lastSecond)
        {
            lastSecond = (int)now;
            OnUpdateVantorTime(lastSecond);
            AppUpdateEvent?.Invoke(lastSecond);
        }
    }

    protected override void FocusChanged(bool focused)
    {
        if (focused != isAway)
            return;

        lastSeen = GetRealTime();
        if (focused)
            Return(lastSeen);
        else
            Leave(lastSeen);
    }

    private void Leave(double now)
    {
        isAway = true;
        offlineTime = now;
        OnHideGame(now - onlineTime);
        AppOnlineEvent?.Invoke(now - onlineTime);
        AppFocusEvent?.Invoke(false);
    }

    private void Return(double now)
    {
        isAway = false;
        onlineTime = now;
        OnShowGame(now - offlineTime);
        AppOfflineEvent?.Invoke(now - offlineTime);
        AppFocusEvent?.Invoke(true);
    }
}
