namespace QVFW;

/// <summary>
/// Finds the first row with a key without walking the table. It follows a table that is replaced, sorted or grows;
/// keys of rows must not change.
/// </summary>
public sealed class RowIndex<TKey, TRow>(Func<TRow, TKey> keyOf) where TKey : notnull where TRow : class
{
    private readonly Dictionary<TKey, int> places = [];
    private List<TRow>? indexed;
    private int count;

    public TRow? Find(List<TRow>? rows, TKey? key) => IndexOf(rows, key) is >= 0 and var place ? rows![place] : null;

    /// <summary>-1 when there is no such row.</summary>
    public int IndexOf(List<TRow>? rows, TKey? key)
    {
        // Structs are never null, and debug builds would box them for the question.
        if (rows == null || (!typeof(TKey).IsValueType && key is null))
            return -1;

        if (rows != indexed || rows.Count != count)
            Index(rows);

        int place = places.GetValueOrDefault(key!, -1);
        if (place < 0 || EqualityComparer<TKey>.Default.Equals(keyOf(rows[place]), key))
            return place;

        Index(rows);
        return places.GetValueOrDefault(key!, -1);
    }

    private void Index(List<TRow> rows)
    {
        indexed = rows;
        count = rows.Count;
        places.Clear();

        for (int i = 0; i < rows.Count; i++)
            places.TryAdd(keyOf(rows[i]), i);
    }
}
