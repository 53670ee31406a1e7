/*
 * Turns numbers, separated lists and description texts into enumeration values, and values into
 * their descriptions, by reflection over the enum type.
 */
using System.ComponentModel;
using System.Reflection;

namespace QVFW;

public static partial class EnumHelper
{
    [PublicAPI]
    public static T IntParseEnum<T>(int value) where T : struct, Enum
    {
        // ToObject accepts any number, so 7 for an enum that names only 0 to 2 gets past this line
        // and becomes the zero value below.
        var result = (T)Enum.ToObject(typeof(T), value);
        return Enum.IsDefined(result) ? result : default;
    }

    [PublicAPI]
    public static List<T> StringParseEnumList<T>(string value, char spliteChar) where T : struct, Enum =>
        [.. StringTool.Splite(value, spliteChar).Select(part => IntParseEnum<T>(int.Parse(part)))];

    /// <summary>
    /// An unnamed value prints as digits, which match no field, so the result is null.
    /// </summary>
    [PublicAPI]
    public static string? GetDescription(Enum value) =>
        value.GetType().GetField(value.ToString())?.GetCustomAttribute<DescriptionAttribute>()?.Description;

    [PublicAPI]
    public static T GetValueByDescription<T>(string description) where T : struct, Enum
    {
        // When two fields share a description, the first one found wins.
        foreach (var field in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            if (field.GetCustomAttribute<DescriptionAttribute>()?.Description == description)
                return (T)field.GetValue(null)!;
        }

        throw new ArgumentException("There is no value with this description among specified enum type values.");
    }
}
