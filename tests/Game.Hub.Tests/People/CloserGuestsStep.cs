using Dialog3D;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Hub;

/// <summary>Gives hearts to the newest acquaintance when there are enough, and else lets meals do the work.</summary>
public sealed class CloserGuestsStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) is TaskType.History_Reset_LevelUp_Customer;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        // The task leads to the regulars of the newest shop, whichever is open now.
        var guests = Design.FilterCustomerList(ShopUnlock.GetUnlockedShopType(ShopUnlock.Level));
        var guest = guests.MinBy(known => known.level)!;
        int price = Facade.GetInstance().InstanceProxy<CustomerLevelSourceDataProxy>().GetLevelDataById(guest.level).heart;
        if (ProxyCollection.bagProxy.GetMoney(MoneyType.Heart) < price)
        {
            Shopkeeping.Work(player);
            return;
        }

        if (!player.TryGoToTask())
            return;

        player.Tap(player.ScrollTo("ScrollView_TopToBottom", guests.IndexOf(guest)));
        player.Tap("UpgradeButton", 1);
    }
}
