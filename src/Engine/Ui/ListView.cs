/*
 * Keeps a length for each record and derives the start positions from them as running sums, so
 * rows may differ in length. Reset guesses the lengths from the row originals, and Measure
 * replaces a guess with the real size of a row. StartIn recomputes only the sums that went stale,
 * and placement and the search for visible slots both read through it.
 */
namespace Engine;

/// <summary>Rows one after another, each as long as its content makes it.</summary>
public sealed class ListView : RowsView
{
    private readonly List<float> lengths = [];
    private readonly List<float> starts = [];
    /// <summary>
    /// How many leading entries of starts are valid; the entries from this one on are summed again
    /// when next needed.
    /// </summary>
    private int placed;

    protected override float Total => Count == 0 ? 0 : Before + Round + (Endless ? 0 : Behind - Spacing[Axis]);

    /// <summary>The length of one round in a list without an end: from the first record to where it comes again.</summary>
    private float Round => StartIn(Count) - Before;

    protected override void Reset()
    {
        lengths.Clear();
        for (int i = 0; i < Count; i++)
            lengths.Add(Original(KindOf(i))?.Rect?.Size[Axis] ?? 100);

        starts.Clear();
        placed = 0;
    }

    protected override float LengthOf(int slot) => lengths[IndexOf(slot)];

    /// <summary>
    /// With 3 records, slot 7 lies two rounds on; the floor puts slot -1 a whole round back.
    /// </summary>
    protected override float StartOf(int slot) => StartIn(IndexOf(slot)) + (Endless ? MathF.Floor((float)slot / Count) * Round : 0);

    protected override (int First, int Last) SlotsIn(float from, float to)
    {
        int first = SlotAt(from);
        int last = first;
        while ((Endless || last + 1 < Count) && StartOf(last + 1) < to)
            last++;

        return (first, last);
    }

    protected override void PlaceRow(ListRow row) => row.Object.Rect!.PlaceAlong(Axis, StartOf(row.Slot), LengthOf(row.Slot));

    protected override float Measure(ListRow row)
    {
        float length = row.Object.Rect!.Size[Axis];
        float longer = length - lengths[row.Index];
        if (longer == 0)
            return 0;

        lengths[row.Index] = length;
        // The row's own start still holds, only those after it shift.
        placed = Math.Min(placed, row.Index + 1);
        return longer;
    }

    private int SlotAt(float at)
    {
        int round = Endless && Round > 0 ? (int)MathF.Floor((at - Before) / Round) : 0;
        float inside = at - round * Round;
        // Brings the sums up to date, as the search reads starts directly.
        StartIn(Count);
        var (low, high) = (0, Count - 1);
        while (low < high)
        {
            // Rounded up, or low = middle would loop forever once two candidates are left.
            int middle = (low + high + 1) / 2;
            if (starts[middle] <= inside)
                low = middle;
            else
                high = middle - 1;
        }

        return low + round * Count;
    }

    private float StartIn(int index)
    {
        if (starts.Count != lengths.Count + 1)
        {
            starts.Clear();
            // One entry more than there are records: the last is where the next round begins.
            for (int i = 0; i <= lengths.Count; i++)
                starts.Add(0);

            placed = 0;
        }

        if (placed == 0)
        {
            starts[0] = Before;
            placed = 1;
        }

        for (; placed <= lengths.Count; placed++)
            starts[placed] = starts[placed - 1] + lengths[placed - 1] + Spacing[Axis];

        return starts[index];
    }
}
