/*
 * Plays special levels from the house to their result, and checks that what is shown agrees with
 * what the player gains. The constructor prepares a house on day 60 and opens it; Enter goes
 * through the level's door, and Play lets a LevelPlayer work until the level scene is left or a
 * condition holds. Loading the house scene in the middle of a level stands for closing the game,
 * so OpenHouse followed by Enter tests resuming. The records behind Player, Match and Records
 * carry over between these steps, and tests must set them before entering.
 */
using ClientDefine;
using Gallery;
using KVX;
using QVFW;
using Review;
using ZodiziHouseScene;
using static GameTypeEnum;

namespace Game.Tests.Hall.Levels;

/// <summary>
/// Levels besides the days, played by the pointer alone from the house until their result is shown, or until the game is closed.
/// </summary>
public sealed class PlayedToTheEndTests : ShopStage
{
    private const int Day = 60, FewSteps = 5;
    private const double Longest = 900;

    private static Store.ZodiziMatch Match => Records.ZodiziMatchData!;

    /// <summary>
    /// True between the first and second cup of an order of two. With no visitor at the counter, or
    /// nothing received yet, the pattern fails and the result is false.
    /// </summary>
    private static bool IsOneCupLeft =>
        VisitorsController.Instance.cookVisitor?.customerInfo is { visitorInfo.foodCount: 2, receiveFoodInfo.cupInfos.Count: 1 };

    public PlayedToTheEndTests()
    {
        HouseSamples.House(Day);
        QVFW.SysConfig.NetOn = false;
        Records.PlayerCatData4!.adMatchLastShowTimestamp = GameRule.Time.currentStamp;
        Records.UserFriends!.friends = [new() { id = "100001", isRobot = 1, type = 1, day = 12 }];
        OpenHouse();
        // Set after the house has opened, as the starting value for the tests that check the price
        // of a level.
        Player.power = 20;
    }

    [Theory]
    [InlineData(ChallengeLevel, nameof(masterGameDialog))]
    [InlineData(CookingLevel, nameof(TakeoutWinResultDialog))]
    [InlineData(HelpLevel, nameof(HelpWinResultDialog))]
    public void What_a_level_shows_is_what_it_brings(GameTypeEnum type, string popup)
    {
        // Read before entering, so that the gain covers the whole way through the level.
        int coins = Player.allIncome;
        Enter(type);
        Play();
        var result = World.FindAll<Zodizi.BaseDialog>().Single(dialog => dialog.DialogClassName == popup);
        string words = Words(result.Object);
        // A challenge shows its gain one dialog later: the result is closed, and the words of the
        // gift dialog take the place of the first ones.
        if (type == ChallengeLevel)
        {
            Tap(result, "btn_close");
            words = Words(Open(Shown<masterGameGiftDialog>()).Object);
        }

        int gain = Player.allIncome - coins;
        Assert.True(gain > 0);
        Assert.Contains($"{gain}", words);
        if (type == CookingLevel)
        {
            Assert.Equal(2, Player.takeoutFreeTicketCount);
            // The space after the number keeps a longer one from matching, as "+1" would be found
            // in "+12".
            Assert.Contains($"+{Player.takeoutPopular} ", words);
        }
    }

    /// <summary>The game is closed after the first cup has been handed over, which is still there afterwards.</summary>
    [Theory]
    [InlineData(UnlockZodiziLevel, nameof(ChallengWinResultDialog))]
    [InlineData(ChallengeLevel, nameof(masterGameDialog))]
    public void An_order_of_two_cups_can_be_left_after_the_first(GameTypeEnum type, string popup)
    {
        Enter(type, twoCups: true);
        Play(() => IsOneCupLeft);
        string said = "";
        // Bubbles come and go, so their texts are gathered once a second for eight seconds instead
        // of being read once.
        for (int second = 0; second < 8; second++)
        {
            World.Advance(1);
            said += string.Concat(World.FindAll<BubbleText>().Select(bubble => bubble.showString));
        }

        Assert.Contains("下一杯 还没好吗", said);

        OpenHouse();
        Enter(type, twoCups: true);
        // Checked straight after entering, before a step is played, so the first cup can only come
        // from the saved level.
        Assert.True(IsOneCupLeft);
        Play();
        Assert.Contains(World.FindAll<Zodizi.BaseDialog>(), dialog => dialog.DialogClassName == popup);
    }

    [Fact]
    public void A_match_counts_the_steps_that_are_left()
    {
        BeginRound();
        Enter(GameMatchLevel);
        Play();
        var score = Assert.Single(Match.scoreHistorys);
        Assert.True(score.scores > 0);
        Assert.Contains($"{score.scores}", Words(Shown<MatchWinResultDialog>().Object));
        Assert.Equal(0, Records.GameCache!.DayResult_Match!.gameover_state);
    }

    /// <summary>In older versions of the game the house handed the score in, and the game may have been closed before.</summary>
    [Theory]
    [InlineData("", "501", 1)]
    [InlineData("", "", 0)] // The next round has begun, and the player has no room there.
    [InlineData(", \"isHandedIn\": true", "501", 0)] // The server has it already.
    public void A_match_level_hands_its_score_in_once(string note, string room, int scores)
    {
        BeginRound();
        // Together with the note this decides the row: a score is expected only with a room and
        // without the mark that it was handed in.
        Match.roomId = room;
        Match.levelIds = ["2", "3"];
        Player.inGame = true;
        // With two dollar signs only double braces are filled in, so the single ones stay JSON.
        // The note is either empty or one more property after the score.
        ZRK_Files.Write(ResourceManager.GameStore.GetMatchDayResultPath(),
            $$"""{"day": 3, "gameMatchWinResultData": {"score": 900{{note}}}, "gameover_state": 1}""");
        // The second round reads the same file and opens the house again. The count must not grow,
        // which shows that a score is handed in no more than once.
        for (int start = 0; start < 2; start++)
        {
            Records.GameCache!.LoadMatchDayResult();
            OpenHouse();
            Assert.Equal(scores, Match.scoreHistorys.Count);
        }

        // Passes on an empty list too, so it serves the rows without a score. The saved day is 3,
        // but the score must be filed under level 2.
        Assert.All(Match.scoreHistorys, score => Assert.Equal("2: 900", $"{score.gk}: {score.scores}"));
    }

    [Theory]
    [InlineData(CookingLevel, 3, 0)]
    [InlineData(CookingLevel, 0, 2)]
    [InlineData(HelpLevel, 3, 0)]
    [InlineData(GameMatchLevel, 3, 0)]
    public void A_level_during_which_the_game_is_closed_keeps_its_price(GameTypeEnum type, int freeOrders, int tickets)
    {
        Player.takeoutFreeTicketCount = freeOrders;
        Player.bag.ownedTakeoutTicket = tickets;
        Enter(type);
        new LevelPlayer(World).AnswerPopup();
        World.Advance(3);
        OpenHouse();
        // Takeout orders take no power and leave the 20; the others cost 5 and leave 15.
        Assert.Equal(type == CookingLevel ? 20 : 15, Player.power);
        // Free orders and tickets are added up, so it does not matter which of them paid. Takeout
        // uses one: 3 + 0 becomes 2, and 0 + 2 becomes 1.
        Assert.Equal(freeOrders + tickets - (type == CookingLevel ? 1 : 0), Player.takeoutFreeTicketCount + Player.bag.ownedTakeoutTicket);
    }

    [Theory]
    [InlineData(NormalLevel, true)]
    [InlineData(ChallengeLevel, false)]
    [InlineData(GameMatchLevel, false)]
    public void Only_a_days_board_explains_the_days_pieces(GameTypeEnum type, bool isExplained)
    {
        HallLevelSamples.Level(type, 12);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        Assert.Equal(isExplained, CatsController.Instance.ShowIntroductionIfNeeded(CatsController.LevelIntroduction));
    }

    private static void BeginRound()
    {
        Match.issueId = Match.rankIssueId = "5";
        Match.matchStatus = MatchStatus.Matching;
        // The round began a little before now and ends well after it, so the current time lies
        // inside while the level is played.
        Match.matchBeginTimestamp = $"{GameRule.Time.current - 1000}";
        Match.matchEndTimestamp = $"{GameRule.Time.current + 90_000}";
    }

    private void OpenHouse()
    {
        // The scene is loaded at once from wherever the test stands, without leaving the level
        // properly. The time afterwards lets the house start up and deal with saved results.
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(8);
    }

    /// <param name="twoCups">Whether the last visitor orders two, in a lesson or challenge.</param>
    private void Enter(GameTypeEnum type, bool twoCups = false)
    {
        LevelDoor.Enter(World, type, twoCups);
        Assert.Equal(GameManager.LevelSceneName, World.Scenes.Active.Name);
    }

    /// <summary>Plays with guests who wait as long as it takes.</summary>
    /// <param name="isEnough">Ends it before the level does.</param>
    private void Play(Func<bool>? isEnough = null)
    {
        var player = new LevelPlayer(World);
        double end = World.Time.Now + Longest;
        while (World.Scenes.Active.Name == GameManager.LevelSceneName)
        {
            // Uses the deadline and the player's story as LevelPlayer.Play does. The loop is
            // written out here because it must also add steps and be able to stop early.
            Assert.True(World.Time.Now < end, player.Story);
            if (isEnough?.Invoke() == true)
                return;

            bool isAnswered = player.AnswerPopup();
            bool isAtBoard = GameController.Instance.GetGameState() == GameStateEnum.Playing;
            // Steps are added as soon as fewer than five are left, for instance at 4, so that a
            // long level is not lost for want of steps. This applies at the board only, where a
            // visitor's steps count.
            if (isAtBoard && VisitorsController.Instance.GetGameVisitorStep() < FewSteps)
                HallLevelSamples.AddSteps(FewSteps);
            if (!isAnswered && !player.TakeStep())
                World.Advance(0.5);
        }

        // Gives the result dialogs time to appear. An early end returns above and skips this,
        // leaving the level as it stands.
        World.Advance(8);
    }
}
