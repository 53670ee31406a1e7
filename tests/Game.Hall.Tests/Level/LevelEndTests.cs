/*
 * Checks that a win or loss counts from the moment it is decided, however the game is then closed,
 * left or disturbed. Begin enters a level in the house that Open has filled and saved, and Play
 * also puts it into the cooking state. The outcome is then forced through the session or reached
 * by PlayToLastDrink. Tests note coins and stars before the outcome, since ComeHome starts the
 * game over, and compare them with what the house then holds.
 */
using ClientDefine;
using Engine;
using Gallery;
using GameScene;
using Review;
using static GameTypeEnum;

namespace Game.Tests.Hall.Levels;

/// <summary>What a level decides holds from that moment on, whatever the player or the machine does next.</summary>
public sealed class LevelEndTests : HallDoor
{
    private const int Day = 12;
    private const int Longest = 900; // seconds

    private static GameController Session => GameController.Instance;

    private static GameCanvasController Hud => GameCanvasController.Instance;

    /// <summary>
    /// Looked up at each use, because ComeHome starts the game over between the noting of a value
    /// and its check.
    /// </summary>
    private static ClientDefine.Store.Player Player => Records.PlayerData!;

    // A lost level is played once more, with other visitors.
    private static VisitorsController Visitors => VisitorsController.Instance;

    /// <summary>
    /// The count is tested first, as TrueForAll also holds for an empty list, and a level without a
    /// counter would pass as served at once.
    /// </summary>
    private static bool IsLastServed => Visitors.cookCustomerList is { Count: > 0 } guests
        && guests.TrueForAll(guest => guest.gameState == VisitorStateEnum.Finish);

    /// <summary>
    /// The list pattern looks only at the last visitor and fails on an empty list. A Missing that
    /// is null fails too, so just an empty list of types counts as ready.
    /// </summary>
    private static bool IsLastReadyAtBoard => Visitors.cookCustomerList.Count == 0
        && Visitors.gameCustomerList is [.., { gameState: VisitorGameStateEnum.Doing }]
        && !HexGrid.Instance.IsMapLocked() && MakeZodiziController.Instance.Missing is { Types.Length: 0 };

    /// <summary>
    /// The sums follow from the two results booked below: a normal level pays 300 - 60 = 240, a
    /// cooking level 40 - 10 = 30, and a help level 300 + 40 = 340, with neither cost taken off.
    /// </summary>
    [Theory]
    [InlineData(NormalLevel, 0, 240)]
    [InlineData(NormalLevel, 0.5, 240)]
    [InlineData(NormalLevel, 3, 240)]
    [InlineData(HelpLevel, 0, 340)]
    [InlineData(CookingLevel, 0, 30)]
    public void A_won_level_is_paid_once_whenever_the_game_is_closed(GameTypeEnum type, double closedAfter, int income)
    {
        Play(type);
        Session.UpdateWinResults(new() { roleId = "A01" }, income: 300, cost: 60);
        Session.UpdateCookingWinResults(new() { customerId = "1", cupPrice = 40, cost = 10 });
        int coins = Player.allIncome;
        Session.WinGame();
        World.Advance(closedAfter);

        // The first start is cut off after 0.4 seconds by the next one, so the money must be there
        // by then, and the later starts must not add it again.
        for (int start = 0; start < 3; start++)
        {
            ComeHome(wait: start == 0 ? 0.4 : 4);
            Assert.Equal(coins + income, Player.allIncome);
        }

        Assert.Equal(type == NormalLevel ? Day + 1 : Day, Player.day_progress);
        Assert.Equal(0, GameController.GetArchivingLevel(type));
    }

    /// <summary>
    /// Earnings depend on how the board was played, so they are checked only by a lower bound:
    /// stars for the advanced level, coins for the others. A normal level 1 must lead to day 2,
    /// while other types leave the house at day 12.
    /// </summary>
    [Theory]
    [InlineData(NormalLevel, 1)]
    [InlineData(NormalLevel, 2)]
    [InlineData(NormalLevel, Day)]
    [InlineData(HelpLevel, Day)]
    [InlineData(GameAdvancedLevel, 1)]
    public void The_last_drink_wins_the_level_also_when_the_game_is_closed_before_its_money_is_taken(GameTypeEnum type, int number)
    {
        Begin(type, number);
        int coins = Player.allIncome;
        int stars = Player.allStar;
        PlayToLastDrink();

        // The report of the level names whoever is still being served as the one at whom it has failed.
        Assert.All(Visitors.gameCustomerList, visitor => Assert.Equal(VisitorGameStateEnum.Finish, visitor.gameState));
        ComeHome(wait: 4);

        if (type == GameAdvancedLevel)
            Assert.InRange(Player.allStar, stars + 1, int.MaxValue);
        else
            Assert.InRange(Player.allIncome, coins + 1, int.MaxValue);

        Assert.Equal(type == NormalLevel ? number + 1 : Day, Player.day_progress);
    }

    /// <summary>
    /// Leaves through the settings two seconds after the last drink. Their button panel is hidden
    /// by then, yet BackButton must still lead home with day 2 counted as won.
    /// </summary>
    [Fact]
    public void The_way_home_takes_the_last_money_along()
    {
        Begin(NormalLevel, 2);
        PlayToLastDrink();
        World.Advance(2);
        Tap("SettingButton", 1);
        Assert.False(World.FindAll<SettingDialogController1>().Single().Object.Need("buttonPanel").ActiveSelf);
        Tap("btn_close", 1);
        Tap("BackButton");
        World.Advance(12);
        Assert.Equal(House, Scene);
        Assert.Equal(3, Player.day_progress);
    }

    [Fact]
    public void A_won_level_ends_after_the_player_has_read_what_its_cat_can_do()
    {
        Begin(NormalLevel, Day);
        Session.SetGameState(GameStateEnum.Cooking);
        Session.UpdateWinResults(new() { roleId = "A01" }, income: 300, cost: 60);
        DialogManager.Instance.ShowIntroductionDialog("1", "1", "1", CatsController.Instance.OnClick);
        GameCanvasController.Instance.AddDialog(DialogManager.INTRODUCTION_POPUP_NAME);
        Session.WinGame();
        World.Advance(6);
        Assert.Equal(GameManager.LevelSceneName, Scene);
        PressBack(wait: 8);
        Assert.Equal(House, Scene);
    }

    /// <summary>
    /// The gift waits for a free screen: it is absent a second after the result is dismissed, stays
    /// away while the question is open, and comes within 0.6 seconds of its dismissal.
    /// </summary>
    [Fact]
    public void What_a_day_has_earned_is_seen_before_the_gift_of_the_next_one_covers_it()
    {
        const int DayWithGift = 39;
        Begin(NormalLevel, DayWithGift);
        Session.SetGameState(GameStateEnum.Cooking);
        Session.UpdateWinResults(new() { roleId = "A01" }, income: 300, cost: 60);
        Session.WinGame();
        ComeHome(wait: 3);
        World.FindAll<WinResultDialog5>().Single().Dismiss();
        World.Advance(1);
        Assert.Empty(World.FindAll<PickUpController2>());

        // The house asks whether to quit.
        PressBack(wait: 2);
        Assert.Empty(World.FindAll<PickUpController2>());
        World.FindAll<MessagePopupDialog>().Single().Dismiss();
        World.Advance(0.6);
        Assert.Single(World.FindAll<PickUpController2>());
    }

    /// <summary>
    /// Closes the game after 1, 4, 7 and so on up to 37 ticks at home, 13 cuts in all. Wherever the
    /// cut falls, the next start must end at one payment, one star and one day.
    /// </summary>
    [Fact]
    public void The_settlement_of_a_day_can_be_cut_off_at_any_tick()
    {
        for (int ticks = 1; ticks < 40; ticks += 3)
        {
            // Removes what the last round saved, so that each one settles a fresh level.
            Files.Delete("data");
            Files.Delete("GameData");
            Play(NormalLevel);
            Session.UpdateWinResults(new() { roleId = "A01" }, income: 300, cost: 60);
            int coins = Player.allIncome;
            int stars = Player.allStar;
            Session.WinGame();
            ComeHome(wait: 0);
            for (int tick = 0; tick < ticks; tick++)
                World.Tick();

            ComeHome(wait: 4);
            Assert.Equal(coins + 240, Player.allIncome);
            Assert.Equal(stars + 1, Player.allStar);
            Assert.Equal(Day + 1, Player.day_progress);
        }
    }

    /// <summary>
    /// Return, replay and a loss are called directly after the win, with the settings open. None
    /// may change the stored win or stop the usual way home.
    /// </summary>
    [Fact]
    public void A_won_level_can_neither_be_left_nor_begun_anew()
    {
        Play(NormalLevel);
        Hud.OnSettingButtonClicked();
        Session.WinGame();
        Hud.OnReturnButtonClicked();
        Session.OnClickFailedDialogReplayButton();
        Session.FailedGame(GameController.NoSteps);
        World.Advance(0.3);
        Assert.Equal(GameStateEnum.Win, Session.GetGameState());
        Assert.Equal(1, Records.GameCache!.DayResult!.gameover_state);
        World.Advance(12);
        Assert.Equal(House, Scene);
        Assert.Equal(Day + 1, Player.day_progress);
    }

    /// <summary>The machine may still be making the last drink then, or the last visitor be on the way out.</summary>
    [Fact]
    public void A_level_that_was_left_is_not_won_on_the_way_home()
    {
        // The order decides: the return comes first, so the WinGame after it must have no effect.
        Play(NormalLevel);
        Hud.OnReturnButtonClicked();
        Session.WinGame();
        World.Advance(12);
        Assert.Single(World.FindAll<ZodiziHouseScene.MainView>());
        Assert.Equal(Day, Player.day_progress);
    }

    /// <summary>
    /// The streak reads -1 right after FailedGame, before the dialog opens. Return, the dialog's
    /// closing and a restart must not book the loss again.
    /// </summary>
    [Fact]
    public void A_loss_is_booked_before_it_is_told()
    {
        Play(NormalLevel);
        Session.FailedGame(GameController.NoSteps);
        Assert.Equal(-1, GameRule.Business.GetFailureTimes());
        Hud.OnReturnButtonClicked();
        World.Advance(3);
        Assert.Single(World.FindAll<FailedGameDialogController>());
        Session.OnClickFailedDialogCloseButton();
        ComeHome(wait: 4);
        Assert.Equal(-1, GameRule.Business.GetFailureTimes());
        Assert.Equal(0, GameController.GetArchivingLevel(NormalLevel));
        Assert.Equal(Day, Player.day_progress);
    }

    /// <summary>
    /// GetFailureTimes is signed: 1 after a win, -1 after a loss. Clearing isNew makes the drink a
    /// known one.
    /// </summary>
    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, -1)]
    public void Also_the_lesson_of_a_known_drink_counts_as_won_or_lost(bool isWon, int streak)
    {
        Play(UnlockZodiziLevel);
        string drink = GameRule.Business.GetZodiziIdByLevel(Day);
        Player.bag.ownedZodizi.Find(owned => owned.id == drink)!.isNew = false;
        if (isWon)
            Session.WinGame();
        else
            Session.FailedGame();

        Assert.Equal(streak, GameRule.Business.GetFailureTimes());
    }

    [Fact]
    public void The_back_key_does_nothing_while_the_loading_screen_hides_what_has_opened()
    {
        Open(NormalLevel);
        World.Scenes.LoadNow(House);
        World.Advance(4);
        ZodiziHouseScene.MainViewMediator.Send(ZodiziHouseScene.MainViewMediator.MSG_KEY_TASK_REDIRECT, TaskRedirectionType.PlayGame);

        // Presses Escape about ten times a second until the level is open and uncovered, with a
        // tick between down and up so that each press is held for a frame. A press that got
        // through would have closed the choice of cats expected below.
        while (Scene != GameManager.LevelSceneName || ShowsLoading)
        {
            World.Input.Add(new InputEvent.KeyDown(Key.Escape));
            World.Tick();
            World.Input.Add(new InputEvent.KeyUp(Key.Escape));
            World.Advance(0.1);
        }

        World.Advance(1);
        Assert.Single(World.FindAll<CatSelectionDialog3>());
    }

    /// <summary>
    /// Sets the cooking state directly, which spares the choice of cats. A cooking level has the
    /// number -1 instead of a day.
    /// </summary>
    private void Play(GameTypeEnum type)
    {
        Begin(type, type == CookingLevel ? -1 : Day);
        Session.SetGameState(GameStateEnum.Cooking);
    }

    [Theory]
    [InlineData(36)] // bombs
    [InlineData(56)] // alarm clocks that break their places
    [InlineData(81)] // tea that drinks the water
    public void A_day_on_which_pieces_act_by_themselves_is_played_to_its_end(int day)
    {
        Begin(NormalLevel, day);
        new LevelPlayer(World).Play();
        Assert.Equal(day + 1, Player.day_progress);
        Assert.Equal([], Errors);
    }

    /// <summary>
    /// Enters without the house's buttons. StartPlayGame runs before the scene is loaded, so the
    /// session already holds the type and number when the scene starts.
    /// </summary>
    private void Begin(GameTypeEnum type, int number)
    {
        Open(type, type == NormalLevel ? number : Day);

        // By chance a board can be lost, whoever the day's guests are.
        World.Seed(2);
        GameManager.Instance.CurrentSceneName = GameManager.LevelSceneName;
        Session.StartPlayGame(type, number, -1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(3);
    }

    /// <summary>
    /// Plays until the last visitor has the drink. At a board without a counter that is when the machine begins to make it.
    /// </summary>
    private void PlayToLastDrink()
    {
        var player = new LevelPlayer(World);
        double end = World.Time.Now + Longest;
        // Popups are answered before a step is tried, and half a second passes only if neither was
        // possible. After 900 seconds of the world's time the test fails with the player's story.
        while (!IsLastServed)
        {
            Assert.True(World.Time.Now < end, "The last drink is never served:\n" + player.Story);
            if (IsLastReadyAtBoard)
            {
                World.TapPlace(MakeZodiziController.Instance.Object.Position, 0.5);
                return;
            }

            if (!player.AnswerPopup() && !player.TakeStep())
                World.Advance(0.5);
        }
    }

    /// <summary>
    /// Takeout and help levels have their own calculation, and the other types share that of the
    /// day. Saving comes last, so that a later ComeHome finds this state stored.
    /// </summary>
    private void Open(GameTypeEnum type, int day = Day)
    {
        Start(isOnline: false);
        World.Seed(1);
        HouseSamples.House(day);

        if (type == CookingLevel)
            GameRule.Business.CalculateTakeout();
        else if (type == HelpLevel)
            GameRule.Business.CalculateFriendHelpLevel(new() { friendId = "8", level = Day });
        else
            GameRule.Business.CheckDayBegin(1);

        GameRule.Common.Day.InGame = true;
        Records.SavePlayerData();
        ClientDefineFunction.Save(Records.UserData!);
    }

    /// <summary>Closes the game, whatever it does, and starts it in the house.</summary>
    private void ComeHome(double wait)
    {
        Start(isOnline: false);
        var login = new LoginTool();
        login.LoadPresetResource();
        login.LoadResource();
        World.Scenes.LoadNow(House);
        World.Advance(wait);
    }
}
