using Davo3VScene;
using Dialog3D;
using Game.Testing;
using Game.Tests.Cooking;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Desserts;

/// <summary>Runs that the takeout board and the cabinet start, from the hub and back.</summary>
public sealed class DessertErrandTests : IDisposable
{
    private readonly DessertStage stage = new();

    private JourneyPlayer Player => stage.Player;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(2010)]
    [InlineData(3002)]
    [InlineData(4018)]
    [InlineData(5003)]
    public void An_order_is_cooked_in_its_kitchen_and_sent_with_its_photo(int dish)
    {
        var row = Facade.GetInstance().InstanceProxy<TakeoutFoodDataProxy>().datas.Single(food => food.id == dish);
        var order = Takeout.CheckTakeOutData(true)[0];
        (order.exhibitType, order.childFoodId, order.foodId) = ((FoodExhibitType)row.cookType, $"{dish}", $"{row.cookingId}");
        Player.Settle();

        Player.Tap("btn_delivery", 1);
        Player.Tap("order1/state/btn_begin");
        TakeoutStep.CookAndReturn(Player);

        Assert.Equal((TakeoutStatus.OnItsWay, 100), (order.status, order.score));
        Assert.True(stage.World.Platform.Files.Exists(Takeout.PhotoOf($"{dish}")));
    }

    [Theory]
    [InlineData(2)]
    [InlineData(3)]
    public void A_dish_for_the_cabinet_cannot_be_thrown_away_once_it_is_won(int shelf)
    {
        Player.Settle();
        stage.Hub.Open(Davo3VScene.Define.UI.DisplayCabinetDialog);
        Player.Tap($"item{shelf}/FoodPanel/makeButton");
        Player.Tap("item3/addBtn");
        DevelopDishesStep.Cook(Player);
        string dish = $"{stage.Kitchen.CookingId}";
        Assert.Null(Player.Seen("exitButton"));

        Player.Wait(4);
        Player.Tap("backButton");
        Player.WaitUntil(() => Player.Dialogs.Contains(Davo3VScene.Define.UI.DisplayCabinetDialog), "the cabinet");

        var place = DisplayCabinet.CheckDisplayCabinetData()[shelf - 1]!;
        Assert.Equal((dish, DisplayCabinet.OnShow), (place.foodId, place.status));
        Assert.True(stage.World.Platform.Files.Exists(DisplayCabinet.PhotoOf(dish)));
    }
}
