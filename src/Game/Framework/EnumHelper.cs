using System.ComponentModel;
using System.Reflection;

namespace QVFW;

/// <summary>Reads enumeration values from tables and settings. An unknown name gives the zero value.</summary>
public static class EnumHelper
{
    /// <summary>Reads a name or a number, also one that has no name.</summary>
    public static T StringParseEnum<T>(string? value, bool caseSensitive) where T : struct, Enum =>
        Enum.TryParse(value, out T result) || (!caseSensitive && Enum.TryParse(value, ignoreCase: true, out result)) ? result : default;

    [PublicAPI]
    public static T IntParseEnum<T>(int value) where T : struct, Enum
    {
        var result = (T)Enum.ToObject(typeof(T), value);
        return Enum.IsDefined(result) ? result : default;
    }

    [PublicAPI]
    public static List<T> StringParseEnumList<T>(string value, char spliteChar) where T : struct, Enum =>
        [.. StringTool.Splite(value, spliteChar).Select(part => IntParseEnum<T>(int.Parse(part)))];

    [PublicAPI]
    public static string? GetDescription(Enum value) =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<DescriptionAttribute>()?.Description;

    [PublicAPI]
    public static T GetValueByDescription<T>(string description) where T : struct, Enum
    {
        foreach (var field in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            if (field.GetCustomAttribute<DescriptionAttribute>()?.Description == description)
                return (T)field.GetValue(null)!;
        }

        throw new ArgumentException("There is no value with this description among specified enum type values.");
    }
}
