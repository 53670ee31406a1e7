using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Compares the present and the next level of the building in the body.</summary>
public sealed class BuildingUpgradeInitCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        QVFW.Log.ShowDebugLog("upgradeType：" + notification.Body, DebugLevel.Info, GetType());
        var building = YardBuilding.Of((int)notification.Body!);
        RedDot.Read(building.Dot);
        Broadcast.Send(RedDot.Refresh, building.Dot);

        int level = building.Level;
        var now = building.RowOf(level) ?? new BuildingLevelSourceInfo();
        var next = building.RowOf(level + 1);
        var shown = new BuildingUpgradeViewData
        {
            type = building.Type,
            level = level,
            output = now.addProp,
            capacity = now.maxCapacity,
            outputNew = next?.addProp ?? 0,
            capacityNew = next?.maxCapacity ?? 0,
            isMax = next == null,
            unLock = building.DescribeNextUnlock(),
            shopLevel = level + 1,
            showShopLevel = ShopUnlock.Level <= level,
            money = now.money,
            ownedMoney = ProxyCollection.bagProxy.GetMoney(MoneyType.Gold),
        };
        Facade.InstanceProxy<BuildingUpgradeViewDataProxy>().UpdateBuildingUpgradeViewData(shown, Define.Notify.BuildingUpgrade_InitData);
    }
}
