using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

/// <summary>Some days bring no more of a material that a later visitor wants.</summary>
public sealed class DaySupplyTests : IDisposable
{
    private const int Water = (int)MaterialEnum.Water;

    private readonly World world = new(GameContent.Index, new ManualClock());

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("1", 3, "水")] // three of the four make too little
    [InlineData("1", 2, null)]
    [InlineData("12", 3, null)] // more of it comes
    public void A_composition_may_leave_too_little_for_a_later_visitor(string coming, int level, string? lacking)
    {
        var grid = Lay(coming, level);
        Assert.Null(grid.Supply.Lacking);
        Assert.Equal(lacking, grid.Supply.LackingAfter(grid.cells[40], grid.cells[9]));
        Assert.Null(grid.Supply.LackingAfter(grid.cells[40], grid.cells[30]));
        Assert.Equal("7 w1, 8 w1, 40 w1, 54 w1", grid.Show());
    }

    [Fact]
    public void It_waits_until_the_player_wants_it_again_and_not_by_a_hasty_tap()
    {
        var grid = Lay("1", 3);
        grid.Tap(40);
        grid.Tap(9);
        grid.Tap(9);
        Assert.Equal("7 w1, 8 w1, 40 w1, 54 w1", grid.Show());

        // The fourth may still be laid beside them first. What that step brings could land on the places tapped below.
        grid.Coming.Next.Clear();
        world.Advance(2);
        grid.Tap(30);
        Assert.Equal("w1", grid.At(30));

        grid.Tap(30);
        grid.Tap(9);
        world.Advance(2);
        Assert.Equal("w1", grid.At(30));
        grid.Tap(9);
        Assert.Equal("w2", grid.At(9));
        Assert.Equal("水", grid.Supply.Lacking);
    }

    /// <summary>The present visitor wants water of level 2, and a later one of level 4.</summary>
    [Theory]
    [InlineData("7 w4, 20 w1, 30 w1, 40 w1", 1, "水")]
    [InlineData("7 w4, 20 w1, 30 w1, 40 w1", 0, null)] // the visitor waits for nothing more
    [InlineData("7 w4, 20 w1, 30 w1", 1, null)] // too little for both, whoever gets it
    [InlineData("7 w2, 20 w4", 1, null)]
    [InlineData("7 w4, 20 w1, 30 w1, 40 w1, 42 w1, 44 w1", 1, null)] // five together make another one
    public void A_drink_may_take_what_a_later_visitor_needs_while_a_smaller_one_would_do(string laid, int steps, string? lacking)
    {
        var level = new PlainLevel { StepsLeft = steps, Wanted = [(Water, 2), (Water, 4)] };
        var grid = HexGrid.MakePlain(PlainBoard.LevelOf("1"), level);
        foreach (string[] item in laid.Split(", ").Select(item => item.Split(' ')))
            grid.Put(int.Parse(item[0]), item[1]);

        Assert.Equal(lacking, grid.Supply.LackingWithout([grid.cells[7]]));
    }

    private static HexGrid Lay(string coming, int level)
    {
        var data = PlainBoard.LevelOf(coming);
        string[] tiles = [.. Enumerable.Repeat("0", 56)];
        foreach (int place in new[] { 7, 8, 40, 54 })
            tiles[place] = $"{Water}";

        data.tiles = string.Join(',', tiles);
        data.tileLevels = data.tiles.Replace('2', '1');
        return HexGrid.MakePlain(data, new PlainLevel { StepsLeft = 20, Wanted = [((int)MaterialEnum.Zodizi, 2), (Water, level)] });
    }
}
