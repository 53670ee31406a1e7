using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>A prize on the board of a lottery. One that comes on top of a draw has no place: -1.</summary>
public record BoardPrize(GoodsBigType goodsType, string id, long count, int place)
{
    public Picture? imgSprite => Gloabal.Rule.LoadGoodsSpriteById(goodsType, id);

    /// <summary>0 for kinds without grades.</summary>
    public int quality => Gloabal.Rule.GetGoodsDetailInfo((int)goodsType, id).quality;

    /// <summary>What comes into the bag for it: a gift box is opened at once.</summary>
    public IEnumerable<BigRewardOutput> Goods => goodsType == GoodsBigType.GiftBox
        ? KVX.Rule.Gift.ContentsOf(id)
        : [new BigRewardOutput { type = goodsType, id = id, num = count }];
}

/// <summary>The draws of a day that are paid by watching an advert.</summary>
/// <param name="adTime">When the next one can be had, in Unix seconds; 0 for now.</param>
public readonly record struct AdvertDraws(int adCount, int all, long adTime)
{
    /// <summary>Some minutes lie between two of them, but each day begins afresh.</summary>
    public static AdvertDraws Of(int left, int all, string lastAdTime, int waitMins)
    {
        long midnight = Time.current + Time.todayRemainTime;
        long ready = left < 1 ? midnight : left < all ? Math.Min(midnight, Cell.Long(lastAdTime) + (waitMins * 60)) : 0;
        return new AdvertDraws(left, all, ready > Time.current ? ready : 0);
    }
}
