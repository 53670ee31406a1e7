using QVFW;

namespace Gloabal;

/// <summary>A list of the bag, whatever its entries are.</summary>
public interface IOwnedData
{
    GoodsBigType bigType { get; }

    string filePath { get; }

    int Count { get; }

    OwnedProperty this[int index] { get; }

    int GetIndex(string id);

    /// <summary>Appends a new entry with everything else at its defaults.</summary>
    OwnedProperty Add(string id);

    void RemoveAt(int index);

    void Load(BaseProxy proxy);
}
