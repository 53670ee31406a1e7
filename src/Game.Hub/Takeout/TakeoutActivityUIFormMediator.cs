using Dialog3D;
using Gloabal;
using QVFW;
using Zodizi;
using Time = KVX.Rule.Time;

namespace Davo3VScene;

/// <summary>The takeout activity, in which orders bring a money of their own that buys rewards.</summary>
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
        timer.StartTimer(0, thisUpdate: false);
        Rebuild();
    }

    public override void OnRemove()
    {
        timer.StopTimer();
        base.OnRemove();
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (DialogBroadcast.MayBringGoods(what))
            Rebuild();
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
        if (isOver && ProxyCollection.takeoutActivityProxy.GetActivityType() <= ActivityType.None)
            End();
        else if (isOver || (activity.freeTime > 0 && Time.current >= activity.freeTime))
            Rebuild();
        else
            ShowTimes();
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
