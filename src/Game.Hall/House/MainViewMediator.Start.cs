using System.Collections;
using KVX;
using Review;

namespace ZodiziHouseScene;

// How the house opens: behind the loading screen it is set up, a new player hears the opening story, and the last level brings its rewards.
// Then popups greet the player, and after the last one the house is open.
public sealed partial class MainViewMediator
{
    /// <summary>Ticks each second. It has no end, so its count says nothing.</summary>
    private readonly TimerTool clock = new();

    /// <summary>The clock renews the day from the greeting on, and looks after cats and plants once it is over.</summary>
    private Stage stage;

    private enum Stage { SettingUp, Greeting, Open }

    private static GameController Level => GameController.Instance;
    private static ResqusetTool Server => ResqusetTool.Instance;

    /// <summary>Sets the house up. The view runs this, and takes the loading screen away when it ends.</summary>
    public override IEnumerator OnInitThread()
    {
        // Before the cats eat, which may bring them to new levels.
        ClientDefineFunction.CreditPastLevels(Player);
        yield return InTurn(BindTopButtons, BindButtons, BindPanel, BindRoom, CheckAccount, StartTimers, ShowOpening, ShowProgress);

        // Now the last level brings its rewards. One that has ended after midnight counts for the new day's tasks and popularity, so the
        // day begins first.
        GameRule.Task.CheckDailyTask();
        CheckTakeout();
        yield return Levels.CheckGameData(); // gives the rewards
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
        });
        Cats.Bind();
        Pastimes.Bind();
        ShowRoom();
        Room.EndFurnishing();
    }

    private void CheckAccount()
    {
        Server.RequestIdCardChildTimeControl(null, showWaiting: false);
        CertificationTool.GiveOwedReward();
        CheckVIPDay();
    }

    private void StartTimers()
    {
        var power = Level.PowerTimerTool;
        power.OnUpdatePower(UpdatePowerTimer);
        power.Start();
        StartMatchTimer();
        clock.OnTick(PassSecond);
        clock.StartTimer(0, thisUpdate: true);
        Level.TemporaryGoodsTimer.Start();
        ShopCat.Start();
    }

    /// <summary>
    /// Tells a new player the opening story, at the end of which <see cref="StartNewGame"/> is called. Meanwhile the house goes on with its
    /// setup. Only the last step of <see cref="OrderPopup"/> waits until a keeper is chosen.
    /// </summary>
    private void ShowOpening()
    {
        bool isStoryOn = new KcTool().ShowKcAnimator();
        if (isStoryOn)
            ShowHouse(false);
        else
            EnterHouse();
    }

    /// <summary>The opening story is over.</summary>
    public void StartNewGame() => EnterHouse();

    /// <summary>Shows the house. Whoever has no keeper yet chooses one first.</summary>
    private void EnterHouse()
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

    /// <summary>Waits until the player has a keeper. Then guides begin, and there are gifts.</summary>
    public IEnumerator OrderPopup_AfterGuide() => Greetings.GuideAndGive();
}
