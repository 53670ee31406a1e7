using Gloabal;

namespace Davo3VScene;

/// <param name="isChecked">Whether the prize was won already. It can't be won again.</param>
public sealed record CatTreasureGoodsViewData(GoodsBigType goodsType, string id, long count, int place, bool isChecked)
    : BoardPrize(goodsType, id, count, place)
{
    public static CatTreasureGoodsViewData Of(OwnedCatTreasureInfo prize) =>
        new(prize.goodsType, prize.goodsId, prize.count, prize.place, prize.isChecked);
}
