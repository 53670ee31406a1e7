using KVX.Rule;
using QVFW;
using Task = KVX.Rule.Task;

namespace Gloabal;

/// <summary>The player's dishes: known, developed, improved, and on the menu.</summary>
public partial class BagProxy
{
    private static FoodSourceDataProxy FoodTable => ProxyCollection.foodSourceProxy;
    private FoodLevelSourceDataProxy FoodLevelTable => Facade.InstanceProxy<FoodLevelSourceDataProxy>();

    /// <summary>The recipe becomes known; it still has to be developed. The first dish of a kind goes on the menu.</summary>
    public void UnlockFoodMenu(string id, bool autosave = true)
    {
        var dishes = Bag.ownedFoodMenu;
        if (dishes.GetData(id) != null || FoodTable.GetData(id) is not { } row)
        {
            return;
        }

        dishes.datas.Add(new FoodOwnedInfo
        {
            id = id,
            count = 1,
            name = row.name,
            shopType = row.shopType,
            star = row.baseStar,
            price = row.baseSellCoin,
            tagList = TagsOf(row),
            isUsed = !dishes.datas.Exists(dish => (dish.shopType == ShopType.Sweet) == (row.shopType == ShopType.Sweet)),
        });
        SaveDishes(id, autosave);
        SendNotification("Notify_UnlockFoodMenu", id);
    }

    /// <summary>The dish comes ready to be sold, without any developing.</summary>
    public void BuyFoodMenu(string id, bool autosave = true)
    {
        UnlockFoodMenu(id, autosave: false);
        if (Bag.ownedFoodMenu.GetData(id) is { } dish)
        {
            dish.isDeveloped = true;
            SaveDishes(id, autosave);
            Task.MakeStatistics(TaskType.Owned_Food, 1);
        }
    }

    /// <summary>The player has developed a recipe that was known. It is marked as new.</summary>
    public void DevelopFoodMenu(string id, bool autosave = true)
    {
        if (Bag.ownedFoodMenu.GetData(id) is { } dish)
        {
            dish.isDeveloped = true;
            dish.isNew = true;
            SaveDishes(id, autosave);
            Task.MakeStatistics(TaskType.Owned_Food, 1);
        }
    }

    /// <summary>The player has seen that a dish is new.</summary>
    public void CancelNewFoodMenu(string id, bool autosave = true)
    {
        if (Bag.ownedFoodMenu.GetData(id) is { } dish)
        {
            dish.isNew = false;
            SaveIf(autosave, GoodsBigType.FoodMenu);
        }
    }

    /// <summary>Experience beyond a level's need counts towards the next; at the last level it only gathers.</summary>
    public void AddFoodMenuExp(string id, int exp)
    {
        if (Bag.ownedFoodMenu.GetData(id) is not { } dish || FoodTable.GetData(id) is not { } row)
        {
            return;
        }

        dish.likable += exp;
        bool hasRisen = Rise(dish, row, int.MaxValue);
        Save(GoodsBigType.FoodMenu);

        if (hasRisen)
        {
            SendNotification("Notify_FoodUpgrade", dish);
        }

        SendNotification("Notify_FoodAddExp", id);
    }

    /// <summary>
    /// Raises dishes that have gathered enough, as an update may have made their next level cheaper. They take no more materials before.
    /// None passes the shop, so this is due again when that has risen.
    /// </summary>
    public void RaiseRipeDishes()
    {
        bool hasRisen = false;
        foreach (var dish in Bag.ownedFoodMenu.datas)
            hasRisen |= FoodTable.GetData(dish.id) is { } row && Rise(dish, row, ShopUnlock.Level);

        SaveIf(hasRisen, GoodsBigType.FoodMenu);
    }

    private bool Rise(FoodOwnedInfo dish, FoodSourceInfo row, int highest)
    {
        int before = dish.level;
        while (dish.level < highest
            && FoodLevelTable.GetLevelDataById(dish.level) is { isMax: false, likable: > 0 and var need } && dish.likable >= need)
        {
            dish.likable -= need;
            Grow(dish, row);

            if (row.shopType == ShopType.Zodizi)
                Task.MakeStatistics(TaskType.Count_LevelUp_Zodizi, 1);

            Task.MakeStatistics(TaskType.Owned_Food_Level, 1);
        }

        return dish.level > before;
    }

    public void FoodMenuUpstar(string id)
    {
        if (Bag.ownedFoodMenu.GetData(id) is { } dish)
        {
            dish.star++;
            Save(GoodsBigType.FoodMenu);
            SendNotification("Notify_FoodUpstar", dish);
            Task.MakeStatistics(TaskType.Owned_Food_UpgradeStarLevel, 1);
            Task.MakeStatistics(TaskType.Owned_Food_Star, 1);
        }
    }

    /// <summary>Whether the member of staff that a dish comes with is there and good enough.</summary>
    public bool FoodMenuIsUnlock(string id) => WaiterTable.foodWaiterPairDic.TryGetValue(id, out var pair)
        && Bag.ownedWaiter.GetData(pair.WaiterId) is { } waiter && waiter.level >= pair.Level;

    public void BuyFoodRule(string id)
    {
        if (Bag.ownedFoodRule.GetData(id) == null)
        {
            Bag.ownedFoodRule.datas.Add(new FoodRuleOwnedInfo { id = id, count = 1 });
            Save(GoodsBigType.FoodRule);
            SendNotification("Notify_UpdateFoodRule", id);
        }
    }

    private static List<OwnedFoodTagInfo> TagsOf(FoodSourceInfo row)
    {
        string[] mains = ThisFunction.SplitComma(row.mainTag), growths = ThisFunction.SplitComma(row.growUpNum);
        string[] powers = ThisFunction.SplitComma(row.basePower);
        return [.. ThisFunction.SplitComma(row.tag).Select((tag, i) => new OwnedFoodTagInfo
        {
            id = Cell.Number(tag),
            isMain = Cell.NumberAt(mains, i),
            totalValue = Cell.NumberAt(powers, i),
            growUpNum = Cell.Decimal(growths.ElementAtOrDefault(i)),
        })];
    }

    /// <summary>The price of a dish that rises by a level, without its stars and the talents of the staff.</summary>
    public static long PriceOfNextLevel(FoodOwnedInfo dish, FoodSourceInfo row)
    {
        // The table once had higher prices, which dishes of that time keep until they have outgrown them.
        return Math.Max(dish.price, (long)Math.Round(row.baseSellCoin * Math.Pow(1.16, dish.level) * 2.5));
    }

    private static void Grow(FoodOwnedInfo dish, FoodSourceInfo row)
    {
        dish.price = PriceOfNextLevel(dish, row);
        for (int i = 0; i < dish.tagList.Count; i++)
            dish.tagList[i].totalValue = TagCells.Grow(dish.tagList[i].totalValue, row.basePower, i, row.rarityLevel);

        dish.level++;
    }

    private void SaveDishes(string id, bool autosave)
    {
        if (autosave)
        {
            Save(GoodsBigType.FoodMenu);
            SendNotification("Notify_UpdateFoodMenu", id);
        }
    }
}
