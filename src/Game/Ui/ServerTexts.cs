using System.Globalization;
using System.Text;
using QVFW;

namespace Dialog3D;

/// <summary>Texts of the screens that the server fills.</summary>
public static class ServerTexts
{
    public const string Failed = "内容加载失败了，请稍后再试";
    public const string Offline = "网络未开启，暂时无法查看";
    public const string Unsent = "没有发送出去，请稍后再试";

    /// <summary>
    /// A Chinese character counts as two. Players can type up to 10, and the neighbours have up to 12; longer ones come from elsewhere.
    /// </summary>
    private const int LongestNick = 14;

    /// <summary>Shown until the answer arrives. With the network switched off none will.</summary>
    public static string Waiting => SysConfig.NetOn ? "正在加载……" : Offline;

    /// <summary>Somebody else's text as one line of limited length, without line breaks and direction marks.</summary>
    public static string OneLine(string? text, int mostLetters)
    {
        var line = new StringInfo(string.Concat((text ?? "").EnumerateRunes().Where(IsShown)));
        return line.LengthInTextElements > mostLetters ? line.SubstringByTextElements(0, mostLetters - 1) + "…" : line.String;
    }

    /// <summary>Somebody else's name, so short that no list has to make it unreadably small.</summary>
    public static string Nick(string? name)
    {
        string line = OneLine(name, LongestNick);
        return Begin(LongestNick) == line ? line : Begin(LongestNick - 2) + "…";

        string Begin(int length) => InputFieldLength.GetFilterLengthInput(line, length, (int)InputFieldLength.SplitType.GB);
    }

    /// <summary>The same for any text: also one that carries out tags shows those of a name as they are.</summary>
    public static string Name(string? name) => WithoutTags(Nick(name));

    /// <summary>Somebody else's text within one that may have tags of its own.</summary>
    public static string WithoutTags(string text) => text.Replace('<', '＜');

    // Combining marks go too: any number of them count as one letter.
    private static bool IsShown(Rune letter) => Rune.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format
        or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator
        or UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark);
}
