using System.Numerics;
using ClientDefine;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using Time = KVX.Rule.Time;

namespace Davo3VScene;

/// <summary>The takeout board: the player cooks its orders, sends them off and is paid for them.</summary>
public sealed class TakeoutUIFormMediator : DesignPageMediator<TakeoutUIForm>
{
    private const float Pause = 0.5f;
    private const int CoinsOfPay = 10;

    /// <summary>How far the title stands to the left of its usual place, so that the help button beside it isn't under the purse.</summary>
    private const float TitleShift = 150;

    private readonly TimerTool timer = new();
    private TakeoutViewData board = new();
    private Tween? filling;
    private bool isPayFlying;

    private bool IsAnyOnItsWay => board.takeoutOrderList.Exists(order => order.status == TakeoutStatus.OnItsWay);

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.Takeout_InitData] = typeof(TakeoutInitCommand),
        [Define.Notify.Takeout_Refresh] = typeof(TakeoutRefreshCommand),
        [Define.Notify.Takeout_Make] = typeof(TakeoutMakeCommand),
        [Define.Notify.Takeout_Must_Refresh] = typeof(TakeoutMustRefreshCommand),
        [Define.Notify.Takeout_SendOver] = typeof(TakeoutSendOverCommand),
        [Define.Notify.Takeout_AllSendOver] = typeof(TakeoutAllSendOverCommand),
        [Define.Notify.Takeout_GetReward] = typeof(TakeoutGetRewardCommand),
        [Define.Notify.Takeout_AutoMake] = typeof(TakeoutAutoMakeCommand),
    };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.Takeout_InitData] = told => InitData((TakeoutViewData)told.Body!),
        [Define.Notify.Takeout_Refresh] = told => InitData((TakeoutViewData)told.Body!),
        [Define.Notify.Takeout_AutoMake] = _ => PlayAutoMake(),
    };

    public override void OnRegister()
    {
        base.OnRegister();
        SetTopBar("外卖订单", HelpPlace.TakeOut);
        view.topFrame.FindDeep("title")!.Rect!.Offset -= new Vector2(TitleShift, 0);
        view.AddClickEvent(view.btn_send,
            () => AdTipInput.Offer(AdPlace.TakeoutSend, () => SendCommand(Define.Notify.Takeout_AllSendOver), () => IsAnyOnItsWay));
        view.AddClickEvent(view.btn_refresh, OfferRefresh);
        view.progress.FillAmount = 0;
        timer.OnTick(_ => Tick());
        timer.StartTimer(0, thisUpdate: false);
        SendCommand(Define.Notify.Takeout_InitData);
    }

    public override void OnRemove()
    {
        timer.StopTimer();
        base.OnRemove();
    }

    /// <summary>
    /// Counts cards and money when another dialog closes, in which the player may have bought some, and shows the new day's refreshes at
    /// midnight.
    /// </summary>
    public override void OnBroadcast(int what, object? obj)
    {
        if (DialogBroadcast.MayBringGoods(what))
        {
            view.autoCards.Refresh();
            if (!isPayFlying)
                view.purse.Refresh();
        }

        if (what == DialogBroadcast.HourBegan)
            SendCommand(Define.Notify.Takeout_Refresh);
    }

    public override void Dismiss()
    {
        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.Takeout);
        base.Dismiss();
    }

    private void InitData(TakeoutViewData data)
    {
        var before = board.takeoutOrderList;
        board = data;
        foreach (var (index, card) in view.orders.Children.Index())
        {
            card.ActiveSelf = index < board.takeoutOrderList.Count;
            if (card.ActiveSelf)
                Fill(card.Get<TakeoutOrderCard>()!, board.takeoutOrderList[index]);
        }

        view.btn_send.Object.ActiveSelf = IsAnyOnItsWay;
        view.btn_refresh.Object.ActiveSelf = board.isCanAd;
        view.btn_refresh.LooksOff = board.refreshCount < 1;
        view.refreshCount.Text = board.refreshCount + "/5";
        view.makeCount.Text = $"完成订单：{board.makeCount}/10";
        FillBar((float)board.makeCount / TakeoutBoxes.Goal);
        FillBox(0, board.status1, board.reward1);
        FillBox(1, board.status2, board.reward2);
        FillBox(2, board.status3, board.reward3);
        view.autoCards.Show(MoneyType.AutoTakeoutCard);

        // A delivered order stays until it is paid. On a board that is overdue it then expires at once, or new orders take its place.
        int paid = before.FindIndex(order => order.status == TakeoutStatus.Delivered
            && !board.takeoutOrderList.Exists(now => now.id == order.id && now.status == TakeoutStatus.Delivered));
        if (paid >= 0)
            FlyPay(before[paid], view.orders.Children[paid].Get<TakeoutOrderCard>()!);
        else if (!isPayFlying)
            view.purse.Show(MoneyType.Gold);

        ShowTimes();
    }

    /// <summary>
    /// Lets the pay fly from the order to the purse, which counts it when the coins arrive. The money is in the bag already.
    /// </summary>
    private void FlyPay(TakeoutOrderViewData order, TakeoutOrderCard card)
    {
        var money = order.rewardType == 0 ? MoneyType.Gold : MoneyType.Heart;
        flymoney.At(card.Object).PlayFly(Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.Money, $"{money:D}"), "+" + order.realMoney1,
            view.purse.Object.Need("Image").Position, startScale: 1, endScale: 0.7f, randomSize: 1, CoinsOfPay);
        isPayFlying = true;
        view.After(flymoney.ArrivalTime, () =>
        {
            isPayFlying = false;
            view.purse.Show(money);
        });
    }

    private void Fill(TakeoutOrderCard card, TakeoutOrderViewData order)
    {
        card.Show(order);
        view.AddClickEvent(card.btn_begin, () => view.After(Pause, () => SendCommand(Define.Notify.Takeout_Make, order.id)));
        view.AddClickEvent(card.btn_auto, () => SendCommand(Define.Notify.Takeout_AutoMake, order.id));
        view.AddClickEvent(card.btn_finish, ShowDetail, SoundAudio3DEnum.Dialog_Open);
        view.AddClickEvent(card.btn_detail, ShowDetail, SoundAudio3DEnum.Dialog_Open);

        void ShowDetail() => SendInstanceCommand<ShowDialogCommand>(Define.UI.TakeoutDetailDialog, order.id);
    }

    private void FillBar(float share)
    {
        filling?.Stop();
        filling = view.World.Tweens.Value(view.progress.FillAmount, share, Pause, filled => view.progress.FillAmount = filled, view.Object);
    }

    private void FillBox(int index, int state, RewardViewData contents)
    {
        var box = view.boxes.Children[index];
        box.Need("b_close").ActiveSelf = state < TakeoutBoxes.Opened;
        box.Need("b_open").ActiveSelf = state == TakeoutBoxes.Opened;
        box.Need("animation").ActiveSelf = state == TakeoutBoxes.Ready;
        view.AddClickEvent(box.Get<Button>()!, () =>
        {
            if (state == TakeoutBoxes.Ready)
                SendCommand(Define.Notify.Takeout_GetReward, index);
            else
                ShowRewardTool.ShowTip(view.Object, contents, box.Need("b_close"));
        });
    }

    private void OfferRefresh()
    {
        long due = board.time;
        if (board.refreshCount < 1)
            ToastAnimTool2.ShowTip(view.Object, "今日可刷新次数已经用光了");
        // New orders that come by themselves meanwhile are due for a change later than the old ones.
        else
            AdTipInput.Offer(AdPlace.Takeout, () => SendCommand(Define.Notify.Takeout_Must_Refresh), () => board.time <= due);
    }

    private void PlayAutoMake()
    {
        foreach (var cook in (Skeleton[])[view.leftCook, view.rightCook])
        {
            cook.Object.ActiveSelf = true;
            cook.Play(0, "1", loop: false);
        }

        view.After(Pause, () => SendCommand(Define.Notify.Takeout_Refresh));
    }

    private void Tick()
    {
        ShowTimes();
        long now = Time.current;
        if ((board.time > 0 && now > board.time)
            || board.takeoutOrderList.Exists(order => order.status == TakeoutStatus.OnItsWay && now >= order.sendLeftTime))
            SendCommand(Define.Notify.Takeout_Refresh);
    }

    private void ShowTimes()
    {
        view.countdown.ActiveSelf = board.time > 0;
        view.warning.ActiveSelf = board.time < 1;
        view.refreshTime.Text = Until(board.time);
        foreach (var (card, order) in view.orders.Children.Zip(board.takeoutOrderList))
            card.Get<TakeoutOrderCard>()!.timeText.Text = Until(order.sendLeftTime);

        static string Until(long end) => TimeTexts.Clock(Math.Max(0, end - Time.current));
    }
}
