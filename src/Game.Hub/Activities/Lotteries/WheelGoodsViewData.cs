using Gloabal;

namespace Davo3VScene;

/// <summary>A place of the lottery wheel.</summary>
public sealed class WheelGoodsViewData
{
    public string id = "";
    public GoodsBigType goodsType;
    public long count;
    public bool HasBuy; // won already, and not to be won again

    public static WheelGoodsViewData Of(OwnedWheelInfo place) =>
        new() { id = place.goodsId, goodsType = place.goodsType, count = place.count, HasBuy = place.isBuy };
}
