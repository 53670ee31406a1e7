using System.Numerics;
using Engine;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Lets the server look at a typed name, and stores it only when all agree.</summary>
public abstract class NameMediator<TView> : BaseDialogMediator<TView> where TView : BaseDialog0
{
    private const int Accepted = 1;

    private static readonly Vector3 tipPlace = new(0, -320, 0);

    private ChangeNameInput asked;

    private static ResqusetTool Server => ResqusetTool.Instance;

    protected abstract NameViewHolder Parts { get; }

    protected string LengthRule => $"最多{Limit / 2}个汉字或{Limit}个英文、数字";

    /// <summary>A Chinese character counts as two.</summary>
    private int Limit => asked.type == ChangeNameType.Player ? 10 : 6;

    protected void AskFor(ChangeNameInput input)
    {
        asked = input;
        view.AddClickEvent(Parts.btnCancel, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(Parts.btnOk, OnOkClick);
        Parts.inputField.Submitted.Add(_ => OnOkClick());
    }

    private void OnOkClick()
    {
        string typed = Parts.inputField.Text;
        bool fits = InputFieldLength.GetFilterLengthInput(typed, Limit, (int)InputFieldLength.SplitType.GB) == typed;
        if (typed.Length == 0 || !fits)
        {
            ToastAnimTool2.ShowTip(view.Object, fits ? "内容不能为空" : LengthRule, tipPlace);
            Parts.inputField.Focus();
            return;
        }

        if (!ResqusetTool.CanAsk)
        {
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
            return;
        }

        CheckWords(typed);
    }

    private void CheckWords(string typed) => Server.RequestCheckSensitiveWords(typed, (isChecked, masked, error) =>
    {
        if (view.IsDestroyed)
            return;

        Parts.inputField.Text = masked;
        if (!isChecked)
            ResqusetTool.TellFailure(error);
        else if (!InputFieldLength.PassDirtyWord(masked, view.Object))
            Parts.inputField.Focus();
        else if (asked.type == ChangeNameType.Player)
            RequestPlayerName(masked);
        else
            DoChange(masked);
    });

    private void RequestPlayerName(string name) => Server.RequestChangeNickname(name, (isAnswered, result, error) =>
    {
        if (isAnswered && result == Accepted)
        {
            DoChange(name);
        }
        else if (isAnswered)
        {
            Parts.inputField.Alive()?.Text = "";
            KVX.Rule.Base.PopupMessage("昵称重复", null, "", autopopup: true);
        }
        else
        {
            ResqusetTool.TellFailure(error);
        }
    });

    private void DoChange(string name)
    {
        SendDisposableCommand<ChangeNameCommand>(asked with { inputText = name });
        Dismiss();
    }
}
