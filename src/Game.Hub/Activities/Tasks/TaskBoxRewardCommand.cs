using QVFW;

namespace Dialog3D;

/// <summary>Opens the day's box for the points in the body, once.</summary>
public sealed class TaskBoxRewardCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        int points = (int)notification.Body!;
        var tasks = ProxyCollection.taskProxy;
        if (tasks.data!.ownedDailyBoxReward.Contains(points))
            return;

        List<BigRewardOutput> rewards = [tasks.GetDailyBoxReward(points)];
        BigRewardCommand.GetReward(rewards);
        tasks.data.ownedDailyBoxReward.Add(points);
        tasks.Save();
        SendDisposableCommand<GetRewardDialogCommand>(rewards);
    }
}
