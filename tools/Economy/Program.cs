using System.Globalization;

namespace Economy;

/// <summary>
/// "curves" writes the tables that follow a curve, "levels" those of the boards, "names" only who comes to them. "prices" prices
/// the shop's levels, and "shares" writes only what is a part of those prices. "sources" prints what comes and goes at a level.
/// </summary>
internal static class Program
{
    private static int Main(string[] args)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var content = new Content(Content.Find());
        switch (args.FirstOrDefault())
        {
            case "curves":
                Curves.Write(content);
                break;
            case "prices":
                Prices.Write(content);
                Shares.Write(content);
                DishPrices.Write(content);
                GrandFurniture.Write(content);
                break;
            case "shares":
                Shares.Write(content);
                break;
            case "levels":
                LevelMaps.Write(content);
                Matches.Write(content);
                break;
            case "names":
                LevelMaps.WriteNames(content);
                break;
            case "sources":
                Sources.LedgerTable.Print([.. args.Skip(1).Select(int.Parse)]);
                break;
            default:
                Console.Error.WriteLine("usage: Economy curves | levels | names | prices | shares | sources [LEVEL ...]");
                return 1;
        }

        return 0;
    }
}
