using System.Globalization;
using ClientDefine;
using KVX;
using Review;

namespace ZodiziHouseScene;

// What the house shows of the player's records: counters and timers, which buttons are open, and red dots where something is new behind a
// button. Each of these is called when its record may have changed.
public sealed partial class MainViewMediator
{
    private const int MostPower = ClientDefine.Constant.ZODIZI_HOUSE_POWER_MAX;
    private const int HardestDay = 3;

    /// <summary>The achievements for what the player owns.</summary>
    private static readonly AchievementType[] possessions =
    [
        AchievementType.Owned_Cat, AchievementType.Yard_Toy_And_House, AchievementType.Owned_TV, AchievementType.Owned_Fishing,
        AchievementType.Owned_Pan, AchievementType.Owned_Translate, AchievementType.Buy_PlantBox,
    ];

    private MatchTimerTool? mMatchTimer;

    /// <summary>Updates room, money and red dots after the player has bought things or done something for the cats.</summary>
    internal void LookAround()
    {
        ShowMoney();
        TakeStock();
    }

    /// <summary>Updates the room when the player may own more than before, which may have finished tasks and achievements.</summary>
    internal void TakeStock()
    {
        ShowRoom();
        foreach (var possession in possessions)
            GameRule.Task.CheckAchievementReach_NoCount(possession);

        CheckTaskRedDot3();
        CheckPullPanelRedDot3();
    }

    /// <summary>Looks for achievements that came with the last day. Each that is found is announced.</summary>
    public void CheckAchievementReach()
    {
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_ACHIEVEMENT_REACH_TIP);
        GameRule.Task.CheckAchievementReach_NoCount(AchievementType.Game_Day);
        GameRule.Task.CheckAchievementReach_NoCount(AchievementType.Customer_Unlocked);
        GameRule.Task.CheckAchievementReach_NoCount(AchievementType.Story_Unlocked);
    }

    /// <summary>Updates the room: its cats, their food, and the things that the player owns.</summary>
    public void ShowRoom()
    {
        Cats.Show();
        Pastimes.Show();
    }

    private void ShowPowerAndMoney()
    {
        CheckPowerNumber(Player.power);
        ShowMoney();
    }

    private void ShowMoney()
    {
        ShowGoldCoinNumber();
        ShowStarNumber();
    }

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

    private void CheckCard()
    {
        CheckVIPDay();
        CheckVIPRedDot3();
    }

    /// <summary>Shows the days that are left of the player's card. Ends a monthly one that has expired.</summary>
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
        view.SetInfinatePowerTimerText(Function.Math.FormatTime(time));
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
            MatchStatus.FreeTime => Function.Math.FormatTime(time),
            _ => "比赛已结束",
        });
    }

    /// <summary>Lets the cats take turns at minding the shop, and shows the present hour of the one that does.</summary>
    public void CheckHangup() => ShopCat.Check();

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

    public void CheckRedDot3()
    {
        CheckShopRedDot3();
        if (GameRule.Friend.IsEnabled)
        {
            CheckFriendRedDot3();
            Server.RequestNewFriendMessage(() =>
            {
                if (!view.IsDestroyed)
                    CheckFriendRedDot3();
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

    /// <summary>Lights the diary when there are pages that the player could read, but hasn't got yet.</summary>
    public bool CheckDiaryRedDot3() =>
        Show(view.ShowDiaryRedDot, Review.CatTalk.HasTranslator && NewPages.Count > 0);

    public bool CheckKeepsakesRedDot3() => Show(view.ShowKeepsakesRedDot, CollectionRewardTool.HasRewardToTake);

    public void CheckPullPanelRedDot3() => view.ShowPullPanelRedDot(
        CheckAchievementRedDot3() | CheckCustomerRedDot3() | CheckEmailRedDot3() | CheckDiaryRedDot3() | CheckKeepsakesRedDot3());

    public void CheckVIPRedDot3()
    {
        if (User.userType != UserType.normal)
            BeginDay(Player.vipDailyPowerTimestamp, () => Player.vipDailyPower = 0);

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
        if (fresh.Count > 0)
            ClientDefineFunction.Save(Player.bag);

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

    private static bool Show(Action<bool> dot, bool isOn)
    {
        dot(isOn);
        return isOn;
    }
}
