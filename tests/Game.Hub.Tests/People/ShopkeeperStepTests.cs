/*
 * Sets up a shop whose first open task is of a given kind and lets the matching TaskStep work
 * until Journey.Finish is satisfied.
 */
using Dialog3D;
using Gloabal;
using Tasks = KVX.Rule.Task;

namespace Game.Tests.Hub;

public sealed class ShopkeeperStepTests
{
    [Theory]
    [InlineData(8, TaskType.Count_LevelUp_DeplyWaiter)]
    [InlineData(13, TaskType.Owned_ShopWaiter_Level)]
    [InlineData(16, TaskType.History_Reset_LevelUp_Customer)]
    [InlineData(15, TaskType.Count_BuyInShop)]
    public void The_journey_trains_staff_befriends_guests_and_buys_goods(int level, TaskType kind)
    {
        using var hub = new HubStage(level, () =>
        {
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Heart, 500);
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.SmallDriedFish, 3000);
            Tasks.UnlockShopTask();
            // Marks tasks as received up to the first of the wanted kind that unlocks at this
            // level or later, which makes that one the current main task.
            foreach (var earlier in ProxyCollection.taskProxy.data!.ownedShops.TakeWhile(owned =>
                ProxyCollection.taskSourceProxy.GetShopTask(owned.id) is not { } row || row.unlockShopLevel < level || (TaskType)row.type != kind))
            {
                earlier.state = TaskState.Received;
            }
            Tasks.CheckNextBaseCount("");
        });
        var task = Tasks.GetFirstMainTask();
        // The task must still be open, or the step would have nothing to prove.
        Assert.Equal((kind, false), ((TaskType)task.taskType, task.state == TaskState.Completed));
        TaskStep[] steps = [new TrainStaffStep(), new CloserGuestsStep(), new BuyGoodsStep()];
        // Single also demands that exactly one step feels responsible for the task.
        Journey.Finish(new JourneyPlayer(hub.World), steps.Single(step => step.Does(task)));
    }
}
