using System.Numerics;
using Engine;

namespace Review;

/// <summary>Asks for a cat's name. It stays open until the name is allowed.</summary>
public sealed class ChangeCatNameDialog : Zodizi.BaseDialog
{
    private const int LongestName = 6;

    private static readonly Vector3 warningPlace = new(0, -320, 0);

    private CallOkButtonClick? accepted;

    public InputField mInput { get; set; } = null!;

    public Button leftButton { get; set; } = null!;

    public Button rightButton { get; set; } = null!;

    public string inputText => mInput.Text;

    public void OnOkButtonClick(CallOkButtonClick pCallback) => accepted = pCallback;

    public void OnInputChanged(string pInput) => Log.Debug(pInput);

    public void OnEndEdit(string pInput) => Log.Debug("--OnEndEdit--" + pInput);

    protected override void OnDialogStart()
    {
        mInput.Changed.Add(OnInputChanged);
        mInput.Ended.Add(OnEndEdit);
        mInput.Submitted.Add(_ => OnOkClick());
        leftButton.AddClickMethod(Dismiss);
        rightButton.AddClickMethod(OnOkClick);
    }

    private void OnOkClick()
    {
        string typed = mInput.Text;
        if (InputFieldLength.GetFilterLengthInput(typed, LongestName, (int)InputFieldLength.SplitType.GB) != typed)
        {
            ToastAnimTool2.ShowTip(DialogCanvas.Object, "最多3个汉字或6个英文、数字", warningPlace);
            return;
        }

        mInput.Text = InputFieldLength.FilterDirtyWord2(typed);
        if (!InputFieldLength.PassDirtyWord(typed, DialogCanvas.Object))
            return;

        accepted?.Invoke();
        Dismiss();
    }
}
