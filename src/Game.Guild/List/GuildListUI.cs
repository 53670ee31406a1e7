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
    public Button btnCancel { get; set; } = null!;

    public Button ButtonHelp { get; set; } = null!;

    public ToggleGroup group { get; set; } = null!;

    public SceneObject listPanel { get; set; } = null!;

    public Button btnFind { get; set; } = null!;

    public InputField inputSerch { get; set; } = null!;

    public SceneObject guildGridView { get; set; } = null!;

    public SceneObject EmptyTip { get; set; } = null!;

    public SceneObject addPanel { get; set; } = null!;

    public Image currentIcon { get; set; } = null!;

    public Button btnSelectIcon { get; set; } = null!;

    public InputField inputName { get; set; } = null!;

    public InputField inputDec { get; set; } = null!;

    public Button typeLeft { get; set; } = null!;

    public Button typeRight { get; set; } = null!;

    public Text typetext { get; set; } = null!;

    public Button levelLeft { get; set; } = null!;

    public Button levelRight { get; set; } = null!;

    public Text levelText { get; set; } = null!;

    public Button btnAdd { get; set; } = null!;
}

public sealed class GuildListUIMediator : BaseDialogMediator<GuildListUI>
{
    private readonly GuildScrollAdapter mGuildScrollAdapter = new();
    private GuildProxy guildProxy = null!;
    private GuildFounding founding = null!;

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
        view.AddListAdapter(view.guildGridView, mGuildScrollAdapter);
        view.AddClickEvent(view.btnCancel, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.ButtonHelp, () => SendDisposableCommand<ShowHelpCommand>(HelpType.S), SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(view.btnFind, Search);
        view.inputSerch.Submitted.Add(_ => Search());
        view.inputSerch.Changed.Add(RecommendAgain);
        ShowHint(ServerTexts.Waiting);
        new GuildToggleAdapter(view.group).UpdateData();
        SendCommand(Define.Notify.Guild_Init);
    }

    private void Search() => SendCommand(Define.Notify.Guild_Serch, view.inputSerch.Text);

    /// <summary>Clearing the search brings the recommended guilds back.</summary>
    private void RecommendAgain(string typed)
    {
        var recommended = guildProxy.Guild_Data.guildListResponse?.STE;
        if (typed.Length == 0 && recommended != null) SendNotification(Define.Notify.Guild_Init, recommended);
    }

    private void ShowHint(string hint)
    {
        view.EmptyTip.ActiveSelf = mGuildScrollAdapter.GetCount() == 0;
        view.EmptyTip.Need<Text>("Text").Text = hint;
    }

    private void ShowGuilds(List<GuildListData> guilds)
    {
        view.group.Object.Need<Toggle>(GuildToggleAdapter.JoinToggle).Checked = true;
        ShowTab(GuildTab.JoinTab);
        mGuildScrollAdapter.dataList = guilds;
        mGuildScrollAdapter.NotifyDataChanged();
        view.EmptyTip.ActiveSelf = guilds.Count == 0;
    }

    private void ShowTab(GuildTab tab)
    {
        (view.listPanel.ActiveSelf, view.addPanel.ActiveSelf) = (tab == GuildTab.JoinTab, tab == GuildTab.CteateTab);
        if (tab == GuildTab.CteateTab) founding.DrawIcon();
    }
}
