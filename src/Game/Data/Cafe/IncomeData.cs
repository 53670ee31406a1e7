namespace Davo3VScene;

/// <summary>What the cafe has earned and nobody has collected yet.</summary>
[Serializable]
public class IncomeData
{
    /// <summary>What lies in the income box.</summary>
    public long HeartIncome;
    public long CoinIncome;
    public long FishIncome;
    public int AccelerateCookingLimitTimes;
    public string ShopLeafletStartTimestamp = "";
    public long TableCoins;

    /// <summary>Coins on the tables, by the numbers of the tables.</summary>
    public List<ObjIncome> TableIncomes = [];

    /// <summary>Hearts that cats keep for the player, by the ids of the cats.</summary>
    public List<ObjIncome> CatIncomes = [];
    public int refreshCount_Business; // business adverts left today

    /// <summary>When the pause until the next of them began, in Unix seconds.</summary>
    public long refreshCountTime_Business;

    /// <summary>The tables of a shop have a hundred numbers.</summary>
    private const int TablesOfShop = 100;

    public ObjIncome UpdateCoincome(int tableID, long count) => Add(TableIncomes, tableID, count);

    public ObjIncome UpdateHeartcome(int catID, long count) => Add(CatIncomes, catID, count);

    /// <summary>The income of a table or cat, which is added when it is missing. None of them has the number 0.</summary>
    public static ObjIncome GetObjIncomeOfId(List<ObjIncome> incomes, int objId)
    {
        var found = incomes.Find(income => income.objId == objId);
        if (found != null)
            return found;

        found = new ObjIncome { objId = objId };
        if (objId == 0)
            Engine.Log.Error("seatID = 00000000000000000" + objId);
        else
            incomes.Add(found);

        return found;
    }

    /// <summary>The coins that lie on the tables of a shop.</summary>
    public long GetStoreSurplusOfStoreId(int storeID)
    {
        int end = storeID * TablesOfShop;

        // The last two of the hundred numbers aren't counted. No table has them.
        return TableIncomes.Where(table => table.objId > end - TablesOfShop && table.objId < end - 1).Sum(table => table.income);
    }

    private static ObjIncome Add(List<ObjIncome> incomes, int id, long count)
    {
        var income = GetObjIncomeOfId(incomes, id);
        income.income = Math.Max(0, income.income + count);
        return income;
    }
}

[Serializable]
public class ObjIncome
{
    public int objId;
    public long income;
}
