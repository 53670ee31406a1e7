using System.Collections;
using KVX;
using Review;
using Zodizi;

namespace ZodiziHouseScene;

// How the house opens, and what happens by its clock: it is set up behind the loading screen, gives what the last level has brought, greets
// the player with popups, and is open then. From the setup on it renews at midnight what belongs to a day.
public sealed partial class MainViewMediator
{
    private const int SecondsBetweenLooks = 60;
    private const int FreeTakeouts = 3, FreeMatches = 4;

    /// <summary>Ticks each second. It has no end, so its count says nothing.</summary>
    private readonly TimerTool clock = new();

    private Stage stage;
    private int secondsSinceLook;

    private enum Stage { SettingUp, Greeting, Open }

    private static GameController Level => GameController.Instance;
    private static ResqusetTool Server => ResqusetTool.Instance;

    /// <summary>Whether the player does nothing but be at home: no level is on or about to open, and no popup.</summary>
    private bool IsAtRest => !view.IsDestroyed && !GameRule.Common.Day.IsInGame && BaseDialog.DialogCount == 0
        && view.World.FindAny<LoadingProgressUI>() == null;

    /// <summary>Sets the house up. The view runs this, and takes the loading screen away when it ends.</summary>
    public override IEnumerator OnInitThread()
    {
        // Before the cats eat, which may bring them to new levels.
        ClientDefineFunction.CreditPastLevels(Player);
        yield return InTurn(BindTopButtons, BindButtons, BindPanel, BindRoom, StartPower, StartTimers, ShowOpening, ShowProgress);

        // A level that ends after midnight counts for the new day's tasks and popularity, so the day begins before its result is handled.
        GameRule.Task.CheckDailyTask();
        CheckTakeout();
        Greetings.ReturnedStake = CutLevel.Return();
        yield return Levels.CheckGameData();
        yield return InTurn(
            CheckHangup, CheckFunctionOpenState, MailController.DeliverDueEmails, CheckRedDot3, CheckUploadRecord, CheckZodiziMatch);
        stage = Stage.Greeting;
        view.Run(OrderPopup());
    }

    /// <summary>Takes one step in each frame, so that the loading screen stays smooth.</summary>
    private static IEnumerator InTurn(params Action[] steps)
    {
        foreach (var step in steps)
        {
            step();
            yield return CoroutineConst.waitForEndOfFrame;
        }
    }

    private void BindRoom()
    {
        Room.AddClick("People/tap", () =>
        {
            Click();
            Room.Laugh();
            Keeper.Speak();
        });
        Cats.Bind();
        Pastimes.Bind();
        ShowRoom();
        Room.EndFurnishing();
    }

    private void StartPower()
    {
        Server.RequestIdCardChildTimeControl(null, showWaiting: false);
        CertificationTool.GiveOwedReward();
        CheckVIPDay();
        var timer = Level.PowerTimerTool;
        timer.OnUpdatePower(UpdatePowerTimer);
        timer.Start();
    }

    private void StartTimers()
    {
        StartMatchTimer();
        clock.OnTick(PassSecond);
        clock.StartTimer(0, thisUpdate: true);
        Level.TemporaryGoodsTimer.Start();
        ShopCat.Start();
    }

    /// <summary>
    /// Tells a new player the opening story, at the end of which <see cref="StartNewGame"/> is called. Meanwhile the house goes on with its
    /// setup. Its guides and gifts wait until a keeper is chosen.
    /// </summary>
    private void ShowOpening()
    {
        bool isStoryOn = new KcTool().ShowKcAnimator();
        if (isStoryOn)
            ShowHouse(false);
        else
            StartNewGame();
    }

    /// <summary>Lets a new player choose a keeper, and shows the house to all others.</summary>
    public void StartNewGame()
    {
        ShowHouse(HasKeeper);
        if (!HasKeeper)
            Popups.ShowSelectMasterDialog().OnDismiss(BeginFirstDay);
    }

    private void BeginFirstDay()
    {
        Server.RequestFriends2(null);
        FollowKeeper();
        Records.ChapterData!.dayRoles.Clear();
        GamePlayTool.PlanDay();
        ShowHouse(true);
    }

    /// <summary>Shows or hides all that lies before the room.</summary>
    private void ShowHouse(bool show)
    {
        view.ShowCanvasUI(show);
        GuideManager.ShowBeginnerGuideUI(show);
    }

    private void ShowProgress()
    {
        Send(MSG_KEY_UPDATE_CHAPTER_PROGRESS);
        Send(MSG_KEY_SWITCH_SHOPPER_ASSISTANT);
        view.ShowBusinessContinue(GamePlayTool.IsDayLeftOpen);
    }

    /// <summary>Greets the player. Until the last popup is closed, no button of the house can be tapped.</summary>
    public IEnumerator OrderPopup()
    {
        yield return OrderPopup_AfterGameSettle();
        yield return OrderPopup_Guide();
        yield return OrderPopup_AfterGuide();
        view.DisableUIClick(false);
        stage = Stage.Open;
    }

    public IEnumerator OrderPopup_AfterGameSettle() => Greetings.TellNews();

    public IEnumerator OrderPopup_Guide() => Greetings.AwaitNews();

    public IEnumerator OrderPopup_AfterGuide() => Greetings.GuideAndGive();

    private void PassSecond(int count)
    {
        if (stage != Stage.SettingUp)
            CheckNewDay();
        if (stage == Stage.Open && ++secondsSinceLook >= SecondsBetweenLooks && IsAtRest)
            LookAfterHouse();

        DayGift.PassSecond();
    }

    /// <summary>Renews what belongs to a day when midnight passes while the house is open.</summary>
    private void CheckNewDay()
    {
        if (!GameRule.Time.IsNewDay(Player.takeoutDayTimestamp))
            return;

        // Otherwise the next gift to a friend, or the next purchase, would carry yesterday's counts into the new day.
        GameRule.Friend.CheckFriendEveryTimestamp();
        ShopOffers.SetLimitCount();
        CheckTakeout();
        CheckUploadRecord();
        CheckZodiziMatch();
        CheckFunctionOpenState();
        CheckTaskRedDot3();
        CheckCard();
        CheckSpecialShopDot3();
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_HOUR_BEGAN);
    }

    /// <summary>Gives the free takeouts of a new day, which begins without popularity.</summary>
    public void CheckTakeout() => BeginDay(Player.takeoutDayTimestamp, () =>
    {
        Player.takeoutFreeTicketCount = FreeTakeouts;
        Player.takeoutPopular = 0;
        Player.takeoutDayTimestamp = GameRule.Time.currentStamp;
    });

    /// <summary>Forgets at the beginning of a day how often the save was uploaded.</summary>
    public void CheckUploadRecord() => BeginDay(Player.upLoadRecordTimestamp, () =>
    {
        Player.upLoadRecordCount = 0;
        Player.upLoadRecordTimestamp = GameRule.Time.currentStamp;
    });

    private static void BeginDay(string lastTime, Action reset)
    {
        if (!GameRule.Time.IsNewDay(lastTime))
            return;

        reset();
        ClientDefineFunction.Save(Player);
    }

    /// <summary>Gives the free tickets of a new day for the match.</summary>
    public void CheckZodiziMatch()
    {
        var match = Records.ZodiziMatchData!;
        if (!GameRule.Time.IsNewDay(match.dayTimestamp))
            return;

        match.freeTicketCount = FreeMatches;
        match.dayTimestamp = GameRule.Time.currentStamp;
        ClientDefineFunction.Save(match);
    }

    /// <summary>Lets the cats eat and take turns at the desk, lets plants ripen, and asks whether a friend has passed the day.</summary>
    private void LookAfterHouse()
    {
        secondsSinceLook = 0;
        CheckHangup();
        if (GameRule.Friend.IsEnabled)
            Levels.Help.LookAgain(WelcomeHelp);
    }

    /// <summary>False when the player is busy. The help waits then.</summary>
    private bool WelcomeHelp()
    {
        if (!IsAtRest)
            return false;

        Greetings.WelcomeHelp();
        return true;
    }
}
