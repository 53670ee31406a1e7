/*
 * Checks the idea of a day, a short text on a sign that comes with the first visitor, goes by
 * itself and can be read again at the lamp. The tests start a level by samples, load its scene,
 * choose the cats and compare Read with the row of the level table or with the idea in the saved
 * level. The idea has to wait for notices and introduction cards, survives a level that is
 * continued, and binds the hints of the board. Time matters throughout, since the sign is visible
 * for a few seconds only.
 */
using Gallery;
using GameScene;

namespace Game.Tests.Hall.Levels;

public sealed class DayIdeaTests : PopupStage
{
    // Until a player is taken to be stuck.
    private const int LongEnough = 40;

    [Theory]
    [InlineData(GameTypeEnum.NormalLevel, true)]
    [InlineData(GameTypeEnum.ChallengeLevel, false)]
    public void The_first_visitor_of_a_day_comes_with_its_idea(GameTypeEnum kind, bool isDay)
    {
        HallLevelSamples.Level(kind, 14);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        ChooseCats(3);
        Assert.Equal(isDay ? IdeaOf(14) : null, Read());

        // The sign goes without a tap, so only the lamp leads back to the idea.
        World.Advance(6);
        Assert.Null(Read());

        // The sign exists in both kinds of level. In a challenge only its lamp is hidden.
        var lamp = World.FindAll<DayIdeaSign>().Single().lamp.Object;
        Assert.Equal(isDay, lamp.Active);
        if (!isDay)
            return;

        // The lamp tells also how to go about it.
        TapOn(lamp, 1);
        Assert.StartsWith(IdeaOf(14), Read(), StringComparison.Ordinal);
        Assert.EndsWith(DayIdeaSign.AdviceFor(IdeaOf(14)), Read(), StringComparison.Ordinal);

        // The idea is about the board, so at the counter the lamp is out of sight with the rest of its row.
        float height = lamp.Position.Y;
        CounterSamples.Open();
        World.Advance(3);
        Assert.True(lamp.Position.Y > height);
    }

    [Fact]
    public void The_idea_waits_until_the_notices_above_it_are_gone()
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, 14);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        // Two notices are queued, so the idea must wait for the last one and not just for the
        // first.
        GameRule.Task.ShowUnlockReachDialog("钓鱼");
        GameRule.Task.ShowUnlockReachDialog("种菜");
        ChooseCats(3);
        Assert.Null(Read());
        for (int second = 0; GameRule.Task.IsAnnouncing; second++)
        {
            // The limit makes a queue that never empties fail after 20 seconds instead of hanging
            // the test.
            Assert.True(second < 20);
            Assert.Null(Read());
            World.Advance(1);
        }

        World.Advance(1);
        Assert.Equal(IdeaOf(14), Read());
    }

    /// <summary>The board of a day may be laid anew while somebody is in the middle of it.</summary>
    [Theory]
    [InlineData(null, null)]
    [InlineData("三份牛奶", "三份牛奶")]
    public void A_day_that_is_continued_keeps_its_visitors_and_its_idea(string? kept, string? told)
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, 14);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        ChooseCats(3);
        var session = GameController.Instance;
        session.SaveArchiving(ArchivingEnum.All);
        var visitors = session.g_archiving!.gameVisitors;
        // The saved level gets values that differ from those of the day: two visitors instead of
        // three, a last one of kind 333, another weight and the given idea. If they turn up after
        // the start, they come from the saved level.
        visitors.RemoveAt(1);
        visitors[^1].visitorInfo.zodiziKind = 333;
        session.g_archiving.map.tilesWeight = "3";
        session.g_archiving.idea = kept;
        // Writes the changed level away. This has to happen before the same day is started again,
        // because that start picks it up.
        session.SaveArchiving2Config(false);

        session.StartPlayGame(GameTypeEnum.NormalLevel, 14, -1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(3);
        Assert.True(session.IsPlayByArchiving);
        Assert.Equal(2, VisitorsController.Instance.gameCustomerList.Count);
        Assert.Equal(333, VisitorsController.Instance.gameCustomerList[^1].visitorInfo.zodiziKind);
        Assert.Equal("3", HexGrid.Instance.OriginalAddNewCellTypes);
        Assert.Equal(told, Read());
    }

    [Fact]
    public void The_idea_waits_until_what_is_new_is_explained_and_comes_again_with_a_level_that_was_left()
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, 13);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        TapOn(Shown<Review.CatSelectionDialog3>().Object.FindDeep("btn_ok")!, 8);
        // Eight seconds have gone by since the cats were chosen, and the idea still waits because
        // a card is open.
        Assert.Null(Read());
        Assert.Single(World.FindAll<IntroductionDialogController>()).OnReturn();
        World.Advance(1.5);
        Assert.Empty(World.FindAll<IntroductionDialogController>());
        Assert.Equal(IdeaOf(13), Read());

        // Here the saved level is left as it is, so the idea of the day itself must have been
        // saved with it.
        GameController.Instance.SaveArchiving(ArchivingEnum.All);
        GameController.Instance.SaveArchiving2Config(false);
        GameController.Instance.StartPlayGame(GameTypeEnum.NormalLevel, 13, -1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(3);
        Assert.True(GameController.Instance.IsPlayByArchiving);
        Assert.Equal(IdeaOf(13), Read());
    }

    /// <summary>
    /// On one of these days lies a sugar, which is to be kept. The other one asks to wait with three alike until a fourth is there.
    /// </summary>
    [Theory]
    [InlineData(32, false)]
    [InlineData(28, true)]
    public void A_hint_never_leads_against_the_idea(int day, bool isToWait)
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, day);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(2);
        ChooseCats(8);
        foreach (var card in World.FindAll<IntroductionDialogController>())
            card.OnReturn();

        // A player who only thinks gets none.
        World.Advance(5);
        // Five seconds are below the waiting time. The next advance goes beyond it, and only then
        // are cells marked.
        Assert.Empty(Marked());
        World.Advance(LongEnough);
        Assert.NotEmpty(Marked());
        // The sugar to be kept is the universal material, so no hint may point to it.
        Assert.DoesNotContain((int)MaterialEnum.Universal, Marked());
        if (isToWait)
            AssertMarksComposeNothing();

        // When the steps run out, the visitor comes first.
        HallLevelSamples.TakeSteps(VisitorsController.Instance.GetGameVisitorStep() - 2);
        HexGrid.Instance.StartHelpTimer();
        World.Advance(LongEnough);
        Assert.NotEmpty(Marked());

        // A cell counts as marked as soon as one of its marks is active.
        static IEnumerable<HexCell> MarkedCells() => HexGrid.Instance.cells.Where(cell => cell.Marks.Any(mark => mark.Active));

        static List<int> Marked() => [.. MarkedCells().Select(cell => cell.GetCellType(0))];

        // A hint marks an empty cell and the material that is to go there. Around the empty cell
        // exactly one other neighbour may have the same type and level. The move then brings two
        // together, while a second such neighbour would make it three.
        static void AssertMarksComposeNothing()
        {
            var cells = HexGrid.Instance.CopyCells();
            int place = MarkedCells().Single(cell => cell.GetCellType(0) == 0).Index;
            var moved = MarkedCells().Single(cell => cell.GetCellType(0) > 0);
            Assert.Single(HexGridCommonMethod.GetCellAroundIndex(place), near => near != moved.Index
                && cells[near].GetCellType(0) == moved.GetCellType(0) && cells[near].GetCellLevel(0) == moved.GetCellLevel(0));
        }
    }

    /// <summary>
    /// The table keeps the day as text. Single makes a day without a row, or with two, fail here.
    /// </summary>
    private static string IdeaOf(int day) =>
        LevelTable.Read<DayIdeaList>(PlayGameResourceAsset.ConfigLevel_DayIdeas_File).datas.Single(row => row.id == $"{day}").idea;

    /// <summary>
    /// Gives null when no sign shows its text, which the tests use for "no idea to be seen".
    /// </summary>
    private string? Read() => World.FindAll<DayIdeaSign>().Select(sign => sign.text)
        .FirstOrDefault(text => text.Object.Active)?.Text;
}
