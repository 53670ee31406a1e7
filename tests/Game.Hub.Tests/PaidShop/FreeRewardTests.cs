/*
 * Checks that the free rewards pay the right amount, run out for the day and are neither lost nor
 * doubled by a clock set back or a power cut. Tests of dialogs drive a HubStage through Watch, and
 * tests of saved data start a PlayerStage on files kept in memory. TakeGiftsOfDay plays one
 * session on files and a clock that the caller keeps, so calling it again with the same two acts
 * as a restart of the game.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using Names = Dialog3D.Define.UIName;

namespace Game.Tests.Hub;

public sealed class FreeRewardTests
{
    private static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>
    /// Asks the facade on each read instead of keeping the object, since TakeGiftsOfDay starts a
    /// new stage with each call.
    /// </summary>
    private static OwnedSignInData Calendar => Facade.GetInstance().InstanceProxy<OwnedSignInDataProxy>().data;

    [Fact]
    public void The_advert_gift_pays_the_cafes_gold_five_times_a_day()
    {
        using var hub = new HubStage();
        long before = Bag.GetMoney(MoneyType.Gold), gift = FreeRewards.AdvertGift[0].num;
        KVX.Rule.Yard.ShowBusinessAd();
        hub.World.Advance(1);
        Watch(hub, "经营奖励");
        Assert.Equal(before + gift, Bag.GetMoney(MoneyType.Gold));
        Assert.Equal(4, FreeRewards.AdvertGiftsLeft);

        // One of the five gifts went to the advert above, so six more tries bring four entries and
        // the calls past the limit return an empty list.
        Assert.Equal(4, Enumerable.Range(0, 6).Sum(_ => FreeRewards.TakeAdvertGift().Count));
        hub.Open(Names.GiftTip, new GiftTipInput { inputType = GiftTipInputType.Ad });
        Assert.Contains("明天再来", hub.Words);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(30)]
    [InlineData(50)]
    public void It_takes_thirty_advert_gifts_at_least_to_raise_the_shop(int shopLevel)
    {
        using var player = new PlayerStage(new MemoryPlayerFiles());
        ProxyCollection.playerProxy.Player_DataArchive!.shopLevel = shopLevel;
        // The integer division rounds down, so thirty gifts can't exceed the price: at a price of
        // 1000 the limit is 33, and 30 times 33 is 990.
        Assert.InRange(FreeRewards.AdvertGift[0].num, 1, ShopUnlock.PriceOfNextLevel / 30);
    }

    [Fact]
    public void A_day_that_was_had_ahead_of_its_date_brings_nothing_again()
    {
        var files = new MemoryPlayerFiles();
        var clock = new ManualClock();
        // The order matters, because Assert.Equal compares it with the order in which
        // TakeGiftsOfDay notes the gifts.
        string[] all = ["adverts", "diamonds", "sign-in", "takeout", "treasure", "wheel"];
        Assert.Equal(all, TakeGiftsOfDay(files, clock));
        Assert.Empty(TakeGiftsOfDay(files, clock));
        clock.Now = clock.Now.AddDays(1);
        Assert.Equal(all, TakeGiftsOfDay(files, clock));
        // Back to the first day and then forward to the second again: both were used up already,
        // so neither may pay.
        clock.Now = clock.Now.AddDays(-1);
        Assert.Empty(TakeGiftsOfDay(files, clock));
        clock.Now = clock.Now.AddDays(1);
        Assert.Empty(TakeGiftsOfDay(files, clock));
    }

    [Fact]
    public void Free_diamonds_and_hourly_power_run_out()
    {
        using var hub = new HubStage(shopLevel: 9, online: true);
        long before = Bag.GetMoney(MoneyType.Diamond);
        hub.Open(Names.RMBShop);
        Watch(hub, "每日免费");
        Assert.Equal(before + 10, Bag.GetMoney(MoneyType.Diamond));
        // Three a day, of which one was watched above: four more calls bring two.
        Assert.Equal(2, Enumerable.Range(0, 4).Sum(_ => FreeRewards.TakeAdvertDiamonds().Count));
        hub.PressBack();

        hub.Open(Names.VIPCard, RMBShopType.SpecialCard);
        Assert.True(RedDot.HasNew_SpecialCard());
        hub.Take("休息一下");
        Assert.Empty(FreeRewards.TakeHourlyPower(isVip: false));
    }

    [Fact]
    public void A_reward_is_paid_once_wherever_the_power_goes()
    {
        // Cuts the power after 0, 1, 2 and so on allowed writes, until a run gets through without
        // a cut.
        for (int writes = 0; ; writes++)
        {
            var disk = new MemoryPlayerFiles();
            var files = new CutFiles(disk);
            long before;
            using (new PlayerStage(files))
            {
                ProxyCollection.rmbShopProxy.CheckAdDailyFreeTime();
                before = Bag.GetMoney(MoneyType.Diamond);
                // Set only after the stage has started and the daily count is ready, so the cut
                // falls within the writes of the reward itself.
                files.Left = writes;
                Assert.True(Record.Exception(FreeRewards.TakeAdvertDiamonds) is null or PowerCutException);
            }

            using var next = new PlayerStage(disk);
            // The restarted game must agree with itself: either nothing was taken and the diamonds
            // are unchanged, or one was taken and they grew by 10.
            int taken = 3 - ProxyCollection.rmbShopProxy.data.adFreeRemainCount;
            Assert.Equal(before + (10 * taken), Bag.GetMoney(MoneyType.Diamond));
            if (files.IsCut)
                continue;

            Assert.Equal(1, taken);
            // An uncut run with no writes allowed would mean that nothing was saved and no cut was
            // ever tried.
            Assert.NotEqual(0, writes);
            return;
        }
    }

    [Fact]
    public void The_guides_steps_open_the_cat_box_and_leave_it()
    {
        using var hub = new HubStage();
        var guide = new Davo3V4GuideCommand();
        guide.LuckyBox_ClickDetail();
        hub.World.Advance(1);
        guide.LuckyBox_ClickCatOneButton();
        hub.CloseRewards();
        guide.LuckyBox_ClickCloseDetail();
        hub.World.Advance(1);

        Assert.True(LuckyBox.IsBuy("6,12,1"));
        Assert.Empty(hub.Dialogs);
    }

    /// <summary>Starts the game, uses up what there is once a day, and says what that was.</summary>
    private static string[] TakeGiftsOfDay(MemoryPlayerFiles files, ManualClock clock)
    {
        const int BetweenAdverts = 20;
        int signedIn = 0;
        // loginDay is noted in the before callback, so a sign-in made at any point between there
        // and the check below counts, whether the hub or CheckDot.IsSignIn made it.
        using var hub = new HubStage(online: true, files: files, clock: clock, before: () => signedIn = Calendar.loginDay);
        ResqusetTool.Instance.SyncServerTime(null, false);
        hub.World.Advance(BetweenAdverts);
        var taken = new List<string>();

        Yard.CheckBusiness();
        // Takes gifts until an empty list comes back; with five a day, Note still lists the name
        // once.
        while (FreeRewards.TakeAdvertGift().Count > 0)
            Note("adverts");

        ProxyCollection.rmbShopProxy.CheckAdDailyFreeTime();
        while (FreeRewards.TakeAdvertDiamonds().Count > 0)
            Note("diamonds");

        CheckDot.IsSignIn();
        if (Calendar.loginDay > signedIn)
            Note("sign-in");

        Takeout.CheckTakeOutData(isCalculate: true);
        var board = Facade.GetInstance().InstanceProxy<OwnedTakeoutDataProxy>();
        if (board.data.refreshCount > 0)
            Note("takeout");

        // Uses up the refreshes and saves them, so that a second call on the same day finds none
        // and only a new day can bring them back.
        board.data.refreshCount = 0;
        board.Save();

        var treasure = CatTreasureRule.CheckCatTreasureData();
        if (treasure.adCount > 0)
            Note("treasure");

        treasure.adCount = 0;
        // The stamp goes with the zero: it tells the next check on which day the adverts were used
        // up. The wheel below is treated alike.
        treasure.lastAdTime = Time.currentStamp;
        Facade.GetInstance().InstanceProxy<OwnedCatTreasureDataProxy>().Save();

        var wheel = FruitMachineRule.CheckFruitMachineData();
        if (wheel.adCount > 0)
            Note("wheel");

        wheel.adCount = 0;
        wheel.lastAdTime = Time.currentStamp;
        Facade.GetInstance().InstanceProxy<OwnedFruitMachineDataProxy>().Save();
        return [.. taken];

        void Note(string gift)
        {
            if (!taken.Contains(gift))
                taken.Add(gift);
        }
    }

    /// <summary>
    /// Expects the dialog with the offer to be open, and closes the reward window at the end so
    /// that the caller's next tap isn't covered.
    /// </summary>
    private static void Watch(HubStage hub, string offer)
    {
        hub.Take(offer);
        hub.TapSeen("btn_play");
        hub.WatchAdvert(6);
        hub.CloseRewards();
    }
}
