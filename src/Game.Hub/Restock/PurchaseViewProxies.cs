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

public sealed class FinishPurchaseDataProxy() : PurchaseViewProxy<FinishPurchaseData>(nameof(FinishPurchaseDataProxy))
{
    public FinishPurchaseData FinishPurchase_Data => Shown;

    public void UpdateFinishPurchaseData(FinishPurchaseData data) => Show(data, COMMAND_FinishPurchase);
}
