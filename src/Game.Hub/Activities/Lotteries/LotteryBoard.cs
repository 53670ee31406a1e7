using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>A prize on the board of a lottery. A prize that is added to each draw isn't on the board, and has the place -1.</summary>
public record BoardPrize(GoodsBigType goodsType, string id, long count, int place)
{
    public Picture? imgSprite => Gloabal.Rule.LoadGoodsSpriteById(goodsType, id);

    /// <summary>The rarity; 0 for kinds of goods that have none.</summary>
    public int quality => Gloabal.Rule.GetGoodsDetailInfo((int)goodsType, id).quality;

    /// <summary>The goods that the prize puts into the bag. A gift box counts as its contents, as it is opened at once.</summary>
    public IEnumerable<BigRewardOutput> Goods => Gift.Unpack(new BigRewardOutput { type = goodsType, id = id, num = count });
}

/// <summary>The draws of a day that are paid by watching an advert.</summary>
/// <param name="adTime">When the next advert can be watched, in Unix seconds; 0 when that is now.</param>
public readonly record struct AdvertDraws(int adCount, int all, long adTime)
{
    /// <summary>The next midnight, which brings new adverts.</summary>
    private static long NextDay => Time.current + Time.todayRemainTime;

    /// <summary>Works out when the next advert can be watched: some minutes after the last one, but at midnight at the latest.</summary>
    public static AdvertDraws Of(int left, int all, string lastAdTime, int waitMins)
    {
        long ready = left < 1 ? NextDay : left < all ? Math.Min(NextDay, Cell.Long(lastAdTime) + (waitMins * 60)) : 0;
        return new AdvertDraws(left, all, ready > Time.current ? ready : 0);
    }
}
