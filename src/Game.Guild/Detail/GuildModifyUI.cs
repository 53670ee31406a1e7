using Engine;
using QVFW;

namespace Dialog3D;

/// <summary>What the president and managers can change about the guild.</summary>
public sealed class GuildModifyUI : BaseDialog<GuildModifyUIMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly Button BtnCloseSetting = form.Need<Button>("Btnclose");
        public readonly Button BtnModifyIcon = form.Need<Button>("Panel1/Button");
        public readonly Image setPanGuildIcon = form.Need<Image>("Panel1/iconBg/icon");
        public readonly Text guildName = form.Need<Text>("Panel2/Text");
        public readonly InputFieldExtend inputName = form.Need<InputFieldExtend>("Panel2/InputField");
        public readonly InputFieldExtend inputDes = form.Need<InputFieldExtend>("Panel3/InputField");
        public readonly Button btnTypeLeft = form.Need<Button>("Panel4/leftButton");
        public readonly Button btnTypeRight = form.Need<Button>("Panel4/rightButton");
        public readonly Text setPanType = form.Need<Text>("Panel4/Image/Text");
        public readonly Button btnLvLeft = form.Need<Button>("Panel5/leftButton");
        public readonly Button btnLvRight = form.Need<Button>("Panel5/rightButton");
        public readonly Text setPanLvLimit = form.Need<Text>("Panel5/Image/Text");
        public readonly Button btnSetSave = form.Need<Button>("BtnSave");
    }
}

public sealed class OpenModifyGuildInfo : LoggedCommand
{
    protected override void Run(INotification notification) => SendInstanceCommand<ShowDialogCommand>(Define.UIName.ModifyGuildInfo);
}
