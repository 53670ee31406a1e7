using Engine;
using Gloabal;

namespace Dialog3D;

/// <summary>An offer as a detail dialog shows it.</summary>
public sealed class BuyGoodsOutput
{
    public BuyGoodsInput input = new();
    public bool isBuy; // the offer has a price
    public Picture? moneySprite;
    public string ownedMoney = "";

    /// <summary>The player has got the goods elsewhere since the offer was made, as from a gift pack.</summary>
    public bool IsOutdated => isBuy && KVX.Rule.Gift.IsOwned(input.goodsType, input.id);

    public static BuyGoodsOutput Of(BuyGoodsInput offer) => offer.money.type == MoneyType.None ? new() { input = offer } : new()
    {
        input = offer,
        isBuy = true,
        moneySprite = Rule.LoadGoodsIcon(GoodsBigType.Money, $"{offer.money.type:D}"),
        ownedMoney = MoneyCostOutput.ToText(ProxyCollection.bagProxy.GetMoney(offer.money.type)),
    };
}
