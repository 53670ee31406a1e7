using Engine;
using KVX;
using static ClientDefine.Store;

// Past payments, and the orders that aren't finished yet.
public static partial class ClientDefineFunction
{
    private const int RememberedOrders = 50;

    /// <summary>Adds a payment to the sum of the present month.</summary>
    /// <param name="money">In whole yuan.</param>
    public static void CountMonthMoney(OrderData record, int money, bool autosave)
    {
        var today = GameRule.Time.currentTime;
        var months = record.orderStatisticsList.Where(entry => entry.year == today.Year)
            .Select(entry => entry.monthList.Find(month => month.month == today.Month)).OfType<MonthOrderStatisticsInfo>().ToList();
        months.ForEach(month => month.monthMoneyCount += money);

        if (months.Count == 0)
        {
            record.orderStatisticsList.Add(
                new() { year = today.Year, monthList = [new() { month = today.Month, monthMoneyCount = money }] });
        }

        if (autosave)
            Records.SaveOrderData();
    }

    public static void AddLocalOrderInfo(OrderData record, HttpEntity.OrderBean bean, Definition.Store.ShopGiftData gift)
    {
        record.orderList.Add(
            new OrderInfo { id = bean.trade_no ?? "", beanJson = ObjectJson.Write(bean), shopGiftDataJson = ObjectJson.Write(gift) });
        Records.SaveOrderData();
    }

    public static void UpdateLocalOrderInfo(OrderData record, string tradeNo, int status) =>
        ChangeOrder(record, tradeNo, order => order.status = status);

    /// <summary>
    /// Gives the player the goods of an order. It counts from now on, as the server may hear of the delivery only days later.
    /// </summary>
    public static void DeliverOrder(OrderData record, string tradeNo, Definition.Store.ShopGiftData gift)
    {
        GameRule.Order.PaySuccess(gift);
        CountMonthMoney(record, gift.WholeYuan(), autosave: true);
        ChangeOrder(record, tradeNo, order =>
        {
            GameRule.Order.SaveLimitGoods(order.shopGiftDataJson);
            order.isCounted = true;
            order.isUnsent = true;
            order.status = OrderInfo.Delivered;
        });
    }

    /// <summary>
    /// Removes an order from the unfinished ones. If it was delivered, it counts towards the limit of its offer, and is remembered, so that
    /// it isn't delivered again when another machine still has it open.
    /// </summary>
    public static void DeleteLocalOrderInfo(OrderData record, string tradeNo) => ChangeOrder(record, tradeNo, order =>
    {
        record.orderList.Remove(order);
        if (order.status != OrderInfo.Delivered)
            return;

        if (!order.isCounted)
            GameRule.Order.SaveLimitGoods(order.shopGiftDataJson);

        record.deliveredOrders.Add(order);
        if (record.deliveredOrders.Count > RememberedOrders)
            record.deliveredOrders.RemoveAt(0);
    });

    private static void ChangeOrder(OrderData record, string tradeNo, Action<OrderInfo> change)
    {
        if (Util.GetListDataById(tradeNo, record.orderList) is not { } order)
            return;

        change(order);
        Records.SaveOrderData();
    }
}
