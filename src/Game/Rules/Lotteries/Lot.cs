using System.Globalization;

namespace KVX.Rule;

/// <summary>Draws by weight and other helpers of the lotteries.</summary>
internal static class Lot
{
    /// <summary>
    /// Draws an entry, the more likely the higher its weight. Null, or the default of a value type, when the drawn number, which is at most
    /// <paramref name="total"/>, exceeds the sum of the weights. Where <paramref name="least"/> is 0, the first entry is a little more
    /// likely than its weight says.
    /// </summary>
    public static T? Draw<T>(IEnumerable<T> from, Func<T, int> weightOf, int least, int total)
    {
        int left = Function.GetRandomNum(least, total);
        foreach (var entry in from)
        {
            left -= weightOf(entry);
            if (left <= 0)
                return entry;
        }

        return default;
    }

    /// <summary>
    /// Swaps two random items, <paramref name="changes"/> times. Items after the index <paramref name="last"/> stay where they are.
    /// </summary>
    public static void Mix<T>(T[] items, int last, int changes)
    {
        for (int i = 0; i < changes; i++)
        {
            int one = Function.GetRandomNum(0, last), other = Function.GetRandomNum(0, last);
            (items[one], items[other]) = (items[other], items[one]);
        }
    }

    /// <summary>An amount that grows by a factor with each shop level. The text is base,factor,spread, the last in percent.</summary>
    public static long GrowByFactor(string growth)
    {
        var (start, factor, spread) = Parse(growth);
        return Spread(start * Math.Pow(factor, ShopUnlock.Level), spread);
    }

    /// <summary>An amount that grows by a step with each shop level. The text is base,step,spread, the last in percent.</summary>
    public static long GrowByStep(string growth)
    {
        var (start, step, spread) = Parse(growth);
        return Spread(start + (ShopUnlock.Level * step), spread);
    }

    private static long Spread(double amount, int percent) =>
        (long)Math.Round((Function.GetRandomNum(-percent, percent) + 100) * amount / 100);

    private static (double Start, double Growth, int Spread) Parse(string text)
    {
        double[] parts = [.. ThisFunction.SplitComma(text).Select(part => double.Parse(part, CultureInfo.InvariantCulture))];
        return (parts[0], parts[1], (int)parts[2]);
    }
}
