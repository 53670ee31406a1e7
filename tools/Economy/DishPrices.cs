using Gloabal;

namespace Economy;

/// <summary>
/// Writes what dishes sell for. A recipe sells for more the later it comes, and a dish for a sixth more with each of its levels, which
/// never pass the shop's. Both together grow as the shop's prices do, for who keeps the dishes at the shop's level.
/// </summary>
internal static class DishPrices
{
    /// <summary>Until this level dishes cost about the same, and the tasks pay for the shop.</summary>
    private const int LastOfBeginners = 3;

    /// <summary>From here on the curve is flatter.</summary>
    private const int FirstOfCurve = 12;

    /// <summary>What the curve's first recipe sells for, and how many times as much each level's does, before it and after it.</summary>
    private const double First = 160, EarlyGrowth = 1.22, Growth = 1.09;

    /// <summary>The cold shop is the one that mostly stays closed, and earns for up to seven dishes a minute then.</summary>
    private const double ColdPart = 0.1;

    public static void Write(Content content)
    {
        var levels = LevelsOfRecipes(content);
        content.Write(Content.Hub + "FoodSource", content.Read(Content.Hub + "FoodSource").Select(row =>
        {
            double price = PriceOf(levels.TryGetValue(row.Text("id"), out int level) ? level : LevelOfRare(row.Number("rarityLevel")));
            bool isCold = row.Number("shopType") == (int)ShopType.Cold;
            row.Members["baseSellCoin"] = Curves.Neat(isCold ? ColdPart * price : price);
            return row.Members;
        }).ToList());
    }

    /// <summary>The shop's levels that bring recipes, by the ids of the dishes.</summary>
    private static Dictionary<string, int> LevelsOfRecipes(Content content)
    {
        var levels = new Dictionary<string, int>();
        foreach (var row in content.Read(Content.Dialog + "shop_unlock"))
            foreach (string[] entry in row.Text("type").Split('#').Select(text => text.Split(',')))
                if (entry is ["3", var recipe])
                    levels.TryAdd(recipe, (int)row.Number("shopLevel"));
                else if (entry is ["1", "8", var dish, _])
                    levels.TryAdd(dish, (int)row.Number("shopLevel"));

        return levels;
    }

    /// <summary>A dish that only luck brings may come early, and must not make a young shop rich.</summary>
    private static int LevelOfRare(long rarity) => 8 + (4 * (int)rarity);

    private static double PriceOf(int level)
    {
        if (level <= LastOfBeginners)
            return 10 + (level / 4.0);

        return First * Math.Pow(level < FirstOfCurve ? EarlyGrowth : Growth, level - FirstOfCurve);
    }
}
