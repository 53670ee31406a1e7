using System.Collections;
using ClientDefine;
using Engine;
using KVX;
using Review;
using static ClientDefine.Store;
using OrderBean = HttpEntity.OrderBean;
using ShopGiftData = Definition.Store.ShopGiftData;

/// <summary>Fetches what has happened since the last login: news of friends and the match, letters, and interrupted purchases.</summary>
internal sealed class FollowUps
{
    // All requests together may take as long as a single one. Later answers still reach the player in the house.
    private readonly double end = TimeHelper.realtimeSinceStartup + NetSettings.Current.Timeout.TotalSeconds + 1;

    private static readonly PerWorld<Queue<ShopGiftData>> Delivered = new(() => new());
    private static readonly PerWorld<List<OrderInfo>> Unfinished = new(() => []);

    private static ResqusetTool Server => ResqusetTool.Instance;

    private static ResourceManager Records => ResourceManager.Instance;

    private static OrderData Orders => Records.OrderData!;

    /// <param name="result">False when a match's final ranking is due but couldn't be fetched. The house requests it again.</param>
    public IEnumerator OtherRequest(Action<bool> result)
    {
        if (GameRule.Friend.IsEnabled) yield return Ask(go => Server.RequestFriends2(_ => go()));
        // Letters are put into the mailbox of the hub, which may not have been read yet.
        if (ProxyCollection.emailProxy.data == null) ProxyCollection.emailProxy.Load();
        yield return Ask(go => Server.ApplyEmails((_, _) => go(), showWaitDlg: false));
        yield return Ask(go => Server.RequestNewFriendMessage(() => go()));
        MatchTimerTool.CheckCurrentMatchStatus_ForGameOfflineLoading();
        bool isVerdictDue = Records.ZodiziMatchData!.matchRewardState == MatchRoom.VerdictPending, isRanked = false;
        if (isVerdictDue)
        {
            yield return Ask(go => MatchRoom.Fetch(isSuccess =>
            {
                isRanked = isSuccess;
                go();
            }));
            if (isRanked) MatchTimerTool.CheckMatchRewardStateByRank();
        }
        yield return Ask(go => Server.RequestMatchIssueTime(() => go()));
        yield return Ask(go => Server.RequestMatchRankUpDownRule(() => go()));
        yield return Ask(go => Server.RequestMatchRankReward(() => go()));
        Unfinished.Value = [.. Orders.orderList];
        foreach (var order in Unfinished.Value.ToArray())
        {
            yield return Ask(go => LeaveOutIfDone(order, go));
            yield return Settle(order);
        }
        Records.SaveOrderData();
        result(isRanked || !isVerdictDue);
    }

    /// <summary>Returns a purchase that was delivered during the login, and that the player hasn't been told of; else null.</summary>
    public static ShopGiftData? TakeDelivered() => Delivered.Value.TryDequeue(out var offer) ? offer : null;

    /// <summary>
    /// Reads the records after another save has taken the place of the one here. The orders that this login found unfinished go over to the
    /// new save, and what was delivered to the old one is delivered there.
    /// </summary>
    public static IEnumerator LoadReplacedSave()
    {
        yield return new LoginTool().LoadResourceInSteps();
        foreach (var order in Unfinished.Value)
        {
            // The new save may know the order: as a delivered one, or from the time when it was still on its way.
            var known = Util.GetListDataById(order.id, Orders.orderList);
            if (known?.status == OrderInfo.Delivered) continue;
            if (known == null) Orders.orderList.Add(order);
            if (order.status == OrderInfo.Delivered && HttpManager.TryRead<ShopGiftData>(order.shopGiftDataJson, out var offer))
            {
                Deliver(order.id, offer!);
            }
        }
        Records.SaveOrderData();
    }

    private IEnumerator Ask(Action<Action> request)
    {
        bool isHeard = false;
        request(() => isHeard = true);
        while (!isHeard && TimeHelper.realtimeSinceStartup < end) yield return Wait.EndOfFrame;
    }

    /// <summary>An order that the server knows as delivered came to the player elsewhere, and the save from there has the goods.</summary>
    private static void LeaveOutIfDone(OrderInfo order, Action goOn) => Server.RequestGetOrder(order.id, (_, status) =>
    {
        if (status == LoginScene.FollowUpRequests.Done) Unfinished.Value.Remove(order);
        goOn();
    });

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
            Delivered.Value.Enqueue(offer!);
        }
        else if (order.status == OrderInfo.Opened && refusal == PurchaseManager.Unverified) Orders.orderList.Remove(order);
    }

    private static void Deliver(string tradeNumber, ShopGiftData offer)
    {
        ClientDefineFunction.DeliverOrder(Orders, tradeNumber, offer);
        Complete(tradeNumber);
    }

    private static void Complete(string tradeNumber) => PurchaseManager.Instance.OrderCompleted(
        $$"""{"tid":{{JsonText.Quote(tradeNumber)}}}""", _ => ClientDefineFunction.DeleteLocalOrderInfo(Orders, tradeNumber), _ => { });
}
