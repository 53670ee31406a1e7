/*
 * Finds an unlock row by the table's own shopLevel; formerLevel and kept levels play no part.
 */
using QVFW;

namespace Gloabal;

public partial class UnlockSourceProxy
{
    private readonly RowIndex<int, UnlockSourceData> byLevel = new(row => row.shopLevel);

    [PublicAPI]
    public UnlockSourceData? GetDataByShopLevel(int level) => byLevel.Find(data?.datas, level);
}
