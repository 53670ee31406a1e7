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
