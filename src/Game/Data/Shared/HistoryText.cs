using System.Globalization;

namespace KVX;

/// <summary>Amounts by key as one text: each key, "#" and its amount, with a comma after it. A bare key counts as one.</summary>
public static class HistoryText
{
    public static IEnumerable<(string Key, long Amount)> Parse(string history) =>
        history.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(ParseEntry);

    /// <summary>Adds to the first entry of the key, or appends one.</summary>
    public static string Add(string history, string key, long amount)
    {
        string[] entries = history.Split(',', StringSplitOptions.RemoveEmptyEntries);
        int index = Array.FindIndex(entries, entry => ParseEntry(entry).Key == key);
        if (index < 0)
            return string.Create(CultureInfo.InvariantCulture, $"{history}{key}#{amount},");

        entries[index] = string.Create(CultureInfo.InvariantCulture, $"{key}#{ParseEntry(entries[index]).Amount + amount}");
        return string.Join(',', entries) + ",";
    }

    private static (string Key, long Amount) ParseEntry(string entry)
    {
        string[] parts = entry.Trim().Split('#', StringSplitOptions.RemoveEmptyEntries);
        return parts is [var key, var text, ..] && long.TryParse(text, CultureInfo.InvariantCulture, out long amount)
            ? (key, amount)
            : (parts.FirstOrDefault(""), 1);
    }
}
