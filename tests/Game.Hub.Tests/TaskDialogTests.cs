using Dialog3D;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class TaskDialogTests
{
    [Fact]
    public void What_a_daily_box_holds_is_told_only_on_its_page()
    {
        using var hub = new HubStage();
        hub.Open(Define.UIName.Task, TaskStyle.Daily);
        hub.Tap("boxs/Task_DailyBox(Clone)");
        Assert.True(hub.Find(nameof(ShowRewardTip)).Active);
        hub.Tap("Toggle/main", 0.1);
        Assert.False(hub.Find(nameof(ShowRewardTip)).Active);
    }
}
