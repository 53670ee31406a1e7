/*
 * Checks the rules of the takeout board and the display cabinet against a staged player and a
 * clock that the tests set. xUnit builds the class anew for each test, so each one starts on its
 * own PlayerStage, which Dispose takes down again. A test moves the clock with Pass or SetCalendar
 * and then calls CheckTakeOutData or CheckDisplayCabinetData, which bring the state up to that
 * time. The outcome is read from the returned orders or places, or from the saved board behind
 * Board. RefreshTakeoutData renews at once, without waiting for the clock.
 */
using Davo3VScene;
using Gloabal;
using KVX.Rule;
using QVFW;
using static Game.Testing.PlayerStage;

namespace Game.Tests.Rules;

public sealed class TakeoutTests : IDisposable
{
    private static readonly TimeSpan zone = TimeSpan.FromHours(8);

    private readonly PlayerStage stage = new();

    private static OwnedTakeoutDataProxy Board => ProxyCollection.GetFacade().InstanceProxy<OwnedTakeoutDataProxy>();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The three fixed dishes outlast the first term of four hours and one second, and give way
    /// after the second one.
    /// </summary>
    [Fact]
    public void A_new_player_gets_fixed_orders_until_one_is_touched()
    {
        var orders = Takeout.CheckTakeOutData(true);
        Assert.Equal("1005,2002,1112", Foods(orders));
        Assert.All(orders, order => Assert.True(order is { orderMoney1: > 0, orderMoney2: > 0, sendTime: > 0, buyername.Length: > 0 }
            && ProxyCollection.foodSourceProxy.GetData(order.foodId) != null));
        Assert.Equal(5, Board.data.refreshCount);
        Assert.True(Board.data.isNew);
        Assert.True(Board.data.isDefault);

        stage.Pass((4 * 3600) + 1);
        Assert.Equal("1005,2002,1112", Foods(Takeout.CheckTakeOutData(true)));
        stage.Pass((4 * 3600) + 1);
        // Fixes the random draw, so that the renewed board cannot match the old one by chance in
        // some runs.
        stage.World.Seed(1);
        var renewed = Takeout.CheckTakeOutData(true);
        Assert.Equal(3, renewed.Count);
        Assert.NotEqual("1005,2002,1112", Foods(renewed));
    }

    /// <summary>
    /// From 8:00 to 17:30 there are two whole terms of four hours and 1.5 hours over. With true the
    /// stamp becomes 16:00, so the rest counts towards the next term; with false it is the time of
    /// the call, 17:30.
    /// </summary>
    [Theory]
    [InlineData(true, 16, 0)]
    [InlineData(false, 17, 30)]
    public void Renewals_keep_to_their_hours(bool isCalculate, int hour, int minute)
    {
        stage.SetCalendar(new(2026, 3, 1, 8, 0, 0, zone));
        Takeout.CheckTakeOutData(true);
        stage.SetCalendar(new(2026, 3, 1, 17, 30, 0, zone));
        Takeout.CheckTakeOutData(isCalculate);
        Assert.Equal(new DateTimeOffset(2026, 3, 1, hour, minute, 0, zone).ToUnixTimeSeconds().ToString(), Board.data.refreshTime);
    }

    [Fact]
    public void An_order_on_its_way_keeps_the_board_until_it_is_paid()
    {
        var order = Takeout.CheckTakeOutData(true)[1];
        Board.UpdateStatus(order.childFoodId, TakeoutStatus.OnItsWay, "好吃", 90, Time.currentStamp);
        string board = Board.data.refreshTime;

        // The boundary belongs to the arrival: one second before sendTime the order is still on
        // its way, at exactly sendTime it is delivered.
        stage.Pass(order.sendTime - 1);
        Assert.Equal(TakeoutStatus.OnItsWay, Takeout.CheckTakeOutData(true)[1].status);
        stage.Pass(1);
        Assert.Equal(TakeoutStatus.Delivered, Takeout.CheckTakeOutData(true)[1].status);
        // With isNew cleared, the dot has to come from the delivered order.
        Board.data.isNew = false;
        Assert.True(CheckDot.IsTakeout());

        // The term is over, yet the unpaid order holds back the renewal: its neighbours expire and
        // refreshTime stays as it was. Once it is Finished, the next check brings three open
        // orders.
        stage.Pass(4 * 3600);
        Assert.Equal([TakeoutStatus.Expired, TakeoutStatus.Delivered, TakeoutStatus.Expired],
            Takeout.CheckTakeOutData(true).Select(known => known.status));
        Assert.Equal(board, Board.data.refreshTime);
        Board.UpdateStatus(order.childFoodId, TakeoutStatus.Finished);
        Assert.All(Takeout.CheckTakeOutData(true), known => Assert.Equal(TakeoutStatus.Open, known.status));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(12)]
    [InlineData(50)]
    public void However_often_the_board_is_renewed_it_stays_full(int shopLevel)
    {
        Archive.shopLevel = shopLevel;
        var kept = Takeout.CheckTakeOutData(true)[0];
        // A delivered order must survive all 60 renewals as the same object in the same place,
        // while the dishes drawn around it may not repeat it or each other.
        Board.UpdateStatus(kept.childFoodId, TakeoutStatus.Delivered);

        for (int i = 0; i < 60; i++)
        {
            var orders = Takeout.RefreshTakeoutData();
            Assert.Same(kept, orders[0]);
            Assert.Equal(3, orders.Select(order => order.childFoodId).Distinct().Count());
            Assert.All(orders, order => Assert.NotEqual("", order.foodId));
        }

        // Open again, the order may be replaced too. The limit on exhibitType binds where the
        // level belongs to Zodizi; for other shops the condition holds by itself.
        Board.UpdateStatus(kept.childFoodId, TakeoutStatus.Open);
        Assert.All(Takeout.RefreshTakeoutData(), order => Assert.True(
            ShopUnlock.GetShopTypeByLevel(shopLevel) != ShopType.Zodizi || order.exhibitType <= FoodExhibitType.CupCake));
    }

    [Fact]
    public void An_order_takes_its_photo_with_it_when_it_is_replaced()
    {
        var orders = Takeout.CheckTakeOutData(true);
        // The paths are taken before the renewal, because the second order is gone from the board
        // afterwards.
        string kept = Takeout.PhotoOf(orders[0].childFoodId), old = Takeout.PhotoOf(orders[1].childFoodId);
        Board.UpdateStatus(orders[0].childFoodId, TakeoutStatus.Delivered);
        Board.UpdateStatus(orders[1].childFoodId, TakeoutStatus.Finished);
        foreach (string photo in new[] { kept, old })
            ZRK_Files.Write(photo, "photo");

        Takeout.RefreshTakeoutData();
        Assert.True(ZRK_Files.IsFileExists(kept));
        Assert.False(ZRK_Files.IsFileExists(old));
    }

    [Fact]
    public void Orders_renewed_by_hand_count_for_the_activity_at_once()
    {
        Archive.shopLevel = 12;
        Takeout.CheckTakeOutData(true);
        // An end that lies 60 seconds ahead keeps the activity running during the renewal.
        ProxyCollection.takeoutActivityProxy.data.settlementTime = Time.current + 60;
        Assert.All(Takeout.RefreshTakeoutData(), order => Assert.Equal(1, order.isActivity));
    }

    [Fact]
    public void Renewals_by_hand_come_back_after_midnight()
    {
        stage.SetCalendar(new(2026, 3, 1, 23, 59, 59, zone));
        Takeout.CheckTakeOutData(true);
        // The check in the same second leaves the count at 0, so a check alone does not refill it.
        // Two seconds later it is 00:00:01 of the next day, and the count is back at 5.
        Board.data.refreshCount = 0;
        Takeout.CheckTakeOutData(true);
        Assert.Equal(0, Board.data.refreshCount);
        stage.Pass(2);
        Takeout.CheckTakeOutData(true);
        Assert.Equal(5, Board.data.refreshCount);
    }

    [Theory]
    [InlineData(1, 1, 1, 3)]
    [InlineData(9, 1, 1, 2)]
    [InlineData(10, 2, 1, 3)]
    [InlineData(15, 3, 2, 3)]
    [InlineData(50, 3, 2, 3)]
    public void Stars_grow_with_the_shop(int shopLevel, int first, int least, int most)
    {
        // The lists are drawn at random, hence 40 rounds. The first star is fixed by the level,
        // the third has a lower bound that rises to 2 by level 15.
        for (int i = 0; i < 40; i++)
        {
            int[] stars = Takeout.GetLevelList(shopLevel, 3);
            Assert.Equal(first, stars[0]);
            Assert.InRange(stars[1], 1, 3);
            Assert.InRange(stars[2], least, most);
        }
    }

    [Fact]
    public void Pay_is_right_to_the_last_coin()
    {
        Assert.Equal(2477, Takeout.GetCount(2, 10, 1));
        Assert.Equal(240, Takeout.GetCount(1, 1, 1));
        Assert.Equal(0, Takeout.GetCount(4, 1, 1));
        // Halves go to the even neighbour: 50 percent of 5 is 2.5 and gives 2, of 7 it is 3.5 and
        // gives 4.
        Assert.Equal(2, Takeout.GetRealCount(5, 50));
        Assert.Equal(4, Takeout.GetRealCount(7, 50));
        Assert.Equal(100, Takeout.GetRealCount(100, 100));
        Assert.Equal(0, Takeout.GetRealCount(9, 0));
        Assert.True(Takeout.IsNewDay("0"));
        Assert.True(Takeout.IsRefresh(""));
    }

    [Fact]
    public void The_cabinet_offers_a_dish_of_each_star_every_day()
    {
        var places = DisplayCabinet.CheckDisplayCabinetData();
        Assert.All(places, place => Assert.Equal([1, 2, 3], place!.foodList.Select(food => food.type)));
        Assert.All(places, place => Assert.InRange(place!.foodList[2].coin, 70, 90));
        var offers = places.Select(place => place!.foodList).ToList();
        DisplayCabinet.CheckDisplayCabinetData();
        Assert.Equal(offers, places.Select(place => place!.foodList));

        // A dish stays on show for its eight hours, however often the player looks.
        var shown = places[1]!;
        shown.foodId = shown.foodList[0].foodId;
        shown.status = 1;
        shown.time = 28800;
        // From here the dish is on show. After exactly 28800 seconds its status is still 1; one
        // second more makes it 2 and draws a new list without that dish, while the first place
        // keeps its own.
        shown.beginTimestamp = Time.currentStamp;
        stage.Pass(28800);
        DisplayCabinet.CheckDisplayCabinetData();
        Assert.Equal(1, shown.status);
        Assert.Equal(offers[1], shown.foodList);
        stage.Pass(1);
        DisplayCabinet.CheckDisplayCabinetData();
        Assert.Equal(2, shown.status);
        Assert.DoesNotContain(shown.foodList, food => food.foodId == shown.foodId);
        Assert.Same(offers[0], places[0]!.foodList);

        stage.Pass(86400);
        Assert.DoesNotContain(offers[0], DisplayCabinet.CheckDisplayCabinetData().Select(place => place!.foodList));
    }

    private static string Foods(List<OwnedTakeoutInfo> orders) => string.Join(',', orders.Select(order => order.childFoodId));
}
