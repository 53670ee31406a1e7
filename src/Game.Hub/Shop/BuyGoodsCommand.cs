using Gloabal;
using QVFW;

namespace Dialog3D;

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
