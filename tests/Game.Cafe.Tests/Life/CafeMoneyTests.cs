/*
 * Follows coins, hearts and fish from where they are earned to the player's bag: helpings from the
 * income box, payments of guests, idle income, and the hand that leads to piles. Tests often clear
 * guests or old piles first, so that sums can be exact. Coins are laid down by seat while piles
 * belong to tables, hence CafeTables.TableOf between the two. The tests then move the world on,
 * tap or send a redirect, and compare the piles, the income records and the bag.
 */
using System.Numerics;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

public sealed class CafeMoneyTests
{
    private const int SeatAtTheDoor = 16, SeatAtTheWindow = 22;

    /// <summary>The rate is 100.</summary>
    [Theory]
    [InlineData("Gold", 500, 0, false, 1, 1)]
    [InlineData("Gold", 500, 30, false, 30, 30)]
    [InlineData("Gold", 10, 30, false, 1, 1)]
    [InlineData("Gold", 100, 0, true, 2, 2)]
    [InlineData("Gold", 130, 0, true, 30, 30)]
    [InlineData("GoldExtra", 201, 1, false, 40, 55)]
    [InlineData("GoldExtra", 200, 1, false, 18, 22)]
    [InlineData("GoldExtra", 67, 1, false, 8, 12)]
    [InlineData("GoldExtra", 50, 1, false, 2, 2)]
    [InlineData("Heart", 620, 1, false, 120, 120)]
    [InlineData("Heart", 500, 1, false, 90, 110)]
    [InlineData("Heart", 51, 1, false, 6, 8)]
    [InlineData("Heart", 0, 1, false, 1, 1)]
    [InlineData("Fish", 80, 0, true, 30, 30)]
    [InlineData("Fish", 40, 0, true, 0, 0)]
    public void A_helping_follows_how_full_the_box_is(string kind, long box, long count, bool isAll, long least, long most)
    {
        using var world = new World();
        // left goes by reference into the call that the switch picks, and the last check holds it
        // to box minus taken. The bounds differ where a helping may vary. With isAll, 130 gold
        // give 30 and 80 fish give 30, so 100 and 50 stay behind, while 40 fish give none.
        long left = box, taken = kind switch
        {
            "Gold" => IncomeBox.TakeGold(ref left, 100, count, isAll),
            "GoldExtra" => IncomeBox.TakeExtraGold(ref left, 100, count, isAll),
            "Heart" => IncomeBox.TakeHearts(ref left, 100, count, isAll),
            _ => IncomeBox.TakeFish(ref left, 100, count, isAll),
        };
        Assert.InRange(taken, least, most);
        Assert.Equal(box - taken, left);
    }

    [Theory]
    [InlineData(SeatAtTheDoor)]
    [InlineData(SeatAtTheWindow)]
    public void The_top_coin_of_a_high_pile_collects_it(int seat)
    {
        using var stage = new LifeStage();
        var pile = PileUp(stage, seat);
        pile.HideORShow(true);
        KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToPositionX, pile.Object.Position.X);
        stage.World.Advance(2);
        // The last child is the top coin; it is active only if the pile has grown that far.
        var top = pile.Object.Need("jinbi/jinbi4").Children[^1];
        Assert.True(top.Active);
        stage.Hub.TapAt(top, 1);
        Assert.Equal(0, pile.CoinCountNum);
    }

    [Fact]
    public void Both_shops_stop_earning_while_nobody_takes_the_coins()
    {
        const int Seat = 2;
        using var stage = new LifeStage();
        PlayerStage.Archive.shopLevel = 30;
        var tables = stage.Cafe.Tables;
        var reminders = Facade.GetInstance().InstanceProxy<GossipDataProxy>().datas
            .Where(line => line.action == $"{CustomerMessageBlock.CustMessageAction.CoinsInTheWay:D}").Select(line => line.Lines).ToList();
        // Shows first that the other shop does earn, so that its refusal further down can be put
        // down to the coins heaped up in between.
        Assert.True(EarnsInOtherShop());
        // LeaveCoins tells whether the coins were accepted. Of 1000 payments of 10 at one seat, 10
        // to 20 go through before the table takes no more.
        int paying = Enumerable.Range(0, 1000).Count(_ => tables.LeaveCoins(Seat, 10, popsUp: false));
        Assert.InRange(paying, 10, 20);
        Assert.False(EarnsInOtherShop());

        stage.Until(() => stage.World.FindAll<CustomerMessageBlock>()
            .Any(bubble => reminders.Contains(bubble.Object.Need<Text>("words/customerBubble/text").Text)), most: 120);

        // Taking this one pile is enough to start both shops earning again.
        tables.PileOf(CafeTables.TableOf(Seat))!.Coin_Animation();
        Assert.True(tables.LeaveCoins(Seat, 10, popsUp: false));
        Assert.True(EarnsInOtherShop());

        // More than a question: each call runs a minute's income and looks whether the other
        // shop's record grew.
        bool EarnsInOtherShop()
        {
            long before = LifeStage.Income.GetStoreSurplusOfStoreId((int)ShopType.Cold);
            tables.UpdateIncomeBoxPerMinute1();
            return LifeStage.Income.GetStoreSurplusOfStoreId((int)ShopType.Cold) > before;
        }
    }

    [Theory]
    [InlineData(false, 2024)]
    [InlineData(true, 4048)]
    public void A_regular_leaves_the_price_and_a_tip_and_twice_that_for_a_favourite(bool isFavourite, long left)
    {
        const int Seat = 15, Price = 2000;
        using var stage = new LifeStage();
        PlayerStage.Archive.shopLevel = 30;
        // With this guest alone, nobody else can add to the pile. Price and tip are set by hand:
        // 2000 + 24 is 2024, and twice that for a favourite is 4048.
        var guest = stage.Alone();
        PlayerStage.Bag.data.ownedCustomer.GetData($"{guest.customerID}")!.tip = 24;
        guest.Orderfood = new Davo3VScene.OrderData(34, isFavourite, Price);
        guest.TakeOrder(plate: 5, Seat);
        // Pile is asked anew on each try, for it may be null or empty until the guest has paid.
        stage.Until(() => Pile()?.CoinCountNum > 0, most: 120);
        Assert.Equal(left, Pile()!.CoinCountNum);

        CoinPile? Pile() => stage.Cafe.Tables.PileOf(CafeTables.TableOf(Seat));
    }

    [Fact]
    public void Coins_reach_the_counter_from_a_pile_that_is_half_out_of_sight()
    {
        using var stage = new LifeStage();
        var pile = PileUp(stage, SeatAtTheDoor);
        var camera = MainView.sceneViewHolder.camera3D!;
        LookAt(pile.Object.Position.X);
        // Screen x of the pile with the camera on it, and the pixels that one world unit takes up
        // there.
        float middle = OnScreen(Vector3.Zero).X, unit = OnScreen(Vector3.UnitX).X - middle;
        // Moves the view so far that the pile's origin lands ten pixels beyond the left edge: with
        // middle 400 and unit 50, 410 / 50 = 8.2 units bring it to 400 - 410 = -10.
        LookAt(pile.Object.Position.X + ((middle + 10) / unit));
        Assert.Null(stage.World.DrawOrder.CenterOnScreen(pile.Object));

        // Five pixels inside the edge and one unit above the pile's origin, the tap meets the half
        // that is still in sight.
        stage.World.Tap(new Vector2(5, OnScreen(Vector3.UnitY).Y), 5);
        Assert.Equal(0, pile.CoinCountNum);
        Assert.Equal(MoneyCostOutput.ToText(ProxyCollection.bagProxy.GetMoney(MoneyType.Gold)), stage.Hub.Read("btn_goldCoin"));

        Vector3 OnScreen(Vector3 offset) => camera.WorldToScreen(pile.Object.Position + offset);

        void LookAt(float x)
        {
            KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToPositionX, x);
            stage.World.Advance(2);
        }
    }

    [Fact]
    public void Going_to_and_fro_between_the_shops_earns_no_more_than_staying()
    {
        const int Seconds = 120, Stay = 4;
        // Both runs last 120 seconds in steps of 4; the second run changes shop after each step,
        // 30 times in all.
        long staying = Earn(_ => { });
        long changing = Earn(GoToOther);
        Assert.InRange(changing, 0, staying);

        static long Earn(Action<CustomerCyc3D> move)
        {
            using var stage = new LifeStage();

            // Who finds a shop open for the first time gets the money of all diners.
            GoToOther(stage.Cafe);
            // The second change leads back to the shop it began with, so both runs start alike.
            GoToOther(stage.Cafe);
            long before = Lying();

            for (int passed = 0; passed < Seconds; passed += Stay)
            {
                stage.World.Advance(Stay);
                move(stage.Cafe);
            }

            return Lying() - before;
        }

        static void GoToOther(CustomerCyc3D cafe) =>
            LifeStage.OpenShop(cafe.StoreID == (int)ShopType.Cold ? ShopType.Zodizi : ShopType.Cold);

        // Sums the tables of both shops, as coins stay on record in the shop that was left.
        static long Lying() => LifeStage.Income.TableIncomes.Sum(table => table.income);
    }

    [Theory]
    [InlineData(10, false)]
    [InlineData(600, true)]
    public void Who_closes_the_game_and_opens_it_at_once_finds_diners_who_have_paid(int secondsClosed, bool doPay)
    {
        using var stage = new LifeStage(ShopType.Cold);
        // Sets the end of the last session back. The records are cleared after it, so any income
        // found comes from opening the Zodizi shop: none after 10 seconds, some after 600.
        ProxyCollection.userProxy.data.lastOfflineTimestamp = $"{KVX.Rule.Time.current - secondsClosed}";
        LifeStage.Income.TableIncomes.Clear();
        LifeStage.OpenShop(ShopType.Zodizi);
        Assert.Equal(doPay, LifeStage.Income.TableIncomes.Exists(table => table.income > 0));
    }

    [Fact]
    public void A_tap_on_one_golden_fish_collects_all_of_them()
    {
        using var stage = new LifeStage();
        var root = stage.World.FindAny<GoldenFishRoot>()!;
        var toy = new SceneObject("toy") { Position = new Vector3(-19, 0, 2) };
        // Without this the cats could bring fish of their own and spoil the count.
        stage.Cats.CloseStore();
        for (int i = 0; i < 25; i++)
            root.CreatGoldenFish(toy);

        Assert.Equal(GoldenFishRoot.fishNumMax, root.fishNums);
        // Half the idle fish income stays in the box; a tap yields what lies above it, here 33.
        long kept = Calculate.GetHungupFishIncome() / 2, owned = ProxyCollection.bagProxy.GetMoney(MoneyType.SmallDriedFish);
        LifeStage.Income.FishIncome = kept + 33;
        KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToYard, -19f);
        stage.World.Advance(3);
        stage.Hub.TapWorld(root.Object.Children[0].FullPath);
        stage.World.Advance(4);
        Assert.Equal(owned + 33, ProxyCollection.bagProxy.GetMoney(MoneyType.SmallDriedFish));
        Assert.Equal(kept, LifeStage.Income.FishIncome);
        Assert.Empty(root.Object.Children);

        // A second round with one fish and 7 more in the box, started by the method itself rather
        // than by a tap: 33 + 7 = 40.
        root.CreatGoldenFish(toy);
        LifeStage.Income.FishIncome += 7;
        root.ClickGolenFishAnimation2();
        stage.World.Advance(4);
        Assert.Equal(owned + 40, ProxyCollection.bagProxy.GetMoney(MoneyType.SmallDriedFish));
    }

    [Fact]
    public void Golden_fish_lie_by_the_toys_once_the_cats_have_caught_enough()
    {
        using var stage = new Cats.CatStage();
        var root = stage.World.FindAny<GoldenFishRoot>()!;
        // Exactly half the idle income isn't enough to bring out fish; one more is.
        LifeStage.Income.FishIncome = Calculate.GetHungupFishIncome() / 2;
        stage.Director.RefreshGoldenFish();
        Assert.Equal(0, root.fishNums);

        LifeStage.Income.FishIncome++;
        stage.Director.RefreshGoldenFish();
        Assert.InRange(root.fishNums, 1, GoldenFishRoot.fishNumMax);
    }

    [Fact]
    public void Cats_leave_fish_by_their_toys_for_what_they_ate_while_the_game_was_closed()
    {
        const int Eaten = 300;
        // A delegate, so that the data is looked up again at each use: in the before step and once
        // more when the stage stands.
        var feed = () => ProxyCollection.feedProxy.data;
        using var stage = new Cats.CatStage(before: () =>
        {
            feed().foodNum = Eaten;
            feed().pointTimestamp = (KVX.Rule.Time.current - KVX.Rule.Time.TIME_ONE_DAY_HOURS).ToString();
        });
        Assert.Equal(0, feed().foodNum);
        Assert.Equal(Eaten / FedCats.UnitsOfFish, LifeStage.Income.FishIncome);
        Assert.InRange(stage.World.FindAny<GoldenFishRoot>()!.fishNums, 1, GoldenFishRoot.fishNumMax);

        // Without toys there is nowhere to leave fish, so a catch adds nothing to the income.
        ProxyCollection.bagProxy.data.ownedCatToy.datas.Clear();
        FedCats.Catch(Eaten, 0);
        Assert.Equal(Eaten / FedCats.UnitsOfFish, LifeStage.Income.FishIncome);
    }

    [Fact]
    public void Idle_coins_land_on_the_tables_or_in_their_records_while_the_cafe_is_covered()
    {
        using var stage = new LifeStage();
        long before = LifeStage.Income.GetStoreSurplusOfStoreId(1);
        long counted = LeftByGuests();
        // The two numbers are coins and hearts. The piles are on show now, so the coins can be
        // collected from them at once.
        CalculateIncome.UpdateEarningsStampTime3([1200, 0]);
        var piles = stage.World.FindAll<CoinPile>();
        Assert.Equal(12, piles.Count(pile => pile.IsCollectable));
        Assert.Equal(before + 1200, piles.Sum(pile => pile.CoinCountNum));

        stage.Cats.Clear(guestsReturn: true);
        Assert.DoesNotContain(piles, pile => pile.IsCollectable);
        // Ten coins for every record while the piles are away. After Fill the twelve tables show
        // 12 * 10 = 120 more, hence 1200 + 120 = 1320 below.
        CalculateIncome.UpdateEarningsStampTime3([10 * LifeStage.Income.TableIncomes.Count, 0]);
        stage.Cats.Fill(guestsReturn: true);
        // Records above 12 aren't shown by these piles, so they are left out of the sum.
        Assert.Equal(LifeStage.Income.TableIncomes.Where(table => table.objId <= 12).Sum(table => table.income),
            piles.Sum(pile => pile.CoinCountNum));
        Assert.Equal(before + 1320, piles.Sum(pile => pile.CoinCountNum));

        // Only what was laid on the tables counts for tasks that ask for guests' gold.
        Assert.Equal(counted + 1200, LeftByGuests());

        static long LeftByGuests() => ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_Reset_GatherCoin_FromCustomer).count;
    }

    [Fact]
    public void A_hand_points_at_the_coins_that_a_task_asks_for_until_the_player_has_taken_all()
    {
        using var stage = new LifeStage();
        stage.World.FindAll<CoinPile>().ForEach(pile => pile.Coin_Animation());
        Dialog3D.RedirectInfo toCoins = new(Dialog3D.RedirectionType.ZodiziHouse_desk);

        KVX.Broadcast.Send(Dialog3D.DialogBroadcast.Redirect, toCoins);
        // With no coins lying anywhere the hand has nothing to point at, but the request stands,
        // and the first coins to come get it.
        Assert.DoesNotContain(stage.World.FindAll<CoinPile>(), pile => pile.IsPointedAt);

        stage.Cafe.AddCoinsOnTable(3, 10, popsUp: false);
        stage.World.Advance(0.1);
        var shown = Assert.Single(stage.World.FindAll<CoinPile>(), pile => pile.IsPointedAt);
        stage.Cafe.AddCoinsOnTable(5, 900, popsUp: false);
        stage.World.Advance(0.1);
        // 900 coins elsewhere don't draw the hand away from the pile it has chosen.
        Assert.Same(shown, Assert.Single(stage.World.FindAll<CoinPile>(), pile => pile.IsPointedAt));

        shown.Coin_Animation();
        stage.World.Advance(0.1);
        var next = Assert.Single(stage.World.FindAll<CoinPile>(), pile => pile.IsPointedAt);
        Assert.NotSame(shown, next);

        stage.World.FindAll<CoinPile>().ForEach(pile => pile.Coin_Animation());
        // Once all has been taken the request is over; new coins don't bring the hand back.
        stage.Cafe.AddCoinsOnTable(5, 900, popsUp: false);
        stage.World.Advance(0.1);
        Assert.DoesNotContain(stage.World.FindAll<CoinPile>(), pile => pile.IsPointedAt);
    }

    [Theory]
    [InlineData("has enough")]
    [InlineData("has spent some")]
    [InlineData("is sent elsewhere")]
    [InlineData("takes none")]
    public void The_hand_at_the_coins_goes_once_the_player(string reason)
    {
        using var stage = new LifeStage();
        var bag = ProxyCollection.bagProxy;
        stage.World.FindAll<CoinPile>().ForEach(pile => pile.Coin_Animation());
        foreach (int seat in (int[])[3, 5, 7])
            stage.Cafe.AddCoinsOnTable(seat, 10, popsUp: false);

        // Two of the three piles of 10 reach this sum, so a third still lies there when the hand
        // goes: it hasn't gone for lack of coins.
        long wanted = bag.GetMoney(MoneyType.Gold) + 20;
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.ZodiziHouse_desk) { wantedGold = wanted });
        stage.World.Advance(1);
        // The first pile is taken in every case; the hand must move on to another before the
        // reason under test sets in.
        Assert.Single(PointedAt()).Coin_Animation();
        stage.World.Advance(1);
        var next = Assert.Single(PointedAt());

        // The last branch just waits 31 seconds without taking anything, after which the hand has
        // given up.
        if (reason == "has enough")
            next.Coin_Animation();
        else if (reason == "has spent some")
            bag.UpdateMoney(MoneyType.Gold, -1);
        else if (reason == "is sent elsewhere")
            KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.Yard_Pan));
        else
            stage.World.Advance(31);

        stage.World.Advance(0.1);
        Assert.Empty(PointedAt());

        List<CoinPile> PointedAt() => stage.World.FindAll<CoinPile>().FindAll(pile => pile.IsPointedAt);
    }

    [Fact]
    public void One_hand_at_a_time_points_at_coins_or_at_a_finished_task()
    {
        using var hub = new HubStage(shopLevel: 1);
        MainView.sceneViewHolder.cafe!.AddCoinsOnTable(3, 10, popsUp: false);
        var hint = hub.Find("btn_task").FindDeep("AnimPanel")!;
        LeadToCoins();
        Assert.True(IsHandAtCoins());

        // Fulfils the first main task, whose own hand must now replace the one at the coins.
        KVX.Rule.Task.MakeStatistics((TaskType)KVX.Rule.Task.GetFirstMainTask().taskType, 1);
        hub.World.Advance(1);
        Assert.True(hint.Need("click2").Active);
        // The group's alpha shows whether the hint is seen; it must be 0 once the coins are asked
        // for again.
        Assert.Equal(1, hint.Get<Group>()!.Alpha);
        Assert.False(IsHandAtCoins());

        LeadToCoins();
        Assert.True(IsHandAtCoins());
        Assert.Equal(0, hint.Get<Group>()!.Alpha);

        void LeadToCoins()
        {
            KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.ZodiziHouse_desk));
            hub.World.Advance(0.1);
        }

        bool IsHandAtCoins() => hub.World.FindAll<CoinPile>().Exists(pile => pile.IsPointedAt);
    }

    /// <summary>The tables by the door may be empty.</summary>
    [Theory]
    [InlineData(ShopType.Zodizi, 1)]
    [InlineData(ShopType.Zodizi, 21)]
    [InlineData(ShopType.Cold, 1)]
    public void The_way_to_the_coins_ends_where_they_lie(ShopType shop, int seat)
    {
        const float SeenAround = 6;
        using var stage = new LifeStage(shop);
        stage.World.FindAll<CoinPile>().ForEach(pile => pile.Coin_Animation());
        stage.Cafe.AddCoinsOnTable(seat, 10, popsUp: false);

        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.ZodiziHouse_desk));

        var shown = Assert.Single(stage.World.FindAll<CoinPile>(), pile => pile.IsPointedAt);
        // Tables of the Cold shop have numbers above 100, so the remainder gives the number within
        // the shop.
        Assert.Equal(CafeTables.TableOf(seat), shown.tableId % 100);
        Assert.InRange(shown.Object.Position.X - stage.Hub.X, -SeenAround, SeenAround);
    }

    [Theory]
    [InlineData(ShopType.Cold, ShopType.Zodizi)]
    [InlineData(ShopType.Zodizi, ShopType.Cold)]
    public void The_way_to_the_coins_opens_the_shop_that_has_most(ShopType shop, ShopType other)
    {
        const float SeenAround = 6;
        using var stage = new LifeStage(shop);
        // One huge pile here against three piles of 10 in the shop in view: the amount decides,
        // not the number of piles or the shop that is open.
        stage.Cafe.AddCoinsOnTable(1, 1_000_000_000, popsUp: false);
        KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, other);
        stage.World.Advance(5);
        foreach (int seat in (int[])[1, 5, 9])
            stage.Cafe.AddCoinsOnTable(seat, 10, popsUp: false);

        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.ZodiziHouse_desk));
        stage.World.Advance(3);
        Assert.Equal(shop, ProxyCollection.yardProxy.data.shopType);
        var shown = Assert.Single(stage.World.FindAll<CoinPile>(), pile => pile.IsPointedAt);
        Assert.InRange(shown.Object.Position.X - stage.Hub.X, -SeenAround, SeenAround);
    }

    [Theory]
    [InlineData(-1200, 9)]
    [InlineData(300, 29)]
    public void Earnings_of_an_absence_join_those_that_wait_and_hearts_end_with_the_food(long food, int heartMinutes)
    {
        using var hub = new HubStage();
        var yard = ProxyCollection.yardProxy.data;
        yard.earningsTimestamp = (Time.current - 1800).ToString();
        yard.offlineCurrentLength = 1800;
        // Food that ran out 1200 seconds ago leaves 1800 - 1200 = 600 fed seconds, which are 10
        // minutes less the one that isn't paid: 9. With food to spare, hearts get the same 29
        // minutes as coins.
        yard.remainCatFoodTime = food;
        yard.hangupMoney1 = 50;
        Facade.GetInstance().SendDisposableCommand<UnlockTipCommand>();
        Assert.Equal(50 + (29 * Calculate.GetHungupCoinIncome()), yard.hangupMoney1);
        Assert.Equal(heartMinutes * Calculate.GetHungupHeartIncome(), yard.hangupMoney2);
    }

    [Fact]
    public void The_register_shows_one_taking_every_three_seconds()
    {
        using var stage = new LifeStage();
        var register = stage.Cafe.Register;
        foreach (string taking in (string[])["0_1", "120_2"])
            register.shouyinjiCounts.Enqueue(taking);

        register.BarObj2s.Enqueue(new SceneObject("bill"));
        // Started twice, the register must still serve its queue at one pace.
        stage.Cafe.Run(register.ShouyinjiWorking());
        stage.Cafe.Run(register.ShouyinjiWorking());
        stage.World.Advance(2.9);
        Assert.Single(register.BarObj2s);
        // 2.9 seconds fall just short of the second taking, 3.9 just past it. 120_2 is then shown
        // as amount and count, and the bill is gone.
        stage.World.Advance(1);
        Assert.Equal(["+120", "x2"], register.shouyinji1!.GetAllBelow<WorldText>().Select(text => text.Text));
        Assert.Empty(register.BarObj2s);
    }

    /// <summary>Leaves the high pile of a busy time on the table of a seat.</summary>
    private static CoinPile PileUp(LifeStage stage, int seat)
    {
        // The other guests go first, so the height comes from these coins alone; seven times the
        // idle income gives the high pile.
        stage.Alone();
        stage.Cafe.AddCoinsOnTable(seat, 7 * Calculate.GetHungupCoinIncome(), popsUp: false);
        return stage.Cafe.Tables.PileOf(CafeTables.TableOf(seat))!;
    }
}
