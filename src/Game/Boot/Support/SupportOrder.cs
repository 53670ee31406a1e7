namespace Gloabal;

/// <summary>
/// An order as the support writes it: TYPE#arguments, perhaps in square brackets. "[BUY#5|9|100]" gives the player 100 gold.
/// </summary>
internal sealed record SupportOrder(string Type, string Arguments)
{
    public string Text => $"{Type}#{Arguments}";

    public static SupportOrder Read(string text)
    {
        string[] parts = text.Replace("[", "").Replace("]", "").Split('#', 2);
        return new SupportOrder(parts[0], parts.ElementAtOrDefault(1) ?? "");
    }

    /// <summary>One of the fields between vertical bars.</summary>
    public string Field(int index) => Arguments.Split('|').ElementAtOrDefault(index) ?? "";

    /// <summary>The text before the first bar, and all that follows it.</summary>
    public (string First, string Last) Halves =>
        Arguments.Split('|', 2) is [var first, var last] ? (first, last) : (Arguments, "");
}
