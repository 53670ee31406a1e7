namespace Economy;

/// <summary>
/// Prices the shop's levels. The days between two levels are wanted; what the player holds by then, after the furniture of the new
/// places, is the price.
/// </summary>
internal static class Pace
{
    /// <summary>Minutes since the first start at which a level should be left.</summary>
    private static double LeaveAt(int level)
    {
        double[] first = [0, 4, 9, 16, 26, 44, 560, 1000, 1900, 2900];
        if (level < first.Length) return first[level];
        var days = first[^1] / 1440;
        for (var step = 10; step <= level; step++) days += .6 + ((step - 10) * .072);
        return days * 1440;
    }

    public static void Write(Content content)
    {
        var prices = new SortedDictionary<int, long>();
        var furnished = 0;
        new Journey(content).Run(400, journey =>
        {
            var player = journey.Player;
            if (journey.Clock < LeaveAt(player.Level)) return false;
            if (furnished < player.Level) player.Furnish();
            furnished = player.Level;
            var price = Curves.Neat(player.Owned(Money.Gold) * .95);
            if (price < prices.GetValueOrDefault(player.Level - 1) * 1.08) return false;
            prices[player.Level] = price;
            return player.Upgrade(price);
        });
        prices[Curves.Top] = prices.Values.Last();
        content.Write(Content.Hub + "ShopLevelSource",
            prices.Keys.Select(level => new { id = level, score = Curves.Score(level), coin = Smooth(prices, level) }));
    }

    /// <summary>Sittings fall where they fall, so a single price is rough; its neighbours even it out.</summary>
    private static long Smooth(SortedDictionary<int, long> prices, int level)
    {
        var reach = Math.Min(3, Math.Min(level / 4, Curves.Top - 1 - level));
        if (reach < 1) return prices[level];
        return Curves.Neat(Math.Exp(Enumerable.Range(level - reach, (2 * reach) + 1).Average(near => Math.Log(prices[near]))));
    }
}
