using Gloabal;
using Zodizi;

namespace Dialog3D;

/// <summary>The settings of a guild, which its managers may change: emblem, text, and who may join.</summary>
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
        lefevLimit = level < 1 ? guildProxy.shopLevel
            : level > guildProxy.shopLevel ? 1
            : level;
        holder.setPanLvLimit.Text = $"{lefevLimit}";
    }

    private void Save()
    {
        string description = holder.inputDes.Text;
        if (description.Length == 0 && Guild.contents.Length > 0)
            GuildProxy.ShowToast("请输入不超过30个字的公会描述!");
        else if (description.Contains('*'))
            GuildProxy.ShowToast("公会描述不能包含*");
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
