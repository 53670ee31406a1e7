using Gloabal;
using static PurchaseScene.ProConst.UIForm;

namespace PurchaseScene;

/// <summary>Sends a lorry with a ticket on the first free route.</summary>
public sealed class AddPurchaseCommand : PurchaseCommand
{
    protected override void Run(string? type, object? body)
    {
        Close(StartPurchase_FROMS);
        if (body is not int index || View?.Purchase_Data.ticketInfoList.ElementAtOrDefault(index) is not { count: > 0 } ticket
            || Archive.GetEmpty() is not (>= 0 and var route))
        {
            return;
        }

        Bag.ConsumeCount(GoodsBigType.ShoppingCard, ticket.cardId);
        KVX.Rule.Task.MakeHistoryStatistics(TaskType.History_Reset_Consume_ShoppingCard, ticket.cardId, 1);
        Archive.UpdatePurchaseTimeInfo(route, new PurchaseTimeInfo
        {
            cardId = ticket.cardId,
            starTimeStamp = KVX.Rule.Time.current,
            unLockState = UnLockState.UnLock,
            purchaseState = PurchaseState.Transport,
        });
        View.UpdatePurchaseTicketCount(ticket.cardId, -1);
        ShowRoute(route);
    }
}
