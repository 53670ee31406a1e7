using Engine;
using QVFW;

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
        buttonOk.Object.GetAbove<Button>()!.Clicked.Add(OnOk);
        buttonCancel.Object.GetAbove<Button>()!.Clicked.Add(OnCancel);
    }
}

/// <summary>A message with one button.</summary>
public sealed class TipDialog : BaseDialog
{
    private Dialog.CallPositiveListener? confirmed;

    public Text tip { get; set; } = null!;

    public Text buttonOk { get; set; } = null!;

    public void SetText(string content, string okText = "确定")
    {
        tip.Text = content;
        buttonOk.Text = okText;
    }

    public void OnOk(Dialog.CallPositiveListener? listener) => confirmed = listener;

    public void OnOk()
    {
        confirmed?.Invoke();
        Dismiss();
    }

    protected override void OnSubAwake()
    {
        base.OnSubAwake();
        buttonOk.Object.GetAbove<Button>()!.Clicked.Add(OnOk);
    }
}

/// <summary>Asks for the id of a new row.</summary>
public sealed class AddNewItemDialog : BaseDialog
{
    private InputField input = null!;
    private CallSaveListener? saved;

    /// <summary>Receives the text that the player saves. Returning false keeps the dialog open.</summary>
    public delegate bool CallSaveListener(string text);

    public void OnSave(CallSaveListener? listener) => saved = listener;

    public void OnSave()
    {
        if (saved == null || saved(input.Text)) Dismiss();
    }

    protected override void OnSubAwake()
    {
        base.OnSubAwake();
        Object.FindDeep("btn_save")!.Get<Button>()!.Clicked.Add(OnSave);
    }

    protected override void OnSubStart() => input = Object.Need<InputField>("UI/no/input");
}
