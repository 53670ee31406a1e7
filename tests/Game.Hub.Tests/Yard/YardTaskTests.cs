/*
 * Sets a player before a given yard task and checks that the task can be reached, guided and
 * completed. Begin builds the stage: it marks guides as finished, hands out money and goods, and
 * moves the task list up to the wanted id. The tests then act either through a TaskStep and a
 * JourneyPlayer, as the long journey does, or through single taps on the hub. Results are read
 * from the current guide and from the first main task.
 */
using Dialog3D;
using Gloabal;
using Task = KVX.Rule.Task;

namespace Game.Tests.Hub;

public sealed class YardTaskTests
{
    /// <summary>
    /// Begin leaves these unfinished up to level 9, so they can still start there; above level 9 it
    /// finishes them too.
    /// </summary>
    private static readonly GuideType[] yardGuides =
        [GuideType.CatFood, GuideType.CatFood_F, GuideType.Cooking, GuideType.Cooking_F, GuideType.CatToy, GuideType.CatToy_F];

    /// <summary>A task's button leads into the yard, its guide starts where it has one, and the player's taps finish it.</summary>
    [Theory]
    [InlineData("10", 3, typeof(FillBasinStep), GuideType.CatFood_F)]
    [InlineData("18", 7, typeof(CookSnacksStep), GuideType.Cooking_F)]
    [InlineData("37", 9, typeof(PlaceToyStep), GuideType.CatToy_F)]
    [InlineData("58", 13, typeof(CookSnacksStep), GuideType.None)]
    [InlineData("66", 14, typeof(UpgradeBuildingStep), GuideType.None)]
    [InlineData("70", 15, typeof(HarvestStep), GuideType.None)]
    [InlineData("88", 18, typeof(PlaceToyStep), GuideType.None)]
    [InlineData("356", 19, typeof(FillBasinStep), GuideType.None)]
    [InlineData("436", 25, typeof(HarvestStep), GuideType.None)]
    public void The_yard_s_tasks_can_be_done(string id, int level, Type kind, GuideType guide)
    {
        using var hub = Begin(id, level);
        var player = new JourneyPlayer(hub.World);
        var step = (TaskStep)Activator.CreateInstance(kind)!;
        // Guards the table above: a row that pairs a task with the wrong kind of step fails here,
        // before any work is done.
        Assert.True(step.Does(Task.GetFirstMainTask()));
        step.Work(player, Task.GetFirstMainTask());
        // Read after a single Work, when a guide that took over is still running; Finish then
        // carries the task to its end.
        Assert.Equal(guide, GuideCommand.GetCurrentGuide());
        Journey.Finish(player, step);
        // The finished task is still the first one, so completing it has not moved the list on.
        Assert.Equal(id, Task.GetFirstMainTask().id);
    }

    [Theory]
    [InlineData("10", 3, "cat_food/food", GuideType.CatFood)]
    [InlineData("18", 7, "Pan/pan", GuideType.Cooking)]
    [InlineData("37", 9, null, GuideType.CatToy)]
    public void A_guide_also_starts_for_a_player_who_finds_the_way_alone(string id, int level, string? thing, GuideType guide)
    {
        using var hub = Begin(id, level);
        hub.LookAt(0);

        // Toys have no spot on the ground to tap, so their row passes null and goes through the
        // button.
        if (thing == null)
            hub.TapSeen("btn_toy");
        else
            hub.TapInYard(thing);

        Assert.Equal(guide, GuideCommand.GetCurrentGuide());
        // No step works on the task here: settling alone has to bring the guide, and with it the
        // task, to completion.
        new JourneyPlayer(hub.World).Settle();
        Assert.Equal(TaskState.Completed, Task.GetFirstMainTask().state);
    }

    [Fact]
    public void A_toy_that_was_placed_before_its_task_came_needs_no_guide()
    {
        using var hub = Begin("35", 9);
        hub.LookAt(0);
        hub.TapSeen("btn_toy");
        hub.TapSeen("toy3");
        hub.TapSeen("Set_Content/btn_ok");
        // The toy is placed while task 35 is current; only now does 37 come up, and it must count
        // what was done before.
        PlayerProgress.FinishTasksBefore("37");
        Assert.Equal(("37", TaskState.Completed), (Task.GetFirstMainTask().id, Task.GetFirstMainTask().state));
        hub.TapSeen("btn_toy");
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
    }

    /// <summary>The pond rests for an hour after a harvest. Who is sent there again reads for how long, and what hurries it.</summary>
    [Fact]
    public void A_task_that_leads_to_a_resting_pond_tells_how_long_it_rests()
    {
        using var hub = Begin("70", 15);
        // This harvest is what sends the pond to rest, so it has to come before the task's way is
        // followed.
        YardWork.Harvest(new JourneyPlayer(hub.World), pond: true);
        TaskWay.Go(Task.GetFirstMainTask());
        hub.World.Advance(1);
        Assert.Equal([Davo3VScene.Define.UI.GetFishAndPlantUIFormNew], hub.Dialogs);
    }

    /// <summary>A player at a task, who is rich and has seen all other guides.</summary>
    internal static HubStage Begin(string id, int level, params GuideType[] due)
    {
        return new HubStage(level, guides: true, before: () =>
        {
            var archive = ProxyCollection.GetFacade().InstanceProxy<GuideArchiveProxy>();
            // At level 7 all guides but the six of the yard are finished, at level 15 those too.
            // Guides passed as due stay open at any level.
            foreach (var guide in Enum.GetValues<GuideType>().Where(guide => level > 9 || !yardGuides.Contains(guide)).Except(due))
            {
                archive.UpdateGuideState(guide, GuideState.Finish);
            }

            YardStage.Bag.UpdateMoney(MoneyType.Gold, 1_000_000);
            YardStage.Bag.UpdateMoney(MoneyType.SmallDriedFish, 100_000);
            if (level > 9)
                YardStage.Bag.BuyCatToy("9", 2);

            ProxyCollection.bagProxy.Give(GoodsBigType.Cat, "4", 1);
            Task.UnlockShopTask();
            PlayerProgress.FinishTasksBefore(id);
            // Takes the id before the wanted one, "36" for "37", so ids must be whole numbers; the
            // tasks before it are finished first.
            Task.CheckNextBaseCount($"{int.Parse(id) - 1}");
        });
    }
}
