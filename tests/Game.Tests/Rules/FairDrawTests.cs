/*
 * Draws each lottery many times on a seeded stage and compares the counts with what the tables or
 * plans lead one to expect. Every test builds its expectation from the game's own rows, weights or
 * plan and lets AssertNear or an exact assertion judge the result. The rules keep their state in
 * the shared player data, so a test clears whatever would bend later draws, such as owned cats,
 * dishes and toys. The order matters: the check or default-count call comes before the first draw,
 * and flags that a draw changes are read before it.
 */
using Davo3VScene;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Game.Tests.Rules;

/// <summary>A hundred thousand draws of each lottery over the game's own tables: what the tables promise is what players get.</summary>
public sealed class FairDrawTests : IDisposable
{
    /// <summary>
    /// Must stay a multiple of five: the fruit machine is played in fives, and its loop has to end
    /// at exactly this count for the expected shares to fit.
    /// </summary>
    private const int Draws = 100_000;

    private readonly PlayerStage stage = new();

    public FairDrawTests()
    {
        stage.World.Seed(20260301);
        PlayerStage.Archive.shopLevel = 30;
        ZRK_Files.SetWriteLock(true); // a hundred thousand saves say nothing about chance
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_fruit_machine_lights_all_plain_places_alike_and_special_ones_on_schedule()
    {
        var machine = FruitMachineRule.CheckFruitMachineData();
        int[] turns = [];
        int[] hits = new int[machine.goodsList.Count];
        while (machine.openCount < Draws)
        {
            int before = machine.openCount;
            var prizes = FruitMachineRule.OpenFruitMachine(5);
            // Parsed again after each batch, so a plan that changed during the draw is the one
            // that counts.
            turns = [.. machine.openCountStr.Split(',').Select(int.Parse)];
            int special = prizes.Count(prize => prize.goodsType != GoodsBigType.Money);
            // A batch that begins at 10 covers plays 11 to 15; each planned turn among them must
            // bring exactly one prize that isn't money.
            Assert.Equal(turns.Count(turn => turn > before && turn <= before + 5), special);
            Assert.Equal(special == 0, machine.luckyValue > 0);
            Assert.Equal(5, prizes.Select(prize => prize.place).Distinct().Count());
            prizes.ForEach(prize => hits[prize.place]++);
        }

        int[] plain = [.. machine.goodsList.Where(slot => slot.goodsType == GoodsBigType.Money).Select(slot => hits[slot.place])];
        // Plays on the schedule never reach the plain places, so they are taken off before the
        // rest is divided evenly.
        Assert.All(plain, count => AssertNear((Draws - turns.Count(turn => turn <= Draws)) / plain.Length, count));
    }

    [Theory]
    [InlineData("1")]
    [InlineData("2")]
    public void Lucky_boxes_keep_to_their_percentages(string box)
    {
        LuckyBox.MakeDefaultCount();
        LuckyBox.OpenLuckyBoxOne(box);
        LuckyBox.OpenLuckyBoxOne(box); // the first two have prizes of their own
        var won = new Dictionary<string, int>();
        for (int draw = 0; draw < Draws; draw++)
        {
            // An owned cat or dish could not be won again, which would shift the shares of the
            // remaining prizes.
            Forget();
            foreach (var prize in LuckyBox.OpenLuckyBoxOne(box).rewardList)
            {
                // Type and id without the count, because counts vary. The table's text is cut at
                // its last comma to match, so "5,8,500" becomes "5,8".
                string key = $"{prize.type:D},{prize.id}";
                won[key] = won.GetValueOrDefault(key) + 1;
            }
        }

        var rows = box == "1" ? Table<LuckyBoxGoodsSourceData1Proxy>().datas : Table<LuckyBoxGoodsSourceData2Proxy>().datas;
        foreach (var group in rows.GroupBy(row => row.group))
        {
            // The rows of a group share its percentage evenly: a group of four rows that sum to 2
            // expects 100000 * 2 / 100 / 4 = 500 wins for each.
            double percent = group.Sum(row => double.Parse(row.probability1, System.Globalization.CultureInfo.InvariantCulture));
            Assert.All(group, row => AssertNear(
                Draws * percent / 100 / group.Count(), won.GetValueOrDefault(row.reward[..row.reward.LastIndexOf(',')])));
        }
    }

    [Theory]
    [InlineData("1", GoodsBigType.FoodMenu)]
    [InlineData("2", GoodsBigType.Cat)]
    public void Ten_boxes_bring_one_rare_cat_or_dish_and_at_most_one_other(string box, GoodsBigType type)
    {
        LuckyBox.MakeDefaultCount();
        for (int i = 0; i < 500; i++)
        {
            Forget();
            // Read before the draw, because the draw puts its cats and dishes into the bag.
            var sure = type == GoodsBigType.Cat ? LuckyBox.GetSCatList() : LuckyBox.GetSFoodList();
            var won = LuckyBox.OpenLuckyBoxTen(box).rewardList.FindAll(prize => prize.type == type);
            Assert.Single(won, prize => sure.Contains(prize.id));
            Assert.InRange(won.Count, 1, 2);
        }
    }

    [Fact]
    public void The_treasure_hides_until_few_places_are_left_and_every_place_is_won_once()
    {
        const int Boards = Draws / 19;
        int common = 0, earliest = 19;
        for (int board = 0; board < Boards; board++)
        {
            CatTreasureRule.CheckCatTreasureData();
            PlayerStage.Bag.data.ownedCatToy.datas.Clear();
            // Nineteen draws empty the whole board, so the position in the list tells how many
            // places were already open.
            var prizes = CatTreasureRule.RandomCatTreasure(19);
            Assert.Equal(19, prizes.Select(prize => prize.place).Distinct().Count());
            common += prizes[0].place < 12 ? 1 : 0;
            earliest = Math.Min(earliest, prizes.FindIndex(prize => prize.place == 18));
        }

        AssertNear(Boards * 0.7, common);
        // Index 12 means that twelve places were opened earlier and seven were left, the
        // treasure's among them. Equality demands that this happens at least once and that it
        // never comes sooner.
        Assert.Equal(19 - 7, earliest);
    }

    [Fact]
    public void Wishes_follow_their_weights_and_the_big_prize_its_plan()
    {
        TreviFountainRule.CheckTreviFountainData();
        var fountain = Table<OwnedTreviFountainDataProxy>();
        var rows = Table<TreviFountainSourceDataProxy>().datas;
        var first = new Dictionary<string, int>();
        int boards = 0, wishes = 0;
        int[] ends = new int[16];
        for (int draw = 0; draw < Draws; draw++)
        {
            wishes++;
            // Both are read before the wish, since the wish moves the counts on which they depend.
            bool isFirst = fountain.data.openCount == 0, isBig = TreviFountainRule.IsBigReward();
            var prize = TreviFountainRule.RandomTreviFountain();
            Assert.Equal(isBig, prize.place == 7);

            if (isBig)
            {
                // Counts boards by the number of wishes they took. A board that needed more than
                // 15 would run past the array and fail the test.
                ends[wishes]++;
                boards++;
                wishes = 0;
                ProxyCollection.moneyFromProxy.data.dataList.Clear(); // else each income is told again with every save

                // Starts the plan again after twenty big prizes, so the shares below are gathered
                // over many plans.
                if (fountain.data.bigRewardCount == 20)
                {
                    fountain.data.bigRewardCount = 0;
                    TreviFountainRule.InitSaveBigReward();
                }
            }
            else if (isFirst)
            {
                string key = $"{prize.goodsType:D},{prize.goodsId},{prize.count}";
                first[key] = first.GetValueOrDefault(key) + 1;
            }
        }

        AssertNear(boards * 103 / 206.0, ends[15]);
        AssertNear(boards * 40 / 206.0, ends[14]);
        double total = rows.SkipLast(1).Sum(row => row.weight);
        // Only first wishes follow the plain weights, as later ones choose from fewer places.
        // Boards whose first wish was the big prize have no ordinary first wish and are taken off.
        Assert.All(rows.SkipLast(1), row => AssertNear((boards - ends[1]) * row.weight / total, first[row.rewards]));
    }

    [Fact]
    public void Shops_draw_kinds_by_their_rates()
    {
        int cats = 0, cards = 0;
        for (int draw = 0; draw < Draws; draw++)
        {
            var type = GoodsBigType.None;
            string id = "";
            // Each entry ends with its rate, and one of three parts has an id in the middle. The
            // rates add up to 1000, so 300 gives 30 percent cats and 200 gives 20 percent cards.
            GoodsShop.GetGoodsType("6,300|5,8,500|4,200", ref type, ref id);
            cats += type == GoodsBigType.Cat ? 1 : 0;
            cards += type == GoodsBigType.ShoppingCard ? 1 : 0;
            Assert.Equal(type == GoodsBigType.Money ? "8" : "", id);
        }

        // For 30000 expected, AssertNear accepts roughly 28834 to 31167.
        AssertNear(Draws * 0.3, cats);
        AssertNear(Draws * 0.2, cards);
    }

    private static T Table<T>() where T : class, IProxy, new() => Facade.GetInstance().InstanceProxy<T>();

    private static void Forget()
    {
        PlayerStage.Bag.data.ownedCat.datas.Clear();
        PlayerStage.Bag.data.ownedFoodMenu.datas.Clear();
    }

    /// <summary>Within five standard deviations, and what counting from 0 adds.</summary>
    private static void AssertNear(double expected, int count) =>
        Assert.InRange(count, expected * 0.99 - (5 * Math.Sqrt(expected)), (expected * 1.01) + (5 * Math.Sqrt(expected)) + 1);
}
