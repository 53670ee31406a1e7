/*
 * Runs the café for seconds or minutes of game time and checks that guests, staff, gossip and
 * income keep their rules. Tests that need a busy café open it through Full, which prepares the
 * player's data in the stage's before step; the others open a plain HubStage. Taps, presses,
 * messages and World.Advance then drive it, and the outcome is read from Guests, Income and the
 * scene. These helpers look at whatever stage is open, so one must be opened before they are used.
 */
using Davo3VScene;
using Engine;
using Gallery;
using Gloabal;
using KVX;
using KVX.Rule;
using static CustomerState;

namespace Game.Tests.Hub;

/// <summary>Guests and staff, watched for minutes.</summary>
public sealed class CafeLifeTests
{
    private static CustomerCyc3D Cafe => MainView.sceneViewHolder.cafe!;

    /// <summary>
    /// obj is set while a slot is in the shop, hence the filter before it is read. Each use builds
    /// a new list, which stays as it was while the world moves on.
    /// </summary>
    private static List<BarCustomer3D> Guests => [.. Cafe.customer_list.Where(guest => guest.InShop).Select(guest => guest.obj!)];

    private static IncomeData Income => Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data;

    private static long Gold => ProxyCollection.bagProxy.GetMoney(MoneyType.Gold);

    [Fact]
    public void A_new_shop_earns_coins_that_wait_on_the_tables_until_they_are_taken()
    {
        // Both stages share these files, so the second opens on what the first left when it was
        // disposed.
        var files = new MemoryPlayerFiles();
        long lying;
        using (var hub = new HubStage(shopLevel: 1, files: files))
        {
            long first = Income.GetStoreSurplusOfStoreId(1);
            hub.World.Advance(120);
            lying = Income.GetStoreSurplusOfStoreId(1);
            Assert.True(lying > first * 3, $"{first}, then {lying}");
        }

        using (var hub = new HubStage(shopLevel: 1, files: files))
        {
            var piles = hub.World.FindAll<CoinPile>();
            // Piles may hold up to 100 more than was on record at the end, as guests can pay while
            // the shop opens again; less would mean lost coins.
            Assert.InRange(piles.Sum(pile => pile.CoinCountNum) - lying, 0, 100);
            long gold = Gold;
            long unseen = Unseen();
            var pile = piles[0];
            long taken = pile.CoinCountNum;
            MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToPositionX, pile.Object.Position.X);
            hub.TapWorld(pile.Object.FullPath);
            Assert.Equal(gold + taken, Gold);

            // Another guest may have paid meanwhile.
            Assert.Equal(unseen, Unseen());

            // Coins on record that no pile shows. A payment or a collection changes record and
            // piles alike, so this stays the same whatever guests do between the two readings.
            long Unseen() => Income.GetStoreSurplusOfStoreId(1) - piles.Sum(pile => pile.CoinCountNum);
        }
    }

    [Theory]
    [InlineData(ShopType.Zodizi, true)]
    [InlineData(ShopType.Zodizi, false)]
    [InlineData(ShopType.Cold, true)]
    public void In_a_full_shop_nobody_gets_stuck_or_shares_a_place(ShopType shop, bool hasSomebodyAtDoor)
    {
        using var hub = Full(shop, hasSomebodyAtDoor);
        var came = new Dictionary<BarCustomer3D, int>();
        var seen = new HashSet<CustomerState>();
        for (int second = 0; second < 900; second++)
        {
            hub.World.Advance(1);
            foreach (var guest in Guests)
            {
                // TryAdd keeps the second in which the guest was first seen, and the limit of 420
                // seconds runs from there. A guest object that came back for another visit would
                // thus count as stuck.
                came.TryAdd(guest, second);
                seen.Add(guest.m_state);
                Assert.True(second - came[guest] < 420, $"{guest.customerID} is still in {guest.m_state}");
            }

            // Seat 0 stands for no seat; several guests may have it at once, so it is left out
            // before the check for doubles.
            Assert.Distinct(Guests.Select(guest => guest.seatID).Where(seat => seat != 0));
            Assert.InRange(Cafe.customers_num, 0, Cafe.tables_num + 1);
        }

        Assert.InRange(came.Count, 50, 400);
        Assert.Superset(new HashSet<CustomerState> { ComeIn, Order, Seated, Dining, Leave, PlayArcGame }, seen);
        Assert.Equal(shop == ShopType.Zodizi, seen.Contains(PlayPiano));
        int seated = Guests.Count(guest => guest.seatID != 0);
        // Chairs are numbered from 1. Up to two may be taken beyond those of seated guests, but
        // not fewer, or a guest would sit on a chair that counts as free.
        Assert.InRange(Enumerable.Range(1, Cafe.StoreChairs.Count).Count(Cafe.StoreChairs.IsTaken), seated, seated + 2);
    }

    [Fact]
    public void After_the_furniture_was_looked_at_everybody_goes_on_and_nobody_pays_twice()
    {
        using var hub = Full();
        for (int round = 0; round < 12; round++)
        {
            // Rounds of 9.3 seconds shift the moment at which the café is cleared, so the twelve
            // of them can catch guests in different states.
            hub.World.Advance(9.3);
            var seats = Seats();
            long coins = Income.GetStoreSurplusOfStoreId(1);
            var present = Guests.Select(guest => guest.customerID).ToList();
            Place(true);
            // Showing twice in a row must do no more than once; a second clearing could otherwise
            // forget the guests that the first one kept.
            Place(true);
            Assert.Empty(hub.World.FindAll<Person>());
            Place(false);
            Assert.Equal(present, Guests.Select(guest => guest.customerID));
            // Whoever had a seat keeps it along with the plate, while a guest without one may have
            // got one on the return.
            Assert.Superset(seats, Seats());
            Assert.Equal(coins, Income.GetStoreSurplusOfStoreId(1));
            Assert.All(Cafe.customer_list, guest => Assert.True(guest.InBag || guest.InShop));
        }

        static HashSet<(int, int, int)> Seats() =>
            [.. Guests.Where(guest => guest.seatID != 0).Select(guest => (guest.customerID, guest.seatID, guest.plateNo))];

        static void Place(bool show) => MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPutting, show);
    }

    [Fact]
    public void Holding_the_badge_at_the_door_brings_guests_long_before_their_time()
    {
        using var hub = Full();
        int before = Guests.Count;
        // The place is worked out before the press, for Press and Release take screen coordinates.
        // The 1.2 seconds between them make it a hold rather than a tap.
        var badge = hub.World.DrawOrder.CenterOnScreen(hub.Find("clerkRate_1/clerkicon"))!.Value;
        hub.World.Input.Press(badge.X, badge.Y);
        hub.World.Advance(1.2);
        hub.World.Input.Release(badge.X, badge.Y);
        hub.World.Advance(20);
        Assert.InRange(Guests.Count, before + 4, before + 7);
    }

    [Fact]
    public void The_hand_that_shows_how_to_help_goes_also_from_a_badge_that_was_hidden_meanwhile()
    {
        using var hub = Full();
        hub.Tap("clerkRate_2/clerkicon");
        var hand = hub.Find("PointingHand/click");
        Assert.True(hand.Active);
        MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPutting, true);
        hub.World.Advance(3);
        MessageCenter.SendMessage<HouseMediator>(HouseMediator.MsgKey.ShowPutting, false);
        Assert.False(hand.Active);
    }

    [Fact]
    public void Who_taps_a_clerk_again_is_told_to_hold_however_often_they_have_helped()
    {
        using var hub = Full();
        // With 100 helpings already counted the advice must still come, though not before the
        // second tap.
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_Waiter_SpeedUp, 100);
        hub.Tap("clerkRate_2/clerkicon", 1);
        Assert.DoesNotContain("按住头像", hub.Words);
        hub.Tap("clerkRate_2/clerkicon", 1);
        Assert.Contains("按住头像", hub.Words);
    }

    [Fact]
    public void The_hand_leaves_the_face_in_sight_that_it_points_at()
    {
        using var hub = Full();
        hub.Tap("clerkRate_2/clerkicon");
        var palm = hub.Find("PointingHand/click").Need("img/palm");
        // Height of the face over the palm's origin in world units; the next line turns it into
        // pixels to compare it with the palm's scaled upper edge.
        float above = hub.Find("clerkRate_2/clerkicon").Position.Y - palm.Position.Y;
        Assert.True(above * World.PixelsPerUnit > palm.Rect!.Max.Y * palm.LocalScale.Y);
    }

    [Fact]
    public void The_order_of_a_cook_who_is_sent_away_goes_to_the_other()
    {
        using var hub = Full();
        var slot = Array.Find(Cafe.clerk_list, slot => slot.obj?.workingForCustomer != null)!;
        // The guest is kept here because the slot loses its clerk in ReloadClerk, and with the
        // clerk the way to the guest.
        var guest = slot.obj!.workingForCustomer!;
        ProxyCollection.bagProxy.data.ownedWaiter.GetData(slot.id.ToString())!.isUsed = false;
        Cafe.ReloadClerk();
        Assert.Null(slot.obj);
        Assert.False(hub.Find("clerkRate_" + slot.ClerkJob).Active);
        hub.World.Advance(15);
        Assert.NotEqual(Order, guest.n_state);
    }

    [Theory]
    [InlineData(101, 102, 103)]
    [InlineData]
    public void The_other_shop_goes_on_earning_and_no_coin_is_lost_in_sharing(params int[] tables)
    {
        using var hub = Full(before: () =>
        {
            ProxyCollection.bagProxy.BuyFoodMenu("58");
            foreach (int table in tables)
                Income.UpdateCoincome(table, 1);

            Income.UpdateCoincome(150, 100);
        });
        long dish = hub.World.FindAny<ZodiziHouseZhantai>()!.GetFoodAveragePrice()[1];
        hub.World.Advance(125);
        // 125 seconds hold two full minutes, and each brings five average prices. With three
        // tables given, that makes 3 + 100 + 10 times the price.
        long earned = tables.Length + 100 + (2 * 5 * dish);
        Assert.Equal(earned, Income.GetStoreSurplusOfStoreId(2));

        long warm = Income.GetStoreSurplusOfStoreId(1);
        MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, ShopType.Cold);
        // The whole record of shop 2, table 150 included, must lie in its piles once the shop is
        // open. No time passes between the switch and the check, so the sums can be equal.
        Assert.Equal(Income.GetStoreSurplusOfStoreId(2), hub.World.FindAll<CoinPile>().Sum(pile => pile.CoinCountNum));
        Assert.True(Income.GetStoreSurplusOfStoreId(2) >= earned);
        Assert.Equal(warm, Income.GetStoreSurplusOfStoreId(1));
        Assert.All(
            Guests,
            guest => Assert.Equal(ShopType.Cold, ProxyCollection.customerSourceProxy.GetData(guest.customerID.ToString())!.shopType));
    }

    [Fact]
    public void Each_guest_can_order_both_their_favourites()
    {
        using var hub = new HubStage();
        foreach (var dish in ProxyCollection.foodSourceProxy.data.datas)
            ProxyCollection.bagProxy.BuyFoodMenu(dish.id);

        Assert.All(ProxyCollection.customerSourceProxy.data.datas, guest =>
        {
            int[] kinds = guest.shopType == ShopType.Cold ? [Dishes.IceCream, Dishes.Popsicle] : [Dishes.Coffee, Dishes.Bread];
            Assert.All(kinds, kind => Assert.True(Cafe.GetTempMenuPrice(QVFW.Cell.Number(guest.id), kind).isLikeOrder));
        });
    }

    [Fact]
    public void A_favourite_dish_pays_double_and_is_named_in_colour()
    {
        using var hub = new HubStage();
        var guest = Guests[0];
        var bag = ProxyCollection.bagProxy;
        string favourite = ProxyCollection.customerSourceProxy.GetData(guest.customerID.ToString())!.drinkId;
        bag.BuyFoodMenu(favourite);
        var order = Cafe.GetTempMenuPrice(guest.customerID, Dishes.Coffee);
        Assert.Equal(favourite, order.orderId.ToString());
        Assert.True(order.isLikeOrder);
        // The tip is doubled along with the price: 2 * (price + tip), not 2 * price + tip.
        Assert.Equal(2 * (order.Price + bag.data.ownedCustomer.GetData(guest.customerID.ToString())!.tip),
            guest.Meal.CalculateCoins(order));
        // Food type 0 gives an order for no dish: id 0, no favourite, price 1.
        Assert.Equal(new OrderData(0, false, 1), Cafe.GetTempMenuPrice(guest.customerID, foodType: 0));

        // Lines are drawn at random, so 40 are tried; at least one must name the dish inside a
        // colour tag.
        Assert.Contains(Lines(order.orderId),
            line => line.Contains($">{ProxyCollection.foodSourceProxy.GetData(favourite)!.name}</color>"));
        Assert.DoesNotContain(Lines(0), line => line.Contains("XX"));

        var bubble = CustomerMessageBlock.Over(guest);
        // One bubble gives the same line ten times over, whereas Lines asks Over anew for each
        // draw.
        Assert.Single(
            Enumerable.Range(0, 10).Select(_ => bubble.GetRandomMessage(CustomerMessageBlock.CustMessageAction.Seat_on, 0)).Distinct());

        string[] Lines(int dish) => [.. Enumerable.Range(0, 40)
            .Select(_ => CustomerMessageBlock.Over(guest).GetRandomMessage(CustomerMessageBlock.CustMessageAction.Order, dish))];
    }

    [Fact]
    public void The_street_is_lively_while_it_is_looked_at_and_the_guests_talk_again_afterwards()
    {
        using var hub = Full();
        var street = hub.World.Find("ShopOutdoor")!;
        for (int visit = 0; visit < 2; visit++)
        {
            hub.Tap("Switch/Button", 20);
            var places = street.GetAllBelow<BarCustomer3D>().Select(person => person.Object.Position).ToList();
            Assert.InRange(places.Count, 4, 12);
            Assert.All(places, place => Assert.InRange(place.Y, 199.5f, 200.6f));
            Assert.False(Talks());
            hub.TapWorld("ShopOutdoor/outdoor_zodizi");
            // Talks moves the world on by a second at each call, so this waits up to 100 seconds
            // and stops at the first word.
            Assert.Contains(Enumerable.Range(0, 100), _ => Talks());
        }

        bool Talks()
        {
            hub.World.Advance(1);
            return hub.World.Find("custTalkRoot")!.GetAllBelow<Text>(hidden: false).Count > 0;
        }
    }

    [Fact]
    public void Gossip_stays_in_the_cafe_when_a_guide_leads_to_the_street()
    {
        using var hub = Full();
        Guests[1].MessageOn("好香");
        hub.World.Advance(0.5);
        Assert.NotEmpty(hub.World.Find("custTalkRoot")!.GetAllBelow<Text>(hidden: false));
        MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.SwitchShop);
        // One tick is all the time the bubble gets to vanish; after a longer wait it might merely
        // have run out.
        hub.World.Tick();
        Assert.Empty(hub.World.Find("custTalkRoot")!.GetAllBelow<Text>(hidden: false));
    }

    [Fact]
    public void Any_line_may_be_said_that_suits_the_level_of_the_shop()
    {
        const CustomerMessageBlock.CustMessageAction Occasion = CustomerMessageBlock.CustMessageAction.Order;
        using var hub = new HubStage();
        PlayerStage.Archive.shopLevel = 20;
        var root = hub.World.Find("custTalkRoot")!.Get<CustTalkRoot>()!;
        // A line suits when 20 lies within its levels, both ends included; its action is the
        // enum's number as text.
        var suitable = Facade.GetInstance().InstanceProxy<GossipDataProxy>().datas
            .Where(line => line.action == $"{(int)Occasion}" && line.fromLevel <= 20 && line.toLevel >= 20).Select(line => line.Lines);
        // 2000 draws give each suitable line ample chance to turn up. Equal sets show both that
        // none is left out and that no other gets in.
        Assert.Equal(suitable.ToHashSet(), Enumerable.Range(0, 2000).Select(_ => root.Draw(Occasion)).ToHashSet());
    }

    [Fact]
    public void No_bubble_tears_a_word()
    {
        using var hub = Full();
        var block = Guests[1].MessageBlock ?? CustomerMessageBlock.Over(Guests[1]);
        var text = block.Object.FindDeep("customerBubble")!.Need<Text>("text");
        // Torn lines are gathered rather than failed on at once, so a failure names all of them.
        List<string> torn = [];
        foreach (var gossip in ProxyCollection.GetFacade().InstanceProxy<GossipDataProxy>().datas)
        {
            block.MessageClose();
            block.MessageOn(gossip.Lines);
            Assert.Equal(gossip.Lines, text.Text);
            if (text.Layout.TearsWords)
                torn.Add(gossip.Lines);
        }

        Assert.Equal([], torn);
    }

    [Fact]
    public void A_bubble_follows_its_guest_and_lies_below_the_interface()
    {
        using var hub = Full();
        var guest = Guests[1];
        guest.StandAt(new Spot(-60, 5));
        var block = guest.MessageBlock ?? CustomerMessageBlock.Over(guest);
        block.MessageOn("好香");
        MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToPositionX, guest.Object.Position.X);
        hub.World.Advance(1);
        var bubble = block.Object.FindDeep("customerBubble")!;
        var at = hub.World.DrawOrder.CenterOnScreen(bubble)!.Value;
        var feet = MainView.sceneViewHolder.camera3D!.WorldToScreen(guest.Object.Position);
        Assert.InRange(at.X - feet.X, -100, 100);
        Assert.InRange(at.Y - feet.Y, 300, 550);
        // A camera of lower depth draws earlier, so the interface covers the bubble.
        Assert.True(bubble.GetAbove<Canvas>()!.Camera!.Depth < hub.Find("ShopUI").GetAbove<Canvas>()!.Camera!.Depth);
    }

    /// <summary>Somebody who begins something new may cost memory; walking, waiting and eating don't.</summary>
    [Fact]
    public void A_busy_cafe_makes_garbage_only_when_something_happens()
    {
        using var hub = Full();

        // The cats have events, and a test, of their own.
        hub.World.FindAny<CatCyc3D>()!.CloseStore();
        // A minute's run comes first, so that the costs of opening aren't counted; after it, a
        // tenth of the 3600 ticks may make garbage.
        hub.World.Advance(60);
        Assert.InRange(hub.World.CountWastefulTicks(3600), 0, 360);
    }

    [Theory]
    [InlineData(1800, CalculateIncome.Fed, 0, 29, 29)]
    [InlineData(5 * 3600, CalculateIncome.Fed, 0, 239, 239)]
    [InlineData(1800, CalculateIncome.FoodRanOut, 600, 29, 9)]
    [InlineData(1800, CalculateIncome.FoodRanOut, -5, 29, 0)]
    [InlineData(-1800, CalculateIncome.Fed, 0, 0, 0)]
    [InlineData(1800, 1, 0, 0, 0)]
    public void Time_away_is_paid_but_for_the_minute_that_stays_in_the_box(int away, int mode, int food, int coinMinutes, int heartMinutes)
    {
        using var hub = new HubStage();
        // 30 minutes away pay 29, and 300 pay 239, as time counts up to 240 minutes before one is
        // taken off. Food for 600 seconds gives 10 - 1 = 9 minutes of hearts; a negative time or
        // food gives 0.
        ProxyCollection.yardProxy.data.earningsTimestamp = (KVX.Rule.Time.current - away).ToString();
        long[] expected = [coinMinutes * Calculate.GetHungupCoinIncome(), heartMinutes * Calculate.GetHungupHeartIncome()];
        Assert.Equal(expected, CalculateIncome.UpdateEarningsStampTime(mode, food));
        // The first call moves the time stamp on, so asking again pays nothing.
        Assert.Equal([0, 0], CalculateIncome.UpdateEarningsStampTime(mode, food));
    }

    /// <summary>
    /// Order matters: the shop is opened and furnished and guests are invited, then the Sale clerks
    /// are removed if nobody is to stand at the door. The caller's step runs last, so it can build
    /// on all that or override it.
    /// </summary>
    private static HubStage Full(ShopType shop = ShopType.Zodizi, bool hasSomebodyAtDoor = true, Action? before = null) => new(before: () =>
    {
        Samples.OpenShop((int)shop);
        CafePlayer.Furnish(1);
        CafePlayer.Invite();
        ProxyCollection.bagProxy.data.ownedWaiter.datas
            .RemoveAll(owned => !hasSomebodyAtDoor && ProxyCollection.waiterSourceProxy.GetData(owned.id)!.waiterType == WaiterType.Sale);
        before?.Invoke();
    });
}
