using static ClientDefine.Store;

namespace KVX.Rule;

/// <summary>
/// The hall's purchases that a login finds unfinished. When it replaces the save they go over to the new one, also at the hub's login. The
/// hall delivers them there when it is entered next.
/// </summary>
public static class HallOrders
{
    private static readonly Engine.PerWorld<List<OrderInfo>> Unfinished = new(() => []);

    private static OrderData Stored => ResourceManager.ReadPersistentFile<OrderData>(Definition.Constant.FILE_PLAYER_ORDER);

    /// <summary>Those of the save that was here when the login began, as they were then.</summary>
    public static IReadOnlyList<OrderInfo> Noted => [.. Unfinished.Value];

    public static void Note() => Unfinished.Value = Stored.orderList;

    /// <summary>An order that the server knows as delivered came to the player elsewhere, and the save from there has the goods.</summary>
    public static void LeaveOutIfDone(OrderInfo order, Action goOn) => ResqusetTool.Instance.RequestGetOrder(order.id, (_, status) =>
    {
        if (status == ResqusetTool.OrderDone) Unfinished.Value.RemoveAll(noted => noted.id == order.id);
        goOn();
    });

    /// <summary>Adds the noted orders to the save that has replaced theirs.</summary>
    public static void TakeOver()
    {
        if (Unfinished.Value.Count == 0) return;
        var record = Stored;
        foreach (var order in Unfinished.Value)
        {
            // The new save may know the order: as a delivered one, or from the time when it was still on its way.
            var known = record.orderList.Find(other => other.id == order.id);
            if (known?.status == OrderInfo.Delivered) continue;
            if (known == null) record.orderList.Add(known = order);
            // What was delivered went to the save that is gone.
            known.status = Math.Min(OrderInfo.Paid, Math.Max(known.status, order.status));
        }
        ResourceManager.Instance.SaveOrderData(record, pNeedReload: false);
    }
}
