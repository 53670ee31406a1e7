using Engine;
using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>A material that staff need, and the levels in which the player can win it.</summary>
public sealed class UpgradeMaterialDetailViewData
{
    public string id = "";
    public Picture? img;
    public string name = "";
    public string description = "";
    public int count;
    public List<LevelViewData> levelList = [];
    public bool isDropped; // by any level, whether it is won or not
}

public sealed class LevelViewData
{
    public string id = ""; // chapter-level-map
    public int num; // in the order of the tables, from 1
    public int bigLevel;
    public int smallLevel;
    public string name = "";
    public int map;
    public bool hasCount = true; // may still be played today
}

public sealed class UpgradeMaterialDetailViewDataProxy : ViewDataProxy<UpgradeMaterialDetailViewData>
{
    public void UpdateUpgradeMaterialViewData(UpgradeMaterialDetailViewData material, string notification) => Show(material, notification);
}

/// <summary>Brings the counts of the material dialog and the staff detail up to date after a level has paid.</summary>
public sealed class RefreshMaterialCommand : BaseCommand
{
    private UpgradeMaterialDetailViewDataProxy UpgradeMaterialDetail => Facade.InstanceProxy<UpgradeMaterialDetailViewDataProxy>();
    private static BagProxy Bag => ProxyCollection.bagProxy;
    private WaiterViewDataProxy Waiter => Facade.InstanceProxy<WaiterViewDataProxy>();

    public override void Execute(INotification notification)
    {
        if (UpgradeMaterialDetail.data is not { id.Length: > 0 } material)
            return;

        material.count = (int)Bag.GetCount(GoodsBigType.UpgradeMaterial, material.id);
        UpgradeMaterialDetail.UpdateUpgradeMaterialViewData(material, Define.Notify.UpgradeMaterial_InitData);
        if (Waiter.data is not { id.Length: > 0 } waiter)
            return;

        waiter.materialsList = WaiterTalents.Materials(waiter.id, waiter.level);
        Waiter.UpdateWaiterViewData(waiter, Define.Notify.WaiterDetail_RefreshMaterial);
    }
}
