/*
 * Checks the register: what its displays show, how the day's sums are corrected, and how the
 * visitor's money is laid down and collected. Amounts go in through InitAccount, AddInCome and
 * AddCost, ShowMoney lays out the piles m1 and m2, and a tap on a pile collects them. Display
 * reads the texts below Account.
 */
using System.Numerics;
using Engine;
using GameScene;

namespace Game.Tests.Hall.Counter;

public sealed class RegisterTests : CounterStage
{
    /// <summary>
    /// Costs are shown with one decimal, so 7 becomes 7.0, and stop at 999.9. Income loses its
    /// fraction without rounding: 15.7 is shown as 15.
    /// </summary>
    [Theory]
    [InlineData("12.3", "12.3", 3)]
    [InlineData("7", "7.0", 0)]
    [InlineData("1234.5", "999.9", 5)]
    public void The_displays_show_the_day(string cost, string shown, int marks)
    {
        Open();
        Counter.InitAccount("", "", "15.7", cost, 1);
        Assert.Equal("15", Display("InComeText/InCome"));
        Assert.Equal(shown, Display("CostText/Cost"));
        Assert.Equal(marks, Display("CostText/line").Count('_'));
        // Empty strings must leave the totals and the display as they were.
        Counter.InitAccount("", "", "", "", 1);
        Assert.Equal(15.7f, Counter.GetTotalInCome());
        Assert.Equal(0, Counter.GetCurrentIncome());
        Assert.Equal(shown, Display("CostText/Cost"));
    }

    [Fact]
    public void A_replaced_amount_corrects_the_day()
    {
        Open();
        Counter.InitAccount("", "", "10", "4", 1);
        Counter.AddInCome(3);
        // Replaces the current amount and moves the total by the difference: 10 + 3 = 13, then 13
        // - 3 + 5 = 15. The cost goes the same way, from 4 + 2 = 6 to 6 - 2 + 1 = 5.
        Counter.UpdateCurrentInCome(5);
        Counter.AddCost(2, isExtern: true);
        Counter.UpdateCurrentCost(1, isExtern: false);
        var kept = Counter.GetCookingDataArhiving();
        Assert.Equal("5", kept.currentIncome);
        Assert.Equal("15", kept.totalIncome);
        Assert.Equal("1", kept.currentCost);
        Assert.Equal("5", kept.totalCost);
    }

    [Fact]
    public void Money_is_collected_once()
    {
        Serve();
        Counter.AddInCome(26);
        Counter.UpdateMoney(26, isTip: false);
        Counter.AddInCome(8);
        Register.ExplainTip("差一口 -30%", isGood: false);
        Counter.ShowMoney(8, 2, 0);
        Assert.True(At("Account/Note").Active);
        Assert.Equal("杯钱 26　小费 8", Display("Note/sum"));
        World.Advance(6.5);
        Assert.True(At("Account/Arrow").Active);
        Visitor.customerInfo.gameState = VisitorStateEnum.Finish;
        // One tap on m1 collects both piles, 26 + 8 = 34, and clears the arrow and the note.
        // GetMoney then returns false, since nothing is left.
        World.TapPlace(At("m1").Position, 3);
        Assert.Equal("34", Display("InComeText/InCome"));
        Assert.False(At("Account/Arrow").Active);
        Assert.False(At("m1").Active);
        Assert.False(At("m2").Active);
        Assert.Equal(0, At("Account/Note").Get<Group>()!.Alpha);
        Assert.False(Register.GetMoney(false));
    }

    /// <summary>Nobody taps what they don't see, and long thanks take two lines.</summary>
    [Fact]
    public void What_the_visitor_says_leaves_the_money_free()
    {
        Serve();
        Counter.ShowMoney(26, 1, 0);
        Gallery.VisitorSamples.Talk("好喝！比我昨天自己煮的那一壶香多了，明天我把楼上楼下的邻居都叫来。");
        World.Advance(1);
        var words = Assert.Single(World.FindAll<BubbleText>()).Object.Need("Text");
        float end = World.DrawOrder.OnScreen(words, words.ToWorld(new Vector3(words.Rect!.Min, 0)))!.Value.Y;
        Assert.InRange(Top(At("m1")), 0, end);
        // The first pile is measured again, because both have to keep the limit once the second
        // one lies there.
        Counter.ShowMoney(8, 2, 0);
        World.Advance(1);
        Assert.InRange(Top(At("m1")), 0, end);
        Assert.InRange(Top(At("m2")), 0, end);

        float Top(SceneObject pile) =>
            World.DrawOrder.OnScreen(pile, pile.ToWorld(new Vector3(0, -pile.Get<Sprite>()!.Bounds.Top / 100, 0)))!.Value.Y;
    }

    [Fact]
    public void The_mark_of_a_lesson_lies_around_both_piles()
    {
        Serve();
        Counter.ShowMoney(26, 1, 0);
        Counter.ShowMoney(8, 2, 0);
        World.Advance(1);
        // Only x and y are compared, so the depth of the mark doesn't count.
        var mark = At("MoneyTip").Need("guidePoint").Position;
        var middle = (At("m1").Position + At("m2").Position) / 2;
        Assert.InRange(Vector2.Distance(new(mark.X, mark.Y), new(middle.X, middle.Y)), 0, 0.4f);
    }

    private string Display(string path) => Counter.Account!.Need<WorldText>(path).Text;
}
