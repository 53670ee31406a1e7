/*
 * Checks the floor that is drawn under a board which has the shape of a figure, such as a pond or
 * a tower. Open starts the level of a day and Grounds collects the cells whose floor is active, so
 * an empty list means the bare tray. The tests then empty or delete cells, continue a saved day,
 * or look at the parts along the edge.
 */
using Engine;
using Gallery;
using GameScene;

namespace Game.Tests.Hall.Levels;

public sealed class FigureGroundTests : PopupStage
{
    /// <summary>
    /// These are numbers of days, chosen for the shape of their boards.
    /// </summary>
    private const int PondInTheMiddle = 19, WithoutFigure = 9, TowerInTheMiddle = 54;

    [Fact]
    public void A_pond_has_its_ground_until_a_place_of_it_is_gone()
    {
        Open(PondInTheMiddle);
        var ground = Grounds();
        Assert.NotEmpty(ground);
        Assert.All(ground, cell => Assert.True(cell.Index is > 14 and < 42));

        // What is laid there or taken away leaves the ground behind all materials.
        ground[0].InitCell(0, 0, 0, 0);
        // After a cell has been emptied, its floor must still lie on the same layer as the others.
        // One distinct value proves it.
        Assert.Single(ground.Select(cell => cell.Object.FindDeep("floor")!.Layer).Distinct());

        HexGrid.Instance.DeleteHexCellMap(ground[0].Index);
        Assert.Equal(ground.Count - 1, Grounds().Count);
    }

    /// <summary>The board of a day may be laid anew while somebody is in the middle of it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_day_that_is_continued_has_the_ground_of_its_own_board_or_none(bool isSameBoard)
    {
        Open(PondInTheMiddle);
        var session = GameController.Instance;
        session.SaveArchiving(ArchivingEnum.All);
        if (!isSameBoard)
            session.g_archiving!.idea = "三份牛奶";

        session.SaveArchiving2Config(false);
        session.StartPlayGame(GameTypeEnum.NormalLevel, PondInTheMiddle, -1);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(1);
        Assert.True(session.IsPlayByArchiving);
        Assert.Equal(isSameBoard, Grounds().Count > 0);
    }

    [Fact]
    public void A_day_without_a_figure_has_the_bare_tray()
    {
        Open(WithoutFigure);
        Assert.Empty(Grounds());
    }

    [Fact]
    public void A_tower_has_battlements_along_its_upper_edge_and_one_flag()
    {
        Open(TowerInTheMiddle);
        var tower = Grounds();
        int highest = tower.Max(cell => cell.Index);

        Assert.Equal([highest], Having("crown"));
        // The cell above has an index larger by the width of the grid. A cell without such a
        // neighbour in the tower is on its upper edge and must have the battlement.
        Assert.Equal(tower.Where(cell => !tower.Exists(above => above.Index == cell.Index + HexGrid.width)).Select(cell => cell.Index),
            Having("top"));

        // The part is found in each cell of the tower, and an empty picture source means that it
        // isn't drawn there.
        IEnumerable<int> Having(string part) =>
            tower.Where(cell => cell.Object.FindDeep(part)!.Get<Sprite>()!.Source.Length > 0).Select(cell => cell.Index);
    }

    private void Open(int day)
    {
        HallLevelSamples.Level(GameTypeEnum.NormalLevel, day);
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(1);
    }

    private static List<HexCell> Grounds() =>
        [.. HexGrid.Instance.cells.Where(cell => cell.Object.FindDeep("floor") is { Active: true })];
}
