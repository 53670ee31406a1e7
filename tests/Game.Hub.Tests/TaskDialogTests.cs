using Dialog3D;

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

    /// <summary>The bubble neither hides the box nor floats away from it, over the dialog's tabs.</summary>
    [Theory]
    [InlineData("TaskDialog", "boxs/Task_DailyBox(Clone)")]
    [InlineData("TakeOutUIForm", "box1")]
    public void What_a_box_holds_is_told_right_above_it(string dialog, string box)
    {
        using var hub = new HubStage();
        hub.Open(dialog, dialog == Define.UIName.Task ? TaskStyle.Daily : null);
        hub.Tap(box, 1);
        var gift = hub.Find(box).Need("b_close");
        var bubble = hub.Find(nameof(ShowRewardTip)).Need("UI");
        float gap = gift.ToLocal(bubble.ToWorld(new(0, bubble.Rect!.Min.Y, 0))).Y - gift.Rect!.Max.Y;
        Assert.InRange(gap, -10, 40);
    }
}
