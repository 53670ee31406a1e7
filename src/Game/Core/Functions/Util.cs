/*
 * Looks up rows by id and pairs by key, scanning from the start, so the first of several matches
 * wins. Record lookups pass the index from IndexOf to At, which turns -1 into null.
 */
using System.Globalization;
using KVX.Define;

namespace KVX;

/// <summary>Finds records in lists. An index is -1 and a record null where there is none.</summary>
public static partial class Util
{
    public static int GetListIndexById<T>(string pId, IReadOnlyList<T>? list) where T : IIdentified =>
        IndexOf(list, pId, static (row, id) => row.HasId(id));

    /// <summary>
    /// The number is searched as culture-independent text: 7 asks each row for "7".
    /// </summary>
    public static int GetListIndexById<T>(int pId, IReadOnlyList<T>? list) where T : IIdentified =>
        GetListIndexById(pId.ToString(CultureInfo.InvariantCulture), list);

    public static T? GetListDataById<T>(string pNo, IReadOnlyList<T>? list) where T : class, IIdentified =>
        At(list, GetListIndexById(pNo, list));

    public static T? GetListDataById<T>(int pNo, IReadOnlyList<T>? list) where T : class, IIdentified =>
        At(list, GetListIndexById(pNo, list));

    public static int GetListIndexByKey(string pKey, IReadOnlyList<KeyPair> list) =>
        IndexOf(list, pKey, static (pair, key) => pair.key == key);

    public static KeyPair? GetListDataByKey(string pKey, IReadOnlyList<KeyPair> list) => At(list, GetListIndexByKey(pKey, list));

    private static int IndexOf<T>(IReadOnlyList<T>? list, string wanted, Func<T, string, bool> matches)
    {
        // For a null list the comparison with null is false, so the loop is skipped and -1
        // returned.
        for (int i = 0; i < list?.Count; i++)
        {
            if (matches(list[i], wanted))
                return i;
        }

        return -1;
    }

    /// <summary>
    /// The index is tested first because a null list comes only with -1.
    /// </summary>
    private static T? At<T>(IReadOnlyList<T>? list, int index) where T : class => index < 0 ? null : list![index];
}
