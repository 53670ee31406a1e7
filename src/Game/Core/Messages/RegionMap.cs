/// <summary>
/// What is registered, by region. Each mediator that registers something has a region of its own, and all else is in the default one.
/// Regions are few and looked through at every message, so they stand in an array that is replaced at each change.
/// </summary>
internal sealed class RegionMap<T> where T : class, new()
{
    private readonly Lock gate = new();
    private volatile Region[] regions = [];

    public sealed record Region(string Key, T Items);

    public Region[] All => regions;

    public T? Find(string key)
    {
        foreach (var region in regions)
        {
            if (region.Key == key)
                return region.Items;
        }

        return null;
    }

    public T FindOrAdd(string key)
    {
        lock (gate)
        {
            if (Find(key) is { } found)
                return found;

            var added = new Region(key, new T());
            regions = [.. regions, added];
            return added.Items;
        }
    }

    public void Remove(string key)
    {
        lock (gate)
        {
            regions = Array.FindAll(regions, region => region.Key != key);
        }
    }
}
