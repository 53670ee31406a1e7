using QVFW;

namespace Gloabal;

public partial class BagProxy
{
    [PublicAPI]
    public void UnuseDesignCat(string id, ShopType shopType) => UnuseDesign(Bag.ownedCat, id);

    [PublicAPI]
    public void UnuseDesignFood(string id) => UnuseDesign(Bag.ownedFoodMenu, id);

    [PublicAPI]
    private void UnuseDesign<T>(OwnedData<T> owned, string id) where T : DesignedOwnedInfo, new()
    {
        if (owned.GetData(id) is { } entry)
        {
            entry.isUsed = false;
            entry.designOrder = 0;
            Save(owned.bigType);
        }
    }

    /// <param name="unlock">Dish and level, comma-separated, joined by "#"; "0" for none.</param>
    [PublicAPI]
    public void UnlockFoodMenuByWaiter(string unlock, int level)
    {
        int before = Bag.ownedFoodMenu.datas.Count;
        foreach (string[] entry in ThisFunction.SplitTrim(unlock, '#').Select(entry => entry.Split(',')))
        {
            if (entry.Length == 2 && Cell.Number(entry[1]) == level)
            {
                UnlockFoodMenu(entry[0], autosave: false);
            }
        }

        SaveIf(Bag.ownedFoodMenu.datas.Count > before, GoodsBigType.FoodMenu);
    }

    /// <inheritdoc cref="ConsumeCount"/>
    [PublicAPI]
    public void UpdateCount(GoodsBigType bigType, string id, int count, bool isAutoSave = true, bool moveNone = true) =>
        SetCount(bigType, id, count, isAutoSave, moveNone);
}
