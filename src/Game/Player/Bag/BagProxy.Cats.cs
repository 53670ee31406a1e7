using Davo3VScene;
using KVX.Rule;
using QVFW;
using Task = KVX.Rule.Task;

namespace Gloabal;

/// <summary>The player's cats: how they join, learn and find work.</summary>
public partial class BagProxy
{
    private const int DriedFish = 3; // the kind of output that grows by a fixed step
    private const double DriedFishStep = 0.15; // the share of a cat's first output that each level adds

    private static CatSourceDataProxy CatTable => ProxyCollection.catSourceProxy;
    private CatLevelSourceDataProxy CatLevelTable => Facade.InstanceProxy<CatLevelSourceDataProxy>();

    public void BuyCat(string id)
    {
        var cats = Bag.ownedCat;
        if (cats.GetData(id) != null || CatTable.GetData(id) is not { } row)
            return;

        cats.datas.Add(new CatOwnedInfo
        {
            id = id,
            count = 1,
            shopType = row.shopType,
            name = row.name,
            tagList = TagsOf(row),
            outputType = row.outputType,
            outputValue = row.outputValue,
            outputGrowUpNum = Cell.Decimal(row.outputGrowUpNum),
            buyTime = Time.current,
        });
        Save(GoodsBigType.Cat);
        SendNotification("Notify_UpdateCat", id);
        Task.MakeStatistics(TaskType.Owned_Cat, 1);
    }

    /// <summary>The name that the player has given to a cat, or else its first one; null for a cat that the table lacks.</summary>
    public string? NameOfCat(string id) => Bag.ownedCat.GetData(id)?.name ?? CatTable.GetData(id)?.name;

    /// <summary>Feeds a cat. Likability beyond a level's need counts towards the next; at the last level it only gathers.</summary>
    public void AddCatExp(string id, int exp)
    {
        if (Bag.ownedCat.GetData(id) is not { } cat)
            return;

        cat.likable += exp;
        int before = cat.level;
        while (CatLevelTable.GetLevelDataById(cat.level) is { isMax: false, likable: > 0 and var need } && cat.likable >= need)
        {
            cat.level++;
            cat.likable -= need;
            Grow(cat);
            Task.MakeStatistics(TaskType.Owned_Cat_Level, 1);
        }

        Save(GoodsBigType.Cat);

        if (cat.level == before)
            SendNotification("Notify_CatAddExp", id);
        else
            SendNotification("Notify_CatUpgrade", cat);
    }

    /// <param name="likable">What counts already towards the level after this one.</param>
    public CatOwnedInfo? UpgradeCat(string id, int level, int likable = 0)
    {
        if (Bag.ownedCat.GetData(id) is not { } cat)
            return null;

        cat.level = level;
        Grow(cat);
        cat.likable = likable;
        Save(GoodsBigType.Cat);
        SendNotification("Notify_CatUpgrade", cat);
        Task.MakeStatistics(TaskType.Owned_Cat_Level, 1);
        return cat;
    }

    public void BuyCatCloth(string id, int count = 1, bool isAutoSave = true)
    {
        var clothes = Bag.ownedCatCloth;
        var cloth = clothes.GetData(id);
        if (cloth == null)
            clothes.datas.Add(cloth = new CatClothOwnedInfo { id = id });

        cloth.count += count;
        cloth.unUsedCount += count;
        SaveIf(isAutoSave, GoodsBigType.CatCloth);
    }

    /// <summary>A cat puts one cloth on and gives the other back. Either may be empty.</summary>
    public void ChangeCatCloth(string newId, string oldId)
    {
        var worn = Bag.ownedCatCloth.GetData(newId);
        var returned = Bag.ownedCatCloth.GetData(oldId);
        if (worn == null && returned == null)
            return;

        if (worn != null)
            worn.unUsedCount--;

        if (returned != null)
            returned.unUsedCount++;

        Save(GoodsBigType.CatCloth);
    }

    /// <summary>Stores what a cat wears, and by how many percent that raises each of its values.</summary>
    public void UpdateCatTagList(string id, string clothId = "", List<ClothTagViewData>? clothTags = null)
    {
        if (Bag.ownedCat.GetData(id) is not { } cat)
            return;

        cat.clothId = clothId;
        foreach (var tag in cat.tagList)
            tag.addPercent = clothTags?.Find(bonus => bonus.id == tag.id)?.num ?? 0;

        Save(GoodsBigType.Cat);
    }

    /// <summary>Works out anew what cats bring whose row has another kind or growth of output than when they came.</summary>
    public void RenewOutputOfCats()
    {
        bool isChanged = false;
        foreach (var cat in Bag.ownedCat.datas)
        {
            if (CatTable.GetData(cat.id) is not { } row
                || (cat.outputType == row.outputType && cat.outputGrowUpNum == Cell.Decimal(row.outputGrowUpNum)))
            {
                continue;
            }

            isChanged = true;
            cat.outputType = row.outputType;
            cat.outputGrowUpNum = Cell.Decimal(row.outputGrowUpNum);
            cat.outputValue = row.outputValue;
            for (int level = 1; level < cat.level && !ShopUnlock.IsTop(level); level++)
                GrowOutput(cat, row);
        }

        SaveIf(isChanged, GoodsBigType.Cat);
    }

    /// <summary>The tags stand in the order of their texts; their values keep the order of the table.</summary>
    private static List<OwnedCatTagInfo> TagsOf(CatSourceInfo row)
    {
        string[] tags = row.tag.Split(','), mains = row.mainTag.Split(','), growths = row.growUpNum.Split(',');
        string[] levels = row.unlockLevel.Split(','), powers = row.basePower.Split(',');
        Array.Sort(tags, StringComparer.Ordinal);
        return [.. tags.Select((tag, i) => new OwnedCatTagInfo
        {
            id = Cell.Number(tag),
            isMain = Cell.NumberAt(mains, i),
            unlockLevel = Cell.NumberAt(levels, i),
            baseValue = Cell.NumberAt(powers, i),
            growUpNum = Cell.Decimal(growths.ElementAtOrDefault(i)),
        })];
    }

    private static void Grow(CatOwnedInfo cat)
    {
        if (CatTable.GetData(cat.id) is not { } row)
            return;

        for (int i = 0; i < cat.tagList.Count; i++)
            cat.tagList[i].baseValue = TagCells.Grow(cat.tagList[i].baseValue, row.basePower, i, row.rarityLevel);

        GrowOutput(cat, row);
    }

    private static void GrowOutput(CatOwnedInfo cat, CatSourceInfo row) => cat.outputValue = row.outputType == DriedFish
        ? cat.outputValue + (row.outputValue * DriedFishStep)
        : Math.Round(cat.outputValue * cat.outputGrowUpNum);
}
