/*
 * Checks how the player moves between the shops over the street, and what street and shops show.
 * Tests that start outdoors call ToStreet first, tap a shop's tab to move before it, and tap its
 * house to enter. Outcomes are read from yardProxy, which holds the current shop, and from the
 * objects and cameras of MainView.sceneViewHolder.
 */
using Davo3VScene;
using Dialog3D;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class StreetTests
{
    [Fact]
    public void Another_shop_is_opened_and_left_over_the_street()
    {
        using var hub = new HubStage(shopLevel: 30);
        ToStreet(hub);
        hub.Tap("Cold", 1);
        hub.TapWorld("ShopOutdoor/outdoor_ice", 1);
        Assert.Equal(ShopType.Cold, ProxyCollection.yardProxy.data.shopType);
        Assert.True(MainView.sceneViewHolder.cold!.Active);
        Assert.False(MainView.sceneViewHolder.zodizi!.Active);
        Assert.True(hub.Find("btn_furniture").Active);
        Assert.Equal(-64.6f, hub.X, 0.1f);

        ToStreet(hub);
        hub.Tap("Zodizi", 1);
        hub.TapWorld("ShopOutdoor/outdoor_zodizi", 1);
        Assert.Equal(ShopType.Zodizi, ProxyCollection.yardProxy.data.shopType);
        Assert.True(MainView.sceneViewHolder.zodizi!.Active);
    }

    [Fact]
    public void A_house_that_is_tapped_twice_in_haste_opens_only_its_shop()
    {
        using var hub = new HubStage(shopLevel: 30);
        KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse);
        hub.World.Advance(1);
        // The stand's place on the screen is taken while the view is inside the house. Later both
        // taps go to that point from the street: the first enters the shop, and the second, 0.2
        // seconds after, mustn't reach the stand now behind it.
        var stand = hub.World.DrawOrder.CenterOnScreen(hub.World.Find("House/store/Frame_Zhantai")!)!.Value;
        ToStreet(hub);
        hub.Tap("Zodizi", 1);
        hub.World.Tap(stand, 0.2);
        hub.World.Tap(stand, 1);
        Assert.Empty(hub.Dialogs);
        Assert.True(MainView.sceneViewHolder.camera3D!.Object.Active);
    }

    [Theory]
    [InlineData(RedirectionType.ZodiziHouse)]
    [InlineData(RedirectionType.ZodiziHouse_bar)]
    [InlineData(RedirectionType.ZodiziHouse_desk)]
    public void Tasks_of_the_coffee_shop_lead_back_to_it(RedirectionType way)
    {
        using var hub = new HubStage(shopLevel: 30);
        // Starting from the cold shop makes sure that the second redirect really has to change
        // shops.
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.ColdHouse_bar));
        Assert.Equal(ShopType.Cold, ProxyCollection.yardProxy.data.shopType);
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(way));
        hub.World.Advance(1);
        Assert.True(MainView.sceneViewHolder.zodizi!.Active);
        // The range leaves out -64.6, where the view of the cold shop rests after entering from
        // the street.
        Assert.InRange(hub.X, -60, -30);
    }

    [Fact]
    public void The_other_shop_shows_what_waits()
    {
        // The entry is made before the stage is built, so the first shop shows its dot at once;
        // the other must show it after the switch.
        using var hub = new HubStage(before: () => Facade.GetInstance().InstanceProxy<OwnedGameDataProxy>().data.isNewList.Add(11));
        Assert.True(hub.World.Find("House/Zodizi/youxiji1/redpoint")!.ActiveSelf);
        KVX.MessageCenter.SendMessage<MainViewMediator>(MainViewMediator.MsgKey.ClickShop, ShopType.Cold);
        Assert.True(hub.World.Find("House/Cold/youxiji1/redpoint")!.ActiveSelf);
    }

    [Fact]
    public void A_closed_shop_tells_that_it_is()
    {
        const string Invitation = "推门进去";
        using var hub = new HubStage(shopLevel: 30);
        ToStreet(hub);
        Assert.Contains(Invitation, hub.Words);
        hub.Tap("Pizza", 1);
        // The invitation belongs to shops that can be entered, so it has to go when the closed one
        // is chosen.
        Assert.DoesNotContain(Invitation, hub.Words);
        hub.TapWorld("ShopOutdoor/outdoor_pizza", 0.5);
        Assert.Contains("即将在后续版本开放", hub.Words);
        Assert.Equal(ShopType.Zodizi, ProxyCollection.yardProxy.data.shopType);
    }

    [Fact]
    public void A_tab_that_is_tapped_twice_in_haste_still_leads_before_its_shop()
    {
        using var hub = new HubStage(shopLevel: 30);
        ToStreet(hub);
        hub.World.Advance(1);
        var camera = MainView.sceneViewHolder.camera3D_switch!.Object;
        hub.Tap("Cold", 1);
        // The resting place is recorded after a single, undisturbed tap.
        float shop = camera.LocalPosition.X;
        hub.Tap("Pizza", 1);
        // The second tap follows after 0.15 seconds, and the camera must still end at exactly the
        // recorded place; the comparison has no tolerance.
        hub.Tap("Cold", 0.15);
        hub.Tap("Cold", 1);
        Assert.Equal(shop, camera.LocalPosition.X);
    }

    [Fact]
    public void The_back_key_leads_from_the_street_into_the_open_shop()
    {
        using var hub = new HubStage(shopLevel: 30);
        ToStreet(hub);
        hub.PressBack();
        Assert.True(hub.Find("btn_furniture").Active);
        Assert.True(MainView.sceneViewHolder.camera3D!.Object.Active);
        // The key has been used up by leaving the street, so it opens no dialog on top.
        Assert.Empty(hub.Dialogs);
    }

    /// <summary>
    /// At 19 the lamps burn without the moon, at 21 both are there, and at 3 both still are, so the
    /// night has to carry on over midnight.
    /// </summary>
    [Theory]
    [InlineData(12, false, false)]
    [InlineData(19, true, false)]
    [InlineData(21, true, true)]
    [InlineData(3, true, true)]
    public void The_lamps_are_lit_before_the_moon_rises(int hour, bool lamps, bool moon)
    {
        using var hub = new HubStage(hour: hour);
        var street = MainView.sceneViewHolder.outdoor!;
        Assert.Equal(lamps, street.Find("evening")!.ActiveSelf);
        Assert.Equal(moon, street.Find("night")!.ActiveSelf);
    }

    private static void ToStreet(HubStage hub)
    {
        hub.TapWorld("QVFWCanvas/Normal/Davo3VUI(Clone)/ShopUI/Frame_Top/btn_shop/score/Switch/Button");
        // A failed way to the street shows up here rather than as a puzzling miss in a later tap.
        Assert.True(MainView.sceneViewHolder.camera3D_switch!.Object.Active);
    }
}
