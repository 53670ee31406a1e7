/*
 * Hands string arrays to the library; the sort reorders the caller's own array, by the current
 * culture.
 */
namespace QVFW;

public static partial class StringTool
{
    [PublicAPI]
    public static void SortStringArray(ref string[] stringArray) => Array.Sort(stringArray);

    [PublicAPI]
    public static string StringArrayToString(string[] stringArray, char flag) => string.Join(flag, stringArray);
}
