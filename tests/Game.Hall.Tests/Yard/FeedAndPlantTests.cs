/*
 * Checks the yard's dialogs for feeding and planting, from the tap on a button to the stock in the
 * player's bag. YardSamples opens a dialog, for feeding with a given number of portions in the
 * basin, and the tests then read both its words and the saved data. A request that cannot be met
 * is told in a toast and must leave the stock as it was. Above fetches the dialog that a tap has
 * opened over another one.
 */
using ClientDefine;
using Gallery;
using Review;

namespace Game.Tests.Hall;

public sealed class FeedAndPlantTests : YardStage
{
    /// <summary>
    /// The bag holds two portions of food 2. One tap on it moves one; filling moves as many as
    /// there are and fit: 1 + 2 = 3 leaves none, while 5 + 1 = 6 leaves one. A portion lasts 40
    /// minutes and the estimate is cut, not rounded: one gives 0.6 hours, two 1.3 and six 4.
    /// </summary>
    [Theory]
    [InlineData(0, "btn_food1", "1", 1, 119, "预计0.6小时耗尽")]
    [InlineData(1, "btn_food2", "2", 2, 1, "预计1.3小时耗尽")]
    [InlineData(1, "btn_filling", "2", 3, 0, "预计2小时耗尽")]
    [InlineData(5, "btn_filling", "2", 6, 1, "预计4小时耗尽")]
    public void Food_goes_from_the_bag_into_the_basin(int before, string button, string food, int after, int left, string estimate)
    {
        var dialog = YardSamples.Feed(before);
        int told = 0;
        dialog.SetCallBuy(() => told++);
        Tap(dialog, button);
        Assert.Equal(food, SavedYard.basinFood.id);
        Assert.Equal(after, SavedYard.GetFoodCount());
        Assert.Equal(left, Owned(Saved.bag.ownedCatFood, food));
        // Filling reports once, however many portions it moves.
        Assert.Equal(1, told);
        Assert.Contains($"{estimate} 盆里有 {after}/6", Words(dialog.Object));
    }

    [Theory]
    [InlineData(6, "btn_food2", "已经填满")]
    [InlineData(6, "btn_filling", "已经填满")]
    [InlineData(2, "btn_food6", "全鱼宴猫粮用光了")]
    [InlineData(0, "btn_filling", "先选一种猫粮吧")]
    public void What_can_not_be_poured_is_only_told(int portions, string button, string toast)
    {
        var dialog = YardSamples.Feed(portions);
        Tap(dialog, button);
        Assert.Equal(toast, Words(dialog.Object.Need("UI/ToastImage")));
        Assert.Equal(portions, Records.PlayerCatData4!.GetFoodCount());
        // The sum over all foods shows that nothing was taken from the bag, and the daily task
        // must not have advanced either.
        Assert.Equal(130, Records.PlayerData!.bag.ownedCatFood.Sum(food => food.count));
        Assert.Equal(0, GameRule.Task.GetTaskCurrentNumber("2", StatisticsParseType.DailyTask));
    }

    [Fact]
    public void Pan_and_planter_explain_themselves()
    {
        var planter = YardSamples.Plant();
        Tap(planter, "btn_help");
        Assert.NotNull(Above<ExplainPlantDialog>(planter));
        var pan = YardSamples.Cooking("2");
        Tap(pan, "btn_help");
        Assert.NotNull(Above<ExplainCookingDialog>(pan));
    }

    /// <summary>
    /// Here btn_keepon means going ahead with the new food: the four old portions are gone and one
    /// of seven is taken from the bag. With btn_giveup everything stays.
    /// </summary>
    [Theory]
    [InlineData("btn_keepon", "3", 1, 6)]
    [InlineData("btn_giveup", "2", 4, 7)]
    public void Another_food_replaces_the_old_only_when_the_player_agrees(string answer, string food, int portions, int left)
    {
        var dialog = YardSamples.Feed(4);
        Tap(dialog, "btn_food3");
        Tap(Above<ReplaceFoodDialog>(dialog), answer);
        var yard = Records.PlayerCatData4!;
        Assert.Equal(food, yard.basinFood.id);
        Assert.Equal(portions, yard.GetFoodCount());
        Assert.Equal(left, Owned(Records.PlayerData!.bag.ownedCatFood, "3"));
        AssertShows("Sprites/Yard/Feed/bg_select", dialog.Object.Need($"UI/bottomPanel/btn_food{food}/bg"));
    }

    [Fact]
    public void The_hours_in_which_the_dialog_stayed_open_are_not_taken_from_new_food()
    {
        var dialog = YardSamples.Feed(6);
        // Ten hours are more than the four that a full basin lasts, so the old food is used up and
        // there is room for another, although the dialog opened with six portions.
        LetHoursPass();
        Tap(dialog, "btn_food2");
        Assert.Equal(1, PortionsLeft());

        Tap(dialog, "btn_food3");
        // This time the hours pass while the question is open, so the time has to be settled at
        // the answer and not only at the tap.
        LetHoursPass();
        Tap(Above<ReplaceFoodDialog>(dialog), "btn_keepon");
        Assert.Equal(1, PortionsLeft());

        static void LetHoursPass() => Records.PlayerCatData4!.basinTimestamp = $"{GameRule.Time.current - 36_000}";

        static int PortionsLeft()
        {
            // Eats what is due by now before counting; a portion charged with the old hours would
            // be gone.
            GameRule.Cat.EatFromBasin();
            return Records.PlayerCatData4!.GetFoodCount();
        }
    }

    [Fact]
    public void Seeds_from_the_pet_shop_can_be_planted_at_once()
    {
        const string Bought = "8";
        var dialog = YardSamples.Plant();
        string? planted = null;
        dialog.OnCallPlant(seed => planted = seed);
        Tap(dialog, "btn_shop");
        var shop = Above<PetShopDialog1>(dialog);
        Assert.Contains(Ware.Seed.NameOf(Bought), Words(shop.Object));

        // Puts the seed straight into the player's stock. The plant dialog was open before that,
        // so it has to notice the new seed after the shop closes.
        PetShopOffer.Of(Bought, PetShopGoodsType.seed).Grant(1);
        shop.Dismiss();
        World.Advance(1);
        Tap(dialog, $"btn_seed{Bought}");
        Assert.Equal(Bought, planted);
    }

    [Fact]
    public void Only_a_seed_that_the_bag_holds_is_planted()
    {
        var dialog = YardSamples.Plant();
        var planted = new List<string>();
        dialog.OnCallPlant(planted.Add);
        // None of seed 8 is in the bag: the dialog says so, stays open and must not call back,
        // which is why the list below holds only seed 2.
        Tap(dialog, "btn_seed8");
        Assert.Contains("种子数量不足", Words(dialog.Object));
        Tap(dialog, "btn_seed2");
        World.Advance(1);
        Assert.Equal(["2"], planted);
        Assert.Equal(1, Owned(Saved.bag.ownedVegetableSeeds, "2"));
        Assert.True(dialog.IsDestroyed);
    }
}
