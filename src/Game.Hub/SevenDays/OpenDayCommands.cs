using QVFW;
using Rules = KVX.Rule.Task;

namespace Dialog3D;

/// <summary>The tab of a day.</summary>
public sealed class OpenActivityToggleOutput
{
    public string title = "";
    public int day;
    public bool isLocked = true;
    public bool showReddot;
}

/// <summary>Sends the progress as a text: the number of received tasks of the days so far, a comma, and the number of all tasks.</summary>
public sealed class InitOpenDayProgressCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        int today = ProxyCollection.openProxy.GetPastDay(-1) + 1;
        var tasks = Rules.GetOpen7DayTask(0);
        int received = tasks.Count(task => task.unlockShopLevel <= today && task.state == TaskState.Received);
        SendNotification(Define.Notify.OpenActivity_Progress, $"{received},{tasks.Count}");
    }
}

public sealed class InitOpenDayRewardCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        SendNotification(Define.Notify.OpenActivity_SetScrollView_Reward, Rules.Get7DayTaskBoxReward());
    }
}

public sealed class InitOpenDayToggleLabelCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        int today = ProxyCollection.openProxy.GetPastDay(-1) + 1;
        var tabs = Enumerable.Range(1, OpenActivityProxy.MAX_LABEL).Select(day => new OpenActivityToggleOutput
        {
            title = "第" + day + "天",
            day = day,
            isLocked = day > today,
            showReddot = Rules.GetCompleted7DayTask(day).Count > 0,
        });
        SendNotification(Define.Notify.OpenActivity_SetScrollView_Toggle, tabs.ToList());
    }
}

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
        if (tickCount == 0) StopTimer();
    }

    protected override void OnPausePassed(int passedTime) => UpdateTime();
}
