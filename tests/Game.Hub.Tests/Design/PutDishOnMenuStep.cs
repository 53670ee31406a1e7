using Dialog3D;
using Engine;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>Makes another dish the speciality of the shop.</summary>
public sealed class PutDishOnMenuStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_Reset_FoodDesign;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.GoToTask();

        // The list begins with the present one, which can't be chosen.
        var dishes = player.Seen("menuGridView")!.Get<RowsView>()!;
        player.Tap(dishes.RowAt(1)!.Object.FindDeep("useButton")!);
        player.TryTap("shakeButton");
    }
}
