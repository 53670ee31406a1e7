using Gloabal;
using KVX;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>The guild's shop. Each tab sells for another kind of money, and the goods change when the period ends.</summary>
public sealed class GuildShopMediator : BaseDialogMediator<GuildShopUIForm>
{
    /// <summary>Sent when the end of the shop's period could not be fetched.</summary>
    public const string TimeFailed = "GuildShopTimeFailed";

    private const string Refresh = "下次刷新：";

    private readonly GuildShopAdapter shelves = new();
    private readonly TimerTool timer = new();
    private List<GuildShopConfig> datalist = [];
    private long endtime;

    private GuildMatchProxy GuildMatch => Facade.InstanceProxy<GuildMatchProxy>();
    private GuildArchiveProxy Guild => Facade.InstanceProxy<GuildArchiveProxy>();
    private static BagProxy Bag => ProxyCollection.bagProxy;

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Command.GuildShopToggle] = typeof(GuildShopToggleCmd),
        [Define.Command.GuildShopUpdate] = typeof(GuildShopUpdateCmd),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Command.GuildShopToggle] = told => ShowGoods((List<GuildShopConfig>)told.Body!, told.Type!),
        [Define.Command.GuildShopUpdate] = told => ShowGoods((List<GuildShopConfig>)told.Body!, told.Type!),
        [Define.Command.GuildShopUpdateTime] = UpdatePeriod,
        [Define.Command.GuildShopTabRedDot] = _ => ShowRedDots(),
        [TimeFailed] = _ => view.time.Text = Refresh + "稍后再看",
        [ProConst.Notify.Notify_UpdateMoney] = _ => ShowMoney($"{GuildMatchProxy.curShopType}"),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        datalist = data as List<GuildShopConfig> ?? [];
        view.AddGridAdapter(view.ScrollView_TopToBottom, shelves);
        view.AddClickEvent(view.CloseButton, Dismiss, SoundAudio3DEnum.Dialog_Close);

        var first = GuildMatchProxy.MoneyOf(Math.Max(1, GuildMatch.CurActiveTargetType()));
        var tabs = new GuildShopToggleAdapter(view.tabPanel, first);
        tabs.BeginAtStart(view.ScrollView_TopToBottom);
        tabs.UpdateData();
        ShowRedDots();
        SendInstanceCommand<OpenGuildShopCmd>(Define.CommandType.GuildShopReset);
    }

    public override void OnRemove()
    {
        timer.StopTimer();
        base.OnRemove();
    }

    public override void Dismiss()
    {
        SendNotification(Define.Notify.Guild_ActiveShopRedDot, GuildMatch.CheckShopRedDot());
        base.Dismiss();
    }

    private void ShowGoods(List<GuildShopConfig> rows, string money)
    {
        shelves.dataList = rows.FindAll(row => $"{row.shopType}" == money && !KVX.Rule.Gift.IsAhead(row.goodsSold));
        shelves.NotifyDataChanged();
        ShowMoney(money);
    }

    private void ShowMoney(string money)
    {
        view.moneyIcon.Picture = Rule.LoadGoodsIcon(GoodsBigType.Money, money);
        view.moneyText.Text = MoneyCostOutput.ToText(Bag.GetMoney((MoneyType)Cell.Number(money)));
    }

    private void ShowRedDots()
    {
        foreach (var tab in view.tabPanel.Object.Children)
            tab.Need("reddot").ActiveSelf = GuildMatch.CanExchange(GuildShopToggleAdapter.MoneyOf(tab.Name));
    }

    private void UpdatePeriod(INotification told)
    {
        if (told.Type == Define.CommandType.GuildShopReset)
        {
            ShowGoods(told.Body as List<GuildShopConfig> ?? datalist, $"{GuildMatchProxy.curShopType}");
            ShowRedDots();
        }

        endtime = Guild.Guild_Archive.shopEndTimeStamp;
        view.time.Text = Refresh + "--:--:--";
        if (endtime <= 0)
            return;

        timer.OnTick(_ => Tick());
        timer.StartTimer(0, thisUpdate: true);
    }

    private void Tick()
    {
        long now = KVX.Rule.Time.current;
        view.time.Text = Refresh + TimeUtil.DiffTime1(Math.Min(now, endtime), endtime);
        if (now < endtime)
            return;

        // The server is asked once a second until it answers with the next period.
        timer.StopTimer();
        SendInstanceCommand<OpenGuildShopCmd>(Define.CommandType.GuildShopReset);
    }
}
