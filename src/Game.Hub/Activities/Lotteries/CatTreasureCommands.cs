using Gloabal;
using QVFW;
using static KVX.Rule.CatTreasureRule;

namespace Davo3VScene;

public sealed record CatTreasureGoodsViewData(GoodsBigType goodsType, string id, long count, int place, bool isChecked)
    : BoardPrize(goodsType, id, count, place)
{
    public static CatTreasureGoodsViewData Of(OwnedCatTreasureInfo prize) =>
        new(prize.goodsType, prize.goodsId, prize.count, prize.place, prize.isChecked);
}

public sealed class CatTreasureViewData
{
    /// <summary>The ways in which the last draw was paid.</summary>
    public const int ByAdvert = 1, ByCoin = 2, AsFive = 3;

    public long money; // claw coins
    public long time; // when the board is replaced
    public List<CatTreasureGoodsViewData> resultList = [];
    public List<CatTreasureGoodsViewData> goodsList = [];
    public bool isA; // this lottery has one layout only
    public int adCount; // advert draws left today
    public long adTime; // of the next advert draw; 0 while there is one
    public int costType;
}

public sealed class CatTreasureRefreshCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        RefreshCatTreasureData(isMust: true);
        SendNotification(Define.Notify.CatTreasure_Refresh, null, "TypeUI");
    }
}
