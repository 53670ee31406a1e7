/*
 * Checks the hall's shops, packs, cards and power bottles from the tap to the saved result. A test
 * usually sets the purse or the bag, opens a dialog through Popups, taps a button, calls Pay where
 * money is asked, and then compares stars, coins, goods and the words shown. The player begins
 * with 96 stars and 12,800 coins, on which the expected sums are built. Limited offers are noted
 * through GameRule.Order.SaveLimitGoods, and tests move the note's timestamp to let a period run
 * out.
 */
using ClientDefine;
using Engine;
using Gallery;
using KVX;
using Review;

namespace Game.Tests.Hall;

public sealed class HallShopTests : ShopStage
{
    [Fact]
    public void Every_offer_has_a_price_a_number_of_its_own_and_pictures()
    {
        Assert.Distinct(ShopOffers.All.Select(offer => offer.goodsId));
        Assert.All(ShopOffers.All, offer =>
        {
            // Exactly one of the two prices must be set, money or stars: the check fails when both
            // are positive and when neither is.
            Assert.True(offer.newPrice > 0 != offer.starsnum > 0);
            // The two lists are read in step, the number at an index belonging to the id at the
            // same index.
            Assert.Equal(offer.rewardIds.Count, offer.rewardNums.Count);
            Assert.NotNull(offer.Picture());
            Assert.All(offer.Rewards(), reward => Assert.NotNull(reward.Ware!.PictureOf(reward.Id)));
        });
    }

    [Fact]
    public void The_material_shop_leads_back_to_the_house_at_once()
    {
        World.Scenes.LoadNow("MaterialShopScene");
        World.Advance(0.5);
        TapNow(World.Find("Canvas/UI/Frame_top/btn_back")!);
        Assert.Equal("ZodiziHouseScene", World.Scenes.Active.Name);
        // The scene that was left has to be remembered as well as the new one loaded.
        Assert.Equal("MaterialShopScene", GameManager.Instance.OldSceneName);
    }

    [Fact]
    public void A_limited_offer_makes_room_for_the_next_and_its_contents_are_shown_one_by_one()
    {
        var shop = Popups.ShowGameShopDialog2();
        World.Tick();
        Assert.Equal("双倍星星 60 送60 ￥12 ￥6 5 折 限购1次", Words(shop.giftItemContent.Children[0]));
        Tap(shop, "detailBtn");
        Pay();
        // The pack holds 60 stars and 60 more as a present: 96 + 120 = 216.
        Assert.Equal("216", Words(shop.Object.Need("Frame_Top")));
        // The bought offer is used up, so the next one moves to the first place in the list.
        Assert.StartsWith("双倍星星 300", Words(shop.giftItemContent.Children[0]));

        var success = Shown<BuySuccessGiftDialog>();
        // The back key comes while the contents are still appearing. The dialog must survive it,
        // and the button to accept is not there yet.
        PressBack();
        Assert.DoesNotContain("收下", Words(success.Object));
        World.Advance(2);
        // The two lots of 60 stars are listed apart and not added up.
        Assert.Equal("购买成功 60 星星 60 星星 收下", Words(success.Object));
        Tap(success, "btn_close");
        Assert.True(success.IsDestroyed);
    }

    /// <summary>
    /// A lack of 600 is just covered by the small pack, and one coin more calls for the large one.
    /// At 12,001 no pack is enough, so the largest is named with a different wording.
    /// </summary>
    [Theory]
    [InlineData(600, "早安礼包", "就有 600")]
    [InlineData(601, "店长礼包", "就有 12000")]
    [InlineData(12_001, "店长礼包", "也有 12000")]
    public void Who_lacks_coins_is_led_to_the_pack_that_holds_them(int missing, string pack, string way)
    {
        Player.allIncome = 0;
        var shop = PropShopDialog1.Open(EmailRewardType.Coin);
        Shortage.TellOfCoins(shop, missing);
        World.Advance(0.5);
        Assert.Contains($"还差 {missing} 金币", Words(shop.Object));
        Assert.Contains($"{pack}里{way}", Words(shop.Object));
        Tap(shop, "btn_star");
        Assert.Contains(pack, Words(Shown<GameShopDialog2>().Object));
    }

    [Fact]
    public void A_pack_is_named_again_once_it_is_back()
    {
        // The price lies 20 above what the player has, so the shortage is 20 stars, which the
        // smallest pack covers exactly.
        int price = Player.allStar + 20;
        Assert.Contains("早安礼包里就有 20 颗", Shortage.OfStars(price));
        // Noting the purchase uses up this pack's limit, so the advice moves on to the next pack
        // that holds enough.
        GameRule.Order.SaveLimitGoods(ObjectJson.Write(HallShopSamples.Offer("101")));
        Assert.Contains("双倍星星里就有 120 颗", Shortage.OfStars(price));
        // With the purchase dated yesterday the daily limit is over and the first pack is named
        // again.
        Records.LimitGoodsData!.limitGoodsList.Single().timestamp = Yesterday;
        Assert.Contains("早安礼包里就有 20 颗", Shortage.OfStars(price));
    }

    [Fact]
    public void A_card_whose_purchase_was_taken_up_later_is_shown_itself()
    {
        var success = Popups.ShowBuySuccessGiftDialog();
        // The offer is given to the dialog directly, with no shop open and no payment made in this
        // test.
        success.InitData(HallShopSamples.Offer("401"));
        World.Advance(3);
        Assert.Contains("喵饭卡", Words(success.Object));
    }

    [Fact]
    public void The_last_pack_is_reached_by_scrolling_and_all_it_holds_is_delivered()
    {
        int tickets = Player.bag.ownedTakeoutTicket;
        int food = Owned(Player.bag.ownedCatFood, "6");
        var shop = Popups.ShowGameShopDialog2();
        World.Advance(0.5);
        // The last pack lies below the visible part, so the list is scrolled before its button is
        // tapped.
        shop.Object.Need<ScrollView>("giftPanel").ScrollToEnd();
        var pack = shop.giftItemContent.Children[^1];
        Assert.Equal("店长礼包 600 12000 3 5 5 ￥80 ￥68 8 .5折 每月限购1次", Words(pack));
        TapOn(pack.Need("buttonPanel/detailBtn"));
        Pay();
        // 96 + 600 stars, and below it 12,800 + 12,000 coins.
        Assert.Equal(696, Player.allStar);
        Assert.Equal(24_800, Player.allIncome);
        Assert.Equal(tickets + 5, Player.bag.ownedTakeoutTicket);
        Assert.Equal(food + 5, Owned(Player.bag.ownedCatFood, "6"));
    }

    /// <summary>
    /// Offer 101 is back after 1 day, 102 after 7 and 104 after 30; the row a day earlier shows
    /// that it is still withheld. Offer 103 allows more than one purchase and so remains on the
    /// same day.
    /// </summary>
    [Theory]
    [InlineData("101", 1, 0, false)]
    [InlineData("101", 1, 1, true)]
    [InlineData("103", 1, 0, true)]
    [InlineData("102", 1, 6, false)]
    [InlineData("102", 1, 7, true)]
    [InlineData("104", 1, 29, false)]
    [InlineData("104", 1, 30, true)]
    public void A_pack_is_back_when_its_period_is_over(string id, int times, int daysAgo, bool isOffered)
    {
        var offer = HallShopSamples.Offer(id);
        for (int i = 0; i < times; i++)
            GameRule.Order.SaveLimitGoods(ObjectJson.Write(offer));

        // Single also demands that the purchases of one offer share one record. Its date is then
        // moved back by whole days.
        Records.LimitGoodsData!.limitGoodsList.Single().timestamp = $"{GameRule.Time.current - (daysAgo * 86400)}";
        var shop = Popups.ShowGameShopDialog2();
        World.Tick();
        Assert.Equal(isOffered, Words(shop.Object).Contains(offer.name));
    }

    [Fact]
    public void Who_has_bought_all_is_told_so()
    {
        foreach (var offer in ShopOffers.OnSale(RMBShopType.Star, RMBShopType.Gift))
            for (int i = 0; i < offer.limit_times; i++)
                GameRule.Order.SaveLimitGoods(ObjectJson.Write(offer));

        GameRule.Order.SaveLimitGoods(ObjectJson.Write(HallShopSamples.Offer("202")));
        var shop = Popups.ShowGameShopDialog2();
        World.Tick();
        Assert.Empty(shop.giftItemContent.Children);
        Assert.Contains("好东西都被你带走啦", Words(shop.Object));
    }

    [Fact]
    public void The_first_shop_has_a_page_for_coins()
    {
        var shop = Popups.ShowGameShopDialog();
        World.Tick();
        Assert.Equal("x180 x10 x5 x5 x3 原价:￥24 ￥18 7 折", Words(shop.giftItemContent.Children[1]).TrimEnd());
        TapOn(shop.coinBtn.Object);
        Assert.False(shop.giftPanel.Active);
        // The gift page is hidden by now, so this tap reaches a coin pack: 12,800 + 6,000 =
        // 18,800.
        Tap(shop, "detailBtn");
        Pay();
        Assert.Equal(18_800, Player.allIncome);
        Assert.Equal(4, shop.coinItemContent.Children.Count);
    }

    [Fact]
    public void The_second_shop_ends_a_period_for_all_its_offers_at_once()
    {
        string today = GameRule.Time.currentStamp;
        // Only the day has run out. The week's stamp is today's and the month's has not been set,
        // so each period can be seen to act alone.
        Player.shopDayTimestamp = Yesterday;
        Player.shopWeekTimestamp = today;
        foreach (string id in new[] { "101", "102", "102", "102" })
            GameRule.Order.SaveLimitGoods(ObjectJson.Write(HallShopSamples.Offer(id)));

        var shop = Popups.ShowGameShopDialog1();
        World.Tick();
        // The daily offer's record stays in the list with its count at 0, while the weekly offer
        // keeps its 3 purchases.
        Assert.Equal([0, 3], Records.LimitGoodsData!.limitGoodsList.Select(record => record.count));
        Assert.Equal(today, Player.shopDayTimestamp);
        Assert.Equal(today, Player.shopWeekTimestamp);
        // Opening this shop leaves the month's empty stamp as it is.
        Assert.Equal("", Player.shopMonthTimestamp);
        Assert.StartsWith("早安礼包 x20 600 x3 0.5h", Words(shop.giftItemContent.Children[0]));
        Assert.StartsWith("闯关礼包", Words(shop.giftItemContent.Children[1]));
    }

    /// <summary>
    /// Ten stars buy 1,000 coins. With the line cut neither purse changes, and with 9 stars the
    /// shop for stars opens instead.
    /// </summary>
    [Theory]
    [InlineData(10, true, 0, 13_800)]
    [InlineData(10, false, 10, 12_800)]
    [InlineData(9, true, 9, 12_800)]
    public void Coins_cost_stars_and_who_has_too_few_is_led_to_them(int stars, bool isOnline, int starsLeft, int coins)
    {
        Player.allStar = stars;
        // Every request is cut in the row that is not online, so the exchange must not be booked
        // on the client alone.
        Cut(_ => !isOnline);
        Tap(Popups.ShowRechargePromptDialog(), "btn_buy");
        var shop = Shown<PropShopDialog1>();
        int refreshed = 0;
        shop.SetCallBackRefresh(() => refreshed++);
        TapFirstRow(shop);
        Assert.Equal(starsLeft, Player.allStar);
        Assert.Equal(coins, Player.allIncome);
        // The form below is told to refresh only when the exchange went through, and then once.
        Assert.Equal(starsLeft == 0 ? 1 : 0, refreshed);

        // The purse of the shop that opens above it takes its place.
        Assert.Equal(stars < 10 ? "" : $"{coins} {starsLeft}", Words(shop.Object.Need("Frame_Top")));
        Assert.Equal(starsLeft == 0, IsShown<masterGameGiftDialog>());
        Assert.Equal(stars < 10, IsShown<GameShopDialog2>());
    }

    [Fact]
    public void A_fault_after_the_exchange_does_not_tell_that_no_stars_were_taken()
    {
        Player.allStar = 10;
        Tap(Popups.ShowRechargePromptDialog(), "btn_buy");
        var shop = Shown<PropShopDialog1>();
        // The callback fails after the stars and coins have been booked. The exchange must stand,
        // and no prompt may claim otherwise.
        shop.SetCallBackRefresh(() => throw new InvalidOperationException("The form below has gone"));
        using var log = Engine.Log.Capture();
        TapFirstRow(shop);
        Assert.Equal(0, Player.allStar);
        Assert.Equal(13_800, Player.allIncome);
        Assert.False(IsShown<PromptDialog>());
    }

    [Fact]
    public void Helpers_and_rounds_are_sold_for_money()
    {
        int before = Owned(Player.bag.ownedGoods, "3");
        var shop = Popups.ShowPropShopDialog();
        shop.InitData(EmailRewardType.Goods, "3");
        Assert.Equal("点一滴\n让一份材料升上一级", Words(shop.Object.Need("Frame/goodPanel")));
        // Only visible buttons are counted, so that one offer fewer can be seen when the shop is
        // opened again.
        int offers = shop.Object.Need<ListView>("Frame/goodsPanel").Object.GetAllBelow<Button>(hidden: false).Count;
        BuyFirstAndLeave(shop);
        var again = Popups.ShowPropShopDialog();
        again.InitData(EmailRewardType.Goods, "3");
        Assert.Equal(offers - 1, again.Object.Need<ListView>("Frame/goodsPanel").Object.GetAllBelow<Button>(hidden: false).Count);
        again.Dismiss();
        BuyFirstAndLeave(Popups.ShowBuyPropertyDialog());
        // Both purchases are added up here, one from each dialog: five helpers in all, and 3,000
        // coins on top of 12,800.
        Assert.Equal(before + 5, Owned(Player.bag.ownedGoods, "3"));
        Assert.Equal(15_800, Player.allIncome);

        void BuyFirstAndLeave(Zodizi.BaseDialog seller)
        {
            TapFirstRow(seller);
            Pay();
            // The success dialog lies above the seller and has to go before the seller's own close
            // button is tapped.
            Shown<BuySuccessGiftDialog>().Dismiss();
            Tap(seller, "btn_close");
            Assert.True(seller.IsDestroyed);
        }
    }

    [Fact]
    public void The_special_offer_is_noted_as_seen_and_goes_when_it_is_bought()
    {
        int heard = 0, bottles = Owned(Player.bag.ownedPowerBottles, "16");
        var popup = Popups.ShowSpecailShopDialog();
        popup.InitData(HallShopSamples.Offer("302"));
        popup.SetSpecialShopState(() => heard++);
        Assert.Equal("今日特惠 2.5 折 x30 x500 x2 0.5h 原价12元 ￥3 这里的一切都免费，不会扣款", Words(popup.Object));
        Tap(popup, "btn_buy");
        // The offer counts as seen from the tap on, before anything is paid.
        Assert.Equal(1, Player.specailShop);
        Pay();
        Assert.Equal(1, heard);
        Assert.True(popup.IsDestroyed);
        Assert.Equal(1, GameRule.Order.GetLimitGoodsInfoByType(RMBShopType.Daily)!.count);
        // The contents are booked as the words list them: 96 + 30 stars, 12,800 + 500 coins, half
        // an hour as 1,800 seconds and two bottles.
        Assert.Equal(126, Player.allStar);
        Assert.Equal(13_300, Player.allIncome);
        Assert.Equal(1800, Player.infinateTimeLength);
        Assert.Equal(bottles + 2, Owned(Player.bag.ownedPowerBottles, "16"));
    }

    /// <summary>
    /// After the first bottle 25 points are missing. The point under way needs 200 seconds and the
    /// other 24 take 300 each: 7,200 + 200 = 7,400 seconds, or 02:03:20.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 0, "5/30 02:03:20 后体力回满")]
    [InlineData(25, 30, 0, "30/30 体力满满，去开店吧！")]
    [InlineData(30, 30, 1, "30/30 体力满满，去开店吧！")]
    public void A_bottle_fills_up_to_thirty_and_none_is_wasted_on_a_full_bar(int power, int after, int bottlesLeft, string told)
    {
        Player.power = power;
        Player.bag.ownedPowerBottles = [new() { id = "16", count = 1 }];
        Records.GameCache!.TimerCacheData!.zodiziHouseTime = 200;
        Records.SavePlayerData();
        var popup = Popups.ShowReplenishEnergyDialog();
        Tap(popup, "btn_bottle2");
        Assert.Equal(told, Words(popup.Object.Need("middlePanel")));
        // Loads the player again, so the new power and the used bottle must have been saved and
        // not just shown.
        Records.LoadPlayerData();
        Assert.Equal(after, Player.power);
        Assert.Equal(bottlesLeft, Owned(Player.bag.ownedPowerBottles, "16"));
        // The notice belongs to the bar that was full before the tap, not to one that the bottle
        // has just filled.
        Assert.Equal(power == 30, popup.Object.Need("toastImg").Active);
    }

    /// <summary>
    /// Three points are missing and a small bottle gives one, so three bottles are enough and two
    /// are not. The wait is then 180 seconds for the point under way and 2 x 300 for the rest, 780
    /// seconds or 13 minutes.
    /// </summary>
    [Theory]
    [InlineData(3, "还差 3 点体力，喝体力瓶就能补上")]
    [InlineData(2, "还差 3 点体力，歇13分钟就够了")]
    public void Who_lacks_power_hears_whether_the_bottles_are_enough_or_how_long_it_takes(int smallBottles, string told)
    {
        Player.power = 2;
        Player.bag.ownedPowerBottles = [new() { id = "15", count = smallBottles }];
        Records.GameCache!.TimerCacheData!.zodiziHouseTime = 180;
        var popup = Popups.ShowReplenishEnergyDialog();
        Shortage.TellOfPower(popup, 5);
        Assert.Contains(told, Words(popup.Object));
    }

    [Theory]
    [InlineData("btn_left", 28, 1)]
    [InlineData("btn_right", 30, 0)]
    public void Who_would_waste_a_part_of_a_bottle_is_asked_first(string answer, int after, int bottlesLeft)
    {
        Player.power = 28;
        Player.bag.ownedPowerBottles = [new() { id = "17", count = 1 }];
        Tap(Popups.ShowReplenishEnergyDialog(), "btn_bottle3");
        World.Advance(0.5);
        // The question was opened last and so is the last dialog found.
        var question = World.FindAll<Zodizi.BaseDialog>()[^1];
        // The bottle gives 30 points and the bar has room for 2, so 28 would be lost. Nothing may
        // be used before the answer: the left button keeps the bottle, the right one drinks it.
        Assert.Contains("会浪费 28 点", Words(question.Object));
        Assert.Equal(28, Player.power);
        Tap(question, answer);
        Assert.Equal(after, Player.power);
        Assert.Equal(bottlesLeft, Owned(Player.bag.ownedPowerBottles, "17"));
    }

    [Fact]
    public void A_full_bar_is_told_again_at_the_next_tap()
    {
        Player.power = 30;
        Player.bag.ownedPowerBottles = [new() { id = "16", count = 1 }];
        var popup = Popups.ShowReplenishEnergyDialog();
        var notice = popup.Object.Need<Text>("toastImg");
        // The second round shows that the notice starts afresh: fully visible a second after the
        // tap and gone after three, although it had already faded once.
        for (int tap = 0; tap < 2; tap++)
        {
            Tap(popup, "btn_bottle2");
            World.Advance(1);
            Assert.Equal(255, notice.Tint.Alpha);
            World.Advance(2);
            Assert.Equal(0, notice.Tint.Alpha);
        }
    }

    /// <summary>
    /// From 12 to 30 are 18 points, which makes 1,800 coins. With one coin less nothing is bought
    /// in part, and the prompt to recharge opens.
    /// </summary>
    [Theory]
    [InlineData(1800, 30, 0)]
    [InlineData(1799, 12, 1799)]
    public void A_full_bar_costs_a_hundred_coins_a_point(int coins, int power, int coinsLeft)
    {
        Player.power = 12;
        Player.allIncome = coins;
        Records.SavePlayerData();
        var popup = Popups.ShowReplenishEnergyDialog();
        // The panel is switched on by hand so that its button can be tapped.
        popup.Object.Need("buttonPanel").ActiveSelf = true;
        Tap(popup, "btn_replenish");
        Records.LoadPlayerData();
        Assert.Equal(power, Player.power);
        Assert.Equal(coinsLeft, Player.allIncome);
        Assert.Equal(power < 30, IsShown<RechargePromptDialog>());
    }

    [Fact]
    public void A_missing_bottle_is_bought_in_the_shop_and_shows_at_once()
    {
        Player.bag.ownedPowerBottles.Clear();
        var popup = Popups.ShowReplenishEnergyDialog();
        Tap(popup, "btn_bottle3");
        TapFirstRow(Shown<PropShopDialog1>());
        Tap(Shown<masterGameGiftDialog>(), "btnClose");
        Tap(Shown<PropShopDialog1>(), "btn_close");
        // The dialog for power was open all the while and must show the new bottle without being
        // opened again. The bottle cost 96 - 76 = 20 stars.
        Assert.Equal("+30 使用 1", Words(popup.Object.Need("bottlePanel/btn_bottle3")));
        Assert.Equal(76, Player.allStar);
    }

    [Fact]
    public void The_months_card_is_bought_gives_its_gift_once_and_is_traded_up_for_the_difference()
    {
        var cards = Popups.ShowVipInstructionsDialog();
        Tap(cards, "A_btn");
        Pay();
        Assert.Contains("剩余29天", Words(cards.Object));
        Tap(cards, "A_Power_btn1");
        Assert.Contains("x200 0.5h", Words(Shown<masterGameGiftDialog>().Object));
        Tap(Shown<masterGameGiftDialog>(), "btnClose");
        // Asks for the daily gift a second time. Coins and time below must show a single gift:
        // 12,800 + 200, and 1,800 seconds.
        cards.VipDailyGiftClick();
        Assert.Equal(13_000, Player.allIncome);
        Assert.Equal(1800, Player.infinateTimeLength);

        // The holder of a month's card sees the difference to pay and not the full price of the
        // card for life.
        Assert.Equal("升级 ￥50", Words(cards.vipPanel.Need("buttonPanel")));
        Tap(cards, "C_btn");
        Pay();
        Records.LoadUserData();
        Assert.Equal(UserType.life, Records.UserData!.userType);
        Assert.Equal(1, Owned(Player.bag.ownedCats, "21"));
        Assert.False(cards.monthPanel.Active);
    }

    [Fact]
    public void The_card_for_life_gives_more_and_leaves_an_owned_cat_as_it_is()
    {
        ResourceManager.GameStore.BuyCat("21", false);
        // The nickname marks this very cat, so a replacement by a fresh one would be noticed at
        // the end.
        Player.bag.ownedCats.Find(cat => cat.id == "21")!.nickname = "汽水";
        Assert.Contains("补141星", Words(Open(Popups.ShowVipInstructionsDialog()).Object));
        Shown<VipInstructionsController>().Dismiss();
        // Delivers the card without going through the dialog. As the cat is already owned, 141
        // stars come in its place.
        GameRule.Order.PaySuccess(HallShopSamples.Offer("402"));
        Assert.Equal(96 + 141, Player.allStar);
        int food = Owned(Player.bag.ownedCatFood, "4");
        var cards = Popups.ShowVipInstructionsDialog();
        Tap(cards, "catBtn");
        Tap(Shown<BuyCatDialog>(), "btn_close");
        Tap(cards, "B_Power_btn1");
        // The life card's daily gift is 500 coins, an hour without limit and ten of food 4.
        Assert.Equal(13_300, Player.allIncome);
        Assert.Equal(3600, Player.infinateTimeLength);
        Assert.Equal(food + 10, Owned(Player.bag.ownedCatFood, "4"));
        // Single fails if the cat was added twice, and the name shows that the owned one was left
        // alone.
        Assert.Equal("汽水", Player.bag.ownedCats.Single(cat => cat.id == "21").nickname);
    }

    /// <summary>
    /// The prompt of success is the exception: the back key leaves it open, so one dialog remains.
    /// </summary>
    [Theory]
    [InlineData("ShowStarPromptDialog", "btn_buy", true)]
    [InlineData("ShowRechargePromptDialog", "btn_cancel", true)]
    [InlineData("ShowSuccessPromptDialog", "btn_ok", false)]
    public void Prompts_close_by_their_button_and_most_by_the_back_key(string entry, string button, bool hearsBack)
    {
        Tap((Zodizi.BaseDialog)HallShopSamples.Open(entry), button);
        Assert.Equal(0, Zodizi.BaseDialog.DialogCount);
        HallShopSamples.Open(entry);
        PressBack();
        Assert.Equal(hearsBack ? 0 : 1, Zodizi.BaseDialog.DialogCount);
    }

    private void TapFirstRow(Zodizi.BaseDialog shop)
    {
        World.Advance(0.5);
        // Takes the first list found below the dialog, so it serves different shops as long as
        // their rows have the same button path. The half second before it gives the list time to
        // fill.
        TapOn(shop.Object.GetBelow<ListView>()!.RowAt(0)!.Object.Need("buttonPanel/detailBtn"), wait: 1);
    }
}
