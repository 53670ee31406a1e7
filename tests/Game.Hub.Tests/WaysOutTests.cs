/*
 * Drives a simulated hub with taps, broadcasts and clock advances, then checks what the player
 * would notice: words on the screen, open dialogs, an animator's state and the food piles that
 * show. Each test opens its own HubStage and disposes of it, while player data is reached through
 * the static ProxyCollection. Data that must hold when the hub opens is therefore set in the
 * before callback, and later changes need some advance of the world before their effect is read.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using KVX;
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>The hub's side of features that lie outside of it.</summary>
public sealed class WaysOutTests
{
    [Theory]
    [InlineData(RedirectionType.Union, false)]
    [InlineData(RedirectionType.Union, true)]
    public void A_way_to_a_screen_that_is_still_to_come_says_so(RedirectionType way, bool online)
    {
        using var hub = new HubStage(online: online);
        Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(way));
        hub.World.Advance(0.7);
        Assert.Contains("敬请期待", hub.Words);
        Assert.Empty(hub.Dialogs);
    }

    [Theory]
    [InlineData("ActivityDialog", true)]
    [InlineData(Davo3VScene.Define.UI.ShopUpgradeDialog, true)]
    [InlineData("LogoutDialog", false)]
    public void A_tap_beside_a_window_closes_it_unless_something_is_decided_there(string dialog, bool closes)
    {
        using var hub = new HubStage();
        hub.Open(dialog);
        hub.World.Advance(1);
        hub.World.Tap(new System.Numerics.Vector2(12, 12), 0.7);
        Assert.Equal(closes, !hub.Dialogs.Any());
    }

    [Fact]
    public void A_double_tap_beside_two_windows_closes_the_front_one()
    {
        using var hub = new HubStage();
        hub.Open("ActivityDialog");
        hub.World.Advance(1);
        hub.Open("SettingDialog");
        hub.World.Advance(1);
        // The second tap follows after 0.15 s, when ActivityDialog has just become the front
        // window. The haste of the first gesture must not close that one as well.
        hub.World.Tap(new System.Numerics.Vector2(12, 12), 0.15);
        hub.World.Tap(new System.Numerics.Vector2(12, 12), 0.7);
        Assert.Equal(["ActivityDialog"], hub.Dialogs);
    }

    [Fact]
    public void The_bell_rings_while_something_waits_at_the_lorries()
    {
        using var hub = new HubStage();
        // The waiting state comes first, so that "still" proves that the ringing stops once an
        // empty PurchaseTimeInfo replaces it.
        foreach (bool waits in (bool[])[true, false])
        {
            PurchaseScene.PurchaseDataArchiveProxy.Instance.UpdatePurchaseTimeInfo(0, waits
                ? new() { unLockState = PurchaseScene.UnLockState.UnLock, purchaseState = PurchaseScene.PurchaseState.Wait }
                : new PurchaseScene.PurchaseTimeInfo());
            hub.World.Advance(0.5);
            Assert.Equal(waits ? "ring" : "still", YardGroundTool.Current!.Purchase.FrameTrans!.Get<Animator>()!.State);
        }
    }

    [Fact]
    public void The_basin_empties_while_the_player_looks_and_catches_up_after_an_absence()
    {
        using var hub = new HubStage(shopLevel: 3, before: () => ProxyCollection.feedProxy.data.foodNum = 41);
        var basin = hub.World.Find("cat_food")!;
        int unit = Yard.catConsumeUnit;
        Assert.Equal(["f1", "f2", "f3", "f6", "f7", "f8"], Piles());
        // One second past the unit, 41 has become 40, and that single portion is enough to clear
        // f3 and f8.
        hub.World.Advance(unit + 1);
        Assert.Equal(["f1", "f2", "f6", "f7"], Piles());

        hub.World.SetFocus(false);
        // A whole unit passes without focus and the count stays at 40. The missed portion is
        // settled only by the tick after the focus returns.
        hub.World.Advance(unit);
        Assert.Equal(40, ProxyCollection.feedProxy.data.foodNum);
        hub.World.SetFocus(true);
        hub.World.Tick();
        Assert.Equal(39, ProxyCollection.feedProxy.data.foodNum);

        ProxyCollection.bagProxy.BuyCatBasin("3");
        Assert.StartsWith("maoshipen3", Assert.Single(basin.Need("food").Children).Name);

        string[] Piles() => [.. basin.Children.Where(pile => pile.Get<ModelView>() != null && pile.Active).Select(pile => pile.Name)];
    }
}
