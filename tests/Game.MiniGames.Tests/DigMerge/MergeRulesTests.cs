/*
 * Checks the merge rules without a stage: which group merges, where it lands, what it scores and
 * how the board is filled again. Merge, Fall and Addk or TNTAddk are called in the order of a
 * move, each working on what the one before left in knumber. The random source has a fixed seed,
 * so refills repeat.
 */
using DigMergeScene;
using DigMergeTntScene;
using MiniGames.Merge;

namespace Game.MiniGames.Tests.DigMerge;

using HexGrid = global::MiniGames.Merge.HexGrid;

public sealed class MergeRulesTests
{
    /// <summary>Gives each cell a number of its own, 100 above its index, but for the given ones.</summary>
    public static T Lay<T>(T rules, params (int Number, int[] Cells)[] groups) where T : MergeRules
    {
        // Different numbers everywhere mean that no group exists except those asked for.
        foreach (int cell in HexGrid.Cells)
            rules.knumber[cell] = 100 + cell;
        foreach (var (number, cells) in groups)
            Array.ForEach(cells, cell => rules.knumber[cell] = number);

        return rules;
    }

    [Fact]
    public void Points_grow_with_the_number() =>
        Assert.Equal([10UL, 14, 21, 30, 44, 64, 93, 135, 195, 283, 411, 596], Enumerable.Range(1, 12).Select(MergeRules.Points));

    [Fact]
    public void The_smallest_group_of_three_merges_into_its_lowest_left_cell_and_the_rest_falls()
    {
        // The pair of 1s is too small, so the 2s go before the 4s. They land in cell 32 for 3 * 14
        // = 42 points, and cells 18 and 19 drop into the gaps seven places on.
        var rules = Lay(new PlusOneRules(new Random(1)), (4, [10, 16, 17]), (2, [25, 32, 26]), (2, [30, 37, 38]), (1, [22, 29]));
        var (landing, points) = rules.Merge(rules.GetConnect());
        Assert.Equal(32, landing);
        Assert.Equal(42UL, points);
        Assert.Equal([(19, 26), (18, 25)], rules.Fall());
        Assert.Equal([18, 19], rules.Addk());
        Assert.Equal(3, rules.knumber[32]);
        Assert.Equal(118, rules.knumber[25]);
    }

    [Fact]
    public void A_tap_costs_a_heart_and_its_group_merges_into_it()
    {
        var rules = Lay(new PlusOneRules(new Random(1)), (11, [10, 17]), (10, [24]));
        rules.Raise(24);
        Assert.Equal(4, rules.Hp);
        Assert.Equal(24, rules.Merge(rules.GetConnect()).Landing);
        // MaxNumber is not the highest number on the board, where most cells hold 100 or more.
        Assert.Equal(10, rules.MaxNumber);
    }

    [Fact]
    public void Bombs_set_each_other_off_and_the_refill_leaves_a_move()
    {
        var rules = Lay(new BombRules(new Random(1)));
        Assert.True(rules.IsOver);
        Lay(rules, (HexGrid.Bomb, [10, 17, 39]));
        Assert.False(rules.IsOver);
        Assert.Empty(rules.GetAllConnect());
        // The bomb in 10 sets off the one in 17, whose neighbours go too. The one in 39 is out of
        // reach and stays.
        Assert.Equal([10, 16, 17, 18, 23, 24, 25], rules.Blast(10).Order());
        rules.Fall();
        rules.TNTAddk();
        Assert.NotEmpty(rules.GetAllConnect());
        Assert.Equal(0UL, rules.Exp);
    }

    [Theory]
    [InlineData(25, 0)]
    [InlineData(26, 1)]
    [InlineData(51, 2)]
    public void Each_thousand_of_progress_brings_a_bomb(int number, int bombs)
    {
        var rules = Lay(new BombRules(new Random(1)), (number, [10, 17, 24, 31]));
        // Stands in for the tap, as Merge is called here without one. The four cells add up to
        // 100, 104 or 204, for which 0, 1 and 2 bombs are expected.
        rules.Click_Id = 31;
        rules.Merge(rules.GetConnect());
        rules.Fall();
        Assert.Equal(bombs, rules.Addk().Count(cell => rules.knumber[cell] == HexGrid.Bomb));
    }
}
