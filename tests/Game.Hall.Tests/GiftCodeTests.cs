/*
 * Checks the exchange of gift codes against a hall whose server answers or is down. The Check
 * helper enters a code, waits and returns the warning shown.
 */
using Engine;
using Gloabal;
using Review;
using Zodizi;

namespace Game.Tests.Hall;

public sealed class GiftCodeTests
{
    private static long Diamonds => ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);

    [Fact]
    public void A_code_gives_its_gift_once_and_others_are_told_why_not()
    {
        using var hall = new HallStage(isOnline: true);
        long before = Diamonds;
        var popup = DialogManager.Instance.GiftCodeExchangeDialog();
        Assert.StartsWith("输入错误", Check(hall, popup, "WANGWANG"));
        // Spaces and lower case make no difference, so "MAOMAO" below counts as the same code and
        // is refused.
        Check(hall, popup, " maomao ");
        hall.World.Advance(2);
        Assert.True(popup.IsDestroyed);
        Assert.Equal(before + 50, Diamonds);
        var box = Assert.Single(hall.World.FindAll<openbox>());
        Assert.Equal([50, 5], box.K_number);
        Assert.True(box.K_img.All(picture => picture != null) && box.K_name.All(name => name.Length > 0));

        Assert.StartsWith("重复领取", Check(hall, DialogManager.Instance.GiftCodeExchangeDialog(), "MAOMAO"));
        Assert.Equal(before + 50, Diamonds);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Without_a_server_nobody_is_left_waiting(bool isOnline)
    {
        using var hall = new HallStage(isOnline) { IsServerDown = true };
        var popup = DialogManager.Instance.GiftCodeExchangeDialog();
        Assert.Equal("验证失败", Check(hall, popup, "MAOMAO"));
        // Only the popup itself is left, so no dialog for waiting remains open.
        Assert.Equal(1, BaseDialog.DialogCount);

        // A second warning doesn't begin the time anew.
        var warning = popup.Object.Need("warningPanel");
        hall.World.Advance(1);
        popup.SetWarningText("再试一次");
        Assert.Equal(1, warning.LocalScale.X);
        // The first warning is now 2.7 seconds old and the second 1.2; had the second begun the
        // time anew, the panel could still be showing.
        hall.World.Advance(1.2);
        Assert.Equal(0, warning.LocalScale.X);
    }

    private static string Check(HallStage hall, GiftCodeExchangeDialog popup, string code)
    {
        // The text is looked up before the code is sent, because a successful exchange destroys
        // the popup.
        var warning = popup.Object.Need<Text>("warningPanel/Text");
        popup.CheckCode(code);
        hall.World.Advance(0.5);
        return warning.Text;
    }
}
