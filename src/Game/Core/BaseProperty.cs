using System.Globalization;

namespace KVX.Define;

/// <summary>Found in lists by the text of its id, be that a text or a number.</summary>
public interface IIdentified
{
    bool HasId(string text);
}

[Serializable]
public abstract class Property<T> : IIdentified
{
    public T id = default!;

    public bool HasId(string text) => id is string own ? own == text : id?.ToString() == text;
}

/// <summary>A row or record with a decimal number as its id; lists of them sort by that number.</summary>
[Serializable]
public abstract class BaseProperty : Property<string>, IComparable<BaseProperty>
{
    protected BaseProperty() => id = "";

    public int CompareTo(BaseProperty? other) => Number(id).CompareTo(Number(other?.id));

    /// <summary>Rows without a number come first.</summary>
    private static int Number(string? id) =>
        id == null ? 0
        : int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out int number) ? number
        : int.MinValue;
}

[Serializable]
public class KeyPair : BaseProperty
{
    public string key = "";
    public string value = "";
}
