public static partial class RandomMethod
{
    [PublicAPI]
    public static string? getRandomString(string[] stringValues) =>
        stringValues.Length == 0 ? null : stringValues[Random.Next(stringValues.Length)];

    /// <summary>Draws distinct items from the first 25.</summary>
    [PublicAPI]
    public static string[] RandomExtract(int outputCount, List<string> datas)
    {
        string[] items = [.. datas.Take(25).Distinct()];
        Random.Shuffle(items);
        return items[..Math.Min(outputCount, items.Length)];
    }

    /// <summary>A number from minimum to below maximum, rounded to some decimals.</summary>
    [PublicAPI]
    public static double GetRandomNumber(double minimum, double maximum, int Len) =>
        Math.Round(minimum + ((maximum - minimum) * Random.NextDouble()), Len);

    /// <summary>Pairs by value, the largest first.</summary>
    [PublicAPI]
    public static List<KeyValuePair<string, int>> SortByValue(Dictionary<string, int>? dict) =>
        [.. (dict ?? []).OrderByDescending(pair => pair.Value)];
}
