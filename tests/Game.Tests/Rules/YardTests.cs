/*
 * Exercises the rules of the yard and its shops, among them furniture prices, purchases, absence,
 * cat food, adverts, shop unlocks and love draws. xUnit builds the class anew for every test, so
 * each one has its own PlayerStage and disposes it afterwards. The tests write table rows, saved
 * data or money directly, call a rule, and then read its result and often the saved data behind
 * it. Where time matters, stage.Pass moves the clock on instead of waiting.
 */
using Davo3VScene;
using Definition;
using Dialog3D;
using Gloabal;
using KVX.Rule;
using static Game.Testing.PlayerStage;

namespace Game.Tests.Rules;

public sealed class YardTests : IDisposable
{
    private readonly PlayerStage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Furniture_of_a_place_is_listed_with_its_price()
    {
        var rows = ProxyCollection.furnitureSourceProxy.GetDatasByPlace(ShopType.Zodizi, 1);
        Assert.True(rows.Count >= 3);
        // Rows 1 and 2 tie at sort 0 and must come out by numeric id, ahead of row 0 at 2. The
        // remaining rows go to 9, so that the first three places hold just the rows set here.
        rows[0].sort = 2;
        rows[1].sort = 0;
        rows[2].sort = 0;
        rows.Skip(3).ToList().ForEach(row => row.sort = 9);
        // The third part is no pair of numbers: it yields an amount of 0 and keeps its text in
        // orgInfo.
        rows[1].price = "9,100|1,5|free";
        Bag.BuyFurniture(rows[2].id);
        // One gold short of the price of 100. The single coin added later tips hasEnoughMoney, and
        // the list is asked for again to see it.
        PlayerProgress.SetMoney(MoneyType.Gold, 99);

        var pieces = Yard.GetFurnitures(ShopType.Zodizi, 1);
        var unsorted = new[] { rows[1].id, rows[2].id }.OrderBy(int.Parse);
        Assert.Equal([.. unsorted, rows[0].id], pieces.Take(3).Select(piece => piece.id));
        var priced = pieces.Find(piece => piece.id == rows[1].id)!;
        Assert.Equal("Gold:100 Diamond:5 CatClawCoin:0", string.Join(' ', priced.moneyList.Select(price => $"{price.type}:{price.num}")));
        Assert.True(priced.needBuy);
        Assert.False(priced.hasEnoughMoney);
        Assert.Equal("free", priced.moneyList[2].orgInfo);
        Bag.UpdateMoney(MoneyType.Gold, 1);
        Assert.True(Yard.GetFurnitures(ShopType.Zodizi, 1).Find(piece => piece.id == rows[1].id)!.hasEnoughMoney);
        Assert.False(pieces.Find(piece => piece.id == rows[2].id)!.needBuy);
    }

    /// <summary>
    /// 600 seconds are not yet noted, 601 are. The shorter absence leaves the hangup timestamp
    /// empty and the length at 0.
    /// </summary>
    [Theory]
    [InlineData(600, false)]
    [InlineData(601, true)]
    public void Only_a_long_absence_is_noted(int seconds, bool isNoted)
    {
        string left = $"{Time.current - seconds}";
        ProxyCollection.userProxy.data.lastOfflineTimestamp = left;
        ProxyCollection.yardProxy.data.hangupTimestamp = "";
        Assert.Equal(isNoted, HungupIncome.CheckHangup());
        Assert.Equal(isNoted ? left : "", ProxyCollection.yardProxy.data.hangupTimestamp);
        Assert.Equal(isNoted ? seconds : 0, ProxyCollection.yardProxy.data.offlineCurrentLength);
    }

    [Fact]
    public void Nothing_is_given_without_its_price()
    {
        PlayerProgress.SetMoney(MoneyType.Gold, 10);

        // The price covers the whole order, not one piece: two snacks at 10 take exactly the 10
        // gold there is.
        BuyGoodsInput New(GoodsBigType type, string id, long price) =>
            new() { goodsType = type, id = id, count = 2, money = new MoneyCostOutput(MoneyType.Gold, price) };

        long before = Bag.GetCount(GoodsBigType.Snacks, "2");
        // A refused purchase must leave both sides alone, so the stock and the gold are checked
        // after it.
        Assert.False(Yard.BuyGoods(New(GoodsBigType.Snacks, "2", 11)));
        Assert.Equal(before, Bag.GetCount(GoodsBigType.Snacks, "2"));
        Assert.Equal(10, Bag.GetMoney(MoneyType.Gold));
        Assert.True(Yard.BuyGoods(New(GoodsBigType.Snacks, "2", 10)));
        Assert.True(Yard.BuyGoods(New(GoodsBigType.Snacks, "2", 0)));
        // Two purchases went through, one at 10 and one at 0, with two pieces each.
        Assert.Equal(before + 4, Bag.GetCount(GoodsBigType.Snacks, "2"));
        Assert.Equal(0, Bag.GetMoney(MoneyType.Gold));
        Yard.BuyGoods(New(GoodsBigType.FoodMenu, "42", 0));
        Assert.False(Bag.data.ownedFoodMenu.GetData("42")!.isDeveloped);
    }

    /// <summary>Hours of food and of absence, and whether the player has a card; the hours that are left.</summary>
    [Theory]
    [InlineData(6, 5, false, 2)]
    [InlineData(6, 3, false, 6)]
    [InlineData(4, 5, false, 4)]
    [InlineData(20, 9, true, 12)]
    [InlineData(20, 5, true, 20)]
    public void Cats_eat_only_some_hours_worth_while_nobody_is_there(int food, int away, bool isVip, int left)
    {
        // Leaves exactly one cat, so the hours expected below don't depend on the cats a new
        // player owns.
        Bag.data.ownedCat.datas.Clear();
        Bag.BuyCat("2");
        ProxyCollection.userProxy.data.ownedVipCard_life = isVip;
        // One unit of food stands for 450 seconds here, so 6 hours are 48 units. Without a card,
        // five hours away cost four of the six hours, while three hours away, or a stock of only
        // four, cost nothing. With a card, nine hours cost eight and five cost nothing.
        ProxyCollection.feedProxy.data = new CatFeedData { pointTimestamp = Time.currentStamp, foodNum = food * 3600 / 450 };
        Assert.Equal(left * 3600, Yard.CorrectRemainCatFoodTime(away * 3600));
    }

    [Fact]
    public void Food_that_an_old_save_holds_keeps_its_worth_and_is_counted_anew_once()
    {
        var feed = ProxyCollection.feedProxy;
        feed.data = new CatFeedData { foodNum = 40 };
        // The second call must find the count already converted: 40 old units are worth 160 fish,
        // and converting twice would multiply that again.
        feed.CountFinely();
        feed.CountFinely();
        const int FishOfOldUnit = 4;
        Assert.Equal(40 * FishOfOldUnit, feed.data.foodNum / FedCats.UnitsOfFish);
    }

    [Fact]
    public void Business_adverts_come_back_each_day()
    {
        var income = ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>();
        // The first check fills the offers to 5 and shows a wait of 15. After 16 seconds the wait
        // is over, told as -1, but spent offers stay at 0 until a day has passed.
        Yard.CheckBusiness();
        Assert.Equal(5, income.data.refreshCount_Business);
        Assert.Equal(15, income.GetAdRemainTime());
        income.data.refreshCount_Business = 0;
        stage.Pass(16);
        Yard.CheckBusiness();
        Assert.Equal(0, income.data.refreshCount_Business);
        Assert.Equal(-1, income.GetAdRemainTime());
        stage.Pass(86400);
        Yard.CheckBusiness();
        Assert.Equal(5, income.data.refreshCount_Business);

        // Yesterday's last offer may still be open.
        income.data.refreshCount_Business = 1;
        stage.Pass(86400);
        // No CheckBusiness comes first here, so taking the gift has to refill by itself: 1 goes to
        // 5, and one taken leaves 4. Without the refill 0 would be left.
        Assert.NotEmpty(FreeRewards.TakeAdvertGift());
        Assert.Equal(4, FreeRewards.AdvertGiftsLeft);
    }

    [Fact]
    public void The_wealth_is_told_in_short()
    {
        ProxyCollection.userProxy.SetVipCardType(VipCardType.life, true);
        Bag.BuyCat("6");
        PlayerProgress.SetMoney(MoneyType.Diamond, 77);
        string record = Yard.GetGuardMoneyRecord();
        Assert.StartsWith("5,1,77|5,2,", record);
        Assert.Contains("|12,14,1|", record);
        Assert.Contains("|12,13,0|", record);
        // The order of the closing entries and the final bar are fixed. The bought cat's entry
        // must end in 1, while entries that this test doesn't set may hold 0 or 1.
        Assert.Matches(@"\|6,6,1\|8,42,[01]\|9,14,[01]\|9,4,[01]\|9,21,[01]\|9,13,[01]\|9,15,[01]\|9,22,[01]\|$", record);
    }

    [Fact]
    public void The_televisions_rewards_follow_the_shop_and_are_saved_only_when_that_changes_them()
    {
        var television = ProxyCollection.yardProxy;
        ProxyCollection.adSourceProxy.data.datas[0].reward = "5,9,金-1-100";
        // Read at the present level first, so that the higher amount below is owed to the shop
        // level alone.
        long before = television.GetTvAdOutput()[0].reward.num;
        Archive.shopLevel += 5;
        Assert.True(television.GetTvAdOutput()[0].reward.num > before);

        // The call above has already dealt with the new level; asking again at the same level must
        // not write.
        long writes = QVFW.ZRK_Files.WriteCount;
        television.GetTvAdOutput();
        Assert.Equal(writes, QVFW.ZRK_Files.WriteCount);
    }

    [Fact]
    public void Each_level_is_given_once_and_in_order()
    {
        Archive.shopUnlockProgress = 4;
        Archive.shopLevel = 7;
        // Progress 4 and level 7 leave 5, 6 and 7 to give. Progress moves up to 7, which makes the
        // second call come back empty.
        var given = ShopUnlock.CheckUnlock(true);
        Assert.Equal([5, 6, 7], given.Select(unlock => unlock.unlockLevel).Distinct());
        Assert.Equal(7, Archive.shopUnlockProgress);
        Assert.Empty(ShopUnlock.CheckUnlock(true));
        Assert.All(ShopUnlock.GetUnlockByLevel(7), unlock => Assert.True(unlock.show));

        var levels = Global.g_UnlockShopLevel_Entrance;
        // Cold opens at 6 and MilkTea at 12, so 5 is still Zodizi and 11 still Cold.
        levels["27"] = 6;
        levels["54"] = 12;
        Assert.Equal([ShopType.Zodizi, ShopType.Cold, ShopType.Cold, ShopType.MilkTea],
            new[] { 5, 6, 11, 12 }.Select(ShopUnlock.GetShopTypeByLevel));
        // Without an entry for 54, GetShopTypeByLevel answers MilkTea already at level 6, but
        // GetUnlockedShopType keeps to Cold.
        levels.Remove("54");
        Assert.Equal(ShopType.MilkTea, ShopUnlock.GetShopTypeByLevel(6));
        Assert.Equal(ShopType.Cold, ShopUnlock.GetUnlockedShopType(6));
    }

    [Fact]
    public void Love_is_drawn_freely_after_each_wait()
    {
        var love = ProxyCollection.loveActivityProxy.data;
        love.adCount = 1;
        love.payCount = 1;
        var free = LoveActivityRule.GetGiftData("1")!;
        var advert = LoveActivityRule.GetGiftData("2")!;
        var view = LoveActivityRule.MakeInitData();
        Assert.Equal(1, view.freeCount);
        Assert.Equal(0, view.freeTime);
        Assert.Equal(0, view.adTime);
        Assert.Equal(0, view.payTime);
        Assert.All(new[] { view.reward1, view.reward2, view.reward3 },
            reward => Assert.All(reward.list, entry => Assert.NotNull(entry.imgSprite)));

        // Type 1 is the free draw and starts a wait of free.time from now. Type 2 spends the
        // advert draw but starts no wait, and its hearts add to those won before.
        view = LoveActivityRule.GetReward(1);
        Assert.Equal(0, view.freeCount);
        Assert.Equal(Time.current + free.time, view.freeTime);
        Assert.Equal(free.rewardHeart, view.heart);
        Assert.Equal(1, view.type);
        view = LoveActivityRule.GetReward(2);
        Assert.Equal(0, view.adCount);
        Assert.Equal(0, view.adTime);
        Assert.Equal(free.rewardHeart + advert.rewardHeart, view.heart);
        // Exactly free.time later the draw is back, so the last second of the wait already counts
        // as over.
        stage.Pass(free.time);
        Assert.Equal(1, LoveActivityRule.MakeInitData().freeCount);
    }
}
