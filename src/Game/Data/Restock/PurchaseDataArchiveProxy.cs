using KVX.Rule;
using QVFW;

namespace PurchaseScene;

/// <summary>The eight restock routes; a route's place in the list is its row in the route table.</summary>
public partial class PurchaseDataArchiveProxy : BaseFileDataProxy<PurchaseDataArchive>
{
    public new const string NAME = nameof(PurchaseDataArchiveProxy);

    /// <summary>The two slashes stay: the log of checksums knows the save by this text, and would call it damaged under another.</summary>
    public const string PATH = "GameData//Purchase.json";

    private const int RouteCount = 8;

    public PurchaseDataArchiveProxy() : base(PATH, NAME) => PlayerChange.Follow(LoadRoutes);

    public static PurchaseDataArchiveProxy Instance => ProxyCollection.GetFacade().InstanceProxy<PurchaseDataArchiveProxy>();

    public PurchaseDataArchive Purchase_DataArchive => data;

    private List<PurchaseTimeInfo> Routes => data.purchaseTimeInfoList;

    public static PurchaseDataArchive SetDefault() =>
        new() { purchaseTimeInfoList = [.. Enumerable.Range(0, RouteCount).Select(_ => new PurchaseTimeInfo())] };

    /// <summary>The first unlocked route without a ticket, or -1.</summary>
    public int GetEmpty() => Routes.FindIndex(route => route is { unLockState: UnLockState.UnLock, purchaseState: PurchaseState.Wait });

    public PurchaseTimeInfo? GetPurchaseTimeInfo(int index) => Routes.ElementAtOrDefault(index);

    public void UpdatePurchaseTimeInfo(int index, PurchaseTimeInfo route)
    {
        if (GetPurchaseTimeInfo(index) == null)
            return;

        Routes[index] = route;
        Save();
        SendNotification(Gloabal.ProConst.Notify.Notify_UpdatePurchase);
    }

    public void UpdatePurchaseTimeInfo(int index, long starTimeStamp)
    {
        if (GetPurchaseTimeInfo(index) is not { } route)
            return;

        route.starTimeStamp = starTimeStamp;
        if (starTimeStamp < 0)
        {
            route.purchaseState = PurchaseState.Wait;
            route.cardId = "";
        }
        else if (starTimeStamp == 0)
        {
            route.purchaseState = PurchaseState.Finish;
        }

        UpdatePurchaseTimeInfo(index, route);
    }

    /// <summary>Begins the count of advert hurries anew on a new day.</summary>
    public void SaveTimeArchive()
    {
        data.playTimes = Time.CountOfToday(data.playTimes, data.dayTimestamp);
        Save();
    }

    public int SavePlayTimesArchive()
    {
        data.playTimes = Time.CountOfToday(data.playTimes, data.dayTimestamp) + 1;
        data.dayTimestamp = Time.currentStamp;
        Save();
        return data.playTimes;
    }

    /// <summary>Whether a route has no ticket, or its lorry back. The hub asks all the time, so it leaves no garbage.</summary>
    public bool HasSlotWaiting()
    {
        foreach (var route in Routes)
        {
            if (NeedsPlayer(route))
                return true;
        }

        return false;
    }

    private static bool NeedsPlayer(PurchaseTimeInfo route) => route.unLockState == UnLockState.UnLock && route.purchaseState switch
    {
        PurchaseState.Wait or PurchaseState.Finish => true,
        PurchaseState.Transport =>
            Time.current - route.starTimeStamp >= (ProxyCollection.shoppingCardSourceProxy.GetData(route.cardId)?.time ?? 0),
        _ => false,
    };

    private void LoadRoutes()
    {
        Load();
        if (Routes.Count >= RouteCount)
            return;

        Routes.AddRange(SetDefault().purchaseTimeInfoList[Routes.Count..]);
        Save();
    }
}
