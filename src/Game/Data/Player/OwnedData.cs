/*
 * Holds one kind of possession as a typed list and offers it untyped through IOwnedData. Lookups
 * by id go through GetIndex, which searches from the front.
 */
using QVFW;

namespace Gloabal;

/// <summary>All that the player owns of one kind, with a save of its own.</summary>
[Serializable]
public class OwnedData<T> : IOwnedData where T : OwnedProperty, new()
{
    public List<T> datas = [];

    public GoodsBigType bigType { get; set; }

    public string filePath { get; set; } = "";

    int IOwnedData.Count => datas.Count;

    OwnedProperty IOwnedData.this[int index] => datas[index];

    /// <summary>
    /// An id that isn't found gives -1, and so null.
    /// </summary>
    public T? GetData(string? id) => GetIndex(id) is >= 0 and var index ? datas[index] : null;

    public int GetIndex(string? id)
    {
        for (int i = 0; i < datas.Count; i++)
        {
            if (datas[i].id == id)
                return i;
        }

        return -1;
    }

    public int GetCount(ShopType shopType) => datas.Count(entry => entry.shopType == shopType);

    OwnedProperty IOwnedData.Add(string id)
    {
        // Duplicates aren't checked; lookups find the first.
        var entry = new T { id = id };
        datas.Add(entry);
        return entry;
    }

    void IOwnedData.RemoveAt(int index) => datas.RemoveAt(index);

    /// <summary>
    /// Takes over only the list, so bigType and filePath stay as set.
    /// </summary>
    void IOwnedData.Load(BaseProxy proxy) => datas = proxy.UtilityReadFile<OwnedData<T>>(filePath).datas;
}
