/*
 * Checks the board's geometry and searches: neighbours and rings, directions, ways, the tests for
 * a stuck and a full board, level order and fan lines. Tests that need cells lay a board with
 * PlainBoard.Lay and hand its cells to the static functions of HexGridCommonMethod. A place is an
 * index into those cells. Way turns two places into coordinates for GetPath and the returned
 * positions back into places.
 */
using System.Numerics;
using GameScene;
using static GameScene.HexGridCommonMethod;

namespace Game.Tests.Hall.Board;

public sealed class PlaceTests
{
    /// <summary>
    /// The neighbours are compared as one text, so their order counts as well as the set.
    /// </summary>
    [Theory]
    [InlineData(0, "7 8 1")]
    [InlineData(55, "48 54")]
    [InlineData(13, "6 12 19 20")]
    [InlineData(8, "1 0 7 15 9 2")]
    [InlineData(3, "2 10 4")]
    public void A_place_lists_its_neighbours_in_one_order(int place, string near) =>
        Assert.Equal(near, string.Join(' ', GetCellAroundIndex(place)));

    [Fact]
    public void Directions_positions_and_rings_fit_together()
    {
        var cells = PlainBoard.Lay("").cells;
        foreach (var cell in cells)
        {
            Assert.Equal(cell.coordinates, HexCoordinates.FromPosition(cell.Place));
            for (int direction = 1; direction <= 6; direction++)
            {
                if (GetNearbyDirectionCell(cells, cell, direction, true) is not { } near)
                    continue;

                // ((direction + 2) % 6) + 1 is the opposite direction: 1 gives 4, 4 gives 1 and 6
                // gives 3.
                Assert.Equal(cell, GetNearbyDirectionCell(cells, near, ((direction + 2) % 6) + 1, true));
                Assert.Equal(direction, GetDirction(cells, cell, near));
                Assert.Equal(HexMetrics.distance * HexMetrics.GAP, Vector3.Distance(cell.Place, near.Place), 0.001f);
            }
        }

        Assert.Equal(0, GetDirction(cells, cells[0], cells[0]));
        // Place 24 is column 3 of row 3, far enough from every edge for three whole rings.
        Assert.Equal([6, 12, 18], [GetCellAroundIndex(24).Count, GetCellAroundTwoIndex(24).Count, GetCellAroundThreeIndex(24).Count]);
        Assert.Empty(GetTwoCellAroundIndex(24, GetCellAroundThreeIndex(24)[0]));
    }

    [Fact]
    public void A_material_goes_around_what_lies_in_its_way()
    {
        // Milk holds 14, 22 and 29, so 28 is the only free neighbour of 21 and every way has to
        // begin there.
        var grid = PlainBoard.Lay("21 c1, 14 m1, 15 m1, 22 m1, 29 m1, 24 w1");
        Assert.Equal([21, 28, 36, 30, 23], Way(grid, 21, 23, false));
        Assert.Equal(2, Way(grid, 21, 28, false).Count);
        Assert.Empty(Way(grid, 21, 24, false));
        // With covers set, a way may end on an occupied place.
        Assert.Equal(24, Way(grid, 21, 24, true)[^1]);
        // This closes the only exit of 21, and covers does not open a way through it.
        grid.Put(28, "c1", NegativeEffectEnum.IceCubeAround);
        Assert.Empty(Way(grid, 21, 23, true));
    }

    /// <summary>The test for a stuck board looks at neighbours only; the game's rule is that no way leads anywhere.</summary>
    [Fact]
    public void A_board_is_stuck_when_no_material_has_a_way()
    {
        var random = new Random(1);
        int stuck = 0;
        for (int game = 0; game < 300; game++)
        {
            var grid = PlainBoard.Lay("");
            foreach (var cell in grid.cells)
            {
                var type = random.Next(20) == 0 ? MaterialEnum.SwapBall
                    : random.Next(3) == 0 ? MaterialEnum.Zodizi : MaterialEnum.CaramelCookies;
                // About 2/3 of the places get a material and 2/9 become inactive; the last 1/9 is
                // split between empty ice and plain empty places.
                if (random.Next(3) > 0)
                    cell.InitCell((int)type, 1, random.Next(4) == 0 ? 102 : 0, 0);
                else if (random.Next(3) > 0)
                    HexCellCommonMethod.SetCellActive(cell, false);
                else if (random.Next(2) > 0)
                    cell.SetCellEffectType((int)NegativeEffectEnum.IceCubeAround);
            }

            bool canMove = grid.cells.Exists(cell => HexCellCommonMethod.IsCellCanMove(cell) && grid.cells.Exists(to => to != cell
                && Way(grid, cell.Index, to.Index, HexCellCommonMethod.TypeOf(to) == MaterialEnum.SwapBall).Count > 0));
            Assert.Equal(canMove, !IsAllCellsNoMoving(grid.cells, true));
            stuck += canMove ? 0 : 1;
        }

        // Both outcomes must turn up at least ten times in the 300 boards, or the comparison above
        // would prove little.
        Assert.InRange(stuck, 10, 290);
    }

    [Fact]
    public void A_board_is_full_without_an_empty_place_or_a_swap_ball()
    {
        var grid = PlainBoard.Lay("");
        foreach (var cell in grid.cells)
            cell.InitCell((int)MaterialEnum.Cheese, 0, 0, 0);

        Assert.True(IsHexGridFull(grid.cells, true));
        grid.Put(20, "p");
        Assert.True(IsHexGridFull(grid.cells, true));
        // The flag decides whether a PauseOrgan still leaves the board full; a SwapBall prevents
        // that even with true.
        Assert.False(IsHexGridFull(grid.cells, false));
        grid.Put(20, "s");
        Assert.False(IsHexGridFull(grid.cells, true));
    }

    [Fact]
    public void Levels_sort_stably_and_turn_round_as_a_whole()
    {
        CellInfo first = new() { level = 2 }, low = new() { level = 1 }, last = new() { level = 2 };
        // A stable rising sort gives low, first, last, and turning it round gives last, first,
        // low. A stable falling sort would put first before last.
        Assert.Equal([last, first, low], SortByLevel([first, low, last], false));
    }

    [Fact]
    public void Only_the_last_fan_of_a_line_blows_a_material_away()
    {
        int[] fans = new int[60];
        fans[3] = 1;
        fans[10] = 1;
        fans[17] = 1;
        Assert.Equal([10, 17, -1], new[] { 3, 10, 17 }.Select(fan => FindNextHex(fans, fan, 1)));
    }

    /// <summary>
    /// The result includes the start. Positions are matched by exact equality, so one that belongs
    /// to no cell makes this throw.
    /// </summary>
    private static List<int> Way(HexGrid grid, int from, int to, bool covers)
    {
        var start = grid.cells[from].coordinates;
        var end = grid.cells[to].coordinates;
        return [.. GetPath(grid.cells, start.x, start.y, end.x, end.y, covers)
            .Select(at => grid.cells.Find(cell => cell.Place == at)!.Index)];
    }
}
