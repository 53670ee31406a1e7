/*
 * Checks what happens when the player enters the hub: popups, guides, the results of a kitchen,
 * late rewards, and the cat's greeting. Most tests write the state left by an earlier scene or
 * visit into the proxies within HubStage's before callback, so that it is there when the hub
 * opens, and then compare the dialogs, words and data that follow. Time moves only where a test
 * calls Advance or Tick, so the waits are part of what is checked. Two tests open two stages one
 * after the other over the same MemoryPlayerFiles, to see what one visit leaves to the next.
 */
using ChannelIF;
using CookingScene;
using Davo3VScene;
using Dialog3D;
using Gloabal;
using QVFW;

namespace Game.Tests.Hub;

public sealed class HubEntryTests
{
    private static Facade Game => Facade.GetInstance();

    /// <summary>What the loading screen reads ahead is not read when the cafe opens, which would let that screen stand still.</summary>
    [Theory]
    [InlineData(ShopType.Zodizi)]
    [InlineData(ShopType.Cold)]
    public void All_that_is_read_ahead_exists(ShopType shop)
    {
        using var hub = new HubStage();
        // The path is also the message, so a failure names the template that is missing.
        Assert.All(FirstNeeds.TemplatesOf(shop), path => Assert.True(hub.World.Templates.Exists(path), path));
    }

    [Fact]
    public void Nothing_is_left_of_what_was_prepared()
    {
        using var hub = new HubStage(shopLevel: 10);
        // The first cat is given something to wear, so the steps meet a dressed cat, too.
        var cat = CatData.Owned()[0];
        cat.clothId = ProxyCollection.catClothSourceProxy.data.datas[0].id;
        // Hidden components are counted as well. An object that was prepared and then only hidden
        // would otherwise go unnoticed.
        int before = hub.World.FindAll<Engine.Component>(hidden: true).Count;

        // No tick lies between the steps and the second count, so each step has to clear away what
        // it made before it returns.
        foreach (var step in FirstNeeds.Steps(ShopType.Zodizi))
            step();

        Assert.Equal(before, hub.World.FindAll<Engine.Component>(hidden: true).Count);
    }

    [Fact]
    public void Popups_come_one_after_another_in_their_order()
    {
        // Two popups are due at once: an order to be made up for, and the notice for a validated
        // player who isn't an adult and plays at 23 o'clock.
        using var hub = new HubStage(before: () =>
        {
            ProxyCollection.orderProxy.data.makeupOrders.Add(new BaseOwnedProperty { id = "1", count = 2 });
            SysConfig.AntiAddictionOn = true;
            SysConfig.SysChannel = Channel.Store3;
            var user = ProxyCollection.userProxy.data;
            user.isIDValidated = true;
            user.isAdult = false;
        }, hour: 23);
        Assert.Contains("当前时段禁止游戏", hub.Words);
        Assert.DoesNotContain("补发成功", hub.Words);

        // Both messages use the same form, so closing it by name puts away whichever is shown, and
        // half a second later the next one must have taken its place.
        UIManager.GetInstance().CloseUIForms(nameof(PopuMessageUIForm));
        hub.World.Advance(0.5);
        Assert.Contains("补发成功", hub.Words);

        UIManager.GetInstance().CloseUIForms(nameof(PopuMessageUIForm));
        hub.World.Advance(0.5);
        // After the second message the queue is used up. A popup that came twice would show here.
        Assert.Empty(hub.Dialogs);
    }

    [Fact]
    public void Popups_and_guides_that_still_wait_dont_follow_the_player_into_the_next_scene()
    {
        // Three things want the player at once: the takeout dialog after the kitchen, the made-up
        // order and the one guide that isn't finished. Only the first is open when the hub has
        // come up, so the other two are still waiting when the scene changes.
        using var hub = new HubStage(guides: true, before: () =>
        {
            PlayerProgress.FinishGuides(but: GuideType.FruitMachine);
            ProxyCollection.orderProxy.data.makeupOrders.Add(new BaseOwnedProperty { id = "1", count = 2 });
            var run = Game.InstanceProxy<CookingProxy>().data;
            run.cookTimestamp = "1";
            run.gameState = GameState.Over_Back;
            run.type = CookingType.Delivery;
        });
        Assert.Equal([Davo3VScene.Define.UI.TakeoutDialog], hub.Dialogs);

        KVX.Rule.Yard.ToScene(ProConst.GameScene.SCENE_ShopCompetition);
        hub.World.Advance(2);
        // Two seconds are enough for a waiting popup to come up. Beside the loading form there
        // must be none, and no guide may have begun.
        Assert.Equal(["LoadingUIForm"], hub.Dialogs);
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
    }

    [Theory]
    [InlineData(RedirectionType.ClawMachine)]
    [InlineData(RedirectionType.Furniture)]
    public void What_waits_for_a_popup_waits_for_the_player_whom_it_has_led_on(RedirectionType way)
    {
        using var hub = new HubStage(guides: true, before: () =>
        {
            PlayerProgress.FinishGuides(but: GuideType.FruitMachine);
            var run = Game.InstanceProxy<CookingProxy>().data;
            run.cookTimestamp = "1";
            run.gameState = GameState.Over_Back;
            run.type = CookingType.FoodDevelop;
        });
        // Coming back from developing a dish opens the menu, and the unfinished guide has to wait
        // behind it.
        Assert.Contains(Dialog3D.Define.UIName.MenuDesign2, hub.Dialogs);

        // Closing the dialogs alone would let the guide begin. The redirect sent right after it
        // takes the player elsewhere, and the guide must hold back for these six seconds, too.
        CloseDialogCommand.CloseAll();
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(way));
        hub.World.Advance(6);
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());

        // The furniture view is left by its back button, the claw machine through its manager.
        // Either way the player is in the hub again, and the guide has to start within a second.
        if (way == RedirectionType.Furniture)
            hub.TapSeen("back/btn_back");
        else
            SmallGameMgr.Instance.ExitGame();

        hub.World.Advance(1);
        Assert.Equal(GuideType.FruitMachine, GuideCommand.GetCurrentGuide());
    }

    [Fact]
    public void A_guide_that_waits_for_a_dialog_waits_for_the_small_game_to_which_it_leads()
    {
        // With no exception named, no guide is left to begin by itself. The test wakes one by hand
        // further down, at a moment of its choice.
        using var hub = new HubStage(guides: true, before: () => PlayerProgress.FinishGuides());
        hub.Open(Davo3VScene.Define.UI.GameDialog);
        // Puts the finished guide back to Lock, and the command then makes the hub look for a
        // guide while the dialog is still open.
        Game.InstanceProxy<GuideArchiveProxy>().UpdateGuideState(GuideType.FruitMachine, GuideState.Lock);
        Game.SendInstanceCommand<Davo3V4GuideCommand>(Davo3V4GuideCommand.CheckGuide);
        hub.World.Advance(1);
        // The guide has already been chosen, though its words aren't expected before the way is
        // free. From here on the test watches the words and not the current guide.
        Assert.Equal(GuideType.FruitMachine, GuideCommand.GetCurrentGuide());

        CloseDialogCommand.CloseAll();
        // The dialog for which the guide waited is gone, but a small game takes its place in the
        // same moment. The guide must not speak over it.
        SmallGameMgr.Instance.OpenClawMachine();
        hub.World.Advance(6);
        Assert.DoesNotContain("幸运转盘", hub.Words);

        SmallGameMgr.Instance.ExitGame();
        hub.World.Advance(6);
        Assert.Contains("幸运转盘", hub.Words);
    }

    /// <summary>
    /// A dish cooked to the end costs one piece of its ingredient, a run that was broken off costs
    /// none.
    /// </summary>
    [Theory]
    [InlineData(GameState.Over_Normal, 1)]
    [InlineData(GameState.Over_Back, 0)]
    public void A_dish_that_was_cooked_takes_its_ingredients(GameState end, int used)
    {
        // Filled in the before callback and read after the hub has opened, as the dish and its
        // ingredient are picked from the tables there.
        string food = "", material = "";
        long owned = 0;
        using var hub = new HubStage(before: () =>
        {
            var bag = ProxyCollection.bagProxy;
            // Takes a dish that the player doesn't have yet and that has ingredients. With an
            // empty makeRule there would be no count to compare.
            var row = ProxyCollection.foodSourceProxy.data.datas
                .Find(row => bag.data.ownedFoodMenu.GetData(row.id) == null && row.makeRule.Length > 0)!;
            food = row.id;
            material = ThisFunction.SplitComma(row.makeRule)[0];
            bag.UnlockFoodMenu(food);
            bag.Buy(GoodsBigType.FoodMaterial, material, 5);
            // Read after buying, as the bag may have held some before. With 5 owned, 4 must remain
            // after a finished run and 5 after one that was broken off.
            owned = bag.GetCount(GoodsBigType.FoodMaterial, material);
            var run = Game.InstanceProxy<CookingProxy>().data;
            run.cookTimestamp = "1";
            run.foodId = food;
            run.gameState = end;
            run.win = true;
            run.type = CookingType.FoodDevelop;
        });
        Assert.Equal(owned - used, ProxyCollection.bagProxy.GetCount(GoodsBigType.FoodMaterial, material));
        Assert.Equal("", Game.InstanceProxy<CookingProxy>().data.cookTimestamp);
    }

    [Fact]
    public void Whoever_comes_back_from_a_kitchen_finds_the_menu_open_at_the_dishs_shop()
    {
        using var hub = new HubStage(before: () =>
        {
            var run = Game.InstanceProxy<CookingProxy>().data;
            run.cookTimestamp = "1";
            run.foodId = ProxyCollection.foodSourceProxy.data.datas.Find(row => row.shopType == ShopType.Cold)!.id;
            run.gameState = GameState.Over_Back;
            run.type = CookingType.FoodDevelop;
        });
        // Distinct folds the cards into the shops they belong to. One card of the other shop would
        // add a second entry, and a menu without cards would give none, so both cases fail.
        Assert.Equal([ShopType.Cold], hub.World.FindAll<Dialog3D.DesignViewHolder2>().Select(card => card.data.shopType).Distinct());
    }

    [Fact]
    public void The_cafes_earnings_count_from_the_players_return()
    {
        using var hub = new HubStage();
        var yard = ProxyCollection.yardProxy.data;
        string opened = yard.earningsTimestamp;
        // While the game is out of focus the stamp must stay as it was, even after 100 seconds.
        // Only the return sets it to the present.
        hub.World.SetFocus(false);
        hub.World.Advance(100);
        Assert.Equal(opened, yard.earningsTimestamp);
        hub.World.SetFocus(true);
        hub.World.Tick();
        Assert.Equal(KVX.Rule.Time.currentStamp, yard.earningsTimestamp);
    }

    [Fact]
    public void A_new_players_first_task_counts_and_keeps_its_count()
    {
        // Shared by both stages, and so the only link between them. The first stage is disposed at
        // the end of its block, before the second opens the same files.
        var files = new Engine.MemoryPlayerFiles();
        using (var hub = new HubStage(shopLevel: 1, files: files))
        {
            KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Waiter_SpeedUp, 1);
            hub.World.Tick();
            Assert.Equal("1/1", hub.Read("Bar"));
        }

        using (var hub = new HubStage(shopLevel: 1, files: files))
        {
            // Nothing is counted in this visit, so the 1/1 can only have come from the files.
            Assert.Equal("1/1", hub.Read("Bar"));
        }
    }

    [Fact]
    public void Cats_that_have_come_before_the_yard_opens_stand_there_once()
    {
        using var hub = new HubStage();
        // Asks for the cats by hand, beside whatever the opening of the yard does itself. No cat
        // may stand there twice, which the distinct ids prove.
        hub.World.FindAny<CatCyc3D>()!.Populate();
        hub.World.Tick();
        Assert.Distinct(hub.World.FindAll<YardCat3D>().Select(cat => cat.catID));
    }

    [Fact]
    public void A_cat_greets_the_returning_player()
    {
        using var hub = new HubStage();
        hub.World.FindAny<CatCyc3D>()!.WelcomeBack();
        hub.World.Advance(6);
        var cats = hub.World.FindAny<CatCyc3D>()!.Cats;
        // Single fails with no caller as well as with two, so exactly one cat greets.
        var greeter = Assert.Single(cats, cat => cat.Handling.IsCalled);
        Assert.True(greeter.Bubbles.IsTalk);
        // A greeting holds several sayings divided by "|", so "A|B" allows either A or B. The
        // bubble must show one of the greeter's own.
        string[] ownWords = ProxyCollection.catSourceProxy.GetData($"{greeter.catID}")!.greeting.Split('|');
        Assert.Contains(greeter.Bubbles.Talkobj!.Need<Engine.WorldText>("pop/text").Text, ownWords);
        // The call ends by itself: after 12 more seconds no cat may still be called.
        hub.World.Advance(12);
        Assert.DoesNotContain(cats, cat => cat.Handling.IsCalled);
    }

    [Fact]
    public void The_cat_tells_of_money_that_has_come()
    {
        using var hub = new HubStage();
        var order = new OwnedTakeoutInfo { status = TakeoutStatus.OnItsWay, makeTimestamp = KVX.Rule.Time.currentStamp, sendTime = 60 };
        // Replaces the whole list, so this order is the only one that can become news.
        Game.InstanceProxy<OwnedTakeoutDataProxy>().data.goodsList = [order];
        Assert.Empty(Awaited.ListNews());

        // Only a delivered order is news. One on its way has brought no money yet, and a finished
        // one is done with, as the last check shows.
        order.status = TakeoutStatus.Delivered;
        hub.World.FindAny<CatCyc3D>()!.WelcomeBack();
        hub.World.Advance(7);
        // A cat that isn't talking may have no bubble. The text is then null, which doesn't match
        // and doesn't throw.
        Assert.Contains(hub.World.FindAny<CatCyc3D>()!.Cats,
            cat => cat.Bubbles.Talkobj?.Need<Engine.WorldText>("pop/text").Text == "外卖钱到！");

        order.status = TakeoutStatus.Finished;
        Assert.Empty(Awaited.ListNews());
    }

    [Fact]
    public void The_cat_waits_until_the_box_with_late_rewards_is_put_away()
    {
        using var hub = new HubStage(40, before: () =>
        {
            KVX.Rule.Logon.isFromLogon = true;
            ProxyCollection.taskProxy.data.lateRewards = [BigRewardOutput.Parse("5,9,2000")];
        });
        // A greeting shows within 6 seconds in the test above, so 12 would be plenty. That no cat
        // calls now is due to the open box.
        hub.World.Advance(12);
        Assert.NotNull(hub.World.FindAny<GetRewardUIForm>());
        var cats = hub.World.FindAny<CatCyc3D>()!;
        Assert.DoesNotContain(cats.Cats, cat => cat.Handling.IsCalled);
        // Puts the box away, and 2.5 seconds later a cat has to call without being asked to by the
        // test.
        hub.PressBack();
        hub.World.Advance(2.5);
        Assert.Contains(cats.Cats, cat => cat.Handling.IsCalled);
    }

    /// <summary>The letter for who was away for long lies behind the edge of the screen, and its gift doesn't wait for long.</summary>
    [Theory]
    [InlineData(2, false)]
    [InlineData(100, true)]
    public void After_a_long_absence_the_cat_leads_to_the_letters(int hoursAway, bool leads)
    {
        // Below the level of the first letter that goes on with a story: the cat would lead to that, too.
        const int Level = 20;
        // Keeps what the first visit saved, so the second stage knows when the player was last
        // here.
        var files = new Engine.MemoryPlayerFiles();
        DateTimeOffset left;
        using (var hub = new HubStage(Level, files: files, online: true))
        {
            // Asks for the user's data as the online game does, and the next line leaves three
            // seconds for the answer before the visit ends.
            ResqusetTool.Instance.RequestUserInfo(null, showWaitDlg: false);
            hub.World.Advance(3);
            left = hub.Clock.Now;
        }

        // The second clock starts hoursAway after the end of the first visit. After 2 hours the
        // cat stays silent about letters, after 100 it leads to them.
        using (var hub = new HubStage(Level, files: files, online: true, clock: new Engine.ManualClock { Now = left.AddHours(hoursAway) }))
        {
            hub.World.Advance(2);
            hub.World.FindAny<CatCyc3D>()!.WelcomeBack();
            hub.World.Advance(7);
            // CenterOnScreen gives null for what can't be seen on the screen. The button normally
            // lies beyond the edge, so a value means that the view was moved to it.
            Assert.Equal(leads, hub.World.DrawOrder.CenterOnScreen(hub.Find("btn_mail")) != null);
            Assert.Equal(leads, hub.Find("btn_mail").GetBelow<Engine.Timeline>()!.IsPlaying);

            // The view goes back by itself, so later the button is off the screen in both cases.
            hub.World.Advance(15);
            Assert.Null(hub.World.DrawOrder.CenterOnScreen(hub.Find("btn_mail")));
        }
    }

    /// <summary>An update may bring gifts and pay tasks that it takes away.</summary>
    [Fact]
    public void All_that_came_while_the_player_was_away_is_shown()
    {
        using var hub = new HubStage(40, before: () =>
        {
            // Set before FollowTable runs, which works with it. The gift box that this brings and
            // the late gold come from different sources and must meet in one form.
            ProxyCollection.playerProxy.Player_DataArchive!.levelBeforeMoves = -1;
            KVX.Rule.ShopUnlock.FollowTable();
            ProxyCollection.taskProxy.data.lateRewards = [BigRewardOutput.Parse("5,9,2000")];
        });
        var shown = ((RewardViewData)hub.World.FindAny<GetRewardUIForm>()!.initData!).list;
        Assert.Contains(shown, reward => reward.type == GoodsBigType.GiftBox);
        // The id of a money reward is the number of its type written as text, which the format D
        // gives.
        Assert.Contains(shown, reward => reward.type == GoodsBigType.Money && reward.id == $"{MoneyType.Gold:D}");
    }

    [Fact]
    public void What_another_scene_asked_for_is_forgotten_once_read()
    {
        using var hub = new HubStage(before: () =>
        {
            var redirect = Game.InstanceProxy<RedirectTempProxy>();
            redirect.data.inputTimestamp = "1";
            redirect.data.redirectType = (RedirectType)11;
        });
        // Nothing runs between opening the stage and this check, so the hub has to use up the
        // request while it opens.
        Assert.Equal("", Game.InstanceProxy<RedirectTempProxy>().data.inputTimestamp);
    }
}
