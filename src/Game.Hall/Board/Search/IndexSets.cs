/*
 * Turns lists of places into 64-bit masks, where bit n stands for place n, so that a lookup is one
 * shift. And, Without and Or build new lists through Pick, while Merge appends to the list it is
 * given. Places must lie from 0 to 63, as a shift wraps: 64 would set bit 0.
 */
namespace GameScene;

/// <summary>Operations on lists of places as sets. The order is that of the first list, and no place comes twice.</summary>
internal static class IndexSets
{
    public static ulong Mask(this IEnumerable<int> places)
    {
        ulong mask = 0;
        foreach (int place in places)
            mask |= 1UL << place;

        return mask;
    }

    public static ulong Mask(this List<int> places)
    {
        ulong mask = 0;
        foreach (int place in places)
            mask |= 1UL << place;

        return mask;
    }

    public static bool Has(this ulong mask, int place) => (mask >> place & 1) != 0;

    public static List<int> And(this List<int> places, List<int> others) => Pick(places, others.Mask());

    public static List<int> And(this List<int> places, ulong others) => Pick(places, others);

    public static List<int> Without(this List<int> places, List<int> others) => Pick(places, ~others.Mask());

    public static List<int> Without(this List<int> places, ulong others) => Pick(places, ~others);

    public static List<int> Or(this List<int> places, List<int> others)
    {
        // With all bits open, Pick copies the list without its repeats, so Merge leaves the
        // caller's list alone: [5, 2, 5] with [2, 7] gives [5, 2, 7].
        var union = Pick(places, ~0UL);
        union.Merge(others);
        return union;
    }

    /// <summary>Appends the places that are missing, and returns their number.</summary>
    public static int Merge(this List<int> places, List<int> others)
    {
        ulong known = places.Mask();
        int before = places.Count;

        foreach (int place in others)
        {
            if (known.Has(place))
                continue;

            known |= 1UL << place;
            places.Add(place);
        }

        return places.Count - before;
    }

    private static List<int> Pick(List<int> places, ulong open)
    {
        var picked = new List<int>(places.Count);
        foreach (int place in places)
        {
            if (!open.Has(place))
                continue;

            // Closing the bit drops a later repeat of the same place; only the local copy of the
            // mask changes.
            open &= ~(1UL << place);
            picked.Add(place);
        }

        return picked;
    }
}
