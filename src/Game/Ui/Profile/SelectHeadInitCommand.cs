using Gloabal;
using KVX.Rule;
using QVFW;

namespace Dialog3D;

/// <summary>Lists all heads, the newest of the player's own first, with the one in the body marked.</summary>
public sealed class SelectHeadInitCommand : BaseCommand
{
    private static UserProxy User => ProxyCollection.userProxy;

    public override void Execute(INotification notification)
    {
        string marked = (string)notification.Body!;
        var user = User.data;
        var bag = ProxyCollection.bagProxy.data;
        HeadViewInfo[] heads =
        [
            Head("0,0", 0), Head("0,1", 0),
            .. ProxyCollection.GetDatas(GoodsBigType.Cat).Select(row => Head("1," + row.id, bag.ownedCat.GetData(row.id)?.buyTime)),
            .. ProxyCollection.GetDatas(GoodsBigType.Waiter).Select(row => Head("2," + row.id, bag.ownedWaiter.GetData(row.id)?.buyTime)),
            .. ProxyCollection.GetDatas(GoodsBigType.Customer)
                .Select(row => Head("3," + row.id, bag.ownedCustomer.GetData(row.id)?.buyTime)),
        ];
        SendNotification(Define.Notify.SelectHeadInfo_Init,
            new SelectHeadViewData(marked, [.. heads.OrderByDescending(head => (head.isUnlock, head.buyTime))]), "TypeUI");

        if (CheckDot.IsChangeHead())
        {
            user.changeHeadTimestamp = Time.currentStamp;
            User.Save();
        }

        HeadViewInfo Head(string id, long? ownedSince) => new(id, ownedSince != null, id == user.headUrl, id == marked, ownedSince ?? 0);
    }
}
