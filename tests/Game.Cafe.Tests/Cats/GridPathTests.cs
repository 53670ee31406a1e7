/*
 * Checks the way-finding on a small walled grid and the bounds of the regions that walls are made
 * of.
 */
using System.Numerics;

namespace Game.Tests.Hub.Cats;

public sealed class GridPathTests
{
    /// <summary>Ten cells a side, with a wall in column 5 from row 0 to row 5.</summary>
    [Theory]
    [InlineData(2, 7, 7, 7, "4,7 5,7 6,7")]
    [InlineData(3, 3, 7, 3, "4,5 5,6 6,5 6,4")]
    [InlineData(2, 7, 4, 7, "")]
    [InlineData(4, 3, 4, 4, "")]
    [InlineData(2, 3, 5, 3, "4,3")]
    [InlineData(4, 3, 5, 3, null)]
    [InlineData(3, 3, 9, 3, null)]
    [InlineData(1, 3, 4, 3, null)]
    [InlineData(-4, 3, 4, 3, null)]
    public void A_way_leads_around_walls_and_holds_neither_its_first_step_nor_its_end(int x, int y, int toX, int toY, string? cells)
    {
        var map = new MapGrids();
        // The first corner holds the low x and the high y, the second the reverse: (5, 6) and (6,
        // 0) block column 5 for rows 0 to 5.
        map.MapGrids2(new Vector2(10), Vector2.Zero, Vector2.One, [new RegionInfo(new Vector2(5, 6), new Vector2(6, 0), "wall")]);
        var way = AStarWayFinding.WayFinding(new Vector2(x + 0.5f, y + 0.5f), new Vector2(toX + 0.5f, toY + 0.5f), map);
        // From 2,7 to 7,7 the step 3,7 and the end are left out, which leaves 4,7 5,7 6,7. An
        // empty text is a way without cells between, null is no way.
        Assert.Equal(cells, way == null ? null : string.Join(" ", way.Select(cell => $"{(int)cell.X},{(int)cell.Y}")));
    }

    [Fact]
    public void A_region_holds_neither_its_edge_nor_anything_when_its_corners_are_swapped()
    {
        // Corners in space count by x and z; the height of 9 plays no part.
        var region = new RegionInfo(new Vector3(0, 9, 2), new Vector3(2, 9, 0), "toy");
        Assert.True(region.Contains(Vector2.One));
        Assert.False(region.Contains(new Vector2(2, 1)));
        Assert.False(new RegionInfo(region.Corner_y, region.Corner_x).Contains(Vector2.One));
    }
}
