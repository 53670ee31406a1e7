using Dialog3D;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>Shows what the player was given; the bag has it already.</summary>
public sealed class GetRewardCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        if (notification.Body is not GoodsViewData goods)
            return;

        var rewards = goods.rewardList;
        switch (goods.goodsType)
        {
            case GoodsBigType.Cat:
                SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.NewCat, goods.id);
                return;
            case GoodsBigType.Waiter:
                SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.NewWaiter, goods.id);
                return;
            case GoodsBigType.Customer:
                SendInstanceCommand<ShowDialogCommand>(Dialog3D.Define.UIName.NewCustomer, goods.id);
                return;
            case GoodsBigType.GiftBox:
                Broadcast.Send(RedDot.Hide, RedDot.DesktopPlace.SaleShop);
                break;
            default:
                rewards = [new RewardViewInfo { id = goods.id, type = goods.goodsType, count = goods.count }];
                break;
        }

        SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm), new RewardViewData { list = rewards });
    }
}
