/*
 * Checks the hints that the hall gives a player, on small boards, random ones and the days' own
 * level files. GetNextStep and GetStepsOutOfTrouble get the cells and an OrderNeeds, which holds
 * the missing kinds, the wanted level and the places already served. A hint is a list of places:
 * one entry points at a material, two are a source and a target. Many tests then click source and
 * target on the same grid to see whether the move keeps its promise. The last tests check the
 * searches that hints and new materials rest on.
 */
using ClientDefine.Editor;
using Engine;
using GameScene;

namespace Game.Tests.Hall.Board;

public sealed class HintTests : IDisposable
{
    private readonly World world = new(GameContent.Index, new ManualClock());
    private readonly LogCapture log = Log.Capture();

    /// <summary>
    /// An expected text that ends in a blank stands for a move from that place, one without a blank
    /// for a single place, and an empty one for no hint. In the last row 1, 7 and 8 are all the
    /// neighbours of 0, so the c1 there is walled in.
    /// </summary>
    [Theory]
    [InlineData("24 c3, 30 c2, 0 c1", "30")] // the lowest that will do
    [InlineData("0 c1, 24 c1, 17 c1", "0 ")] // moves the third beside the pair
    [InlineData("0 c1, 24 c1", "")]
    [InlineData("0 m1, 24 c1, 17 c1", "")]
    [InlineData("0 U, 24 c1, 17 c1", "0 ")]
    [InlineData("0 c1, 7 h, 8 h, 1 h, 24 c1, 17 c1", "")]
    public void A_hint_points_at_what_is_needed_or_at_a_move_that_makes_it(string board, string expected)
    {
        var grid = PlainBoard.Lay(board);
        var order = new OrderNeeds([1, 0, 0], 2);
        // The search works on a copy of the cells, so the grid is still as it was laid when the
        // move is made below.
        var hint = HexGridCommonMethod.GetNextStep(grid.CopyCells(), 2, order: order);
        Assert.StartsWith(expected, string.Join(' ', hint));
        // StartsWith accepts anything for an empty text, so the count is what proves that there is
        // no hint.
        Assert.Equal(expected.EndsWith(' ') ? 2 : expected == "" ? 0 : 1, hint.Count);
        if (hint is not [var source, var place])
            return;

        // The first click picks the material up and the second sends it to its place, so the order
        // matters.
        grid.cells[source].OnClicked();
        grid.cells[place].OnClicked();
        Assert.Contains("c2", grid.Show());
    }

    /// <summary>
    /// The c2 at 24 is served already, so another has to be made from the three c1, beginning with
    /// the one at 0.
    /// </summary>
    [Theory]
    [InlineData("24 c2, 0 c1, 30 c1, 43 c1", "0")]
    [InlineData("24 c2, 26 c2, 0 U", "")] // The universal would make one of two.
    public void A_hint_leaves_alone_what_serves_the_order(string board, string expected)
    {
        var order = new OrderNeeds([1], 2) { Served = [24, 26] };
        var hint = HexGridCommonMethod.GetNextStep(PlainBoard.Lay(board).CopyCells(), 2, order: order);
        Assert.Equal(expected, string.Join(' ', hint.Take(1)));
    }

    /// <summary>
    /// In the second row the c1 at 6 is preferred, although the universal has the lower place and
    /// would complete the pair as well.
    /// </summary>
    [Theory]
    [InlineData("0 U, 24 c1, 17 c1", "0")]
    [InlineData("0 U, 6 c1, 24 c1, 17 c1", "6")]
    public void A_hint_takes_a_sugar_only_where_nothing_else_helps(string board, string expected) =>
        Assert.Equal(expected, $"{Shown(PlainBoard.Lay(board), new OrderNeeds([1], 2), [])[0][0]}");

    /// <summary>
    /// Place 30 is the trap in each row: it is the only one that touches both 37 and 23.
    /// </summary>
    [Theory]
    [InlineData("16 c2, 23 c2, 37 c1, 44 c1, 6 c1")] // All three would become one.
    [InlineData("23 i, 37 c1, 44 c1, 6 c1")] // It would freeze.
    [InlineData("23 i, 37 c1, 6 c1")] // So would one that is only brought to the other.
    [InlineData("23 i, 37 m1")] // And one that is moved because no move leads towards the order.
    public void A_hint_brings_nothing_to_where_the_order_would_lose_it(string board)
    {
        var grid = PlainBoard.Lay(board);
        // Whatever has reached level 2 counts as served, which here is 16 and 23 in the first row
        // and nothing in the others.
        int[] served = [.. grid.cells.FindAll(cell => cell.GetCellLevel(0) == 2).Select(cell => cell.Index)];
        int place = Shown(grid, new OrderNeeds([1], 2) { Served = served }, [])[0][1];
        Assert.DoesNotContain(23, HexGridCommonMethod.GetCellAroundIndex(place));
    }

    [Fact]
    public void Without_an_order_there_is_no_hint() => Assert.Empty(HexGridCommonMethod.GetNextStep(PlainBoard.Lay("24 c3").cells, 1));

    /// <summary>
    /// The c1 at 16, 9 and 48 could compose, but the order has no kinds left to ask for.
    /// </summary>
    [Fact]
    public void No_move_is_shown_while_the_order_lies_ready() =>
        Assert.Empty(Shown(PlainBoard.Lay("24 c2, 16 c1, 9 c1, 48 c1"), new OrderNeeds([], 2) { Served = [24] }, []));

    /// <summary>An ice cube beside a composition freezes the result, and the order can't use that.</summary>
    [Fact]
    public void On_no_day_does_the_first_hint_lead_beside_an_ice_cube()
    {
        string folder = Path.Combine(GameContent.Index.Folder, "Config/Level");
        int moves = 0;
        foreach (string file in Directory.GetFiles(Path.Combine(folder, "Map")))
        {
            var grid = HexGrid.MakePlain();
            grid.LoadMapInfo(grid.LoadLevelInfo(ObjectJson.Read<LevelMapData>(File.ReadAllText(file))!));
            int[] ice = [.. grid.cells.Where(cell => cell.GetCellType(0) == (int)MaterialEnum.IceCube).Select(cell => cell.Index)];
            // Only boards with ice can break the rule, so the others are skipped before their
            // visitors are read.
            if (ice.Length == 0)
                continue;

            string visitors = File.ReadAllText(Path.Combine(folder, "Visitor", Path.GetFileName(file)));
            // Map and visitor files share a name, and the first entry is the visitor whose order
            // the first hint has to serve.
            var first = ObjectJson.Read<EditorData<LevelVisitorInfo>>(visitors)!.datas[0];
            var order = new OrderNeeds(Common.GetIntegerArray($"{first.zodiziKind}"), first.zodiziLevel);
            // A hint with a single place moves nothing and so can't lead beside the ice.
            if (Shown(grid, order, [])[0] is not [_, var place])
                continue;

            moves++;
            Assert.False(HexGridCommonMethod.GetCellAroundIndex(place).Exists(ice.Contains), file);
        }

        // Guards against passing without having checked a single move.
        Assert.True(moves > 0);
    }

    /// <summary>Most days lay materials around a gap for a later guest. Who follows the first hint still finds them there.</summary>
    [Fact]
    public void On_no_day_does_the_first_hint_take_what_waits_for_a_later_guest()
    {
        // All coffee waits there, and its idea is to begin in the middle.
        const int RoundTable = 10;
        int moves = 0;
        // These are 98 days, which is also the upper limit for the number of moves at the end.
        for (int day = 3; day <= 100; day++)
        {
            var (grid, wishes) = Begin(day);
            var order = MissingAtFirst(grid, wishes[0]);
            // One entry for each wanted kind, with the level of its wish; the first guest is left
            // out because the order covers them.
            List<(int Kind, int Level)> later = [.. wishes.Skip(1)
                .SelectMany(wish => Common.GetIntegerArray($"{wish.zodiziKind}").Select(kind => (kind, wish.zodiziLevel)))];
            if (Shown(grid, order, later)[0] is not [var source, var place])
                continue;

            moves++;

            // Others may join by themselves, where the composition opens the way to them.
            int moved = grid.cells[source].GetCellType(0);
            // Has to be worked out before the clicks, while the materials still lie where they
            // wait. Only those of the moved kind are watched.
            var waiting = HexGridCommonMethod.WaitingForLater(grid.cells, order.Level, later)
                .FindAll(index => grid.cells[index].GetCellType(0) == moved);
            string before = Describe();
            grid.cells[source].OnClicked();
            grid.cells[place].OnClicked();
            // Day 10 is still played and counted, only its comparison is left out.
            if (day != RoundTable)
                Assert.Equal($"day {day}: {before}", $"day {day}: {Describe()}");

            // Reads the live cells on each call, so the text differs if a waiting material has
            // moved, vanished or changed its level.
            string Describe() => string.Join(' ', waiting.Select(index => grid.cells[index])
                .Select(cell => $"{cell.Index}:{cell.GetCellType(0)}-{cell.GetCellLevel(0)}"));
        }

        Assert.InRange(moves, 25, 98);
    }

    /// <summary>
    /// Returns the hints with the preferred one first. Free places come from the grid itself, the
    /// cells from a copy, and isToWait is off in each call made through here.
    /// </summary>
    private static List<List<int>> Shown(HexGrid grid, OrderNeeds order, List<(int Kind, int Level)> later) =>
        HexGridCommonMethod.GetStepsOutOfTrouble(
            grid.CopyCells(), HexGridCommonMethod.FreePlaces(grid.cells), order, later, isToWait: false);

    /// <summary>What the first guest wants, without what lies ready.</summary>
    private static OrderNeeds MissingAtFirst(HexGrid grid, LevelVisitorInfo wish)
    {
        var missing = Common.GetIntegerArray($"{wish.zodiziKind}").ToList();
        // The condition also strikes the kind off the list, so each wanted kind is met by one
        // material only. Remove has to come last, or covered and low materials would use up a
        // wish. With kinds 1, 1 and 2 wanted and three finished materials of kind 1, the first two
        // count as served and kind 2 stays missing.
        var ready = grid.cells.FindAll(cell => cell.GetCellEffectType() == 0 && cell.GetCellLevel(0) >= wish.zodiziLevel
            && missing.Remove(cell.GetCellType(0)));
        return new OrderNeeds([.. missing], wish.zodiziLevel) { Served = [.. ready.Select(cell => cell.Index)] };
    }

    /// <summary>
    /// Reads the board and the wishes of one day by its number. A day without its files makes the
    /// test fail with an exception.
    /// </summary>
    private static (HexGrid Grid, List<LevelVisitorInfo> Wishes) Begin(int day)
    {
        string folder = Path.Combine(GameContent.Index.Folder, "Config/Level");
        var grid = HexGrid.MakePlain();
        grid.LoadMapInfo(grid.LoadLevelInfo(ObjectJson.Read<LevelMapData>(File.ReadAllText(Path.Combine(folder, $"Map/{day}.json")))!));
        string visitors = File.ReadAllText(Path.Combine(folder, $"Visitor/{day}.json"));
        return (grid, [.. ObjectJson.Read<EditorData<LevelVisitorInfo>>(visitors)!.datas]);
    }

    /// <summary>Whatever the board, the move of a hint can be made and composes.</summary>
    [Fact]
    public void Hints_keep_their_word()
    {
        // The fixed seed makes each run play the same boards, so the game number in a failure
        // message can be found again.
        var random = new Random(7);
        int moves = 0;
        for (int game = 0; game < 200; game++)
        {
            var grid = PlainBoard.Random(random, random.Next(10, 45));
            var hint = HexGridCommonMethod.GetNextStep(grid.CopyCells(), 4, order: new OrderNeeds([1, 2, 3], 4));
            if (hint is not [var source, var place])
                continue;

            moves++;
            int before = grid.cells.Count(cell => cell.GetCellType(0) > 0);
            grid.cells[source].OnClicked();
            grid.cells[place].OnClicked();
            // A move alone keeps the number of materials, so fewer of them means that something
            // composed.
            Assert.True(grid.cells.Count(cell => cell.GetCellType(0) > 0) < before, $"game {game}: {source} to {place}");
        }

        Assert.InRange(moves, 20, 200);
    }

    [Fact]
    public void Whoever_is_stuck_gets_a_hint_as_long_as_anything_can_move()
    {
        var random = new Random(11);
        for (int game = 0; game < 200; game++)
        {
            var grid = PlainBoard.Random(random, random.Next(1, 50));
            // FindIndex gives -1 if kind 1 isn't on the board. Then Served names no real place,
            // and the check on the source below can't fail.
            int finished = grid.cells.FindIndex(cell => cell.GetCellType(0) == 1);
            var hints = Shown(grid, new OrderNeeds([2, 3], 4) { Served = [finished] }, []);
            Assert.True(hints.Count > 0, $"game {game}: {grid.Show()}");
            // The finished material may be pointed at but not carried away.
            Assert.DoesNotContain(hints, hint => hint.Count == 2 && hint[0] == finished);
            if (hints[0] is not [var source, var place])
                continue;

            string before = grid.Show();
            grid.cells[source].OnClicked();
            grid.cells[place].OnClicked();
            Assert.NotEqual(before, grid.Show());
        }
    }

    [Fact]
    public void A_composition_has_points_that_touch_all_its_parts()
    {
        // 24 touches 17 and 31, and so does nothing else.
        Assert.Equal([24], HexGridCommonMethod.GetComposePoint([At(17, 2), At(31, 2)]));
        // Two materials that touch are one group already, so any place beside either will do.
        Assert.Equal(HexGridCommonMethod.GetCellsAroundIndex([17, 24]), HexGridCommonMethod.GetComposePoint([At(17, 2), At(24, 2)]));

        // A chain needs a point beside each of its levels.
        Assert.Equal([24], HexGridCommonMethod.GetComposePoint([At(17, 1), At(10, 1), At(31, 2), At(38, 2)]));
        // No place touches both 17 or 10 and 45 or 52, so the chain can't start anywhere.
        Assert.Empty(HexGridCommonMethod.GetComposePoint([At(17, 1), At(10, 1), At(45, 2), At(52, 2)]));

        // The universal at 1 has level 0 but isn't taken for the lowest, so 3 is, the first of the
        // two at level 2. In the groups it joins the single level 9 at 2 and leaves the pair
        // alone.
        List<NewCell> mixed = [At(1, 0), At(2, 9), At(3, 2), At(4, 2)];
        Assert.Equal(3, HexGridCommonMethod.GetMinCell(mixed).index);
        Assert.Equal(["3 4", "1 2"], HexGridCommonMethod.GetAllSameLevelCells(mixed).Select(group => string.Join(' ', group.paths)));

        // Level 0 stands for the universal here; any other level makes a material of kind 1.
        static NewCell At(int place, int level) => NewCell.Of(place, level == 0 ? (int)MaterialEnum.Universal : 1, level);
    }

    [Fact]
    public void The_way_of_a_hint_leads_from_the_point_to_the_materials()
    {
        List<int> column = [3, 10, 17, 24];
        Assert.Equal([3, 10, 17, 24, 31], HexGridCommonMethod.GetPathIndex([], column, [3], [31]));
        // The way begins at 24, the point next to both materials, and not at 3.
        Assert.Equal([24, 31, 23], HexGridCommonMethod.GetPathIndex([], column, [3, 24], [31, 23]));
        // 45 touches nothing in the column, so no way leads there.
        Assert.Empty(HexGridCommonMethod.GetPathIndex([], column, [3], [45]));
        Assert.Equal(column, HexGridCommonMethod.GetPathIndex(3, 24, column));
        // This overload needs both ends in the list: 31 touches 24 but isn't part of the column.
        Assert.Empty(HexGridCommonMethod.GetPathIndex(3, 31, column));
    }

    [Fact]
    public void Some_places_compose_nothing_whatever_comes()
    {
        var cells = PlainBoard.Lay("17 c2, 31 c2, 0 w1, 7 w1").cells;
        // A newcomer at 24 completes the c2, and at 1, 8 or 14 the w1 pair. 16 touches only the c2
        // at 17, which makes two and not three, and 55 touches nothing.
        var places = HexGridCommonMethod.GetNotSyntheticPosition(cells, [24, 1, 8, 14, 16, 55]);
        Assert.Equal([16, 55], places);
    }

    [Fact]
    public void A_crowded_board_is_served_where_materials_compose()
    {
        var grid = PlainBoard.Lay("17 c2, 31 c2, 0 w1");
        // The -1 stands for no place yet, as only the material is passed on.
        List<EffectCellInfo> next = [NewCell.Of(-1, 2, 1).eCellInfo, NewCell.Of(-1, 1, 2).eCellInfo];
        var placed = HexGridCommonMethod.GetNewCells(grid.cells, [24, 55, 49], next);
        // The c2 is second in the list, yet it gets 24 because it composes there.
        Assert.Equal(24, placed[0].index);
        Assert.Equal(1, placed[0].eCellInfo.cellInfo.type);
        Assert.Empty(HexGridCommonMethod.GetNewCells(grid.cells, [], next));
    }

    [Fact]
    public void On_a_roomy_board_new_materials_compose_nothing()
    {
        var random = new Random(9);
        for (int game = 0; game < 100; game++)
        {
            var grid = PlainBoard.Random(random, 12);
            var free = HexGridCommonMethod.GetRandomGridListIndex(grid.cells, true, true, true, true);
            List<EffectCellInfo> next = [.. Enumerable.Range(0, 4).Select(_ => NewCell.Of(-1, random.Next(1, 4), 1).eCellInfo)];
            foreach (var cell in HexGridCommonMethod.GetNewCells(grid.cells, free, next))
                grid.cells[cell.index].InitCell(cell.eCellInfo.cellInfo.type, 1, 0, 0);

            // Searches all 56 places after laying, so a group that new materials form among
            // themselves would be found too.
            Assert.Empty(HexGridCommonMethod.GetAllAboveTwoCells(grid.cells, [.. Enumerable.Range(0, 56)]));
        }
    }

    /// <summary>
    /// Undoes the fields in reverse order: the log was captured after the world was made.
    /// </summary>
    public void Dispose()
    {
        log.Dispose();
        world.Dispose();
    }
}
