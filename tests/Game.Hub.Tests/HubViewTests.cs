/*
 * Checks what the hub shows and where its buttons and tasks lead: money counters, the task panel,
 * the shop's dialog, hints, entrances and redirects. Apart from two that only test calculations,
 * the tests open a HubStage at a chosen shop level, change data through the proxies or send a
 * broadcast, and read texts, dialogs and the camera's place. Data written straight into a proxy's
 * fields tells nobody, so a broadcast or a change of money follows where the hub has to react.
 * Texts that count up or down need Advance before they show their final number.
 */
using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;

namespace Game.Tests.Hub;

public sealed class HubViewTests
{
    // They lead to another scene or view, and have tests of their own.
    private static readonly string[] buttonsThatLeaveTheHub =
        ["btn_arrow", "arrow", "btn_furniture", "Button", "btn_levelEntrance", "btn_masterMatch", "btn_stallMatch"];

    [Fact]
    public void Counters_follow_the_purse()
    {
        using var hub = new HubStage();
        long gold = ProxyCollection.bagProxy.GetMoney(MoneyType.Gold);
        Assert.Equal(MoneyCostOutput.ToText(gold), hub.Read("btn_goldCoin"));

        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 500);
        // After 0.2 seconds the counter must have left the old amount, and one second later it
        // must have reached the new one. Its value in between isn't fixed.
        hub.World.Advance(0.2);
        Assert.NotEqual(MoneyCostOutput.ToText(gold), hub.Read("btn_goldCoin"));
        hub.World.Advance(1);
        Assert.Equal(MoneyCostOutput.ToText(gold + 500), hub.Read("btn_goldCoin"));
    }

    [Fact]
    public void Coins_fly_before_they_count()
    {
        using var hub = new HubStage();
        var bag = ProxyCollection.bagProxy;
        long before = bag.GetMoney(MoneyType.Heart);
        // The bag has the hearts at once, but without notice the counter isn't told. It has to
        // wait for the flying coins, as the unchanged number after 0.3 seconds shows.
        bag.UpdateMoney(MoneyType.Heart, 40, pNotifyText: false);
        AnimationUtil.FlyMoney(default, MoneyType.Heart, 40, posMode: 2);
        hub.World.Advance(0.3);
        Assert.NotNull(hub.World.Find("QVFWCanvas/PopUp")!.GetBelow<flymoney>());
        Assert.Equal(MoneyCostOutput.ToText(before), hub.Read("btn_heart"));
        hub.World.Advance(2);
        Assert.Null(hub.World.Find("QVFWCanvas/PopUp")!.GetBelow<flymoney>());
        Assert.Equal(MoneyCostOutput.ToText(before + 40), hub.Read("btn_heart"));
    }

    /// <summary>
    /// The counter should stand at 900 when the 100 are spent, and run down to 800. Caught after
    /// 0.1 seconds it must lie strictly between. Had it missed the flight, it would start from 0
    /// instead. The range counts on a stage that begins without hearts.
    /// </summary>
    [Fact]
    public void A_counter_goes_on_from_the_coins_that_flew_in()
    {
        using var hub = new HubStage();
        var bag = ProxyCollection.bagProxy;
        bag.UpdateMoney(MoneyType.Heart, 900, pNotifyText: false);
        AnimationUtil.FlyMoney(default, MoneyType.Heart, 900, posMode: 2);
        hub.World.Advance(2);
        bag.UpdateMoney(MoneyType.Heart, -100);
        hub.World.Advance(0.1);
        Assert.InRange(int.Parse(hub.Read("btn_heart")), 801, 899);
    }

    [Fact]
    public void Who_goes_to_the_yard_while_coins_fly_sees_its_money()
    {
        using var hub = new HubStage();
        // Begins in the house, so the tap on the arrow really changes the view while the coins are
        // in the air. The gold counter must then give way to the fish, and not be held by the
        // flight.
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse);
        AnimationUtil.FlyMoney(default, MoneyType.Gold, 40, posMode: 2);
        hub.Tap("RightBorder/arrow", 2);
        Assert.False(hub.Find("GoldMoney").Active);
        Assert.True(hub.Find("FishMoney").Active);
    }

    [Fact]
    public void Fame_is_written_in_full_and_tells_what_it_gained()
    {
        using var hub = new HubStage();
        long fame = Calculate.GetShopScore();
        // A small number would look the same in full and in short, so the test makes sure that the
        // fame is above 1000.
        Assert.True(fame > 1000);
        Assert.Equal($"{fame}", hub.Read("score"));

        hub.Tap("btn_furniture");
        ProxyCollection.bagProxy.BuyFurniture("52");
        hub.Tap("btn_back", 1);
        long now = Calculate.GetShopScore();
        Assert.Equal($"{now}", hub.Read("score"));
        // The gain is the difference between the fame before the purchase and after it, and has to
        // be shown on coming back from the furniture.
        Assert.Contains($"+{now - fame}", hub.Words);
    }

    [Fact]
    public void After_the_last_main_task_the_panel_tells_of_the_days_tasks_and_leads_to_them()
    {
        using var hub = new HubStage(50, before: Gallery.HubSamples.FinishTasks);
        // The panel names the first task of the day that is still to be done, so the test picks it
        // by the same rule.
        string next = KVX.Rule.Task.GetDailyTask().First(task => task.state == TaskState.None).content;
        Assert.Contains("今日心愿 0/15", hub.Words);
        Assert.Contains(next, hub.Words);
        hub.Tap("btn_task", 1);
        Assert.NotNull(hub.Seen("DailyTaskPanel/Point"));

        // The same page has to be reached a second way: over the tab of the main tasks and the
        // button there.
        hub.TapSeen("main", 1);
        hub.TapSeen("toButton", 1);
        Assert.NotNull(hub.Seen("DailyTaskPanel/Point"));
    }

    [Fact]
    public void The_panel_tells_of_the_days_boxes_until_the_last_one_is_open()
    {
        const string Reward = "有奖励可以领啦";
        using var hub = new HubStage(50, before: () =>
        {
            Gallery.HubSamples.FinishTasks();
            // Called for its effect and not its result: the day's tasks must be drawn before the
            // next line can mark them as received.
            KVX.Rule.Task.GetDailyTask();
            ProxyCollection.taskProxy.data.ownedDailys.ForEach(task => task.state = TaskState.Received);
            // Opens the boxes but for the last. Of three steps the first two would count as open,
            // so one reward is left to fetch.
            ProxyCollection.taskProxy.data.ownedDailyBoxReward.AddRange(TaskProxy.DailyBoxRewardStep.SkipLast(1));
        });
        Assert.Contains(Reward, hub.Words);
        hub.Tap("btn_task", 1);
        // The last child of the panel is the box that was left. Once it is open, the panel must
        // change from the reward to the praise.
        hub.TapAt(hub.World.FindAny<TaskUI>()!.viewHolder.dailyTask_progressBoxPanel.Children[^1]);
        Assert.DoesNotContain(Reward, hub.Words);
        Assert.Contains("心愿都实现啦", hub.Words);
    }

    [Fact]
    public void The_task_panel_says_what_gold_is_missing_when_all_is_done_and_leads_to_it()
    {
        using var hub = new HubStage(20, before: () =>
        {
            KVX.Rule.Task.ReCollectMainTask();
            KVX.Rule.Task.GetDailyTask();
            var tasks = ProxyCollection.taskProxy.data;
            // With the shop's and the day's tasks received, the panel has nothing left to ask for
            // but the gold for the next level.
            tasks.ownedShops.Concat(tasks.ownedDailys).ToList().ForEach(task => task.state = TaskState.Received);
            // Leaves 146,151 gold missing, which the panel writes as 147K. Amounts are rounded up,
            // so the player is never told too little.
            PlayerProgress.SetMoney(MoneyType.Gold, ShopUnlock.PriceOfNextLevel - 146_151);
        });
        Assert.StartsWith("升级还差147K金币", Panel());
        hub.Tap("btn_task", 1);
        Assert.Equal([Davo3VScene.Define.UI.TakeoutDialog], hub.Dialogs);
        hub.PressBack();

        // Nobody orders any more today, so it's back to the guests.
        Takeout.CheckTakeOutData(true).ForEach(order => order.status = Davo3VScene.TakeoutStatus.Finished);
        // 146,151 less 89,151 leaves exactly 57,000, written as 57K without rounding.
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 89_151);
        Assert.StartsWith("升级还差57K金币", Panel());

        // Once the stall was left for hours, its gold is the nearest.
        var tower = Facade.GetInstance().InstanceProxy<CookingScene.CookingSaveProxy>().data;
        // Sets the stall's stamp back by five hours, so its gold has had time to gather.
        tower.PK_time = KVX.Rule.Time.current - (5 * 3600);
        hub.World.Advance(5);
        // A single coin brings the panel up to date. 56,999 are missing now, still 57K when
        // rounded up, so the later texts stay the same.
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 1);
        Assert.Contains("摊位", Panel());

        // The guests may have left more by now.
        var income = Facade.GetInstance().InstanceProxy<Davo3VScene.IncomeDataProxy>().data;
        // 80,000 on a table is more than the 56,999 that are missing, so the guests' gold becomes
        // the nearer way and replaces the stall.
        income.UpdateCoincome(tableID: 1, 80_000);
        hub.World.Advance(2);
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 1);
        Assert.Contains("桌上", Panel());
        // Takes the table's gold back and resets the stall, so neither offers anything. The tap
        // then leads to the guests and opens no dialog.
        income.UpdateCoincome(tableID: 1, -80_000);
        tower.PK_time = KVX.Rule.Time.current;
        hub.Tap("btn_task", 1);
        Assert.Empty(hub.Dialogs);

        // The upgrade's own page says the same and leads there, too.
        hub.Open(Davo3VScene.Define.UI.ShopUpgradeDialog);
        hub.World.Advance(1);
        Assert.Contains("还差57K金币，", hub.Words);
        hub.TapSeen("wayToGold");
        Assert.Empty(hub.Dialogs);

        // The dialog tells the same amount as the panel.
        MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Gold, ShopUnlock.PriceOfNextLevel);
        hub.World.Advance(1);
        Assert.Contains("还差 57K", hub.Words);
        hub.PressBack();

        // After the two single coins 56,998 were missing, so 57,000 are enough with 2 to spare,
        // and the panel turns from the lack to the upgrade.
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 57_000);
        Assert.Contains("来升级店铺吧", Panel());
        hub.Tap("btn_task", 1);
        Assert.Equal([Davo3VScene.Define.UI.ShopUpgradeDialog], hub.Dialogs);

        // Reads the text anew at each call, as it changes several times during the test.
        string Panel() => hub.Find("btn_task/Empty").Get<Text>()!.Text;
    }

    /// <summary>
    /// One new thing is called by its name alone. With several, the first is named and the number
    /// of them added: level 34 brings two.
    /// </summary>
    [Theory]
    [InlineData(20, "芒果日落杯")]
    [InlineData(34, "蛋挞等2样")]
    public void The_shops_dialog_names_what_the_next_level_brings(int shopLevel, string gains)
    {
        using var hub = new HubStage(shopLevel);
        hub.Open(Davo3VScene.Define.UI.ShopUpgradeDialog);
        Assert.Equal($"{shopLevel}级已解锁 · 下一级：{gains}", hub.Read("unlocksTitle"));
    }

    [Fact]
    public void A_task_in_the_shops_dialog_leads_to_the_dish_that_it_asks_for()
    {
        const string Sundae = "26";
        using var hub = new HubStage(shopLevel: 21, before: () => ProxyCollection.bagProxy.UnlockFoodMenu(Sundae));
        hub.Open(Davo3VScene.Define.UI.ShopUpgradeDialog);
        // The row is found by the first word of its text, and its button "go" lies beside that
        // text, below the same parent.
        var row = hub.Find("TaskScrollView").GetAllBelow<Text>().Find(text => text.Text.StartsWith("研发", StringComparison.Ordinal))!;
        hub.TapAt(row.Object.Parent!.Need("go"), 1);
        Assert.Equal([Dialog3D.Define.UIName.MenuDesign2], hub.Dialogs);

        // Exactly one card may carry the mark of the task, that of the unlocked recipe.
        var marked = hub.Find("gridView").GetAllBelow<Dialog3D.DesignViewHolder2>().Where(card => card.taskMark!.ActiveSelf);
        Assert.Equal([Sundae], marked.Select(card => card.data.id));
    }

    [Fact]
    public void A_new_letter_and_a_new_recipe_light_their_buttons_at_once()
    {
        // Without any owned recipe the button of the menu starts dark, so its light can only come
        // from the recipe unlocked below. No Advance stands between the steps: the dots have to
        // follow at once.
        using var hub = new HubStage(online: true, before: () => ProxyCollection.bagProxy.data.ownedFoodMenu.datas.Clear());
        Assert.True(IsLit("btn_mail"));
        Assert.False(IsLit("btn_Food"));
        ProxyCollection.bagProxy.UnlockFoodMenu("1");
        Assert.True(IsLit("btn_Food"));
        ProxyCollection.bagProxy.BuyFoodMenu("1");
        Assert.False(IsLit("btn_Food"));

        bool IsLit(string button) => hub.Find(button).Need("reddot").ActiveSelf;
    }

    [Theory]
    [InlineData(20, true)]
    [InlineData(21, false)]
    public void Only_beginners_are_shown_where_the_next_level_is_bought(int shopLevel, bool isShown)
    {
        using var hub = new HubStage(shopLevel, before: () =>
        {
            KVX.Rule.Task.ReCollectMainTask();
            ProxyCollection.taskProxy.data.ownedShops.ForEach(task => task.state = TaskState.Received);
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 99_999_999);
        });
        // The upgrade is possible in both cases. Only the shop's level decides whether the hint is
        // shown: at 20 it still is, at 21 no longer.
        Assert.Equal(1, CheckDot.IsShopCanUpgrade());
        Assert.Equal(isShown, hub.Find("btn_shop").FindDeep("click2")!.Active);
    }

    [Fact]
    public void A_finished_task_and_the_next_level_ask_to_be_tapped()
    {
        // The index is shared with other tests, so the problems they met are counted first and
        // skipped at the end. Only new ones fail this test.
        int problemsOfOtherTests = GameContent.Index.Problems.Count;
        using var hub = new HubStage(shopLevel: 1);

        // The hint has to be visible and its animation running. One that is shown but stands still
        // doesn't ask.
        bool Asks(string panel) =>
            hub.Find(panel).FindDeep("click2") is { Active: true } hint && hint.Get<Timeline>() is { IsPlaying: true };

        Assert.False(Asks("btn_task") || Asks("btn_shop"));

        KVX.Rule.Task.MakeStatistics((TaskType)KVX.Rule.Task.GetFirstMainTask().taskType, 1);
        hub.World.Advance(1);
        Assert.True(Asks("btn_task"));

        // The states are written straight into the data, so the broadcast has to tell the hub of
        // them. The gold for the next level comes after that.
        ProxyCollection.taskProxy.data.ownedShops.ForEach(task => task.state = TaskState.Received);
        Broadcast.Send(ShopUnlock.ShopChanged);
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 9999);
        hub.World.Advance(1);
        Assert.True(Asks("btn_shop"));

        // The hint rests while the shop's dialog is open, and must come back once it is closed
        // without an upgrade.
        hub.Tap("btn_shop", 1);
        Assert.False(Asks("btn_shop"));
        Dialog3D.CloseDialogCommand.CloseAll();
        hub.World.Advance(1);
        Assert.True(Asks("btn_shop"));
        Assert.Empty(hub.World.Content.Problems.Skip(problemsOfOtherTests));
    }

    /// <summary>The cats' treasure has a place and a dot among the activities. What waits there must not light the wheel.</summary>
    [Theory]
    [InlineData(6)]
    [InlineData(30)]
    public void The_wheels_dot_is_out_once_the_wheel_has_no_free_draw(int shopLevel)
    {
        using var hub = new HubStage(shopLevel);
        Assert.True(hub.Find("btn_LuckWheel/reddot").Active);
        var wheel = Facade.GetInstance().InstanceProxy<OwnedFruitMachineDataProxy>().data;
        // Takes away the wheel's reasons to call: the free draw and the one for an advertisement
        // were just used, and the tickets are spent. The claw coin added below is the bait that
        // must not light the dot.
        wheel.lastFreeTime = wheel.lastAdTime = Time.currentStamp;
        wheel.adCount = 0;
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.LotteryTicket, -ProxyCollection.bagProxy.GetMoney(MoneyType.LotteryTicket));
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.CatClawCoin, 1);
        hub.World.Advance(2);
        Assert.False(hub.Find("btn_LuckWheel/reddot").Active);
    }

    [Fact]
    public void A_new_shop_level_opens_entrances()
    {
        using var hub = new HubStage(shopLevel: 1);
        Assert.False(hub.Find("btn_delivery").Active);
        Assert.Contains("等级1", hub.Words);

        // Writing the level alone tells nobody. The broadcast makes the hub look again, and the
        // button and the level's text must follow.
        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = 30;
        Broadcast.Send(ShopUnlock.ShopChanged);
        hub.World.Advance(0.1);
        Assert.True(hub.Find("btn_delivery").Active);
        Assert.Contains("等级30", hub.Words);
    }

    /// <summary>Whatever can be tapped leads somewhere or tells why not.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(50)]
    public void Each_button_answers(int shopLevel)
    {
        using var hub = new HubStage(shopLevel);
        // Pulls out the box first, so that the buttons inside it are among the visible ones
        // collected below.
        hub.Tap("btn_arrow", 1);
        string[] buttons =
            [.. hub.Find("ShopUI").GetAllBelow<Button>(hidden: false).Select(button => button.Object.Name).Except(buttonsThatLeaveTheHub)];
        // Guards against a search that finds hardly any buttons, as the check after it would pass
        // on an empty list.
        Assert.True(buttons.Length >= 15);
        Assert.All(buttons, button => Assert.True(Answers(hub, button), button));
    }

    /// <summary>
    /// A button answers if there are more lines of text than before or another number of open
    /// forms. Both are counted before and after the tap, then the dialogs are destroyed and three
    /// seconds pass, so one button's answer isn't taken for the next one's.
    /// </summary>
    private static bool Answers(HubStage hub, string button)
    {
        var forms = QVFW.UIManager.GetInstance();

        // Clocks change their words by themselves, so only a line more counts.
        int lines = hub.Words.Count('\n');
        int count = forms.GetAllForms().Count;
        hub.Tap(button);
        bool answers = hub.Words.Count('\n') > lines || forms.GetAllForms().Count != count;
        forms.DestroyAllDialog();
        hub.World.Advance(3);
        return answers;
    }

    /// <summary>Tasks lead to where they can be done.</summary>
    [Theory]
    [InlineData(RedirectionType.ZodiziHouse_desk, -55.2f, ShopType.Zodizi)]
    [InlineData(RedirectionType.Yard_FlowerBox, 2.6f, ShopType.Zodizi)]
    [InlineData(RedirectionType.ColdHouse_bar, -64.6f, ShopType.Cold)]
    [InlineData(RedirectionType.SmallGame, -64.6f, ShopType.Cold)]
    public void Tasks_lead_to_their_place(RedirectionType way, float x, ShopType shop)
    {
        using var hub = new HubStage();
        Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(way));
        // No Advance comes before this check, so the camera has to be there when the broadcast
        // returns.
        Assert.Equal(x, hub.X);
        Assert.Equal(shop, ProxyCollection.yardProxy.data.shopType);
    }

    /// <summary>A task for goods, staff or furniture opens the shop that has them, also when a newer one is open.</summary>
    [Theory]
    [InlineData("10#1", ShopType.Zodizi)]
    [InlineData("12#1", ShopType.Zodizi)]
    [InlineData("10", ShopType.Cold)]
    [InlineData("6#21", ShopType.Zodizi)]
    [InlineData("6#210", ShopType.Cold)]
    public void Tasks_lead_to_the_shop_that_has_what_they_ask_for(string way, ShopType shop)
    {
        // The part after "#" can decide on the shop: "6#21" leads to one and "6#210" to the other,
        // as "10#1" and plain "10" do.
        using var hub = new HubStage();
        Broadcast.Send(DialogBroadcast.Redirect, KVX.Rule.Task.ParseRedirect(way));
        Assert.Equal(shop, ProxyCollection.yardProxy.data.shopType);
    }

    /// <summary>Only fed cats leave fish, so the way leads to their bowl while there are none.</summary>
    [Fact]
    public void A_task_leads_to_the_fish_beside_a_toy()
    {
        // The toy may be missed by 3 either way, so the camera must stop between -5 and 1. The
        // bowl at -12 lies outside, and the two goals can't be confused.
        const float Bowl = -12, Toy = -2, Reach = 3;
        using var hub = new HubStage();
        var way = KVX.Rule.Task.ParseRedirect(ProxyCollection.taskSourceProxy.data.daily
            .Find(row => row.type == (int)TaskType.Count_Harvest_DryFish)!.redirectType);
        Broadcast.Send(DialogBroadcast.Redirect, way);
        Assert.Equal(Bowl, hub.X);

        var toy = new SceneObject("toy") { Position = new Vector3(Toy, 0, 2) };
        hub.World.FindAny<GoldenFishRoot>()!.CreatGoldenFish(toy);
        Broadcast.Send(DialogBroadcast.Redirect, way);
        Assert.InRange(hub.X, Toy - Reach, Toy + Reach);
    }

    /// <summary>A dish at the shop's level takes no ingredients, so a task that wants one upgraded must lead to another.</summary>
    [Theory]
    [InlineData("36#1", 2, "11")]
    [InlineData("36#1", 4, "1")]
    [InlineData("36", 4, "11")]
    [InlineData("36", 5, "1")]
    public void A_task_leads_to_the_dish_that_is_upgraded_soonest(string way, int level, string shown)
    {
        using var hub = new HubStage(shopLevel: 5, before: () =>
        {
            // Dish 1 stands at 2, dish 11 at the level of the case and the others at 3, in a shop
            // of level 5. With "36", dish 11 is shown at level 4, but at 5 it has reached the
            // shop's level and is passed over for dish 1.
            var dishes = ProxyCollection.bagProxy.data.ownedFoodMenu;
            dishes.datas.ForEach(dish => dish.level = 3);
            dishes.GetData("1")!.level = 2;
            dishes.GetData("11")!.level = level;
        });

        Broadcast.Send(DialogBroadcast.Redirect, KVX.Rule.Task.ParseRedirect(way));
        hub.World.Advance(1);

        Assert.Equal(shown, Facade.GetInstance().InstanceProxy<FoodDetailViewDataProxy>().data.id);
    }

    [Fact]
    public void Every_way_leads_somewhere()
    {
        RedirectionType[] nowhere =
        [
            RedirectionType.None, RedirectionType.Yard_Takeout, RedirectionType.ColdHouse, RedirectionType.Share,
            RedirectionType.RmbShop, RedirectionType.Hangup,
        ];
        RedirectionType[] otherScenes =
        [
            RedirectionType.Level, RedirectionType.Level_B, RedirectionType.StallMatch, RedirectionType.GradeGame,
            RedirectionType.Match_SweetDesign,
        ];
        using var hub = new HubStage();
        var tables = ProxyCollection.taskSourceProxy.data;
        var tasks = tables.shop.Concat(tables.daily).Concat(ProxyCollection.task7DaySourceProxy.data.open7Day);
        // The ways listed as leading nowhere are only allowed because no task in these tables uses
        // them. A new task with such a way fails here.
        Assert.DoesNotContain(tasks, task => nowhere.Contains(KVX.Rule.Task.ParseRedirect(task.redirectType).type));

        Assert.All(Enum.GetValues<RedirectionType>().Except(nowhere).Except(otherScenes), way =>
        {
            const float Start = -80;
            // Brings the hub back to the same state before each way: no dialogs, and the camera at
            // a known place. A way counts if it moves the camera or changes the words on the
            // screen.
            Dialog3D.CloseDialogCommand.CloseAll();
            hub.World.Advance(3);
            KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse, Start);
            string words = hub.Words;
            Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(way));
            Assert.True(hub.X != Start || hub.Words != words);
        });
    }

    [Fact]
    public void The_box_is_pulled_out_and_pushed_back()
    {
        using var hub = new HubStage();
        var box = hub.Find("Frame_Middle/Box");
        float closed = box.LocalPosition.X;
        hub.Tap("btn_arrow", 1);
        // The box must stop at the place that the scene marks as open, and with the second tap
        // return to where it began.
        Assert.Equal(hub.Find("BoxOpenPosition").LocalPosition.X, box.LocalPosition.X, 0.01f);
        hub.Tap("btn_arrow", 1);
        Assert.Equal(closed, box.LocalPosition.X, 0.01f);
    }

    /// <summary>Only what counts seconds writes new texts.</summary>
    [Fact]
    public void A_resting_hub_makes_no_garbage()
    {
        using var hub = new HubStage();
        // Moving cats and guests would hide what the hub itself wastes, so they are sent away, and
        // five seconds let the rest settle.
        hub.World.FindAny<CatCyc3D>()!.Clear(guestsReturn: false);
        hub.World.Advance(5);
        // Of 120 ticks at most three may leave garbage, which makes room for the clocks that write
        // a new second.
        Assert.InRange(hub.World.CountWastefulTicks(120), 0, 3);
    }

    /// <summary>
    /// Two levels make a star, three stars a colour, and four colours a round of 24 levels. Level 7
    /// is therefore one star of the second colour, 24 the third star of the fourth, and 25 begins
    /// anew.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1)]
    [InlineData(2, 1, 1)]
    [InlineData(3, 2, 1)]
    [InlineData(6, 3, 1)]
    [InlineData(7, 1, 2)]
    [InlineData(24, 3, 4)]
    [InlineData(25, 1, 1)]
    public void Levels_earn_stars(int level, int stars, int colour)
    {
        var (earned, earnedColour) = ShopInfoTool.StarsOf(level);
        Assert.Equal(stars, earned);
        Assert.Equal(colour, earnedColour);
    }

    [Fact]
    public void Times_are_written_as_clocks()
    {
        // 259,200 seconds are three days, and Clock goes on counting hours beyond 24. ClockOfDay
        // starts again each day: 108,000 seconds are 30 hours, so 6 o'clock. Days splits 180,000
        // seconds, or 50 hours, into 2 days and 2 hours.
        Assert.Equal("72:00:00", TimeTexts.Clock(259200));
        Assert.Equal("06:00:00", TimeTexts.ClockOfDay(108000));
        Assert.Equal("2天2小时", TimeTexts.Days(180000));
    }

    [Fact]
    public void Coins_that_land_while_a_small_game_hides_the_hub_are_on_the_counter_afterwards()
    {
        using var hub = new HubStage();
        AnimationUtil.FlyMoney(default, MoneyType.Gold, 40, posMode: 2);
        // The counter gets no notice of this gold and depends on the coins to bring it. They are
        // in the air when the small game hides the hub, so the right amount must be there after
        // the return.
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 40, pNotifyText: false);
        SmallGameMgr.Instance.OpenClawMachine();
        hub.World.Advance(2);
        SmallGameMgr.Instance.ExitGame();
        hub.World.Advance(2);
        Assert.Equal(Dialog3D.MoneyCostOutput.ToText(ProxyCollection.bagProxy.GetMoney(MoneyType.Gold)), hub.Read("btn_goldCoin"));
    }
}
