using Dialog3D;

namespace Game.Tests.Hub;

/// <summary>Takes what the day's tasks have earned by the way, and opens their boxes.</summary>
public sealed class DailyRewardsHabit : Habit
{
    public override void Indulge(JourneyPlayer player)
    {
        player.Tap("btn_task", 1);
        if (!player.TryTap("Toggle/daily", 1))
            return;

        if (player.TryTap("takeAllButton", 2))
            player.Uncover();

        while (player.TryTap("Body/get", 2))
        {
            // The rewards cover the list for a moment.
            player.Uncover();
        }

        var boxes = player.World.FindAny<TaskUI>()!.viewHolder.dailyTask_progressBoxPanel.Children;
        foreach (var box in boxes.Where(box => box.Need("animation").Active).ToArray())
        {
            player.Tap(box, 2);
            player.Uncover();
        }
    }
}
