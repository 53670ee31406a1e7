/*
 * Checks how statistics turn into the progress of tasks and achievements, how tasks are handed
 * out, when diary cards fall due and how notices take turns. Tests report numbers through the Make
 * methods of Tasks, which change the shared Records and the global list of awards, and read the
 * result by task number or through CheckMainTask, CheckDailyTask and CheckLevelTask. The
 * constructor makes a new sample player for each test. Where tasks are drawn, the table is first
 * cut down to a few rows, so that the draw has a known outcome.
 */
using ClientDefine;
using Definition;
using Engine;
using Gallery;
using Review;
using static ClientDefine.AchievementType;
using Tasks = GameRule.Task;

namespace Game.Tests.Hall;

public sealed class TaskRuleTests : PopupStage
{
    public TaskRuleTests() => HallPlayer.Make();

    [Fact]
    public void A_snack_counts_for_every_task_that_asks_for_it_and_each_level_is_announced_once()
    {
        Tasks.MakeStatistics(Count_Yard_Snacks, 100_000);
        Records.LoadTaskData();
        Assert.Equal(100_000, Tasks.GetTaskCurrentNumber("22", 1));
        Assert.Equal(100_000, Tasks.GetTaskCurrentNumber("5", 2));
        // A task that asks for something else must not move.
        Assert.Equal(0, Tasks.GetTaskCurrentNumber("8", 2));
        var levels = Records.AchievementDicData[39].Select(level => level.id).ToList();
        // One large number passes all levels at once, and each is announced in its order, with
        // only the top one marked as the last.
        Assert.Equal(levels, Global.g_achievementReachAwardList.Select(level => level.id));
        Assert.Equal(levels[^1], Global.g_achievementReachAwardList.Single(level => level.isTheLast).id);

        // Even with the counters back at zero, reaching the same levels again must not announce
        // them a second time.
        Records.Task!.achievementList.ForEach(counter => counter.Reset());
        Tasks.MakeStatistics(Count_Yard_Snacks, 100_000);
        Assert.Equal(levels.Count, Global.g_achievementReachAwardList.Count);
    }

    [Fact]
    public void A_statistic_is_kept_only_in_its_own_way()
    {
        Tasks.MakeMaxStatistics(Count_Max_Put_Toy_House, 5);
        Tasks.MakeMaxStatistics(Count_Max_Put_Toy_House, 3);
        Array.ForEach(["2", "5", "2"], cat => Tasks.MakeHistoryStatistics(History_Comb_CatNum, cat, 0));
        Tasks.MakeHistoryStatistics(Count_Cook, "1", 1);
        Tasks.MakeStatistics(Game_Day, 7);
        Records.LoadTaskData();
        // The maximum stays 5 after a 3; the cats 2, 5 and 2 are two different ones; Count_Cook is
        // ignored when it comes as history; and the 7 reported for Game_Day leaves the value at
        // 40.
        Assert.Equal([5, 2, 0, 40],
            new[] { ("12", 1), ("11", 2), ("1", 1), ("8", 1) }.Select(task => Tasks.GetTaskCurrentNumber(task.Item1, task.Item2)));
    }

    /// <summary>
    /// History entries are compared whole, so SS is not taken for an S: "SS,S,S,A," holds one SS
    /// and two S, and the task's text says which is meant. For the paper box the first position
    /// does not count: "3,3," gives 0 and "3,3,4," gives 1. In "5-3#9" the value for 5_3 stands
    /// after the #.
    /// </summary>
    [Theory]
    [InlineData(History_Challenge_ResultLevel, "SS,S,S,A,", "得到X次SS评价", 1)]
    [InlineData(History_Challenge_ResultLevel, "SS,S,S,A,", "得到X次S评价", 2)]
    [InlineData(History_Reput_PaperBox_Different_Pos, "3,3,", "", 0)]
    [InlineData(History_Reput_PaperBox_Different_Pos, "3,3,4,", "", 1)]
    [InlineData(History_Count_Feed_Cat_Snack, "5-2#4,5-3#9,", "5_3", 9)]
    [InlineData(Owned_Cat_Appointed, "", "5", 1)]
    [InlineData(Owned_Cat_Like, "", "27", 0)]
    [InlineData(Yard_Owned_CatHouse_And_Put, "", "9", 1)]
    [InlineData(Yard_Owned_Toy_And_Put, "", "9", 0)]
    [InlineData(Yard_Owned_Cat_Condition_1, "", "", 0)]
    [InlineData(MasterChallenge_Grade, "", "2", 0)]
    [InlineData(None, "", "", 0)]
    public void A_value_comes_from_the_history_or_from_what_is_owned(AchievementType type, string history, string parameter, int value)
    {
        Records.LoadYardGroundData();
        // The prefix makes s-9 a cat house with id 9, which is why the toy with the same number
        // counts 0.
        Records.YardGround!.groundToys.Add(new() { id = "s-9" });
        // The count of 77 is a decoy: no case may return it.
        Assert.Equal(value, Tasks.GetTaskCurrentValueByType(type, new() { count = 77, history = history }, parameter));
    }

    [Fact]
    public void Who_is_no_friend_any_more_does_not_count_as_one()
    {
        Records.UserFriends!.friends = [new() { id = "1", type = 1 }, new() { id = "2", type = 1, isDeleted = 1 }];
        Assert.Equal(1, Tasks.GetTaskCurrentValueByType(Friends, new(), ""));
    }

    [Fact]
    public void The_next_main_task_counts_from_its_beginning()
    {
        // Counted while another main task is current. After the change the new task starts at 0,
        // and only the report that follows raises it to 1.
        Tasks.MakeStatistics(Count_RePut_PaperBox, 4);
        Assert.Equal("用猫锅做1次料理", Tasks.CheckMainTask()!.content);
        Assert.Equal(0, ClientDefineFunction.NextMainTask(Records.Task!)!.currentNum);
        Tasks.MakeStatistics(Count_RePut_PaperBox, 1);
        Assert.Equal(1, Tasks.CheckMainTask()!.currentNum);
    }

    [Fact]
    public void Two_tasks_are_drawn_once_a_day_and_the_yard_is_told_what_they_need()
    {
        // With just two rows left, both shown, the draw of two can only give these.
        Records.DailyTaskData!.datas.RemoveAll(row => row.id is not ("8" or "10"));
        Records.DailyTaskData.datas.ForEach(row => row.show = 1);
        Assert.Equal(["10", "8"], Tasks.CheckDailyTask().Select(task => task!.id).Order());
        // What the tasks need is passed to the yard in one string, separated by semicolons. Its
        // order is left open, so both sides are compared sorted.
        Assert.Equal(["1,2", "3,2"], Records.PlayerCatData4!.forceAppearGroundProduct.Split(';').Order());
        Tasks.MakeStatistics(Count_Yard_Gather_Mushroom, 2);
        Assert.Equal(1, Tasks.CheckDailyTask().Single(task => task!.id == "8")!.state);

        // Puts the draw back by 24 hours, so that the next check belongs to a new day and has to
        // start both tasks afresh.
        Records.Task!.dailyTimestamp = $"{GameRule.Time.current - 86_400}";
        Assert.All(Tasks.CheckDailyTask(), task =>
        {
            Assert.Equal(0, task!.state);
            Assert.Equal(0, task.currentNum);
        });
    }

    [Theory]
    [InlineData(330, true)]
    [InlineData(331, false)]
    public void Who_has_played_all_days_is_not_asked_to_pass_another(int day, bool isAsked)
    {
        const string PassDays = "3", StrokeCats = "4";
        // Both rows would have to be drawn, so if PassDays is missing, it was left out because of
        // the day.
        Records.DailyTaskData!.datas.RemoveAll(row => row.id is not (PassDays or StrokeCats));
        Records.PlayerData!.day_progress = day;
        Assert.Equal(isAsked, Tasks.CheckDailyTask().Any(task => task!.id == PassDays));
    }

    [Fact]
    public void Level_tasks_come_with_their_days_and_name_what_they_ask_for()
    {
        Tasks.UnlockLevelTask();
        Assert.DoesNotContain(Tasks.CheckLevelTask(), task => task.id == "25");
        Records.PlayerData!.day_progress = 330;
        Tasks.UnlockLevelTask();
        var tasks = Tasks.CheckLevelTask();
        // On day 330 all rows that are to be shown have been unlocked, and the texts must have
        // their placeholders X and Y filled in.
        Assert.Equal(Records.LevelTaskData!.datas.Count(row => row.show == 1), tasks.Count);
        Assert.DoesNotContain(tasks, task => task.content.Contains('X') || task.content.Contains('Y'));
        var (content, needNum) = tasks.Where(task => task.id == "35").Select(task => (task.content, task.needNum)).Single();
        Assert.Equal("大师挑战达到黄金", content);
        Assert.Equal(1, needNum);
    }

    [Fact]
    public void A_card_of_the_diary_is_due_once_all_that_it_names_has_happened()
    {
        // CheckCondition takes the type as a number; the calls with -1 ask without naming one, and
        // those with this type leave out the cards that hang on the day.
        const int Friend = (int)AchievementType.Owned_Cat_Like;
        var cat = new ClientDefine.Store.CatOwnedInfo { id = "5", likable = 59 };
        Player.bag.ownedCats = [cat, new() { id = "4" }];
        Player.bag.ownedCatDiaryCard = [];
        Player.day_progress = 5;
        Assert.Equal(["1"], GameRule.CatDiary.CheckCondition(-1));
        Player.day_progress = 6;
        Assert.Equal(["1", "5"], GameRule.CatDiary.CheckCondition(-1));
        Assert.Empty(GameRule.CatDiary.CheckCondition(Friend));
        // One point decides: at 59 the card is not due, at 60 it is. Once the player owns it, it
        // is not named again.
        cat.likable = 60;
        Assert.Equal("33", Assert.Single(GameRule.CatDiary.CheckCondition(Friend)));
        Player.bag.ownedCatDiaryCard = [new() { id = "33" }];
        Assert.Empty(GameRule.CatDiary.CheckCondition(Friend));
    }

    [Fact]
    public void Notices_follow_one_another_and_those_of_another_scene_are_dropped()
    {
        Tasks.MakeStatistics(Count_Yard_Snacks, 100);
        // Both calls come before any time passes. The second is for another scene, so the yard's
        // notices are dropped and nothing appears.
        Tasks.ShowAchieveCompleteDialog(AchievementReachTipType.Yard);
        Tasks.ShowAchieveCompleteDialog(AchievementReachTipType.Zodizi);
        Assert.Equal("", Notices());

        Tasks.MakeStatistics(Count_Yard_Snacks, 200);
        Tasks.ShowAchieveCompleteDialog(AchievementReachTipType.Zodizi);
        Assert.Equal("达成成就 零食自由 Lv3", Notices());
        // Long enough for the notice to leave, so that the next part starts with an empty screen.
        World.Advance(5);

        Tasks.ShowUnlockReachDialog("鱼塘");
        Tasks.ShowUnlockReachDialog("花箱");
        Assert.Equal("新的解锁 鱼塘", Notices());
        World.Advance(4);
        Assert.Equal("新的解锁 花箱", Notices());
        World.Advance(5);

        Tasks.ShowUnlockReachDialog("鱼塘");
        Tasks.ShowUnlockReachDialog("花箱");
        Assert.Equal("新的解锁 鱼塘", Notices());
        // The second notice is still waiting at this point; the reset has to discard it, or it
        // would appear after the first as it did above.
        KVX.Rule.PlayerChange.Reset();
        World.Advance(4);
        Assert.Equal("", Notices());
    }

    /// <summary>
    /// Each call itself takes half a second, which counts towards the waits between notices. Two
    /// notices at once would show as two parts joined by a bar.
    /// </summary>
    private string Notices()
    {
        World.Advance(0.5);
        return string.Join('|', World.FindAll<ReachNotice>().Select(notice => Words(notice.Object)));
    }
}
