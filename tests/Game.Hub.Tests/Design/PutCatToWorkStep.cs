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
    /// <summary>The day's tasks bring the first nap.</summary>
    [Theory]
    [InlineData(6, false)]
    [InlineData(7, true)]
    public void A_regular_s_page_tells_what_a_nap_brings_once_there_are_any(int level, bool isTold)
    {
        using var hub = new HubStage(level);
        hub.Open(Davo3VScene.Define.UI.CustomerDetailDialog, ProxyCollection.bagProxy.data.ownedCustomer.datas[0].id);
        Assert.Equal(isTold, hub.Words.Contains("打盹爱心"));
    }
}
