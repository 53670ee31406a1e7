/*
 * Holds a key and its value in public, writable fields.
 */
namespace KVX.Define;

[Serializable]
public struct KeyValue<TKey, TValue>(TKey key, TValue value)
{
    public TKey Key = key;
    public TValue Value = value;
}
