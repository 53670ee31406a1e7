using QVFW;

namespace Davo3VScene;

/// <summary>What the page shows on which a building of the yard is improved.</summary>
public sealed class BuildingUpgradeViewData
{
    public int type;
    public int level = 1;

    /// <summary>
    /// What the present level brings: items an hour, or percent of experience for snacks. The values that end in "New" are those of the
    /// next level, and 0 at the top.
    /// </summary>
    public int output;

    public int outputNew;
    public int capacity;
    public int capacityNew;

    /// <summary>What the next level unlocks, in words.</summary>
    public string unLock = "";

    public int shopLevel; // that the upgrade needs
    public bool showShopLevel;
    public bool isMax;

    /// <summary>The price of the next level in gold.</summary>
    public int money;

    public long ownedMoney;

    public string ShopLevelText => $"需要店铺达到{shopLevel}级";
}

public sealed class BuildingUpgradeViewDataProxy : ViewDataProxy<BuildingUpgradeViewData>
{
    public void UpdateBuildingUpgradeViewData(BuildingUpgradeViewData shown, string notification) => Show(shown, notification);
}

public sealed class BuildingExplainInitCommand : BaseCommand
{
    public override void Execute(INotification notification) =>
        SendNotification(Define.Notify.BuildingExplain_Init, notification.Body, "TypeUI");
}
