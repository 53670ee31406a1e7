/*
 * Plays the hub's two lotteries, the wheel of FruitMachineUIForm and the lawn of
 * CatTreasureUIForm, mainly through their buttons, and an older wheel through its command. A test
 * opens a dialog on a HubStage, sets balances, taps controls by name and lets time pass, then
 * compares stored counts and money with what is on the screen. The stored data (Machine, Treasure)
 * changes as soon as a draw is made, while the view may follow only when the show or the list of
 * prizes is over, so many tests look at both. The wheel's first draw of the day is free, which is
 * why ticket counts often cover one draw fewer than is made.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using QVFW;
using static Game.Testing.PlayerProgress;
using Channel = ChannelIF.Channel;

namespace Game.Tests.Hub;

public sealed class LotteryDialogTests
{
    /// <summary>
    /// Fetched from the Facade at each use, so no test holds on to the data of another test's
    /// stage.
    /// </summary>
    private static OwnedFruitMachineData Machine => Facade.GetInstance().InstanceProxy<OwnedFruitMachineDataProxy>().data;

    private static OwnedCatTreasureData Treasure => Facade.GetInstance().InstanceProxy<OwnedCatTreasureDataProxy>().data;

    /// <summary>
    /// One draw costs 1 ticket or 60 diamonds, five cost 5 tickets or 260 diamonds, and a refresh
    /// costs 20 diamonds. The two kinds are not mixed: with 4 tickets and 260 diamonds the five
    /// draws take all the diamonds and leave the 4 tickets. With 59 diamonds and no ticket nothing
    /// is drawn or taken.
    /// </summary>
    [Theory]
    [InlineData("RandomButton", 1, 60, false, 1, 0, 60)]
    [InlineData("RandomButton", 0, 60, true, 1, 0, 0)]
    [InlineData("RandomButton", 0, 59, false, 0, 0, 59)]
    [InlineData("fiveRandomButton", 5, 260, false, 5, 0, 260)]
    [InlineData("fiveRandomButton", 4, 260, true, 5, 4, 0)]
    [InlineData("RefreshButton", 1, 20, false, 0, 1, 0)]
    public void After_the_free_draw_the_wheel_takes_tickets_or_else_diamonds(
        string button, int tickets, int diamonds, bool isAsked, int draws, int ticketsLeft, int diamondsLeft)
    {
        using var hub = OpenWheel(special: "");
        hub.TapSeen("RandomButton");
        // Right after the tap the countdown must not start at 00:, and once the show is skipped
        // and the prize closed it reads 23:59, as the next free draw is a day away.
        Assert.DoesNotContain("下次免费 00:", hub.Words);
        hub.TapSeen("SkipButton", 2);
        hub.PressBack();
        Assert.Contains("下次免费 23:59", hub.Words);

        SetMoney(MoneyType.LotteryTicket, tickets);
        SetMoney(MoneyType.Diamond, diamonds);
        // The balances are compared exactly below, so a prize that itself paid out tickets or
        // diamonds would upset the sums. The list has to be changed before the tap draws from it.
        Machine.goodsList.FindAll(prize => prize.goodsId == "1").ForEach(prize => prize.goodsId = "9");
        hub.TapSeen(button);
        if (isAsked)
            hub.TapSeen("btn_right");

        // The free draw counts as well, so five paid draws end at 6.
        Assert.Equal(1 + draws, Machine.openCount);
        Assert.Equal(ticketsLeft, Money(MoneyType.LotteryTicket));
        Assert.Equal(diamondsLeft, Money(MoneyType.Diamond));
    }

    [Fact]
    public void The_button_that_took_tickets_changes_its_colour_and_asks_before_it_takes_diamonds()
    {
        // At 60 diamonds a draw, 200 pay for both draws below: 140 are left after the first and 80
        // after the second.
        const int Diamonds = 200;
        using var hub = OpenWheel(special: "");
        SetMoney(MoneyType.LotteryTicket, 1);
        SetMoney(MoneyType.Diamond, Diamonds);
        Machine.goodsList.FindAll(prize => prize.goodsId == "1").ForEach(prize => prize.goodsId = "9");

        string Colour() => hub.Seen("RandomButton").Get<Image>()!.Source;

        void Draw()
        {
            hub.TapSeen("RandomButton");
            hub.TapSeen("SkipButton");
            hub.PressBack();
            hub.World.Advance(1);
        }

        // The first round is free and keeps the ticket, the second spends it. From then on the
        // button would cost diamonds, and its image must differ.
        Draw();
        string usual = Colour();
        Draw();
        Assert.NotEqual(usual, Colour());

        // This tap only raises the question, so the count stays at 2 and the diamonds at 200.
        // Declining with btn_left draws nothing, and the next tap asks again until btn_right
        // accepts.
        hub.TapSeen("RandomButton");
        Assert.Equal(2, Machine.openCount);
        Assert.Equal(Diamonds, Money(MoneyType.Diamond));
        hub.TapSeen("btn_left");
        hub.TapSeen("RandomButton");
        hub.TapSeen("btn_right");
        Assert.Equal(3, Machine.openCount);
        hub.TapSeen("SkipButton");
        hub.PressBack();
        hub.World.Advance(1);
        // Diamonds have been accepted once, so this round must draw without asking. A new question
        // would leave the count at 3.
        Draw();
        Assert.Equal(4, Machine.openCount);
    }

    [Fact]
    public void The_hubs_counters_wait_for_the_show_of_a_draw_but_not_for_the_wheel_to_close()
    {
        using var hub = OpenWheel(special: "");
        string before = hub.Read("btn_goldCoin");
        hub.TapSeen("RandomButton");
        // Gold is added by hand during the show, so the counter has a change to hold back whatever
        // the wheel gives.
        ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, 700);
        hub.World.Advance(2);
        Assert.Equal(before, hub.Read("btn_goldCoin"));

        // Nothing closes the wheel after the skip: the counter has to catch up while the dialog is
        // still open.
        hub.TapSeen("SkipButton", 4);
        Assert.Equal(Dialog3D.MoneyCostOutput.ToText(Money(MoneyType.Gold)), hub.Read("btn_goldCoin"));
    }

    [Fact]
    public void Who_has_drawn_too_often_today_is_told_before_an_advert()
    {
        using var hub = OpenWheel(special: "");
        // Put far up by hand to stand for a used-up day. The refusal has to come before AdTip
        // opens, or the player would watch an advert for nothing.
        Machine.dailyCount = 1000;
        hub.TapSeen("ADButton");
        Assert.Contains("今日抽奖次数已到达上线", hub.Words);
        Assert.DoesNotContain(Dialog3D.Define.UIName.AdTip, hub.Dialogs);
    }

    [Fact]
    public void A_cat_from_the_exchange_shop_leaves_the_wheel_before_the_next_draw()
    {
        using var hub = OpenWheel(special: "");
        // The cat is picked from the stored board but looked for in the view's list afterwards, so
        // closing the exchange shop has to bring the view up to date.
        string cat = Machine.goodsList.Find(prize => prize.goodsType == GoodsBigType.Cat)!.goodsId;
        hub.TapSeen("ExchangeButton");
        ProxyCollection.bagProxy.BuyCat(cat);
        hub.PressBack();
        var shown = Facade.GetInstance().InstanceProxy<FruitMachineViewDataProxy>().data.goodsList;
        Assert.DoesNotContain(shown, prize => prize.goodsType == GoodsBigType.Cat && prize.id == cat);
    }

    [Fact]
    public void The_wheel_counts_what_was_bought_for_it_when_the_shop_closes()
    {
        using var hub = new HubStage();
        hub.Open("FruitMachineUIForm");
        hub.Open("RMBShopDialog");
        // Changed while the shop lies over the wheel, so the counters are right only if they are
        // read again when it closes. Twelve tickets cover five draws, so their button shows the
        // price in tickets, 5.
        SetMoney(MoneyType.LotteryTicket, 12);
        SetMoney(MoneyType.Diamond, 77);
        hub.PressBack();
        Assert.Equal("77", hub.Read("btn_diamond"));
        Assert.Equal("12", hub.Read("btn_ticket"));
        Assert.Equal("5", hub.Seen("fiveRandomButton/price/Text").Get<Text>()!.Text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_draw_locks_the_buttons_of_its_layout_and_only_the_usual_one_can_be_skipped(bool isA)
    {
        using var hub = OpenWheel(special: "");
        SetMoney(MoneyType.LotteryTicket, 9);
        var proxy = Facade.GetInstance().InstanceProxy<FruitMachineViewDataProxy>();
        proxy.data.isA = isA;
        // Sent again so that the open dialog takes over the changed layout flag.
        proxy.UpdateFruitMachineViewData(proxy.data, "FruitMachine_InitData");
        hub.TapSeen("RandomButton", 0.1);
        // This tap and the next fall into the running show. Nine tickets could pay for them, so
        // only the lock keeps the count at 1.
        hub.TapSeen("fiveRandomButton", 1);
        hub.TapSeen("RandomButton");
        Assert.Equal(1, Machine.openCount);
        Assert.Equal(!isA, hub.Find("SkipButton").Active);
        Assert.Equal(isA, hub.Find("bottomPanelA").Active);
    }

    [Fact]
    public void Whoever_is_in_a_hurry_can_skip_each_draw_at_once()
    {
        using var hub = OpenWheel(special: "");
        // The free draw and two tickets pay for the three rounds.
        SetMoney(MoneyType.LotteryTicket, 2);

        for (int draws = 0; draws < 3; draws++)
        {
            hub.TapSeen("RandomButton", 0.2);
            hub.TapSeen("SkipButton");
            Assert.Contains(nameof(GetRewardUIForm), hub.Dialogs);
            hub.PressBack();
        }
    }

    [Theory]
    [InlineData(Channel.iOS, true)]
    [InlineData(Channel.PC, false)]
    public void The_light_stops_on_the_prize_and_the_dialog_stays_until_it_has(Channel store, bool isRatingAsked)
    {
        using var hub = OpenWheel(special: "1");
        // The channel decides what follows the cat's card: iOS brings RateAppDialog, PC doesn't.
        SysConfig.SysChannel = store;
        // The list is taken before the draw, so the index of the light is looked up in the board
        // that was drawn from, even if Machine gets another one.
        var board = Machine.goodsList;
        hub.TapSeen("RandomButton");
        // Neither back nor CloseButton may end the dialog while the light runs. Eight seconds
        // later it is still there, with the cat's card beside it.
        hub.PressBack();
        hub.TapSeen("CloseButton", 8);
        Assert.Equal(["FruitMachineUIForm", "NewCatDialog"], hub.Dialogs.Order());
        // Single also fails when no place or more than one is lit. The index of the lit place must
        // lead to the cat the player received last.
        var lit = hub.Find("FruitMachine").Get<FruitMachine>()!.Places.Index()
            .Single(place => place.Item.Need<Image>("light").Tint.Alpha > 0);
        Assert.Equal(board[lit.Index].goodsId, ProxyCollection.bagProxy.data.ownedCat.datas[^1].id);
        hub.PressBack();
        Assert.Equal(isRatingAsked, hub.Dialogs.Contains("RateAppDialog"));
        if (isRatingAsked)
            hub.PressBack();

        hub.TapSeen("CloseButton");
        Assert.Empty(hub.Dialogs);
    }

    /// <summary>
    /// Winning draws 1 and 2 show two cards when the show is watched, but only one when it is
    /// skipped.
    /// </summary>
    [Theory]
    [InlineData("1,2", false, 2)]
    [InlineData("1,2", true, 1)]
    [InlineData("3", false, 1)]
    public void Five_draws_present_their_cats_once_and_end_with_all_prizes(string special, bool skips, int presented)
    {
        using var hub = OpenWheel(special);
        SetMoney(MoneyType.LotteryTicket, 5);
        hub.TapSeen("fiveRandomButton");
        if (skips)
            hub.TapSeen("SkipButton");

        int cards = 0;
        // Each second may bring a card, which is counted and closed so that the show can go on.
        // The loop ends with the list of prizes, or after 30 seconds so that a stuck show can't
        // hang the test.
        for (int second = 0; second < 30 && !hub.Dialogs.Contains(nameof(GetRewardUIForm)); second++)
        {
            hub.World.Advance(1);
            if (!hub.Dialogs.Contains("NewCatDialog"))
                continue;

            cards++;
            hub.PressBack();
        }

        hub.World.Advance(2);
        Assert.Equal(presented, cards);

        // The wheel is laid out anew when the player has seen the prizes.
        var wheel = Facade.GetInstance().InstanceProxy<FruitMachineViewDataProxy>().data;
        Assert.Contains(wheel.goodsList, prize => KVX.Rule.Gift.IsOwned(prize.goodsType, prize.id));
        // The list holds all five prizes, the cats that had their own cards included.
        Assert.Equal(5, hub.Find("ScrollView_TopToBottom").Get<GridView>()!.Count);
    }

    /// <summary>The board changes and the player is asked for a rating when the list of prizes closes, not already under it.</summary>
    [Fact]
    public void A_big_draw_ends_with_its_list_of_prizes()
    {
        using var hub = OpenWheel(special: "1");
        SysConfig.SysChannel = Channel.iOS;
        SetMoney(MoneyType.LotteryTicket, 5);
        hub.TapSeen("fiveRandomButton");
        var proxy = Facade.GetInstance().InstanceProxy<FruitMachineViewDataProxy>();
        // A new layout replaces the whole data object, so comparing references tells whether it
        // has happened. The first press of back closes the cat's card and the second the list;
        // only the second may change the object.
        var drawn = proxy.data;
        hub.TapSeen("SkipButton");
        hub.PressBack();
        Assert.Contains(nameof(GetRewardUIForm), hub.Dialogs);
        Assert.Same(drawn, proxy.data);
        hub.PressBack();
        Assert.NotSame(drawn, proxy.data);
        Assert.Contains("RateAppDialog", hub.Dialogs);
    }

    [Theory]
    [InlineData("FruitMachineUIForm", false)]
    [InlineData("CatTreasureUIForm", false)]
    [InlineData("CatTreasureUIForm", true)]
    public void An_advert_pays_for_a_draw_and_the_next_has_to_wait(string lottery, bool isFreeOfAdverts)
    {
        using var hub = new HubStage(before: () => ProxyCollection.userProxy.data.ownedVipCard_ad = isFreeOfAdverts);
        hub.Open(lottery);
        hub.TapSeen("ADButton");

        // Without the card the player has to start the advert and watch it; with it the tap on
        // ADButton draws at once.
        if (!isFreeOfAdverts)
        {
            hub.TapSeen("btn_play");
            hub.WatchAdvert(6);
        }

        // The lottery that wasn't opened stays at 0, so the sum serves both.
        Assert.Equal(1, Machine.openCount + Treasure.openCount);
        hub.World.Advance(10);
        hub.PressBack();
        // Ten seconds after the draw the tap opens nothing and the words tell the player to wait.
        // After 300 more the next advert is on offer, with 4 of 5 left.
        hub.TapSeen("ADButton");
        Assert.Equal([lottery], hub.Dialogs);
        Assert.Contains("后再来", hub.Words);
        hub.World.Advance(300);
        Assert.Contains("今日剩余4/5", hub.Words);
    }

    [Fact]
    public void An_advert_that_is_closed_early_pays_for_no_draw()
    {
        using var hub = new HubStage();
        hub.Open("FruitMachineUIForm");
        hub.TapSeen("ADButton");
        hub.TapSeen("btn_play");
        // One second is too short, where the test above watches for six.
        hub.WatchAdvert(1);
        Assert.Equal(0, Machine.openCount);
    }

    [Theory]
    [InlineData("FruitMachineUIForm", 0, "后再来")]
    [InlineData("FruitMachineUIForm", 3, "今日剩余3/5")]
    [InlineData("CatTreasureUIForm", 0, "后再来")]
    [InlineData("CatTreasureUIForm", 3, "今日剩余3/5")]
    public void Midnight_brings_new_adverts_to_an_open_lottery(string lottery, int left, string before)
    {
        using var hub = new HubStage(hour: 23);
        hub.Open(lottery);
        // Closed before the counts are changed, so that the second opening starts from them. Both
        // lotteries get the same values, though only one is shown.
        hub.PressBack();
        (Machine.adCount, Machine.lastAdTime) = (left, KVX.Rule.Time.currentStamp);
        (Treasure.adCount, Treasure.lastAdTime) = (left, KVX.Rule.Time.currentStamp);
        hub.Open(lottery);
        // One second later it is still the old day, and 15 more lead to 00:00:06. The dialog stays
        // open throughout, so it has to notice the new day by itself.
        hub.Clock.PassUntil(23, 59, 50);
        hub.World.Advance(1);
        Assert.Contains(before, hub.Words);
        hub.World.Advance(15);
        Assert.Contains("今日剩余5/5", hub.Words);
    }

    [Fact]
    public void A_lottery_that_is_opened_on_the_stroke_of_midnight_gets_them_as_well()
    {
        using var hub = new HubStage(hour: 23);
        (Treasure.adCount, Treasure.lastAdTime) = (0, KVX.Rule.Time.currentStamp);
        // The day changes before the dialog opens, so there is no change for it to witness; it
        // must compare the stamp from 23 o'clock with the present.
        hub.Clock.PassUntil(hour: 0);
        hub.Open("CatTreasureUIForm");
        hub.World.Advance(2);
        Assert.Contains("今日剩余5/5", hub.Words);
    }

    [Fact]
    public void An_advert_that_ends_after_midnight_is_the_first_of_the_new_day()
    {
        using var hub = new HubStage(hour: 23);
        hub.Open("CatTreasureUIForm");
        (Treasure.adCount, Treasure.lastAdTime) = (1, KVX.Rule.Time.currentStamp);
        // One advert was left yesterday. The new day must first restore 5, from which this draw
        // takes one; without that the count would fall to 0.
        hub.Clock.PassUntil(0, 0, 2);
        Facade.GetInstance().SendCommand("CatTreasure_Random", 0);
        Assert.Equal(4, Treasure.adCount);
    }

    [Fact]
    public void The_lawn_is_dug_up_place_by_place_and_then_laid_out_anew()
    {
        using var hub = new HubStage();
        hub.Tap("btn_activity", 1);
        hub.TapSeen("CatLuck");
        var lawn = hub.Find("CatTreasure").Get<CatTreasure>()!;
        // The lawn has 19 places. After 15 only 4 are left, so the fourth tap for five digs
        // nothing and single digs have to finish it. The 19th dig empties the lawn and lays it out
        // anew, hence the 0 at the end.
        foreach (var (button, dug) in ((string, int)[])[("fiveRandomButton", 5), ("fiveRandomButton", 10),
            ("fiveRandomButton", 15), ("fiveRandomButton", 15),
            ("RandomButton", 16), ("RandomButton", 17), ("RandomButton", 18), ("RandomButton", 0)])
        {
            // Filled up before each tap, so a lack of coins can't be why a dig fails.
            SetMoney(MoneyType.CatClawCoin, 5);
            hub.TapSeen(button, 12);
            if (hub.Dialogs.Contains(nameof(GetRewardUIForm)))
                hub.PressBack();

            Assert.Equal(dug, lawn.Places.Count(place => place.Need("highLight").Active));
        }

        Assert.Equal(19, Treasure.openCount);

        // Five digs cost 5 coins, so with 3 in hand the words name the missing 2.
        SetMoney(MoneyType.CatClawCoin, 3);
        Assert.Contains("还差2枚", hub.Words);

        // Marks a place on the new lawn, so that the thirty days below have something to clear
        // while the dialog stays open.
        hub.TapSeen("RandomButton", 12);
        if (hub.Dialogs.Contains(nameof(GetRewardUIForm)))
            hub.PressBack();

        hub.Clock.Pass(30 * 86400);
        hub.World.Advance(3);
        Assert.DoesNotContain(lawn.Places, place => place.Need("highLight").Active);
    }

    [Fact]
    public void Whoever_leaves_while_the_cat_searches_sees_the_prize_first()
    {
        using var hub = new HubStage();
        hub.Open("CatTreasureUIForm");
        SetMoney(MoneyType.CatClawCoin, 1);
        hub.TapSeen("RandomButton");
        // Back during the search brings the prize forward and leaves the lawn open. Two more
        // presses close first the prize, then the lawn.
        hub.PressBack();
        Assert.Contains(nameof(GetRewardUIForm), hub.Dialogs);
        hub.PressBack();
        hub.PressBack();
        Assert.Empty(hub.Dialogs);
    }

    [Fact]
    public void Coins_under_the_lawn_are_counted_when_the_cat_has_found_them()
    {
        using var hub = new HubStage();
        hub.Open("CatTreasureUIForm");
        SetMoney(MoneyType.CatClawCoin, 5);
        // With each prize worth 3 coins the result doesn't depend on luck: 5 - 1 + 3 = 7 are
        // stored at once, while the counter shows 4 until the search is over.
        foreach (var prize in Treasure.goodsList)
            (prize.goodsType, prize.goodsId, prize.count) = (GoodsBigType.Money, "8", 3);

        hub.TapSeen("RandomButton");
        Assert.Equal(7, Money(MoneyType.CatClawCoin));
        Assert.Equal("4", hub.Seen("btn_money/Text").Get<Text>()!.Text);
        hub.TapSeen("SkipButton");
        Assert.Equal("7", hub.Seen("btn_money/Text").Get<Text>()!.Text);
    }

    /// <summary>
    /// Payment 0 takes 5 tickets and payment 1 takes 260 diamonds. One short of either, the command
    /// refuses, takes nothing and names what is lacking; it doesn't turn to the other kind.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 260, 0, 260, "")]
    [InlineData(0, 4, 260, 4, 260, "抽奖券不够")]
    [InlineData(1, 5, 260, 5, 0, "")]
    [InlineData(1, 5, 259, 5, 259, "喵星石不够")]
    public void The_old_wheel_gives_what_luck_allows_and_some_prizes_only_once(
        int payment, int tickets, int diamonds, int ticketsLeft, int diamondsLeft, string refusal)
    {
        using var hub = new HubStage();
        SetMoney(MoneyType.LotteryTicket, tickets);
        SetMoney(MoneyType.Diamond, diamonds);
        SetMoney(MoneyType.CatClawCoin, 0);
        var wheel = KVX.Rule.Wheel.CheckWheelData();
        // Prize 8 may be won once: it comes first, is marked isBuy and leaves the other four draws
        // to prize 7. Its 10 coins make up the whole balance, which was set to 0 for that. The
        // four wins of prize 7, with a luckyVal of 1 each, match the final luckyValue of 4.
        wheel.goodsList =
        [
            new() { goodsType = GoodsBigType.Money, goodsId = "7", count = 1, luckyVal1 = 1, luckyVal2 = 1, power1 = 9, power2 = 9 },
            new() { goodsType = GoodsBigType.Money, goodsId = "8", count = 10, power1 = 1, power2 = 1, type = 1, costLucky = 2 },
        ];
        Facade.GetInstance().SendDisposableCommand<FiveWheelRandomCommand>(payment);
        hub.World.Advance(1);
        bool isPaid = refusal == "";
        var shown = Facade.GetInstance().InstanceProxy<WheelViewDataProxy>().data;
        Assert.Equal(ticketsLeft, Money(MoneyType.LotteryTicket));
        Assert.Equal(diamondsLeft, Money(MoneyType.Diamond));
        Assert.Equal(isPaid ? 10 : 0, Money(MoneyType.CatClawCoin));
        Assert.Equal(isPaid ? ["8", "7", "7", "7", "7"] : [], shown.randomResult.Select(prize => prize.id));
        Assert.Equal(isPaid, wheel.goodsList[1].isBuy);
        Assert.Equal(isPaid ? 4 : 0, wheel.luckyValue);
        Assert.Contains(refusal, hub.Words);
    }

    [Theory]
    [InlineData(GuideType.FruitMachine, 3)]
    [InlineData(GuideType.CatTreasure, 4)]
    public void A_guide_leads_to_the_first_draw(GuideType guide, int steps)
    {
        // The shop is at the guide's own level and the other guides are finished, so this one is
        // due. The coin pays for the dig; the wheel's first draw is free.
        using var hub = new HubStage(shopLevel: GuideConfig.LevelOf(guide), guides: true, before: () =>
        {
            SetMoney(MoneyType.CatClawCoin, 1);
            FinishGuides(but: guide);
        });
        for (int i = 0; i < steps; i++)
        {
            Assert.Equal(guide, GuideCommand.GetCurrentGuide());
            hub.World.Advance(4);
            // The pattern is true for a missing hole as well as an empty one. The first step has
            // no opening in the shade and is tapped away on the Bubble; later steps have one, and
            // the tap goes to the guide's click area.
            Assert.Equal(i == 0, hub.Find("Shade").Get<GuideShade>()!.Hole is not { IsEmpty: false });
            hub.TapWorld(i == 0 ? "Bubble" : "GuideUIForm(Clone)/click", 1);
        }

        Assert.Equal(GuideType.None, GuideCommand.GetCurrentGuide());
        Assert.Equal(1, Machine.openCount + Treasure.openCount);
    }

    /// <param name="special">The draws that win a cat.</param>
    private static HubStage OpenWheel(string special)
    {
        var hub = new HubStage();
        hub.Tap("btn_LuckWheel", 1);
        // Set after the dialog is opened but before a draw is made. The numbers are counted from
        // the first draw, the free one included: "1,2" becomes "1,2,999", and no test comes near
        // draw 999.
        Machine.openCountStr = special + (special == "" ? "999" : ",999");
        Machine.typeStr = "1,1,1";
        return hub;
    }

    /// <summary>
    /// Narrowed to int to match the numbers in the test rows; the balances used here are small.
    /// </summary>
    private static int Money(MoneyType type) => (int)ProxyCollection.bagProxy.GetMoney(type);
}
