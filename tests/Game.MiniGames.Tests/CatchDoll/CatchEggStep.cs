/*
 * Plays a claw machine task from the task button to the way back, and checks the red dot of the
 * machine outside the game. The first test hands CatchEggStep to Journey.Finish, so the step is
 * itself tried there. Both tests read the dot from ClawMachine.Current only after two seconds of
 * world time.
 */
using CatchDollScene;
using Dialog3D;
using Gloabal;

namespace Game.MiniGames.Tests.CatchDoll;

/// <summary>Drops the claw until it brings an egg up. The last egg is opened first, as it takes the only free nest.</summary>
public sealed class CatchEggStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.Count_CatchDoll;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.GoToTask();
        // Until canClaw is true the claw takes no order, so a tap made earlier would be lost.
        player.WaitUntil(() => CatchDollSceneMain.Instance.canClaw, "the eggs to fall in");
        if (player.TryTap("EggHouse0/mask/egg", 3))
        {
            // What was in it is shown in one dialog after another.
            for (int dialogs = player.Dialogs.Length; dialogs > 1; dialogs--)
                player.PressBack();
        }

        // The 6.5 seconds cover the whole way of the claw. The popup after it is only tried for,
        // as a drop may come up empty.
        player.Tap(ShakingZhuaZi.Instance.control.Need("zhua1"), 6.5);
        player.TryTap("btn_center");
        player.Tap("BtnBack", 1.5);
    }
}

public sealed class CatchEggStepTests
{
    [Theory]
    [InlineData(13)]
    [InlineData(40)]
    public void The_main_tasks_lead_to_the_claw_machine_also_in_an_old_save(int level)
    {
        using var hub = new HubStage(level);
        KVX.Rule.Task.UnlockShopTask();
        var tasks = ProxyCollection.taskProxy.data.ownedShops;
        Assert.Contains(tasks, task => task.id == "289");
        // Leaves task 289 as the only one not yet received, so the dot and the journey can depend
        // on no other.
        tasks.ForEach(task => task.state = task.id == "289" ? TaskState.None : TaskState.Received);

        hub.World.Advance(2);
        Assert.True(global::MiniGames.ClawMachine.Current!.Need("redpoint").Active);

        var player = new JourneyPlayer(hub.World);
        Journey.Finish(player, new CatchEggStep());
        hub.World.Advance(2);
        Assert.False(SmallGameMgr.Instance.IsOpen);
        Assert.False(global::MiniGames.ClawMachine.Current!.Need("redpoint").Active);
        Assert.DoesNotContain("GameUIForm", hub.Dialogs);

        player.Settle();
        player.LookAt(global::MiniGames.ClawMachine.Current!);
        player.Tap(global::MiniGames.ClawMachine.Current!, 1.5);
        Assert.True(SmallGameMgr.Instance.IsOpen);
    }

    [Fact]
    public void The_machines_of_both_shops_tell_of_the_same_eggs()
    {
        using var hub = new HubStage(40);
        Assert.True(HasDot(ShopType.Zodizi));
        Assert.True(HasDot(ShopType.Cold));
        SmallGameMgr.Instance.OpenClawMachine();
        hub.World.Advance(2);
        CatchDollArchiveProxy.Current.CatchDoll_Archive.hasCaught = true;
        CatchDollArchiveProxy.Current.Save();
        global::MiniGames.GameForm.Leave();
        Assert.False(HasDot(ShopType.Cold));
        Assert.False(HasDot(ShopType.Zodizi));

        // Puts the player into one of the two shops, showing its view and hiding the other, before
        // the current machine's dot is read.
        bool HasDot(ShopType shop)
        {
            ProxyCollection.yardProxy.data.shopType = shop;
            Davo3VScene.MainView.sceneViewHolder.zodizi!.ActiveSelf = shop == ShopType.Zodizi;
            Davo3VScene.MainView.sceneViewHolder.cold!.ActiveSelf = shop == ShopType.Cold;
            hub.World.Advance(2);
            return global::MiniGames.ClawMachine.Current!.Need("redpoint").Active;
        }
    }
}
