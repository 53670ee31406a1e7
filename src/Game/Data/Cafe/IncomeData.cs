namespace Davo3VScene;

/// <summary>What the cafe has earned and nobody has collected yet.</summary>
[Serializable]
public class IncomeData
{
    public long HeartIncome;
    public long CoinIncome;
    public long FishIncome;
    public int AccelerateCookingLimitTimes;
    public string ShopLeafletStartTimestamp = "";
    public long TableCoins;
    public List<ObjIncome> TableIncomes = [];
    public List<ObjIncome> CatIncomes = [];
    public int refreshCount_Business; // business adverts left today
    public long refreshCountTime_Business;
    public double ThanksTaken; // the part of their thanks that guests had left by then
    public long ThanksTimestamp;

    /// <summary>The tables of a shop have a hundred numbers.</summary>
    private const int TablesOfShop = 100;

    public ObjIncome UpdateCoincome(int tableID, long count) => Add(TableIncomes, tableID, count);

    public ObjIncome UpdateHeartcome(int catID, long count) => Add(CatIncomes, catID, count);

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
