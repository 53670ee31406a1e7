using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Buys the likability that a regular still misses for the next level, with hearts.</summary>
public sealed class CustomerUpgradeCommand : LoggedCommand
{
    private static BagProxy Bag => ProxyCollection.bagProxy;

    protected override void Run(INotification notification)
    {
        var customer = (CustomerDetailViewData)notification.Body!;

        // The guest may have eaten in the cafe while the dialog was open, which changes their level and its price.
        int shownLevel = customer.level;
        CustomerDetailInitCommand.ReadProgress(customer);
        if (!customer.isOwned)
            return;

        if (customer.level != shownLevel)
        {
            // The guest has reached the level already that the player meant to buy. The next one has a price that they haven't seen.
            Announce(customer);
            return;
        }

        if (customer.level >= ShopUnlock.Level)
        {
            PopuInitDataCommand.Show(GrowthLabel.PastShop);
            return;
        }

        if (!Bag.UpdateMoney(MoneyType.Heart, -customer.upgradeHeart))
        {
            MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Heart, customer.upgradeHeart);
            return;
        }

        Bag.UpgradeCustomer(customer.id);
        CustomerDetailInitCommand.ReadProgress(customer);
        Announce(customer);
        HungupIncome.AddAndShowHangupIncomeRecord(HungupIncome.AllKinds);
    }

    private void Announce(CustomerDetailViewData customer) =>
        Facade.InstanceProxy<CustomerDetailViewDataProxy>().UpdateCustomerDetailViewData(customer, Define.Notify.CustomerDetail_Upgrade);
}
