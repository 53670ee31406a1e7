/*
 * Searches lists by text or by a pair's value, and checks a window stack's top.
 */
using KVX.Define;

namespace KVX;

public static partial class Util
{
    /// <summary>
    /// An empty text gives -1 even if the list holds one.
    /// </summary>
    [PublicAPI]
    public static int GetListIndex(string? pData, IReadOnlyList<string>? list) =>
        string.IsNullOrEmpty(pData) ? -1 : IndexOf(list, pData, static (item, data) => item == data);

    [PublicAPI]
    public static int GetListIndexByValue(string pValue, IReadOnlyList<KeyPair> list) =>
        IndexOf(list, pValue, static (pair, value) => pair.value == value);

    [PublicAPI]
    public static KeyPair? GetListDataByValue(string pValue, IReadOnlyList<KeyPair> list) => At(list, GetListIndexByValue(pValue, list));

    public static partial class Stack
    {
        /// <summary>
        /// Compares type names, so another window of the same type also counts; an empty stack
        /// gives false.
        /// </summary>
        [PublicAPI]
        public static bool IsTop(Stack<string> stack, object window) => stack.TryPeek(out string? top) && top == NameOf(window);
    }
}
