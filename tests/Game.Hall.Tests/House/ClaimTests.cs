/*
 * Checks that rewards for tasks and achievements are paid once and that their lists follow what
 * was taken. The tests prepare records through HouseSamples, open the list and tap the receive
 * button of a row. They then compare the words on screen with the player's records, in places
 * after loading these from the files again. Some taps come faster than the list can settle, and
 * one comes after the day has changed, because a row may then show a task that is no longer due.
 */
using ClientDefine;
using Engine;
using Gallery;

namespace Game.Tests.Hall;

public sealed class ClaimTests : HouseStage
{
    [Fact]
    public void Tasks_are_paid_once_and_leave_the_list_for_good()
    {
        var tasks = Open(HouseSamples.Tasks(40));
        Assert.Equal(["2/2", "0/1", "2/2", "2/3", "0/1"],
            Enumerable.Range(0, 5).Select(row => Words(Row(tasks, row).FindDeep("progessPanel")!)));
        // The button is looked up before the first claim, because rows move up once a task is paid
        // and index 2 would then mean another row.
        var combing = Row(tasks, 2).FindDeep("receive")!;
        TapOn(Row(tasks, 0).FindDeep("receive")!, wait: 0.1);
        TapOn(combing, wait: 0.1);
        // The second tap on the same button comes only 0.1 seconds after the first and must not
        // pay again.
        TapOn(combing, wait: 3);
        Assert.Equal(["17"], Told);
        Assert.Equal(["日常 送给朋友1瓶体力 0/1 x1 前往 今天内完成", "主线 给猫咪洗澡3次 2/3 x5 前往"], [Words(Row(tasks, 0)), Words(Row(tasks, 1))]);
        // Rows slide while others leave the list. After three seconds the shown ones must be back
        // at offset 0.
        Assert.All(tasks.Object.GetBelow<RowsView>()!.Shown, row => Assert.Equal(0, row.Object.Need("mainPanel").Rect!.Offset.X));

        tasks.Dismiss();
        // Loading from the files replaces what is in memory, so the checks below show that the
        // claims were saved and not just displayed.
        Records.LoadPlayerData();
        Records.LoadTaskData();
        Assert.Equal(101, Player.allStar);
        Assert.Equal(1, Owned(Player.bag.ownedTemporaryGoods, Records.Task!.daily1RewardId));
        Assert.DoesNotContain("领取", Words(Open(Popups.ShowTaskDialog()).Object));
    }

    [Fact]
    public void The_next_main_task_follows_in_the_same_row_until_there_is_none()
    {
        var tasks = Open(HouseSamples.NoTasks());
        // Progress is set to the last main task but one, so that exactly one more follows: the
        // first claim brings a successor and the second one brings none.
        Records.Task!.mainProgress = Records.MainTaskData!.datas[^2].id;
        AddDone(GameRule.Task.CheckMainTask()!);
        TapOn(Row(tasks, 0).FindDeep("receive")!);
        Assert.Contains(GameRule.Task.CheckMainTask()!.content, Words(Row(tasks, 0)));
        Assert.Null(tasks.Object.FindDeep("countBg"));
        tasks.Dismiss();

        tasks = Open(Popups.ShowTaskDialog());
        AddDone(GameRule.Task.CheckMainTask()!);
        TapOn(Row(tasks, 0).FindDeep("receive")!, wait: 2.5);
        Assert.True(tasks.Object.Need("img").Active);

        // Marks a task as completed and puts it into the open list. It uses the variable tasks, so
        // the second call reaches the list that was opened again.
        void AddDone(Definition.Store.TaskOutput task)
        {
            task.state = Definition.Store.TaskOutput.Completed;
            tasks.AddTaskItem(task, StatisticsParseType.MainTask, 1);
            World.Advance(0.1);
        }
    }

    [Fact]
    public void Go_leads_to_the_place_of_the_task()
    {
        var tasks = Open(HouseSamples.Tasks(40));
        TapOn(Row(tasks, 1).FindDeep("go")!);
        Assert.Equal("34 House_Friends", Told.Single());
        Assert.True(tasks.IsDestroyed);
    }

    [Fact]
    public void The_hint_comes_when_the_last_task_is_taken()
    {
        // Only the second daily task is completed here, so taking it empties the list and the
        // picture for an empty list must appear.
        var tasks = HouseSamples.NoTasks();
        Records.Task!.daily2Progress = "5";
        Records.Task.daily2State = 1;
        Records.Task.daily2RewardId = "4";
        Assert.False(Open(tasks).Object.Need("img").Active);
        TapOn(Row(tasks, 0).FindDeep("receive")!, wait: 2.5);
        Assert.True(tasks.Object.Need("img").Active);
        Assert.Equal(1, Owned(Player.bag.ownedTemporaryGoods, "4"));
        Assert.Equal("", Words(Open(Popups.ShowTaskDialog()), "ScrollView"));
    }

    [Fact]
    public void Midnight_draws_new_tasks_and_what_nobody_has_taken_is_gone()
    {
        var tasks = HouseSamples.NoTasks();
        var record = Records.Task!;
        record.daily2RewardId = "4";
        record.daily1Progress = "15";
        record.daily1State = Definition.Store.TaskOutput.Running;
        record.daily2Progress = "5";
        record.daily2State = Definition.Store.TaskOutput.Completed;
        Open(tasks);
        Assert.Equal(2, Listed());
        // The draw is dated 86400 seconds back, which is one day, so that CheckDailyTask replaces
        // the tasks while the list stays open.
        record.dailyTimestamp = $"{GameRule.Time.current - 86400}";
        World.Advance(1);
        GameRule.Task.CheckDailyTask();

        // The list still shows the old task, as nobody has told it of the new day.
        TapOn(tasks.Object.GetAllBelow<Review.TaskItemController>(hidden: false)[1].Object.FindDeep("receive")!, wait: 2.5);
        // The tap on the outdated row must neither pay reward 4 nor change the state of the newly
        // drawn task.
        Assert.Equal(Definition.Store.TaskOutput.Running, record.daily2State);
        Assert.Equal(0, Owned(Player.bag.ownedTemporaryGoods, "4"));
        // This message tells the open list that an hour has begun, upon which it shows the new
        // tasks, again two of them.
        KVX.Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_HOUR_BEGAN);
        World.Advance(0.5);
        Assert.Equal(2, Listed());

        int Listed() => tasks.Object.GetAllBelow<Review.TaskItemController>(hidden: false).Count;
    }

    /// <summary>
    /// The first letter of the key picks the folder: keys that begin with M are looked up under
    /// MIcon, the others under icon.
    /// </summary>
    [Fact]
    public void Every_task_that_can_be_listed_has_a_picture() => Assert.All(Constant.TASK_IMAGE_ID,
        task => Assert.NotNull(World.Pictures.Find($"Sprites/Task/{(task.Key[0] == 'M' ? "MIcon" : "icon")}/{task.Value}")));

    [Fact]
    public void An_achievement_is_paid_level_by_level_and_then_goes_to_the_end()
    {
        var list = HouseSamples.Achievements();
        // A million snacks is meant to reach the target of all levels at once, so they can be
        // claimed one after another without further play.
        GameRule.Task.MakeStatistics(AchievementType.Count_Yard_Snacks, 1_000_000);
        var levels = Records.AchievementDicData[39];
        Assert.Equal("Lv1 零食自由 喂出10份零食 10/10 x200 领取", Words(Row(Open(list), 0)));

        foreach (var level in levels)
        {
            // Progress is shown no higher than the level's target: the first level reads 10/10
            // despite the million.
            Assert.Contains($"{level.param1}/{level.param1}", Words(Row(list, 0)));
            var receive = Row(list, 0).FindDeep("receive")!;
            TapOn(receive, wait: 0.02);
            // The same button is clicked again 0.02 seconds after the tap. A second payment would
            // show in the sum of coins below.
            receive.Get<Button>()!.Click();
            World.Advance(0.5);
        }

        World.Advance(3);
        Records.LoadPlayerData();
        // The sample player starts with 12,800 coins. The first level adds 200, which makes
        // 13,000, and the other levels add their own rewards.
        int coins = 12_800 + levels.Sum(level => level.rewardCoin);
        Assert.Equal(coins, Player.allIncome);
        Assert.Equal($"{coins}", Words(list, "btn_goldcoin"));
        Assert.StartsWith("全部达成 1/", Words(list, "Frame/count"));
        var rows = list.Object.GetBelow<RowsView>()!;
        Assert.DoesNotContain("零食自由", Words(rows.Object));
        rows.ScrollToEnd();
        World.Advance(0.5);
        Assert.StartsWith("Max 零食自由", Words(Row(list, rows.Count - 1)));
    }

    [Fact]
    public void An_achievement_whose_next_level_is_hidden_leaves_the_list()
    {
        var list = Open(HouseSamples.Achievements());
        // Index 1 is the second level. Once it is hidden, claiming the first pays its 200 coins
        // and leaves nothing to put in the row.
        Records.AchievementDicData[39][1].show = 0;
        TapOn(Row(list, 0).FindDeep("receive")!);
        Assert.Equal(13_000, Player.allIncome);
        Assert.DoesNotContain("零食自由", Words(list.Object));
    }
}
