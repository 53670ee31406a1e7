/*
 * Checks that saved lists catch up when their table has gained a row. A test lets the rules fill a
 * list, removes a row to get the older save, marks a remaining one (except for the paid steps),
 * and calls the same rule again. The missing row must come back and the mark must survive.
 */
using Davo3VScene;
using KVX.Rule;
using Task = KVX.Rule.Task;

namespace Game.Tests.Saves;

/// <summary>Records that follow a table, in the save of a player who began when the table was a row shorter.</summary>
public sealed class GrownTableTests : IDisposable
{
    private readonly PlayerStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_new_step_of_the_coin_fund_can_be_taken()
    {
        var yard = ProxyCollection.yardProxy;
        yard.CheckCoinFundTime();
        var taken = FreeRewards.FundStates(isPaid: false);
        int last = taken.Count - 1;
        taken.RemoveAt(last);
        taken[0] = true;
        // The shop has to reach the last step's level, or the step could not be taken even when
        // its row is back.
        PlayerStage.Archive.shopLevel = ProxyCollection.coinFundSourceProxy.data.datas[last].level;

        yard.CheckCoinFundTime();

        Assert.True(taken[0]);
        Assert.NotEmpty(FreeRewards.TakeFund(last, isPaid: false));
    }

    [Fact]
    public void A_new_step_counts_the_money_that_was_paid_before()
    {
        var steps = ProxyCollection.consumptionProxy2;
        // 6800 paid counts as 68 in a step, so the restored one must show 68 rather than start at
        // 0.
        steps.RecordConsume(6800);
        steps.Rows().RemoveAt(0);

        Assert.All(steps.Rows(), step => Assert.Equal(68, step.count));
        Assert.Equal(ProxyCollection.totalConsumeSourceProxy2.data.datas.Count, steps.Rows().Count);
    }

    [Fact]
    public void A_new_task_of_the_first_seven_days_joins_the_others()
    {
        int all = Task.GetOpen7DayTask(0).Count;
        var owned = ProxyCollection.openProxy.data.taskList;
        owned[0].state = Dialog3D.TaskState.Received;
        owned.RemoveAt(all - 1);

        var tasks = Task.GetOpen7DayTask(0);

        Assert.Equal(all, tasks.Count);
        Assert.Equal(Dialog3D.TaskState.Received, tasks[0].state);
    }

    [Fact]
    public void A_new_group_of_a_lucky_box_is_drawn()
    {
        LuckyBox.MakeDefaultCount();
        var counters = Facade.GetInstance().InstanceProxy<OwnedLuckyBoxDataProxy>().data.getCountList[0].groupData;
        int[] groups = [.. counters.Select(counter => counter.group).Order()];
        // After the removal this counter moves to index 0, where its 3 must still be found. The
        // groups are compared sorted, so the place of the new one doesn't matter.
        counters[1].count = 3;
        counters.RemoveAt(0);

        LuckyBox.MakeDefaultCount();

        Assert.Equal(groups, counters.Select(counter => counter.group).Order());
        Assert.Equal(3, counters[0].count);
    }
}
