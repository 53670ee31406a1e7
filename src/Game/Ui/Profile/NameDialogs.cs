using System.Numerics;
using Engine;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The widgets of a dialog in which a name is typed.</summary>
public abstract class NameViewHolder(SceneObject form, string labelName)
{
    public readonly Text label = form.Need<Text>(labelName);
    public readonly InputField inputField = form.Need<InputField>("InputField");
    public readonly Button btnCancel = form.Need<Button>("btn_cancel");
    public readonly Button btnOk = form.Need<Button>("btn_ok");
}

/// <summary>Lets the server look at a typed name, and stores it only when all agree.</summary>
public abstract class NameMediator<TView> : BaseDialogMediator<TView> where TView : BaseDialog0
{
    private const int Accepted = 1;

    private static readonly Vector3 tipPlace = new(0, -320, 0);

    private ChangeNameInput mInput;

    protected abstract NameViewHolder Parts { get; }

    protected string LengthRule => $"最多{Limit / 2}个汉字或{Limit}个英文、数字";

    /// <summary>A Chinese character counts as two.</summary>
    private int Limit => mInput.type == ChangeNameType.Player ? 10 : 6;

    protected void AskFor(ChangeNameInput input)
    {
        mInput = input;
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

    private void CheckWords(string typed) => ResqusetTool.Instance.RequestCheckSensitiveWords(typed, (isChecked, masked, error) =>
    {
        if (view.IsDestroyed) return;
        Parts.inputField.Text = masked;
        if (!isChecked)
        {
            ResqusetTool.TellFailure(error);
        }
        else if (!InputFieldLength.PassDirtyWord(masked, view.Object)) Parts.inputField.Focus();
        else if (mInput.type == ChangeNameType.Player) RequestPlayerName(masked);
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
            Parts.inputField.Alive()?.Text = "";
            KVX.Rule.Base.PopupMessage("昵称重复", null, "", true);
        }
        else
        {
            ResqusetTool.TellFailure(error);
        }
    });

    private void DoChange(string name)
    {
        SendDisposableCommand<ChangeNameCommand>(mInput with { inputText = name });
        Dismiss();
    }
}

/// <summary>Renames the player or a cat.</summary>
public sealed class ChangeNameUI : BaseDialog<ChangeNameUIMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form) : NameViewHolder(form, "label");
}

public sealed class ChangeNameUIMediator : NameMediator<ChangeNameUI>
{
    protected override NameViewHolder Parts => view.viewHolder;

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        var input = (ChangeNameInput)data;
        AskFor(input);
        Parts.label.Text = input.type == ChangeNameType.Player ? "请输入新昵称" : "请输入新猫名";
        Parts.inputField.Object.Need<Text>("Viewport/Placeholder").Text = $"（{LengthRule}）";
    }
}

/// <summary>Asks a new player for a name, and proposes some.</summary>
public sealed class ChangeNickNameUI : BaseDialog<ChangeNickNameUIMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form) : NameViewHolder(form, "lbl")
    {
        public readonly Button btnRandom = form.Need<Button>("btn_random");
    }
}

public sealed class ChangeNickNameUIMediator : NameMediator<ChangeNickNameUI>
{
    protected override NameViewHolder Parts => view.viewHolder;

    public override void OnRegister()
    {
        base.OnRegister();
        AskFor(new ChangeNameInput(ChangeNameType.Player));
        Parts.label.Text = "昵称" + LengthRule;
        view.AddClickEvent(view.viewHolder.btnRandom, Propose);
        Propose();
    }

    private void Propose() => Parts.inputField.Text = Nicknames.RandomName();
}
