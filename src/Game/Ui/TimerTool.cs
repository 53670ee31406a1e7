/// <summary>
/// A countdown of whole seconds, which also goes on while the player is away. Its owner stops it, or it counts on below 0.
/// </summary>
public partial class TimerTool
{
    private Action<int>? onTick;
    private Func<int>? customReturn;

    /// <summary>The count when the player left. Null once another one was set, which needs no correction for the time away.</summary>
    private int? countWhenLeft;

    private static TimerManager2 Timers => TimerManager2.Instance;

    /// <summary>Seconds left.</summary>
    public int tickCount { get; set; }

    public bool isStarted { get; private set; }

    /// <summary>Counts neither seconds nor time away.</summary>
    public bool isPaused { get; set; }

    /// <param name="thisUpdate">Calls back with the count at once, when the countdown was not running.</param>
    public void StartTimer(int time, bool thisUpdate)
    {
        SetTime(time, thisUpdate);
        if (isStarted)
            return;

        isStarted = true;
        Timers.AppUpdateEvent += CountSecond;

        // The names say which time has just ended: AppOnlineEvent comes when the player leaves, and AppOfflineEvent when they return.
        Timers.AppOnlineEvent += Leave;
        Timers.AppOfflineEvent += Return;
    }

    public void SetTime(int time, bool update)
    {
        tickCount = time;
        countWhenLeft = null;

        if (!isStarted && update)
            Refresh();
    }

    public void StopTimer()
    {
        if (!isStarted)
            return;

        isStarted = false;
        onTick = null;
        Timers.AppUpdateEvent -= CountSecond;
        Timers.AppOnlineEvent -= Leave;
        Timers.AppOfflineEvent -= Return;
    }

    /// <summary>Calls back with each new count, in place of an earlier handler.</summary>
    public void OnTick(Action<int> pTick) => onTick = pTick;

    /// <summary>Asks the owner for the remaining time when the player comes back.</summary>
    public void OnCustomOfflinePassed(Func<int> pCallback) => customReturn = pCallback;

    public void Refresh()
    {
        UpdateTime();
        onTick?.Invoke(tickCount);
    }

    protected virtual void UpdateTime() { }

    /// <summary>The player is back after so many whole seconds.</summary>
    protected virtual void OnPausePassed(int passedTime) { }

    private void CountSecond(int now)
    {
        // Another countdown of the same second may have stopped this one.
        if (isStarted && !isPaused)
        {
            tickCount--;
            Refresh();
        }
    }

    private void Leave(double online) => countWhenLeft = tickCount;

    private void Return(double away)
    {
        if (!isStarted || isPaused)
            return;

        if (customReturn != null)
        {
            int left = customReturn();
            Log.Info($"Skip Custom Time:{left} --Left:{tickCount}");
            tickCount = left;
            return;
        }

        Log.Info($"Skip Time(vantor real time):{away} --Left:{tickCount}");
        Log.Info($"Skip Time(vantor real time):{away} --Left old:{countWhenLeft}");
        tickCount = countWhenLeft - (int)away ?? tickCount;
        OnPausePassed((int)away);
    }
}
