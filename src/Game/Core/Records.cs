using System.Globalization;

namespace KVX.Define;

[Serializable]
public abstract class Property<T>
{
    public T id = default!;
}

/// <summary>A row or record with a decimal number as its id; lists of them sort by that number.</summary>
[Serializable]
public abstract class BaseProperty : Property<string>, IComparable<BaseProperty>
{
    protected BaseProperty() => id = "";

    public int CompareTo(BaseProperty? other) => Number(id).CompareTo(Number(other?.id));

    /// <summary>Rows without a number come first.</summary>
    private static int Number(string? id) =>
        id == null ? 0 : int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number : int.MinValue;
}

[Serializable]
public class KeyPair : BaseProperty
{
    public string key = "";
    public string value = "";
}

[Serializable]
public struct KeyValue<TKey, TValue>(TKey key, TValue value)
{
    public TKey Key = key;
    public TValue Value = value;
}
