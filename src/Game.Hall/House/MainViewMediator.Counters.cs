using System.Globalization;
using ClientDefine;
using KVX;
using Review;

namespace ZodiziHouseScene;

// Counters, timers, red dots, and what is renewed each day.
public sealed partial class MainViewMediator
{
    private const int MostPower = ClientDefine.Constant.ZODIZI_HOUSE_POWER_MAX;
    private const int HardestDay = 3;
    private const int FreeTakeouts = 3, FreeMatches = 4;

    private HangupTimerTool? mHangupTimer;
    private MatchTimerTool? mMatchTimer;

    public void ShowGoldCoinNumber() => view.SetGoldCoinText($"{Math.Max(0, Player.allIncome)}");

    public void ShowStarNumber(int pNum) => view.SetStarText($"{Math.Max(0, pNum)}");

    public void ShowStarNumber() => ShowStarNumber(Player.allStar);

    public void ShowIncreaseStarNumber(int pIncreaseNum) => view.SetIncreaseStarText(Math.Max(0, pIncreaseNum));

    public void ShowDiamondNumber(int pNum) => view.SetDiamondText($"{Math.Max(0, pNum)}");

    public void CheckPowerNumber(int val)
    {
        val = Math.Clamp(val, 0, MostPower);
        view.SetPowerText($"{val}/{MostPower}");
        view.HidePowerTimer(val == MostPower);
    }

    /// <summary>Ends a monthly card that has expired.</summary>
    public void CheckVIPDay()
    {
        int left = User.userType switch
        {
            UserType.month => ClientDefineFunction.GetRemainVipDays(User),
            UserType.life => -1,
            _ => 0,
        };
        if (User.userType == UserType.month && left < 1)
        {
            ClientDefineFunction.SetUserType(User, UserType.normal, autosave: true);
            left = 0;
        }
        view.SetVIPDay(left);
    }

    public void ShowChapterProgress()
    {
        string day = Player.day_progress.ToString(CultureInfo.InvariantCulture);
        view.ShowDifficulty(Util.GetListDataById(day, Records.LevelData!.datas)?.levelDifficulty ?? HardestDay);
        view.SetChapterProgressDay(Player.day_progress);
    }

    /// <summary>Passes the timer's report on as a message. When the house was left, nobody receives it.</summary>
    public void UpdatePowerTimer(int time) => Send(MSG_KEY_UPDATE_TIME_POWER, time);

    /// <param name="time">As <see cref="PowerTimerTool"/> reports it.</param>
    public void DoUpdatePowerTimer(int time)
    {
        if (time < (int)PowerTimerTool.UserPowerState.Infinate_VIP) return;
        view.ShowInfinatePowerView(time <= (int)PowerTimerTool.UserPowerState.Infinate);
        view.HidePowerTimerText(time < 0);
        if (time == PowerTimerTool.Interval) GameController.Instance.PowerTimerTool.Credit();
        if (time < (int)PowerTimerTool.UserPowerState.Normal_Max) return;
        CheckPowerNumber(Player.power);
        if (time >= 0) view.SetPowerTimerText($"{time / 60:00}:{time % 60:00}");
    }

    public void DoUpdateInfinatePowerTimer(int time)
    {
        MessageCenter.SendMessage(MatchDialog.MSG_MATCHDIALOG_MAINVIEW, MatchDialog.MSG_KEY_UPDATE_TIME_POWER_INFINATE, time);
        view.SetInfinatePowerTimerText($"{time / 3600:00}:{time / 60 % 60:00}:{time % 60:00}");
    }

    /// <summary>Starts the timer of the match, once the match is open to the player. Later calls change nothing.</summary>
    public void StartMatchTimer()
    {
        if (!GameRule.Match.IsEnabled || mMatchTimer != null) return;
        mMatchTimer = new MatchTimerTool();
        mMatchTimer.OnUpdateTime(OnMatchTimerTick);
        mMatchTimer.Start();
    }

    public void OnMatchTimerTick(int time, MatchStatus status)
    {
        bool hasReward = Records.ZodiziMatchData!.IsNeedShowReward();
        view.ShowMatchRedDot(hasReward);
        view.ShowMatchText(!hasReward);
        if (hasReward)
        {
            view.ShowMatchTimer(false);
            return;
        }
        view.SetMatchText(status switch
        {
            MatchStatus.Matching => "比赛进行中",
            MatchStatus.FreeTime => $"{time / 3600:00}:{time / 60 % 60:00}:{time % 60:00}",
            _ => "比赛已结束",
        });
    }

    public void CheckHangup()
    {
        bool isOn = mCheckTool.CheckHungup();
        // The cat that now minds the shop isn't in the room any more.
        ShowRoom();
        if (!isOn) return;
        long passed = CheckDataTool.GetHangupPassedTime();
        if (passed < 0) return;
        int hours = CheckDataTool.GetHangupPowerNumber(passed);
        int left = hours > 0 ? -1 : CheckDataTool.GetHangupLeftTime(passed, hours);
        view.ShowHangupProgress(left);
        if (left > 0) mHangupTimer?.StartTimer(left, thisUpdate: true);
    }

    public void UpdateHangupProgress(int pTime)
    {
        view.ShowHangupProgress(pTime);
        if (pTime > 0) return;
        mHangupTimer?.StopTimer();
        Log.Info($"hangup each complete time:{pTime}");
    }

    public void CheckRedDot3()
    {
        CheckShopRedDot3();
        if (GameRule.Friend.IsEnabled)
        {
            CheckFriendRedDot3();
            ResqusetTool.Instance.RequestNewFriendMessage(() =>
            {
                if (!view.IsDestroyed) CheckFriendRedDot3();
            });
        }
        CheckTaskRedDot3();
        CheckPullPanelRedDot3();
        CheckVIPRedDot3();
        CheckSpecialShopDot3();
    }

    public bool CheckShopRedDot3() => Show(view.ShowShopRedDot, Player.bag.ownedZodizi.Exists(drink => drink.isReddot));

    public bool CheckFriendRedDot3() =>
        Show(view.ShowFriendRedDot, Records.UserFriends is { hasNewFriend: true } or { hasNewMessage: true });

    public bool CheckTaskRedDot3()
    {
        GameRule.Task.CheckDailyTask();
        bool isDaily = Records.Task!.dailyReddot;
        GameRule.Task.CheckLevelTask();
        return Show(view.ShowTaskRedDot, isDaily || Records.Task.levelReddot);
    }

    public bool CheckAchievementRedDot3() => Show(view.ShowAchievementRedDot,
        GameRule.Task.CheckAchievement().Any(next => !next.isAllComplete && next.currentNum >= next.needNum));

    public bool CheckCustomerRedDot3() => Show(view.ShowCustomerRedDot, Records.ChapterData!.triggeredRoles.Exists(role => role.isNew));

    public bool CheckEmailRedDot3() => Show(view.ShowEmailRedDot, Records.SystemMessage!.emailReddot.Count > 0);

    public void CheckPullPanelRedDot3() => CheckPulledPanel();

    private bool CheckPulledPanel()
    {
        bool hasNews = CheckAchievementRedDot3() | CheckCustomerRedDot3() | CheckEmailRedDot3();
        view.ShowPullPanelRedDot(hasNews);
        return hasNews;
    }

    // For popups that were opened from the panel: whoever goes through what is new finds it open until nothing is left.
    private void ReturnToPulledPanel()
    {
        if (CheckPulledPanel()) view.PullButtonTool(true);
    }

    public void CheckVIPRedDot3()
    {
        if (User.userType != UserType.normal) BeginDay(Player.vipDailyPowerTimestamp, () => Player.vipDailyPower = 0);
        view.ShowVIPCardRedDot(User.userType != UserType.normal && Player.vipDailyPower == 0);
    }

    public void CheckSpecialShopDot3()
    {
        BeginDay(Player.specailShopTimestamp, () => Player.specailShop = 0);
        view.ShowSpecailShopRedDot(Player.specailShop == 0);
    }

    public void ClearShopRedDot3()
    {
        var fresh = Player.bag.ownedZodizi.FindAll(drink => drink.isReddot);
        fresh.ForEach(drink => drink.isReddot = false);
        if (fresh.Count > 0) ClientDefineFunction.Save(Player.bag);
        view.ShowShopRedDot(false);
    }

    public void ClearTaskRedDot3()
    {
        Records.Task!.dailyReddot = false;
        Records.Task.levelReddot = false;
        Records.SaveTaskData();
        view.ShowTaskRedDot(false);
    }

    public void ClearEmailRedDot3()
    {
        Records.SystemMessage!.emailReddot.Clear();
        Records.SaveSystemMessageData();
        view.ShowEmailRedDot(false);
    }

    public void CheckFunctionOpenState()
    {
        view.ShowOpen_Friend(GameRule.Friend.IsEnabled);
        view.ShowOpen_Takeout(GameRule.Takeout.IsEnabled);
        view.ShowOpen_Match(GameRule.Match.IsEnabled);
        StartMatchTimer();
        view.Show_RmbSpecialShop(GameRule.RmbShop.IsSpecialEnabled);
        if (GameRule.RmbShop.IsSpecialEnabled) CheckSpecialShopState();
    }

    /// <summary>Shows the button for the offer of the first purchase, or after that for the offer of the day, until it is bought.</summary>
    public void CheckSpecialShopState()
    {
        bool isDaily = GameRule.Order.GetLimitGoodsInfoByType(RMBShopType.First) != null;
        view.Show_RmbSpecialShop_Daily(isDaily);
        if (isDaily) view.Show_RmbSpecialShop(GameRule.Time.IsNewDay(GameRule.Order.GetLimitGoodsInfoByType(RMBShopType.Daily)?.timestamp));
    }

    public void CheckUploadRecord() => BeginDay(Player.upLoadRecordTimestamp, () =>
    {
        Player.upLoadRecordCount = 0;
        Player.upLoadRecordTimestamp = GameRule.Time.currentStamp;
    });

    public void CheckTakeout() => BeginDay(Player.takeoutDayTimestamp, () =>
    {
        Player.takeoutFreeTicketCount = FreeTakeouts;
        Player.takeoutPopular = 0;
        Player.takeoutDayTimestamp = GameRule.Time.currentStamp;
    });

    public void CheckZodiziMatch()
    {
        var match = Records.ZodiziMatchData!;
        if (!GameRule.Time.IsNewDay(match.dayTimestamp)) return;
        match.freeTicketCount = FreeMatches;
        match.dayTimestamp = GameRule.Time.currentStamp;
        ClientDefineFunction.Save(match);
    }

    /// <summary>Renews what belongs to a day when midnight passes while the house is open.</summary>
    private void CheckNewDay()
    {
        if (!GameRule.Time.IsNewDay(Player.takeoutDayTimestamp)) return;
        // Otherwise the next gift to a friend, or the next purchase, would carry yesterday's counts into the new day.
        GameRule.Friend.CheckFriendEveryTimestamp();
        ShopOffers.SetLimitCount();
        CheckTakeout();
        CheckUploadRecord();
        CheckZodiziMatch();
        CheckFunctionOpenState();
        CheckTaskRedDot3();
        CheckVIPDay();
        CheckVIPRedDot3();
        CheckSpecialShopDot3();
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_HOUR_BEGAN);
    }

    private static void BeginDay(string lastTime, Action reset)
    {
        if (!GameRule.Time.IsNewDay(lastTime)) return;
        reset();
        ClientDefineFunction.Save(Player);
    }

    private static bool Show(Action<bool> dot, bool isOn)
    {
        dot(isOn);
        return isOn;
    }

    private void TakeHangupBack()
    {
        mHangupTimer!.OnTick(UpdateHangupProgress);
        CheckHangup();
    }
}
