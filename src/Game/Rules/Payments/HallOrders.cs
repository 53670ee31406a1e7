using static ClientDefine.Store;

namespace KVX.Rule;

/// <summary>
/// The hall's purchases, for a login or an upload that concerns the whole save, also the hub's. Purchases that go over to another save are
/// delivered there by the next login in the hall.
/// </summary>
internal static class HallOrders
{
    private static readonly Engine.PerWorld<List<OrderInfo>> noted = new(() => []);

    private static ResourceManager Records => ResourceManager.Instance;

    /// <summary>While the player is in the hub, the hall's record may not be in memory.</summary>
    private static OrderData Stored =>
        Records.OrderData ?? ResourceManager.ReadPersistentFile<OrderData>(Definition.Constant.FILE_PLAYER_ORDER);

    /// <summary>The delivered orders whose goods are in no save that the server has.</summary>
    public static List<string> FindUnsent() => [.. Delivered(Stored).Where(order => order.isUnsent).Select(order => order.id)];

    public static void MarkSent(List<string> ids)
    {
        noted.Value.Clear();
        if (ids.Count == 0)
            return;

        var record = Stored;
        foreach (var order in Delivered(record).Where(order => ids.Contains(order.id)))
            order.isUnsent = false;

        Save(record);
    }

    /// <summary>Notes the orders of the save here as they are now, before the login changes them.</summary>
    public static void Note()
    {
        var record = Stored;
        noted.Value = [.. record.orderList.Concat(record.deliveredOrders.Where(order => order.isUnsent)).Select(Function.DeepCopy)];
    }

    /// <summary>Adds the noted orders to the save that has replaced theirs, unless their goods are there.</summary>
    public static void TakeOver()
    {
        if (noted.Value.Count == 0)
            return;

        var record = Stored;
        foreach (var order in noted.Value.Where(order => !Delivered(record).Any(known => known.id == order.id)))
        {
            // The new save may know the order from the time when it was still on its way.
            record.orderList.RemoveAll(known => known.id == order.id);
            record.orderList.Add(order);

            // What was delivered went to the save that is gone.
            order.status = Math.Min(order.status, OrderInfo.Paid);
        }

        Save(record);
    }

    private static IEnumerable<OrderInfo> Delivered(OrderData record) =>
        record.orderList.Where(order => order.status == OrderInfo.Delivered).Concat(record.deliveredOrders);

    private static void Save(OrderData record) => Records.SaveOrderData(record, pNeedReload: false);
}
