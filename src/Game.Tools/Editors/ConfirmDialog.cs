/*
 * Shows a text with two buttons, each of which runs its listener, if there is one, and then
 * dismisses the dialog. Dialog.ShowConfirmBox sets the texts and listeners right after creating
 * it.
 */
using Engine;

namespace Editors;

/// <summary>Asks for a yes or a no.</summary>
public sealed class ConfirmDialog : BaseDialog
{
    private Dialog.CallPositiveListener? confirmed;
    private Dialog.CallNegativeListener? cancelled;

    public Text tip { get; set; } = null!;

    public Text buttonOk { get; set; } = null!;

    public Text buttonCancel { get; set; } = null!;

    public void SetText(string content, string okText, string cancelText)
    {
        tip.Text = content;
        buttonOk.Text = okText;
        buttonCancel.Text = cancelText;
    }

    public void OnOk(Dialog.CallPositiveListener? listener) => confirmed = listener;

    public void OnCancel(Dialog.CallNegativeListener? listener) => cancelled = listener;

    public void OnOk()
    {
        // The dialog is still open while the listener runs; a box opened by it is added before
        // this one goes.
        confirmed?.Invoke();
        Dismiss();
    }

    public void OnCancel()
    {
        cancelled?.Invoke();
        Dismiss();
    }

    protected override void OnSubAwake()
    {
        base.OnSubAwake();
        // Each button is found above its caption, so both captions must be set before the dialog
        // is created.
        buttonOk.Object.GetAbove<Button>()!.Clicked.Add(OnOk);
        buttonCancel.Object.GetAbove<Button>()!.Clicked.Add(OnCancel);
    }
}
