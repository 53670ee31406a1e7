/*
 * Converts between a cup's saved text and a list of tools with amounts. The text holds the tool
 * codes, a '#', then the amounts in the same order: "3,5#1,0.25" reads as 1 of tool 3, then 0.25
 * of tool 5.
 */
using System.Globalization;
using GameScene;

/// <summary>What went into a cup, in the order in which it did: the text of <see cref="CookingCupInfo.cupInfo"/>, which is graded.</summary>
public sealed class CupContents
{
    private readonly List<(CookingToolEnum Tool, float Amount)> entries = [];

    public static CupContents Read(string? text)
    {
        var contents = new CupContents();
        // Null, empty or '#'-less text gives an empty cup.
        if (text?.Split('#') is not [var codes, var amounts, ..]) return contents;
        // Zip stops at the shorter list, and a pair that doesn't parse is skipped.
        foreach (var (code, amount) in codes.Split(',').Zip(amounts.Split(',')))
        {
            if (int.TryParse(code, out int tool) && float.TryParse(amount, CultureInfo.InvariantCulture, out float value))
                contents.entries.Add(((CookingToolEnum)tool, value));
        }
        return contents;
    }

    /// <summary>What goes on being poured stays one entry.</summary>
    public void Add(CookingToolEnum tool, float amount)
    {
        // Only the last entry can grow, which keeps the order: tools 3, 5, 3 stay three entries,
        // and AmountOf sums both 3s.
        if (entries is [.., var last] && last.Tool == tool) entries[^1] = (tool, last.Amount + amount);
        else entries.Add((tool, amount));
    }

    public float AmountOf(CookingToolEnum tool)
    {
        float sum = 0;
        foreach (var entry in entries)
            if (entry.Tool == tool) sum += entry.Amount;
        return sum;
    }

    public override string ToString() => entries.Count == 0 ? "" : FormattableString.Invariant(
        $"{string.Join(',', entries.Select(entry => (int)entry.Tool))}#{string.Join(',', entries.Select(entry => Write(entry.Amount)))}");

    private static string Write(float amount) => MathF.Round(amount, 3).ToString(CultureInfo.InvariantCulture);
}
