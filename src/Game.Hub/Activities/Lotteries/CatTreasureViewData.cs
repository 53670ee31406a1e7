namespace Davo3VScene;

/// <summary>The lottery in which a cat searches a board for prizes, as its dialog draws it.</summary>
public sealed class CatTreasureViewData
{
    /// <summary>The ways in which the last draw was paid.</summary>
    public const int ByAdvert = 1, ByCoin = 2, AsFive = 3;

    public long money; // claw coins
    public long time; // when the board is replaced

    /// <summary>The prizes of the last draw. <see cref="goodsList"/> is the whole board.</summary>
    public List<CatTreasureGoodsViewData> resultList = [];

    public List<CatTreasureGoodsViewData> goodsList = [];
    public bool isA; // this lottery has one layout only
    public int adCount; // advert draws left today
    public long adTime; // of the next advert draw; 0 while there is one

    /// <summary>One of the ways above; 0 while nothing was drawn.</summary>
    public int costType;
}
