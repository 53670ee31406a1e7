using System.Globalization;

namespace Dialog3D;

/// <summary>One player in a ranking.</summary>
public class RankItem : IComparable<RankItem>
{
    public const int MostRows = 100;

    public string uid = "";

    /// <summary>The name. It travels coded, see Readable.</summary>
    public string names = "";

    /// <summary>Kind and number of the picture, such as "1,5". See UserData.</summary>
    public string headid = "";

    public string score = "";
    public string rankNum = "";
    public string duanwei = ""; // the grade in the season

    /// <summary>The place within the grade.</summary>
    public string duanweiRank = "";

    public string shopLevel = "";
    public string bfen4 = ""; // "1" for a VIP

    /// <summary>The player's row as the server would send it, with a place beyond the list.</summary>
    public static T Own<T>(string score) where T : RankItem, new()
    {
        var user = ProxyCollection.userProxy;
        return new T
        {
            uid = user.data.userId,
            names = Common.Radozu64Encode(user.data.nickname)!,
            headid = user.data.headUrl,
            bfen4 = user.VipMark,
            rankNum = $"{MostRows + 1}",
            score = score,
        };
    }

    /// <summary>Names travel in Base64; older ones come plain. Some of these look like Base64, such as "Anna".</summary>
    public static string Readable(string? name) =>
        name is { Length: > 0 } && !name.Contains("?ο?", StringComparison.Ordinal) && Decode(name) is { } text ? text : name ?? "";

    /// <summary>
    /// A name in the form in which it travels. One that has this form already stays. Latin names like "Lily" or "Stan" only look so: they
    /// would decode to signs, or to letters of other alphabets. Therefore only one with Chinese behind it counts as coded.
    /// </summary>
    public static string Coded(string name) =>
        Decode(name) is { } text && text.Any(letter => letter is >= '一' and <= '龥') ? name : Common.Radozu64Encode(name)!;

    /// <summary>The text behind a coded name; null for what isn't one.</summary>
    private static string? Decode(string name) =>
        Common.IsBase64Formatted(name) && Common.Radozu64Decode(name) is { } text && !text.Any(IsNoLetter) ? text : null;

    /// <summary>A line break may have come into a name; the screens take it out.</summary>
    private static bool IsNoLetter(char letter) => letter == '\uFFFD' || (char.IsControl(letter) && !char.IsWhiteSpace(letter));

    /// <summary>Gives rows that are in order their places, and decodes their names.</summary>
    public static void Number(IEnumerable<RankItem> rows)
    {
        foreach (var (index, row) in rows.Index())
        {
            row.rankNum = $"{index + 1}";
            row.names = Readable(row.names);
        }
    }

    public static double ValueOf(string? score) =>
        double.TryParse(score, CultureInfo.InvariantCulture, out double value) && double.IsFinite(value) ? value : 0;

    /// <summary>The highest score first.</summary>
    public int CompareTo(RankItem? other) => long.TryParse(score, out long own) && long.TryParse(other?.score, out long theirs)
        ? theirs.CompareTo(own)
        : ValueOf(other?.score).CompareTo(ValueOf(score));
}
