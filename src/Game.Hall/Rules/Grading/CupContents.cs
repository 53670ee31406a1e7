using System.Globalization;
using GameScene;
using QVFW;

/// <summary>
/// The contents of a cup in the order in which they were put in: "18,6#1.5,0.3" is coffee and a little sugar. Each code is a
/// <see cref="CookingToolEnum"/>; amounts are measured like <see cref="CustomerManager.aCupOfTime"/>, spoons and straws are counted.
/// </summary>
public static class CupContents
{
    /// <summary>The contents after something was added. Pouring on adds to the last entry.</summary>
    /// <param name="cupInfo">What was in before, or nothing.</param>
    public static string Add(string? cupInfo, CookingToolEnum tool, float amount)
    {
        var entries = Read(cupInfo);
        if (entries is [.., var last] && last.Tool == tool)
            entries[^1] = (tool, last.Amount + amount);
        else
            entries.Add((tool, amount));

        return $"{string.Join(',', entries.Select(entry => $"{entry.Tool:D}"))}#"
            + $"{string.Join(',', entries.Select(entry => Write(entry.Amount)))}";
    }

    public static float AmountOf(string? cupInfo, CookingToolEnum tool) =>
        Read(cupInfo).Where(entry => entry.Tool == tool).Sum(entry => entry.Amount);

    public static List<(CookingToolEnum Tool, float Amount)> Read(string? cupInfo)
    {
        if (cupInfo?.Split('#') is not [{ Length: > 0 } codes, var amounts, ..])
            return [];

        string[] much = amounts.Split(',');
        return [.. codes.Split(',').Select((code, i) => ((CookingToolEnum)Cell.Number(code), Number(much.ElementAtOrDefault(i))))];
    }

    private static string Write(float amount) => MathF.Round(amount, 3).ToString(CultureInfo.InvariantCulture);

    private static float Number(string? text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number) ? number : 0;
}
