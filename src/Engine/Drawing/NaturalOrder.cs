namespace Engine;

/// <summary>Orders names as people do: "cat2" before "cat10", letter case set aside.</summary>
public sealed class NaturalOrder : IComparer<string>
{
    public static NaturalOrder Instance { get; } = new();

    public int Compare(string? x, string? y)
    {
        var a = x.AsSpan();
        var b = y.AsSpan();
        while (a.Length > 0 && b.Length > 0)
        {
            var headA = Head(a);
            var headB = Head(b);
            int order = char.IsAsciiDigit(headA[0]) && char.IsAsciiDigit(headB[0])
                ? CompareNumbers(headA.TrimStart('0'), headB.TrimStart('0'))
                : headA.CompareTo(headB, StringComparison.OrdinalIgnoreCase);
            if (order != 0)
                return order;

            a = a[headA.Length..];
            b = b[headB.Length..];
        }

        return a.Length != b.Length ? a.Length - b.Length : string.CompareOrdinal(x, y);
    }

    /// <summary>A whole number, or one character.</summary>
    private static ReadOnlySpan<char> Head(ReadOnlySpan<char> text)
    {
        int digits = text.IndexOfAnyExceptInRange('0', '9');
        return text[..(digits < 0 ? text.Length : Math.Max(1, digits))];
    }

    private static int CompareNumbers(ReadOnlySpan<char> a, ReadOnlySpan<char> b) =>
        a.Length != b.Length ? a.Length - b.Length : a.SequenceCompareTo(b);
}
