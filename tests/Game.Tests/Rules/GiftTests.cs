/*
 * Checks that goods which the player owns or can't use yet are neither offered, drawn nor charged
 * for. The sellers table turns each source of goods into texts of type and id, which
 * Gift.WouldArrive then judges at several shop levels. Between rounds OwnMore fills the bag at
 * random, so the same sellers are asked again with ever less left to give. The remaining tests fix
 * single cases: level thresholds, refused purchases, and what takes the place of an owned prize.
 * All of them work on the one bag behind the stage.
 */
using Dialog3D;
using Gloabal;
using KVX.Rule;
using Task = KVX.Rule.Task;

namespace Game.Tests.Rules;

/// <summary>Nobody pays for what comes to nothing, or wins it.</summary>
public sealed class GiftTests : IDisposable
{
    /// <summary>What each seller has for the player as things are now.</summary>
    private static readonly Dictionary<string, Func<IEnumerable<string>>> sellers = new()
    {
        ["exchange"] = () => Exchange.MakeGoodsList().Select(offer => $"{offer.goodsType:D},{offer.goodsId}"),
        ["prizes of the lucky boxes"] = () => new[] { "1", "2" }.SelectMany(LuckyBox.PrizesOf).Select(prize => prize.Goods.orgInfo),
        ["draws of the lucky boxes"] = () => new[] { "1", "2" }.SelectMany(DrawTen),
        ["lucky wheel"] = () => FruitMachineRule.CheckFruitMachineData().goodsList.Select(prize => $"{prize.goodsType:D},{prize.goodsId}"),
        ["cat treasure"] = () => CatTreasureRule.RefreshCatTreasureData(isMust: true).goodsList
            .Select(prize => $"{prize.goodsType:D},{prize.goodsId}"),
        ["fountain shops"] = () => new[] { true, false }.SelectMany(TreviFountainRule.GetShopList)
            .Select(row => row.rewards).Where(goods => !TreviFountainRule.IsCheck(goods)),
    };

    private readonly PlayerStage stage = new();

    public GiftTests() => stage.World.Seed(7);

    private static BagProxy Bag => PlayerStage.Bag;

    /// <summary>
    /// Six sellers at six levels make 36 cases. A case carries just the seller's name; the function
    /// behind it is looked up in the test, when the stage stands and the level is set.
    /// </summary>
    public static TheoryData<string, int> SellersAtLevels()
    {
        var cases = new TheoryData<string, int>();
        foreach (string seller in sellers.Keys)
        {
            foreach (int level in (int[])[1, 9, 12, 24, 25, 50])
            {
                cases.Add(seller, level);
            }
        }

        return cases;
    }

    public void Dispose() => stage.Dispose();

    [Theory]
    [MemberData(nameof(SellersAtLevels))]
    public void Nothing_is_offered_that_the_player_owns_or_cannot_use(string seller, int level)
    {
        PlayerStage.Archive.shopLevel = level;
        // The first round sees the bag as it starts, the last one a bag filled seven times. By
        // then about (2/3)^7, or 6 percent, of the goods that were missing at first are still
        // missing.
        for (int round = 0; round < 8; round++)
        {
            // The seller is asked anew each round, so its answer has to reflect what OwnMore has
            // just given.
            Assert.All(sellers[seller](), goods => Assert.True(Gift.WouldArrive(goods), goods));
            OwnMore();
        }
    }

    [Fact]
    public void The_goods_shops_have_nothing_that_the_player_owns()
    {
        int[] shops = [.. Facade.GetInstance().InstanceProxy<GoodsShopPropertyDataProxy>().datas.Select(tab => tab.shopType)];
        for (int round = 0; round < 8; round++)
        {
            var offers = shops.SelectMany(shop => GoodsShop.MakeGoodsList(GoodsShop.GetGoodsListByType(shop)));
            // Asks about ownership alone. Goods that the player can't use yet are no failure here,
            // unlike in the test above.
            Assert.All(offers, offer => Assert.False(Gift.IsOwned(offer.goodsType, offer.goodsId), offer.name));
            OwnMore();
        }
    }

    [Theory]
    [InlineData(GoodsBigType.UpgradeMaterial, "2003", 12)]
    [InlineData(GoodsBigType.UpgradeMaterial, "2011", 12)]
    [InlineData(GoodsBigType.UpgradeMaterial, "2004", 25)]
    [InlineData(GoodsBigType.ShoppingCard, "105", 12)]
    [InlineData(GoodsBigType.GiftBox, "6", 12)]
    public void What_improves_staff_is_offered_once_the_player_can_train_those_who_need_it(GoodsBigType type, string id, int level)
    {
        // Both sides of the threshold are tried: goods "2003" must be refused at level 11 and
        // accepted at 12.
        PlayerStage.Archive.shopLevel = level - 1;
        Assert.False(Gift.WouldArrive(type, id));
        PlayerStage.Archive.shopLevel = level;
        Assert.True(Gift.WouldArrive(type, id));
    }

    [Fact]
    public void What_a_shop_level_or_the_festival_gives_can_be_used_then()
    {
        const int LevelAtFestival = 10;
        for (int level = 1; level <= 50; level++)
        {
            PlayerStage.Archive.shopLevel = level;
            // A level that unlocks nothing of this kind yields an empty list, which passes.
            var gifts = ProxyCollection.unlockProxy.UnlockDic!.GetValueOrDefault(level)?
                .GetValueOrDefault((int)UnlockShopType.BigType) ?? [];
            Assert.All(gifts, gift => Assert.False(Gift.IsAhead(gift.bigType, gift.id), $"level {level}: {gift.bigType} {gift.id}"));
        }

        PlayerStage.Archive.shopLevel = LevelAtFestival;
        Assert.All(Task.Get7DayTaskBoxReward(), box => Assert.False(Gift.IsAhead(box.reward.type, box.reward.id), box.reward.orgInfo));
    }

    [Theory]
    [InlineData(GoodsBigType.Cat, "6")]
    [InlineData(GoodsBigType.FoodMenu, "16")]
    [InlineData(GoodsBigType.Waiter, "10")]
    [InlineData(GoodsBigType.Furniture, "13")]
    [InlineData(GoodsBigType.Adorn, "3001")]
    [InlineData(GoodsBigType.AdornRule, "1")]
    [InlineData(GoodsBigType.CatBasin, "2")]
    public void What_is_owned_is_refused_before_it_is_paid(GoodsBigType type, string id)
    {
        var offer = new BuyGoodsInput { goodsType = type, id = id, money = new(MoneyType.Diamond, 10) };
        // Twenty diamonds would pay for two purchases at ten each. The second refusal therefore
        // comes from ownership and not from an empty purse, and the ten that remain show that
        // nothing was charged.
        PlayerProgress.SetMoney(MoneyType.Diamond, 20);
        Assert.True(Yard.BuyGoods(offer));
        Assert.False(Yard.BuyGoods(offer));
        Assert.Equal(10, Bag.GetMoney(MoneyType.Diamond));
        Assert.Equal(1, Bag.GetCount(type, id));
    }

    [Fact]
    public void Who_has_the_card_for_all_decorations_is_sold_none()
    {
        ProxyCollection.userProxy.SetVipCardType(VipCardType.Adorn, autosave: true);
        // The price is zero, so a lack of diamonds can't be the reason for the refusal.
        Assert.False(Yard.BuyGoods(new BuyGoodsInput { goodsType = GoodsBigType.Adorn, id = "1058", money = new(MoneyType.Diamond, 0) }));
    }

    [Fact]
    public void A_fixed_prize_that_is_owned_gives_way_to_the_comfort_box()
    {
        const string BoxWithCat = "22";
        const string Cat = "23";
        // Taken once, before both purchases: the first box must leave the balance alone because it
        // brings the cat, and the second must add 80.
        long diamonds = Bag.GetMoney(MoneyType.Diamond);
        Bag.BuyGiftBox(BoxWithCat);
        Assert.True(Bag.Has(GoodsBigType.Cat, Cat));
        Assert.Equal(diamonds, Bag.GetMoney(MoneyType.Diamond));

        // The contents depend on what the bag holds at the moment, so this has to be asked after
        // the first box has given its cat.
        Assert.Equal("28", Gift.ContentsOf(BoxWithCat)[0].id);
        Bag.BuyGiftBox(BoxWithCat);
        Assert.Equal(diamonds + 80, Bag.GetMoney(MoneyType.Diamond));
    }

    [Fact]
    public void The_wheel_lays_out_another_board_when_one_of_its_cats_or_dishes_comes_from_elsewhere()
    {
        PlayerStage.Archive.shopLevel = 30;
        var dish = FruitMachineRule.CheckFruitMachineData().goodsList.First(prize => prize.goodsType == GoodsBigType.FoodMenu);
        // The dish arrives by another way than the wheel, so the next check has to notice by
        // itself that the board is out of date.
        Bag.UnlockFoodMenu(dish.goodsId);
        // Type and id are compared together, because ids repeat between kinds of goods.
        Assert.DoesNotContain(FruitMachineRule.CheckFruitMachineData().goodsList, prize => prize.goodsId == dish.goodsId
            && prize.goodsType == GoodsBigType.FoodMenu);
    }

    /// <summary>The cats and dishes of ten draws that wouldn't have arrived. The draws put them into the bag at once.</summary>
    private static IEnumerable<string> DrawTen(string box)
    {
        // Has to be collected in full before the draw. Afterwards the drawn goods lie in the bag,
        // and every one of them would look useless.
        var useful = ((GoodsBigType[])[GoodsBigType.Cat, GoodsBigType.FoodMenu])
            .SelectMany(type => ProxyCollection.GetDatas(type).Select(row => (type, row.id)))
            .Where(goods => Gift.WouldArrive(goods.type, goods.id)).ToHashSet();
        // Sets the counters back, so that each ten includes the first draws with their fixed
        // prizes, which are the likeliest to be owned already.
        LuckyBox.MakeDefaultCount();
        // An empty result is the good one. Whatever is returned is useless to the player, and the
        // calling test fails on it.
        return [.. LuckyBox.OpenLuckyBoxTen(box).rewardList
            .Where(prize => prize.type is GoodsBigType.Cat or GoodsBigType.FoodMenu && !useful.Contains((prize.type, prize.id)))
            .Select(prize => $"{prize.type:D},{prize.id}")];
    }

    /// <summary>Gives a third of all cats, dishes, staff, furniture and decorations.</summary>
    private static void OwnMore()
    {
        foreach (var type in (GoodsBigType[])
            [GoodsBigType.Cat, GoodsBigType.FoodMenu, GoodsBigType.Waiter, GoodsBigType.Furniture, GoodsBigType.Adorn])
        {
            // Owned rows are skipped, so each call takes about a third of what is still missing:
            // two thirds remain after one call, four ninths after two. The loop runs over the
            // game's table and not over the bag, so giving inside it doesn't disturb the
            // enumeration.
            foreach (var row in ProxyCollection.GetDatas(type).Where(row => !Bag.Has(type, row.id) && KVX.Function.GetRandomNum(1, 3) == 1))
            {
                Bag.Give(type, row.id, 1);
            }
        }
    }
}
