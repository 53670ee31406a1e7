using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>The player's orders for money, from the payment to the delivery.</summary>
public class OrderProxy() : FileDataProxy<OrderData>("data/order.json")
{
    private const int Open = 1;
    private const int Delivered = 2;

    public OrderTradeData? GetOrder(string orderId) => data.orders.Find(order => order.id == orderId);

    public void AddOrder(OrderTradeData order) => data.orders.Add(order);

    public void SetOrderState(OrderTradeData? order, OrderStatus state, bool save)
    {
        if (order == null)
            return;

        order.orderState = state;

        if (save)
            Save();
    }

    /// <summary>Adds a payment to what was paid this year and this month.</summary>
    public void CountMoney(int price)
    {
        var now = Time.currentTime;
        Add(data.yearMoney, now.Year, price);
        Add(data.monthMoney, (now.Year * 100) + now.Month, price);
        Save();
    }

    public int CountCompleteOrder() => data.orders.Count(order => order.orderState == OrderStatus.OrderComplete);

    public bool IsRechargeMoney() => data.orders.Exists(order => order is { orderState: OrderStatus.OrderComplete, price: > 0 });

    /// <summary>Notes an order that was paid but not delivered.</summary>
    public void RecordMakeupOrder(string orderId)
    {
        if (!data.makeupOrders.Exists(order => order.id == orderId))
        {
            data.makeupOrders.Add(new BaseOwnedProperty { id = orderId, count = Open });
            Save();
        }
    }

    public void CompleteMakeupOrder(string orderId)
    {
        if (data.makeupOrders.Find(order => order.id == orderId) is { } found)
        {
            found.count = Delivered;
            Save();
        }
    }

    /// <summary>Returns the orders that were delivered late, and forgets them, so that the player hears of each only once.</summary>
    public List<BaseOwnedProperty> CheckMakeupOrder()
    {
        var delivered = data.makeupOrders.FindAll(order => order.count == Delivered);
        data.makeupOrders.RemoveAll(order => order.count == Delivered);
        Save();
        return delivered;
    }

    private static void Add(List<KVX.Define.KeyValue<int, long>> sums, int key, int price)
    {
        int index = sums.FindIndex(sum => sum.Key == key);
        long before = index < 0 ? 0 : sums[index].Value;
        var sum = new KVX.Define.KeyValue<int, long>(key, before + price);
        if (index < 0)
            sums.Add(sum);
        else
            sums[index] = sum;
    }
}
