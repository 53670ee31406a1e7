using Engine;
using Gloabal;
using KVX;
using QVFW;
using Zodizi;

namespace Dialog3D;

public enum GuildTab
{
    JoinTab = 0,
    CteateTab = 1,
}

/// <summary>What a player without a guild sees: guilds to join, and what founding one takes.</summary>
public sealed class GuildListUI : BaseDialog<GuildListUIMediator>
{
    public ViewHolder viewHolder { get; private set; } = null!;

    protected override void OnDialogStart() => viewHolder = new ViewHolder(Object);

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly Button btnCancel = form.Need<Button>("UI/backButton");
        public readonly Button ButtonHelp = form.Need<Button>("UI/title/ButtonHelp");
        public readonly ToggleGroup group = form.Need<ToggleGroup>("UI/ShopToggle");
        public readonly SceneObject listPanel = form.Need("UI/listPanel");
        public readonly Button btnFind = form.Need<Button>("UI/listPanel/FindPanel/FindButton");
        public readonly InputField inputSerch = form.Need<InputField>("UI/listPanel/FindPanel/InputField");
        public readonly SceneObject guildGridView = form.Need("UI/listPanel/ScrollView");
        public readonly SceneObject EmptyTip = form.Need("UI/listPanel/EmptyTip");
        public readonly SceneObject addPanel = form.Need("UI/AddPanel");
        public readonly Image currentIcon = form.Need<Image>("UI/AddPanel/Panel1/iconBg/icon");
        public readonly Button btnSelectIcon = form.Need<Button>("UI/AddPanel/Panel1/Button");
        public readonly InputField inputName = form.Need<InputField>("UI/AddPanel/Panel2/InputField");
        public readonly InputField inputDec = form.Need<InputField>("UI/AddPanel/Panel3/InputField");
        public readonly Button typeLeft = form.Need<Button>("UI/AddPanel/Panel4/leftButton");
        public readonly Button typeRight = form.Need<Button>("UI/AddPanel/Panel4/rightButton");
        public readonly Text typetext = form.Need<Text>("UI/AddPanel/Panel4/Image/Text");
        public readonly Button levelLeft = form.Need<Button>("UI/AddPanel/Panel5/leftButton");
        public readonly Button levelRight = form.Need<Button>("UI/AddPanel/Panel5/rightButton");
        public readonly Text levelText = form.Need<Text>("UI/AddPanel/Panel5/Image/Text");
        public readonly Button btnAdd = form.Need<Button>("UI/AddPanel/Button");
    }
}

public sealed class GuildListUIMediator : BaseDialogMediator<GuildListUI>
{
    private readonly GuildScrollAdapter mGuildScrollAdapter = new();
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
        view.AddListAdapter(holder.guildGridView, mGuildScrollAdapter);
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
        if (typed.Length > 0 || recommended == null) return;
        guildProxy.Guild_Data.guildSerchListResponse = null;
        SendNotification(Define.Notify.Guild_Init, recommended);
    }

    private void ShowHint(string hint)
    {
        holder.EmptyTip.ActiveSelf = mGuildScrollAdapter.GetCount() == 0;
        holder.EmptyTip.Need<Text>("Text").Text = hint;
    }

    private void ShowGuilds(List<GuildListData> guilds)
    {
        holder.group.Object.Need<Toggle>(GuildToggleAdapter.JoinToggle).Checked = true;
        ShowTab(GuildTab.JoinTab);
        mGuildScrollAdapter.dataList = guilds;
        mGuildScrollAdapter.NotifyDataChanged();
        holder.EmptyTip.ActiveSelf = guilds.Count == 0;
    }

    private void ShowTab(GuildTab tab)
    {
        holder.listPanel.ActiveSelf = tab == GuildTab.JoinTab;
        holder.addPanel.ActiveSelf = tab == GuildTab.CteateTab;
        if (tab == GuildTab.CteateTab) founding.DrawIcon();
    }
}
