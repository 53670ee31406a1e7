using Davo3VScene;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

public sealed class NextStepTests
{
    private const int Table = 1;

    private static IncomeData Income => Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data;

    /// <summary>The order would bring more, and the player has taken coins before. But half of what is missing lies there.</summary>
    [Fact]
    public void The_panel_names_coins_that_lie_ready_before_work_and_new_ones_again()
    {
        using var hub = new HubStage(21);
        long missing = ShopUnlock.PriceOfNextLevel / 20;
        PlayerProgress.SetMoney(MoneyType.Gold, ShopUnlock.PriceOfNextLevel - missing);
        var order = Takeout.CheckTakeOutData(true).First(order => order.status == TakeoutStatus.Open);
        order.rewardType = 0;
        order.orderMoney1 = missing;
        var step = new NextStep();

        for (int evening = 0; evening < 2; evening++)
        {
            Income.UpdateCoincome(Table, missing / 2);
            Assert.Equal(Deed.CoffeeCoins, step.Find().Deed);

            NextStep.Note(Deed.CoffeeCoins);
            Income.TableIncomes.Clear();
            Assert.NotEqual(Deed.CoffeeCoins, step.Find().Deed);
        }
    }
}
