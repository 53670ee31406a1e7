/*
 * Plays the guides that lead a new player through the hub: the greeting, lifting a cat, helping
 * the cook, the first table, the wheel and the second shop. OpenForGuide marks the guides a player
 * already knows as finished before the stage opens, which decides the one that comes first. The
 * tests then go on with Read, which waits and taps whatever the guide expects, and with Hold for
 * long presses. Seconds matter, as words, guests and dishes need time in the world. Stages within
 * one test share the saved files, so a second stage continues the first.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class OpeningGuideTests
{
    /// <summary>
    /// At this level, with the greeting known, the guide that starts is BeginGame.
    /// </summary>
    private const int LevelOfGuide = 2;
    private const float Counter = -43;
    private const string NewTable = "House/Zodizi/Furniture/6_zhuoyi1";

    /// <summary>
    /// The test framework makes a new object for each test, so a save is shared by the stages of
    /// one test but not between tests.
    /// </summary>
    private readonly MemoryPlayerFiles files = new();

    [Fact]
    public void A_new_player_is_greeted_once()
    {
        // The block closes the first stage before the second one opens over the same files.
        using (var hub = new HubStage(shopLevel: 1, files: files, guides: true))
        {
            Assert.Equal(GuideType.Welcome, GuideCommand.GetCurrentGuide());
            hub.World.Advance(3);
            Assert.Contains("新来的店长", hub.Words);
            // The greeting has three steps to read; after the third no guide may be left.
            for (int i = 0; i < 3; i++)
                Read(hub);

            Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
            Assert.DoesNotContain("新来的店长", hub.Words);
        }

        using (new HubStage(shopLevel: 1, files: files, guides: true))
        {
            Assert.NotEqual(GuideType.Welcome, GuideCommand.GetCurrentGuide());
        }
    }

    [Fact]
    public void A_new_player_lifts_the_first_cat_and_helps_the_cook()
    {
        using var hub = OpenForGuide(level: 1, GuideType.Welcome);
        hub.World.Advance(5);
        Assert.Contains("抱起来", hub.Words);
        // A short touch must not count as lifting, so the request is still there two seconds
        // later. The hold of 2 seconds is long enough.
        Hold(hub, "ground/Frame_Cat/cat2(Clone)", 0.3);
        hub.World.Advance(2);
        Assert.Contains("抱起来", hub.Words);
        Hold(hub, "ground/Frame_Cat/cat2(Clone)", 2);
        hub.World.Advance(3);
        Assert.Contains("它喜欢你", hub.Words);
        Read(hub);
        hub.World.Advance(6);
        Assert.Contains("按住他的头像", hub.Words);
        Hold(hub, "Frame_ClerkBtn/clerkRate_2", 2);
        hub.World.Advance(2);
        Assert.Contains("小费", hub.Words);
        Read(hub);
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        // The help given in the guide also counts for the first main task, whose reward is still
        // to be taken.
        Assert.Equal(Dialog3D.TaskState.Completed, KVX.Rule.Task.GetFirstMainTask().state);
    }

    [Fact]
    public void Those_who_know_the_cafe_are_not_taught_to_lift_a_cat()
    {
        using var hub = OpenForGuide(level: 2, GuideType.Welcome, GuideType.BeginGame);
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
    }

    [Fact]
    public void A_guide_waits_until_an_offer_is_closed()
    {
        using var hub = OpenForGuide();
        // Opened before any time has passed, so the offer is there before the guide can speak.
        // Eight seconds would be more than enough for it otherwise.
        Facade.GetInstance().SendInstanceCommand<Dialog3D.ShowDialogCommand>("ShopSettingsDialog");
        hub.World.Advance(8);
        Assert.DoesNotContain("店铺升级啦", hub.Words);
        QVFW.UIManager.GetInstance().CloseUIForms("ShopSettingsDialog");
        hub.World.Advance(3);
        Assert.Contains("店铺升级啦", hub.Words);
    }

    [Fact]
    public void The_back_key_rests_while_a_guide_runs()
    {
        using var hub = OpenForGuide();
        hub.World.Advance(3);
        Assert.False(AsksToQuit());
        // Skipping ends the guide, and from then on the same key asks whether to quit.
        hub.Tap("btn_skip", 5);
        Assert.True(AsksToQuit());

        // Presses the key as well as looking, so each call changes the stage; after a true answer
        // the question stays open.
        bool AsksToQuit()
        {
            hub.World.Input.Add(new InputEvent.KeyDown(Key.Escape));
            hub.World.Advance(1);
            return hub.Words.Contains("是否退出游戏");
        }
    }

    [Fact]
    public void A_guide_gives_way_to_a_question()
    {
        using var hub = new HubStage(shopLevel: 1, guides: true);
        hub.World.Advance(3);
        KVX.Rule.Base.PopupQuitMessage();
        hub.World.Advance(1);
        // Turns the question down. The guide must then still take its three steps, which shows
        // that the tap didn't go through to it.
        hub.Tap("btn_left", 1);
        Assert.DoesNotContain("是否退出游戏", hub.Words);
        for (int i = 0; i < 3; i++)
            Read(hub);

        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
    }

    /// <summary>A message can open at any time.</summary>
    [Fact]
    public void A_dialog_can_be_closed_while_the_guide_waits_for_a_guest()
    {
        using var hub = OpenForGuide();
        hub.World.Advance(4);
        Read(hub);
        Read(hub);

        // The first tap shows all words, the second one goes on while the guest is still on her way.
        hub.Tap("Bubble");
        hub.Tap("Bubble");
        Assert.DoesNotContain("有客人来了", hub.Words);
        // Comes while the guide has no words on the screen and waits for the guest. Its button
        // must take the tap, and the guide must still go on afterwards.
        KVX.Rule.Base.PopupMessage("收入到账", null, "", true);
        hub.World.Advance(1);
        hub.Tap("btn_center", 1);
        Assert.DoesNotContain("收入到账", hub.Words);
        // Time for the guest to arrive and for the guide to ask for the badge.
        hub.World.Advance(12);
        Assert.Contains("按住头像", hub.Words);
    }

    [Fact]
    public void A_guide_that_follows_another_one_waits_for_the_dialog_of_that()
    {
        // With all other guides known, the one to the wheel is the only one that can be due.
        using var hub = OpenForGuide(level: 5, [.. Enum.GetValues<GuideType>().Except([GuideType.None, GuideType.FruitMachine])]);
        // Stops the guide that the stage began by itself, so that the test can start the search
        // with the dialog already open.
        GuideCommand.BreakOff();
        hub.Open("ShopSettingsDialog");
        new Davo3V4GuideCommand().StartCheckGuide();
        hub.World.Advance(6);
        Assert.DoesNotContain("幸运转盘。头十五次", hub.Words);
        QVFW.UIManager.GetInstance().CloseUIForms("ShopSettingsDialog");
        hub.World.Advance(3);
        Assert.Contains("幸运转盘。头十五次", hub.Words);
    }

    /// <summary>Its last step draws, and would take diamonds from somebody who was promised a free draw.</summary>
    [Fact]
    public void The_guide_to_the_wheel_waits_for_a_free_draw()
    {
        using var hub = OpenForGuide(level: 5, [.. Enum.GetValues<GuideType>().Except([GuideType.None, GuideType.FruitMachine])]);
        GuideCommand.BreakOff();
        PlayerProgress.SetMoney(MoneyType.LotteryTicket, 0);
        PlayerProgress.SetMoney(MoneyType.Diamond, 60);
        // The free draw was just used and there are no tickets, so only the 60 diamonds could pay
        // for a draw.
        KVX.Rule.FruitMachineRule.CheckFruitMachineData().lastFreeTime = KVX.Rule.Time.currentStamp;
        new Davo3V4GuideCommand().StartCheckGuide();
        hub.World.Advance(4);
        // Six readings at most, and none if no guide runs. The test holds in both cases, as long
        // as the diamonds are untouched.
        for (int i = 0; i < 6 && GuideCommand.GetCurrentGuide() != GuideType.None; i++)
            Read(hub, 5);

        Assert.Equal(60, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
    }

    /// <summary>A new level of the shop may bring both.</summary>
    [Fact]
    public void The_screen_is_darkened_for_a_guide_only_when_the_offer_that_came_with_it_is_closed()
    {
        using var hub = OpenForGuide(level: 5, [.. Enum.GetValues<GuideType>().Except([GuideType.None, GuideType.FruitMachine])]);
        GuideCommand.BreakOff();
        hub.World.Advance(3);
        // The guide is looked for first and the offer opens right after it, with no time between.
        // The darkening must notice an offer that came later than the search.
        new Davo3V4GuideCommand().StartCheckGuide();
        hub.Open("ShopSettingsDialog");
        Assert.DoesNotContain(LoadingScene.ProConst.UIForm.LoadingDark_Form, hub.Dialogs);
        QVFW.UIManager.GetInstance().CloseUIForms("ShopSettingsDialog");
        // Half a second is enough for the dark form but not yet for the words, which are checked
        // after three more.
        hub.World.Advance(0.5);
        Assert.Contains(LoadingScene.ProConst.UIForm.LoadingDark_Form, hub.Dialogs);
        hub.World.Advance(3);
        Assert.Contains("幸运转盘。头十五次", hub.Words);
    }

    /// <summary>A dialog over the guide may lead elsewhere. The guide then begins anew in the hub.</summary>
    [Fact]
    public void A_guide_ends_with_its_scene()
    {
        using var hub = OpenForGuide();
        hub.World.Advance(4);
        Read(hub);
        Read(hub);
        // Stands for the change to another scene: the dialogs now belong to LevelScene, and the
        // running guide has to end with those of the hub.
        QVFW.UIManager.GetInstance().InitUIManager("LevelScene");
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        // Back in the hub the guide starts with its first words, although two steps had been read.
        hub.World.Scenes.LoadNow("Davo3V");
        hub.World.Advance(5);
        Assert.Contains("店铺升级啦", hub.Words);
    }

    [Fact]
    public void The_player_helps_the_cook_and_takes_the_first_tip()
    {
        using var hub = OpenForGuide();
        // Taken before the guide pays anything, as the base for the sum at the end.
        long gold = ProxyCollection.bagProxy.GetMoney(MoneyType.Gold);
        TalkUntilTheBadgeIsToBeHeld(hub);
        // The guide has cleared the cats from the floor; they must be back when it ends.
        Assert.Empty(hub.World.Find("ground/Frame_Cat")!.Children);

        // A guest who was at that table when the shop opened may have paid before the guide sent everybody out.
        long lying = hub.World.Find("plateRoot/coinPile_8")?.Get<CoinPile>()!.CoinCountNum ?? 0;

        // Half a second is too short, and the guide still asks ten seconds later. The next hold,
        // of 0.7 seconds, gets the coffee made.
        HoldBadge(hub, 0.5);
        hub.World.Advance(10);
        Assert.Contains("按住头像", hub.Words);
        HoldBadge(hub, 0.7);
        hub.World.Advance(4);
        Assert.Contains("咖啡做好啦", hub.Words);
        Read(hub);
        hub.World.Advance(6);
        // Kept so that the end of the test can see this very plate gone, and not merely miss one
        // at its path.
        var plate = hub.World.Find("plateRoot/plate_15");
        Assert.NotNull(plate);
        Assert.Contains("留了小费", hub.Words);

        hub.World.Advance(3);
        hub.TapWorld("House/store/plateRoot/coinPile_8", 6);
        // The tap collects the whole pile: with 500 in the purse and 30 already lying there, the
        // tip of 20 makes 550.
        Assert.Equal(gold + lying + 20, ProxyCollection.bagProxy.GetMoney(MoneyType.Gold));
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        Assert.Empty(hub.World.Find("House/store/Frame_Guide")!.Children);
        Assert.Null(plate.Alive());
        Assert.NotEmpty(hub.World.Find("ground/Frame_Cat")!.Children);
        Assert.True(hub.Find("btn_furniture").Active);
    }

    /// <summary>The clerk at the door may be calling guests or walking about when the guide begins, and is asked back then.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    [InlineData(44)]
    public void Who_has_learnt_to_help_the_cook_meets_the_clerk_at_the_door(double secondsOpen)
    {
        using var hub = OpenForGuide(LevelOfGuide, GuideType.Welcome, GuideType.GetCat, GuideType.BeginGame);
        hub.World.Advance(secondsOpen);
        // The guide was marked as finished to let the cafe run undisturbed for the given seconds.
        // Locking it again allows it to start now.
        Facade.GetInstance().InstanceProxy<GuideArchiveProxy>().UpdateGuideState(GuideType.BeginGame, GuideState.Lock);
        Davo3V4GuideCommand.StartGuide(GuideType.BeginGame);
        hub.World.Advance(12);
        Assert.Contains("按住他的头像", hub.Words);
        // Whatever the clerk was doing, he must stand at the door before the player is asked to
        // hold his badge.
        Assert.Equal(ClerkState.Welcome, hub.World.FindAny<CustomerCyc3D>()!.clerk_list[0].obj!.m_state);
        Hold(hub, "Frame_ClerkBtn/clerkRate_1", 2);
        hub.World.Advance(3);
        Assert.Contains("双倍餐费", hub.Words);
        Read(hub);
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
    }

    /// <summary>With a new cat, only those stay in the cafe that have been given work, and nobody can give any yet.</summary>
    [Fact]
    public void The_second_cat_does_not_leave_the_cafe_without_cats()
    {
        using var hub = OpenForGuide(LevelOfGuide, GuideType.Welcome, GuideType.GetCat, GuideType.BeginGame);
        var director = hub.World.FindAny<CatCyc3D>()!;
        // Brings about the state with a new cat, and the next line makes sure of it: no cat has
        // work, so none would have a reason to stay.
        director.FollowOwned();
        Assert.DoesNotContain(director.Cats, cat => cat.isWork);

        Facade.GetInstance().InstanceProxy<GuideArchiveProxy>().UpdateGuideState(GuideType.BeginGame, GuideState.Lock);
        Davo3V4GuideCommand.StartGuide(GuideType.BeginGame);
        hub.World.Advance(3);
        // Even a guide that is skipped at once must leave the cats at work.
        hub.Tap("btn_skip", 1);
        Assert.All(director.Cats, cat => Assert.True(cat.isWork));
    }

    /// <summary>Whoever closes the game while the tip is shown sees the guide again, and must not get the tip twice.</summary>
    [Fact]
    public void The_first_tip_is_given_only_when_the_guide_ends()
    {
        using var hub = OpenForGuide();
        TalkUntilTheBadgeIsToBeHeld(hub);
        HoldBadge(hub, 2);
        hub.World.Advance(4);
        // Read after the dish is made but before the tip is shown, so that earlier income doesn't
        // spoil the comparison.
        long lying = Booked();
        Read(hub);
        hub.World.Advance(6);
        Assert.Contains("留了小费", hub.Words);
        Assert.Equal(lying, Booked());
        // Skipping is an end too, and it books the 20 that were only shown so far.
        hub.Tap("btn_skip", 0.5);
        Assert.Equal(lying + 20, Booked());

        // Adds up what is booked on the tables. The coins aren't collected in this test, so the
        // purse would tell nothing.
        static long Booked() => Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data.TableIncomes.Sum(table => table.income);
    }

    [Fact]
    public void A_dish_that_gets_ready_after_the_player_has_left_does_not_bring_the_guide_back()
    {
        using var hub = OpenForGuide();
        TalkUntilTheBadgeIsToBeHeld(hub);
        HoldBadge(hub, 2);
        // The dish is begun but not ready. The guide is left now, and the six seconds after the
        // tap let the dish be finished without it.
        hub.World.Advance(1);
        hub.Tap("btn_skip", 6);
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        Assert.Empty(hub.World.Find("House/store/Frame_Guide")!.Children);
    }

    [Fact]
    public void Looking_for_a_due_guide_leaves_the_running_one_where_it_is()
    {
        using var hub = OpenForGuide();
        TalkUntilTheBadgeIsToBeHeld(hub);
        // A second search must not restart the guide or move it on; the words three seconds later
        // are still those of the same step.
        new Davo3V4GuideCommand().StartCheckGuide();
        hub.World.Advance(3);
        Assert.Contains("按住头像", hub.Words);
    }

    /// <summary>It comes again for somebody who couldn't pay.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_table_guide_ends_for_somebody_who_has_the_table_or_no_coins(bool hasTable)
    {
        using var hub = OpenForGuide(level: 3, GuideType.Welcome, GuideType.BeginGame);
        var bag = ProxyCollection.bagProxy;
        if (hasTable)
        {
            // Plays the guide through once, which gives the table. It is then started again for a
            // player who has nothing left to buy.
            for (int i = 0; i < 6; i++)
                Read(hub, 5);

            hub.World.Advance(5);
            Davo3V4GuideCommand.StartGuide(GuideType.AddTablesAndChairs);
        }
        else
        {
            // Takes exactly what is there, so the purse is at zero and the guide has no reason to
            // start.
            bag.UpdateMoney(MoneyType.Gold, -bag.GetMoney(MoneyType.Gold));
            Assert.False(GuideCommand.IsNeedStartGuide(GuideType.AddTablesAndChairs));
        }

        long gold = bag.GetMoney(MoneyType.Gold);

        for (int i = 0; i < 6; i++)
        {
            // The guide may end before six readings, and without it there would be nothing to tap.
            if (GuideCommand.GetCurrentGuide() != GuideType.None)
                Read(hub, 7);
        }

        hub.World.Advance(5);
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        var state = Facade.GetInstance().InstanceProxy<GuideArchiveProxy>().GetGuideState(GuideType.AddTablesAndChairs);
        // For the owner of the table the guide is over for good. Without coins it stays at Doing,
        // so it can come again.
        Assert.Equal(hasTable ? GuideState.Finish : GuideState.Doing, state);
        // The purse was read after the first run, so a second payment for the same table would
        // show here.
        Assert.Equal(gold, bag.GetMoney(MoneyType.Gold));
        Assert.Equal(hasTable, hub.World.Find(NewTable) != null);
        Assert.True(hub.Find("btn_furniture").Active);
    }

    /// <summary>The guide also hides the panel from which the player would have read what the new level adds.</summary>
    [Fact]
    public void The_first_table_adds_the_score_that_its_card_has_promised()
    {
        using var hub = OpenForGuide(level: 3, GuideType.Welcome, GuideType.BeginGame);
        // The shop's score gets points from elsewhere as well, but the number that flies up must
        // be the table's own.
        ProxyCollection.bagProxy.data.ownedWaiter.datas[0].score += 90;
        for (int i = 0; i < 6; i++)
            Read(hub, 5);

        hub.World.Advance(5);
        // Single also demands that exactly one owned piece belongs to the place of the new table;
        // none or two would fail the test.
        var table = ProxyCollection.bagProxy.data.ownedFurniture.datas
            .Select(piece => ProxyCollection.furnitureSourceProxy.GetData(piece.id)!)
            .Single(row => row.place == GuideCommand.PlaceOfNewTable);
        Assert.Equal($"+{table.score}", hub.World.Find("score/FlyText")!.Get<Text>()!.Text);
    }

    /// <summary>Coins land a moment after the tap, when the player may be choosing furniture already.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_table_guide_comes_with_the_coins_for_it_unless_furniture_is_being_chosen(bool isChoosing)
    {
        using var hub = OpenForGuide(
            level: 3, [.. Enum.GetValues<GuideType>().Except([GuideType.None, GuideType.AddTablesAndChairs])]);
        // The stage is to have no guide running, so that the one checked below can only come from
        // the coins.
        GuideCommand.BreakOff();
        AnimationUtil.FlyMoney(default, MoneyType.Gold, 40, posMode: 2);
        // The coins are still in the air. In one case the player opens the choice of furniture
        // just now, before they land.
        hub.World.Advance(0.1);
        if (isChoosing)
            KVX.MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPuttingFrame);

        hub.World.Advance(1);
        Assert.Equal(isChoosing ? GuideType.None : GuideType.AddTablesAndChairs, GuideCommand.GetCurrentGuide());
    }

    /// <summary>What the player has earned and bought meanwhile stays, and the guide comes again.</summary>
    [Fact]
    public void A_guide_that_is_cut_off_begins_anew_over_the_same_save()
    {
        // Declared outside both stages, as the sum from the first is compared in the second.
        long gold;
        using (var hub = OpenForGuide())
        {
            TalkUntilTheBadgeIsToBeHeld(hub);
            // Earned in the middle of the guide. It must be in the save although the guide itself
            // was cut off.
            ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 500);
            gold = ProxyCollection.bagProxy.GetMoney(MoneyType.Gold);
            hub.World.Advance(0.1);
        }

        using (var hub = OpenForGuide())
        {
            Assert.Equal(gold, ProxyCollection.bagProxy.GetMoney(MoneyType.Gold));
            Assert.Equal(GuideType.BeginGame, GuideCommand.GetCurrentGuide());
            // The whole talk is there again from its first words, not from the step that was
            // reached.
            TalkUntilTheBadgeIsToBeHeld(hub);
        }
    }

    [Fact]
    public void The_first_new_table_is_chosen_with_help()
    {
        using var hub = OpenForGuide(level: 3, GuideType.Welcome, GuideType.BeginGame);
        hub.World.Advance(4);
        for (int i = 0; i < 4; i++)
            Read(hub);

        hub.World.Advance(2);
        Assert.Contains("真合适", hub.Words);
        // Checked while the words about the table are on the screen; the next reading would change
        // them.
        Assert.False(Covers(hub.Find("Bubble"), PlaceOf(NewTable)), "The words hide the table of which they speak.");
        for (int i = 0; i < 2; i++)
            Read(hub);

        hub.World.Advance(5);
        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        Assert.True(ProxyCollection.bagProxy.data.ownedFurniture.GetData("61")!.isUsed);
        Assert.NotNull(hub.World.Find(NewTable));
        // The view has to be back at the counter, and not stay where the guide moved it to show
        // the table.
        Assert.Equal(Counter, hub.X, 0.1f);
        Assert.True(hub.Find("btn_furniture").Active);

        Vector2? PlaceOf(string thing) => hub.World.DrawOrder.CenterOnScreen(hub.World.Find(thing)!);

        // Compares heights only. If the bubble is 200 high, a table 90 above or below its middle
        // counts as covered and one 110 away doesn't, wherever they are sideways.
        bool Covers(SceneObject words, Vector2? place) =>
            MathF.Abs(hub.World.DrawOrder.CenterOnScreen(words)!.Value.Y - place!.Value.Y) < words.Rect!.Height / 2;
    }

    [Fact]
    public void The_second_shop_is_shown_to_its_owner()
    {
        // At level 25 with all others known, only the guide to the second shop is left.
        using var hub = OpenForGuide(level: 25, [.. Enum.GetValues<GuideType>().Except([GuideType.None, GuideType.ChangeShop])]);
        for (int i = 0; i < 4; i++)
            Read(hub);

        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        // The guide doesn't just talk about the shop: the player must really have moved there.
        Assert.Equal(ShopType.Cold, ProxyCollection.yardProxy.data.shopType);
        Assert.True(hub.Find("btn_furniture").Active);
    }

    [Fact]
    public void The_hand_answers_a_tap_beside_the_thing_that_it_shows()
    {
        using var hub = OpenForGuide(level: 25, [.. Enum.GetValues<GuideType>().Except([GuideType.None, GuideType.ChangeShop])]);
        // Gets past the first words, to the step in which the hand points at something.
        Read(hub);
        hub.World.Advance(3);
        var hand = hub.World.Find("GuideUIForm(Clone)/click")!;
        Assert.Equal(Vector3.One, hand.LocalScale);
        // A tap on the words while the guide waits for a tap at the hand. The hand changes its
        // size for a moment and the step stays the same.
        hub.Tap("Bubble", 0.1);
        Assert.NotEqual(Vector3.One, hand.LocalScale);
        Assert.Contains("到街上看看", hub.Words);
        // The size has to return to exactly one; otherwise repeated taps would leave the hand
        // changed.
        hub.World.Advance(1);
        Assert.Equal(Vector3.One, hand.LocalScale);
    }

    private HubStage OpenForGuide() => OpenForGuide(LevelOfGuide, GuideType.Welcome);

    /// <summary>
    /// The known guides are marked before the hub opens, since it looks for a due guide on its own.
    /// This also happens over a save that exists already, where the other guides keep their state.
    /// </summary>
    private HubStage OpenForGuide(int level, params GuideType[] known) => new(level, files: files, guides: true, before: () =>
        Array.ForEach(known, guide => Facade.GetInstance().InstanceProxy<GuideArchiveProxy>().UpdateGuideState(guide, GuideState.Finish)));

    /// <summary>
    /// Needs a stage on which BeginGame has just started. Two readings lead to the guest's arrival,
    /// the third sends the guide to wait for her, and 12 seconds let her sit down and order. The
    /// checks on the way make a changed script fail here and not in the test that follows.
    /// </summary>
    private static void TalkUntilTheBadgeIsToBeHeld(HubStage hub)
    {
        hub.World.Advance(4);
        Read(hub);
        Read(hub);
        Assert.Contains("有客人来了", hub.Words);
        Read(hub);
        hub.World.Advance(12);
        Assert.Contains("按住头像", hub.Words);
    }

    private static void HoldBadge(HubStage hub, double seconds) => Hold(hub, "Tip/Frame_ClerkBtn/clerkRate_2/clerkicon", seconds);

    /// <summary>
    /// Presses at the middle of a thing for the given time. Things with a Rect belong to the
    /// dialogs and have their centre on the screen; others stand in the world, where the centre of
    /// the collider is used if there is one, as the position may lie at the feet. Something that
    /// has no place on the screen fails the test. The release is at the same point, even if the
    /// thing has moved meanwhile.
    /// </summary>
    private static void Hold(HubStage hub, string path, double seconds)
    {
        var thing = hub.World.Find(path)!;
        var middle = thing.Get<BoxCollider>() is { } box ? thing.ToWorld(box.Centre) : thing.Position;
        var at = thing.Rect == null ? hub.World.DrawOrder.OnScreen(thing, middle)!.Value : hub.World.DrawOrder.CenterOnScreen(thing)!.Value;
        hub.World.Input.Press(at.X, at.Y);
        hub.World.Advance(seconds);
        hub.World.Input.Release(at.X, at.Y);
    }

    /// <summary>Reads to the end of what is said, and goes on.</summary>
    private static void Read(HubStage hub, double seconds = 3)
    {
        hub.World.Advance(seconds);
        // An open hole in the shade means that the guide wants the thing under the hand tapped,
        // and the bubble wouldn't move it on. Otherwise a tap on the bubble does. The wait before
        // it lets the words finish, since a tap during them would only show the rest. A reading
        // with the default thus takes 3 seconds and 1 more after the tap.
        if (hub.Find("Shade").Get<GuideShade>()!.Hole is { IsEmpty: false })
        {
            hub.TapWorld("GuideUIForm(Clone)/click", 1);
        }
        else
        {
            hub.Tap("Bubble", 1);
        }
    }
}
