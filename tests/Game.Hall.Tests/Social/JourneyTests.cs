/*
 * Plays whole trips between the house and a level: matches, challenges, and help given to or
 * received from friends. OpenHouse prepares a house on day 40, runs an optional action on the
 * records and then calls ComeHome, which loads the house scene. That load is when waiting results
 * and help are settled, so a test changes records or lets time pass first and comes home
 * afterwards. LoseAnswer lets a request reach the server but keeps the reply from the game, and
 * the tests then check that nothing is paid twice or blocked for good.
 */
using ClientDefine;
using Engine;
using Gallery;
using KVX;
using Review;
using ZodiziHouseScene;

namespace Game.Tests.Hall;

/// <summary>From the house into a level against others, and home again, where its result is waited for.</summary>
public sealed class JourneyTests : SocialStage
{
    [Fact]
    public void A_won_level_of_the_match_is_ranked_when_the_player_is_back()
    {
        OpenHouse();
        TapOn(World.Find("btn_match")!.Need("Button"), 4);
        TapOn(Shown<MatchDialog>().Object.GetAllBelow<MatchLevelItem>()[0].Object.Need("Level/Unlock"), 6);
        EnterLevel();
        Serve(3);
        Assert.Contains("关卡 1  结算", Words(Shown<MatchWinResultDialog>().Object));
        Press(Shown<MatchWinResultDialog>(), "btn_close");
        World.Advance(3);
        var own = MatchRoom.OwnEntry!;
        // These are the cats that OpenHouse put on the match's bar, so the entry carries the team
        // that really played.
        Assert.Equal("7,1", own.gameInfoList[0].cat);
        Assert.Equal(600, own.allScore);
        // The result was waiting here to be sent, and nothing may be left once it is ranked.
        Assert.Empty(Records.ZodiziMatchData!.scoreHistorys);
        Assert.Contains($"排名 {MatchRoom.OwnPlaceIn(MatchDialog.RankRoom())}", Words(Shown<MatchDialog>().Object));
        Assert.Contains("关卡 2", Words(Shown<MatchDialog>().Object));
    }

    /// <summary>
    /// One challenge is already passed, hence the first mark in both rows. A score of 100 lights
    /// the second, and 10 does not.
    /// </summary>
    [Theory]
    [InlineData("100", "**-")]
    [InlineData("10", "*--")]
    public void A_challenge_is_judged_at_home_and_only_a_good_one_lights_a_mark(string score, string marks)
    {
        OpenHouse();
        Player.masterChanllenge = new() { grade = MasterChallengeGrade.BlackIron, level = 5, passedCount = 1 };
        Player.bag.ownedZodizi.ForEach(drink => drink.isNew = false);
        ResourceManager.GameStore.BuyCat(ClientDefineFunction.GetMasterChanllengeNextDay(Player)!.recommendSkillCat, false);
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, TaskRedirectionType.ZodiziHose_MasterGame);
        Press(Shown<MasterChallengeDialog>(), "Bottom/btn_start");
        World.Advance(6);
        EnterLevel();
        // The score is handed to the controller directly, so the outcome doesn't depend on how the
        // level is played.
        GameController.Instance.UpdateChallengeWinResults(new() { customerId = "P1", score = score });
        GameController.Instance.WinGame();
        World.Advance(12);
        Press(Shown<masterGameDialog>(), "btn_close");
        World.Advance(1);
        // The gift appears only in some outcomes. The pattern matches exactly one dialog, so
        // without a gift the step is skipped.
        if (World.FindAll<masterGameGiftDialog>() is [var reward])
            TapOn(reward.btnClose.Object);

        World.Advance(5);
        Assert.Equal(marks, Marks(Shown<MasterChallengeDialog>()));
    }

    [Fact]
    public void A_friends_day_is_passed_for_them_and_pays_the_helper()
    {
        // On which nothing new is explained, as the level doesn't end before that is read.
        const int PlainDay = 12;
        OpenHouse();
        var friend = MakeRobots(PlainDay)[0];
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TO_SCENE_FRIEND_HELP_LEVEL,
            new Store.FriendMessage { friendId = friend.id, level = PlainDay });
        World.Advance(6);
        EnterLevel();
        GameController.Instance.UpdateWinResults(new() { roleId = "A01" }, income: 300, cost: 60);
        // Read after the results are set and before the win, so the difference is what the win
        // itself pays.
        int coins = Player.allIncome, day = Player.day_progress;
        GameController.Instance.WinGame();
        World.Advance(12);
        Assert.Contains($"ID:100001  顺利通过了 {PlainDay} 天 收入  ", Words(Shown<HelpWinResultDialog>().Object));
        // The helper gets at least 300 - 60 = 240. More is allowed, but the helper's own day must
        // not move.
        Assert.True(Player.allIncome >= coins + 240);
        Assert.Equal(day, Player.day_progress);
    }

    [Fact]
    public void A_robots_help_is_thanked_for_when_the_house_opens_and_brings_what_comes_with_the_new_day()
    {
        OpenHouse(() =>
        {
            // Set before help is asked for, since the help belongs to the day the player is on:
            // 34, the last one before matches open.
            Player.day_progress = ClientDefine.Constant.MATCH_ENABLE_DAY - 1;
            FriendRobot.Instance.RobotMessageOfHelp(MakeRobots(80)[0]);
            // Ten minutes are enough for the robot's help to be due when the scene loads.
            Pass(600);
        });
        World.Advance(3);
        Assert.Contains("ID:100001 帮助你通过了第34天", Words(Shown<HelpThankDialog>().Object));
        Assert.Equal(ClientDefine.Constant.MATCH_ENABLE_DAY, Saved.day_progress);
        Assert.Equal(0, Book.robotMessage.Count(message => message.messageType == (int)FriendRobot.RobotMessageType.Help));
        Shown<HelpThankDialog>().Dismiss();
        World.Advance(1);
        Assert.False(World.Find("btn_match")!.Need("wait").ActiveSelf);
    }

    [Fact]
    public void A_neighbour_who_was_asked_before_midnight_is_thanked_after_it()
    {
        OpenHouse();
        Befriend("1001");
        ResqusetTool.Instance.RequestLevelHelp("1001", null);
        // Lets the request go out while it is still the old day.
        World.Advance(1);
        Pass(Day);
        ComeHome();
        Assert.Equal(0, Player.helpDay);
        Assert.Contains("帮助你通过了第40天", Words(Shown<HelpThankDialog>().Object));
    }

    [Fact]
    public void Help_comes_once_though_the_answer_to_the_thanks_is_lost()
    {
        OpenHouse();
        Befriend("1001");
        ResqusetTool.Instance.RequestLevelHelp("1001", null);
        LoseAnswer(path => path.Contains("thankstr"));
        Pass(Hour);
        ComeHome();
        // Without the answer the game can't tell whether the help was settled, so the day does not
        // move yet.
        Assert.Equal(40, Player.day_progress);
        LoseAnswer(_ => false);

        int stars = Player.allStar;
        // The first visit makes up for the help, and the second must add nothing: both end on day
        // 41 with 10 stars more.
        for (int visit = 0; visit < 2; visit++)
        {
            ComeHome();
            Assert.Equal(41, Saved.day_progress);
            Assert.Equal(stars + 10, Saved.allStar);
        }
    }

    [Fact]
    public void A_call_whose_answer_was_lost_keeps_no_later_help_away()
    {
        OpenHouse();
        Befriend("1001");
        // The server now knows of a call for day 40 that the game believes has failed.
        LoseAnswer(path => path.Contains("helpfmany"));
        ResqusetTool.Instance.RequestLevelHelp("1001", null);
        World.Advance(1);
        LoseAnswer(_ => false);

        // As after each day that the player wins.
        Player.day_progress = 42;
        ResqusetTool.Instance.ApplyFriendHelpSelfPassed();
        World.Advance(1);
        // Asks for day 42. If the old call still stood, this one would bring no thanks for that
        // day.
        ResqusetTool.Instance.RequestLevelHelp("1001", null);
        Pass(Hour);
        ComeHome();
        Assert.Contains("帮助你通过了第42天", Words(Shown<HelpThankDialog>().Object));
    }

    [Fact]
    public void Of_all_who_were_asked_only_the_first_helps()
    {
        OpenHouse();
        Befriend("1001");
        ResqusetTool.Instance.LevelHelp(["1001", MakeRobots(80)[0].id], null);
        // Makes the robot's help due at once, while the neighbour's needs more time.
        Book.robotMessage[^1].timestamp = GameRule.Time.currentStamp;
        ComeHome();
        Assert.Contains("ID:100001 帮助你通过了第40天", Words(Shown<HelpThankDialog>().Object));
        Shown<HelpThankDialog>().Dismiss();
        // Taken after the robot's help was paid, so help from the neighbour an hour later would
        // show as a difference.
        int stars = Player.allStar;

        Pass(Hour);
        ComeHome();
        Assert.Empty(World.FindAll<HelpThankDialog>());
        Assert.Equal(stars, Player.allStar);
        Assert.Equal(41, Player.day_progress);
    }

    /// <summary>
    /// Both rows end on day 41. Help carries a lost day 40 forward, but a player who has already
    /// won must not be pushed on to 42. The 10 stars come either way.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Help_brings_its_stars_at_once_and_a_day_only_to_who_still_needs_it(bool isWonAlone)
    {
        int stars = 0;
        OpenHouse(() =>
        {
            FriendRobot.Instance.RobotMessageOfHelp(MakeRobots(80)[0]);
            Pass(600);
            Player.inGame = true;

            // The stars of a day are noted when they are paid.
            Records.GameCache!.SaveDayResult(new() { day = isWonAlone ? 41 : 40, gameover_state = isWonAlone ? 1 : -1, star = 1 });
            stars = Player.allStar;
        });
        World.Advance(3);
        // Checked while the dialogs are still open, because the stars must be saved before the
        // player reads any thanks.
        Assert.Equal(stars + 10, Saved.allStar);
        Assert.Equal(41, Saved.day_progress);
        Assert.Equal(41, Records.GameCache!.DayVisit!.gameDay);
        foreach (var bill in World.FindAll<WinResultDialog5>())
            bill.Dismiss();

        World.Advance(3);
        Shown<HelpThankDialog>();
        // Still the same sum, so showing the thanks does not pay again.
        Assert.Equal(stars + 10, Player.allStar);
    }

    /// <summary>
    /// The action runs after the sample records are in place and before the scene loads, so the
    /// house already finds its changes on opening.
    /// </summary>
    private void OpenHouse(Action? before = null)
    {
        HouseSamples.House(40);
        Records.UserData!.userId = "20001";
        Records.GameCache!.DayVisit_Match!.barCats = "7,1";
        before?.Invoke();
        ComeHome();
    }

    private void ComeHome()
    {
        // Loading the scene again is what counts as coming home, even if the player is already
        // there. The 8 seconds leave time for requests and dialogs.
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(8);
    }

    private void EnterLevel()
    {
        ChooseCats(2);

        // A film would save the power.
        if (World.FindAll<AdPromptDialog2>() is [var offer])
            Press(offer, "btn_close");

        World.Advance(3);
    }

    private void Serve(int visitors)
    {
        for (int i = 0; i < visitors; i++)
        {
            HallLevelSamples.Serve();
            // Gives each visitor time to finish before the next is served.
            World.Advance(9);
        }
    }
}
