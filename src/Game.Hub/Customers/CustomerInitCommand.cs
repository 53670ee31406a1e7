using Gloabal;
using QVFW;
using Rule = Gloabal.Rule;

namespace Davo3VScene;

/// <summary>Lists the regulars of all shops, in the order in which they came.</summary>
public sealed class CustomerInitCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var customers = from owned in ProxyCollection.bagProxy.data!.ownedCustomer.datas
                        let row = ProxyCollection.customerSourceProxy.GetData(owned.id)
                        where row != null
                        select new CustomerItemViewData
                        {
                            id = row.id,
                            imgSprite = Rule.LoadGoodsIcon(GoodsBigType.Customer, row.Sprite),
                            name = row.name,
                            work = row.work,
                            rarityLevel = row.rarityLevel,
                            level = owned.level,
                        };
        Facade.InstanceProxy<CustomerListViewDataProxy>()
            .UpdateCustomerListViewData(new CustomerListViewData { customerList = [.. customers] }, Define.Notify.CustomerList_InitData);
    }
}
