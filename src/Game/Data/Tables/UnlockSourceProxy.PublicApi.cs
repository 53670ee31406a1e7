using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using static Definition.Global;

namespace Gloabal;

public partial class UnlockSourceProxy
{
    private readonly RowIndex<int, UnlockSourceData> byLevel = new(row => row.shopLevel);

    [PublicAPI]
    public UnlockSourceData? GetDataByShopLevel(int level) => byLevel.Find(data?.datas, level);
}
