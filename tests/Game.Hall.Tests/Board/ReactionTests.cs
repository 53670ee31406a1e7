/*
 * Drives the board's own reactions directly, without taps: materials that count down, drink,
 * spread or unpack, effects that run out, wind, and operations on lines. A test lays a written
 * board, calls one or more methods of the grid and compares the written result of Show or At.
 * Level 0 is written without a digit, so "24 b1" may become "24 b" before the material is gone.
 * Blow prepares the wind's moves, and Thirsty stands in for a level that asks for certain
 * materials.
 */
using Engine;
using GameScene;
using static GameScene.MaterialEnum;
using static GameScene.NegativeEffectEnum;

namespace Game.Tests.Hall.Board;

/// <summary>What materials do by themselves, and when something composes beside them.</summary>
public sealed class ReactionTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so every case gets its own world and disposes
    /// of it afterwards.
    /// </summary>
    private readonly World world = new(GameContent.Index, new ManualClock());

    public void Dispose() => world.Dispose();

    // 24 (column 3) touches 17, 23, 31 and 25, among others.
    [Theory]
    [InlineData("24 b2", Bomb, true, "24 b1")]
    [InlineData("24 B1", BombA, true, "24 B")]
    [InlineData("24 B3", BombA, false, "")]
    [InlineData("24 i3", IceCube, true, "24 i2")]
    [InlineData("24 i", IceCube, true, "24 i")]
    [InlineData("24 f5", MilkFoam, true, "24 f4")]
    [InlineData("24 t3", Tea, true, "24 t3")]
    [InlineData("0 w2, 24 t3, 55 w2", Tea, true, "24 t")]
    [InlineData("0 w2, 24 t1, 55 w2", Tea, true, "24 t, 55 w2")]
    [InlineData("24 q", CaramelCookies, true, "24 q1")]
    [InlineData("24 q2", CaramelCookies, true, "24 q1")]
    [InlineData("24 q1", CaramelCookies, false, "24 q")]
    [InlineData("24 q", CaramelCookies, false, "")]
    [InlineData("24 k, 25 h", Cookie, true, "25 h")]
    [InlineData("24 x2", StorageBoxFull, true, "24 x1")]
    [InlineData("24 x", StorageBoxFull, true, "24 x")]
    public void Materials_act(string board, MaterialEnum type, bool byThemselves, string left)
    {
        var grid = PlainBoard.Lay(board);
        // The flag separates acting by itself (true) from something composing beside it (false):
        // "q" grows to q1 with true and disappears with false. Tea takes both w2 to get from t3 to
        // level 0, while t1 takes only the one on 0 and leaves the one on 55.
        grid.GetAndUpdateCells4Clear(grid.cells, type, byThemselves);
        Assert.Equal(left, grid.Show());
    }

    [Fact]
    public void A_timed_bomb_breaks_its_place_and_a_cover_keeps_materials_from_acting()
    {
        var grid = PlainBoard.Lay("24 B");
        grid.Put(0, "q", EggSkin);
        grid.Put(1, "k", EggSkin);
        // Without its shell the "q" would grow to q1 here.
        foreach (var type in (MaterialEnum[])[BombA, CaramelCookies, Cookie])
            grid.GetAndUpdateCells4Clear(grid.cells, type, true);

        Assert.Equal("0 q, 1 k", grid.Show());
        // The bomb at level 0 takes its place with it: the cell becomes inactive, not just empty.
        Assert.False(HexCellCommonMethod.IsCellActive(grid.cells[24]));
    }

    [Fact]
    public void Ice_spreads_and_melts_and_marks_count_once_for_each_material()
    {
        var grid = PlainBoard.Lay("24 i1, 17 c1, 31 w1, 55 m1");
        grid.GetAndUpdateCells4Clear(grid.cells, IceCube, true);
        // Only the neighbours 17 and 31 freeze; 55 is out of reach.
        Assert.Equal([17, 31], grid.cells.Where(cell => cell.GetCellEffectType() == (int)IceCubeAround).Select(cell => cell.Index));
        // The raised level makes 31 last one call longer, so 17 is returned first and 31 by the
        // second call.
        grid.cells[31].SetCellEffectLevel(1);
        Assert.Equal([17], grid.GetAndUpdateCellEffectCells4Clear(grid.cells, IceCubeAround).Select(cell => cell.Index));
        Assert.Equal([31], grid.GetAndUpdateCellEffectCells4Clear(grid.cells, IceCubeAround).Select(cell => cell.Index));
        Assert.DoesNotContain(grid.cells, cell => cell.GetCellEffectType() != 0);

        foreach (var (place, material) in ((int, string)[])[(0, "c1"), (2, "c1"), (4, "c2")])
            grid.Put(place, material, ClearSame);

        // Places 0 and 2 both hold c1, so only the first is returned; c2 on 4 differs in level and
        // counts separately.
        Assert.Equal([0, 4], grid.GetAndUpdateCellEffectCells4Clear(grid.cells, ClearSame).Select(cell => cell.Index));
    }

    [Fact]
    public void A_full_box_gives_back_the_highest_levels_first()
    {
        var grid = PlainBoard.Lay(string.Join(", ", Enumerable.Range(0, 54).Select(place => $"{place} h")));
        grid.Put(53, "x");
        // Entries are type-level pairs split by commas; "junk" and the empty end are skipped. Two
        // places are free for three entries, so levels 5 and 3 come out and level 1 is dropped.
        grid.cells[53].SetCellExtraInfo("1-1,2-5,junk,3-3,");
        Assert.Equal(2, grid.GetAndUpdateCells4Clear(grid.cells, StorageBoxFull, true).Count);
        // Sorting the contents keeps the test independent of which place each material gets.
        Assert.Equal(["", "m3", "w5"], new[] { 53, 54, 55 }.Select(grid.At).Order());
    }

    [Fact]
    public void A_full_box_waits_for_a_free_place()
    {
        var grid = PlainBoard.Lay(string.Join(", ", Enumerable.Range(0, 55).Select(place => $"{place} h")));
        grid.Put(55, "x");
        grid.cells[55].SetCellExtraInfo("2-5,");
        // Without a free place the call returns nothing and the box stays, so its content is still
        // there for the later call.
        Assert.Empty(grid.GetAndUpdateCells4Clear(grid.cells, StorageBoxFull, true));
        Assert.Equal("x", grid.At(55));

        grid.cells[7].ClearCell(true, false);
        grid.GetAndUpdateCells4Clear(grid.cells, StorageBoxFull, true);
        Assert.Equal("w5", grid.At(7));
        Assert.Equal("", grid.At(55));
    }

    [Fact]
    public void A_drink_gets_the_special_material_that_it_needs_once()
    {
        var grid = PlainBoard.Lay("31 c1");
        grid.Level = new Thirsty();
        grid.AddEffectIfZodiziNeeded();
        grid.AddEffectIfZodiziNeeded();
        Assert.Equal("i3", grid.At(24));
        Assert.Equal("f5", grid.At(23));
        // The c1, the ice, the foam and one tea make four, so neither the second call nor the
        // listed Bomb adds a fifth.
        Assert.Equal(4, grid.cells.Count(cell => cell.GetCellType(0) > 0));
        Assert.Equal(1, grid.cells.Count(cell => cell.GetCellType(0) == (int)Tea));
    }

    /// <summary>Six materials go once about their middle; what blows over the edge or onto another place leaves nothing behind.</summary>
    [Fact]
    public void The_wind_carries_all_at_the_same_time()
    {
        var grid = PlainBoard.Lay("17 c1, 18 c2, 25 c3, 31 c4, 23 c5, 16 c6");
        int[] ring = [17, 18, 25, 31, 23, 16];
        // Each material goes to the next place of the ring, the last one to the first: c1 from 17
        // to 18, c6 from 16 to 17.
        Blow(grid, [.. ring.Select((place, i) => (place, ring[(i + 1) % 6]))]);
        Assert.Equal("16 c5, 17 c6, 18 c1, 23 c4, 25 c2, 31 c3", grid.Show());

        // Both c5 from 16 and c1 from 18 land on 17, where c6 lies; the later move wins and only
        // c1 is left. Target -1 is over the edge, so c4 is gone.
        Blow(grid, (16, 17), (18, 17), (23, -1));
        Assert.Equal("17 c1, 25 c2, 31 c3", grid.Show());
        // Cell and child must point at each other again after the moves.
        Assert.All(grid.cells, cell => Assert.Equal(cell, cell.kuaiChild!.Cell));
        Assert.Empty(grid.GetAndUpdateCells4Fan(grid.cells, out float time));
        Assert.Equal(0, time);
    }

    [Theory]
    [InlineData(24, "31 25 18 17 16 23")]
    [InlineData(25, "32 33 26 18 24 31")]
    [InlineData(6, "13 -1 -1 -1 5 12")]
    public void Fans_blow_clockwise_from_above(int place, string targets)
    {
        var cell = PlainBoard.Lay("").cells[place];
        // Fans 1 to 6 and 14 to 19 blow in the same six directions, and -1 means off the board.
        foreach (int first in (int[])[1, 14])
            Assert.Equal(targets,
                string.Join(' ', Enumerable.Range(first, 6).Select(fan => MapEffectCommonMethod.GetNewCellIndexWithFan(cell, fan))));

        // Number 9 has no direction here, so the material keeps its place.
        Assert.Equal(place, MapEffectCommonMethod.GetNewCellIndexWithFan(cell, 9));
    }

    [Fact]
    public void Lines_and_corners_of_the_board()
    {
        var grid = PlainBoard.Lay("16 c8, 3 c1, 10 h, 55 w1");
        Assert.Equal(-1, grid.GetVertexCellIndex(7, 0));
        Assert.Equal(-1, grid.GetVertexCellIndex(0, 8));
        // An index is row * 7 + column, so column 6 of row 7 is 7 * 7 + 6 = 55.
        Assert.Equal(55, grid.GetVertexCellIndex(6, 7));
        Assert.Equal([16], grid.Get3Vertex(1, 1, true, false).Select(cell => cell.Index));
        // Column 3 has eight places, but only the two with a material are returned.
        Assert.Equal([3, 10], grid.GetRowCells(3, 5, false, false).Select(cell => cell.Index));
        // Three levels are added up to a limit of 9: c1 becomes c4 and c8 becomes c9. Cheese stays
        // as it is.
        grid.AddLevel4Sprite(grid.cells);
        Assert.Equal("3 c4, 10 h, 16 c9, 55 w4", grid.Show());
        grid.SplitCell([grid.cells[55]]);
        Assert.Equal(2, grid.cells.Count(cell => cell.GetCellType(0) == (int)Water));
        grid.ClearRowCells(grid.GetRowCells(3, 0, true, false));
        Assert.Equal("c9", grid.At(16));
        Assert.Equal("", grid.At(3));
        Assert.Equal("", grid.At(10));
    }

    /// <summary>
    /// Everything is taken off before the first move is carried out, so a material can enter a
    /// place that another one is just leaving. A target of -1 blows it off the board.
    /// </summary>
    private static void Blow(HexGrid grid, params (int From, int To)[] moves)
    {
        foreach (var (from, _) in moves)
            grid.Wind.TakeOff(grid.cells[from]);

        grid.MoveAllCellsOneTime([.. moves.Select(move =>
            new UpdateCellInfo { cell = grid.cells[move.From], kuaiChild = grid.cells[move.From].kuaiChild, newCellIndex = move.To })]);
    }

    private sealed class Thirsty : IBoardLevel
    {
        public IReadOnlyList<int> NeededMaterials => [1, (int)IceCube, (int)MilkFoam, (int)Tea, (int)Bomb];

        public int DrinkLevel => 2;
    }
}
