using Engine;
using Gloabal;
using KVX;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The card of a member, with what the player's own rank allows to do about them.</summary>
public sealed class GuildSettingUI : BaseDialog<GuildSettingUIMediator>
{
    public Button btn_close { get; set; } = null!;

    public Button btnKick { get; set; } = null!;

    public Button btnCancerIdfy { get; set; } = null!;

    public Button BtnSetIdfy { get; set; } = null!;

    public Button BtnReporte { get; set; } = null!;

    public SceneObject btnPannel { get; set; } = null!;

    public Text nick { get; set; } = null!;

    public Text vipnick { get; set; } = null!;

    public Text zhiwei { get; set; } = null!;

    public Text shoplv { get; set; } = null!;

    public Text shopScore { get; set; } = null!;

    public Image head { get; set; } = null!;

    public SceneObject imgbox { get; set; } = null!;

    public SceneObject imgVipbox { get; set; } = null!;

    public SceneObject vip { get; set; } = null!;

    public SceneObject vip1 { get; set; } = null!;
}

public sealed class GuildSettingUIMediator : BaseDialogMediator<GuildSettingUI>
{
    private const int LongestNumber = 12;

    private GuildProxy guildProxy = null!;
    private GuildDetailPeoples curPlayer = null!;

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Guild_ChatCloseSetting] = _ => Dismiss(),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        guildProxy = Facade.InstanceProxy<GuildProxy>();
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.btnCancerIdfy, () => guildProxy.SetGuildIdfy(curPlayer, $"{GuildRank.Member}"));
        view.AddClickEvent(view.BtnSetIdfy, () => guildProxy.SetGuildIdfy(curPlayer, $"{GuildRank.Manager}"));
        view.AddClickEvent(view.btnKick, Kick);
        view.AddClickEvent(view.BtnReporte, Report);
        Show((GuildDetailPeoples)data);
    }

    public override void Dismiss()
    {
        guildProxy.reportMsg = "";
        base.Dismiss();
    }

    private void Show(GuildDetailPeoples member)
    {
        curPlayer = member;
        bool isVip = member.bfen4 == "1";
        view.nick.Text = view.vipnick.Text = GuildPeople.NameOf(member.names);
        view.nick.Object.ActiveSelf = view.imgbox.ActiveSelf = !isVip;
        view.vipnick.Object.ActiveSelf = view.imgVipbox.ActiveSelf = view.vip.ActiveSelf = view.vip1.ActiveSelf = isVip;
        view.head.Picture = GuildPeople.LoadHead(member.headid);
        view.zhiwei.Text = GuildRank.NameOf(member.zhiwei);
        view.shoplv.Text = ServerTexts.OneLine("Lv." + member.halltime, LongestNumber);
        view.shopScore.Text = ServerTexts.OneLine(member.storeing, LongestNumber);
        ShowActions(member.uid);
    }

    private void ShowActions(string uid)
    {
        int rank = guildProxy.GetMyGuildidentity();
        bool isOther = uid != ProxyCollection.userProxy.data!.userId;
        bool isManager = guildProxy.IsGuanliYuan(uid);
        bool isPresident = rank == GuildRank.President;
        bool isPlainMember = !isManager && !guildProxy.IsHuizhang(uid);
        view.btnCancerIdfy.Object.ActiveSelf = isOther && isPresident && isManager;
        view.BtnSetIdfy.Object.ActiveSelf = isOther && isPresident && !isManager;
        view.btnKick.Object.ActiveSelf = isOther && (isPresident || (rank == GuildRank.Manager && isPlainMember));
        view.BtnReporte.Object.ActiveSelf = isOther && guildProxy.reportMsg.Length > 0;
        view.btnPannel.ActiveSelf = view.btnPannel.Children.Any(button => button.ActiveSelf);
    }

    private void Kick()
    {
        string name = RankItem.Readable(curPlayer.names);
        GuildProxy.Ask($"您确定要把 <color=red>{ServerTexts.WithoutTags(GuildPeople.NameOf(curPlayer.names))}</color> 踢出公会吗？",
            () => guildProxy.LeaveGuild(curPlayer.uid, curPlayer.gid, name, "0", isKick: true));
    }

    private void Report()
    {
        if (guildProxy.reportMsg.Length == 0)
        {
            GuildProxy.ShowToast("您举报的聊天内容为空！");
            return;
        }
        SendDisposableCommand<OpenReportCommand>(new ReportBaseInfo
        {
            uid = curPlayer.uid,
            gid = curPlayer.gid,
            reportType = "1",
            imgurl = "",
            roomid = "0",
            msg = guildProxy.reportMsg,
        });
    }
}

/// <summary>Opens the card of the member in the body.</summary>
public sealed class OpenGuildPlayerCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog($"gid:{notification.Body}{notification.Type}", DebugLevel.Info, GetType());
        SendInstanceCommand<ShowDialogCommand>(Define.UIName.GuildSetting, notification.Body);
    }
}
