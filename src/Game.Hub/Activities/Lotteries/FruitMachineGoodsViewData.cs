using Gloabal;

namespace Davo3VScene;

/// <summary>A prize of the lucky wheel as its dialog shows it.</summary>
public sealed record FruitMachineGoodsViewData(GoodsBigType goodsType, string id, long count, int place)
    : BoardPrize(goodsType, id, count, place)
{
    /// <summary>The strongest quality of a cat or dish.</summary>
    public string maxTag => goodsType switch
    {
        GoodsBigType.Cat => ProxyCollection.catSourceProxy.GetMainProperty(ProxyCollection.catSourceProxy.GetData(id)!),
        GoodsBigType.FoodMenu => ProxyCollection.foodSourceProxy.GetMainProperty(ProxyCollection.foodSourceProxy.GetData(id)!),
        _ => "",
    };

    public bool IsNewcomer => goodsType is GoodsBigType.Cat or GoodsBigType.FoodMenu;

    public static FruitMachineGoodsViewData Of(OwnedFruitMachineInfo prize) =>
        new(prize.goodsType, prize.goodsId, prize.count, prize.place);
}
