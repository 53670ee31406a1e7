namespace Davo3VScene;

public sealed class FoodUpgradeViewDataProxy : ViewDataProxy<FoodUpgradeViewData>
{
    public void UpdateFoodUpgradeViewData(FoodUpgradeViewData shown, string notification)
    {
        data = shown;
        SyncMaterialsViewData();
        Show(shown, notification);
    }

    public void SyncMaterialsViewData() =>
        data.showMaterialsList = data.tab == 0 ? data.materialsList : data.materialsList.FindAll(material => material.type == data.tab);
}
