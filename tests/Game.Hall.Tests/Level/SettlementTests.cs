/*
 * Checks what a served visitor pays, tips and feels about the shop, by calling the visitor's
 * scoring methods directly and reading the results these leave in the running game's archive. The
 * constructor sets up the counter and one visitor; Come hands that visitor an order and two
 * finished cups; a test then calls one of the UpdateGetFood4 methods with its points. Come has to
 * run first, because price, likes and cups reach the visitor through it. Archive, visitor lists
 * and orders are shared through singletons, so whatever raises prices or tips must be in place
 * before the scoring call.
 */
using Engine;
using Gallery;
using GameScene;
using KVX;

namespace Game.Tests.Hall;

public sealed class SettlementTests : LevelPopupStage
{
    private readonly VisitorController visitor;

    public SettlementTests()
    {
        World.Templates.Make("GameScene/Prefabs/CookingArea", new SceneObject("Scene"));
        visitor = World.Templates.Make("GameScene/Prefabs/Visitors/Visitor").Get<VisitorController>()!;
    }

    /// <summary>
    /// Looks the singleton up at each use, so no reference to an earlier counter is kept.
    /// </summary>
    private static CookingController Counter => CookingController.Instance;

    /// <param name="type">0 for those who bring stories; they never like the shop less.</param>
    /// <param name="likable">What the result shows: the change, and the step that the cups have earned.</param>
    [Theory]
    [InlineData(100, 0, 20, 50, 25, 30, "10 10")]
    [InlineData(57, 0, 0, 50, 14, 5, "5 5")]
    [InlineData(57, 1, 48, 50, 28, 50, "5 5")]
    [InlineData(9.9f, 0, 20, 50, 2, 20, "0 0")]
    [InlineData(9.9f, 1, 20, 50, 2, 19, "-1 -1")]
    [InlineData(100, 1, 50, 50, 50, 50, "0 10")]
    public void A_visitor_pays_tips_and_likes_the_shop_as_the_cups_were(
        float points, int type, int like, int most, int tip, int likeAfter, string likable)
    {
        Come(new CustomerInfo { customerId = "D01", customerType = type, price = 25, likeValue = like, likeMaxValue = most, food = "112" });
        visitor.UpdateGetFood4NormalLevel(points, isCheat: true);
        var result = Assert.Single(GameController.Instance.g_archiving!.winResults.customerList);
        Assert.Equal(25, result.coin);
        // The tip is the price times points in percent, cut to whole coins: 25 at 57 points is
        // 14.25, so 14. It doubles when the likes stand at their maximum after this visit: 48 + 5
        // is capped at 50, which makes 28.
        Assert.Equal(tip, result.tip);
        Assert.Equal(likeAfter, result.totalLikable);
        // The first number is 0 when the likes were full before the visit, though the cups earned
        // 10. From 48 of 50 it still reads 5, not the 2 that fitted under the cap.
        Assert.Equal(likable, $"{result.likable} {result.orignalLikable}");
        Assert.Equal(25 + tip, (int)Counter.GetTotalInCome());
        Assert.Equal(likeAfter, visitor.GetVisitorInfo().like);
    }

    [Fact]
    public void The_bill_knows_what_better_materials_have_earned()
    {
        // The quality of the guests at the board is a percentage on top of the tip: 25 percent of
        // 40 is 10, which makes 40 + 10 = 50. The 10 is also reported by itself.
        VisitorsController.Instance.gameCustomerList.Add(new() { quality = 25 });
        Come(new CustomerInfo { customerId = "D01", price = 40, likeMaxValue = 50 });
        visitor.UpdateGetFood4NormalLevel(100, isCheat: true);
        var result = Assert.Single(GameController.Instance.g_archiving!.winResults.customerList);
        Assert.Equal(50, result.tip);
        Assert.Equal(10, result.qualityTip);
    }

    /// <param name="cats">Two who raise prices and likes.</param>
    [Theory]
    [InlineData(10)]
    [InlineData(70)]
    [InlineData(100)]
    [InlineData(30, "3", "9")]
    public void Flawless_drinks_earn_to_the_coin_what_the_sign_over_the_machine_promises(int raise, params string[] cats)
    {
        ResourceManager.Instance.LoadCat();
        MatchSamples.Adopt(cats);
        var day = VisitorsController.Instance;
        // CoinsOf looks at this list, so guests left in it would add coins that nobody here earns.
        day.cookCustomerList.Clear();
        day.gameCustomerList.Add(new() { quality = raise });

        // The second one gives double tips already, and the third one does so when coming again.
        foreach (var (id, price, like) in new[] { ("D01", 17, 0), ("D02", 26, 50), ("D03", 33, 35), ("D03", 19, 35) })
        {
            var info = new CustomerInfo { customerId = id, customerType = 1, price = price, likeValue = like, likeMaxValue = 50 };
            // D03 stands in the list twice. Their first visit lifts 35 likes to 45, and the second
            // reaches the maximum of 50, which doubles the tip.
            day.cookCustomerList.Add(new CookVisitorInfo { visitorInfo = info, gameState = VisitorStateEnum.Ordering });
        }

        // Asked before anybody is served, so the promise has to foresee the likes that grow on the
        // way. The odd prices bring rounding into play: 10 percent of 17 is 1.7 coins.
        int promised = day.CoinsOf(raise), earned = 0;
        foreach (var next in day.cookCustomerList)
        {
            Come(next.visitorInfo);
            visitor.UpdateGetFood4NormalLevel(100, isCheat: true);
            var sales = GameController.Instance.g_archiving!.winResults.customerList;
            // Single throws if two sales carry the same id, so D03's second visit relies on the
            // list holding one entry for them.
            earned += sales.Single(sale => sale.roleId == next.visitorInfo.customerId).qualityTip;
            // UpdateCookVisitor hands these likes on to a later visit by the same customer. They
            // and the leaving state must be set before it runs, or D03 would come back with 35
            // likes and pay no double tip.
            next.like = visitor.GetVisitorInfo().like;
            next.gameState = VisitorStateEnum.Leaving;
            day.UpdateCookVisitor();
        }

        Assert.Equal(promised, earned);
    }

    [Fact]
    public void Cats_who_work_in_the_shop_raise_prices_and_make_it_better_liked()
    {
        ResourceManager.Instance.LoadCat();
        MatchSamples.Adopt("3", "9");
        Come(new CustomerInfo { customerId = "D01", customerType = 1, price = 25, likeValue = 20, likeMaxValue = 50, food = "112" });
        visitor.UpdateGetFood4NormalLevel(100, isCheat: true);
        var result = Assert.Single(GameController.Instance.g_archiving!.winResults.customerList);
        // At full points a price of 25 and 20 likes give 25, 25 and 30 without cats. With these
        // two the price gains 2 coins, the tip follows the raised price, and the step of 10 likes
        // becomes 11.
        Assert.Equal(27, result.coin);
        Assert.Equal(27, result.tip);
        Assert.Equal(31, result.totalLikable);
    }

    [Fact]
    public void Cups_to_take_away_cost_the_shop_something()
    {
        Come(new CustomerInfo { customerId = "D01", price = 40 }, packaged: true);
        // The account is opened before the cups are scored, so that 12.5 of cost is already there
        // when the sale adds its own.
        Counter.InitAccount("", "", "", "12.5", 1);
        visitor.UpdateGetFood4HelpLevel(50, isCheat: false);
        var results = GameController.Instance.g_archiving!.winResults;
        var result = Assert.Single(results.customerList);
        Assert.Equal(40, result.coin);
        Assert.Equal(20, result.tip);
        Assert.Equal("3", result.cost);
        Assert.Equal(-100, result.likable);
        Assert.Equal(-100, result.orignalLikable);
        Assert.Equal("60", results.income);
        Assert.Equal("15", results.cost);
        // The totals must agree with each other: 40 + 20 is an income of 60, and 60 - 15 leaves
        // 45.
        Assert.Equal("45", results.totalIncome);
    }

    [Theory]
    [InlineData(95, false, 5, 50, 40, 0)]
    [InlineData(95, true, 5, 50, 80, 0)]
    [InlineData(10, false, 1, -30, 40, 1)]
    public void A_delivery_earns_stars_and_is_paid_twice_in_a_shop_that_everybody_talks_about(
        float points, bool isFamous, int star, int heat, int price, int chargeback)
    {
        // Full popularity doubles the price from 40 to 80 and leaves stars and heat alone. It is
        // set for both cases, so that neither depends on what the player data held before.
        ResourceManager.Instance.PlayerData!.takeoutPopular = isFamous ? ClientDefine.Constant.TAKEOUT_POPULAR_MAX : 0;
        Come(new CustomerInfo { customerId = "T01", customerId1 = "WW0", price = 40, foodName = "拿铁" });
        visitor.UpdateGetFood4CookingLevel("五星！", points, isCheat: false);
        var result = Assert.Single(GameController.Instance.g_archiving!.cookingwinResults);
        Assert.Equal("WW0", result.customerId);
        Assert.Equal("拿铁", result.foodName);
        Assert.Equal("五星！", result.word);
        Assert.Equal(star, result.star);
        Assert.Equal(heat, result.heat);
        Assert.Equal(price, result.cupPrice);
        // A bad delivery still shows its price of 40; what tells it apart is the chargeback of 1,
        // beside one star and a loss of 30 heat.
        Assert.Equal(chargeback, result.chargeback);
    }

    [Fact]
    public void A_lesson_shows_its_drink_as_it_was_served_and_a_judge_leaves_points()
    {
        Come(new CustomerInfo { customerId = "P01", foodName = "方糖美式" });
        visitor.UpdateGetFood4UnLockLevel();
        visitor.UpdateGetFood4ChallengeLevel("可以。", 99.6f);
        var archive = GameController.Instance.g_archiving!;
        var drink = Assert.Single(archive.unlockwinResults);
        Assert.Equal("方糖美式", drink.zodiziName);
        // The id is what Come put into the cup's zodiziName, while the name shown comes from the
        // customer's foodName.
        Assert.Equal("1100000", drink.zodiziId);
        Assert.Equal("12", drink.cupId);
        Assert.Equal("9", drink.drinkToolId);
        var verdict = Assert.Single(archive.challengewinResults);
        Assert.Equal("P01", verdict.customerId);
        // Points are cut, not rounded: 99.6 is written as 99.
        Assert.Equal("99", verdict.score);
        Assert.Equal("可以。", verdict.word);
    }

    /// <summary>
    /// Brings the visitor to the point where the cups are in hand and nothing is scored yet. Each
    /// call adds another order with id 1, so a test that serves several guests leaves several such
    /// orders behind.
    /// </summary>
    private void Come(CustomerInfo info, bool packaged = false)
    {
        info.visitOrder = 1;
        var order = new CustomerManager.OrderOfZodizi { orderID = "1" };
        order.zodiziCup1 = new()
        {
            zodiziName = "1100000",
            cupSize = CustomerManager.CupSizeEnum.Medium,
            stickNum = 1,
            packaged = packaged
        };
        // A packaged order asks for two cups of the same drink. Otherwise the second cup stays
        // unset, although the visitor receives two cups either way.
        if (packaged)
            order.zodiziCup2 = order.zodiziCup1;

        // The order goes into the shared list before SetInfo, so it can be found from the moment
        // the visitor has their info.
        VisitorsController.Instance.orders.Add(order);
        visitor.SetInfo(new CookVisitorInfo
        {
            visitorInfo = info,
            receiveFoodInfo = new()
            {
                cupInfos = [new() { cupType = (int)CookingToolEnum.PaperCup3 }, new() { cupType = (int)CookingToolEnum.PaperCup1 }],
            },
        }, true);
    }
}
