/*
 * Prints the day's bill, moves the shop's road on by a day, and may offer an advert. After the
 * advert AnimDouble stores the time, counts the shown sums up to their double and runs the
 * callback from SetDoubleIncome, which does the paying.
 */
using ClientDefine;
using Engine;
using KVX;
using QVFW;

namespace Review;

/// <summary>
/// The bill of a won day, with the way to the shop's next level. Sometimes an advert is offered that doubles the day's income.
/// </summary>
public sealed class WinResultDialog5 : DayResultDialog
{
    private const int FirstDayWithOffer = 11;
    private const float OfferWay = 168;
    private const float OkBelowOffer = -845;

    private CallDoubleIncome? doubled;

    public delegate void CallDoubleIncome();

    private static ResourceManager Records => ResourceManager.Instance;

    private Button doubleButton => Bill.Need<Button>("doubleButton");

    /// <summary>Sets what runs when the income is doubled. It has to pay the second half.</summary>
    public void SetDoubleIncome(CallDoubleIncome callback) => doubled = callback;

    protected override void OnDialogStart()
    {
        int day = Records.PlayerData!.day_progress;
        PrintDayBill();
        Object.Need<ShopLevelRoad>("shopPanel").Complete(day);
        // The time compared here is stored only after an advert was used, so an offer that was
        // ignored doesn't start the wait.
        bool hasAd = ADManager.Instance.HasVideoAD(AdPlace.Winresult) && day >= FirstDayWithOffer
            && GameRule.Time.IsNewHour(Records.PlayerCatData4!.adWinresultLastShowTimestamp);
        // With an offer the button comes half a second later and doesn't pulse.
        RevealOk(hasAd ? 3 : 2.5f, beckons: !hasAd);
        if (hasAd)
            OfferDouble();
    }

    private void OfferDouble()
    {
        var offer = doubleButton.Object;
        offer.ActiveSelf = true;
        offer.MoveYTo(offer.LocalPosition.Y - OfferWay, 1.8f).Ease(Ease.OutExpo).After(2.5f);
        offer.Need("Image/Image1").TurnTo(new(0, 0, -5), 0.1f).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
        Object.Need("btn_ok").Rect!.Offset = new(0, OkBelowOffer);
        // The move above waits 2.5 seconds, so this still reads the hidden place, to which
        // AnimDouble sends the button back.
        float hidden = offer.LocalPosition.Y;
        doubleButton.AddClickMethod(() => ShowAdMessage(hidden));
    }

    private void ShowAdMessage(float hidden) =>
        DialogManager.Instance.PopupAdMessageDialog("系统奖励您一次观看广告收入翻倍的机会！").Offer(AdPlace.Winresult, () => AnimDouble(hidden));

    private void AnimDouble(float hidden)
    {
        Records.PlayerCatData4!.adWinresultLastShowTimestamp = GameRule.Time.currentStamp;
        Records.SavePlayerCat4Data();
        // This changes the display only: 350 counts up to 700.
        Bill.Need<Text>("totalPanel/Text").CountUp(2 * Cell.Long(Result.winResults.totalIncome));
        Bill.Need<Text>("totalPanel/starText").CountUp(2L * Result.star);
        // Stops a second tap from doubling the income again.
        doubleButton.Interactive = false;
        doubleButton.Object.MoveYTo(hidden, 1.8f).Ease(Ease.OutExpo).After(0.1f);
        doubled?.Invoke();
    }
}
