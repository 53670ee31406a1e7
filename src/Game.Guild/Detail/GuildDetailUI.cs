using Engine;
using Gloabal;
using KVX;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>A guild with its members: the player's own, or one from the list.</summary>
public sealed class GuildDetailUI : BaseDialog<GuildDetailMediator>
{
    public Button btnCancel { get; set; } = null!;

    public SceneObject guildGridView { get; set; } = null!;

    public SceneObject EmptyTip { get; set; } = null!;

    public Image guildIcon { get; set; } = null!;

    public Text guildName { get; set; } = null!;

    public Text guildPlayerNum { get; set; } = null!;

    public Text guildScore { get; set; } = null!;

    public Text lvLimit { get; set; } = null!;

    public Text guildOpenType { get; set; } = null!;

    public Button btnJoin { get; set; } = null!;

    public Button btnset { get; set; } = null!;

    public Button btnLeave { get; set; } = null!;

    public Text Des { get; set; } = null!;
}

public sealed class GuildDetailMediator : BaseDialogMediator<GuildDetailUI>
{
    private const int LongestNumber = 8;
    private const int LongestDescription = 40;

    private readonly GuildDetailScrollAdapter mGuildScrollAdapter = new();
    private GuildProxy guildProxy = null!;
    private Guildinfo guildinfo = new();

    public override Dictionary<string, Type> ListCommand() => new() { [Define.Notify.Guild_DetailInit] = typeof(GuildDetailCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Guild_DetailInit] = told => Show((GuildDetailData)told.Body!),
        [GuildProxy.LoadFailed] = _ => view.EmptyTip.Need<Text>("Text").Text = ServerTexts.Failed,
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        guildProxy = Facade.InstanceProxy<GuildProxy>();
        view.AddListAdapter(view.guildGridView, mGuildScrollAdapter);
        view.AddClickEvent(view.btnCancel, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.btnJoin, () => SendCommand(Define.Notify.Guild_Join, guildinfo));
        view.AddClickEvent(view.btnset, () => SendInstanceCommand<OpenModifyGuildInfo>());
        view.AddClickEvent(view.btnLeave, Leave);
        view.EmptyTip.Need<Text>("Text").Text = ServerTexts.Waiting;
        ShowButtons(isLoaded: false);
        SendCommand(Define.Notify.Guild_DetailInit, data);
    }

    private void Show(GuildDetailData guild)
    {
        guildinfo = new Guildinfo { gid = guild.id, curNum = guild.numpstr, maxNum = guild.nump, linmitLv = guild.lvg };
        view.guildIcon.Picture = Rule.LoadGuildIconSprite(guild.headid);
        view.guildName.Text = ServerTexts.OneLine(guild.names, GuildScrollAdapter.LongestName);
        view.guildPlayerNum.Text = ServerTexts.OneLine($"{guild.numpstr}/{guild.nump}", LongestNumber);
        view.guildScore.Text = $"{guild.peoples.Sum(member => Cell.Long(member.storeing))}";
        view.lvLimit.Text = ServerTexts.OneLine(guild.lvg, LongestNumber);
        view.guildOpenType.Text = GuildDoor.NameOf(guild.types);
        view.Des.Text = ServerTexts.OneLine(guild.contents, LongestDescription);
        mGuildScrollAdapter.dataList = guild.peoples;
        mGuildScrollAdapter.NotifyDataChanged();
        view.EmptyTip.ActiveSelf = false;
        ShowButtons(isLoaded: true);
    }

    private void ShowButtons(bool isLoaded)
    {
        view.btnset.Object.ActiveSelf = isLoaded && guildProxy.GetMyGuildidentity() > GuildRank.Member;
        view.btnLeave.Object.ActiveSelf = isLoaded && guildProxy.HasGuild;
        view.btnJoin.Object.ActiveSelf = isLoaded && !guildProxy.HasGuild;
    }

    private void Leave() => GuildProxy.Ask("退出公会2小时后才能再次加入公会，确定要退出吗？", () =>
    {
        var user = ProxyCollection.userProxy.data!;
        guildProxy.LeaveGuild(user.userId, guildinfo.gid, user.nickname, guildProxy.IsHuizhang(user.userId) ? "1" : "0", isKick: false);
    });
}

/// <summary>Opens the guild whose number is the message's type.</summary>
public sealed class OpenGuildDetailCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog($"gid:{notification.Body}{notification.Type}", DebugLevel.Info, GetType());
        SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildDetail, notification.Type);
    }
}

/// <summary>Loads the guild whose number is the body.</summary>
public sealed class GuildDetailCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        if (notification.Body is not { } guild) return;
        QVFW.Log.ShowDebugLog(nameof(GuildDetailCommand), DebugLevel.Info, GetType());
        Facade.InstanceProxy<GuildProxy>().GetGuildDetail(
            $"{guild}", detail => SendNotification(Define.Notify.Guild_DetailInit, detail), needwait: true);
    }
}
