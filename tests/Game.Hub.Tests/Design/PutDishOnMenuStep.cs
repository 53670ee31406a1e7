using Dialog3D;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>Lets another dish take the place of the one on the menu.</summary>
public sealed class PutDishOnMenuStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_Reset_FoodDesign;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.GoToTask();
        player.Tap("designButton");
        player.Tap("menuGridView/Viewport/Content/0/contentPanel/operatePanel/useButton");
        player.TryTap("shakeButton");
    }
}
