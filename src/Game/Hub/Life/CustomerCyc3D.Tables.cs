/*
 * Keeps the dishes and coin piles under plateRoot in step with the saved income. A payment goes to
 * the saved entry of its table first and then onto the pile, and PutCoinsOnTable fills the piles
 * from those entries. CountMinute credits the shop that is not open once a minute, under an entry
 * of its own, which PutExtraCoinsOnTable later spreads over the tables.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;

/// <summary>Plates and coins. What lies on a table is saved, and lies there again when the shop is opened next.</summary>
public sealed partial class CustomerCyc3D
{
    private const string Tableware = "3d/Prefab/Tableware/";
    private const int TablesOfShop = 100;
    private const int LevelOfIdleIncome = 25;
    private const float Minute = 60;

    private float sinceMinute;

    private static IncomeDataProxy Income => ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>();

    private SceneObject plateRoot => Object.Need("plateRoot");

    public SceneObject? PlateOf(int seatID) => plateRoot.Find("plate_" + seatID);

    public void PutPlate(int seatID, int plateNo)
    {
        var seat = Layout.Seats[seatID - 1];
        var plate = Put(Tableware + "Plate", "plate_" + seatID, seat.Plate);
        plate.LocalAngles = new Vector3(0, seat.Spot.Yaw ?? 0, 0);
        World.Templates.Make(Dishes.Template(plateNo), plate).Name = "taocha";
    }

    /// <summary>A guest pays.</summary>
    /// <param name="isShown">The amount pops up over the table.</param>
    public void AddCoinsOnTable(int seatID, long count, bool isShown)
    {
        int table = TableOf(seatID);
        Income.data!.UpdateCoincome(TableId(table), count);
        Income.Save();
        CoinsCreat(table).AddCoins(count, isShown);
        // The statistic takes an int, so a larger amount is cut to the highest int instead of
        // overflowing in the cast.
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Reset_GatherCoin_FromCustomer, (int)Math.Min(count, int.MaxValue));
    }

    /// <summary>
    /// Two seats share a table, both counted from 1: seat 5 gives 6 / 2 = 3, and seat 6 gives 7 / 2
    /// = 3 as well.
    /// </summary>
    private static int TableOf(int seatID) => (seatID + 1) / 2;

    /// <summary>The entry that holds what a shop earns while the other one is open.</summary>
    private static int IdleEntryOf(ShopType shop) => ((int)shop * TablesOfShop) - 50;

    /// <summary>
    /// Table 3 has entry 3 in store 1 and 103 in store 2. The idle entries are 50 and 150, which
    /// keeps them out of the tables' range while a shop has fewer than 50 tables.
    /// </summary>
    private int TableId(int table) => table + (TablesOfShop * (StoreID - 1));

    private CoinPile? PileOf(int table) => plateRoot.Find("coinPile_" + table)?.Get<CoinPile>();

    private CoinPile CoinsCreat(int table)
    {
        var pile = PileOf(table) ?? Put(Tableware + "CoinPile", "coinPile_" + table, Layout.Seats[(table - 1) * 2].Coins).Add<CoinPile>();
        (pile.tableId, pile.Object.ActiveSelf) = (TableId(table), true);
        return pile;
    }

    private void PutCoinsOnTable()
    {
        var tables = Income.data!.TableIncomes.FindAll(entry => entry.objId >= TableId(1) && entry.objId <= TableId(TableOf(Layout.Seats.Count)));
        PutExtraCoinsOnTable(tables);
        foreach (var entry in tables) CoinsCreat(entry.objId - TableId(0)).AddCoins(entry.income, animation: false);
    }

    private void PutExtraCoinsOnTable(List<ObjIncome> tables)
    {
        var idle = IncomeData.GetObjIncomeOfId(Income.data!.TableIncomes, IdleEntryOf(OpenShop));
        // Where no table has an entry yet, the idle income stays saved for another time.
        if (tables.Count == 0 || idle.income == 0) return;
        // The undivided rest goes to the first table so that no coin is lost: 100 over 3 tables
        // gives 34, 33 and 33.
        var (share, rest) = Math.DivRem(idle.income, tables.Count);
        tables.ForEach(table => table.income += share);
        tables[0].income += rest;
        idle.income = 0;
        Income.Save();
    }

    private void CountMinute()
    {
        if ((sinceMinute += World.Time.Delta) < Minute) return;
        sinceMinute = 0;
        UpdateIncomeBoxPerMinute2();
    }

    /// <summary>The other shop goes on selling: two dishes a minute at first, up to seven.</summary>
    private void UpdateIncomeBoxPerMinute2()
    {
        int levels = KVX.Rule.ShopUnlock.Level - LevelOfIdleIncome;
        if (levels < 0) return;
        var other = OpenShop == ShopType.Cold ? ShopType.Zodizi : ShopType.Cold;
        // Level 25 gives 2, level 29 gives 2 + 2.5, cut to 4, and from level 33 on it is 7.
        int dishes = Math.Min(7, (int)(2 + (levels * 0.625f)));
        Income.data!.UpdateCoincome(IdleEntryOf(other), dishes * zhantai1.GetFoodAveragePrice()[(int)other - 1]);
        Income.Save();
    }

    /// <summary>Dishes go, and coins wait unseen.</summary>
    private void ClearTables()
    {
        foreach (var thing in plateRoot.Children.ToArray())
        {
            // Piles are only hidden because their count lives in them and SetCoinTipsOn shows them
            // again.
            if (thing.Get<CoinPile>() == null) thing.DestroyNow();
            else thing.ActiveSelf = false;
        }
    }

    private void SetCoinTipsOn()
    {
        foreach (var pile in plateRoot.Children) pile.ActiveSelf = true;
    }

    private SceneObject Put(string template, string name, Vector3 at)
    {
        var made = World.Templates.Make(template, plateRoot);
        (made.Name, made.LocalPosition) = (name, at);
        return made;
    }
}
