/*
 * Checks that a guide keeps silent when the player already knows its subject or can't pay for its
 * last step, and that a guide met halfway can still be completed. Progress is mostly prepared in
 * the `before` callback handed to HubStage; the test then lets the world's time pass and reads the
 * shown words or asks GuideCommand which guide is due. The state lives in proxies behind the
 * Facade, which the tests also change directly.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using PurchaseScene;
using static Game.Testing.PlayerProgress;

namespace Game.Tests.Hub;

/// <summary>Players who have found alone what a guide would show them, or were cut off in the middle of it.</summary>
public sealed class KnownGuideTests
{
    private const int PriceOfRoute = 500;

    private static OwnedTakeoutDataProxy Board => Facade.GetInstance().InstanceProxy<OwnedTakeoutDataProxy>();

    /// <summary>
    /// Both stages get the same files, so the second one starts from what the first has left behind
    /// and doesn't finish the guides again.
    /// </summary>
    [Fact]
    public void Nobody_calls_about_takeout_once_the_first_order_is_cooked()
    {
        var files = new MemoryPlayerFiles();
        using (var hub = new HubStage(shopLevel: 4, files: files, guides: true, before: () =>
        {
            FinishGuides(but: GuideType.Takeout);
            KVX.Rule.Takeout.CheckTakeOutData(true)[0].status = TakeoutStatus.Delivered;
            Board.Save();
        }))
        {
            hub.World.Advance(6);
            Assert.DoesNotContain("街坊们打电话来", hub.Words);
            hub.Tap("btn_delivery", 1);
            hub.TapSeen("order1/state/btn_finish", 2);
            hub.TapSeen("card/btn_ok", 1);
        }

        // The delivered order has been handed in through btn_finish by now, so the call must stay
        // away without it too.
        using var later = new HubStage(shopLevel: 4, files: files, guides: true, before: () => KVX.Rule.Takeout.RefreshTakeoutData());
        later.World.Advance(6);
        Assert.DoesNotContain("街坊们打电话来", later.Words);
    }

    [Fact]
    public void Who_has_opened_the_first_route_is_still_shown_how_to_send_a_lorry_for_nothing()
    {
        using var hub = new HubStage(shopLevel: 7, before: () => ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, PriceOfRoute));
        FinishTasksBefore("27");
        ProxyCollection.bagProxy.AddCount(GoodsBigType.ShoppingCard, "101");
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.Purchase));
        hub.World.Advance(2);
        hub.TapSeen("route0/LockItem/StarLock");
        hub.TapSeen("btn_right", 2);
        hub.PressBack();

        // Guides are switched on only now, so this one meets a player whose route is already
        // unlocked.
        QVFW.SysConfig.GuideOn = true;
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.Purchase));
        hub.World.Advance(3);
        Assert.Contains("进货单上写着", hub.Words);
        // Taken before the lorry leaves and compared after FastButton and FinishButton: hurrying
        // inside the guide must cost no diamonds.
        long diamonds = ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
        hub.TapSeen("ticket0", 2);
        hub.TapSeen("StartButton", 3);
        hub.TapSeen("route0/UnLockItem/TransportState/FastButton", 2);
        Assert.Contains("头一趟", hub.Words);
        hub.TapSeen("card/FinishButton", 2);
        Assert.Equal(diamonds, ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond));
        Assert.Equal(PurchaseState.Finish, PurchaseInfo.Of(0).purchaseState);
    }

    [Fact]
    public void Who_has_been_in_the_cold_shop_is_not_led_there()
    {
        using var hub = new HubStage(shopLevel: 25, guides: true, before: () => FinishGuides());
        // Set back to Lock, the guide is due again. The assertion below proves that; without it
        // the later None would show nothing.
        Facade.GetInstance().InstanceProxy<GuideArchiveProxy>().UpdateGuideState(GuideType.ChangeShop, GuideState.Lock);
        Assert.Equal(GuideType.ChangeShop, GuideCommand.CheckGuide(GuideType.ChangeShop));

        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.ColdHouse_bar));
        hub.World.Advance(1);
        Assert.Equal(GuideType.None, GuideCommand.CheckGuide(GuideType.ChangeShop));
        // Going back must not revive the guide: one visit settles it.
        KVX.Broadcast.Send(DialogBroadcast.Redirect, new RedirectInfo(RedirectionType.ZodiziHouse));
        hub.World.Advance(1);
        Assert.Equal(GuideType.None, GuideCommand.CheckGuide(GuideType.ChangeShop));
    }

    [Fact]
    public void The_wheel_is_no_news_to_who_turned_it_days_ago()
    {
        using var hub = new HubStage(shopLevel: 5, guides: true, before: () =>
        {
            FinishGuides(but: GuideType.FruitMachine);
            // The stamp is text in seconds, here 172800 before the rule's clock.
            long twoDaysAgo = KVX.Rule.Time.current - (2 * 86400);
            KVX.Rule.FruitMachineRule.CheckFruitMachineData().lastFreeTime = $"{twoDaysAgo}";
        });
        hub.World.Advance(4);
        Assert.DoesNotContain("街坊们送来一台幸运转盘", hub.Words);
    }

    /// <summary>The last step can't be left, and a dig costs a coin.</summary>
    [Theory]
    [InlineData(0, GuideType.None)]
    [InlineData(1, GuideType.CatTreasure)]
    public void Cats_lead_to_their_treasure_only_who_can_pay_for_a_dig(int coins, GuideType guide)
    {
        // One coin is the border: with 0 no guide is current, with 1 the treasure's guide is.
        using var hub = new HubStage(shopLevel: 9, guides: true, before: () =>
        {
            SetMoney(MoneyType.CatClawCoin, coins);
            FinishGuides(but: GuideType.CatTreasure);
        });
        hub.World.Advance(2);
        Assert.Equal(guide, GuideCommand.GetCurrentGuide());
    }
}
