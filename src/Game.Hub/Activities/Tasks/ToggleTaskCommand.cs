using Davo3VScene;
using Gloabal;
using QVFW;
using Rules = KVX.Rule.Task;

namespace Dialog3D;

/// <summary>What a tab of the task dialog lists.</summary>
public sealed record TaskUIOutput(int shopLevel, List<TaskOutput> taskList);

/// <summary>Sends the tasks of the style in the body to the task dialog. Of the shop's tasks only the next one is shown.</summary>
public sealed class ToggleTaskCommand : LoggedCommand
{
    private const string WheelMoney = "20";

    protected override void Run(INotification notification)
    {
        var style = (TaskStyle)notification.Body!;
        var tasks = style switch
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
            tasks.ForEach(task => task.rewards.Add(new BigRewardOutput { type = GoodsBigType.Money, id = WheelMoney, num = 1 }));

        return tasks;
    }
}
