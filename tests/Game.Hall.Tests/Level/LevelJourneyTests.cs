/*
 * Follows levels from the house through the choice of cats to their end and back, checking what
 * they cost, what they pay and which popups come in which order. OpenHouse loads the house with a
 * given power, and Begin goes through the loading screen to the level. Most tests then end the
 * level through the session and let the world's time run on. Player, session and records are
 * shared state, so amounts are noted before the step that changes them.
 */
using Engine;
using Gallery;
using Review;
using ZodiziHouseScene;

namespace Game.Tests.Hall.Levels;

/// <summary>From the house into a level, and home again with what it brought.</summary>
public sealed class LevelJourneyTests : PopupStage
{
    private const int Day = 12;

    private static GameController Session => GameController.Instance;

    private string Scene => World.Scenes.Active.Name;

    /// <summary>
    /// Entering costs 5 power once the cats are chosen, 9 - 5 = 4, and the win gives them back. The
    /// coins rise by 300 - 60 = 240, without the tip of 200.
    /// </summary>
    [Fact]
    public void A_won_day_leads_home_behind_a_cover_and_is_paid_there_once()
    {
        OpenHouse(power: 9);
        TapOn(World.Find("btn_business")!.Need("btn_name"), 5);
        Assert.Equal(GameManager.LevelSceneName, Scene);
        Assert.Equal(GameStateEnum.PreparePlaying, Session.GetGameState());
        Assert.Equal(Day, Session.GetLevel());

        // The loading screen has taken the house's list of sounds away.
        Assert.NotNull(QVFW.AudioMgr.GetInstance().GetAudio(SoundAudioEnum.ReturnSound));
        Assert.Contains(World.FindAll<SoundSource>(), source => source is { IsPlaying: true, Loop: true });
        ChooseCats(3);
        Assert.Equal(GameStateEnum.Playing, Session.GetGameState());
        Assert.Equal(4, Player.power);
        Assert.Equal(Day, GameController.GetArchivingLevel(GameTypeEnum.NormalLevel));
        Session.UpdateWinResults(new() { roleId = "A01", tip = 200 }, income: 300, cost: 60);
        int coins = Player.allIncome;
        int stars = Player.allStar;

        // The second call must change nothing: coins, star and day are checked below for a single
        // win.
        Session.WinGame();
        Session.WinGame();
        World.Advance(1.5);
        Assert.Equal(GameManager.LevelSceneName, Scene);
        Assert.NotNull(World.Find("SwitchRoot"));
        World.Advance(1.5);
        Shown<WinResultDialog5>();

        // The result still lies below the cover, so a player in a hurry doesn't mean it.
        Assert.NotNull(World.Find("SwitchRoot"));
        KVX.Broadcast.Send(KVX.Broadcast.Action.Input_Escape);
        World.Advance(6);
        Assert.Equal(MainView.HouseScene, Scene);
        Assert.Equal(GameManager.LevelSceneName, GameManager.Instance.OldSceneName);
        Assert.Null(World.Find("SwitchRoot"));
        Assert.Equal(9, Player.power);
        Assert.Equal(coins + 240, Player.allIncome);
        Assert.Equal(stars + 1, Player.allStar);
        Assert.Equal(Day + 1, Player.day_progress);
        Assert.False(Player.inGame);
        Assert.Equal(0, Records.GameCache!.DayResult!.gameover_state);
        Assert.Equal(0, GameController.GetArchivingLevel(GameTypeEnum.NormalLevel));
        Shown<WinResultDialog5>();

        // The news of what the tips have reached would cover the result's title.
        Assert.False(IsShown<AchieveCompleteDialog>());
        // This time the result lies open in the house, so the same key closes it and makes room
        // for the achievements.
        KVX.Broadcast.Send(KVX.Broadcast.Action.Input_Escape);
        World.Advance(1);
        Assert.False(IsShown<WinResultDialog5>());
        World.Advance(2);
        Assert.True(IsShown<AchieveCompleteDialog>());
    }

    /// <summary>
    /// Three popups come one after another: the day's result, the shop's upgrade and, only when
    /// that is confirmed, the achievements.
    /// </summary>
    [Fact]
    public void The_shops_new_level_is_celebrated_before_the_news_of_achievements()
    {
        Gallery.HallLevelSamples.Level(GameTypeEnum.NormalLevel, 1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(6);
        Gallery.CoverSamples.Win();
        World.Advance(9);
        Shown<WinResultDialog5>();
        KVX.Broadcast.Send(KVX.Broadcast.Action.Input_Escape);
        World.Advance(3);
        var upgrade = Shown<ShopUpgradeDialog>();
        Assert.False(IsShown<AchieveCompleteDialog>());
        Tap(upgrade, "ok");
        World.Advance(0.5);
        Assert.True(IsShown<AchieveCompleteDialog>());
    }

    /// <summary>
    /// A day costs 5 power. From 10, 5 are left and the replay opens a new level, still unpaid
    /// while cats are to be chosen. From 9 only 4 are left, so both buttons lead home, where power
    /// is offered.
    /// </summary>
    [Theory]
    [InlineData("ReplayButton", 10, GameManager.LevelSceneName)]
    [InlineData("ReplayButton", 9, MainView.HouseScene)]
    [InlineData("CloseButton", 9, MainView.HouseScene)]
    public void A_lost_day_is_told_and_can_be_played_again_with_enough_power(string button, int power, string leadsTo)
    {
        OpenHouse(power);
        // Books a win first, so the -1 below shows that one loss turns the streak round.
        GameRule.Business.CalculateFailureTimes(failed: false);
        Begin(GameTypeEnum.NormalLevel, Day);
        // A loss during the choice of cats doesn't count. Of the two after it the first decides,
        // which is why the dialog tells of the steps and not of the space.
        Session.FailedGame(GameController.NoSteps);
        ChooseCats(3);
        Session.FailedGame(GameController.NoSteps);
        Session.FailedGame(GameController.NoSpace);
        World.Advance(3);
        var failure = Assert.Single(World.FindAll<FailedGameDialogController>());
        Assert.Contains("步数耗尽", Words(failure.Object));
        bool hasPower = power >= 10;
        Assert.Contains(hasPower ? "再试一次" : "补充体力", Words(failure.Object));
        TapOn(failure.Object.FindDeep(button)!, 6);
        Assert.Equal(leadsTo, Scene);
        Assert.Equal(-1, GameRule.Business.GetFailureTimes());
        Assert.Equal(power, Player.power + 5);
        Assert.Equal(leadsTo == GameManager.LevelSceneName ? GameStateEnum.PreparePlaying : GameStateEnum.Failed, Session.GetGameState());
        Assert.Equal(!hasPower, IsShown<ReplenishEnergyDialog>());
    }

    /// <summary>
    /// Of 9 power 4 are left after the start, 1 short of the 5 for another. The minutes depend on
    /// the clock, so the pattern leaves them open.
    /// </summary>
    [Fact]
    public void Who_lacks_the_power_for_a_restart_is_offered_some_and_plays_on()
    {
        OpenHouse(power: 9);
        Begin(GameTypeEnum.NormalLevel, Day);
        ChooseCats(3);
        GameScene.GameCanvasController.Instance.OnReplayButtonClicked();
        World.Advance(1);
        Assert.Matches("你的体力不足！\n还差 1 点体力，歇[0-9]+分钟就够了", Words(World.FindAll<Zodizi.BaseDialog>()[^1].Object));
        Assert.Equal(GameStateEnum.Playing, Session.GetGameState());
    }

    /// <summary>
    /// A lesson's restart needs 2 power, so 1 leads home. No cats are chosen before it, so the
    /// first start has cost nothing yet.
    /// </summary>
    [Theory]
    [InlineData(1, MainView.HouseScene)]
    [InlineData(2, GameManager.LevelSceneName)]
    public void A_known_drink_is_restarted_only_with_the_power_of_a_lesson(int power, string leadsTo)
    {
        OpenHouse(power);
        Player.bag.ownedZodizi = [new() { id = GameRule.Business.GetZodiziIdByLevel(4), isNew = false }];
        Begin(GameTypeEnum.UnlockZodiziLevel, 4);
        Session.OnClickFailedDialogReplayButton();
        World.Advance(6);
        Assert.Equal(leadsTo, Scene);
    }

    [Fact]
    public void A_match_goes_on_with_what_is_left_of_its_time_and_a_takeout_is_never_played_again()
    {
        OpenHouse(power: 30);
        Begin(GameTypeEnum.GameMatchLevel, 1, matchTime: 300);
        World.Advance(10);
        int played = Session.PlayGameTime;
        // Begin has already waited 4 seconds, so up to 14 may have been counted. With 12 played,
        // for example, the next round would have 288 left.
        Assert.InRange(played, 10, 14);
        Session.OnClickFailedDialogReplayButton();
        World.Advance(5);
        Assert.Equal(GameManager.LevelSceneName, Scene);
        Assert.Equal(300 - played, Session.MatchTime);

        Begin(GameTypeEnum.CookingLevel, -1);
        Session.OnClickFailedDialogReplayButton();
        World.Advance(5);
        Assert.Equal(MainView.HouseScene, Scene);
    }

    [Fact]
    public void Who_still_chooses_cats_after_the_matchs_round_hears_once_that_the_level_no_longer_counts()
    {
        OpenHouse(power: 30);
        // The round's end plus this length is the limit. An end 1000 seconds later than justOver
        // is still in time, while one at justOver has just reached it and brings the message.
        long justOver = GameRule.Time.current - ClientDefine.Constant.MATCH_ENDCACHE_TIME_LENGTH;
        Records.ZodiziMatchData!.matchEndTimestamp = $"{justOver + 1000}";
        Begin(GameTypeEnum.GameMatchLevel, 1, matchTime: 300);
        World.Advance(2);
        Assert.False(IsShown<MessagePopupDialog>());

        Records.ZodiziMatchData.matchEndTimestamp = $"{justOver}";
        World.Advance(1);
        var message = Shown<MessagePopupDialog>();
        Assert.Contains("不计分", Words(message.Object));
        KVX.Broadcast.Send(KVX.Broadcast.Action.Input_Escape);
        World.Advance(2);
        Assert.False(IsShown<MessagePopupDialog>());
        Shown<CatSelectionDialog3>();
    }

    /// <summary>
    /// The stored day lies 86400 seconds back, so the house must begin a new one: 3 free tickets
    /// instead of 0, and popularity from 0 instead of 300. A win's heat of 57 is added after that,
    /// giving 57 and not 357.
    /// </summary>
    [Theory]
    [InlineData(false, "0/800")]
    [InlineData(true, "57/800")]
    public void A_takeout_that_ends_after_midnight_counts_for_the_new_day(bool isWon, string popularity)
    {
        OpenHouse(power: 30);
        Begin(GameTypeEnum.CookingLevel, -1);
        Player.inGame = true;
        Player.takeoutFreeTicketCount = 0;
        Player.takeoutPopular = 300;
        Player.takeoutDayTimestamp = $"{GameRule.Time.current - 86400}";
        Session.OnClickFailedDialogReplayButton();
        // Stored before time runs on, so the house finds the result when it opens.
        if (isWon)
            Records.GameCache!.SaveTakeoutResult(new() { gameover_state = 1, takeoutWinResultData = new() { heat = 57 } });

        World.Advance(5);
        if (isWon)
            Shown<TakeoutWinResultDialog>().Dismiss();

        World.Advance(1);
        var page = Shown<TakeoutDialog>().Object;
        Assert.Equal("3", page.Need<Text>("Label/FreeTicket/Text").Text);
        Assert.Equal(popularity, page.Need<Text>("Popular/num").Text);
    }

    /// <summary>
    /// gameover_state 1 marks a win that is still to be paid. The first start pays the 70, shows
    /// the result and sets the state to 0, so the second finds nothing to pay or show.
    /// </summary>
    [Fact]
    public void A_level_that_was_won_when_the_game_was_closed_is_paid_at_the_next_start_once()
    {
        HouseSamples.House(Day);
        QVFW.SysConfig.NetOn = false;
        Records.GameCache!.SaveTakeoutResult(new() { day = -1, gameover_state = 1, dayIncome = 70 });
        Player.inGame = true;
        int coins = Player.allIncome;
        for (int start = 0; start < 2; start++)
        {
            World.Scenes.LoadNow(MainView.HouseScene);
            World.Advance(5);
            Assert.Equal(coins + 70, Player.allIncome);
            Assert.False(Player.inGame);
            Assert.Equal(0, Records.GameCache.DayResult_Takeout!.gameover_state);
            Assert.Equal(start == 0, IsShown<TakeoutWinResultDialog>());
        }
    }

    /// <summary>
    /// Each tab's first visible entry is started by its button, and LevelPlayer plays the level for
    /// real instead of forcing the win.
    /// </summary>
    [Theory]
    [InlineData("challengButton", GameTypeEnum.UnlockZodiziLevel)]
    [InlineData("teachButton", GameTypeEnum.GameAdvancedLevel)]
    public void The_shops_list_leads_into_a_level_that_is_played_and_back_to_the_list(string tab, GameTypeEnum type)
    {
        OpenHouse(power: 30);
        Player.bag.ownedZodizi.ForEach(drink => drink.isNew = true);
        TapOn(World.FindAll<MainView>().Single().Object.FindDeep("btn_shoplevel")!, 1);
        var shop = Shown<ShopController>();
        TapOn(shop.Object.Need("buttonPanel/" + tab), 1);
        TapOn(shop.Object.GetAllBelow<Button>(hidden: false).First(button => button.Name == "Button").Object, 6);
        Assert.Equal(GameManager.LevelSceneName, Scene);
        Assert.Equal(type, Session.GetGameType());
        new LevelPlayer(World).Play();
        World.Advance(8);
        Assert.Equal(MainView.HouseScene, Scene);
        Assert.Equal(GameStateEnum.Win, Session.GetGameState());
    }

    /// <summary>
    /// Calls GamePlayTool directly, as the house offers no level 9999. Ticket and inGame must be
    /// untouched when the refusal appears.
    /// </summary>
    [Fact]
    public void A_level_without_its_files_is_refused_before_it_costs_anything()
    {
        OpenHouse(power: 9);
        int tickets = Records.ZodiziMatchData!.freeTicketCount;
        new GamePlayTool(new MainViewMediator { view = World.FindAll<MainView>().Single() }).StartGame(
            GameTypeEnum.GameMatchLevel, 9999, true, 300);
        World.Advance(3);
        Assert.Equal(MainView.HouseScene, Scene);
        Assert.Equal(tickets, Records.ZodiziMatchData.freeTicketCount);
        Assert.False(Player.inGame);
        Assert.Contains("还没有布置好", Words(World.Find("Canvas")!));
    }

    /// <summary>
    /// Beginning lesson 6 and cancelling must leave the archive of lesson 4 in place. A cancelled
    /// challenge, which had none, must not leave one behind. Power stays at 9 through both.
    /// </summary>
    [Fact]
    public void Who_turns_back_before_the_level_pays_nothing_and_keeps_what_was_left_before()
    {
        OpenHouse(power: 9);
        LevelFiles.Write(LevelFiles.ArchiveOf(GameTypeEnum.UnlockZodiziLevel), new GameScene.GameArchiving { day = 4 });
        Begin(GameTypeEnum.UnlockZodiziLevel, 6);
        TapOn(Shown<CatSelectionDialog3>().Object.FindDeep("btn_cancel")!, 5);
        Assert.Equal(4, GameController.GetArchivingLevel(GameTypeEnum.UnlockZodiziLevel));

        Begin(GameTypeEnum.ChallengeLevel, 5);
        TapOn(Shown<CatSelectionDialog3>().Object.FindDeep("btn_cancel")!, 5);
        Assert.Equal(MainView.HouseScene, Scene);
        Assert.Equal(9, Player.power);
        Assert.Equal(0, GameController.GetArchivingLevel(GameTypeEnum.ChallengeLevel));
    }

    /// <summary>
    /// Power is set last, after the house has run for 5 seconds, so that each test counts from
    /// exactly this number.
    /// </summary>
    private void OpenHouse(int power)
    {
        HouseSamples.House(Day);
        QVFW.SysConfig.NetOn = false;
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(5);
        Player.power = power;
    }

    /// <summary>
    /// Goes through the loading screen, and after 4 seconds a level with a choice of cats is
    /// waiting for it. Only the match tests pass a matchTime.
    /// </summary>
    private void Begin(GameTypeEnum type, int level, int matchTime = -1)
    {
        DialogManager.Instance.StartLoadProgress(GameManager.LevelSceneName,
            loading => AssistTool.CheckBusiness2(loading, type, level, false, matchTime), 1);
        World.Advance(4);
    }
}
