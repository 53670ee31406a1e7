using KVX;
using KVX.Rule;

/// <summary>The focus timer of the game.</summary>
public sealed class TimerManager2 : BaseApplicationFocusTimer<TimerManager2>
{
    private bool isFirst = true;
    private DateTime hour;

    /// <summary>The player is back.</summary>
    public event Action? OnAppShow;

    /// <summary>The player leaves.</summary>
    public event Action? OnAppHide;

    /// <summary>
    /// An hour has begun on the player's clock, and perhaps a day, whatever the screen is. Screens that show what changes with them follow.
    /// </summary>
    public event Action? HourBegan;

    /// <summary>True when it is first asked, so that the hub settles the income since the last run once.</summary>
    public bool isFirstInGame
    {
        get
        {
            bool first = isFirst;
            isFirst = false;
            return first;
        }
    }

    /// <summary>When the player last came, by the game's clock.</summary>
    public string onlineTimestamp { get; set; } = "";

    public void RewriteOnlineTimestamp()
    {
        if (ProxyCollection.focusTimeProxy.data != null || Hall.FocusTimeData != null)
            onlineTimestamp = Time.currentStamp;
    }

    private static ResourceManager Hall => ResourceManager.Instance;

    protected override double GetRealTime() => TimeHelper.realtimeSinceStartup;

    // A game that is cut off can't save the time of leaving, so it is saved every ten seconds.
    protected override void OnUpdateVantorTime(int pVantorTime)
    {
        if (pVantorTime % 10 == 0)
            SaveOfflineTime();

        CheckHour();
    }

    /// <summary>Looks a second behind, as the first second of a day still belongs to the day before for the shops.</summary>
    private void CheckHour()
    {
        var now = Time.currentTime.AddSeconds(-1);
        var begun = now.Date.AddHours(now.Hour);
        if (begun == hour)
            return;

        bool isFirstLook = hour == default;
        hour = begun;
        if (!isFirstLook)
            HourBegan?.Invoke();
    }

    protected override void OnShowGame(double pOfflineTimeLength)
    {
        RewriteOnlineTimestamp();
        OnAppShow?.Invoke();
    }

    protected override void OnHideGame(double pOnlineTimeLength)
    {
        CountOnlineTime((float)pOnlineTimeLength);
        SaveOfflineTime();
        OnAppHide?.Invoke();
    }

    private static void CountOnlineTime(float len)
    {
        // Time before the login doesn't count, though the counters exist already.
        if (ProxyCollection.focusTimeProxy.data != null && ProxyCollection.timeProxy.data is { onlineCountList: { Count: > 0 } counters })
        {
            counters.ForEach(counter => counter.count += len);
            ProxyCollection.timeProxy.Save();
        }

        if (Hall.FocusTimeData != null && Hall.TimeData is { onlineCountList: { Count: > 0 } hallCounters })
        {
            hallCounters.ForEach(counter => counter.count += len);
            Hall.SaveTimeData();
        }
    }

    private static void SaveOfflineTime()
    {
        if (ProxyCollection.focusTimeProxy is { data: { } seen } proxy)
        {
            seen.offlineTimestamp = Time.currentStamp;
            proxy.Save();
        }
    }
}
