using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Spends the materials of the shown member's level and raises it by one, never past the shop's.</summary>
public sealed class WaiterUpgradeCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var bag = ProxyCollection.bagProxy;
        if (Facade.InstanceProxy<WaiterViewDataProxy>().data is not { isOwned: true } waiter)
            return;

        // The materials are read again, as the bag may have changed since they were shown.
        var materials = WaiterTalents.Materials(waiter.id, waiter.level);
        if (materials.Exists(material => material.ownedCount < material.needCount))
        {
            Refuse("哎呀呀，材料不够了");
        }
        else if (waiter.level >= ShopUnlock.Level)
        {
            Refuse("不能超过咖啡厅等级");
        }
        else
        {
            materials.ForEach(material => bag.ConsumeCount(GoodsBigType.UpgradeMaterial, material.id, material.needCount));
            bag.UpgradeWaiter(waiter.id);
            Facade.InstanceProxy<OwnedWaiterTagDataProxy>().CheckData();
        }
    }

    private void Refuse(string reason) => PopuInitDataCommand.Show(reason, sound: SoundAudio3DEnum.Material_Not_Enough);
}
