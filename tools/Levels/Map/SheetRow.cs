namespace Levels;

/// <summary>How hard a level is to be among its neighbours.</summary>
internal enum Hardness { Lesson, Treat, Rest, Easy, Normal, Hard, Peak }

/// <summary>What a lost game lacks: pieces that weren't cleared, a wish that wasn't met, or now one and now the other.</summary>
internal enum Decides { Pieces, Wish, Both }

/// <summary>A level as its designer planned it: a row of the master sheet.</summary>
/// <param name="Drawing">The name of its drawing, or "-" for a board that was made by hand and stays.</param>
/// <param name="Pieces">The codes for the letters a, b, c and so on. Several forms of one piece take turns.</param>
/// <param name="Source">File and line, for faults.</param>
internal sealed record SheetRow(
    int Level, string Idea, string Drawing, bool IsUpsideDown, string[][] Pieces, Hardness Hardness, Decides Decides, Extras Extras,
    string Source)
{
    public const string MadeByHand = "-";

    private const int Members = 7;

    public bool IsMadeByHand => Drawing == MadeByHand;

    /// <exception cref="FormatException">The row says something that nobody can read.</exception>
    public static SheetRow Read(string line, string source)
    {
        string[] parts = [.. line.Split('|').Select(part => part.Trim())];
        if (!int.TryParse(parts[0], out int level))
            throw new FormatException($"\"{parts[0]}\" is no level's number");
        if (parts.Length is < Members - 1 or > Members)
            throw new FormatException($"level {level} has {parts.Length} members, but a row has {Members - 1} or {Members}");

        bool isUpsideDown = parts[2].EndsWith('~');
        string[][] pieces = [.. parts[3].Split(' ', StringSplitOptions.RemoveEmptyEntries).Where(code => code != "-")
            .Select(code => code.Split('/'))];
        return new SheetRow(
            level, parts[1], parts[2].TrimEnd('~'), isUpsideDown, pieces, Word<Hardness>(level, parts[4]), Word<Decides>(level, parts[5]),
            Extras.Read(level, parts.Length == Members ? parts[6] : ""), source);
    }

    private static T Word<T>(int level, string word)
        where T : struct, Enum =>
        Enum.TryParse(word, ignoreCase: true, out T value) && Enum.IsDefined(value)
            ? value
            : throw new FormatException($"level {level}: \"{word}\" is none of {string.Join(", ", Enum.GetNames<T>()).ToLowerInvariant()}");
}
