using Gloabal;

namespace Economy;

/// <summary>
/// Prices the furniture of the last level, which is what gold is for then. Each piece costs the same part more than the one before, in the
/// order of the prices that the tables have. The first is a few evenings away, and all together last for almost two years.
/// </summary>
internal static class GrandFurniture
{
    private const double First = 3e8, Last = 1.2e10;

    private static readonly string[] tables = [Content.Hub + "furniture", Content.Hub + "furniture2"];

    public static void Write(Content content)
    {
        var rows = tables.ToDictionary(table => table, content.Read);
        var pieces = rows.Values.SelectMany(row => row)
            .Where(row => row.Number("sort") == FurnitureSourceProxy.GrandSeries).OrderBy(PriceOf).ToList();
        double growth = Math.Pow(Last / First, 1.0 / (pieces.Count - 1));
        foreach (var (i, piece) in pieces.Index())
            piece.Members["price"] = $"{MoneyType.Gold:D},{Curves.Neat(First * Math.Pow(growth, i))}";

        foreach (string table in tables)
            content.Write(table, rows[table].Select(row => row.Members));
    }

    private static long PriceOf(Row piece) => long.Parse(piece.Text("price").Split(',')[1]);
}
