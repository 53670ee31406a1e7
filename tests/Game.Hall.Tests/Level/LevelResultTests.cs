/*
 * Tests how a finished, lost or left level is written down: the day's result, the player's power
 * and drinks, the archive to resume from, and the small note files. Begin starts a level on the
 * current session without playing it, the tests feed in results by hand, and SaveDayCache or one
 * of the archive methods settles them. ResultOf picks the record that belongs to a kind of level,
 * and ObjectOf reads a note back from its file. Session, Player and Records are shared, so a
 * second Begin within a test goes on with the same player.
 */
using Gallery;
using GameScene;
using KVX;
using QVFW;
using static Definition.Store;

namespace Game.Tests.Hall.Levels;

/// <summary>What a level writes down for the house, and what it keeps for itself.</summary>
public sealed class LevelResultTests : PopupStage
{
    /// <summary>
    /// File names without folder or ending. The full deletion keeps only the last of them, as the
    /// test on left levels checks.
    /// </summary>
    private static readonly string[] notes =
        ["level4TipHelp", "customer", "IntroductionSkillFinished", "IntroductionLevelFinished", "advanceLevel4Win"];

    private static GameController Session => GameController.Instance;

    private static ResourceManager.GameStore Store => Records.GameCache!;

    [Theory]
    [InlineData(GameTypeEnum.NormalLevel, 13, 1, 240, 5, 0)]
    [InlineData(GameTypeEnum.UnlockZodiziLevel, 13, 1, 0, 2, 0)]
    [InlineData(GameTypeEnum.ChallengeLevel, 12, -2, 0, 0, 3)]
    [InlineData(GameTypeEnum.HelpLevel, 12, 1, 340, 5, 0)]
    [InlineData(GameTypeEnum.CookingLevel, 12, 1, 15, 0, 0)]
    [InlineData(GameTypeEnum.GameAdvancedLevel, 12, 1, 0, 0, 0)]
    [InlineData(GameTypeEnum.GameMatchLevel, 12, 1, 0, 0, 0)]
    public void Each_kind_of_level_settles_in_its_own_record(GameTypeEnum type, int day, int outcome, int income, int power, int cause)
    {
        // The same results are fed to each kind of level, whether it uses them or not. A row
        // passes only if its kind picks out its own share and ignores the rest.
        Begin(type, 12);
        Player.bag.ownedZodizi = [new() { id = GameRule.Business.GetZodiziIdByLevel(12), isNew = true }];
        Session.LevelRow!.master_passScore = 90;
        Player.power = 10;
        Session.UpdateWinResults(new() { roleId = "A01", coin = 1 }, 100, 90);
        // Same roleId as the call before. A normal level keeps one customer with the later coin 2,
        // and its income of 240 is 300 - 60 from this call alone.
        Session.UpdateWinResults(new() { roleId = "A01", coin = 2 }, 300, 60);
        // The three scores add up to 245, a third of which is 81.67; the expected final score is
        // "81", without the fraction. That is below the pass score of 90, so the challenge settles
        // as -2 although Win is passed in.
        foreach (string score in (string[])["80", "95", "70"])
            Session.UpdateChallengeWinResults(new() { customerId = "P" + score, score = score });

        Session.UpdateCookingWinResults(new() { customerId = "1", cupPrice = 30, cost = 10, heat = 3 });
        Session.UpdateCookingWinResults(new() { customerId = "2", cupPrice = 20, cost = 5, heat = -10, chargeback = 1 });
        // The steps left add up to 8, and the match is expected to score ten times that, 80.
        foreach (int steps in (int[])[3, 0, 5])
            Session.g_archiving!.gameVisitors.Add(new() { visitorInfo = new(), currentStep = steps });

        Session.SaveDayCache(GameStateEnum.Win);
        var result = ResultOf(type);
        Assert.Equal(day, result.day);
        Assert.Equal(outcome, result.gameover_state);
        Assert.Equal(income, result.dayIncome);
        // The rows give the gain in power on top of the 10 set above: 5 for normal and help
        // levels, 2 for a lesson, nothing for the others.
        Assert.Equal(10 + power, Player.power);
        Assert.Equal(cause, Session.failedCause);
        Assert.Equal(type == GameTypeEnum.ChallengeLevel ? "81" : "0", result.masterWinResults.finalScore);
        Assert.Equal(type == GameTypeEnum.GameMatchLevel ? 80 : null, result.gameMatchWinResultData?.score);
        if (type == GameTypeEnum.NormalLevel)
            Assert.Equal(2, Assert.Single(result.winResults.customerList).coin);
    }

    [Fact]
    public void Each_passed_lesson_of_a_drink_brings_power_also_when_it_has_cost_none()
    {
        Begin(GameTypeEnum.UnlockZodiziLevel, 5);
        Player.bag.ownedZodizi = [new() { id = GameRule.Business.GetZodiziIdByLevel(5), isNew = false }];
        Player.power = 10;
        // Makes sure that the lesson is free to start, so the 12 below is a real gain of 2 and no
        // refund.
        Assert.Equal(0, CatsController.PriceOfStart(usePower: true));
        Session.SaveDayCache(GameStateEnum.Win);
        Assert.Equal(12, Player.power);
    }

    [Fact]
    public void A_lost_drink_is_marked_until_it_is_learned()
    {
        Begin(GameTypeEnum.UnlockZodiziLevel, 5);
        var drink = new ClientDefine.Store.ZodiziOwnedInfo { id = GameRule.Business.GetZodiziIdByLevel(5) };
        // Another drink carries the mark at first. Losing must move it, so that one drink at most
        // is marked, which the pair false, true shows.
        Player.bag.ownedZodizi = [new() { id = "1", isLastFailed = true }, drink];
        Session.SaveDayCache(GameStateEnum.Failed);
        Assert.Equal([false, true], Player.bag.ownedZodizi.Select(owned => owned.isLastFailed));
        Session.SaveDayCache(GameStateEnum.Win);
        // The variable still refers to the object in the bag, so it shows the change made by the
        // win.
        Assert.False(drink.isLastFailed);
        Assert.False(drink.isNew);
    }

    [Fact]
    public void The_first_days_cost_and_bring_no_power()
    {
        Begin(GameTypeEnum.NormalLevel, 2);
        Player.power = 10;
        // On day 2 both calls must leave the 10 untouched. On day 3 the same deduction counts, 10
        // - 5 = 5, which puts the border between the two days.
        Session.DeletePower(5);
        Session.AddPower();
        Assert.Equal(10, Player.power);
        Begin(GameTypeEnum.NormalLevel, 3);
        Session.DeletePower(5);
        Assert.Equal(5, Player.power);
    }

    [Fact]
    public void A_lesson_that_was_left_is_not_offered_again_as_it_begins_afresh()
    {
        Begin(GameTypeEnum.NormalLevel, 2);
        Session.SaveArchiving2Config(sync: false);
        // Zero is the answer for no archive to resume.
        Assert.Equal(0, GameController.GetArchivingLevel(GameTypeEnum.NormalLevel));
    }

    [Fact]
    public void An_archive_is_written_as_it_was_and_a_deleted_one_stays_away()
    {
        Begin(GameTypeEnum.NormalLevel, 12);
        GameManager.Instance.CurrentSceneName = GameManager.LevelSceneName;
        Session.SaveArchiving(ArchivingEnum.ShownedAD);
        Session.SaveArchiving2Config(sync: false);
        // Changes the live archive after it was saved. Reading 12 and not 99 proves that the save
        // holds the state at the time of the call.
        Session.g_archiving!.day = 99;
        Assert.Equal(12, GameController.GetArchivingLevel(GameTypeEnum.NormalLevel));
        Assert.False(Session.IsNeedShowADIfNoStepFailed4NormalLevel());
        Session.SaveArchiving2Config(sync: false);
        Session.DeleteArchiving(sync: false);
        // A save right after the deletion must not bring the archive back. The clock is advanced
        // before the check, so that work put off until later would show as well.
        Session.SaveArchiving2Config(sync: false);
        World.Advance(0.1);
        Assert.Equal(0, GameController.GetArchivingLevel(GameTypeEnum.NormalLevel));
    }

    [Fact]
    public void Left_levels_are_forgotten_by_chapter_and_a_damaged_one_takes_nothing_with_it()
    {
        string folder = $"GameData/{Player.curChapterNo}/";
        // The range leaves out the first enum value and writes a readable archive of day 4 for
        // each of the others.
        foreach (var type in Enum.GetValues<GameTypeEnum>()[1..])
            ZRK_Files.Write(LevelFiles.ArchiveOf(type), """{"day": 4}""");
        foreach (string note in notes)
            ZRK_Files.Write($"GameData/{note}.json", "[]");

        // Cut off in the middle, and written after the loop so that it replaces the good archive.
        // Reading it must give 0 and remove the file, while the normal level's archive stays
        // readable.
        ZRK_Files.Write(folder + "unlockarchiving.json", """{"day": 4, "ma""");
        Assert.Equal(0, GameController.GetArchivingLevel(GameTypeEnum.UnlockZodiziLevel));
        Assert.False(ZRK_Files.IsFileExists(folder + "unlockarchiving.json"));
        Assert.Equal(4, GameController.GetArchivingLevel(GameTypeEnum.NormalLevel));

        GameController.DeleteAllGameArchiving(onlyArchiving: true);
        // The match level is the one archive that outlives the deletion by chapter.
        Assert.Equal([GameTypeEnum.GameMatchLevel],
            Enum.GetValues<GameTypeEnum>().Where(type => GameController.GetArchivingLevel(type) == 4));
        Assert.All(notes, note => Assert.True(ZRK_Files.IsFileExists($"GameData/{note}.json")));
        GameController.DeleteAllGameArchiving(onlyArchiving: false);
        Assert.Equal(["advanceLevel4Win"], notes.Where(note => ZRK_Files.IsFileExists($"GameData/{note}.json")));
    }

    [Fact]
    public void Levels_remember_their_failures_lessons_and_customers()
    {
        // Broken JSON in each note: the calls below must cope with it and start from an empty
        // record.
        foreach (string note in notes)
            ZRK_Files.Write($"GameData/{note}.json", "[{");

        Begin(GameTypeEnum.GameAdvancedLevel, 3);
        Session.SaveFailedLevel(7, reducePower: true);
        // A failure without reducePower is not counted. After this call level 7 stands at one
        // failure, and only the next call with true brings it to two, in the same single entry.
        Session.SaveFailedLevel(7, reducePower: false);
        Assert.True(Session.IsFailedLevel(7, 1));
        Assert.False(Session.IsFailedLevel(7, 2));
        Assert.False(Session.IsFailedLevel(8, 1));
        Session.SaveFailedLevel(7, reducePower: true);
        Assert.True(Session.IsFailedLevel(7, 2));
        Assert.Single(ObjectOf<List<Level4TipHelp>>("level4TipHelp"));

        Session.SaveAdvancedLevelData(3, 2);
        // A lower value after a higher one must not overwrite it: 2 can still be skipped, 3
        // cannot.
        Session.SaveAdvancedLevelData(3, 1);
        Assert.True(Session.IsCanSkip4AdvancedLevel(3, 2));
        Assert.False(Session.IsCanSkip4AdvancedLevel(3, 3));

        Session.g_archiving!.cookVisitors = [new() { visitorInfo = new() { customerId = "A01" }, like = 30 }];
        Session.SaveCustomerData(sync: true);
        // Saving the same customer again replaces the value in the one entry. The result is 40,
        // neither 30 + 40 nor a second entry.
        Session.g_archiving.cookVisitors[0].like = 40;
        Session.SaveCustomerData(sync: true);
        var customer = Assert.Single(ObjectOf<List<CustomerData>>("customer")!);
        Assert.Equal("A01", customer.customerId);
        Assert.Equal(40, customer.likeValue);
    }

    private static T ObjectOf<T>(string note) where T : class => Engine.ObjectJson.Read<T>(ZRK_Files.Read($"GameData/{note}.json"))!;

    private static DayCache ResultOf(GameTypeEnum type) => type switch
    {
        GameTypeEnum.UnlockZodiziLevel => Store.DayResult_Zodizi!,
        GameTypeEnum.ChallengeLevel => Store.DayResult_Master!,
        GameTypeEnum.HelpLevel => Store.DayResult_Help!,
        GameTypeEnum.CookingLevel => Store.DayResult_Takeout!,
        GameTypeEnum.GameAdvancedLevel => Store.DayResult_Advanced!,
        GameTypeEnum.GameMatchLevel => Store.DayResult_Match!,
        _ => Store.DayResult!,
    };

    private static void Begin(GameTypeEnum type, int level)
    {
        // The player is made only when there is no level data yet. A later Begin therefore keeps
        // what the test has set, such as the power in the test on the first days.
        if (Records.LevelData == null)
            HallPlayer.Make();

        Session.StartPlayGame(type, level, -1);
    }
}
