using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>One cell of a list of goods. Without an id it only fills its row up.</summary>
public sealed class GoodsViewData
{
    public string id = "";
    public GoodsBigType goodsType;
    public Picture? imgSprite;
    public string name = "";
    public string description = "";
    public int quality;
    public string qualityStr = "";

    /// <summary>The pieces that the offer holds. <see cref="price"/> pays for all of them.</summary>
    public int count;

    public int price;
    public MoneyType moneyType;
    public Picture? moneySprite;

    /// <summary>The number by which the shop knows this offer.</summary>
    public int place;

    public SellPlaceType shopType;
    public bool HasBuy; // from this offer
    public bool isAD; // an advert pays for it
    public long ownedcount;
    public long ownedMoney;
    public List<RewardViewInfo> rewardList = []; // what a gift box holds
    public string maxTag = ""; // the strongest property of a cat or dish

    public bool IsForSale => !HasBuy && !KVX.Rule.Gift.IsOwned(goodsType, id);

    public static GoodsViewData Of(OwnedGoodsShopInfo offer) => new()
    {
        id = offer.goodsId,
        goodsType = offer.goodsType,
        imgSprite = Rule.LoadGoodsIcon(offer.goodsType, offer.spriteName),
        name = offer.name,
        description = offer.description,
        quality = offer.quality,
        qualityStr = offer.qualityStr,
        count = offer.count,
        price = offer.price,
        moneyType = offer.moneyType,
        moneySprite = GoodsShopViewData.IconOf(offer.moneyType),
        place = offer.place,
        shopType = offer.shopType,
        HasBuy = offer.isBuy,
        isAD = offer.isAd,
        rewardList = ContentsOf(offer.goodsType, offer.goodsId),
    };

    /// <summary>A reward as it is shown when the player takes it.</summary>
    public static GoodsViewData Of(GoodsBigType type, string id, int count, int quality) => new()
    {
        goodsType = type, id = id, count = count, quality = quality, rewardList = ContentsOf(type, id),
    };

    private static List<RewardViewInfo> ContentsOf(GoodsBigType type, string id) => type != GoodsBigType.GiftBox ? []
        : KVX.Rule.Gift.ContentsOf(id).ConvertAll(goods => new RewardViewInfo { type = goods.type, id = goods.id, count = goods.num });
}
