using Gloabal;
using KVX.Rule;
using PurchaseScene;

namespace Davo3VScene;

/// <summary>What has come while the player was away, as a cat tells it when they come back.</summary>
internal static class Awaited
{
    private static List<OwnedTakeoutInfo> Orders => ProxyCollection.GetFacade().InstanceProxy<OwnedTakeoutDataProxy>().data.goodsList;

    public static bool HasLorryBack => PurchaseDataArchiveProxy.Instance.Purchase_DataArchive.purchaseTimeInfoList
        .Exists(route => route.cardId.Length > 0 && IsBack(route));

    public static IEnumerable<string> ListNews()
    {
        if (Orders.Exists(HasArrived))
            yield return "外卖钱到！";

        if (HasLorryBack)
            yield return "货车到啦！";
    }

    /// <summary>Each day another one of these words; null when there are none.</summary>
    public static string? OfToday(IEnumerable<string> words)
    {
        var all = words.ToList();
        return all.Count > 0 ? all[Time.currentTime.DayOfYear % all.Count] : null;
    }

    private static bool HasArrived(OwnedTakeoutInfo order) => order.status == TakeoutStatus.Delivered
        || (order.status == TakeoutStatus.OnItsWay && Takeout.GetLeftSendTime(order.makeTimestamp, order.sendTime) == 0);

    private static bool IsBack(PurchaseTimeInfo route) =>
        route.starTimeStamp == 0 || PurchaseScene.Rule.GetTime(route.starTimeStamp) >= PurchaseScene.Rule.CardOf(route.cardId)?.time;
}
