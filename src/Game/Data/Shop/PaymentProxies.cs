using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

public class RMBShopProxy() : FileDataProxy<RMBShopData>("data/rbm_shop.json")
{
    private const int FreeOffers = 3;

    /// <summary>
    /// Seconds that the discount card still runs: a day for each ticket in the bag. A negative number means that it doesn't run.
    /// </summary>
    public long GetDiscountCardRemainTime()
    {
        long start = data!.discountCardStartTime;
        long tickets = ProxyCollection.bagProxy.GetGoodsCount(GoodsType.Discount_Tickect);
        return start < 1 ? -1 : start + (tickets * Time.TIME_ONE_DAY_HOURS) - Time.current;
    }

    /// <summary>Resets the free offers when a new day has begun.</summary>
    public void CheckAdDailyFreeTime()
    {
        if (Time.IsNewDay(data!.adFreeResetTime))
        {
            data.adFreeResetTime = Time.current;
            data.adFreeRemainCount = FreeOffers;
            Save();
        }
    }

    /// <summary>Seconds until the hourly power can be taken again. A negative number means that it can be taken now.</summary>
    public long GetSpecialCardRemainTime_Play(bool isVip) =>
        (isVip ? data!.playCardVipTime : data!.playCardTime) + Time.TIME_ONE_HOUR - Time.current;

    public RMBBuyLimitData GetActivityGiftLimitData(string id)
    {
        var limit = data!.activityGiftLimits.Find(known => known.id == id);
        if (limit == null)
        {
            data.activityGiftLimits.Add(limit = new RMBBuyLimitData { id = id });
        }
        return limit;
    }
}

public class OrderProxy() : FileDataProxy<OrderData>("data/order.json")
{
    private const int Open = 1;
    private const int Delivered = 2;

    public OrderTradeData? GetOrder(string orderId) => data!.orders.Find(order => order.id == orderId);

    public void AddOrder(OrderTradeData order) => data!.orders.Add(order);

    public void SetOrderState(OrderTradeData? order, OrderStatus state, bool save)
    {
        if (order == null)
        {
            return;
        }
        order.orderState = state;
        if (save)
        {
            Save();
        }
    }

    /// <summary>Adds a payment to what was paid this year and this month.</summary>
    public void CountMoney(int price)
    {
        var now = Time.currentTime;
        Add(data!.yearMoney, now.Year, price);
        Add(data.monthMoney, (now.Year * 100) + now.Month, price);
        Save();
    }

    public int CountCompleteOrder() => data!.orders.Count(order => order.orderState == OrderStatus.OrderComplete);

    public bool IsRechargeMoney() => data!.orders.Exists(order => order is { orderState: OrderStatus.OrderComplete, price: > 0 });

    /// <summary>Notes an order that was paid but not delivered.</summary>
    public void RecordMakeupOrder(string orderId)
    {
        if (!data!.makeupOrders.Exists(order => order.id == orderId))
        {
            data.makeupOrders.Add(new BaseOwnedProperty { id = orderId, count = Open });
            Save();
        }
    }

    public void CompleteMakeupOrder(string orderId)
    {
        if (data!.makeupOrders.Find(order => order.id == orderId) is { } found)
        {
            found.count = Delivered;
            Save();
        }
    }

    /// <summary>Returns the orders that were delivered late, and forgets them, so that the player hears of each only once.</summary>
    public List<BaseOwnedProperty> CheckMakeupOrder()
    {
        var delivered = data!.makeupOrders.FindAll(order => order.count == Delivered);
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
        {
            sums.Add(sum);
        }
        else
        {
            sums[index] = sum;
        }
    }
}

/// <summary>Sends the result of a payment as a notification.</summary>
public class PayProxy : FileDataProxy<PayData>
{
    private const string Result = "Payment_RMB_Result";

    public PayProxy() : base("data/pay.json") => Load();

    public void PaySuccess() => SendNotification(Result, PaymentResult.Success);

    public void PayFailure(string message) => SendNotification(Result, PaymentResult.Error, message);

    public void PayFailure(int code, string message) => SendNotification(Result, PaymentResult.Failure, code.ToString());

    public void PayNetFailure(int netErrorCode) => SendNotification(Result, PaymentResult.NetError, netErrorCode.ToString());
}

public class AdLocalProxy() : FileDataProxy<AdLocalData>("data/ad_local.json")
{
    public void Count(ClientDefine.AdPlace place, Action<AdStatisticsData> count)
    {
        var known = data!.list.Find(entry => entry.place == (int)place);
        if (known == null)
        {
            data.list.Add(known = new AdStatisticsData { place = (int)place });
        }
        count(known);
        Save();
    }

    /// <summary>What became of the adverts, for the server.</summary>
    public string GetAdStatisticsRecords() => string.Concat(data!.list.Select(place =>
        $"{place.place},{place.success},{place.skip},{place.failure},{place.play}," +
        $"{place.localSuccess},{place.localSkip},{place.localFailure},{place.localPlay}|"));

    public void ClearAdStatisticsRecords()
    {
        data!.list.Clear();
        Save();
    }
}
