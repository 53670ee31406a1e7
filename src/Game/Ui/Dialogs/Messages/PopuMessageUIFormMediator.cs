/*
 * Fills a message box from its data and turns each button press into closing, a callback, or both.
 * OnRegister notes the frame's height and shows the first message through InitData. Close takes
 * the next message from the view's Waiting queue into the same form, and destroys the form once
 * the queue is empty.
 */
using Engine;
using QVFW;
using Zodizi;

namespace Gloabal;

/// <summary>Only its buttons end the message. Messages that came meanwhile follow it, so that none goes unanswered.</summary>
public sealed class PopuMessageUIFormMediator : BaseDialogMediator<PopuMessageUIForm>
{
    private float frameHeight;

    public PopuMessageUIFormMediator() => useDialogEsc = false;

    public override void OnRegister(object data)
    {
        enableOpenPageRequest = false;
        base.OnRegister(data);
        frameHeight = view.viewHolder.FramePanel.Rect!.Height;
        InitData((PopuMessageViewData)data);
    }

    /// <summary>Does nothing, as the back key gives no answer.</summary>
    public override void Dismiss() { }

    public void Close()
    {
        if (view.Waiting.TryDequeue(out var next))
            InitData(next);
        else
            UIManager.GetInstance().CloseUI(nameof(PopuMessageUIForm), isDestroy: true);
    }

    public void InitData(PopuMessageViewData data)
    {
        var widgets = view.viewHolder;
        // The form is reused for queued messages, so each starts from the height noted in
        // OnRegister, not from what the previous one left.
        widgets.FramePanel.Rect!.SetHeight(frameHeight);
        widgets.Show(data);
        Bind(widgets.btn_left.Button, data.enableLeftClose, data.leftNotify, SoundAudio3DEnum.Dialog_Close);
        Bind(widgets.btn_right.Button, data.enableRightClose, data.rightNotify, SoundAudio3DEnum.System_ClickSound);
        Bind(widgets.btn_center.Button, data.enableCenterClose, data.centerNotify, SoundAudio3DEnum.Dialog_Close);
        Bind(widgets.btn_rightTopClose!, data.enableRightTopClose, data.rightTopNotify, SoundAudio3DEnum.Dialog_Close);

        bool isQuestion = data.showMode == PopupMsgMode.LeftRightButton;
        // Popu_Init stands in for a missing sound, except for questions, which pass on their own
        // even when it is empty.
        AudioComponent.PlayClipAtPoint(data.sound.Length > 0 || isQuestion ? data.sound : SoundAudio3DEnum.Popu_Init);
    }

    private void Bind(Button button, bool closes, Action? notify, string sound) => view.AddClickEvent(button, () =>
    {
        // Closing comes first, so the next waiting message may already be on the box when notify
        // runs.
        if (closes)
            Close();

        notify?.Invoke();
    }, sound);
}
