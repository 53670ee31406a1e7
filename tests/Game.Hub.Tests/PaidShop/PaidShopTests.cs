/*
 * Plays through the hub's shops and checks what each purchase, card, gift code, advert and fund
 * level adds to the bag, and when it can be had again. The tests build a HubStage, open a dialog
 * and act through Take, PayAndClose and CloseRewards, then compare the diamonds, the words on
 * screen and the open dialogs. State lives in the static ProxyCollection, so a stage has to exist
 * before Diamonds or another proxy is read. Days go by through hub.Clock, and World.Advance then
 * gives the dialogs time to follow. Requests answer through callbacks, so the world is advanced
 * before their results are used.
 */
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Names = Dialog3D.Define.UIName;

namespace Game.Tests.Hub;

public sealed class PaidShopTests
{
    private static long Diamonds => ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);

    [Fact]
    public void Diamonds_count_double_once_and_the_purchases_earn_a_step_of_the_ladder_once()
    {
        using var hub = new HubStage(shopLevel: 9, online: true); // too early for the gift that the shop suggests
        long before = Diamonds;
        hub.Tap("btn_stone", 1);
        Assert.Contains("不会扣款", hub.Words);
        Assert.False(IsStepWaiting());

        // The same pack brings 120 the first time and 60 the next day, when the doubling is used
        // up.
        foreach (int count in (int[])[120, 60])
        {
            long owned = Diamonds;
            hub.Take("一小把喵星石");
            Assert.Contains($"{count}", hub.Words);
            hub.PayAndClose();
            Assert.Equal(owned + count, Diamonds);
            Assert.True(IsStepWaiting());
            // One second past the end of the game's day makes the pack available again. The shop
            // stays open meanwhile.
            hub.Clock.Pass(Time.todayRemainTime + 1);
            hub.World.Advance(2);
        }

        hub.PressBack();
        hub.Open(Names.TotalConsume2);

        // Take uses the first active row with the title that still has a button, so the repeated
        // title can reach a second row once the first no longer matches.
        foreach (string step in (string[])["累计充值6元", "累计充值6元", "累计充值30元"])
        {
            hub.Take(step);
            hub.CloseRewards();
        }

        // The packs brought 120 + 60 = 180, which leaves 60 for the three steps of the ladder.
        Assert.Equal(before + 240, Diamonds);
        Assert.False(IsStepWaiting());

        static bool IsStepWaiting() => Activity.CalculateReddot(RedDot.DesktopPlace.Consumption);
    }

    [Fact]
    public void A_month_card_gives_its_daily_reward_once_a_day()
    {
        using var hub = new HubStage(online: true);
        long before = Diamonds;
        hub.Tap("btn_vip", 1);
        hub.Take("月卡");
        hub.PayAndClose();

        // The first pass collects today's reward and the second must find nothing more. The 460
        // below cover the purchase and a single daily reward, so paying twice would exceed them.
        for (int i = 0; i < 2; i++)
        {
            hub.Take("月卡");
            hub.CloseRewards();
        }

        Assert.Equal(before + 460, Diamonds);
        Assert.False(RMB.IsShowVIPCardReddot());
    }

    /// <summary>A card names three things that come at once, and shows what comes each day.</summary>
    [Theory]
    [InlineData("月卡", VipCardType.month, 29)]
    [InlineData("终身卡", VipCardType.life, 100)]
    public void A_card_brings_all_that_it_promises(string name, VipCardType type, int days)
    {
        using var hub = new HubStage(online: true);
        RMBShopCardOutput? card = null;
        RMB.RequestRMBShop(RMBShopType.Card, (groups, _) => card = RMB.GetVIPCardOutput(groups).Find(card => card.vipType == type), false);
        hub.World.Advance(1);
        // Joins all digits of a text into one number, so a text with the digits 3, 0 and 0 gives
        // 300 and each may hold just one amount. The numbers keep the order of the descriptions,
        // which has to match the order of the monies in Purse.
        var promised = card!.descriptionList.Where(text => text.StartsWith("立即"))
            .Select(text => long.Parse(text.Where(char.IsDigit).ToArray()));
        long[] before = Purse();
        hub.Tap("btn_vip", 1);
        hub.Take(name);
        hub.PayAndClose();
        Assert.Equal(promised, Purse().Zip(before, (now, then) => now - then));

        int paid = 0;
        // The month card pays on days 0 to 28 and then gives 0 for the rest of the 100 days, while
        // the other card pays on all of them. The counter catches a reward that comes without
        // diamonds, which the comparison of the bag alone would miss.
        for (int day = 0; day < 100; day++)
        {
            long diamonds = Diamonds;
            paid += FreeRewards.TakeDaily(card).Count > 0 ? 1 : 0;
            Assert.Equal(day < days ? card.rewards.Find(reward => reward.type == GoodsBigType.Money)!.num : 0, Diamonds - diamonds);
            hub.Clock.Pass(Time.TIME_ONE_DAY_HOURS);
        }

        Assert.Equal(days, paid);

        // Diamonds, lottery tickets and cat claw coins, in the order in which the cards promise
        // them. The comparison goes position by position, so reordering this list breaks it.
        static long[] Purse() => [.. new[] { MoneyType.Diamond, MoneyType.LotteryTicket, MoneyType.CatClawCoin }
            .Select(ProxyCollection.bagProxy.GetMoney)];
    }

    [Theory]
    [InlineData(7, 4400)]
    [InlineData(8, 13_300)]
    [InlineData(15, 119_400)]
    public void Gold_that_is_bought_grows_with_the_shop(int shopLevel, long mostGold)
    {
        using var hub = new HubStage(shopLevel: shopLevel, online: true);
        hub.World.Routines.Run(new LoginScene.FollowUpRequests().OtherRequest());
        hub.World.Advance(1);
        long most = 0;
        // Looks through the goods of every pack on the page and keeps the largest amount of the
        // money with id 9. Without an answer the value stays 0 and the test fails.
        RMB.RequestRMBShop(RMBShopType.Gift2, (found, _) => most = found.SelectMany(group => group.dataList)
            .SelectMany(item => item.giftGoodsList).Where(item => item.type == GoodsBigType.Money && item.id == "9")
            .Max(item => (long)item.num), false);
        hub.World.Advance(1);
        Assert.Equal(mostGold, most);
    }

    [Theory]
    [InlineData(RMBShopType.Diamond, "一小把喵星石")]
    [InlineData(RMBShopType.Gift2, "一袋金币", "一袋小鱼干", "一袋纪念币", "一袋金色小鱼干", "一袋爱心")]
    [InlineData(RMBShopType.Lottery, "五张摇奖券")]
    public void Where_nobody_is_charged_there_is_one_small_pack_of_each_money_a_day(RMBShopType page, params string[] packs)
    {
        using var hub = new HubStage(shopLevel: 12, before: SuggestNoGifts, online: true);
        hub.Open(Names.RMBShop, page);

        for (int day = 0; day < 2; day++)
        {
            Assert.DoesNotContain("明天再来", hub.Words);
            foreach (string pack in packs)
            {
                hub.Take(pack);
                hub.PayAndClose();
                // This second Take is not followed by a payment. The pack is used up for today, so
                // no dialog may open over the shop.
                hub.Take(pack);
                Assert.Equal([Names.RMBShop], hub.Dialogs);
            }

            Assert.DoesNotMatch("一大箱|一碗|一罐|三十张", hub.Words);
            // The page stays open over the change of day and is not opened again, so the next
            // round also proves that it refreshes itself.
            hub.Clock.Pass(Time.todayRemainTime + 1);
            hub.World.Advance(2);
        }
    }

    [Fact]
    public void A_clock_that_was_set_back_brings_no_second_pack_and_no_pack_stays_away_for_it()
    {
        using var hub = new HubStage(shopLevel: 12);
        const string Pack = "501";
        // The purchase is counted on day 400 and the clock then returns to day 0. There it still
        // counts as bought today, so no second pack is gained. On day 1 it is forgotten, so the
        // pack need not stay away until day 400 comes round again.
        hub.Clock.Pass(400 * Time.TIME_ONE_DAY_HOURS);
        Pay.CountActivityGiftBuy(Pack);
        hub.Clock.Pass(-400 * Time.TIME_ONE_DAY_HOURS);
        Assert.Equal(1, PaidGifts.BoughtToday(Pack));
        hub.Clock.Pass(Time.TIME_ONE_DAY_HOURS);
        Assert.Equal(0, PaidGifts.BoughtToday(Pack));
    }

    [Fact]
    public void Gifts_leave_the_list_at_their_limit()
    {
        using var hub = new HubStage(shopLevel: 7, online: true);
        hub.World.Routines.Run(new LoginScene.FollowUpRequests().FetchShop());
        hub.World.Advance(1);
        PaidGifts.StartLimitGift();

        // Each gift comes with the number of times it can be bought. With a limit of 2 the page
        // says 2 before the first purchase and 1 before the second, and afterwards the gift is
        // gone from the list.
        foreach (var (shop, gift, limit) in new[] { (RMBShopType.RmbGift, "装修礼包", 1), (RMBShopType.LimitGift, "零食搬家礼包", 2) })
        {
            hub.Open(Names.RmbGift3, shop);
            for (int i = 0; i < limit; i++)
            {
                Assert.Contains($"还可购买{limit - i}次", hub.Words);
                hub.Take(gift);
                hub.PayAndClose();
            }

            Assert.Equal([Names.RmbGift3], hub.Dialogs);
            Assert.DoesNotContain(gift, hub.Words);
            hub.PressBack();
        }

        hub.Open(Names.GiftTip, new GiftTipInput { tipSourceData = ProxyCollection.giftTipSourceProxy.GetData("1") });
        hub.TapSeen("notToday");
        hub.PressBack();
        // Ticking the box and leaving must both be remembered: the tick itself, one closing, and
        // the shop level at that time, which is the 7 that the stage started with.
        var tip = ProxyCollection.rmbGiftProxy.GetGiftTipData("1");
        Assert.True(tip.giftTipChecked);
        Assert.Equal(1, tip.closeCount);
        Assert.Equal(7, tip.lastShopLevel);
    }

    [Theory]
    [InlineData(GiftTipPlace.NoUpgradeMaterials, "材料礼包")]
    [InlineData(GiftTipPlace.NoSnack, "零食礼包")]
    public void A_button_that_names_a_gift_leads_to_it_once_a_day(GiftTipPlace place, string gift)
    {
        using var hub = new HubStage(shopLevel: 10, online: true);
        hub.World.Routines.Run(new LoginScene.FollowUpRequests().FetchShop());
        hub.World.Advance(1);

        // Another gift may be suggested at the same moment.
        ProxyCollection.giftTipSourceProxy.data.datas.RemoveAll(tip => tip.name != gift);

        for (int day = 0; day < 3; day++)
        {
            // Who wants no reminders today has still asked for this one.
            Assert.True(RMB.CheckGiftTip(place));
            hub.World.Advance(1);
            hub.TapSeen("notToday");
            hub.PressBack();
            Assert.True(RMB.CheckGiftTip(place));
            hub.World.Advance(1);
            hub.Take(gift);
            hub.PayAndClose();
            // After the purchase the button has nowhere to lead until the day changes, which the
            // next round relies on.
            Assert.False(RMB.CheckGiftTip(place));
            hub.Clock.Pass(Time.todayRemainTime + 1);
            hub.World.Advance(2);
        }
    }

    [Fact]
    public void Popup_gifts_gifts_of_the_clover_activity_and_the_decoration_card_are_sold_within_their_limits()
    {
        using var hub = new HubStage(shopLevel: 12, online: true);
        hub.World.Routines.Run(new LoginScene.FollowUpRequests().FetchShop());
        hub.World.Advance(1);
        var tip = ProxyCollection.giftTipSourceProxy.GetData("12")!;
        hub.Open(Names.GiftTip, new GiftTipInput { tipSourceData = tip });
        hub.Take("街角的惊喜");
        hub.PayAndClose();
        Assert.Equal(0, PaidGifts.CountLeft(PaidGifts.Find(tip)!));
        // Finding no tip at all gives null here and passes as well. What matters is that the
        // sold-out gift is not suggested again.
        Assert.NotEqual("12", RMB.CheckGiftTip(GiftTipPlace.HaveCoin_UpgradeShop, false)?.id);

        hub.Open(Names.RmbGift3, RMBShopType.Activity);
        hub.Take("幸运花车");
        hub.PayAndClose();
        Assert.DoesNotContain("幸运花车", hub.Words);
        hub.PressBack();

        hub.Open(Names.VIPCard);
        // Take looks for active texts, so the list is moved to the card's entry and given half a
        // second to settle before the card is taken.
        hub.Find("offers").Get<GridView>()!.GoTo(4);
        hub.World.Advance(0.5);
        hub.Take("拼搭卡");
        hub.PayAndClose();
        Assert.True(ProxyCollection.userProxy.isAdornVip);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_decoration_card_says_so_when_the_play_card_has_brought_all_decorations(bool hasPlayCard)
    {
        using var hub = new HubStage(online: true);
        // The card is granted before the dialog opens, so the test covers what the dialog shows on
        // opening and not how it follows a change.
        if (hasPlayCard)
            ProxyCollection.userProxy.SetSpecialCard(SpecialCardType.Play, autosave: true);

        hub.Open(Names.VIPCard);
        hub.Find("offers").Get<GridView>()!.GoTo(4);
        hub.World.Advance(0.5);
        Assert.Equal(hasPlayCard, hub.Words.Contains("畅玩卡已含"));
    }

    [Fact]
    public void Without_a_server_the_shops_say_so_and_close()
    {
        using var hub = new HubStage();
        foreach (string dialog in (string[])[Names.RMBShop, Names.VIPCard, Names.RmbGift3, Names.ExchangeGift])
        {
            hub.Open(dialog);
            // The other three dialogs report the missing server on opening. This one does so once
            // a code is sent, so one has to be entered first.
            if (dialog == Names.ExchangeGift)
                Redeem(hub, "MAOMAO");

            Assert.Contains("连不上", hub.Words);
            hub.PressBack();
            Assert.Empty(hub.Dialogs);
        }
    }

    [Fact]
    public void A_gift_code_pays_once()
    {
        using var hub = new HubStage(online: true);
        long before = Diamonds;
        hub.Open(Names.ExchangeGift);
        // Blanks and small letters must lead to the same code as the plain spelling below. If the
        // two counted as different codes, the bag would gain 100 instead of 50.
        Redeem(hub, " maomao ");
        hub.CloseRewards();
        hub.Open(Names.ExchangeGift);
        Redeem(hub, "MAOMAO");
        Assert.Contains("已经领取过", hub.Words);
        Assert.Equal(before + 50, Diamonds);
    }

    [Fact]
    public void The_television_pays_counts_for_tasks_and_then_waits()
    {
        using var hub = new HubStage();
        long before = Diamonds;
        hub.Open(Names.TvAd);
        hub.Take("喵星石时间");
        hub.TapSeen("btn_play");
        hub.WatchAdvert(6);
        hub.CloseRewards();
        // Straight after an advert the offer is still waiting, so this tap must leave the list as
        // the only dialog. One of the day's three adverts is used, hence 2/3.
        hub.Take("喵星石时间");
        Assert.Equal([Names.TvAd], hub.Dialogs);
        Assert.Contains("今日剩余2/3", hub.Words);
        Assert.Equal(before + 10, Diamonds);
        Assert.Equal(1, ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_Reset_Watch_AD).count);

        // The next advert comes three minutes after the last one.
        foreach (var (wait, dialogs) in new[] { (150, 1), (30, 2) })
        {
            // After 150 seconds the list is still alone, which makes one dialog. Another 30
            // complete the 180 seconds, and the offer opens above it as the second.
            hub.Clock.Pass(wait);
            hub.World.Advance(1.5);
            hub.Take("喵星石时间");
            Assert.Equal(dialogs, hub.Dialogs.Length);
        }
    }

    [Fact]
    public void The_fund_pays_reached_levels_once_and_its_second_side_only_to_owners()
    {
        using var hub = new HubStage(shopLevel: 8, online: true);
        hub.World.Advance(1.5);
        hub.Tap("btn_coinFund", 1);
        hub.Take("免费奖励");
        Assert.True(FreeRewards.FundStates(isPaid: false)[0]);
        // The three refusals have different causes: the first free reward was just taken on
        // screen, the next level is not reached at shop level 8, and the paid side needs the card.
        // Granting the card below therefore opens the paid side of the first level.
        Assert.Empty(FreeRewards.TakeFund(0, isPaid: false));
        Assert.Empty(FreeRewards.TakeFund(1, isPaid: false));
        Assert.Empty(FreeRewards.TakeFund(0, isPaid: true));
        ProxyCollection.userProxy.SetVipCardType(VipCardType.CoinFund, false);
        Assert.NotEmpty(FreeRewards.TakeFund(0, isPaid: true));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_free_side_of_the_fund_ends_with_the_offer_for_players_without_the_card_and_they_are_told(bool hasCard)
    {
        using var hub = new HubStage(shopLevel: 8, online: true,
            before: () => ProxyCollection.userProxy.data.ownedVipCard_coinFund = hasCard);
        hub.World.Advance(1.5);
        hub.Tap("btn_coinFund", 1);
        Assert.Equal(!hasCard, hub.Words.Contains("免费奖励也限时领取"));
        hub.PressBack();
        // Moves the stored time back by five days and leaves the clock alone, so the offer runs
        // out without the other effects of passing days.
        ProxyCollection.yardProxy.data.coinFund_canBuyTime -= 5 * Time.TIME_ONE_DAY_HOURS;
        hub.World.Advance(1.5);
        Assert.Equal(hasCard, hub.Find("btn_coinFund").Active);
    }

    [Fact]
    public void Nothing_leads_to_activities_without_a_screen()
    {
        using var hub = new HubStage(shopLevel: 50, online: true);
        hub.World.Routines.Run(new LoginScene.FollowUpRequests().OtherRequest());
        hub.World.Advance(3);
        Assert.All((string[])["btn_competition", "btn_s1", "btn_workersDay"], button => Assert.False(hub.Find(button).Active));
        hub.Open("ActivityDialog");
        // Finding this entry first shows that the list was filled, as the check below would also
        // pass on an empty dialog.
        Assert.Contains("累计充值", hub.Words);
        Assert.DoesNotMatch("有奖飞盘|新服竞技", hub.Words);
    }

    /// <summary>
    /// Runs before the stage starts, so that no suggested gift opens over the shop and upsets the
    /// exact comparison of open dialogs.
    /// </summary>
    private static void SuggestNoGifts() => ProxyCollection.giftTipSourceProxy.data.datas.Clear();

    /// <summary>
    /// Needs the gift code dialog to be open. The text is put straight into the field, and the tap
    /// on the button sends it.
    /// </summary>
    private static void Redeem(HubStage hub, string code)
    {
        hub.Find("code").Get<InputField>()!.Text = code;
        hub.TapSeen("btn_redeem", 1);
    }
}
