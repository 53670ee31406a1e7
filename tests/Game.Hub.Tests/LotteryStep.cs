/*
 * Taps through one draw, then compares the first main task's count with the count before it. An
 * unchanged count is taken as a draw that wasn't paid, and the player returns a day later.
 */
using Dialog3D;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>Draws once, and comes back tomorrow when that can't be paid.</summary>
public sealed class LotteryStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_OpenDestinyBox or TaskType.Count_Reset_Use_LuckyWheel;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        long before = task.currentNum;
        player.GoToTask();
        player.Tap("RandomButton");
        player.TryTap("SkipButton");
        player.Wait(5);
        player.Settle();
        if (KVX.Rule.Task.GetFirstMainTask().currentNum == before)
            player.ComeBackAfter(TimeSpan.FromDays(1));
    }
}
