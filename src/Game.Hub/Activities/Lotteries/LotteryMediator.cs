using System.Numerics;
using ClientDefine;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>Shows the draws. Their prizes are in the bag before that, so a show can be skipped or cut off.</summary>
public abstract class LotteryMediator<TView, TSelf> : BaseDialogMediator<TView>
    where TView : LotteryDialog<TSelf> where TSelf : class, IMediator, new()
{
    /// <summary>The body of a single draw.</summary>
    protected const int ForAdvert = 0, Paid = 1;

    private const float PressSeconds = 0.5f;
    private const float PressedScale = 0.92f;

    private readonly TimerTool timer = new();
    private AudioComponent? whirr;

    /// <summary>The end of the day whose adverts are shown.</summary>
    private long dayEnd;

    protected bool IsDrawing => view.IsDrawing;

    protected abstract AdvertDraws Adverts { get; }

    /// <summary>Whether the player may draw today, whatever the draw costs.</summary>
    protected virtual bool HasDrawsLeft => true;

    /// <summary>The command that reads the lottery anew.</summary>
    protected abstract string InitCommand { get; }

    public override void OnRemove()
    {
        timer.StopTimer();
        base.OnRemove();
    }

    protected void Open(string drawOne, AdPlace adPlace, HelpPlace help)
    {
        view.AddClickEvent(view.CloseButton, Dismiss, SoundAudio3DEnum.Dialog_Close);
        view.SkipButton.AddClickMethod(Skip, system: false);
        view.AddClickEvent(view.RandomButton, () => PayFor(view.RandomButton, () => SendCommand(drawOne, Paid)), SoundAudio3DEnum.No_Sound);
        view.AddClickEvent(view.ADButton, () =>
        {
            // The draw itself tells who has none left today, and costs nothing then.
            if (!HasDrawsLeft)
                SendCommand(drawOne, ForAdvert);

            // An activity that ends takes the lottery along, but not the offer above it.
            else if (Adverts.adTime < 1)
                AdTipInput.Offer(adPlace, () => SendCommand(drawOne, ForAdvert), () => view.Alive() != null);
        });
        KVX.Rule.Help.Add(view.Help, help);
        dayEnd = Time.EndOfDay;
        SendCommand(InitCommand);
        timer.OnTick(_ => ShowTimes());
        timer.StartTimer(0, thisUpdate: false);
    }

    /// <summary>Called when a button that draws for money is tapped.</summary>
    protected virtual void PayFor(Button button, Action draw) => draw();

    protected abstract void Skip();

    /// <summary>Called each second. Reads the lottery anew when a wait or the day has ended, but never under a running show.</summary>
    protected virtual void ShowTimes()
    {
        var (left, all, ready) = Adverts;
        if (!IsDrawing)
            view.ADButton.Interactive = ready < 1;

        view.ADButton.Object.Need<Text>("time").Text = ready < 1 ? $"今日剩余{left}/{all}" : TimeTexts.Clock(SecondsUntil(ready)) + "后再来";
        if (!HasPassed(ready) && !HasPassed(dayEnd))
            return;

        dayEnd = Time.EndOfDay;
        SendCommand(InitCommand);
    }

    /// <summary>A wait that ends at midnight has passed a second later, as the shop's day only changes then.</summary>
    protected bool HasPassed(long time) => time > 0 && time < Time.current && !IsDrawing;

    /// <summary>
    /// The money among the prizes of a draw that is still being shown. It is in the bag already, and the counters leave it out.
    /// </summary>
    protected long Unseen(MoneyType money, IEnumerable<BoardPrize> prizes) => !IsDrawing ? 0
        : prizes.SelectMany(prize => prize.Goods)
            .Where(goods => goods.type == GoodsBigType.Money && goods.id == $"{money:D}").Sum(goods => goods.num);

    protected static long SecondsUntil(long time) => Math.Max(0, time - Time.current);

    protected virtual void SetDrawing(bool isDrawing)
    {
        view.IsDrawing = isDrawing;
        LockButtons(isDrawing);
        Whirr(isDrawing);
    }

    /// <summary>While a draw is shown, the button that skips it stands in place of the others.</summary>
    protected virtual void LockButtons(bool isLocked)
    {
        view.SkipButton.Object.ActiveSelf = isLocked;
        view.bottomPanel.ActiveSelf = !isLocked;
    }

    /// <summary>
    /// Shows the button of a draw pressed for a moment, with the price that was paid. The caller updates the price when it comes up.
    /// </summary>
    protected void Press(Button button, Action released)
    {
        button.Object.LocalScale = new Vector3(PressedScale);
        view.After(PressSeconds, () =>
        {
            button.Object.LocalScale = Vector3.One;
            released();
        });
    }

    protected void Whirr(bool isOn)
    {
        whirr.Alive()?.Stop();
        whirr = isOn ? AudioComponent.PlayAudio(view.Object, SoundAudio3DEnum.Wheel_Round_Begin, AudioLoopEnum.Loop) : null;
    }

    /// <summary>A tap tells about the prize, but not while a draw is shown: the rewards would open over it.</summary>
    protected void ShowPrize(SceneObject place, BoardPrize prize)
    {
        place.ShowGoods(prize.goodsType, prize.id, prize.count);
        place.Need("num").ActiveSelf = prize.count > 1;
        SelfFunction.AddClickListener(place.Get<Button>(), () =>
        {
            if (IsDrawing)
                return;

            var goods = new BigRewardOutput { type = prize.goodsType, id = prize.id, num = prize.count };
            KVX.Rule.Base.ShowDetailDialog(goods, BuyGoodsFrom.Wheel);
        });
    }

    /// <param name="hasMetCats">The player has seen each cat among the prizes on a card of its own.</param>
    protected void ShowRewards(IEnumerable<BoardPrize> prizes, Action closed, bool hasMetCats = false)
    {
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Wheel_Round_End);
        var rewards = RewardViews.Of([.. prizes.SelectMany(prize => prize.Goods)]);
        rewards.HasMetCats = hasMetCats;
        rewards.CloseCallBack = closed;
        SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm), rewards);
    }
}
