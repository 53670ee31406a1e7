using Engine;
using Gloabal;
using QVFW;
using Zodizi;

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

public sealed class GuildModifyUIMediator : BaseDialogMediator<GuildModifyUI>
{
    private GuildProxy guildProxy = null!;
    private int lefevLimit = 1;

    private GuildModifyUI.ViewHolder holder => view.viewHolder;

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.SelectGuildIcon] = told => holder.setPanGuildIcon.Picture = Rule.LoadGuildIconSprite((string)told.Body!),
    };

    private GuildDetailData Guild => guildProxy.Guild_Data.guildDetailData ??= new();

    public override void OnRegister()
    {
        base.OnRegister();
        guildProxy = Facade.InstanceProxy<GuildProxy>();
        view.AddClickEvent(holder.BtnCloseSetting, Dismiss);
        view.AddClickEvent(holder.BtnModifyIcon, () => SendInstanceCommand<OpemMedalCommand>());
        view.AddClickEvent(holder.btnTypeLeft, SwitchDoor);
        view.AddClickEvent(holder.btnTypeRight, SwitchDoor);
        view.AddClickEvent(holder.btnLvLeft, () => ShowLevel(lefevLimit - 1));
        view.AddClickEvent(holder.btnLvRight, () => ShowLevel(lefevLimit + 1));
        view.AddClickEvent(holder.btnSetSave, Save);
        Fill();
    }

    private void Fill()
    {
        holder.setPanGuildIcon.Picture = Rule.LoadGuildIconSprite(Guild.headid);
        holder.guildName.Text = ServerTexts.OneLine(Guild.names, GuildScrollAdapter.LongestName);
        holder.inputDes.Text = Guild.contents;
        holder.setPanType.Text = GuildDoor.NameOf(Guild.types);
        holder.setPanLvLimit.Text = Guild.lvg;
        holder.inputName.Interactive = false;
    }

    private void SwitchDoor() =>
        holder.setPanType.Text = holder.setPanType.Text == GuildDoor.OpenName ? GuildDoor.ByApplicationName : GuildDoor.OpenName;

    /// <summary>Goes round from 1 to the player's own level.</summary>
    private void ShowLevel(int level)
    {
        lefevLimit = level < 1 ? guildProxy.shopLevel : level > guildProxy.shopLevel ? 1 : level;
        holder.setPanLvLimit.Text = $"{lefevLimit}";
    }

    private void Save()
    {
        string description = holder.inputDes.Text;
        if (description.Length == 0 && Guild.contents.Length > 0) GuildProxy.ShowToast("请输入不超过30个字的公会描述!");
        else if (description.Contains('*')) GuildProxy.ShowToast("公会描述不能包含*");
        else
        {
            guildProxy.UpdateGuildInfo(new GuildUpdateRequest
            {
                headid = GuildIconData.IdOf(holder.setPanGuildIcon),
                contents = description,
                types = GuildDoor.FromName(holder.setPanType.Text),
                lvg = holder.setPanLvLimit.Text,
                gid = guildProxy.guildID,
            });
        }
    }
}

public sealed class OpenModifyGuildInfo : LoggedCommand
{
    protected override void Run(INotification notification) => SendInstanceCommand<ShowDialogCommand>(Define.UIName.ModifyGuildInfo);
}
