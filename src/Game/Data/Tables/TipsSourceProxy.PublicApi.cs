/*
 * Reorders and returns the table's one list, so earlier callers see each new shuffle.
 */
using KVX;

namespace Gloabal;

public partial class TipsSourceProxy
{
    /// <summary>Shuffles the table itself.</summary>
    [PublicAPI]
    public List<TipsSourceData> RandomTips()
    {
        Function.RandomList(data.datas);
        return data.datas;
    }
}
