/*
 * Tests how the board reacts to taps that come early, twice or in the wrong place. Begin opens a
 * level offline with a fixed seed and a cat, and the Lay methods then replace the random pieces
 * with a known few. TapCell and TapMachine act through simulated input, and their waiting time
 * decides whether the next tap falls into a running animation. HexCell.previousSelected is the
 * static selection that several tests check, since a selection left behind would misdirect the
 * next tap.
 */
using System.Numerics;
using Engine;
using Gallery;
using Game.Tests.Hall.Board;
using GameScene;

namespace Game.Tests.Hall.Levels;

/// <summary>What the player does while the board, the machine or a cat is still busy.</summary>
public sealed class QuickTapTests : HallDoor
{
    private const string FreeMoveCat = "6";

    private static HexGrid Grid => HexGrid.Instance;

    private static VisitorsController Day => VisitorsController.Instance;

    [Fact]
    public void A_material_that_was_selected_when_the_machine_took_it_is_forgotten()
    {
        Begin();
        LayOrder();
        Grid.Put(30, "w1");
        // Selects a piece of the order before the machine takes it, which is how a selection could
        // outlive its material.
        TapCell(0);
        TapMachine(6);
        Assert.Equal(VisitorGameStateEnum.Finish, Day.gameCustomerList[0].gameState);
        Assert.Null(HexCell.previousSelected);
        TapCell(30);
        Assert.Same(Grid.cells[30], HexCell.previousSelected);
        // With nothing left over from before, tapping 30 selects the water and this tap moves it.
        // A stale selection would have spoilt one of the two taps.
        TapCell(0);
        World.Advance(1);
        Assert.Equal((int)MaterialEnum.Water, Grid.cells[0].GetCellType(0));
    }

    [Fact]
    public void Two_quick_taps_on_the_machine_serve_one_visitor()
    {
        Begin();
        LayOrder();
        // Only a tenth of a second passes, so the next tap arrives while the first order is still
        // being taken. It must not serve the second visitor, who stays at Doing.
        TapMachine(0.1);
        TapMachine(6);
        Assert.Equal(VisitorGameStateEnum.Finish, Day.gameCustomerList[0].gameState);
        Assert.Equal(VisitorGameStateEnum.Doing, Day.gameCustomerList[1].gameState);
    }

    [Fact]
    public void Two_quick_taps_on_an_empty_place_move_a_material_there_once()
    {
        Begin();
        LayTwo();
        int left = Day.GetGameVisitorStep();
        TapCell(30);
        // The first tap on the target starts the move and the next one comes 0.1 later. One step
        // less, not two, shows that it was not counted again.
        World.TapPlace(Grid.cells[0].Object.Position, 0.1);
        TapCell(0);
        World.Advance(5);
        Assert.Equal("w1", Grid.At(0));
        Assert.Equal(left - 1, Day.GetGameVisitorStep());
    }

    [Fact]
    public void A_refused_place_shows_what_bars_the_way_and_where_one_can_go_until_the_selection_ends()
    {
        Begin();
        HexBoardSamples.ShutIn(24);
        // Selecting the material alone lights nothing; the lights come with the refused tap on 24.
        TapCell(0);
        Assert.Empty(Lit());
        TapCell(24);
        // The expected lights are the empty cells on the map without the refused one. Both sides
        // keep the order of the cells, so they can be compared as they are.
        Assert.Equal(Grid.cells.Where(cell => cell.IsOnMap && cell.GetCellType(0) == 0 && cell.Index != 24), Lit());
        TapCell(24);
        // The refused place is tapped a second time and a long wait follows, so the marks must
        // last as long as the selection and stay on the same cells.
        World.Advance(10);
        Assert.Equal([24], Marked("closed"));
        // The neighbours are sorted because the marked cells are listed in the order of the board.
        Assert.Equal(HexGridCommonMethod.GetCellAroundIndex(24).Order(), Marked("barring"));
        // Tapping the selected material again ends the selection, and lights and marks must go
        // with it.
        TapCell(0);
        Assert.Empty(Lit());
        Assert.Empty(Marked("closed"));
        Assert.Empty(Marked("barring"));

        // The lights go with the move, too.
        TapCell(0);
        TapCell(24);
        TapCell(42);
        World.Advance(3);
        Assert.Equal("m1", Grid.At(42));
        Assert.Empty(Lit());

        static IEnumerable<HexCell> Lit() => Grid.cells.Where(cell => cell.Object.Find("open") != null);
        static IEnumerable<int> Marked(string mark) => Grid.cells.Where(cell => cell.Object.Find(mark) != null).Select(cell => cell.Index);
    }

    [Fact]
    public void A_hint_is_seen_with_a_free_hand_and_with_the_material_that_it_means()
    {
        Begin();
        HexBoardSamples.ShutIn(24);
        Grid.Put(30, "w1");
        Grid.SetAllCellsHideHelp(false); // no hint of the day itself comes in between
        // The hint concerns the material at 0 and the place 42. Selecting the water at 30 must
        // therefore hide it, and dropping that selection or choosing 0 must show it.
        Grid.SetAllCellsShowHelp([0, 42]);
        Assert.True(IsSeen());
        TapCell(30);
        Assert.False(IsSeen());
        TapCell(30);
        Assert.True(IsSeen());
        TapCell(0);
        Assert.True(IsSeen());

        // Single also demands that the cell carries exactly one mark.
        static bool IsSeen() => Grid.cells[42].Marks.Single().ActiveSelf;
    }

    [Theory]
    [InlineData(2, MaterialEnum.ColorBallWater)]
    [InlineData(3, MaterialEnum.ColorBallMilk)]
    public void Each_of_some_quick_taps_turns_a_colour_ball_to_its_next_colour(int taps, MaterialEnum colour)
    {
        BeginWithColourBall();
        // The taps come 0.15 apart, faster than the usual 0.6. Each must count: one turn gives
        // ColorBallZodizi, as the test of the secondary button shows, two give ColorBallWater and
        // three ColorBallMilk.
        for (int tap = 0; tap < taps; tap++)
            World.TapPlace(Grid.cells[30].Object.Position, 0.15);

        World.Advance(0.6);
        Assert.Equal((int)colour, Grid.cells[30].GetCellType(0));
    }

    [Fact]
    public void The_secondary_button_turns_a_colour_ball_once()
    {
        BeginWithColourBall();
        World.Input.Add(new InputEvent.Secondary(GameUtility.WorldPoint2ScreenPoint(Grid.cells[30].Object.Position).AsVector2()));
        World.Advance(0.6);
        Assert.Equal((int)MaterialEnum.ColorBallZodizi, Grid.cells[30].GetCellType(0));
    }

    [Fact]
    public void A_touched_material_gives_way_before_the_tap_counts()
    {
        Begin();
        Grid.cells[30].ClearCell(true, true);
        Grid.Put(30, "w1");
        World.Advance(2);
        var material = Grid.cells[30].Object.FindDeep("gai")!.Parent!;
        // Read after the two seconds above, so that the new piece is measured at rest.
        float rest = material.LocalScale.X;
        var at = GameUtility.WorldPoint2ScreenPoint(Grid.cells[30].Object.Position);
        World.Input.Press(at.X, at.Y);
        // The pointer is still down. The piece must have shrunk by at least 5 percent while
        // nothing is selected, because the tap counts on release.
        World.Advance(0.06);
        Assert.InRange(material.LocalScale.X, 0, rest * 0.95f);
        Assert.Null(HexCell.previousSelected);
        World.Input.Release(at.X, at.Y);
        World.Advance(0.5);
        Assert.Same(Grid.cells[30], HexCell.previousSelected);
    }

    [Fact]
    public void No_tap_reaches_the_board_while_a_bomb_explodes()
    {
        Begin();
        Grid.cells.ForEach(cell => cell.ClearCell(true, true));
        foreach (var (place, material) in new[] { (24, "b"), (16, "m1"), (23, "m1"), (9, "m2") })
            Grid.Put(place, material);

        // Runs a board step without a move by the player and without new pieces, so what changes
        // comes from the four pieces laid above.
        Grid.OnMoveStep(isAddNewCell: false, 1);
        // The board stays locked while the explosion runs, so it is read only after the lock has
        // gone or ten seconds have passed.
        SecondsUntil(() => !Grid.IsMapLocked());
        Assert.Equal("", Grid.At(24));
        Assert.Equal("m2", Grid.At(16));
    }

    [Fact]
    public void A_tap_on_a_frozen_material_does_nothing()
    {
        Begin();
        Grid.cells[30].InitCell((int)MaterialEnum.Water, 1, (int)NegativeEffectEnum.IceCubeAround, 1);
        World.Advance(1);
        TapCell(30);
        // The unchanged angle shows that the piece did not even begin to react; the missing
        // selection shows that the tap had no effect.
        Assert.Equal(0, Grid.cells[30].Object.FindDeep("gai")!.Parent!.Angles.Z);
        Assert.Null(HexCell.previousSelected);
    }

    [Fact]
    public void A_free_move_is_saved()
    {
        Begin();
        LayTwo();
        // Gives the cat one use of its skill, which pays for the move: the visitor's steps stay
        // the same and the count falls to 0.
        CatsController.Instance.cats[0].petSkill!.skillCount = 1;
        int left = Day.GetGameVisitorStep();
        TapCell(30);
        TapCell(0);
        World.Advance(2);
        Assert.Equal(left, Day.GetGameVisitorStep());
        Assert.Equal(0, CatsController.Instance.cats[0].petSkill!.skillCount);
        // Read from the archive file and not from the session, so both the moved piece and the
        // used skill must have been written.
        var saved = LevelFiles.ReadOrDelete<GameArchiving>(LevelFiles.ArchiveOf(GameTypeEnum.NormalLevel))!;
        Assert.Equal((int)MaterialEnum.Water, saved.map.gridMaps[0].tile);
        Assert.Equal(0, saved.catData[0].petSkill!.skillCount);
    }

    private void Begin()
    {
        Start(isOnline: false);

        // New materials that happen to lie beside a moved one would compose with it.
        World.Seed(1);
        SkillSamples.Bring(FreeMoveCat, "30", 0);
        // The cat must be in the saved player data before the scene is loaded, as the level takes
        // its cats from there.
        Records.SavePlayerData();
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(6);
        // The tests need a free board from the start; a lock here would make their taps go
        // unheeded and their failures misleading.
        Assert.False(Grid.IsMapLocked());
    }

    private void BeginWithColourBall()
    {
        Begin();
        Grid.cells.ForEach(cell => cell.ClearCell(true, true));
        Grid.cells[30].InitCell((int)MaterialEnum.ColorBall, 1, 0, 0);
    }

    private static void LayTwo()
    {
        // Clears the random pieces first, so nothing but these two can compose or bar the way.
        Grid.cells.ForEach(cell => cell.ClearCell(true, true));
        Grid.Put(30, "w1");
        Grid.Put(55, "m1");
    }

    /// <summary>Lays only what the visitor at the board wants.</summary>
    private static void LayOrder()
    {
        Grid.cells.ForEach(cell => cell.ClearCell(true, true));
        string food = Day.GetGameVisitorFood(out int level);
        // Three places away from each other, so that the pieces do not compose before the machine
        // is tapped. They also limit an order to three kinds, as a fourth would run past the
        // array.
        int[] apart = [0, 4, 28];
        foreach (var (i, kind) in Common.GetIntegerArray(food).Index())
            Grid.cells[apart[i]].InitCell(kind, level, 0, 0);
    }

    /// <summary>
    /// Moves the world tick by tick until the condition holds, for ten seconds at most. Running out
    /// of time is no failure here; the caller's own checks must notice it.
    /// </summary>
    private double SecondsUntil(Func<bool> isSo)
    {
        double start = World.Time.Now;
        while (!isSo() && World.Time.Now < start + 10)
            World.Tick();

        return World.Time.Now - start;
    }

    private void TapCell(int place) => World.TapPlace(Grid.cells[place].Object.Position, 0.6);

    /// <summary>
    /// The wait is left to the caller: 0.1 brings the next tap in too early, 6 lets the machine
    /// finish.
    /// </summary>
    private void TapMachine(double wait) => World.TapPlace(MakeZodiziController.Instance.Object.Position, wait);
}
