/*
 * Carries a dictionary through serialization as two parallel lists, which are filled from target
 * before a write and turned back into it after a read.
 */
using Engine;

namespace QVFW;

/// <summary>A dictionary as a record.</summary>
[PublicAPI]
[Serializable]
public class Serialization<TKey, TValue> : IRecordCallbacks where TKey : notnull
{
    public List<TKey> keys = [];
    public List<TValue> values = [];

    [NonSerialized]
    public Dictionary<TKey, TValue> target = [];

    public void BeforeWrite()
    {
        keys = [.. target.Keys];
        values = [.. target.Values];
    }

    public void AfterRead()
    {
        target = [];
        // Zip ends with the shorter list, and a repeated key keeps its last value.
        foreach (var (key, value) in keys.Zip(values))
            target[key] = value;
    }
}
