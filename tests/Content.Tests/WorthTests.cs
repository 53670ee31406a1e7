/*
 * Compares prices across tables by bringing them to one measure: diamonds for boxes, the money of
 * the fish stall for lorries. PriceAt reads what a stall asks, and DiamondsFor falls back on the
 * paid packs for what has no diamond price. One more test holds the album of dolls against the
 * eggs that contain them.
 */
using static Game.Tests.Content.Relations;

namespace Game.Tests.Content;

/// <summary>Holds what the stalls ask for goods that bring others against what these cost singly.</summary>
public class WorthTests
{
    /// <summary>
    /// The number of a stall is also the number of the money it takes, which DiamondsFor relies on
    /// when it converts a fish price.
    /// </summary>
    private const string DiamondStall = "1", FishStall = "2";

    /// <summary>What a yuan buys of the diamonds in the paid shop. Its smallest packs say what the other moneys are worth.</summary>
    private const double DiamondsOfYuan = 10, PriceOfYuan = 100;

    private readonly TableSet tables = new();

    [Fact]
    public void NoBoxCostsMoreThanItsContents()
    {
        foreach (var box in tables[D + "GiftBoxSource"].Where(box => PriceAt(DiamondStall, box, "sellTypes", "prices") != null))
        {
            // Each reward is "kind,id,amount".
            double contents = box.List("rewards", '|').Select(goods => goods.Split(','))
                .Sum(goods => DiamondsFor(int.Parse(goods[0]), goods[1]) * AmountOf(goods[2]));
            double? price = PriceAt(DiamondStall, box, "sellTypes", "prices");
            tables.Expect(price <= contents, box, "prices", $"what is in it costs {contents:0}");
        }

        tables.Report();
    }

    [Fact]
    public void LorriesBringMoreThanTheirTicketCosts()
    {
        foreach (var ticket in tables[P + "ShoppingCardSource"].Where(ticket => ticket.Text("goodsId") != "0"))
        {
            if (PriceAt(FishStall, ticket, "sellPlace", "price") is not { } price)
                continue;

            // Average count times the cheapest material: counts "10,20" with materials at 30 and
            // 50 give 15 * 30 = 450, a cautious value.
            double load = ticket.List("outputCount").Average(int.Parse) * ticket.List("goodsId").Min(PriceOfMaterial);
            tables.Expect(price <= load, ticket, "price", $"what the lorry brings costs {load:0}");
        }

        tables.Report();
    }

    [Fact]
    public void TheAlbumNamesTheEggOfEachDoll()
    {
        foreach (var egg in tables[C + "MiniGameCatchDollEggs"])
            foreach (string[] doll in egg.List("param2", '#').Select(entry => entry.Split(',')).Where(entry => entry[0] == "21"))
            {
                // A doll that the album lacks ends the test with an exception, not with a noted
                // fault.
                var row = tables.Find(C + "MiniGameCatchDollCollections", doll[1])!;
                tables.Expect(row.Text("egg") == egg.Text("icon"), row, "egg", $"it lies in the egg {egg.Text("icon")}");
            }

        tables.Report();
    }

    /// <summary>Amounts that grow, as "label-2-base-factor", are read at the level for which the packs say theirs.</summary>
    private static double AmountOf(string amount)
    {
        // "x-2-5-2" is read as 5 * 2^9 = 2560; an amount not in four parts must be a whole number.
        const int LevelOfPacks = 9;
        return amount.Split('-') is [_, _, var first, var factor]
            ? double.Parse(first) * Math.Pow(double.Parse(factor), LevelOfPacks)
            : int.Parse(amount);
    }

    /// <summary>
    /// The stall's place in its list picks the price: stalls "1,2" with prices "1,50|2,300" give
    /// 300 for stall 2, and null for a stall not listed.
    /// </summary>
    private static double? PriceAt(string stall, TableRow row, string stalls, string prices) =>
        Array.IndexOf(row.List(stalls), stall) is >= 0 and var place ? double.Parse(row.List(prices, '|')[place].Split(',')[1]) : null;

    private double PriceOfMaterial(string id)
    {
        var material = tables.Find(P + "MaterialSource", id) ?? tables.Find(G + "UpgradeMaterialSource", id);
        return PriceAt(FishStall, material!, "sellPlace", "price")!.Value;
    }

    private double DiamondsFor(int kind, string id)
    {
        // Takes the first price columns whose table holds goods of this kind; a kind without any
        // throws.
        var (table, stalls, prices) = Prices.First(column => Goods[kind].Contains(column.Table));
        var row = tables.Find(table, id)!;
        // Tries the diamond price, then the fish price converted, and last takes the id itself for
        // a money.
        return PriceAt(DiamondStall, row, stalls, prices)
            ?? (PriceAt(FishStall, row, stalls, prices) is { } fish ? fish * DiamondsForMoney(FishStall) : DiamondsForMoney(id));
    }

    /// <summary>
    /// The dearest rate among the packs wins: a price of 600 for 3000 pieces is 6 yuan or 60
    /// diamonds, so 0.02 diamonds each.
    /// </summary>
    private double DiamondsForMoney(string money) => tables["Server/Offers"]
        .Where(pack => pack.Text("Shop") == "5" && pack.List("Rewards")[1] == money)
        .Max(pack => pack.Number("Price") / PriceOfYuan * DiamondsOfYuan / int.Parse(pack.List("Rewards")[2]));
}
