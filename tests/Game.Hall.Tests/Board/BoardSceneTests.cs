/*
 * Drives the board inside the real game scene, mostly through touches at world positions, so that
 * popups, locks and input timing take part. The constructor brings the scene to a settled board
 * with a plain level of 15 steps, and each test goes on from there. Some tests call the grid
 * directly to set up wind, hints or a full board. The selected cell is static state of HexCell,
 * while the grid tells whether it is still locked by a move.
 */
using System.Numerics;
using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

/// <summary>The board in the level's scene, as the player touches it.</summary>
public sealed class BoardSceneTests : PopupStage
{
    private readonly PlainLevel level = new() { StepsLeft = 15, Number = 12 };
    private readonly HexGrid grid;

    /// <summary>
    /// The order matters: the scene has to be loaded before its HexGrid instance can be fetched,
    /// and the grid needs its level before the materials are laid.
    /// </summary>
    public BoardSceneTests()
    {
        // The first day begins without a choice of cats, which would lie over the board.
        Gallery.HallLevelSamples.Level(GameTypeEnum.NormalLevel, 1);
        World.Scenes.LoadNow("GameScene");
        GuideController.Instance.GameGuideOver = true;
        grid = HexGrid.Instance;
        grid.Level = level;
        grid.InitHexGridNextStepAddMaterial(level.StepsLeft, true);
        grid.CheckHexGridStateAsync(0);
        World.Advance(2); // until all materials lie there
    }

    [Fact]
    public void Taps_select_and_move_and_a_popup_keeps_them_away()
    {
        var from = grid.cells.First(HexCellCommonMethod.IsCellCanMove);
        Tap(from);
        Assert.Equal(from, HexCell.previousSelected);
        // The target is an empty neighbour, so the move is possible wherever the random materials
        // lie.
        var to = grid.cells[HexGridCommonMethod.GetCellAroundIndex(from.Index).Find(index => grid.cells[index].GetCellType(0) == 0)];
        var popup = new SceneObject("some") { Tag = PopupManager.PopupTag };
        Tap(to);
        Assert.False(HexCell.IsAnyCellMoving());
        // The first popup still exists here, yet with GetPowerPopup beside it the same tap starts
        // the move.
        var power = new SceneObject("GetPowerPopup") { Tag = PopupManager.PopupTag };
        Tap(to);
        Assert.True(HexCell.IsAnyCellMoving());
        popup.DestroyNow();
        power.DestroyNow();
        // Six seconds let the move and its consequences end, after which exactly one step is used
        // and the lock is gone.
        World.Advance(6);
        Assert.Equal(14, level.StepsLeft);
        Assert.False(grid.IsMapLocked());

        // A machine of this kind takes no material by two quick taps, which must not leave the board locked.
        var offered = grid.cells.First(HexCellCommonMethod.IsCellCanMove);
        // The types are copied before the taps, as the cells themselves change in place.
        int[] before = [.. grid.cells.Select(cell => cell.GetCellType(0))];
        for (int tap = 0; tap < 2; tap++)
            World.TapPlace(offered.Object.Position, 0.05);

        World.Advance(1);
        Assert.Equal(before, grid.cells.Select(cell => cell.GetCellType(0)));
        Assert.False(grid.IsMapLocked());

        // The corner of the screen belongs to no cell, which the grid answers with -1.
        World.Tap(Vector2.Zero, 0.1);
        Assert.Equal(-1, grid.TranlateScreenPointToCellIndex(default));
    }

    /// <summary>
    /// With one tap the popup vanishes right after it. With two, the second comes when the popup is
    /// already gone, only 0.15 seconds after the first, and must still not reach the board.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void The_taps_that_close_a_popup_do_not_play_the_place_below_it(int taps)
    {
        const double Closing = 0.15;
        var below = grid.cells.First(HexCellCommonMethod.IsCellCanMove);
        int material = below.GetCellType(0);
        var popup = new SceneObject("some") { Tag = PopupManager.PopupTag };
        World.TapPlace(below.Object.Position, Closing);
        popup.DestroyNow();
        if (taps > 1)
            World.TapPlace(below.Object.Position, Closing);

        World.Advance(1);
        Assert.Null(HexCell.previousSelected);
        Assert.Equal(material, below.GetCellType(0));
        // After a quiet second the same place answers again, so the protection ends by itself.
        Tap(below);
        Assert.Equal(below, HexCell.previousSelected);
    }

    [Fact]
    public void Each_place_keeps_its_one_view_however_the_materials_go()
    {
        // The fixed seed makes every run play the same game.
        var random = new Random(4);
        while (level.FailedCause == 0)
        {
            var movable = grid.cells.FindAll(HexCellCommonMethod.IsCellCanMove);
            var free = HexGridCommonMethod.GetRandomGridListIndex(grid.cells, true, true, true, true);
            grid.Tap(movable[random.Next(movable.Count)].Index);
            grid.Tap(free[random.Next(free.Count)]);

            // A move unlocks the board only when its animations and compositions are done. The
            // limit of 30 seconds turns a lock that stays into a failure instead of an endless
            // loop.
            for (int second = 0; grid.IsMapLocked(); second++)
            {
                Assert.True(second < 30, "The board never comes to rest");
                World.Advance(1);
            }

            foreach (var cell in grid.cells)
            {
                // Cell and view must point at each other, and the view must be the only kScript
                // child, so none is lost, doubled or left on a former place.
                Assert.Equal(cell, cell.kuaiChild!.Cell);
                Assert.Equal(((Component)cell.kuaiChild).Object,
                    Assert.Single(cell.Object.Children, child => child.Get<kScript>() != null));
            }
        }

        Assert.Equal(0, level.StepsLeft);
    }

    /// <summary>Six materials turn about a place and one is blown from the board, as organs and fans do it.</summary>
    [Fact]
    public void The_wind_leaves_one_view_on_each_place()
    {
        // These are the six neighbours of place 24 in order around it; they get levels 1 to 6.
        int[] ring = [17, 18, 25, 31, 23, 16];
        foreach (var (i, place) in ring.Index())
            grid.cells[place].InitCell(1, i + 1, 0, 0);

        // Each place hands its material to the next and the last to the first, so 17 receives
        // level 6 from 16 and the others follow as 1 to 5.
        Blow([.. ring.Select((place, i) => (place, ring[(i + 1) % 6]))]);
        Assert.Equal([6, 1, 2, 3, 4, 5], ring.Select(place => grid.cells[place].GetCellLevel(0)));
        // A target of -1 lies off the board. Level 1 moves from 18 to 25 and replaces the 2 there,
        // which leaves 17 and 18 empty.
        Blow((17, -1), (18, 25));
        Assert.Equal([0, 0, 1], new[] { 17, 18, 25 }.Select(place => grid.cells[place].GetCellLevel(0)));
        Assert.All(grid.cells, cell => Assert.Single(cell.Object.Children, child => child.Get<kScript>() != null));
        // Views that travel or are replaced must not remain as loose children of the grid.
        Assert.DoesNotContain(grid.Object.Children, child => child.Get<kScript>() != null);
        Assert.All(ring, place => Assert.Equal(Vector3.Zero, ((Component)grid.cells[place].kuaiChild!).Object.LocalPosition));
    }

    [Fact]
    public void Only_the_last_hint_is_marked()
    {
        grid.SetAllCellsShowHelp([17]);
        grid.SetAllCellsShowHelp([24, 17]);
        // The result follows the order of the cells, not the order in which the hint named them.
        Assert.Equal([17, 24], grid.cells.Where(cell => cell.Object.Find("guide") != null).Select(cell => cell.Index));
        Assert.Null(grid.cells[17].Object.Find("PutGuide"));
        grid.SetAllCellsHideHelp(false);
        Assert.DoesNotContain(grid.cells, cell => cell.Object.Find("guide") != null);
    }

    [Fact]
    public void On_a_full_board_the_hint_is_the_bell_that_makes_room()
    {
        const int Bell = 24, LongEnough = 60;
        // Types run from 1 to 3 and levels from 1 to 5 by index, so place 7 gets type 2 and level
        // 3. No place stays empty, and the bell is set afterwards because the loop would overwrite
        // it.
        foreach (var cell in grid.cells)
            cell.InitCell(1 + (cell.Index % 3), 1 + (cell.Index % 5), 0, 0);

        grid.cells[Bell].InitCell((int)MaterialEnum.PauseOrgan, 0, 0, 0);
        grid.Level = new LevelOfScene();
        grid.StartHelpTimer();
        World.Advance(LongEnough);
        Assert.Equal(Bell, Assert.Single(grid.cells, cell => cell.Object.Find("guide") != null).Index);
    }

    /// <summary>
    /// Moves all given materials at once and waits until they have landed.
    /// </summary>
    private void Blow(params (int From, int To)[] moves)
    {
        // All views are taken off before any lands, because in a ring each target is also a
        // source.
        foreach (var (from, _) in moves)
            grid.Wind.TakeOff(grid.cells[from]);

        float time = grid.MoveAllCellsOneTime([.. moves.Select(move =>
            new UpdateCellInfo { cell = grid.cells[move.From], kuaiChild = grid.cells[move.From].kuaiChild, newCellIndex = move.To })]);
        // The grid answers how long the flight takes; the extra 0.2 seconds let it finish.
        World.Advance(time + 0.2f);
    }

    /// <summary>
    /// Touches the screen where the cell lies, so the tap passes the same checks as a player's,
    /// unlike a call to the grid with an index.
    /// </summary>
    private void Tap(HexCell cell) => World.TapPlace(cell.Object.Position, 0.5);
}
