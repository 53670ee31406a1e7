/*
 * Puts dishes and coin piles under plateRoot and works out table, seat and income numbers. A
 * payment goes through AddCoinsOnTable, which books the income and then fills the table's
 * CoinPile, made on first use. Dishes are thrown away when the cafe is cleared, while piles are
 * hidden and shown again, because they hold the count of coins not yet taken. Piles are found by
 * name, so the name in MakePile and PileOf must match.
 */
using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;

/// <summary>The tables of the guides, and what stands on them.</summary>
public sealed partial class CustomerCyc3D
{
    public const string Dish = "3d/Prefab/Tableware/cantingdaoju/taocha";

    private const string Pile = "3d/Prefab/Tableware/CoinPile";
    /// <summary>
    /// Keeps the tables of the shops apart in the income data: table 8 is 8 for a ShopType of value
    /// 1 and 108 for value 2.
    /// </summary>
    private const int TablesOfShop = 100;

    private static readonly Vector3 fromSeatToPile = new(3.2f, 3.05f, -1);

    private SceneObject plateRoot => Object.Need("plateRoot");

    /// <summary>Where a guest sits at the table by the door, and which way round; seats count from 1, two at a table.</summary>
    public static (Vector3 Place, float Yaw) SeatAt(int seatID) =>
        seatID % 2 == 1 ? (new Vector3(-58.6f, 0.55f, -1.85f), 90) : (new Vector3(-52.2f, 0.55f, -1.85f), -90);

    public void PutDishOnTable(int seatID, int plateNo)
    {
        var (place, yaw) = SeatAt(seatID);
        // The sign of the yaw moves the dish 2 in front of the guest: from -58.6 to -56.6 for an
        // odd seat, from -52.2 to -54.2 for an even one.
        PutDish(plateNo, "plate_" + seatID, place + new Vector3(MathF.Sign(yaw) * 2, 3.03f, 0));
    }

    /// <summary>A guest pays.</summary>
    public void AddCoinsOnTable(int seatID, long count)
    {
        // Whole-number division gives both seats of a table the same number: 15 and 16 become 8.
        int table = (seatID + 1) / 2;
        var income = ProxyCollection.GetFacade().InstanceProxy<IncomeDataProxy>();
        int tableId = table + (TablesOfShop * ((int)OpenShop - 1));
        income.data!.UpdateCoincome(tableId, count);
        income.Save();
        var pile = PileOf(seatID) ?? MakePile(table, tableId);
        // ClearTables may have hidden the pile, so it is shown again before the coins go on.
        pile.Object.ActiveSelf = true;
        pile.AddCoins(count);
    }

    /// <summary>Lets people walk around the tables that the coffee shop has, not through them.</summary>
    private void BlockTables()
    {
        var furniture = World.Find("House/Zodizi/Furniture")?.Children ?? [];
        foreach (var blocker in World.Find("navmesh/navMesh_Store1/position")?.Children ?? [])
        {
            // The underscore ends the number, so that a blocker with the digit 1 matches "1_" but
            // not a piece starting with "12_". A blocker without matching furniture is switched
            // off, and people can walk there.
            string place = string.Concat(blocker.Name.Where(char.IsAsciiDigit)) + "_";
            blocker.ActiveSelf = furniture.Any(piece => piece.Name.StartsWith(place, StringComparison.Ordinal));
        }
    }

    /// <summary>Dishes go, and coins wait unseen.</summary>
    private void ClearTables()
    {
        foreach (var thing in plateRoot.Children)
        {
            // Hidden first, whatever it is; a pile stays so until SetCoinTipsOn, and a dish is
            // destroyed.
            thing.ActiveSelf = false;
            if (thing.Get<CoinPile>() == null) thing.Destroy();
        }
    }

    private void SetCoinTipsOn()
    {
        // Shows even an empty pile object, but its heap stays hidden as CoinPile.Show switched it
        // off. Dishes still there are hidden.
        foreach (var thing in plateRoot.Children) thing.ActiveSelf = thing.Get<CoinPile>() != null;
    }

    private CoinPile? PileOf(int seatID) => plateRoot.Find($"coinPile_{(seatID + 1) / 2}")?.Get<CoinPile>();

    private CoinPile MakePile(int table, int tableId)
    {
        // Measured from the table's odd seat, 15 for table 8, so the pile lands at the same spot
        // whichever guest paid.
        var pile = Put(Pile, "coinPile_" + table, SeatAt((table * 2) - 1).Place + fromSeatToPile).Add<CoinPile>();
        pile.tableId = tableId;
        return pile;
    }

    private SceneObject PutDish(int plateNo, string name, Vector3 at) => Put(Dish + plateNo, name, at);

    /// <summary>
    /// The position is local to plateRoot. An older thing of the same name isn't removed, so
    /// callers that want one must look first, as AddCoinsOnTable does.
    /// </summary>
    private SceneObject Put(string template, string name, Vector3 at)
    {
        var made = World.Templates.Make(template, plateRoot);
        (made.Name, made.LocalPosition) = (name, at);
        return made;
    }
}
