/*
 * Checks the rules for cats directly, without dialogs: likability and levels, food, earnings,
 * seats at the bar, sandbox, names, discounts and the pet shop's day. A test sets the player's
 * data, calls one rule and compares the result. Where saving is part of the rule, the records are
 * loaded again or read through Saved, so a value changed in memory alone does not pass.
 */
using ClientDefine;
using Engine;

namespace Game.Tests.Hall;

public sealed class CatRuleTests : CatStage
{
    // The levels of the cat begin at 0, 10, 29 and 59; each but the first brings a star, and the last ends at 4190.
    [Theory]
    [InlineData(0, 9, "1", 9, 0, "")]
    [InlineData(8, 51, "4", 0, 3, "2 3 4")]
    [InlineData(8, -5, "1", 8, 0, "")]
    [InlineData(3600, int.MaxValue, "20", 523, 0, "20")]
    [InlineData(4190, 50, "20", 523, 0, "")]
    public void Likability_raises_a_cat_through_its_levels_and_each_is_noted(int before,
        int gain, string level, int left, int stars, string noted)
    {
        Records.PlayerCatData4!.catUpgradeRecord.Clear();
        // The emptied list is saved too, because the records are loaded again below and old
        // entries would come back.
        Records.SavePlayerCat4Data();
        Cat("5").likable = before;
        // From 8, a gain of 51 makes 59, exactly the start of level 4, so three levels are passed
        // and noted in one call. A negative gain changes nothing. int.MaxValue on top of 3600
        // would overflow an int, and the result must stop at 4190.
        ClientDefineFunction.AddExp(Cat("5"), gain, autosave: true);
        Records.LoadPlayerCat4Data();
        var info = ClientDefineFunction.GetLevelInfo(Cat("5"));
        Assert.Equal(level, info.level!.id);
        Assert.Equal(left, info.leftExp);
        Assert.Equal(level == "20", info.isMaxLevel);
        Assert.Equal(stars, Cat("5").productStarNum);
        Assert.Equal(noted, string.Join(' ', Records.PlayerCatData4!.catUpgradeRecord.Select(record => record.level)));
    }

    [Fact]
    public void Cats_of_an_old_save_are_paid_once_for_levels_that_brought_no_stars_before()
    {
        Player.bag.ownedCats.ForEach(cat => cat.likable = cat.productStarNum = 0);

        // At level 4. The star of level 3 was paid when the cat reached it.
        Cat("5").likable = 60;

        // The second round plays another start of the game. The sum must stay 2, so the payment
        // has to be remembered.
        for (int start = 0; start < 2; start++)
        {
            ClientDefineFunction.CreditPastLevels(Player);
            Assert.Equal(2, Saved.bag.ownedCats.Sum(cat => cat.productStarNum));
        }
    }

    [Fact]
    public void Food_is_shared_by_all_cats_and_lasts_a_day_at_most()
    {
        var yard = Records.PlayerCatData4!;
        Player.hangupCatFoodContinue = 0;
        yard.basinFood.count = 0;
        // One portion puts 30 into the basin and lasts 1800 seconds.
        ClientDefineFunction.AddFood(yard, 1);
        Assert.Equal(30, yard.basinFood.count);
        Assert.Equal(1800f, Saved.hangupCatFoodContinue);
        // A negative time takes away: 1800 becomes 1700.
        GameRule.Cat.AddCatFoodContinueTime(-100);
        Assert.Equal(1700, Saved.hangupCatFoodContinue);
        ClientDefineFunction.AddFood(yard, 99);
        // 99 portions would last 178,200 seconds, but the time is cut off at 86,400, one day.
        Assert.Equal(86_400, Saved.hangupCatFoodContinue);
    }

    [Fact]
    public void Cats_earn_by_their_popularity()
    {
        Player.bag.ownedCats = [Cat("1")];
        Assert.Equal(30, GameRule.Cat.CalculateAllPopular());
        // At a popularity of 30 ten hours bring 150, or 15 an hour, and the 30 seconds beyond add
        // nothing. Less than a minute earns 0.
        Assert.Equal(150, GameRule.Cat.CalculateHungupMoney(36_030));
        Assert.Equal(0, GameRule.Cat.CalculateHungupMoney(59));
    }

    [Theory]
    [InlineData(true, "5,2")]
    [InlineData(false, "1,3")]
    public void A_choice_made_by_day_comes_to_the_bar_at_night(bool isDay, string atBar)
    {
        Player.dayLight = isDay;
        ClientDefineFunction.SaveBarCats(Records.PlayerCatData4!, ["1", "3"]);
        Records.LoadPlayerCat4Data();
        // GetBarCats2 tells who sits at the bar now, GetBarCats what was chosen. By day the two
        // differ, as the old pair stays on until night.
        Assert.Equal(atBar.Split(','), ClientDefineFunction.GetBarCats2(Records.PlayerCatData4!));
        Assert.Equal(["1", "3"], ClientDefineFunction.GetBarCats(Records.PlayerCatData4!));
    }

    [Theory]
    [InlineData(99, 1)]
    [InlineData(299, 2)]
    [InlineData(300, 3)]
    [InlineData(600, 4)]
    public void The_sandbox_fills_in_four_steps(int sand, int state) =>
        Assert.Equal(state, ClientDefineFunction.GetShitBoxState(new Store.PlayerCat4 { shitSandNum = sand }));

    [Fact]
    public void The_basin_has_room_for_six_portions_and_twice_as_many_with_the_privilege()
    {
        Assert.Equal(0, GameRule.Cat.CountFoodNumber(0));
        Assert.Equal(1, GameRule.Cat.CountFoodNumber(3600));
        // Portions are rounded up, so one second beyond 3600 already counts as a second portion.
        // Of six places four are then free.
        Assert.Equal(2, GameRule.Cat.CountFoodNumber(3601));
        Assert.Equal(4, GameRule.Cat.CountAvailablePutFoodNumber(3601));
        Player.foodVip = 1;
        // A time below zero counts as an empty basin, otherwise more than 12 portions would seem
        // to fit. Basin food is rounded up as well: 31 is two portions of 30.
        Assert.Equal(12, GameRule.Cat.CountAvailablePutFoodNumber(-50));
        Assert.Equal(2, GameRule.Cat.ConvertToBasinFoodCount(31));
        Assert.Equal("5", GameRule.Cat.FragIdToGoodId("22"));
    }

    [Fact]
    public void A_cat_is_known_by_the_name_that_its_owner_gave()
    {
        Cat("1").nickname = "";
        // An owned cat's empty nickname is returned as it is, with no other name put in its place.
        Assert.Equal("", GameRule.Cat.GetCatName("1"));
        Assert.Equal("探长", GameRule.Cat.GetCatName("4"));
        Assert.Equal("", GameRule.Cat.GetCatName(""));
        Assert.Equal(["3"], GameRule.Cat.GetOwnedWorkCat(CatWorkType.Gaming));
    }

    [Fact]
    public void The_most_hearts_of_each_chapter_are_kept()
    {
        Player.heartMaxProgress.Clear();
        // Chapter 1 sees 0, 7 and 3 hearts. The 3 must not lower the 7, and chapter 2 gets an
        // entry of its own.
        foreach (var (chapter, heart) in new[] { (1, 0), (1, 7), (1, 3), (2, 2) })
        {
            Player.curChapterNo = chapter;
            Player.heart = heart;
            GameRule.Cat.CheckUnlockCatToyMaxHeart();
        }

        Assert.Equal([(1, 7), (2, 2)], Saved.heartMaxProgress.Select(entry => (entry.Key, entry.Value)));
    }

    /// <summary>
    /// Both ends can be drawn. A range narrower than a half, 8.1 to 8.4, leaves only its start, and
    /// an empty text gives 0. If six values are equally likely, a hundred draws miss one about once
    /// in 14 million runs.
    /// </summary>
    [Theory]
    [InlineData("7,9.5", new[] { 7, 7.5, 8, 8.5, 9, 9.5 })]
    [InlineData("8.1,8.4", new[] { 8.1 })]
    [InlineData("", new[] { 0.0 })]
    public void A_discount_comes_in_steps_of_a_half(string range, double[] discounts) =>
        Assert.Equal(discounts, Enumerable.Range(0, 100).Select(_ => GameRule.Cat.RandomDiscount(range)).Distinct().Order());

    [Fact]
    public void The_pet_shop_begins_a_day_at_midnight_and_only_once()
    {
        ((ManualClock)World.Time.Host).Now = new(2026, 3, 1, 23, 59, 0, TimeSpan.FromHours(8));
        Assert.True(GameRule.Cat.InitPetShopData(refresh: true));
        Records.PlayerPetShopData!.adCount = 1;
        // Saved so that the used count is what the next calls find.
        Records.SavePlayerPetShopData();
        Assert.False(GameRule.Cat.InitPetShopData(refresh: false));
        ((ManualClock)World.Time.Host).Now = new(2026, 3, 2, 0, 1, 0, TimeSpan.FromHours(8));
        // Two minutes after the first call the date has changed, and that alone begins a new day:
        // the count is back at 3. Asking again on the same date changes nothing and returns false.
        Assert.True(GameRule.Cat.InitPetShopData(refresh: false));
        Assert.Equal(3, Records.PlayerPetShopData!.adCount);
        Assert.False(GameRule.Cat.InitPetShopData(refresh: false));
    }
}
