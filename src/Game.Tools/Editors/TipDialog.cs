using Engine;

namespace Editors;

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
