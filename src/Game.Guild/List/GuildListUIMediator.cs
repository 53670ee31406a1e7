using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Dialog3D;

public enum GuildTab
{
    JoinTab = 0,
    CteateTab = 1,
}

/// <summary>The list of guilds, in which the player searches, joins one or founds their own.</summary>
public sealed class GuildListUIMediator : BaseDialogMediator<GuildListUI>
{
    private readonly GuildScrollAdapter rows = new();
    private GuildProxy guildProxy = null!;
    private GuildFounding founding = null!;

    private GuildListUI.ViewHolder holder => view.viewHolder;

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.Guild_Init] = typeof(GuildInitCommand),
        [Define.Notify.Guild_Serch] = typeof(SerchGuildCommand),
        [Define.Notify.Guild_Join] = typeof(JoinGuildCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Guild_Init] = told => ShowGuilds((List<GuildListData>)told.Body!),
        [Define.Notify.SwichGuildTab] = told => ShowTab((GuildTab)told.Body!),
        [Define.Notify.SelectGuildIconShow] = told => founding.ShowIcon((string)told.Body!),
        [GuildProxy.LoadFailed] = _ => ShowHint(ServerTexts.Failed),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        guildProxy = Facade.InstanceProxy<GuildProxy>();
        founding = new GuildFounding(view, guildProxy);
        view.AddListAdapter(holder.guildGridView, rows);
        view.AddClickEvent(holder.btnCancel, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(holder.ButtonHelp, () => SendDisposableCommand<ShowHelpCommand>(HelpType.S), SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(holder.btnFind, Search);
        holder.inputSerch.Submitted.Add(_ => Search());
        holder.inputSerch.Changed.Add(RecommendAgain);
        ShowHint(ServerTexts.Waiting);
        new GuildToggleAdapter(holder.group).UpdateData();
        SendCommand(Define.Notify.Guild_Init);
    }

    private void Search() => SendCommand(Define.Notify.Guild_Serch, holder.inputSerch.Text);

    /// <summary>Clearing the search brings the recommended guilds back.</summary>
    private void RecommendAgain(string typed)
    {
        var recommended = guildProxy.Guild_Data.guildListResponse?.STE;
        if (typed.Length > 0 || recommended == null)
            return;

        guildProxy.Guild_Data.guildSerchListResponse = null;
        SendNotification(Define.Notify.Guild_Init, recommended);
    }

    private void ShowHint(string hint)
    {
        holder.EmptyTip.ActiveSelf = rows.GetCount() == 0;
        holder.EmptyTip.Need<Text>("Text").Text = hint;
    }

    private void ShowGuilds(List<GuildListData> guilds)
    {
        holder.group.Object.Need<Toggle>(GuildToggleAdapter.JoinToggle).Checked = true;
        ShowTab(GuildTab.JoinTab);
        rows.dataList = guilds;
        rows.NotifyDataChanged();
        holder.EmptyTip.ActiveSelf = guilds.Count == 0;
    }

    private void ShowTab(GuildTab tab)
    {
        holder.listPanel.ActiveSelf = tab == GuildTab.JoinTab;
        holder.addPanel.ActiveSelf = tab == GuildTab.CteateTab;
        if (tab == GuildTab.CteateTab)
            founding.DrawIcon();
    }
}
