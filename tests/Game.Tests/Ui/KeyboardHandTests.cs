/*
 * Checks that the keyboard alone can drive the game: Enter agrees to terms, presses buttons and
 * answers questions where that costs nothing, and the paging keys scroll the list in front. Each
 * test starts at the login, sends keys through Press and lets game time run before it looks at the
 * result. These waits give scene changes, popups and scrolling time to finish.
 */
using System.Numerics;
using Engine;
using QVFW;

namespace Game.Tests.Ui;

public sealed class KeyboardHandTests : IDisposable
{
    private readonly LoginStage stage = new(new MemoryPlayerFiles());

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Enter_presses_the_one_large_button_once_however_long_it_is_held()
    {
        stage.Tap("checkbutton", wait: 0.6);
        // A repeat from a held key must not press the button, so the login is still there; the
        // fresh press below starts the change.
        Press(Key.Enter, isRepeat: true);
        Assert.Equal("LoginScene", stage.Scene);
        Press(Key.Enter);
        stage.World.Advance(3);
        Assert.Equal("Davo3V", stage.Scene);
    }

    [Fact]
    public void Who_has_no_mouse_agrees_to_the_terms_once_the_hand_points_at_them()
    {
        // The first Enter only brings up the notice and leaves the box unchecked, the second
        // checks it, and the third enters the game.
        Press(Key.Enter);
        Assert.Contains("请勾选同意", stage.Read());
        stage.World.Advance(0.5);
        Assert.False(LoginStage.User.checkedUserAgreement);

        Press(Key.Enter);
        Assert.True(LoginStage.User.checkedUserAgreement);
        stage.World.Advance(0.5);

        Press(Key.Enter);
        stage.World.Advance(3);
        Assert.Equal("Davo3V", stage.Scene);
    }

    /// <summary>
    /// The type tells where Ok stands: right for Cancel_Ok, left for Ok_Cancel. A price in the text
    /// stops Enter, even in the middle of several lines, and so do the types Retry_Ok and Upgrade.
    /// </summary>
    [Theory]
    [InlineData("回到店里吗？", PopupManager.PopupMessageType.Cancel_Ok, "right")]
    [InlineData("回到店里吗？", PopupManager.PopupMessageType.Ok_Cancel, "left")]
    [InlineData("回到店里吗？", PopupManager.PopupMessageType.Retry_Ok, "")]
    [InlineData("确定消耗100喵星石解锁？", PopupManager.PopupMessageType.Cancel_Ok, "")]
    [InlineData("一口气开十个，\n要花100喵星石，\n开吗？", PopupManager.PopupMessageType.Cancel_Ok, "")]
    [InlineData("升级吗？", PopupManager.PopupMessageType.Upgrade, "")]
    public void Enter_answers_a_question_unless_it_may_cost_something(string question, PopupManager.PopupMessageType type, string expected)
    {
        // Answers are appended, so two presses that both counted would read rightright and fail.
        string answer = "";
        var popup = PopupManager.Instance.PopupMessageDialog(question, type);
        popup.OnLeftButtonClick(() => answer += "left");
        popup.OnRightButtonClick(() => answer += "right");
        stage.World.Advance(1);
        Press(Key.Enter);
        Press(Key.Enter);
        Assert.Equal(expected, answer);
    }

    /// <summary>
    /// Only known harmless labels are pressed: 出发 names no price, yet Enter leaves it alone.
    /// </summary>
    [Theory]
    [InlineData("知道了", true)]
    [InlineData("出发", false)]
    [InlineData("立即支付", false)]
    [InlineData("领取 -20", false)]
    public void Enter_presses_only_what_is_known_to_cost_nothing(string label, bool isPressed)
    {
        bool wasPressed = false;
        KVX.Rule.Base.PopupAdaptMessage("提示", "车已经准备好了。", label, () => wasPressed = true);
        stage.World.Advance(1);
        Press(Key.Enter);
        Assert.Equal(isPressed, wasPressed);
    }

    [Fact]
    public void Keys_move_the_list_in_front_unless_somebody_writes()
    {
        var canvas = UIManager.GetInstance().UICanvas.Object;
        var list = new SceneObject("list", canvas).Add<ScrollView>();
        list.Object.Rect!.SetSize(new Vector2(800, 500));
        list.Content.Rect!.SetHeight(3000);
        stage.World.Tick();
        // A page is 90 percent of the 500 high view, which is 450, and the end lies at 3000 - 500
        // = 2500. Each step starts where the last one stopped, so their order matters.
        AssertMoves(Key.PageDown, 450);
        AssertMoves(Key.Down, 450 + list.WheelStep);
        AssertMoves(Key.End, 2500);
        AssertMoves(Key.PageUp, 2050);
        AssertMoves(Key.Home, 0);

        var field = new SceneObject("field", canvas);
        field.MakeRect().SetSize(new Vector2(300, 90));
        field.Add<InputField>();
        stage.World.Tap("field", 0.5);
        // The tapped field has the focus now, so End no longer moves the list from 0.
        AssertMoves(Key.End, 0);

        void AssertMoves(Key key, float to)
        {
            Press(key);
            stage.World.Advance(1);
            Assert.Equal(to, list.Scrolled.Y, 1f);
        }
    }

    /// <summary>
    /// Key down and key up are queued together before time runs, also for a repeat.
    /// </summary>
    private void Press(Key key, bool isRepeat = false)
    {
        stage.World.Input.Add(new InputEvent.KeyDown(key, isRepeat));
        stage.World.Input.Add(new InputEvent.KeyUp(key));
        stage.World.Advance(0.2);
    }
}
