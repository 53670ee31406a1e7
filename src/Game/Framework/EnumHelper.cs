namespace QVFW;

/// <summary>Reads enumeration values from tables and settings. An unknown name gives the zero value.</summary>
public static partial class EnumHelper
{
    /// <summary>Reads a name or a number, also one that has no name.</summary>
    public static T StringParseEnum<T>(string? value, bool caseSensitive) where T : struct, Enum =>
        Enum.TryParse(value, out T result) || (!caseSensitive && Enum.TryParse(value, ignoreCase: true, out result)) ? result : default;
}
