using System.Text.RegularExpressions;

namespace Game.Tests.Content;

/// <summary>In January 2038 the seconds since 1970 outgrow an int, and a float has never told one minute from the next.</summary>
public partial class MomentSizeTests
{
    [Fact]
    public void MomentsAreKeptIn64Bits()
    {
        string code = Path.Combine(new TableSet().Folder, "..", "src");
        var narrow = Directory.EnumerateFiles(code, "*.cs", SearchOption.AllDirectories).SelectMany(File.ReadLines)
            .Where(line => NarrowMoment().IsMatch(line));
        Assert.Empty(narrow);
    }

    /// <summary>A value that is called a stamp, the present time as a smaller number, or a stamp that is read as one.</summary>
    [GeneratedRegex("""
        \b(int|uint|float)\??\ \w*[sS]tamps?\b
        | \((int|uint|float)\)[\w.]*(Time\.current|[bB]ack\.Now|GetTimeStampNow)\b
        | Cell\.Number\([\w.!?]*[sS]tamp\)
        """, RegexOptions.IgnorePatternWhitespace)]
    private static partial Regex NarrowMoment();
}
