using QVFW;
using Rules = KVX.Rule.Task;

namespace Dialog3D;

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
