/*
 * Pins down the rules of the lotteries that depend on the calendar, the shop level, the number of
 * plays or what the bag holds. The constructor seeds chance, sets the clock to a fixed noon and
 * opens a shop of level 30; tests that need another level or day change it before they call the
 * rules. Most call a Check method first, which creates the player's data or brings it up to date,
 * then draw, and then look at the same data. Dates are reckoned from the fixed noon, so its
 * weekday and offset are part of the expected numbers.
 */
using Davo3VScene;
using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Rules;

/// <summary>Days, first draws and limits of the lotteries.</summary>
public sealed class LotteryTests : IDisposable
{
    /// <summary>
    /// Midnight in this offset is twelve hours away in either direction, and the tests for new
    /// days, the fountain and the wheel's week count on that.
    /// </summary>
    private static readonly DateTimeOffset noon = new(2026, 3, 4, 12, 0, 0, TimeSpan.FromHours(8)); // a Wednesday

    private readonly PlayerStage stage = new();

    public LotteryTests()
    {
        stage.World.Seed(7);
        stage.SetCalendar(noon);
        PlayerStage.Archive.shopLevel = 30;
    }

    private static BagData Bag => PlayerStage.Bag.data;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_top_prize_of_the_ranking_is_something_that_the_player_misses()
    {
        var round = ProxyCollection.topActivityProxy1.data;
        round.rewards = round.rewards2 = Dialog3D.BigRewardOutput.Parse("15,21,1");
        PlayerStage.Archive.shopLevel = 50;
        Assert.Equal("21", FruitMachineRule.ChooseTopPrize()!.id);

        PlayerStage.Bag.UnlockFoodMenu("42");
        HashSet<string> won = [];
        // Ends when there is no prize left or the one named would not arrive. Each prize is given
        // at once, and a repeated one fails the assertion inside, so the loop can't run forever.
        while (FruitMachineRule.ChooseTopPrize() is { } prize && Gift.WouldArrive(prize.type, prize.id))
        {
            Assert.True(prize.type is GoodsBigType.Cat or GoodsBigType.FoodMenu && won.Add($"{prize.type} {prize.id}"));
            PlayerStage.Bag.Give(prize.type, prize.id, 1);
        }

        Assert.True(won.Count > 12, $"Only {won.Count} prizes");
    }

    [Fact]
    public void Plays_and_adverts_of_the_fruit_machine_begin_anew_each_day()
    {
        var machine = FruitMachineRule.CheckFruitMachineData();
        Assert.Equal(5, machine.adCount);
        Assert.Equal(0, machine.dailyCount);
        FruitMachineRule.OpenFruitMachine(5);
        machine.adCount = 2;
        // Marks the adverts as watched today, so the next check must keep the 2 and not refill it
        // to 5.
        machine.lastAdTime = Time.currentStamp;
        FruitMachineRule.CheckFruitMachineData();
        Assert.Equal(2, machine.adCount);
        Assert.Equal(5, machine.dailyCount);
        Assert.Equal(5, machine.openCount);
        // From noon this is one second past midnight. The daily numbers start again, while
        // openCount goes on, because the plan of special plays is tied to it.
        stage.Pass(12 * 3600 + 1);
        FruitMachineRule.CheckFruitMachineData();
        Assert.Equal(5, machine.adCount);
        Assert.Equal(0, machine.dailyCount);
        Assert.Equal(5, machine.openCount);
    }

    [Theory]
    [InlineData(24, 4)]
    [InlineData(25, 6)]
    public void Special_plays_are_planned_with_gaps_and_no_cat_comes_first(int level, int types)
    {
        PlayerStage.Archive.shopLevel = level;
        for (int i = 0; i < 50; i++)
        {
            var plan = FruitMachineRule.InitData();
            int[] plays = [.. plan.openCountStr.Split(',').Select(int.Parse)], kinds = [.. plan.typeStr.Split(',').Select(int.Parse)];
            Assert.Equal(300, plays.Length);
            Assert.Equal(300, kinds.Length);
            Assert.True(plays[0] >= 6);
            // Neighbouring special plays lie 5 to 30 plays apart.
            Assert.All(plays.Zip(plays.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 5, 30));
            Assert.DoesNotContain(1, kinds[..2]);
            // Every kind comes equally often: 300 / 4 = 75 times at level 24, and 300 / 6 = 50
            // times at level 25.
            Assert.All(kinds.GroupBy(kind => kind), kind => Assert.Equal(300 / types, kind.Count()));
        }
    }

    /// <summary>The help of the machine promises a special prize within thirty plays.</summary>
    [Fact]
    public void Who_has_played_for_years_still_wins_a_special_prize_within_thirty_plays()
    {
        var machine = FruitMachineRule.CheckFruitMachineData();
        // Starts far into the plan. The 299 gaps of at most 30 plays span no more than 8970, so
        // going on to 16000 also covers the time after a plan has run out.
        machine.openCount = 7000;
        // Holds the plays since the last special prize: a win sets it to 0, and the loop adds one
        // before the next play.
        for (int since = 0; machine.openCount < 16000; since++)
        {
            if (FruitMachineRule.OpenFruitMachine(1)[0].goodsType != GoodsBigType.Money)
                since = 0;

            Assert.True(since <= 30, $"no special prize from {machine.openCount - since} to {machine.openCount}");
        }
    }

    [Fact]
    public void The_gold_on_a_board_stays_as_it_was_drawn_until_gold_buys_nothing_more()
    {
        PlayerStage.Archive.shopLevel = 5;
        var first = Gold();
        PlayerStage.Archive.shopLevel = 30;
        // The amounts were drawn at level 5 and must not grow when the level rises to 30. The
        // lists are compared element by element, order included.
        Assert.Equal(first, Gold());
        PlayerStage.Archive.shopLevel = 50;
        Assert.Empty(Gold());

        static List<long> Gold() => [.. FruitMachineRule.CheckFruitMachineData().goodsList
            .Where(prize => prize.goodsType == GoodsBigType.Money && prize.goodsId == $"{MoneyType.Gold:D}")
            .Select(prize => (long)prize.count)];
    }

    [Fact]
    public void A_player_who_has_everything_wins_gift_boxes_in_place_of_cats_and_dishes()
    {
        ProxyCollection.catSourceProxy.data.datas.ForEach(cat => PlayerStage.Bag.BuyCat(cat.id));
        ProxyCollection.foodSourceProxy.data.datas.ForEach(dish => PlayerStage.Bag.UnlockFoodMenu(dish.id));
        var special = FruitMachineRule.CheckFruitMachineData().goodsList.FindAll(slot => slot.goodsType != GoodsBigType.Money);
        // Needed because the check on all slots would also pass on an empty list.
        Assert.NotEmpty(special);
        Assert.All(special, slot =>
        {
            Assert.Equal(GoodsBigType.GiftBox, slot.goodsType);
            Assert.Equal("28", slot.goodsId);
            Assert.Equal(1, slot.count);
        });
    }

    [Theory]
    [InlineData(298, 2)]
    [InlineData(300, 0)]
    public void Clovers_come_with_plays_up_to_a_limit(int owned, int more)
    {
        FruitMachineRule.CheckFruitMachineData();
        PlayerStage.Bag.BuyGoods(GoodsType.Clover, owned);
        var last = FruitMachineRule.GetResultRewardList(5, true)[^1];
        // Clovers are added as a last entry with place -1, and that entry is missing when none are
        // given. With 298 owned, five plays bring only 2, up to the limit of 300; with 300 they
        // bring nothing.
        Assert.Equal(more > 0, last.place == -1);
        Assert.Equal(owned + more, PlayerStage.Bag.GetGoodsCount(GoodsType.Clover));
    }

    [Fact]
    public void First_draws_of_the_lucky_boxes_have_prizes_of_their_own_once()
    {
        LuckyBox.MakeDefaultCount();
        Assert.Equal(["5,9,622", "2,2000,1", "1,1011,1", "1,1022,1", "8,17,1", "8,22,1"], Texts(LuckyBox.OpenLuckyBoxOne("1")));
        // The boxes count their draws separately: opening box 1 has not used up the first prizes
        // of box 2. Its second draw has a fixed cat as well, and the third has neither.
        Assert.Equal(["5,10,611", "3,2,4", "6,12,1"], Texts(LuckyBox.OpenLuckyBoxOne("2")));
        Assert.Contains("6,2,1", Texts(LuckyBox.OpenLuckyBoxOne("2")));
        Assert.DoesNotContain(Texts(LuckyBox.OpenLuckyBoxOne("2")), text => text is "6,12,1" or "6,2,1" or "5,10,611");

        static List<string> Texts(LuckyBoxRewardList result) =>
            result.rewardList.ConvertAll(prize => $"{prize.type:D},{prize.id},{prize.count}");
    }

    [Fact]
    public void Prizes_grow_with_the_shop_and_vary_a_little()
    {
        // At level 30 the step gives 20 + 0.5 * 30 = 35, and the factor gives 15 * 1.1^30, about
        // 261.7, which is rounded to 262.
        Assert.Equal(35, Lot.GrowByStep("20,0.5,0"));
        Assert.Equal(262, Lot.GrowByFactor("15,1.1,0"));
        var varied = Enumerable.Range(0, 200).Select(_ => Lot.GrowByStep("20,0.5,20")).ToList();
        // The third number is a spread in percent: 20 percent around 35 reaches from 28 to 42, and
        // 200 draws are enough to meet both ends.
        Assert.Equal(28, varied.Min());
        Assert.Equal(42, varied.Max());
    }

    [Fact]
    public void In_place_of_an_owned_cat_the_first_draws_bring_others()
    {
        // These are the cats that the first two draws of box 2 would otherwise bring.
        string[] owned = ["2", "12"];
        Bag.ownedCat.datas.AddRange(owned.Select(id => new CatOwnedInfo { id = id }));
        LuckyBox.MakeDefaultCount();
        var cats = LuckyBox.OpenLuckyBoxTen("2").rewardList.FindAll(prize => prize.type == GoodsBigType.Cat);
        Assert.True(cats.Count >= owned.Length);
        Assert.All(cats, cat => Assert.Equal(1, cat.count));
        Assert.All(cats, cat => Assert.DoesNotContain(cat.id, owned));
    }

    [Theory]
    [InlineData(GoodsBigType.Cat, "29", "12")]
    [InlineData(GoodsBigType.FoodMenu, "85", "17")]
    public void The_sure_prize_of_ten_boxes_never_takes_the_place_of_a_rarer_one(GoodsBigType type, string legend, string common)
    {
        var sure = type == GoodsBigType.Cat ? LuckyBox.GetSCatList() : LuckyBox.GetSFoodList();
        // Two situations: a legend alone, where the sure prize must be added, and a common prize
        // beside a legend, where it must replace the common one. Both end with two prizes, the
        // legend among them.
        foreach (string[] drawn in (string[][])[[legend], [common, legend]])
        {
            var result = new LuckyBoxRewardList();
            result.rewardList.AddRange(drawn.Select(id => new RewardViewInfo { type = type, id = id, count = 1 }));
            var ids = (type == GoodsBigType.Cat ? LuckyBox.MustHaveSCat(result) : LuckyBox.MustHaveSFood(result))
                .rewardList.ConvertAll(prize => prize.id);
            Assert.Equal(2, ids.Count);
            Assert.Contains(legend, ids);
            Assert.Contains(ids, sure.Contains);
        }
    }

    [Theory]
    [InlineData(49, true)]
    [InlineData(50, false)]
    public void The_cats_treasure_holds_gold_as_long_as_it_buys_something(int level, bool holdsGold)
    {
        PlayerStage.Archive.shopLevel = level;
        // Each call is forced to lay a new board. Five are looked at together, so that a single
        // board without gold doesn't decide the result.
        var boards = Enumerable.Range(0, 5).SelectMany(_ => CatTreasureRule.RefreshCatTreasureData(isMust: true).goodsList);
        Assert.Equal(holdsGold, boards.Any(prize => prize.goodsType == GoodsBigType.Money && prize.goodsId == $"{MoneyType.Gold:D}"));
    }

    [Fact]
    public void The_first_treasure_is_the_toy_and_a_board_lasts_four_days()
    {
        var treasure = CatTreasureRule.CheckCatTreasureData();
        Assert.Equal(19, treasure.goodsList.Count);
        // The index starts again at 0 after the skip, so 0, 2 and 4 stand for places 12, 14 and
        // 16, which must all hold goods of the same id.
        Assert.Single(treasure.goodsList.Skip(12).Where((_, place) => place is 0 or 2 or 4).Select(prize => prize.goodsId).Distinct());
        Assert.Equal(GoodsBigType.CatToy, CatTreasureRule.RandomCatTreasure(3)[0].goodsType);
        Assert.Equal("3", Bag.ownedCatToy.datas[0].id);
        stage.Pass(4 * 86400);
        // At exactly four days the old board still stands with its three opened places; one second
        // later it is replaced.
        Assert.Equal(3, CatTreasureRule.CheckCatTreasureData().goodsList.Count(prize => prize.isChecked));
        stage.Pass(1);
        Assert.Equal(0, CatTreasureRule.CheckCatTreasureData().goodsList.Count(prize => prize.isChecked));
        // More draws than a board has places: after 19 the remaining 6 have to come from a further
        // board.
        Assert.Equal(25, CatTreasureRule.RandomCatTreasure(25).Count);
    }

    [Fact]
    public void The_fountain_takes_turns_with_the_balloon()
    {
        PlayerStage.Archive.shopLevel = 1;
        Assert.Equal(-3, TreviFountainRule.ActivityIsOpen());
        Assert.Equal(-1, TreviFountainRule.GetBlowBalloonRemainTime());
        PlayerStage.Archive.shopLevel = 50;
        Assert.Equal((int)ActivityType.Active, TreviFountainRule.ActivityIsOpen());
        var midnight = noon.AddHours(-12);
        (double Days, int State, long Balloon)[] cases =
            [(0, -2, -1), (1, 2, -1), (2, 2, 172800), (3, -1, 86400), (4, -2, -1), (4.001, 2, -1), (-1, -1, -1), (-400, -2, -1)];
        // The state repeats every four days: days 0, 4 and -400 all give -2. Day 4.001 is about 86
        // seconds past the boundary and already gives 2. On day 2 the balloon has two full days
        // left, 172800 seconds.
        foreach (var (days, state, balloon) in cases)
        {
            stage.SetCalendar(midnight.AddDays(days));
            int stateNow = TreviFountainRule.GetActivityType();
            long balloonNow = TreviFountainRule.GetBlowBalloonRemainTime();
            // Anonymous objects compare by value, so one assertion covers both results, and a
            // failure also names the day.
            Assert.Equal(new { days, state, balloon }, new { days, state = stateNow, balloon = balloonNow });
        }

        stage.SetCalendar(midnight.AddDays(1));
        Assert.Equal(midnight.AddDays(2).ToUnixTimeSeconds(), TreviFountainRule.GetEndTime());
    }

    [Fact]
    public void The_fountain_has_a_big_prize_for_every_board_also_beyond_those_planned()
    {
        var fountain = TreviFountainRule.CheckTreviFountainData();
        fountain.bigRewardCount = 40;
        for (int board = 0; board < 3; board++)
        {
            int wishes = 1;
            // The body is empty because the condition itself makes the wish. Counting starts at 1,
            // so the wish that wins is included.
            for (; TreviFountainRule.RandomTreviFountain().place != 7; wishes++)
                ;

            Assert.InRange(wishes, 1, 15);
            Assert.Equal(41 + board, fountain.bigRewardCount);
            // The big prize ends the board: the next one starts with no wishes made and no place
            // opened.
            Assert.Equal(0, fountain.openCount);
            Assert.DoesNotContain(fountain.goodsList, place => place.isChecked);
        }

        Assert.Equal(30, PlayerStage.Bag.GetMoney(MoneyType.Crystal));
    }

    [Theory]
    [InlineData(12, false, -1, false)]
    [InlineData(13, false, -1, true)]
    [InlineData(13, true, -1, false)]
    [InlineData(13, false, 259200, false)]
    [InlineData(13, false, 259201, true)]
    public void The_wheel_keeps_its_discount_for_those_who_never_paid(int level, bool hasPaid, int cardAge, bool isDrawn)
    {
        PlayerStage.Archive.shopLevel = level;
        if (hasPaid)
        {
            ProxyCollection.orderProxy.AddOrder(new OrderTradeData { price = 600, orderState = OrderStatus.OrderComplete });
        }

        // A negative age stands for no card, stored as start time 0. At 259200 seconds, three full
        // days, the card still blocks the discount; one second more releases it.
        ProxyCollection.rmbShopProxy.data.discountCardStartTime = cardAge < 0 ? 0 : Time.current - cardAge;
        var stock = Wheel.CheckWheelData().goodsList;
        Assert.Equal(isDrawn, stock.Exists(slot => slot is { goodsType: GoodsBigType.Goods, goodsId: "5" } && Wheel.IsCanRandom(slot)));
        // A withheld discount stays on the board as the one slot that can't be drawn, so exactly
        // one such slot is expected.
        Assert.Equal(isDrawn ? 0 : 1, stock.Count(slot => !Wheel.IsCanRandom(slot)));
    }

    [Fact]
    public void The_wheels_week_begins_on_sunday()
    {
        Assert.Equal((4 * 86400) + 43200, Wheel.GetRefreshTime());
        string saturday = Stamp(noon.AddDays(3)), sunday = Stamp(noon.AddDays(4));
        stage.SetCalendar(noon.AddDays(4));
        // Seen from Sunday noon, a stamp from Saturday belongs to the previous round, and one from
        // the same Sunday to the current one.
        Assert.True(Wheel.IsNewRound(saturday));
        Assert.False(Wheel.IsNewRound(sunday));
        Assert.Equal((7 * 86400) + 43200, Wheel.GetRefreshTime());

        static string Stamp(DateTimeOffset time) => $"{time.ToUnixTimeSeconds()}";
    }
}
