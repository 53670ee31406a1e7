using ClientDefine;
using KVX;
using QVFW;

namespace ZodiziHouseScene;

// The daily gift. After it, the player can get another one for an advert every three hours.
public sealed partial class MainViewMediator
{
    private const int LastSecond = 59, LastHour = 23;

    private TimerTool? mDayGiftTimer;
    private long mNextDayGiftTime;
    private string mNextDayGiftTimestamp = "";

    private static ADManager Adverts => ADManager.Instance;

    public void OnClick_DayGift()
    {
        Click();
        if (!Player.IsUsedDayGift())
        {
            ReceiveDayGift();
            return;
        }

        AllowNextAdvert();

        if (Player.usedDayGiftAd == 0)
        {
            if (Adverts.HasVideoAD(AdPlace.Daily))
            {
                WatchDayGiftAd();
                return;
            }

            Log.Info("Click DayGift No AD");
        }

        Popups.ShowPromptDialog($"礼包已经领过了，再过{TimeInWords(SecondsToNextGift())}又有一份");
    }

    public void ReceiveDayGift()
    {
        Player.SetUsedDayGift(true);
        Player.usedDayGiftTimestamp = GameRule.Time.currentStamp;
        ClientDefineFunction.Save(Player);
        Popups.ShowShopOpenBoxDialog();
    }

    public void WatchDayGiftAd() => Popups.PopupAdMessageDialog("系统奖励您一次观看广告领取每日礼包的机会！").Offer(AdPlace.Daily, ResetDayGiftAd);

    /// <summary>Gives the gift for an advert. The day's own gift stays as it is, as midnight may have passed during the advert.</summary>
    public void ResetDayGiftAd()
    {
        Player.usedDayGiftAdTimestamp = GameRule.Time.currentStamp;
        Player.usedDayGiftAd = 1;
        ClientDefineFunction.Save(Player);
        view.ShowDayGiftAd(false);
        Popups.ShowShopOpenBoxDialog();
    }

    /// <summary>The time until which the daily gift stays taken: the last second of that day.</summary>
    public long GetNextGiftTime()
    {
        string taken = Player.usedDayGiftTimestamp;
        if (mNextDayGiftTime > 0 && mNextDayGiftTimestamp == taken)
            return mNextDayGiftTime;

        var at = TimeUtil.GetTime(taken);
        mNextDayGiftTimestamp = taken;
        return mNextDayGiftTime = Cell.Long(taken) + SecondsLeftOn(at);
    }

    /// <summary>Called each second. The count of the timer doesn't matter.</summary>
    public void UpdateDayGiftTimer(int time)
    {
        if (Player.IsUsedDayGift() && GameRule.Time.current >= GetNextGiftTime())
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
        var left = TimeSpan.FromSeconds(SecondsToNextGift());
        view.SetDayGiftText(left.Hours, left.Minutes, left.Seconds);
    }

    /// <summary>The seconds until the player can get another gift: that of the next day, or before it one for an advert.</summary>
    private static int SecondsToNextGift()
    {
        int toMidnight = SecondsLeftOn(GameRule.Time.currentTime);
        if (Player.usedDayGiftAd == 0)
            return toMidnight;

        long toAdvert = Cell.Long(Player.usedDayGiftAdTimestamp) + GameRule.Time.ThreeHours - GameRule.Time.current;
        return (int)Math.Clamp(toAdvert, 0, toMidnight);
    }

    /// <summary>The seconds from a time until the last one of its day.</summary>
    private static int SecondsLeftOn(DateTime at) =>
        (((LastHour - at.Hour) * MinutesPerHour) + LastSecond - at.Minute) * SecondsPerMinute + LastSecond - at.Second;

    private static void AllowNextAdvert()
    {
        if (Player.usedDayGiftAd == 0 || !GameRule.Time.IsNewThreeHour(Player.usedDayGiftAdTimestamp))
            return;

        Player.usedDayGiftAd = 0;
        ClientDefineFunction.Save(Player);
    }
}
