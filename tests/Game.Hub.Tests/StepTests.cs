/*
 * Checks that a step class can finish the task it is meant for. Each case names a task id, a step
 * type and a shop level, 9 unless given. The test fills the purse, finishes all tasks before that
 * id, and lets Journey.Finish play the step.
 */
using Dialog3D;
using Gloabal;

namespace Game.Tests.Hub;

/// <summary>Steps for tasks that come later than the journey of the tests goes, or that its guides do for it.</summary>
public sealed class StepTests
{
    [Theory]
    [InlineData("13", typeof(FurnishStep))]
    [InlineData("17", typeof(FurnishStep))]
    [InlineData("20", typeof(LotteryStep))]
    [InlineData("38", typeof(LotteryStep))]
    [InlineData("24", typeof(CloserGuestsStep))]
    [InlineData("32", typeof(TrainStaffStep), 12)]
    [InlineData("33", typeof(BuyGoodsStep))]
    [InlineData("72", typeof(BuyGoodsStep), 15)]
    [InlineData("115", typeof(BuyGoodsStep), 23)]
    [InlineData("61", typeof(TrainStaffStep), 13)]
    [InlineData("305", typeof(PutCatToWorkStep), 26)]
    [InlineData("194", typeof(ImproveDishesStep), 35)]
    [InlineData("325", typeof(PutDishOnMenuStep), 37)]
    public void The_step_finishes_its_task(string id, Type step, int level = 9)
    {
        using var hub = new HubStage(level, before: () => ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 100_000));
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Heart, 500);
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.CatClawCoin, 50);
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.SmallDriedFish, 3000);
        ProxyCollection.bagProxy.BuyFoodMenu("42");
        PlayerProgress.FinishTasksBefore(id);
        KVX.Rule.Task.CheckNextBaseCount("");
        // The task has to be the current one and still undone; otherwise the step could pass
        // without doing anything.
        Assert.Equal(id, KVX.Rule.Task.GetFirstMainTask().id);
        Assert.Equal(TaskState.None, KVX.Rule.Task.GetFirstMainTask().state);
        // The step is created by reflection, so its type needs a public parameterless constructor
        // and has to derive from TaskStep.
        Journey.Finish(new JourneyPlayer(hub.World), (TaskStep)Activator.CreateInstance(step)!);
    }
}
