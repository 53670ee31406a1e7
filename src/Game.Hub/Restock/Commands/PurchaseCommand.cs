using Gloabal;
using QVFW;

namespace PurchaseScene;

/// <summary>A command of the restock screen.</summary>
public abstract class PurchaseCommand : LoggedCommand
{
    private static UIManager Forms => UIManager.GetInstance();

    protected static PurchaseDataArchiveProxy Archive => PurchaseDataArchiveProxy.Instance;

    protected static BagProxy Bag => ProxyCollection.bagProxy;

    /// <summary>What the main form shows; null once it is closed.</summary>
    protected static PurchaseDataProxy? View => Find<PurchaseDataProxy>();

    protected sealed override void Run(INotification notification) => Run(notification.Type, notification.Body);

    protected abstract void Run(string? type, object? body);

    protected static T? Find<T>() where T : class => ProxyCollection.GetFacade().RetrieveProxy(typeof(T).Name) as T;

    /// <summary>Opens a form and returns the proxy that fills it.</summary>
    protected static T Open<T>(string form) where T : class
    {
        Forms.ShowUIForms(form);
        return Find<T>()!;
    }

    protected static void Close(string form) => Forms.CloseUIForms(form, isDestroy: true);

    protected static bool IsOnTheRoad(int route) => Archive.GetPurchaseTimeInfo(route)?.purchaseState == PurchaseState.Transport;

    /// <summary>Updates a route in the main form after its record has changed.</summary>
    protected static void ShowRoute(int route) => View?.UpdatePurchaseTimeInfo(route, PurchaseInfo.Of(route));

    protected void ShowTip(string text) => SendDisposableCommand<ShowTipCommand>(new TipData(text, BgColorEnum.Light, LineEnum.SingleLine));

    /// <summary>Takes the money. Leads a player who has too little to where there is more, and returns false.</summary>
    protected bool Pay(MoneyType money, long amount)
    {
        if (Bag.UpdateMoney(money, -amount))
            return true;

        MoneyNotEnoughCommand.ShowWaysToPay(money, amount);
        return false;
    }
}
