/*
 * Takes the player to where a cat task leads and, unless a guide is running, puts the first cat in
 * the grid to work.
 */
using Dialog3D;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class PutCatToWorkStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_Reset_CatDesign or TaskType.History_CatDesign_Use;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.GoToTask();
        // While a guide runs, the step ends after the walk and taps nothing itself.
        if (GuideCommand.GetCurrentGuide() != GuideType.None)
            return;

        player.Tap("workButton");
        player.Tap("catsGridView/Viewport/Content/0/contentPanel/operatePanel/useButton");
        player.TryTap("shakeButton");
    }
}
