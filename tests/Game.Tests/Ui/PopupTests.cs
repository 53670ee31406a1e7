/*
 * Checks the life of popups on the real game content: the layers they stand on, what closes them,
 * and which touches they keep from the things below. A popup is opened through the shared manager,
 * given time through Wait, and then closed by a tap, the back key, its own timer or a call. The
 * counts of dialogs, cameras and canvases tell whether a layer was given back. Where several
 * popups are open, the order of closing is part of what is checked.
 */
using Engine;
using KVX;
using Review;
using Zodizi;
using static DialogManager;
using static PopupManager;
using Layer = KVX.DialogVantor.Layer;

namespace Game.Tests.Ui;

public sealed class PopupTests : IDisposable
{
    private const string Long = "今天的账本对不上，请先检查网络，再确认收银台里的小鱼干数量。三花说她只吃了一条，橘猫说他什么都没看见。";

    /// <summary>
    /// Created before the stage and disposed after it, so the log is captured for as long as the
    /// stage lives.
    /// </summary>
    private readonly LogCapture log = Engine.Log.Capture();
    private readonly FormStage stage = new(GameContent.Index);
    private readonly DialogManager manager = DialogManager.Instance;

    public void Dispose()
    {
        stage.Dispose();
        log.Dispose();
    }

    [Fact]
    public void Popups_stand_on_layers_that_come_and_go_with_them()
    {
        var first = manager.ShowPromptDialog("猫粮快吃完了");
        var beside = manager.ShowPromptDialog("还有两条新消息");
        var waiting = manager.ShowWaitingDialog2();
        Assert.Equal([Layer.L_1, Layer.L_1, Layer.L_2], new BaseDialog[] { first, beside, waiting }.Select(dialog => dialog.DialogLayer));
        Assert.Equal(3, BaseDialog.DialogCount);
        // Three dialogs need just two cameras, because the two prompts share layer L_1.
        Assert.Equal(2, DialogVantor.Instance.CameraCount);

        Wait();
        Tap(beside, "btn_close");
        Assert.False(beside.IsDestroyed, "the waiting dialog keeps touches away");
        waiting.Dismiss();
        Wait();
        Tap(beside, "btn_close");
        Assert.True(beside.IsDestroyed);
        Assert.False(first.IsDestroyed);
        Wait();
        Tap(first, "btn_close");
        Assert.Equal(0, BaseDialog.DialogCount);
        Assert.Equal(0, DialogVantor.Instance.CameraCount);
        Assert.Equal(0, DialogVantor.Instance.CanvasCount);
        // With all layers given back, the next dialog starts again at L_1 instead of L_3.
        Assert.Equal(Layer.L_1, manager.ShowWaitingDialog2().DialogLayer);
    }

    [Fact]
    public void Popups_that_close_together_leave_no_layer_behind()
    {
        BaseDialog[] prompts = [manager.ShowPromptDialog("猫粮快吃完了"), manager.ShowPromptDialog("还有两条新消息")];
        foreach (var prompt in prompts)
            prompt.Dismiss();

        // No time has passed since the calls to Dismiss, so the layers must be given back at once
        // and not after a closing animation.
        Assert.Equal(0, DialogVantor.Instance.CameraCount);
        Assert.Equal(0, DialogVantor.Instance.CanvasCount);
    }

    [Fact]
    public void Without_the_server_the_player_may_try_again_or_go_on()
    {
        var heard = new List<bool>();
        Assert.True(HttpManager.Instance.OnlineCheckWithDefault(heard.Add, showWaitingUI: true));
        // The first check is still running, so a second one is turned down and its callback is not
        // heard.
        Assert.False(HttpManager.Instance.OnlineCheckWithDefault(heard.Add, showWaitingUI: true));
        Answer("重试");
        Answer("确定");
        // The retry reports nothing; only going on hands over false, and just once. After that a
        // new check can start, also without a callback.
        Assert.Equal([false], heard);
        Assert.True(HttpManager.Instance.OnlineCheckWithDefault(null, showWaitingUI: false));

        void Answer(string choice)
        {
            // Six seconds give the check time to fail and show its message. Single then demands
            // that exactly one message is open, so a retry can't leave the old one behind.
            stage.World.Advance(6);
            var popup = stage.World.FindAll<MessagePopupDialog>().Single();
            stage.Tap(
                popup.Object.GetAllBelow<Button>(hidden: false).Single(button => button.Object.GetBelow<Text>()?.Text == choice).Object);
            Wait();
        }
    }

    [Fact]
    public void Only_a_camera_of_the_layers_is_deleted_by_its_object()
    {
        var layers = DialogVantor.Instance;
        var camera = layers.AddSpriteCamera(Layer.L_1);
        // The stranger shares the camera's layer but is not the camera itself, so nothing is
        // deleted.
        layers.DeleteCamera(new SceneObject("stranger") { Layer = camera.Layer });
        Assert.Equal(1, layers.CameraCount);
        layers.DeleteCamera(camera);
        Assert.Equal(0, layers.CameraCount);
    }

    [Fact]
    public void The_back_key_closes_one_popup_at_a_time_and_leaves_messages_alone()
    {
        var prompts = Enumerable.Range(0, 2).Select(_ => manager.ShowPromptDialog("去院子里看看吧")).ToArray();
        var message = manager.PopupMessageDialog(Long, PopupMessageType.Ok);
        // The message is the front popup and does not react to the back key. It also shields the
        // prompts behind it, so all three stay open.
        stage.PressBack();
        Assert.All(prompts, prompt => Assert.False(prompt.IsDestroyed));
        Assert.False(message.IsDestroyed);

        Wait();
        Tap(message, "btn_confirm");
        Assert.True(message.IsDestroyed);
        stage.PressBack();
        // The prompt opened last closes first; the other one needs another press of the back key.
        Assert.Equal([false, true], prompts.Select(prompt => prompt.IsDestroyed));
        stage.PressBack();
        Assert.True(prompts[0].IsDestroyed);
    }

    [Fact]
    public void A_popup_that_is_closed_by_a_tap_and_the_back_key_at_once_is_dismissed_once()
    {
        int calls = 0;
        var prompt = manager.ShowPromptDialog("去院子里看看吧");
        prompt.OnDismiss(() => calls++);
        Wait();
        var close = stage.World.DrawOrder.CenterOnScreen(prompt.Object.FindDeep("btn_close")!)!.Value;
        stage.World.Input.Press(close.X, close.Y);
        stage.World.Tick();
        // There is no tick between the release and the back key, so both ask the same prompt to
        // close before the world has caught up.
        stage.World.Input.Release(close.X, close.Y);
        stage.PressBack();
        Assert.Equal(1, calls);
    }

    /// <summary>
    /// The labels are listed in the order of the buttons, which the name of the type doesn't always
    /// follow: Retry_Ok shows 确定 before 重试.
    /// </summary>
    [Theory]
    [InlineData(PopupMessageType.Giveup_Continue, "放弃 继续")]
    [InlineData(PopupMessageType.Retry_QuitGame, "退出 重试")]
    [InlineData(PopupMessageType.Retry_Ok, "确定 重试")]
    [InlineData(PopupMessageType.Ok, "确定")]
    [InlineData(PopupMessageType.Upgrade, "升级 放弃")]
    [InlineData(PopupMessageType.Cancel_Ok, "取消 确定")]
    public void A_button_closes_its_message_unless_somebody_else_decides(PopupMessageType type, string labels)
    {
        var message = manager.PopupMessageDialog(Long + Long + Long + Long, type);
        int answers = 0;
        message.OnLeftButtonClick(() => answers++);
        Wait();
        var buttons = message.Object.GetAllBelow<Button>(hidden: false);
        Assert.Equal(labels, string.Join(" ", buttons.Select(button => button.Object.GetBelow<Text>()!.Text)));
        // The text is four times the long one, so a card of fixed height would cut it off.
        Assert.True(message.description.PreferredHeight <= message.description.Object.Rect!.Height, "the card is as high as its text");

        stage.Tap(buttons[0].Object);
        Wait();
        // With two buttons, the left one has a handler: it counts one answer and the message stays
        // open. The right one has none and closes the message. A single button closes it at once,
        // and the handler for the left is not called.
        Assert.Equal(buttons.Count == 1, message.IsDestroyed);
        Assert.Equal(buttons.Count - 1, answers);
        if (buttons.Count > 1)
            stage.Tap(buttons[1].Object);

        Assert.True(message.IsDestroyed);
    }

    [Fact]
    public void Toasts_go_by_themselves_and_keep_no_touches_away()
    {
        int went = 0;
        var prompt = manager.ShowPromptDialog2("小鱼干不够了");
        prompt.SetCallGoPage(() => went++);
        var tip = manager.ShowTipToastDialog();
        tip.InitData("签到成功", 2);
        Wait();
        Assert.Equal("签到成功", tip.Object.FindDeep("TextChild")!.Get<Text>()!.Text);
        // The tip is still showing during this tap, which reaches the prompt all the same.
        Tap(prompt, "btn_ok");
        Assert.True(prompt.IsDestroyed);
        Assert.Equal(1, went);
        stage.World.Advance(2);
        Assert.True(tip.IsDestroyed);

        var faded = manager.MessageToastDialog("已保存");
        // The toast lives for about two seconds: it is there after 1.9 and gone after 2.1.
        stage.World.Advance(1.9);
        Assert.False(faded.IsDestroyed);
        stage.World.Advance(0.2);
        Assert.True(faded.IsDestroyed);
    }

    [Fact]
    public void The_level_closes_its_popups_by_name()
    {
        var recipe = manager.ShowCookingFormulaDialog(new CookingFormulaInfo(), null);
        int clicks = 0;
        var below = new SceneObject("shelf") { LocalPosition = new(0, 0, 0) };
        below.Add<Canvas>();
        below.Add<Button>().Clicked.Add(() => clicks++);
        var onLayer = manager.ShowTipToastDialog().SetName(SETTING_POPUP_NAME);
        // Neither of these calls closes the toast on its layer, even though it bears the second
        // name. It has to be dismissed directly.
        manager.CloseDialog("");
        manager.CloseDialog(SETTING_POPUP_NAME);
        Assert.False(onLayer.uDlg.IsClosing);
        onLayer.Dismiss();
        manager.CloseDialog(COOKINGFORMULA_POPUP_NAME);
        stage.World.Tick();
        Assert.True(recipe.IsDestroyed);
        Assert.Equal(0, DialogVantor.Instance.CanvasCount);
        // The recipe is gone, but a tap right after its closing does not yet reach the shelf
        // below. A second later the same tap counts.
        stage.Tap(300, 300);
        Assert.Equal(0, clicks);
        stage.World.Advance(1);
        stage.Tap(300, 300);
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void A_finger_that_rests_beside_a_popup_shows_what_lies_below()
    {
        var prompt = manager.ShowPromptDialog("今天选谁出场？").PeekBelow();
        Wait();
        stage.World.Input.Press(100, 100);
        // The finger is still down here. While it rests, the popup is only hidden and its dark
        // background cleared; lifting it brings both back, and the prompt is not closed.
        stage.World.Advance(0.2);
        Assert.False(prompt.Object.Active);
        Assert.Equal(0, prompt.uDlg.OverlayColor.Alpha);
        stage.World.Input.Release(100, 100);
        stage.World.Tick();
        Assert.True(prompt.Object.Active);
        Assert.Equal(COLOR_DIALOG_BG, prompt.uDlg.OverlayColor);
    }

    /// <summary>
    /// Finds the button by name at any depth below the dialog. Whether the tap gets there is up to
    /// whatever lies above, which some tests rely on.
    /// </summary>
    private void Tap(BaseDialog dialog, string button) => stage.Tap(dialog.Object.FindDeep(button)!);

    /// <summary>
    /// Half a second lets a popup finish opening or closing, so that the next tap meets a settled
    /// screen.
    /// </summary>
    private void Wait() => stage.World.Advance(0.5);
}
