/*
 * Starts levels through the game controller and checks what it takes over from files on disk: the
 * archive of an unfinished level, the list of lost levels and the outcome of the last day. Tests
 * write those files first and then call StartPlayGame, which decides between going on and starting
 * afresh. The board and the clock are examined after such a start. The constructor loads the
 * player's data and caches, on which the archive paths and the stored outcomes depend.
 */
using Engine;
using Game.Tests.Hall.Board;
using KVX;
using QVFW;

namespace Game.Tests.Hall;

public sealed class LevelStartTests : IDisposable
{
    /// <summary>
    /// This is an archive that can be continued: it has a day, a time of 70 and a map with one
    /// filled cell. The rows below spoil one of these at a time or use it for another day or type.
    /// </summary>
    private const string Day12 = """{"day": 12, "gameTime": 70, "map": {"gridMaps": [{"tile": 3}]}}""";

    private readonly LogCapture log = Log.Capture();
    private readonly FormStage stage = new(GameContent.Index);
    private readonly GameController level = GameController.Instance;

    public LevelStartTests()
    {
        ResourceManager.Instance.LoadPlayerData();
        ResourceManager.Instance.LoadCaches();
    }

    /// <summary>
    /// The folder is built from the player's current chapter on each read, so it needs the player
    /// data that the constructor loads.
    /// </summary>
    private static string Chapter => $"GameData/{ResourceManager.Instance.PlayerData!.curChapterNo}/";

    public void Dispose()
    {
        stage.Dispose();
        log.Dispose();
    }

    /// <summary>
    /// An archive goes on only if its day fits and its map can be read; cut JSON, a missing map or
    /// a map with one empty cell starts afresh. A match level never resumes in these rows. For an
    /// unlock level, an entry for its own number with isTiped 0 discards the archive, while one
    /// that leaves isTiped out does not.
    /// </summary>
    [Theory]
    [InlineData(GameTypeEnum.NormalLevel, 12, "archiving.json", Day12, "", true)]
    [InlineData(GameTypeEnum.NormalLevel, 13, "archiving.json", Day12, "", false)]
    [InlineData(GameTypeEnum.NormalLevel, 12, "archiving.json", """{"day": 12, "gameTime": 70}""", "", false)]
    [InlineData(GameTypeEnum.NormalLevel, 12, "archiving.json", """{"day": 12, "ma""", "", false)]
    [InlineData(GameTypeEnum.NormalLevel, 2, "archiving.json", """{"day": 2, "map": {"gridMaps": [{}]}}""", "", false)]
    [InlineData(GameTypeEnum.GameMatchLevel, 12, "gameMatchLevelarchiving.json", Day12, "", false)]
    [InlineData(GameTypeEnum.UnlockZodiziLevel, 12, "unlockarchiving.json", Day12, """[{"level": 12, "isTiped": 0}]""", false)]
    [InlineData(GameTypeEnum.UnlockZodiziLevel, 12, "unlockarchiving.json", Day12, """[{"level": 12}, {"level": 4, "isTiped": 1}]""", true)]
    public void A_level_goes_on_only_from_a_whole_archive_of_its_own_day(
        GameTypeEnum type, int day, string file, string archive, string lostLevels, bool goesOn)
    {
        ZRK_Files.Write(Chapter + file, archive);
        ZRK_Files.Write("GameData/level4TipHelp.json", lostLevels);
        level.StartPlayGame(type, day, -1);
        Assert.Equal(goesOn, level.IsPlayByArchiving);
        // An archive that isn't used is deleted at the start, so the file exists exactly when the
        // level goes on. The day is set either way, and the time is 70 or 0.
        Assert.Equal(goesOn, ZRK_Files.IsFileExists(Chapter + file));
        Assert.Equal(day, level.g_archiving!.day);
        Assert.Equal(goesOn ? 70 : 0, level.PlayGameTime);
    }

    /// <summary>Only the start of another drink replaces the level that was left. Drink 1 and a lost drink 5 are lessons.</summary>
    [Theory]
    [InlineData(5, "")]
    [InlineData(1, "")]
    [InlineData(5, """[{"level": 5}]""")]
    public void Turning_back_from_another_drink_keeps_the_level_that_was_left(int drink, string lostLevels)
    {
        ZRK_Files.Write(Chapter + "unlockarchiving.json", Day12);
        ZRK_Files.Write("GameData/level4TipHelp.json", lostLevels);
        level.StartPlayGame(GameTypeEnum.UnlockZodiziLevel, drink, -1);
        level.TurnBack();
        Assert.Equal(12, GameController.GetArchivingLevel(GameTypeEnum.UnlockZodiziLevel));
    }

    [Fact]
    public void The_board_is_that_of_the_level_or_the_one_that_was_left()
    {
        level.StartPlayGame(GameTypeEnum.NormalLevel, 12, -1);
        var grid = PlainBoard.InScene();
        grid.InitCells();
        int places = grid.cells.Count(cell => cell.Object.ActiveSelf);
        Assert.False(grid.isChallenge);
        // The grid has 56 cells, and a cell that is not a place of the level gets a piece of
        // background instead, so active places and background children add up to 56.
        Assert.Equal(56 - places, grid.GridBG!.Children.Count);
        Assert.Contains(grid.cells, cell => cell.GetCellType(0) > 0);

        const string Places = """[{"map": 1, "tile": 3, "tileLevel": 2, "extraInfo": "x"}, {}]""", Rates = """[{"currentValue": "0.5"}]""";
        // With two dollar signs, doubled braces enclose a value and single ones are JSON. The
        // spaces between the last braces keep the JSON's own from running into those of the
        // inserted value.
        ZRK_Files.Write(Chapter + "archiving.json", $$"""{"day": 12, "map": {"gridMaps": {{Places}}, "mapAddCellInfos": {{Rates}} } }""");
        level.StartPlayGame(GameTypeEnum.NormalLevel, 12, -1);
        grid = PlainBoard.InScene();
        grid.InitCells();
        Assert.Equal("0 m2", grid.Show());
        Assert.Equal("x", grid.cells[0].GetCellExtraInfo());
        Assert.False(grid.cells[1].Object.ActiveSelf);
        Assert.Equal("0.5", Assert.Single(grid.mapAddCellInfos).currentValue);

        grid.ColorCell(grid.cells[8].Place, System.Numerics.Vector4.Zero);
        // Each of the 56 hexagons has six triangles, 336 in all. Colouring one cell changes 6 × 3
        // = 18 corners, so corners are not shared with neighbours.
        Assert.Equal(56 * 6, grid.hexMesh!.hexMesh!.TriangleCount);
        Assert.Equal(18, grid.hexMesh.colors.Count(color => color.W == 0));
    }

    [Fact]
    public void A_new_day_wipes_the_last_outcome_of_its_own_kind_only()
    {
        var store = ResourceManager.Instance.GameCache!;
        store.SaveDayResult(new() { day = 8, gameover_state = 1 });
        store.SaveMasterDayResult(new() { day = 3, gameover_state = -2, day_Display = 3 });
        level.StartPlayGame(GameTypeEnum.ChallengeLevel, 4, -1);
        // Both outcomes are loaded again, so the assertions see what the start has stored. The
        // challenge level resets day and state of its own outcome but keeps day_Display.
        store.LoadDayResult();
        store.LoadMasterDayResult();
        Assert.Equal(4, store.DayResult_Master!.day);
        Assert.Equal(0, store.DayResult_Master.gameover_state);
        Assert.Equal(3, store.DayResult_Master.day_Display);
        Assert.Equal(8, store.DayResult!.day);
        Assert.Equal(1, store.DayResult.gameover_state);
    }

    [Fact]
    public void The_clock_counts_each_second_once_until_the_level_is_left()
    {
        // Instance is read for its side effect, so that the timers exist before the level starts.
        _ = TimerManager.Instance;
        GameManager.Instance.CurrentSceneName = GameManager.LevelSceneName;
        level.StartPlayGame(GameTypeEnum.NormalLevel, 12, -1);
        // The second start must replace the first one's clock; two clocks would count about 20 in
        // ten seconds, not 9 to 11.
        level.StartPlayGame(GameTypeEnum.NormalLevel, 12, -1);
        stage.World.Advance(10);
        int played = level.PlayGameTime;
        Assert.InRange(played, 9, 11);

        GameManager.Instance.CurrentSceneName = "ZodiziHouseScene";
        stage.World.Advance(2);
        // Coming back to the level scene's name alone does not revive the clock once it has seen
        // another scene.
        GameManager.Instance.CurrentSceneName = GameManager.LevelSceneName;
        stage.World.Advance(2);
        Assert.Equal(played, level.PlayGameTime);
    }
}
