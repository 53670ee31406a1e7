using Dialog3D;

namespace KVX.Rule;

/// <summary>Counts bought gifts, and shows messages about missing money.</summary>
public partial class Pay
{
    private static RmbGiftProxy Gifts => ProxyCollection.rmbGiftProxy;

    /// <summary>Counts a purchase, if the gift's tip depends on their number.</summary>
    public static void CountLotteryTicketBuy(RMBShopType shopType, string giftId)
    {
        if (giftId.Length > 0 && ProxyCollection.giftTipSourceProxy.GetData(giftId) is { } row
            && RMB.ParseCondition(row.condition).Exists(condition => condition.id == RMB.ShownFor.MostPurchases))
        {
            Gifts.GetGiftTipData(giftId).buyCount++;
            Gifts.Save();
        }
    }

    public static void CountMainRmbGiftBuy(RMBShopType shopType, string itemId, string giftId)
    {
        var limit = Gifts.GetLocalData(shopType, itemId, giftId, save: true).buyLimit;
        limit.time = Time.GetCurrentTime();
        limit.count = Math.Min(limit.count + 1, limit.totalCount);
        Gifts.Save();
    }

    public static void CountActivityGiftBuy(string itemId)
    {
        var limit = RmbShop.GetActivityGiftLimitData(itemId);
        limit.count = PaidGifts.BoughtToday(itemId) + 1;
        limit.time = Time.GetCurrentTime();
        RmbShop.Save();
    }
}
