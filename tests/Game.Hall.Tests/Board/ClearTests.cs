/*
 * Lays boards written as pairs of place and material, such as "24 c2", lets one cell clear and
 * compares the text of what is left. PlainBoard.Lay turns the text into a grid, HexGrid.PlayOut
 * runs the clear that the cell starts, and grid.Show lists the board by place. Cat records the
 * power that a composition hands over and says when it is full.
 */
using GameScene;

namespace Game.Tests.Hall.Board;

/// <summary>
/// A group of n materials of level L becomes level L + n - 2, up to 9: three c2 give c3, four give
/// c4. A chain counts as one group, so three c2 with two c3 beside them give 2 + 5 - 2 = 5.
/// </summary>
public sealed class ClearTests
{
    // 24 (column 3) touches 17, 23, 31 and 25, among others.
    [Theory]
    [InlineData("24 c2, 17 c2, 10 c2", 24, "24 c3")]
    [InlineData("24 c2, 17 c2, 10 c2, 31 c2", 24, "24 c4")]
    [InlineData("24 c8, 17 c8, 10 c8", 24, "24 c9")]
    [InlineData("24 c9, 17 c9, 10 c9", 24, "10 c9, 17 c9, 24 c9")]
    [InlineData("24 c2, 17 c2, 10 c1", 24, "10 c1, 17 c2, 24 c2")]
    [InlineData("24 c3, 17 c3, 31 c3, 38 U", 24, "24 c5")]
    [InlineData("24 c2, 17 c2, 31 c2, 25 c3, 26 c3", 24, "24 c5")]
    [InlineData("24 w1, 17 w1, 31 C", 24, "17 w1, 24 w1, 31 C")]
    [InlineData("24 c1, 17 c1, 10 C", 24, "24 c2")]
    [InlineData("24 U, 17 c2, 31 c2, 23 e, 22 e, 15 e, 29 e", 24, "15 e1, 22 e1, 23 e1, 24 c3, 29 e1")]
    [InlineData("24 W, 17 c2, 31 c2", 24, "17 c2, 24 W, 31 c2")]
    [InlineData("24 M, 17 m1, 31 m1", 24, "24 m2")]
    public void Materials_compose(string board, int origin, string left)
    {
        var grid = PlainBoard.Lay(board);
        HexGrid.PlayOut(grid.cells[origin].ClearFromHere());
        Assert.Equal(left, grid.Show());
        Assert.False(HexCell.IsAnyCellComposing());
        Assert.DoesNotContain(grid.cells, cell => cell.IsHoldOn4Clear() || cell.IsPlaying());
    }

    [Fact]
    public void A_marked_material_takes_in_all_of_its_kind()
    {
        var grid = PlainBoard.Lay("0 c2, 55 c2, 30 c1");
        grid.Put(24, "c2", NegativeEffectEnum.ClearSame);
        HexGrid.PlayOut(grid.cells[24].ClearFromHere());
        Assert.Equal("24 c3, 30 c1", grid.Show());

        // These h don't compose, so the mark leaves the two distant ones where they are.
        grid = PlainBoard.Lay("0 h, 55 h");
        grid.Put(24, "h", NegativeEffectEnum.ClearSame);
        HexGrid.PlayOut(grid.cells[24].ClearFromHere());
        Assert.Equal("0 h, 24 h1, 55 h", grid.Show());
    }

    [Fact]
    public void A_composition_feeds_the_cat_until_it_is_full()
    {
        var grid = PlainBoard.Lay("24 c2, 17 c2, 31 c2, 25 c3, 26 c3");
        var cat = new Cat();
        grid.Cats = cat;
        HexGrid.PlayOut(grid.cells[24].DoClearAsync(0));
        Assert.Equal(1 + 1 + 3, cat.Power);

        grid = PlainBoard.Lay("24 c2, 17 c2, 31 c2, 25 c3, 26 c3");
        grid.Cats = cat = new Cat { FullAt = 1 };
        HexGrid.PlayOut(grid.cells[24].DoClearAsync(0));
        // The first point fills this cat and feeding stops there. UpdatePower then left isFull
        // true, so a false here shows that the clear reset it through the interface's setter.
        Assert.Equal(1, cat.Power);
        Assert.False(((ILevelCats)cat).IsFullPower);
    }

    private sealed class Cat : ILevelCats
    {
        private bool isFull;

        public int Power { get; private set; }

        public int FullAt { get; init; } = 99;

        bool ILevelCats.IsFullPower
        {
            get => isFull;
            set => isFull = value;
        }

        public int GetPower() => Power;

        public bool UpdatePower(int power, System.Numerics.Vector3 position, bool isProperty)
        {
            // The argument is the new total, not an increase, so it replaces the old value.
            Power = power;
            isFull = power >= FullAt;
            return true;
        }
    }
}
