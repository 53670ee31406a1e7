/*
 * Checks that unlock tips queue up: calls to ShowUnlockReachDialog line names up, and After moves
 * the stage's clock on and reads which name is then on screen.
 */
using Dialog3D;
using Engine;
using QVFW;
using Task = KVX.Rule.Task;

namespace Game.Tests.Rules;

public sealed class TipTests : IDisposable
{
    private readonly FormStage stage = new(GameContent.Index);

    public TipTests() => UIManager.GetInstance().InitUIManager("Davo3V");

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Tips_come_one_after_the_other_also_when_one_is_taken_away()
    {
        Task.ShowUnlockReachDialog("院子的花箱");
        Task.ShowUnlockReachDialog("冷饮店");
        Task.ShowUnlockReachDialog("猫咪寻宝");
        Assert.Equal("院子的花箱", After(1));
        Assert.Equal("冷饮店", After(4));

        // Closing destroys the second tip early, five seconds in, yet the queue has to go on: the
        // third name shows half a second later.
        UIManager.GetInstance().CloseUI(Define.UIName.UnlockTip, isDestroy: true);
        Assert.Equal("猫咪寻宝", After(0.5));
        Assert.Equal("", After(5));
        Task.ShowUnlockReachDialog("奶茶店");
        Assert.Equal("奶茶店", After(0.5));
    }

    private static string Shown() => World.Current.FindAll<UnlockTipUI>() is [var tip, ..] ? tip.nameText.Text : "";

    private string After(double seconds)
    {
        stage.World.Advance(seconds);
        return Shown();
    }
}
