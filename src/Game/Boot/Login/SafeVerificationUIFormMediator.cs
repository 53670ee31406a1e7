using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Gloabal;

/// <summary>Asks for the player's WeChat account before a save is replaced.</summary>
public sealed class SafeVerificationUIForm : BaseDialog<SafeVerificationUIFormMediator>
{
    public MessageFrame viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new MessageFrame(Object);
}

/// <summary>A question during the login that can't be left with the back key.</summary>
public sealed class SafeVerificationUIFormMediator : BaseDialogMediator<SafeVerificationUIForm>
{
    public SafeVerificationUIFormMediator() => useDialogEsc = false;

    public override void OnRegister(object data)
    {
        enableOpenPageRequest = false;
        base.OnRegister(data);
        InitData((PopuMessageViewData)data);
    }

    public override void Dismiss() { }

    public void Close() => UIManager.GetInstance().CloseUI(nameof(SafeVerificationUIForm), isDestroy: true);

    public void InitData(PopuMessageViewData data)
    {
        var widgets = view.viewHolder;
        widgets.Show(data);
        Bind(widgets.btn_center.Button, data.enableCenterClose, data.centerNotify);
        Bind(widgets.btn_rightTopClose!, data.enableRightTopClose, data.rightTopNotify);
        bool isQuestion = data.showMode == PopupMsgMode.LeftRightButton;
        AudioComponent.PlayClipAtPoint(data.sound.Length > 0 || isQuestion ? data.sound : SoundAudio3DEnum.Popu_Init);
    }

    private void Bind(Button button, bool closes, Action? notify) => view.AddClickEvent(button, () =>
    {
        if (closes)
            Close();

        notify?.Invoke();
    }, SoundAudio3DEnum.Dialog_Close);
}
