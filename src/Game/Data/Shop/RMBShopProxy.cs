using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>The free offers and limits of the shops for money. The misspelt file name stays, as saves have it.</summary>
public class RMBShopProxy() : FileDataProxy<RMBShopData>("data/rbm_shop.json")
{
    private const int FreeOffers = 3;

    /// <summary>
    /// Seconds that the discount card still runs: a day for each ticket in the bag. A negative number means that it doesn't run.
    /// </summary>
    public long GetDiscountCardRemainTime()
    {
        long start = data.discountCardStartTime;
        long tickets = ProxyCollection.bagProxy.GetGoodsCount(GoodsType.Discount_Tickect);
        return start < 1 ? -1 : start + (tickets * Time.TIME_ONE_DAY_HOURS) - Time.current;
    }

    /// <summary>Resets the free offers when a new day has begun.</summary>
    public void CheckAdDailyFreeTime()
    {
        if (Time.IsNewDay(data.adFreeResetTime))
        {
            data.adFreeResetTime = Time.current;
            data.adFreeRemainCount = FreeOffers;
            Save();
        }
    }

    /// <summary>Seconds until the hourly power can be taken again. A negative number means that it can be taken now.</summary>
    public long GetSpecialCardRemainTime_Play(bool isVip) =>
        (isVip ? data.playCardVipTime : data.playCardTime) + Time.TIME_ONE_HOUR - Time.current;

    public RMBBuyLimitData GetActivityGiftLimitData(string id)
    {
        var limit = data.activityGiftLimits.Find(known => known.id == id);
        if (limit == null)
            data.activityGiftLimits.Add(limit = new RMBBuyLimitData { id = id });

        return limit;
    }
}
