/*
 * Checks which gift a shop day brings and that it reaches the player once. SetShopDayGift picks
 * the day's gift, ShowWinResultGiftDialog hands it out and reports its kind through a ref
 * argument, and GetCurrentLevelGiftList lists the days ahead. Gifts are strings joined by
 * underscores, with the kind first. The last two tests cover the daily box, which is drawn at
 * random.
 */
using ClientDefine.Editor;
using Review;
using static GameRule.ShopLevelDayGift;

namespace Game.Tests.Hall;

public sealed class DayGiftTests : ShopStage
{
    /// <summary>
    /// In the first row 2_140 gives 140 coins, and 5_4_3 gives three of goods 4. With -1 the gift
    /// comes from the box's own string, so 1_2 adds two stars. A 0 stands for no gift and opens no
    /// dialog.
    /// </summary>
    [Theory]
    [InlineData("2_140", "", 3, 140, 0, 0)]
    [InlineData("5_4_3", "", 3, 0, 0, 3)]
    [InlineData("-1", "1_2", 2, 0, 2, 0)]
    [InlineData("0", "", 0, 0, 0, 0)]
    public void A_days_box_is_handed_out_once(string rewards, string inside, int shown, int coins, int stars, int cloths)
    {
        Player.bag.ownedGoods.Clear();
        Records.ZodiziShopDayBoxEditData!.datas.Add(new ZodiziShopDayBoxProperty { id = "9000", rewards = rewards, boxRewards = inside });
        SetShopDayGift(9000);
        // Loads the player again before the gift is handed out, so the choice must have been
        // saved.
        Records.LoadPlayerData();
        // Starting at -1 tells a call that wrote 0 from one that wrote nothing. The second call
        // must leave its value untouched.
        int first = -1, second = -1;
        Assert.Equal(shown > 0, ShowWinResultGiftDialog(ref first) != null);
        Assert.Null(ShowWinResultGiftDialog(ref second));
        Assert.Equal(shown, first);
        Assert.Equal(-1, second);
        Assert.Equal(12_800 + coins, Player.allIncome);
        Assert.Equal(96 + stars, Player.allStar);
        Assert.Equal(cloths, Owned(Player.bag.ownedGoods, "4"));
    }

    [Fact]
    public void A_cat_comes_before_a_toy_and_the_list_runs_to_the_next_levels_zodizi()
    {
        var cat = Records.CatEditData!.datas[0];
        var toy = Records.CatToyEditData4!.datas[0];
        // Without box rows the cat and the toy alone compete for day 41.
        Records.ZodiziShopDayBoxEditData!.datas.Clear();
        cat.unlockDay = toy.unlockDay = 41;
        SetShopDayGift(41);
        Assert.Equal($"2_{cat.id}", Player.currentDayWinResultGift.rewards);
        Assert.Contains(cat.id, Records.ShelterData!.newUnlockCats);

        var gifts = GetCurrentLevelGiftList();
        // The range runs from day 37 to day 45, so index 4 is day 41. There the list names the
        // toy, since the cat is already among the newly unlocked ones.
        Assert.Equal(Enumerable.Range(37, 9), gifts.Select(gift => gift.day));
        Assert.Equal($"3_{toy.id}", gifts[4].rewards);
        Assert.Equal(8, gifts[4].totalDay);
        Assert.Equal('1', gifts[^1].rewards[0]);
    }

    [Fact]
    public void Who_has_bought_a_days_toy_before_gets_its_price()
    {
        var toy = Records.CatToyEditData4!.datas.First(row => row.price1 > 0);
        // The toy is owned before the gift arrives, so its price is paid out in coins and the bag
        // still holds one.
        KVX.ResourceManager.GameStore.BuyCatToy(toy.id, false);
        Player.currentDayWinResultGift.rewards = $"3_{toy.id}";
        int type = 0;
        Assert.NotNull(ShowWinResultGiftDialog(ref type));
        Assert.Equal(12_800 + toy.price1, Player.allIncome);
        Assert.Equal(1, Owned(Player.bag.ownedCatToys, toy.id));
    }

    [Fact]
    public void A_flower_box_is_always_the_same_one()
    {
        int type = 0;
        Player.currentDayWinResultGift.rewards = "11_5";
        Assert.IsType<masterGameGiftDialog>(ShowWinResultGiftDialog(ref type));
        Assert.Equal(1, type);
        // The number after the kind is 5, yet the box that arrives is 111.
        Assert.Equal("111", Player.bag.ownedFlowerBox);
    }

    [Fact]
    public void What_the_daily_box_shows_is_in_the_bag_before_it_is_collected()
    {
        // Emptying both bags lets Assert.Single find exactly what this box added.
        Player.bag.ownedCatFood.Clear();
        Player.bag.ownedSnacks.Clear();
        var box = Popups.ShowShopOpenBoxDialog();
        World.Advance(2);
        var food = Assert.Single(Player.bag.ownedCatFood);
        var snack = Assert.Single(Player.bag.ownedSnacks);
        // Compared before btn_collect is tapped: the goods are already in the bag and the button
        // only closes the box.
        Assert.Contains($"x{food.count} {Ware.CatFood.NameOf(food.id)} x{snack.count} {Ware.Snack.NameOf(snack.id)}", Words(box.Object));
        Tap(box, "btn_collect");
        Assert.True(box.IsDestroyed);
    }

    [Fact]
    public void The_daily_box_has_one_or_two_of_any_food_and_snack_but_the_simplest()
    {
        List<ClientDefine.Store.PetShopBoxData> drawn = [];
        // A thousand boxes collect in one list, enough draws for every food, snack and count to
        // turn up with near certainty.
        for (int box = 0; box < 1000; box++)
            GameRule.Cat._CalculateBoxData(drawn);

        // The first row of each table is left out because it must never be drawn. Type 1 is food
        // and type 2 a snack, and both sides are sorted because the draws come in random order.
        string[] expected = [.. Records.CatFoodEditData!.datas.Skip(1).Select(row => $"1 {row.id}"),
            .. Records.CatSnacksEditData!.datas.Skip(1).Select(row => $"2 {row.id}")];
        Assert.Equal(expected.Order(), drawn.Select(entry => $"{entry.type} {entry.code}").Distinct().Order());
        Assert.Equal([1, 2], drawn.Select(entry => entry.count).Distinct().Order());
    }
}
