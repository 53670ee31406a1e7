namespace Davo3VScene;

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
