using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using Zodizi;
using Time = KVX.Rule.Time;

namespace Davo3VScene;

/// <summary>The gifts of the takeout activity, and the time that is left for them.</summary>
public sealed class TakeoutActivityUIForm : BaseDialog<TakeoutActivityUIFormMediator>
{
    public Text timeLabel { get; set; } = null!;

    public Text timeText { get; set; } = null!;

    public SceneObject giftGrid { get; set; } = null!;

    public Button btn_close { get; set; } = null!;

    public Button btn_help { get; set; } = null!;

    public Button btn_exchange { get; set; } = null!;

    public Text freeTime { get; set; } = null!;
}

public sealed class TakeoutActivityUIFormMediator : BaseDialogMediator<TakeoutActivityUIForm>
{
    private readonly TimerTool timer = new();
    private readonly TakeoutActivityGiftScrollAdapter gifts = new();
    private TakeoutActivityViewData activity = new();

    private long PhaseEnd => activity.type switch
    {
        ActivityType.Waiting => activity.openTime,
        ActivityType.Active => activity.settlementTime,
        ActivityType.Settlement => activity.endTime,
        _ => 0,
    };

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.TakeoutActivity_InitData] = typeof(TakeoutActivityInitCommand),
        [Define.Notify.TakeoutActivity_GetReward] = typeof(TakeoutActivityGetRewardCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.TakeoutActivity_InitData] = told => InitData((TakeoutActivityViewData)told.Body!),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.AddClickEvent(view.btn_exchange, () => SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.BuyActivityMoney));
        view.AddClickEvent(view.btn_help, () => SendDisposableCommand<ShowHelpCommand>(HelpType.V));
        view.AddGridAdapter(view.giftGrid, gifts);
        timer.OnTick(_ => Tick());
        timer.StartTimer(0, false);
        Rebuild();
    }

    public override void OnRemove()
    {
        timer.StopTimer();
        base.OnRemove();
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (DialogBroadcast.MayBringGoods(what)) Rebuild();
    }

    private void Rebuild() => SendCommand(Define.Notify.TakeoutActivity_InitData);

    private void InitData(TakeoutActivityViewData data)
    {
        activity = data;
        gifts.dataList = data.giftList;
        gifts.NotifyDataChanged();
        view.btn_exchange.Object.ActiveSelf = activity.type != ActivityType.Waiting;
        view.timeLabel.Text = activity.type switch
        {
            ActivityType.Waiting => "开启倒计时：",
            ActivityType.Active => "结束倒计时：",
            ActivityType.Settlement => "关闭倒计时：",
            _ => view.timeLabel.Text,
        };
        ShowTimes();
    }

    private void Tick()
    {
        bool isOver = PhaseEnd > 0 && Time.current >= PhaseEnd;
        if (isOver && ProxyCollection.takeoutActivityProxy.GetActivityType() <= ActivityType.None) End();
        else if (isOver || (activity.freeTime > 0 && Time.current >= activity.freeTime)) Rebuild();
        else ShowTimes();
    }

    /// <summary>Closes what was opened from here, too: nobody should still pay for money that buys nothing now.</summary>
    private void End()
    {
        SendInstanceCommand<CloseDialogCommand>(Dialog3D.Define.UIName.BuyActivityMoney);
        SendInstanceCommand<CloseDialogCommand>(Define.UI.ManyExchangeDialog);
        Dismiss();
    }

    private void ShowTimes()
    {
        var left = TimeSpan.FromSeconds(PhaseEnd - Time.current);
        view.timeText.Text = PhaseEnd > 0 ? $"{left.Days}天{left.Hours:00}小时" : "";
        view.freeTime.Text = activity.freeTime > 0 ? TimeTexts.Clock(activity.freeTime - Time.current) : "";
    }
}

public sealed class TakeoutActivityGiftScrollAdapter : Adapter<TakeoutActivityGiftViewData>
{
    private const int MostSingleExchanges = 10;

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var gift = dataList![position];
        bool isOwned = Gift.IsOwned(gift.giftType, gift.giftId);
        bool isLeft = gift.exchangeCount < gift.limitCount && Gift.WouldArrive(gift.giftType, gift.giftId);
        bool isAffordable = gift.montyCount >= gift.montyNeedCount;
        bool canExchange = isLeft && isAffordable && (gift.activityType is ActivityType.Active or ActivityType.Settlement);
        bool canEarn = isLeft && !isAffordable && gift.activityType == ActivityType.Active;
        itemView.Need("GoButton/goPanel").ActiveSelf = canEarn;
        itemView.Need("GoButton/exchangePanel").ActiveSelf = canExchange;
        itemView.Need("GoButton/limitPanel").ActiveSelf = !canEarn && !canExchange;
        itemView.Need<Text>("GoButton/limitPanel/Text").Text =
            gift.exchangeCount >= gift.limitCount ? "已兑完" : isOwned ? "已拥有" : "不可兑换";
        itemView.Need<Image>("money/img").Picture = Rule.LoadGoodsSpriteById(GoodsBigType.Money, $"{gift.montyType:D}");
        itemView.Need<Text>("money/num").Text = $"{gift.montyCount}/{gift.montyNeedCount}";
        itemView.Need("giftArea").ShowGoods(gift.giftType, gift.giftId, gift.giftCount);
        itemView.Need<Text>("limit").Text = $"兑换次数限制{gift.exchangeCount}/{gift.limitCount}";
        SelfFunction.AddClickListener(itemView.Need<Button>("touchArea"), () =>
        {
            if (canExchange) Exchange(gift);
            else if (canEarn) GoToBoard();
        });
        SelfFunction.AddClickListener(itemView.Need<Button>("giftArea"), () => KVX.Rule.Base.ShowDetailDialog(
            new BigRewardOutput { type = gift.giftType, id = gift.giftId, num = gift.giftCount }, BuyGoodsFrom.Wheel));
        return itemView;
    }

    private void Exchange(TakeoutActivityGiftViewData gift)
    {
        gift.addCount = 1;
        if (gift.limitCount > MostSingleExchanges) SendInstanceCommand<ShowDialogCommand>(Define.UI.ManyExchangeDialog, gift);
        else SendCommand(Define.Notify.TakeoutActivity_GetReward, gift);
    }

    private void GoToBoard()
    {
        SendInstanceCommand<CloseDialogCommand>(Define.UI.TakeoutActivityDialog);
        SendInstanceCommand<ShowDialogCommand>(Define.UI.TakeoutDialog);
    }
}
