/*
 * Checks how tasks are read from the tables, counted, paid and carried over when an update changes
 * the tables under an old save. The statistics only ever grow here, so a task's progress is the
 * difference from a base recorded when it began; tests therefore count, record the base and count
 * again. UnlockShopTask hands out the shop's tasks, and GetShopTask or GetFirstMainTask shows them
 * with their progress. The tests of updates shape an old save by hand, call Save and
 * UpdateShopLevel, and let Logon.LoadResource play the next start. What that start pays for
 * dropped tasks is then told by TakeLateRewards.
 */
using Dialog3D;
using Gloabal;
using KVX.Rule;
using static Game.Testing.PlayerStage;
using Task = KVX.Rule.Task;

namespace Game.Tests.Rules;

public sealed class TaskTests : IDisposable
{
    private readonly PlayerStage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// Reward ids are texts, so the enum member is formatted as its decimal number before the
    /// comparison. Other money, such as tickets, is left out of the sum.
    /// </summary>
    private static long GoldOf(IEnumerable<BigRewardOutput> rewards) =>
        rewards.Where(reward => reward.type == GoodsBigType.Money && reward.id == $"{MoneyType.Gold:D}").Sum(reward => reward.num);

    /// <summary>
    /// Entries are split at # and their parts at commas. Empty entries vanish, and a missing number
    /// means 1, as "12,3" shows. An amount that begins with L depends on the shop level: "L-2-10-2"
    /// at level 3 gives 80, which is 10 doubled three times, and the kind 3 gives 0.
    /// </summary>
    [Theory]
    [InlineData("", 0, "")]
    [InlineData("5,9,100#12,3", 1, "5:9:100 12:3:1")]
    [InlineData("##7,1,2#", 1, "7:1:2")]
    [InlineData("8,1001,L-1-100", 4, "8:1001:244")]
    [InlineData("8,1001,L-1-100", 0, "8:1001:100")]
    [InlineData("8,1001,L-2-10-2", 3, "8:1001:80")]
    [InlineData("8,1001,L-3-10", 3, "8:1001:0")]
    [InlineData("3#9", 1, "0:2:999")]
    public void Rewards_are_read(string text, int shopLevel, string rewards)
    {
        Archive.shopLevel = shopLevel;
        Assert.Equal(rewards, string.Join(' ', Task.ParseRewards(text).Select(reward => $"{(int)reward.type}:{reward.id}:{reward.num}")));
    }

    /// <summary>
    /// Parentheses draw at random, hence the 50 rounds: "(2)" gives two different cats, and
    /// "(1,1011,1013:1015)" one id out of 1011 and the range 1013 to 1015 with both its ends. A
    /// lone number is not a type of goods: "5" gives food material, whereas "5,9,7" is 7 gold.
    /// </summary>
    [Fact]
    public void Drawn_rewards_are_different_and_exist()
    {
        for (int i = 0; i < 50; i++)
        {
            var cats = Task.ParseRewards("6,(2),1");
            Assert.NotEqual(cats[0].id, cats[1].id);
            Assert.All(cats, cat => Assert.NotNull(ProxyCollection.catSourceProxy.GetData(cat.id)));
            Assert.Contains(Task.ParseRewards("1,(1,1011,1013:1015),3").Single().id, new[] { "1011", "1013", "1014", "1015" });
            Assert.All(Task.ParseRewards("5"), material =>
                Assert.True(
                    material.type == GoodsBigType.FoodMaterial && ProxyCollection.foodMaterialSourceProxy.GetData(material.id) != null));
        }
    }

    /// <summary>
    /// The number before # is the kind of target and the list after it names the places. Without a
    /// # the list is empty, not null, so callers can loop over it.
    /// </summary>
    [Fact]
    public void Where_a_task_leads_is_read()
    {
        var info = Task.ParseRedirect("6#3,4");
        Assert.Equal(RedirectionType.Furniture, info.type);
        Assert.Equal("3,4", string.Join(',', info.placeType));
        Assert.Equal(RedirectionType.DailyTask, Task.ParseRedirect("23").type);
        Assert.Empty(Task.ParseRedirect("23").placeType);
    }

    [Fact]
    public void A_task_names_a_cat_as_the_player_does()
    {
        // Looks for a row whose param1 repeats its Sprite after "2,"; the second part of Sprite is
        // the cat's id.
        var row = ProxyCollection.taskSourceProxy.data.shop.Find(row => row.param1 == "2," + row.Sprite)!;
        string cat = row.Sprite.Split(',')[1];
        ProxyCollection.bagProxy.BuyCat(cat);
        ProxyCollection.bagProxy.data.ownedCat.GetData(cat)!.name = "Yuki";
        // As the only task owned, it is the one that GetFirstMainTask returns.
        ProxyCollection.taskProxy.data.ownedShops = [new TaskOwnedInfo { id = row.id }];
        var task = Task.GetFirstMainTask();
        Assert.StartsWith("给Yuki穿上", task.content, StringComparison.Ordinal);
        Assert.Equal("Yuki", task.headInfo!.name);
    }

    /// <summary>Each row: type, parameters, what was counted before and after the task began; need and progress.</summary>
    [Theory]
    [InlineData(TaskType.Count_Cook, "3", "", "2", "1", 3, 1)]
    [InlineData(TaskType.Count_Cook, "3", "", "2", "9", 3, 3)]
    [InlineData(TaskType.Count_Cook, "0", "", "2", "9", 0, 9)]
    [InlineData(TaskType.History_Reset_Consume_ShoppingCard, "5", "1,2,7", "7:1", "7:2 8:9", 5, 2)]
    [InlineData(TaskType.History_Reset_Consume_ShoppingCard, "50", "", "7:1", "7:2 8:9", 50, 11)]
    [InlineData(TaskType.History_Reset_LevelUp_Customer, "9", "", "1:4", "1:2 2:2 3:2", 9, 3)]
    [InlineData(TaskType.History_Reset_LevelUp_Customer, "9", "5", "1:4", "1:2 2:2 3:2", 5, 5)]
    [InlineData(TaskType.History_Harvest, "1", "", "1:1", "1:1", 1, 0)]
    [InlineData(TaskType.History_Harvest, "1", "", "1:1", "1:1 2:1", 1, 1)]
    [InlineData(TaskType.History_StallMatch_Level, "20", "", "30:1", "7:1 12:1", 20, 12)]
    public void Progress_counts_from_when_the_task_began(TaskType type, string param1,
        string param2, string before, string after, long need, long progress)
    {
        // Sets the reset type by hand, so that each row of the theory counts from a recorded base,
        // whatever the table says for its type.
        ProxyCollection.taskTypeSourceProxy.resetTypeDic[type] = TaskResetType.Level;
        var owned = new TaskOwnedInfo { id = "1" };
        ProxyCollection.taskProxy.data.ownedShops = [owned];
        Count(type, before);
        // The base must be recorded between the two counts. Cooking 2 before and 9 after leaves 9,
        // which a need of 3 cuts to 3 and a need of 0 leaves whole.
        Task.RecordBaseTaskCount(TaskStyle.Shop, "1", type, true);
        Count(type, after);

        // For cards, param2 "1,2,7" lets 7 count and not 8: 2 instead of 11. For customers an
        // empty param2 counts those who rose, here 3, while "5" becomes the need and the rises are
        // added up: 2+2+2 is 6, cut to 5. The stall match takes the highest level since the base,
        // 12, and not the 30 from before.
        var value = Task.GetTaskValue(TaskStyle.Shop, new TaskProperty { type = (int)type, param1 = param1, param2 = param2 }, owned);
        Assert.Equal(need, value.needNum);
        Assert.Equal(progress, value.currentNum);
    }

    [Theory]
    [InlineData("1:1", RedirectionType.Yard_FishPool)]
    [InlineData("2:1", RedirectionType.Yard_FlowerBox)]
    public void A_task_for_both_harvests_leads_to_the_one_that_is_left(string harvested, RedirectionType way)
    {
        const TaskType Type = TaskType.History_Harvest;
        string id = ProxyCollection.taskSourceProxy.data.shop.Find(row => row.type == (int)Type)!.id;
        ProxyCollection.taskProxy.data.ownedShops = [new TaskOwnedInfo { id = id }];
        // The base is recorded while nothing is harvested, so the harvest below belongs to the
        // task. One kind done, the task has to lead to the other: after kind 1 to the fish pool,
        // after kind 2 to the flower box.
        Task.RecordBaseTaskCount(TaskStyle.Shop, id, Type, true);
        Count(Type, harvested);

        Assert.Equal(way, Task.GetFirstMainTask().redirectInfo.type);
    }

    /// <summary>
    /// These types look at what the player has now instead of a difference of counts, so an owned
    /// record without any base is enough.
    /// </summary>
    [Fact]
    public void What_the_player_owns_is_progress_at_once()
    {
        Bag.BuyCat("2");
        Bag.UseDesignCat("2", ShopType.Zodizi);
        Bag.data.ownedCat.GetData("2")!.level = 5;
        Bag.BuyCatToy("3", 2);
        Bag.data.ownedCatToy.GetData("3")!.SetUsed(0, true);

        // Where param1 is the number asked for, it is set higher than what the player has, so that
        // the cut at the need cannot hide a wrong count.
        long Progress(TaskType type, string param1, string param2) => Task.GetTaskValue(
            TaskStyle.Shop, new TaskProperty { type = (int)type, param1 = param1, param2 = param2 }, new TaskOwnedInfo()).currentNum;

        // Here param2 is the least level that counts: the cat of level 5 meets 5 but not 6.
        Assert.Equal(1, Progress(TaskType.Owned_Cat_Level, "9", "5"));
        Assert.Equal(0, Progress(TaskType.Owned_Cat_Level, "9", "6"));
        Assert.Equal(1, Progress(TaskType.Put_Toy, "", "3"));
        Assert.Equal(0, Progress(TaskType.Put_Toy, "", "4"));
        Assert.Equal(1, Progress(TaskType.Owned_Toy_Used, "5", ""));
        // The test buys no pan; the one counted is there from the start.
        Assert.Equal(1, Progress(TaskType.Owned_Pan, "5", ""));
        // Empty parameters accept any cat in any clothes. Filled ones name the cat and the
        // clothes, and both must match.
        Assert.Equal(0, Progress(TaskType.Owned_Cat_DressClothes, "", ""));
        Bag.data.ownedCat.GetData("2")!.clothId = "7";
        Assert.Equal(1, Progress(TaskType.Owned_Cat_DressClothes, "", ""));
        Assert.Equal(1, Progress(TaskType.Owned_Cat_DressClothes, "2", "7"));
        Assert.Equal(0, Progress(TaskType.Owned_Cat_DressClothes, "2", "8"));
    }

    [Fact]
    public void Furnished_places_count_once_and_by_kind()
    {
        var places = ProxyCollection.furniturePlaceProxy[ShopType.Zodizi];
        int desk = places.First(place => place.mainTaskDeskChair == 1).place,
            other = places.First(place => place.mainTaskDeskChair != 1).place;
        // The same place is reported twice and must still count once, because progress goes by
        // different places and not by reports.
        Task.MakeHistoryStatistics(TaskType.History_PutFurnitureNewPlace, desk.ToString(), 1);
        Task.MakeHistoryStatistics(TaskType.History_PutFurnitureNewPlace, desk.ToString(), 1);

        long Progress(int type, string redirect) => Task.GetTaskValue(
            TaskStyle.Shop, new TaskProperty { type = type, param1 = "9", redirectType = redirect }, new TaskOwnedInfo()).currentNum;

        // Type 1 counts the place marked mainTaskDeskChair, and type 13 passes it over. A redirect
        // narrows the count to the places it lists, so the same desk gives 1 if listed and 0 if
        // not.
        Assert.Equal(1, Progress(1, ""));
        Assert.Equal(0, Progress(13, ""));
        Assert.Equal(1, Progress(1, $"6#{desk},{other}"));
        Assert.Equal(0, Progress(1, $"6#{other}"));
        // A task leads to the places that are still bare, so the furnished desk drops out of the
        // list.
        Assert.Equal([other], Task.GetTaskRedirectPlace([desk, other]));

        // The task of another shop stays done while the player is in this one.
        int abroad = ProxyCollection.furniturePlaceProxy[ShopType.Cold].First(place => place.mainTaskDeskChair != 1).place;
        Task.MakeHistoryStatistics(TaskType.History_PutFurnitureNewPlace, abroad.ToString(), 1);
        Assert.Equal(1, Progress(13, $"6#{abroad}"));
    }

    [Fact]
    public void Main_tasks_come_with_the_shop_level_and_block_the_next()
    {
        Task.UnlockShopTask();
        var first = Task.GetShopTask(1, true);
        Assert.Equal(ProxyCollection.taskSourceProxy.data.shop.Count(row => row.unlockShopLevel == 1), first.Count);
        Assert.All(first, task =>
            Assert.True(task is { state: TaskState.None, content.Length: > 0, headInfo.name.Length: > 0 } && task.rewards.Count > 0));
        // X and Y are the placeholders for numbers and names in the task texts; one left over
        // means that a text was not filled in.
        Assert.DoesNotContain(first, task => task.content.Contains('X') || task.content.Contains('Y'));
        // The results in turn: -1 while tasks of the level are open, 0 when just the gold is
        // lacking, 1 when the upgrade can be bought, and 2 at level 50, where nothing follows.
        // Having exactly the price is enough, as the step from price - 1 shows.
        Assert.Equal(-1, CheckDot.IsShopCanUpgrade());

        first.ForEach(task => ProxyCollection.taskProxy.CompleteTask(TaskStyle.Shop, task.id));
        long price = ProxyCollection.GetFacade().InstanceProxy<ShopLevelSourceDataProxy>().datas.Find(row => row.id == 1)!.coin;
        PlayerProgress.SetMoney(MoneyType.Gold, price - 1);
        Assert.Equal(0, CheckDot.IsShopCanUpgrade());
        Bag.UpdateMoney(MoneyType.Gold, 1);
        Assert.Equal(1, CheckDot.IsShopCanUpgrade());
        Archive.shopLevel = 50;
        Assert.Equal(2, CheckDot.IsShopCanUpgrade());
    }

    [Fact]
    public void A_task_that_counts_when_it_is_next_begins_after_the_one_before()
    {
        Archive.shopLevel = 50;
        var rows = ProxyCollection.taskSourceProxy.data.shop;
        // The search starts at index 1, so that there is a row before the one found; that row's
        // end is what starts the count.
        int next = rows.FindIndex(1, row => row.type == (int)TaskType.Count_Reset_Level_PassScuccess);
        ProxyCollection.taskTypeSourceProxy.resetTypeDic[TaskType.Count_Reset_Level_PassScuccess] = TaskResetType.Appear;
        Task.UnlockShopTask();
        // These 1000 come before the task's turn. CheckNextBaseCount takes the base for the row
        // after the given one, so they are lost to it, and the single count that follows gives 1.
        Task.MakeStatistics((TaskType)rows[next].type, 1000);
        Task.CheckNextBaseCount(rows[next - 1].id);
        Assert.Equal(0, Task.GetShopTask().Find(task => task.id == rows[next].id)!.currentNum);
        Task.MakeStatistics((TaskType)rows[next].type, 1);
        Assert.Equal(1, Task.GetShopTask().Find(task => task.id == rows[next].id)!.currentNum);
    }

    /// <summary>
    /// Level 49 still pays gold and level 50 does not. The rewards that stand in its place must
    /// have an amount above zero.
    /// </summary>
    [Theory]
    [InlineData(49, true)]
    [InlineData(50, false)]
    public void Tasks_of_the_last_level_pay_no_gold(int level, bool isGold)
    {
        PlayerStage.Archive.shopLevel = level;
        var rewards = Task.GetDailyTask().SelectMany(task => task.rewards).Where(reward => reward.type == GoodsBigType.Money).ToList();
        Assert.Equal(isGold, rewards.Exists(reward => reward.id == $"{MoneyType.Gold:D}"));
        Assert.All(rewards, reward => Assert.True(reward.num > 0));
    }

    /// <summary>
    /// Both conditions are needed for the exchange: 99 tickets at level 50 and 100 tickets at level
    /// 49 leave the reward as it is.
    /// </summary>
    [Theory]
    [InlineData(50, 99, MoneyType.Redemptionticket)]
    [InlineData(50, 100, MoneyType.LotteryTicket)]
    [InlineData(49, 100, MoneyType.Redemptionticket)]
    public void Who_has_a_hundred_game_tickets_at_the_last_level_is_paid_in_others(int level, int owned, MoneyType paid)
    {
        PlayerStage.Archive.shopLevel = level;
        PlayerStage.Bag.UpdateMoney(MoneyType.Redemptionticket, owned);
        Assert.Equal($"{paid:D}", Task.OfUse(Task.ParseReward("5,6,5")).id);
    }

    [Fact]
    public void A_task_that_asks_for_something_else_since_an_update_begins_anew()
    {
        Task.UnlockShopTask();
        var task = Task.GetFirstMainTask();
        var before = new TaskCount { id = $"{TaskType.Count_Cook:D}", count = 2 };
        var owned = ProxyCollection.taskProxy.GetTaskData(TaskStyle.Shop, task.id)!;
        (owned.baseRecord, owned.need) = (before, 25_000);
        Task.MakeStatistics((TaskType)task.taskType, 1000);
        Task.UnlockShopTask();
        Assert.Equal(0, Task.GetFirstMainTask().currentNum);
        Assert.Equal(task.needNum, Task.GetFirstMainTask().needNum);
    }

    [Fact]
    public void A_task_that_an_update_adds_to_a_level_that_the_shop_has_left_counts_as_done()
    {
        Archive.shopLevel = 3;
        Task.UnlockShopTask();
        var tasks = ProxyCollection.taskProxy.data.ownedShops;
        tasks.ForEach(task => task.state = TaskState.Received);
        // Without its last entry, the save looks as if the table had gained a task for level 3
        // after the player had finished that level.
        tasks.RemoveAt(tasks.Count - 1);
        ProxyCollection.taskProxy.Save();
        // The shop is already at level 4 when the game starts, so the missing task of level 3 must
        // not come up as open, while level 4 brings its own.
        ProxyCollection.playerProxy.UpdateShopLevel(4);
        Logon.LoadResource();
        Task.UnlockShopTask();
        Assert.Empty(Task.GetShopTask(3, exceptReceived: true));
        Assert.NotEmpty(Task.GetShopTask(4, exceptReceived: true));
    }

    /// <summary>Who has finished the level's tasks saves for the next one, and may have enough tonight.</summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 2)]
    public void A_task_that_an_update_adds_to_the_present_level_comes_only_while_others_are_open(bool isFinished, int open)
    {
        Archive.shopLevel = 3;
        Task.UnlockShopTask();
        var tasks = ProxyCollection.taskProxy.data.ownedShops;
        tasks.ForEach(task => task.state = TaskState.Received);
        tasks.RemoveAt(tasks.Count - 1);
        // The last task left decides the case. If it is open, the added one joins it and two are
        // open; if all are received, the added one stays away.
        tasks[^1].state = isFinished ? TaskState.Received : TaskState.None;
        ProxyCollection.taskProxy.Save();
        ProxyCollection.playerProxy.UpdateShopLevel(3);

        Logon.LoadResource();
        Task.UnlockShopTask();

        Assert.Equal(open, Task.GetShopTask(3, exceptReceived: true).Count);
    }

    /// <summary>The riddle of the lamp is solved at level 10, and that of the house next door begins at 15.</summary>
    [Theory]
    [InlineData(8, "还在查", "年糕")]
    [InlineData(12, "年糕", "隔壁")]
    [InlineData(30, "冷饮店", "一把钥匙")]
    public void A_shop_from_before_the_stories_gets_one_letter_that_tells_them_up_to_its_level(int level, string known, string ahead)
    {
        ProxyCollection.playerProxy.UpdateShopLevel(level);
        Logon.LoadResource();
        // A shop whose archive already knows the stories gets no letter, so the one below is due
        // to knowsStories alone.
        Assert.Empty(ProxyCollection.emailProxy.data.emails);

        Archive.knowsStories = false;
        ProxyCollection.playerProxy.UpdateShopLevel(level);
        // Two starts in a row must bring a single letter. At level 12 it tells of the riddle
        // solved at 10 but is silent about the house next door, which begins at 15.
        Logon.LoadResource();
        Logon.LoadResource();

        var letter = Assert.Single(ProxyCollection.emailProxy.data.emails);
        Assert.Contains(known, letter.noticeContent);
        Assert.DoesNotContain(ahead, letter.noticeContent);
    }

    [Fact]
    public void An_open_task_that_an_update_moves_to_a_later_level_waits_for_that_level()
    {
        Archive.shopLevel = 3;
        Task.UnlockShopTask();
        string moved = ProxyCollection.taskSourceProxy.data.shop.Find(row => row.unlockShopLevel == 4)!.id;
        // Placed at the front, the task of level 4 would be the shop's first main task at level 3
        // if the start did not take it away. It has to return when level 4 is reached.
        ProxyCollection.taskProxy.data.ownedShops.Insert(0, new TaskOwnedInfo { id = moved });
        ProxyCollection.taskProxy.Save();
        ProxyCollection.playerProxy.UpdateShopLevel(3);
        Logon.LoadResource();
        Assert.DoesNotContain(Task.GetShopTask(), task => task.id == moved);
        ProxyCollection.playerProxy.UpdateShopLevel(4);
        Task.UnlockShopTask();
        Assert.Contains(Task.GetShopTask(4, exceptReceived: true), task => task.id == moved);
    }

    /// <summary>
    /// Such a task stands before all others, and no screen shows it. Earlier tables had these two at the levels in which the players are.
    /// </summary>
    [Theory]
    [InlineData(7, "29")]
    [InlineData(12, "55")]
    public void An_open_task_that_an_update_moves_to_a_level_that_the_shop_has_left_is_paid_once(int level, string moved)
    {
        var rows = ProxyCollection.taskSourceProxy.data.shop;
        // Guards the test data: if the table no longer had this task below the given level, the
        // case would prove nothing.
        Assert.True(ProxyCollection.taskSourceProxy.GetShopTask(moved)!.unlockShopLevel < level);
        // Builds the old save: earlier levels received, the present level open, and the moved task
        // open among them in the order of the ids.
        ProxyCollection.taskProxy.data.ownedShops =
        [
            .. rows.Where(row => row.unlockShopLevel < level && row.id != moved)
                .Select(row => new TaskOwnedInfo { id = row.id, state = TaskState.Received }),
            .. rows.Where(row => row.unlockShopLevel == level || row.id == moved)
                .OrderBy(row => int.Parse(row.id)).Select(row => new TaskOwnedInfo { id = row.id }),
        ];
        ProxyCollection.taskProxy.Save();
        ProxyCollection.playerProxy.UpdateShopLevel(level);
        long gold = Bag.GetMoney(MoneyType.Gold);

        Logon.LoadResource();
        // TakeLateRewards hands over the list once and leaves it empty. The second start must
        // neither pay again nor refill the list, so the gold grows by exactly the amount told.
        long paid = GoldOf(Task.TakeLateRewards());
        Logon.LoadResource();

        Assert.True(paid > 0);
        Assert.Equal(gold + paid, Bag.GetMoney(MoneyType.Gold));
        Assert.Empty(Task.TakeLateRewards());
        Assert.Equal(level, ProxyCollection.taskSourceProxy.GetShopTask(Task.GetFirstMainTask().id)!.unlockShopLevel);
        Assert.Equal(rows.Count(row => row.unlockShopLevel == level), Task.GetShopTask(exceptReceived: true).Count);
    }

    /// <summary>Saves know tasks by their ids, so one that asks for something else needs an id of its own.</summary>
    [Theory]
    [InlineData(21)]
    [InlineData(35)]
    [InlineData(45)]
    public void Open_tasks_in_whose_place_an_update_has_put_others_are_paid_once_and_the_rest_go_on(int level)
    {
        Archive.shopLevel = level;
        Task.UnlockShopTask();
        // Taken before the ids are changed below, so it shows the tasks as the present table has
        // them, with the rewards to compare against.
        var expected = Task.GetShopTask(level);
        var owned = ProxyCollection.taskProxy.data.ownedShops;
        foreach (var task in owned)
        {
            var row = ProxyCollection.taskSourceProxy.GetShopTask(task.id)!;
            task.state = row.unlockShopLevel < level ? TaskState.Received : TaskState.None;
            // Gives the task the last of the ids it replaces, as a save from before the update
            // would have it. The row was looked up first, since the old id may lead nowhere in the
            // table.
            task.id = row.replaces.Length > 0 ? row.replaces.Split('#')[^1] : task.id;
        }

        string done = expected.Find(task => !IsReplacing(task))!.id;
        // One task that kept its id is already received. It must neither be paid again nor come
        // back as open.
        ProxyCollection.taskProxy.GetTaskData(TaskStyle.Shop, done)!.state = TaskState.Received;
        // The save's order is turned round, because the final comparison expects the order of the
        // table whatever the save looks like.
        owned.Reverse();
        ProxyCollection.taskProxy.Save();
        ProxyCollection.playerProxy.UpdateShopLevel(level);

        Logon.LoadResource();
        // Open tasks under replaced ids are paid with the rewards of the rows now in their place.
        // Those rows do not appear as new tasks afterwards, or the player would be paid twice.
        Assert.Equal(GoldOf(expected.Where(IsReplacing).SelectMany(task => task.rewards)), GoldOf(Task.TakeLateRewards()));
        Logon.LoadResource();
        Task.UnlockShopTask();

        Assert.Empty(Task.TakeLateRewards());
        Assert.Equal(expected.Where(task => !IsReplacing(task) && task.id != done).Select(task => task.id),
            Task.GetShopTask(exceptReceived: true).Select(task => task.id));

        static bool IsReplacing(TaskOutput task) => ProxyCollection.taskSourceProxy.GetShopTask(task.id)!.replaces.Length > 0;
    }

    [Fact]
    public void A_task_that_an_update_has_put_between_others_has_its_place_from_the_first_start_on()
    {
        const int Level = 21;
        Archive.shopLevel = Level;
        Task.UnlockShopTask();
        string added = Task.GetShopTask(Level)[1].id;
        // Takes out the second task of the level, not the last, so that appending it at the end
        // would be noticed.
        ProxyCollection.taskProxy.data.ownedShops.RemoveAll(task => task.id == added);
        ProxyCollection.taskProxy.Save();
        ProxyCollection.playerProxy.UpdateShopLevel(Level);

        var starts = new List<string[]>();
        for (int start = 0; start < 2; start++)
        {
            Logon.LoadResource();
            Task.UnlockShopTask();
            starts.Add([.. ProxyCollection.taskProxy.data.ownedShops.Select(task => task.id)]);
        }

        // Needed beside the comparison: two starts that both lacked the task would be equal as
        // well.
        Assert.Contains(added, starts[0]);
        Assert.Equal(starts[1], starts[0]);
    }

    /// <summary>The task before the bowl's once brought something else.</summary>
    [Theory]
    [InlineData("356", TaskState.Received)]
    [InlineData("358", TaskState.Received)]
    [InlineData("370", TaskState.Received)]
    [InlineData("370", TaskState.None)]
    public void A_save_from_before_the_food_for_the_cats_bowl_gets_it_once(string bowl, TaskState before)
    {
        // OrderBy is stable, so rows of one level keep their order in the table, and index - 1 is
        // the task that comes just before the bowl's.
        var rows = ProxyCollection.taskSourceProxy.data.shop.OrderBy(row => row.unlockShopLevel).ToList();
        int index = rows.FindIndex(row => row.id == bowl);
        int level = rows[index].unlockShopLevel;
        Archive.shopLevel = level;
        Task.UnlockShopTask();
        foreach (var row in rows.Take(index))
            ProxyCollection.taskProxy.GetTaskData(TaskStyle.Shop, row.id)!.state = TaskState.Received;

        var bringing = ProxyCollection.taskProxy.GetTaskData(TaskStyle.Shop, rows[index - 1].id)!;
        bringing.state = before;
        // Stores the old reward, 7 gold, in the save. A task already received has thus never
        // brought the food.
        bringing.rewards = Task.ParseRewards("5,9,7");
        ProxyCollection.taskProxy.Save();
        ProxyCollection.playerProxy.UpdateShopLevel(level);
        Assert.Equal(0, Food());

        Logon.LoadResource();
        // Counts the entries told to the player, while Food counts the amount owned: one entry of
        // 12. The second start must leave it at 12.
        int told = Task.TakeLateRewards().Count(reward => reward.type == GoodsBigType.CatFood);
        Logon.LoadResource();

        bool isPaid = before == TaskState.Received;
        Assert.Equal(isPaid ? 1 : 0, told);
        Assert.Equal(isPaid ? 12 : 0, Food());
        // If the earlier task was received, the food is paid late and the bowl's task is next. If
        // it is still open, nothing is paid, and its reward now shows the food in place of the
        // stored gold.
        Assert.Equal(isPaid ? bowl : rows[index - 1].id, Task.GetFirstMainTask().id);
        Assert.Equal(isPaid, !Task.GetFirstMainTask().rewards.Exists(reward => reward.type == GoodsBigType.CatFood));

        static long Food() => Bag.GetCount(GoodsBigType.CatFood);
    }

    [Fact]
    public void Each_day_brings_every_task_of_the_shops_level()
    {
        var rows = ProxyCollection.taskSourceProxy.data.daily;
        // Needs a row with levels on both sides of its end: the task is asked up to the level
        // before hideCondition and is gone at that level itself. The condition is parsed as a
        // number, so a text that is none would throw here.
        var passing = rows.Find(row => int.Parse(row.hideCondition) > row.unlockShopLevel)!;
        Archive.shopLevel = int.Parse(passing.hideCondition) - 1;
        var asked = ListAnew();
        Assert.Contains(passing.id, asked);
        Assert.Equal(asked, ListAnew());

        Archive.shopLevel++;
        Assert.DoesNotContain(passing.id, ListAnew());

        static List<string> ListAnew()
        {
            // A stamp of 1 lies far in the past, so the check begins a new day. Two new days at
            // one level give the same list, which shows that no task is left to chance.
            ProxyCollection.taskProxy.data.dailyTimestamp = "1";
            Task.CheckDailyTaskTime();
            return [.. Task.GetDailyTask().Select(task => task.id)];
        }
    }

    [Fact]
    public void Levels_of_dishes_count_for_the_coffee_shop_alone()
    {
        var counter = ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_LevelUp_Zodizi);
        // The order of the two shops matters, because the counter is shared and never reset: the
        // dish of Cold must leave it at 0 before that of Zodizi brings it to 1.
        foreach (var (shop, counted) in new[] { (ShopType.Cold, 0), (ShopType.Zodizi, 1) })
        {
            string dish = ProxyCollection.foodSourceProxy.data.datas.Find(row => row.shopType == shop)!.id;
            Bag.BuyFoodMenu(dish);
            // Exactly the experience that level 1 asks for lifts the dish to level 2.
            Bag.AddFoodMenuExp(dish, Facade.GetInstance().InstanceProxy<FoodLevelSourceDataProxy>().GetLevelDataById(1).likable);
            Assert.Equal(2, Bag.data.ownedFoodMenu.GetData(dish)!.level);
            Assert.Equal(counted, counter.count);
        }
    }

    [Fact]
    public void Todays_tasks_go_on_when_an_update_has_numbered_them_anew()
    {
        Archive.shopLevel = 20;
        Task.CheckDailyTaskTime();
        var (paid, done) = (Task.GetDailyTask()[0], Task.GetDailyTask()[1]);
        Task.MakeStatistics((TaskType)done.taskType, 1000);
        ProxyCollection.taskProxy.CompleteTask(TaskStyle.Daily, paid.id);
        // The owned entries are fetched before their ids are changed, since GetTaskData finds them
        // by id.
        var (first, second) = (Owned(paid), Owned(done));
        (first.id, second.id) = (done.id, "999");
        ProxyCollection.taskProxy.data.ownedDailys.Add(new TaskOwnedInfo
        {
            id = paid.id, baseRecord = new TaskCount { id = "none" }, rewards = Task.ParseRewards("5,9,7"),
        });

        Task.FollowDailyTable();
        // Each state has found its way back to its own task although the ids were wrong. The entry
        // that fits no row is dropped and its 7 gold is paid late.
        Assert.Equal(TaskState.Received, Task.GetDailyTask().Find(task => task.id == paid.id)!.state);
        Assert.Equal(TaskState.Completed, Task.GetDailyTask().Find(task => task.id == done.id)!.state);
        Assert.Equal(7, GoldOf(Task.TakeLateRewards()));

        static TaskOwnedInfo Owned(TaskOutput task) => ProxyCollection.taskProxy.GetTaskData(TaskStyle.Daily, task.id)!;
    }

    [Fact]
    public void Daily_tasks_are_sorted_by_what_there_is_to_do()
    {
        List<TaskOutput> tasks =
        [
            New("1", TaskState.Received), New("5", TaskState.None), New("9", TaskState.Completed), New("2", TaskState.Completed)
        ];
        Task.SortList(tasks);
        // Completed tasks come first because there is something to take, then open ones, then
        // received ones. Among equals the id decides, so 2 comes before 9 although it was added
        // later.
        Assert.Equal("2,9,5,1", string.Join(',', tasks.Select(task => task.id)));

        Archive.shopLevel = 30;
        var daily = Task.GetDailyTask();
        Assert.NotEmpty(daily);
        // Listing the tasks twice must show the same rewards; they may not be drawn again on each
        // look.
        Assert.Equal(daily.Select(task => string.Join('#', task.rewards.Select(reward => reward.id))),
            Task.GetDailyTask().Select(task => string.Join('#', task.rewards.Select(reward => reward.id))));

        static TaskOutput New(string id, TaskState state) => new() { id = id, state = state };
    }

    /// <summary>Who has earned it by then would otherwise lose it with the shop's next level.</summary>
    [Fact]
    public void What_a_task_asks_for_grows_with_the_shop_but_not_once_it_was_handed_out()
    {
        Assert.Equal("让客人留下770金币", AskedAt(7).content);
        // Thirteen levels later the task still asks for 770, since its need was fixed when it was
        // handed out. StartNewDay hands it out again, now at the size for level 20.
        Assert.Equal(770, AskedAt(20).needNum);
        ProxyCollection.taskProxy.StartNewDay();
        Assert.Equal("让客人留下16K金币", AskedAt(20).content);
        Task.MakeStatistics(TaskType.Count_Reset_GatherCoin_FromCustomer, 16_000);
        // The 16,000 meet the need set at level 20, and the rise to 21 must not lift it above what
        // was earned.
        Assert.Equal(TaskState.Completed, AskedAt(21).state);

        static TaskOutput AskedAt(int level)
        {
            Archive.shopLevel = level;
            return Task.GetDailyTask().Find(task => task.taskType == (int)TaskType.Count_Reset_GatherCoin_FromCustomer)!;
        }
    }

    [Fact]
    public void What_was_not_taken_by_midnight_lapses()
    {
        Archive.shopLevel = 20;
        Task.CheckDailyTaskTime();
        foreach (var task in Task.GetDailyTask())
            Task.MakeStatistics((TaskType)task.taskType, 1_000_000);

        // Four rewards are taken and others are left, so something can lapse. Unlike tasks dropped
        // by an update, those left at the change of day are neither paid into the bag nor told as
        // late rewards.
        foreach (var task in Task.GetDailyTask().Take(4))
            ProxyCollection.taskProxy.CompleteTask(TaskStyle.Daily, task.id);

        Assert.True(DailyTasks.HaveReward());
        long before = ProxyCollection.bagProxy.GetMoney(MoneyType.Gold);
        ProxyCollection.taskProxy.data.dailyTimestamp = "1";
        Task.CheckDailyTaskTime();
        Assert.Equal(before, ProxyCollection.bagProxy.GetMoney(MoneyType.Gold));
        Assert.False(DailyTasks.HaveReward());
        Assert.Empty(Task.TakeLateRewards());
    }

    [Fact]
    public void A_task_of_the_day_waits_for_its_shop_level()
    {
        // Takes the row with the highest level and checks the boundary: absent one level below,
        // present from that level on.
        var last = ProxyCollection.taskSourceProxy.data.daily.MaxBy(row => row.unlockShopLevel)!;
        Archive.shopLevel = last.unlockShopLevel - 1;
        Assert.DoesNotContain(Task.GetDailyTask(), task => task.id == last.id);
        Archive.shopLevel = last.unlockShopLevel;
        Assert.Contains(Task.GetDailyTask(), task => task.id == last.id);
    }

    [Fact]
    public void The_first_seven_days_open_one_by_one()
    {
        var activity = ProxyCollection.openProxy;
        activity.CheckFirstTime();
        Task.CheckOpen7DayTask();

        // Clears the states, so that the number of received tasks below is exactly the one set by
        // the test.
        foreach (var owned in activity.data.taskList)
        {
            owned.state = TaskState.None;
        }

        Assert.Empty(Task.GetCompleted7DayBoxReward());
        // The first box asks for this many received tasks. Reaching it makes the box Completed; it
        // turns Received when its entry in rewardStateList is set, not by more tasks.
        int boxes = Task.Get7DayTaskBoxReward()[0].flowerNum;
        foreach (var owned in activity.data.taskList.Take(boxes))
        {
            owned.state = TaskState.Received;
        }

        Assert.Equal(TaskState.Completed, Task.Get7DayTaskBoxReward()[0].flowerState);
        activity.data.rewardStateList[0] = true;
        Assert.Equal(TaskState.Received, Task.Get7DayTaskBoxReward()[0].flowerState);
    }

    /// <summary>A shop that opened in Shanghai begins its days at five in the afternoon in Berlin.</summary>
    [Fact]
    public void A_task_of_the_festival_counts_once_its_day_has_come_and_was_looked_at()
    {
        ProxyCollection.openProxy.CheckFirstTime();
        stage.LiveIn("Europe/Berlin");
        // 16:59 at UTC+1 is 23:59 at UTC+8, so the next 60 seconds bring the new day of a shop
        // that goes by Shanghai time, in the middle of Berlin's afternoon.
        stage.SetCalendar(new DateTimeOffset(2026, 3, 1, 16, 59, 0, TimeSpan.FromHours(1)));
        // In this table unlockShopLevel serves as the day of the festival, the same number that
        // GetOpen7DayTask takes.
        var task = ProxyCollection.task7DaySourceProxy.data.open7Day.First(row => row.unlockShopLevel == 2);
        Look();
        Play();
        stage.Pass(60);
        // The day has come, but the base is not taken until Look, so this count still belongs to
        // the time before. After Look the next one gives 1.
        Play();
        Assert.Equal(0, Progress());
        Look();
        Play();
        Assert.Equal(1, Progress());

        void Look() => Task.CheckOpen7DayTask();

        void Play() => Task.MakeStatistics((TaskType)task.type, 1);

        long Progress() => Task.GetOpen7DayTask(2).Find(row => row.id == task.id)!.currentNum;
    }

    [Fact]
    public void Diamonds_spent_reach_steps()
    {
        // Credit first, so that the spending below is covered. Gaining diamonds does not count:
        // the total shows first - 1 and nothing of the 100,000.
        Bag.UpdateMoney(MoneyType.Diamond, 100000);
        ProxyCollection.consumptionProxy.CheckFirstTime();
        int first = Task.GetTotalConsumeOutput().dataList[0].count;
        // Spends one diamond less than the first step asks for; the single one after it must
        // complete the step.
        Bag.UpdateMoney(MoneyType.Diamond, -first + 1);
        Assert.Equal(first - 1, Task.GetTotalConsumeOutput().totalNum);
        Assert.Equal(TaskState.None, Task.GetTotalConsumeOutput().dataList[0].state);
        Bag.UpdateMoney(MoneyType.Diamond, -1);
        Assert.Equal(TaskState.Completed, Task.GetTotalConsumeOutput().dataList[0].state);
        Assert.True(Task.GetTotalConsumeOutput().dataList[0].isEnable);
    }

    /// <summary>
    /// Reads a text such as "7:2 8:9" as amounts per id, and a plain "2" as one amount without an
    /// id. Amounts are added to what was counted before, so a later call continues an earlier one.
    /// </summary>
    private static void Count(TaskType type, string amounts)
    {
        foreach (string[] entry in amounts.Split(' ').Select(entry => entry.Split(':')))
        {
            if (entry.Length == 1)
            {
                Task.MakeStatistics(type, long.Parse(entry[0]));
            }
            else
            {
                Task.MakeHistoryStatistics(type, entry[0], long.Parse(entry[1]));
            }
        }
    }
}
