using System.Collections;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using Review;
using static ClientDefine.Store;
using OrderBean = HttpEntity.OrderBean;
using ShopGiftData = Definition.Store.ShopGiftData;

/// <summary>Fetches what has happened since the last login: news of friends and the match, letters, and interrupted purchases.</summary>
internal sealed class FollowUps
{
    // All requests together may take as long as a single one. Later answers still reach the player in the house.
    private readonly double end = TimeHelper.realtimeSinceStartup + NetSettings.Current.Timeout.TotalSeconds + 1;

    private static readonly PerWorld<Queue<ShopGiftData>> delivered = new(() => new());

    private static ResqusetTool Server => ResqusetTool.Instance;
    private static ResourceManager Records => ResourceManager.Instance;

    private static OrderData Orders => Records.OrderData!;

    /// <param name="result">False when a match's final ranking is due but couldn't be fetched.</param>
    public IEnumerator OtherRequest(Action<bool> result)
    {
        if (GameRule.Friend.IsEnabled)
            yield return Ask(go => Server.RequestFriends2(_ => go()));

        // Letters are put into the mailbox of the hub, and what is in them grows with the cafe.
        if (!KVX.Rule.Logon.isFromLogon)
            ProxyCollection.LoadBelongings();

        yield return Ask(go => Server.ApplyEmails((_, _) => go(), showWaitDlg: false));
        yield return Ask(go => Server.RequestNewFriendMessage(() => go()));
        MatchTimerTool.CheckCurrentMatchStatus_ForGameOfflineLoading();

        bool isVerdictDue = Records.ZodiziMatchData!.matchRewardState == MatchRoom.VerdictPending;
        bool isRanked = false;
        if (isVerdictDue)
        {
            yield return Ask(go => MatchRoom.Fetch(isSuccess =>
            {
                isRanked = isSuccess;
                go();
            }));
            if (isRanked)
                MatchTimerTool.CheckMatchRewardStateByRank();
        }

        yield return Ask(go => Server.RequestMatchIssueTime(() => go()));
        yield return Ask(go => Server.RequestMatchRankUpDownRule(() => go()));
        yield return Ask(go => Server.RequestMatchRankReward(() => go()));
        ProxyCollection.orderProxy.Load();
        Pay.NoteUnfinished();
        yield return SettleAll();
        result(isRanked || !isVerdictDue);
    }

    /// <summary>Returns a purchase that was delivered during the login, and that the player hasn't been told of; else null.</summary>
    public static ShopGiftData? TakeDelivered() => delivered.Value.TryDequeue(out var offer) ? offer : null;

    /// <summary>
    /// Reads the records after another save has taken the place of the one here. Purchases whose goods are in no save that the server has
    /// go over to the new one. Those of the hall are delivered there at once, those of the hub when the player goes there.
    /// </summary>
    public static IEnumerator LoadReplacedSave()
    {
        // The player hears of what the new save gets.
        delivered.Value.Clear();
        ProxyCollection.orderProxy.Load();
        Pay.TakeOver();
        yield return new LoginTool().LoadResourceInSteps();
        yield return SettleAll();
    }

    private IEnumerator Ask(Action<Action> request)
    {
        bool isHeard = false;
        request(() => isHeard = true);
        yield return NetRequest.UntilHeard(() => isHeard || TimeHelper.realtimeSinceStartup >= end);
    }

    private static IEnumerator SettleAll()
    {
        foreach (var order in Orders.orderList.ToArray())
            yield return Settle(order);

        Records.SaveOrderData();
    }

    private static IEnumerator Settle(OrderInfo order)
    {
        if (order.status == OrderInfo.Delivered)
        {
            Complete(order.id);
            yield break;
        }

        if (order.status is not (OrderInfo.Opened or OrderInfo.Paid)
            || !HttpManager.TryRead<OrderBean>(order.beanJson, out var bean)
            || !HttpManager.TryRead<ShopGiftData>(order.shopGiftDataJson, out var offer))
        {
            Log.Error($"The order {order.id} cannot be read");
            yield break;
        }

        string? refusal = null;
        yield return PurchaseManager.VerifyOrder(bean, _ => { }, reason => refusal = reason);

        if (refusal == null)
        {
            Deliver(order.id, offer!);
            delivered.Value.Enqueue(offer!);
        }
        else if (order.status == OrderInfo.Opened && refusal == PurchaseManager.Unverified)
            Orders.orderList.Remove(order);
    }

    private static void Deliver(string tradeNumber, ShopGiftData offer)
    {
        ClientDefineFunction.DeliverOrder(Orders, tradeNumber, offer);
        Complete(tradeNumber);
    }

    private static void Complete(string tradeNumber) => PurchaseManager.Instance.OrderCompleted(
        $$"""{"tid":{{JsonText.Quote(tradeNumber)}}}""", _ => ClientDefineFunction.DeleteLocalOrderInfo(Orders, tradeNumber), _ => { });
}
