/*
 * Runs the house scene with its counters, red dots, drawers, locked buttons, greeting popups and
 * timers. Prepare builds a sample player of a given day, and Enter loads the scene and lets five
 * seconds pass; tests that need a special state change Player or Records between the two. Others
 * change it while the house runs, and then advance the time, send a message or call the mediator.
 * Time is simulated: a timestamp moved back by 86400 seconds stands for yesterday, and
 * World.Advance gives the house the chance to notice. Calling Enter again walks the same player in
 * once more.
 */
using ClientDefine;
using Engine;
using KVX;
using ZodiziHouseScene;

namespace Game.Tests.Hall;

/// <summary>Somebody on their fortieth day comes into the house.</summary>
public sealed class MainViewTests : PopupStage
{
    private const string Sides = "Canvas/UI/ButtonGroup/";

    /// <summary>
    /// Seconds of the game's clock, read anew at each use, so it moves on with World.Advance.
    /// Timestamps in the player's data are this number as text.
    /// </summary>
    private static long Now => GameRule.Time.current;

    /// <summary>The house as another mediator would run it.</summary>
    private MainViewMediator House => new() { view = World.FindAll<MainView>()[0] };

    private string Seen => Words(World.Find("Canvas/UI")!);

    [Fact]
    public void Each_button_leads_somewhere_and_the_resting_house_leaves_no_garbage()
    {
        Enter(40);
        // The mask has to exist and be off, otherwise it would swallow the taps below.
        Assert.True(World.Find("Canvas/_DisableClickMask") is { ActiveSelf: false });
        Assert.True(IsOn("btn_task/RedDot"));
        Assert.False(IsOn("btn_match/wait"));

        foreach (var (button, popup) in new (string, string)[]
                 {
                     ("Canvas/UI/Frame_Top/btn_power", "ReplenishEnergyDialog"), ("Canvas/UI/Frame_Top/btn_goldcoin", "PropShopDialog1"),
                     (Sides + "btn_shoplevel", "ShopController"), (Sides + "btn_task/Button", "TaskDialog"),
                     (Sides + "btn_friend/Button", "FriendDialog"), (Sides + "btn_ranking/Button", "RankingDialog"),
                     (Sides + "btn_takeout/Button", "TakeoutDialog"), (Sides + "btn_match/Button", "MatchDialog"),
                     (Sides + "btn_daygift/Button", "DailyOpenBoxController"), (Sides + "btn_vipcard/Button", "VipInstructionsController"),
                     (Sides + "btn_special_shop/Button", "SpecailShopDialog"), ("Canvas/UI/Frame_Middle/Hangup/CatClick", "HangUpDialog4"),
                 })
        {
            TapOn(World.Find(button)!, 1);
            // Exactly one dialog of the expected class may be open. It is dismissed before the
            // next round, so it can't cover the next button.
            var open = Assert.Single(World.FindAll<Zodizi.BaseDialog>(), dialog => dialog.DialogClassName == popup);
            open.Dismiss();
            World.Advance(0.5);
        }

        // Checked only after the loop has opened the special shop, as that visit is what has to
        // leave the dot dark.
        Assert.False(IsOn("btn_special_shop/RedDot"));

        TapOn(World.Find(Sides + "ButtonTool/panel/btn_arrow")!, 1);
        TapOn(World.Find(Sides + "ButtonTool/panel/btn_store")!, 1);
        Shown<Review.BagDialog>().Dismiss();
        World.Advance(0.5);
        PressBack(); // pushes the panel back
        World.Advance(1);
        // With the panel pushed back nothing is left to close, so this press asks whether to quit.
        PressBack();
        World.Advance(0.5);
        Assert.Contains("退出游戏", Words(Shown<Review.MessagePopupDialog>().Object));
        Shown<Review.MessagePopupDialog>().Dismiss();
        // Lets the popups and the panel come to rest, because their animations would count as
        // waste in the measurement below.
        World.Advance(8);

        // A coin flies up at a random moment, and then the house doesn't rest.
        World.Find("Canvas/UI/Frame_Middle/Hangup/coin_fly")!.ActiveSelf = false;
        World.Advance(0.1);
        Assert.InRange(World.CountWastefulTicks(120), 0, 3);
    }

    [Fact]
    public void Whatever_has_changed_is_shown_as_soon_as_the_house_hears_of_it()
    {
        Enter(40);
        // Values beyond the limits: -5 coins have to show as 0 and 31 power as 30/30, while day
        // 9999 is shown as it is.
        Player.allIncome = -5;
        Player.allStar = 120;
        Player.power = 31;
        Player.day_progress = 9999;
        int[] news =
        [
            MainViewMediator.MSG_KEY_UPDATE_POWER, MainViewMediator.MSG_KEY_UPDATE_COIN, MainViewMediator.MSG_KEY_UPDATE_STAR,
            MainViewMediator.MSG_KEY_UPDATE_CHAPTER_PROGRESS, MainViewMediator.MSG_KEY_UPDATE_HANGUP,
            MainViewMediator.MSG_KEY_CACHE_DECODE,
        ];
        // Nothing is asserted about these numbers one by one. They have to pass through Send
        // without an exception, which would end the test.
        int[] unknown = [0, 33, 36, 57];
        foreach (int what in (int[])[.. news, .. unknown])
            MainViewMediator.Send(what);

        // The 5 comes on top of the 120 stars that were shown: 125.
        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_STAR_Fix, 5);
        Assert.Equal("0", Top("btn_goldcoin"));
        Assert.Equal("125", Top("btn_star"));
        Assert.Equal("30/30", Top("btn_power"));
        Assert.Equal("9999", World.Find("Canvas/UI/Frame_Function/Chapter/DayFrame/Day/Text")!.Get<Text>()!.Text);
        Assert.True(World.Find("Canvas/UI/Frame_Function/Chapter/Difficulty/d3")!.ActiveSelf);

        // The same counters once more, this time told through Broadcast and not through the
        // mediator.
        Player.allIncome = 70;
        Player.allStar = 8;
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_UPDATE_COIN);
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_UPDATE_STAR);
        Assert.Equal("70", Top("btn_goldcoin"));
        Assert.Equal("8", Top("btn_star"));

        // A way that the house doesn't serve must open nothing, and must not throw either.
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, (TaskRedirectionType)14);
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
        MainViewMediator.Send(MainViewMediator.MSG_KEY_TASK_REDIRECT, TaskRedirectionType.ZodiziHose_AdvancedTeach);
        Assert.True(IsShown<Review.ShopController>());
    }

    [Fact]
    public void The_day_gift_comes_once_a_day_and_once_more_for_an_advert_every_three_hours()
    {
        Enter(40);
        var gift = World.Find(Sides + "btn_daygift/Button")!;
        // The first tap of the day takes the free gift. After it the button shows the advert icon,
        // and the second tap offers the advert.
        TapOn(gift, 1);
        Shown<Review.DailyOpenBoxController>().Dismiss();
        World.Advance(1.5);
        Assert.False(IsOn("btn_daygift/Timer"));
        Assert.True(IsOn("btn_daygift/icon_ad"));
        TapOn(gift, 1);
        Shown<Review.AdMessagePopupDialog>().Dismiss();

        Player.usedDayGiftAd = 1;
        // The advert was used a minute ago, so most of the three hours is still to come: the timer
        // replaces the icon and a tap is only answered with words.
        Player.usedDayGiftAdTimestamp = $"{Now - 60}";
        World.Advance(1.5);
        Assert.True(IsOn("btn_daygift/Timer"));
        Assert.False(IsOn("btn_daygift/icon_ad"));
        TapOn(gift, 1);
        Assert.Contains("礼包每天只可以领取一次", string.Join(' ', World.FindAll<Text>().Select(text => text.Text)));

        // Moves the free gift to yesterday, which makes it available again.
        Player.usedDayGiftTimestamp = $"{Now - 86400}";
        World.Advance(1.5);
        Assert.False(Player.IsUsedDayGift());

        // An advert that began before midnight.
        House.ResetDayGiftAd();
        World.Advance(1.5);
        Shown<Review.DailyOpenBoxController>();
        Assert.False(Player.IsUsedDayGift());
    }

    [Fact]
    public void The_counters_show_what_a_passed_day_brought()
    {
        Prepare(40);
        // Set between Prepare and Enter, because the house hands the gift out on arrival. The box
        // is worth 940 coins, the amount by which the income has to grow.
        Player.currentDayWinResultGift = new() { rewards = "10_", boxData = new() { rewards = "2_940" } };
        int coins = Player.allIncome;
        Enter();
        Dismiss();
        Assert.Equal(coins + 940, Player.allIncome);
        Assert.Equal($"{Player.allIncome}", Top("btn_goldcoin"));

        // Closes whatever greets the player and waits until the counter has run up to its new
        // value.
        void Dismiss()
        {
            foreach (var popup in World.FindAll<Zodizi.BaseDialog>())
                popup.Dismiss();

            World.Advance(4);
        }
    }

    [Fact]
    public void Midnight_ends_the_days_counts_of_gifts_and_purchases_while_the_player_is_at_home()
    {
        Enter(40);
        // The old stamps are put in after the player has entered, so the running house has to find
        // the change of day without a reload.
        string yesterday = $"{Now - 86400}";
        var friend = new Store.UserFriend { id = "1001", isGiven = 1 };
        var purchase = new Store.LimitGoodsInfo { id = "101", count = 1, timeType = ShopTimeType.Day, timestamp = yesterday };
        Records.UserFriends!.friends.Add(friend);
        Records.LimitGoodsData!.limitGoodsList.Add(purchase);
        Player.giveFriendCount = 5;
        // Both stamps go back a day: one belongs to the gifts to friends, the other is the stamp
        // with which the tests below bring on midnight as well.
        Player.giveFriendCountTimestamp = Player.takeoutDayTimestamp = yesterday;
        World.Advance(1.5);
        Assert.Equal(0, Player.giveFriendCount);
        Assert.Equal(0, friend.isGiven);
        Assert.Equal(0, purchase.count);
    }

    [Fact]
    public void The_keeper_tells_after_the_last_day_of_what_is_still_open()
    {
        Prepare(331);
        Enter();
        TapOn(World.Find("Canvas/UI/Frame_Function/btn_business/btn_name")!, 1);
        // The keeper speaks only when the prompt behind the business button has been closed.
        Tap(Shown<Review.PromptDialog>(), "btn_close");
        Assert.Contains("外卖、大师挑战和大赛都还开着", Words(World.Find("Canvas/UI/Frame_Middle/ShopAssistantFrame")!));
    }

    [Fact]
    public void Midnight_brings_the_pack_of_the_day_back_to_the_open_shop_whose_rows_stay_at_other_hours()
    {
        Enter(40);
        // Bought once today, so the daily pack is missing from the shop when it opens.
        var purchase = new Store.LimitGoodsInfo { id = "101", count = 1, timeType = ShopTimeType.Day, timestamp = $"{Now}" };
        Records.LimitGoodsData!.limitGoodsList.Add(purchase);
        var shop = Popups.ShowGameShopDialog2();
        World.Advance(1.5);
        Assert.DoesNotContain("每日限购", Words(shop.giftItemContent));

        // Holds on to a row across the hourly message. If the rows were rebuilt then, the one
        // under the player's finger would be destroyed.
        var pressed = shop.giftItemContent.Children[0];
        KVX.Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_HOUR_BEGAN);
        Assert.False(pressed.IsDestroyed);

        // The purchase has to be old as well as the day's stamp, or the pack would still count as
        // bought today.
        Player.takeoutDayTimestamp = purchase.timestamp = $"{Now - 86400}";
        World.Advance(1.5);
        Assert.Contains("每日限购", Words(shop.giftItemContent));
    }

    [Fact]
    public void Midnight_brings_free_takeouts_to_the_open_page()
    {
        Enter(40);
        // Neither free nor bought tickets are left, so the label starts hidden and the 3 can only
        // come from the new day.
        Player.takeoutFreeTicketCount = Player.bag.ownedTakeoutTicket = 0;
        TapOn(World.Find(Sides + "btn_takeout/Button")!, 1);
        var page = Shown<Review.TakeoutDialog>();
        Assert.False(page.Object.Need("Label/FreeTicket").ActiveSelf);
        Player.takeoutDayTimestamp = $"{Now - 86400}";
        World.Advance(1.5);
        Assert.Equal("3", page.Object.Need<Text>("Label/FreeTicket/Text").Text);
        Assert.True(page.Object.Need("Label/FreeTicket").ActiveSelf);
    }

    [Fact]
    public void The_dot_of_the_tasks_lights_for_what_was_done_among_friends_and_not_for_what_was_just_seen()
    {
        Enter(40);
        var task = Records.Task!;
        // Rewarded tasks have nothing to collect, so the two daily tasks can't light the dot.
        // Opening the list then marks the rest as seen.
        task.daily1State = task.daily2State = Definition.Store.TaskOutput.Rewarded;
        OpenAndClose<Review.TaskDialog>("btn_task");
        Assert.False(IsOn("btn_task/RedDot"));

        TapOn(World.Find(Sides + "btn_friend/Button")!, 1);
        // The task is finished while another dialog is open. Closing that dialog has to be enough
        // to light the dot.
        GameRule.Task.MakeStatistics(AchievementType.Count_Yard_Snacks, 2);
        task.daily1Progress = "5";
        task.daily1State = Definition.Store.TaskOutput.Running;
        Shown<Review.FriendDialog>().Dismiss();
        World.Advance(0.5);
        Assert.True(IsOn("btn_task/RedDot"));

        // Back to running with its progress complete, so the task is found done while the list is
        // on the screen. What the player has just looked at must not light the dot afterwards.
        task.daily1State = Definition.Store.TaskOutput.Running;
        OpenAndClose<Review.TaskDialog>("btn_task");
        Assert.False(IsOn("btn_task/RedDot"));

        void OpenAndClose<T>(string button) where T : Zodizi.BaseDialog
        {
            TapOn(World.Find($"{Sides}{button}/Button")!, 1);
            Shown<T>().Dismiss();
            World.Advance(0.5);
        }
    }

    [Theory]
    [InlineData(10, false)]
    [InlineData(7, true)]
    [InlineData(8, true)]
    public void The_dot_of_the_tasks_lights_as_soon_as_there_is_a_new_one_to_see(int day, bool isLit)
    {
        // Starts on the day before, so that only what the new day adds can light the dot. Day 10
        // brings nothing new, days 7 and 8 do.
        Enter(day - 1);
        Records.Task!.daily1State = Records.Task.daily2State = Definition.Store.TaskOutput.Rewarded;

        // Otherwise a task that is done already would light the dot later.
        House.CheckTaskRedDot3();
        House.ClearTaskRedDot3();
        Player.day_progress = day;
        Enter();
        Assert.Equal(isLit, IsOn("btn_task/RedDot"));
        // Coming in again without opening the list must not change the dot in either direction.
        Enter();
        Assert.Equal(isLit, IsOn("btn_task/RedDot"));
    }

    [Fact]
    public void An_achievement_lights_the_drawer_at_once()
    {
        Enter(40);
        // Mail, roles, the diary and achievements can light the same dot. They are silenced one
        // after another, so that the snack counter alone decides.
        Records.SystemMessage!.emailReddot.Clear();
        Records.ChapterData!.triggeredRoles.ForEach(role => role.isNew = false);

        // Without it the diary has no news.
        Player.bag.ownedCatTranslator = "";
        foreach (var counter in Records.Task!.achievementList)
            counter.achievementProgress = 99;

        // 39 counts the snacks that were fed.
        Records.Task.achievementList.Find(counter => counter.id == "39")!.achievementProgress = 0;
        House.CheckPullPanelRedDot3();
        Assert.False(IsOn("ButtonTool/panel/dot"));
        // No check is called after this: the statistics have to light the dot by themselves.
        GameRule.Task.MakeStatistics(AchievementType.Count_Yard_Snacks, 1000);
        Assert.True(IsOn("ButtonTool/panel/dot"));
    }

    [Fact]
    public void Only_who_holds_a_card_sees_its_days()
    {
        Enter(40);
        Assert.False(IsOn("btn_vipcard/LeftDay"));
        // The card changes after the house was drawn, so the message has to bring the days into
        // view.
        Records.UserData!.userType = UserType.life;
        MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_VIP_DAY);
        Assert.True(IsOn("btn_vipcard/LeftDay"));
        Assert.Contains("永久", Seen);
    }

    [Fact]
    public void A_drawer_tells_what_waits_in_it_and_closes_when_the_player_turns_away()
    {
        Enter(40);
        var drawer = World.Find(Sides + "Neighbours")!.Get<SideDrawer>()!;
        var handle = World.Find(Sides + "Neighbours/btn_drawer/Button")!;
        Records.UserFriends!.hasNewMessage = true;
        // The news belongs to a button inside the drawer, and the handle has to show it while the
        // drawer is closed.
        House.CheckFriendRedDot3();
        World.Advance(0.1);
        Assert.True(IsOn("Neighbours/btn_drawer/RedDot"));

        TapOn(handle);
        Assert.True(drawer.IsOpen);
        // The drawer is closed in three ways: by a tap elsewhere, by the back key and by its own
        // handle.
        TapOn(World.Find("Canvas/UI/Frame_Function/Chapter")!);
        Assert.False(drawer.IsOpen);

        TapOn(handle);
        PressBack();
        World.Advance(0.5);
        Assert.False(drawer.IsOpen);
        // The back key was used up by the drawer, so the question whether to quit must not have
        // opened.
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);

        TapOn(handle);
        TapOn(handle);
        Assert.False(drawer.IsOpen);
    }

    [Fact]
    public void A_drawer_is_as_wide_as_the_buttons_that_are_shown_in_it()
    {
        Enter(40);
        var drawer = World.Find(Sides + "Shopping")!.Get<SideDrawer>()!;
        // The distance between two neighbouring buttons is what one button adds to the card's
        // width.
        float buttonWidth = World.Find(Sides + "btn_buy")!.LocalPosition.X - World.Find(Sides + "btn_vipcard")!.LocalPosition.X;
        float all = Open(showsOffer: true);
        Assert.Equal(all - buttonWidth, Open(showsOffer: false));
        // Opened a third time to show that the width grows again and doesn't only shrink.
        Assert.Equal(all, Open(showsOffer: true));

        // Switches the offer's button and then opens the drawer, because the width is settled on
        // opening.
        float Open(bool showsOffer)
        {
            World.Find(Sides + "btn_special_shop")!.ActiveSelf = showsOffer;
            drawer.Open();
            return drawer.Object.Need("Card").Rect!.Width;
        }
    }

    [Fact]
    public void A_button_whose_day_has_not_come_says_which_day_that_is()
    {
        // Day 20 lies before the match's day 35 but is late enough for friends, so one button
        // answers with words and the other opens.
        Enter(20);
        TapOn(World.Find(Sides + "btn_match/Button")!, 0.5);
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
        Assert.Equal("营业到第35天就会开放", World.Find("Canvas/UI/ResultToast/Text")!.Get<Text>()!.Text);
        TapOn(World.Find(Sides + "btn_friend/Button")!, 1);
        Shown<Review.FriendDialog>();
    }

    [Fact]
    public void A_second_locked_button_is_answered_while_the_first_answer_fades()
    {
        Enter(3);
        // At 1.9 seconds the first answer is already fading when the next button is tapped.
        TapOn(World.Find(Sides + "btn_friend/Button")!, 1.9);
        TapOn(World.Find(Sides + "btn_match/Button")!, 0.8);
        var answer = World.Find("Canvas/UI/ResultToast/Text")!.Get<Text>()!;
        Assert.Equal("营业到第35天就会开放", answer.Text);
        // Full opacity shows that the second answer got its own time and that the earlier fade no
        // longer works on it.
        Assert.Equal(255, answer.Tint.Alpha);
    }

    [Fact]
    public void Who_proved_their_identity_before_they_had_a_hall_gets_the_reward_there_once()
    {
        Enter(40);
        // Set after the first entry, so the two entries below are the ones that could pay. The
        // total rises by 10, not by 20.
        ProxyCollection.userProxy.data.hasReceiveReward = false;
        int stars = Player.allStar;
        Enter();
        Enter();
        Assert.Equal(stars + 10, Player.allStar);
    }

    [Fact]
    public void Power_comes_back_outside_the_house_and_the_time_of_endless_power_is_paid_only_once()
    {
        Enter(40);
        Player.power = 10;
        World.Scenes.LoadNow("CafeCorner");
        // Power grows by one every 300 seconds, so 310 seconds in another scene turn 10 into 11.
        World.Advance(310);
        Enter();
        Assert.Equal(11, Player.power);

        Player.infinateBeginTimestamp = $"{Now}";
        // The endless power ends after 302 of the 310 seconds. The 2 from before come back, plus
        // one for the 300 seconds that passed meanwhile: 3.
        Player.infinateTimeLength = 302;
        Player.infinateBeforePower = 2;
        World.Advance(310);
        Assert.Equal(3, Player.power);
        // A timer started afresh must not turn the same time into power again.
        var timer = new PowerTimerTool();
        timer.Start();
        timer.StopTimer();
        Assert.Equal(3, Player.power);
    }

    /// <param name="away">Seconds since time was last turned into power.</param>
    [Theory]
    [InlineData(10, 299, 11, 300)]
    [InlineData(10, 300, 11, 300)]
    [InlineData(10, 1000, 13, 200)]
    [InlineData(29, 90000, 30, -1)]
    [InlineData(10, -50, 10, 300)]
    public void Power_comes_back_while_the_player_is_away_and_no_time_counts_twice(int before, int away, int after, int report)
    {
        // One power takes 300 seconds. After 1000 seconds 10 becomes 13, and the 100 left over
        // leave 200 to wait. After 299 the seconds of entering complete the step. At 30 the timer
        // reports -1, and a stamp 50 seconds in the future gives nothing and starts a full wait.
        Prepare(40);
        Player.power = before;
        Records.GameCache!.TimerCacheData!.zodiziHouseTimestamp = $"{Now - away}";
        Enter();
        Assert.Equal(after, Player.power);
        // The eight seconds of slack cover the time that entering the house takes.
        Assert.InRange(GameController.Instance.PowerTimerTool.PowerTime, report - 8, report);

        // One more step has passed, which adds one power up to the limit of 30. The new timer must
        // then find nothing left to pay.
        World.Advance(310);
        int later = Math.Min(after + 1, 30);
        Assert.Equal(later, Player.power);
        var timer = new PowerTimerTool();
        timer.Start();
        Assert.Equal(later, Player.power);
        timer.StopTimer();
    }

    [Fact]
    public void The_time_until_power_is_full_is_right_after_the_machine_has_slept()
    {
        Enter(40);
        // Two short of 30, so the wait consists of the rest of the running step and one whole step
        // after it.
        Player.power = 28;
        House.ShowPowerDialog();
        World.Advance(1);
        ((ManualClock)World.Time.Host).Pass(100);
        World.Advance(1);
        int left = GameController.Instance.PowerTimerTool.PowerTime + PowerTimerTool.Interval;
        Assert.Contains(Function.Math.FormatTime(left), Words(Shown<Review.ReplenishEnergyDialog>().Object));
    }

    [Theory]
    [InlineData(100, 7200, 12, 0, 30, true)]
    [InlineData(7300, 7200, 2, 900, 26, false)]
    [InlineData(-100, 7200, 12, 0, 5, false)]
    [InlineData(49_000, 50_000, 12, 0, 30, true)]
    [InlineData(50_100, 50_000, 12, 0, 30, false)]
    public void Endless_power_lasts_its_time_and_then_gives_back_what_was_there(
        int begun, int length, int before, int offline, int after, bool lasts)
    {
        // The cases compare the seconds since the start with the length. 100 of 7200 still lasts
        // and shows 30. 7300 is over, and 2 + 7200 / 300 gives 26. A start 100 seconds in the
        // future isn't accepted, so the power of 5 stays. 50100 of 50000 is over too, and the time
        // it brings is cut off at 30.
        Prepare(40);
        Player.power = 5;
        Player.infinateBeginTimestamp = $"{Now - begun}";
        Player.infinateTimeLength = length;
        Player.infinateBeforePower = before;
        Player.infinateOfflineTimeLength = offline;
        Records.GameCache!.TimerCacheData!.zodiziHouseTimestamp = $"{Now - 10}";
        Enter();
        Assert.Equal(after, Player.power);
        Assert.Equal(lasts, World.Find("Canvas/UI/Frame_Top/btn_power_infinate")!.ActiveSelf);
        // When the endless power doesn't hold, its start has to be wiped as well, or a later entry
        // would judge it again.
        Assert.Equal(lasts, Player.infinateBeginTimestamp.Length > 0);
    }

    [Fact]
    public void Popups_greet_the_player_one_after_another()
    {
        Prepare(40);
        // A missing drink calls up the upgrade popup, and the stamp of 0 makes the reminder about
        // friends due. Both want to open on entry.
        Player.bag.ownedZodizi.RemoveAt(3);
        Player.dayRecommendFriendTimestamp = "0";
        World.Scenes.LoadNow(MainView.HouseScene);
        // Shorter than Enter, to look while the first popup is still waiting for its answer.
        World.Advance(3);
        Shown<Review.ShopUpgradeDialog>();
        Assert.False(IsShown<Review.RemindFriendController>());
        // The mask stays on until the last greeting is dismissed, so the player can't tap the
        // house between two popups.
        Assert.True(World.Find("Canvas/_DisableClickMask")!.ActiveSelf);
        Shown<Review.ShopUpgradeDialog>().Dismiss();
        World.Advance(2);
        Shown<Review.RemindFriendController>().Dismiss();
        World.Advance(2);
        Assert.False(World.Find("Canvas/_DisableClickMask")!.ActiveSelf);
    }

    [Fact]
    public void A_cat_minds_the_shop_for_two_hours_once_the_yard_is_known()
    {
        Enter(40);
        string cat = Player.hungupCat;
        Assert.Contains(GameRule.Cat.GetCatName(cat) + "卖萌中", Seen);
        // Works on the view of the running house, so a check can be called at a chosen moment.
        var tool = new CheckDataTool(World.FindAll<MainView>()[0]);
        Player.hungupCat = "7";
        // Ten seconds short of the two hours (7200), so the same cat stays.
        Player.hungupCatTimestamp = $"{Now - 7190}";
        Assert.True(tool.CheckHungup());
        Assert.Equal("7", Player.hungupCat);
        Player.hungupCatTimestamp = $"{Now - 7200}";
        // With only cat 1 left the choice of the next cat is certain.
        Player.bag.ownedCats.RemoveAll(owned => owned.id != "1");
        Assert.True(tool.CheckHungup());
        Assert.Equal("1", Player.hungupCat);
        // In this state of the yard's guide no cat minds the shop: the stamp is emptied, and the
        // passed time is reported as -1.
        Player.guideState_yard = 1;
        Assert.False(tool.CheckHungup());
        Assert.Equal("", Player.hungupTimestamp);
        Assert.Equal(-1L, CheckDataTool.GetHangupPassedTime());
        // What is left of the hour that follows the hours already counted: 3 × 3600 - 7200 = 3600,
        // and 3600 - 3599 = 1. Three counted hours don't fit into 9 seconds, which gives -1.
        Assert.Equal(3600, CheckDataTool.GetHangupLeftTime(7200, 2));
        Assert.Equal(1, CheckDataTool.GetHangupLeftTime(3599, 0));
        Assert.Equal(-1, CheckDataTool.GetHangupLeftTime(9, 3));
    }

    /// <summary>
    /// Builds the player without entering the house. Endless power is switched off so that the
    /// counter of power can be tested.
    /// </summary>
    private static void Prepare(int day)
    {
        Gallery.HouseSamples.House(day);
        Player.infinatePower = false;
    }

    private void Enter(int day)
    {
        Prepare(day);
        Enter();
    }

    /// <summary>
    /// Loads the scene from scratch with the player as they are now. Five seconds let the greetings
    /// open and the counters settle; popups aren't dismissed here.
    /// </summary>
    private void Enter()
    {
        World.Scenes.LoadNow(MainView.HouseScene);
        World.Advance(5);
    }

    private string Top(string counter) => World.Find($"Canvas/UI/Frame_Top/{counter}/Text")!.Get<Text>()!.Text;

    /// <summary>
    /// Reads the widget's own switch under the group of side buttons. A path that finds nothing
    /// throws, so a renamed widget fails the test and isn't taken for a hidden one.
    /// </summary>
    private bool IsOn(string widget) => World.Find(Sides + widget)!.ActiveSelf;
}
