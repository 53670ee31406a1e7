using QVFW;
using static PurchaseScene.ProConst.Notify;
using static PurchaseScene.ProConst.NotifyType;

namespace PurchaseScene;

/// <summary>Holds what a form shows. It is registered under its class name for as long as the form is open.</summary>
public abstract class PurchaseViewProxy<T>(string name) : BaseDataProxy(name, new T()) where T : class, new()
{
    protected T Shown => (T)Data!;

    protected void Show(T shown, string notification, string? type = null)
    {
        Data = shown;
        SendNotification(notification, shown, type);
    }
}

public sealed class PurchaseDataProxy() : PurchaseViewProxy<PurchaseData>(nameof(PurchaseDataProxy))
{
    public PurchaseData Purchase_Data => Shown;

    public void UpdatePurchaseData(PurchaseData data) => Show(data, COMMAND_ShowPurchase, COMMAND_InitPurchase);

    public PurchaseInfo? GetPurchaseTimeInfo(int index) => Shown.purchaseInfoList.ElementAtOrDefault(index);

    public void UpdatePurchaseTimeInfo(int index, PurchaseInfo route)
    {
        if (GetPurchaseTimeInfo(index) != null) Shown.purchaseInfoList[index] = route;
        SendNotification(COMMAND_ShowPurchase, index, COMMAND_UpdatePurchaseTime);
    }

    public void UpdatePurchaseTimeInfo(int index, PurchaseState state)
    {
        GetPurchaseTimeInfo(index)?.purchaseState = state;
        SendNotification(COMMAND_ShowPurchase, index, COMMAND_UpdatePurchaseTime);
    }

    /// <summary>Changes how many of a ticket the player has. A new ticket is listed first, a used up one disappears.</summary>
    public void UpdatePurchaseTicketCount(string cardId, int delta)
    {
        var tickets = Shown.ticketInfoList;
        if (tickets.Find(known => known.cardId == cardId) is not { } ticket)
        {
            tickets.Insert(0, new TicketInfo(cardId, delta));
            // The player may be about to use a ticket, which has just moved on by one place.
            if (Facade.RetrieveProxy(nameof(StartPurchaseDataProxy)) is StartPurchaseDataProxy open) open.StartPurchase_Data.index++;
        }
        else if ((ticket.count += delta) == 0)
        {
            tickets.Remove(ticket);
        }
        SendNotification(COMMAND_ShowPurchase, tickets, COMMAND_UpdatePurchaseTicket);
    }

    /// <summary>Lists tickets that have come into the bag by other ways than the ticket shop.</summary>
    public void TakeNewTickets()
    {
        foreach (var owned in ProxyCollection.bagProxy.data!.ownedCards.datas)
        {
            int listed = Shown.ticketInfoList.Find(ticket => ticket.cardId == owned.id)?.count ?? 0;
            if (owned.count > listed) UpdatePurchaseTicketCount(owned.id, (int)owned.count - listed);
        }
    }
}

public sealed class FastPurchaseDataProxy() : PurchaseViewProxy<FastPurchaseData>(nameof(FastPurchaseDataProxy))
{
    public FastPurchaseData FastPurchase_Data => Shown;

    public void UpdateFastPurchaseData(FastPurchaseData data) => Show(data, COMMAND_FastPurchase);

    public void UpdateAdPlayTimes(int times)
    {
        Shown.adPlayTimes = times;
        UpdateFastPurchaseData(Shown);
    }
}

public sealed class BuyTicketDataProxy() : PurchaseViewProxy<BuyTicketData>(nameof(BuyTicketDataProxy))
{
    public BuyTicketData BuyTicket_Data => Shown;

    public void UpdateBuyTicketDataProxy(BuyTicketData data) => Show(data, COMMAND_BuyTicket, COMMAND_BuyTicketCost);
}

public sealed class TicketShopDataProxy() : PurchaseViewProxy<TicketShopData>(nameof(TicketShopDataProxy))
{
    public TicketShopData TicketShop_Data => Shown;

    public void UpdateTicketShopData(TicketShopData data) => Show(data, COMMAND_BuyTicket, COMMAND_ShowTicketShop);
}

public sealed class StartPurchaseDataProxy() : PurchaseViewProxy<StartPurchaseData>(nameof(StartPurchaseDataProxy))
{
    public StartPurchaseData StartPurchase_Data => Shown;

    public void UpdateStartPurchaseData(StartPurchaseData data) => Show(data, COMMAND_StartPurchase);
}

public sealed class FinishPurchaseDataProxy() : PurchaseViewProxy<FinishPurchaseData>(nameof(FinishPurchaseDataProxy))
{
    public FinishPurchaseData FinishPurchase_Data => Shown;

    public void UpdateFinishPurchaseData(FinishPurchaseData data) => Show(data, COMMAND_FinishPurchase);
}
