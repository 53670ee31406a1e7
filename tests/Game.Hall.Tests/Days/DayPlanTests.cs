/*
 * Checks the plans for a day's visitors: who comes, what they order and what they say. Plans for
 * normal days come from Plan, while lessons, challenges, takeouts, matches and help for friends
 * are calculated by Business and left in their own DayVisit slots of the game cache. AssertWhole
 * checks most plans in general before a test looks at its own rule. Orders can contain null
 * entries, so several tests filter them out before they count or compare.
 */
using Engine;
using static GameRule;

namespace Game.Tests.Hall;

public sealed class DayPlanTests : DayStage
{
    [Theory]
    [InlineData(1, "C01")]
    [InlineData(0, "C02")]
    public void The_first_day_is_laid_down(int sex, string keeper)
    {
        Records.UserData!.sex = sex;
        Player.bag.ownedZodizi.Clear();
        string levels = "3 2", kinds = "113 111";
        // Levels and kinds go in by reference and come back replaced: two entries are passed and
        // three returned, one for each guest. The sex decides only who stands first.
        CustomerManager.Instance.CupToCustomers(ref levels, ref kinds, 1, 1, ["B01"],
            out string customers, out string cups, GameTypeEnum.NormalLevel);
        Assert.Equal("2 3 4", levels);
        Assert.Equal("112 123 113", kinds);
        Assert.Equal($"{keeper} D03 D02", customers);
        Assert.Equal("1,1 2,1 3,1", cups);
        AssertWhole(Plan(GameTypeEnum.NormalLevel, 1));
    }

    [Fact]
    public void Who_becomes_the_keeper_is_not_a_guest_any_more()
    {
        Records.UserData!.sex = 0;
        Records.GameCache!.SaveDayVisit(Plan(GameTypeEnum.NormalLevel, 1), 1);
        Business.CalculateZodiziLevel("1000000");
        Records.UserData.sex = 1;
        // The day was planned for the other sex, so its first guest must be exchanged for C01 in
        // both the customers and the orders. The lesson is calculated again afterwards and must
        // name C01 as well.
        GameRule.Common.ModifyTriggerStorySex();
        Business.CalculateZodiziLevel("1000000");
        Assert.Equal(["C01", "D03", "D02"], Records.GameCache.DayVisit!.customers.Select(guest => guest.role!.id));
        Assert.Equal(["C01", "D03", "D02"], Records.GameCache.DayVisit.orders.Select(order => order!.customerID));
        Assert.Equal("C01", Records.GameCache.DayVisit_Zodizi!.customers.Single().role!.id);
    }

    [Fact]
    public void Every_day_has_guests_who_order_what_the_shop_can_make()
    {
        for (int day = 1; day <= 180; day++)
        {
            // The shop's knowledge grows by one level every five days, from 1 up to 33, so day 100
            // is planned with level 20.
            Learn(Math.Clamp(day / 5, 1, 33));
            var visit = Plan(GameTypeEnum.NormalLevel, day);
            AssertWhole(visit);
            var orders = visit.orders.OfType<CustomerManager.OrderOfZodizi>().ToList();
            Assert.InRange(orders.Count, 3, 5);
            Assert.Distinct(visit.customers.Select(customer => customer.role!.id));
            // The levels have one entry for each entry in orders, null ones included, so the
            // unfiltered list is counted here.
            Assert.Equal(visit.orders.Count, visit.zodiziLvs.Split(' ').Length);
            // During the first seven days orders need not come from the player's own drinks.
            if (day <= 7)
                continue;

            Assert.All(orders, order => Assert.Contains(Player.bag.ownedZodizi, drink => order.zodiziCategory == drink.id));
        }
    }

    /// <summary>Lessons can be taken in any order, and some guests dislike the only drink of a kind that the shop knows.</summary>
    [Fact]
    public void Nobody_orders_a_drink_whose_lesson_was_left_out()
    {
        string[] learned = ["9010000", "7111000"];
        Learn(10);
        // Marks every drink that needs a lesson as new, except the two learned ones. Drinks with
        // an unlock level of 0 need none and can still be ordered.
        foreach (var drink in Player.bag.ownedZodizi)
            drink.isNew = OrderCodes.RowOf(drink.id)!.unlockLevel > 0 && !learned.Contains(drink.id);

        for (int day = 30; day < 130; day++)
        {
            Assert.All(Plan(GameTypeEnum.NormalLevel, day).orders.OfType<CustomerManager.OrderOfZodizi>(), order =>
                Assert.Contains(Player.bag.ownedZodizi, drink => drink.id == order.zodiziCategory && !drink.isNew));
        }
    }

    [Fact]
    public void Stored_orders_are_read_with_the_words_that_were_drawn()
    {
        foreach (int day in (int[])[9, 41, 90])
        {
            var visit = Plan(GameTypeEnum.NormalLevel, day);
            // Null orders have no text to store, so they are removed before the orders and roles
            // are joined into strings.
            visit.orders.RemoveAll(order => order == null);
            string stored = string.Join(' ', visit.orders.Select(order => order!.AllString)), levels = "", kinds = "";
            string roles = string.Join(' ', visit.orders.Select(order => order!.customerID));
            // Reads the plan back from its stored text. needSave must stay false, because nothing
            // had to be drawn anew, and orders, words and levels must match the plan they came
            // from.
            CustomerManager.Instance.GetOrder2(
                ref levels, ref kinds, stored, roles, out var words, out var orders, out bool needSave, GameTypeEnum.NormalLevel);
            Assert.False(needSave);
            // The plan can hold more first words than are read back, so only the same number from
            // its start is compared.
            Assert.Equal(visit.firstWords[..words.Count], words);
            Assert.Equal(stored, string.Join(' ', orders.Select(order => order!.AllString)));
            Assert.Equal(ObjectJson.Write(visit.orders[0]!.zodiziCup), ObjectJson.Write(orders[0]!.zodiziCup));
            Assert.StartsWith(levels, visit.zodiziLvs, StringComparison.Ordinal);
        }
    }

    [Fact]
    public void Each_lesson_is_about_its_drink()
    {
        foreach (var drink in Records.ZodiziMenuEditData!.datas.Where(drink => drink.unlockBarrier.Length > 0))
        {
            int lesson = Business.CalculateZodiziLevel(drink.id);
            var visit = Records.GameCache!.DayVisit_Zodizi!;
            AssertWhole(visit);
            Assert.Equal(lesson, visit.gameDay);
            var order = Assert.Single(visit.orders)!;
            Assert.All(order.zodiziCup, cup => Assert.Equal(drink.id, cup.zodiziName));
            // Cup types above Venti mean two cups in the order, all others one.
            Assert.Equal(int.Parse(drink.commonCupType) > (int)CustomerManager.CupSizeEnum.Venti ? 2 : 1, order.zodiziCup.Count);
        }
    }

    [Fact]
    public void Each_challenge_has_its_judges_and_their_drinks()
    {
        foreach (var level in Records.LevelData!.datas.Where(level => level.master_judges.Length > 0))
        {
            Business.CalculateMasterLevel(level.id);
            var visit = Records.GameCache!.DayVisit_Master!;
            AssertWhole(visit);
            Assert.Equal(level.master_judges, string.Join(',', visit.orders.Select(order => order!.customerID)));
            Assert.Equal(level.master_zodizis, string.Join(',', visit.orders.Select(order => order!.zodiziCup1.zodiziName)));
            // Each order has two first words, so order 0 goes with words 0 and 1, order 1 with
            // words 2 and 3. The first of the pair must mention two cups exactly when two are
            // ordered.
            foreach (var (cup, (order, words)) in level.master_cupTypes.Split(',').Zip(visit.orders.Zip(visit.firstWords.Chunk(2))))
            {
                int cups = int.Parse(cup) > (int)CustomerManager.CupSizeEnum.Venti ? 2 : 1;
                Assert.Equal(cups, order!.zodiziCupNum);
                Assert.Equal(cups == 2, words[0].Contains("两杯"));
            }
        }
    }

    /// <summary>Guests have the wishes of the first type, deliveries all of them.</summary>
    [Theory]
    [InlineData(GameTypeEnum.NormalLevel, 1)]
    [InlineData(GameTypeEnum.CookingLevel, 2)]
    public void Every_wish_is_heard_some_day(GameTypeEnum type, int lastWishType)
    {
        Learn(33);
        var unheard = Records.DemandCategoryEditData!.datas.Where(wish => wish.type <= lastWishType).Select(wish => wish.id).ToHashSet();
        // Wishes are drawn at random, so the same day is planned again until each one has turned
        // up. The limit of 1500 turns a wish that never comes into a failure instead of an endless
        // loop.
        for (int again = 0; again < 1500 && unheard.Count > 0; again++)
        {
            var orders = Plan(type, 40).orders.OfType<CustomerManager.OrderOfZodizi>();
            // The wishes stand after the first # of the demand text, separated by commas.
            unheard.ExceptWith(orders.SelectMany(order => order.DemandString.Split('#')[1].Split(',')));
        }

        Assert.Empty(unheard);
    }

    [Fact]
    public void Takeout_has_eight_orders_to_be_packed_and_no_day()
    {
        Business.CalculateTakeout();
        var visit = Records.GameCache!.DayVisit_Takeout!;
        AssertWhole(visit);
        // Eight different customers are needed; somebody who came twice would lower the count.
        Assert.Equal(8, visit.customers.Select(customer => customer.role!.id).Distinct().Count());
        Assert.Equal(0, visit.gameDay);
        Assert.Equal("", visit.waitingTimes);
        Assert.Equal("", visit.barCats);
        Assert.All(visit.orders, order => Assert.True(order!.zodiziCup1.packaged && order.sayBye.Length > 0));
    }

    [Fact]
    public void A_planned_lesson_stays_and_a_match_keeps_its_cats()
    {
        Business.CalculateZodiziLevel("1000000");
        Business.SetZodiziVisitBarCats(["3", "7", "12"]);
        Business.GetZodiziVisitBarCats(null);
        // Planning the same lesson again must keep its cats, and asking for them with null must
        // not change them either. A match keeps its cats even when another match is planned.
        Business.CalculateZodiziLevel("1000000");
        Business.CalculateMatch("1");
        Business.SetMatchVisitBarCats(["5"]);
        Business.CalculateMatch("2");
        var lesson = Records.GameCache!.DayVisit_Zodizi!;
        var match = Records.GameCache.DayVisit_Match!;
        Assert.Equal("3,7,12", lesson.barCats);
        Assert.Equal("5", match.barCats);
        // Neither count can be negative, so a sum of 0 means that both lists are empty.
        Assert.Equal(0, match.orders.Count + match.customers.Count);
    }

    [Fact]
    public void Help_for_a_friend_is_planned_for_their_day_and_never_with_a_story_on_top()
    {
        Assert.Equal(33, Business.CalculateFriendHelpLevel(new() { friendId = "8", level = 33 }));
        var visit = Records.GameCache!.DayVisit_Help!;
        AssertWhole(visit);
        Assert.Equal("8", visit.helpInfo!.friendId);
        Assert.Equal(33, visit.gameDay);
        // A null entry would be a guest without an order, and help for a friend has none.
        Assert.DoesNotContain(null, visit.orders);
    }

    [Fact]
    public void A_lost_day_returns_to_the_visitors_of_the_second_slot()
    {
        // Slot 1 has to be empty at first, so that what is read from it later can only come from
        // SyncFailureVisitor.
        Assert.False(ZodiziHouseScene.VisitInfoProxy.IsVisitInfoExist(1));
        var planned = Business.CheckDayBegin(2);
        Business.SyncFailureVisitor();
        var kept = ZodiziHouseScene.VisitInfoProxy.ReadVisitInfo(1);
        Assert.Equal(planned.gameDay, kept.gameDay);
        Assert.Equal(-1, Records.ChapterData!.win);
        Assert.True(ClientDefineFunction.IsExist(kept, 1));
    }
}
