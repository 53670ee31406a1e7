/*
 * Tries the effects that belong to a place rather than to the material on it. Lay puts one effect
 * with its count on place 24, and the tests then run GetAndUpdateMapEffectCells4Clear, or the
 * whole update before new materials come, and read the board and the effect left behind. Most
 * effects count down over the turns, act when the count runs out and start again; others vanish or
 * turn into another effect.
 */
using Engine;
using GameScene;
using static GameScene.MapNegativeEffectEnum;

namespace Game.Tests.Hall.Board;

/// <summary>The effects of places, on a board whose places remember them.</summary>
public sealed class PlaceEffectTests : IDisposable
{
    private readonly World world = new(GameContent.Index, new ManualClock());

    public void Dispose() => world.Dispose();

    /// <param name="count">How many materials lie on the board afterwards.</param>
    /// <param name="left">The effect of the place afterwards, and its count.</param>
    [Theory]
    [InlineData("24 c2", Steaming, 2, true, "c2", 1, Steaming, 1)]
    [InlineData("24 c2", Steaming, 1, true, "", 0, Steaming, 3)]
    [InlineData("24 c2", Residue, 1, true, "", 0, None, 0)]
    [InlineData("24 c2", Leakage, 1, true, "c2", 1, Leakage, 1)]
    [InlineData("24 c2", Fountain, 2, false, "c2", 1, Fountain, 1)]
    [InlineData("24 c2", Fountain, 0, true, "c2", 6, Fountain, 3)]
    [InlineData("24 c2", UpgrateFountain, 2, false, "c3", 1, UpgrateFountain, 2)]
    [InlineData("24 c2", UpgrateFountain, 1, true, "c1", 6, UpgrateFountain, 5)]
    [InlineData("", RoundFountain, 0, true, "w1", 1, RoundFountain, 0)]
    [InlineData("24 c2", RoundFountain, 0, true, "c2", 1, RoundFountain, 0)]
    [InlineData("", BridgeShow, 1, true, "", 0, BridgeHide, 4)]
    [InlineData("", BridgeHide, 1, true, "", 0, BridgeShow, 3)]
    [InlineData("24 c3", SplitMaterial, 0, true, "", 4, SplitMaterial, 0)]
    [InlineData("24 c1", SplitMaterial, 0, true, "", 1, SplitMaterial, 0)]
    [InlineData("24 c3", RoundSplitMaterial, 0, true, "", 2, RoundSplitMaterial, 4)]
    [InlineData("24 c3", RoundSplitMaterial, 2, true, "c3", 1, RoundSplitMaterial, 1)]
    [InlineData("24 c3, 0 c1, 1 w1, 55 c2", StorageBox, 3, false, "c", 2, StorageBox, 3)]
    [InlineData("24 c1, 0 c3, 1 w1, 55 c2", StorageBoxB, 3, true, "c1", 2, StorageBoxB, 3)]
    [InlineData("24 c2", StorageBoxB, 1, false, "", 3, None, 0)]
    public void Places_act(string board, MapNegativeEffectEnum effect, int turns, bool isTurn, string there, int count,
        MapNegativeEffectEnum left, int leftTurns)
    {
        // Steaming at 2 only counts down; at 1 it removes the c2 and starts again at 3. Fountain
        // at 0 adds five materials around the one there and returns to 3. A bridge changes between
        // shown and hidden, with 4 or 3 turns ahead. Splitting a c3 leaves four pieces and an
        // empty place, a c1 just one.
        var (grid, cell) = Lay(board, effect, turns);
        // The flag parts a turn of the place from an event within a step: Fountain still counts
        // down without a turn, and StorageBox takes in its materials then.
        grid.GetAndUpdateMapEffectCells4Clear(grid.cells, effect, isTurn);
        Assert.Equal(there, grid.At(24));
        Assert.Equal(count, grid.cells.Count(other => other.GetCellType(0) > 0));
        Assert.Equal(left, (MapNegativeEffectEnum)cell.GetCellMapEffect());
        Assert.Equal(leftTurns, cell.GetCellMapEffectLevel());
    }

    [Fact]
    public void A_box_gives_back_in_its_turn_what_it_took_in()
    {
        var (grid, cell) = Lay("24 c3, 0 c1, 55 c2", StorageBox, 2);
        grid.GetAndUpdateMapEffectCells4Clear([cell], StorageBox, false);
        // Each entry is type and level, here c3 from the box's own place first, then c1 and c2.
        // The place itself shows a c without a level while the box is closed.
        Assert.Equal("1-3,1-1,1-2,", cell.GetCellMapExtraInfo());
        Assert.Equal("24 c", grid.Show());
        for (int turn = 0; turn < 2; turn++)
            grid.GetAndUpdateMapEffectCells4Clear(grid.cells, StorageBox, true);

        // Sorted by name, because only what comes back is certain here and not where it lands. The
        // emptied box must also lose its effect.
        Assert.Equal(["c1", "c2", "c3"], grid.cells.Where(other => other.GetCellType(0) > 0).Select(other => grid.At(other.Index)).Order());
        Assert.Equal(0, cell.GetCellMapEffect());
    }

    [Fact]
    public void A_worn_place_breaks_and_a_fan_blows_in_each_step()
    {
        var (grid, cell) = Lay("24 c3", HPUnAddMaterial, 0);
        // With its count at 0 the place breaks and becomes a hole, so it's no longer active.
        grid.GetAndUpdateMapEffectCells4Clear([cell], HPUnAddMaterial, true);
        Assert.False(HexCellCommonMethod.IsCellActive(cell));

        (grid, _) = Lay("24 c3, 31 c1", Fan1, 0);
        (grid.cells[31].PlaceEffect = new()).Effect = (int)TransportFan2;
        // Both fans push by one place in the same step: c1 leaves 31 for 32 as c3 arrives from 24.
        // Neither may be pushed twice.
        HexGrid.PlayOut(grid.UpdateCells4MoveStepBeforAddAsync(true));
        Assert.Equal("31 c3, 32 c1", grid.Show());
    }

    private static (HexGrid Grid, HexCell Cell) Lay(string board, MapNegativeEffectEnum effect, int turns)
    {
        var grid = PlainBoard.Lay(board);
        var cell = grid.cells[24];
        // Water at level 1 is what an effect with a material of its own brings, such as the w1
        // that RoundFountain lays on an empty place.
        cell.PlaceEffect = new() { Effect = (int)effect, Level = turns, Type = (int)MaterialEnum.Water, TypeLevel = 1 };
        return (grid, cell);
    }
}
