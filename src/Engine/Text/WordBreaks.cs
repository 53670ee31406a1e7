namespace Engine;

/// <summary>
/// Tells where a line of Chinese may end without tearing what a reader takes in at once: a word, a number, or a small word and what it
/// belongs to. Words.txt has the words of the game's texts; one that is missing there may be torn.
/// </summary>
internal static class WordBreaks
{
    private const int LongestWord = 4;
    private const string Numerals = "零一二三四五六七八九十百千万两几";

    /// <summary>Small words that lean on the next one.</summary>
    private const string Leading = "不没也都就还又再很更最太只才在把被给和跟从对向让请每第这那哪";

    /// <summary>Small words that lean on the one before.</summary>
    private const string Trailing = "的地得了着过吗呢吧啊呀啦嘛们里上下个只次份杯位";

    private static readonly Lazy<HashSet<string>.AlternateLookup<ReadOnlySpan<char>>> words =
        new(() => ReadWords().GetAlternateLookup<ReadOnlySpan<char>>());

    /// <param name="text">The characters around a place in a text.</param>
    /// <param name="at">The place: a line would end before this character.</param>
    public static bool IsTorn(ReadOnlySpan<char> text, int at)
    {
        if (IsInWord(text, at))
            return true;

        char before = text[at - 1], after = text[at];
        if (Numerals.Contains(before) && Numerals.Contains(after))
            return true;

        // The same character may be the end or the beginning of a longer word, and then leans on nothing.
        return (Leading.Contains(before) && !IsInWord(text, at - 1)) || (Trailing.Contains(after) && !IsInWord(text, at + 1));
    }

    private static bool IsInWord(ReadOnlySpan<char> text, int at)
    {
        for (int start = Math.Max(0, at - LongestWord + 1); start < at; start++)
            for (int end = at + 1; end <= Math.Min(text.Length, start + LongestWord); end++)
                if (words.Value.Contains(text[start..end]))
                    return true;

        return false;
    }

    private static HashSet<string> ReadWords()
    {
        using var reader = new StreamReader(typeof(WordBreaks).Assembly.GetManifestResourceStream("Words.txt")!);
        return [.. reader.ReadToEnd().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)];
    }
}
