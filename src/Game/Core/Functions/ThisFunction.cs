/// <summary>Reads the cells of tables that hold several values, and finds parts of scene objects.</summary>
public static partial class ThisFunction
{
    /// <summary>The parts that are not empty; the whole text is trimmed, its parts are not.</summary>
    public static string[] SplitTrim(string? str, char sign) => (str ?? "").Trim().Split(sign, StringSplitOptions.RemoveEmptyEntries);

    public static string[] SplitComma(string? str) => SplitTrim(str, ',');

    public static string[] SplitVerticalLine(string? str) => SplitTrim(str, '|');

    /// <summary>All parts, empty ones too.</summary>
    public static string[] SplitCommaAntway(string str) => _Split(str, ',');

    /// <inheritdoc cref="SplitCommaAntway"/>
    public static string[] SplitVerticalLineAntway(string str) => _Split(str, '|');

    /// <inheritdoc cref="SplitCommaAntway"/>
    public static string[] _Split(string str, char sign) => str.Split(sign);

    public static bool IsExistInArrayString(string? str, string? arrayStr) => Contain(arrayStr, str, ',');

    public static bool Contain(string? arrayStr, string? str, char sign) =>
        !string.IsNullOrEmpty(str) && SplitTrim(arrayStr, sign).Contains(str.Trim());
}
