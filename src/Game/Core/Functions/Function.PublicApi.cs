using System.Linq.Expressions;

namespace KVX;

public static partial class Function
{
    /// <summary>A copy that lists its entries in the order of their keys.</summary>
    [PublicAPI]
    public static Dictionary<TKey, TValue> SortDictonary<TKey, TValue>(Dictionary<TKey, TValue> dictionary, bool asc)
        where TKey : notnull =>
        new(asc ? dictionary.OrderBy(entry => entry.Key) : dictionary.OrderByDescending(entry => entry.Key));

    /// <summary>The first key whose value passes, or the empty key.</summary>
    [PublicAPI]
    public static TKey? GetDictionaryKey<TKey, TValue>(Dictionary<TKey, TValue> dictionary, CallDictionaryCompare<TValue> compare)
        where TKey : notnull => dictionary.FirstOrDefault(entry => compare(entry.Value)).Key;

    [PublicAPI]
    public static List<TKey> GetAllDictionaryKey<TKey, TValue>(Dictionary<TKey, TValue> dictionary, CallDictionaryCompare<TValue> compare)
        where TKey : notnull => [.. dictionary.Where(entry => compare(entry.Value)).Select(entry => entry.Key)];

    /// <summary>The name of the member that an expression names, such as <c>x => x.gold</c>.</summary>
    [PublicAPI]
    public static string GetVarName<T>(Expression<Func<T, object?>> member)
    {
        var body = member.Body is UnaryExpression { NodeType: ExpressionType.Convert } conversion ? conversion.Operand : member.Body;
        return body switch
        {
            MemberExpression access => access.Member.Name,
            ParameterExpression parameter => parameter.Type.Name,
            _ => "",
        };
    }

    [PublicAPI]
    public static void ComposeCommaSentence(string word, ref string? sentence) =>
        sentence = string.IsNullOrEmpty(sentence) ? word : sentence + "," + word;

    /// <summary>
    /// Distinct random numbers from min to below max. Max itself comes last where more numbers are wanted than lie below it.
    /// </summary>
    [PublicAPI]
    public static int[] GetNoRepeatRandomNum(int num, int minValue, int maxValue)
    {
        if (num < 0)
            return [];

        return maxValue <= minValue
            ? [.. Enumerable.Repeat(minValue, num)]
            : [.. Shuffled(minValue, maxValue - minValue).Append(maxValue).Take(num)];
    }
}
