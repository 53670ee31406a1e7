/*
 * Checks what the player gets for watching, breaking off or skipping an advert, across the plain
 * offer, the television, the offer of more steps and the café's own advert. Most tests open a
 * dialog through Popups, tap its buttons by name, let WatchAdvert play the advert out and then
 * read the records, the words shown and the dialogs still open. The daily limits hang on the two
 * timestamps in Yard, so tests move those to Yesterday to begin a new day. SwitchOn opens the
 * television for the tests that need it.
 */
using ClientDefine;
using Davo3VScene;
using Gallery;
using KVX;
using Review;

namespace Game.Tests.Hall;

public sealed class AdvertTests : ShopStage
{
    /// <summary>
    /// Looked up in Records at each use, so it follows the object that Records holds at that
    /// moment.
    /// </summary>
    private static Store.PlayerCat4 Yard => Records.PlayerCatData4!;

    [Theory]
    [InlineData(true, "seen")]
    [InlineData(false, "broken off")]
    public void An_advert_ends_in_one_callback_which_the_next_advert_does_not_inherit(bool toItsEnd, string outcome)
    {
        var heard = new List<string>();
        ADManager.Instance.ShowVideoAD(AdPlace.Daily);
        // A second request while the first advert is open must not lead to a second callback: one
        // outcome is expected for both.
        ADManager.Instance.ShowVideoAD(AdPlace.Daily);
        ADManager.Instance.SetPlayBlack(() => heard.Add("seen"));
        ADManager.Instance.SetPlayError(() => heard.Add("broken off"));
        WatchAdvert(toItsEnd);
        // No callbacks are set for this advert. If the earlier ones were still held, a second
        // entry would turn up in the list.
        ADManager.Instance.ShowVideoAD(AdPlace.TV);
        WatchAdvert();
        Assert.Equal([outcome], heard);
    }

    [Fact]
    public void The_offer_stays_until_its_advert_is_watched_to_the_end()
    {
        int rewards = 0;
        var offer = Popups.PopupAdMessageDialog("看一段节目吗？");
        offer.Offer(AdPlace.Daily, () => rewards++);
        // The back key must leave the offer open, which the unchanged text on the next line shows.
        PressBack();
        Assert.Equal("看一段节目吗？", offer.description.Text);
        Tap(offer, "btn_left");
        WatchAdvert(toItsEnd: false);
        // Breaking off raises a prompt above the offer. It is closed first so that the offer can
        // be tapped for the second try.
        Tap(Shown<PromptDialog>(), "btn_close");
        Assert.Equal(0, rewards);
        Tap(offer, "btn_left");
        WatchAdvert();
        Assert.Equal(1, rewards);
        Assert.True(offer.IsDestroyed);
    }

    [Fact]
    public void A_locked_button_does_nothing_and_one_without_a_callback_closes_the_offer()
    {
        var offer = Popups.PopupAdMessageDialog("");
        // The lock names the side it blocks, so the tap on btn_right below must change nothing
        // while btn_left still works.
        offer.isLock = "right";
        offer.showCoinUI = true;
        offer.SetButton("观看", "使用金币", "300", "", "");
        Tap(offer, "btn_right");
        // Empty texts are dropped before comparing. 12800 is the purse that showCoinUI brings up,
        // and the price 300 is shown without the label passed beside it.
        Assert.Equal(["12800", "看节目", "观看", "300"], Words(offer.Object).Split(' ', StringSplitOptions.RemoveEmptyEntries));
        Tap(offer, "btn_left");
        Assert.True(offer.IsDestroyed);
    }

    /// <summary>
    /// A normal player gets no skips, a month card 5 and a life card 10. The last row keeps the
    /// stamp of the same day, so the spent skips stay at 0.
    /// </summary>
    [Theory]
    [InlineData(UserType.normal, true, 0)]
    [InlineData(UserType.month, true, 5)]
    [InlineData(UserType.life, true, 10)]
    [InlineData(UserType.life, false, 0)]
    public void Skips_come_back_with_the_day(UserType card, bool isNewDay, int skips)
    {
        Hold(card);
        // This call is there for the stamp it leaves: the row without a new day keeps that stamp
        // and relies on its counting as today.
        Popups.PopupAdMessageDialog("").CostAdSkipLeftTimes();
        Yard.adSkipLeftTimes = 0;
        Yard.adSkipTimestamp = isNewDay ? Yesterday : Yard.adSkipTimestamp;
        // Opening an offer is enough to refill the skips; none is used here.
        Popups.PopupAdMessageDialog("");
        Assert.Equal(skips, Yard.adSkipLeftTimes);
    }

    [Fact]
    public void The_usual_offer_leads_to_the_cards_in_place_of_the_advert()
    {
        int given = 0;
        var offer = Popups.PopupAdMessageDialog("");
        offer.Offer(AdPlace.Daily, () => given++);
        // The right button closes the offer and opens the cards without running the reward
        // callback.
        Tap(offer, "btn_right");
        Assert.True(IsShown<VipInstructionsController>());
        Assert.True(offer.IsDestroyed);
        Assert.Equal(0, given);
    }

    [Fact]
    public void A_skip_after_midnight_leaves_the_rest_of_the_new_day()
    {
        Hold(UserType.month);
        var offer = Popups.PopupAdMessageDialog("");
        Yard.adSkipLeftTimes = 1;
        Yard.adSkipTimestamp = Yesterday;
        // The refill has to come before the cost: a month card goes from 1 to 5 and then to 4.
        // Without the refill the result would be 0.
        offer.CostAdSkipLeftTimes();
        Assert.Equal(4, Yard.adSkipLeftTimes);
    }

    [Fact]
    public void The_television_and_an_offer_of_steps_follow_a_new_day()
    {
        Hold(UserType.month);
        Yard.adSkipLeftTimes = 0;
        Yard.adTVProgramWatched = 1;
        // Both stamps are set to today, so the zero skips and the watched mark count as today's
        // and are not reset when the dialogs open.
        Yard.adSkipTimestamp = Yard.adPlayTimestamp = GameRule.Time.currentStamp;
        var watched = SwitchOn().mPanel.Need("Program").Children[0].Need("watched");
        var steps = Popups.ShowAdAddStepDialog();
        steps.SetData(new());
        World.Advance(0.5);
        Assert.True(watched.ActiveSelf);
        Assert.Contains("看一段节目", Words(steps.Object));

        Yard.adSkipTimestamp = Yard.adPlayTimestamp = Yesterday;
        // Both dialogs are already open, so it is the message of the new hour that makes them look
        // at the stamps again. The watched mark goes and the month card's 5 skips return.
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_HOUR_BEGAN);
        Assert.False(watched.ActiveSelf);
        Assert.Contains("今日还剩跳过次数 5", Words(steps.Object));
    }

    /// <summary>
    /// Coins buy 5 steps for 500, and an advert or a skip gives 3. With 499 coins nothing is heard,
    /// the offer stays and the coin shop opens. A month card pays with a skip, 5 - 1 = 4, and
    /// closing the offer reports the loss.
    /// </summary>
    [Theory]
    [InlineData(UserType.normal, 500, "btn_right", "5", 0, 0)]
    [InlineData(UserType.normal, 499, "btn_right", "", 499, 0)]
    [InlineData(UserType.normal, 500, "btn_left", "3", 500, 0)]
    [InlineData(UserType.month, 500, "btn_left", "3", 500, 4)]
    [InlineData(UserType.normal, 500, "CloseButton", "lost", 500, 0)]
    public void More_steps_cost_coins_an_advert_or_a_skip(UserType card,
        int coins, string button, string outcome, int coinsLeft, int skipsLeft)
    {
        string heard = "";
        var offer = AdvertSamples.MoreSteps(card);
        Player.allIncome = coins;
        offer.SetAddStep(steps => heard += steps);
        offer.SetCloseDialog(() => heard += "lost");
        Tap(offer, button);
        // Only a player without a card has an advert to watch; the month card's tap is settled by
        // the skip.
        if (card == UserType.normal && button == "btn_left")
            WatchAdvert();

        Assert.Equal(outcome, heard);
        Assert.Equal(coinsLeft, Player.allIncome);
        Assert.Equal(skipsLeft, Yard.adSkipLeftTimes);
        // An empty outcome means that nothing was settled, so the offer must still be there
        // beneath the shop.
        Assert.Equal(outcome != "", offer.IsDestroyed);
        Assert.Equal(outcome == "", IsShown<PropShopDialog1>());
    }

    [Fact]
    public void A_programme_pays_once_a_day()
    {
        // The crop and its number are drawn at random, so the test compares totals over the whole
        // bag and expects the gift dialog to name the same difference.
        int crops = Crops();
        Tap(SwitchOn(), "btn2");
        Tap(Shown<AdMessagePopupDialog>(), "btn_left");
        WatchAdvert();
        Assert.InRange(Crops() - crops, 1, 10);
        Assert.Contains($"x{Crops() - crops}", Words(Shown<masterGameGiftDialog>().Object));
        Tap(Shown<masterGameGiftDialog>(), "btnClose");

        var television = SwitchOn();
        // On the same day the second tap brings a notice in place of the offer.
        Tap(television, "btn2");
        Assert.Equal("已观看过一次", Words(Shown<TipToastDialog>().Object));
        Tap(television, "btn_close");
        // With the stamp moved back a day, the same button leads to the offer again.
        Yard.adPlayTimestamp = Yesterday;
        Tap(SwitchOn(), "btn2");
        Assert.True(IsShown<AdMessagePopupDialog>());

        // The television is still on when the next day begins. What is watched then belongs to that day.
        Yard.adPlayTimestamp = Yesterday;
        Tap(Shown<AdMessagePopupDialog>(), "btn_left");
        WatchAdvert();
        // Watching must write today's stamp; if yesterday's stayed, the programme could be watched
        // a second time today.
        Assert.False(GameRule.Time.IsNewDay(Yard.adPlayTimestamp));

        static int Crops() => Player.bag.ownedVegetables.Sum(crop => crop.count);
    }

    [Fact]
    public void Where_there_is_no_advert_a_card_skips_it()
    {
        RemoteChannel.Install();
        // On this channel the television takes a skip from the card, so the test never calls
        // WatchAdvert.
        QVFW.SysConfig.SysChannel = ChannelIF.Channel.Store3;
        Hold(UserType.life);
        var television = SwitchOn();
        Tap(television, "btn1");
        // A second programme is tapped while the first is under way. One skip is used, 10 - 1 = 9,
        // and one programme is counted, so this tap must have no effect.
        Tap(television, "btn3");
        World.Advance(2);
        Assert.Equal(9, Yard.adSkipLeftTimes);
        Assert.Equal(1, Yard.adTVProgramWatched);
        Assert.True(television.IsDestroyed);
        Assert.True(IsShown<masterGameGiftDialog>());
    }

    /// <summary>
    /// Day 28 still passes and day 29 does not, for the month card and the life card alike. A
    /// player without a card is turned away.
    /// </summary>
    [Theory]
    [InlineData(UserType.normal, 0, false)]
    [InlineData(UserType.month, 28, true)]
    [InlineData(UserType.month, 29, false)]
    [InlineData(UserType.life, 28, true)]
    [InlineData(UserType.life, 29, false)]
    public void A_card_puts_the_yards_time_forward_for_four_weeks(UserType card, int daysHeld, bool passes)
    {
        var heard = new List<YardMediator.MsgKey>();
        MessageCenter.AddMessageListener(typeof(YardMediator).FullName!, message => heard.Add((YardMediator.MsgKey)message.what));
        Records.UserData!.userType = card;
        // Puts the card's start back by whole days of 86400 seconds, so 28 days lie exactly on the
        // last day that passes.
        Records.UserData.vipBeginTimestamp = $"{GameRule.Time.current - (daysHeld * 86400)}";
        Tap(SwitchOn(), "btn_speedUp");
        World.Advance(4.2);
        // The order matters to the check: the television is updated before the time elapses. When
        // the card does not pass, neither message may be sent.
        Assert.Equal(passes ? [YardMediator.MsgKey.Update_TV, YardMediator.MsgKey.TimeElapse] : [], heard);
        if (!passes)
            Tap(Shown<PromptDialog2>(), "btn_ok");

        // After a refusal the television stays open with the card dialog above it, which makes
        // two. After a success the television has closed.
        Assert.Equal(passes ? 0 : 2, Zodizi.BaseDialog.DialogCount);
        Assert.Equal(!passes, IsShown<VipInstructionsController>());
    }

    [Theory]
    [InlineData(false, "complete")]
    [InlineData(true, "skipped")]
    public void The_cafes_own_advert_runs_half_a_minute_unless_it_is_skipped(bool skips, string outcome)
    {
        string heard = "";
        var advert = Popups.ShowLocalADDialog();
        advert.SetOnLocalAdComplete(() => heard += "complete");
        advert.SetOnLocalAdSkip(() => heard += "skipped");
        World.Tick();
        Assert.StartsWith("30s", Words(advert.Object.Need("Frame_Top")));
        World.Advance(28);
        if (skips)
            Tap(advert, "btn_Close");

        // 28 + 4 seconds go past the half minute, so an advert that had been skipped but still ran
        // on would add its completion here.
        World.Advance(4);
        Assert.Equal(outcome, heard);
        Assert.True(advert.IsDestroyed);
    }

    [Fact]
    public void The_prompts_to_watch_tell_their_openers()
    {
        string heard = "";
        int left = Records.PlayerPetShopData!.adCount;
        var gift = Popups.ShowDayGiftAdTipDialog();
        gift.OnConfirmClick(() => heard += "gift");
        Tap(gift, "btn_watch");
        var goods = Popups.ShowWatchPromptDialog();
        goods.SetRefresh(() => heard += " goods");
        Tap(goods, "btn_watch");
        Assert.Equal("gift goods", heard);
        // The gift prompt stays open after its callback, whereas the goods prompt closes itself.
        Assert.False(gift.IsDestroyed);
        Assert.True(goods.IsDestroyed);
        Tap(Popups.ShowVipDialog(), "btn_watch");
        // Reads the saved data back, so the lower count must have been stored. The three taps
        // together take off one.
        Records.LoadPlayerPetShopData();
        Assert.Equal(left - 1, Records.PlayerPetShopData!.adCount);
    }

    private AdPromptDialog2 SwitchOn()
    {
        var television = Popups.ShowADPromptDialog2();
        // Gives the television a second to open before a test taps its buttons.
        World.Advance(1);
        return television;
    }
}
