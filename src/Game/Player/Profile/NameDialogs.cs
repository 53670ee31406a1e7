using System.Numerics;
using Engine;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>A dialog in which a name is typed.</summary>
public abstract class NameDialog<T> : BaseDialog<T> where T : class, IMediator, new()
{
    public Text label { get; set; } = null!;

    public InputField inputField { get; set; } = null!;

    public Button btnCancel { get; set; } = null!;

    public Button btnOk { get; set; } = null!;
}

/// <summary>Lets the server look at a typed name, and stores it only when all agree.</summary>
public abstract class NameMediator<TView, TSelf> : BaseDialogMediator<TView>
    where TView : NameDialog<TSelf> where TSelf : class, IMediator, new()
{
    private const int Accepted = 1;

    private static readonly Vector3 tipPlace = new(0, -320, 0);

    private ChangeNameInput mInput;

    protected string LengthRule => $"最多{Limit / 2}个汉字或{Limit}个英文、数字";

    /// <summary>A Chinese character counts as two.</summary>
    private int Limit => mInput.type == ChangeNameType.Player ? 10 : 6;

    protected void AskFor(ChangeNameInput input)
    {
        mInput = input;
        view.AddClickEvent(view.btnCancel, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.btnOk, OnOkClick);
        view.inputField.Submitted.Add(_ => OnOkClick());
    }

    private void OnOkClick()
    {
        string typed = view.inputField.Text;
        bool fits = InputFieldLength.GetFilterLengthInput(typed, Limit, (int)InputFieldLength.SplitType.GB) == typed;
        if (typed.Length == 0 || !fits)
        {
            ToastAnimTool2.ShowTip(view.Object, fits ? "内容不能为空" : LengthRule, tipPlace);
            return;
        }
        if (!ResqusetTool.CanAsk)
        {
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
            return;
        }
        CheckWords(typed);
    }

    private void CheckWords(string typed) => ResqusetTool.Instance.RequestCheckSensitiveWords(typed, (isChecked, masked, _) =>
    {
        if (view.IsDestroyed) return;
        view.inputField.Text = masked;
        if (!isChecked || !InputFieldLength.PassDirtyWord(masked, view.Object)) return;
        if (mInput.type == ChangeNameType.Player) RequestPlayerName(masked);
        else DoChange(masked);
    });

    private void RequestPlayerName(string name) => ResqusetTool.Instance.RequestChangeNickname(name, (isAnswered, result, error) =>
    {
        if (isAnswered && result == Accepted)
        {
            DoChange(name);
        }
        else if (isAnswered)
        {
            view.inputField.Alive()?.Text = "";
            KVX.Rule.Base.PopupMessage("昵称重复", null, "", true);
        }
        else if (error == NetErrorCode.Unsteady)
        {
            ResqusetTool.PopupUnsteadyMessage(ResqusetTool.UnsteadyWindow.Tip);
        }
    });

    private void DoChange(string name)
    {
        SendDisposableCommand<ChangeNameCommand>(mInput with { inputText = name });
        Dismiss();
    }
}

/// <summary>Renames the player or a cat.</summary>
public sealed class ChangeNameUI : NameDialog<ChangeNameUIMediator>;

public sealed class ChangeNameUIMediator : NameMediator<ChangeNameUI, ChangeNameUIMediator>
{
    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        var input = (ChangeNameInput)data;
        AskFor(input);
        view.label.Text = input.type == ChangeNameType.Player ? "请输入新昵称" : "请输入新猫名";
        view.inputField.Object.Need<Text>("Viewport/Placeholder").Text = $"（{LengthRule}）";
    }
}

/// <summary>Asks a new player for a name, and proposes some.</summary>
public sealed class ChangeNickNameUI : NameDialog<ChangeNickNameUIMediator>
{
    public Button btnRandom { get; set; } = null!;
}

public sealed class ChangeNickNameUIMediator : NameMediator<ChangeNickNameUI, ChangeNickNameUIMediator>
{
    public override void OnRegister()
    {
        base.OnRegister();
        AskFor(new ChangeNameInput(ChangeNameType.Player));
        view.label.Text = "昵称" + LengthRule;
        view.AddClickEvent(view.btnRandom, Propose);
        Propose();
    }

    private void Propose() => view.inputField.Text = Nicknames.RandomName();
}
