using System.Globalization;
using ClientDefine;
using KVX;
using Review;

namespace ZodiziHouseScene;

// The counters and timers, and which buttons are open to the player.
public sealed partial class MainViewMediator
{
    private const int MostPower = ClientDefine.Constant.ZODIZI_HOUSE_POWER_MAX;
    private const int HardestDay = 3;

    private HangupTimerTool? mHangupTimer;
    private MatchTimerTool? mMatchTimer;

    public void ShowGoldCoinNumber() => view.SetGoldCoinText(Dialog3D.MoneyCostOutput.ToCountText(Math.Max(0, Player.allIncome)));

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
        var level = Util.GetListDataById(day, Records.LevelData!.datas);
        view.ShowDifficulty(level?.levelDifficulty ?? HardestDay);
        view.ShowStarsOfDay(level?.passLevelStar ?? 0);
        view.SetChapterProgressDay(Player.day_progress);
    }

    /// <summary>Passes the timer's report on as a message. When the house was left, nobody receives it.</summary>
    public void UpdatePowerTimer(int time) => Send(MSG_KEY_UPDATE_TIME_POWER, time);

    /// <param name="time">As <see cref="PowerTimerTool"/> reports it.</param>
    public void DoUpdatePowerTimer(int time)
    {
        if (time < (int)PowerTimerTool.UserPowerState.Infinate_VIP)
            return;

        view.ShowInfinatePowerView(time <= (int)PowerTimerTool.UserPowerState.Infinate);
        view.HidePowerTimerText(time < 0);
        if (time == PowerTimerTool.Interval)
            Level.PowerTimerTool.Credit();
        if (time < (int)PowerTimerTool.UserPowerState.Normal_Max)
            return;

        CheckPowerNumber(Player.power);
        if (time >= 0)
            view.SetPowerTimerText($"{time / 60:00}:{time % 60:00}");
    }

    public void DoUpdateInfinatePowerTimer(int time)
    {
        MessageCenter.SendMessage(MatchDialog.MSG_MATCHDIALOG_MAINVIEW, MatchDialog.MSG_KEY_UPDATE_TIME_POWER_INFINATE, time);
        view.SetInfinatePowerTimerText($"{time / 3600:00}:{time / 60 % 60:00}:{time % 60:00}");
    }

    /// <summary>Starts the timer of the match, once the match is open to the player. Later calls change nothing.</summary>
    public void StartMatchTimer()
    {
        if (!GameRule.Match.IsEnabled || mMatchTimer != null)
            return;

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
        if (!isOn)
            return;

        long passed = CheckDataTool.GetHangupPassedTime();
        if (passed < 0)
            return;

        int hours = CheckDataTool.GetHangupPowerNumber(passed);
        int left = hours > 0 ? -1 : CheckDataTool.GetHangupLeftTime(passed, hours);
        view.ShowHangupProgress(left);
        if (left > 0)
            mHangupTimer?.StartTimer(left, thisUpdate: true);
    }

    /// <param name="pTime">The seconds left of the hour.</param>
    public void UpdateHangupProgress(int pTime)
    {
        view.ShowHangupProgress(pTime);
        if (pTime > 0)
            return;

        mHangupTimer?.StopTimer();
        Log.Info($"hangup each complete time:{pTime}");
    }

    public void CheckFunctionOpenState()
    {
        view.ShowOpen_Friend(GameRule.Friend.IsEnabled);
        view.ShowOpen_Takeout(GameRule.Takeout.IsEnabled);
        view.ShowOpen_Match(GameRule.Match.IsEnabled);
        StartMatchTimer();
        view.Show_RmbSpecialShop(GameRule.RmbShop.IsSpecialEnabled);
        if (GameRule.RmbShop.IsSpecialEnabled)
            CheckSpecialShopState();
    }

    /// <summary>Shows the button for the offer of the first purchase, or after that for the offer of the day, until it is bought.</summary>
    public void CheckSpecialShopState()
    {
        bool isDaily = GameRule.Order.GetLimitGoodsInfoByType(RMBShopType.First) != null;
        view.Show_RmbSpecialShop_Daily(isDaily);
        if (isDaily)
            view.Show_RmbSpecialShop(GameRule.Time.IsNewDay(GameRule.Order.GetLimitGoodsInfoByType(RMBShopType.Daily)?.timestamp));
    }

    private void TakeHangupBack()
    {
        mHangupTimer!.OnTick(UpdateHangupProgress);
        CheckHangup();
    }
}
