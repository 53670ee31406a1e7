using Dialog3D;
using QVFW;

namespace Davo3VScene;

/// <summary>Opens the details of some goods.</summary>
public sealed class ShowRewardCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        if (notification.Body is GoodsViewData goods)
        {
            KVX.Rule.Base.ShowDetailDialog(
                new BuyGoodsInput { id = goods.id, count = goods.count, goodsType = goods.goodsType, from = BuyGoodsFrom.Shop });
        }
    }
}
