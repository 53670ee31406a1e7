using Dialog3D;

namespace Game.Tests.Hub;

/// <summary>Takes in the end what the day's tasks have earned by the way, and opens their boxes.</summary>
public sealed class DailyRewardsHabit : Habit
{
    public override void Indulge(JourneyPlayer player)
    {
    }

    public override void TakeLeave(JourneyPlayer player)
    {
        // The task panel leads elsewhere while only gold is missing for the shop's next level.
        player.Tap("btn_activity", 1);
        if (!player.TryTap($"{KVX.Rule.RedDot.DesktopPlace.DailyTask}", 1))
            return;

        int dialogs = player.Dialogs.Length;
        while (player.TryTap("Body/get", 2))
        {
            // The rewards cover the list for a moment.
            player.Uncover(dialogs);
        }

        var boxes = player.World.FindAny<TaskUI>()!.viewHolder.dailyTask_progressBoxPanel.Children;
        foreach (var box in boxes.Where(box => box.Need("animation").Active).ToArray())
        {
            player.Tap(box, 2);
            player.Uncover(dialogs);
        }
    }
}
