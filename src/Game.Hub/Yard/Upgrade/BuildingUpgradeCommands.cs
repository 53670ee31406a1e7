using Dialog3D;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

public sealed class BuildingUpgradeViewData
{
    public int type;
    public int level = 1;
    public int output;
    public int outputNew;
    public int capacity;
    public int capacityNew;
    public string unLock = "";
    public int shopLevel; // that the upgrade needs
    public bool showShopLevel;
    public bool isMax;
    public int money;
    public long ownedMoney;

    public string ShopLevelText => $"需要店铺达到{shopLevel}级";
}

public sealed class BuildingUpgradeViewDataProxy : ViewDataProxy<BuildingUpgradeViewData>
{
    public void UpdateBuildingUpgradeViewData(BuildingUpgradeViewData shown, string notification) => Show(shown, notification);
}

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

/// <summary>Raises the building that is shown by a level, for gold. No building passes the shop's level.</summary>
public sealed class BuildingUpgradeCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var shown = Facade.InstanceProxy<BuildingUpgradeViewDataProxy>().data!;
        var building = YardBuilding.Of(shown.type);
        if (building.RowOf(shown.level + 1) is not { } next) return;
        if (ShopUnlock.Level < shown.shopLevel)
        {
            PopuInitDataCommand.Show(shown.ShopLevelText, sound: SoundAudio3DEnum.Material_Not_Enough);
        }
        else if (ProxyCollection.bagProxy.UpdateMoney(MoneyType.Gold, -shown.money))
        {
            building.RaiseTo(next);
            YardMediator.ShowLabels();
            KVX.Rule.Task.MakeStatistics(building.Statistic, 1);
            SendNotification(Define.Notify.BuildingUpgrade_Upgrade, building.Type, "TypeUI");
            KVX.Rule.Task.MakeStatistics(TaskType.Count_LevelUp_Toy, 1);
        }
        else if (!RMB.CheckGiftTip(building.Gift))
        {
            MoneyNotEnoughCommand.ShowWaysToPay(MoneyType.Gold, shown.money);
        }
    }
}

public sealed class BuildingExplainInitCommand : BaseCommand
{
    public override void Execute(INotification notification) =>
        SendNotification(Define.Notify.BuildingExplain_Init, notification.Body, "TypeUI");
}
