namespace Dialog3D;

/// <summary>Counts the activity's time down, and announces each day that begins meanwhile.</summary>
public sealed class OpenTaskTimerTool : TimerTool
{
    private readonly OpenActivityProxy mOpenProxy = ProxyCollection.openProxy;
    private Action<string>? mCallUpdate;
    private Action<int>? mCallUnlockDay;
    private int today;

    public void OnUpdateTime(Action<string> callback) => mCallUpdate = callback;

    public void OnUnlockDay(Action<int> callback) => mCallUnlockDay = callback;

    public void Start()
    {
        today = mOpenProxy.GetPastDay(-1) + 1;
        StartTimer(mOpenProxy.GetRemainTime(), thisUpdate: true);
    }

    /// <summary>Reads the clock each time, so that a day which begins while the player is away is unlocked, too.</summary>
    protected override void UpdateTime()
    {
        tickCount = Math.Max(0, mOpenProxy.GetRemainTime());
        while (today <= mOpenProxy.GetPastDay(tickCount))
        {
            today++;
            mCallUnlockDay?.Invoke(today);
        }

        var left = TimeSpan.FromSeconds(tickCount);
        mCallUpdate?.Invoke($"{left.Days}天{left.Hours:00}:{left.Minutes:00}:{left.Seconds:00}");
        if (tickCount == 0)
            StopTimer();
    }

    protected override void OnPausePassed(int passedTime) => UpdateTime();
}
