/*
 * Checks the display cabinet of the shop: how a cooked dish goes on show, raises the income and
 * runs out, and how the day's offers change at midnight. The tests start a HubStage at a chosen
 * hour, pass time on its clock and tap through the dialog, then read its words or the cooking run.
 * That run is shared through the Facade, and it holds both a finished dish on its way to the
 * cabinet and the next one to be cooked.
 */
using CookingScene;
using Gloabal;
using KVX.Rule;
using Time = KVX.Rule.Time;

namespace Game.Tests.Hub;

public sealed class CabinetTests
{
    private static CookingData Run => Facade.GetInstance().InstanceProxy<CookingProxy>().data;

    [Fact]
    public void A_dish_stays_on_show_with_its_bonus_until_its_time_has_run_out()
    {
        using var hub = new HubStage(shopLevel: 12, hour: 20, before: () =>
        {
            // The income is a whole number, so high prices keep its rounding small beside the
            // tolerance of 0.002.
            ProxyCollection.bagProxy.data.ownedFoodMenu.datas.ForEach(dish => dish.price = 100_000);
            var dish = DisplayCabinet.CheckDisplayCabinetData()[1]!.foodList[2];
            // Counted in tenths of a percent: 75 is shown as 7.5%.
            dish.coin = 75;
            // Poses as a run just won for the cabinet, so the hub opens with the dialog and puts
            // the dish on show.
            Run.cookTimestamp = Time.currentStamp;
            Run.finishTimestamp = Time.currentStamp;
            Run.type = CookingType.Exhibition;
            Run.gameState = GameState.Over_Normal;
            Run.win = true;
            Run.childFoodId = int.Parse(dish.foodId);
        });
        hub.World.Advance(2);
        Assert.Equal([Davo3VScene.Define.UI.DisplayCabinetDialog], hub.Dialogs);
        Assert.Contains("店铺18级解锁", hub.Words);

        hub.PressBack();
        Pass(hub, hours: 6); // past midnight, which renews the offers
        hub.Open(Davo3VScene.Define.UI.DisplayCabinetDialog);
        Assert.Contains("金币加成7.5%", hub.Words);
        // Six of the eight hours and a few seconds are gone, so a little less than a quarter is
        // left.
        Assert.Contains("24%", hub.Words);
        // Read while the bonus still holds, like the promise below, and compared with the plain
        // income after it has ended: 1.295 / 1.22 is about 6.1 percent more.
        long raised = Calculate.GetHungupCoinIncome();
        string promise = hub.Find("rule").Get<Engine.Text>()!.Text;

        Pass(hub, hours: 2);
        Assert.Contains("金币加成0%", hub.Words);
        Assert.Equal("现在用打盹券，招牌多赚7.5%", promise);
        Assert.Contains("摆一份8小时", hub.Words);
        Assert.True(hub.Find("item2").Need("FoodPanel/changeButton").Active);

        // The bonus is a share of the plain prices, beside the favourites' 20 percent and the barista's 2.
        Assert.Equal(0.075 / 1.22, ((double)raised / Calculate.GetHungupCoinIncome()) - 1, 0.002);
    }

    [Fact]
    public void Every_dish_of_the_cabinet_has_a_picture()
    {
        using var hub = new HubStage();
        Assert.All(Facade.GetInstance().InstanceProxy<DisplayCabinetFoodDataProxy>().datas,
            dish => Assert.NotNull(Gloabal.Rule.LoadGoodsIcon(GoodsBigType.FoodMenu, $"{dish.id}")));
    }

    [Theory]
    [InlineData(1, "cooking_zodizi")]
    [InlineData(2, "cooking_Fried")]
    [InlineData(3, "cooking_baking")]
    public void Each_place_cooks_its_choice_in_its_own_kitchen(int place, string kitchen)
    {
        using var hub = new HubStage();
        hub.Open(Davo3VScene.Define.UI.DisplayCabinetDialog);
        hub.TapSeen($"item{place}/FoodPanel/makeButton");
        hub.TapSeen("item3/addBtn", 0.05);
        // Places and items count from 1, the lists from 0, so item3 is foodList[2].
        string dish = DisplayCabinet.CheckDisplayCabinetData()[place - 1]!.foodList[2].foodId;
        Assert.Equal(kitchen, Run.sceneName);
        Assert.Equal(dish, $"{Run.childFoodId}");
        Assert.Equal(CookingType.Exhibition, Run.type);
    }

    /// <summary>The cabinet takes only the dishes of the day, so an older one would be cooked in vain.</summary>
    [Fact]
    public void Dishes_of_the_day_before_are_not_cooked_after_midnight()
    {
        using var hub = new HubStage(hour: 23);
        hub.Open(Davo3VScene.Define.UI.DisplayCabinetDialog);
        hub.TapSeen("item1/FoodPanel/makeButton");
        // The choice was opened at 23 and is used at 1. The expected dish is read only after the
        // tap, so it comes from the new day's offers.
        Pass(hub, hours: 2);
        hub.TapSeen("item3/addBtn", 0.05);
        Assert.Equal(DisplayCabinet.CheckDisplayCabinetData()[0]!.foodList[2].foodId, $"{Run.childFoodId}");
    }

    /// <summary>A dish that the cabinet no longer offers would be cooked for nothing.</summary>
    [Fact]
    public void A_choice_that_is_open_over_midnight_follows_the_new_offers()
    {
        using var hub = new HubStage(hour: 23, before: () =>
        {
            // Another dish runs out 3610 seconds after 23:00, ten seconds past midnight. The
            // choice opens at 3580 and stays open for 40 seconds, so both events happen under it.
            var other = DisplayCabinet.CheckDisplayCabinetData()[1]!;
            (other.status, other.beginTimestamp, other.time) = (DisplayCabinet.OnShow, Time.currentStamp, 3610);
        });
        hub.Clock.Pass(3580);
        hub.Open(Davo3VScene.Define.UI.DisplayCabinetDialog);
        hub.TapSeen("item1/FoodPanel/makeButton");
        hub.World.Advance(40);
        var dishes = Facade.GetInstance().InstanceProxy<DisplayCabinetFoodDataProxy>().datas;
        Assert.All(DisplayCabinet.CheckDisplayCabinetData()[0]!.foodList,
            offer => Assert.Contains(dishes.Find(dish => $"{dish.id}" == offer.foodId)!.name, hub.Words));
    }

    private static void Pass(HubStage hub, int hours)
    {
        // The clock jumps at once; the two seconds of world time let the open screens take it up.
        hub.Clock.Pass(hours * 3600);
        hub.World.Advance(2);
    }
}
