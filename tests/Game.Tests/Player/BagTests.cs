/*
 * Exercises the player's belongings through Bag: money, counted goods, cats, guests, dishes and
 * designs, and how they are saved. A PlayerStage builds a game over the in-memory files, and
 * Restart replaces it with a new one over the same files, so what is found afterwards must have
 * been saved. The stage also collects notifications in Told, whose order and contents several
 * tests compare. Most amounts are taken from the game's own tables instead of being written out,
 * so the tests follow changes in them.
 */
using Engine;
using Gloabal;
using KVX.Rule;
using static Game.Testing.PlayerStage;

namespace Game.Tests.Player;

public sealed class BagTests : IDisposable
{
    /// <summary>
    /// Belongs to the test, not to the stage, and so outlives each restart.
    /// </summary>
    private readonly MemoryPlayerFiles files = new();
    private PlayerStage stage;

    public BagTests() => stage = new PlayerStage(files);

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_new_cafe_can_live_on_its_first_save()
    {
        stage.World.Tick();
        ShopUnlock.CheckUnlock(false);
        // Everything below is read after the restart, so the furnishing has to save itself.
        Bag.FurnishNewShop(ShopType.Zodizi);
        Restart();

        var bag = Bag.data;
        Assert.Contains(bag.ownedWaiter.datas,
            waiter => waiter.isUsed && ProxyCollection.waiterSourceProxy.GetData(waiter.id)!.waiterType == WaiterType.Deploy);
        Assert.True(bag.ownedCustomer.GetCount(ShopType.Zodizi) >= 6);
        Assert.Equal([FoodExhibitType.Zodizi, FoodExhibitType.Donut], bag.ownedFoodMenu.datas.Where(dish => dish.isDeveloped)
            .Select(dish => ProxyCollection.foodSourceProxy.GetData(dish.id)!.exhibitType));
        Assert.NotEmpty(bag.ownedCat.datas);
        var places = bag.ownedFurniture.datas.Where(piece => piece.isUsed)
            .Select(piece => ProxyCollection.furnitureSourceProxy.GetData(piece.id)!.place);
        // Places 1, 4 and 5 are the least a shop needs here; further ones are allowed.
        Assert.Superset(new HashSet<int> { 1, 4, 5 }, places.ToHashSet());
        Assert.Equal(1, Archive.shopUnlockProgress);
        Assert.Equal(Bag.data.ownedCatBasin.datas[0].id, Bag.GetUsedBasin().id);
        // The two feed checks go together: there is time left although CheckBasinFood answers
        // false.
        Assert.False(ProxyCollection.feedProxy.CheckBasinFood());
        Assert.True(ProxyCollection.feedProxy.GetRemainTime() > 0);
        // The first unlock is remembered in the save, so asking again finds nothing new.
        Assert.Empty(ShopUnlock.CheckUnlock(true));
    }

    [Fact]
    public void The_player_for_trials_is_rich_also_after_a_restart()
    {
        // The restart straight after the command shows that the riches are stored and not just set
        // in memory.
        Facade.GetInstance().SendDisposableCommand<CreateDummyCommand>();
        Restart();
        Assert.Equal(10, Archive.shopLevel);
        Assert.Equal(2, Archive.power);
        Assert.Equal(ProxyCollection.catSourceProxy.data.datas.Count, Bag.data.ownedCat.datas.Count);
        Assert.Equal(10000, Bag.GetMoney(MoneyType.Diamond));
        Assert.Equal(13, Bag.data.ownedFoodMenu.datas.Count);
    }

    [Fact]
    public void Dishes_of_old_saves_sell_for_what_their_level_is_worth_now()
    {
        Bag.BuyFoodMenu("1");
        Bag.BuyFoodMenu("2");
        var grown = Bag.data.ownedFoodMenu.GetData("1")!;
        var plain = Bag.data.ownedFoodMenu.GetData("2")!;
        // Grows one dish to level 5, so that both a raised price and a first-level price are
        // covered.
        while (grown.level < 5)
            Bag.AddFoodMenuExp("1", 100);

        long priceOfGrown = grown.price;
        long priceOfPlain = plain.price;
        // One price is set far too low and one far too high: the renewal must replace the saved
        // value in both directions, not just raise it.
        grown.price = 7;
        plain.price = 70_000;
        Bag.RenewPricesOfDishes();
        Assert.Equal(priceOfGrown, grown.price);
        Assert.Equal(priceOfPlain, plain.price);
    }

    /// <summary>It takes no more materials, so it would wait for ever.</summary>
    [Fact]
    public void A_dish_that_an_update_has_made_cheaper_to_raise_rises_as_far_as_the_shop()
    {
        var levels = ProxyCollection.GetFacade().InstanceProxy<FoodLevelSourceDataProxy>();
        int need = levels.GetLevelDataById(20).likable;
        int next = levels.GetLevelDataById(21).likable;
        Bag.UnlockFoodMenu("1");
        var dish = Bag.data.ownedFoodMenu.GetData("1")!;
        dish.level = 20;
        // Enough for two levels with 5 left over. The shop at level 21 permits one step, which
        // costs the need of level 20 and leaves next + 5. The second step waits until the shop
        // reaches 22 and leaves 5.
        dish.likable = need + next + 5;
        Archive.shopLevel = 21;
        Bag.RaiseRipeDishes();
        Assert.Equal(21, dish.level);
        Assert.Equal(next + 5, dish.likable);

        Archive.shopLevel = 22;
        Bag.RaiseRipeDishes();
        Assert.Equal(22, dish.level);
        Assert.Equal(5, dish.likable);
    }

    [Fact]
    public void A_cat_can_be_taken_to_a_level_at_once_and_staff_bring_the_dishes_of_theirs()
    {
        Bag.BuyCat("2");
        // Copies the values before the upgrade, because the tags themselves change as the cat
        // grows.
        var born = Bag.data.ownedCat.GetData("2")!.tagList.ConvertAll(tag => tag.baseValue);
        // An unknown cat gives null and no exception.
        Assert.Null(Bag.UpgradeCat("nobody", 5));
        Bag.UpgradeCat("2", 5, 7);
        var known = Bag.data.ownedFoodMenu.datas.ConvertAll(dish => dish.id);
        // "0" stands for no dishes. In the longer text # separates the entries, each a dish and a
        // level: at level 3 dishes 20 and 21 come, while 22 asks for 4.
        Bag.UnlockFoodMenuByWaiter("0", 3);
        Bag.UnlockFoodMenuByWaiter("20,3#21,3#22,4", 3);
        Restart();
        var cat = Bag.data.ownedCat.GetData("2")!;
        Assert.Equal(5, cat.level);
        Assert.Equal(7, cat.likable);
        Assert.All(cat.tagList.Zip(born), tag => Assert.True(tag.First.baseValue > tag.Second));
        // Dishes known before are taken out, so what a new player owns anyway doesn't matter.
        Assert.Equal(["20", "21"], Bag.data.ownedFoodMenu.datas.Select(dish => dish.id).Except(known));
    }

    [Fact]
    public void Money_is_paid_whole_or_not_at_all()
    {
        // A change of zero succeeds and one that can't be paid fails, and neither sends a
        // notification.
        Assert.True(Bag.UpdateMoney(MoneyType.Diamond, 0));
        Assert.False(Bag.UpdateMoney(MoneyType.Diamond, -1));
        Assert.Empty(stage.Told);

        Bag.Buy(GoodsBigType.Money, "01", 100);
        // Forgets what the purchase of 100 diamonds has told, so that the list below begins with
        // the first payment.
        stage.Told.Clear();
        Assert.False(Bag.UpdateMoney(MoneyType.Diamond, -101));
        Assert.True(Bag.UpdateMoney(MoneyType.Diamond, -100));
        // The false leaves out Update_Bag_MoneyText, which is why gold has two entries in the
        // expected list and diamonds have three.
        Assert.True(Bag.UpdateMoney(MoneyType.Gold, 70, false));
        Assert.True(Bag.UpdateMoney(MoneyType.Gold, -20));
        // The sum stops at long.MaxValue instead of wrapping to a negative amount.
        Assert.True(Bag.UpdateMoney(MoneyType.Heart, long.MaxValue) && Bag.UpdateMoney(MoneyType.Heart, 5));

        // Modified_Bag_Money carries the change and Update_Bag_Money the new balance. The refused
        // payment of 101 has left no trace.
        Assert.Equal([("Modified_Bag_Money", -100L, "1"), ("Update_Bag_Money", 0L, "1"), ("Update_Bag_MoneyText", 0L, "1"),
            ("Modified_Bag_Money", 70L, "9"), ("Update_Bag_Money", 70L, "9")], stage.Told.Take(5));
        Restart();
        Assert.Equal(0, Bag.GetMoney(MoneyType.Diamond));
        Assert.Equal(50, Bag.GetMoney(MoneyType.Gold));
        Assert.Equal(long.MaxValue, Bag.GetMoney(MoneyType.Heart));
        // 100 diamonds and 20 gold were spent, and this counts the 100. The history below counts
        // the 70 gold earned and is not lowered by spending.
        Assert.Equal(100, ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_Reset_TotalConsume).count);
        Assert.Equal(70, Archive.historyMoney);
        Assert.Equal(100, ProxyCollection.moneyFromProxy.data.dataList[0].fromList[0].addNum);
        // lastNum is the balance before the income, here 0.
        Assert.Equal(0, ProxyCollection.moneyFromProxy.data.dataList[0].fromList[0].lastNum);
    }

    [Fact]
    public void Diamonds_are_accounted_for_without_end_in_a_file_with_one()
    {
        for (int i = 1; i <= 700; i++)
        {
            Bag.UpdateMoney(MoneyType.Diamond, i);
        }

        var incomes = ProxyCollection.moneyFromProxy.data.dataList[0].fromList;
        // 700 incomes fit into 500 entries, yet the sum is still 245350 and each entry starts at
        // the balance where the one before it ended. Old entries must therefore be merged;
        // dropping them would break the sum.
        Assert.Equal(500, incomes.Count);
        Assert.Equal(700 * 701 / 2, incomes.Sum(income => income.addNum));
        Assert.All(incomes.Zip(incomes.Skip(1)), pair => Assert.Equal(pair.Second.lastNum, pair.First.lastNum + pair.First.addNum));
    }

    [Fact]
    public void Counts_never_fall_below_zero()
    {
        Bag.AddCount(GoodsBigType.Snacks, "1", 3);
        Bag.AddCount(GoodsBigType.Snacks, "2", 4);
        // A negative amount is ignored by AddCount: the total stays at 3 + 4 = 7.
        Bag.AddCount(GoodsBigType.Snacks, "2", -9);
        Assert.Equal(3, Bag.GetCount(GoodsBigType.Snacks, "1"));
        Assert.Equal(7, Bag.GetCount(GoodsBigType.Snacks));

        // Taking 5 of 3 empties the entry and removes it. With moveNone set to false the second
        // entry stays in the list with a count of 0.
        Bag.ConsumeCount(GoodsBigType.Snacks, "1", 5);
        Bag.ConsumeCount(GoodsBigType.Snacks, "2", 4, moveNone: false);
        Bag.BuyGoods(GoodsType.Clover, 2);
        Bag.ConsumeGoods(GoodsType.Clover, 3);

        Assert.Equal("2:0", string.Join(' ', Bag.data.ownedSnacks.datas.Select(snack => $"{snack.id}:{snack.count}")));
        var (name, body, type) = stage.Told[^1];
        Assert.Equal("Update_Goods_Clover", name);
        Assert.Equal(0L, body);
        Assert.Null(type);
        // The file is up to date without a restart, so changes are written as they happen.
        Assert.Equal("""{"datas":[{"id":"2","count":{"displayValue":0},"shopType":1}]}""", files.ReadText("GameData/bag/snacks.json"));
    }

    [Fact]
    public void Special_goods_work_at_once()
    {
        Bag.BuyGoods(GoodsType.PowerBottle, 2);
        Bag.BuyGoods(GoodsType.PowerOne);
        Assert.Equal(121, Archive.power);

        Bag.BuyGoods(GoodsType.Discount_Tickect, 3);
        Bag.BuyGoods(GoodsType.Discount_Tickect, 1);
        Assert.Equal(4, Bag.GetGoodsCount(GoodsType.Discount_Tickect));
        // Four tickets last four days together, counted from the first purchase and not from the
        // last.
        Assert.Equal(4 * 86400, ProxyCollection.rmbShopProxy.GetDiscountCardRemainTime());
        // One second past the end the old tickets are void: the next purchase starts again with
        // one ticket and one day.
        stage.Pass((4 * 86400) + 1);
        Bag.BuyGoods(GoodsType.Discount_Tickect, 1);
        Assert.Equal(1, Bag.GetGoodsCount(GoodsType.Discount_Tickect));
        Assert.Equal(86400, ProxyCollection.rmbShopProxy.GetDiscountCardRemainTime());

        Bag.BuyGoods(GoodsType.Mouth_Card);
        // The card ends after exactly 29 days: one second earlier the player is still a VIP, at
        // the full time no longer.
        stage.Pass((29 * 86400) - 1);
        Assert.True(ProxyCollection.userProxy.isVip);
        stage.Pass(1);
        Assert.False(ProxyCollection.userProxy.isVip);
    }

    [Fact]
    public void Cats_grow_level_by_level()
    {
        Bag.BuyCat("2");
        // Buying a cat that is already owned adds no second one.
        Bag.BuyCat("2");
        var cat = Assert.Single(Bag.data.ownedCat.datas);
        var row = ProxyCollection.catSourceProxy.GetData("2")!;
        Assert.Equal(row.tag.Split(',').Order(StringComparer.Ordinal), cat.tagList.Select(tag => tag.id.ToString()));
        var levels = ProxyCollection.GetFacade().InstanceProxy<CatLevelSourceDataProxy>();
        double before = cat.tagList[0].baseValue, step = int.Parse(row.basePower.Split(',')[0]) / (5 - (0.4 * row.rarityLevel));

        // Stays one point short of level 2. The next feeding brings that point, the whole need of
        // level 2 and 3 more, so the cat ends at level 3 with 3 left.
        Bag.AddCatExp("2", levels.GetLevelDataById(1).likable - 1);
        Bag.AddCatExp("2", 1 + levels.GetLevelDataById(2).likable + 3);

        Assert.Equal(3, cat.level);
        Assert.Equal(3, cat.likable);
        // Rounded after each level, as the order matters: from 10 with a step of 2.4 this gives 12
        // and then 14, while adding both steps first gives 14.8 and so 15.
        Assert.Equal(Math.Round(Math.Round(before + step) + step), cat.tagList[0].baseValue);
        // Two levels gained by one feeding are told as a single upgrade.
        Assert.Equal(["Notify_CatAddExp", "Notify_CatUpgrade"], stage.Told.Select(told => told.Name));

        // The last level is the end, however much a cat is fed.
        Bag.AddCatExp("2", int.MaxValue / 2);
        Assert.True(levels.GetLevelDataById(cat.level).isMax);
    }

    [Fact]
    public void Guests_grow_fond_up_to_the_level_of_the_shop()
    {
        Bag.BuyCustomer("1");
        var guest = Bag.data.ownedCustomer.datas[0];

        void Eat(int meals)
        {
            for (; meals > 0; meals--)
            {
                Bag.CustomerEatAddLikable("1");
            }
        }

        // A guest level with the shop gains nothing, not even points towards the next level.
        Eat(50);
        Assert.Equal(1, guest.level);
        Assert.Equal(0, guest.likable);
        ProxyCollection.playerProxy.UpdateShopLevel(3);
        Eat(500);

        Assert.Equal(3, guest.level);
        // Two rises, from 1 to 2 and from 2 to 3, are counted under the guest's id.
        Assert.Equal(2, ProxyCollection.taskProxy.GetStatisticsData(TaskType.History_Reset_LevelUp_Customer).GetHistoryCount("1"));
        Assert.True(guest.tip > ProxyCollection.customerSourceProxy.GetData("1")!.baseTip);

        // One who is ahead of the shop grows fonder only up to the next level.
        ProxyCollection.playerProxy.UpdateShopLevel(2);
        Eat(500);
        Assert.Equal(3, guest.level);
        // The points stop one short of the need of level 3, so the guest can't rise by surprise.
        Assert.InRange(guest.likable, 1, Facade.GetInstance().InstanceProxy<CustomerLevelSourceDataProxy>().GetLevelDataById(3).heart - 1);
    }

    [Fact]
    public void Designs_keep_their_places()
    {
        foreach (string cat in new[] { "1", "2", "3" })
        {
            Bag.BuyCat(cat);
        }

        // Orders are counted for each shop: cats 1 and 2 both get 0 because their shops differ,
        // and cat 3 follows cat 2 with 1. When cat 2 leaves, cat 3 keeps its 1 and the gap stays.
        Bag.UseDesignCat("1", ShopType.Cold);
        Bag.UseDesignCat("2", ShopType.Zodizi);
        Bag.UseDesignCat("3", ShopType.Zodizi, "1");
        Bag.UnuseDesignCat("2", ShopType.Zodizi);
        Assert.Equal("1:0 2:0 3:1", string.Join(' ', Bag.data.ownedCat.datas.Select(cat => $"{cat.id}:{cat.designOrder}")));

        Bag.BuyCatBasin("3");
        Bag.BuyCatBasin("1");
        // The basin bought first is in use, and buying another doesn't change that.
        Assert.Equal("3", Bag.GetUsedBasin().id);
        Bag.BuyCatToy("1", 2);
        var toy = Bag.data.ownedCatToy.datas[0];
        toy.SetUsed(toy.GetUnusedIndex(), true);
        toy.SetPosition(0, new(0.004f, 1.2345678f, -3));
        // The tiny 0.004 comes back as 0, and 1.2345678 is rounded to six decimals.
        Assert.Equal(new(0, 1.234568f, -3), toy.GetPosition(0));
        Assert.Equal(1, toy.CountUnused());
        // One of the two pieces is still unused, so the toy remains on the list.
        Assert.Equal("1", Assert.Single(Bag.FilterUnusedToys()));
    }

    [Fact]
    public void A_damaged_save_costs_only_its_own_kind()
    {
        Bag.AddCount(GoodsBigType.Snacks, "1", 3);
        Bag.UpdateMoney(MoneyType.Gold, 5);
        // Cut off in the middle, so it can't be read as JSON. Snacks start empty again and gold
        // survives in its own file.
        files.WriteText("GameData/bag/snacks.json", "{\"datas\":[{");
        using var log = Log.Capture();

        Restart();

        Assert.Equal(0, Bag.GetCount(GoodsBigType.Snacks));
        Assert.Equal(5, Bag.GetMoney(MoneyType.Gold));
        Assert.Single(log.Errors);
    }

    [Fact]
    public void A_save_that_another_program_holds_is_not_taken_for_an_empty_one()
    {
        stage.Dispose();
        var disk = new FaultyFiles(files, int.MaxValue, isFull: false);
        stage = new PlayerStage(disk);
        Bag.AddCount(GoodsBigType.Snacks, "1", 3);
        using var log = Log.Capture();

        disk.Held = "snacks";
        // A file that can't be read must throw. Taken for an empty save, it would be overwritten
        // by the next change.
        Assert.Throws<PlayerFilesException>(Bag.Load);
        disk.Held = null;
        // Adds one to the 3 still in memory. The 4 after the restart show that the failed load has
        // emptied neither memory nor disk.
        Bag.AddCount(GoodsBigType.Snacks, "2");
        Restart();

        Assert.Equal(4, Bag.GetCount(GoodsBigType.Snacks));
    }

    /// <summary>
    /// The old game is closed before the new one starts on the same files. Objects fetched earlier
    /// belong to the old game and have to be fetched again through Bag.
    /// </summary>
    private void Restart()
    {
        stage.Dispose();
        stage = new PlayerStage(files);
    }
}
