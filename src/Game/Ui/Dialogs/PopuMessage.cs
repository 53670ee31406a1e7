/*
 * Shows messages one at a time in a single box and keeps later ones in a queue. A message goes
 * through PopuInitDataCommand to ShowDialogCommand; the mediator's OnRegister draws the first one,
 * while OnReopened puts those that follow into the form's Waiting queue. A button or
 * PopuCloseCommand then leads to the next message in the same form, or closes the form once the
 * queue is empty.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Gloabal;

/// <summary>Opens the message box of all scenes.</summary>
public sealed class PopuInitDataCommand : LoggedCommand
{
    public const string PopuMessage_InitData = "PopuMessage_InitData";

    /// <summary>Shows a text with one button, which closes it.</summary>
    public static void Show(string text, string button = "知道了", Action? then = null, string sound = "") =>
        Show(new PopuMessageViewData { msg = text, centerTxt = button, centerNotify = then, sound = sound });

    public static void Show(PopuMessageViewData message) =>
        Facade.GetInstance().SendInstanceCommand<PopuInitDataCommand>(PopuMessage_InitData, message);

    /// <summary>
    /// The body passes through unchanged and is cast in OnRegister or OnReopened, so it has to be a
    /// PopuMessageViewData.
    /// </summary>
    protected override void Run(INotification notification) =>
        SendInstanceCommand<ShowDialogCommand>(nameof(PopuMessageUIForm), notification.Body);
}

/// <summary>Ends the message that is shown. One that waits for it comes next.</summary>
public sealed class PopuCloseCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var form = UIManager.GetInstance().GetForm(nameof(PopuMessageUIForm));
        // The pattern also fails when the form is null, so a missing form takes the same branch as
        // an empty queue. Neither branch invokes the message's own callbacks.
        if (form is PopuMessageUIForm { Waiting.Count: > 0, mediator: PopuMessageUIFormMediator shown })
        {
            shown.Close();
        }
        else
        {
            SendInstanceCommand<CloseDialogCommand>(nameof(PopuMessageUIForm));
        }
    }
}

/// <summary>Sends a message as a notification, for listeners other than the message box.</summary>
public sealed class PopuMessageViewDataProxy : ViewDataProxy<PopuMessageViewData>
{
    public void UpdatePopuMessageViewData(PopuMessageViewData shown) => Show(shown, PopuInitDataCommand.PopuMessage_InitData);
}

public sealed class PopuMessageUIForm : BaseDialog<PopuMessageUIFormMediator>
{
    public MessageFrame viewHolder { get; private set; } = null!;

    /// <summary>Messages that came while another one was shown.</summary>
    internal Queue<PopuMessageViewData> Waiting { get; } = [];

    /// <summary>
    /// The mediator's OnRegister reads viewHolder, so this has to run before it.
    /// </summary>
    protected override void OnDialogStart() => viewHolder = new MessageFrame(Object);

    protected internal override void OnReopened(object? data) => Waiting.Enqueue((PopuMessageViewData)data!);
}

/// <summary>Only its buttons end the message. Messages that came meanwhile follow it, so that none goes unanswered.</summary>
public sealed class PopuMessageUIFormMediator : BaseDialogMediator<PopuMessageUIForm>
{
    private float frameHeight;

    public PopuMessageUIFormMediator() => useDialogEsc = false;

    public override void OnRegister(object data)
    {
        enableOpenPageRequest = false;
        base.OnRegister(data);
        // Taken before the first InitData, which sets the frame back to this height for each
        // message, so that no message inherits the height of the one before.
        frameHeight = view.viewHolder.FramePanel.Rect!.Height;
        InitData((PopuMessageViewData)data);
    }

    /// <summary>Does nothing, as the back key gives no answer.</summary>
    public override void Dismiss() { }

    /// <summary>
    /// Reuses the form for the oldest waiting message and destroys it only when none is left. With
    /// B and C waiting behind A, the first call shows B, the second C, and the third ends the form.
    /// </summary>
    public void Close()
    {
        if (view.Waiting.TryDequeue(out var next))
        {
            InitData(next);
        }
        else
        {
            UIManager.GetInstance().CloseUI(nameof(PopuMessageUIForm), isDestroy: true);
        }
    }

    public void InitData(PopuMessageViewData data)
    {
        var widgets = view.viewHolder;
        widgets.FramePanel.Rect!.SetHeight(frameHeight);
        widgets.Show(data);
        Bind(widgets.btn_left.Button, data.enableLeftClose, data.leftNotify, SoundAudio3DEnum.Dialog_Close);
        Bind(widgets.btn_right.Button, data.enableRightClose, data.rightNotify, SoundAudio3DEnum.System_ClickSound);
        Bind(widgets.btn_center.Button, data.enableCenterClose, data.centerNotify, SoundAudio3DEnum.Dialog_Close);
        Bind(widgets.btn_rightTopClose!, data.enableRightTopClose, data.rightTopNotify, SoundAudio3DEnum.Dialog_Close);
        bool isQuestion = data.showMode == PopupMsgMode.LeftRightButton;
        // A sound of the message's own wins. Without one, a LeftRightButton message passes on its
        // empty text, and other modes play Popu_Init.
        AudioComponent.PlayClipAtPoint(data.sound.Length > 0 || isQuestion ? data.sound : SoundAudio3DEnum.Popu_Init);
    }

    /// <summary>
    /// The handler keeps the callback of the message it was bound for. Since Close comes first, the
    /// next message is already drawn, or the form told to close, when that callback runs. With
    /// closes false, the message stays and only the callback runs.
    /// </summary>
    private void Bind(Button button, bool closes, Action? notify, string sound) => view.AddClickEvent(button, () =>
    {
        if (closes)
        {
            Close();
        }
        notify?.Invoke();
    }, sound);
}
