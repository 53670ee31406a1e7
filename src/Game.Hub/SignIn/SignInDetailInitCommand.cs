using Gloabal;
using QVFW;

namespace Davo3VScene;

/// <summary>Sends what there is to know about the reward in the body.</summary>
public sealed class SignInDetailInitCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var day = (SignInViewInfo)notification.Body!;
        var card = day.type == GoodsBigType.ShoppingCard ? ProxyCollection.shoppingCardSourceProxy.GetData(day.rewardId) : null;
        SendNotification(Define.Notify.SignInDetail_InitData, new SignInOutput(
            Rule.GetGoodsDetailInfo((int)day.type, day.rewardId),
            day,
            ProxyCollection.bagProxy.CountPieces(day.type, day.rewardId),
            card?.time,
            card?.outputType), "TypeUI");
    }

    /// <param name="ownedNum">How many the player has of the goods.</param>
    /// <param name="empty1">The seconds for which the lorry of a shopping card is away.</param>
    /// <param name="empty2">The kind of goods that it brings, a <see cref="GoodsSmallType"/>.</param>
    public sealed record SignInOutput(
        Rule.GoodsDetailInfo sourceInfo, SignInViewInfo signInData, long ownedNum, object? empty1, object? empty2);
}
