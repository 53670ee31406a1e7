using QVFW;
using Rules = KVX.Rule.Task;

namespace Dialog3D;

/// <summary>Notes that the reward of the task in the body has been taken.</summary>
public sealed class CompleteTaskCommand : LoggedCommand
{
    private static OpenActivityProxy SevenDays => ProxyCollection.openProxy;
    private static TaskProxy Tasks => ProxyCollection.taskProxy;
    private static ResqusetTool Server => ResqusetTool.Instance;

    protected override void Run(INotification notification)
    {
        var task = (TaskOutput)notification.Body!;
        if (task.taskStyle == TaskStyle.Open7Day)
            SevenDays.CompleteTask(task.taskStyle, task.id);
        else
            Tasks.CompleteTask(task.taskStyle, task.id);

        if (task.taskStyle == TaskStyle.Shop)
            Server.RequestUploadTaskCompletion(task.id);

        Rules.NotifyTaskChange();
    }
}
