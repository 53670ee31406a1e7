using Davo3VScene;
using Gloabal;
using QVFW;
using Rules = KVX.Rule.Task;

namespace Dialog3D;

public sealed record TaskUIOutput(int shopLevel, List<TaskOutput> taskList);

/// <summary>Sends the tasks of the style in the body to the task dialog. Of the shop's tasks only the next one is shown.</summary>
public sealed class ToggleTaskCommand : LoggedCommand
{
    private const string WheelMoney = "20";

    protected override void Run(INotification notification)
    {
        var style = (TaskStyle)notification.Body!;
        List<TaskOutput> tasks = style switch
        {
            TaskStyle.Shop when Rules.GetFirstMainTask() is { id.Length: > 0 } next => [next],
            TaskStyle.Daily => DailyTasks(),
            _ => [],
        };
        SendNotification(Define.Notify.Task_SetScrollView, new TaskUIOutput(KVX.Rule.ShopUnlock.Level, tasks), style.ToString("D"));
    }

    private List<TaskOutput> DailyTasks()
    {
        Rules.CheckDailyTaskTime();
        var tasks = Rules.GetDailyTask();
        if (Facade.InstanceProxy<WheelActivityProxy>().GetActivityType() == ActivityType.Active)
        {
            tasks.ForEach(task => task.rewards.Add(new BigRewardOutput { type = GoodsBigType.Money, id = WheelMoney, num = 1 }));
        }
        return tasks;
    }
}

/// <summary>Notes that the reward of the task in the body has been taken.</summary>
public sealed class CompleteTaskCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var task = (TaskOutput)notification.Body!;
        if (task.taskStyle == TaskStyle.Open7Day)
        {
            ProxyCollection.openProxy.CompleteTask(task.taskStyle, task.id);
        }
        else
        {
            ProxyCollection.taskProxy.CompleteTask(task.taskStyle, task.id);
        }
        if (task.taskStyle == TaskStyle.Shop)
        {
            ResqusetTool.Instance.RequestUploadTaskCompletion(task.id);
        }
        Rules.NotifyTaskChange();
    }
}

/// <summary>Opens the day's box for the points in the body, once.</summary>
public sealed class TaskBoxRewardCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        int points = (int)notification.Body!;
        var tasks = ProxyCollection.taskProxy;
        if (tasks.data!.ownedDailyBoxReward.Contains(points)) return;
        List<BigRewardOutput> rewards = [tasks.GetDailyBoxReward(points)];
        BigRewardCommand.GetReward(rewards);
        tasks.data.ownedDailyBoxReward.Add(points);
        tasks.Save();
        SendDisposableCommand<GetRewardDialogCommand>(rewards);
    }
}
