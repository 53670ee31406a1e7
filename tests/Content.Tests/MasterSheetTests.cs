/*
 * Tests the sheet that describes levels in rows and drawings, both with the game's own plan and
 * with small ones written to a temporary folder. Check writes the two text files and hands them to
 * SheetCheck, whose Faults and Boards the tests then read. Two further tests play the finished
 * levels: the lessons must yield all their stars, and few levels may be lost for the sake of one
 * cell.
 */
using Levels;
using MatchBoard;

namespace Game.Tests.Content;

/// <summary>The plan of the match-3 levels: what its rows come to, and how it names what can't be.</summary>
public sealed class MasterSheetTests : IDisposable
{
    /// <summary>
    /// One row of a drawing, nine cells wide, with nothing special in it.
    /// </summary>
    private const string Plain = ".........";

    /// <summary>
    /// xUnit creates the class anew for each test and disposes it afterwards, so no test sees
    /// another's files.
    /// </summary>
    private readonly string folder = Directory.CreateTempSubdirectory("sheet").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void EachBoardOfTheGameIsTheOneThatItsRowDescribes()
    {
        var check = new SheetCheck(MasterSheet.Load());

        Assert.Empty(check.Faults);
        foreach (var (level, board) in check.Boards)
            Assert.True(board.maps == MapBoards.Read(level).maps && board.need == MapBoards.Read(level).need,
                $"Level {level} isn't as its row says: run \"Levels boards {level} {level}\", or \"Levels guild\" for those of the guild");
    }

    /// <summary>The hand leads through most of a lesson, so a star that is missed there is nobody's fault.</summary>
    [Fact]
    public void WhoeverFollowsALessonGetsAllStars()
    {
        var tables = new LevelTables(new Economy.Content(Economy.Content.Find()));
        // Lessons are taken to run from level 1 without a gap: the loop ends at the first level
        // that isn't one.
        for (int level = 1; Difficulty.IsLesson(level); level++)
        {
            var row = tables.Rows[level - 1];
            long[] stars = [.. row.Numbers("starScore").Select(score => (long)score)];
            var trial = new Trial(new LevelPlan(MapBoards.Read(level)), Demand.For(tables, level), games: 20);

            // The share is 1 only if all 20 games reach three stars. With 19 it would be 0.95 and
            // the level fails.
            Assert.True(trial.ShareOfThreeStars((int)row.Number("step"), stars) == 1, $"Level {level} keeps a star back");
        }
    }

    /// <summary>"Levels corners" names the cells.</summary>
    [Fact]
    public void HardlyAnyLevelIsLostForOneCell()
    {
        int[] lost = new Corners(new Economy.Content(Economy.Content.Find())).FindQuickly();

        // A few such levels are allowed, up to Corners.Most.
        Assert.True(lost.Length <= Corners.Most, $"Lost games nearly always leave the same cell in level {string.Join(", ", lost)}");
    }

    /// <summary>
    /// The first row is sound and must give no fault; the others vary it. The drawing has nine
    /// letters a, which become the listed piece, so "need=61:30" finds only 9. Rows with a line
    /// break hold two levels, to test rules between neighbours.
    /// </summary>
    [Theory]
    [InlineData("70 | idea | wall | 61 | normal | pieces", "")]
    [InlineData("70 | idea | wall | 61 | normal", "level 70 has 5 members")]
    [InlineData("70 | idea | wall | 61 | tough | pieces", "\"tough\" is none of lesson")]
    [InlineData("70 | idea | wall | 61 | normal | pieces | colors=4", "nobody knows what \"colors=4\" means")]
    [InlineData("70 | idea | gate | 61 | normal | pieces", "there is no drawing \"gate\"")]
    [InlineData("70 | idea | wall | 61 71 | normal | pieces", "has the letters a, the row 2 pieces")]
    [InlineData("70 | idea | wall | 66666 | normal | pieces", "there is no piece 66666")]
    [InlineData("70 | idea | wall | 1011 | normal | pieces", "takes a square of four letters")]
    [InlineData("70 | idea | wall | 61 | normal | pieces | need=61:30", "only 9 can be had")]
    [InlineData("69 | idea | wall | 61 | easy | both | falls=53:1 falls=71:1 need=61 need=53 need=71", "than the 2 for which")]
    [InlineData("70 | idea | wall | 61 | normal | pieces | outline=round/plain/bite", "would cut off what lies at column 1, row 5")]
    [InlineData("70 | idea | wall | 41 | normal | pieces", "which level 71 explains")]
    [InlineData("302 | idea | wall | 42 | normal | pieces", "has 42, which level 361 explains")]
    [InlineData("71 | idea | wall | 61 | lesson | pieces", "must have that very piece")]
    [InlineData("70 | idea | wall | 61 | normal | pieces | falls=71:1 need=71:9 need=61:0", "less than half of what bees fly to")]
    [InlineData("70 | idea | wall | 61 | hard | pieces\n71 | idea | wall | 41 | peak | pieces", "a level to rest belongs between")]
    [InlineData("70 | idea | wall | 61 | normal | pieces\n72 | idea | wall | 61 | easy | pieces", "have the same board")]
    public void AFaultNamesItsRow(string rows, string fault)
    {
        var faults = Check(rows, "wall: A wall", Plain, Plain, Plain, Plain, "aaaaaaaaa", Plain, Plain, Plain, Plain).Faults;

        // Other faults may turn up beside the expected one. It is enough that one names the file
        // Map.txt and contains the words.
        if (fault == "")
            Assert.Empty(faults);
        else
            Assert.Contains(faults, said =>
                said.StartsWith("Map.txt:", StringComparison.Ordinal) && said.Contains(fault, StringComparison.Ordinal));
    }

    [Fact]
    public void ADrawingBecomesABoard()
    {
        // The letters stand for the listed pieces in order: a is 61, b is "*", c is 1001 and d is
        // 1070. A capital is the stronger form, so A becomes 62 and B has two layers of ice.
        var board = Check("300 | idea | all | 61 * 1001 1070 | normal | both | column=9:32 falls=33:2 need=1070",
            "all: All signs", "###......", "1.5r.....", "aAbB.....",
            "cc.......", "cc.......", "...dddd..", Plain, Plain, Plain).Boards[300];
        var plan = new LevelPlan(board);

        // The drawing is written from the top but y counts from the bottom, so its first row is y
        // = 8. Digits 1 to 5 become colours 0 to 4, a square has its code in the lower left cell,
        // and the four letters d turn 1070 into 1074.
        Assert.Equal([Codes.Blank, 0, 4, Codes.RowClearer, 61, 62, 1001, 1074], new (int X, int Y)[]
        {
            (0, 8), (0, 7), (2, 7), (3, 7), (0, 6), (1, 6), (0, 4), (3, 3),
        }.Select(at => plan.Cells[at.X, at.Y].Value));
        Assert.Equal([1, 2], [plan.Cells[2, 6].Ice, plan.Cells[3, 6].Ice]);
        // The corner above is cut off by "#", so pieces enter the column one cell lower.
        Assert.True(plan.Cells[0, 7].IsEntrance);
        // One a and one A make two of 61, and b and B two of "*". The row of d is a single piece,
        // wished for as 1050.
        Assert.Equal("61,2#*,2#1050,1", board.need);
        // Columns count from 1 in the sheet and from 0 in the plan, so column=9 is found at 8.
        Assert.Equal(Codes.Flyer, plan.FixedRefills[8]);
        Assert.Equal(2, plan.Pool.Count(piece => piece == Codes.Bomb));
    }

    /// <summary>
    /// The first line of a drawing is its name and title, and the nine rows of the board follow
    /// from the top.
    /// </summary>
    private SheetCheck Check(string rows, params string[] drawing)
    {
        File.WriteAllText(Path.Combine(folder, "Map.txt"), rows);
        File.WriteAllLines(Path.Combine(folder, "Map.boards.txt"), drawing);
        return new SheetCheck(new MasterSheet(folder));
    }
}
