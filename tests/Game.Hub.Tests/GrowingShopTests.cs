/*
 * Plays the cafe's growth through its dialogs: tasks are finished, rewards taken and levels gained
 * by taps on a HubStage, and the outcome is read from the words on screen, the open dialogs and
 * the player's data. Each test builds its own stage at a chosen shop level, then moves progress on
 * through Tasks.MakeStatistics or by writing to the proxies. Those are static, so the tests read
 * Gold, Level and the tasks only while a stage exists. Work is the loop body of the first test and
 * keeps the shop earning until an upgrade is possible.
 */
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using Tasks = KVX.Rule.Task;

namespace Game.Tests.Hub;

/// <summary>From task to task and from level to level, by the dialogs.</summary>
public sealed class GrowingShopTests
{
    /// <summary>
    /// Read anew at each use, so the same expression gives the gold of whichever stage is running,
    /// before and after a restart.
    /// </summary>
    private static long Gold => ProxyCollection.bagProxy.GetMoney(MoneyType.Gold);

    /// <summary>The guide to the first new table waits for it.</summary>
    private const int PriceOfTable = 15;

    private static int Level => ProxyCollection.playerProxy.Player_DataArchive!.shopLevel;

    [Fact]
    public void A_few_minutes_with_guests_and_their_coins_bring_the_first_two_upgrades_and_their_guides()
    {
        using var hub = new HubStage(shopLevel: 1);
        foreach (var guide in (GuideType[])[GuideType.BeginGame, GuideType.AddTablesAndChairs])
        {
            // Taken anew for each guide, so either upgrade has its own nine minutes.
            double begin = hub.World.Time.Real;
            while (KVX.Rule.CheckDot.IsShopCanUpgrade() != 1)
            {
                // Bounds the loop, which would otherwise run forever if the shop never became
                // ready. Each Work advances at least 6 seconds, so 540 seconds allow about 90
                // passes.
                Assert.InRange(hub.World.Time.Real - begin, 0, 9 * 60);
                Work(hub);
            }

            // Has to be read before the upgrade, since the dialog announces the difference between
            // the new score and this one.
            long score = KVX.Rule.Calculate.GetShopScore();
            hub.Tap("btn_task", 1);
            hub.TapSeen("btn_upgrade", 2);
            Assert.Equal(GuideConfig.LevelOf(guide), Level);
            Assert.Contains($"声望涨了{KVX.Rule.Calculate.GetShopScore() - score}", hub.Words);
            Assert.All(KVX.Rule.ShopUnlock.GetUnlockByLevel(Level),
                unlock => Assert.Contains(Davo3VScene.UnlockViewData.Of(unlock).nameInLines, hub.Words));

            // The guide is expected once the notice closes, so guides are switched on, Welcome is
            // marked finished and the gold is added before closeButton is tapped.
            SysConfig.GuideOn = true;
            Facade.GetInstance().InstanceProxy<GuideArchiveProxy>().UpdateGuideState(GuideType.Welcome, GuideState.Finish);
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, PriceOfTable);
            hub.TapSeen("closeButton", 4);
            Assert.Equal(guide, GuideCommand.GetCurrentGuide());
            hub.TapSeen("btn_skip", 6);

            // Counts only the star places whose Image is active, because the panel also holds
            // places for stars not yet earned.
            int stars = hub.Seen("Panel/Star").Children.Count(place => place.Need("Image").Active);
            Assert.Equal(Davo3VScene.ShopInfoTool.StarsOf(Level).Stars, stars);
        }
    }

    [Fact]
    public void A_task_pays_once_even_if_the_game_ends_while_it_leaves()
    {
        // Outlives both stages, so the second one starts from what the first one saved.
        var files = new MemoryPlayerFiles();
        long paid;
        using (var hub = new HubStage(shopLevel: 1, files: files))
        {
            var task = Tasks.GetFirstMainTask();
            // Worked out before the reward is taken. The sum holds because the first reward of
            // this task is paid in gold.
            paid = Gold + task.rewards[0].num;
            Tasks.MakeStatistics((TaskType)task.taskType, 1);
            hub.Tap("btn_task", 1);
            var button = hub.Seen("get");
            // Stops 0.3 after the tap: the button is gone but the description is still on screen,
            // so the stage is disposed while the task is leaving.
            hub.TapAt(button, 0.3);
            Assert.False(button.Active);
            Assert.Contains(task.description, hub.Words);
        }

        using (new HubStage(shopLevel: 1, files: files))
        {
            // The next task being first shows that the paid one is not offered again, and the
            // equal gold that it was paid neither twice nor not at all.
            Assert.Equal("2", Tasks.GetFirstMainTask().id);
            Assert.Equal(paid, Gold);
        }
    }

    [Fact]
    public void The_upgrade_dialog_follows_a_task_that_gets_on_behind_it()
    {
        using var hub = new HubStage(shopLevel: 1);
        hub.Open(Davo3VScene.Define.UI.ShopUpgradeDialog);
        Assert.Contains("0/1", hub.Words);
        Tasks.MakeStatistics((TaskType)Tasks.GetFirstMainTask().taskType, 1);
        // The dialog is not opened again; this short advance is all it gets to turn 0/1 into the
        // done text.
        hub.World.Advance(0.1);
        Assert.Contains("已完成", hub.Words);
    }

    [Theory]
    [InlineData(false, "PopuMessageUIForm")]
    [InlineData(true, Define.UIName.Task)]
    public void The_upgrade_button_leads_to_the_last_reward_and_speaks_of_open_tasks_only_while_there_are_any(bool isDone, string opened)
    {
        using var hub = new HubStage(shopLevel: 1);
        var tasks = Tasks.GetShopTask(1, exceptReceived: true);
        // Leaves tasks[0] as the only task not yet received, so its state alone decides which
        // dialog the button opens.
        ProxyCollection.taskProxy.data.ownedShops.Where(task => task.id != tasks[0].id).ToList()
            .ForEach(task => task.state = TaskState.Received);
        // Counts the whole needNum at once, which completes the task but leaves its reward
        // untaken.
        if (isDone)
            Tasks.MakeStatistics((TaskType)tasks[0].taskType, (int)tasks[0].needNum);

        hub.Open(Davo3VScene.Define.UI.ShopUpgradeDialog);
        hub.TapSeen("btn_upgrade", 1);
        Assert.Equal(opened, hub.Dialogs[^1]);
    }

    [Fact]
    public void An_open_task_leads_to_where_it_is_done()
    {
        using var hub = new HubStage(shopLevel: 1);
        hub.Tap("btn_task", 1);
        Assert.DoesNotContain("每日任务", hub.Words);
        hub.TapSeen("go", 3);
        Assert.Empty(hub.Dialogs);
        // The tap has closed the dialogs and moved the camera; half a unit of tolerance is allowed
        // around the goal.
        Assert.Equal(-46, hub.X, 0.5);
    }

    [Fact]
    public void Three_tasks_of_the_day_open_the_first_box_once()
    {
        using var hub = new HubStage();
        hub.Open(Dialog3D.Define.UIName.Task, TaskStyle.Daily);
        var box = hub.Find("boxs").Children[0];
        long diamonds = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
        foreach (var type in (TaskType[])[TaskType.Count_Harvest_Fishing, TaskType.Count_Harvest_Fruit, TaskType.Count_Make_Snacks])
        {
            // Tapped with 0, 1 and 2 rewards taken, and the diamonds must stay the same each time.
            hub.TapAt(box, 3);
            Assert.Equal(diamonds, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
            Tasks.MakeStatistics(type, 4);
            hub.TapSeen("get");
            // Removes the reward form so that it does not lie over the box and the list in the
            // next taps.
            UIManager.GetInstance().CloseUIForms(nameof(GetRewardSmallUIForm), isDestroy: true);
        }

        Assert.Contains("已完成：3/15", hub.Words);
        hub.TapAt(box, 2);
        hub.TapSeen("closeButton");
        // The second tap on the opened box must add nothing: the total is 10 more than at the
        // start, not 20.
        hub.TapAt(box);
        Assert.Equal(diamonds + 10, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
    }

    [Theory]
    [InlineData(1, "已完成", "年糕")]
    [InlineData(3, "??????", "和猫咪聊天")]
    public void Other_levels_can_be_looked_at(int level, string tasks, string unlock)
    {
        using var hub = new HubStage(shopLevel: 2);
        hub.Tap("btn_shop", 1);
        Assert.Contains("声望:", hub.Words);
        // Checked before the tap as well, so that the text found afterwards must come from the
        // chosen level. Seen from level 2, level 1 is done and level 3 still hides its tasks.
        Assert.DoesNotContain(tasks, hub.Words);
        hub.TapAt(hub.Find($"level{level}"));
        Assert.Contains(tasks, hub.Words);
        Assert.Contains(unlock, hub.Words);
        Assert.DoesNotContain("声望:", hub.Words);
    }

    [Fact]
    public void Another_level_begins_with_its_first_task()
    {
        using var hub = new HubStage(shopLevel: 33);
        hub.Open(Davo3VScene.Define.UI.ShopUpgradeDialog);
        var tasks = hub.Find("TaskScrollView").Get<RowsView>()!;
        int count = tasks.Count;
        tasks.ScrollToEnd();
        hub.TapAt(hub.Find("level32"));
        // An equal number of rows rules out that the list went back to the top merely because its
        // length changed.
        Assert.Equal(count, tasks.Count);
        Assert.Equal(0, tasks.Scrolled.Y);
    }

    [Fact]
    public void The_second_shop_is_announced_and_shown_on_request()
    {
        // 1L << 40 is about 1.1 million million gold, so the price cannot stop the upgrade;
        // marking the tasks as received below removes the other hindrance.
        using var hub = new HubStage(shopLevel: 24, before: () => ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 1L << 40));
        ProxyCollection.taskProxy.data.ownedShops.ForEach(task => task.state = TaskState.Received);
        hub.Tap("btn_shop", 1);
        hub.TapSeen("btn_upgrade", 2);
        SysConfig.GuideOn = true;

        for (int press = 0; press < 2; press++)
        {
            hub.World.Input.Add(new InputEvent.KeyDown(Key.Escape));
            hub.World.Advance(0.2);
        }

        Assert.Contains("冷饮店", hub.Words);
        hub.World.Advance(1);
        // Closing the notices must not start the guide by itself; only btn_go does.
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        hub.TapSeen("btn_go");
        Assert.Equal(GuideType.ChangeShop, GuideCommand.GetCurrentGuide());
    }

    /// <summary>Helps the cook, picks up what lies on the tables, and takes the reward of a task that is done.</summary>
    private static void Work(HubStage hub)
    {
        var badge = hub.World.DrawOrder.CenterOnScreen(hub.Find("clerkRate_2/clerkicon"))!.Value;
        // The badge is held for three seconds rather than tapped, and let go at the same point.
        hub.World.Input.Press(badge.X, badge.Y);
        hub.World.Advance(3);
        hub.World.Input.Release(badge.X, badge.Y);
        hub.World.FindAll<CoinPile>().ForEach(pile => pile.Coin_Animation());
        hub.World.Advance(3);
        // Also returns when there is no main task at all, since null does not match the pattern.
        if (Tasks.GetFirstMainTask() is not { state: TaskState.Completed } task)
            return;

        hub.Tap("btn_task", 1);
        Assert.Contains(task.description, hub.Words);
        hub.TapSeen("get", 1.5);
        // After 1.5 the task has left the list, unlike after the 0.3 in the test that ends the
        // game early.
        Assert.DoesNotContain(task.description, hub.Words);
        hub.TapSeen("cancelButton");
    }
}
