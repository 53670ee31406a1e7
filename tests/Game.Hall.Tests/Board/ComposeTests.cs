/*
 * Checks the searches behind compositions that lack one material. GetAllComposeCells makes a
 * snapshot with one ComposeInfo per place, whose slots tell which materials a newcomer there would
 * join and what level would result. Further searches link slots into chains, sort them, or find
 * places where a waiting group can grow. The helpers at the end build slots by hand and turn
 * snapshots into text for comparison.
 */
using GameScene;
using static GameScene.HexGridCommonMethod;

namespace Game.Tests.Hall.Board;

/// <summary>What the searches know of compositions that wait for one more material.</summary>
public sealed class ComposeTests
{
    // The neighbours of 24 are 17, 16, 23, 31, 25 and 18 if 24 stands in an odd column.
    [Theory]
    [InlineData("17 c2, 31 c2", 24, "c2>3: 17 31")]
    [InlineData("17 c2, 31 c2, 16 c2", 24, "c2>4: 16 17 31")]
    [InlineData("17 c2, 31 m2", 24, "c2>2: 17; m2>2: 31")]
    [InlineData("17 c1, 10 c1, 3 c1", 24, "c1>3: 3 10 17")]
    [InlineData("17 c1, 10 U", 24, "c1>2: 10 17")]
    [InlineData("17 w1, 10 C", 24, "w1>1: 17")]
    [InlineData("17 c1, 10 C", 24, "c1>2: 10 17")]
    [InlineData("17 m9, 31 t1", 24, "")]
    public void A_place_knows_what_one_more_material_would_compose(string board, int place, string expected) =>
        Assert.Equal(expected, At(GetAllComposeCells(PlainBoard.Lay(board).cells), place));

    /// <summary>
    /// The size of the connected group decides, not how many of its members touch 24 or how high
    /// their level is: in the second row only 23 touches 24, yet the three m1 win over two c2.
    /// Without a pair the universal stays as it is.
    /// </summary>
    [Theory]
    [InlineData("24 U, 17 c2, 31 c2, 16 m3", "c2", "17 31")]
    [InlineData("24 U, 17 c2, 31 c2, 23 m1, 22 m1, 21 m1", "m1", "21 22 23")]
    [InlineData("24 U, 17 c2, 16 m3", "U", "")]
    [InlineData("24 c2, 17 c2, 31 c2", "c2", "")]
    public void A_universal_becomes_what_most_lies_around_it(string board, string material, string joined)
    {
        var grid = PlainBoard.Lay(board);
        // The search itself turns cell 24 into the chosen material, so the board has to be read
        // after this call. It may return null where nothing joins.
        var found = grid.cells[24].GetClearMatchesWithUniversal() ?? [];
        Assert.Equal(material, grid.At(24));
        Assert.Equal(joined, string.Join(' ', found.Select(cell => cell.Index).Order()));
    }

    [Fact]
    public void Covered_materials_take_no_part()
    {
        var grid = PlainBoard.Lay("");
        grid.Put(17, "c1", NegativeEffectEnum.EggSkin);
        // Uncovered, the same c1 would show up here as "c1>1: 17".
        Assert.Equal("", At(GetAllComposeCells(grid.cells), 24));
    }

    [Fact]
    public void A_composition_that_gives_what_another_waits_for_makes_a_chain()
    {
        // 24 touches 17, 23, 31 and 25.
        var snapshot = GetAllComposeCells(PlainBoard.Lay("").cells);
        // A newcomer joins these two into c2, but no slot waits for c2 yet, so there is no chain.
        snapshot[24].Add(Waiting("c1", 17, 10));
        Assert.Empty(GetEmptyComboPosition(snapshot, [24], -1));

        snapshot[24].Add(Waiting("c2", 31, 38));
        var chain = Assert.Single(GetEmptyComboPosition(snapshot, [24], -1));
        Assert.Equal("c1", Name(chain));
        // Both pairs and the newcomer make five materials from level 1: 1 + 5 - 2 = 4.
        Assert.Equal(4, chain.num);
        Assert.True(chain.canCombo);
        Assert.Equal(4, chain.indexs.Count);

        // A third link has to wait for what the first two give together, which is c4. Seven
        // materials then make 1 + 7 - 2 = 6, and indexs holds six because the newcomer isn't
        // counted among them.
        snapshot[24].Add(Waiting("c4", 23, 22));
        chain = GetEmptyComboPosition(snapshot, [24], 1)[0];
        Assert.Equal(6, chain.num);
        Assert.Equal(6, chain.indexs.Count);

        snapshot[24].compose[2] = null;
        // The c1 pair gives c2, so a pair that waits for c3 can't follow it.
        snapshot[24].compose[1] = Waiting("c3", 31, 38);
        Assert.Empty(GetEmptyComboPosition(snapshot, [24], -1));
        // Place 17 now stands in both pairs, and one material can't be used up twice.
        snapshot[24].compose[1] = Waiting("c2", 17, 38);
        Assert.DoesNotContain(GetEmptyComboPosition(snapshot, [24], 1), found => found.combo2.composeCell.level == 2);
    }

    [Fact]
    public void The_best_composition_comes_first()
    {
        // Water waits with three and would reach 2 + 3 - 1 = 4, the others only 3. Coffee goes
        // before milk on equal numbers, although milk is passed in first.
        ComposeCell milk = Waiting("m2", 1, 2), coffee = Waiting("c2", 1, 2), water = Waiting("w2", 1, 2, 3);
        Assert.Equal([water, coffee, milk], SortByNum([milk, coffee, water], false));
    }

    [Fact]
    public void A_material_can_be_taken_off_a_snapshot_again()
    {
        var random = new Random(3);
        for (int game = 0; game < 50; game++)
        {
            var grid = PlainBoard.Random(random, 14);
            int place = GetRandomGridListIndex(grid.cells, true, true, true, true)[0];
            var snapshot = GetAllComposeCells(grid.cells);
            // Both calls below change the snapshot in place, so its state is kept as text.
            string before = Show(snapshot);
            var cell = NewCell.Of(place, 1, 1);
            AddComposeInfo(snapshot, cell);
            // Without this check the round trip would also pass if adding did nothing.
            Assert.NotEqual(before, Show(snapshot));
            ReducedComposeInfo(snapshot, cell);
            Assert.Equal(before, Show(snapshot));
        }
    }

    /// <summary>
    /// Places 1 and 15 don't touch and form no pair. The first cell of a pair needn't be the one
    /// listed earlier, as 15-8 in the first row shows.
    /// </summary>
    [Theory]
    [InlineData("1 8 15", "1-8 15-8")]
    [InlineData("15 8 1", "15-8 8-1")]
    [InlineData("8 1 0", "8-1 8-0 1-0")]
    public void Neighbours_are_paired_in_order(string places, string pairs) => Assert.Equal(pairs,
        string.Join(' ', GetTwoCells(Numbers(places), 0).Select(pair => $"{pair.cellA.index}-{pair.cellB.index}")));

    [Fact]
    public void A_new_material_enlarges_a_waiting_pair_without_touching_it()
    {
        List<int> all = [.. Enumerable.Range(0, 56)];
        // Beside a single material each neighbour will do, since two don't compose yet. Beside a
        // pair a third would compose at once, so the places below have to keep their distance.
        Assert.Equal(GetCellAroundIndex(24), GetUpgradeCompositionIndexs(all, all, [24], -1));
        var places = GetUpgradeCompositionIndexs(all, all, [24, 31], -1);
        Assert.NotEmpty(places);
        Assert.All(places, place => Assert.DoesNotContain(place, GetCellsAroundIndex([24, 31])));

        // Another place then composes all three.
        Assert.All(places, place => Assert.NotEmpty(GetCellAroundIndex(place).Intersect(GetTwoCellAroundIndex(24, 31))));
        Assert.Empty(GetUpgradeCompositionIndexs([], all, [24, 31], -1));
        Assert.Empty(GetUpgradeComboPosition(all, all,
            new ComboComposeInfo { combo1 = Waiting("c1", 17, 10), combo2 = Waiting("c2", 31, 38) }));
    }

    /// <summary>
    /// Builds a slot at place 24 with the level that one more material would give: "c2" joined by
    /// 31 and 38 gets num 2 + 2 - 1 = 3.
    /// </summary>
    private static ComposeCell Waiting(string material, params int[] joining)
    {
        var (type, level) = PlainBoard.Read(material);
        return new()
        {
            composeCell = new() { type = type, level = level }, index = 24, indexs = [.. joining],
            num = level + joining.Length - 1
        };
    }

    private static string Name(ComposeCell found) => PlainBoard.Name(found.composeCell.type, found.composeCell.level);

    /// <summary>
    /// Covers all 56 places, so a change anywhere on the board shows in the comparison.
    /// </summary>
    private static string Show(List<ComposeInfo> snapshot) =>
        string.Join('|', Enumerable.Range(0, 56).Select(place => At(snapshot, place)));

    /// <summary>
    /// OfType leaves out empty slots, and sorting the places keeps the text independent of the
    /// order in which the search found them.
    /// </summary>
    private static string At(List<ComposeInfo> snapshot, int place) => string.Join("; ",
        snapshot[place].compose.OfType<ComposeCell>().Select(slot => $"{Name(slot)}>{slot.num}: {string.Join(' ', slot.indexs.Order())}"));

    private static List<int> Numbers(string text) => [.. text.Split(' ').Select(int.Parse)];
}
