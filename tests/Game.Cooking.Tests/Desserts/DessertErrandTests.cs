/*
 * Plays takeout orders and cabinet dishes from the hub through the kitchen, then checks what the
 * run leaves behind: status, score and photo file. Accept rewrites an order for the chosen dish
 * and taps into its kitchen; Deliver adds the cooking and the way back. The tests work through the
 * field stage, which two of them dispose of and build again around file storage of their own.
 */
using Davo3VScene;
using Engine;
using Game.Tests.Cooking;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Desserts;

/// <summary>Runs that the takeout board and the cabinet start, from the hub and back.</summary>
public sealed class DessertErrandTests : IDisposable
{
    /// <summary>
    /// Not readonly, because a test may swap it. The old stage is disposed of before the new one is
    /// made, and Dispose closes whichever is current.
    /// </summary>
    private DessertStage stage = new();

    private JourneyPlayer Player => stage.Player;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(2010)]
    [InlineData(3002)]
    [InlineData(4018)]
    [InlineData(5003)]
    public void An_order_is_cooked_in_its_kitchen_and_sent_with_its_photo(int dish)
    {
        var order = Deliver(dish);

        Assert.Equal(TakeoutStatus.OnItsWay, order.status);
        Assert.Equal(100, order.score);
        Assert.True(stage.World.Platform.Files.Exists(Takeout.PhotoOf($"{dish}")));
    }

    [Fact]
    public void An_order_is_sent_although_its_photo_cannot_be_written()
    {
        stage.Dispose();
        stage = new DessertStage(new FaultyFiles(new MemoryPlayerFiles(), int.MaxValue, isFull: true) { Refused = "Img/" });

        var order = Deliver(2010);

        Assert.Equal(TakeoutStatus.OnItsWay, order.status);
        Assert.False(stage.World.Platform.Files.Exists(Takeout.PhotoOf("2010")));
    }

    [Fact]
    public void An_order_is_sent_once_although_the_game_is_closed_while_it_is_packed()
    {
        stage.Dispose();
        var files = new MemoryPlayerFiles();
        // Both stages get the same file store, so the second can know of the order only through
        // what the first one saved.
        stage = new DessertStage(files);
        Accept(2010);
        DevelopDishesStep.Cook(Player);
        stage.World.SetFocus(false);

        stage.Dispose();
        stage = new DessertStage(files);

        // The order is looked up again, since the object that Accept returned belongs to the
        // closed stage. Single also fails if the order is there twice.
        var order = Takeout.CheckTakeOutData(false).Single(order => order.childFoodId == "2010");
        Assert.Equal(TakeoutStatus.OnItsWay, order.status);
        Assert.Equal(100, order.score);
        Assert.True(files.Exists(Takeout.PhotoOf("2010")));
        Assert.Equal("", CookingScene.CookingRun.Record.cookTimestamp);
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void A_dish_for_the_cabinet_cannot_be_thrown_away_once_it_is_won(int shelf)
    {
        Player.Settle();
        stage.Hub.Open(Davo3VScene.Define.UI.DisplayCabinetDialog);
        // Shelves count from 1 on the screen and from 0 in the data: shelf 2 is item2 here and
        // index 1 below.
        Player.Tap($"item{shelf}/FoodPanel/makeButton");
        Player.Tap("item3/addBtn");
        DevelopDishesStep.Cook(Player);
        string dish = $"{stage.Kitchen.CookingId}";
        Assert.Null(Player.Seen("exitButton"));

        // As if the same dish had stood there before: its new photo must outlast the old one.
        DisplayCabinet.CheckDisplayCabinetData()[shelf - 1]!.foodId = dish;

        Player.Wait(4);
        Player.Tap("backButton");
        Player.WaitUntil(() => Player.Dialogs.Contains(Davo3VScene.Define.UI.DisplayCabinetDialog), "the cabinet");

        var place = DisplayCabinet.CheckDisplayCabinetData()[shelf - 1]!;
        Assert.Equal(dish, place.foodId);
        Assert.Equal(DisplayCabinet.OnShow, place.status);
        Assert.True(stage.World.Platform.Files.Exists(DisplayCabinet.PhotoOf(dish)));
    }

    private OwnedTakeoutInfo Deliver(int dish)
    {
        var order = Accept(dish);
        TakeoutStep.CookAndReturn(Player);
        return order;
    }

    /// <summary>Sends the player into the kitchen with an order for this dish.</summary>
    private OwnedTakeoutInfo Accept(int dish)
    {
        var row = Facade.GetInstance().InstanceProxy<TakeoutFoodDataProxy>().datas.Single(food => food.id == dish);
        var order = Takeout.CheckTakeOutData(true)[0];
        // The first order is rewritten in place and saved before the kitchen is entered. The same
        // object is returned, so a caller can read from it the status and score that the run
        // gives.
        order.exhibitType = (FoodExhibitType)row.cookType;
        order.childFoodId = $"{dish}";
        order.foodId = $"{row.cookingId}";
        Facade.GetInstance().InstanceProxy<OwnedTakeoutDataProxy>().Save();
        Player.Settle();
        Player.Tap("btn_delivery", 1);
        Player.Tap("order1/state/btn_begin");
        return order;
    }
}
