using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>When paid gifts were shown, and how often they may still be bought. The misspelt file name stays, as saves have it.</summary>
public class RmbGiftProxy() : FileDataProxy<RMBGiftData>("data/rbm_gift.json")
{
    public bool HasLimitGift => data.giftLocals.Exists(gift => gift.shopType == RMBShopType.LimitGift && gift.endTime > Time.current);

    public GiftTipData GetGiftTipData(string giftId)
    {
        var tip = data.giftTips.Find(known => known.giftId == giftId);
        if (tip == null)
            data.giftTips.Add(tip = new GiftTipData { giftId = giftId });

        return tip;
    }

    public GiftLocalData GetLocalData(RMBShopType shopType, string itemId, string giftId, bool save)
    {
        // A gift is known before its offers are. The first of them that is bought goes by the gift's own limit.
        var gift = data.giftLocals.Find(known => known.shopType == shopType
            && (itemId.Length > 0 && known.itemId.Length > 0 ? known.itemId == itemId : known.giftId == giftId));
        if (gift != null)
        {
            gift.itemId = itemId.Length > 0 ? itemId : gift.itemId;
            return gift;
        }

        gift = new GiftLocalData { giftId = giftId, itemId = itemId, shopType = shopType };
        gift.buyLimit.totalCount = shopType == RMBShopType.RmbGift && itemId.Length == 0 ? 1 : 0;
        data.giftLocals.Add(gift);

        if (save)
            Save();

        return gift;
    }

    public bool IsReachBuyLimit(RMBShopType shopType, string itemId, string giftId)
    {
        var limit = GetLocalData(shopType, itemId, giftId, save: true).buyLimit;
        return limit.count >= limit.totalCount;
    }

    /// <summary>Whether a limited offer still runs.</summary>
    public bool IsLimitGiftTiming(RMBShopType shopType, string giftId) =>
        shopType == RMBShopType.LimitGift && GetLocalData(shopType, "", giftId, save: true).endTime > Time.current;
}
