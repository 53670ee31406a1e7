/*
 * Checks that dish, clerk and guest offer an upgrade one level below the last and none at the
 * last. The test writes the levels straight into the bag, and AssertOffer opens each detail dialog
 * in turn and looks at its button.
 */
using Davo3VScene;
using Gloabal;

namespace Game.Tests.Hub;

public sealed class LastLevelTests
{
    private const int LastLevel = 50;

    private static BagData Bag => ProxyCollection.bagProxy.data;

    [Theory]
    [InlineData(LastLevel - 1, true)]
    [InlineData(LastLevel, false)]
    public void Only_what_can_still_grow_offers_it(int level, bool isOffered)
    {
        using var hub = new HubStage(LastLevel);
        var dish = Bag.ownedFoodMenu.datas[0];
        var clerk = Bag.ownedWaiter.datas[0];
        var guest = Bag.ownedCustomer.datas[0];
        dish.level = clerk.level = guest.level = level;

        AssertOffer(hub, "UpgradeButton", isOffered, Define.UI.FoodDetailDialog, new FoodDetailInputData { foodId = dish.id });
        AssertOffer(hub, "UpgradeButton", isOffered, Define.UI.WaiterDetailDialog, new WaiterDetailInputData { waiterId = clerk.id });
        AssertOffer(hub, "UpgradeButton", isOffered, Define.UI.CustomerDetailDialog, guest.id);
    }

    private static void AssertOffer(HubStage hub, string button, bool isOffered, string dialog, object about)
    {
        hub.Open(dialog, about);
        // The dialog's name serves as the failure message, since one test case goes through three
        // dialogs.
        Assert.True(isOffered == hub.Find(button).Active, dialog);
        hub.PressBack();
    }
}
