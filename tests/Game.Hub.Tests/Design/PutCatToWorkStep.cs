using Dialog3D;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class PutCatToWorkStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_Reset_CatDesign or TaskType.History_CatDesign_Use;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.GoToTask();
        if (GuideCommand.GetCurrentGuide() != GuideType.None)
            return;

        player.Tap("workButton");
        player.Tap("catsGridView/Viewport/Content/0/contentPanel/operatePanel/useButton");
        player.TryTap("shakeButton");
    }
}

public sealed class FirstNapTests
{
    /// <summary>Pages tell what a nap brings from the second level on, so one comes soon after.</summary>
    [Fact]
    public void The_first_cat_at_work_is_thanked_with_a_nap()
    {
        using var hub = new HubStage(shopLevel: 3);
        PlayerProgress.FinishTasksBefore("9");
        KVX.Rule.Task.CheckNextBaseCount("");
        var player = new JourneyPlayer(hub.World);
        Journey.Finish(player, new PutCatToWorkStep());
        player.Tap("btn_task", 1);
        player.Tap("get", 3);
        Assert.Contains("NapDialog", hub.Dialogs);
    }
}
