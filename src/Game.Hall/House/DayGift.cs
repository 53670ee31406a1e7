using ClientDefine;
using KVX;
using QVFW;
using Review;

namespace ZodiziHouseScene;

/// <summary>
/// The gift behind one of the buttons. There is one each day, and after it another one for an advert every three hours. The button counts
/// down to midnight.
/// </summary>
internal sealed class DayGift(MainView view)
{
    private static ADManager Adverts => ADManager.Instance;
    private static DialogManager Popups => DialogManager.Instance;

    private static Store.Player Player => ResourceManager.Instance.PlayerData!;

    /// <summary>The last second of the day on which the gift was taken. Until then it stays taken.</summary>
    public static long EndOfDay => LastSecondOf(TimeUtil.GetTime(Player.usedDayGiftTimestamp));

    /// <summary>Gives the day's gift, offers one for an advert, or says that there is none.</summary>
    public void Take()
    {
        if (!Player.IsUsedDayGift())
        {
            Give();
            return;
        }

        AllowNextAdvert();
        if (Player.usedDayGiftAd == 0)
        {
            if (Adverts.HasVideoAD(AdPlace.Daily))
            {
                OfferAdvert();
                return;
            }

            Log.Info("Click DayGift No AD");
        }

        Popups.ShowPromptDialog("礼包每天只可以领取一次");
    }

    public static void Give()
    {
        Player.SetUsedDayGift(true);
        Player.usedDayGiftTimestamp = GameRule.Time.currentStamp;
        ClientDefineFunction.Save(Player);
        Popups.ShowShopOpenBoxDialog();
    }

    public void OfferAdvert() => Popups.PopupAdMessageDialog("系统奖励您一次观看广告领取每日礼包的机会！").Offer(AdPlace.Daily, GiveForAdvert);

    /// <summary>The day's own gift stays as it is, as midnight may have passed during the advert.</summary>
    public void GiveForAdvert()
    {
        Player.usedDayGiftAdTimestamp = GameRule.Time.currentStamp;
        Player.usedDayGiftAd = 1;
        ClientDefineFunction.Save(Player);
        view.ShowDayGiftAd(false);
        Popups.ShowShopOpenBoxDialog();
    }

    /// <summary>Called each second: renews the gift at midnight, and shows on the button what there is now.</summary>
    public void PassSecond()
    {
        if (Player.IsUsedDayGift() && GameRule.Time.current >= EndOfDay)
        {
            Player.SetUsedDayGift(false);
            ClientDefineFunction.Save(Player);
        }

        if (!Player.IsUsedDayGift())
        {
            view.ShowDayGiftTimer(false);
            view.ShowDayGiftAd(false);
            view.SetDayGiftText(0, 0, 0);
            return;
        }

        AllowNextAdvert();
        bool hasAdvert = Player.usedDayGiftAd == 0 && Adverts.HasVideoAD(AdPlace.Daily);
        view.ShowDayGiftAd(hasAdvert);
        view.ShowDayGiftTimer(!hasAdvert);
        var left = TimeSpan.FromSeconds(LastSecondOf(GameRule.Time.currentTime) - GameRule.Time.current);
        view.SetDayGiftText(left.Hours, left.Minutes, left.Seconds);
    }

    private static void AllowNextAdvert()
    {
        if (Player.usedDayGiftAd == 0 || !GameRule.Time.IsNewThreeHour(Player.usedDayGiftAdTimestamp))
            return;

        Player.usedDayGiftAd = 0;
        ClientDefineFunction.Save(Player);
    }

    private static long LastSecondOf(DateTime day) => TimeUtil.ConvertDateTimeToSeconds(day.Date.AddDays(1)) - 1;
}
