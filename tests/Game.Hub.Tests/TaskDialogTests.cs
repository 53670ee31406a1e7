/*
 * Follows tasks from completion to payment, and from a task's button to the page where it can be
 * done. The tests fill static state, mainly the statistics behind KVX.Rule.Task and the lists of
 * ProxyCollection, then open the task dialog or call TaskWay directly and look at what is shown.
 * To put one certain task in front, some cut the shop's task list down to a single row in the
 * callback given to HubStage. The last entry of hub.Dialogs is taken as the page the player was
 * led to.
 */
using Dialog3D;
using Engine;
using Gloabal;
using KVX;

namespace Game.Tests.Hub;

public sealed class TaskDialogTests
{
    [Fact]
    public void The_third_task_of_the_day_opens_the_first_box_and_each_pays_once()
    {
        using var hub = new HubStage();
        // These three counts complete three daily tasks, and the assertion below confirms it,
        // since the first box needs exactly that many.
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Harvest_Fishing, 1);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_GetCatHeart, 5);
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Full_CatFood, 1);
        var earned = KVX.Rule.Task.GetDailyTask().FindAll(task => task.state == TaskState.Completed);
        Assert.Equal(3, earned.Count);

        var goods = earned.SelectMany(task => task.rewards).Append(ProxyCollection.taskProxy.GetDailyBoxReward(3)).ToList();
        // Worked out before anything is paid: what the player has now plus what is due. It holds
        // only while no two rewards are of the same goods; two rewards of 10 of one kind would
        // each expect 10 more and find 20.
        long[] expected = [.. goods.Select(reward => CountOf(reward) + reward.num)];
        hub.Open(Define.UIName.Task, TaskStyle.Daily);
        // One round for each completed task: claim a row, then press back so that the next claim
        // button can be reached.
        foreach (var _ in earned)
        {
            hub.TapSeen("Body/get", 1);
            hub.PressBack();
        }

        // The box is tapped twice. If the second tap paid again, the counts would exceed the
        // expected ones.
        var box = hub.World.FindAny<TaskUI>()!.viewHolder.dailyTask_progressBoxPanel.Children[0];
        hub.TapAt(box, 2);
        hub.PressBack();
        hub.TapAt(box, 2);
        Assert.Equal(expected, goods.Select(CountOf));

        static long CountOf(BigRewardOutput reward) => ProxyCollection.bagProxy.GetCount(reward.type, reward.id);
    }

    [Fact]
    public void Whoever_asked_for_a_task_says_thanks_from_when_it_is_done_until_it_is_paid()
    {
        using var hub = new HubStage(shopLevel: 1);
        var task = KVX.Rule.Task.GetFirstMainTask();
        hub.Open(Define.UIName.Task);
        Assert.Contains(task.description, hub.Words);
        Assert.DoesNotContain(task.thanks, hub.Words);

        // One count is enough for the first main task. The dialog is closed and opened again, so
        // the thanks are looked for on a freshly filled page.
        KVX.Rule.Task.MakeStatistics((TaskType)task.taskType, 1);
        hub.PressBack();
        hub.Open(Define.UIName.Task);
        Assert.Contains(task.description, hub.Words);
        Assert.Contains(task.thanks, hub.Words);

        // Paying removes the thanks without the dialog being reopened.
        hub.TapSeen("get", 1.5);
        Assert.DoesNotContain(task.thanks, hub.Words);
    }

    [Fact]
    public void Each_task_has_thanks_of_its_own_that_fit_their_bubble()
    {
        const int MostLines = 3;
        using var hub = new HubStage(shopLevel: 50);
        hub.Open(Define.UIName.Task);
        var rows = ProxyCollection.taskSourceProxy.data.shop;
        Assert.Distinct(rows.ConvertAll(row => row.thanks));

        // Failures are gathered instead of asserted one by one, so a single run names all the rows
        // whose thanks don't fit.
        var faults = new List<string>();
        // The D format writes the enum's number as text, which is how the notification names the
        // page to fill.
        string page = $"{TaskStyle.Shop:D}";
        foreach (var row in rows)
        {
            // A finished task is made up from the row and sent straight to the view, so the thanks
            // can be seen without fulfilling the task.
            var done = new TaskOutput
            {
                id = row.id, thanks = row.thanks, state = TaskState.Completed, headInfo = KVX.Rule.Task.ParseHeadSprite(row.Sprite),
            };
            ProxyCollection.GetFacade().SendNotification(Define.Notify.Task_SetScrollView, new TaskUIOutput(50, [done]), page);
            var thanks = hub.Find("thanks/Text").Get<Text>()!;
            // The row passes only if its bubble is visible, shows this row's own text rather than
            // one left from the row before, isn't empty and takes at most three lines.
            if (!thanks.Object.Active || thanks.Text != row.thanks || thanks.Text.Length == 0 || thanks.Layout.LineCount > MostLines)
                faults.Add($"{row.id}: {row.thanks}");
        }

        Assert.Empty(faults);
    }

    [Fact]
    public void What_a_daily_box_holds_is_told_only_on_its_page()
    {
        using var hub = new HubStage();
        hub.Open(Define.UIName.Task, TaskStyle.Daily);
        hub.Tap("boxs/Task_DailyBox(Clone)");
        Assert.True(hub.Find(nameof(ShowRewardTip)).Active);
        // Changing the tab must hide the tip, which would otherwise stay above a page without that
        // box.
        hub.Tap("Toggle/main", 0.1);
        Assert.False(hub.Find(nameof(ShowRewardTip)).Active);
    }

    [Fact]
    public void A_task_that_names_a_dish_shows_that_dish()
    {
        using var hub = new HubStage();
        // The comma at the end matters: without it a type number such as 3 would also match 31.
        var named = ProxyCollection.taskSourceProxy.data.shop.FindAll(task => task.param2.StartsWith($"2,{GoodsBigType.FoodMenu:D},"));
        Assert.NotEmpty(named);
        var pictures = named.ConvertAll(task =>
            KVX.Rule.Task.PictureOf(new() { taskStyle = TaskStyle.Shop, taskType = task.type, id = task.id }));
        // Distinct alone would let a single missing picture through.
        Assert.DoesNotContain(null, pictures);
        Assert.Distinct(pictures);
    }

    /// <summary>Of three cats, dishes or members of staff, one is far from the level asked for, and one has it already.</summary>
    [Theory]
    [InlineData(TaskType.Owned_Cat_Level)]
    [InlineData(TaskType.Owned_Food_Level)]
    [InlineData(TaskType.Owned_ShopWaiter_Level)]
    [InlineData(TaskType.Owned_Food_Level, TaskStyle.Open7Day)]
    public void A_task_that_asks_for_a_level_leads_to_who_is_nearest_to_it(TaskType kind, TaskStyle style = TaskStyle.Shop)
    {
        using var hub = new HubStage(shopLevel: 30);
        var rows = style == TaskStyle.Shop ? ProxyCollection.taskSourceProxy.data.shop : ProxyCollection.task7DaySourceProxy.data.open7Day;
        // The last row of this kind that is open at level 30, the level the stage starts with.
        var task = rows.FindLast(row => row.type == (int)kind && row.unlockShopLevel <= 30)!;
        int goal = int.Parse(task.param2);
        // With a goal of 10, numbers 1, 2 and 3 get levels 7, 9 and 10. Number 3 has nothing left
        // to do and number 2 lacks one level, so 2 is the answer for every kind.
        int[] levels = [goal - 3, goal - 1, goal];
        var bag = ProxyCollection.bagProxy;
        foreach (var (i, level) in levels.Index())
        {
            // Cats, dishes and staff are all given the same ids and levels, so one setup serves
            // every case.
            string id = $"{i + 1}";
            bag.Give(GoodsBigType.Cat, id, 1);
            bag.Give(GoodsBigType.FoodMenu, id, 1);
            bag.Give(GoodsBigType.Waiter, id, 1);
            bag.data.ownedCat.GetData(id)!.level = level;
            bag.data.ownedFoodMenu.GetData(id)!.level = level;
            bag.data.ownedFoodMenu.GetData(id)!.isDeveloped = true;
            bag.data.ownedWaiter.GetData(id)!.level = level;
        }

        // Runs the way of the task directly, as parsed from its row, without going through the
        // task dialog.
        TaskWay.Go(new()
        {
            taskStyle = style, taskType = task.type, id = task.id, redirectInfo = KVX.Rule.Task.ParseRedirect(task.redirectType),
        });
        hub.World.Advance(1);

        // Each kind leaves the chosen id in the data of its own detail page; kinds not named here
        // are read as staff.
        string shown = kind switch
        {
            TaskType.Owned_Cat_Level => Facade.GetInstance().InstanceProxy<Davo3VScene.CatDetailViewDataProxy>().data.id,
            TaskType.Owned_Food_Level => Facade.GetInstance().InstanceProxy<Davo3VScene.FoodDetailViewDataProxy>().data.id,
            _ => Facade.GetInstance().InstanceProxy<Davo3VScene.WaiterViewDataProxy>().data.id,
        };
        Assert.Equal("2", shown);
    }

    /// <summary>The bubble neither hides the box nor floats away from it, over the dialog's tabs.</summary>
    [Theory]
    [InlineData("TaskDialog", "boxs/Task_DailyBox(Clone)")]
    [InlineData("TakeOutUIForm", "box1")]
    public void What_a_box_holds_is_told_right_above_it(string dialog, string box)
    {
        using var hub = new HubStage();
        hub.Open(dialog, dialog == Define.UIName.Task ? TaskStyle.Daily : null);
        hub.Tap(box, 1);
        var gift = hub.Find(box).Need("b_close");
        var bubble = hub.Find(nameof(ShowRewardTip)).Need("UI");
        // Takes the lower edge of the bubble into the gift's own space and subtracts the gift's
        // upper edge. With the bubble's edge at 120 and the gift's at 100 the gap is 20; a
        // negative gap means that they overlap, of which up to 10 is allowed.
        float gap = gift.ToLocal(bubble.ToWorld(new(0, bubble.Rect!.Min.Y, 0))).Y - gift.Rect!.Max.Y;
        Assert.InRange(gap, -10, 40);
    }

    [Fact]
    public void A_task_to_train_a_barista_leads_to_one_who_is_called_so()
    {
        const string TrainBarista = "32";
        // With all other rows removed, the button tapped below can only belong to this shop task.
        using var hub = new HubStage(12, () => ProxyCollection.taskSourceProxy.data.shop.RemoveAll(task => task.id != TrainBarista));
        hub.Open(Define.UIName.Task);
        hub.TapSeen("Body/go", 1.5);
        Assert.Equal("调配师", hub.Find("jobName").Get<Text>()!.Text);
        Assert.Equal(Davo3VScene.Define.UI.WaiterDetailDialog, hub.Dialogs[^1]);
    }

    /// <summary>The task opens a list that has nothing to do with it but this button.</summary>
    [Theory]
    [InlineData("87", 18, "cabinetButton")]
    [InlineData("306", 26, "workButton")]
    public void A_task_that_is_done_behind_a_button_of_its_page_shows_that_button(string task, int level, string way)
    {
        using var hub = new HubStage(level, () => ProxyCollection.taskSourceProxy.data.shop.RemoveAll(row => row.id != task));
        hub.Open(Define.UIName.Task);
        hub.TapSeen("Body/go", 1.5);
        Assert.True(hub.Find(way).Need("hand").Active);
        // The hand must go once the task is no longer there and the closing of a dialog is
        // announced. The announcement is sent by hand, with an empty name and no dialog really
        // closed.
        ProxyCollection.taskSourceProxy.data.shop.Clear();
        Broadcast.Send(DialogBroadcast.DialogClosed, "");
        Assert.False(hub.Find(way).Need("hand").Active);
    }

    [Fact]
    public void A_task_to_change_the_menu_leads_to_it()
    {
        using var hub = new HubStage(37, () => ProxyCollection.taskSourceProxy.data.shop.RemoveAll(row => row.id != "325"));
        hub.Open(Define.UIName.Task);
        hub.TapSeen("Body/go", 1.5);
        Assert.Equal(Define.UIName.MenuDesign, hub.Dialogs[^1]);
    }

    /// <summary>
    /// The same task leads to two places: the wardrobe if the cat is owned, otherwise the page
    /// named by CatDesign2.
    /// </summary>
    [Theory]
    [InlineData(true, Davo3VScene.Define.UI.CatChangeClothDialog)]
    [InlineData(false, Define.UIName.CatDesign2)]
    public void A_task_to_dress_a_cat_leads_into_its_wardrobe_once_it_lives_here(bool isOwned, string page)
    {
        const string DressInspector = "417";
        const string Inspector = "4";
        using var hub = new HubStage(23, () =>
        {
            ProxyCollection.taskSourceProxy.data.shop.RemoveAll(task => task.id != DressInspector);
            // Nothing here gives the cat to the player, so the stage's own start has to include
            // it; the other case takes it away.
            if (!isOwned)
                ProxyCollection.bagProxy.data.ownedCat.datas.RemoveAll(cat => cat.id == Inspector);
        });
        hub.Open(Define.UIName.Task);
        hub.TapSeen("Body/go", 1.5);

        Assert.Equal(page, hub.Dialogs[^1]);
        if (!isOwned)
            return;

        Assert.Equal(Inspector, Facade.GetInstance().InstanceProxy<Davo3VScene.CatChangeClothViewDataProxy>().data.id);
        // The wardrobe has to lie above the same cat's detail page, so going back ends there and
        // not at the task list.
        hub.PressBack();
        Assert.Equal(Davo3VScene.Define.UI.CatDetailDialog, hub.Dialogs[^1]);
        Assert.Equal(ProxyCollection.bagProxy.NameOfCat(Inspector), hub.Find("catName").Get<Text>()!.Text);
    }
}
