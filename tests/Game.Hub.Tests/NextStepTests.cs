/*
 * Checks which advice NextStep gives a player who saves for the next shop level, and where that
 * advice leads. Each test sets money, tasks, guests or coins on the tables, then asks Find. Note
 * records that a piece of advice was followed, which makes the next Find turn to something else.
 * That memory is static, while the search is an object, so tests can note a deed without the step
 * that found it.
 */
using Davo3VScene;
using Dialog3D;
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
        // With a price of 2000, 100 are missing and the player holds 1900. The order pays 100 and
        // the coins on the table 50, so the order would win by its amount alone.
        long missing = ShopUnlock.PriceOfNextLevel / 20;
        PlayerProgress.SetMoney(MoneyType.Gold, ShopUnlock.PriceOfNextLevel - missing);
        var order = Takeout.CheckTakeOutData(true).First(order => order.status == TakeoutStatus.Open);
        order.rewardType = 0;
        order.orderMoney1 = missing;
        var step = new NextStep();

        // The second round shows that a noted deed is named again once new coins lie there.
        for (int evening = 0; evening < 2; evening++)
        {
            Income.UpdateCoincome(Table, missing / 2);
            Assert.Equal(Deed.CoffeeCoins, step.Find().Deed);

            NextStep.Note(Deed.CoffeeCoins);
            Income.TableIncomes.Clear();
            Assert.NotEqual(Deed.CoffeeCoins, step.Find().Deed);
        }
    }

    /// <summary>The player has followed the panel to the day's tasks before, and has done one since.</summary>
    [Fact]
    public void The_panel_names_the_gold_of_a_finished_task_also_after_the_tasks_were_named()
    {
        using var hub = new HubStage(35);
        // Holds 96 percent of the price. Multiplying before dividing keeps the whole-number
        // division from losing the fraction.
        PlayerProgress.SetMoney(MoneyType.Gold, ShopUnlock.PriceOfNextLevel * 24 / 25);
        NextStep.Note(Deed.DailyTasks);
        var paidInGold = KVX.Rule.Task.GetDailyTask().First(task => task.rewards.Exists(reward => reward.id == $"{MoneyType.Gold:D}"));
        // A count of 1000 is meant to exceed what the task asks, whichever one was found.
        KVX.Rule.Task.MakeStatistics((TaskType)paidInGold.taskType, 1000);

        var way = new NextStep().Find();
        Assert.EndsWith("还没领", way.Line);
        Assert.Equal(RedirectionType.DailyTask, way.To);
    }

    [Theory]
    [InlineData(4, null)]
    [InlineData(88, "88张摇奖券还没用")]
    public void Tickets_are_named_from_five_plays_on_and_lead_to_the_wheel(int tickets, string? line)
    {
        using var hub = new HubStage(36);
        PlayerProgress.SetMoney(MoneyType.LotteryTicket, tickets);
        var way = FindAll().Find(way => way.Deed == Deed.Wheel);
        // An expected null means that the wheel isn't named at all, and the test then ends without
        // following the way.
        Assert.Equal(line, way?.Line);
        if (way == null)
            return;

        KVX.Broadcast.Send(DialogBroadcast.Redirect, way.Redirection);
        hub.World.Advance(1);
        Assert.Equal([Davo3VScene.Define.UI.FruitMachineDialog], hub.Dialogs);
    }

    /// <summary>One more level is hardly felt. Nobody gets closer to a guest than the shop's level.</summary>
    [Theory]
    [InlineData(32, 50_000, "50K爱心能送给常客")]
    [InlineData(33, 50_000, null)]
    [InlineData(32, 5000, null)]
    public void Hearts_are_named_when_they_raise_a_regular_by_some_levels(int friendship, int hearts, string? line)
    {
        using var hub = new HubStage(36);
        // Leaves one guest whose level is known, so that no other regular can be the reason for
        // the advice.
        ProxyCollection.bagProxy.data.ownedCustomer.datas.Clear();
        ProxyCollection.bagProxy.BuyCustomer(ProxyCollection.customerSourceProxy.data.datas[0].id);
        // The shop has level 36: a guest at 32 can still rise by four levels, one at 33 only by
        // three. With 5000 hearts the room is there, but the hearts don't reach far enough.
        ProxyCollection.bagProxy.data.ownedCustomer.datas[0].level = friendship;
        PlayerProgress.SetMoney(MoneyType.Heart, hearts);
        var way = FindAll().Find(way => way.Deed == Deed.Regulars);
        Assert.Equal(line, way?.Line);
        if (way == null)
            return;

        KVX.Broadcast.Send(DialogBroadcast.Redirect, way.Redirection);
        hub.World.Advance(1);
        Assert.Equal([Davo3VScene.Define.UI.CustomerListDialog], hub.Dialogs);
    }

    /// <summary>All that the panel names until it begins anew.</summary>
    private static List<GoldWay> FindAll()
    {
        // Noting each deed makes the next search give another one. The loop ends at the first deed
        // that is already listed: wheel, regulars, wheel gives two ways. It relies on Note having
        // that effect, since Find alone might repeat itself at once.
        var step = new NextStep();
        List<GoldWay> ways = [];
        for (var way = step.Find(); !ways.Exists(known => known.Deed == way.Deed); way = step.Find())
        {
            ways.Add(way);
            NextStep.Note(way.Deed);
        }

        return ways;
    }
}
