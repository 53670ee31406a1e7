using Definition;
using Gloabal;

namespace KVX.Rule;

public static partial class Design
{
    /// <summary>The place of each kind of staff; shops have one cook of their own kind.</summary>
    private static readonly Dictionary<WaiterType, int> Waiter_Cell_Order = new()
    {
        [WaiterType.Deploy] = 0,
        [WaiterType.Sale] = 1,
        [WaiterType.Sweet] = 2,
        [WaiterType.Cold] = 2,
    };

    public static bool IsWaiterCellUnlocked(WaiterType waiterType) =>
        Global.g_UnlockShopLevel.TryGetValue(UnlockShopType.Cell_Waiter, out var levels)
        && Waiter_Cell_Order.TryGetValue(waiterType, out int cell) && cell < levels.Count
        && ProxyCollection.playerProxy.Player_DataArchive!.shopLevel >= levels[cell];
}
