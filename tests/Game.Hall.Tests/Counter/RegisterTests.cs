using Engine;
using GameScene;

namespace Game.Tests.Hall.Counter;

public sealed class RegisterTests : CounterStage
{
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
        World.TapPlace(At("m1").Position, 3);
        Assert.Equal("34", Display("InComeText/InCome"));
        Assert.False(At("Account/Arrow").Active);
        Assert.False(At("m1").Active);
        Assert.False(At("m2").Active);
        Assert.Equal(0, At("Account/Note").Get<Group>()!.Alpha);
        Assert.False(Register.GetMoney(false));
    }

    private string Display(string path) => Counter.Account!.Need<WorldText>(path).Text;
}
