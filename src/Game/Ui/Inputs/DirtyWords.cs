using Engine;

/// <summary>The words that no name may hold.</summary>
internal static class DirtyWords
{
    private const string Table = "Dialog/Config/dirtyword";

    private static readonly PerWorld<string[]> Words = new(() =>
        (World.Current.Content.ReadText(Table) ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries));

    public static IReadOnlyList<string> All => Words.Value;
}
