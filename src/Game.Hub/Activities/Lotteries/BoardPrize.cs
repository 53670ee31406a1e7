using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;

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
