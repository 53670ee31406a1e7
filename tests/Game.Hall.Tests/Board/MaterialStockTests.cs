/*
 * Asks MaterialStock whether the materials on a board can still become the wanted portions within
 * a number of steps. Each test lays a small board, gives the stock the level of each portion, and
 * compares the answer of Suffices with one worked out by hand. Coming materials, scattered
 * portions and a crowded board are tried as well, and IsCertain tells when a count can't be relied
 * on.
 */
using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

/// <summary>What can still be made of what is left.</summary>
public sealed class MaterialStockTests : IDisposable
{
    private const int Milk = (int)MaterialEnum.Milk;

    private readonly World world = new(GameContent.Index, new ManualClock());

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("0 m2, 20 m2, 40 m2", 1, 3, 1, true)]
    [InlineData("0 m2, 20 m2, 40 w2", 1, 3, 5, false)]
    [InlineData("0 m2, 20 m2, 40 U", 1, 3, 1, true)] // a sugar goes with all
    [InlineData("0 m2, 20 m2, 40 W", 1, 3, 5, false)] // but not this one
    [InlineData("0 m1, 2 m1, 4 m1, 6 m1", 1, 3, 1, true)] // four bring two levels
    [InlineData("0 m1, 2 m1, 4 m1, 6 m2, 20 m2", 1, 4, 1, true)] // what composes at once brings a level more
    [InlineData("0 m1, 2 m1, 4 m1, 6 m1, 20 m1, 22 m1, 24 m1", 2, 3, 5, false)]
    [InlineData("0 m1, 2 m1, 4 m1, 6 m1, 20 m1, 22 m1, 24 m1, 26 m1", 2, 3, 1, false)] // enough, but in two steps
    [InlineData("0 m1, 2 m1, 4 m1, 6 m1, 20 m1, 22 m1, 24 m1, 26 m1", 2, 3, 2, true)]
    public void Portions_suffice_or_not_wherever_they_lie(string lying, int portions, int level, int steps, bool isEnough)
    {
        var grid = PlainBoard.Lay(lying);
        // Two portions of level 3 become [3, 3] with a total of 6. Each needs four m1, so seven m1
        // fail however many steps there are, while eight suffice, though only with a step for each
        // portion.
        var stock = new MaterialStock([.. Enumerable.Repeat(level, portions)], portions * level, isScattered: false);
        Assert.Equal(isEnough, stock.Suffices(grid, grid.cells, Milk, steps));
    }

    [Theory]
    [InlineData("0 m1, 20 m1, 40 m1", 2, 1, true)]
    [InlineData("0 m1, 20 m1, 40 m1, 54 m1", 3, 1, false)]
    [InlineData("0 m1, 20 m1, 40 m1, 54 m1", 3, 2, true)]
    public void Scattered_portions_take_a_step_each_once_two_touch(string lying, int level, int steps, bool isEnough)
    {
        var grid = PlainBoard.Lay(lying);
        // Three scattered m1 need one step to reach level 2. Level 3 takes a fourth, and bringing
        // that one in costs a second step.
        Assert.Equal(isEnough, new MaterialStock([level], level, isScattered: true).Suffices(grid, grid.cells, Milk, steps));
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(2, true)]
    public void What_comes_in_time_counts(int steps, bool isEnough)
    {
        var grid = PlainBoard.Lay("0 m2, 20 m2");
        grid.Coming.CountOfStep = 1;
        // One material comes each step, water first. After one step there are still only two m2;
        // the second step brings the third, which makes m3.
        grid.Coming.Drawn.AddRange([new() { type = (int)MaterialEnum.Water, level = 2 }, new() { type = Milk, level = 2 }]);
        Assert.Equal(isEnough, new MaterialStock([3], 3, isScattered: false).Suffices(grid, grid.cells, Milk, steps));
    }

    /// <summary>All ways there would take seconds to count, and the board asks after each move.</summary>
    [Fact]
    public void Of_a_full_board_nobody_is_told_that_too_little_is_left()
    {
        // Dividing by 12 gives twelve each of levels 1, 2 and 3 and two of level 4, enough to make
        // the ways of combining them explode.
        var grid = PlainBoard.Lay(string.Join(", ", Enumerable.Range(0, 38).Select(cell => $"{cell} m{(cell / 12) + 1}")));
        var stock = new MaterialStock([.. Enumerable.Repeat(8, 6)], 50, isScattered: true);
        // The answer must lean towards enough, because a wrong no would tell the player that a
        // level is lost while it can still be won.
        Assert.True(stock.Suffices(grid, grid.cells, Milk, steps: 15));
    }

    [Fact]
    public void Where_a_bomb_lies_no_count_is_certain()
    {
        // Neither the k nor the U beside the milk makes the count uncertain; only the bomb on the
        // next board does.
        Assert.True(MaterialStock.IsCertain(PlainBoard.Lay("0 m2, 20 k, 40 U"), Milk));
        Assert.False(MaterialStock.IsCertain(PlainBoard.Lay("0 m2, 20 b"), Milk));
    }
}
