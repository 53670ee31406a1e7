using System.Collections;
using ClientDefine;
using Engine;
using KVX;
using Zodizi;
using static ClientDefine.Constant;
using static ZodiziHouseScene.MainViewMediator.ZodiziHousePopupOrder;

namespace ZodiziHouseScene;

// How the house is set up, and the popups that greet the player one after another.
public sealed partial class MainViewMediator
{
    private const int SecondsBetweenLooks = 60;
    private const float CoinsAreSeen = 1.5f;

    private bool isSetUp;
    private bool hasGreeted;
    private int secondsSinceLook;

    /// <summary>Whether the player does nothing but be at home: no level is on or about to open, and no popup.</summary>
    private bool IsAtRest => !view.IsDestroyed && !GameRule.Common.Day.IsInGame && BaseDialog.DialogCount == 0
        && view.World.FindAny<Review.LoadingProgressUI>() == null;

    /// <summary>Sets the house up, one step in each frame.</summary>
    public override IEnumerator OnInitThread()
    {
        foreach (var step in (Action[])
        [
            BindTopButtons, BindButtons, BindPanel, BindRoom, StartPower, StartDayGift, StartHangup, ShowProgress
        ])
        {
            step();
            yield return CoroutineConst.waitForEndOfFrame;
        }
        // A level that ends after midnight counts for the new day's tasks and popularity, so the day begins before its result is handled.
        GameRule.Task.CheckDailyTask();
        CheckTakeout();
        yield return mGamePlayTool.CheckGameData();
        foreach (var step in (Action[])
        [
            CheckHangup, CheckFunctionOpenState, Review.MailController.DeliverDueEmails, CheckRedDot3, CheckUploadRecord,
            CheckZodiziMatch
        ])
        {
            step();
            yield return CoroutineConst.waitForEndOfFrame;
        }
        isSetUp = true;
        view.Run(OrderPopup());
    }

    public IEnumerator OrderPopup()
    {
        yield return OrderPopup_AfterGameSettle();
        yield return OrderPopup_Guide();
        yield return OrderPopup_AfterGuide();
        view.DisableUIClick(false);
        hasGreeted = true;
    }

    public IEnumerator OrderPopup_AfterGameSettle()
    {
        EnterPopupOrder[Settle_After_Dialog] = true;
        yield return UntilFree(Settle_Dialog);
        StartMatchTimer();
        GameRule.Task.UnlockLevelTask();
        yield return CoroutineConst.waitForEndOfFrame;
        CheckAchievementReach();
        yield return CoroutineConst.waitForEndOfFrame;
        yield return UntilClosed(mCheckTool.CheckNewZodizi());
        while (FollowUps.TakeDelivered() is { } offer)
        {
            var parcel = Popups.ShowBuySuccessGiftDialog();
            parcel.InitData(offer);
            yield return UntilClosed(parcel);
        }
        EnterPopupOrder[Settle_After_Dialog] = false;
    }

    public IEnumerator OrderPopup_Guide()
    {
        EnterPopupOrder[Guide] = true;
        yield return UntilFree(Settle_After_Dialog);
        EnterPopupOrder[Guide] = false;
    }

    public IEnumerator OrderPopup_AfterGuide()
    {
        yield return UntilFree(Guide);
        yield return Wait.While(() => EnterPopupOrder[Single_FriendHelp]);
        yield return Wait.Until(() => User.sex >= 0 && BaseDialog.DialogCount == 0);
        int guideDay = GameRule.Common.Day.GetNextDay();
        if (FriendHelpThankList is [var thanks, ..])
        {
            guideDay = thanks.thankMsg.level + 1;
            yield return ThankAndOpenDay(thanks);
        }
        yield return Introduce();
        yield return Lead(end => GuideManager.ShowLevelTaskGuide(guideDay, end));
        yield return UntilClosed(HandOutDayGift());
        if (GameRule.Friend.IsEnabled) yield return UntilClosed(mCheckTool.CheckRecommendFriends());
        yield return UntilClosed(PayHangup());
        CertificationTool.Check(CertificationTool.CheckPoint.Scene);
        mWordTool?.RandomWord();
    }

    /// <summary>Lets a new player choose a keeper.</summary>
    public void StartNewGame()
    {
        view.ShowCanvasUI(User.sex >= 0);
        GuideManager.ShowBeginnerGuideUI(User.sex >= 0);
        if (User.sex >= 0) return;
        Popups.ShowSelectMasterDialog().OnDismiss(() =>
        {
            ResqusetTool.Instance.RequestFriends2(null);
            Send(MSG_KEY_SWITCH_SHOPPER_ASSISTANT);
            GameRule.Common.CountStoryLine(User.sex);
            GameRule.Common.ModifyTriggerStorySex();
            Records.ChapterData!.dayRoles.Clear();
            GameRule.Business.CheckDayBegin(1, isNew: true);
            view.ShowCanvasUI(true);
            GuideManager.ShowBeginnerGuideUI(true);
        });
    }

    public void CheckFirstSpecialLevelGuide(bool pIsGameSuccess, Action? pCallback) =>
        GuideManager.ShowSpecialLevelGuide(pIsGameSuccess, pCallback);

    // Does nothing: the queue of greeting popups shows these guides.
    public void ShowYardGuide3() { }

    public void ShowBeginnerGuide() { }

    public void ShowBeginnerGuide3() { }

    public void CheckAchievementReach()
    {
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_ACHIEVEMENT_REACH_TIP);
        GameRule.Task.CheckAchievementReach_NoCount(AchievementType.Game_Day);
        GameRule.Task.CheckAchievementReach_NoCount(AchievementType.Customer_Unlocked);
        GameRule.Task.CheckAchievementReach_NoCount(AchievementType.Story_Unlocked);
    }

    private void BindTopButtons()
    {
        view.AddClick_Power(ShowPowerDialog);
        view.AddClick_Cion(OnClick_Coin);
        view.AddClick_Star(OnClick_Star);
        view.AddClick_Business(OnClick_Business);
        view.AddClick_Business_continue(OnClick_Business);
        view.AddClick_Yard(OnClick_Yard);
        ShowMoney();
    }

    private void BindButtons()
    {
        view.AddClick_ShopLevel(OnClick_ShopLevel);
        view.AddClick_Friend(OnClick_Friend);
        view.AddClick_Match(OnClick_Match);
        view.AddClick_DayGift(OnClick_DayGift);
        view.AddClick_SpecialShop(OnClick_SpecialShop);
        view.AddClick_Cheat(OnClick_Cheat);
        view.AddClick_UserCache(OnClick_UserCache);
        view.AddClick_Ranking(OnClick_Ranking);
        view.AddClick_Buy(OnClick_Buy);
        view.AddClick_Task(OnClick_Task);
        view.AddClick_HungupCat(OnClick_Hungup);
        view.AddClick_VipCard(OnClick_Vip);
        view.AddClick_Takeout(OnClick_Takeout);
        foreach (var (button, day) in new[]
                 {
                     ("btn_friend", FRIEND_ENABLE_DAY), ("btn_ranking", FRIEND_ENABLE_DAY),
                     ("btn_takeout", TAKEOUT_ENABLE_DAY), ("btn_match", MATCH_ENABLE_DAY),
                 })
        {
            view.AddClick_Locked(button, () => view.ShowToast($"第{day}天解锁"));
        }
    }

    private void BindPanel()
    {
        view.AddClick_Setting(OnClick_Setting);
        view.AddClick_Store(OnClick_Store);
        view.AddClick_Customer(OnClick_Customer);
        view.AddClick_Mail(OnClick_Email);
        view.AddClick_Achievement(OnClick_Achievement);
        view.AddClick_Challenge(OnClick_Challenge);
    }

    private void StartPower()
    {
        ResqusetTool.Instance.RequestIdCardChildTimeControl(null, showWaiting: false);
        CertificationTool.GiveOwedReward();
        CheckVIPDay();
        var timer = GameController.Instance.PowerTimerTool;
        timer.OnUpdatePower(UpdatePowerTimer);
        timer.Start();
    }

    private void StartDayGift()
    {
        StartMatchTimer();
        mDayGiftTimer = new TimerTool();
        mDayGiftTimer.OnTick(UpdateDayGiftTimer);
        mDayGiftTimer.StartTimer(0, thisUpdate: true);
        GameController.Instance.TemporaryGoodsTimer.Start();
    }

    private void StartHangup()
    {
        mHangupTimer = new HangupTimerTool();
        mHangupTimer.OnTick(UpdateHangupProgress);
        if (!new KcTool().ShowKcAnimator())
        {
            StartNewGame();
            return;
        }
        view.ShowCanvasUI(false);
        GuideManager.ShowBeginnerGuideUI(false);
    }

    private void ShowProgress()
    {
        Send(MSG_KEY_UPDATE_CHAPTER_PROGRESS);
        Send(MSG_KEY_SWITCH_SHOPPER_ASSISTANT);
        view.ShowBusinessContinue(GamePlayTool.IsDayLeftOpen);
    }

    private IEnumerator UntilFree(ZodiziHousePopupOrder earlier)
    {
        yield return Wait.While(() => GameRule.Common.Day.IsInGame || EnterPopupOrder[earlier]);
        yield return Wait.Until(() => BaseDialog.DialogCount == 0);
    }

    private static Wait? UntilClosed(BaseDialog? popup) => popup == null ? null : Wait.Until(() => popup.IsDestroyed);

    /// <summary>Called each second: the cats eat and take turns at the desk, and friends pass the day.</summary>
    private void PassTime()
    {
        if (++secondsSinceLook < SecondsBetweenLooks || !IsAtRest) return;
        secondsSinceLook = 0;
        CheckHangup();
        if (GameRule.Friend.IsEnabled) LookForHelp();
    }

    private void LookForHelp() => mGamePlayTool.Help.LookAgain(() =>
    {
        if (!IsAtRest) return false;
        // The day is about to change, so none may be begun.
        view.DisableUIClick(true);
        EnterPopupOrder[Single_FriendHelp] = true;
        view.Run(WelcomeHelp());
        return true;
    });

    private IEnumerator WelcomeHelp()
    {
        yield return Wait.While(() => EnterPopupOrder[Single_FriendHelp]);
        if (FriendHelpThankList is [var thanks, ..])
        {
            yield return ThankAndOpenDay(thanks);
            yield return Lead(end => GuideManager.ShowLevelTaskGuide(thanks.thankMsg.level + 1, end));
            yield return UntilClosed(HandOutDayGift());
        }
        view.DisableUIClick(false);
    }

    /// <summary>Thanks a friend, and opens all that comes with the day to which the help has brought the player.</summary>
    private IEnumerator ThankAndOpenDay(Definition.Store.FriendHelpThank thanks)
    {
        yield return UntilClosed(ThankFriend(thanks));
        mGamePlayTool.CheckShopLevel();
        CheckFunctionOpenState();
        GameRule.Task.UnlockLevelTask();
        Review.MailController.DeliverDueEmails();
        CheckRedDot3();
        yield return UntilClosed(mCheckTool.CheckNewZodizi());
    }

    /// <summary>Thanks a friend for their help. Its rewards were given when the house learned of it.</summary>
    private Review.HelpThankDialog ThankFriend(Definition.Store.FriendHelpThank thanks)
    {
        FriendHelpThankList.Remove(thanks);
        var popup = Popups.ShowHelpThankDialog();
        popup.InitData(thanks);
        popup.OnDismiss(() => view.ShowStarTipAnimation(FriendHelp.Stars, () => Send(MSG_KEY_UPDATE_STAR)));
        return popup;
    }

    /// <summary>
    /// Shows the guide of the house on the first day, and that of the yard on a later one. After that the cats mind the shop.
    /// </summary>
    private IEnumerator Introduce()
    {
        if (Player.day_progress < ClientDefine.Constant.GUIDE_YARD_DAY)
        {
            yield return Lead(GuideManager.ShowBeginnerGuide);
            yield break;
        }
        int coins = Player.allIncome;
        if (Lead(GuideManager.ShowYardGuide3) is not { } guide) yield break;
        yield return guide;
        int given = Player.allIncome - coins;
        view.ShowCoinTipAnimation(given, ShowGoldCoinNumber);
        CheckHangup();
        // The day's gift comes next, and would hide them.
        if (given > 0) yield return Wait.Seconds(CoinsAreSeen);
    }

    /// <summary>
    /// Starts a guide and waits for its end, with everything hidden that would cover it. Null when the guide has nothing to explain.
    /// </summary>
    private Wait? Lead(Func<Action, bool> guide)
    {
        bool isOver = false;
        if (!guide(End)) return null;
        ShowOperateUI(false);
        return Wait.Until(() => isOver);

        void End()
        {
            isOver = true;
            ShowOperateUI(true);
        }
    }

    private BaseDialog? HandOutDayGift()
    {
        int kind = 0;
        int oldCoins = Player.allIncome;
        int oldStars = Player.allStar;
        var popup = GameRule.ShopLevelDayGift.ShowWinResultGiftDialog(ref kind);
        int coins = Player.allIncome - oldCoins;
        int stars = Player.allStar - oldStars;
        popup?.OnDismiss(() =>
        {
            if (coins > 0) view.ShowCoinTipAnimation(coins, ShowGoldCoinNumber);
            if (stars > 0) view.ShowStarTipAnimation(stars, ShowStarNumber);
            // A toy or a piece of furniture stands in the room at once.
            TakeStock();
        });
        return popup;
    }

    private Review.HangUpDialog4? PayHangup()
    {
        long passed = CheckDataTool.GetHangupPassedTime();
        int hours = passed < 0 ? 0 : CheckDataTool.GetHangupPowerNumber(passed);
        if (hours < 1) return null;
        var popup = Popups.ShowHangUpDialog();
        popup.InitData(mHangupTimer!, hours);
        popup.OnDismiss(() =>
        {
            view.FlyHangupCoin(popup.AllCoin, () => Send(MSG_KEY_UPDATE_COIN));
            TakeHangupBack();
        });
        return popup;
    }
}
