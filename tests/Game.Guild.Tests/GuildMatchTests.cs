/*
 * Plays the guild's match through its screens against the local server, and checks what is paid,
 * counted and shown. Many tests build a GuildMatchStage, which joins guild "2", uses up the asked
 * number of plays and enters the match scene; others begin in a bare HubStage. A play goes from
 * BtnStart over the board, or straight to Settle, to the handing in of its harvest, and the
 * results are then read from proxies that all stages reach through the same Facade. Tests about
 * restarts pass one MemoryPlayerFiles and one ManualClock from stage to stage, and dispose the old
 * stage before they build the next.
 */
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using static Game.Guild.Tests.GuildMatchStage;

namespace Game.Guild.Tests;

/// <summary>
/// Days count from FirstDay: three days of play, a fourth that shows the result, and the next match
/// from the fifth on. On each day of play two plays are free and the third asks for an advert or
/// diamonds, so played: 2 leads to that offer, and played: 3 to a fourth play that PayForPlay pays
/// for.
/// </summary>
public sealed class GuildMatchTests
{
    // The buttons below a result that could not be handed in.
    private const string TryAgain = "btn_left";
    private const string GiveUp = "btn_right";

    [Fact]
    public void A_board_is_played_with_the_pointer_and_its_harvest_goes_to_player_and_guild()
    {
        using var stage = new GuildMatchStage();
        // The factor has to be read before the tap. It is the one for the play to come; once that
        // play has begun, the tests find it in PreRandomMutple.
        float multiple = Match.CurRandomMutple;
        Assert.Contains(Define.UIName.GuildActiveUIForm, Forms);
        Assert.InRange(multiple, 1.1f, 1.5f);
        stage.Tap("BtnStart");
        Assert.Equal([Define.UIName.GuildMatchPauseUIForm], Forms);
        stage.PlayOut();
        // Adding a half before the cut to int rounds to the nearest whole number: 7 gathered at
        // 1.5 make 10.5, and 11 are paid.
        int expected = (int)((Board!.TargetSum * multiple) + .5f);
        Assert.True(expected > 0);
        stage.Hub.TapWorld("ActivitieUIobj/结算单/btn_ok", 1);

        Assert.Equal(expected, Money(Reward));
        Assert.Equal(expected, Match.GetMyDevoteInGuild());
        Assert.Equal(1, Match.CurDayJoinTimes);
        Assert.Contains(Define.UIName.GuildActiveUIForm, Forms);
        // After the sheet is closed the next board already stands ready behind the screen, though
        // no second play has been counted.
        Assert.True(Board is { startok: true, gameover: false });
    }

    [Fact]
    public void The_match_is_reached_from_the_hub_through_the_guild_and_left_the_same_way()
    {
        using var hub = new HubStage(online: true, clock: new ManualClock { Now = FirstDay });
        Facade.GetInstance().InstanceProxy<GuildProxy>().JoinGuild("2");
        hub.World.Advance(1);
        hub.World.Advance(1);
        hub.TapSeen("BtnJoin", 20);
        Assert.Equal("GuildMatchScene", hub.World.Scenes.Active.Name);
        Assert.True(ChatRoomLink.IsInGuildRoom("2"));
        // Closing the match's screen only uncovers the guild's chat. It takes the back button as
        // well to return to the hub.
        hub.TapSeen("ButtonClose", 1);
        Assert.Equal([Define.UIName.GuildChatRoom], Forms);
        hub.PressBack();
        hub.World.Advance(5);
        Assert.Equal("Davo3V", hub.World.Scenes.Active.Name);
    }

    [Fact]
    public void Whoever_follows_a_link_home_from_the_match_hears_the_world_again()
    {
        using var hub = new HubStage(shopLevel: 20, online: true, clock: new ManualClock { Now = FirstDay });
        Facade.GetInstance().InstanceProxy<GuildProxy>().JoinGuild("2");
        hub.World.Advance(2);
        hub.TapSeen("BtnJoin", 20);
        // The link skips the chat and its back button, so the change from the guild's room to the
        // world's has to happen on this way too.
        LinkScrollAdapter.Go(new LinkViewInfo { redirectInfo = new RedirectInfo(RedirectionType.Yard_Pan) });
        hub.World.Advance(20);
        Assert.Equal("Davo3V", hub.World.Scenes.Active.Name);
        Assert.True(ChatRoomLink.IsInWorldRoom);
    }

    [Fact]
    public void A_dish_that_lacks_materials_leads_to_the_lorries_also_from_the_match()
    {
        using var stage = new GuildMatchStage();
        var bag = ProxyCollection.bagProxy.data;
        // Both stores are emptied, so that whichever developed dish is found below is sure to lack
        // something.
        bag.ownedUpgradeMaterial.datas.Clear();
        bag.ownedFoodMaterial.datas.Clear();
        stage.Hub.Open(Davo3VScene.Define.UI.FoodUpgradeDialog, bag.ownedFoodMenu.datas.Find(dish => dish.isDeveloped)!.id);
        stage.Tap("btn_Cook", 20);
        Assert.Contains("PurchaseMainUIForm", GuildMatchStage.Forms);
    }

    [Fact]
    public void An_open_chat_shows_the_match_when_it_is_asked_for()
    {
        using var hub = new HubStage(online: true, clock: new ManualClock { Now = FirstDay });
        Facade.GetInstance().InstanceProxy<GuildProxy>().JoinGuild("2");
        hub.World.Advance(2);
        var banner = hub.Find(Define.UIName.GuildChatRoom + "(Clone)").Need("Top/Mask");
        // Hidden by hand first, so that the check below can only pass if CheckActives brings the
        // banner back.
        banner.ActiveSelf = false;
        new GuildCheckActiveCmd().CheckActives();
        hub.World.Advance(1);
        Assert.True(banner.ActiveSelf);
        Assert.Contains("人参与", hub.Words);
    }

    /// <summary>
    /// The back button asks whether to give up. The right button goes on with the play, which
    /// leaves the pause form alone on the screen; the left one, reached here through the settings,
    /// gives it up. The play was counted when it began, so the next start makes two.
    /// </summary>
    [Fact]
    public void A_play_that_is_given_up_counts_and_brings_nothing()
    {
        using var stage = new GuildMatchStage();
        stage.Tap("BtnStart");
        stage.Hub.PressBack();
        stage.Tap("btn_right");
        Assert.Equal([Define.UIName.GuildMatchPauseUIForm], Forms);
        stage.Tap("SettingButton");
        stage.Tap("BackButton");
        stage.Tap("btn_left");
        Assert.Equal(0, Money(Reward));
        Assert.Equal(1, Match.CurDayJoinTimes);
        stage.Tap("BtnStart");
        Assert.True(Board is { startok: true });
        Assert.Equal(2, Match.CurDayJoinTimes);
    }

    /// <summary>
    /// A question that is still open when the board ends must vanish with it, or its answer would
    /// concern a play that is already over. The two cases raise it in two ways: by the back button,
    /// and by HasToWait, which a closing window asks.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_question_about_giving_up_or_closing_the_game_ends_with_the_play(bool closesWindow)
    {
        using var stage = new GuildMatchStage();
        Assert.False(ClosingWindow.HasToWait());
        stage.Tap("BtnStart");
        // The callback runs as soon as the last step is used, before PlayOut lets eight more
        // seconds pass. The question therefore opens while the board is still coming to its end.
        stage.PlayOut(afterLastMove: () =>
        {
            if (closesWindow)
                Assert.True(ClosingWindow.HasToWait());
            else
                stage.Hub.PressBack();
        });
        Assert.False(ClosingWindow.HasToWait());
        Assert.Equal([Define.UIName.GuildMatchPauseUIForm], Forms);
    }

    /// <summary>
    /// The first try is made with the line still cut and has to fail, so the same button must be
    /// there for a second one. The harvest is then paid once, and no diamonds come back or are
    /// asked for again.
    /// </summary>
    [Fact]
    public void A_result_that_the_line_has_lost_is_handed_in_with_another_try()
    {
        using var stage = new GuildMatchStage(played: 3);
        stage.PayForPlay();
        Assert.Equal(0, Money(MoneyType.Diamond));
        Assert.Equal(4, Match.CurDayJoinTimes);
        // A play for diamonds draws from 1.5 to 2, a free one from 1.1 to 1.5. The 7 gathered here
        // are thus worth 11 to 14.
        Assert.InRange(Match.PreRandomMutple, 1.5f, 2);
        int result = Multiplied(7);

        stage.IsConnected = false;
        stage.Settle(7);
        stage.Tap(TryAgain);
        stage.IsConnected = true;
        stage.Tap(TryAgain, 5);
        Assert.Equal(result, Money(Reward));
        Assert.Equal(0, Money(MoneyType.Diamond));
        Assert.Equal("GuildMatchScene", stage.World.Scenes.Active.Name);
    }

    [Fact]
    public void A_result_is_paid_once_though_the_next_board_can_not_be_made()
    {
        using var stage = new GuildMatchStage(played: 3);
        stage.PayForPlay();
        int result = Multiplied(7);
        // Without this the next board can't be made after the harvest is handed in. The payment
        // must stand all the same, and the player is led to the hub instead of a new board.
        StartMatch.Instance.guildMatchRes = null!;
        stage.Settle(7);
        stage.World.Advance(5);
        Assert.Equal(result, Money(Reward));
        Assert.Equal(0, Money(MoneyType.Diamond));
        Assert.Equal("Davo3V", stage.World.Scenes.Active.Name);
    }

    /// <summary>
    /// Giving up ends the matter for good: no harvest, no diamonds back, and the play stays counted
    /// as the fourth of the day.
    /// </summary>
    [Fact]
    public void Who_gives_up_handing_in_a_result_gets_nothing()
    {
        using var stage = new GuildMatchStage(played: 3);
        stage.PayForPlay();
        stage.IsConnected = false;
        stage.Settle(7);
        stage.Tap(TryAgain);
        stage.Tap(GiveUp, 5);
        Assert.Equal(0, Money(Reward));
        Assert.Equal(0, Money(MoneyType.Diamond));
        Assert.Equal(4, Match.CurDayJoinTimes);
        Assert.Equal("Davo3V", stage.World.Scenes.Active.Name);
    }

    /// <summary>Three days later the match is over, and another one runs for other money.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void A_finished_board_counts_once_though_the_game_was_closed_on_its_sheet_on_the_last_evening(int daysAway)
    {
        var files = new MemoryPlayerFiles();
        // The third day is the last one for plays. With daysAway 0 the harvest still counts for
        // the running match; with 3 the clock stands on the second day of the next one.
        var clock = new ManualClock { Now = FirstDay.AddDays(2) };
        int gathered;
        MoneyType reward;
        using (var stage = new GuildMatchStage(files: files, clock: clock))
        {
            stage.Tap("BtnStart");
            stage.PlayOut();
            // Amount and kind of money are noted while the stage still lives. After three days
            // Reward would name the money of another match. The sheet's button is never tapped, so
            // the harvest is only kept in the files when the game closes.
            gathered = Multiplied(Board!.TargetSum);
            reward = Reward;
        }

        Assert.True(gathered > 0);
        clock.Pass(daysAway * 86400);

        // The first start hands in and pays. The second one shows that the kept harvest is gone
        // and isn't paid again.
        for (int start = 0; start < 2; start++)
        {
            using var hub = new HubStage(online: true, files: files, clock: clock);
            hub.World.Advance(1);
            Assert.Equal(gathered, Money(reward));
            // While the match runs, the guild's count shows the harvest. Once it is over that
            // count belongs to another match, and the letter with the prize is the proof.
            if (daysAway == 0)
                Assert.Equal(gathered, Match.GetMyDevoteInGuild());
            else
                Assert.Contains(ProxyCollection.emailProxy.data.emails, mail => mail.title == "公会挑战赛的奖励");
        }
    }

    [Fact]
    public void A_result_that_the_guild_has_is_paid_though_its_sheet_was_closed_before_the_answer()
    {
        using var stage = new GuildMatchStage(played: 3);
        stage.PayForPlay();
        // KeepHarvest stores the play's harvest and returns it already multiplied. HandInHarvest
        // then sends it while the line still works, and no world time passes before the cut. The
        // later Settle for the same play fails, yet the harvest has to be paid, and only once.
        int gathered = Match.KeepHarvest(7);
        Match.HandInHarvest(_ => { });
        stage.IsConnected = false;
        stage.Settle(7);
        stage.Tap(GiveUp);
        Assert.Equal(gathered, Money(Reward));
        Assert.Equal(0, Money(MoneyType.Diamond));
    }

    /// <summary>
    /// A play begun on the last evening may run over midnight, but only until 0:10. The clock
    /// starts at 23:48, which is 10:00 plus 13.8 hours, so the start has to show the warning.
    /// </summary>
    [Fact]
    public void A_play_that_may_come_too_late_says_so_when_it_begins_and_ends_when_it_does()
    {
        using var stage = new GuildMatchStage(played: 3, clock: new ManualClock { Now = FirstDay.AddDays(2).AddHours(13.8) });
        stage.PayForPlay();
        Assert.Contains("0:10前打完才算数", stage.Hub.Words);

        // Two of the six steps are used, so the board is still open when the clock moves on. At
        // 0:09 nothing may change; at 0:11 the play is broken off with the reason.
        stage.Play(2);
        stage.Hub.Clock.PassUntil(hour: 0, minute: 9);
        stage.World.Advance(1);
        Assert.Equal([Define.UIName.GuildMatchPauseUIForm], Forms);

        stage.Hub.Clock.PassUntil(hour: 0, minute: 11);
        stage.World.Advance(1);
        Assert.Contains("本轮比赛已经结束", stage.Hub.Words);
        stage.Tap("btn_center");
        Assert.Equal([Define.UIName.GuildActiveUIForm], Forms);
    }

    [Fact]
    public void A_finished_board_that_the_hub_could_not_hand_in_counts_before_the_next_play()
    {
        var files = new MemoryPlayerFiles();
        var clock = new ManualClock { Now = FirstDay };
        using (var stage = new GuildMatchStage(files: files, clock: clock))
        {
            stage.Tap("BtnStart");
            Match.KeepHarvest(20);
        }

        // The hub can't load the player's guild on this line, so the harvest of 20 stays unpaid
        // after the start. Entering the match on a mended line has to make up for it before
        // another play begins.
        var line = new PaymentStage.Line(new LocalServer.GameServer(GameContent.Index, files, clock))
        {
            IsBroken = path => path.EndsWith("selectguild.html", StringComparison.Ordinal),
        };
        using var hub = new HubStage(online: true, files: files, server: line, clock: clock);
        hub.World.Advance(1);
        Assert.Equal(0, Money(Reward));
        line.IsBroken = _ => false;
        Enter(hub.World);
        // The factor of the closed play isn't known here, so the range of a free one is checked:
        // 20 times 1.1 is 22, and 20 times 1.5 is 30.
        Assert.InRange(Money(Reward), 22, 30);
    }

    [Fact]
    public void Results_without_an_answer_outlive_the_next_play_and_count_once()
    {
        var files = new MemoryPlayerFiles();
        var clock = new ManualClock { Now = FirstDay };
        int gathered;
        using (var stage = new GuildMatchStage(files: files, clock: clock))
        {
            stage.Tap("BtnStart");
            gathered = Match.KeepHarvest(20);
        }

        var server = new EditedServer(new LocalServer.GameServer(GameContent.Index, files, clock));
        // Handing in gets no answer in this session, so the game can't know whether the harvest
        // counted and has to keep it.
        server.Edit("joinguildactivities", null);

        using (var hub = new HubStage(online: true, files: files, server: server, clock: clock))
        {
            hub.World.Advance(1);
            Enter(hub.World);
            // A new play may begin although the last harvest is still open. The second harvest
            // must be kept beside the first and not in its place, which is why both are summed up.
            Assert.True(Match.StartMatchs());
            hub.World.Advance(1);
            gathered += Match.KeepHarvest(10);
            Assert.Equal(0, Money(Reward));
        }

        // With answers again, the first start pays both harvests together, and the second start
        // pays nothing more.
        for (int start = 0; start < 2; start++)
        {
            using var hub = new HubStage(online: true, files: files, clock: clock);
            hub.World.Advance(1);
            Assert.Equal(gathered, Money(Reward));
        }
    }

    [Fact]
    public void A_result_that_comes_after_the_match_is_refused_with_the_reason()
    {
        using var stage = new GuildMatchStage(played: 3);
        stage.PayForPlay();
        // From the second day this leads to the fourth, when plays no longer count. Another try
        // would be useless, so the message has a single button and doesn't offer one.
        stage.Hub.Clock.Pass(2 * 86400);
        stage.Settle(7);
        Assert.Contains("这一局交晚了", stage.Hub.Words);
        Assert.DoesNotContain("重试", stage.Hub.Words);
        stage.Tap("btn_center", 5);
        Assert.Equal("Davo3V", stage.World.Scenes.Active.Name);
    }

    /// <summary>
    /// Midnight of the second day leads into the third, so the match goes on with five fresh plays.
    /// The offer and the advert's question on top of it both have to close, or the player would pay
    /// for a play that is now free.
    /// </summary>
    [Fact]
    public void The_offer_of_another_play_closes_with_its_advert_when_midnight_brings_free_ones()
    {
        using var stage = new GuildMatchStage(played: 2);
        stage.Tap("BtnStart");
        Assert.Contains(Define.UIName.GuildActivePayUIForm, Forms);
        stage.Tap("btn_left");
        Assert.Contains(Define.UIName.AdTip, Forms);
        stage.Hub.Clock.PassUntil(hour: 0);
        stage.World.Advance(2);
        Assert.Equal([Define.UIName.GuildActiveUIForm], Forms);
        Assert.Contains("今日还可挑战5/5次", stage.Hub.Words);
    }

    [Fact]
    public void Closing_the_game_during_a_play_asks_first_and_costs_it()
    {
        var files = new MemoryPlayerFiles();
        var clock = new ManualClock { Now = FirstDay };
        using (var stage = new GuildMatchStage(played: 3, files: files, clock: clock))
        {
            stage.PayForPlay();
            // The window is told to wait, as a play is running. Disposing the stage right after
            // stands for a player who closes the game all the same.
            Assert.True(ClosingWindow.HasToWait());
        }

        using var hub = new HubStage(online: true, files: files, clock: clock);
        hub.World.Advance(1);
        // The count is asked from the server again, so the 4 shows that the broken play outlived
        // the restart. Its diamonds stay spent.
        Match.GetGuildActives(_ => { });
        hub.World.Advance(1);
        Assert.Equal(4, Match.CurDayJoinTimes);
        Assert.Equal(0, Money(MoneyType.Diamond));
    }

    [Fact]
    public void An_advert_that_ends_after_the_match_is_made_up_for_with_a_card()
    {
        using var stage = new GuildMatchStage(played: 2, clock: new ManualClock { Now = FirstDay.AddDays(2) });
        int cards = AdFreeCards.Left;
        stage.Tap("BtnStart");
        stage.Tap("btn_left");
        stage.Tap("btn_play");
        // The advert begins on the last day and ends on the day of the result, when no play can
        // start. One card makes up for the time spent, and the screen stays open without a board.
        stage.Hub.Clock.PassUntil(hour: 0);
        stage.Hub.WatchAdvert(6);
        Assert.Equal(cards + 1, AdFreeCards.Left);
        Assert.Equal([Define.UIName.GuildActiveUIForm], Forms);
    }

    /// <summary>
    /// The mark on the guild's button depends on a running match and not on plays left, so it shows
    /// even with JOINMAX used up. Both midnights below fall within the three days of play.
    /// </summary>
    [Fact]
    public void The_hub_tells_of_the_match_however_often_the_player_has_played_and_asks_again_at_midnight()
    {
        var clock = new ManualClock { Now = FirstDay };
        using var stage = new GuildMatchStage(played: GuildMatchProxy.JOINMAX, clock: clock);
        stage.Hub.World.Scenes.LoadNow("Davo3V");
        stage.World.Advance(1);
        Assert.True(IsMarked());

        stage.IsConnected = false;
        // The hub asks anew at midnight and gets no answer, so the mark goes out. The next
        // midnight with a line brings it back without a restart.
        PassMidnight();
        Assert.False(IsMarked());

        stage.IsConnected = true;
        PassMidnight();
        Assert.True(IsMarked());

        bool IsMarked() => stage.Hub.Find("btn_union").Need("reddot_icon_activity").ActiveSelf;

        void PassMidnight()
        {
            clock.PassUntil(hour: 0);
            stage.World.Advance(5);
        }
    }

    [Fact]
    public void The_chat_leads_to_the_result_of_a_match_and_from_midnight_on_to_the_next_one()
    {
        // The fourth day shows the result. The midnight below begins the next match, at which the
        // open result has to close by itself and the chat has to offer the way in.
        var clock = new ManualClock { Now = FirstDay.AddDays(3) };
        using var hub = new HubStage(shopLevel: 20, online: true, clock: clock);
        Facade.GetInstance().InstanceProxy<GuildProxy>().JoinGuild("2");
        hub.World.Advance(3);
        hub.TapSeen("sysAction/Btnrank", 2);
        Assert.Contains("活动已结束", hub.Words);
        clock.PassUntil(hour: 0);
        hub.World.Advance(5);
        Assert.DoesNotContain(Define.UIName.GuildActiveUIForm, hub.Dialogs);
        Assert.Contains("公会挑战赛开始了", hub.Words);
        hub.TapSeen("sysAction/BtnJoin", 4);
        Assert.Equal("GuildMatchScene", hub.World.Scenes.Active.Name);
    }

    /// <summary>
    /// The result is put together from two pages. Either one missing must lead to the words of
    /// failure, and the prize must not be shown on half the facts.
    /// </summary>
    [Theory]
    [InlineData("getgameguildlist")]
    [InlineData("getgameguildpeolist")]
    public void A_result_that_could_not_be_loaded_says_so_and_shows_no_prize(string page)
    {
        var clock = new ManualClock { Now = FirstDay.AddDays(3) };
        var server = new EditedServer(clock);
        using var hub = new HubStage(shopLevel: 20, online: true, server: server, clock: clock);
        Facade.GetInstance().InstanceProxy<GuildProxy>().JoinGuild("2");
        hub.World.Advance(3);
        // Broken only now, after the chat has loaded, so that nothing but the result screen meets
        // the failure.
        server.Edit(page, null);
        hub.TapSeen("sysAction/Btnrank", 4);
        var result = hub.Find(Define.UIName.GuildActiveUIForm + "(Clone)").Need("UI/Center/Finish");
        Assert.Equal(ServerTexts.Failed, result.Need<Text>("Tips").Text);
        Assert.False(result.Need("Awd").Active);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void All_members_are_told_of_the_prize_but_for_those_who_came_after_the_end(bool isLate)
    {
        var files = new MemoryPlayerFiles();
        var clock = new ManualClock { Now = FirstDay.AddDays(2) };
        using (var before = new HubStage(files: files, shopLevel: 20, online: true, clock: clock))
        {
            // Only a member who joined before the end has a claim. The late one joins below, after
            // midnight, and must not be promised anything.
            if (!isLate)
                Facade.GetInstance().InstanceProxy<GuildProxy>().JoinGuild("2");

            before.World.Advance(3);
        }

        // The last results still come in.
        clock.PassUntil(hour: 0, minute: 5);
        using var hub = new HubStage(files: files, shopLevel: 20, online: true, clock: clock);
        if (isLate)
            Facade.GetInstance().InstanceProxy<GuildProxy>().JoinGuild("2");
        else
            Facade.GetInstance().SendInstanceCommand<OpenGuildCommand>();

        hub.World.Advance(3);
        hub.TapSeen("sysAction/Btnrank", 2);
        Assert.Equal(!isLate, hub.Words.Contains("奖励稍后会通过邮件发送"));
        // Ten minutes lead from 0:05 to 0:15, past the 0:10 up to which results count. The open
        // screen has to change by itself from a prize to come to one that was sent.
        clock.Pass(600);
        hub.World.Advance(2);
        Assert.Equal(!isLate, hub.Words.Contains("奖励已通过邮件为您发送了"));
        Assert.Equal(!isLate, hub.Find(Define.UIName.GuildActiveUIForm + "(Clone)").Need("UI/Center/Finish/Awd").Active);
    }

    [Fact]
    public void The_third_play_costs_an_advert_or_more_diamonds_than_the_player_has()
    {
        using var stage = new GuildMatchStage(played: 2);
        // A play costs 50, so 49 is one short and the right button opens the shop. The advert
        // afterwards leaves the 49 untouched and brings the third play.
        PlayerProgress.SetMoney(MoneyType.Diamond, 49);
        stage.Tap("BtnStart");
        stage.Tap("btn_right");
        Assert.Contains(Define.UIName.RMBShop, Forms);
        stage.Hub.PressBack();
        stage.Tap("BtnStart");
        stage.Tap("btn_left");
        stage.Tap("btn_play");
        stage.Hub.WatchAdvert(6);
        Assert.Equal(49, Money(MoneyType.Diamond));
        Assert.Equal(3, Match.CurDayJoinTimes);
        Assert.Equal([Define.UIName.GuildMatchPauseUIForm], Forms);
    }

    [Fact]
    public void An_advert_that_cannot_be_played_costs_no_play_and_is_owned_up_to()
    {
        using var stage = new GuildMatchStage(played: 2);
        stage.Tap("BtnStart");
        stage.Tap("btn_left");
        stage.Tap("btn_play");
        // The failure is reported in place of the advert's end. The play must not have been
        // counted before the advert was seen, so the count stays at 2.
        ChannelIF.RequestManager.Find<ChannelIF.AdvertiseIF>()!.OnPlayErrorResp("");
        stage.Hub.World.Advance(1);
        Assert.Contains("广告播放失败", stage.Hub.Words);
        Assert.Equal(2, Match.CurDayJoinTimes);
    }

    [Fact]
    public void A_result_is_handed_in_although_the_server_was_away_when_the_player_came()
    {
        using var stage = new GuildMatchStage();
        // Leaves the game without the server's earlier answer. Handing in must manage without it:
        // 10 gathered bring 11 to 15 on a free play.
        Match.GuildMatch_Data.upLoadResponse = null;
        stage.Tap("BtnStart");
        stage.Settle(10);
        Assert.InRange(Money(Reward), 11, 15);
    }

    [Fact]
    public void Boards_that_do_not_exist_start_nothing_and_take_nothing()
    {
        // Neither boards nor prizes can be read from these strings. The start has to be refused
        // before diamonds are taken or the play is counted, and the prize button must not bring
        // down the screen.
        using var stage = new GuildMatchStage(played: 3, match =>
        {
            match.levelstr = "abc|||,,-1";
            match.rewards = "#,#x";
        });
        stage.PayForPlay();
        Assert.Equal(50, Money(MoneyType.Diamond));
        Assert.Equal(3, Match.CurDayJoinTimes);
        stage.Tap("BtnClose");
        stage.Tap("BtnAwd");
        Assert.Contains(Define.UIName.GuildActiveUIForm, Forms);
    }

    /// <summary>
    /// Three days with two free plays each make six harvests of 60, worth 66 to 90 apiece. The sum
    /// grows across restarts, and the step after the last day moves the clock to the fourth day,
    /// when the letter with the prize is due.
    /// </summary>
    [Fact]
    public void A_whole_match_pays_everything_once_also_when_the_game_is_closed_over_its_end()
    {
        const int Gathered = 60;
        var files = new MemoryPlayerFiles();
        var clock = new ManualClock { Now = FirstDay };
        long sum = 0;
        for (int day = 0; day < 3; day++, clock.Pass(24 * 3600))
        {
            using var stage = new GuildMatchStage(files: files, clock: clock);
            for (int play = 0; play < 2; play++)
            {
                stage.Tap("BtnStart");
                sum += Multiplied(Gathered);
                stage.Settle(Gathered);
            }

            Assert.Equal(sum, Money(Reward));
            Assert.Equal(sum, Match.GetMyDevoteInGuild());
        }

        // The first start claims the letter. The second must find the same single letter, now
        // used, and not a fresh one.
        for (int start = 0; start < 2; start++)
        {
            using var hub = new HubStage(online: true, files: files, clock: clock);
            long before = Money(MoneyType.Diamond);
            hub.Open("MailUIForm");
            var letter = Assert.Single(ProxyCollection.emailProxy.data.emails, mail => mail.title == "公会挑战赛的奖励");
            Assert.Equal(start > 0, letter.isUsed);
            if (start > 0)
                continue;

            hub.Open(Davo3VScene.Define.UI.MailDetailDialog, new Davo3VScene.MailDetailViewData { id = letter.id });
            hub.TapSeen("btn_claim");
            Assert.True(Money(MoneyType.Diamond) > before);
        }
    }

    [Fact]
    public void The_next_match_is_not_played_on_a_board_that_was_prepared_for_the_last()
    {
        using var stage = new GuildMatchStage();
        int before = Board!.Rules.Setup.TargetId;
        // Four days on from the second day is the second day of the next match. A board left over
        // from the old one would still have its target, so a different TargetId shows that it was
        // made anew.
        stage.Hub.Clock.Pass(4 * 86400);
        Match.GetGuildActives(_ => { });
        stage.World.Advance(3);
        stage.Tap("BtnJoin");
        stage.Tap("BtnStart");
        Assert.NotEqual(before, Board!.Rules.Setup.TargetId);
    }

    [Fact]
    public void A_screen_that_is_only_fading_in_begins_no_play()
    {
        using var stage = new GuildMatchStage();
        stage.Tap("ButtonClose");
        // A tenth of a second leaves the screen fading in, so the tap that follows must have no
        // effect. Two seconds later the same button works.
        stage.Tap("sysAction/BtnJoin", .1);
        stage.Hub.Tap("BtnStart", 2);
        Assert.Equal(0, Match.CurDayJoinTimes);
        stage.Tap("BtnStart", 2);
        Assert.Equal(1, Match.CurDayJoinTimes);
    }

    [Fact]
    public void The_open_screen_follows_the_days_of_the_match()
    {
        using var stage = new GuildMatchStage(played: 5);
        Assert.Contains("明日再来", stage.Hub.Words);
        PassDays(1);
        Assert.Contains("今日还可挑战5/5次", stage.Hub.Words);
        PassDays(2);
        Assert.Contains("本轮活动您为公会收集了", stage.Hub.Words);
        Assert.DoesNotContain("开始挑战", stage.Hub.Words);

        void PassDays(int days)
        {
            // The announced start is moved back, while the clock stands still. One day back makes
            // it the third day with five fresh plays; two more put it past the days of play, when
            // the button for a play has to be gone.
            Match.GuildMatch_Data.activesRes!.STE!.stimes -= days * KVX.Rule.Time.TIME_ONE_DAY_HOURS;
            stage.World.Advance(2);
        }
    }

    /// <summary>
    /// The answers have lists with null entries, words where numbers belong, a missing string, and
    /// the largest long as an end, to which nothing can be added without overflow. None may lock
    /// the player in.
    /// </summary>
    [Theory]
    [InlineData("{}")]
    [InlineData("""{"STE":[null,{"gid":null,"counts":"many","types":"77"}]}""")]
    [InlineData("""{"STE":{"stimes":-5,"etimes":9223372036854775807,"gametheme":99,"levelstr":null}}""")]
    [InlineData("""{"STE":1}""")]
    public void The_screen_can_be_left_whatever_the_server_sends(string nonsense)
    {
        using var stage = new GuildMatchStage();
        stage.Nonsense = nonsense;
        Match.GetGuildActives(_ => { });
        Facade.GetInstance().SendCommand(Define.Notify.Guild_ActiveInit);
        stage.World.Advance(2);

        // Each round answers what is on top: a message first, then the match's own screen,
        // otherwise the back button. Eight rounds are the limit, so a screen that keeps coming
        // back fails the test instead of hanging it.
        for (int tries = 0; tries < 8 && stage.World.Scenes.Active.Name != "Davo3V"; tries++)
        {
            if (Forms.Contains(nameof(PopuMessageUIForm)))
                stage.Tap("btn_center");
            else if (Forms.Contains(Define.UIName.Message))
                stage.Hub.PressBack();
            else if (Forms.Contains(Define.UIName.GuildActiveUIForm))
                stage.Tap("ButtonClose");
            else
                stage.Hub.PressBack();

            stage.World.Advance(3);
        }

        Assert.Equal("Davo3V", stage.World.Scenes.Active.Name);
    }

    [Fact]
    public void Without_a_match_the_scene_leads_back_to_the_hub()
    {
        // A start so long ago means that the announced match is over, so the scene has nothing to
        // show and has to leave by itself.
        using var stage = new GuildMatchStage(change: match => match.stimes = 1);
        stage.World.Advance(6);
        Assert.Equal("Davo3V", stage.World.Scenes.Active.Name);
    }

    /// <summary>What a play brings that has gathered so much, by the factor that was drawn for it.</summary>
    private static int Multiplied(int gathered) => (int)((gathered * Match.PreRandomMutple) + .5f);
}
