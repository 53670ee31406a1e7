using Engine;
using Gloabal;
using QVFW;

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

/// <summary>Pays for an offer. The body of the answer says whether that worked, and its type is the number of the money.</summary>
public sealed class BuyGoodsCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var offer = ((BuyGoodsOutput)notification.Body!).input;
        string answer = offer.goodsType switch
        {
            GoodsBigType.Waiter => Define.Notify.BuyFood_WaiterResult,
            GoodsBigType.Cat => "BuyCat_BuyResult",
            GoodsBigType.FoodMenu => Define.Notify.BuyFood_BuyResult,
            _ => "BuyGoods_BuyResult",
        };
        SendNotification(answer, KVX.Rule.Yard.BuyGoods(offer), $"{offer.money.type:D}");
    }
}
