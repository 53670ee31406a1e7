/*
 * Checks how the hall's ResourceManager turns table files into rows: their order, the sums it
 * works out, and what it makes of blank, broken or missing entries. A test hands small tables to
 * Use, which writes them to a temporary folder and makes a World over it; the Load calls then fill
 * members of ResourceManager.Instance, which the assertions read. So Use comes before the first
 * Load call, and some loads build on what earlier ones filled. The last test makes its own World
 * over the game's content instead.
 */
using ClientDefine.Editor;
using Engine;
using KVX;

namespace Game.Tests.Saves;

public sealed class HallTableTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private World? world;

    private static ResourceManager Tables => ResourceManager.Instance;

    public void Dispose()
    {
        // The world is null if a test failed before making one. It ends before the folder that it
        // reads from is deleted.
        world?.Dispose();
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Tables_come_in_the_order_that_they_are_shown_in()
    {
        Use(("cats.json", """{"datas":[{"id":"5","sort":2},{"id":"7","sort":1},{"id":"3","sort":1}]}"""),
            ("goods.json", """{"datas":[{"id":"100"},{"id":""},{"id":"9"},{"id":"10"}]}"""),
            ("zodizi_shop.json", """{"datas":[{"id":"x","level":4},{"id":"y","level":2}]}"""),
            ("guide_match_female.json", """{"datas":[{"step":3},{"step":1},{"step":2}]}"""),
            ("data_roles.json", """{"datas":[{"id":"0"},{"id":"00"},{"id":""},{"id":"12"}]}"""),
            ("evaluationCategory.json", """{"datas":[{"id":"2"},{"id":"1"}]}"""), ("fish.json", "{"), ("cat_fish.json", "{\n\"datas\":7}"));
        using var log = Log.Capture();

        Tables.LoadCat();
        Tables.LoadGoods();
        Tables.LoadZodiziShop();
        Tables.LoadMatchGuide(0);
        Tables.LoadRoles();
        Tables.LoadEvaluationCategory();
        Tables.LoadCloth();
        Tables.LoadFish();

        // Sorted by sort, then by id: 7 and 3 share sort 1, so 3 comes first, and 5 with sort 2 is
        // last.
        Assert.Equal("3,7,5", Ids(Tables.CatEditData));
        // Ids count as numbers here, as text order would put "10" and "100" before "9". The row
        // with the empty id is kept.
        Assert.Equal("9,,10,100", Ids(Tables.GoodsEditData));
        // The ids x and y are gone: a row is known by its level, as a guide row is by its step.
        Assert.Equal("2,4", Ids(Tables.ZodiziShopEditData));
        Assert.Equal("1,2,3", Ids(Tables.MatchGuideData));
        // Ids are compared as text: "0" and the empty id are dropped, while "00" stays.
        Assert.Equal("00,12", Ids(Tables.RoleEditData));
        Assert.Equal("2,1", Ids(Tables.EvaluationCategoryEditData));
        // Without a cloth file, and with a broken fish table, both tables are still there but have
        // no rows; Ids would throw on null.
        Assert.Equal("", Ids(Tables.ClothData) + Ids(Tables.FishEditData));
        // The one error names the second line, where datas is a number. The missing cloth file and
        // the broken fish.json add none.
        Assert.StartsWith("Config/cat_fish:2: ", Assert.Single(log.Errors));
    }

    [Fact]
    public void Levels_of_a_cat_add_up()
    {
        Use(("cat_level2.json",
            """{"datas":[{"id":"1","levelDatas":[{"exp":10,"star":1},{"exp":20,"star":2},"""
                + """{"exp":30}]},{"id":"2","levelDatas":[{"exp":5}]}]}"""));

        Tables.LoadCatLevel2();

        var levels = Tables.CatLevelEditData2!.datas[0].levelDatas;
        // sumExp adds up the levels before this one (0, 10, 10+20), but sumCurrentStar includes
        // the level's own stars (1, 1+2, 3+0, as a missing star is 0).
        Assert.Equal([(0, 1), (10, 3), (30, 3)], levels.Select(level => (level.sumExp, level.sumCurrentStar)));
        Assert.True(levels[1].IsLevel(10));
        Assert.Equal(0, Tables.CatLevelEditData2.datas[1].levelDatas[0].sumExp);
    }

    [Fact]
    public void Schedules_and_words_are_read_line_by_line()
    {
        // A line of schedule.txt needs five fields between semicolons. Blank lines are passed
        // over, and a line with four is reported and skipped.
        Use(("schedule.txt", "\r\n7;,,;,,;,;,\r\n3;12-15,101,12;,,;7,201;,\r\n1;2;3;4\r\n"),
            ("schedule2.txt", "12;5;3,1,;,\n12;2;,9,;4-5,2"),
            ("dirtyword.txt", "a, b,,c"), ("cat_position.txt", "1,2\n\n3,4\n"),
            ("zodizi.json", """{"datas":[{"id":"1","material":"茶","level":6}]}"""),
            ("data_roles.txt", """{"datas":[{"id":"12","like_addition_drink":"茶"}]}"""));
        using var log = Log.Capture();
        // Roles and drinks come first because the lock of a visit is worked out from both.
        Tables.LoadRoles();
        Tables.LoadZodizi();

        Tables.LoadSchedule();
        Tables.LoadSchedule2();
        Tables.LoadDirtyData();
        Tables.LoadCatPosition();

        Assert.Equal("Schedule line parse error:1;2;3;4", Assert.Single(log.Errors));
        Assert.Equal("3,7", Ids(Tables.ScheduleEditData));
        var day = Tables.ScheduleEditData!.datas[0];
        Assert.Equal("12,15", string.Join(',', day.stories.Single().roleIds));
        Assert.Equal("101", day.stories[0].storyId);
        Assert.Equal("12", day.stories[0].roleChange.Single());
        Assert.Equal("201", day.otherStories.Single().storyId);
        var visits = Tables.ScheduleBlockData!["12"];
        // Role 12 likes 茶, and the drink made with that material has level 6.
        Assert.Equal(6, visits.lockProperty);
        Assert.Equal(2, visits.datas[0].day);
        Assert.Equal(5, visits.datas[1].day);
        // The third field of the day 2 line, ",9,", names no role, which gives one empty id and
        // not an empty list.
        Assert.Equal("", visits.datas[0].story.roleIds.Single());
        // Words are split at commas: empty ones are dropped, but spaces stay. Positions below keep
        // an empty line in the middle, so the line numbers hold.
        Assert.Equal(["a", " b", "c"], Tables.DirtyData!);
        Assert.Equal(["1,2", "", "3,4"], Tables.CatPositionData!);
    }

    [Fact]
    public void Chapters_keep_their_lines_and_labels()
    {
        Use(("dialogues.txt", """
            <all><chapter><name>第一章</name><bg>room</bg><music/><dialogue>
            <block><role>C01</role><sentence>喵</sentence><uitype/></block><block/></dialogue></chapter><note/></all>
            """));

        Tables.LoadChapters();

        var chapter = ResourceManager.EditorCommon.GetChapterEditorDataById("第一章")!;
        Assert.Equal("room", chapter.idLabelDic["bg"]);
        Assert.Equal("", chapter.idLabelDic["music"]);
        // An empty uitype element gives -1, whereas a block without one keeps the default 0 and
        // null texts.
        Assert.Equal([("C01", "喵", -1), (null, null, 0)], chapter.dialogues.Select(line => (line.role_side, line.sentence, line.uitype)));
    }

    [Theory]
    [InlineData(true, "三天")]
    [InlineData(false, "两天")]
    public void A_role_has_the_words_of_the_day_that_was_played_last(bool isPlaying, string words)
    {
        Use(("schedule_word.json", """
            {"datas":[{"day":2,"visitorWords":[{"roleId":"A05","come":"两天"}]},{"day":3,"visitorWords":[{"roleId":"A05","come":"三天"}]}]}
            """));
        Tables.LoadWordSchedule();
        Tables.SavePlayerData(new ClientDefine.Store.Player { day_progress = 3, inGame = isPlaying }, pNeedReload: true);

        // With day_progress 3, day 3 counts as played only while the player is in the game;
        // otherwise day 2 was the last.
        Assert.Equal(words, ResourceManager.GetScheduleRoleWord("A05").come);
        Assert.Equal("", ResourceManager.GetScheduleRoleWord("A06").come);
    }

    [Fact]
    public void Saves_are_no_tables_where_the_game_is_started_in_the_player_s_folder()
    {
        world = new World(GameContent.Index, new ManualClock())
        {
            Platform = new PlatformServices(new DiskPlayerFiles(folder), new Device(new MemoryPlayerFiles())),
            Strict = true,
        };
        // Saves and tables share one folder, in which no table was written, so the rows have to
        // come from the game's content.
        ToolSettings.Current = new ToolSettings { TablesFolder = folder };
        Tables.LoadTaskData();

        Tables.LoadMainTask();

        Assert.NotEmpty(Tables.MainTaskData!.datas);
    }

    private static string Ids<T>(EditorData<T>? table) where T : KVX.Define.BaseProperty =>
        string.Join(',', table!.datas.Select(row => row.id));

    /// <summary>
    /// Call it once for each test, after which the Load calls can follow. Names carry their ending,
    /// since both .json and .txt tables are read.
    /// </summary>
    private void Use(params (string Name, string Text)[] tables)
    {
        Directory.CreateDirectory(Path.Combine(folder, "Config"));
        foreach (var (name, text) in tables)
        {
            File.WriteAllText(Path.Combine(folder, "Config", name), text);
        }

        world = new World(new ContentIndex(folder));
    }
}
