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
    public void The_step_finishes_its_task(string id, Type step)
    {
        using var hub = new HubStage(shopLevel: 9, before: () => ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 100_000));
        ProxyCollection.taskProxy.data!.ownedShops.TakeWhile(task => task.id != id).ToList().ForEach(task => task.state = TaskState.Received);
        KVX.Rule.Task.CheckNextBaseCount("");
        Assert.Equal((id, TaskState.None), (KVX.Rule.Task.GetFirstMainTask().id, KVX.Rule.Task.GetFirstMainTask().state));
        Journey.Finish(new JourneyPlayer(hub.World), (TaskStep)Activator.CreateInstance(step)!);
    }
}
