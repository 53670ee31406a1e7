using Davo3VScene;
using KVX.Rule;
using Task = KVX.Rule.Task;

namespace Gloabal;

/// <summary>Furniture, toys, basins and boxes.</summary>
public partial class BagProxy
{
    private static FurnitureSourceProxy FurnitureTable => ProxyCollection.furnitureSourceProxy;
    private LimitGiftBoxDataProxy LimitGiftBox => Facade.InstanceProxy<LimitGiftBoxDataProxy>();

    public void BuyFurniture(string id, bool autosave = true)
    {
        var furniture = Bag.ownedFurniture;
        if (furniture.GetData(id) != null || FurnitureTable.GetData(id) is not { } row
            || ProxyCollection.furniturePlaceProxy.GetDataByPlace(row.shopType, row.place) is not { } place)
        {
            return;
        }

        furniture.datas.Add(new FurnitureOwnedInfo { id = id, count = 1, shopType = row.shopType, spriteType = place.spriteType });
        SaveIf(autosave, GoodsBigType.Furniture);
        Task.MakeStatistics(TaskType.Owned_Furniture, 1);
    }

    public void UseFurniture(string id, string replacedId = "", bool autosave = true)
    {
        if (Bag.ownedFurniture.GetData(id) is not { } used)
            return;

        if (Bag.ownedFurniture.GetData(replacedId) is { } replaced)
            replaced.isUsed = false;

        used.isUsed = true;
        SaveIf(autosave, GoodsBigType.Furniture);
    }

    /// <summary>A shop that has no furniture at all gets what it opens with, in its place.</summary>
    public void FurnishNewShop(ShopType shopType)
    {
        if (Bag.ownedFurniture.GetCount(shopType) > 0)
            return;

        foreach (var row in FurnitureTable.shopDic.GetValueOrDefault(shopType, [])
            .Where(row => row.defaultWidget == 1))
        {
            BuyFurniture(row.id, autosave: false);
            UseFurniture(row.id, "", autosave: false);
        }

        Save(GoodsBigType.Furniture);
    }

    public void BuyCatToy(string id, long count = 1)
    {
        var toys = Bag.ownedCatToy;
        var toy = toys.GetData(id);
        if (toy == null)
            toys.datas.Add(toy = new CatToyOwnedInfo { id = id });

        toy.Add(count);
        Save(GoodsBigType.CatToy);
        RefreshDot(RedDot.DesktopPlace.CatToy);
    }

    /// <summary>The toys that still have a piece to place.</summary>
    public List<string> FilterUnusedToys() => [.. Bag.ownedCatToy.datas.Where(toy => toy.GetUnusedIndex() >= 0).Select(toy => toy.id)];

    /// <summary>The best basin is always the one in use.</summary>
    public void BuyCatBasin(string id)
    {
        var basins = Bag.ownedCatBasin;
        if (basins.GetData(id) == null)
            basins.datas.Add(new CatBasinOwnedInfo { id = id, count = 1 });

        basins.datas.Sort();
        basins.datas.ForEach(basin => basin.isUsed = basin == basins.datas[^1]);
        Save(GoodsBigType.CatBasin);
        SendNotification("Notify_UpdateBasin");
    }

    /// <summary>One with an empty id when there is none.</summary>
    public CatBasinOwnedInfo GetUsedBasin() => Bag.ownedCatBasin.datas.Find(basin => basin.isUsed) ?? new CatBasinOwnedInfo();

    public void UseCatFood(string id, int num, bool autosave = true) =>
        SetCount(GoodsBigType.CatFood, id, GetCount(GoodsBigType.CatFood, id) - num, autosave, moveNone: false);

    /// <summary>Buys a gift box and opens it at once.</summary>
    public void BuyGiftBox(string id)
    {
        if (ProxyCollection.giftBoxSourceProxy.GetData(id) == null)
            return;

        LimitGiftBox.AddLimitGiftBoxData(id);

        foreach (var reward in Gift.ContentsOf(id))
            Give(reward.type, reward.id, reward.num);
    }
}
