using Engine;

namespace Dialog3D;

/// <summary>The widgets of a dialog in which a name is typed.</summary>
public abstract class NameViewHolder(SceneObject form, string labelName)
{
    public readonly Text label = form.Need<Text>(labelName);
    public readonly InputField inputField = form.Need<InputField>("InputField");
    public readonly Button btnCancel = form.Need<Button>("btn_cancel");
    public readonly Button btnOk = form.Need<Button>("btn_ok");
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
        view.AddClickEvent(view.viewHolder.btnRandom, ProposeAnother);
        Propose();
    }

    private void Propose() => Parts.inputField.Text = Nicknames.RandomName();

    private void ProposeAnother()
    {
        Propose();
        Parts.inputField.TakeKeyboard();
    }
}
