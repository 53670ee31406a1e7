using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Spends the materials of the shown member's level and raises it by one, never past the shop's.</summary>
public sealed class WaiterUpgradeCommand : BaseCommand
{
    private static BagProxy Bag => ProxyCollection.bagProxy;
    private WaiterViewDataProxy Waiter => Facade.InstanceProxy<WaiterViewDataProxy>();
    private OwnedWaiterTagDataProxy WaiterTag => Facade.InstanceProxy<OwnedWaiterTagDataProxy>();

    public override void Execute(INotification notification)
    {
        if (Waiter.data is not { isOwned: true } waiter)
            return;

        // The materials are read again, as the bag may have changed since they were shown.
        var materials = WaiterTalents.Materials(waiter.id, waiter.level);
        if (materials.Exists(material => material.ownedCount < material.needCount))
        {
            Refuse("哎呀呀，材料不够了\n点一下材料，看看去哪里找");
        }
        else if (waiter.level >= ShopUnlock.Level)
        {
            Refuse(GrowthLabel.PastShop);
        }
        else
        {
            materials.ForEach(material => Bag.ConsumeCount(GoodsBigType.UpgradeMaterial, material.id, material.needCount));
            Bag.UpgradeWaiter(waiter.id);
            WaiterTag.CheckData();
        }
    }

    private void Refuse(string reason) => PopuInitDataCommand.Show(reason, sound: SoundAudio3DEnum.Material_Not_Enough);
}
