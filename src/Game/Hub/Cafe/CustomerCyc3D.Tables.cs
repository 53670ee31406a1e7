using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;

/// <summary>The tables by the door, and what guests leave on them.</summary>
public sealed partial class CustomerCyc3D
{
    private const string Pile = "3d/Prefab/Tableware/CoinPile";
    private const int TablesOfShop = 100;

    private static readonly Vector3 fromSeatToPile = new(3.2f, 3.05f, -1);

    /// <summary>Where a guest sits, and which way round; seats count from 1, two at a table.</summary>
    public (Vector3 Place, float Yaw) SeatAt(int seatID) =>
        seatID % 2 == 1 ? (new Vector3(-58.6f, 0.55f, -1.85f), 90) : (new Vector3(-52.2f, 0.55f, -1.85f), -90);

    /// <summary>A guest pays.</summary>
    public void AddCoinsOnTable(int seatID, long count)
    {
        int table = (seatID + 1) / 2;
        var income = ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>();
        int shop = (int)ProxyCollection.yardProxy.data!.shopType;
        int tableId = table + (TablesOfShop * (shop - 1));
        income.data!.UpdateCoincome(tableId, count);
        income.Save();
        (PileOf(seatID) ?? MakePile(table, tableId))?.AddCoins(count);
    }

    private CoinPile? PileOf(int seatID) => Object.Find($"plateRoot/coinPile_{(seatID + 1) / 2}")?.Get<CoinPile>();

    private CoinPile? MakePile(int table, int tableId)
    {
        if (VantorFunction.InstantiatePrefab(Pile) is not { } made) return null;
        made.SetParent(Object.Need("plateRoot"), keepPlace: false);
        made.Name = "coinPile_" + table;
        made.LocalPosition = SeatAt((table * 2) - 1).Place + fromSeatToPile;
        var pile = made.Add<CoinPile>();
        pile.tableId = tableId;
        return pile;
    }
}
